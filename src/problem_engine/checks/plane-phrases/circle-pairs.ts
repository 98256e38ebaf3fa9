// ---------------------------------------------------------------------------------------------------------------
// Phrases

/** "với R > r", "(R < R')", "có bán kính khác nhau" */
export const COMPARED = "(?:~(?:,|\\(|với|có)~(?:[Rr]['′]?~[<>≠]~[Rr]['′]?~\\)?|bán~kính khác nhau~,?))?";

/** How the rules call the circle inside another one about the same centre: "(O; R) và (O0; r)" */
export const innerCircleOf = (O: string): string => `${O}0`;

// ---------------------------------------------------------------------------------------------------------------
// Sizes
