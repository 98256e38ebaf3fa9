/**
 * Reads what is told of triangles, quadrilaterals and solids: "tam giác ABC vuông cân tại A", "hình chóp S.ABCD có đáy là hình
 * vuông tâm O cạnh 2".
 */

import { distance, type Vec3 } from "../../common/vec3";
import { normalOf } from "../space_model/geometry";
import { hasTip, isOn, rimsOf } from "../story/bodies";
import { type Choice, perpendicular, withRoom } from "../story/relations";
import {
  acute,
  fitsCount,
  isConvex,
  isFlat,
  isTriangle,
  lacksBase,
  rightAt,
  SHAPE_WORDS,
  strangersIn,
} from "../story/shapes";
import { SPECK } from "../story/telling";
import { areOne, isKind, isPoint, type Lookup, type Point, pointsIn } from "../story/things";
import { cornersIn } from "../text/counts";
import { all, first, gap, named, phrase } from "../text/phrase";
import { END, LABEL, listOf, run, said, say, words } from "../text/say";
import { lastCut, readSection } from "./body-sizes";
import { FigureDetails } from "./figure-details";
import type { Things } from "./figure-names";
import { CENTRES, CORNER, faceOf, sidesIn } from "./figure-words";
import { gapOf } from "./measures";
import { keepApart } from "./meeting-verbs";
import { endsOf, tieAxis } from "./round-bodies";
import { readOwner } from "./round-solids";
import { dealOut } from "./rows";
import { lastSolid, sideFaces, thisFace } from "./solid-parts";
import { CLOCKWISE } from "./transformations";
import { SIZE_ONLY } from "./words";

const THAT_FIGURE = say`(?:(?:tam|tứ) giác|hình \p{Ll}+(?: \p{Ll}+)?) (?:này|đó|ấy|nói trên)${END}(?! là [A-Z])`;
const THAT_ONE = say`(?:này|đó|ấy|^đó|nói trên)(?: (?:có tên|được gọi|gọi|kí hiệu))? là${END}`;
const KIND = "(?:hình(?! chiếu)|khối|tam|tứ|thất|bát|ngũ|lục|đa(?= giác)|lập|lăng)";
/** "đáy ABCD của hình chóp S.ABCD là hình thang" */
const OF_ITS_SOLID = say`
  của (?:nó|(?:(?:hình|khối) )?(?:chóp|lăng trụ|hộp|tứ diện)(?: \p{Ll}+){0,3}?(?: (?:${LABEL}\.?){4,8})?)${END}
    (?= (?:là|vuông|đều)${END})
`;
/** "đáy là hình thoi có góc BAD bằng 60°", "đáy là hình vuông và tam giác SAB đều", "khối cầu nội tiếp hình hộp ABCD.EFGH": those names aren't its own. */
const OWN_WORDS = `${KIND}(?!(?: (?:cầu|nón)|(?<!lăng) trụ)(?!\\p{L}))(?:(?! và )[^.;,:⟨⟩A-Z\\d]){0,30} (?<!góc )`;
const NAMED = phrase`
  ${said("kind", `(?:${OWN_WORDS})?`)}~(?<!góc )\(?${named("apex", "(?:[A-Z]['\\d]?\\.)?")}${run("corners", 3, 12)}
    (?:\.${run("top", 1, 8)})?(?:(?<=\([A-Z\d.']{3,24})\))?
`;
/** "đáy ABC là tam giác vuông", "mặt phẳng (SAB) là tam giác đều" */
const FACE = say`
  (?:
      (?:có |với )?(?:hai )?(?:mặt )?đáy(?: (?:dưới|trên))?(?: là)?${END}(?= (?:${OWN_WORDS})?(?:${LABEL}){3,8}${END})
      |mặt phẳng
        (?= ?\((?:${LABEL}){3,4}\) (?:của (?:hình |khối )?(?:chóp|lăng|hộp|tứ diện|nó)[^;,]{0,24} )?
          (?:là (?:một )?${KIND}|(?:đều(?! (?:vuông góc|song song|tạo|hợp|cắt|đi|chứa|nằm))|vuông|cân)(?! góc)))
    )
`;
const KIND_TOLD = `${said("kind", `(?:nửa )?${KIND}${gap(30, ".;,:⟨⟩A-Z\\d")}`)}
    ${words(`(?=~(?:[.;,:)\\d⟨]|tạo|hợp|cạnh|đáy|đường (?:kính|chéo|cao)|kích thước|tâm|có|chung|nằm|nội tiếp
      |ngoại tiếp|và|với|rồi|đồng thời|sau đó|từ đó|biết|không|$|[A-Z]|(?:vuông|cân|vuông cân) (?:tại|ở)))`)}` as const;
const IS = say`
  (?:(?:đều|cùng|lập|tạo|làm|lại|thì|vừa|cũng|chính) )?(?:là|thành)(?: (?:ba|bốn|các) đỉnh(?: của)?)?
    (?: (?:một|hai|ba|các|những))? ${KIND_TOLD}
`;
const OTHERS = named("others", `${LABEL}(?:~(?:,|và)?~${LABEL})?${END}`);
/** "(ba điểm A, B, C) tạo thành một tam giác đều", "(lấy A, B) sao cho chúng cùng với O tạo thành tam giác vuông" */
const TOGETHER = say`
  (?:(?:sao cho )?chúng )?
    (?:(?:(?:cùng )?với|(?:tạo|lập) (?:cùng )?với) (?:(?:hai )?(?:điểm|đầu(?: mút)?|mút)(?: của)?(?: (?:đường kính|dây|đoạn(?: thẳng)?))? )?
      ${OTHERS}(?: của (?:(?:mặt|đường tròn) )?đáy)? )?
    (?=
      (?:tạo|lập|làm|hợp) (?:thành|nên) (?:một )?(?:(?:tam|tứ) giác|hình)
      |là (?:(?:ba|bốn|các) đỉnh(?: của)? )?(?:một )?(?:(?:tam|tứ) giác|hình)
    )
`;
/** "đáy hình vuông" */
const OF_KIND = say`(?:một )?${KIND_TOLD}`;
/** "(SAB) là tam giác đều", "ABC và DBC là hai tam giác cân", "các mặt bên là tam giác vuông" */
const ARE_FIGURES =
  "(?=~(?:(?:đều|cùng|lần lượt|lại|thì|vừa|cũng)~)?là (?:(?:một|hai|ba|các|những)~)?(?:tam giác|tứ giác|hình))";
const ONE_FACE = `(?:${words("(?:mặt phẳng|tam giác|tứ giác)")}~)?\\(?(?:${LABEL}){3,4}(?![\\p{L}\\d'])\\)?`;
const FACES = phrase`(?:${words("(?:hai|ba|các)(?: đáy)?")}~)?${named("names", listOf(ONE_FACE, 1))}${words(ARE_FIGURES)}`;
const SIDE_FACES = say`
  (?:
      (?:có )?hai (?:mặt )?${said("bases", "đáy")}
      |(?:(?:tất cả|cả|các|hai|ba|bốn|sáu) ){0,2}mặt${said("which", "(?: bên| chéo)?")}
    )(?: của (?:nó|(?:hình|khối) chóp))?${ARE_FIGURES}
`;
/** "thiết diện qua trục", "(cắt hình trụ) theo hình chữ nhật ABCD" */
const SECTION = say`
  (?:(?:,|và|có|theo|thì|ta|thu|được) ?){0,4}(?:
      ${said("named", "thiết diện|mặt cắt")}(?: (?:đi )?(?:qua|chứa) ${said("axis", "trục")}(?: ${run("line", 2)})?| (?:đi )?qua (?:đỉnh(?: ${LABEL}(?!${LABEL}))?|${LABEL}))?
        (?: (?:thu|nhận|tạo) (?:được|thành))?${END}
      |(?<=(?:theo|được) )(?=(?:một )?(?:hình(?! (?:nón|trụ|cầu|tròn))|(?:tam|tứ) giác)${END})
    )
`;
const BY_PLANE = say`(?:(?:khi |bị )?cắt )?(?:với|bởi|bằng|và)${END}(?= (?:một )?mặt phẳng)`;
const AXIAL = /(?:qua|chứa)(?: đường thẳng)? trục(?!\p{L})[^.;]*$/iu;
/** "Mặt phẳng chứa OI cắt hình nón cụt": through both centres */
const ALONG = phrase`(?:qua|chứa) (?:đường thẳng |đoạn (?:thẳng )?)?${run("line", 2)}${END}`;
/** "ABD và ACE là hai tam giác đều" */
const SEVERAL_FIGURES = say`
  (?:${LABEL}){3,4}${END}(?:,| và) (?:${LABEL}){3,4}${END}[^.;]{0,14} là (?:(?:hai|các|ba) )?(?:tam giác|hình) 
`;
const RUNS = phrase`${run("corners", 3, 6)}`;
const CALLED = say`(?:là )?${run("corners", 3, 4)}`;
const TURN = say`(?:(?:khi|cho|nếu) )?(?:quay|xoay)${END}`;
const SIDE = say`(?:(?:có |với )?(?:cạnh )?(?:huyền|đáy) (?:là )?|(?<=(?:huyền|đáy) ?))${run("ends", 2)}`;
const LIES_IN_PLANE = say`
  (?:(?:,|và) ?){0,2}(?:cùng )?(?:nằm|thuộc)(?: (?:trong|trên))? (?:một )?(?:mặt phẳng|mp) (?=(?:vuông góc|tạo|hợp) với${END})
`;
const EDGES_IN_TURN = say`
  ,? ?(?:có )?(?:độ dài )?(?:các )?cạnh(?: (?:lần lượt|theo thứ tự))?(?: (?:là|bằng|dài))?${END}
    (?= ?\d[^.;A-Z]{0,9}(?:,|và) ?\d)
`;
const ACROSS = say`(?:và )?(?:lần lượt )?nằm (?:trong|trên) hai mặt phẳng vuông góc(?:(?: với)? nhau)?${END}`;
const ADJECTIVE = say`
  ${said(
    "word",
    `không đều|(?<!\\)\\s)đều|đều(?! (?:vuông góc|song song|cắt|chứa|đi qua|nằm|thuộc|tạo|hợp|tiếp xúc)(?!\\p{L}))
    |(?:có (?:cả )?ba góc )?nhọn|vuông cân(?! (?:tại|ở))|cân(?! (?:tại|ở|chung|có chung))|vuông(?! (?:cân|tại|ở|góc))`,
  )}
    ${END}(?! là|[^.;?]{0,30} hay [^.;?]{1,30}\?)
`;
const ALL_ACUTE = say`(?:có )?(?:cả )?(?:ba|các) góc (?:đều )?(?:nhọn|(?:nhỏ|bé) hơn (?:90|120) ?°)${END}`;
/** What corners without a noun are called. */
const NOUNS: ReadonlyMap<number, string> = new Map([
  [3, "tam giác"],
  [4, "hình"],
]);
/** "hình thoy ABCD", "tam gáic đều ABC": any other figure with so many corners would be a wrong one. */
const UNKNOWN_FIGURE = /^(?:hình (?!chóp|tứ|lăng|hộp)|tam (?!giác|diện))\p{Ll}/iu;
const BASE = say`(?:có )?(?:(?:mặt|(?:tam|tứ) giác) )?đáy${END}(?: (?:này|đó|ấy)${END})?(?! [A-Z(])`;
const WHICH_BASE = say`(?:,|có|và)? ?(?:mặt )?đáy (?:lớn|dưới|${said("upper", "nhỏ|trên")})${END}(?= (?:là|có) )`;

/** "(ABC)" is a circle. */
const ROUND_NAME = phrase`\(~(?:${LABEL}){3}~\)`;
const ROUNDED = say`(?:nội|ngoại) tiếp${END}`;
const PARTED = say`(?:[,;]|và${END})`;

const UNLIKE = say`
  (?:(?:nhưng|mà|lại) ){0,3}không (?:phải(?: là)?|là) (?:một )?
    ${said("kind", "hình (?:bình hành|chữ nhật|thang cân|thoi|vuông)|tam giác (?:vuông|cân|đều)")}${END}
`;

/** "ABCDEF là lục giác đều": a base, and no solid with six corners. */
const POLYGON = /^\s*(?:(?:ngũ|lục|thất|bát|đa) giác)/i;
const AND_ONLY = say`^\s*(?:,|và)\s*$`;

/** One end of a truncated pyramid is smaller than the other, the top where nobody tells, or that would be a prism. */
function narrowing(corners: readonly Point[]): Choice {
  const [a, b] = corners;
  const [p, q] = corners.slice(corners.length / 2);
  return withRoom(corners, (at) => {
    const [low, high] = [distance(at(a!), at(b!)), distance(at(p!), at(q!))];
    return Math.max(0.86 * low - high, 0.85 * high - low);
  });
}

export class FigureReader extends FigureDetails {
  /** `isOwner`: of "trung điểm của các cạnh của hình thoi ABCD là …" the rhombus isn't what is told behind it. */
  read(isOwner = false): boolean {
    const { nouns, cursor, story } = this;
    const areFaces = !story.isFlat || (story.isPlane && cursor.see(SEVERAL_FIGURES) !== undefined);
    return (
      (story.isSpace ? nouns.attempt(() => this.section()) : null) ??
      nouns.attempt(() => areFaces && this.faces()) ??
      nouns.attempt(() => story.isPlane && this.again()) ??
      nouns.attempt(() => this.figure(isOwner)) !== null
    );
  }

  /** "Hình thang này nội tiếp đường tròn (I)" */
  private again(): boolean {
    const word = this.cursor.take(THAT_FIGURE)?.text ?? "";
    const count = /tam/i.test(word) ? 3 : 4;
    const corners = this.story.shapes.findLast((shape) => shape.corners.length === count)?.corners;
    const kind = word && corners ? this.cursor.take(IS)?.kind : undefined;
    if (kind) this.promiseKind(corners!, kind);
    const isMore = () => word && corners && this.nouns.attempt(() => this.detail(corners));
    const isTold = isMore() || kind !== undefined;
    while (isMore());
    return isTold;
  }

  /** What is told of several triangles holds for each. */
  private faces(): boolean {
    const { nouns, cursor, story } = this;
    const names = cursor.take(FACES)?.names;
    const sides = names ? undefined : cursor.take(SIDE_FACES);
    const solid = sides && lastSolid(nouns);
    const faces = names ? all(RUNS, names).map(({ corners }) => nouns.points(corners)) : [];
    const [a, , c] = solid?.base ?? [];
    if (solid && sides.bases) faces.push([...solid.base], ...(solid.top.length > 1 ? [[...solid.top]] : []));
    else if (solid && /chéo/iu.test(sides.which))
      faces.push([a!, c!, ...(solid.top.length > 1 ? [solid.top[2]!] : []), solid.top[0]!]);
    else if (solid) faces.push(...sideFaces(solid), ...(sides.which ? [] : [[...solid.base]]));
    const from = cursor.at;
    this.areSeveral = faces.length > 1;
    for (const corners of faces) {
      cursor.move(from);
      story.shape({ corners, isSolid: false });
      const kind = cursor.take(IS)?.kind ?? "";
      this.promiseKind(corners, kind);
      this.measuredFace = cursor.see(PARTED) ? [] : corners;
      while (!cursor.see(EDGES_IN_TURN) && nouns.attempt(() => this.detail(corners)));
    }
    this.areSeveral = false;
    this.measuredFace = [];
    const [first, ...others] = / bằng nhau/u.test(cursor.text.slice(from, cursor.at)) ? faces : [];
    for (const face of others)
      story.require({
        things: [...first!, ...face],
        misses(at) {
          const [own, theirs] = [first!, face].map((one) => sidesIn(one.map(at)));
          return own!.map((side, i) => side - theirs![i]!);
        },
      });
    if (faces.length > 1) nouns.attempt(() => this.edgesInTurn(faces));
    const [one, other] = faces;
    if (one && other && nouns.take(ACROSS)) story.require(perpendicular(faceOf(one), faceOf(other)));
    return faces.length > 0;
  }

  /** "có cạnh lần lượt là 2 m và 1 m" */
  private edgesInTurn = (faces: readonly (readonly Point[])[]): boolean =>
    this.nouns.take(EDGES_IN_TURN) &&
    dealOut(
      faces.map(([from, to]) => gapOf(from!, to!)),
      this.nouns,
      this.measures,
    );

  /** "Thiết diện qua trục là tam giác đều cạnh 2a", "ta được thiết diện là hình chữ nhật ABCD" */
  private section(): boolean {
    const { nouns, cursor, story } = this;
    const found = cursor.take(SECTION);
    // "thiết diện qua trục ABCD của hình trụ"
    const called = found?.named ? cursor.take(CALLED)?.corners : undefined;
    // "thiết diện ABCD song song với trục"
    if (found?.named) this.cutting();
    const body = found && (found.named ? readOwner(nouns) : story.body);
    // "Thiết diện của hình trụ với mặt phẳng song song với trục là hình vuông"
    const plane = found?.named ? nouns.attempt(() => nouns.take(BY_PLANE) && nouns.one()) : null;
    if (plane?.name) nouns.tellMore([plane], true);
    const kind = body && (cursor.take(IS) ?? (found.named ? undefined : cursor.take(OF_KIND)))?.kind;
    if (!body || !(kind || called || (found.named && cursor.see(SIZE_ONLY)))) return false;
    const told = nouns.points(called ?? cursor.take(RUNS)?.corners ?? "");
    // "thiết diện qua trục là tam giác vuông cân có cạnh huyền AB = 2a"
    const side = !told[0] && hasTip(body) ? cursor.see(SIDE)?.ends : undefined;
    const names = side ? [endsOf(story, body)[1], ...nouns.points(side)] : told;
    const before = cursor.text.slice(0, cursor.at);
    const along = first(ALONG, before)?.line;
    const ends = along ? nouns.points(along) : [];
    const isAlong =
      ends.length > 0 && endsOf(story, body).every((end) => ends.some((one) => areOne(one, end)));
    const isTold = !found.named || found.axis || nouns.toldHere("plane");
    const last = isTold ? undefined : lastCut(story, body);
    const isAxial = found.axis || AXIAL.test(before) || isAlong || last?.isAxial;
    if (found.line) tieAxis(story, body, nouns.points(found.line));
    const corners = readSection(nouns, body, names, Boolean(isAxial), last?.plane);
    if (!corners) return false;
    keepApart(nouns, corners);
    story.shape({ corners, isSolid: false });
    const own = kind && `${kind} ${cursor.take(ADJECTIVE)?.word ?? ""}`;
    if (own) this.promiseKind(corners, own);
    while (nouns.attempt(() => this.detail(corners)));
    return true;
  }

  /** Of which the sentence spoke last */
  among: Things = [];

  private figure(isOwner: boolean): boolean {
    const { nouns, cursor, story } = this;
    const from = cursor.at;
    if (story.isPlane && cursor.see(ROUND_NAME)) return false;
    nouns.take(FACE);
    const isTurned = story.isSpace && nouns.take(TURN);
    const listed = this.among.length > 0 && this.among.every(isPoint) ? cursor.take(TOGETHER) : undefined;
    const found = listed ? undefined : cursor.take(NAMED);
    const corners = listed
      ? [...(this.among as Point[]), ...nouns.points(listed.others)]
      : found
        ? nouns.points(`${found.apex}${found.corners}${found.top}`)
        : story.isSpace && cursor.see(WHICH_BASE)
          ? this.whichBase()
          : nouns.take(BASE)
            ? nouns.baseCorners()
            : (isTurned && nouns.figures()[0]) || thisFace(nouns) || this.lastFace();
    if (found && story.isSpace) nouns.take(OF_ITS_SOLID);
    const word = (found?.kind ?? "").trim();
    // "Thiết diện qua trục là tam giác đều cạnh 6 cm. Tam giác đó là SAB"
    const isThat = story.isSpace && THAT_ONE.test(word);
    const isBare = (one: { readonly corners: readonly Point[] }) =>
      one.corners.length === corners.length && one.corners.every(({ name }) => name === "");
    const bare = isThat ? story.shapes.findLast(isBare)?.corners : undefined;
    for (const [i, corner] of bare?.entries() ?? []) story.equate(corners[i]!, corner);
    const own = bare ? "" : word;
    // "Cho hình bình hành ABCD và ABEF": both are told by one word.
    const isSecond =
      own === "" &&
      this.last?.count === corners.length &&
      AND_ONLY.test(cursor.text.slice(this.last.end, from));
    const named = isSecond ? this.last!.kind : own;
    const earlier = isSecond ? this.last!.figures : [];
    const told = cursor.at;
    if (found) this.last = { kind: named, count: corners.length, end: told, figures: [...earlier, corners] };
    // "tam giác ABC đều", "đáy ABC đều"
    const quality = (cursor.take(ADJECTIVE)?.word ?? "").replace(/^.* góc /iu, "");
    const noun = named || (quality && (NOUNS.get(corners.length) ?? ""));
    const kind = `${noun} ${quality} ${((isOwner ? undefined : cursor.take(IS)) ?? (found ? undefined : cursor.take(OF_KIND)))?.kind ?? ""}`;
    // "đáy vuông tại B"
    const isTold = found || isTurned || kind.trim() !== "" || cursor.see(CORNER);
    // "Cho lục giác ABCDEFG"
    const count = story.isPlane && found ? cornersIn(own) : undefined;
    // "(SCM) và (SDM) đều vuông góc với đáy" speaks of planes.
    const isPlane = found && story.isSpace && kind.trim() === "" && /^\s*\(/.test(found.text);
    if (isPlane && !cursor.see(CORNER)) return false;
    if (corners.length < 3 || !isTold || (count !== undefined && count !== corners.length)) return false;
    if (!this.promiseKind(corners, kind) && (quality || UNKNOWN_FIGURE.test(kind))) return false;
    // No corner falls onto another, although the equations would often allow it.
    if (found || listed) keepApart(nouns, corners);
    // "… vuông góc với (SAC). Đáy là hình thoi, có AC = 8 và tâm O": what follows is told of the base.
    const isBehind = !found && story.isSpace && story.shapes.at(-1)?.isSolid === false;
    if (listed || isBehind) story.shape({ corners, isSolid: false });
    if (found) {
      // "bát diện đều SABCDS'"
      const base = /bát diện/i.test(kind)
        ? corners.slice(1, -1)
        : found.apex
          ? corners.slice(1)
          : found.top
            ? corners.slice(0, corners.length / 2)
            : undefined;
      const isSolid = /diện|chóp/i.test(kind) || (corners.length > 4 && !POLYGON.test(kind));
      story.shape({ corners, isSolid, ...(base && { base }) });
      if (!story.isFlat) this.flatten(base ?? (isSolid ? [] : corners));
    }
    while (nouns.attempt(() => this.detail(corners)));
    if (story.isPlane) this.tellAlike(earlier, `${noun} ${quality}`, told);
    // "Hai hình vuông ABCD và CEFG có cạnh lần lượt là 5 cm và 3 cm"
    if (story.isPlane && earlier.length > 0) nouns.attempt(() => this.edgesInTurn([...earlier, corners]));
    return true;
  }

  /** "đáy lớn là tam giác đều cạnh 3, đáy nhỏ là …" */
  private whichBase(): readonly Point[] {
    const isUpper = this.cursor.take(WHICH_BASE)?.upper;
    const { base, top } = lastSolid(this.nouns) ?? { base: [], top: [] };
    return top.length > 2 && isUpper ? top : base;
  }

  /** "SA vuông góc với đáy là hình vuông", "… với (ABCD) (hình vuông cạnh 4)": that of which the sentence spoke last */
  private lastFace(): readonly Point[] {
    const [plane, more] = this.nouns.latest;
    if (this.story.isFlat || more || !isKind(plane, "plane")) return [];
    const base = this.nouns.baseCorners();
    const corners = plane.name.length > 2 ? this.nouns.points(plane.name) : pointsIn(plane);
    return corners.length > 0 && corners.every((corner) => base.includes(corner)) ? base : corners;
  }

  /** "hai tam giác ABD và ACE vuông cân tại A": both are. */
  private tellAlike(figures: readonly (readonly Point[])[], kind: string, from: number): void {
    const { cursor } = this;
    const end = cursor.at;
    for (const corners of figures) {
      cursor.move(from);
      if (!cursor.take(ADJECTIVE)) this.nouns.attempt(() => cursor.see(CORNER) && this.atCorner(corners));
      else this.promiseKind(corners, kind);
    }
    cursor.move(end);
  }

  /** "Hình chóp S.ABCD có A(1; 0; 0), chiều cao bằng 2": its sizes may follow later. */
  readMore(): boolean {
    const { cursor, nouns } = this;
    const { shapes, isFlat } = nouns.story;
    const flat = isFlat ? shapes.at(-1)?.corners : undefined;
    if (flat)
      return (
        this.unlike(flat) ??
        this.turned(flat) ??
        // "Tam giác ABC (AB < AC) có ba góc nhọn"
        (nouns.take(ALL_ACUTE) ? this.promiseKind(flat, "nhọn") : null) ??
        this.atCorner(flat) ??
        this.inRound(flat) ??
        this.size(flat)
      );
    const solid = shapes.findLast(({ isSolid }) => isSolid);
    const cut = shapes.at(-1)?.corners;
    if (cut && (this.isSection(cut) || nouns.attempt(() => this.keepApart(cut)))) return true;
    // "Đáy ABC là tam giác đều. Cạnh bằng a"
    const last = shapes.at(-1)?.corners;
    if (last?.length === 4 && this.parallels(last)) return true;
    const isTold = nouns.attempt(() => this.someAngle(last?.length === 4 ? last : nouns.baseCorners()));
    if (isTold) return true;
    if (last && this.inRound(last)) return true;
    // "Biết chiều rộng 5 cm, chiều cao 1 cm" of a box
    if (solid && nouns.attempt(() => this.boxSize(solid.corners))) return true;
    const isBase = last?.every((corner, i) => corner === solid?.base?.[i]);
    if (solid && cursor.see(CENTRES)) return this.middle(solid.corners) ?? false;
    // "hai đáy là ABCD (cạnh 8 cm) và A'B'C'D' (cạnh 4 cm)": that of the face before the bracket
    const isAside = /[A-Z]['\d]?\)? ?\(\s*$/u.test(cursor.text.slice(0, cursor.at));
    const sized = isBase || isAside || !solid ? last : solid.corners;
    return sized !== undefined && this.size(sized);
  }

  /** "… nhưng không phải hình bình hành" */
  private unlike(corners: readonly Point[]): boolean | null {
    const kind = this.cursor.take(UNLIKE)?.kind ?? "";
    const told = SHAPE_WORDS.find(({ word, counts }) => counts.includes(corners.length) && word.test(kind));
    const room = (at: Lookup) => Math.max(...told!.holds(corners.map(at)).map(Math.abs));
    if (told) this.story.choose(withRoom(corners, room, SPECK));
    return told ? true : null;
  }

  /** "các đỉnh A, B, C theo thứ tự ngược chiều kim đồng hồ" */
  private turned(corners: readonly Point[]): boolean | null {
    const told = this.cursor.take(CLOCKWISE);
    const holds = (at: Lookup) => normalOf(...(corners.slice(0, 3).map(at) as [Vec3, Vec3, Vec3])).z > 0;
    if (told) this.story.isTurned = true;
    if (told) this.story.choose({ things: corners, holds: (at) => holds(at) === Boolean(told.against) });
    return told ? true : null;
  }

  /** Between the tip of a cone and its rim "tam giác vuông" has its right angle at the tip. */
  private rightAtTip(corners: readonly Point[]): boolean {
    const { story } = this.nouns;
    return story.bodies.filter(hasTip).some((body) => {
      const tip = corners.findIndex((corner) => areOne(corner, endsOf(story, body)[1]));
      const rim = rimsOf(body)[0];
      const isAcross = corners.every(
        (corner, i) => i === tip || isOn(corner, rim) || story.isOn(corner, rim),
      );
      if (tip >= 0 && isAcross) this.promise(corners, rightAt(tip));
      return tip >= 0 && isAcross;
    });
  }

  /** Whether the kind is one that holds the corners to something. */
  private promiseKind(corners: readonly Point[], kind: string): boolean {
    if (corners.length === 3 && /vuông/iu.test(kind) && this.rightAtTip(corners)) return true;
    const { story } = this;
    const told = SHAPE_WORDS.find(
      ({ word, counts }) => counts.includes(corners.length) && kind.search(word) >= 0,
    );
    if (!story.isFlat) for (const word of strangersIn(kind)) story.skip(word);
    if (lacksBase(kind, corners.length)) story.skip(kind.trim());
    // "Hình chóp S.ABC có đáy là hình vuông"
    if (story.isSpace && !fitsCount(kind, corners.length))
      story.refuse(`"${kind.trim()}" has not ${corners.length} corners`);
    if (told) this.promise(corners, told.holds);
    if (corners.length === 3 && /đều/i.test(kind)) story.regular.push(corners);
    if (told && corners.length === 4 && /chữ nhật|hình vuông/i.test(kind))
      for (const at of corners.keys()) story.markRight(corners, at);
    if (told?.base) this.promise(corners.slice(1), told.base);
    this.nouns.promiseBases(kind, corners);
    // "Tứ giác nội tiếp ABCD"
    if (corners.length === 4 && story.isPlane && /nội tiếp/i.test(kind)) this.inCircle(corners);
    if (corners.length === 4 && /thang|tứ giác/i.test(kind))
      story.choose({ things: corners, holds: (at) => isConvex(corners.map(at)) });
    if (story.isFlat && corners.length === 3)
      story.choose({ things: corners, holds: (at) => isTriangle(corners.map(at)) });
    if (!story.hasAxes && /chóp cụt/i.test(kind)) story.choose(narrowing(corners));
    const hasAcute = corners.length === 3 && /nhọn/i.test(kind);
    if (hasAcute) story.choose(acute(corners));
    return told !== undefined || hasAcute;
  }

  /** The base of a solid lies in one plane, and four corners go round it. */
  private flatten(base: readonly Point[]): void {
    const [, , , fourth] = base;
    if (!fourth) return;
    this.promise(base, isFlat);
    if (base.length === 4) this.story.choose({ things: base, holds: (at) => isConvex(base.map(at)) });
  }

  /** "Mặt bên SAB là tam giác có góc ASB bằng 60° và nằm trong mặt phẳng vuông góc với đáy": of the last face */
  readItsPlane(): boolean {
    const { nouns, story } = this;
    const face = nouns.take(LIES_IN_PLANE) && story.shapes.findLast(({ isSolid }) => !isSolid)?.corners;
    return face ? nouns.tellMore([story.add(faceOf(face))], true) : false;
  }

  /** "tam giác ABC (AB < AC) nội tiếp (O)", "tam giác ABC có trực tâm H và nội tiếp (O)" */
  private inRound = (corners: readonly Point[]): boolean | null =>
    this.cursor.see(ROUNDED) ? this.nouns.attempt(() => this.round(corners)) : null;
}
