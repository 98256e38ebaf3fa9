/**
 * Poles, towers, tripods, balloons and lamps with their ropes, pegs and observers, told anew as plain geometry: whatever stands on the
 * ground lies in one plane. A sentence is read from left to right: names are spoken of, and what follows is told of them. Where a number,
 * a name or a word of geometry is left over, nobody has understood the scene.
 */

import { sentencesOf } from "../../front/parts/sentences";
import { TASKS } from "../../front/parts/words";
import { NAME_END, POINT, splitPointLabels } from "../../text/labels";
import {
  all,
  cap,
  type Found,
  first,
  listOf,
  named,
  next,
  type Phrase,
  phrase,
  rewrite,
  WORD_END,
  WORD_START,
} from "../../text/phrase";

const LABEL = `${POINT()}${NAME_END}`;
const LABELS = listOf(LABEL, 1);
const PAIR = `${POINT()}${POINT()}${NAME_END}`;
const PAIRS = listOf(PAIR, 1);
const FACE = `(?:${POINT()}){3,6}${NAME_END}`;
/**
 * The last lookahead keeps angles out. In "45°" the digits cannot be taken because of the degree
 * sign, and the digit class in the same lookahead also stops the pattern from falling back to "4".
 */
const SIZE = "\\d{1,5}(?:[.,]\\d{1,3})?(?:√\\d+)?(?:~(?:[cdk]?m|mm|mét)(?![\\p{L}²³/]))?(?!~[°\\d])";
const SIZES = listOf(SIZE, 1);
const ANGLE = "\\d{1,3}(?:[.,]\\d{1,2})?~(?:°|độ(?!\\p{L}))";
const ANGLES = listOf(ANGLE, 1);
/**
 * The plane's name in all told facts, while the rules read "mặt đất" in the story. OVER_GROUND
 * finds the same name again in finished facts, so the two have to change together.
 */
const GROUND = "mặt phẳng (α)";
/**
 * The many words for ground that levelled turns into "mặt đất", the one name the rules look for.
 * Bare "đất" or "nước" counts only after a word of place such as "xuống" or "trên", because
 * elsewhere it may be a material. Up to two words that describe the ground are taken along, so
 * none of them is left behind.
 */
const LEVEL =
  "(?:" +
  "(?:mặt|nền|bãi|khu|mảnh|thửa|sàn|sân) (?:đất|sân|sàn|nền|biển|nước|hồ|cỏ|ruộng|vườn)" +
  "|sân" +
  "|sàn" +
  "|nền" +
  "|(?<=(?:xuống|trên|chạm|với|cách|tới|dưới|góc) )(?:đất|ruộng|vườn|nước)" +
  "|(?:mặt|sàn) (?:bàn|bếp|hè|đường|tàu|thuyền|sông|phố|băng)" +
  "|sàn cầu" +
  "|(?<!(?:nước|trên|miệng \\p{Ll}{2,5}) là [^]{0,200})đáy (?:ao|hồ|bể|sông|biển)" +
  "|miệng (?:ao|hồ|bể|hố|mương|kênh)" +
  "|mặt trên(?= là hình)" +
  "|mái bằng" +
  "|(?<=mái bằng[^]{0,400})mặt mái" +
  "|sân thượng" +
  "|bãi biển" +
  "|quảng trường" +
  ")(?: (?:nhà|sân khấu|khấu|bóng|tennis|trường|đất|vận động|cỏ|phẳng|bằng phẳng|nằm ngang|ngang)){0,2}";
const COUNT = "(?:hai|ba|bốn|năm|sáu|các|những|mỗi|cả|từng)";
const CLASSIFIER = "(?:một|chiếc|cái|con|ngọn|quả|tấm|viên|cây|sợi|đoạn|ngôi)";
/**
 * The lookahead after "cây" keeps "cây cầu", a bridge, from being taken as something that stands
 * upright like a tree.
 */
const STANDING =
  "(?:cột|tháp|trụ|cọc|cây(?! cầu)|sào|gậy|ăng-?ten|hải đăng|tòa|nhà|đài|chòi|tượng|ống khói|cẩu|núi|chung cư|cao ốc|thân cây)";
const OWNER = `(?:${STANDING}|tường|đèn|giá|lều|mái|cờ|cần cẩu)`;
const KINDS =
  "(?:" +
  "cờ" +
  "|điện" +
  "|đèn" +
  "|thép" +
  "|gỗ" +
  "|tre" +
  "|buồm" +
  "|ăng-?ten" +
  "|nhà" +
  "|tháp" +
  "|hải đăng" +
  "|thu lôi" +
  "|phát sóng" +
  "|truyền hình" +
  "|quan sát" +
  "|canh" +
  "|nước" +
  "|đồng hồ" +
  "|chuông" +
  "|cây" +
  "|cẩu" +
  "|thông" +
  "|dừa" +
  "|bàng" +
  "|treo" +
  "|chống" +
  "|đỡ" +
  "|bóng" +
  "|lưới" +
  "|biển" +
  "|vẽ" +
  "|sắt" +
  ")";
/**
 * Words that end a noun phrase. The patterns that skip a few unknown words refuse these, so that a
 * skip cannot run on into the next statement and pick up its labels.
 */
const LINKS =
  "(?:" +
  "là" +
  "|có" +
  "|và" +
  "|với" +
  "|từ" +
  "|đến" +
  "|tới" +
  "|xuống" +
  "|lên" +
  "|sang" +
  "|ra" +
  "|vào" +
  "|trên" +
  "|dưới" +
  "|của" +
  "|cho" +
  "|để" +
  "|thì" +
  "|bằng" +
  "|nhờ" +
  "|bởi" +
  "|cách" +
  "|cao" +
  "|dài" +
  "|nhìn" +
  "|thấy" +
  "|gọi" +
  "|lấy" +
  "|biết" +
  "|sao" +
  "|một" +
  "|trong" +
  "|cùng" +
  "|như" +
  "|theo" +
  "|về" +
  "|qua" +
  "|nối" +
  "|tại" +
  "|ở" +
  ")";
/**
 * Small words that may stand between a thing and its labels, as in "người đứng tại A". CALLED
 * allows up to four of them, and withThings uses the same list to see that a repeated noun is not
 * about to be labelled.
 */
const AT =
  "(?:" +
  "lần lượt" +
  "|đang" +
  "|được" +
  "|đứng" +
  "|đặt" +
  "|nằm" +
  "|đậu" +
  "|đỗ" +
  "|neo" +
  "|bay" +
  "|dừng" +
  "|cắm" +
  "|đóng" +
  "|buộc" +
  "|chôn" +
  "|mọc" +
  "|treo" +
  "|trồng" +
  "|dựng" +
  "|ở" +
  "|tại" +
  "|vị trí" +
  "|điểm" +
  "|chỗ" +
  "|là" +
  "|tên" +
  "|đoạn(?: thẳng)?" +
  ")";
/** "ba cọc A, B, C", "hai người đứng tại A và B", "cột cờ MN" */
const CALLED = phrase`
  ${WORD_START}(?<!(?:chân|gốc|đế|đỉnh|nóc|ngọn|đầu) (?:(?:của )?(?:${COUNT}|${STANDING}) )?)(?:${COUNT} )?
    (?:${CLASSIFIER} ){0,2}
    ${named(
      "noun",
      `(?!(?:${LINKS}|${COUNT}|${AT}|góc|tam|hình|đăng|giữa|vuông|cân|đều|song|thẳng|mặt|đất|tròn
      |bán|kính|giao|phẳng|thành|đo|vẽ|hai|độ|chiều|cạnh|tia|đường|trung|tâm|trọng|đỉnh|đáy|chân|gốc|nóc|ngọn|đầu
      |giác|khoảng|${CLASSIFIER})${WORD_END})\\p{Ll}+`,
    )}
    ${named("more", `(?: (?!(?:${LINKS}|${COUNT}|${AT})${WORD_END})\\p{Ll}+){0,4}`)}(?: ${AT}){0,4} (?:${named("lines", PAIRS)}|${named("names", LABELS)})
    (?!~=)
`;
/**
 * Both strings hold the words for one end of a pole, along with whose end it is. The closing
 * lookahead forbids a match that stops short: in "chân cột" the pattern may not settle for "chân",
 * or a stray "cột" would stay in the sentence after the name is put in.
 */
const [FOOT, TOP] = ["chân|gốc|đế", "đỉnh|ngọn|nóc|đầu|mũi"].map(
  (words) =>
    `
      (?:(?:${COUNT} )?(?:điểm )?(?:${words})(?: (?:của )?(?:(?:${COUNT}|${CLASSIFIER}) )?${OWNER}(?: ${KINDS}${WORD_END}){0,2}| ${COUNT} ${OWNER}| ${KINDS}${WORD_END})?(?: (?:này|đó|ấy))?)
        (?! (?:${OWNER}|${KINDS})${WORD_END})`,
) as [string, string];
/** Of "đứng thẳng hàng với chân tháp tại A" A is no foot. */
const NO_END = "(?<!(?:với|cách|từ|đến|tới|xuống|lên|ra|nhìn|thấy) )";
const IS = "(?:(?: lần lượt)?(?: (?:là|tại|ở))?(?: (?:điểm|các điểm))?)";
/**
 * Feet are found in the whole text before any sentence is read, in four wordings: the foot with
 * its name, the name said to be a foot, a corner where something is planted, and a point of the
 * ground. The constructor uses them to decide which end of a line is down.
 */
const NAMED_FEET = phrase`
  ${WORD_START}(?:
      ${NO_END}${FOOT}${IS} ${named("names", LABELS)}
      |${named("names", LABELS)} (?:lần lượt )?là (?:vị trí )?${FOOT}${WORD_END}
      |(?:ở|tại) (?:${COUNT} )?(?:góc|đỉnh) ${named("names", LABELS)},? (?:\p{Ll}+ ){0,3}?
        (?:có|dựng|trồng|cắm|đặt|chôn|mọc|xây)${WORD_END}
      |mặt đất tại (?:(?:ba|bốn|hai|các) )?(?:điểm )?${named("names", LABELS)}
    )
`;
const NAMED_TOPS = phrase`
  ${WORD_START}(?:
      (?:nóc|ngọn|đỉnh|mũi) ${named("names", LABEL)} của (?:${CLASSIFIER} )*${OWNER}${WORD_END}
      |${NO_END}${TOP}${IS} ${named("names", LABELS)}
      |${named("names", LABELS)} (?:lần lượt )?là ${TOP}${WORD_END}
    )
`;
/** "AB thẳng đứng", "độ cao KH" */
const UPRIGHT = phrase`
  (?:${STANDING}(?: (?!${LINKS}${WORD_END})\p{Ll}+){0,5}|thẳng đứng|(?:chiều|độ) cao) ${named("lines", PAIRS)}
  |(?<![\p{L}\d'])${named("lines", PAIRS)}(?: (?:cao|dài)~${SIZE})?,? (?:(?:được|cùng|dựng|đứng|đặt|đều|cắm|trồng|chôn|xây|đóng|mọc) ){0,4}
    (?:thẳng đứng|vuông góc với mặt đất)
`;
/** Its legs end below it. */
const TABLE_TOP = phrase`[Mm]ặt (?:bàn|ghế|kệ|bục|sạp)(?: \p{Ll}+){0,5} ${named("face", FACE)}`;
/** Ropes hang from the top. */
const ROPED = phrase`(?:dây|cáp|xích)(?: (?!${LINKS}${WORD_END})\p{Ll}+){0,2} ${named("lines", PAIRS)}`;
/** "K bay ngay phía trên H", "hình chiếu của K trên mặt đất là H" */
const ABOVE = [
  phrase`
    ${named("top", LABEL)},?(?: sao cho nó| (?!${LINKS}${WORD_END})
      \p{Ll}+){0,4} (?:ở |(?:ngay|thẳng|đứng|chính|bay|phía|độ cao ${SIZE},?) )+trên (?:đỉnh |góc |điểm |đầu |tâm |trung điểm )?
      ${named("foot", LABEL)}
  `,
  phrase`
    ${named("top", LABEL)}[^.;A-Z]{0,20} hình chiếu (?:vuông góc )?(?:của nó )?(?:trên|xuống|lên) mặt đất là (?:điểm )?
      ${named("foot", LABEL)}
  `,
  phrase`
    ${named("foot", LABEL)}(?: là (?:một )?điểm)?(?: trên mặt đất)?,? (?:(?:nằm|ở|ngay|thẳng|phía) )+dưới (?:điểm )?
      ${named("top", LABEL)}
  `,
  phrase`
    thẳng đứng [^.;,A-Z]{0,20}từ [^.;,A-Z]{0,20}${named("foot", LABELS)} [^.;,A-Z]{0,25}(?:đến|tới|lên|gặp|chạm) [^.;,A-Z]{0,45}
      ${named("top", LABELS)}
  `,
  phrase`
    hình chiếu (?:vuông góc )?(?:của )?${named("top", LABEL)} (?:trên|xuống|lên) mặt đất là (?:điểm )?
      ${named("foot", LABEL)}
  `,
  phrase`
    ${named("foot", LABEL)} là hình chiếu (?:vuông góc )?của (?:(?:đỉnh|điểm) )?${named("top", LABEL)} (?:trên|xuống|lên) mặt đất
  `,
] as const;

const KIND = "(?:mặt (?:phẳng )?nghiêng|(?:tam|tứ|lục) giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang))";
/**
 * Has no g flag, so a replace takes away only the first kind word. The shapes that Scene stores
 * hold one kind and then the corners, which leaves just the corners.
 */
const KIND_WORDS = new RegExp(KIND, "u");
const TRAITS = `(?: (?:vuông cân|vuông|cân|đều)(?: (?:tại|ở) (?:đỉnh )?${LABEL}(?: và ${LABEL}(?! (?:là|thuộc|nằm|trên) ))?)?)*`;
const EQUALS = "(?: (?:là|bằng|dài|khoảng|chừng|xấp xỉ|đúng|một|đoạn|lần lượt|đều|cùng|xa))*";
/**
 * Decides what may not be ignored. A digit, an equals sign, a label or a word of geometry that no
 * rule has taken goes into left and makes the scene fail, whereas other words are dropped in
 * silence. Each word added to this list makes the reader stricter.
 */
const WEIGHTY = phrase`
  [\d=⊥∥]
  |[A-Z](?!\p{Ll})
  |(?<!\p{L})(?:
      vuông
      |song
      |cắt
      |đều
      |cân
      |gấp
      |hơn
      |kém
      |nhau
      |nửa
      |lần(?! lượt)
      |nghiêng
      |lệch
      |phía
      |trọng
      |trực
      |tâm
      |trùng
      |trung
      |giữa
      |hình
      |tam
      |tứ
      |cạnh
      |góc
      |khoảng
      |cách
      |hàng
      |đối
      |hướng
      |chiếu
      |giao
      |chia
      |đường
      |nam
      |bắc
      |đông
      |tây
      |tổng
      |tỉ
      |còn lại
      |kia
    )(?!\p{L})
`;

const GROUND_FACE = phrase`
  (?:mặt đất (?:(?:là|có|dạng) )*|(?:chân|gốc) [^.;,A-Z\d]{0,30}(?:tạo|lập)(?: thành)? (?:một )?)(?:hình )?${KIND}
    ${TRAITS} ${named("face", FACE)}
`;
const SHAPE = phrase`(?:hình (?:vuông|chữ nhật|thoi)|tam giác)(?: đều)? ${named("face", FACE)}`;
const CORNERS = phrase`
  ${WORD_START}(?:${COUNT} )(?:góc|đỉnh)
    (?: (?:của )?(?:(?:một )?mặt đất|hình (?:vuông|chữ nhật)|tam giác|lều|mái|bàn))?${WORD_END}
    (?!
      ${IS} ${POINT()}
      | (?:\p{Ll}+ ){1,2}(?:là )?${POINT()}
      | của (?:một )?(?:tam|hình|tứ|lục)
    )
`;
/** "D ở ngay phía trên góc A của thửa ruộng và cách góc ruộng đó 60 m" */
const OWN_CORNER = phrase`${WORD_START}(?:góc|đỉnh|điểm) mặt đất (?:này|đó|ấy)${WORD_END}`;

/**
 * Matches a finished fact and not the story: it fits the wording that the height rule writes for a
 * point that is some distance from the plane.
 */
const OVER_GROUND = phrase`^${named("name", LABEL)} cách mặt phẳng \(α\) `;

type Kind = "points" | "lines";
/**
 * The position in the list is the number of quarter turns from the north: bắc 0, đông 1, nam 2,
 * tây 3. Scene.go computes with these numbers, so the order must stay.
 */
const WINDS = ["bắc", "đông", "nam", "tây"];
const WIND = `(?:phía|hướng) (?:chính )?${named("wind", "bắc|đông|nam|tây")}${WORD_END}` as const;
/** A walk or a flight: turns count quarters from the north. */
interface Leg {
  readonly from: string;
  readonly to: string;
  readonly turn: number;
}
/**
 * What the next words are about. The names are single labels for points and pairs such as "SA" for
 * lines; "*" stands for ropes that are spoken of together and may get their names only later.
 */
interface Subject {
  readonly kind: Kind;
  readonly names: readonly string[];
}

const pairsOf = (text: string): string[] => text.match(/(?:[A-Z]['\d]?){2}(?![\p{L}'\d])/gu) ?? [];
/**
 * Cuts a list of measures into single ones with their units: "45° và 30°" gives "45°" and "30°",
 * and "1,6 m" keeps its decimal comma. A text without numbers gives an empty list, which callers
 * use to mean that no size was told.
 */
const sizesOf = (text: string): string[] =>
  text
    .match(/\d[\d.,]*(?:√\d+)?(?:\s*\p{L}+|\s*°)?/gu)
    ?.filter((one) => !/^\d+,$/.test(one))
    .map((one) => one.replace(/,$/u, "")) ?? [];

/**
 * Gathers one story while it is read. The constructor finds the poles, retell puts names in place
 * of words and reads the sentences, the rules write into the fields, and at the end the fields are
 * laid out as text. Reading changes nearly all of this state, so an instance serves for one story
 * and one call of retell.
 */
class Scene {
  /**
   * From top to foot. The order of insertion is kept, and both the told perpendiculars and the
   * list of feet follow it.
   */
  readonly poles = new Map<string, string>();
  /**
   * Labels that lie in the plane, feet of poles included. A label may also stand in placed, and
   * then layOut does not announce it as a point of the ground.
   */
  readonly ground = new Set<string>();
  /**
   * Labels whose position some other fact gives, such as a centre, a crossing or a point on a
   * rope. They count as known in the last check of retell.
   */
  readonly placed = new Set<string>();
  /**
   * Told in the order of reading and without repeats, as long as they come through tell. A fact
   * may hold "*" until retell puts the rope names in.
   */
  facts: string[] = [];
  /**
   * The latest set of ropes, legs or bars, as pairs of labels. It is the set that "mỗi dây" means,
   * wherever in the story the names are told.
   */
  ropes: string[] = [];
  subject: Subject = { kind: "points", names: [] };
  /**
   * Where ropes start. It is forgotten with each sentence, so a start in one sentence cannot be
   * joined to an end in the next.
   */
  from: readonly string[] = [];
  /**
   * Kind and corners of the figure last told, for instance "tam giác ABC". Later words like "tâm"
   * or "cạnh" without a figure of their own refer to it.
   */
  shape = "";
  ring = "";
  readonly drawn: string[] = [];
  row: readonly string[] = [];
  side = "";
  /**
   * A centre that was named just before its figure. It waits here until the rule for figures reads
   * the figure and clears it.
   */
  centre = "";
  /** Who was last told to stand on the ground. */
  eyes: readonly string[] = [];
  /**
   * Sets of several points in the order they were spoken of. A figure told without letters takes
   * the latest set with the right number of corners.
   */
  groups: (readonly string[])[] = [];
  /**
   * Collects the weighty words that no rule took. Anything in it makes retell return undefined.
   */
  left = "";
  readonly legs: Leg[] = [];
  /** Where somebody has come to */
  here = "";
  height = "";
  /** What others are at right angles to */
  across = "";
  /** Where two walls meet the floor, and who stands on the edges there */
  corner = "";
  edges: readonly string[] = [];

  constructor(readonly text: string) {
    // Feet and tops come from the whole text, since a pole may be written foot first long before
    // the story says which end is down.
    const feet = all(NAMED_FEET, text).flatMap(({ names }) => splitPointLabels(names));
    const tops = all(NAMED_TOPS, text).flatMap(({ names }) => splitPointLabels(names));
    // "Nền nhà là hình chữ nhật ABCD. Bốn cột AE, BF, CG, DH"
    feet.push(...all(GROUND_FACE, text).flatMap(({ face }) => splitPointLabels(face)));
    for (const foot of feet) this.ground.add(foot);
    for (const form of ABOVE)
      for (const { top, foot } of all(form as Phrase<"top" | "foot">, text)) {
        // Several tops over several feet are joined by position, first to first. Unequal counts
        // give no pairing, because nothing tells which belongs to which.
        const [tips, ends] = [splitPointLabels(top), splitPointLabels(foot)];
        if (tips.length === ends.length) for (const [i, tip] of tips.entries()) this.raise(tip, ends[i]!);
      }
    const raised = all(TABLE_TOP, text).flatMap(({ face }) => splitPointLabels(face));
    // Gathered before the poles are read, because the end that the ropes share is a sign of the
    // top.
    const ropes = all(ROPED, text).flatMap(({ lines }) => pairsOf(lines));
    for (const { lines } of all(UPRIGHT, text)) {
      for (const line of pairsOf(lines)) {
        const [one = "", other = ""] = splitPointLabels(line);
        // A line is taken as top and then foot, "SO" with S above, unless the story shows
        // otherwise. It is turned if its first letter is a known foot, its second a known top or
        // the primed first, or if two or more ropes meet in the second only. In "AE" on a floor
        // ABCD the letter A is a foot, so E becomes the top.
        const isTurned =
          !feet.includes(other) &&
          !raised.includes(one) &&
          (feet.includes(one) ||
            tops.includes(other) ||
            other === `${one}'` ||
            (ropes.length > 1 && ropes.every((rope) => rope.includes(other) && !rope.includes(one))));
        this.raise(...((isTurned ? [other, one] : [one, other]) as [string, string]));
      }
    }
    // The last resort where no pole was found: tops and feet named apart from each other are
    // paired in order, but only if there are equally many.
    if (this.poles.size === 0 && feet.length === tops.length)
      for (const [i, top] of tops.entries()) this.raise(top, feet[i]!);
  }

  raise(top: string, foot: string): void {
    // The same line told the other way round would make each end stand on the other. The direction
    // that was found first stays.
    if (this.poles.get(foot) === top) return;
    this.poles.set(top, foot);
    this.ground.add(foot);
  }

  get feet(): string[] {
    return [...this.poles.values()];
  }

  /** "mỗi cọc", "chân cột", "cột đó" by their names. */
  withNames(): string {
    const { text, feet } = this;
    const tops = [...this.poles.keys()];
    // Each row joins the words for one kind of end with the labels they stand for. Both follow the
    // order of the poles, so a list of feet and a list of tops agree position by position.
    const ends = [
      [FOOT, feet],
      [TOP, tops],
    ] as const;
    const plain = ends.reduce(
      (told, [words, names]) =>
        names.length === 0
          ? told
          : rewrite(
              told,
              phrase`
                ${WORD_START}${named("words", words)}${WORD_END}
                  (?:(?<=(?:với|cách) ${words})(?! ${LABEL})|(?!${IS} ${LABEL}))
                  (?! (?:\p{Ll}+ )?${PAIR}| (?:của )?(?:một |các )?(?:tam|hình|góc|đáy))
              `,
              ({ text: found, at }) => {
                // A counting word in front, as in "mỗi", means all poles at once and gives the
                // whole list of names.
                const isMany = new RegExp(`^${COUNT}`, "u").test(found);
                // A lone word such as "chân" may just as well be a leg, so it is replaced only
                // after a word like "cách", "đến" or "tại", where a point must follow.
                const isBare =
                  !/ /.test(found) &&
                  !/(?:cách|đến|tới|từ|với|thấy|nhìn|và|ở|tại) $/u.test(told.slice(0, at));
                // With a single pole SO, "cách chân cột" becomes "cách O". With several poles the
                // singular stays as it is, since it does not say which one is meant.
                return isBare || (!isMany && names.length > 1) ? found : names.join(", ");
              },
            ),
      text,
    );
    const face = first(SHAPE, plain)?.face ?? "";
    // "Góc đó" can be replaced by the foot only where there is exactly one pole; with two the
    // second name is set and the words stay.
    const [foot = "", more] = feet;
    const single = foot && !more ? rewrite(plain, OWN_CORNER, () => foot) : plain;
    // Corners that are counted but not named, such as "bốn góc", become the letters of the first
    // lettered shape: ABCD gives "A, B, C, D".
    const cornered = face ? rewrite(single, CORNERS, () => splitPointLabels(face).join(", ")) : single;
    return this.withThings(cornered);
  }
  /**
   * Puts labels in place of things mentioned again. "Ba cọc A, B, C" teaches that the noun "cọc"
   * has these names, and a later "ba cọc" or "mỗi cọc" without letters is replaced by them.
   */
  private withThings(plain: string): string {
    const things = all(CALLED, plain).map(({ noun, more, lines, names, at }) => ({
      noun,
      more: more.trim(),
      at,
      names: lines ? pairsOf(lines) : splitPointLabels(names),
    }));
    // Sorted by length, so that in the alternation below a longer noun is tried before a shorter
    // one that begins it.
    const nouns = [...new Set(things.map(({ noun }) => noun))].sort((a, b) => b.length - a.length);
    // With no nouns the alternation would be empty and match at places where no thing is
    // mentioned.
    if (nouns.length === 0) return plain;
    const words = [...new Set(things.flatMap(({ more }) => more.split(" ").filter(Boolean)))];
    const again = phrase`
      ${WORD_START}${named("count", `(?:${COUNT} )*`)}(?:${CLASSIFIER} ){0,2}${named("noun", nouns.join("|"))}
        ${WORD_END}${named("more", `(?: (?:${[...words, "này", "đó", "ấy"].join("|")})${WORD_END})*`)}
        (?!(?: (?!${LINKS}${WORD_END})\p{Ll}+){0,4}(?: ${AT}){0,4} ${POINT()})
    `;
    return rewrite(plain, again, ({ count, noun, text: found, at }) => {
      const own = things.filter((thing) => thing.noun === noun);
      // The position in the list plus two is the number itself: "hai" is 2, "sáu" is 6. No number
      // word gives −1 + 2 = 1, which the tests below read as "not counted".
      const many = ["hai", "ba", "bốn", "năm", "sáu"].findIndex((word) => count.includes(word)) + 2;
      const union = [...new Set(own.flatMap(({ names }) => names))];
      const before = own.filter((thing) => thing.at < at);
      // The nearest earlier mention with the right count wins, then one from anywhere in the text.
      // The reversed list is a filtered copy, so things keeps its order.
      const fitting =
        many > 1 ? [...before.reverse(), ...own].find(({ names }) => names.length === many) : undefined;
      // If no single mention fits, all names of the noun together will do when their number
      // agrees, as with one peg A and later one peg B for "hai cọc". Otherwise the words stay.
      if (many > 1)
        return fitting ? fitting.names.join(", ") : union.length === many ? union.join(", ") : found;
      // "Mỗi" or "các" means all that bear the noun. "Điểm" is left out, because points of quite
      // different kinds share that word.
      if (count) return noun === "điểm" ? found : union.join(", ");
      // Without a count the noun is clear only where it has a single name in the whole story.
      return union.length === 1 && noun !== "điểm" ? union[0]! : found;
    });
  }

  /**
   * Returns true so that a rule can end with it and count as read. Repeats are found by the exact
   * wording, so "SA = 5 m" and "AS = 5 m" would both be kept.
   */
  tell(...facts: string[]): true {
    for (const fact of facts) if (!this.facts.includes(fact)) this.facts.push(fact);
    return true;
  }
  /**
   * Sets what the next words refer to, and with it some memories that outlive the sentence: a
   * single point becomes the place where somebody is, several points become a group, and points
   * with no top among them become the observers.
   */
  speakOf(kind: Kind, names: readonly string[]): true {
    this.subject = { kind, names };
    if (kind === "points" && names.length === 1) this.here = names[0]!;
    if (kind === "points" && names.length > 1) this.groups.push(names);
    // An empty list also lands here and clears the observers, so an angle told after a person
    // without a place is not given to somebody else.
    if (kind === "points" && !names.some((name) => this.poles.has(name))) this.eyes = names;
    return true;
  }
  /** The ground has no sides: only where two ways are at right angles, or opposite, is the place known. */
  go(from: string, to: string, turn: number, size = ""): boolean {
    // Without a known start, or with a walk that ends where it began, there is no direction to
    // tell.
    if (!from || !to || from === to) return false;
    for (const leg of this.legs) {
      // Two directions are at right angles if their turns differ by an odd number, and the sum is
      // odd in just the same cases: north 0 and east 1 give 1, north 0 and south 2 give 2.
      const isSquare = (leg.turn + turn) % 2 === 1;
      // Parallel ways are clear only if they leave the same point in opposite directions. A south
      // of H and B north of H put H between A and B; a third leg that runs back from elsewhere is
      // refused.
      if (!isSquare && (leg.from !== from || leg.turn === turn)) return false;
      this.tell(
        isSquare ? `${leg.from}${leg.to} vuông góc với ${from}${to}` : `${from} nằm giữa ${leg.to} và ${to}`,
      );
    }
    this.legs.push({ from, to, turn });
    // A way that starts at a top or at a point in the air stays in the air. Its end goes into
    // placed and not onto the ground, and the way is told to be parallel to the plane.
    const isAloft = this.poles.has(from) || this.placed.has(from);
    if (!isAloft) this.ground.add(to);
    else if (!this.poles.has(to)) this.placed.add(to);
    if (isAloft) this.tell(`${from}${to} song song với ${GROUND}`);
    if (size) this.tell(`${from}${to} = ${size}`);
    // Makes the end of this leg the place where the next one starts.
    return this.speakOf("points", [to]);
  }

  /** The point that the subject means, or where all its lines meet */
  get single(): string {
    const [one = "", ...more] = this.subject.names;
    if (this.subject.kind === "points") return more.length > 0 ? "" : one;
    // Several ropes mean the point they share: SA, SB and SC give S. A single line has two ends
    // and so gives an empty string, which callers treat as unknown.
    const ends = splitPointLabels(one).filter((end) => more.every((line) => line.includes(end)));
    return ends.length === 1 ? ends[0]! : "";
  }

  /** The poles that the subject means. */
  get lines(): readonly string[] {
    const { kind, names } = this.subject;
    if (kind === "lines") return names;
    // Tops stand for their poles, S for SO. One name that is no top empties the list, so a height
    // is not given to a part of the subject.
    return names.length > 0 && names.every((name) => this.poles.has(name))
      ? names.map((name) => name + this.poles.get(name))
      : [];
  }
  same(told: readonly string[], sizes: readonly string[]): boolean {
    // Repeats are removed before counting, since the number of sizes is compared with the number
    // of different lines.
    const lines = [...new Set(told)];
    if (lines.length === 0) return false;
    if (sizes.length > 1 && sizes.length !== lines.length) return false;
    // Several sizes are dealt out by position, while one is shared: SA, SB, SC with "50 cm" become
    // "SA = SB = SC = 50 cm". With no size the same join tells just that the lines are equal.
    return sizes.length > 1
      ? this.tell(...lines.map((line, i) => `${line} = ${sizes[i]}`))
      : this.tell([...lines, ...sizes].join(" = "));
  }

  /** What hangs from the top of a pole ends on the ground. */
  anchor(lines: readonly string[]): void {
    const ends = lines.flatMap(splitPointLabels);
    // Ropes CM and DM between two tops C and D have three ends in all, 2 + 1, so M is where they
    // meet in the air and must not be put on the ground.
    const tops = new Set(ends.filter((end) => this.poles.has(end)));
    // What hangs between some tops is no peg.
    if (tops.size > 1 && new Set(ends).size === tops.size + 1) return;
    for (const both of lines.map(splitPointLabels))
      if (both.some((end) => this.poles.has(end)))
        for (const end of both) if (!this.poles.has(end)) this.ground.add(end);
  }
  onRing: readonly string[] = [];
  putOnRing(names: readonly string[]): boolean {
    this.onRing = names;
    return names.length > 0;
  }
  /**
   * Gives the lower end of a pole in whichever order it is written: O for SO, and A for AE if E
   * stands on A. For a line that is no pole it gives the first letter.
   */
  footOf(line: string): string {
    const [one = "", other = ""] = splitPointLabels(line);
    return this.poles.get(one) === other ? other : one;
  }
  isPole(line: string): boolean {
    const [one = "", other = ""] = splitPointLabels(line);
    return this.poles.get(one) === other || this.poles.get(other) === one;
  }

  /** "O là tâm hình vuông ABCD", "trung điểm của AB"; without a figure, of the one that was told */
  readMiddle(role: string, name: string, of = "", figure = ""): boolean {
    const { subject } = this;
    const [only, more] = subject.names;
    // Whose middle it is goes by what was said nearest: a name in the phrase itself, then the one
    // thing spoken of, then the foot of the only pole.
    const own =
      name ||
      (more || !only ? "" : subject.kind === "lines" ? this.footOf(only) : only) ||
      (this.feet.length === 1 ? this.feet[0]! : "");
    const place = of ? splitPointLabels(of).join("") : figure || this.shape;
    if (!own || !place) return false;
    this.placed.add(own);
    const corners = splitPointLabels(place.replace(KIND_WORDS, ""));
    // If a pole stands in the middle of a figure, the figure lies on the ground with it. A corner
    // that is itself a top speaks against this, and then the corners are left alone.
    if (this.feet.includes(own) && !corners.some((corner) => this.poles.has(corner)))
      for (const corner of corners) this.ground.add(corner);
    // "Chính giữa" has two meanings: the midpoint of two points that are named, and the centre of
    // a figure.
    return this.tell(`${own} là ${role === "chính giữa" ? (of ? "trung điểm" : "tâm") : role} của ${place}`);
  }

  /** "nhìn đỉnh S dưới góc 45°", "SA tạo với mặt đất góc 60°" */
  readSlope(middle: string, angles: string): boolean {
    const sizes = sizesOf(angles);
    // Names of people are taken out first, or the capital of "An" would pass for a point A. Tops
    // are left out too, as nobody is seen under an angle from where the top itself is.
    const within = splitPointLabels(middle.replace(/\p{Lu}\p{Ll}+/gu, "")).filter(
      (name) => !this.poles.has(name),
    );
    const told = pairsOf(middle);
    const own = this.subject.kind === "lines" ? this.subject.names : [];
    // A tower itself makes no angle with the ground: it is seen under one.
    const isSeen = /^ (?:nâng|hạ|nhìn)/u.test(middle) || own.some((line) => this.isPole(line));
    // Lines in the phrase come first. Without them the subject's lines are used, unless it is a
    // matter of seeing, and then the angles belong to the observers.
    const lines = told.length > 0 ? told : isSeen ? [] : own;
    const eyes = within.length > 0 ? within : this.eyes;
    const each = (i: number) => sizes[sizes.length > 1 ? i : 0];
    if (lines.length > 0) {
      if (sizes.length > 1 && sizes.length !== lines.length) return false;
      const [one = "", other = ""] = splitPointLabels(lines[0]!);
      // The end that several lines share is their upper one; otherwise it is the first letter. The
      // other ends then go onto the ground, which gives the angle with the plane a meaning.
      const apex = lines.length > 1 && lines.every((line) => line.includes(other)) ? other : one;
      if (lines.length > 1 || this.poles.has(apex))
        for (const end of lines.flatMap(splitPointLabels)) if (end !== apex) this.ground.add(end);
      return this.tell(...lines.map((line, i) => `${line} tạo với mặt phẳng (α) góc ${each(i)}`));
    }
    const seen = this.subject.names.filter((name) => this.poles.has(name));
    // The subject's top if it names exactly one, else the tops of all poles, of which there may be
    // only one. With two towers and none named, the angle could belong to either.
    const [top, more] = seen.length === 1 ? seen : [...this.poles.keys()];
    if (!top || more || eyes.length === 0 || (sizes.length > 1 && sizes.length !== eyes.length)) return false;
    // The angle sits at the observer, between the line to the top and the line to the foot. With
    // tower SO, observers A and B and the sizes 45° and 30° this tells "góc SAO = 45°" and "góc
    // SBO = 30°".
    return this.tell(...eyes.map((eye, i) => `góc ${top}${eye}${this.poles.get(top)} = ${each(i)}`));
  }

  /**
   * Goes through a sentence once from the left. Where a rule fits, reading goes on after it;
   * otherwise one word is passed over. Subject and start of ropes begin anew, while facts, poles,
   * ropes and the place reached carry over from earlier sentences.
   */
  read(told: string): void {
    this.subject = { kind: "points", names: [] };
    this.from = [];
    for (let at = 0; at < told.length; ) {
      // Rules are not tried right behind a letter or digit, as that would be inside a word.
      const found =
        /[\p{L}\d'] ?$/u.test(told.slice(0, at)) && !/\s$/u.test(told.slice(0, at))
          ? undefined
          : this.ruleAt(told, at);
      if (found) {
        at = found;
        continue;
      }
      // Takes a whole word or else a single character, with the spaces behind it. It is at least
      // one character long, so the loop comes to an end.
      const word = /^(?:[\p{L}\d'-]+|[\s\S])\s*/u.exec(told.slice(at))![0];
      // Passing over a word is harmless unless it bears on the geometry; those are kept, and
      // retell gives up because of them.
      if (WEIGHTY.test(word)) this.left += word;
      at += word.length;
    }
  }
  get rules(): Rules {
    return RULES;
  }
  /**
   * The first rule that matches and whose handler agrees is used, so the order of the table
   * decides between rules that fit the same words. A handler that returns false hands the place to
   * later rules, but what it has already written to the scene remains.
   */
  ruleAt(told: string, at: number): number | undefined {
    for (const [pattern, tell] of this.rules) {
      // An empty match is turned down, because reading would stay at the same place for ever.
      const found = next(pattern, told, at);
      if (found && found.text !== "" && tell(this, found))
        return found.end + /^\s*/.exec(told.slice(found.end))![0].length;
    }
    return undefined;
  }

  get onGround(): readonly string[] {
    // Feet are told with their poles, tops are above, and placed points have facts of their own.
    // What remains has to be told as lying in the plane.
    return [...this.ground].filter(
      (name) => !this.poles.has(name) && !this.feet.includes(name) && !this.placed.has(name),
    );
  }
  /** What stands where */
  layOut(): readonly string[] {
    const { onGround } = this;
    // With two or more tops it must be said that they are on one side of the plane, since the
    // perpendiculars alone would allow one up and one down. A single top leaves nothing to
    // compare.
    const tops = [...this.poles.keys()];
    // "Miệng hố là hình chữ nhật ABCD, đáy hố là …": those lines go down.
    const side = /đáy (?:ao|hồ|bể|hố|mương|kênh)/u.test(this.text) ? "phía dưới" : "cùng phía đối với";
    // "Đỉnh S của mái cách mặt đất 3,5 m"
    const high = this.facts.flatMap((fact) => first(OVER_GROUND, fact)?.name ?? []);
    return [
      ...[...this.poles].map(([top, foot]) => `${top}${foot} vuông góc với ${GROUND} tại ${foot}`),
      ...(onGround.length > 0 ? [`${onGround.join(", ")} thuộc ${GROUND}`] : []),
      ...(tops.length > 1 ? [`${[...tops, ...high].join(", ")} nằm ${side} ${GROUND}`] : []),
    ];
  }

  /** All that it tells, or nothing where something is left over. */
  retell(): string | undefined {
    // "O là chân cột" is known by now.
    const told = this.withNames().replace(
      /(?<![\p{L}'])([A-Z]['\d]?(?:, [A-Z]['\d]?)*) là \1(?![\p{L}'\d]),?/gu,
      "",
    );
    const asked: string[] = [];
    for (const { item, told: sentence, stop } of sentencesOf(told)) {
      const isQuestion = item !== "" || stop.includes("?") || ASKS.test(sentence) || ASKS_THEN.test(sentence);
      // A numbered item is all question, a plain sentence all known, and a question without a
      // number is divided by partsOf, because conditions often stand beside what is asked.
      const [known, question] =
        isQuestion && !item ? partsOf(sentence) : isQuestion ? ["", sentence] : [sentence, ""];
      // "Hỏi khi OA = 5 m thì dây dài bao nhiêu": that is told, too.
      if (!item && SIZED.test(question)) this.left += question;
      if (known) this.read(lowered(known));
      // Keeps what was read so that the last check can see whether each label in it has found a
      // place.
      this.heard += known;
      // Of a question only the lines in it survive. They are told again as one "Tính" at the end,
      // each once.
      asked.push(...pairsOf(question));
    }
    if (this.left) return undefined;
    // Has to run before the ropes are joined into text, because it removes repeated ropes, and it
    // may also put a pyramid in front of the facts.
    const hung = this.hang();
    const ropes = this.ropes.join(" = ");
    // Something was told of ropes that were not named anywhere, so there is nothing to put in
    // place of the star.
    if (this.facts.some((fact) => fact.includes("*")) && !ropes) return undefined;
    // Lengths need equals signs and other facts need commas: with legs TX, TY, TZ "* = 130 cm"
    // becomes "TX = TY = TZ = 130 cm", and "* bằng nhau" becomes "TX, TY, TZ bằng nhau".
    this.facts = this.facts.map((fact) =>
      /^\* = \d/.test(fact) ? fact.replace("*", ropes) : fact.replace("*", this.ropes.join(", ")),
    );
    // Settled only now, as the angles that decide who stands nearer may be told after the words
    // about the side.
    if (this.side && !this.orderRow()) return undefined;
    if (this.corner) {
      // A corner of a room has three edges. With fewer or more named points it is not clear which
      // point belongs to which edge.
      if (this.edges.length !== 3) return undefined;
      this.tell(`${this.edges.map((end) => this.corner + end).join(", ")} đôi một vuông góc`);
      for (const name of [this.corner, ...this.edges]) this.placed.add(name);
    }
    const poles = [...this.poles].map((ends) => ends.join(""));
    // A height that stays the same holds for all poles, also for those that were raised after it
    // was told.
    if (this.height) this.same(poles, [this.height]);
    if (this.ring) {
      // A circle on which nobody has put a point is not tied to the rest of the scene.
      if (this.onRing.length === 0) return undefined;
      // On a circle the equilateral triangle is told by its sides: "tam giác ABC đều" becomes "AB
      // = BC = CA". The pattern allows primed letters.
      this.facts = this.facts.map((fact) =>
        fact.replace(
          /^tam giác (.'?)(.'?)(.'?) đều$/u,
          (_, a: string, b: string, c: string) => `${a}${b} = ${b}${c} = ${c}${a}`,
        ),
      );
      if (this.ground.has(this.ring)) this.facts.push(`đường tròn (${this.ring}) thuộc ${GROUND}`);
      this.facts.push(`${this.onRing.join(", ")} thuộc đường tròn (${this.ring})`);
    }
    const retold = [
      ...this.layOut(),
      ...this.facts,
      ...(asked.length > 0 ? [`Tính ${[...new Set(asked)].join(", ")}`] : []),
    ]
      .map((fact) => `${cap(fact).charAt(1)}${fact.slice(1)}.`)
      .join(" ");
    // On nothing else a point may be: it would stand anywhere.
    const apex = splitPointLabels(this.ropes[0] ?? "").filter(
      (name) => this.ropes.length > 2 && this.ropes.every((line) => line.includes(name)),
    );
    // Gathers the labels that have a position from any source: poles, ground, other facts, the
    // circle, or ropes. Being mentioned in a fact is not enough.
    const known = new Set([
      ...this.poles.keys(),
      ...this.ground,
      ...this.placed,
      ...this.onRing,
      ...apex,
      ...hung,
    ]);
    const names = splitPointLabels(this.heard.replace(/\p{Lu}\p{Ll}+/gu, ""));
    // A ring that hangs on ropes has neither pole nor ground, so there it is enough that the
    // labels occur in the telling.
    const isHung = this.ring !== "" && this.poles.size === 0 && this.ground.size === 0;
    // The last barrier: each label that was heard must be told again and have a place. A bird's
    // nest at M, of which nothing more is said, makes the whole scene undefined.
    return names.every((name) => retold.includes(name) && (isHung || known.has(name))) ? retold : undefined;
  }
  heard = "";

  get plate(): string {
    return this.shape.replace(KIND_WORDS, "").trim();
  }
  /** What the flat thing is called by, before its shape is told */
  isPlate = (thing: string): boolean =>
    this.shape !== "" &&
    new RegExp(
      `(?<!\\p{L})${thing}(?!\\p{L})(?: (?!${LINKS}(?!\\p{L}))\\p{Ll}+){0,3} (?:(?:là|có|dạng|hình) )*${KIND}`,
      "u",
    ).test(this.text);

  /** "Cần cẩu nâng tấm thép hình vuông MNPQ bằng bốn cáp KM, KN, KP, KQ": nothing stands on the ground, and all hangs on K. */
  private hang(): readonly string[] {
    this.ropes = [...new Set(this.ropes)];
    const ends = this.ropes.map(splitPointLabels);
    // Takes the ends of the first rope that occur in all others. Exactly one is wanted: two would
    // mean that the ropes are one and the same line.
    const [apex, more] = (ends[0] ?? []).filter((end) => ends.every((line) => line.includes(end)));
    // As soon as there is a pole or a point on the ground the scene is of another sort, and a
    // single rope does not show from which end things hang.
    if (!apex || more || this.poles.size + this.ground.size > 0 || ends.length < 2) return [];
    const low = ends.flat().filter((end) => end !== apex);
    const face = this.plate;
    const corners = splitPointLabels(face);
    const isHeld = corners.filter((corner) => low.includes(corner)).length > 1;
    // With ropes KM, KN, KP, KQ and a plate MNPQ the first fact becomes "cho hình chóp K.MNPQ".
    // The number of lower ends must agree with the corners, or some edge of the pyramid would have
    // no rope.
    if (isHeld && corners.length === low.length) this.facts.unshift(`cho hình chóp ${apex}.${face}`);
    return [apex, ...low, ...(isHeld ? corners : [])];
  }

  /** Who sees the top of a tower under the greater angle stands nearer to it. */
  orderRow(): boolean {
    const [foot, more] = this.feet;
    const [one, other] = this.row.filter((name) => name !== foot);
    // Reads the angle back from the facts that readSlope wrote, so the wording there and the
    // pattern here belong together. The middle letter is the observer. Without such a fact the
    // result is NaN, and comparisons of size with it are false.
    const angleAt = (eye?: string) =>
      Number(
        this.facts.map((fact) => /^góc .(.'?). = (\d+)/u.exec(fact)).find((found) => found?.[1] === eye)?.[2],
      );
    // Needs one pole and three names in the row, of which two are left once the foot is taken out.
    if (!foot || more || !one || !other || this.row.length !== 3) return false;
    if (this.side !== "cùng") return this.tell(`${foot} nằm giữa ${one} và ${other}`);
    // At the same tower the greater angle is the nearer eye. With A under 45° and B under 30° this
    // tells that A lies between B and the foot; equal angles decide nothing and give false.
    const [near, far] = angleAt(one) > angleAt(other) ? [one, other] : [other, one];
    return (
      angleAt(one) !== angleAt(other) && angleAt(near) > 0 && this.tell(`${near} nằm giữa ${far} và ${foot}`)
    );
  }
}

type Rules = readonly (readonly [Phrase<string>, (scene: Scene, found: Found<string>) => boolean])[];
/**
 * Lets each row of the table use its own group names with types, and then widens both parts so
 * that rows with different groups fit into one list.
 */
function rule<Names extends string>(
  pattern: Phrase<Names>,
  tell: (scene: Scene, found: Found<Names>) => boolean,
) {
  return [pattern as Phrase<string>, tell as (scene: Scene, found: Found<string>) => boolean] as const;
}

const WAY = "(?:(?:bay|đi|chạy|bộ|lên|ngang|thẳng|tiếp|thêm|theo|tường|về|sang|rồi|nó|cất|cánh|kéo) )*";
const PLACE = `(?:(?:điểm|vị trí|vòi|cọc|chỗ) )?${named("to", LABEL)}` as const;
const THEN = "(?:thì |rồi )?(?:đến|tới|gặp)";

/** Each reads what stands at a place, or leaves it. */
const RULES: Rules = [
  rule(phrase`để [^.;,A-Z\d=]{3,60}(?=,)`, () => true),
  /** "bay thẳng đứng lên điểm A ở độ cao 30 m", "thẳng đứng xuống B 3 m" */
  rule(
    phrase`
      ${WAY}thẳng đứng ${named("way", "lên|xuống")}(?: (?:cao|độ cao|được|thêm))*(?: ${named("size", SIZE)} ${THEN})?
        ${named("onto", "(?: (?:chạm )?mặt đất (?:tại|ở))?")} ${PLACE}
        (?:(?:,? (?:ở|có|độ|cao|cách mặt đất|là))* ${named("size", SIZE)})?
    `,
    (scene, { way, onto, to, size }) => {
      const { here } = scene;
      // A climb needs a place to start from, and it cannot end at its own start.
      if (!here || here === to) return false;
      // Something that comes down to the ground gets its perpendicular told directly, without
      // becoming a pole.
      if (onto && scene.placed.add(to)) return scene.tell(`${here}${to} vuông góc với ${GROUND} tại ${to}`);
      // Going up, the new point is the top; going down, it is the foot.
      scene.raise(...((way === "lên" ? [to, here] : [here, to]) as [string, string]));
      if (size) scene.tell(`${here}${to} = ${size}`);
      return scene.speakOf("points", [to]);
    },
  ),
  /** "rồi bay về phía đông 40 m đến điểm B", "rẽ vuông góc với tường, chạy thêm 12 m thì tới D" */
  rule(
    phrase`
      ${WAY}(?:
          ${WIND}
          |${named("turned", "rẽ (?:trái|phải|vuông góc)[^.;,A-Z\\d]{0,25}|(?:đi|chạy|bay) (?:ngang|thẳng)")}
        ),? ${WAY}${named("size", SIZE)} ${THEN} ${PLACE}
    `,
    (scene, { wind, turned, size, to }) => {
      const before = scene.legs.at(-1)?.turn ?? 0;
      // A turn adds one quarter whether it goes left or right, since go only asks if two ways are
      // square or parallel. Without a word for turning the direction of the last leg is kept, or 0
      // if there is none.
      const turn = wind ? WINDS.indexOf(wind) : before + (turned.startsWith("rẽ") ? 1 : 0);
      return scene.go(scene.here, to, turn, size);
    },
  ),
  /** "A ở phía nam của tháp" */
  rule(
    phrase`(?:(?:ở|về|nằm|đứng|và) )*${WIND}(?: (?:(?:của|so với) )?(?:${named("from", LABEL)}|${named("line", PAIR)}))?`,
    (scene, { wind, from, line }) => {
      const [own = "", more] = scene.subject.kind === "points" ? scene.subject.names : [];
      const [foot = "", other] = line ? [scene.footOf(line)] : from ? [from] : scene.feet;
      // The side is counted from the foot of the tower, and somebody who is a top is replaced by
      // the foot below. Two towers leave open which one is meant, and then the rule does not
      // apply.
      return !more && !other && scene.go(foot, scene.poles.get(own) ?? own, WINDS.indexOf(wind));
    },
  ),
  rule(
    phrase`(?:hai )?(?:bức )?tường(?: (?:nhà|phòng))?(?:,| và) mặt đất (?:\p{Ll}+ ){0,6}?đôi một vuông góc(?: với nhau)?`,
    (scene) => {
      scene.corner = scene.here;
      return scene.here !== "";
    },
  ),
  rule(
    phrase`
      (?:(?:nằm|ở|lần lượt) )*(?:trên|thuộc) (?:${COUNT} )?(?:mép|cạnh|giao tuyến)
        (?: (?:thẳng|đứng|giữa|của|hai|bức|tường|sát|mặt đất|chung|và|nằm|ngang|với|đó|ấy|này))+
    `,
    (scene) => {
      // The points are added to those of earlier phrases, so three edges may be named one after
      // another. How many there are is checked in retell.
      scene.edges = [...scene.edges, ...scene.subject.names];
      return scene.corner !== "" && scene.subject.kind === "points";
    },
  ),
  rule(phrase`(?:trên|ở) (?:thân )?${STANDING}(?=~,| cách| cao| ở)`, (scene) => {
    const [[top, foot] = [], more] = [...scene.poles];
    const { single } = scene;
    // Only one pole may be there, and the point must not be one of its ends, or "on the pole"
    // would say nothing new.
    if (!top || more || !single || scene.poles.has(single) || single === foot) return false;
    scene.placed.add(single);
    return scene.tell(`${single} thuộc đoạn thẳng ${top}${foot}`);
  }),
  rule(
    phrase`${named("name", LABEL)} (?:nằm |ở )?giữa ${named("one", LABEL)} và ${named("other", LABEL)}`,
    (scene, { name, one, other }) => {
      const isSaid = (fact: string) =>
        fact.endsWith("thẳng hàng") && [name, one, other].every((point) => fact.includes(point));
      // To lie between two points says more than to lie in line with them, so the weaker fact
      // about the same three points is taken out.
      scene.facts = scene.facts.filter((fact) => !isSaid(fact));
      return scene.tell(`${name} nằm giữa ${one} và ${other}`);
    },
  ),
  /** "Từ nóc S người ta nhìn thấy hai cổng A và B" */
  rule(
    phrase`(?:nhìn thấy|nhìn xuống|quan sát|nhìn) (?:(?!${LINKS}${WORD_END})\p{Ll}+ ){0,3}${named("names", LABELS)}`,
    (scene, { names }) => {
      const seen = splitPointLabels(names);
      // What is seen from a top is taken to be on the ground, unless one of the things seen is
      // itself a top.
      if (scene.poles.has(scene.here) && !seen.some((name) => scene.poles.has(name)))
        for (const name of seen) scene.ground.add(name);
      return scene.speakOf("points", seen);
    },
  ),
  /** "Tấm pin ABCD nghiêng 30° so với mặt đất" */
  rule(
    phrase`nghiêng(?: (?:một|góc))*${EQUALS} ${named("size", ANGLE)} so với mặt đất`,
    (scene, { size }) => {
      const corners = splitPointLabels(scene.shape.replace(KIND_WORDS, ""));
      // Corners not yet known to be down are marked as placed. The tilt is told only if some
      // corners touch the ground and some do not, since with all of them down there would be no
      // slope.
      for (const corner of corners) if (!scene.ground.has(corner)) scene.placed.add(corner);
      return (
        corners.some((corner) => scene.ground.has(corner)) &&
        !corners.every((corner) => scene.ground.has(corner)) &&
        scene.tell(`mặt phẳng (${corners.join("")}) tạo với ${GROUND} góc ${size}`)
      );
    },
  ),
  rule(phrase`góc (?:phòng|nhà|tường|sân|vườn)(?: \p{Ll}+)? (?=(?:là |tại )?(?:điểm )?${LABEL})`, () => true),
  rule(
    phrase`(?:ở |bay )*độ cao (?:không đổi|cố định)${EQUALS} ${named("size", SIZE)}`,
    (scene, { size }) => {
      scene.height = size;
      return true;
    },
  ),
  rule(
    phrase`
      (?:góc (?:(?:nâng|hạ|nhìn|nghiêng) )?)?${named("name", FACE)}(?:~=~|(?: (?:đo|được))*${EQUALS} (?:có số đo )?)
        ${named("size", ANGLE)}
    `,
    (scene, { name, size }) => scene.tell(`góc ${name} = ${size}`),
  ),
  rule(phrase`${PAIR}(?:~=~${PAIR})*~=~(?:${SIZE}|${PAIR})`, (scene, { text }) => {
    const lines = pairsOf(text);
    // Three or more lines that are set equal are taken for the ropes if none are known yet, so
    // that a later "mỗi dây" finds its names.
    if (scene.ropes.length === 0 && lines.length > 2) scene.ropes = lines;
    scene.speakOf("lines", lines);
    return scene.tell(text);
  }),
  rule(
    phrase`
      (?:khoảng cách|quãng đường) (?:giữa|từ) (?:hai )?(?:\p{Ll}+ ){0,2}?${named("from", LABEL)}(?:,| và| đến| tới) (?:\p{Ll}+ ){0,2}?
        ${named("to", LABEL)}${EQUALS} ${named("size", SIZE)}
    `,
    (scene, { from, to, size }) => scene.tell(`${from}${to} = ${size}`),
  ),
  rule(
    phrase`
      (?:là )?hình chiếu (?:vuông góc )?(?:của (?:nó|(?:(?:đỉnh|điểm) )?${LABEL}) )?(?:trên|xuống|lên) mặt đất
        (?: là (?:điểm )?${LABEL})?
      |(?:(?:ở|nằm|bay|ngay|thẳng|đứng|phía) )+trên (?:
          (?:(?:góc|đỉnh|điểm|đầu) )?${named("foot", LABEL)}
          |(?=(?:trọng )?tâm |trung điểm )
        )
      |(?:(?:ở|nằm|ngay|thẳng|phía) )+dưới (?:điểm )?${LABEL}
    `,
    (scene, { foot }) => {
      const { single } = scene;
      // Makes the point a top over the named foot, unless a pole stands there already. The phrase
      // counts as understood as soon as the scene has any pole.
      if (foot && single && !scene.feet.includes(foot)) scene.raise(single, foot);
      return scene.poles.size > 0;
    },
  ),
  rule(
    phrase`
      (?:(?:có|là|dạng|hình|chiếc|khung|vành|vòng|đèn|một) )*
        (?:
          (?:đường tròn|hình tròn|vành(?: \p{Ll}+)?|khung|đĩa)(?: có)? tâm ${named("centre", LABEL)}
          |(?:(?:ở|tại|đúng|ngay) )*tâm ${named("centre", LABEL)} của (?:(?:một|chiếc|cái|mặt đất) )*(?:\p{Ll}+ )?tròn
        ),?(?: và)?(?: có)? bán kính${EQUALS} ${named("size", SIZE)}
    `,
    (scene, { centre, size }) => {
      scene.ring = centre;
      return scene.tell(`đường tròn tâm ${centre} bán kính ${size}`);
    },
  ),
  /** "Chiếc mâm tam giác ABC … Móc S cách mâm 40 cm", "góc giữa mỗi dây với tấm kính bằng 60°" */
  rule(
    phrase`cách (?:mặt )?${named("thing", "\\p{Ll}+(?: \\p{Ll}+){0,2}?")}${EQUALS} ${named("size", SIZE)}`,
    (scene, { thing, size }) =>
      scene.isPlate(thing) &&
      scene.single !== "" &&
      scene.tell(`khoảng cách từ ${scene.single} đến (${scene.plate}) bằng ${size}`),
  ),
  rule(
    phrase`
      (?:góc giữa )?(?:mỗi|các) (?:sợi )?(?:dây|cáp|xích)(?: (?:dây|cáp|xích))? (?:và|với|tạo với|hợp với) (?:mặt )?
        ${named("thing", "\\p{Ll}+(?: \\p{Ll}+){0,2}?")}(?: (?:một|góc))*${EQUALS} ${named("size", ANGLE)}
    `,
    (scene, { thing, size }) =>
      scene.isPlate(thing) &&
      scene.ropes.length > 0 &&
      scene.tell(...scene.ropes.map((line) => `${line} tạo với mặt phẳng (${scene.plate}) góc ${size}`)),
  ),
  /** "S lập với A, B, C thành một hình chóp đều" */
  rule(
    phrase`
      ${named("name", LABEL)} (?:\p{Ll}+ )?(?:với|cùng) (?:(?:ba|bốn|các) (?:\p{Ll}+ ){1,2})?${named("names", LABELS)} (?:\p{Ll}+ ){0,2}
        (?:thành|nên|là) (?:một )?hình chóp(?: (?:tam|tứ) giác)? đều
    `,
    (scene, { name, names }) => {
      const base = splitPointLabels(names);
      scene.placed.add(name);
      for (const corner of base) scene.ground.add(corner);
      return scene.tell(`hình chóp ${base.length === 3 ? "tam" : "tứ"} giác đều ${name}.${base.join("")}`);
    },
  ),
  rule(
    phrase`
      (?:(?:có|là|dạng|một) )*hình chóp${named("kind", "(?: (?:tam|tứ) giác)?(?: đều)?")} ${named("name", `${POINT()}\\.${FACE}`)}
        (?: (?:với|có|và) (?:mặt )?(?=đáy))?
    `,
    (scene, { kind, name }) => {
      const [apex = "", ...base] = splitPointLabels(name);
      scene.placed.add(apex);
      for (const corner of base) scene.ground.add(corner);
      scene.shape = `${base.length === 3 ? "tam giác" : "tứ giác"} ${base.join("")}`;
      return scene.tell(`hình chóp${kind} ${name}`) && scene.speakOf("points", base);
    },
  ),
  rule(
    phrase`chia (?:đường tròn|vành|khung|vòng)[^.;,A-Z]{0,20} thành (?:ba|3) (?:cung|phần) bằng nhau`,
    (scene) => {
      const { names } = scene.subject;
      // Three equal arcs are the same as an equilateral triangle on the circle. The fact is put in
      // this form first, and retell turns it into equal sides.
      return names.length === 3 && scene.tell(`tam giác ${names.join("")} đều`) && scene.putOnRing(names);
    },
  ),
  rule(
    phrase`
      (?:(?:nằm|ở|cùng) )*(?:trên|thuộc) (?:đường tròn|vành|khung|vòng|mép|viền)(?: (?:tròn|đèn|đĩa|bàn|đó|này|ấy))*
        ${WORD_END}
    `,
    (scene) => scene.subject.kind === "points" && scene.putOnRing(scene.subject.names),
  ),
  rule(phrase`(?:nằm ngang|song song với (?:mặt đất|trần nhà|trần))(?: nằm ngang)?`, (scene) =>
    /treo/u.test(scene.text),
  ),
  rule(
    phrase`
      lần lượt
      |truyền hình
      |không trung
      |mô hình
      |đều (?=căng|được|nằm|ở|đứng)
      |(?:kiện|cửa|nhà|gian) hàng
      |hàng (?:hóa|rào)
      |trực thăng
      |(?:chính )?giữa mặt đất
      |(?:đèn|con|ven|bên|lề) đường
      |đường (?=dây|cáp|ống)
      |khoảng (?=mặt đất)
      |nút giao
      |(?:ở )?phía (?:trước|sau|ngoài)
      |(?:(?:ở|ngay) )*phía trên (?=mặt đất)
      |cạnh (?=${PAIR})
    `,
    () => true,
  ),
  rule(phrase`góc ${named("name", FACE)} (?:là (?:góc )?)?vuông`, (scene, { name }) =>
    scene.tell(`góc ${name} = 90°`),
  ),
  rule(
    phrase`${named("line", PAIR)} (?:cùng )?${named("how", "vuông góc|song song")} với (?:cả )?${named("others", PAIRS)}(?!~=)`,
    (scene, { line, how, others }) => {
      for (const end of [line, others].flatMap(splitPointLabels))
        if (pairsOf(others).length > 1) scene.placed.add(end);
      return scene.tell(...pairsOf(others).map((other) => `${line} ${how} với ${other}`));
    },
  ),
  rule(
    phrase`
      (?:(?:là|tại|ở) )*giao điểm (?:${named("name", LABEL)} )?(?:của )?(?:hai )?
        (?:(?:đường chéo|đoạn thẳng|đường thẳng) )?${named("lines", `${PAIR} (?:và|với) ${PAIR}`)}
    `,
    (scene, { name, lines }) => {
      const [own = "", more] = name ? [name] : scene.subject.names;
      scene.placed.add(own);
      return !more && own.length < 3 && scene.tell(`${own} là giao điểm của ${lines}`);
    },
  ),
  /** "CE và DF cùng vuông góc với CD và ở cùng một phía" */
  rule(
    phrase`(?:(?:cùng|đều|và) )*${named("how", "vuông góc|song song")} với ${named("other", PAIR)}(?!~=)`,
    (scene, { how, other }) => {
      const lines = scene.subject.kind === "lines" ? scene.subject.names : [];
      // Kept because a later "cùng phía" has to say on which line the side is counted.
      if (how === "vuông góc") scene.across = other;
      return lines.length > 0 && scene.tell(...lines.map((line) => `${line} ${how} với ${other}`));
    },
  ),
  rule(phrase`(?:(?:ở|nằm|về|và) )*cùng (?:một )?phía(?: (?:của|đối với|so với) ${PAIR})?`, (scene) => {
    const { across, subject } = scene;
    // Takes the lines apart into labels and drops those on the common line: CE and DF, both square
    // to CD, leave E and F. Two ends must remain to be on one side.
    const ends = splitPointLabels(subject.names.join(", ").replace(/(?=[A-Z])/g, " ")).filter(
      (end) => !across.includes(end),
    );
    return (
      across !== "" &&
      subject.kind === "lines" &&
      ends.length === 2 &&
      scene.tell(`${ends.join(", ")} nằm cùng phía đối với đường thẳng ${across}`)
    );
  }),
  /** "Hai người đứng thẳng hàng với chân tháp, cùng phía" */
  rule(
    phrase`
      ${named("how", "thẳng hàng|đồng phẳng|(?:nằm trên|thuộc) (?:cùng )?một mặt phẳng")}
        (?: với (?:nhau|${named("other", LABEL)}))?(?: (?:tại|ở) ${named("names", LABELS)})?
      |(?:tấm|mái) \p{Ll}+ phẳng [^.;,A-Z]{2,30}${named("names", LABELS)}
    `,
    (scene, { how, other, names }) => {
      if (names) scene.speakOf("points", splitPointLabels(names));
      for (const name of how === "thẳng hàng" ? scene.subject.names : []) scene.ground.add(name);
      // The point they are in line with joins the row, so A and B in line with the foot O make
      // three. Two points are in line in any case, which is why the fact needs more than two.
      scene.row = [...scene.subject.names, ...(other ? [other] : [])];
      return (
        scene.row.length > 2 &&
        scene.subject.kind === "points" &&
        scene.tell(`${scene.row.join(", ")} ${how || "đồng phẳng"}`)
      );
    },
  ),
  rule(
    phrase`
      (?:(?:ở|nằm|đứng|về|và) )*${named("how", "cùng|khác|hai")} (?:một )?phía(?: khác nhau)?
        (?: (?:của|đối với|so với) (?:${LABELS}|${PAIR}))?
    `,
    (scene, { how }) => {
      scene.side = how;
      return scene.row.length > 0;
    },
  ),
  rule(
    phrase`(?:hình phẳng )?${named("face", FACE)}(?!~=)`,
    (scene, { face }) =>
      scene.tell(`Vẽ ${edgesOf(face).join(", ")}`) && scene.speakOf("points", splitPointLabels(face)),
  ),
  rule(
    phrase`(?:còn )?(?:từ|tại|ở) ${named("eye", LABEL)} (?:là|bằng) ${named("angles", ANGLE)}`,
    (scene, { eye, angles }) => scene.readSlope(eye, angles),
  ),
  rule(
    phrase`
      (?:trên|thuộc|ở) (?:(?:đoạn|thân|cạnh|thẳng|dây) )*${named("line", PAIR)}
        (?: (?:lấy|có|chọn|gắn|treo|đặt|một|điểm|đèn|bóng)){0,4}(?: ${named("name", LABEL)})?
    `,
    (scene, { line, name }) => {
      const [own = "", more] = name ? [name] : scene.subject.kind === "points" ? scene.subject.names : [];
      scene.placed.add(own);
      return (
        own !== "" && !more && scene.tell(`${own} thuộc đoạn thẳng ${line}`) && scene.speakOf("points", [own])
      );
    },
  ),
  rule(
    phrase`
      (?:(?:đang|đứng|đỗ|đóng|cắm|neo|chôn|nằm|đặt|ngồi) )+(?:trên mặt đất )?(?:ở|tại)
        (?: (?:hai|ba|bốn|các|vị trí|điểm|chỗ)){0,3} ${named("names", LABELS)}
      |(?:cọc|móc|chốt|mốc|neo|người|bạn|xe|thuyền|tàu|trạm)(?: (?!${LINKS}${WORD_END})\p{Ll}+){0,2}
        (?: (?:ở|tại|đứng)){0,2} ${named("names", LABELS)}
    `,
    (scene, { names }) => {
      const places = splitPointLabels(names);
      // Pegs, people and boats go onto the ground only if a pole is there, because a scene of
      // hanging things has no ground. A label that is already a top stays above.
      for (const place of places)
        if (scene.poles.size > 0 && !scene.poles.has(place)) scene.ground.add(place);
      return scene.speakOf("points", places);
    },
  ),
  rule(
    phrase`
      (?:chạm|đặt|tì|chống)(?: (?:xuống|vào|trên|lên))? mặt đất (?:tại|ở) (?:(?:ba|bốn|các) )?(?:(?:điểm|vị trí) )?
        ${named("names", LABELS)}
    `,
    (scene, { names }) => {
      const ends = splitPointLabels(names);
      for (const end of ends) scene.ground.add(end);
      if (scene.ropes.length === 0)
        scene.ropes = scene.from.flatMap((one) => ends.map((end) => `${one}${end}`));
      return scene.speakOf("points", ends);
    },
  ),
  rule(
    phrase`
      (?:(?:tạo|lập|làm|xếp|hợp)(?: (?:thành|nên|ra))? |là |ở )?(?:(?:(?:ba|bốn|các) )?(?:đỉnh|góc) (?:của )?)?
        (?:một )?${named("ground", "(?:mặt đất (?:(?:là|có|dạng) )*)?")}(?:hình )?${named("kind", KIND)}
        ${named("traits", TRAITS)}(?: ${named("face", FACE)})?${named("more", TRAITS)}(?: (?:này|đó|ấy))?
        (?:,? (?:(?:có|với|độ dài|mỗi) ){0,3}cạnh${EQUALS} ${named("side", SIZE)})?
        (?:,? (?:(?:có|với|nhận) )?(?:${named("centre", LABEL)} (?:làm|là) tâm|tâm(?: là)? ${named("centre", LABEL)}))?
        (?:,? (?:(?:có|với|và|độ dài|mỗi) ){0,3}cạnh${EQUALS} ${named("side", SIZE)})?
    `,
    (scene, { ground, kind, traits, face, more, side, centre }) => {
      // The number of corners that a kind needs: 3, 6, and 4 for the others.
      const size = kind === "tam giác" ? 3 : kind === "lục giác" ? 6 : 4;
      const { subject, groups } = scene;
      const own = subject.kind === "lines" ? subject.names.map((line) => scene.footOf(line)) : subject.names;
      // The points spoken of now are used if their number fits, a pole counting by its foot;
      // otherwise the latest group of that size. This is how "tạo thành tam giác đều" finds A, B,
      // C.
      const told = own.length === size ? own : groups.findLast((group) => group.length === size);
      const corners = face || (told ?? []).join("");
      const isTold = face || traits || more || side || kind !== "tam giác";
      // A bare "tam giác" with a shape already known only mentions it again and tells nothing new.
      if (!isTold && scene.shape) return true;
      if (corners === "") return false;
      scene.shape = `${kind} ${corners}`;
      if (face && !ground) scene.speakOf("points", splitPointLabels(face));
      if (ground) for (const corner of splitPointLabels(corners)) scene.ground.add(corner);
      scene.tell(`${scene.shape}${traits}${more}${side && ` cạnh ${side}`}`);
      // The centre may come with the figure or have been kept from just before it. The kept one is
      // cleared either way, so that it cannot go to the next figure.
      const middle = centre || scene.centre;
      scene.centre = "";
      return middle === "" || scene.readMiddle("tâm", middle);
    },
  ),
  rule(
    phrase`
      (?:(?:là|ở|tại|đúng|ngay|chính|trùng|với|vào|điểm|có) )*tâm ${named("name", LABEL)} của (?=(?:một )?(?:mặt đất )?(?:hình )?${KIND})
    `,
    (scene, { name }) => {
      scene.centre = name;
      return true;
    },
  ),
  rule(
    phrase`
      (?:(?:là|ở|tại|đúng|ngay|chính|trùng|với|vào|điểm|có) )*${named("role", "trọng tâm|tâm|trung điểm|chính giữa")}
        (?: ${named("name", LABEL)})?(?: của)?
          (?: (?:(?:đoạn|cạnh|thẳng|nối|dây|thanh|xà|ngang|cáp|điện|hai|đỉnh|cọc|cột|chân|điểm) )*
          ${named("of", `${PAIR}|${LABEL} (?:và|với) ${LABEL}`)}| (?:một )?${named("kind", KIND)}(?: đều)?(?: ${named("face", FACE)})?(?: (?:này|đó|ấy))?)?
        (?: là (?:điểm )?${named("name", LABEL)})?
    `,
    (scene, { role, name, of, kind, face }) => scene.readMiddle(role, name, of, face && `${kind} ${face}`),
  ),
  rule(
    phrase`
      (?:(?:cùng|đều|lần lượt|đứng|nằm|cũng) )*cách (?:đều )?(?:(?:điểm|đỉnh|vị trí) )?${named("from", LABELS)}
        (?:${EQUALS} ${named("sizes", SIZES)})?
    `,
    (scene, { from, sizes }) => {
      const { kind, names } = scene.subject;
      if (kind === "lines" || names.length === 0) return false;
      const [centres, told] = [splitPointLabels(from), sizesOf(sizes)];
      // A point has no distance from itself, so a centre among the subject means that the words
      // were about something else.
      if (names.some((name) => centres.includes(name))) return false;
      // Pairs each point with each centre: A, B, C at 6 m from O become OA, OB, OC, which same
      // then joins into one equation.
      const gaps = names.flatMap((name) => centres.map((centre) => `${centre}${name}`));
      // One distance without a size says nothing, but two or more without a size are at least
      // equal.
      return gaps.length > 1 || told.length > 0 ? scene.same(gaps, told) : false;
    },
  ),
  rule(phrase`(?:đôi một )?cách (?:đều )?nhau${EQUALS} ${named("size", SIZE)}`, (scene, { size }) => {
    const { kind, names } = scene.subject;
    const places = kind === "points" ? names : names.map((line) => scene.footOf(line));
    // Two points have one distance and three have AB, BC, CA. With four the words could mean
    // neighbours or all pairs, so the rule does not apply.
    if (places.length < 2 || places.length > 3) return false;
    const [a, b, c] = places;
    return scene.same(c ? [`${a}${b}`, `${b}${c}`, `${c}${a}`] : [`${a}${b}`], [size]);
  }),
  rule(
    phrase`
      (?:(?:có|cùng|đều|ở|với|mỗi|độ|chiều|mặt đất|so|cách) )*(?:cao|dài|cách mặt đất)(?: so với mặt đất)?${EQUALS} ${named("sizes", SIZES)}
    `,
    (scene, { sizes, text }) =>
      /mặt đất/u.test(text) && !(scene.lines.length > 0 && scene.lines.every((line) => scene.isPole(line)))
        ? scene.single !== "" && scene.tell(`${scene.single} cách ${GROUND} ${sizes}`)
        : (!/cao/u.test(text) || scene.lines.every((line) => line === "*" || scene.isPole(line))) &&
          scene.same(scene.lines, sizesOf(sizes)),
  ),
  rule(
    phrase`(?:(?:và|đều|cùng) )*bằng ${named("size", SIZE)}`,
    (scene, { size }) => scene.subject.kind === "lines" && scene.same(scene.lines, [size]),
  ),
  rule(
    phrase`
      ${named("count", `(?:${COUNT} )*`)}${STANDING}(?: ${KINDS}){0,2}(?: (?:này|đó|ấy))? (?=(?:(?:đều|cùng) )?(?:cao|dài) )
    `,
    (scene, { count }) => {
      const poles = [...scene.poles].map((ends) => ends.join(""));
      // A counting word asks for several poles and a plain noun for exactly one, so that a height
      // goes to the poles that are really meant.
      return (count ? poles.length > 1 : poles.length === 1) && scene.speakOf("lines", poles);
    },
  ),
  /** "Một người cao 1,6 m": nobody knows where. */
  rule(phrase`(?:người|bạn|em|học sinh|anh|chị|xe|lá cờ)(?= (?:\p{Ll}+ ){0,2}(?:cao|dài) )`, (scene) =>
    scene.speakOf("points", []),
  ),
  rule(
    phrase`(?:(?:có|cùng|đều) )*(?:(?:độ|chiều) )?(?:dài |cao )?(?:bằng nhau|như nhau)|cùng (?:độ |chiều )?(?:dài|cao)`,
    (scene) =>
      scene.lines.length > 1
        ? scene.same(scene.lines, [])
        : scene.lines[0] === "*" && scene.tell("* bằng nhau"),
  ),
  rule(
    phrase`(?:góc|độ dốc)(?! ${POINT()}{3})${named("middle", "[^.;\\d=]{0,60}?")} ${named("angles", ANGLES)}`,
    (scene, { middle, angles }) => scene.readSlope(middle, angles),
  ),
  rule(
    phrase`
      (?:(?:cùng|được|dựng|đứng|đều|cắm|trồng|chôn|xây|đóng|mọc) )*(?:thẳng đứng|vuông góc với mặt đất)
        (?: (?:tại|ở) (?:điểm )?${LABELS})?
    `,
    (scene) => scene.subject.kind !== "lines" || scene.subject.names.every((line) => scene.isPole(line)),
  ),
  rule(
    phrase`(?:(?:đôi một )?vuông góc(?: với nhau)?(?: từng đôi)?|từng đôi một vuông góc)(?! với| [A-Z])`,
    (scene) =>
      scene.subject.kind === "lines" && scene.subject.names.length > 1
        ? scene.tell(`${scene.subject.names.join(", ")} đôi một vuông góc`)
        : false,
  ),
  rule(
    phrase`(?:từ|nối) (?:(?!${LINKS}${WORD_END})\p{Ll}+ ){0,3}${named("names", LABELS)}`,
    (scene, { names }) => {
      scene.from = splitPointLabels(names);
      return scene.speakOf("points", scene.from);
    },
  ),
  rule(
    phrase`
      (?:thẳng )?(?:đến|tới|xuống|lên|sang|ra|với|vào)(?: (?:tận|đúng|chạm|mặt đất|tại|ở)){0,3} (?:(?:${COUNT} )?(?!${LINKS}${WORD_END})(?:\p{Ll}+ )){0,4}
        ${named("names", LABELS)}
    `,
    (scene, { names }) => {
      const ends = splitPointLabels(names);
      if (scene.from.length > 0) {
        // Joins each start with each end: from S to A, B, C gives SA, SB, SC. They become the
        // current ropes, and anchor puts the ends below a top on the ground.
        scene.ropes = scene.from.flatMap((one) => ends.map((end) => `${one}${end}`));
        scene.drawn.push(...scene.ropes);
        scene.tell(`Vẽ ${scene.ropes.join(", ")}`);
        scene.anchor(scene.ropes);
      }
      return scene.speakOf("points", ends);
    },
  ),
  rule(
    phrase`(?:(?:nằm|đứng|đặt|đang|đỗ|cùng|chạm|đậu|cắm|đóng) )*(?:trên|ở|xuống|dưới|chạm|thuộc) mặt đất|chạm mặt đất`,
    (scene) => {
      const { kind, names } = scene.subject;
      // A pole that is on the ground touches it only with its foot, so its letters are not added.
      // Other lines and points lie there with all their labels.
      if (kind === "points" || !names.some((line) => scene.isPole(line)))
        for (const name of names.flatMap(splitPointLabels)) scene.ground.add(name);
      return true;
    },
  ),
  rule(
    phrase`
      (?:(?:mỗi|các|cả|hai|ba|bốn|những) )+(?:(?:sợi|đoạn|chiếc) )?(?:dây|cáp|sợi|đoạn|xích|thanh|chân|tia)
        (?: (?:dây|cáp|thừng|đèn|xích|chống|giằng|này|đó|ấy)){0,2}(?! ${POINT()})
    `,
    (scene) => scene.speakOf("lines", ["*"]),
  ),
  rule(
    phrase`
      (?:(?:gắn|buộc|chụm|chung|treo|cố định|gặp nhau|nối|xuất phát)
        (?: (?:vào|tại|ở|từ|lên|với|nhau|cùng|một|đầu|đỉnh|điểm|giá|chung)){1,4}) ${named("names", LABEL)}
    `,
    (scene, { names, text }) => {
      // "Hai dây A'C' và B'D' gặp nhau tại O" cross there.
      if (text.startsWith("gặp") && scene.drawn.length > 1) return false;
      // The shared point becomes the start of the ropes that follow in this sentence, and also the
      // place where somebody is.
      scene.from = [names];
      scene.here = names;
      return true;
    },
  ),
  rule(phrase`(?:góc|đỉnh) ${named("names", LABELS)}`, (scene, { names }) =>
    scene.speakOf("points", splitPointLabels(names)),
  ),
  rule(phrase`(?:hai|ba|bốn|các) góc(?= (?:\p{Ll}+ ){0,3}(?:là )?${LABEL})`, () => true),
  rule(
    phrase`là (?:(?:hai|ba|bốn|các|những|một) )?(?:(?!${KIND}|trung|tâm|trọng|hình|giao)\p{Ll}+)`,
    () => true,
  ),
  rule(
    phrase`cạnh (?:của )?${named("kind", KIND)}(?: (?:này|đó|ấy))?${EQUALS} ${named("side", SIZE)}`,
    (scene, { side }) => scene.shape !== "" && scene.tell(`${scene.shape} cạnh ${side}`),
  ),
  /** "Dây A'C' và dây B'D' gặp nhau tại O" */
  rule(phrase`(?:gặp|cắt|giao)(?: nhau)? (?:tại|ở) (?:điểm )?${named("name", LABEL)}`, (scene, { name }) => {
    // Takes the two lines drawn last. With fewer than two the crossing has no lines to be told
    // with, and the rule gives way.
    const [one, other] = scene.drawn.slice(-2);
    scene.placed.add(name);
    return (
      one !== undefined && other !== undefined && scene.tell(`${name} là giao điểm của ${one} và ${other}`)
    );
  }),
  rule(
    phrase`
      giữa ${named("one", LABEL)}(?:,| và) ${named("other", LABEL)} (?=có [^.;,A-Z]{3,40} (?:tại|ở) (?:điểm )?${named("name", LABEL)})
    `,
    (scene, { one, other, name }) => {
      scene.placed.add(name);
      return scene.tell(`${name} nằm giữa ${one} và ${other}`);
    },
  ),
  rule(phrase`${PAIRS}(?!~=)`, (scene, { text }) => {
    const lines = pairsOf(text);
    // Lines that are all poles leave the known ropes alone; otherwise this list becomes the ropes
    // that later words refer to.
    if (!lines.every((line) => scene.isPole(line))) scene.ropes = lines;
    scene.anchor(lines);
    scene.drawn.push(...lines);
    scene.tell(`Vẽ ${lines.join(", ")}`);
    return scene.speakOf("lines", lines);
  }),
  rule(phrase`${LABELS}`, (scene, { text }) => scene.speakOf("points", splitPointLabels(text))),
];

const edgesOf = (face: string): string[] => {
  const corners = splitPointLabels(face);
  // The remainder closes the figure: for ABCD it gives AB, BC, CD and, from the last corner back
  // to the first, DA.
  return corners.map((corner, i) => corner + corners[(i + 1) % corners.length]);
};
/** "chiếc bàn vuông ABCD" */
const TABLE = phrase`${WORD_START}(?:(?:chiếc|cái|một) ){0,2}bàn (?=(?:vuông|chữ nhật|tròn) )`;
const lowered = (text: string): string =>
  text.replace(/^\p{Lu}(?=\p{Ll})/u, (letter) => letter.toLowerCase());
const ASKS = phrase`^(?:${TASKS}|Các mệnh đề|Xét|Mệnh đề|Khẳng định)`;
const ASKS_THEN = phrase`,~(?:rồi |hãy )*(?:tính|hỏi|chứng minh|tìm)${WORD_END}`;
const ASKING = phrase`^~(?:thì |và )?(?:${TASKS}|cần)|bao nhiêu|bao xa|mấy|nào${WORD_END}|(?:có phải|hay) |không$`;
const KNOWING = phrase`^~(?:biết|nếu|khi)(?: rằng)?${WORD_END}`;
const SIZED = phrase`\d[^.;,A-Z]{0,4}(?:m|°)(?!\p{L})|=~\d`;
/** What a question tells, and what it asks. */
function partsOf(sentence: string): readonly [string, string] {
  const [told, asked]: [string[], string[]] = [[], []];
  let isAsked = false;
  for (const piece of sentence
    .replace(/\([^()]*làm tròn[^()]*\)/gu, "")
    .split(/,\s+(?!\d|[A-Z]'?\d?(?![\p{L}\d]))|\s+(?=thì |(?:biết|nếu) )/u)) {
    // Once something is asked, the following pieces belong to the question until one begins with
    // "biết", "nếu" or "khi". "Tính AB, biết góc AOB = 90°" thus gives the question "Tính AB" and
    // the known angle. Commas within a list of labels like "A, B" do not divide.
    isAsked = ASKING.test(piece) || (isAsked && !KNOWING.test(piece));
    (isAsked ? asked : told).push(piece.replace(/^(?:biết|nếu|khi)(?: rằng)? /u, ""));
  }
  return [told.join(", "), asked.join(", ")];
}
const SOLID = phrase`(?:Oxy|chóp|lăng trụ|hình hộp|lập phương|(?:hình|khối) (?:nón|trụ)|mặt cầu|cầu tâm|tròn xoay|tứ diện)`;
const OF_SOMEBODY = "(?: (?:nhà |của )?(?:bác|ông|bà|chú|cô|anh|chị|bạn) \\p{Lu}\\p{Ll}+)?";
/**
 * Tested on the levelled text, where the many words for ground have become "mặt đất" and one word
 * covers them.
 */
const RISES = phrase`(?:mặt đất|trần|treo|thẳng đứng|tháp|cột|tòa nhà|hải đăng)${WORD_END}`;

/** Whatever somebody stands on is the ground. */
/** Of a table its top is no ground. */
const HAS_LEGS = phrase`chân(?: \p{Ll}+){0,2} ${POINT()}${POINT()}${NAME_END}`;
/**
 * Lowers the first letters of sentences, then puts "mặt đất" for all words of LEVEL. A table top
 * keeps its own words if its legs are named, since it is then above the ground. A table told by
 * its shape becomes ground of that shape: "chiếc bàn vuông ABCD" gives "mặt đất hình vuông ABCD".
 */
const levelled = (text: string): string =>
  rewrite(
    rewrite(
      text.replace(
        /(^|[.?;:]\s+)(\p{Lu}(?=\p{Ll})|[ỞÔ])/gu,
        (_, stop: string, letter: string) => stop + letter.toLowerCase(),
      ),
      phrase`${WORD_START}${named("near", "(?:(?<=(?:nằm|đặt|áp) )sát )?")}(?:${LEVEL})${WORD_END}${OF_SOMEBODY}`,
      ({ near, text: own }) => (/bàn/u.test(own) && HAS_LEGS.test(text) ? own : `${near && "trên "}mặt đất`),
    ),
    TABLE,
    () => "mặt đất hình ",
  );

/** Solids have readers of their own. */
export function tellGround(text: string): string | undefined {
  const level = levelled(text);
  // The two tests cost little and keep other problems away from the scene. Solids are looked for
  // in the text as typed, and a fresh Scene is made for each call, so nothing carries over between
  // stories.
  return SOLID.test(text) || !RISES.test(level) ? undefined : new Scene(level).retell();
}
