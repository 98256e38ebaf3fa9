/** What a sentence about lines says on the way, between words that belong together: it is left out or said at the end. */
import { capitalized } from "../text/first-letter";
import {
  CAPITALS_START,
  isMentioned,
  NAME_END,
  sortedLetters,
  splitPairList,
  splitPointList,
} from "../text/labels";
import { listOf, named, opt, phrase, WORD_END } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const BISECTOR =
  `phân giác(?: trong)? ${named("lines", `[A-Z]{2}${NAME_END}(?:~(?:,|và)~(?:(?:tia |đường )?phân giác )?[A-Z]{2}${NAME_END}){0,2}`)}` as const;
const OWN_ANGLE = `(?:góc~|∠~)?[A-Z]{1,3}${NAME_END}`;
const DIRECTION = "(?:song song|vuông góc)";

const LINE_TOLD = `(?:(?:đường thẳng|cạnh|tia|đoạn) )?(?:[A-Z]{2}|[A-Z]?[a-z])${NAME_END}`;
const PARALLEL_PAIR = `(?:[a-z]{1,2}['\\d]?|[A-Z]{2})~(?:,|và)~(?:[a-z]{1,2}['\\d]?|[A-Z]{2})${NAME_END}`;

export const ASIDES: readonly Repair[] = [
  repair(
    "một cát tuyến cắt a, b tại A và B → một đường thẳng cắt a, b tại A và B",
    phrase`cát tuyến(?= ${opt("[a-z]")}cắt ${opt("hai đường thẳng")}${opt("song song")}${PARALLEL_PAIR})`,
    "đường thẳng",
  ),
  repair(
    "Đường thẳng c cắt hai đường thẳng song song a và b tại A và B → Cho hai đường thẳng song song a và b. Đường thẳng c cắt a và b tại A và B",
    phrase`(?<=^~|[.;]~)${named("lead", `(?:(?:Cho|Vẽ|Kẻ) )?(?:(?:M|m)ột )?[Đđ]ường thẳng ${opt("[a-z]|[A-Z]{2}")}${opt("bất kì|bất kỳ")}`)}cắt hai đường thẳng song song ${named("pair", PARALLEL_PAIR)}`,
    ({ lead, pair }) => `Cho hai đường thẳng song song ${pair}. ${capitalized(lead)}cắt ${pair}`,
  ),
  repair(
    "Tia phân giác của hai góc trong cùng phía BMN và DNM → Tia phân giác của hai góc BMN và DNM",
    phrase`(?<=góc )(?:trong cùng phía|so le trong|đồng vị) (?=[A-Z]{3}~(?:,|và)~(?:góc )?[A-Z]{3}${NAME_END})`,
    "",
  ),
  repair(
    "A, B cùng thuộc một nửa mặt phẳng bờ là đường thẳng d → A, B nằm cùng phía đối với đường thẳng d",
    phrase`(?:${named("way", "cùng")} )?(?:thuộc|nằm trên|ở trên|nằm trong) (?:${named("way", "cùng|hai")} )?${opt("một")}nửa mặt phẳng ${opt("đối nhau|khác nhau")}${opt("có")}bờ ${opt("là|chứa")}${opt("đường thẳng")}${named("line", "[a-z]\\d?")}${NAME_END}`,
    ({ way, line, text, at }, whole) => {
      const noun = new RegExp(`ường thẳng ${line} `, "u").test(whole.slice(0, at)) ? "" : "đường thẳng ";
      return way ? `nằm ${way === "hai" ? "khác" : "cùng"} phía đối với ${noun}${line}` : text;
    },
  ),
  repair(
    "Điểm E nằm trên tia BM sao cho M là trung điểm của BE → Trên tia BM lấy điểm E sao cho M là trung điểm của BE",
    phrase`(?<=^~|[.;]~|\)~)(?:Gọi |Lấy |Cho )?(?:[Đđ]iểm )?${named("E", "[A-Z]")} (?:là (?:một )?điểm )?(?:nằm )?(?:trên|thuộc) ${named("host", "(?:tia(?: đối của tia)?|cạnh|đoạn(?: thẳng)?|đường thẳng) [A-Z]{2}")}~,?~sao cho (?=[A-Z] là trung điểm)`,
    ({ E, host, text, at }, whole) =>
      isMentioned(whole.slice(0, at), E) ? text : `Trên ${host} lấy điểm ${E} sao cho `,
  ),
  repair(
    "kẻ các đường thẳng song song với BC, CA; chúng cắt AB, AC → kẻ các đường thẳng song song với BC, CA cắt AB, AC",
    phrase`(?<=(?:[Cc]ác|[Hh]ai) (?:đường thẳng|tia) (?:song song|vuông góc)[^.;]{0,50})~[.,;]~(?:[Cc]húng|[Cc]ác đường (?:thẳng )?(?:này|đó))(?= ${opt("lần lượt|theo thứ tự")}cắt (?!nhau))`,
    "",
  ),
  repair(
    "Kéo dài hai cạnh bên AD và BC cho cắt nhau tại E → Kéo dài hai cạnh bên AD và BC cắt nhau tại E",
    phrase`(?<=[Kk]éo dài [^.;]{2,100} )(?:cho|để|đến khi) ${opt("chúng")}(?=cắt nhau)`,
    "",
  ),
  repair(
    "song song lần lượt với AB, AC → lần lượt song song với AB, AC",
    phrase`${named("way", DIRECTION)} ${named("order", "lần lượt|theo thứ tự")} với(?= )`,
    ({ way, order }) => `${order} ${way} với`,
  ),
  repair(
    "Qua A và C kẻ hai đường thẳng song song cắt BD tại E, F → Lấy điểm E trên BD. Nối AE. Qua C kẻ đường thẳng song song với AE, cắt BD tại F",
    phrase`(?:Qua|Từ) ${opt("hai (?:điểm|đỉnh)")}${named("A", "[A-Z]")}~(?:,|và)~${named("C", "[A-Z]")}~,?~(?:kẻ|vẽ|dựng) (?:hai|các) đường thẳng ${opt("bất kì|bất kỳ")}song song(?: với nhau)?~,?~${opt("lần lượt|chúng")}cắt ${opt("các|hai")}${opt("cạnh|đường chéo|đường thẳng")}${named("one", "[A-Z]{2}")}(?:~(?:,|và)~${opt("cạnh|đường thẳng")}${named("two", "[A-Z]{2}")})?~${opt("lần lượt|theo thứ tự")}(?:tại|ở) ${opt("các điểm")}${named("E", "[A-Z]")}~(?:,|và)~${named("F", "[A-Z]")}${NAME_END}`,
    ({ A, C, one, two, E, F }) =>
      `Lấy điểm ${E} trên ${one}. Nối ${A}${E}. Qua ${C} kẻ đường thẳng song song với ${A}${E}, cắt ${two || one} tại ${F}`,
  ),
  repair(
    "trung tuyến AM ứng với cạnh BC → trung tuyến AM",
    phrase`(?<=(?:trung tuyến|đường cao) [A-Z]{2}) (?:ứng với|thuộc) cạnh ${opt("đáy|huyền")}(?:đối diện|[A-Z]{2}|(?<=(?:đáy|huyền) ))${NAME_END}`,
    "",
  ),
  repair(
    "sao cho số đo góc MAN bằng 45° → sao cho góc MAN bằng 45°",
    phrase`(?<!(?:[Tt]ính|[Tt]ìm) ${opt("các")})số đo ${opt("của")}(?=góc (?:[A-Z]{3}|[A-Z])~(?:bằng|=|là)~\d)`,
    "",
  ),
  repair(
    "vuông tại đỉnh A → vuông tại A",
    phrase`(?<=(?:vuông|cân) (?:tại|ở) )đỉnh (?=[A-Z]${NAME_END})`,
    "",
  ),
  repair(
    "Qua M kẻ hai đường thẳng vuông góc với nhau cắt Ax, By tại C, D → Lấy điểm C trên Ax. Nối MC. Qua M kẻ đường thẳng vuông góc với MC, cắt By tại D",
    phrase`(?:Qua|Từ) ${opt("điểm")}${named("middle", "(?:trung điểm )?")}${named("M", "[A-Z]")}${named("of", "(?: của (?:cạnh |đoạn(?: thẳng)? )?[A-Z]{2})?")}~,?~(?:kẻ|vẽ|dựng|có) hai (?:đường thẳng|tia) ${opt("thay đổi|di động|bất kì|bất kỳ")}${opt("và")}${opt("luôn")}vuông góc(?: với nhau)?~,?~${opt("lần lượt|chúng")}cắt ${opt("các|hai")}${opt("cạnh|đường thẳng|tia")}${named("one", LINE_TOLD)}~(?:,|và)~${named("two", LINE_TOLD)} ${opt("lần lượt|theo thứ tự")}(?:tại|ở) ${opt("các điểm")}${named("C", "[A-Z]")}~(?:,|và)~${named("D", "[A-Z]")}${NAME_END}`,
    ({ middle, M, of, one, two, C, D }) =>
      `${middle && of ? `Gọi ${M} là trung điểm${of}. ` : ""}Lấy điểm ${C} trên ${one}. Nối ${M}${C}. Qua ${M} kẻ đường thẳng vuông góc với ${M}${C}, cắt ${two} tại ${D}`,
  ),
  repair(
    "M, N, P, Q lần lượt là trung điểm các cạnh của tứ giác ABCD → M, N, P, Q lần lượt là trung điểm của AB, BC, CD, DA của tứ giác ABCD",
    phrase`(?<=${named("names", listOf(`[A-Z]${NAME_END}`, 3))} ${opt("lần lượt|theo thứ tự")}là trung điểm )${opt("của")}${opt("các|ba|bốn")}cạnh ${opt("của")}${named("figure", `(?:tam giác|tứ giác|hình (?:vuông|chữ nhật|bình hành|thoi|thang)) ${opt("lồi|cân|vuông|nhọn")}`)}${named("corners", "[A-Z]{3,4}")}${NAME_END}`,
    ({ names, figure, corners, text }) => {
      const sides = [...corners].map((corner, i) => corner + corners[(i + 1) % corners.length]);
      return splitPointList(names).length === corners.length
        ? `của ${sides.join(", ")} của ${figure}${corners}`
        : text;
    },
  ),
  repair(
    "Đường thẳng kẻ từ D vuông góc với AC tại E, cắt AB tại F → Đường thẳng kẻ từ D vuông góc với AC cắt AC tại E, cắt AB tại F",
    phrase`(?<=[Đđ]ường thẳng ${opt("đi|kẻ|vẽ")}(?:từ|qua) [A-Z] ${opt("và")}vuông góc với ${opt("đường thẳng|cạnh")}${named("to", "[A-Z]{2}")}) (?:tại|ở) (?=[A-Z]${NAME_END}~(?:,|và)~cắt )`,
    ({ to }) => ` cắt ${to} tại `,
  ),
  repair(
    "Một đường thẳng quay quanh M cắt Ox, Oy → Một đường thẳng đi qua M cắt Ox, Oy",
    phrase`(?<=[Đđ]ường thẳng ${opt("bất kì|bất kỳ|thay đổi")})quay quanh (?=${opt("điểm")}[A-Z]${NAME_END})`,
    "đi qua ",
  ),
  repair(
    "Cho hình bình hành ABCD. Các tia phân giác của bốn góc cắt nhau tại M, N, P, Q → Cho hình bình hành ABCD. Tia phân giác của góc A cắt tia phân giác của góc B tại M. Tia phân giác của góc B cắt tia phân giác của góc C tại N. Tia phân giác của góc C cắt tia phân giác của góc D tại P. Tia phân giác của góc D cắt tia phân giác của góc A tại Q",
    phrase`(?<=${named("corners", "[A-Z]{4}")}${NAME_END}[^]{0,120}?)${opt("Các|Bốn")}(?:[Tt]ia|[Đđ]ường) phân giác ${opt("trong")}(?:của )?${opt("các|bốn")}góc (?:A, B, C, D )?(?:của [^.;A-Z]{4,20}(?:[A-Z]{4} )?)?cắt nhau (?:tại|ở) ${opt("các điểm")}${named("points", listOf(`[A-Z]${NAME_END}`, 4))}`,
    ({ corners, points, text }) => {
      const names = splitPointList(points);
      const turn = (i: number): string => corners.charAt(i % 4);
      return names.length === 4
        ? names
            .map(
              (name, i) =>
                `Tia phân giác của góc ${turn(i)} cắt tia phân giác của góc ${turn(i + 1)} tại ${name}`,
            )
            .join(". ")
        : text;
    },
  ),
  repair(
    "hình thang cân ABCD có đáy nhỏ BC bằng cạnh bên → hình thang cân ABCD có đáy nhỏ BC = BA",
    phrase`(?<=hình thang cân ${named("corners", "[A-Z]{4}")} [^.;]{0,60}đáy ${opt("nhỏ|lớn|bé")}${named("base", "[A-Z]{2}")}) (?:bằng|=) (?:độ dài )?cạnh bên(?! [A-Z]{2})`,
    ({ corners, base }) => {
      const start = corners.indexOf(base.charAt(0));
      const leg = [1, 3].map((way) => corners.charAt((start + way) % 4)).find((end) => !base.includes(end));
      return ` = ${base.charAt(0)}${leg}`;
    },
  ),
  repair(
    "E là một điểm bất kì của d → E là một điểm bất kì trên d",
    phrase`(?<=là ${opt("một")}điểm ${opt("bất kì|bất kỳ|tùy ý|tuỳ ý|di động|thay đổi|nào đó")})của (?=${opt("cạnh|đoạn(?: thẳng)?|đường thẳng|tia|đáy")}(?:[A-Z]{2}|[A-Z]?[a-z])${NAME_END})`,
    "trên ",
  ),
  repair(
    "H, K là hình chiếu của C trên Oy và của D trên Ox → H, K là hình chiếu của C, D trên Oy, Ox",
    phrase`(?<=hình chiếu ${opt("vuông góc")}của )${opt("điểm")}${named("C", "[A-Z]")} ${named("on", "trên|lên|xuống")} ${named("one", LINE_TOLD)}~(?:,|và|, và)~(?:của )?(?:điểm )?${named("D", "[A-Z]")} (?:trên|lên|xuống) ${named("two", LINE_TOLD)}`,
    ({ C, D, on, one, two }) => `${C}, ${D} ${on} ${one}, ${two}`,
  ),
  repair(
    "Tính khoảng cách EF từ E đến mặt đất (F thuộc AC) → Kẻ EF vuông góc với AC tại F. Tính khoảng cách EF",
    phrase`Tính ${opt("độ cao|khoảng cách")}${named("E", "[A-Z]")}${named("F", "[A-Z]")} từ ${opt("điểm")}\k<E>${NAME_END} [^.;A-Z()]{0,24}\(\k<F> (?:thuộc|∈) ${named("line", "[A-Z]{2}")}\)`,
    ({ E, F, line }) => `Kẻ ${E}${F} vuông góc với ${line} tại ${F}. Tính khoảng cách ${E}${F}`,
  ),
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
