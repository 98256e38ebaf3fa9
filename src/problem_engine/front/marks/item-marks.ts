/**
 * Questions typed behind one another without a full stop: "… tại M a, tính AM b, cm MB = MC" → "… tại M. a) tính AM. b) cm MB = MC".
 *
 * What tells a marker from "(O; a)" and "AB = a, AC = b" is that the next one follows in its turn.
 */
import { all, named, phrase, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

const MARKER = phrase`
  (?<![\p{L}\d(/])(?!c/m(?!\p{L}))(?:[Cc]âu )?${named("label", "[a-hA-H]|[1-9]")}~${named("sign", "[)/.:,]|-(?=\\s)")}
    (?=~[\p{L}(∠△∆*])(?!/[a-z]{1,2}(?!\p{L}))
`;
/** Before a value or a name, and before an item that is only spoken of. */
const NO_MARKER =
  /(?:[=+\-−–*·√(/]|(?<!\p{L})(?:bằng|cạnh|dài|kính|cao|là|và|thẳng|sinh|đáy|tuyến|số|phần|theo|từ|ở|bài|trên|với|góc|tia|độ|lượt))\s*$/iu;

/** "cắt a. Vẽ b" and "vuông tại A. B là" have the signs of sentences: those marks stand behind a sentence's end or a name. */
const ENDED = /(?:^|[.;:?!\n]|[A-Z]['\d]?|[°²])\s*$/u;

/** "đều 2, kẻ DE" */
const ASKS = phrase`^(?:CM|cm|c/m|chứng|tính|tìm|so sánh|kẻ|vẽ|gọi)${WORD_END}`;

const isMarker = (before: string, label: string, sign: string, after: string): boolean =>
  !NO_MARKER.test(before) &&
  !/\([^()\n]*$/.test(before) &&
  (/[A-H]/.test(label)
    ? /[/)]/.test(sign) && /(?:^|\n)\s*$/.test(before)
    : /[/)]/.test(sign) || ENDED.test(before) || ASKS.test(after.trimStart()));

interface Marker {
  readonly at: number;
  readonly end: number;
  readonly label: string;
}

const follows = (earlier: Marker, later: Marker): boolean =>
  later.label.charCodeAt(0) === earlier.label.charCodeAt(0) + 1;

/** The markers that count on from "a" or "1". */
function countedFrom(markers: readonly Marker[]): Marker[] {
  const runs: Marker[][] = [];
  for (const marker of markers) {
    const run = runs.at(-1);
    const last = run?.at(-1);
    if (/[aA1]/.test(marker.label)) runs.push([marker]);
    else if (run && last && follows(last, marker)) run.push(marker);
  }
  return runs.filter((run) => run.length > 1).flat();
}

export function endBeforeItems(text: string): string {
  const byKind = new Map<string, Marker[]>();
  for (const { at, end, label, sign } of all(MARKER, text)) {
    if (!isMarker(text.slice(Math.max(0, at - 30), at), label, sign, text.slice(end, end + 12))) continue;
    const kind = /\d/.test(label) ? "numbers" : "letters";
    byKind.set(kind, [...(byKind.get(kind) ?? []), { at, end, label }]);
  }
  const items = [...byKind.values()].flatMap(countedFrom).sort((a, b) => a.at - b.at);
  let told = "";
  let from = 0;
  for (const { at, end, label } of items) {
    const earlier = text.slice(from, at);
    const said = earlier.replace(/[\s,]+$/u, "");
    const gap = earlier.slice(said.length).includes("\n") ? "\n" : " ";
    told += `${said}${said && !/[.;:!?]$/.test(said) ? "." : ""}${at ? gap : ""}${label.toLowerCase()}) `;
    from = end + (/^\s*/.exec(text.slice(end))?.[0].length ?? 0);
  }
  return told + text.slice(from);
}

const NEW_ITEM =
  "(?:(?:Câu|Bài|Phần|Ví dụ)|Ý [a-d]|\\([a-fA-F1-5]\\)|[a-fA-F1-5]\\*?[).:]|\\((?:I{1,3}|IV)\\)|(?:I{1,3}|IV)[).:]|[-•–—]\\s)";

export const JOINED_LINES: readonly Repair[] = [
  repair("S.ABCD\ncó đáy → S.ABCD có đáy", phrase`(?<![\s.?!:;])[^\S\n]*\n\s*(?!\s|${NEW_ITEM})`, " "),
];
