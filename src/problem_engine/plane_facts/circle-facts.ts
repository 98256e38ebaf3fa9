/** What a statement says of its circles: which points lie on them, where their diameters and tangents run, and how large they are. */

import type { Coord } from "../plane_model/intents";
import {
  distanceFrom,
  type Fact,
  lengthRatio,
  parallel,
  perpendicular,
  type Relation,
  sizeless,
  sizeOf,
} from "../plane_model/relax";
import { endsOf, rimOf } from "../plane_model/spots";
import { readTouchingPairs } from "../plane_phrases/circle-pairs";
import {
  type CircleWithPoints,
  listPointsOnCircles,
  pointsKnownOnCircleBefore,
} from "../plane_phrases/circle-points";
import { bracketed, someCircle, theCircle } from "../plane_phrases/circle-text";
import { readCutPoints, readCuts } from "../plane_phrases/read-cuts";
import { BETWEEN, readTakenPoints } from "../plane_phrases/taken-points";
import { readThreeCircles } from "../plane_phrases/three-circles";
import { readTouchLists } from "../plane_phrases/touch-lists";
import { IN_ORDER, namedPolygon } from "../plane_phrases/words";
import {
  CAPITAL,
  CAPITALS_END,
  CAPITALS_START,
  NAME_END,
  PAIR,
  PRIMED,
  splitPairList,
  splitPointList,
} from "../text/labels";
import { all, listOf, named, next, opt, type Phrase, phrase } from "../text/phrase";
import { equallyFar, onLine } from "./straight-rows";

export const readCircleFacts = (text: string): Fact[] => {
  const circles = listPointsOnCircles(text);
  return [
    ...circles.flatMap(holdMembers),
    ...holdConcyclic(text),
    ...holdAround(text),
    ...holdDiameters(text, circles),
    ...holdOverDiameters(text, circles),
    ...holdTangents(text, circles),
    ...holdOnTangents(text, circles),
    ...holdTangentMeets(text, circles),
    ...holdEqual(text),
    ...holdTouchingChords(text),
    ...holdTouches(text),
    ...holdCommonTangents(text, circles),
    ...holdBetween(text, circles),
    ...holdThreeTouching(text),
    ...holdTold(text),
  ];
};

const onRim = (point: string, centre: string): Fact =>
  sizeless(`${point} ∈ (${centre})`, lengthRatio([centre, point], radiusOf(centre), 1));

const holdMembers = ({ centre, points }: CircleWithPoints): Fact[] =>
  points.flatMap((point) => (point === centre ? [] : onRim(point, centre)));

/** From the centre to the rim, as a segment that has no other name. */
export const radiusOf = (centre: string): readonly [string, string] => [centre, rimOf(centre)];

/** "hai đường tròn (O) và (I) bằng nhau", "hai đường tròn bằng nhau (O) và (I)", "(O) và (I) có cùng bán kính" */
const EQUAL = phrase`(?:đường~tròn ${named("before", opt("bằng nhau"))})?${bracketed("O")}~(?:,|và)~${bracketed("I")}${named("after", "(?:(?: có bán~kính)? bằng nhau| có cùng bán~kính)")}?`;

const holdEqual = (text: string): Fact[] =>
  all(EQUAL, text).flatMap(({ O, I, before, after }) => {
    const [one, two] = [O, I].map(radiusOf);
    return before || after ? sizeless(`(${O}) = (${I})`, lengthRatio(one!, two!, 1)) : [];
  });

/** "(O; 3 cm)", "đường tròn tâm O" or one without a name, but not the one that is touched */
const SOME_CIRCLE = phrase`(?<!xúc (?:trong |ngoài )?(?:với )?(?:(?:nửa )?đường~tròn )?)(?:\(~${PRIMED("O")}~(?:[;,][^()]{0,20})?\)|tâm ${PRIMED("O")}${NAME_END}|(?<!xúc (?:trong |ngoài )?(?:với )?nửa )[Đđ]ường~tròn)`;
/** "(I) tiếp xúc trong với (O) tại T", but not "dây BC của (O) tiếp xúc với (I) tại D" */
const TOUCHES_CIRCLE = phrase`(?<!(?:của|và) (?:(?:nửa )?đường~tròn (?:lớn |nhỏ )?)?)${theCircle("own")}(?: (?:đi )?qua [^.;a-z()]{1,16}?(?:,|và))? tiếp~xúc ${named("way", opt("trong|ngoài"))}${opt("với")}${theCircle("O")} tại ${CAPITAL("T")}${NAME_END}`;

/** As far apart as their radii together, or as the rest of the larger one. */
const touching = (O: string, I: string, isInside: boolean): Relation => {
  const [one, two, apart] = [sizeOf(radiusOf(O)), sizeOf(radiusOf(I)), sizeOf([O, I])];
  return (at) => Math.abs(isInside ? one(at) - two(at) : one(at) + two(at)) / apart(at) - 1;
};

/** "Ba đường tròn (A), (B), (C) đôi một tiếp xúc ngoài" */
const holdThreeTouching = (text: string): Fact[] =>
  readThreeCircles(text).flatMap(({ centres: [A, B, C], areEqual }) =>
    (
      [
        [A, B],
        [B, C],
        [C, A],
      ] as const
    ).flatMap(([one, two]) => [
      sizeless(`(${one}), (${two}) tiếp xúc`, touching(one, two, false)),
      ...(areEqual ? [sizeless(`(${one}) = (${two})`, lengthRatio(radiusOf(one), radiusOf(two), 1))] : []),
    ]),
  );

const ON_HALF = phrase`nửa (?:đường~tròn|\()|cung`;
/** "A nằm giữa M và B" tells of a line, unless all three are points of one circle. */
const holdBetween = (text: string, circles: readonly CircleWithPoints[]): Fact[] =>
  all(BETWEEN, text).flatMap(({ M, A, B }) => {
    const areOnCircle = circles.some(({ points }) => [M, A, B].every((point) => points.includes(point)));
    return areOnCircle || (circles.length === 0 && ON_HALF.test(text)) ? [] : onLine(M, A + B);
  });

const [T, U] = [PRIMED("T"), PRIMED("U")];
const COMMON_TANGENTS: readonly Phrase<"kind" | "T" | "U" | "O" | "I">[] = [
  // "tiếp tuyến chung trong CD"
  phrase`iếp~tuyến chung ${named("kind", "ngoài|trong")} ${T}${U}${NAME_END}`,
  // "tiếp tuyến chung trong tiếp xúc với (O) tại C, với (I) tại D"
  phrase`iếp~tuyến chung ${named("kind", "ngoài|trong")} [^.;()]{0,40}?tiếp~xúc ${opt("với")}${bracketed("O")} tại ${T}~(?:,|và)~${opt("với")}${bracketed("I")} tại ${U}${NAME_END}`,
];

/** The radii to both ends of an outer tangent point the same way, those of an inner one against each other. */
const holdCommonTangents = (text: string, circles: readonly CircleWithPoints[]): Fact[] =>
  COMMON_TANGENTS.flatMap((form) => all(form, text)).flatMap(({ kind, T: one, U: two }) => {
    const ownersOf = (point: string) => circles.filter(({ points }) => points.includes(point));
    const [first, second] = [ownersOf(one), ownersOf(two)];
    const [O, I] = [first[0]?.centre, second[0]?.centre];
    if (!O || !I || O === I || first.length + second.length > 2) return [];
    const sign = kind === "trong" ? -1 : 1;
    const off: Relation = (at) => {
      const radius = (from: string, to: string) => [0, 1].map((axis) => at(to)[axis]! - at(from)[axis]!);
      const [[x = 0, y = 0], [u = 0, v = 0]] = [radius(O, one), radius(I, two)] as const;
      return Math.min(0, sign * (x * u + y * v));
    };
    return sizeless(`${one}${two} chung ${kind}`, off);
  });

/** What touches a ray lies before its end, not behind it. */
const holdOnRay = (point: string, line: string): Fact[] =>
  /^[A-Z]['′]?[a-z]$/.test(line)
    ? [
        sizeless(`${point} ∈ tia ${line}`, (at) => {
          const [[x, y], [u, v], [p, q]] = [...endsOf(line).map(at), at(point)] as [Coord, Coord, Coord];
          return Math.min(0, ((p - x) * (u - x) + (q - y) * (v - y)) / Math.hypot(u - x, v - y) ** 2);
        }),
      ]
    : [];

/** A circle goes through the points where it touches, and its radii stand upright on what it touches there. */
function holdTouches(text: string): Fact[] {
  const told = all(SOME_CIRCLE, text);
  const ownerOf = (at: number): string => told.findLast(({ end }) => end <= at)?.O ?? "";
  const touched = readTouchLists(text).flatMap(({ touches, at }) => {
    const O = ownerOf(at);
    return O ? touches.map((touch) => ({ O, ...touch })) : [];
  });
  const sides = touched.flatMap(({ O, point, side }, i) => {
    const earlier = touched.slice(0, i).find((other) => other.O === O && other.point !== point);
    return [
      ...(earlier
        ? [sizeless(`${O}${earlier.point} : ${O}${point}`, lengthRatio([O, earlier.point], [O, point], 1))]
        : []),
      onRim(point, O),
      sizeless(`${O}${point} ⊥ ${side}`, perpendicular([O, point], side)),
      ...holdOnRay(point, side),
    ];
  });
  const pairs = readTouchingPairs(text).map(({ O, I, way, T }) => ({ own: O, O: I, way, T }));
  const circles = [...all(TOUCHES_CIRCLE, text), ...pairs].flatMap(({ own: O, O: I, way, T }) => {
    if (O === I) return [];
    return [
      ...(way ? [sizeless(`(${O}), (${I}) tiếp xúc ${way}`, touching(O, I, way.startsWith("trong")))] : []),
      onRim(T, O),
      onRim(T, I),
      sizeless(`${T} ∈ ${O}${I}`, parallel([T, O], [T, I])),
    ];
  });
  return [...sides, ...circles];
}

const ITS_LINE = `(?:cạnh |đường~thẳng |tia |dây |đoạn )?(?:[A-Z][A-Za-z]|[a-z]\\d?)${NAME_END}`;
const ONE_LINE = phrase`(?<!\p{L})(?:[A-Z][A-Za-z]|[a-z]\d?)${NAME_END}`;
const SUBJECT = phrase`(?<!(?:xúc (?:trong |ngoài )?(?:với )?|của )(?:đường~tròn )?)(?:${theCircle("O")}|[Đđ]ường~tròn ${opt("có")}đường~kính ${PAIR("ends")}${CAPITALS_END})`;
/** What is told of a circle behind its name, one thing after another: " đi qua A, B, có tâm thuộc d và tiếp xúc với CD", "… và tiếp xúc trong với (O)" */
const TOLD_OF_IT = phrase`~(?:,~và|,|và)?~${opt("có|luôn|cũng")}(?:(?:đi )?qua ${opt("(?:các |hai )?điểm")}${listOf(`[A-Z]${NAME_END}`, 1)}|tâm ${opt("[A-Z]")}(?:nằm trên|trên|thuộc) ${named("host", ITS_LINE)}|tiếp~xúc ${named("way", "trong|ngoài")} ${opt("với")}${theCircle("other")}|tiếp~xúc ${opt("với")}${opt("hai|các|ba")}${opt("cạnh|tia")}${named("lines", listOf(ITS_LINE, 1))}(?!\p{L}))`;
/** A circle over a diameter touches a line as far away as both its ends are together. */
const touchesOver = (line: string, ends: string): Relation => {
  const away = [...ends].map((end) => distanceFrom(end, endsOf(line)));
  const size = sizeOf(endsOf(ends));
  return (at) => away.reduce((sum, off) => sum + off(at), 0) / size(at) - 1;
};

const holdTold = (text: string): Fact[] =>
  all(SUBJECT, text).flatMap(({ O: centre, ends, end }) => {
    const facts: Fact[] = [];
    for (let told = next(TOLD_OF_IT, text, end); told; told = next(TOLD_OF_IT, text, told.end)) {
      const [hosts, lines] = [told.host, told.lines].map((part) => all(ONE_LINE, part));
      if (told.way && centre && centre !== told.other)
        facts.push(
          sizeless(
            `(${centre}), (${told.other}) tiếp xúc ${told.way}`,
            touching(centre, told.other, told.way === "trong"),
          ),
        );
      for (const { text: host } of ends ? [] : hosts!) facts.push(onLine(centre, host));
      for (const { text: line } of lines!)
        facts.push(
          sizeless(`${line} × (${centre || ends})`, ends ? touchesOver(line, ends) : touches(line, centre)),
          ...(centre ? holdOnRay(centre, line) : []),
        );
    }
    return facts;
  });

/** "Dây AB của (O) tiếp xúc với (I) tại T", "dây AB và dây AC của (O) lần lượt tiếp xúc với (I) tại M và N" */
const TOUCHING_CHORDS = phrase`[Dd]ây ${named("chords", listOf(`${opt("dây")}[A-Z]{2}${CAPITALS_END}`, 1))}(?:(?! dây)[^.;,]){1,30}(?:là tiếp~tuyến của |tiếp~xúc ${opt("với")})${theCircle("O")}(?: ${opt(IN_ORDER)}tại ${named("points", listOf(`[A-Z]${NAME_END}`, 1))})?`;

const holdTouchingChords = (text: string): Fact[] =>
  all(TOUCHING_CHORDS, text).flatMap(({ chords, O, points }) => {
    const [lines, touched] = [splitPairList(chords), splitPointList(points)];
    return lines.flatMap((chord, i) => {
      const T = touched.length === lines.length && touched[i];
      return [
        sizeless(`${chord} × (${O})`, touches(chord, O)),
        ...(T ? [onRim(T, O), onLine(T, chord)] : []),
      ];
    });
  });

/** "tứ giác ABCD nội tiếp", in whatever circle, "đường tròn ngoại tiếp tứ giác ABCD" */
const INSCRIBED = phrase`${namedPolygon("name")}~(?:,~)?${opt("là tứ~giác")}nội~tiếp(?!~(?:tam|tứ|hình))|(?:tứ~giác nội~tiếp|ngoại~tiếp tứ~giác) ${named("name", "[A-Z]{4}")}${CAPITALS_END}`;

/** Of the sines of the angles between a diagonal and the sides beside it: less can't be seen. */
const APART = 0.004;

/** Ends the text of facts that hold corners to the order in which they are told. */
export const IN_CORNER_ORDER = " theo thứ tự";

/** Four points of a circle in their order: each diagonal parts the two others. */
function followAround(corners: string): Fact[] {
  const [a = "", b = "", c = "", d = ""] = corners;
  const parts = ([p = "", q = ""]: string, one: string, two: string): Relation => {
    const heights = [one, two].map((point) => parallel(p + q, p + point));
    return (at) => Math.max(0, heights[0]!(at) * heights[1]!(at) + APART);
  };
  return [parts(a + c, b, d), parts(b + d, a, c)].map((off) => sizeless(corners + IN_CORNER_ORDER, off));
}

/** "bốn điểm A, B, C, D theo thứ tự trên đường tròn", "lấy A, B, C, D theo thứ tự đó trên (O)" */
const AROUND = phrase`${CAPITALS_START}${named("names", `[A-Z]~,~[A-Z]~,~[A-Z]~(?:,|và)~[A-Z]${NAME_END}`)} (?:(?:theo thứ tự(?: (?:đó|ấy|này))?|lần~lượt)(?: (?:cùng|nằm|thuộc|ở))* (?:trên |thuộc )?|(?:cùng |nằm )*(?:thuộc|trên) )${someCircle("O")}(?: theo thứ tự(?: (?:đó|ấy|này))?(?!\p{L}))?`;
const holdAround = (text: string): Fact[] =>
  all(AROUND, text).flatMap(({ names, text: words }) =>
    /theo thứ tự|lần/u.test(words) ? followAround(splitPointList(names).join("")) : [],
  );

/** From C and from D the side AB is seen at the same angle, or at angles that make 180° together. */
const holdConcyclic = (text: string): Fact[] =>
  all(INSCRIBED, text).flatMap(({ name: [a = "", b = "", c = "", d = ""] }) => {
    if (!d) return [];
    const off: Relation = (at) => {
      const turn = ([x = "", y = ""]: string): number => {
        const [from, to] = [at(x), at(y)];
        return Math.atan2(to[1] - from[1], to[0] - from[0]);
      };
      return Math.sin(turn(c + a) - turn(c + b) - turn(d + a) + turn(d + b));
    };
    return [sizeless(`${a + b + c + d} nội tiếp`, off), ...followAround(a + b + c + d)];
  });

const ON_DIAMETER = `(?:nửa )?[Đđ]ường~tròn ${opt("có")}đường~kính ${PAIR("ends")}${CAPITALS_END}` as const;
/** "tứ giác ABCD nội tiếp đường tròn đường kính AD", "M thuộc nửa đường tròn đường kính AB" */
const OVER_DIAMETER = phrase`${namedPolygon("points")}[^.;,()A-Z]{0,20}nội~tiếp ${opt("trong")}${ON_DIAMETER}|${CAPITALS_START}${named("points", `[A-Z]${NAME_END}`)} ${opt("là (?:một )?điểm")}${opt("nằm")}(?:thuộc|trên) ${ON_DIAMETER}`;
const SOME_DIAMETER = phrase`${ON_DIAMETER}`;
const ANOTHER_CIRCLE = phrase`[Đđ]ường~tròn (?:ngoại|nội|bàng|đi |qua )`;

/** "Cho nửa đường tròn đường kính AB. Lấy C thuộc nửa đường tròn": there is no other circle. */
function findOnOnlyCircle(text: string): { points: string[]; ends: string }[] {
  const [only, other] = all(SOME_DIAMETER, text);
  if (!only || other || ANOTHER_CIRCLE.test(text)) return [];
  return [{ points: [...pointsKnownOnCircleBefore(text, text.length, `k${only.ends}`)], ends: only.ends }];
}

/** A circle without a name: from each of its points its diameter is seen at a right angle. */
const holdOverDiameters = (text: string, circles: readonly CircleWithPoints[]): Fact[] =>
  [...all(OVER_DIAMETER, text), ...(circles.length === 0 ? findOnOnlyCircle(text) : [])].flatMap(
    ({ points, ends: [a = "", b = ""] }) =>
      [...points].flatMap((point) =>
        point === a || point === b
          ? []
          : sizeless(`${point}${a} ⊥ ${point}${b}`, perpendicular([point, a], [point, b])),
      ),
  );

/** The circle that a phrase names, or the only one there is. */
const circleMeant = (told: string, circles: readonly CircleWithPoints[]): string | undefined =>
  told || (circles.length === 1 ? circles[0]?.centre : undefined);

const AND_OTHER = phrase`~và ${bracketed("I")}`;
/** In "đường kính AK, AD là đường cao", "đường kính BD, AD cắt (O)" and "đường kính BC, AB < AC" the second line is something else. */
const LIST = listOf(
  `[A-Z]{2}${CAPITALS_END}(?!~[<>=])(?! (?:là (?:đường~)?(?:cao|trung|phân|tia|dây|tiếp)|cắt (?!nhau)))`,
  1,
);
const OF = `(?: (?:của|với|đến|tới|cho) ${theCircle("O")})?` as const;
/** In "vẽ từ A xuống BC, AK là đường kính" the first line ends what was told before. */
const NO_SUBJECT =
  "(?<!(?:của|điểm|cạnh|dây|cung|(?<!đáy )(?:nhỏ|lớn)|đoạn|thẳng|trên|xuống|đến|tới|với|cắt|qua|thuộc) )";
/** "Vẽ đường kính AD của (O)", "BC là đường kính", but not "đường tròn đường kính BC" */
const DIAMETERS = phrase`(?<!tròn (?:có |là )?)[Đđ]ường~kính ${named("lines", LIST)}${OF}|${CAPITALS_START}${NO_SUBJECT}${named("lines", LIST)} (?:là|làm) ${opt("một|các|hai")}đường~kính${OF}`;
const SOME_PAIR = phrase`${CAPITAL("a")}${CAPITAL("b")}`;

const holdDiameters = (text: string, circles: readonly CircleWithPoints[]): Fact[] =>
  all(DIAMETERS, text).flatMap(({ lines, O, end }) => {
    const told = circleMeant(O, circles);
    const other = O && next(AND_OTHER, text, end)?.I;
    return all(SOME_PAIR, lines).flatMap(({ a, b }, i) => {
      const around = circles.filter(({ points }) => points.includes(a) || points.includes(b));
      const centre = other && i > 0 ? other : (told ?? circleMeant("", around));
      return centre && centre !== a && centre !== b
        ? [onLine(centre, a + b), equallyFar(centre, a + b, a + centre)]
        : [];
    });
  });

const LINE = `(?:[A-Z]{2}|[a-z]{1,2}\\d?)${NAME_END}`;
const LINES = `${LINE}(?:~(?:,|và)~${LINE}(?! cắt (?!nhau))){0,15}`;
/** "hai tiếp tuyến MA, MB với (O)", "SA là tiếp tuyến của (O)", "đường thẳng d tiếp xúc với (O)" */
const TANGENTS = phrase`[Tt]iếp~tuyến ${named("both", opt("chung(?: ngoài| trong)?"))}${named("lines", LINES)}${OF}|(?<!\p{L}|(?:điểm|của|của tia|kính|dây|cạnh) |=~)${named("lines", LINES)} (?:là ${opt("một|các|hai")}tiếp~tuyến|tiếp~xúc)${OF}`;
const SOME_LINE = phrase`(?<!\p{L})(?:[A-Z]{2}|[a-z]{1,2}\d?)${NAME_END}`;

const AT_POINTS = named("touched", listOf(`[A-Z]${NAME_END}`, 1));
const TANGENT_AT = phrase`(?<!(?:với|//|∥|⊥)~)[Tt]iếp~tuyến${OF} (?:tại|ở|qua|vẽ từ) ${opt("(?:các |hai )?(?:tiếp~)?điểm")}${AT_POINTS}${OF}(?=~,?~${opt(IN_ORDER)}cắt )`;
const EACH_OTHER = phrase`~,?~cắt nhau tại ${CAPITAL("M")}${NAME_END}`;

/** "Tiếp tuyến tại A cắt BC tại S": AS is a tangent. */
const holdTangentMeets = (text: string, circles: readonly CircleWithPoints[]): Fact[] =>
  all(TANGENT_AT, text).flatMap(({ O, touched, end }) => {
    const touches = splitPointList(touched);
    const meeting = next(EACH_OTHER, text, end)?.M;
    const met = meeting
      ? touches.map((subject) => ({ subject, point: meeting }))
      : readCuts(touches, text, end, "").cuts;
    return met.flatMap(({ subject, point }) => {
      const through = circles.filter(({ points }) => points.includes(subject));
      const centre = circleMeant(O, through);
      const isClear = centre && circles.find((circle) => circle.centre === centre)?.points.includes(subject);
      return isClear && point !== subject
        ? [
            sizeless(
              `${subject}${point} ⊥ ${centre}${subject}`,
              perpendicular([subject, point], [centre, subject]),
            ),
          ]
        : [];
    });
  });

const TANGENT_RAYS = phrase`[Tt]iếp~tuyến ${named("rays", listOf(`[A-Z][t-z]${NAME_END}`, 1))}${OF}`;

/** "Vẽ tiếp tuyến Ax. Trên tia Ax lấy điểm M": AM is a tangent. */
const holdOnTangents = (text: string, circles: readonly CircleWithPoints[]): Fact[] =>
  all(TANGENT_RAYS, text).flatMap(({ rays, O }) => {
    const centre = circleMeant(O, circles);
    return [...readTakenPoints(text), ...readCutPoints(text)].flatMap(({ name, host }) =>
      centre && host.length === 2 && rays.includes(host) && !host.includes(name)
        ? sizeless(`${name} ∈ ${host}`, touches(host.charAt(0) + name, centre))
        : [],
    );
  });

const touches = (line: string, centre: string): Relation => {
  const [away, radius] = [distanceFrom(centre, endsOf(line)), sizeOf(radiusOf(centre))];
  return (at) => away(at) / radius(at) - 1;
};

const holdTangents = (text: string, circles: readonly CircleWithPoints[]): Fact[] =>
  all(TANGENTS, text).flatMap(({ lines, both, O, end }) => {
    const told =
      both && circles.length === 2
        ? circles.map(({ centre }) => centre)
        : [circleMeant(O, circles), O && next(AND_OTHER, text, end)?.I];
    return told.flatMap((centre) =>
      centre ? all(SOME_LINE, lines).flatMap(({ text: line }) => holdTangent(line, centre, circles)) : [],
    );
  });

/** A line that is a little off still seems to touch, so the radius to a known touch point tells more. */
function holdTangent(line: string, centre: string, circles: readonly CircleWithPoints[]): Fact[] {
  const on = circles.find((circle) => circle.centre === centre)?.points ?? [];
  const [touch, other] = [...line].filter((end) => on.includes(end));
  return [
    sizeless(`${line} × (${centre})`, touches(line, centre)),
    ...(touch && !other && /^[A-Z]{2}$/.test(line)
      ? [sizeless(`${line} ⊥ ${centre}${touch}`, perpendicular(line, [centre, touch]))]
      : []),
  ];
}
