/** What several readers of everyday stories know of their wording. */
import { named } from "../../text/phrase";

/** An eighth of a turn apart */
export const QUARTERS = ["bắc", "đông bắc", "đông", "đông nam", "nam", "tây nam", "tây", "tây bắc"];

const CHOICES = /\s(?:A\.(?=.{1,80}\sB\..{1,80}\sC\..{1,80}\sD\.)|a\)(?=.*\sb\)))\s/su;
/** Without the answers to choose from */
export function storyOf(text: string): string {
  const cut = text.search(CHOICES);
  return cut < 0 ? text : text.slice(0, cut);
}

/** What a thing is called by once holds from there on; two of one kind have no name in common. */
export function callLines() {
  const lines = new Map<string, string>();
  const call = (noun: string, line: string) =>
    lines.set(noun, [line, undefined].includes(lines.get(noun)) ? line : "");
  return { lines, call };
}

const nextLeg = <Name extends string>(name: Name) => `(?:,| và) \\k<apex>${named(name, "[A-Z]")}` as const;
/** "Giá đỡ có ba chân SA, SB, SC" */
export const LEGS =
  `(?<!(?:hình|đường) tròn[^]{0,80})(?:chân|sào|gậy|cáp|thanh|sợi dây|cọc)(?: \\p{Ll}+){0,4} ${named("apex", "[A-Z]")}
    ${named("a", "[A-Z]")}${nextLeg("b")}${nextLeg("c")}(?:${nextLeg("d")})?(?![A-Z])` as const;
