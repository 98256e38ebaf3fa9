/**
 * Images under a transformation, told as points: "Phép vị tự tâm G tỉ số 2 biến A thành B" → "Lấy điểm B sao cho vectơ GB = 2 vectơ
 * GA". Only whole statements are read; beside coordinates images are computed.
 */
import { isMentioned, NAME_END, LONE_POINT as ONE, POINT, splitPointLabels } from "../../text/labels";
import { about, first, listOf, named, phrase, rewrite } from "../../text/phrase";
import type { Repair } from "../../text/repair";

const LINE = `(?:${POINT()}${POINT()}|[a-z])${NAME_END}`;
const RATIO = "[-−–]?~(?:\\d{1,2}(?:[.,]\\d)?(?:~/~\\d{1,2})?)";
/** "phép vị tự tâm G tỉ số k = -1/2", "phép đối xứng trục BC" */
const MAP =
  `phép (?:vị~tự tâm ${named("centre", POINT())}~,?~(?:và )?t[ỉỷ] số (?:k~)?(?:=~|bằng |là )?${named("ratio", RATIO)}
    |đối xứng tâm ${named("middle", POINT())}|đối xứng (?:trục|qua(?: (?:đường thẳng|trục))?) (?:là )?(?:đường thẳng )?${named("axis", LINE)}
    |tịnh tiến (?:theo )?(?:vectơ )?${named("shift", POINT() + POINT())})(?![\\p{L}\\d'])` as const;
const POINTS = `(?:(?:(?:các )?điểm |tam giác |đoạn thẳng |hình \\p{L}{3,5} (?:\\p{L}{3,5} )?)?(?:${listOf(`${POINT()}${NAME_END}`)}|(?:${POINT()}){1,4}${NAME_END}))`;
const TAKES = phrase`
  [Pp]${MAP.slice(1) as typeof MAP}~,?~biến ${named("from", POINTS)}(?: (?:lần lượt|tương ứng|theo thứ tự))? (?:lần lượt )?thành ${named("to", POINTS)}
`;
const IS_IMAGE = phrase`
  (?:[Gg]ọi |[Ll]ấy |[Vv]ẽ |Điểm )?${named("to", POINTS)} (?:lần lượt )?là ảnh của ${named("from", POINTS)} qua ${MAP}
`;
/** "biến A thành A', B thành B'" */
const ONE_BY_ONE = phrase`
  biến (?:điểm )?${named("one", ONE)} thành (?:điểm )?${named("first", ONE)}~(?:,|và)~(?:biến )?(?:điểm )?
    ${named("two", ONE)} thành (?:điểm )?${named("second", ONE)}
`;
/** "Tịnh tiến tam giác ABC theo vectơ AB" */
const SHIFTED = phrase`
  ^~[Tt]ịnh tiến ${named("noun", "(?:(?:tam giác|tứ giác|đoạn thẳng|điểm|hình \\p{L}{3,6}) )?")}
    ${named("from", `(?:${POINT()}){1,4}`)} theo (?:vectơ )?${named("by", `${POINT()}${POINT()}`)}~\.?~$
`;
/** "Phép quay tâm A góc 90° biến điểm E trên cạnh BC thành điểm F" */
const PLACED = phrase`
  ${named("map", "[Pp]hép [^.;]{3,70}? biến")} (?:điểm )?${named("from", `${POINT()}${NAME_END}`)} (?:(?:nằm )?trên|thuộc) ${named("place", "[^.;,]{2,30}?")} thành
`;
/** "Quay tam giác ABC quanh O một góc 60° thì A, B, C thành D, E, F" */
const TURNED = phrase`
  [Qq]uay ${named("figure", `(?:\\p{Ll}+ ){0,3}(?:${POINT()}){1,6}${NAME_END}`)} quanh (?:điểm |tâm )?
    ${named("centre", `${POINT()}${NAME_END}`)}${named("own", "(?: của (?:nó|hình|tam giác)(?: (?:đó|ấy|này))?)?")},? (?:một )?góc ${named("angle", "\\d{1,3}~(?:°|độ)")}
    (?:,| thì|, thì| được|, ta được) (?:(?:các )?(?:đỉnh|điểm) )?(?=[A-Z])
`;
const POLYGON = `(?:(?:tam giác|tứ giác|đoạn thẳng) )?(?:${POINT()}){2,4}${NAME_END}`;
/** "Vẽ tam giác DEF đối xứng với tam giác ABC qua O" */
const IN_MIRROR =
  `${named("from", POLYGON)} qua (?:điểm |đường thẳng |cạnh )?${named("mirror", `${POINT()}${NAME_END}|${LINE}`)}` as const;
/** "Lấy đối xứng tam giác ABC qua BC, ta được tam giác DBC" */
const MIRRORED = phrase`
  [Vv]ẽ ${named("to", POLYGON)} đối xứng (?:với|của) ${IN_MIRROR}
  |[Ll]ấy đối xứng (?:của )?${IN_MIRROR},? (?:ta )?(?:thu )?được ${named("to", POLYGON)}
`;
/** "Vẽ ảnh của tam giác ABC qua phép vị tự …", "Vẽ hình đối xứng của tam giác ABC qua O" */
const NAMELESS = phrase`
  (?<=[Vv]ẽ )${named("what", "ảnh|hình đối xứng")} (?:của|với) ${named("noun", "(?:(?:tam giác|tứ giác|đoạn thẳng|hình (?:vuông|thoi|chữ nhật|bình hành|thang)) )?")}
    ${named("from", `(?:${POINT()}){1,4}`)}
    (?= qua (?:phép (?:tịnh tiến (?:theo )?(?:vectơ )?${named("by", `${POINT()}${POINT()}`)}|(?:quay|vị~tự|đối xứng) tâm ${named("by", ONE)}))?)
`;
/** "Cho tam giác ABC, vẽ ảnh của tam giác qua phép tịnh tiến …" */
const OF_THE_FIGURE = phrase`(?<=[Vv]ẽ (?:ảnh|hình đối xứng) (?:của|với) )${named("noun", "tam giác|tứ giác|hình (?:vuông|thoi|chữ nhật|bình hành|thang)")}(?= qua )`;
const A_FIGURE = about`(?<!\p{L})$1 ${named("corners", `(?:${POINT()}){3,4}`)}`;
/** "Gọi ảnh đó là tam giác DEF" */
const CALLED_LATER = phrase`
  ~[.,;]~(?:[Gg]ọi|[Đđ]ặt|[Kk][íý] hiệu) (?:(?:tam|tứ) giác |hình )?(?:ảnh|hình|(?:tam|tứ) giác)
    (?: (?:đó|này|ấy|thu được|vừa (?:dựng|vẽ)|nhận được))+ là ${named("to", POLYGON)}
`;
/** "d nằm ngoài tam giác" is told of the mirror. */
const MIRROR_APART = phrase`
  (?<=[Vv]ẽ [^.;]{5,60} qua )(?:đường thẳng )?${named("d", "[a-z]")}${named("how", " (?:nằm ngoài|không cắt|không đi qua)")} ${named("figure", "(?:tam|tứ) giác")}
    (?: (?:đó|này|ấy))?(?=~(?:[.;]|$))
`;
const COORDINATES = /Oxy|tọa độ|toạ độ/u;

const namesOf = (list: string): readonly string[] =>
  splitPointLabels(list.replace(/\p{Ll}{2,}/gu, "").replace(/[\s,]/gu, ""));

/** Their names; a shift by BC takes B to C, and a turn about A leaves it there. */
const imagesOf = (from: string, by = ""): string =>
  namesOf(from)
    .map((name) =>
      by.startsWith(name) ? by.slice(name.length) || name : name.charAt(0) + (/['′]/u.test(name) ? "1" : "'"),
    )
    .join("");

function sayImages(text: string): string {
  if (!/[Pp]hép|[Tt]ịnh tiến|đối xứng|[Qq]uay/u.test(text)) return text;
  if (COORDINATES.test(text)) return text;
  const known = rewrite(text, OF_THE_FIGURE, ({ noun, text: same, at }) => {
    const figure = first(A_FIGURE(noun), text.slice(0, at));
    return figure ? `${same} ${figure.corners}` : same;
  });
  const called = first(NAMELESS, known) && first(CALLED_LATER, known);
  const unsaid = called ? known.replace(called.text, "") : known;
  const named = rewrite(
    rewrite(unsaid, MIRROR_APART, ({ d }) => `${d}. Đường thẳng ${d} không cắt các cạnh của tam giác`),
    NAMELESS,
    ({ what, noun, from, by }) => {
      const images = called ? namesOf(called.to).join("") : imagesOf(from, by);
      return what === "ảnh"
        ? `ảnh ${images} của ${noun}${from}`
        : `${noun}${images} đối xứng với ${noun}${from}`;
    },
  );
  const placed = rewrite(
    rewrite(named, TURNED, ({ figure, centre, own, angle }) => {
      const told = own
        ? `Gọi ${centre} là ${figure.startsWith("tam") ? "trọng " : ""}tâm của ${figure}. `
        : "";
      return `${told}Phép quay tâm ${centre} góc ${angle} biến `;
    }),
    PLACED,
    ({ map, from, place }) => `Lấy điểm ${from} thuộc ${place}. ${map} ${from} thành`,
  );
  const shifted = rewrite(placed, SHIFTED, ({ noun, from, by }) => {
    return `Cho ${noun}${from}. Phép tịnh tiến theo vectơ ${by} biến ${noun}${from} thành ${noun}${imagesOf(from)}`;
  });
  const listed = rewrite(
    shifted,
    ONE_BY_ONE,
    ({ one, first, two, second }) => `biến ${one}, ${two} thành ${first}, ${second}`,
  );
  const mirrored = rewrite(
    listed,
    MIRRORED,
    ({ from, to, mirror }) =>
      `phép đối xứng ${/^[A-Z].?$/u.test(mirror) && !/^[A-Z]{2}/u.test(mirror) ? "tâm" : "trục"} ${mirror} biến ${from} thành ${to}. Vẽ ${to}`,
  );
  return [TAKES, IS_IMAGE].reduce(
    (told, form) =>
      rewrite(told, form, ({ from, to, centre, ratio, middle, axis, shift, at, text: whole }) => {
        const [points, images] = [namesOf(from), namesOf(to)];
        const earlier = told.slice(0, at);
        // "Phép quay biến D thành B" of known points is a claim.
        // "Phép tịnh tiến theo vectơ BC" takes B to C anyway.
        const isGiven = (name: string, i: number) => name === points[i] || `${points[i]}${name}` === shift;
        const isNew = (name: string, i: number) => isGiven(name, i) || !isMentioned(earlier, name);
        if (points.length !== images.length || !images.every(isNew)) return whole;
        const said = images.flatMap((image, i) => {
          const point = points[i];
          if (isGiven(image, i)) return [];
          if (ratio)
            return `điểm ${image} sao cho vectơ ${centre}${image} = ${ratio} vectơ ${centre}${point}`;
          if (shift) return `điểm ${image} sao cho vectơ ${point}${image} = vectơ ${shift}`;
          return `điểm ${image} đối xứng với ${point} qua ${middle || axis}`;
        });
        const givens = [centre || middle, ...points].filter((name) => name && !isMentioned(earlier, name));
        const opening =
          at === 0 && givens.length > 1
            ? `Cho ${givens.length > 2 ? "các" : "hai"} điểm ${givens.join(givens.length > 2 ? ", " : " và ")}. `
            : middle && givens[0] === middle
              ? `Cho điểm ${middle}. `
              : "";
        return opening + said.map((one) => `Lấy ${one}`).join(". ");
      }),
    mirrored,
  );
}

export const TRANSFORMATIONS: Repair = {
  example:
    "Phép vị tự tâm G tỉ số 2 biến A thành B → Cho hai điểm G và A. Lấy điểm B sao cho vectơ GB = 2 vectơ GA",
  apply: sayImages,
};
