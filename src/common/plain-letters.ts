/** A text without accents: "Ôn địa lý" becomes "On dia ly". */
export const plainLetters = (text: string): string =>
  text
    .normalize("NFD")
    .replace(/[\u0300-\u036f]/g, "")
    .replace(/[đĐ]/g, "d");
