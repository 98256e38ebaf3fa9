import { CAPITAL, CAPITALS_END, CAPITALS_START, isMentioned, NAME_END, PAIR } from "../../text/labels";
import { about, all, named, opt, phrase } from "../../text/phrase";
import { LINE_NOUN } from "./words";

/** "AB", "xy", "d" */
const SOME_BORDER = named("border", "[A-Z]{2}|[t-z]{2}|[a-z]\\d?");
const BORDER = `${opt("có")}bờ ${opt("là|chứa")}${LINE_NOUN}${PAIR("border")}${NAME_END}` as const;
const HOLDS =
  `${named("not", opt("không"))}${opt("có")}chứa ${opt("điểm|đỉnh|tam~giác")}${LINE_NOUN}${named("held", "[A-Z]{1,4}")}${NAME_END}` as const;
const IN_HALF_PLANE = `nửa mặt~phẳng (?:${BORDER}~,?~${HOLDS}|${HOLDS}~,?~${BORDER})` as const;
/** "Trên nửa mặt phẳng bờ AB không chứa C lấy điểm D" */
const TAKEN = phrase`${IN_HALF_PLANE}~,?~(?:lấy|vẽ|xác~định) ${opt("một")}${opt("điểm")}${CAPITAL("p")}${NAME_END}`;
const WAY = `(?:(?:nằm|ở|về) ){0,2}${named("way", "khác|hai|cùng")} phía` as const;
/** A centre can have a prime: "O và O' nằm cùng phía đối với AB". */
const PLACE = <Name extends string>(name: Name) => named(name, "[A-Z]['′]?");
/** "C và D thuộc (O) và nằm khác phía đối với AB" */
const ON_CIRCLE =
  "(?: (?:(?:cùng|nằm) )*(?:thuộc|trên) (?:nửa )?(?:đường~tròn)?~(?:\\([^()]{1,12}\\)|[a-z](?!\\p{L}))?,?(?: và)?)?";
/** "(D và C nằm khác phía …", "D khác phía của C …" */
const BOTH_SO =
  `(?:(?: trên [a-z])?~(?:,|và)~${PLACE("q")}${ON_CIRCLE} ${WAY}| ${WAY} ${opt("của|với")}${opt("điểm")}${PLACE("q")})` as const;
/** "… đối với AB" */
const TO_BORDER = ` ${opt("nhau")}(?:(?:đối|so) với|của|với) ${LINE_NOUN}${SOME_BORDER}${NAME_END}` as const;
/** "D không cùng nửa mặt phẳng bờ BC với A" */
const IN_HALF_WITH =
  ` ${named("way", "(?:không )?cùng")} ${opt("thuộc|nằm trên")}${opt("một")}nửa mặt~phẳng ${BORDER} với ${opt("điểm")}${PLACE("q")}${NAME_END}` as const;
const APART = phrase`${CAPITALS_START}${PLACE("p")}${BOTH_SO}${TO_BORDER}|${CAPITALS_START}${PLACE("p")}${IN_HALF_WITH}`;
/** "B và C thuộc cùng một nửa mặt phẳng bờ d", "C, D thuộc hai nửa mặt phẳng đối nhau bờ AB" */
const HALVES = phrase`
  ${CAPITALS_START}${PLACE("p")}~(?:,|và)~${PLACE("q")} (?:
      ${named("way", "cùng")} (?:thuộc|nằm trên|(?:nằm )?ở)
      |(?:thuộc|nằm trên|(?:nằm )?ở) ${named("way", "cùng|hai")}
    ) ${opt("một")}nửa mặt~phẳng ${opt("đối nhau|khác nhau")}${opt("có")}bờ ${opt("là")}${LINE_NOUN}${SOME_BORDER}
    ${NAME_END}
`;
/** "đoạn thẳng AB cắt d", "đoạn thẳng BC không cắt đường thẳng d", "đường thẳng d qua A không cắt cạnh BC" */
const SEGMENT_CUTS = phrase`
  [Đđ]ường~thẳng ${named("border", "[a-z]\\d?|[t-z]{2}")} (?:(?:đi )?qua [A-Z] )?(?:và )?${named("not", opt("không"))}cắt (?:đoạn(?: thẳng)?|cạnh) ${CAPITAL("p")}
    ${CAPITAL("q")}${NAME_END}
  |đoạn(?: thẳng)? ${CAPITAL("p")}${CAPITAL("q")} ${named("not", opt("không"))}cắt ${opt("đường~thẳng")}
    ${named("border", "[a-z]\\d?")}${NAME_END}
`;

/** Two points beside a line. */
export interface Sides {
  readonly one: string;
  readonly other: string;
  /** A line by two of its points, or by its own name. */
  readonly border: string;
  readonly isApart: boolean;
  /** Nothing else places the first point. */
  readonly isNew?: boolean;
}

/** New points of which only a half plane and lengths or angles are told. */
const readTakenInHalfPlanes = (text: string): Sides[] =>
  all(TAKEN, text).flatMap(({ p, border, held, not }) => {
    const other = [...held].find((point) => !border.includes(point));
    return other ? { one: p, other, border, isApart: not !== "", isNew: true } : [];
  });

/** "Trên cùng một nửa mặt phẳng bờ AB vẽ các tam giác đều AMC và BMD", "các tam giác đều AMC, BMD nằm khác phía đối với AB" */
const FIGURES_BESIDE = phrase`
  (?<!${CAPITALS_START}[A-Z] (?:(?:nằm|ở|về) ){0,2})${named("way", "(?:cùng|khác|hai)")} ${opt("một")}
    (?:
      nửa mặt~phẳng ${opt("đối nhau|khác nhau")}${opt("có")}bờ ${opt("là|chứa")}${LINE_NOUN}${SOME_BORDER}${NAME_END}
      |phía ${opt("nhau")}${opt("đối với|so với|của|với")}${LINE_NOUN}${SOME_BORDER}${NAME_END}
    )
`;
/** "… vẽ hai hình vuông AMCD và BMEF (M thuộc đoạn AB)" */
const LIES_ON = about`${CAPITALS_START}$1~(?:(?:nằm )?trên|thuộc|∈)~${LINE_NOUN}$2${NAME_END}`;
/** "(B nằm giữa A và E)" */
const LIES_BETWEEN = about`${CAPITALS_START}$1 (?:nằm |ở )*giữa (?:hai~điểm )?${named("ends", "[A-Z](?:~,~| và )[A-Z]")}${NAME_END}`;
const POLYGON_NAME = phrase`${CAPITALS_START}${named("corners", "[A-Z]{3,4}")}${CAPITALS_END}`;

/** The new corners of all figures that a sentence puts beside a line: C and D. */
const readFiguresTogether = (text: string): Sides[] =>
  all(FIGURES_BESIDE, text).flatMap(({ way, border, at }) => {
    const start = text.lastIndexOf(".", at) + 1;
    const [sentence = ""] = text.slice(start).split(".", 1);
    const figures = all(POLYGON_NAME, sentence).map((found) =>
      [...found.corners].filter(
        (corner) =>
          !border.includes(corner) &&
          !isMentioned(text.slice(0, start + found.at), corner) &&
          !LIES_ON(corner, border).test(sentence) &&
          !all(LIES_BETWEEN(corner), sentence).some(({ ends }) =>
            [...border].every((end) => ends.includes(end)),
          ),
      ),
    );
    const isApart = way !== "cùng";
    const [first = [], ...others] = figures.filter((corners) => corners.length > 0);
    const [one, ...more] = first;
    if (!one || (isApart && others.length !== 1)) return [];
    return [...(isApart ? [] : more), ...others.flat()].map((other) => ({
      one: other,
      other: one,
      border,
      isApart,
    }));
  });

export const readApart = (text: string): Sides[] => [
  ...[...all(APART, text), ...all(HALVES, text)].map(({ p, q, way, border }) => ({
    one: p,
    other: q,
    border,
    isApart: way !== "cùng",
  })),
  ...all(SEGMENT_CUTS, text).map(({ p, q, not, border }) => ({ one: p, other: q, border, isApart: !not })),
  ...readTakenInHalfPlanes(text),
  ...readFiguresTogether(text),
];
