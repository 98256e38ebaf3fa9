/** Reads names of things ("d", "(P)", "(ABC)", "AB", "Ox") and the numbers that stand behind them. */
import { distance, vec3 } from "../../common/vec3";
import { type Datum, MARK } from "../story/data";
import {
  circumcentre,
  lineAlongVector,
  planeThrough,
  roundOf,
  turnedRound,
  vectorBetween,
  vectorTo,
} from "../story/formulas";
import { lookupIn } from "../story/places";
import { on, parallel } from "../story/relations";
import type { Story } from "../story/story";
import { SPECK } from "../story/telling";
import type { Kind, Point, Thing } from "../story/things";
import { AXES, areOne, isKind, isPoint, isRound, openParts } from "../story/things";
import { named, next, phrase } from "../text/phrase";
import { END, LABEL, run, say } from "../text/say";
import type { Cursor } from "./cursor";
import { FigureNames, type Things } from "./figure-names";

export const PLANE_LETTER = "[A-Zα-ω]\\d?'?";
export const LINE_LETTER = "[a-zΔ]\\d?'?(?![\\p{L}_])";
const PLANE_AXES = "xy|yx|yz|zy|xz|zx";

/** By the first letters of "hoành độ", "tung độ", "cao độ" */
export const AXIS_WORDS = new Map<string, "x" | "y" | "z">([
  ["h", "x"],
  ["t", "y"],
  ["c", "z"],
]);

/** What a letter in brackets names when no word tells it. */
const usualKind = (letter: string, isFlat: boolean, hasAxes: boolean): Kind => {
  if (isFlat && hasAxes && /^[PEH]/.test(letter)) return "conic";
  if (isFlat) return /^[a-zΔ]/.test(letter) ? "line" : "circle";
  if (/^S/.test(letter)) return "sphere";
  if (/^C/.test(letter)) return "circle";
  return /^[a-zΔ]/.test(letter) ? "line" : "plane";
};

/** "MA = 2MB" speaks of lengths. */
const NO_SUM = "(?!~(?:[=+<>^*·]|-(?!~\\d)|\\.[A-Z]))";

export abstract class ThingNames extends FigureNames {
  constructor(
    cursor: Cursor,
    story: Story,
    private readonly data: readonly Datum[],
  ) {
    super(cursor, story);
  }

  /** "(A, d)", "(d, d')" */
  protected abstract spanned(): Thing<"plane"> | null;

  /** Nothing has been read of the sentence. */
  isOpening = true;
  /** Between two things something is measured. */
  protected isOfPair = false;

  protected name(kind: Kind | undefined, before: Kind | undefined): Thing | null {
    const { cursor, story } = this;
    const is = (...kinds: readonly Kind[]) => kind === undefined || kinds.includes(kind);
    const ray = is("line") && (!story.hasAxes || !cursor.see(AXIS)) && this.ray();
    if (ray) return ray;
    const axis = is("line") && story.hasAxes && (cursor.take(AXIS) ?? cursor.take(AXIS_WORD));
    if (axis) return this.axis(AXIS_WORDS.get(axis.axis.toLowerCase()) ?? axis.axis);
    const segment =
      is("line", "vector") &&
      (cursor.take(SEGMENT) ?? (this.isOfPair ? cursor.take(SECOND_SIDE) : undefined));
    if (segment) {
      this.ends = this.points(segment.ends);
      const [a, b] = this.ends;
      if (kind === "vector") return story.add(vectorBetween(a!, b!));
      story.join(a!, b!);
      return story.line(a!, b!);
    }
    const [p, q, r] =
      (story.isFlat && is("circle") && this.points(cursor.take(THROUGH_THREE)?.corners ?? "")) || [];
    if (p && q && r) return story.add(roundOf("circle", circumcentre(p, q, r), [p, q, r], false));
    const plane = is("plane") && (cursor.take(PLANE) ?? (kind && cursor.take(BARE_PLANE)));
    if (plane) return plane.axes ? story.surface(`O${plane.axes}`) : this.planeOf(plane.corners);
    const spanned = kind === "plane" && this.attempt(() => this.spanned());
    if (spanned) return spanned;
    const bracketed = is("line", "plane", "sphere", "circle", "conic") && cursor.take(BRACKETED);
    if (bracketed) {
      const known = story.find(bracketed.name, "plane", "sphere", "circle", "line", "conic");
      if (known && is(known.kind)) return known;
      // "giao điểm của các tia BE và CD với (O)": that is no third ray.
      if (known && story.isPlane && kind === "line") return null;
      // "Đường tròn tâm I … Vẽ đường tròn (I)"
      const round = kind ?? (story.isFlat && story.isPlane ? "circle" : undefined);
      const isRoundOne = round === "circle" || round === "sphere";
      const middle = isRoundOne ? story.find(bracketed.name, "point") : undefined;
      const about = isPoint(middle) && this.roundAbout(middle, round);
      if (about) return about;
      const rim =
        is("circle") &&
        (story.rimAbout(bracketed.name) ??
          (story.isSpace &&
          (/^O'?$/.test(bracketed.name) || (kind === "circle" && this.subjects.some(isPoint)))
            ? story.callRim(bracketed.name)
            : undefined));
      if (rim) return rim;
      const behind = story.isFlat ? this.kindBehind(bracketed.end) : undefined;
      // "Gọi (C) là mặt cầu ngoại tiếp hình nón"
      const isBall = !story.isFlat && next(IS_BALL, cursor.text, cursor.at) !== undefined;
      // "mặt cầu (K1) tâm I và (K2)"
      const isTwin = ({ name }: Thing) => /^[A-Z]\d$/.test(name) && name[0] === bracketed.name[0];
      const twin = /\d$/.test(bracketed.name) ? story.things.find(isTwin) : undefined;
      const sort =
        behind ??
        kind ??
        (isBall ? "sphere" : undefined) ??
        (isKind(twin, "sphere", "circle") ? twin.kind : undefined) ??
        usualKind(bracketed.name, story.isFlat, story.hasAxes);
      return story.get(sort, bracketed.name);
    }
    const small = is("line", "vector") && cursor.see(SMALL);
    // "Tìm a và d" after "ax + y - z + d = 0"
    const isNumber = small && !kind && story.find(small.name, "line", "vector", "number")?.kind === "number";
    if (small && !isNumber) {
      const told = story.find(small.name, "line", "vector")?.kind;
      const behind = this.kindBehind(small.end);
      const sort = kind ?? behind ?? told ?? before ?? "line";
      const isSure =
        kind ||
        behind ||
        sort !== "line" ||
        before ||
        told ||
        /^[dΔ]/.test(small.name) ||
        // "Tiếp tuyến tại B là t"
        (isKind(this.subjects[0], "line") && /(?:^|\s)là\s+$/iu.test(cursor.text.slice(0, cursor.at))) ||
        next(RELATES, cursor.text, small.end) ||
        // "Đường thẳng c cắt a tại A"
        (story.isPlane && TO_LINE.test(cursor.text.slice(0, cursor.at)));
      if (isSure && (sort === "line" || sort === "vector")) {
        cursor.take(SMALL);
        return story.get(sort, small.name);
      }
    }
    const large = (kind === "plane" || kind === "sphere") && cursor.take(LARGE);
    if (large) return story.get(kind, large.name);
    const label = is("point") && cursor.take(POINT);
    return label && !story.quantities.has(label.name) ? story.get("point", label.name) : null;
  }

  /** The one whose centre it is, by what was told or by where both are. */
  private roundAbout(middle: Point, kind?: Kind): Thing | undefined {
    const at = lookupIn(new Map());
    return this.story.things.filter(isRound).find((one) => {
      const centre = this.story.centre(one);
      // "H thuộc (α). Trong (α) vẽ đường tròn tâm H": both had a place already.
      const isTold = () =>
        centre.formula?.how === "middle" &&
        this.story.conditions.some(({ things: [p, q] }) => p === middle && q && areOne(q, centre));
      const isThere = () => distance(at(centre), at(middle)) < SPECK;
      return one.kind === kind && (areOne(centre, middle) || isThere() || isTold());
    });
  }

  /** Where nothing but a line can stand: "theo giao tuyến a" */
  lineHere(): Thing<"line"> | null {
    const letter = this.cursor.take(SMALL)?.name;
    return letter ? this.story.get("line", letter) : this.oneOf(["line"]);
  }
  abstract oneOf<K extends Kind>(kinds: readonly K[]): Thing<K> | null;

  /** "Ax", "xy" in a plane figure */
  ray(): Thing<"line"> | null {
    const name = this.cursor.take(RAY)?.name;
    return name ? this.lettered(name) : null;
  }

  /** "Ox" runs along the line xy, when that is known, and "Oy" the other way. */
  lettered(name: string): Thing<"line"> {
    const { story } = this;
    if (story.hasAxes && /^O[xyz]$/.test(name)) return this.axis(name.charAt(1));
    const known = story.find(name, "line");
    const line = known ?? story.get("line", name);
    // "Cho góc bẹt xOy. Trên nửa mặt phẳng bờ xy …"
    const part = endsOf(name).map((end) =>
      story.things.find((one) => one.reach === "ray" && one.name.slice(1) === end),
    );
    if (!known && part[0] && part[1]) story.equate(line, part[0]);
    if (known || !/^[A-Z]/.test(name)) return line as Thing<"line">;
    const start = story.get("point", name.charAt(0));
    if (story.hasAxes) {
      story.require(on(start, line));
      return line as Thing<"line">;
    }
    line.reach = "ray";
    if (story.isSpace) {
      story.equate(line, lineAlongVector(start, story.new("vector")));
      return line as Thing<"line">;
    }
    const end = name.slice(1);
    const whole = story.things.find((one) => isKind(one, "line") && endsOf(one.name).includes(end));
    const far = whole && endsOf(whole.name).find((other) => other !== end);
    const opposite = far && story.find(start.name + far, "line");
    story.equate(
      line,
      isKind(opposite || undefined, "line")
        ? turnedRound(opposite as Thing<"line">)
        : lineAlongVector(start, story.new("vector")),
    );
    if (isKind(whole, "line") && !opposite) {
      story.require(parallel(line as Thing<"line">, whole));
      story.require(on(start, whole));
    }
    return line as Thing<"line">;
  }

  protected axis(letter: string): Thing<"line"> {
    const line = this.story.get("line", `O${letter}`);
    line.data ??= { at: vec3(0, 0, 0), along: AXES[letter as "x"] };
    return line;
  }

  private planeOf(names: string): Thing<"plane"> {
    const { story } = this;
    const corners = this.points(names);
    const plane = story.get("plane", names);
    if (plane.isOpen) {
      story.equate(plane, planeThrough(corners[0]!, corners[1]!, corners[2]!));
      const isFace = story.shapes.some((shape) => corners.every((corner) => shape.corners.includes(corner)));
      if (!isFace) for (const more of corners.slice(3)) story.require(on(more, plane));
    }
    story.shape({ corners, isSolid: false });
    return plane;
  }

  private made = (mark: string): Thing | null =>
    this.data[Number(mark.slice(1, -1))]?.(this.story.letter) ?? null;

  /** "u = (1; 2; 3)" is a vector, "d: x = 1 + t; …" a line. */
  private kindBehind(end: number): Kind | undefined {
    if (next(IS_VECTOR, this.cursor.text, end)) return "vector";
    const found = next(NAMED_DATA, this.cursor.text, end);
    const kind = found && this.made(found.mark)?.kind;
    return kind === "point" ? "vector" : kind;
  }

  /** An equation without a name. */
  protected unnamedData(): Things | null {
    const { story, cursor } = this;
    const found = cursor.take(BARE_DATA);
    if (!found) return null;
    story.use(found.mark);
    const made = this.made(found.mark);
    if (!made) story.refuse(`no equation of a figure: ${found.mark}`);
    if (!made || isKind(made, "point")) return null;
    story.tell(made);
    story.ask(made);
    return [story.add(made)];
  }

  /** "điểm ⟨0⟩", "hai điểm ⟨0⟩ và ⟨1⟩" */
  protected placed = (most: number): Things =>
    this.readList(() => {
      const { story, cursor } = this;
      const mark = cursor.take(BARE_DATA)?.mark;
      const known = mark && (this.byMark.get(mark) ?? this.made(mark));
      if (!known || !isKind(known, "point")) return null;
      this.byMark.set(mark, known);
      story.use(mark);
      story.tell(known);
      return story.add(known);
    }, most);

  /** What has no name is known by its numbers. */
  private readonly byMark = new Map<string, Thing>();
  protected dataAgain(kind: Kind): Thing | null {
    const known = this.byMark.get(this.cursor.see(DATA)?.mark ?? "");
    // What was taken back isn't known.
    const isThere = known?.kind === kind && this.story.things.includes(known);
    return isThere && this.cursor.take(DATA) ? known : null;
  }

  /** "⟨2⟩" right behind a thing, or after "có phương trình". */
  takeData(thing: Thing): boolean {
    const { story, cursor } = this;
    // "Đường cao vẽ từ B có phương trình ⟨2⟩": the equation isn't that of B.
    const ahead = cursor.see(DATA);
    const { kind } = (ahead && this.made(ahead.mark)) ?? thing;
    if (kind !== thing.kind && !(kind === "point" && isKind(thing, "vector"))) return false;
    const found = cursor.take(DATA);
    if (!found && !isKind(thing, "point") && this.take(UNREAD))
      story.refuse("an equation that nobody can read");
    if (!found) return false;
    story.use(found.mark);
    if (thing.name === "") this.byMark.set(found.mark, thing);
    const made = this.made(found.mark);
    if (!made) story.refuse(`no equation of a figure: ${found.mark}`);
    // "Cổng có dạng parabol … Parabol đó có phương trình ⟨0⟩"
    else if (isKind(made, "conic") && !thing.data) story.follow(thing, made);
    else story.equate(thing, isKind(thing, "vector") && isPoint(made) ? vectorTo(made) : made);
    if (made && openParts([made]).size === 0) story.tell(thing);
    return true;
  }
}

/** Of "xy" and "xx'" */
const endsOf = (name: string): readonly string[] =>
  /^[a-z]'?[a-z]'?$/.test(name) ? (name.match(/[a-z]'?/g) ?? []) : [];

/** Not "bạn An", "An đứng tại M" */
const RAY = phrase`
  (?<!(?:[Bb]ạn|[Nn]hà|[Cc]ô|[Tt]hầy|[Cc]hị|[Aa]nh|[Ee]m|[Cc]hú|[Bb]ác|(?:[Cc]abin|[Xx]e|[Tt]àu|[Tt]huyền|[Nn]hà|[Dd]iều|[Bb]óng|trí) của) )
    (?!Em \p{Lu}\p{Ll}|An(?!\p{L}|(?<=(?:tia|thẳng|cạnh|Am,|Am và) An)))
    ${named("name", "[A-Z][mntuvxyz]'?|(?<=tia(?: [A-Z][a-z]'?(?:,| và(?: tia)?))? )[A-Z][a-ln-s]'?|(?:xy|ab|zt|mn|uv)|(?<same>[a-z])\\k<same>'|[a-z]'[a-z]'")}${END}
    (?!~(?!đi qua)(?:đứng|ngồi|đi|chạy|đang|muốn|nhìn|bơi|đạp)(?!\p{L}))
`;
const AXIS = phrase`O${named("axis", "[xyz]")}${END}`;
const AXIS_WORD = say`
  (?:(?:trục )?(?=hoành|tung)|(?:(?<=trục )|trục )(?=cao))${named("axis", "[hHtTcC]")}(?:oành|ung|ao)${END}(?! độ)
`;
const SEGMENT = phrase`${run("ends", 2)}${NO_SUM}`;
/** "góc giữa SB và CD = 60°": that is no length. */
const SECOND_SIDE = phrase`
  (?<=(?:và|với)~(?:cạnh~)?|đường thẳng~|(?:hai (?:đường thẳng|cạnh)|giữa|bởi) ${LABEL}${LABEL},~)${run("ends", 2)}
    (?=~=)
`;
export const PLANE = phrase`\(~(?:O${named("axes", PLANE_AXES)}|${run("corners", 3, 8)})~\)`;
/** "đường tròn (ABC)" */
const THROUGH_THREE = phrase`\(~${run("corners", 3)}~\)`;
const BARE_PLANE = phrase`(?:O${named("axes", PLANE_AXES)}${END}|${run("corners", 3, 4)})`;
const IS_BALL = say`
  (?:(?:,|và) \(${LABEL}\) )?(?:lần lượt )?là (?:(?:một|hai) )?(?:mặt|khối|hình) cầu${END}
`;
/** "lớp (A)" is no circle. */
const BRACKETED = phrase`(?<!(?:lớp|nhóm|tổ|loại|bảng) )\(~${named("name", `(?:${PLANE_LETTER}|${LINE_LETTER})`)}~\)`;
const SMALL = phrase`${named("name", LINE_LETTER)}`;
/** "Từ O vẽ a' // a": no number stands so. */
const TO_LINE = /(?:cắt|song song với|vuông góc với|\/\/|⊥)\s*$/u;
const RELATES = phrase`
  ~(?:
    //|∥|⊥|⊂|là (?:giao tuyến|(?:một )?đường thẳng|hình chiếu)
    |(?:nằm trong|cắt|song song với|vuông góc với) (?:mặt phẳng )?\(${PLANE_LETTER}\)
    |(?:(?:,|và) ${LINE_LETTER} )?(?:chéo|cắt|song song(?: với)?|vuông góc(?: với)?) nhau
  )
`;
const LARGE = phrase`${named("name", PLANE_LETTER)}${END}`;
const POINT = phrase`${named("name", LABEL)}${END}${NO_SUM}`;
const DATA = say`(?:(?:có |với |là )?(?:phương trình|tọa độ)(?: (?:chính tắc|tham số|tổng quát|là)){0,3} :?|:|=)?~${MARK}`;
/** "(P): x² + xy = 1" */
const UNREAD = say`(?::(?! ?${LABEL}${LABEL}${END})|có phương trình)(?: là)?(?=[^.;:⟨]{0,60}=)`;
const NAMED_DATA = phrase`~[:=]?~${MARK}`;
const IS_VECTOR = say`(?:~(?:,|và)~[a-z]\d?)?~là (?:(?:một|các|hai) )?vectơ${END}(?! (?:chỉ|pháp))`;
const BARE_DATA = phrase`${MARK}`;
