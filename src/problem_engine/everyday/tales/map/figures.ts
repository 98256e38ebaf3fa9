/** What a story says as books do: triangles, bisectors and halves. */
import { PERSON } from "../../../front/wordings/people";
import { phrase } from "../../../text/phrase";
import { namesIn } from "../../../text/say";
import { areSame, real, type Spot } from "../scene";
import type { Word } from "../words";
import { degreesOf } from "./atlas";
import { isPoint } from "./beings";
import type { Clause } from "./clause";
import { type Acts, type Desk, Topic } from "./topic";

const ALONG_BISECTOR = /,? theo (?:tia|đường) phân giác (?:của )?góc ([A-Z]{3})(?!\p{L}),?/u;
const FIGURE = /^(?:tam giác|tứ giác|hình (?!\p{Lu})\p{L}+(?: \p{L}+)?)$/u;
/** "Góc nào của tam giác ABC là góc vuông?" */
const TRAIT = /^(?:vuông|cân|nhọn|tù)$/u;
/** Words of a clause that only speaks of geometry, beside names and sizes */
const PURE = new Set(
  (
    "gọi kẻ vẽ lấy hạ dựng là trung điểm hình chiếu giao tia phân giác đường thẳng cao tuyến trực của trên thuộc cạnh đoạn với vuông " +
    "góc song nằm nhận làm đối tại cắt nhau nửa các hai lần lượt từ đối xứng qua kéo dài về phía thêm một tiếp tròn chính giữa cung và ="
  ).split(" "),
);
const IS_NAME = /^(?:(?:[A-Z]['′]?\d?){1,3}|[A-Z][x-z]|\([A-Z]\)|\d[\d,]*|[cdk]?m)$/u;
const BY_GEOMETRY =
  /cắt (?:nửa )?đường tròn|phân giác|trung tuyến|trung trực|đối xứng|kéo dài|giao điểm|tiếp tuyến|chính giữa của cung|nằm giữa|tia đối|nhận/u;
/** "rồi", "Bác Lâm", "tổ 2" */
const WHO_DOES = phrase`^(?:(?:rồi|và|thì|sao cho|${PERSON}) |(?!Trên|Kéo|Từ|Qua|Lấy)\p{Lu}\p{Ll}+ )*`;
const SAYS_GEOMETRY =
  /^(?:tiếp tuyến(?: chung(?: ngoài| trong)?)?|nửa đường tròn|phân giác|trung tuyến|đường cao|trung trực|giao điểm|đối xứng|trọng tâm|trực tâm|kéo dài|tia đối|đồng dạng)$/u;
/** "truyền hình", "gần nhất" */
const TELLS_NOTHING = /^(?:hình|nhất|tổng|lực|đường chéo)$/u;

const BOUNCES = /(?<!\p{L})(?:bi|bóng)(?!\p{L})[^.;]* (?:bật|dội|nảy) (?:lại|ra|trở)/u;
const ON_RAY = /(?<!\p{L})([A-Z]) (?:nằm |ở )?(?:trên|thuộc) tia đối của tia [A-Z]{2}(?!\p{L})/gu;
/** "hình chữ nhật MNPQ với M, N thuộc AB" */
const SAID_ASIDE =
  /,? (?:với|trong đó|sao cho|có) ((?:[A-Z](?:, | và ))*[A-Z] (?:cùng |nằm )?(?:thuộc|trên) (?:đoạn |cạnh )?[A-Z]{2})(?=[,.;])/gu;
/** "góc BSC = 40° nhận SH làm tia phân giác" */
const HALVED = /góc ([A-Z]{3})( = [\d,]+°)? (?:nhận|lấy) ([A-Z]{2}) làm (?:tia |đường )?phân giác/gu;
const NEXT = /^(?:liền nhau|kề nhau|liên tiếp|liền|kề)$/u;
const OUTSIDE = /(?<!\p{L})([A-Z]) (?:ở|nằm) (?:phía )?(?:trên|bên ngoài|phía ngoài)(?=[,.;])/u;
const MIDDLE = /(?<!\p{L})trung điểm ([A-Z]) của (?:\p{Ll}+ ){0,3}([A-Z]{2})(?!\p{L})/gu;

const CENTRE = /(?<!\p{L})([A-Z]) là tâm(?!\p{L})/u;

const NAME = "(?:[A-Z]['′]?\\d?){1,3}(?!\\p{L})";
/** "Gọi D, E lần lượt là …", "trung điểm của BC, CA và G là …", "… song song với AB, lần lượt cắt AC tại D" */
const BEGINS_LIST = new RegExp(
  `^(?:(?:rồi|và|từ|qua|gọi|lấy|kẻ|vẽ|hạ|điểm|các|hai|ba|đường|thẳng) )*${NAME},$`,
  "iu",
);
const GOES_ON = new RegExp(`^(?:${NAME}(?:,| và ${NAME})|(?:chúng )?(?:lần lượt )?cắt )`, "u");
/** A comma within a list parts no clauses. */
function clausesOf(text: string): readonly string[] {
  const clauses: string[] = [];
  for (const part of text.split(/(?<=[,;:()])\s+|\s+(?=(?:rồi|sao cho) )/u)) {
    const last = clauses.at(-1);
    if (last?.endsWith(",") && (BEGINS_LIST.test(last) || GOES_ON.test(part)))
      clauses[clauses.length - 1] = `${last} ${part}`;
    else clauses.push(part);
  }
  return clauses;
}

export class Figures extends Topic {
  constructor(
    desk: Desk,
    private readonly clause: Clause,
  ) {
    super(desk);
  }

  /** "rồi kéo dài AO thêm một đoạn OC = OA", "OM là tia phân giác của góc BOC": as geometry says it */
  cutGeometry(text: string): string {
    if (text.includes("?")) return text;
    // "đi từ R theo tia phân giác của góc SRT tới điểm D"
    const [said, angle] = ALONG_BISECTOR.exec(text) ?? [];
    if (said && angle) {
      const { atlas } = this;
      const [, corner] = namesIn(angle);
      atlas.tells(() => {
        const way = atlas.rays.find(
          ({ base, end }) => real(base).name === corner && !angle.includes(real(end).name ?? "-"),
        );
        return way ? `${atlas.names([way.base, way.end])} là phân giác của góc ${angle}` : "";
      });
      return this.cutGeometry(text.replace(said, ""));
    }
    // "móc vào đinh E ở phía trên" of a frame ABCD
    const [, outside] = OUTSIDE.exec(text) ?? [];
    if (outside)
      this.atlas.tells(() =>
        this.table?.includes(outside) === false ? `${outside} nằm ngoài ${this.table}` : "",
      );
    // "Minh đứng ở C trên tia đối của tia MB"
    const plain = text
      .replace(ON_RAY, (said: string, name: string) => {
        this.atlas.tells(() => said);
        return name;
      })
      .replace(SAID_ASIDE, (_, fact: string) => {
        this.atlas.tells(() => fact);
        return "";
      })
      .replace(HALVED, (_, angle: string, size: string, line: string) => {
        this.atlas.tells(() => `${line} là tia phân giác của góc ${angle}`);
        return `góc ${angle}${size}`;
      });
    const isPure = (clause: string) =>
      clause.split(/[,;]?\s+/u).every((word) => PURE.has(word.toLowerCase()) || IS_NAME.test(word));
    const left = clausesOf(plain).filter((clause) => {
      const told = clause.replace(/[\s,;:().]+$/u, "").replace(WHO_DOES, "");
      if (!BY_GEOMETRY.test(told) || !isPure(told)) return true;
      this.atlas.tells(() => told);
      return false;
    });
    return left.join(" ");
  }

  /** "Chứng minh rằng van nước đặt tại trung điểm I của đoạn ống BC …": what a claim speaks of is there. */
  tellMiddles(claim: string): void {
    // "Vì sao O là tâm của chiếc đĩa?"
    const { round } = this.atlas.beings;
    const [, centre] = CENTRE.exec(claim) ?? [];
    if (centre && round && !real(round.spot).name)
      this.atlas.scene.merge(round.spot, this.atlas.scene.spotOf(centre));
    for (const [, name, ends] of claim.matchAll(MIDDLE))
      this.atlas.tells(() => `${name} là trung điểm của ${ends}`);
  }

  /** "góc A bằng 75°" */
  readAngleAt({ text }: Word): boolean {
    const { focus, atlas } = this;
    const name = focus.words[focus.at + 1];
    const size = focus.words.slice(focus.at + 2, focus.at + 4).find(({ sign }) => sign === "turn");
    if (text !== "góc" || name?.sign !== "name" || !size) return false;
    const { text: corner } = name;
    const ends = [...this.atlas.text.matchAll(/(?<!\p{L})([A-Z])([A-Z]) =/gu)].flatMap(([, one, other]) =>
      one === corner ? other! : other === corner ? one! : [],
    );
    const [one, other, more] = [...new Set(ends)];
    // "AC = 6 m, BC = 8 m và góc C bằng 60°"
    const isAlone = atlas.beings.corners.length === 0 && one && other && !more;
    atlas.tells(() => `góc ${isAlone ? `${one}${corner}${other}` : corner} = ${degreesOf(size.value!)}`);
    focus.at = focus.words.indexOf(size) + 1;
    return true;
  }

  /** "Ba thành phố X, Y, Z tạo thành một tam giác vuông tại X" */
  private readFigure({ text }: Word): void {
    const { atlas, focus } = this;
    const { open } = focus;
    if (
      focus.isAsked ||
      focus.isYesNo ||
      (focus.isQuestion &&
        (text === "tỉ số" || (FIGURE.test(text) && this.asksSize) || (TRAIT.test(text) && !this.asksSize)))
    )
      return;
    const corners = focus.about.filter(isPoint);
    const isKnown = /^(?:đều|vuông|cân|nhọn|tù)/u.test(focus.words[focus.at]?.text ?? "");
    const isArea = focus.words[focus.at - 2]?.text === "diện tích";
    if (text === "bằng nhau" && isArea) this.halve();
    // "năm que dài bằng nhau ghép thành ngũ giác đều"
    else if (
      text === "bằng nhau" &&
      this.isRegular &&
      corners.length > 0 &&
      corners.every((one) => !real(one.spot).name || atlas.beings.corners.includes(one))
    )
      return;
    // "Khoảng cách giữa hai bậc liền nhau đều bằng nhau"
    else if (text === "bằng nhau" && focus.isMeasured && this.lines.rows.last.length > 2 && this.areNext())
      this.lines.rows.space();
    else if (text === "bằng nhau" && open.length > 1)
      atlas.tells(() => open.map(({ base, end }) => atlas.names([base, end])).join(" = "));
    else if (FIGURE.test(text) && corners.length > 2) {
      this.clause.words = [() => `Cho ${text} ${atlas.names(corners.map(({ spot }) => spot))}`];
      this.clause.isGeometry = true;
    } else if (SAYS_GEOMETRY.test(text)) this.clause.isGeometry = true;
    else if (/^(?:quay quanh|xoay)$/u.test(text)) this.lines.hinges.turn(this.lines.named[0]);
    // "khu đất hình tam giác tạo bởi ba con đường"
    else if (!(text === "tam giác" && !isKnown) && !TELLS_NOTHING.test(text))
      focus.lose(`${text} of nobody knows what`);
  }

  /** "Cạnh bên của hình thang dài bao nhiêu?" */
  private get asksSize(): boolean {
    return this.focus.words.some(({ sign }) => sign === "asked");
  }
  private areNext = (): boolean => this.focus.words.some(({ text }) => NEXT.test(text));

  /** "đắp bờ AM để chia ruộng thành hai phần có diện tích bằng nhau": as many parts of the side, one as long as the other */
  private halve(): void {
    const { atlas, focus } = this;
    const { corners } = atlas.beings;
    atlas.tells(() => {
      const isCorner = (spot: Spot) => corners.some((one) => areSame(one.spot, spot));
      const all = atlas.rays.filter(({ base, end }) => isCorner(base) && !isCorner(end));
      const ways = all.filter(({ end }, i) => all.findIndex((own) => areSame(own.end, end)) === i);
      const [way, more] = ways;
      if (!way || corners.length !== 3) focus.lose("halves of nobody knows what");
      const side = corners.filter(({ spot }) => !way || !areSame(spot, way.base)).map(({ spot }) => spot);
      if (more) {
        const row = [side[0]!, ...ways.map(({ end }) => end), side[1]!];
        return row
          .slice(1)
          .map((end, i) => atlas.names([row[i]!, end]))
          .join(" = ");
      }
      return way ? `${atlas.name(way.end)} là trung điểm của ${atlas.names(side)}` : "";
    });
  }

  /** A ball that bounces off a cushion stays on its table. */
  table: string | undefined;
  /** The last figure has equal sides. */
  isRegular = false;
  hasBounced = false;
  keepInside(): void {
    const { atlas, table } = this;
    // "đánh bi tới N trên cạnh CD rồi bi bật lại"
    const hasBounced = this.hasBounced || BOUNCES.test(atlas.text);
    if (hasBounced) this.bounce();
    if (!table || !hasBounced) return;
    const isOn = (spot: Spot) =>
      atlas.beings.all.some(({ line }) => line?.on.some((one) => areSame(one, spot)));
    const inside = () =>
      atlas.rays
        .flatMap(({ who, base, end }) => (who ? [base, end] : []))
        .filter((spot) => real(spot).name && !isOn(spot));
    atlas.tells(() => {
      const names = [...new Set(inside().map(atlas.name))].filter((name) => !table.includes(name));
      return names.length > 0 ? `${names.join(" và ")} nằm trong ${table}` : "";
    });
  }

  /** It leaves a cushion as it came, on the other side. */
  private bounce(): void {
    const { rays, beings, names, tells, text } = this.atlas;
    if (/góc [A-Z]{3} = góc|∠[A-Z]{3} = ∠/u.test(text)) return;
    for (const came of rays) {
      const left = rays.find((ray) => ray.who && ray.who === came.who && areSame(ray.base, came.end));
      const cushion = beings.all.find(({ line }) => line?.on.some((spot) => areSame(spot, came.end)))?.line;
      const [one, other] = cushion?.ends ?? [];
      if (left && one && other && ![one, other].some((end) => areSame(end, came.end)))
        tells(() => `góc ${names([came.base, came.end, one])} = góc ${names([left.end, came.end, other])}`);
    }
  }

  readonly acts: Acts = {
    halves: () => this.halve(),
    common: ({ text }) => {
      const { atlas, lines } = this;
      const [line] = lines.named;
      if (line) this.clause.words = [() => `${atlas.lineName(line)} là ${text}`];
      this.clause.isGeometry = true;
    },
    geometry: (word) => this.readFigure(word),
  };
}
