/** Points that are told by what they are: "the midpoint M of BC", "the feet of the altitudes from A and B". */
import { splitPointLabels } from "../../text/labels";
import { first, named, phrase } from "../../text/phrase";
import { centreOf } from "./chords";
import { type Grammar, type Row, type Say, sayRow } from "./grammar";
import { tellCentre } from "./round-places";
import type { Talk } from "./talk";

/** "the midpoint M of BC" first tells that M is there. From then on it is M. */
const called = ([english, say]: Row): Row => [
  english,
  (is, talk) => {
    const place = sayRow(say, is, talk);
    const [name] = is.NAME;
    if (!name || !place) return place;
    // A circle that is called by its centre tells it already.
    if (!`${place}`.includes(`(${name})`)) talk.tell(`Gọi ${name} là ${place}`);
    return name;
  },
];

/** Of the figure that is told, or of the last triangle. */
const ofTriangle =
  (centre: string): Say =>
  ({ FIGURE: [figure] }, talk) => {
    const told = figure ?? nameTriangle(talk);
    return told && `${centre} ${told}`;
  };
const nameTriangle = (talk: Talk): string | undefined => {
  const triangle = talk.figureWith(3);
  return triangle && `tam giác ${triangle.name}`;
};

/** "the lowest point L of the hemisphere" */
const extreme =
  (way: string): Say =>
  ({ ROUNDBODY: [body] }, talk) => {
    const owner = body ?? talk.round;
    return owner && `điểm ${way} nhất của ${owner}`;
  };

/** The other end of the diameter. */
const opposite: Say = ({ POINT, CIRCLE: [told] }, talk) => {
  const centre = centreOf(told ?? talk.circle);
  return centre && `điểm đối xứng của ${POINT} qua ${centre}`;
};

const LAST_DISTANCE = phrase`distance (?:from|of) (?:the )?(?:point |vertex )?${named("from", "[A-Z]['′]?")} (?:to|from) (?:the )?(?:line |side |edge |plane |diagonal )?${named("to", "\\(?(?:[A-Z]['′]?){2,4}\\)?")}`;

const PLACE: readonly Row[] = [
  ["the? midpoint NAME? of LINE", "trung điểm của LINE"],
  [
    "the? point NAME? (on|of|in LINE) ,? (which | that)? (is | lies)? nearest|closest to POINT",
    "hình chiếu của POINT trên LINE",
  ],
  ["its midpoint NAME?", (_, talk) => talk.line && `trung điểm của ${talk.line}`],
  ["the? midpoint NAME? between|of POINT1 and POINT2", "trung điểm của POINT1POINT2"],
  ["the? midpoint NAME? of the? minor|smaller|shorter arc PAIR", "điểm chính giữa của cung nhỏ PAIR"],
  ["the? midpoint NAME? of the? major|larger|longer arc PAIR", "điểm chính giữa của cung lớn PAIR"],
  [
    "the? midpoint NAME? of the? arc PAIR (not containing | which|that does not contain | opposite) NAME1",
    "điểm chính giữa của cung PAIR không chứa NAME1",
  ],
  ["the? midpoint NAME? of the? arc PAIR (containing NAME1)?", "điểm chính giữa của cung PAIR"],
  ["the? midpoint NAME? of (one of)? the? arc|arcs PAIR (of BASECIRCLE)?", "điểm chính giữa của cung PAIR"],
  [
    "the? foot NAME? of the? perpendicular|altitude|height drawn|dropped? from POINT (to|on|onto LINE)?",
    ({ POINT, LINE }, talk) => {
      const side = LINE[0] ?? talk.sideOpposite(POINT[0]);
      return side && `hình chiếu của ${POINT} trên ${side}`;
    },
  ],
  [
    "the? (intersection | intersection point | common point | meeting point | point of intersection) NAME? of the|its? four? space|main|long|body? diagonals of (SOLID | the BODY)",
    (_, talk) => talk.solidName && `tâm của ${talk.solidName}`,
  ],
  [
    "the? (intersection | intersection point | common point | meeting point | point of intersection) NAME? of the|its? four? space|main|long|body diagonals",
    (_, talk) => talk.solidName && `tâm của ${talk.solidName}`,
  ],
  [
    "the? foot NAME? of the? perpendicular|altitude|height drawn|dropped? from POINT in|of the? triangle? TRIPLE",
    ({ POINT: [from = ""], TRIPLE: [triangle = ""] }) => {
      const side = splitPointLabels(triangle).filter((name) => name !== from);
      return side.length === 2 ? `hình chiếu của ${from} trên ${side.join("")}` : undefined;
    },
  ],
  [
    "the? center NAME? of the|its? (square | rectangular | top | bottom | upper | lower | front | side)? base|face|square|rectangle CORNERS",
    ({ CORNERS }, talk) => (talk.isBase(`${CORNERS}`) ? "tâm của đáy" : `tâm của ${CORNERS}`),
  ],
  [
    "the? foot NAME? of the|its? altitude|height|perpendicular (of (SOLID | the BODY) | drawn|dropped? from the|its? apex|vertex NAME1 (to the base)?)",
    ({ NAME1: [from] }, talk) =>
      talk.apex && (!from || from === talk.apex) ? `hình chiếu của ${talk.apex} trên đáy` : undefined,
  ],
  // "Find the distance from A to BD, and let K be the foot of that perpendicular"
  [
    "the? foot NAME? of the|that|this perpendicular",
    (_, talk) => {
      const { from, to } = first(LAST_DISTANCE, talk.statement) ?? {};
      return from && `hình chiếu của ${from} trên ${to}`;
    },
  ],
  [
    "the? orthogonal|perpendicular? projection NAME? of POINT to|on|onto LINE",
    "hình chiếu của POINT trên LINE",
  ],
  [
    "the? second point? of? intersection NAME? of LINE and|with CIRCLE",
    "giao điểm thứ hai của LINE và CIRCLE",
  ],
  [
    "the? (point of intersection | intersection point? | meeting point | common point) NAME? of LINES",
    ({ LINES }) => (LINES.length === 2 ? `giao điểm của ${LINES.join(" và ")}` : undefined),
  ],
  [
    "their (point of intersection | intersection point? | meeting point | common point) NAME?",
    (_, talk) => (talk.subjects?.length === 2 ? `giao điểm của ${talk.subjects.join(" và ")}` : undefined),
  ],
  [
    "the? (point of intersection | intersection point?) NAME? of LINE1 with LINE2",
    "giao điểm của LINE1 và LINE2",
  ],
  ["the? point NAME? (where | at which) LINE1 meets LINE2", "giao điểm của LINE1 và LINE2"],
  [
    "the? point NAME? (where | at which) LINES meet|intersect|cross",
    ({ LINES }) => `giao điểm của ${LINES.join(" và ")}`,
  ],
  [
    "the? reflection|image NAME? of POINT1 in|over|across|about|through LINE|POINT",
    ({ POINT1, LINE, POINT }) => `điểm đối xứng của ${POINT1} qua ${[...LINE, ...POINT]}`,
  ],
  ["the|its? orthocenter NAME? (of FIGURE)?", ofTriangle("trực tâm của")],
  ["the|its? centroid NAME? (of FIGURE)?", ofTriangle("trọng tâm của")],
  ["the|its? incenter NAME? (of FIGURE)?", ofTriangle("tâm đường tròn nội tiếp của")],
  ["the|its? circumcenter NAME? (of FIGURE)?", ofTriangle("tâm đường tròn ngoại tiếp của")],
  [
    "the? (excenter NAME? | center NAME? of the excircle) opposite to? vertex|angle? NAME1",
    "tâm đường tròn bàng tiếp góc NAME1",
  ],
  [
    "the? foot NAME? of the|its? bisector of|from|at|through ANGLE|POINT (to|on LINE)?",
    ({ ANGLE: [angle], POINT: [corner] }) => {
      const names = splitPointLabels(angle?.replace(/^góc /, "") ?? `${corner}`);
      return `chân đường phân giác kẻ từ ${names[1] ?? names[0]}`;
    },
  ],
  [
    "the|its? center NAME1 of BASECIRCLE",
    ({ NAME1: [centre = ""], BASECIRCLE: [circle] }, talk) =>
      tellCentre(circle, centre, talk) === undefined ? undefined : centre,
  ],
  [
    "the|its? center NAME1 of ROUNDBODY",
    ({ NAME1: [centre = ""] }, talk) => {
      if (talk.round !== "mặt cầu") return undefined;
      if (!talk.isCentre(centre)) talk.relate(`tâm ${centre}`);
      return centre;
    },
  ],
  ["the|its? center NAME? of the|its? (square|rectangular|horizontal)? base", "tâm của đáy"],
  ["the? center NAME? of CIRCLE", "tâm của CIRCLE"],
  [
    "the|a? point|end? NAME? (of|on CIRCLE)? (,? which|that is)? diametrically? opposite to|of? POINT (on|in CIRCLE)?",
    opposite,
  ],
  ["the? antipode NAME? of POINT (on|in CIRCLE)?", opposite],
  ["the|its? highest|top|topmost|uppermost point NAME? (of|on ROUNDBODY)?", extreme("cao")],
  ["the|its top NAME? of ROUNDBODY", extreme("cao")],
  ["the|its? lowest|bottom|lowermost point NAME? (of|on ROUNDBODY)?", extreme("thấp")],
  [
    "the|its? center NAME? of FIGURE",
    ({ FIGURE: [figure = ""] }, talk) => {
      if (figure.startsWith("tam giác")) return `trọng tâm của ${figure}`;
      if (figure === "đáy" || talk.isBase(figure)) return "tâm của đáy";
      return (talk.figureWith(4) ?? talk.base) && `giao điểm hai đường chéo của ${figure}`;
    },
  ],
];

const PLACES: readonly Row[] = [
  [
    "the? centroids of the? triangles? TRIPLE1 and triangle? TRIPLE2",
    "trọng tâm của tam giác TRIPLE1 và tam giác TRIPLE2",
  ],
  ["the? midpoints of LINES", "trung điểm của LINES"],
  ["the? centroids of FIGURES", "trọng tâm của FIGURES"],
  ["the? orthocenters of FIGURES", "trực tâm của FIGURES"],
  ["the? incenters of FIGURES", "tâm đường tròn nội tiếp của FIGURES"],
  ["the? circumcenters of FIGURES", "tâm đường tròn ngoại tiếp của FIGURES"],
  ["the? centers of FIGURES", "tâm của FIGURES"],
  [
    "the? centers of the|its|both? two? bases|ends",
    (_, talk) => {
      const bases = talk.solidName?.split(" ").at(-1)?.split(".") ?? [];
      return bases.length === 2 && bases[0]!.length > 2 ? `tâm của các mặt ${bases.join(" và ")}` : undefined;
    },
  ],
  [
    "the? centers of the|its|two? two? faces|squares|rectangles CORNERS1 and CORNERS2 (of SOLID)?",
    "tâm của các mặt CORNERS1 và CORNERS2",
  ],
  [
    "the? feet of the? perpendiculars|altitudes drawn|dropped? from POINTS to|on|onto LINES",
    "hình chiếu của POINTS trên LINES",
  ],
  [
    "the? feet of the? altitudes|perpendiculars (of FIGURE)? drawn? from POINTS (of FIGURE)?",
    ({ POINTS }, talk) => {
      const sides = POINTS.map((name) => talk.sideOpposite(name));
      return sides.includes(undefined)
        ? undefined
        : `hình chiếu của ${POINTS.join(", ")} trên ${sides.join(", ")}`;
    },
  ],
  [
    "the? orthogonal|perpendicular? projections of POINTS to|on|onto LINES",
    "hình chiếu của POINTS trên LINES",
  ],
  ["the? reflections of POINTS in|over|across|about LINES", "điểm đối xứng của POINTS qua LINES"],
];

export const POINTS = {
  NAMES: [
    ["NAME", "NAME"],
    ["NAME (, and | , | and) NAMES", ({ NAME, NAMES }) => [...NAME, ...NAMES]],
  ],
  PLACE: PLACE.map(called),
  PLACES,
  POINT: [
    ["a|an|the|another? point|vertex|corner? NAME", "NAME"],
    ["the? vertex|corner NAME of FIGURE", "NAME"],
    ["the|its apex|vertex (of (SOLID | ROUNDBODY | the BODY))?", (_, talk) => talk.top],
    [
      "a|the point NAME HOSTS",
      ({ NAME, HOSTS }, talk) => {
        talk.tell(`Lấy điểm ${NAME} ${HOSTS}`);
        return NAME;
      },
    ],
    [
      "a|the? vertex|point? NAME , PLACE ,?",
      ({ NAME, PLACE }, talk) => {
        talk.tell(`Gọi ${NAME} là ${PLACE}`);
        return NAME;
      },
    ],
    ["PLACE", "PLACE"],
  ],
  POINTS: [
    ["the|two|three|four|its? point|points|vertices|corner|corners? POINT", ({ POINT }) => POINT],
    [
      "the|two|three|four|its? point|points|vertices|corner|corners? POINT (, and | , | and) POINTS",
      ({ POINT, POINTS }) => [...POINT, ...POINTS],
    ],
  ],
} satisfies Grammar;
