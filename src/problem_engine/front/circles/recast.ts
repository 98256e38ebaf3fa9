/** Sentences that say of a circle in one breath what the rules read one by one. */
import { CAPITAL, CAPITALS_END, NAME_END, PAIR } from "../../text/labels";
import { cap, listOf, named, opt, phrase, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { CIRCLE, freeName, IN_ORDER, NAME, SOME_CIRCLE } from "./words";

/**
 * Shared by the two entries on tangents to two crossing circles, so "của (I)", "với (I)" and "đối
 * với (I)" are read alike.
 */
const OF = "(?:của|(?:đối )?với)";

/**
 * Context that must survive sits in lookbehinds and lookaheads, so a replacement covers just the
 * words between them. Some replacements depend on exact lengths. "phân giác" has 9 characters, so
 * slice(9) of "phân giác góc A" leaves " góc A" for the second sentence. For secants, "MAB" has
 * length 3 and stays singular, while "MAB, MCD" has length 8 and gets "các". The secant's lead is
 * empty at the start of a statement, which then gets no full stop. Of two parallel chords, the
 * second is told from the first, which is named by then.
 */
export const RECAST: readonly Repair[] = [
  repair(
    "Cho (O), AB là đường kính và C thuộc (O) → Cho (O) đường kính AB và C thuộc (O)",
    phrase`(?<=[Cc]ho (?:nửa )?(?:đường~tròn )?\(${NAME}(?:~[;,][^()]{1,12})?\))(?:,| có| với)? ${PAIR("ends")} là ${opt("một")}đường~kính(?! (?:của|vuông|cố)|~⊥)`,
    ({ ends }) => ` đường kính ${ends}`,
  ),
  repair(
    "Vẽ đường thẳng đi qua A và cắt (O) → Vẽ đường thẳng đi qua A cắt (O)",
    phrase`(?<=(?:đường~thẳng|cát~tuyến) (?:[a-z] )?(?:đi )?qua [A-Z]),? và (?=cắt )`,
    " ",
  ),
  repair(
    "Qua M, N lần lượt vẽ các dây CD và EF song song với nhau → Qua M vẽ dây CD. Qua N vẽ dây EF song song với CD",
    phrase`(?:${cap("qua")}|${cap("từ")}) ${opt("các điểm|hai điểm")}${CAPITAL("M")}~(?:,|và)~${CAPITAL("N")} ${IN_ORDER}(?:kẻ|vẽ|dựng) ${IN_ORDER}(?:các|hai) dây ${opt("cung")}${PAIR("one")}~(?:,|và)~${PAIR("two")} (?:song~song|//)(?: với nhau)?`,
    ({ M, N, one, two }) => `Qua ${M} vẽ dây ${one}. Qua ${N} vẽ dây ${two} song song với ${one}`,
  ),
  repair(
    "tiếp tuyến MC, MAB là cát tuyến của (O) → tiếp tuyến MC. Kẻ cát tuyến MAB của (O)",
    phrase`${named("lead", "(?:~(?:[,.;]|và)~|^~)")}${named("names", listOf(`[A-Z]{3}${NAME_END}`, 1))} là ${opt("một|hai|các")}cát~tuyến${WORD_END}`,
    ({ lead, names }) => `${lead.trim() && "."} Kẻ ${names.length > 3 ? "các " : ""}cát tuyến ${names}`,
  ),
  repair(
    "tam giác ABC có BC = 6 cm, nội tiếp (O) → tam giác ABC có BC = 6 cm. Đường tròn (O) ngoại tiếp tam giác ABC",
    phrase`(?<=[Tt]am giác ${opt("nhọn|đều|vuông|cân")}${named("name", "[A-Z]{3}")}${NAME_END}[^.;=]{0,40}=[^.;]{1,60}),? ${opt("và")}nội~tiếp ${opt("trong")}${named("circle", CIRCLE)}`,
    ({ name, circle }) =>
      `. ${circle.startsWith("đ") ? `Đ${circle.slice(1)}` : `Đường tròn ${circle}`} ngoại tiếp tam giác ${name}`,
  ),
  repair("Tứ giác lồi ABCD → Tứ giác ABCD", phrase`(?<=[Tt]ứ giác )lồi (?=[A-Z]{4}|nội)`, ""),
  repair(
    "vẽ dây BM vuông góc với phân giác góc A tại H → vẽ dây BM vuông góc với phân giác góc A. Phân giác góc A cắt BM tại H",
    phrase`(?<=${PAIR("line")} )vuông~góc với ${named("ray", opt("tia|đường"))}${named("bisector", `phân~giác ${opt("của")}góc [A-Z]{1,3}`)} tại ${CAPITAL("H")}${NAME_END}`,
    ({ line, ray, bisector, H }) =>
      `vuông góc với ${ray}${bisector}. Phân giác${bisector.slice(9)} cắt ${line} tại ${H}`,
  ),
  repair(
    "ABCD nội tiếp (O) có các cạnh AB, CD kéo dài cắt nhau tại M → ABCD nội tiếp (O). Các cạnh AB, CD kéo dài cắt nhau tại M",
    phrase`(?<=nội~tiếp ${opt("trong")}${CIRCLE}),? có ${named("count", "các|hai")}(?= (?:cạnh(?: đối)?|đường~thẳng|tia) [A-Z]{2}~(?:,|và)~[A-Z]{2} ${opt("kéo dài")}cắt nhau )`,
    ({ count }) => `. ${count === "hai" ? "Hai" : "Các"}`,
  ),
  repair("tại một điểm thứ hai E → tại điểm thứ hai E", phrase`(?<=tại )một (?=điểm thứ hai )`, ""),
  repair(
    "Đoạn AO cắt cung nhỏ của (O) tại K → Đoạn AO cắt (O) tại K",
    phrase`(?<=cắt )cung ${opt("nhỏ|lớn")}của (?=${SOME_CIRCLE} )`,
    "",
  ),
  repair(
    "OD bằng khoảng cách CH từ C đến AB → OD = CH với H là hình chiếu của C trên AB",
    phrase`(?:bằng|=)~khoảng cách (?:${CAPITAL("C")}${CAPITAL("H")} )?từ ${opt("điểm")}${CAPITAL("P")} (?:đến|tới) ${opt("đường~thẳng|cạnh|dây|đường~kính")}${PAIR("line")}${CAPITALS_END}`,
    ({ H, P, line }, whole) => {
      // "khoảng cách CH từ C" brings its own foot H. Without such a name a letter is asked of
      // freeName, which is handed the whole statement and not just the part before the match, so
      // that later names can count too.
      const foot = H || freeName(whole);
      // The segment starts from the point after "từ". The match begins at "bằng" or "=", so the
      // left side stays: "OD bằng khoảng cách CH từ C đến AB" becomes "OD = CH với H là hình chiếu
      // của C trên AB". The foot has to be defined in the same sentence, because with a letter
      // from freeName nothing else in the statement says what it is.
      return `= ${P}${foot} với ${foot} là hình chiếu của ${P} trên ${line}`;
    },
  ),
  repair(
    "Tiếp tuyến tại A đối với (I) cắt (O) tại C, đối với (O) cắt (I) tại D → Tiếp tuyến tại A của (I) cắt (O) tại C, tiếp tuyến tại A của (O) cắt (I) tại D",
    phrase`${cap("tiếp")}~tuyến (?:tại|(?:kẻ|vẽ) (?:từ|qua)|qua) ${opt("điểm")}${CAPITAL("A")} ${OF} ${named("one", CIRCLE)} ${named("first", `cắt ${CIRCLE} tại [A-Z]`)}~(?:,|và|, và)~${OF} (?=${CIRCLE} cắt )`,
    ({ A, one, first: cut }) => `Tiếp tuyến tại ${A} của ${one} ${cut}, tiếp tuyến tại ${A} của `,
  ),
  repair(
    "Qua A vẽ tiếp tuyến với (O) cắt (I) tại C và tiếp tuyến với (I) cắt (O) tại D → Qua A vẽ tiếp tuyến với (O) cắt (I) tại C. Qua A vẽ tiếp tuyến với (I) cắt (O) tại D",
    phrase`(?<=(?:[Qq]ua|[Tt]ừ) ${opt("điểm")}${CAPITAL("A")} (?:kẻ|vẽ|dựng) ${opt("(?:một|hai|các)")}tiếp~tuyến [^.;,]{3,40} cắt [^.;,]{3,40} tại [A-Z])~(?:,|và|, và)~(?:kẻ |vẽ )?(?=tiếp~tuyến ${OF} ${CIRCLE} cắt )`,
    ({ A }) => `. Qua ${A} vẽ `,
  ),
];
