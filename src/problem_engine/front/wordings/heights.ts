/**
 * Altitudes of a solid, however they are told, in the two wordings that all its readers know: "SH vuông góc với mặt đáy" and
 * "hình chiếu của S lên mặt đáy". What is still called an altitude afterwards belongs to a triangle or a trapezoid.
 */
import { isMentioned, NAME_END, NAME_START, POINT, STANDS_ALONE, splitPointLabels } from "../../text/labels";
import { about, before, cap, first, named, next, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { againBeforeLength } from "../clauses/measures";

// ---------------------------------------------------------------------------------------------------------------
// The face that a vertex stands over

const RUN = (count: string) => `(?:${POINT()}){${count}}`;
const APEX_AND_BASE = `${POINT("apex")}\\.${named("base", RUN("3,6"))}${NAME_END}` as const;
const PYRAMID = phrase`
  chóp[^.;]{0,60}? (?:${APEX_AND_BASE}|đỉnh ${POINT("apex")}${NAME_END})
  |[Tt]ứ diện[^.;]{0,60}? ${APEX_AND_BASE}
`;
const PRISM = phrase`${NAME_START}${named("base", RUN("3,6"))}\.${named("top", RUN("3,6"))}${NAME_END}`;
const TETRAHEDRON = phrase`[Tt]ứ diện[^.;]{0,25}? ${named("corners", RUN("4"))}${NAME_END}`;

const CORNERED = phrase`
  (?:chóp|[Tt]ứ diện|trụ|hộp|phương)[^.;]{0,40}? ${named("name", `(?:${RUN("1,6")}\\.)?${RUN("3,6")}`)}(?![\p{L}\d'.])
`;

/** "mặt đáy" under the apex of a pyramid, "(BCD)" under A in a tetrahedron, "(ABC)" under A' in a prism. */
function faceUnder(vertex: string, text: string, told = ""): string | undefined {
  // "chân đường cao của hình chóp A.A'BD" in a cube
  const own = first(CORNERED, told)?.name ?? "";
  const others = splitPointLabels(own).filter((label) => label !== vertex);
  if (own.includes(vertex) && own !== first(CORNERED, text)?.name) return `(${others.join("")})`;
  const prism = first(PRISM, text);
  const pyramid = first(PYRAMID, text);
  // Later "hình chóp cụt ABCD.A'B'C'D'" may be cut from the pyramid.
  const isCut = prism && pyramid?.apex === vertex && !splitPointLabels(prism.top).includes(vertex);
  if (isCut) return "mặt đáy";
  if (prism) {
    const faces = [prism.base, prism.top];
    const own = faces.findIndex((face) => splitPointLabels(face).includes(vertex));
    return own < 0 ? undefined : `(${faces[1 - own]})`;
  }
  const tetrahedron = first(TETRAHEDRON, text);
  // "Cho tứ diện ABCD. AH là đường cao của hình chóp A.BCD": its base is any face.
  const isPyramid = pyramid && !(tetrahedron && tetrahedron.at < pyramid.at);
  if (isPyramid) return vertex === pyramid.apex ? "mặt đáy" : undefined;
  const corners = splitPointLabels(tetrahedron?.corners ?? "");
  if (corners.length === 0 && vertex === "S" && text.includes("chóp")) return "mặt đáy";
  return corners.includes(vertex) ? `(${corners.filter((label) => label !== vertex).join("")})` : undefined;
}

// ---------------------------------------------------------------------------------------------------------------
// Altitudes

const SOLID = `(?:(?:hình|khối) )?(?:chóp|tứ diện|lăng trụ|hộp)(?: (?:đó|này|đã cho|(?:${POINT()}){1,6}(?:\\.(?:${POINT()}){3,6})?${NAME_END}))?`;
const OF_SOLID = `(?: (?:của )?${SOLID})?`;
const ALTITUDE = "(?:độ dài )?(?:[Đđ]ường|[Cc]hiều) cao";
const FROM = `(?: (?:vẽ )?từ (?:(?:đỉnh|điểm) )?${POINT("from")}${NAME_END}(?: xuống đáy)?)` as const;
const CALL = `(?:${named("call", "[Gg]ọi")} )?` as const;
/** "Gọi SH là đường cao" → "Vẽ SH vuông góc" */
const DRAW = new Map([
  ["Gọi", "Vẽ "],
  ["gọi", "vẽ "],
]);
/** "Tính độ dài": the line is drawn first. */
const ASK = named("ask", "(?:(?:[Tt]ính|[Hh]ỏi) (?:[^.;]{0,40}?(?:,| và) )?)?");
const LINE = `${POINT("from")}${POINT("to")}${NAME_END}` as const;
const FACE = `(?:tam giác|mặt|hình (?!chóp|hộp|lăng)|đáy|[Δ∆(])`;
/** "các đường cao BE, DF của tam giác BCD" */
const NOT_OF_FACE = `(?!(?:~(?:,|và)~${RUN("2")}){0,3}~(?:(?:của|trong|ứng với) )?${FACE}|~⊥| (?:vuông|xuống|lên|vẽ|ứng với))`;

/** "tam giác SAB đều, đường cao SH" */
const LAST_FACE = phrase`
  (?:[Tt]am giác(?: (?:đều|vuông cân|vuông|cân))?|[Mm]ặt bên|[Δ∆])~\(?${named("face", RUN("3"))}(?![\p{L}'])
    (?:(?!chóp|lăng trụ)[^.;]){0,45}$
`;
const isOfFace = (from: string, at: number, text: string): boolean =>
  splitPointLabels(first(LAST_FACE, before(text, at, 75))?.face ?? "").includes(from);
/** "Trong tam giác SBC vẽ đường cao từ S. Gọi M là chân đường cao" */
const IN_TRIANGLE = phrase`[Tt]rong tam giác ${named("face", RUN("3"))}${NAME_END}[^;]{0,50}$`;
/** "chiều cao AK" of the triangle ABC below a prism. */
const isInBase = (from: string, to: string, text: string, told: string): boolean => {
  if (CORNERED.test(told)) return false;
  const { base = "", top = "" } = first(PRISM, text) ?? {};
  return splitPointLabels(base).includes(from) && !splitPointLabels(top).includes(to);
};

/** "chiều cao SA và cạnh đáy lần lượt là 2 và 3" */
const SHARED_VALUES = phrase`~(?:,|và)~[^.;]{1,40}lần lượt`;

/** "E thuộc BC", "E là trung điểm của BC" */
const ON_SIDE = about`
  ${NAME_START}$1 (?:là trung điểm (?:của )?|(?:nằm )?(?:thuộc|trên)~|∈~)(?:cạnh )?${named("side", RUN("2"))}
    ${NAME_END}
`;
/** The side of the base that the apothem SE ends on: the one that is told, or any. */
function sideUnder(foot: string, face: string, base: string, text: string): string | undefined {
  const corners = splitPointLabels(base);
  const ofFace = splitPointLabels(face).filter((label) => corners.includes(label));
  if (ofFace.length === 2) return ofFace.join("");
  const told = foot && first(ON_SIDE(foot), text)?.side;
  return told || corners.slice(-2).join("") || undefined;
}

const REGULAR = /chóp (?:cụt )?(?:(?:tam|tứ|ngũ|lục) giác )?(?:cụt )?đều/u;

/** "SH = 1,2 m là chiều cao" */
const SIZE_BETWEEN = named("size", "(?:~=~(?:(?! và )[^.;,]|[.,](?=\\d)){1,24}?)?");
const APOTHEM =
  `(?:[Tt]rung đoạn|${named("ofFace", `(?:chiều|đường) cao(?= ${RUN("2")} của (?:mặt bên|tam giác) \\(?[A-Z])`)})` as const;
const APOTHEM_FACE =
  `(?: (?:của|thuộc|trong))? (?:(?:tam giác|mặt(?: bên)?) )?\\(?${named("face", RUN("3"))}(?![\\p{L}'])\\)?` as const;
const APOTHEM_SIDE =
  `(?: (?:ứng với|của|thuộc) cạnh (?:đáy )?${named("side", RUN("2"))}(?![\\p{L}']))?` as const;

/** In a regular pyramid its altitude ends in the middle of the side below. */
const isSideFace = (face: string, base: string, text: string): boolean =>
  REGULAR.test(text) &&
  splitPointLabels(face).filter((label) => splitPointLabels(base).includes(label)).length === 2;

/** "I thuộc đường cao SH.", "trung điểm I của đường cao SH" */
const IS_PLACE = phrase`(?:trên|thuộc|trung điểm(?: ${POINT()})?(?: của)?) $`;
const PART_ENDS = phrase`~(?:[.,;(]|$)`;

/** "Đường cao SO của nó cắt (BCM) tại I" */
const GOES_ON = "(?: (?:kéo dài|này|đó|lại))* (?:cắt|gặp|xuyên|đi qua|có trung điểm)";
const HELD = phrase`
  (?:
      (?<=(?:trên|thuộc|cắt|qua|giữa|với|trung điểm(?: ${POINT()})? của) )
      |(?<=(?:^|[.;]~))(?=${ALTITUDE} ${RUN("2")}(?: của nó)?${OF_SOLID}${GOES_ON} )
    )${ALTITUDE} ${LINE}(?: của nó)?(?=${OF_SOLID}(?: (?:tại|ở|cách|sao|lấy|có|là|và|thì|vẽ|đến)|${GOES_ON}) )
`;
/** Where the sentence goes on behind it, another one before it tells how it stands. */
function tellBefore(text: string): string {
  const { from, to, at, end, text: told } = first(HELD, text) ?? {};
  const isOther = !from || isOfFace(from, at!, text) || isInBase(from, to!, text, told!);
  const face = isOther ? undefined : faceUnder(from, text, told);
  if (!face) return text;
  const start = text.lastIndexOf(". ", at) < 0 ? 0 : text.lastIndexOf(". ", at) + 2;
  return `${text.slice(0, start)}${from}${to} vuông góc với ${face} tại ${to}. ${text.slice(start, at)}${from}${to}${text.slice(end)}`;
}

/** "Tính SO" of a regular pyramid where nobody has told O */
const ASKED_HEIGHT = phrase`(?:Tính|Tìm)(?:[^.;?=]{0,40}?(?:,| và|độ dài))? ${LINE}`;
function tellMiddle(text: string): string {
  const { from = "", to = "", at = 0 } = first(ASKED_HEIGHT, text) ?? {};
  const isHeight = /^[OH]$/.test(to) && REGULAR.test(text) && first(PYRAMID, text)?.apex === from;
  // "SH là trung đoạn. Tính SH"
  const isTold = text.slice(0, at).includes(from + to);
  return isHeight && !isTold && !isMentioned(text.replaceAll(from + to, ""), to)
    ? `${text.slice(0, at)}Gọi ${to} là tâm của đáy. ${text.slice(at)}`
    : text;
}

const ALTITUDES: readonly Repair[] = [
  {
    example:
      "Cho hình chóp đều S.ABCD. Tính AB, SO → Cho hình chóp đều S.ABCD. Gọi O là tâm của đáy. Tính AB, SO",
    apply: tellMiddle,
  },
  {
    example:
      "Cho hình chóp S.ABC. MN cắt đường cao SO tại I → Cho hình chóp S.ABC. SO vuông góc với mặt đáy tại O. MN cắt SO tại I",
    apply: tellBefore,
  },
  repair(
    "Cho hình chóp đều S.ABC có đường cao của mặt bên vẽ từ S bằng 5 → Cho hình chóp đều S.ABC có trung đoạn bằng 5",
    phrase`
      (?:${cap("đường")}|${cap("chiều")}) cao(?: (?:của )?(?:(?:một|mỗi|các) )?mặt bên(?!~\(?[A-Z])|(?<=mặt bên (?:(?! và (?:chiều|đường)|thang)[^.;,]){0,30} cao))
        ${FROM}?(?: ứng với cạnh đáy)?
    `,
    ({ text }, whole) =>
      REGULAR.test(whole) ? `${text.startsWith("Đ") || text.startsWith("C") ? "T" : "t"}rung đoạn` : text,
  ),
  repair(
    "Cho hình chóp đều S.ABCD có trung đoạn SI = 5 → Cho hình chóp đều S.ABCD có I là trung điểm của CD, nối SI, SI = 5",
    phrase`
      ${ASK}(?:${CALL}${NAME_START}${LINE}${SIZE_BETWEEN} là |[Vv]ẽ )?(?:độ dài )?${APOTHEM}(?: ${LINE})?
        (?:${APOTHEM_FACE}|${APOTHEM_SIDE}${OF_SOLID})(?: là ${LINE})?
    `,
    ({ ask, from, to, size, ofFace, face, side: told = "", text, at, end }, whole) => {
      const { apex, base = "" } = first(PYRAMID, whole) ?? {};
      const side = told || sideUnder(to, face, base, whole);
      const isKnown = !told && isMentioned(whole.slice(0, at), to);
      if (isKnown && / (?:của|trên|cắt|thuộc|với) $/u.test(whole.slice(0, at))) return from + to;
      if (!side || from !== apex || (ofFace && !isSideFace(face, base, whole))) return text;
      const drawn = `${isKnown ? "" : `${to} là trung điểm của ${side}, `}nối ${from}${to}`;
      if (ask) return `Gọi ${drawn}. ${ask}${from}${to}`;
      return drawn + (size ? `, ${from}${to}${size}` : againBeforeLength(from + to, whole, end));
    },
  ),
  repair(
    "Cho hình chóp S.ABC có SA = a là chiều cao của hình chóp → Cho hình chóp S.ABC có SA vuông góc với mặt đáy, SA = a",
    phrase`
      ${CALL}${NAME_START}${LINE}${SIZE_BETWEEN} là ${ALTITUDE}${NOT_OF_FACE}${OF_SOLID}
        ${named("sized", "(?: bằng (?=[\\d√a]))?")}
    `,
    ({ call, from, to, size, sized, text }, whole) => {
      // "AB là chiều cao của dốc" speaks of a prism that lies on its side.
      const face = isInBase(from, to, whole, text) ? undefined : faceUnder(from, whole, text);
      const again = (size || sized) && `, ${from}${to}${size || " = "}`;
      return face ? `${DRAW.get(call) ?? ""}${from}${to} vuông góc với ${face}${again}` : text;
    },
  ),
  repair(
    "Cho lăng trụ ABC.A'B'C'. Đường cao của lăng trụ là A'H → Cho lăng trụ ABC.A'B'C'. A'H vuông góc với (ABC)",
    phrase`${CALL}${ALTITUDE}${OF_SOLID}(?: vẽ từ (?:đỉnh )?${POINT()}${NAME_END})? là (?:đoạn(?: thẳng)? )?${LINE}`,
    ({ call, from, to, text, end }, whole) => {
      const face = faceUnder(from, whole, text);
      if (!face) return text;
      return `${DRAW.get(call) ?? ""}${from}${to} vuông góc với ${face}${againBeforeLength(from + to, whole, end)}`;
    },
  ),
  repair(
    "đường chéo MP và chiều cao SO đều bằng 8 cm → đường chéo MP = 8 cm, chiều cao SO = 8 cm",
    phrase`
      (?<=${NAME_START}${RUN("2")}) và ${named("high", `${ALTITUDE} ${RUN("2")}${NAME_END}`)} (?:cùng|đều)
        (?: (?:dài|bằng)){1,2} ${named("size", "(?:[^.;,A-Z\\s]|[.,](?=\\d))+(?: [cdm]?m(?!\\p{L}))?")}
    `,
    ({ high, size }) => ` = ${size}, ${high} = ${size}`,
  ),
  repair(
    "Cho hình chóp S.ABC có chiều cao SA = 2a → Cho hình chóp S.ABC có SA vuông góc với mặt đáy, SA = 2a",
    phrase`${ASK}${ALTITUDE} ${LINE}${NOT_OF_FACE}${OF_SOLID}`,
    ({ ask, from, to, text, at, end }, whole) => {
      // "Hình trụ có chiều cao OO'. Tính thể tích tứ diện OO'AB"
      const isAxis = to === `${from}'` && /(?:hình|khối) trụ/iu.test(whole);
      // "hình trụ có đáy là đường tròn ngoại tiếp tam giác BCD và chiều cao AH"
      const isOfRound = /(?:hình|khối) (?:trụ|nón)(?!\p{L})[^.;]*$/iu.test(whole.slice(0, at));
      const isOther = isAxis || isOfRound || isOfFace(from, at, whole) || isInBase(from, to, whole, text);
      const face = isOther ? undefined : faceUnder(from, whole, text);
      if (!face) return text;
      const told = `${from}${to} vuông góc với ${face}`;
      if (ask && faceUnder(to, whole)) return `${ask}${from}${to}`;
      if (ask) return STANDS_ALONE(to).test(whole) ? text : `Vẽ ${told}. ${ask}${from}${to}`;
      if (next(SHARED_VALUES, whole, end)) return `${told}, ${text}`;
      if (IS_PLACE.test(before(whole, at)) && next(PART_ENDS, whole, end))
        return `${from}${to}, ${told} tại ${to}`;
      return told + againBeforeLength(from + to, whole, end);
    },
  ),
];

// ---------------------------------------------------------------------------------------------------------------
// Their feet

/** The vertex then stands over the centre of the circle in the base, or of one beside it. */
const FACES_LEAN = phrase`mặt bên [^.;]{0,30}(?:tạo|hợp) với`;

/** How books call a foot that a problem leaves without a name. */
const FOOT_NAMES = new Map([
  ["trọng tâm", ["G", "H", "I", "K"]],
  ["tâm", ["O", "H", "I", "K"]],
  ["giao điểm", ["O", "H", "I", "K"]],
]);
const PLACE = named("place", "trung điểm|trọng tâm|trực tâm|tâm|giao điểm");
const UNNAMED_FOOT = phrase`
  ${named("told", "[Hh]ình chiếu (?:vuông góc )?(?:của )?(?:đỉnh |điểm )?")}${POINT("top")}
    ${named("onto", "(?: (?:lên|trên|xuống) [^.;,]{2,40}?)? (?:là|trùng(?: với)?) (?:điểm )?")}
    ${PLACE}(?: của)?(?! (?:là|nằm|${POINT()})${NAME_END})${named("of", " [^.;,A-Z]{0,40}(?:[A-Z][A-Z'′]+)?")}
`;
const isCentral = (place: string) => /^(?:tâm|giao điểm)$/u.test(place);
const CENTRE_NAMED = phrase`
  (?<!\p{L})(?:${POINT()}(?: (?:cũng|chính))? là (?:tâm (?:của )?(?!đường|mặt)|giao điểm (?:của )?(?:AC và BD|hai đường chéo))|tâm ${POINT()}${NAME_END})
`;
/** "BC" of " cạnh BC" */
const sidesIn = (told: string): string => /(?:[A-Z]['′]?){2,}/.exec(told)?.[0] ?? "";

const FEET: readonly Repair[] = [
  repair(
    "Cho lăng trụ ABC.A'B'C'. Hình chiếu của A' là tâm → Cho lăng trụ ABC.A'B'C'. Hình chiếu của A' lên (ABC) là tâm",
    phrase`(?<=[Hh]ình chiếu (?:vuông góc )?của (?:đỉnh |điểm )?${POINT("top")})(?= (?:là|trùng|nằm trên) )`,
    ({ top }, whole) => ` lên ${faceUnder(top, whole) ?? "mặt đáy"}`,
  ),
  repair(
    "Cho lăng trụ ABC.A'B'C'. Đỉnh A' có hình chiếu là tâm → Cho lăng trụ ABC.A'B'C'. hình chiếu của A' lên (ABC) là tâm",
    phrase`(?:[Đđ]ỉnh |[Đđ]iểm )?${NAME_START}${POINT("top")}${NAME_END} có hình chiếu(?: vuông góc)?(?= (?:là|trùng) )`,
    ({ top }, whole) => `hình chiếu của ${top} lên ${faceUnder(top, whole) ?? "mặt đáy"}`,
  ),
  repair(
    "Cho hình chóp S.ABC. Chân đường cao vẽ từ S là H → Cho hình chóp S.ABC. Hình chiếu của S lên mặt đáy là H",
    phrase`
      ${named("first", "[Cc]")}hân (?:của )?đường (?:
          cao ${POINT("foot")}${NAME_END}${OF_SOLID}${FROM}?${OF_SOLID}(?![\p{L}(]| (?:của|trong|vẽ) )
          |(?:cao|vuông góc)${OF_SOLID}${FROM}?${OF_SOLID}(?!${FROM}|~(?:của|trong) | (?:xuống|lên|đến|tới|trên|đó|ấy|này|${POINT()}${NAME_END} vẽ)|[\p{L}(])
        )
    `,
    ({ first: letter, foot, from, text, at }, whole) => {
      const top = from || (first(PYRAMID, text) ?? first(PYRAMID, whole))?.apex;
      const isOfSolid = foot !== "" || CORNERED.test(text);
      const own = isOfSolid ? "" : (first(IN_TRIANGLE, before(whole, at, 75))?.face ?? "");
      const face = top && !splitPointLabels(own).includes(top) && faceUnder(top, whole, text);
      return face
        ? `${letter === "C" ? "H" : "h"}ình chiếu ${foot && `${foot} `}của ${top} lên ${face}`
        : text;
    },
  ),
  repair(
    "các mặt bên tạo với đáy góc 60°, hình chiếu của S nằm trong tam giác ABC → các mặt bên tạo với đáy góc 60°",
    phrase`
      ${named("start", `(?:~,| và) (?:có )?hình chiếu (?:vuông góc )?của ${POINT()}(?: (?:lên|trên|xuống) [^.;,]{1,25}?)?`)}
        ${named("foot", ` là (?:điểm )?${POINT()}`)}? nằm (?:ở )?(?:bên )?trong (?:miền trong (?:của )?)?
        (?:tam giác|(?:mặt )?đáy)(?: ${RUN("3,4")}${NAME_END})?
    `,
    ({ start, foot, text }, whole) => (FACES_LEAN.test(whole) ? foot && start + foot : text),
  ),
  repair(
    "Cho hình chóp S.ABC. Hình chiếu của S lên (ABC) là trung điểm của BC → Cho hình chóp S.ABC. Hình chiếu của S lên (ABC) là trung điểm H của BC",
    UNNAMED_FOOT,
    ({ told, top, onto, place, of, text }, whole) => {
      // "Gọi O là giao điểm của AC và BD"
      if (isCentral(place) && CENTRE_NAMED.test(whole)) return text;
      const others = whole.split(place).slice(1);
      const isAgain = others.filter((rest) => sidesIn(rest) === sidesIn(of)).length > 1;
      const name = (FOOT_NAMES.get(place) ?? ["H", "I", "K"]).find((letter) => !isMentioned(whole, letter));
      return name && !isAgain && faceUnder(top, whole)
        ? `${told}${top}${onto}${place} ${name} của${of}`
        : text;
    },
  ),
];

export const ALTITUDE_WORDS: readonly Repair[] = [...ALTITUDES, ...FEET];
