/** Names of segments, triangles and solids, and the words that stand for those told before. */
import { distance, length, sub, vec3 } from "../../common/vec3";
import { ALIAS } from "../everyday/in-coordinates/places";
import { MOVER, PATH_WORD, STRETCHED, WAY } from "../everyday/in-coordinates/words";
import { lineThrough } from "../story/formulas";
import { type Choice, type Condition, nearestOf, parallel, seen, withRoom } from "../story/relations";
import { acute, equalAt, isConvex, rightAt, SHAPE_WORDS } from "../story/shapes";
import type { Story } from "../story/story";
import { SPECK } from "../story/telling";
import { isKind, type Lookup, type Point, pointsIn, type Thing } from "../story/things";
import { cornersIn } from "../text/counts";
import { named, next, type Phrase, phrase } from "../text/phrase";
import { END, LABEL, namesIn, run, said, say, words } from "../text/say";
import type { Cursor } from "./cursor";
import { AND, THIS } from "./words";

export type Things = readonly Thing[];

const SEGMENT_WORD = `
  (?:(?:các|hai|ba|bốn|năm|sáu|tám) )?(?:
      (?:sợi )?(?:${STRETCHED})(?: thẳng)?
      |đoạn thẳng
      |(?:đoạn|quãng|chặng) đường(?: thẳng)?
      |đoạn
      |cạnh(?: (?:bên|đáy|huyền|góc vuông|đối diện|đối))?
      |đáy(?: (?:lớn|nhỏ|bé|dài))?
      |đường chéo
      |bán kính
      |dây
      |sườn
      |đường sinh
    )?`;
const TWO = `(?:${LABEL}){2}${END}`;
const segments = (more: string) =>
  phrase`
    ${said("word", SEGMENT_WORD)}~
      ${named("runs", `${TWO}(?:~(?:,~và|,|và)~(?:${words("đoạn|cạnh")}~(?!${TWO} cắt (?!nhau)))?${TWO}(?!~(?:[=<>≠≤≥]|[:/]~(?:${LABEL}){2}~=)))${more}`)}
  `;
const SEGMENTS = segments("{0,5}");
const SOME_SEGMENTS = [0, 1, 2, 3, 4, 5].map((more) => segments(`{${more}}`));
const EACH_OTHER = say`(?:cắt|vuông góc (?:với )?|song song (?:với )?) nhau${END}`;
const ACTS = say`
  :? ?⟨
  |(?:
      cắt
      |là(?! (?:(?:lần lượt|hai|các) )?(?:điểm )?${LABEL}(?:,| và) ${LABEL}${END})
      |đi qua
      |vuông góc
      |song song
      |tiếp xúc
      |thuộc
      |nằm
      |tạo
      |hợp
      |lập
      |dài
      |còn(?= (?:lại )?\d)
      |kéo dài(?= (?:cắt|gặp|về|đến|tới))
    )${END}
  |[⊥=∥]
  |//
`;
const ONE_SEGMENT = phrase`${run("ends", 2)}`;
const SHAPE =
  "đáy" +
  "|bên" +
  "|mặt" +
  "|phẳng" +
  "|tam giác" +
  "|tứ diện" +
  "|tứ giác" +
  "|ngũ giác" +
  "|lục giác" +
  "|thất giác" +
  "|bát giác" +
  "|đa giác" +
  "|bình hành" +
  "|chữ nhật" +
  "|vuông" +
  "|thoi" +
  "|thang" +
  "|hộp chữ nhật" +
  "|hộp" +
  "|lập phương" +
  "|(?:chóp|lăng trụ)(?: (?:tam|tứ|ngũ|lục) giác)?" +
  "|Δ";
/** What a room or a house has for faces: "trần nhà ABCD" */
const PART_OF_ROOM = "trần|sàn|bức tường|tường|nền|mái|mặt nước|mặt bàn|mặt kính|cửa|tấm|bể|phòng";
const FIGURE = words(
  `(?:(?:các|hai) )?(?:(?:hình|khối|mặt) )?(?:${SHAPE}|${PART_OF_ROOM})(?: (?:nhà|phòng))?(?: (?:đều|nhọn|vuông|cân|đứng|đáy))?`,
);
const CORNERS =
  `\\(?${named("apex", `(?:${LABEL}\\.)?`)}${run("corners", 3, 12)}(?:\\.${run("top", 3, 8)})?(?:(?<=\\([A-Z\\d.']{3,24})\\))?` as const;
const FIGURE_NAME = phrase`(?:${FIGURE}~|${words("(?:(?:các|hai|ba) )?hình|các|hai|ba")}~)?${CORNERS}`;
const NEXT_FIGURE = phrase`(?:${FIGURE}~)?${CORNERS}(?!~=)`;
/** A figure that is named, but not understood, is not the last one. */
const OTHER_FIGURE = phrase`(?:\p{L}{1,10}~){0,3}(?:${LABEL}){3}`;

const NTH_FIGURE = say`(?:của )?(?:hình|(?:tam|tứ) giác)(?: \p{Ll}+)? thứ ${said("which", "nhất|hai|ba")}${END}`;
/** "tam giác trên", but not "tiếp điểm của đường tròn nội tiếp tam giác trên ba cạnh" */
const TOLD_ABOVE =
  "trên(?! (?:(?:hai|ba|các) )?(?:cạnh|đường|đoạn|tia|dây|trục|phân giác|trung (?:tuyến|trực)|[A-Z]|[a-zΔ]['\\d]?(?!\\p{L})))";
const FIGURE_WORD = say`
  (?:hình |khối )?(?:
      tam giác
      |tứ diện
      |bát diện(?: đều)?
      |tứ giác
      |(?:ngũ|lục|thất|bát) giác(?: đều)?
      |bình hành
      |chữ nhật
      |thoi
      |vuông(?! góc)
      |thang
      |lập phương
      |lăng trụ
      |chóp cụt
      |chóp
      |hộp chữ nhật
      |hộp
      |khối(?= (?:là|có)|~(?:[.,;]|$))
      |này
      |đó
      |ấy
      |${TOLD_ABOVE}
      |nó
    )(?: (?:đó|này|ấy|${TOLD_ABOVE}|đã cho))?${END}
`;
const OF_FOUR = say`(?:của )?(?:tứ giác|hình (?:bình hành|chữ nhật|thoi|vuông|thang))${END}`;
/** Not "tứ diện vuông". */
const BOTH_PATHS = say`
  (?:(?:(?:hai )?(?:${WAY}) của )?hai (?:${MOVER}|bạn|người|anh em|chị em)|hai (?:${WAY})(?: (?:này|đó|ấy))?)${END}
`;
const FOUR_SIDES =
  /^(?:(?:các|hai|ba) )?(?:(?:hình|mặt) )?(?:mặt(?! phẳng)|đáy|tứ giác|bình hành|chữ nhật|vuông|thoi|thang)/iu;
const SOLID_WORD = /bát diện|chóp|lăng trụ|hộp|lập phương/;
const ROUND_SOLID = say`(?:hình|khối) (?:nón|trụ|cầu)${END}`;
/** "tứ diện", "hình" may be missing: "của bình hành" */
const FOUR_CORNERS = /tứ diện|bình hành|chữ nhật|thoi|vuông|thang/;
const CORNER = say`${said("how", "vuông cân|vuông|cân")} (?:tại|ở) (?:đỉnh )?${named("corner", LABEL)}${END}(?! và)`;
/** "trọng tâm tam giác BCD đều" */
const EVEN = say`đều(?=~(?:[.,;]|(?:và|cạnh|có)${END}|$))`;
const FROM = say`(?:(?:vẽ|xuất phát) (?:từ|ở|tại)|từ|ứng)${END}`;
const FIGURE_AHEAD = say`(?:,|và|của)[^.;⟨]{0,80}?(?:tam giác|tứ diện) ${run("corners", 3, 4)}`;
/** "đáy ABCD" and "mặt đáy chứa (O)" are told anew. */
export const BASE = say`
  (?:(?:mặt|(?:tam|tứ) giác) )?đáy${END}(?: (?:này|đó|ấy)${END})?
    (?: (?:của )?(?:hình|khối) (?:nón|trụ|chóp|lăng trụ|hộp)${END}(?! (?:đỉnh|có|đều|chữ|tứ|tam)))?
    (?! (?:[A-Z]|\((?!hình|tam giác)|chứa|(?:trên|dưới|kia|còn lại) (?:tâm|là(?! (?:trung|trọng|trực|tâm|điểm))|có)))
`;

/** A pyramid is named from its apex. */
const baseAmong = (corners: readonly Point[]): readonly Point[] =>
  corners.length < 6 ? corners.slice(1) : corners.slice(0, corners.length / 2);

const SEVERAL = /^(?:(?:trung tâm|vị trí) (?:của )?)?(?:các|cả|hai|ba|bốn|năm|mỗi)\s/iu;
const CAPITAL = phrase`[A-Z]`;
const ANEW = /(?<!\p{L})một (?:(?:con|chiếc) )?$/iu;
const NEXT_WORD = phrase`
  (?!(?:tại|ở|là|có|đặt|nằm|và|với|thì|bằng|gần|xa|cách|đến|trên|của|cùng|đều|này|đó|(?:nhỏ|lớn|ngắn|dài) nhất)(?!\p{L}))\p{Ll}{1,12}
    (?!\p{L})
`;
const LEVEL_FACE = say`
  (?:của )?(?:
      (?:mặt (?:phẳng )?)?(?:trần|sàn|nền)(?: (?:nhà|phòng))?
      |(?<=giữa )(?:đáy|nắp|miệng) (?:bể|hộp|thùng|hồ)${END}
      |(?:mặt )?(?:đáy )?(?:phía )?(?:trên|dưới)(?= ?(?:[.,;?]|$| là${END}| của (?:hình|khối|nó)${END}))
    )${END}(?! [A-Z(])
`;
/** "đỉnh là tâm của một mặt và đáy là đường tròn nội tiếp mặt đối diện" of a box */
const BOX_FACE = say`
  (?:của )?(?:một mặt${said("far", "(?: (?:kia|còn lại))?")}|(?:hình vuông |mặt )${said("far", "đối diện|kia|còn lại")})${END}
    (?! (?:phẳng|cầu|bên|đáy|này|đó|ấy|nón|trụ)${END}| [A-Z(])
`;
const TIP_IN_FACE = say`đỉnh [^.;]{1,12}tâm (?:của )?một mặt${END}`;
/** "tâm của mặt bên nằm trên (Oxz)" is not that of the solid. */
const SOME_FACE = say`(?:của )?(?:(?:một|các|hai) )?mặt${END}(?! (?:phẳng|cầu|này|đó|ấy)${END})`;

export class FigureNames {
  /** The things of the last list. */
  latest: Things = [];

  /** The round solid of which the sentence speaks. */
  ownBody?: Thing<"body">;

  /** Of what is being told: "D cách đều ba điểm đó" speaks of three others. */
  subjects: Things = [];
  /** "H và K là hình chiếu của chúng": not their own. */
  defined: Things = [];
  protected isOther = (thing: Thing): boolean => ![...this.subjects, ...this.defined].includes(thing);

  constructor(
    readonly cursor: Cursor,
    readonly story: Story,
  ) {}

  take = (pattern: Phrase): boolean => this.cursor.take(pattern) !== undefined;

  /** Goes back to where it began when `read` finds nothing. */
  attempt<Result>(read: () => Result | null | undefined | false): Result | null {
    const [from, { latest }] = [this.cursor.at, this];
    const result = this.story.attempt(read);
    if (!result) {
      this.cursor.move(from);
      this.latest = latest;
    }
    return result;
  }

  /** One after the other, as in a list. */
  readList<Item>(
    read: (isFirst: boolean) => Item | null | undefined | false,
    most = 16,
    found: Item[] = [],
  ): Item[] {
    const next = () => (found.length === 0 || this.take(AND)) && read(found.length === 0);
    while (found.length < most) {
      const item = this.attempt(next);
      if (!item) break;
      found.push(item);
    }
    return found;
  }

  points = (names: string): Point[] => namesIn(names).map((name) => this.story.get("point", name));

  /** "trên dây", "gần trạm nhất", "cách đều ba camera" */
  protected everyday(): Things | null {
    const { cursor, story } = this;
    const things = story.aliases.size > 0 ? this.attempt(() => this.alias()) : null;
    if (things) return things;
    // "Đường đi của hai tàu cắt nhau tại M"
    if (story.paths.size === 2 && this.take(BOTH_PATHS)) return [...story.paths.values()];
    const path = story.paths.size > 0 ? cursor.see(PATH_WORD) : undefined;
    // "Một flycam" is none that was told before.
    const isNew = ANEW.test(cursor.text.slice(0, cursor.at));
    const found = path && story.path(path.word, isNew);
    if (!found || !cursor.take(PATH_WORD)) return null;
    this.take(THIS);
    return [found];
  }

  /** "Ba trường học của xã là A, B, C … ba trường học": words that stood behind it before belong to it. */
  private alias(): Things | undefined {
    const { cursor, story } = this;
    const word = cursor.see(ALIAS)?.word.toLowerCase() ?? "";
    const things = story.aliases.get(word)?.filter(this.isOther);
    const found = things && cursor.take(ALIAS);
    if (!found || things.length === 0 || (things.length > 1 && !SEVERAL.test(found.text))) return undefined;
    const before = cursor.text.slice(0, cursor.at - 1).toLowerCase();
    for (let name = word, next = cursor.see(NEXT_WORD); next; next = cursor.see(NEXT_WORD)) {
      name += ` ${next.text}`;
      if (!before.includes(name)) break;
      cursor.take(NEXT_WORD);
    }
    this.take(THIS);
    return cursor.see(CAPITAL) ? undefined : things;
  }

  /** Of the last solid; of "hình vuông ABCD và tam giác đều SAB" the square. */
  baseCorners(): readonly Point[] {
    const { shapes, isSpace } = this.story;
    const solid = shapes.findLast(({ isSolid }) => isSolid);
    const [flat] = isSpace && !solid ? shapes : [];
    return solid?.base ?? flat?.corners ?? baseAmong(solid?.corners ?? []);
  }

  /** "các đường cao", "M, N là …": what follows are several. */
  areSeveral = false;
  /** "hai tiếp tuyến" */
  areTwo = false;

  /** "BD và CE là hai đường cao": what the subjects are told to be has their ends. */
  drawn: readonly (readonly Point[])[] = [];

  /** How many things the sentence has names for. */
  wanted = 0;

  /** Of the last segment. "tia AS": the line may be known as that from S to A. */
  protected ends: readonly Point[] = [];

  /** "AB, CD" gives the ends of each. */
  segments(): Point[][] {
    const from = this.cursor.at;
    const found = this.cursor.take(SEGMENTS);
    let named = found?.runs;
    // "M là trung điểm của AB, CM cắt …": there is but one, and the next begins something new.
    const count = namesIn(named ?? "").length / 2;
    const runs: readonly string[] = named?.match(/(?:[A-Z]['\d]?){2}/g) ?? [];
    const again = runs.findIndex((one, i) => runs.indexOf(one) < i);
    // "D, E lần lượt là trung điểm của AC, AB, BD cắt CE"
    // "hai tiếp tuyến MA, MB, AB cắt OM tại K"
    const most = this.wanted || (this.areTwo ? 2 : 0);
    // "Mặt phẳng qua trung điểm của SA, SB, SC cắt SD": with fewer it is none, and "các cạnh SA, SB, SC" are all of them.
    const [spanned] = this.subjects;
    const areTold =
      !this.story.isPlane &&
      (/^các/iu.test(found?.word ?? "") || (count === 3 && isKind(spanned, "plane") && spanned.isOpen));
    const isTooMany = this.story.isPlane && most > 0 && count > most && this.cursor.see(ACTS) !== undefined;
    if (named && isTooMany) {
      this.cursor.move(from);
      named = this.cursor.take(SOME_SEGMENTS[most - 1]!)?.runs;
    } else if (named && (again > 0 || (count > 1 && !this.areSeveral && !areTold && this.cursor.see(ACTS)))) {
      // "phân giác BD và CE, BD và CE cắt nhau", but "đường cao AD, BE, CF cắt nhau" speaks of all of them.
      const acting = !this.story.isPlane ? count - 1 : Number(!this.cursor.see(EACH_OTHER));
      this.cursor.move(from);
      named = this.cursor.take(SOME_SEGMENTS[(again > 0 ? again : count - acting) - 1]!)?.runs;
    }
    // "trung điểm của dầm"
    const path = named ? null : this.attempt(() => this.wayEnds());
    if (path) return [path];
    const points = this.points(named ?? "");
    this.tellSide(found?.word ?? "", points[0], points[1]);
    if (points.length > 0) this.ends = points.slice(-2);
    return points.flatMap((point, i) => (i % 2 === 0 ? [[point, points[i + 1]!]] : []));
  }

  private wayEnds(): Point[] | null {
    const ends = this.everyday()?.[0]?.formula?.parts;
    return ends?.length === 2 && ends.every((end) => isKind(end, "point")) ? (ends as Point[]) : null;
  }

  /** "đáy lớn CD" and "cạnh huyền BC" tell more than their ends. */
  tellSide(word: string, a?: Point, b?: Point): void {
    const { story } = this;
    if (!a || !b || !(story.isFlat ? /đáy|huyền/i : /đáy (?:lớn|nhỏ|dài|bé)|huyền/i).test(word)) return;
    const corners = story.shapes
      .map(({ corners, base }) => base ?? corners)
      .findLast((face) => [a, b].every((end) => face.includes(end)));
    const [c, d, more] = (corners ?? []).filter((corner) => corner !== a && corner !== b);
    if (!c || more) return;
    if (!d && /huyền/i.test(word)) story.require(seen(c, [a, b], null));
    if (!d) return;
    story.require(parallel(story.line(a, b), story.line(c, d)));
    const sign = /lớn|dài/i.test(word) ? 1 : /nhỏ|bé/i.test(word) ? -1 : 0;
    const excess = (at: Lookup) => sign * (distance(at(a), at(b)) - distance(at(c), at(d)));
    if (sign) story.choose(withRoom([a, b, c, d], excess));
  }

  /** "(cung) AB", of which there is but one: in "cung AB, OM cắt AB" something new begins. */
  segment(): readonly [Point, Point] | null {
    const [a, b] = this.points(this.cursor.take(ONE_SEGMENT)?.ends ?? "");
    return a && b ? [a, b] : null;
  }

  /** "trần nhà A'B'C'D'" */
  namedFigure(): readonly Point[] | null {
    const figure = this.cursor.take(FIGURE_NAME);
    return figure ? this.points(`${figure.apex}${figure.corners}${figure.top}`) : null;
  }

  /** "trần nhà", "sàn" of a room that is told as a solid */
  levelFace(): readonly Point[] | null {
    const face = this.cursor.see(LEVEL_FACE);
    const [only, another] = this.story.shapes;
    const room = face && this.story.shapes.findLast(({ isSolid }) => isSolid);
    // "Trần nhà là hình chữ nhật ABCD. Đèn L treo ở chính giữa trần nhà"
    if (face && !room && only && !another && this.take(LEVEL_FACE)) return only.corners;
    const base = room ? this.baseCorners() : [];
    const corners = /trần|trên|nắp|miệng/i.test(face?.text ?? "")
      ? room?.corners.filter((one) => !base.includes(one))
      : base;
    return corners && corners.length > 2 && this.take(LEVEL_FACE) ? corners : null;
  }

  /** "tâm của một mặt": not of the circle in another one */
  boxFace(): readonly Point[] | null {
    const found = this.cursor.see(BOX_FACE);
    const { corners = [], base = [] } = (found && this.story.shapes.findLast(({ isSolid }) => isSolid)) ?? {};
    const isBox = base.length === 4 && corners.length === 8 && this.cursor.take(BOX_FACE);
    if (!isBox) return null;
    const isUpper = TIP_IN_FACE.test(this.cursor.text) === (found!.far === "");
    return isUpper ? corners.filter((one) => !base.includes(one)) : base;
  }

  /** "tam giác ABC, BCD" gives the corners of each; without a name it is the figure told last. */
  figures(): (readonly Point[])[] {
    const found: (readonly Point[])[] = [];
    // "Tâm của hình thứ nhất là I, của hình thứ hai là J"
    const nth = this.cursor.see(NTH_FIGURE)?.which.toLowerCase();
    const faces = nth ? this.story.shapes.filter(({ isSolid }) => !isSolid) : [];
    const told = faces[["nhất", "hai", "ba"].indexOf(nth ?? "")];
    if (told && this.cursor.take(NTH_FIGURE)) return [told.corners];
    let words = "";
    for (;;) {
      // "H là trọng tâm tam giác BCD, tam giác BCD đều": something new begins.
      if (found.length > 0 && this.wanted === 1 && !this.areSeveral) break;
      const figure = this.attempt(() => {
        if (found.length > 0 && !this.take(AND)) return null;
        return this.cursor.take(found.length > 0 ? NEXT_FIGURE : FIGURE_NAME);
      });
      if (!figure) break;
      const corners = this.points(`${figure.apex}${figure.corners}${figure.top}`);
      found.push(corners);
      this.promise(figure.text, corners);
      // "các hình vuông ABCD và A'B'C'D'"
      words += figure.text;
      const isFace =
        this.story.isFlat ||
        corners.length < 4 ||
        (corners.length === 4 && FOUR_SIDES.test(words)) ||
        this.isPartOfSolid(corners);
      this.story.shape({ corners, isSolid: !isFace });
      if (corners.length === 3 && this.take(EVEN)) this.promise("tam giác đều", corners);
      // "(đi qua ba đỉnh của) tam giác ABC vuông tại A"
      const { corner, how = "" } = (corners.length === 3 && this.cursor.see(CORNER)) || {};
      const at = corners.findIndex(({ name }) => name === corner);
      for (const [word, holds] of [[/vuông/i, rightAt] as const, [/cân/i, equalAt] as const])
        if (at >= 0 && word.test(how))
          this.story.require({ things: corners, misses: (places) => holds(at)(corners.map(places)) });
      if (at >= 0) this.cursor.take(CORNER);
    }
    const base =
      found.length > 0
        ? []
        : this.take(BASE)
          ? this.baseCorners()
          : (this.levelFace() ?? this.boxFace() ?? []);
    if (base.length > 0) return [base];
    const last =
      this.lastFigure() ?? this.figureAhead() ?? (this.cursor.see(OF_FOUR) ? undefined : this.onlyThree());
    const isOther = [OTHER_FIGURE, ROUND_SOLID, SOME_FACE].some((other) => this.cursor.see(other));
    if (found.length > 0 || !last || isOther) return found;
    // "chân đường cao vẽ từ B của tam giác ABC": it is told later.
    return this.take(FIGURE_WORD) || !this.cursor.see(FROM) ? [last] : found;
  }

  /** "tâm của ABCD": not of a tetrahedron, where a prism or a square has these corners. */
  private isPartOfSolid = (corners: readonly Point[]): boolean =>
    this.story.shapes.some(
      (shape) =>
        (!shape.isSolid || shape.corners.length > Math.max(4, corners.length)) &&
        corners.every((one) => shape.corners.includes(one)),
    );

  /** Of a trapezoid */
  promiseBases(words: string, corners: readonly Point[]): void {
    const { story } = this;
    const [a, b, c, d] = corners;
    if (!a || !b || !c || !d || new Set(corners).size < 4 || !/thang/i.test(words)) return;
    const ways = [
      [parallel(lineThrough(a, b), lineThrough(d, c))],
      [parallel(lineThrough(a, d), lineThrough(b, c))],
    ];
    story.require({ things: corners, dimension: 0, misses: nearestOf(ways) });
    const [usual] = ways[0]!;
    const isUsual = (at: Lookup) => usual!.misses(at).every((miss) => Math.abs(miss) < SPECK);
    if (story.isSpace) story.wish({ things: corners, holds: isUsual });
    // "Hình thang ABCD (AB // CD) có AD // BC" is one.
    const isSide = (one: Thing) => pointsIn(one).every((end) => corners.includes(end));
    const parallels = () =>
      story.conditions.filter(({ isSquare, things }) => isSquare === false && things.every(isSide)).length;
    const areUnequal = () => story.conditions.some((told) => comparesSides(told, [a, d, b, c], corners));
    if (!story.hasAxes)
      story.defer(() => {
        if (parallels() === 0 && areUnequal()) story.require(ways[1]![0]!);
        if (parallels() < 2) story.choose(isNoParallelogram(corners));
      });
    const room = (at: Lookup) => Math.abs(rightAt(0)(corners.map(at))[0]!);
    if (story.isPlane && /vuông/i.test(words))
      story.wish({ things: corners, holds: (at) => room(at) < SPECK });
  }

  /** "đường tròn ngoại tiếp tam giác đều ABC" */
  promise(words: string, corners: readonly Point[]): void {
    this.promiseBases(words, corners);
    const told = SHAPE_WORDS.find(({ word, counts }) => counts.includes(corners.length) && word.test(words));
    if (told) this.story.require({ things: corners, misses: (at) => told.holds(corners.map(at)) });
    const base = corners.slice(1);
    if (told?.base) this.story.require({ things: base, misses: (at) => told.base!(base.map(at)) });
    if (corners.length === 3 && /nhọn/i.test(words)) this.story.choose(acute(corners));
    if (corners.length === 4 && /thang|tứ giác/i.test(words))
      this.story.choose({ things: corners, holds: (at) => isConvex(corners.map(at)) });
  }

  /** "hình vuông" is a face with four corners, "tứ diện" a solid with as many. */
  private lastFigure(): readonly Point[] | undefined {
    const { shapes } = this.story;
    const word = this.cursor.see(FIGURE_WORD)?.text.toLowerCase() ?? "";
    const solid = SOLID_WORD.test(word) && shapes.findLast(({ isSolid }) => isSolid);
    if (solid) return solid.corners;
    const count = cornersIn(word) ?? (FOUR_CORNERS.test(word) ? 4 : undefined);
    const isTetrahedron = /diện/.test(word);
    const fitting = shapes
      .flatMap(({ corners, isSolid, base }) => [
        { corners, isSolid },
        ...(isSolid && base ? [{ corners: base, isSolid: false }] : []),
      ])
      .findLast(({ corners, isSolid }) => corners.length === count && isSolid === isTetrahedron);
    return (fitting ?? shapes.at(-1))?.corners;
  }

  /** "Cho A(1; 2), B(3; 4), C(0; 5). Tìm trực tâm": they make a triangle. */
  onlyThree(): readonly Point[] | undefined {
    const { story } = this;
    // "AB = AC = 5 cm, BC = 6 cm. Vẽ đường cao AH"
    const told = story.isPlane ? new Set(story.conditions.flatMap(({ things }) => things)) : story.told;
    const isCentre = ({ name }: Thing) =>
      name === "O" || (story.isPlane && (!name || story.find(name, "circle") !== undefined));
    const given = [...told].filter((thing): thing is Point => isKind(thing, "point") && !isCentre(thing));
    return story.shapes.length === 0 && given.length === 3 ? given : undefined;
  }

  /** "tâm đường tròn nội tiếp và trực tâm của tam giác ABC" */
  private figureAhead(): readonly Point[] | undefined {
    const ahead = next(FIGURE_AHEAD, this.cursor.text, this.cursor.at);
    return ahead && this.points(ahead.corners);
  }
}
const SQUARE = [vec3(0, 0, 0), vec3(1, 0, 0), vec3(1, 1, 0), vec3(0, 1, 0)];
/** "Hình thang ABCD có AD = 2BC": sides of which one is told to be longer are its bases. In a square they would be equal. */
function comparesSides(
  { things, misses }: Condition,
  sides: readonly Point[],
  corners: readonly Point[],
): boolean {
  const ends = things.filter((one) => isKind(one, "point"));
  const isSide = [sides.slice(0, 2), sides.slice(2)].some((side) =>
    side.every((end) => ends.indexOf(end) < 2),
  );
  if (things.length !== 4 || !sides.every((end) => ends.includes(end)) || !isSide) return false;
  const inSquare = ((end: Point) => SQUARE[corners.indexOf(end)]) as Lookup;
  return misses(inSquare).some((miss) => Math.abs(miss) > SPECK);
}
/** What is called a trapezoid is nothing more. */
const isNoParallelogram = (corners: readonly Point[]): Choice => {
  const room = (at: Lookup): number => {
    const [a, b, c, d] = corners.map(at);
    return length(sub(sub(b!, a!), sub(c!, d!)));
  };
  return withRoom(corners, room, SPECK);
};
