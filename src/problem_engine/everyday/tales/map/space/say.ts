/** How stories in space are told more plainly before they are read, and how readers of solids say what was understood. */
import { onOneLine } from "../../../../text/phrase";

const GROUND = "mặt phẳng (α)";

/** "treo trên trần nhà", where nobody speaks of a floor: there that is the level from which all is measured. */
const CEILING =
  /(?<!\p{L}|đèn |quạt |vôi |mặt )(?:mặt )?trần(?: (?:nhà|phòng(?: học)?|hội trường|sân khấu))?(?! truồng|\p{L})/gu;
const HANGS = /(?<!\p{L})(?:treo|móc|gắn|buộc|thả)(?!\p{L})/u;
const FLOOR = /(?<!\p{L})(?:sàn|đất|nền|sân|bàn|hộp|bể|phòng [^.;]{0,30}(?:dài|hình|rộng))(?!\p{L})/u;
export const hangsFromCeiling = (text: string): boolean =>
  text.search(CEILING) >= 0 && HANGS.test(text) && !FLOOR.test(text);

const PLAIN: readonly (readonly [RegExp, string])[] = [
  // Where a door gets to is told elsewhere.
  [
    new RegExp(
      onOneLine(String.raw`
        ,? (?:(?:có thể|được|đang|và) )*(?:
            (?:quay|xoay)(?: được)? (?:xung )?quanh (?:\p{Ll}+ ){0,3}[A-Z]{1,2}(?!\p{L})
            |(?:mở|quay|xoay|nghiêng)(?: ra)?(?: (?:một|góc))* \d+° so với (?:lúc|khi|vị trí) \p{Ll}+(?: \p{Ll}+)?
          )
      `),
      "gu",
    ),
    "",
  ],
  // "cây sào dựa vào tường": what leans doesn't stand.
  [/(?:(?:cây|cái|chiếc) )?(?:sào|gậy|tre)(?= [^.;]{0,40}(?:dựa|tựa|gác) )/gu, "thanh"],
  [
    /mặt phẳng (?:nằm )?(?:ngang )?(?:đi qua|chứa|qua) (?:[A-Z]{1,2}(?: và [A-Z])?(?!\p{L})|chân \p{Ll}+)/gu,
    "mặt đất",
  ],
  // "Để dựng một cột buồm OA vuông góc với sàn tàu, …"
  [/Để (?:dựng|giữ)(?: cho)? ([^,.;]*(?:vuông góc|thẳng đứng)[^,.;]*), /gu, "$1. "],
  // "Bốn chân bàn là bốn đoạn thẳng song song và bằng nhau AA', BB', CC', DD'"
  [/(?<=là (?:bốn|ba|các|hai) )đoạn thẳng song song(?: (?:và|với nhau và) bằng nhau)? (?=[A-Z])/gu, ""],
  // "mặt bàn ABCD là hình chữ nhật 1,2 m × 0,6 m"
  [
    /(?<corners>(?<a>[A-Z]['′]?)(?<b>[A-Z]['′]?)(?<c>[A-Z]['′]?)[A-Z]['′]?)(?: (?:là (?:một )?hình chữ nhật|có|kích thước|rộng))* (?<long>\d[\d,]* ?c?m) ?[×x] ?(?<wide>\d[\d,]* ?c?m)/gu,
    "$<corners> là hình chữ nhật, $<a>$<b> = $<long>, $<b>$<c> = $<wide>",
  ],
  // "cạnh CD đặt trên mép bục cao 0,5 m": so high is that edge.
  [
    /(?<=[Cc]ạnh (?:[A-Z]['′]?){2}) (?:được )?(?:đặt|gác|tựa|kê|bắc|nằm) (?:trên|lên|vào) (?:mép |đầu |mặt )?\p{Ll}+(?: \p{Ll}+)? cao (?=\d)/gu,
    " ở độ cao ",
  ],
  [/(?:trên|ở) (?:đài quan sát|ban công|sân thượng) (?=(?:ở|tại) (?:đỉnh|nóc) )/gu, ""],
];
/** What stands on a flat roof has that for its ground. */
const ROOF =
  /(?:mái|nóc) bằng(?: của (?:một |ngôi |tòa |căn )*nhà)?|(?:mặt )?(?:mái|nóc)(?: nhà)?(?=[ ,.;])/gu;
const levelOf = (text: string): string => {
  if (hangsFromCeiling(text)) return text.replace(CEILING, "mặt đất");
  return /(?:mái|nóc) bằng(?!\p{L})/u.test(text) ? text.replace(ROOF, "mặt đất") : text;
};
export const plainInSpace = (text: string): string =>
  PLAIN.reduce((told, [pattern, saying]) => told.replace(pattern, saying), levelOf(text));

const SAID: readonly (readonly [RegExp, string])[] = [
  [/([A-Z]['′]?\d?) nằm phía trên [A-Z]['′]?\d?(?:\. |$)/gu, ""],
  [/nằm ngang/gu, `song song với ${GROUND}`],
  [/thẳng đứng/gu, `vuông góc với ${GROUND}`],
  [/mặt đất/gu, GROUND],
  [/Nối/gu, "Vẽ"],
];
export const sayInSpace = (fact: string): string =>
  SAID.reduce((text, [form, plain]) => text.replace(form, plain), fact);
