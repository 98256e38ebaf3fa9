/**
 * The short forms in which teachers and students type, as one table for plane and space: "tg ABC nt đtròn đk AD" → "tứ giác …
 * nội tiếp đường tròn đường kính AD". A form that stands for several words is told by what surrounds it.
 */
import { capitalized } from "../text/first-letter";
import { NAME_END, PAIR, POINT } from "../text/labels";
import { cap, escapeRegExp, named, phrase, WORD_END, WORD_START } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

interface Surroundings {
  /** What must stand before the form and behind it. */
  readonly after?: string;
  readonly before?: string;
}

/** Initials are also typed with dots and slashes: "h/c", "t.đ". */
const INITIALS = /^[bcdđghklmnpqstvx]{2,3}$/u;

function typedForms(form: string): string {
  // "K" is a point.
  if (form.length === 1) return form;
  if (!INITIALS.test(form)) return cap(escapeRegExp(form));
  const [first = "", ...others] = form;
  const spelled = cap(first) + others.map((letter) => `[./]?${letter}`).join("");
  // No name has a "Đ", and none stands right before another: "HCN ABCD".
  const capitals = form.toLocaleUpperCase("vi");
  return `${spelled}|${capitals}${form.includes("đ") ? "" : "(?:(?= [A-Z]{3})|(?<=(?:là|hình) [A-Z]{2,4}))"}`;
}

const anyOf = (forms: string): string => forms.split(" ").map(typedForms).join("|");

/** The "c" of "m/c" is no form. */
const FORM_START = "(?<!\\p{L}[./]?|\\d)";

/** The sample shows one of the forms in angle brackets: "vẽ ‹đk› AB". */
function short(
  forms: string,
  full: string,
  sample: string,
  { after = "", before = "" }: Surroundings = {},
): Repair {
  const [lead = "", form = "", rest = ""] = sample.split(/[‹›]/u);
  return repair(
    `${lead}${form}${rest} → ${lead}${full}${rest}`,
    phrase`${FORM_START}${after && `(?<=${after})`}${named("form", anyOf(forms))}(?![\p{Ll}\d])${before && `(?=${before})`}`,
    ({ form: typed, text, end }, whole) => {
      const isGlued = /\p{Lu}/u.test(whole.charAt(end));
      if (isGlued && !/\p{Ll}$/u.test(typed)) return text;
      const blank = isGlued || whole.charAt(end) === "(" ? " " : "";
      return (/^\p{Lu}(?!\p{Lu})/u.test(typed) ? capitalized(full) : full) + blank;
    },
  );
}

const NAMES = "(?:[A-Z]['′\\d]?)";
const SIDE = `${PAIR()}${NAME_END}`;
/** What may stand between "tg" and its name. */
const KIND = "(?:(?:vuông cân|vuông|vg cân|vg|cân|đều|nhọn|tù|thường|nội tiếp|nt|lồi) ){0,2}";
const KIND_OF_BASE = `(?:(?:(?:tam|tứ|lục) |t[./]?)giác|tg${WORD_END})`;
const FIGURE_END = "~(?:$|[.,;:)]|này|đó|ấy)";
const QUADRILATERAL = /tứ giác|hình (?:bình hành|thang|thoi|vuông|chữ nhật)/u;
const FIGURE_TOLD =
  /(?:tam giác|tứ giác|hình (?:bình hành|thang|thoi|vuông|chữ nhật))[^.;,A-Z]{0,12}[A-Z]{0,4}/gu;
const CIRCLE = /đường tròn|\([A-Z][^()]{0,6}\)/u;

const KINDS = new Map([
  ["v", "vuông"],
  ["vc", "vuông cân"],
  ["c", "cân"],
  ["đ", "đều"],
  ["n", "nhọn"],
]);

/** Signs that stand for words. */
const SIGNS: readonly Repair[] = [
  repair(
    "tg ABC ⊥ cân tại B, △ ⊥ tại A → tg ABC vuông cân tại B, △ vuông tại A",
    phrase`⊥(?= (?:cân|tại|ở)${WORD_END})`,
    "vuông",
  ),
  repair(
    "H là hc ⊥ của A lên BC, 2 mp ⊥ → H là hc vuông góc của A lên BC, 2 mp vuông góc",
    phrase`(?<=chiếu |h[./]?c )⊥|⊥(?= (?:của|lên|trên|xuống|chung|từng)${WORD_END}|~(?:[.,;)]|$))`,
    "vuông góc",
  ),
  repair("(SAB) & (SCD) → (SAB) và (SCD)", phrase`(?<=[\p{L})'\d$°])~,?~&~(?=[\p{L}($\\⊥/])`, " và "),
];

/** Names of figures. */
const FIGURES: readonly Repair[] = [
  repair(
    "△SAB → tam giác SAB",
    // "đường thẳng Δ vuông góc với (P)"
    phrase`(?<!thẳng )[Δ∆△▲]~(?=${NAMES}{3}${NAME_END}|(?:vuông(?! góc)|cân|đều|nhọn|tù|này|đó)(?!\p{L}))|△~`,
    "tam giác ",
  ),
  short("hcn hcnhật", "hình chữ nhật", "Cho ‹hcn› ABCD"),
  short("hbh hbhành hbhanh", "hình bình hành", "Cho ‹hbh› ABCD"),
  short("hthang h.thang", "hình thang", "Cho ‹hthang› ABCD"),
  short("ht", "hình thang", "Cho ‹ht› cân ABCD", {
    before: ` (?:cân|vuông|vg|vs|với|có|[A-Z]{4}${NAME_END})|(?<=là ht)${FIGURE_END}`,
  }),
  short("hthoi h.thoi", "hình thoi", "Cho ‹hthoi› ABCD"),
  short("hvuông h.vuông hvg", "hình vuông", "Cho ‹hvuông› ABCD"),
  short("hv", "hình vuông", "Cho ‹hv› ABCD", {
    before: ` ${NAMES}{4}${NAME_END}| (?:cạnh|tâm|có|và|nên)|${FIGURE_END}`,
  }),
  short("hlp hlphương", "hình lập phương", "Cho ‹hlp› ABCD.A'B'C'D'"),
  short("hhộp h.hộp", "hình hộp", "Cho ‹hhộp› ABCD.A'B'C'D'"),
  short("cn", "chữ nhật", "hình hộp ‹cn› ABCD.A'B'C'D'", { after: "(?:hộp|hình)\\s" }),
  short("hhcn", "hình hộp chữ nhật", "Cho ‹hhcn› ABCD.A'B'C'D'"),
  short("hh", "hình hộp", "Cho ‹hh› ABCD.A'B'C'D'", { before: ` ${NAMES}{4}\\.` }),
  short("hchóp h.chóp h/chóp", "hình chóp", "Cho ‹hchóp› S.ABC"),
  short("hc", "hình chóp", "Cho ‹hc› S.ABC", {
    before: ` (?:\\$?[A-Z]\\.?[A-Z]{3}|${KIND_OF_BASE}|đều|cụt|có|đáy)`,
  }),
  short("hc", "hình chóp", "Tính V ‹hc›", {
    after: "(?:V|tích|khối|tiếp|ngt|nt|của|xq)\\s",
    before: FIGURE_END,
  }),
  short("kchóp k.chóp k/chóp", "khối chóp", "Cho ‹kchóp› S.ABC"),
  short("ltđ", "lăng trụ đứng", "Cho ‹ltđ› ABC.A'B'C'"),
  short("ltrụ l.trụ l/trụ ltr", "lăng trụ", "Cho ‹ltrụ› ABC.A'B'C'"),
  short("lt", "lăng trụ", "Cho ‹lt› đứng ABC.A'B'C'", {
    before: ` (?:đứng|đều|xiên|${KIND_OF_BASE}|\\$?${NAMES}{3,4}\\.|${NAMES}{6})`,
  }),
  short("lt", "lăng trụ", "Tính V ‹lt›", { after: "(?:V|tích|khối|hình|của)\\s", before: FIGURE_END }),
  short("tđ td tdiện t.diện t/diện", "tứ diện", "Cho ‹tđ› ABCD", {
    before: ` (?:đều )?[A-Z]{4}${NAME_END}| đều`,
  }),
  repair(
    "tgv ABC, tgvc DEF, tgđ MNP → tam giác vuông ABC, tam giác vuông cân DEF, tam giác đều MNP",
    phrase`${WORD_START}${named("first", "[Tt]")}(?:g|giác)[./ ]?${named("kind", "vc|v|c|đ|n")}(?![\p{L}\d])`,
    ({ first, kind }) => `${first}am giác ${KINDS.get(kind)}`,
  ),
  repair(
    "tam giác ABC v tại A, vc tại B → tam giác ABC vuông tại A, vuông cân tại B",
    // "a vuông góc với c tại A" speaks of a line.
    phrase`${FORM_START}(?<!(?:góc|với|thẳng|cắt|[⊥∥/])~)${named("kind", "vc|v|c")}(?= (?:tại|ở|t) [A-Z])`,
    ({ kind }) => KINDS.get(kind) ?? kind,
  ),
  repair(
    "tg ABC, tg ABCD → tam giác ABC, tứ giác ABCD",
    phrase`${WORD_START}${named("first", "[Tt]")}(?:g|[Gg]iác|[Gg]iac|\.giác|/giác|gíac)(?=~(?:${KIND}(?:[A-Z]\.)?${named("name", `${NAMES}{3,5}`)}${NAME_END}|${named("word", "(?:nội tiếp|nt|lồi)")}${WORD_END})| \p{Ll}{2}| \(|${FIGURE_END})`,
    ({ first, name, word, at, end }, whole) => {
      // The apex in "hình chóp tg đều SABC"
      const hasApex = /chóp $/u.test(whole.slice(0, at)) && !/^[^A-Z]{0,12}[A-Z]\./.test(whole.slice(end));
      const corners = name.replace(/[^A-Z]/g, "").length - (hasApex ? 1 : 0);
      const noun = word || corners === 4 ? "tứ giác" : "tam giác";
      return (first === "T" ? capitalized(noun) : noun) + (/\s/u.test(whole.charAt(end)) ? "" : " ");
    },
  ),
  short("tgnt", "tứ giác nội tiếp", "ABCD là ‹tgnt›"),
];

/** What follows "đt" where it is a circle, and where it is a line. */
const ROUND_REST =
  /^\s*(?:\(\s*[A-Z]['′\d]?\s*(?:[;)]|,\s*(?:[\dRr]|[A-Z]{2}))|(?:tâm|nội|ngoại|nt|ngt|bàng|đường kính|bán kính|đồng|cùng|lớn|nhỏ|đáy|đi qua (?:ba|3|4|bốn) điểm)(?!\p{L}))/u;
const STRAIGHT_REST =
  /^\s*(?:(?:(?:[A-Z]['′\d]?){2}|[a-z]['′\d]?|[A-Z][a-z]|Δ)(?![\p{L}\d'′/])|(?:đi|qua|vuông|v[./]?g|v[./]?góc|song|ss|bất|bk|tiếp|cố|thay)(?!\p{L})|\/\/|⊥)/u;
/** Whether the last of both that was named is a circle; one that is "đt này" was called so just before. */
function lastNamed(earlier: string, isRecent: boolean): boolean {
  const at = (noun: string) => earlier.lastIndexOf(noun);
  const round = Math.max(at("đường tròn"), at("theo đt"), at("theo một đt"), at("theo 1 đt"));
  return isRecent ? round > at("đường thẳng") : CIRCLE.test(earlier);
}

/** Circles, lines and what they are called after. */
const LINES: readonly Repair[] = [
  short("đk", "điều kiện", "thỏa mãn ‹đk› MA = MB", { after: "mãn\\s" }),
  short("đk đkính đ.kính dk", "đường kính", "Vẽ ‹đk› BD"),
  short("bk", "bất kì", "điểm M ‹bk› trên (O)", {
    after: "(?:[A-Z]|điểm|tuyến|thẳng)\\s",
    before: "~(?:$|[.,;)])| (?:trên|thuộc|nằm|của|cắt|qua|sao)",
  }),
  short("bkì bkỳ b.kì b/kì", "bất kì", "điểm M ‹bkì› trên (O)"),
  short("bk bkính b.kính b/kính", "bán kính", "đường tròn tâm O ‹bk› 5", { before: "~(?:[=\\d(.,;)]|$)| " }),
  short("đtròn đ.tròn đ/tròn đtr đgtr đtron dtron dtr", "đường tròn", "Cho ‹đtròn› (O)"),
  short("đthẳng đ.thẳng đgth đth đ/thẳng", "đường thẳng", "Vẽ ‹đthẳng› d"),
  // Those that what follows settles come first: the others look back at them.
  repair(
    "Cho đt (O), vẽ đt d → Cho đường tròn (O), vẽ đường thẳng d",
    phrase`${WORD_START}${named("first", "[Đđ]")}[./]?t(?![\p{Ll}\d])`,
    ({ first, text, end }, whole) => {
      const rest = whole.slice(end, end + 40);
      const noun = ROUND_REST.test(rest) ? "đường tròn" : STRAIGHT_REST.test(rest) && "đường thẳng";
      return noun ? (first === "Đ" ? capitalized(noun) : noun) + (/^[A-Z(]/.test(rest) ? " " : "") : text;
    },
  ),
  repair(
    "Cho đường tròn (O), đường thẳng AB cắt đt tại C → Cho đường tròn (O), đường thẳng AB cắt đường tròn tại C",
    phrase`${WORD_START}${named("first", "[Đđ]")}[./]?t(?![\p{Ll}\d])`,
    ({ first, at, end }, whole) => {
      const earlier = whole.slice(0, at);
      const isRound =
        /(?:[Nn]ửa|theo|theo (?:một|1))\s$/u.test(earlier) ||
        (/cắt\s$/u.test(earlier) && CIRCLE.test(earlier)) ||
        lastNamed(earlier, /^\s*(?:này|đó|ấy)/u.test(whole.slice(end, end + 8)));
      const noun = isRound ? "đường tròn" : "đường thẳng";
      return first === "Đ" ? capitalized(noun) : noun;
    },
  ),
  short("đcao đ.cao đg.cao", "đường cao", "Kẻ ‹đcao› AH"),
  short("đchéo đ.chéo", "đường chéo", "hai ‹đchéo› AC, BD"),
  repair(
    "Cho hình thoi ABCD, hai đc cắt nhau tại O → Cho hình thoi ABCD, hai đường chéo cắt nhau tại O",
    phrase`${WORD_START}đc(?= (?:${named("side", `${NAMES}{2}${NAME_END}`)}|cắt|vuông|vg|của|từ|kẻ|hạ)|~[.,;)])`,
    ({ at, end, side }, whole) => {
      if (whole.startsWith(" của tam giác", end)) return "đường cao";
      const [figure = ""] = [...whole.slice(Math.max(0, at - 400), at).matchAll(FIGURE_TOLD)].at(-1) ?? [];
      const joinsCorners = [...side].every((corner) => figure.includes(corner));
      return QUADRILATERAL.test(figure) && joinsCorners ? "đường chéo" : "đường cao";
    },
  ),
  short("đpg đgpg", "đường phân giác", "Vẽ ‹đpg› AD"),
  short("đtb đgtb", "đường trung bình", "MN là ‹đtb› của tam giác ABC"),
  short("đtt", "đường trung tuyến", "Vẽ ‹đtt› AM"),
  short("đttr", "đường trung trực", "Vẽ ‹đttr› của BC"),
  short("pg pgiác p.giác p/giác pgíac pgiac", "phân giác", "tia ‹pg› góc A"),
  short("ttuyến t.tuyến t/tuyến t/t", "tiếp tuyến", "‹ttuyến› tại A của (O)"),
  short("đ", "điểm", "M là trung ‹đ› của BC", { after: "(?:trung|giao|tiếp)\\s" }),
  short("tr.tâm trg.tâm trgtâm t.tâm", "trọng tâm", "G là ‹tr.tâm› tam giác ABC"),
  short("trg", "trung", "‹trg› tuyến AM", { before: " (?:điểm|tuyến|trực|bình)" }),
  short("trtuyến tr.tuyến trgtuyến", "trung tuyến", "‹trtuyến› AM"),
  short("ttrực tr.trực t.trực trtrực", "trung trực", "‹ttrực› của BC"),
  repair(
    "tt tại A của (O), tt của AB cắt → tiếp tuyến tại A của (O), trung trực của AB cắt",
    phrase`${WORD_START}${named("first", "[Tt]")}t(?![\p{L}\d])(?= ${named("border", `của (?:(?:đoạn|cạnh) )?${SIDE}`)}| ${named("touch", "(?:tại|với|chung|[A-Z][a-z](?!\\p{L}))")}|)`,
    ({ first, border, touch }, whole) => {
      const noun = border
        ? "trung trực"
        : touch || CIRCLE.test(whole) || /(?<!\p{L})(?:mặt cầu|m[./]?c)(?!\p{L})/u.test(whole)
          ? "tiếp tuyến"
          : "trung tuyến";
      return first === "T" ? capitalized(noun) : noun;
    },
  ),
  short("ctuyến c.tuyến", "cát tuyến", "Vẽ ‹ctuyến› MAB"),
  // After the longer forms.
  repair(
    "đgcao AH → đg cao AH",
    phrase`(?<=${WORD_START}[Đđd]g)(?=(?:cao|tròn|thẳng|kính|chéo|sinh|phân|trung)${WORD_END})`,
    " ",
  ),
  short("đg dg", "đường", "Kẻ ‹đg› cao AH"),
];

/** Points, planes and what lies between things. */
const POINTS: readonly Repair[] = [
  short("tđ td", "tiếp điểm", "tiếp tuyến AB (B là ‹tđ›)", {
    after: "là\\s(?:các\\s|hai\\s|2\\s)?",
    before: "~(?:[).,;]|$)",
  }),
  short("tđiểm t.điểm", "tiếp điểm", "(B là ‹tđiểm›)", { before: "~(?:[).,;]|$)" }),
  short(
    "trđ tđ td TrĐ trungđ trgđiểm trđiểm tr.điểm t.điểm t/điểm tđiểm tdiem trd trđ. trgđ",
    "trung điểm",
    "M là ‹tđ› của AB",
  ),
  short("gđ gđiểm g.điểm g/điểm gdiem", "giao điểm", "O là ‹gđ› của AC và BD"),
  short("gd", "giao điểm", "O là ‹gd› của AC và BD", { before: ` (?:của|hai|2|${SIDE})` }),
  short("gtuyến g.tuyến g/tuyến gtt", "giao tuyến", "Tìm ‹gtuyến› của (SAB) và (SCD)"),
  short("gt", "giao tuyến", "Tìm ‹gt› của (SAB) và (SCD)", {
    before: " (?:của |giữa )?(?:(?:hai |2 )?(?:mp|mặt phẳng)|(?:mp )?~\\()",
  }),
  short("gt", "giao tuyến", "cắt (S) theo ‹gt›", { after: "(?:theo|thuộc|∈)\\s" }),
  short("hchiếu h.chiếu h/chiếu hchieu", "hình chiếu", "H là ‹hchiếu› của A trên BC"),
  short("hc", "hình chiếu", "H là ‹hc› của A trên BC", {
    before: ` (?:của|vuông|v[./]?g|v[./]?góc|lên|trên|xuống|${POINT()} (?:của|lên|trên|xuống))`,
  }),
  short("hcvg", "hình chiếu vuông góc", "H là ‹hcvg› của S trên (ABC)"),
  short("vecto véctơ véc-tơ vec-tơ vtơ vect", "vectơ", "‹vecto› AB"),
  short("đx đ.xứng đ/xứng đxứng", "đối xứng", "D ‹đx› với A qua M"),
  short("đ", "điểm", "Lấy ‹đ› M thuộc BC", {
    after: "(?:[^\\d\\s]\\s|^)",
    before: ` [A-Z]${NAME_END}`,
  }),
  short("đ", "điểm", "C là ‹đ› chính giữa cung AB", {
    before: " (?:đối xứng|chính giữa|nằm|thuộc|trên|di động|cố định|bất|phân biệt)",
  }),
  short("mp mf mphẳng m.phẳng", "mặt phẳng", "SA vuông góc với ‹mp› (ABC)"),
  short("mc m.cầu m/cầu mcầu", "mặt cầu", "‹mc› tâm O", {
    before: "~\\(| (?:tâm|S|đi|ngoại|nội|có|tiếp|đường|bán|theo|ngt|nt|này|đó)",
  }),
  short("mc", "mặt cầu", "cắt ‹m/c› theo", {
    after: "(?:cắt|xúc với|thuộc|∈|trên|của|xúc|ngoài|trong|với|vs)\\s",
  }),
  short("kc kcách k.cách k/cách", "khoảng cách", "Tính ‹kc› từ A đến (SBC)", { before: " " }),
  short("dt dtích d.tích", "diện tích", "Tính ‹dt› tam giác ABC", {
    before: " (?:tam|tứ|hình|của|xung|toàn|mặt|đáy|thiết)",
  }),
];

/** How things lie. */
const RELATIONS: readonly Repair[] = [
  short("nt n.tiếp n/tiếp ntiếp", "nội tiếp", "ABCD ‹nt› đường tròn (O)"),
  short("tx txúc t.xúc t/xúc", "tiếp xúc", "(O) và (O') ‹tx› ngoài"),
  short("ngt ng.tiếp ngtiếp ngtiep", "ngoại tiếp", "đường tròn ‹ngt› tam giác ABC"),
  short("ll lt l.lượt l/lượt llượt lần.lượt", "lần lượt", "M, N ‹lt› là trung điểm của AB, AC"),
  short("ko k0 khg hok khong hông", "không", "AB và CD ‹ko› song song"),
  short("k kg", "không", "AB và CD ‹k› song song", {
    before: " (?:song|trùng|thẳng|đồng|cùng|thuộc|∈|cắt|đi|qua|vuông|nằm|chứa|ss|vg)|~\\?",
  }),
  short("vs", "với", "AB vuông góc ‹vs› CD"),
  short("tm tmãn t.mãn t/mãn", "thỏa mãn", "điểm M ‹t/m› điều kiện", { before: " " }),
  short("s/c s.c", "sao cho", "điểm M ‹s/c› số đo cung"),
  short("sc", "sao cho", "điểm M ‹s/c› MA = MB", { before: " (?:\\d?[A-Z]|góc|tam|tứ|∠)" }),
  repair(
    "AB vg góc CD, v/góc với d, hình chiếu vg của A → AB vuông góc CD, vuông góc với d, hình chiếu vuông góc của A",
    phrase`${WORD_START}(?:(?:vg[./]?|v[./]?|vuông~g)~góc|(?<=chiếu )v[./]?g)${WORD_END}`,
    "vuông góc",
  ),
  repair("SA v/g (ABC) → SA vg (ABC)", phrase`${WORD_START}v[./]g${WORD_END}`, "vg"),
  repair(
    "tam giác ABC vgA → tam giác ABC vuông tại A",
    phrase`${WORD_START}vg~(?=[A-Z]${NAME_END})`,
    "vuông tại ",
  ),
  repair(
    "vg tại A, tam giác vg ABC → vuông tại A, tam giác vuông ABC",
    phrase`${WORD_START}vg(?= (?:cân|tại|ở|t) )|(?<=(?:giác|thang|góc|là)\s)vg${WORD_END}(?! (?:với|vs|góc))`,
    "vuông",
  ),
  short("vg", "vuông góc", "SA, SB, SC đôi một ‹vg›", {
    before: "~(?:$|[.,;)])| (?:nhau|từng|đôi|chung|kẻ|hạ|của|lên)",
  }),
  repair(
    "SA vg (ABC) → SA vuông góc với (ABC)",
    phrase`${WORD_START}vg${WORD_END}(?: với)?`,
    "vuông góc với",
  ),
  repair(
    "MN ss BC, // với AD → MN song song với BC, song song với AD",
    phrase`${WORD_START}s[s/.]s?(?: với)?(?= (?:mặt phẳng|đáy|\(|[A-Z]{2}${NAME_END}|[a-z]${NAME_END}))|(?://|∥)~với${WORD_END}`,
    "song song với",
  ),
  short("ss", "song song", "AB và CD ‹ss›"),
];

export const SHORT_WORDS: readonly Repair[] = [...SIGNS, ...FIGURES, ...LINES, ...POINTS, ...RELATIONS];
