/** What a sentence about lines says on the way, between words that belong together: it is left out or said at the end. */
import { CAPITALS_START, NAME_END, sortedLetters, splitPairList } from "../text/labels";
import { listOf, named, opt, phrase, WORD_END } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const BISECTOR =
  `phân giác(?: trong)? ${named("lines", `[A-Z]{2}${NAME_END}(?:~(?:,|và)~(?:(?:tia |đường )?phân giác )?[A-Z]{2}${NAME_END}){0,2}`)}` as const;
const OWN_ANGLE = `(?:góc~|∠~)?[A-Z]{1,3}${NAME_END}`;
const DIRECTION = "(?:song song|vuông góc)";

export const ASIDES: readonly Repair[] = [
  repair(
    "hai tia phân giác BD và CE của góc B và góc C cắt nhau → hai tia phân giác BD và CE cắt nhau",
    phrase`${BISECTOR} của ${opt("các|hai")}${named("angles", listOf(OWN_ANGLE, 1))}(?=~(?:cắt|\(|[.,;]|và|$))`,
    ({ lines, angles, text }) => {
      const drawn = splitPairList(lines.replace(/(?:tia |đường )?phân giác /gu, ""));
      const corners = angles.match(/[A-Z]{1,3}/g) ?? [];
      // "góc ABC và góc ACB" belong to one triangle.
      const isOfOne = corners.length > 1 && new Set(corners.map(sortedLetters)).size === 1;
      const isPlain =
        drawn.length === corners.length &&
        drawn.every(
          (line, i) =>
            corners[i]?.charAt(isOfOne ? 1 : 0) === line.charAt(0) && (isOfOne || corners[i]?.length === 1),
        );
      return isPlain ? text.slice(0, text.lastIndexOf(" của ")) : text;
    },
  ),
  repair(
    "tia phân giác AD (D ∈ BC) cắt BE tại K → tia phân giác AD cắt BE tại K (D ∈ BC)",
    phrase`~${named("remark", `\\(${CAPITALS_START}[A-Z](?:~,~[A-Z])?~(?:∈|${opt("lần lượt")}thuộc)[^().]{1,40}\\)`)}${named("rest", `~,?~${opt("và|lần lượt")}(?:cắt|vuông góc|song song)${WORD_END}[^.;\\n]{0,160}`)}(?=[.;\n]|$)`,
    ({ remark, rest }) => `${rest} ${remark}`,
  ),
  repair(
    "Các đường thẳng song song kẻ từ M với AN và từ N với AM → Các đường thẳng kẻ từ M song song với AN và từ N song song với AM",
    phrase`(?<=[Đđ]ường thẳng )${named("way", DIRECTION)} ${named("draw", "(?:kẻ |vẽ )?(?:từ|qua)")} ${named("M", "[A-Z]")} với ${named("one", "[A-Z]{2}")}~(?:,|và)~(?:kẻ |vẽ )?(?:từ|qua) ${named("N", "[A-Z]")} với ${named("two", "[A-Z]{2}")}${NAME_END}`,
    ({ way, draw, M, one, N, two }) => `${draw} ${M} ${way} với ${one} và từ ${N} ${way} với ${two}`,
  ),
];
