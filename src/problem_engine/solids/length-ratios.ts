/** Quotients of lengths: "SM/SA = SN/SB = 1/3", "AM : MB = 2 : 3". */
import { NAME_END, NAME_START, TWO_POINTS as SEGMENT, splitPointLabels } from "../text/labels";
import { NUMBER, parseDecimal } from "../text/lengths";
import { all, named, phrase } from "../text/phrase";

type Segment = readonly [string, string];

interface RatioChain {
  /** The segments above and below the line of each ratio; all of them are equal. */
  readonly ratios: readonly (readonly [above: Segment, below: Segment])[];
  /** Null when no number tells it: "SM/SA = SN/SB = k". */
  readonly value: number | null;
  readonly text: string;
}

const QUOTIENT = `${SEGMENT}~[/:]~${SEGMENT}`;
const VALUE =
  `\\(?~${named("over", NUMBER)}(?:~[/:]~${named("under", NUMBER)})?~\\)?(?![\\p{L}\\d√])` as const;
const QUOTIENTS = phrase`${NAME_START}${named("quotients", `${QUOTIENT}(?:~=~${QUOTIENT}){0,7}`)}${NAME_END}(?:~(?:=|bằng)~(?:${VALUE}|[a-z](?![\p{L}\d])))?`;

function pairsUp(text: string): RatioChain["ratios"] {
  const labels = splitPointLabels(text);
  return Array.from({ length: labels.length / 4 }, (_, i) => {
    const [a = "", b = "", c = "", d = ""] = labels.slice(4 * i);
    return [
      [a, b],
      [c, d],
    ];
  });
}

export function ratioChains(text: string): RatioChain[] {
  return all(QUOTIENTS, text).flatMap(({ quotients: told, over, under, text: whole }) => {
    const value = over ? parseDecimal(over) / (under ? parseDecimal(under) : 1) : null;
    // "Tính tỉ số SM/SA" tells nothing.
    const tells = value === null ? /=|bằng/u.test(whole) : value > 0 && Number.isFinite(value);
    return tells ? [{ ratios: pairsUp(told), value, text: whole }] : [];
  });
}
