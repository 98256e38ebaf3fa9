/** Solids whose name is told before their kind, apart from it, or by their bases, edges and corners. */
import { isEveryday } from "../../front/spelling/readings";
import { NAME_END, POINT, splitPointLabels } from "../../text/labels";
import { all, cap, first, listOf, named, opt, phrase, rewrite, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

const SIDES = "(?:cụt|đứng|xiên|đều|chữ nhật|(?:tam|tứ|ngũ|lục) giác)";

const NAMELESS = phrase`
  (?:${opt("hình|khối")}(?:chóp|[Ll]ăng trụ|lập phương|[Tt]ứ diện)|(?:hình|khối) hộp|hộp(?= (?:chữ nhật|đứng)))
    (?: ${SIDES}){0,3}${NAME_END}(?! (?:${POINT()}|\.){4}| ${SIDES})
`;

/** A tetrahedron has no dot in its name. */
const SOLID_NAME = `(?:(?:${POINT()}){1,6}\\.(?:${POINT()}){3,6}|(?<=diện[^.]{0,150} )(?:${POINT()}){4})`;

/** "Gọi hình chóp đó là S.ABCD", "…, kí hiệu ABC.DEF, …", "(Tứ diện là ABCD; …" */
const NAMED_LATER = phrase`
  (?:
      ${named(
        "call",
        `[Gg]ọi|[Kk][íý] hiệu|[Đđ]ặt(?: tên)?|[Xx]ét
        |\\(?(?=(?:Tứ diện|(?:Hình|Khối) (?:chóp|lăng trụ|hộp)(?: cụt)?) (?:(?:đó|này|ấy|được) )*(?:là|k[íý] hiệu))`,
      )}~
        ${opt("tên")}(?:(?!là )\p{L}\p{Ll}{1,6} ){1,5}(?:là|(?<=được )k[íý] hiệu(?: là)?)
      |(?:~[,(])?~(?:(?:được|có) )?(?:(?:các|tám|sáu|năm) đỉnh|đặt tên|tên|k[íý] hiệu|gọi)(?: tên)?(?: là)?
    ) ${named("name", SOLID_NAME)}${NAME_END}~[.,;)]{0,2}~
`;

const DOTTED_NAME = phrase`(?<![\p{L}'.])(?:${POINT()}){1,6}\.(?:${POINT()}){3,6}${NAME_END}`;

const IS_ALONE = phrase`(?:^|[.;?!]~)(?:(?!(?:trong|của|vào|với|đến|nối|trên) )\p{L}+ ){1,6}$`;

/** "Thùng hàng ABCD.EFGH có dạng hình hộp chữ nhật", "phòng ABCD.EFGH (hình hộp chữ nhật, AB = 6 m)": a thing is named before its kind. */
export const NAMED_BEFORE: Repair = repair(
  "Thùng hàng ABCD.EFGH có dạng hình hộp chữ nhật → Thùng hàng có dạng hình hộp chữ nhật ABCD.EFGH",
  phrase`
    (?<=\p{Ll} )
      (?<!(?:chóp|trụ|(?:hình|khối) hộp|phương|diện|đều|đứng|xiên|giác|nhật|cụt|hình|minh|biết|rằng|tỏ|hỏi|[Gg]ọi|[Cc]ho|[Xx]ét) )
      ${named("name", `(?:${POINT()}){1,6}\\.(?:${POINT()}){3,6}`)}${NAME_END}(?:~${named("open", "\\(")}|,)?~
      (?:(?:có|mang|với|hình|dạng|là|một)~){0,5}(?:hình|khối)?~
      ${named("kind", `(?:chóp|lăng trụ|hộp|lập phương)(?: ${SIDES}){0,3}`)}${WORD_END}
      (?:~${named("close", "\\)|,~")})?
  `,
  ({ name, open, kind, close, text, at }, whole) => {
    const told = whole.slice(0, at);
    if (!told.split(" ").slice(-12).some(isEveryday)) return text;
    const rest = open ? (close === ")" ? "" : " (") : close;
    return `${IS_ALONE.test(told) ? "có dạng " : ""}hình ${kind} ${name}${rest}`;
  },
);

const FACE = "(?:[A-Z]['′]?){3,6}(?![\\p{L}'])";

const BASE = `(?:có )?(?:mặt )?[Đđ]áy(?: \\p{Ll}{2,6}){0,12}? \\(?${named("other", FACE)}` as const;

const APEX = named("one", "[A-Z]");

/** "hình chóp đều cạnh đáy 6; đỉnh là S, đáy là ABC", "Gọi S là đỉnh và ABC là đáy", "có đỉnh S và đáy là hình vuông ABCD" */
const BY_APEX = phrase`
  ~[,;.]~(?:(?:Gọi|Đặt tên~:?|K[íý] hiệu~:?) )?[Đđ]ỉnh (?:của (?:nó|hình chóp) )?là ${APEX}(?:,| và) đáy là (?:tam giác )?
    ${named("other", FACE)}(?=~[.,;]| và )
  |(?<=[.;]~)[Đđ]ỉnh (?:của (?:nó|hình chóp) )?là ${APEX}(?:,| và) (?=${BASE})
  |~[,;.]~[Gg]ọi ${APEX} là đỉnh(?:,| và) ${named("other", FACE)} là (?:mặt )?đáy(?=~[.,;])
  |(?<=(?:có|với|chóp) )đỉnh (?:là )?${APEX}~(?:,|và|,~và|mà)~(?=${BASE})
  |(?<=[Đđ]ỉnh của (?:một )?hình chóp) là ${APEX}(?=(?:,| và) ${BASE})
  |(?:[,;.]| và|, và) (?:có )?[Đđ]ỉnh (?:(?:của (?:nó|hình chóp) )?là )?${APEX}(?<=${BASE}[^]{0,90})(?=~[.,;]|~$)
`;

/** "… với EF = 4 cm. Các cạnh bên là EM, FN, GP, HQ" */
const AND_SIDES =
  "[^]{1,120}?(?:cạnh bên|đáy (?:trên|kia|còn lại)|miệng \\p{Ll}+)(?: (?:là|lần lượt|(?:tam|tứ) giác))*";

/** "lăng trụ đứng có đáy là tam giác đều DEF, đáy kia là D'E'F'", "lăng trụ có đáy DEF và các cạnh bên DD', EE', FF'" */
const BY_BASES = phrase`
  ${named("body", "lăng trụ|chóp cụt|hộp|lập phương")}${named("kind", `(?: ${SIDES}){0,3}`)}(?! (?:[A-Z]|${SIDES}))
    ${named("between", `(?:[^A-Z]|[A-Z](?=\\p{Ll})){3,130}${POINT()}?[^.;A-Z]{0,40}?`)}(?<=[ (])(?<![A-Z]['\d]?,~)
    ${named("one", `(?:(?:${POINT()}){3,6}|${listOf(POINT(), 3)})`)}${NAME_END}(?:[^.;]{1,70}?|${AND_SIDES}) ${named("other", `(?:(?:${POINT()}){3,6}|${listOf(`${POINT()}${POINT()}?`, 3)})`)}
    ${NAME_END}
`;

/** What then only names the second base again */
const OTHER_BASE = phrase`
  ~(?:[,.]|và|,~và)~(?:
      (?:các )?đỉnh(?: (?:tương ứng|còn lại))?(?: của (?:mặt )?đáy (?:kia|còn lại|trên))?
      |(?:mặt )?[Đđ]áy(?: (?:kia|còn lại|trên))?(?: của (?:nó|lăng trụ))?
      |miệng(?: bể)?
      |nắp
    )(?: là)? (?:tam giác |tứ giác )?(?:${FACE}|${listOf(POINT(), 3)}${NAME_END})
`;

const UPPER_BASE = phrase`
  ${named("kind", "hình hộp(?: chữ nhật| đứng)?|lăng trụ(?: đứng)?(?: (?:tam|tứ) giác)?(?: đều)?|hình lập phương")},? (?:với |có )+(?:mặt )?đáy (?:phía )?trên là
    ${named("shape", "(?: \\p{Ll}+){0,3}")} ${named("face", FACE)}(?![^]*[A-Z]['′])
`;
const HOOK = phrase`(?<!\p{L})móc ${named("hook", "[A-Z]")}${NAME_END}`;
/** "khung sắt hình hộp chữ nhật với đáy trên là hình chữ nhật ABCD": whoever names nothing else of it speaks of its upper face. */
export const BY_UPPER_BASE: Repair = {
  example: "hình hộp chữ nhật với đáy trên là hình chữ nhật ABCD → hình hộp chữ nhật A'B'C'D'.ABCD",
  apply(text) {
    let above = "";
    const told = rewrite(text, UPPER_BASE, ({ kind, face }) => {
      // "Khung được buộc vào móc E": that is above it.
      const hook = first(HOOK, text)?.hook;
      above = hook ? ` ${hook} và ${face[0]}' nằm khác phía đối với mặt phẳng (${face}).` : "";
      return `${kind} ${face.replace(/./g, "$&'")}.${face}`;
    });
    return above ? `${told.replace(/\s*$/u, "")}${above}` : told;
  },
};

const withoutBase = (text: string, top: string): string => {
  const again = all(OTHER_BASE, text).find((face) => !top || face.text.endsWith(top));
  return again ? text.slice(0, again.at) + text.slice(again.end) : text;
};

/** "Đáy dưới là DEF. Đáy trên là D'E'F'": wherever both stand */
const PLAIN_BASE = phrase`(?<![\p{L}'.])[A-Z]{3,6}${NAME_END}`;

function nameByBases(text: string): string {
  const solid = first(NAMELESS, text);
  const base = all(PLAIN_BASE, text).find((face) => text.includes(face.text.replace(/./g, "$&'")))?.text;
  if (base && solid && /trụ|hộp|phương|cụt/u.test(solid.text) && !first(DOTTED_NAME, text)) {
    const top = base.replace(/./g, "$&'");
    return `${text.slice(0, solid.end)} ${base}.${top}${withoutBase(text.slice(solid.end), top)}`;
  }
  const { at = 0, body = "", kind = "", one, other } = first(BY_BASES, text) ?? {};
  if (!one || !other) return text;
  const low = splitPointLabels(one);
  const sides = other.match(/(?:[A-Z]['\d]?){2}/gu) ?? [];
  const top =
    sides.length === low.length
      ? low.map((corner) => sides.find((side) => side.startsWith(corner))?.slice(corner.length))
      : splitPointLabels(other);
  if (top.length !== low.length || top.some((corner) => !corner || low.includes(corner))) return text;
  const end = at + body.length + kind.length;
  const rest = text.slice(end).replace(/^ nằm ngang/u, "");
  return `${text.slice(0, end)} ${low.join("")}.${top.join("")}${withoutBase(rest, "")}`;
}

/** "Bốn đỉnh của một tứ diện là A, B, C, D", "tứ diện đều có bốn đỉnh A, B, C, D" */
const BY_CORNERS = phrase`
  ${named("solid", "tứ diện(?: đều)?")} (?:có|với) (?:các|bốn) đỉnh (?:là )?${named("corners", listOf(POINT(), 4))}
    ${NAME_END}
  |(?:${cap("các")}|${cap("bốn")}) đỉnh (?:của )?(?:một )?${named("solid", "tứ diện(?: đều)?")} (?:lần lượt )?là ${named("corners", listOf(POINT(), 4))}
    ${NAME_END}
`;

/** "hai cạnh đối AB và CD của một tứ diện đều", "OM, ON, OP của một tứ diện", "SA, SB, SC của một hình chóp" */
const BY_EDGES = phrase`
  ${named("edges", listOf(`${POINT()}${POINT()}`, 2))} của (?:một )?(?:(?:hình|khối) )?(?:tứ diện|chóp)
    (?: (?:(?:tam|tứ) giác )?đều)?(?! (?:đều|[A-Z]|tam|tứ))
`;

const ANY_SOLID = /chóp|nón|trụ|cầu|hộp|lập phương|tứ diện/u;

const SIDE_EDGE = phrase`(?<![\p{L}'.])S${named("corner", "[A-Z]")}`;

const BASE_FIRST = phrase`(?<!\p{L})${BASE}`;

/** "SA vuông góc với mặt đáy. Đáy là hình chữ nhật ABCD": nobody says that it is a pyramid, or a question does so at the end. */
function nameByBase(text: string): string {
  const { other = "", end = 0 } = first(BASE_FIRST, text) ?? {};
  const told = text.slice(0, Math.max(end, text.search(/[Tt]ính|[Cc]hứng minh|[Tt]ìm/u)));
  const hasApex = all(SIDE_EDGE, text).some(({ corner }) => other.includes(corner));
  return hasApex && !other.includes("S") && !ANY_SOLID.test(told)
    ? `Cho hình chóp S.${other}. ${text}`
    : text;
}

/** "hình chóp tứ giác đều đỉnh S, bốn cọc A, B, C, D đóng ở bốn góc nền", "đỉnh mái là S, bốn góc mái là K, L, M, N" */
const BY_FEET = phrase`
  ~(?:,|và|có)?~đỉnh (?:(?:của )?(?:mái|lều|tháp|nóc|hình chóp) )?(?:là )?${APEX}~(?:,|và)~(?:ba|bốn) (?:góc|cọc|chân|đỉnh|điểm)
    (?: (?!là)\p{Ll}+){0,2}(?: là)? ${named("feet", listOf(POINT(), 3))}${NAME_END}
    (?: (?:được )?(?:đóng|đặt|cắm|ở|tại|nằm)(?: \p{Ll}+){1,5} góc(?: \p{Ll}+){0,2}(?=~[.,;]))?
`;

const NEIGHBOURS = phrase`hai (?:cọc|chân|góc) (?:kề|cạnh|liền|sát)(?: kề)? nhau cách nhau (?=\d)`;

function nameByFeet(text: string): string {
  const solid = first(NAMELESS, text);
  const { at = 0, end = 0, one, feet = "" } = (solid && first(BY_FEET, text, solid.end)) ?? {};
  if (!one || !solid?.text.includes("chóp") || at - solid.end > 2) return text;
  const name = ` ${one}.${splitPointLabels(feet).join("")}`;
  return text.slice(0, solid.end) + name + rewrite(text.slice(end), NEIGHBOURS, () => "cạnh đáy bằng ");
}

function nameFirst(typed: string): string {
  const told = nameByFeet(typed);
  const text = rewrite(
    rewrite(told, BY_EDGES, ({ text: said, edges }) => {
      const corners = new Set(splitPointLabels(edges.replace(/,| và/gu, "")));
      const [apex, ...base] = corners;
      if (/chóp/u.test(said))
        return base.length > 2 && edges.split(apex!).length > base.length
          ? `${said} ${apex}.${base.join("")}`
          : said;
      return corners.size === 4 ? `${said} ${[...corners].join("")}` : said;
    }),
    BY_CORNERS,
    ({ text: said, solid, corners }) =>
      `${said.startsWith(solid) ? "" : "Cho "}${solid} ${splitPointLabels(corners).join("")}`,
  );
  const [naming, solid] = [first(NAMED_LATER, text), first(NAMELESS, text)];
  const parts = solid?.text.includes("chóp") && first(BY_APEX, text, solid.end);
  if (solid && parts && !first(DOTTED_NAME, text))
    return `${text.slice(0, solid.end).replace(/Đỉnh của (?:một )?(?=hình chóp$)/u, "Cho ")} ${parts.one}.${parts.other}${text.slice(solid.end, parts.at)}${text.slice(parts.end)}`;
  if (!naming || !solid || solid.end > naming.at) return nameByBase(nameByBases(text));
  const rest = text.slice(naming.end);
  const call = naming.call
    ? /^[A-Z]['\d]?[\s,]/.test(rest)
      ? "Gọi "
      : ""
    : /[.;]/.test(naming.text)
      ? ". "
      : " ";
  return `${text.slice(0, solid.end)} ${naming.name}${text.slice(solid.end, naming.at)}${call}${rest}`;
}

export const NAMED_APART: Repair = {
  example:
    "Một hình chóp tứ giác đều có cạnh đáy bằng a. Gọi hình chóp đó là S.ABCD, O là tâm " +
    "→ Một hình chóp tứ giác đều S.ABCD có cạnh đáy bằng a. Gọi O là tâm",
  apply: nameFirst,
};
