/** What goes on around a solid with names, and what people call its faces, its edges and the points on it. */
import { sentencesOf, written } from "../front/parts/sentences";
import { TASKS } from "../front/parts/words";
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { all, first, listOf, named, phrase, rewrite, WORD_END, WORD_START } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

/**
 * Two points and nothing more: the end of the name is part of the pattern, so AB is not found
 * within ABC.
 */
export const PAIR = `${POINT()}${POINT()}${NAME_END}`;
/**
 * Three to six corners, primes included, so "A'B'C'D'" counts as four.
 */
export const FACE = `(?:${POINT()}){3,6}${NAME_END}`;
/**
 * Up to five digits and three decimals, with a comma or a point. The lookahead refuses areas,
 * volumes and speeds: "3 m" is a length, "3 m²" and "3 m/s" are not.
 */
export const LENGTH = "\\d{1,5}(?:[.,]\\d{1,3})?~(?:[cdk]?m|mm|mét)(?![\\p{L}²³/])";

/**
 * A capital that begins no word: it finds the A of "ABCD" or "A'", but not the M of "Một". TELLS
 * takes over its source, so a change here also changes which sentences are kept.
 */
export const NAMED_THING = phrase`(?<![\p{L}\d])[A-Z]['\d]?(?!\p{Ll})`;
/**
 * Four points on either side of the dot. The order counts: the first of each half are taken as the
 * ends of one edge.
 */
const PRISM_NAME = phrase`${named("low", `(?:${POINT()}){4}`)}\.${named("top", `(?:${POINT()}){4}`)}${NAME_END}`;

/**
 * The first letter of a sentence, or of a part behind ";" or ")". Patterns begin with it so that
 * they take a sentence from its start and not from the middle.
 */
const START = "(?<=^|[.;)] )(?!\\s)\\p{L}";
/** Without a name a sentence tells something of the figure only in these words. */
const TELLS = phrase`
  ${NAMED_THING.source}
  |${LENGTH}
  |\d~[°/]
  |${WORD_START}(?:
      vuông góc|song song|tâm|kính|đều|cân|tiếp xúc|nối|vẽ|cắt|cưa|xẻ|quay|gấp|gập|khít|cạnh|chiều|cao|sâu|đáy|hình
      |khối|quả|viên|chạm|nửa|phần|diện tích
    )${WORD_END}
`;
/**
 * A sentence that sets a task, or that ends like "bằng A", is kept even if it has none of the
 * words in TELLS.
 */
const ASKS = phrase`^${TASKS}|(?:là|bằng|dài|khoảng)\s+A$`;
/**
 * Strikes out whole sentences that give no point, length, angle or word of geometry. "Ông mở một
 * vòi nước" goes. The first sentence, numbered items and questions stay whatever they say, since
 * the others refer to them.
 */
const dropIdle = (text: string): string =>
  written(
    sentencesOf(text).filter(
      ({ told, item, stop }, i) =>
        i === 0 || item || stop.includes("?") || ASKS.test(told) || TELLS.test(told),
    ),
  );

/**
 * The preposition is optional, so "chạm mép" and "chạm vào mép" are read alike, and what follows
 * is the touched line in both cases.
 */
const TOUCHES = "(?:chạm|tì|tựa)(?: (?:vào|lên|xuống))?";
/** What goes on around a solid: it tells nothing of the figure. */
export const IDLE: readonly Repair[] = [
  { example: "Cho hình hộp. Ông mở một vòi nước. Tính AB → Cho hình hộp. Tính AB", apply: dropIdle },
  repair(
    "Biết phần gỗ bỏ đi nặng 2 kg. Tính → Tính",
    phrase`
      ${START}(?:
          (?![^.;]*(?:hình|khối))[^.;?]{0,80} (?:bỏ đi|dâng thêm|(?:bò|leo) [^.;?]{0,30}(?:quanh|trên mặt))(?!\p{L})[^.;?]{0,80}
          |heo quy định[^.;?]{5,120}
        )(?:[.;]~|$)
    `,
  ),
  repair(
    "Để cột đứng vững, người ta kéo dây. Khi đặt bể trên bàn, mặt nước → người ta kéo dây. mặt nước",
    phrase`(?<=(?:^|[.;]~))(?!\s)(?:Để|Khi(?= (?:đặt|để|bể|thùng|hộp) )) (?![^.;,]* (?:hình|khối) )[^.;,A-Z\d]{3,80}, `,
  ),
  repair(
    "dải đèn LED của lớp 11A → dải đèn",
    phrase`(?<=\p{L}) (?:LED|PVC|(?:của )?(?:lớp|tổ|nhóm) \d+[A-Z]\d?)(?!\p{L})`,
  ),
  repair(
    "Phía trên thân là mái, khung làm từ 12 nan tre, bể không nắp, hình trụ có tâm của đáy ly và miệng ly. → mái, khung, bể, hình trụ có tâm của đáy dưới và đáy trên.",
    phrase`
      (?<=(?:^|[.;]~))(?!\s)(?:Ở )?[Pp]hía (?:trên|dưới) (?:\p{Ll}+ ){1,3}là (?=mái)
      | (?:làm|ghép)(?: thành)? (?:từ|bằng|bởi) \d+ (?:nan|que|thanh|ống|đoạn|cây)(?: \p{Ll}+)?(?= ?,)
      | không (?:có )?nắp(?!\p{L})
      |${named("ends", "đáy(?: \\p{Ll}+)? và (?:của )?(?:miệng|nắp)(?: (?!là|có)\\p{Ll}+)?(?=~[.,;])")}
    `,
    ({ ends, text }, whole) => (!ends ? "" : /hình trụ/u.test(whole) ? "đáy dưới và đáy trên" : text),
  ),
  repair(
    "AB cắm nghiêng trong bể, đầu A → AB, đầu A",
    phrase`
      (?<=${PAIR}) (?:được )?(?:cắm|đặt|để|gác|bỏ) nghiêng(?: (?:trong|vào|ở) [^.;,A-Z\d]{2,20})?(?=,)
    `,
  ),
  repair(
    "Ống hút chạm đường tròn đáy tại A, chạm mép miệng ly tại B và cắt trục → A thuộc đường tròn đáy, B thuộc mép miệng ly, AB cắt trục",
    phrase`
      \p{L}[^.;,A-Z\d]{2,50}? ${TOUCHES} ${named("one", "[^.;,A-Z\\d]{2,30}")} tại ${POINT("A")}(?:,| và|, và)(?: đầu (?:kia|còn lại))? ${TOUCHES} ${named("other", "[^.;,A-Z\\d]{2,30}")} tại ${POINT("B")}${NAME_END}
        ${named("more", "(?: và(?= cắt ))?")}
    `,
    ({ one, other, A, B, more }) => `${A} thuộc ${one}, ${B} thuộc ${other}${more && `, ${A}${B}`}`,
  ),
  repair(
    "EF có gốc E ở mép đáy, tì vào mép miệng tại F, đi qua I → E thuộc mép đáy, F thuộc mép miệng, EF đi qua I",
    phrase`
      ${POINT("E")}${POINT("F")}${NAME_END} có (?:một )?(?:gốc|đầu|chân|mút) \k<E> (?:ở|trên|${TOUCHES}) ${named("one", "[^.;,A-Z\\d]{2,30}")},(?: và)?(?: đầu kia)? ${TOUCHES} ${named("other", "[^.;,A-Z\\d]{2,30}")} tại \k<F>
        (?:,| và|, và) (?=(?:đi qua|cắt) )
    `,
    ({ E, F, one, other }) => `${E} thuộc ${one}, ${F} thuộc ${other}, ${E}${F} `,
  ),
  repair(
    "AB nối điểm A trên đáy nhỏ với điểm B trên đáy lớn và là đường sinh → A trên đáy nhỏ, B trên đáy lớn, AB là đường sinh",
    phrase`
      (?:\p{L}\p{Ll}+ ){0,3}${POINT("A")}${POINT("B")}${NAME_END} nối (?:điểm )?\k<A> ${named("one", "(?:trên|thuộc|ở) [^.;,A-Z\\d]{2,30}?")} (?:với|và) (?:điểm )?\k<B> ${named("other", "(?:trên|thuộc|ở) [^.;,A-Z\\d]{2,30}?")}(?= và là |~[.;,])
        ${named("more", "(?: và(?= là ))?")}
    `,
    ({ A, B, one, other, more }) => `${A} ${one}, ${B} ${other}${more && `, ${A}${B}`}`,
  ),
  repair(
    "Ống nước chạy dọc theo cạnh MM', dây điện → dây điện",
    phrase`(?:\p{Lu}\p{Ll}*|\p{Ll}+)(?: \p{Ll}+){1,3} (?:chạy|đi|lắp|đặt) (?:dọc )?theo (?:cạnh )?${PAIR}(?:(?:,| và) |(?=[.;]))`,
  ),
  repair(
    "BC = 50 cm là chiều cao của bậc thềm, BE = 1,5 m → BC = 50 cm, BE = 1,5 m",
    phrase`(?<=[A-Z]['\d]?~=~${LENGTH}) (?:là|ở|tại)(?: (?!đường|trung|cạnh|đáy)\p{Ll}+){2,6}(?=~[.,;]| và [A-Z]{2}~=)`,
  ),
  repair(
    "mặt phẳng (ABCD) song song với mặt phẳng nằm ngang, đặt nằm trên đất với mặt BCFE là mặt đất → ",
    phrase`
      , mặt ${FACE} nằm ngang
      |(?<=${FACE}) là (?:các |hai )?(?:cửa|mái|nền|trần|vách)(?: \p{Ll}+){1,3}(?=~[.,;])
      |(?<=(?:^|[.;]~))(?!\s)Mái[^.;,A-Z\d]{1,60} (?:phủ|che|lợp) [^.;,A-Z\d]{0,35}(?=hình (?:chữ nhật|vuông) ${FACE})
      |(?:mặt phẳng \([A-Z]+\) )?song song với mặt phẳng nằm ngang(?:,~)?
      |,?~(?:đặt |nằm ){1,2}trên (?:mặt )?đất với mặt ${FACE} là mặt đất
    `,
  ),
];

/**
 * Words that may stand before a point without changing which one is meant, up to two of them:
 * "đỉnh A", "góc A" and "A" are the same place.
 */
const PLACE = "(?:(?:đỉnh|điểm|góc) ){0,2}";
/**
 * One sentence that speaks of the shortest way and says where it crosses an edge. Digits and "="
 * are not allowed on the way to the edge, so a sentence with measures in it is not swallowed.
 */
const WAY = phrase`
  ${START}[^.;=\d]{0,90}ngắn nhất(?!\p{L})[^.;=\d]{0,90}? (?:cắt|gặp|qua) (?:cạnh )?${named("edge", PAIR)} (?:tại|ở) (?:điểm )?${POINT("M")}${NAME_END}
`;
/**
 * The two ends of the way. The words between them are caught as well, because they may name the
 * solid and have to be put back.
 */
const GOES = phrase`
  (?:tại|ở|từ) ${PLACE}${POINT("from")}${NAME_END}${named("told", "(?:[^.;]|\\.(?=[A-Z])){0,90}?")}(?: (?:muốn|cần|phải|bò|đi)){0,3} (?:đến|tới|sang) ${PLACE}${POINT("to")}${NAME_END}
`;
/** Ants and spiders that take the shortest way over two faces cross the edge between them. */
function tellWay(text: string): string {
  // Both are needed: GOES gives the ends, WAY the edge and the crossing point. Neither says enough
  // alone.
  const [way, goes] = [first(WAY, text), first(GOES, text)];
  // The ends have to be told first. The text is put together from left to right, and the opposite
  // order would repeat or lose a piece.
  if (!way || !goes || goes.at > way.at) return text;
  const { from, to, told } = goes;
  // Keeps where the walker is and drops that it wants to go: "Kiến ở đỉnh A của hình lập phương
  // muốn bò đến C'" becomes "Kiến ở A của hình lập phương".
  const before = `${text.slice(0, goes.at)}ở ${from}${told}${text.slice(goes.end, way.at)}`;
  // Unfolded flat, the shortest way over two faces is a straight line, so M is the point of the
  // edge with the smallest sum. From A to C' over BB' that is AM + MC', and both parts are drawn.
  return `${before}Điểm ${way.M} thuộc cạnh ${way.edge} sao cho ${from}${way.M} + ${way.M}${to} nhỏ nhất. Vẽ ${from}${way.M}. Vẽ ${way.M}${to}${text.slice(way.end)}`;
}

/** Not "đỉnh đặt tại A": a part of the figure has its own name. */
const THING =
  "(?!(?:điểm|đỉnh|góc|đầu|chân|cạnh|tâm|gốc|trung|bạn|người|ta|được|là|và|có|thì|một|mặt|đáy|hình|khối) )\\p{L}\\p{Ll}+(?: (?!được|đang)\\p{Ll}+)?";
/**
 * Ties a thing to the first point named behind its verb: "con ruồi đậu ở đỉnh A" goes with A. It
 * has to open a part of the sentence or follow "một", "có" and the like. callThings then writes A
 * for the fly behind words like "từ" or "đến", but not where the point's name follows shortly
 * anyway.
 */
const HOLDER = phrase`
  (?<=(?:^|[.;,]~|và |[Mm]ột |có )(?:(?:con|cái|chiếc|cây|bóng|quả) )?)(?!\s)${named("thing", THING)}(?: (?:được|đang))? (?:đậu|đặt|gắn|treo|lắp|bắt|đứng|nằm|bám|mắc|ở)(?!\p{L})[^.;,A-Z\d]{0,40}? ${POINT("name")}${NAME_END}
`;
/** "Một con ruồi đậu ở đỉnh A … khoảng cách từ con nhện đến con ruồi" */
const callThings = (text: string): string =>
  all(HOLDER, text).reduce(
    (told, { thing, name }) =>
      rewrite(
        told,
        phrase`(?<=(?:từ|đến|tới|giữa|và|với) )(?:(?:con|cái|chiếc|bóng|quả) )?${thing.toLowerCase()}(?!\p{L}|[^.;,]{0,40} ${name})`,
        () => name,
      ),
    text,
  );

/**
 * The hook has to have a name, for the added sentence speaks of it as a point.
 */
const HOOK = phrase`(?<!\p{L})móc(?: \p{Ll}+)? ${POINT("hook")}${NAME_END}`;
/**
 * Either the four corners themselves or the four ropes that end in them. One of the two groups is
 * empty after a match.
 */
const HELD = phrase`
  đỉnh ${named("corners", listOf(`${POINT()}${NAME_END}`, 4))}
  |${named("ropes", listOf(PAIR, 4))}
`;
/** What hangs from a hook is below it. */
function hangBelow(text: string): string {
  // Ropes of equal length fix the hook only up to a reflection in the face they hold. Saying that
  // it and the rest of the box lie on different sides of that face settles which of the two places
  // is meant.
  const hook = first(HOOK, text)?.hook;
  // Without a hook nothing is searched, and the empty object makes both names fall back to empty
  // strings.
  const { corners = "", ropes = "" } = (hook && first(HELD, text)) || {};
  // EA, EB, EC, ED give E four times. With the hook taken out, A, B, C, D are left in the order of
  // the ropes, which has to be the order around the face.
  const face = splitPointLabels(corners || ropes).filter((name) => name !== hook);
  // Needs exactly four corners and a box or cube. Anything else has no opposite face that could be
  // named from a corner.
  if (face.length !== 4 || !/hộp|lập phương/u.test(text)) return text;
  const [corner = ""] = face;
  // The partner is found by the prime alone: A gives A', and A' gives A.
  const below = corner.endsWith("'") ? corner.charAt(0) : `${corner}'`;
  // Trailing dots and spaces are cut first, so that the new sentence follows exactly one full
  // stop.
  return `${text.replace(/[\s.]*$/u, "")}. ${hook} và ${below} nằm khác phía đối với mặt phẳng (${face.join("")}).`;
}

/**
 * Has to run before IDLE, which strikes out sentences about creatures that crawl over a face and
 * would take the crossing point with them.
 */
export const WAYS: Repair = {
  example:
    "Kiến ở đỉnh A của hình lập phương muốn bò đến C'. Nó bò theo đường ngắn nhất qua hai mặt, cắt cạnh BB' tại điểm M " +
    "→ Kiến ở A của hình lập phương. Điểm M thuộc cạnh BB' sao cho AM + MC' nhỏ nhất. Vẽ AM. Vẽ MC'",
  apply: tellWay,
};

/**
 * Two kinds of mention: with letters, which tell what the face is called, and without them behind
 * "tâm của", which have to be filled in. Letters followed by a dot belong to a solid and are not
 * read as a face.
 */
const MOUTH = phrase`
  (?<!\p{L}|cách )(?:[Mm]iệng|[Đđ]áy|[Nn]ắp)(?:
      (?: (?:của )?(?:hình|khối) (?:chóp|hộp|lăng trụ|lập phương))?${named("is", "(?: là)?(?: hình \\p{Ll}+(?: nhật)?)?")} ${named("face", `(?:${POINT()}){2,6}`)}${NAME_END}(?!\.)
      |(?<=tâm (?:${POINT()} )?(?:của )?(?:miệng và )?\p{L}+)(?: (?:hình|khối) (?:chóp|hộp|lăng trụ))?
    )
`;
/** "miệng khay ABCD, đáy khay EFGH, tâm của miệng và đáy khay" */
function nameMouth(text: string): string {
  // Collects the letters first, since a mention without them may come earlier or later. The key is
  // the second and third letter, "iệ" for "miệng" and "áy" for "đáy", so a capital at the start
  // makes no difference. This needs accents joined to their letters. If a word is given twice, the
  // later face wins.
  const faces = new Map(
    all(MOUTH, text)
      .map(({ face, text: told }) => [told.slice(1, 3), face] as const)
      .filter(([, face]) => face),
  );
  // Only where a mouth is spoken of and the solid is not round. With "miệng khay ABCD" known, "tâm
  // của miệng" becomes "tâm của đáy ABCD"; if no letters were found, plain "đáy" is left and the
  // space behind it is cut.
  return /miệng/iu.test(text) && !/(?:hình|khối) (?:trụ|nón|cầu)/iu.test(text)
    ? rewrite(text, MOUTH, ({ is, face, text: told }) =>
        `${/^\p{Lu}/u.test(told) ? "Đ" : "đ"}áy${is} ${face || (faces.get(told.slice(1, 3)) ?? "")}`.trimEnd(),
      )
    : text;
}

/**
 * Finds the ropes or legs told as a list, so that "mỗi sợi" can be replaced by their names.
 */
const LINES = phrase`${listOf(PAIR, 3)}`;

/** What people call the faces and edges of a solid, and what is put into it */
export const PARTS: readonly Repair[] = [
  {
    example:
      "Một con ruồi ở đỉnh A, một con nhện ở đỉnh G. Tính khoảng cách từ con nhện đến con ruồi → Một con ruồi ở đỉnh A, một con nhện ở đỉnh G. Tính khoảng cách từ G đến A",
    apply: callThings,
  },
  {
    example:
      "hình hộp được buộc vào móc E bởi EA, EB, EC, ED → hình hộp được buộc vào móc E bởi EA, EB, EC, ED. E và A' nằm khác phía đối với mặt phẳng (ABCD).",
    apply: hangBelow,
  },
  repair(
    "thân hình trụ, mái hình nón, mặt đất tháp tâm O, trần (đáy trên) tâm I → thân hình trụ, mái hình nón, đáy hình trụ tâm O, đáy hình nón tâm I",
    phrase`(?:${named("low", "[Nn]ền|[Ss]àn|[Mm]ặt đất")}|[Tt]rần)(?: (?:kho|tháp|nhà))?(?: \([^()A-Z]{3,40}\))? (?=(?:có )?tâm )`,
    ({ low, text, at }, whole) =>
      /trụ.*hình nón/su.test(whole.slice(0, at)) ? `đáy hình ${low ? "trụ" : "nón"} ` : text,
  ),
  repair(
    "mép hình nón chạm mặt đất theo một đường tròn tâm T, từ T nhìn hai cọc dưới góc 60° (góc CTD = 60°) → đáy là đường tròn tâm T, góc CTD = 60°",
    phrase`
      (?:mép|viền|chân)(?: \p{Ll}+){1,2} (?:chạm|sát) mặt (?:đất|phẳng \(α\)) theo (?:một )?(?=đường tròn)
      |(?:từ ${POINT()} )?(?:nhìn|thấy) [^.;,()]{2,40} dưới góc [^.;,()]{1,9}\((?=góc )${named("angle", "[^()]{6,30}")}\)
    `,
    ({ angle }) => angle || "đáy là ",
  ),
  repair(
    "lăng trụ ABCD.A'B'C'D', đáy là hình thang, chiều cao 3 m, AA' = 20 m → lăng trụ ABCD.A'B'C'D', đáy là hình thang, chiều cao của hình thang bằng 3 m, AA' = 20 m",
    phrase`
      (?<=trụ[^]{1,250}hình thang[^.;]{0,90}(?:,| và| có) )${named("what", "chiều cao|cạnh bên")}(?: (?:của )?hình thang)?(?: (?:là|bằng))? (?=${LENGTH})
    `,
    ({ what }) => `${what} của hình thang bằng `,
  ),
  repair(
    "hộp ABCD.EFGH có sàn ABCD, trần cao 3 m, cạnh sàn AD → hộp ABCD.EFGH có sàn ABCD, AE = 3 m, cạnh AD",
    phrase`
      ${named("high", "(?:tường|phòng|trần) cao ")}(?=${LENGTH})
      |(?<=cạnh )(?:mặt đất|sàn|trần|nền|đáy)(?: nhà)? (?=${PAIR})
    `,
    ({ high }, whole) => {
      // Just the height of a room needs the prism's name. For "cạnh sàn AD" nothing is looked up,
      // and the word before the edge is dropped.
      const { low, top } = (high && first(PRISM_NAME, whole)) || {};
      // The first corners of both halves span an upright edge: in ABCD.EFGH "trần cao 3 m" becomes
      // "AE = 3 m". If the solid has no such name, the words stay.
      return low && top ? `${splitPointLabels(low)[0]}${splitPointLabels(top)[0]} = ` : high;
    },
  ),
  repair(
    "Bể ABCD.EFGH có độ sâu của bể AE = 2 m, cột AH = 1 m dựng vuông góc với BC → Bể ABCD.EFGH có AE = 2 m, cột AH = 1 m vuông góc với BC",
    phrase`
      (?:[Cc]hiều|[Bb]ề|[Đđ]ộ) (?:dài|rộng|sâu|dày)(?: (?:của )?[^.;,A-Z\d]{2,25}?)? (?=${PAIR}~=~\d)
      |(?<=${LENGTH}) (?:dựng|đặt|cắm)(?= vuông góc với )
    `,
  ),
  repair(
    "lều hình lăng trụ ABC.DEF, hai đầu lều là các tam giác cân, chiều cao của lều AH = 2 m → lều hình lăng trụ ABC.DEF, hai đáy là các tam giác cân, AH vuông góc với BC, AH = 2 m",
    phrase`
      hai (?:mặt )?(?:đầu|cửa)(?: (?:hình lăng trụ|lều))? (?=là (?:các|hai) )
      |chiều cao(?: (?:của )?(?:hình lăng trụ|lều))? ${named("high", "A[H-K]")}(?=~=)(?<=trụ[^]*)
      |(?<=đoạn ${named("pole", "A[H-K]")} vuông góc với )mặt đất(?<=trụ[^]*)
    `,
    ({ high, pole }) => (high ? `${high} vuông góc với BC, ${high}` : pole ? "BC" : "hai đáy "),
  ),
  repair(
    "Mặt trước ABCDE gồm hình vuông ABCE cạnh 40 cm và tam giác CDE → hình vuông ABCE cạnh 40 cm và tam giác CDE",
    phrase`[Mm]ặt \p{Ll}+ (?:${POINT()}){5,6} gồm (?=hình|tam)|(?<!\p{L})hình (?=tam giác )`,
  ),
  {
    example:
      "chóp cụt ABCD.EFGH, miệng hình chóp ABCD cạnh 20 cm, đáy hình chóp là hình vuông EFGH, tâm của miệng → chóp cụt ABCD.EFGH, đáy ABCD cạnh 20 cm, đáy là hình vuông EFGH, tâm của đáy ABCD",
    apply: nameMouth,
  },
  repair(
    "Từ M có cầu thang lên thẳng đỉnh S → Nối M với S",
    phrase`
      ${START}[^.;A-Z\d]{0,60}(?<=(?:[Tt]ừ|ở) )${POINT("from")}${NAME_END}(?: (?:có|và)(?: \p{Ll}+){0,3})? (?:lên |đến |xuống )?(?:thẳng )?(?:đỉnh )?${POINT("to")}${NAME_END}(?=~(?:[.;]|$))
      |(?<=từ (?:góc|đỉnh) ${POINT()}) trên trần(?= đến )|(?<=đến )ổ cắm (?=${POINT()})
    `,
    ({ from, to }) => (from ? `Nối ${from} với ${to}` : ""),
  ),
  repair(
    "Dây điện căng thẳng từ E đến M dài bao nhiêu? → Vẽ EM. Tính EM?",
    phrase`${START}[^.;A-Z\d]{3,60} (?:từ|nối) ${POINT("from")}${NAME_END}(?: thẳng)? (?:đến|tới|với|sang) ${POINT("to")}${NAME_END}[^.;,A-Z\d?]{0,40}(?=~[.?])`,
    ({ from, to }) => `Vẽ ${from}${to}. Tính ${from}${to}`,
  ),
  repair(
    "tâm của bức tường ABNM, tâm của trần nhà → tâm của mặt ABNM, tâm của đáy trên",
    phrase`(?:bức )?(?:tường|vách|trần|sàn|nền)(?: (?:nhà|phòng))? (?=${FACE}(?!\.))|(?<=tâm (?:${POINT()} )?của )trần(?: (?:nhà|phòng))?(?!\p{L})`,
    ({ text }) => (text.endsWith(" ") ? "mặt " : "đáy trên"),
  ),
  repair(
    "chiều cao SO = 6 m dựng ở giữa đáy → chiều cao SO = 6 m, O là tâm của đáy",
    phrase`(?<=${POINT()}${POINT("foot")}~=~${LENGTH}),? (?:dựng |đứng )?ở (?:chính )?giữa (?:đáy|lều|hình chóp)`,
    ({ foot }) => `, ${foot} là tâm của đáy`,
  ),
  repair(
    "Cưa khúc gỗ theo mặt phẳng đi qua trục → Cắt khúc gỗ bởi mặt phẳng đi qua trục",
    phrase`${named("open", "[Cc]")}(?:ưa|ắt|hẻ) ${named("what", "[^.;,A-Z\\d]{3,40}")} (?:dọc )?theo (?=(?:một )?mặt phẳng )`,
    ({ open, what }) => `${open}ắt ${what} bởi `,
  ),
  repair(
    "Người ta treo một quả cầu vào đúng tâm O của đáy → O là tâm của đáy",
    phrase`
      (?:${START}|(?<=, )\p{Ll})[^.;,A-Z\d]{2,50} (?:ở|tại|vào|lên) (?:(?:đúng|chính|điểm) ){0,2}${named("role", "(?:trọng )?tâm|trung điểm")} ${POINT("name")}(?= của )(?![^]*bán kính)
    `,
    ({ role, name }) => `${name} là ${role}`,
  ),
  repair(
    "lều S.ABCD hình chóp, hai cọc kề nhau ở góc lều cách nhau 3 m, đèn trên trục SO → lều S.ABCD hình chóp, cạnh đáy bằng 3 m, đèn trên đường cao SO",
    phrase`
      hai (?:cọc|chân|góc) (?:kề|cạnh|liền) nhau(?: ở [^.;,A-Z\d]{2,20})? cách nhau (?=\d)
      |(?<!\p{L})trục (?=${PAIR})
    `,
    ({ text, at }, whole) =>
      !/chóp/u.test(whole.slice(0, at)) ? text : text.startsWith("hai") ? "cạnh đáy bằng " : "đường cao ",
  ),
  repair(
    "Bạn Hải dùng 8 que tre bằng nhau ghép thành khung của hình chóp S.ABCD. Mỗi que dài 20 cm → Cho hình chóp S.ABCD. Tất cả các cạnh đều bằng 20 cm",
    phrase`
      ${START}[^.;]{2,50} (?:que|thanh|ống)[^.;]{0,15} bằng nhau [^.;]{3,40}(?=hình (?:chóp|lập phương|lăng trụ)|tứ diện)
      |[Mm]ỗi (?:que|thanh|ống|nan|cây|đoạn)(?: \p{Ll}+)? dài (?=${LENGTH})
    `,
    ({ text }) => (/^mỗi/iu.test(text) ? "Tất cả các cạnh đều bằng " : "Cho "),
  ),
  repair(
    "Bà quấn một vòng chỉ quanh nón đi qua M và song song với vành nón → Mặt phẳng qua M song song với đáy cắt hình nón",
    phrase`${START}[^.;,\d]{0,40} (?:vòng|dải|vạch|vệt) [^.;,A-Z\d]{0,30}qua ${POINT("M")}(?:,| và) song song với (?:vành|miệng|đáy|mép)[^.;,A-Z\d]*`,
    ({ M }) => `Mặt phẳng qua ${M} song song với đáy cắt hình nón`,
  ),
  repair(
    "cáp PA, PB, PC. Mỗi sợi tạo với mặt đất góc 60° → cáp PA, PB, PC. PA, PB, PC tạo với mặt đất góc 60°",
    phrase`[Mm]ỗi (?:sợi|dây)(?: \p{Ll}+)? (?=(?:tạo|hợp) với )`,
    ({ at, text }, whole) => {
      // Takes the last list before the sentence, as "mỗi sợi" refers to the ropes told most
      // recently. Lists further on are not looked at.
      const lines = all(LINES, whole.slice(0, at)).at(-1)?.text;
      // With PA, PB, PC before it, "Mỗi sợi tạo với mặt đất góc 60°" starts with these three
      // names. Without a list there is nothing to name, and the words stay.
      return lines ? `${lines} ` : text;
    },
  ),
];
