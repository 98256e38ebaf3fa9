/** Everyday bodies as a figure: in true proportion, on the ground, without names. */
import { add, dot, scale, type Vec3, vec3 } from "../../../common/vec3";
import { buildScene3d } from "../../space_figure/build";
import { type SpaceFigureCode, writeFigureCode3d } from "../../space_figure/write-3d";
import type { Intent3d } from "../../space_model/intents3d";
import { DEFAULT_VIEW_3D, towardsViewer } from "../../space_model/view";
import { anyCase, first, named, rewrite } from "../../text/phrase";
import { note } from "../../text/trace";
import { withoutClaims } from "../tales/claims";
import { aboveWater, withContent } from "./contents";
import { isLeg } from "./counted";
import { formed } from "./formed";
import { lostSizes } from "./lost-sizes";
import { CUT_CROSS, STUCK, TILTED, WEDGE } from "./marks";
import { type Body, IDLE, readBodies } from "./read";
import { COMPARED, FILLED_TO } from "./shares";
import { type Mark, type Piece, reachOf, type Solid } from "./solids";
import { standTogether } from "./stand";
import { ALONG_SIDE, type Kind } from "./words";

/** How long the figure is, in its own units */
const SIZE = 4;
/** What is smaller can't be seen beside the others. */
const SPECK = 0.02;
/** Longer things would be no more than a line, lower ones a sheet. */
const SLIMMEST = 7;
/** What lies is seen from its end. */
const LONGEST = 3;

/** Nearer corners have no room for their letters. */
const CROWDED = 0.4;
const LETTERS = "ABCDEFGH";
const AXIS_LETTERS = "OIJKL";
const keyOf = ({ x, y, z }: Vec3): string => [x, y, z].map((at) => Math.round(1000 * at)).join(" ");
/** The point of a solid so high over its foot */
const upIn = ({ solid, at, isTurned, lies }: Piece, z: number): Vec3 =>
  add(at, lies ? vec3(z, 0, 0) : vec3(0, 0, isTurned ? solid.height - z : z));

/** As in books: the corners of what stands alone, and the ends of cones and cylinders on one axis */
function lettersOf(pieces: readonly (Piece | Mark)[], scale: Vec3): ReadonlyMap<string, string> {
  const solids = pieces.flatMap((piece) => ("solid" in piece ? piece : []));
  const [{ solid }, ...others] = solids as [Piece, ...Piece[]];
  const isClear = pieces.every((piece) => "solid" in piece || "face" in piece);
  const holdsBalls = others.every((other) => other.solid.form === "ball");
  if (solid.form === "flat" && isClear && holdsBalls && solid.corners.length <= 2 * solid.base) {
    const { corners, base } = solid;
    const [one, other] = corners as [Vec3, Vec3];
    // Those of a pencil would lie on each other.
    if (Math.hypot((one.x - other.x) * scale.x, (one.y - other.y) * scale.y) < CROWDED) return new Map();
    const letterOf = (i: number) =>
      i >= base && corners.length < 2 * base
        ? `S${"'".repeat(i - base)}`
        : `${LETTERS[i % base]}${i < base ? "" : "'"}`;
    return new Map(
      corners.map(({ x, y, z }, i) => [keyOf(add(upIn(solids[0]!, z), vec3(x, y, 0))), letterOf(i)]),
    );
  }
  const isOnAxis = ({ solid, at, lies }: Piece) =>
    (solid.form === "round" || (solid.form === "ball" && solid.isHalf)) && !lies && at.x === 0 && at.y === 0;
  if (solids.length > 3 || !solids.every(isOnAxis)) return new Map();
  const ends = solids.flatMap((piece) => {
    const centre = { at: upIn(piece, 0), isTip: false };
    if (piece.solid.form !== "round") return [centre];
    return [centre, { at: upIn(piece, piece.solid.height), isTip: piece.solid.high === 0 }];
  });
  const places = new Map(ends.map(({ at }) => [keyOf(at), at.z]));
  const isTip = (key: string) => ends.every((end) => keyOf(end.at) !== key || end.isTip);
  const order = [...places.keys()].toSorted((one, other) => places.get(one)! - places.get(other)!);
  const [tips, centres] = [order.filter(isTip), order.filter((key) => !isTip(key))];
  if (solid.form === "round" && solid.high > 0 && solid.low !== solid.high && solids.length === 1)
    return new Map(ends.map(({ at }, i) => [keyOf(at), `O${"'".repeat(i)}`]));
  return new Map([
    ...tips.map((key, i) => [key, `S${"'".repeat(i)}`] as const),
    ...centres.map((key, i) => [key, AXIS_LETTERS[i]!] as const),
  ]);
}

class Sketch {
  readonly steps: Intent3d[] = [];
  /** What only the language of figures can say */
  readonly arcs: string[] = [];
  private count = 0;
  private readonly called = new Set<string>();
  /** Where a stick may begin */
  private readonly corners = new Map<string, string>();

  constructor(
    private readonly scale: Vec3,
    private readonly letters: ReadonlyMap<string, string>,
  ) {}

  add(piece: Piece | Mark): void {
    if ("solid" in piece) this.addSolid(piece);
    else if ("line" in piece) this.addLine(...piece.line);
    else if ("spot" in piece) this.addSpot(piece.spot);
    else if ("ring" in piece)
      this.steps.push({ op: "circle", center: this.point(piece.at), radius: piece.ring * this.scale.x });
    else this.steps.push({ op: "polygon", vertices: piece.face.map((corner) => this.point(corner)) });
  }

  /** Where somebody is: beside the ends of an axis, and in the place of the letters of corners */
  private addSpot(place: Vec3): void {
    this.point(
      place,
      [...LETTERS].find((letter) => !this.called.has(letter)),
    );
  }

  private point(place: Vec3, letter = this.letters.get(keyOf(place))): string {
    if (letter && this.called.has(letter)) return letter;
    this.count += 1;
    const name = letter ?? `v${this.count}`;
    if (letter) this.called.add(letter);
    const [x, y, z] = [place.x * this.scale.x, place.y * this.scale.y, place.z * this.scale.z];
    const constraint = { kind: "free", x, y, z } as const;
    this.steps.push({ op: "add-point-3d", name, constraint, visible: !!letter });
    return name;
  }
  private addLine(one: Vec3, other: Vec3, isDashed?: boolean): void {
    const ending = (end: Vec3) => this.corners.get(keyOf(end)) ?? this.point(end);
    const [from, to] = [ending(one), ending(other)];
    this.steps.push({ op: "connect", from, to, ...(isDashed && { isDashed }) });
  }

  private addSolid(piece: Piece): void {
    const { solid, isTurned, isHole } = piece;
    const up = (z: number) => upIn(piece, z);
    if (piece.isThin) this.addLine(up(0), up(solid.height));
    else if (solid.form === "ball" && piece.lies) this.addRoundEnd(piece.at, solid.radius, isTurned ? -1 : 1);
    else if (solid.form === "ball") {
      const middle = up(solid.isHalf ? 0 : solid.radius);
      const [center, surfacePoint] = [this.point(middle), this.point(add(middle, vec3(solid.radius, 0, 0)))];
      const half = isTurned ? "lower" : "upper";
      this.steps.push({ op: "sphere", center, surfacePoint, ...(solid.isHalf && { half }) });
    } else if (solid.form === "round") {
      const [baseCenter, top] = [this.point(up(0)), this.point(up(solid.height))];
      const [radius, topRadius] = [solid.low * this.scale.y, solid.high * this.scale.y];
      if (topRadius === 0) this.steps.push({ op: "cone", baseCenter, apex: top, radius });
      else
        this.steps.push({
          op: "cylinder",
          baseCenter,
          topCenter: top,
          radius,
          topRadius,
          ...(isHole && { isHole }),
        });
    } else if (solid.form === "vault") this.addVault(solid, up, isTurned ? -1 : 1);
    else {
      const vertices = solid.corners.map(({ x, y, z }) => {
        const place = add(up(z), vec3(x, y, 0));
        const name = this.point(place);
        this.corners.set(keyOf(place), name);
        return name;
      });
      this.steps.push({ op: "hull", vertices, base: solid.base });
    }
  }

  /** Half a ball at the end of a tank that lies: its outline, as it is seen */
  private addRoundEnd(at: Vec3, radius: number, side: 1 | -1): void {
    const { x, y, z } = towardsViewer(DEFAULT_VIEW_3D);
    const unit = (way: Vec3) => scale(way, 1 / Math.hypot(way.x, way.y, way.z));
    const [far, edge] = [unit(vec3(y * y + z * z, -x * y, -x * z)), unit(vec3(0, z, -y))];
    const [one, tip, other] = [edge, scale(far, side), scale(edge, -1)].map((way) =>
      this.point(add(at, scale(way, radius))),
    );
    const centre = this.point(at);
    this.arcs.push(`cung ${centre} ${one} ${tip}`, `cung ${centre} ${tip} ${other}`);
  }

  /** Of a tunnel or a trough both ends, its edges, and its outline; what faces away is dashed. */
  private addVault(
    { radius, walls, length }: Extract<Solid, { form: "vault" }>,
    up: (z: number) => Vec3,
    rise: 1 | -1,
  ): void {
    const viewer = towardsViewer(DEFAULT_VIEW_3D);
    const place = (x: number, end: number, z: number) => add(up(z), vec3(x, (end * length) / 2, 0));
    /** At this angle the round side turns away. */
    const turn = rise > 0 ? Math.PI - Math.atan(viewer.x / viewer.z) : Math.atan(viewer.x / viewer.z);
    const onArc = (angle: number, end: number) =>
      place(radius * Math.cos(angle), end, walls + radius * Math.sin(angle));
    const isHidden = (end: number, way: Vec3) => end < 0 && dot(way, viewer) < 0;
    for (const end of [-1, 1]) {
      this.addLine(place(-radius, end, 0), place(radius, end, 0), isHidden(end, vec3(0, 0, -rise)));
      for (const side of walls ? [-1, 1] : [])
        this.addLine(
          place(side * radius, end, 0),
          place(side * radius, end, walls),
          isHidden(end, vec3(side, 0, 0)),
        );
      const centre = this.point(place(0, end, walls));
      const stops = [0, turn, Math.PI / 2, Math.PI].toSorted((one, other) => one - other);
      for (const [i, to] of stops.slice(1).entries()) {
        const middle = (stops[i]! + to) / 2;
        const way = vec3(Math.cos(middle), 0, rise * Math.sin(middle));
        const ends = [stops[i]!, to].map((angle) => this.point(onArc(angle, end)));
        this.arcs.push(`cung ${centre} ${ends.join(" ")}${isHidden(end, way) ? " dut" : ""}`);
      }
    }
    for (const side of [-1, 1])
      this.addLine(place(side * radius, -1, 0), place(side * radius, 1, 0), side < 0 && rise > 0);
    this.addLine(onArc(turn, -1), onArc(turn, 1));
    // On a box it hides two edges of the lid.
    const [left, far, right] = [place(-radius, 1, 0), place(-radius, -1, 0), place(radius, -1, 0)].map(
      (corner) => this.corners.get(keyOf(corner)),
    );
    if (left && far && right && rise > 0) this.arcs.push(`doan ${left} ${far} ${right} dut`);
  }
}

/** A number without a unit, as in books: "chiều cao bằng 6" */
const BARE = "\\d+(?:,\\d+)?(?=~(?:[.;,?)]|$)| và )(?!,\\d)";
/** How bodies stand to one another, or what they look like: that is read in other words, too. */
const UNDERSTOOD = anyCase`
  (?:(?:các |hai |ba )?trục (?:đối xứng )?(?:trùng|chung)|(?:cùng|chung) (?:một )?trục)(?: (?:với )?nhau)?(?!\p{L})
  |(?:cắt|khoét|đục)(?: (?:bỏ|đi|bớt))? (?:ở|tại) (?:một|mỗi|các|bốn|tám) (?:góc|đỉnh)(?!\p{L})
  |(?:gập|gấp|uốn|bẻ)(?: lên| dọc)? (?:vuông góc|theo hai (?:đường (?:thẳng )?|nếp )song song)
  |cạnh (?:góc )?vuông(?: góc)?(?: với nhau)?(?!\p{L})|(?:xếp|đặt|nằm) song song(?: (?:với )?nhau)?(?!\p{L})|${ALONG_SIDE}|tâm[^.;,]{0,20} (?:thẳng hàng|trùng nhau)|(?:mặt|mái) nghiêng(?! (?:với|so|một|góc|\d))
  |(?:nghiêng|tạo|hợp)[^.;,\d]{0,40} góc (?:khoảng )?\d+(?:,\d+)?~(?:°|độ)
  |(?:đối diện|đối xứng)[^.;,]{0,30} qua trục(?: của \p{Ll}+)?(?!\p{L})
  |(?:gắn|quanh)(?: \p{Ll}+){0,2} trục(?: ở)?(?: (?:chính )?giữa)?(?!\p{L})|(?:mặt phẳng )?chứa trục(?!\p{L})
  |(?:đỉnh )?quay (?:về|ra|lên|xuống)[^.;,]{0,20}|(?:quay|lăn)(?: được)? (?:bao nhiêu|mấy|\d+|một) vòng|(?<=cửa[^.;]{0,40}) quay (?=trong)
  |(?:bổ|xẻ|cưa|chẻ|cắt)(?: đôi)? dọc (?:theo |qua )?trục|(?:vách|tấm \p{Ll}+)(?: ngăn)? song song với (?:chiều|cạnh|mặt|thành) \p{Ll}+
  |quay quanh (?:cạnh|mép) đáy|(?:tâm|giữa) (?:trùng|là)(?: với)? (?:tâm|(?:chính )?giữa)(?: (?:của )?mặt)?(?: \p{Ll}+)?
  |(?:mặt cắt|thiết diện)(?: (?:ngang|dọc|đứng))?(?: của(?: \p{Ll}+){1,4}?)? (?:gồm|là|có (?:dạng|hình))(?= (?:một )?(?:nửa )?(?:hình|tam giác))|(?:hai )?(?:vòng|sợi|cánh|chiều|hướng)(?: \p{Ll}+){0,3} vuông góc với nhau
  |(?:theo phương )?vuông góc với (?:(?:hai|một|các|mỗi) )?(?:mặt(?! phẳng)|đáy)(?: \p{Ll}+){0,2}
  |(?:tổng )?số (?!đo)\p{Ll}+(?: \p{Ll}+){0,9} (?:bằng|là) \d+
  |\(góc giữa[^()]*\)|diện tích (?:của )?(?:mặt cắt|thiết diện)|cách tâm(?= (?:\p{Ll}+ ){0,3}\d)
  |${named("round", "bán kính|đường kính")}(?: đáy)? bằng (?:với )?\k<round>(?: đáy| miệng)?(?: của)? (?=(?:hình|khối|phần)(?!\p{L}))
  |(?<=thành \p{Ll}+ )nghiêng(?= dài)|(?:cùng|chung|đồng) tâm(?!\p{L}| [A-Z])
  |(?:tăng|giảm)(?: (?:lên|đi|thêm))? (?:gấp )?(?:đôi|\p{Ll}+ lần|\d+ lần)(?!\p{L})
  |(?:được )?cắt (?:bỏ|đi|bớt) (?:phần )?(?:đỉnh|chóp|ngọn|đầu)[^.;,]{0,30} song song với (?:mặt )?đáy(?=[^]*cụt)
  |(?<=(?:bể|hồ)[^.;]{0,20}) (?:có )?đáy (?:nghiêng|dốc)(?: đều)?(?=[^]*sâu[^]*sâu)
  |(?:bốn|mỗi|ở|các) góc(?! (?:nhọn|tù))|quạt (?:có )?góc \d+~(?:°|độ)|quay(?: một vòng)? quanh (?:một )?cạnh góc vuông
  |góc (?:(?:ở|tại) (?:đỉnh|tâm)|giữa [^.;,\d]{3,40})(?: (?:là|bằng))? \d+(?:,\d+)?~(?:°|độ)
`;
/** What is asked tells nothing, unless somebody cuts or turns something for it. */
const ASKED = anyCase`
  (?:(?<!\p{L})(?:hỏi|tính|tìm|xác định|so sánh|giải thích|vì sao|viết)(?!\p{L})|(?<=[.;!?]~)(?=[^.;?!\d]{3,200} bao (?:nhiêu|xa|lâu)(?!\p{L})))
    (?![^.;?!]{0,200}(?:thiết diện|mặt cắt|mặt phẳng|cắt|quay|nghiêng (?:\p{Ll}+ ){1,3}(?:thì|để)))
    [^.;?!]{0,300}?(?=,? (?:biết|khi|nếu|sau khi) [^.;?!]{0,99}\d|[.;?!]|$)
`;
/** Words that tell more of a figure than what bodies it has and how large they are */
const MORE_TOLD = anyCase`
  (?<!\p{L})(?:
    (?<!tháp )nghiêng|bên (?:hông|sườn)|phình|thắt eo|thiết diện|mặt cắt|cắt (?:đi|bớt|rời|bởi|qua|nhau|mặt|hình|khối)
    |mặt phẳng(?! (?:nằm )?ngang)|(?:hai|khác) phía|(?<!con )quay|lật ngược|theo hai cách|đường chéo|song song
    |vuông góc|cung|dây (?:cung|AB)
    |parabol|elip|đồ thị|hàm|tọa độ|tiếp tuyến|ngoại tiếp
    |phần tư (?:của )?(?:một )?(?:hình|khối|mặt) (?:trụ|cầu|nón)
    |trục(?! lăn)
    |(?<!(?:tủ|kệ|ghế) )góc(?! vuông)
    |tâm(?! (?:của )?(?:(?:hai|mỗi|một|các) )?(?:mặt|đáy))
    |(?<!(?:khoét|đục|tiện|khoan|đào|lõm|rỗng)[^]{0,200})đỉnh (?:là|trùng(?: với)?|(?:nằm |đặt )?(?:ở|tại)) tâm (?:của )?(?:mặt )?đáy
    |nội tiếp(?! (?:trong )?(?:(?:đường|hình) tròn )?(?:mặt )?đáy)
    |gấp (?:đôi|rưỡi|hai|ba|bốn|năm|\d|lên(?! thành))
    |(?:cao|dài|rộng|sâu|kính)(?: \p{Ll}+){0,4} (?:bằng|hơn|kém) (?:một |nửa |\p{Ll}+ phần |\p{Ll}+ lần )*(?:chiều|đường kính|cạnh|nửa|chu vi|\p{Ll}+ phần)
  )(?!\p{L})
  |(?<!\p{L})(?:(?:cao|dài|rộng|sâu|kính|cạnh|sinh|đáy)(?:~(?:=|bằng|là))?|=|bằng|là)~${BARE}
`;
/** Of points, and of sizes: "cao 2a", "bán kính r" */
const NAMES =
  /(?<![\p{L}\d])(?!(?:LED|STEM|PVC|HDPE|PET|THCS|THPT|TP|CLB|UBND|A[0-5])(?!\p{L}))(?:[A-Z]['\d]?){1,8}(?!\p{L})|(?<![\p{L}\d/])\d*[abhlrx]\d?(?![\p{L}\d)])/u;
/** "Hai chiếc cốc hình trụ A và B": whole things, and no points */
const CALLED = anyCase`
  (?<=(?<!\p{L})(?:cốc|bình|hộp|thùng|lon|bể|chai|lọ|loại|khối|vật|công ty|cửa hàng)(?: (?:hình|khối) \p{Ll}+(?: \p{Ll}+)?)?) [AB](?:(?:,| và) B)?(?![\p{L}\d'])
`;
/** "cắt ở bốn góc bốn hình vuông cạnh x": as large as that is best */
const OPEN_CUT = anyCase`(?<!\p{L})gọi [^.;?]{3,50} là [a-z](?!\p{L})(?: \([^()]*\))?|theo [a-z](?!\p{L})|(?:cạnh|bằng) (?:bằng |là )?x(?!\p{L})(?: \(?cm\)?)?|(?<!\p{L})[Tt]ìm x(?!\p{L})|lớp \d+[a-z]\d?|(?:hình )?chữ [acuv](?!\p{L})`;

/** "hai khối hộp chồng lên nhau: khối dưới dài 2 m, …, khối trên dài 1,4 m": the second is told by itself. */
function withoutNext(body: Body, _: number, all: readonly Body[]): Body {
  const others = all.filter(
    ({ kind, count, high }) => kind === body.kind && count === 1 && high !== undefined,
  );
  return body.count > 1 && others.length === body.count - 1 ? { ...body, count: 1 } : body;
}

const INTO_ONE = /(?<!\p{L})vào(?: (?:vừa|khít|trong|một|chiếc|cái))*\s*$/iu;

/** "Nếu muốn đặt chiếc cúp vào một hộp cao 20 cm thì có vừa không?": that box is no part of it. */
const WHETHER = anyCase`
  (?<=[.;] )[^.;?]*(?<!\p{L})(?:vào|trong|qua)(?: \p{Ll}+)? một [^.;?]*(?:vừa|lọt|được|đủ)[^.;?]* không~\?
`;
/** "Hộp quà hình lập phương có nắp đậy cao 4 cm": of the form of what it closes */
function asLid(body: Body, _: number, all: readonly Body[]): Body {
  const [closed, more] = all.filter((one) => one.isSure && LIDDED.has(one.kind));
  const isLid = !body.kind && body.sizes.has("height") && body.names.includes("nắp") && closed && !more;
  return isLid ? { ...body, kind: closed.kind === "cylinder" ? "cylinder" : "box" } : body;
}
const LIDDED: ReadonlySet<Kind | undefined> = new Set<Kind>(["cylinder", "cube", "box"]);

/** Nothing where a statement tells more than this, or names points */
export function drawBodies(typed: string): SpaceFigureCode | undefined {
  const stated = withoutClaims(typed);
  const told = rewrite(stated, WHETHER, () => "");
  return (told === stated ? undefined : drawTold(told, 2)) ?? drawTold(stated, 1);
}

/** "hai đầu là hai hình thang cân" of one trough */
const EACH_END = anyCase`
  (?<!\p{L})(?:hai|mỗi) (?:đầu|mặt đầu|đáy)(?: \p{Ll}+)? (?:đều )?(?:là|có dạng) (?:(?:hai|các|những|một) )?(?=(?:hình )?(?:thang|tam giác))
`;
/** "chiếc bánh hình tròn đường kính 30 cm, dày 2 cm" */
const DISC = anyCase`hình tròn(?=[^.;]{0,30},? (?:và )?dày \d)`;

function drawTold(typed: string, least: number): SpaceFigureCode | undefined {
  const thick = rewrite(typed, DISC, () => "hình trụ");
  const ended = rewrite(thick, EACH_END, () => "đáy là ");
  const text = [OPEN_CUT, CALLED].reduce((told, form) => rewrite<string>(told, form, () => ""), ended);
  const rest = [IDLE, ASKED, COMPARED, FILLED_TO, STUCK, CUT_CROSS, WEDGE, UNDERSTOOD, TILTED].reduce(
    (told, form) => rewrite<string>(told, form, () => ""),
    text,
  );
  const more = NAMES.exec(text)?.[0] ?? first(MORE_TOLD, rest)?.text;
  if (more) note(() => `bodies: more is told: "${more}"`);
  if (more) return undefined;
  const told = readBodies(text);
  const made = told && formed(told, text)?.map(withContent).map(withoutNext).map(asLid);
  const whole = made?.find((body) => body.isWhole);
  const isTold = ({ kind, isSure, sizes, lead, content }: NonNullable<typeof told>[number]) =>
    kind &&
    (isSure ||
      content ||
      (made!.some(isLeg) && made!.every((body) => body.sizes.size === 0)) ||
      sizes.size > 0 ||
      // "xếp 6 lon nước vào một khay"
      (kind === "box" &&
        (INTO_ONE.test(lead) || /khít/u.test(text)) &&
        made!.some(({ count }) => count > 1)) ||
      (kind === "rod" && STUCK.test(text)) ||
      (kind === "ball" && /(?:một|hai|ba|bốn|\d) $/iu.test(lead)));
  // "Hình chóp được cắt bỏ phần đỉnh … Phần còn lại là hình chóp cụt": only that is there.
  const isCut = ({ kind, sizes }: NonNullable<typeof told>[number]) =>
    sizes.size === 0 &&
    made!.some((one) => (kind === "cone" ? "frustum" : "stump") === one.kind) &&
    (kind === "cone" || kind === "pyramid") &&
    /cắt (?:bỏ|đi|bớt)/u.test(text);
  const [lowest, ...others] = made?.filter((body) => body !== whole && isTold(body) && !isCut(body)) ?? [];
  const water = [...(whole?.sizes ?? [])].filter(([measure]) => measure === "level" || measure === "gap");
  const parts = lowest ? [{ ...lowest, sizes: new Map([...lowest.sizes, ...water]) }, ...others] : [];
  if (least > 1 && parts.length < least) return undefined;
  const length = whole && (whole.sizes.get("length") ?? whole.sizes.get("height"))?.[0]?.value;
  const bodies = parts[0] || !whole ? parts : [whole];
  const things = standTogether(bodies.map(aboveWater), text, length);
  const all = things.flat();
  const names = () => JSON.stringify(parts.map((body) => [body.kind, ...body.names]));
  if (all.length === 0) note(() => `bodies: nobody knows how they stand, ${names()}`);
  if (all.length === 0) return undefined;
  const lost = lostSizes(made ?? [], all);
  if (lost.length > 0) note(() => `bodies: no line is so long: ${lost.join(", ")} mm`);
  if (lost.length > 0) return undefined;
  const scale = scaleOf(things);
  const isSeen = (piece: Piece | Mark) =>
    !("solid" in piece) ||
    Math.min(
      2 * reachOf(piece.solid)[0] * scale.x,
      2 * reachOf(piece.solid)[1] * scale.y,
      piece.solid.height * scale.z,
    ) > SPECK;
  if (!all.every(isSeen)) return undefined;
  const letters = things.length > 1 ? new Map<string, string>() : lettersOf(all, scale);
  const sketches = things.map((pieces) => {
    const sketch = new Sketch(scale, letters);
    for (const piece of pieces) sketch.add(piece);
    return sketch;
  });
  const [scene, ...beside] = sketches.map(({ steps }) => buildScene3d(steps));
  const { arcs } = sketches[0]!;
  // Beside others its points have other names.
  if (sketches.slice(1).some((sketch) => sketch.arcs.length > 0)) return undefined;
  const drawn = writeFigureCode3d(scene!, beside);
  return { ...drawn, code: [drawn.code, ...arcs].join("\n") };
}

/** True to scale, but for what would be no more than a line or a sheet */
function scaleOf(things: readonly (readonly (Piece | Mark)[])[]): Vec3 {
  const spans = things.map(spanOf);
  const [x = 0, y = 0, z = 0] = [0, 1, 2].map((i) => Math.max(...spans.map((span) => span[i]!)));
  const solids = things.flat().flatMap((piece) => ("solid" in piece ? piece : []));
  const hasBall = solids.some(({ solid }) => solid.form === "ball");
  const isLong = !solids.some(
    ({ solid, lies }) => solid.form === "ball" || (solid.form === "round" && !lies),
  );
  const shrink = (long: number, other: number) =>
    isLong ? Math.min(1, (LONGEST * Math.max(other, z)) / long) : 1;
  const [along, across] = [shrink(x, y), shrink(y, x)];
  const wide = Math.max(x * along, y * across);
  const rise = hasBall ? 1 : Math.min(1, (SLIMMEST * wide) / z) * Math.max(1, wide / z / SLIMMEST);
  const scale = SIZE / Math.max(wide, rise * z);
  return vec3(scale * along, scale * across, scale * rise);
}

/** How far it reaches along each axis */
function spanOf(pieces: readonly (Piece | Mark)[]): readonly [x: number, y: number, z: number] {
  const ends = pieces.flatMap((piece): readonly Vec3[] => {
    if ("line" in piece) return piece.line;
    if ("face" in piece) return piece.face;
    if ("spot" in piece) return [piece.spot];
    if ("ring" in piece)
      return [-1, 1].map((side) => add(piece.at, vec3(side * piece.ring, side * piece.ring, 0)));
    const { solid, at, lies, isTurned } = piece;
    const [x, y] = reachOf(solid);
    const long = solid.form === "ball" && isTurned ? -solid.height : solid.height;
    return lies
      ? [add(at, vec3(0, -x, -x)), add(at, vec3(long, x, x))]
      : [add(at, vec3(-x, -y, 0)), add(at, vec3(x, y, solid.height))];
  });
  const spread = (places: readonly number[]) => Math.max(...places) - Math.min(...places);
  return [spread(ends.map(({ x }) => x)), spread(ends.map(({ y }) => y)), spread(ends.map(({ z }) => z))];
}
