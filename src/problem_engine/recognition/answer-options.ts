/** The options A to D of a multiple-choice question, which say nothing about the figure. */
import { all, first, named, phrase } from "../text/phrase";
import type { Removed } from "./removed-text";

/** The longest text of one option on a shared line. */
const LONGEST_OPTION = 75;

/** What comes before the first option: "Tính AB.", "Độ dài AB bằng". */
const LEAD_TO_OPTIONS = phrase`(?:^|[:?.]|(?<!\p{L})(?:bằng|là)(?!\p{L}))(?=~A[.)])`;
/** Blanks are easily lost: "A.V/9.B.V/12.C. V/24". */
const OPTION_MARKS = [phrase`(?<!\p{L})B[.)]`, phrase`(?<!\p{L})C[.)]`];
const LAST_OPTION = phrase`(?<!\p{L})D[.)]`;

const OPTION_LINE = phrase`^~${named("letter", "[A-D]")}[.)]~\S`;
const optionIn = (line = ""): string | undefined => first(OPTION_LINE, line)?.letter;
const A_AND_B = phrase`^~A[.)].{1,300}? B[.)]`;
const C_AND_D = phrase`^~C[.)].`;
/** "A3 B.4 C5 D.6": recognition loses points, but hardly all of them. */
const OPTION_TEXT = "[.)]?~[^ABCD]{1,40}";
const WORN_OPTIONS = phrase`^A${OPTION_TEXT} B${OPTION_TEXT} C${OPTION_TEXT} D${OPTION_TEXT}$`;
const areWornOptions = (line: string): boolean =>
  WORN_OPTIONS.test(line) && (line.match(/[A-D][.)]/g)?.length ?? 0) > 1;
const LEAD_AND_A = phrase`(?:[:?.]|(?<!\p{L})(?:bằng|là)(?!\p{L}))~(?=A[.)]~\S)`;

/** The lines without options. Options that close a line end the question: what follows goes too. */
export function filterAnswerOptions(lines: readonly string[], removed: Removed): string[] {
  const kept: string[] = [];
  for (let i = 0; i < lines.length; ) {
    const line = lines[i] ?? "";
    const following = lines[i + 1] ?? "";
    const inline = questionBefore(line);
    const rows = A_AND_B.test(line) && C_AND_D.test(following) ? 2 : Number(areWornOptions(line));
    if (inline === undefined && rows > 0) {
      i += rows;
      continue;
    }
    const lead = optionIn(line) === "A" ? { end: 0 } : first(LEAD_AND_A, line);
    if (inline === undefined && lead && optionIn(following) === "B") {
      kept.push(line.slice(0, lead.end).trim());
      // Those of C and D may be missing.
      i += 2;
      for (const letter of "CD") i += Number(optionIn(lines[i]) === letter);
      continue;
    }
    // "Tính AB. A. 3 B. 4" runs on in the next lines
    const question = inline ?? questionBefore(lines.slice(i, i + 4).join(" ")) ?? line;
    const isCut = question.length < line.length;
    kept.push(isCut ? question : line);
    i = isCut ? lines.length : i + 1;
  }
  if (kept.join("\n") !== lines.join("\n")) removed.add("phương án A–D");
  return kept.filter(Boolean);
}

/** "Tính AB. A. 3 B. 4 C. 5 D. 6" is a question and its options. */
function questionBefore(line: string): string | undefined {
  const lead = all(LEAD_TO_OPTIONS, line).find(({ end }) => hasOptions(line.slice(end).trimStart()));
  return lead && line.slice(0, lead.end).trim();
}

/** The text begins with "A."; B, C and perhaps D come in reach of each other and end the line. */
function hasOptions(text: string): boolean {
  let rest = text.slice(2);
  for (const mark of OPTION_MARKS) {
    const found = first(mark, rest.slice(0, LONGEST_OPTION + 5));
    if (!found?.at) return false;
    rest = rest.slice(found.end);
  }
  return (
    Boolean(rest.trim()) &&
    (rest.length <= LONGEST_OPTION || LAST_OPTION.test(rest.slice(0, LONGEST_OPTION + 5)))
  );
}
