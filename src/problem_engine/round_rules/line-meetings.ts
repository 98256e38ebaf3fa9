/**
 * Where a line through two points of the figure meets one of its circles or its sphere: "BO cắt đường tròn đáy tại điểm thứ hai C",
 * "tia OH cắt cung nhỏ AB tại C", "T là giao điểm thứ hai của SI với mặt cầu".
 */

import { distance, dot, lerp, sub, type Vec3 } from "../../common/vec3";
import { footOnLine } from "../space_model/geometry";
import { NAME_END, NAME_START, SEGMENT as PAIR, POINT, splitPointLabels } from "../text/labels";
import { all, named, type Phrase, phrase } from "../text/phrase";

import type { Place, RoundFigure } from "./figure";

// ---------------------------------------------------------------------------------------------------------------
// Words

const LABEL = `${NAME_START}${POINT()}${NAME_END}`;
const LINE_WORD =
  "(?:(?:[Đđ]ường (?:thẳng|sinh|kính|cao)|[Tt]ia(?: đối của tia)?|[Đđ]oạn(?: thẳng)?|[Cc]ạnh|[Bb]án kính|[Tt]rục|[Dd]ây(?: cung)?) )?";
/** "đường thẳng đi qua A và O" */
const JOINING =
  `(?:[Đđ]ường thẳng|[Cc]át tuyến|[Tt]ia) (?:đi )?(?:qua|nối) (?:hai điểm )?${named("line", `${POINT()}~(?:,|và)~(?:tâm )?${POINT()}`)}${NAME_END}` as const;
const LINE =
  `(?:${JOINING}|${LINE_WORD}${NAME_START}${named("line", `${PAIR}(?:~(?:,|và)~${LINE_WORD}${PAIR})?`)})` as const;
/** Here the pair only gives a plane or another line its direction. */
const IS_SUBJECT =
  "(?<!(?:qua|chứa|với|giữa|//|[∥⊥]|theo|(?:[A-Z]['′\\d]?[A-Z]['′\\d]?|\\)) và) (?:đường (?:thẳng|sinh|kính|cao) |tia |cạnh |trục |đoạn (?:thẳng )?)?)";

const CENTRE = `(?:~\\(~${POINT()}(?:~[,;][^()]{1,12})?~\\)| (?:có )?tâm \\(?${POINT()}\\)?${NAME_END})`;
const WHICH =
  "(?: (?:(?:mặt )?đáy(?: (?:dưới|trên|lớn|nhỏ))?|giao tuyến|thiết diện|ngoại tiếp|lớn|đó|này|đã cho|còn lại|kia|nói trên))*";
const OF_SOLID =
  "(?: (?:của )?(?:(?:hình|khối) )?(?:nón|trụ|chóp|tứ diện|lăng trụ)(?:~\\([A-Z]\\)| [A-Z'.]{4,8})?)?";
const BALL = `(?:[Mm]ặt|[Kk]hối|[Hh]ình|[Qq]uả)~cầu(?:~\\([A-Z]\\d?\\))?${WHICH}${CENTRE}?${OF_SOLID}`;
const ARC = `[Cc]ung(?: (?:nhỏ|lớn|tròn))? ${PAIR}(?: (?:của|không chứa ${POINT()}))*(?: (?:đường tròn(?: đáy)?|đáy))?${CENTRE}?`;
const CIRCLE = `(?:(?:[Đđ]ường|[Hh]ình) tròn${WHICH}${CENTRE}?|(?:mặt )?đáy(?: (?:dưới|trên|còn lại|kia))?${CENTRE}?)${OF_SOLID}|\\(~${POINT()}~\\)`;
const ROUND = named("round", `(?:${BALL}|${ARC}|${CIRCLE})`);

const LABELS = named("labels", `${LABEL}(?:~(?:,|và)~${LABEL})?`);
const OTHER_THAN = `(?:~\\(?(?:,~)?(?:${POINT()} )?(?:khác|≠)~(?:điểm )?${POINT()}\\)?)?`;
const AT = `(?: lần lượt)? tại (?:điểm )?(?:(?:thứ (?:hai|2)|khác|nữa) )?(?:khác ${POINT()} )?(?:là )?(?:điểm )?${LABELS}${OTHER_THAN}`;
const CUTS =
  "(?: (?:là (?:một )?(?:đường sinh|dây|đường kính)(?: bất k[ìỳ])?(?:,| và)?|kéo dài))?(?: lần lượt)? (?:cắt|giao)(?: (?:với|lại|tiếp))?";

const FORMS: readonly Phrase<"line" | "labels" | "round">[] = [
  // "BO cắt đường tròn đáy tại điểm thứ hai C"
  phrase`${IS_SUBJECT}${LINE}${OF_SOLID}${CUTS} ${ROUND}${AT}`,
  // "Đường tròn đáy cắt tia AO tại D"
  phrase`(?<!(?:với|của|cắt|tròn) )${ROUND}(?:[^.;,A-Z]{0,45}? và)?${CUTS} ${LINE}${AT}`,
  // "C là giao điểm thứ hai của đường thẳng BO với đường tròn đáy"
  phrase`${LABELS} (?:lần lượt )?là (?:(?:các|hai) )?(?:giao điểm|điểm chung)(?: (?:thứ hai|còn lại|khác ${POINT()}))? (?:(?:của|giữa) )?(?:${LINE}${OTHER_THAN} (?:với|và) ${ROUND}|${ROUND} (?:với|và) ${LINE})`,
  // "đáy kia là đường tròn tâm I đi qua điểm M của SA"
  phrase`(?<!(?:với|//|∥)~(?:mặt (?:phẳng )?)?)${ROUND} (?:đi )?qua (?:điểm )?${LABELS} (?:của|thuộc|trên) ${LINE}`,
  // "MN tiếp xúc với mặt cầu (S)"
  phrase`(?<!(?:qua|chứa|với|theo) (?:đường (?:thẳng|sinh) |cạnh )?)${LINE} (?:tiếp xúc (?:với )?|là tiếp tuyến (?:của )?)(?:${named("round", BALL)}|\(S\))(?:${AT})?`,
  // "Mặt cầu tiếp xúc với SA tại H, SB tại K"
  ...["0", "1", "2"].map(
    (before) =>
      phrase`${named("round", `(?:${BALL}|[Vv]iên bi)`)}(?:(?!(?<!đáy là )đường tròn)[^.;]){0,60}? tiếp xúc (?:với )?(?:${LINE_WORD}${PAIR} tại ${LABEL}~(?:,|và)~(?:với )?){${before}}${LINE}${AT}`,
  ),
];

const TOUCHES = phrase`tiếp (?:xúc|tuyến)`;

interface LineMeeting {
  readonly line: readonly string[];
  readonly labels: readonly string[];
  /** The words for the circle or sphere. */
  readonly round: string;
  readonly text: string;
}

/** "Các đường thẳng AI, BI cắt đường tròn đáy dưới lần lượt tại C và D": each line in one point. */
export const lineMeetingsIn = (text: string): LineMeeting[] =>
  FORMS.flatMap((form) => all(form, text)).flatMap(({ line, labels: points, round, text: words }) => {
    const [ends, labels] = [splitPointLabels(line), splitPointLabels(points)];
    const isEach =
      ends.length === 4 && labels.length !== 1 && (words.includes("lần lượt") || TOUCHES.test(words));
    return (isEach ? [0, 1] : [-1]).map((i) => ({
      line: isEach ? ends.slice(2 * i, 2 * i + 2) : ends.slice(-2),
      labels: isEach ? labels.slice(i, i + 1) : labels,
      round,
      text: words,
    }));
  });

// ---------------------------------------------------------------------------------------------------------------
// Places

/** Of a line's length, too little to tell two of its points apart. */
const NOWHERE = 1e-6;

/** Where the line from p through q meets a sphere, or the circle that a level plane cuts out of it, in parts of the way. */
function hitsOf(p: Vec3, q: Vec3, centre: Vec3, radius: number): [number, number] {
  const [way, from] = [sub(q, p), sub(p, centre)];
  const [square, slope] = [dot(way, way), dot(from, way)];
  const reach = Math.sqrt(Math.max(0, slope ** 2 - square * (dot(from, from) - radius ** 2)));
  return [(-reach - slope) / square, (reach - slope) / square];
}

/** Puts the points where lines meet circles and spheres, as soon as their lines have places. */
export function placeLineMeetings(figure: RoundFigure, text: string): void {
  let open = lineMeetingsIn(text);
  for (let count = -1; count !== open.length; ) {
    count = open.length;
    open = open.filter((meeting) => !placeMeeting(figure, meeting));
  }
}

const IS_ARC = phrase`^[Cc]ung`;

function placeMeeting(figure: RoundFigure, { line, labels, round: told, text: words }: LineMeeting): boolean {
  const [from, to] = line.map((label) => figure.findPlace(label));
  const round = figure.findRound(told || "mặt cầu", line);
  if (!from || !to || !round || labels.length > 2) return false;
  const arc = IS_ARC.test(told) ? figure.placesOf(splitPointLabels(told).slice(0, 2)) : null;
  const isTouching = TOUCHES.test(words);
  const hit =
    (i: number): Place =>
    (x) => {
      const [p, q, centre] = [from(x), to(x), round.centre(x)];
      if (isTouching) return footOnLine(centre, p, q);
      // A generator meets a circle across the axis where it comes to its level.
      if (!round.isBall && Math.abs(q.z - p.z) > NOWHERE) return lerp(p, q, (centre.z - p.z) / (q.z - p.z));
      const hits = hitsOf(p, q, centre, round.radius(x));
      const at = (share: number): Vec3 => lerp(p, q, share);
      if (labels.length === 2) return at(hits[i]!);
      const [a, b] = arc ?? [];
      if (a && b) {
        const middle = sub(lerp(a(x), b(x), 0.5), centre);
        const side = (share: number) => dot(sub(at(share), centre), middle) * (told.includes("lớn") ? -1 : 1);
        return at(side(hits[0]) > side(hits[1]) ? hits[0] : hits[1]);
      }
      // Of a line that ends on the circle the other point is meant, else the first one on the way.
      const others = hits.filter((share) => Math.abs(share) > NOWHERE && Math.abs(share - 1) > NOWHERE);
      return at(others.find((share) => share > 0) ?? others[0] ?? hits[1]);
    };
  if (isTouching) figure.require((x) => distance(hit(0)(x), round.centre(x)) / round.radius(x) - 1);
  for (const [i, label] of labels.entries()) {
    const known = figure.placeOf(label);
    if (known) figure.require((x) => distance(known(x), hit(i)(x)));
    else figure.put(label, hit(i));
    if (!round.isBall) figure.require((x) => distance(hit(i)(x), round.centre(x)) / round.radius(x) - 1);
    figure.join(line[0]!, label);
    if (isTouching) figure.joinRadius(round, label);
  }
  figure.join(line[0]!, line[1]!);
  return true;
}
