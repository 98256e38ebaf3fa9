/** Tangents, and where they touch. */
import { CAPITAL, NAME_END } from "../../text/labels";
import { about, all, cap, first, listOf, named, opt, phrase, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { AND, CIRCLE, FIRST_CENTRE, IN_ORDER, NAME, POINT, SOME_CENTRE, SOME_CIRCLE } from "./words";

/**
 * The two rays and the vertex are captured apart, because the replacements build the sides from
 * them: "góc xAy" gives Ax and Ay.
 */
const RAY_ANGLE = phrase`góc ${opt("nhọn|vuông|tù")}${named("x", "[a-z]")}${CAPITAL("A")}${named("y", "[a-z]")}(?!\p{L})`;
/**
 * Stands directly before a two-letter side, so "cạnh BC", "cạnh huyền BC" and plain "BC" are all
 * accepted.
 */
const SIDE_WORD_ON = opt("cạnh(?: (?:huyền|đáy|bên))?|đoạn");
/**
 * O is the centre of the first circle of the pair and T the point where they touch. Up to 12
 * characters after the centre leave room for a radius. Inner touching does not match, as the entry
 * that uses this speaks of the common tangent between two circles that touch from outside.
 */
const TOUCHING_AT = phrase`\(${named("O", NAME)}[^()]{0,12}\)${AND}[^.;]{0,40}tiếp~xúc ngoài ${opt("(?:với )?nhau")}tại ${opt("điểm")}${CAPITAL("T")}`;
/** "đường thẳng xy là tiếp tuyến của (O) tại A", "tiếp tuyến xy tại A" */
const TANGENT_THROUGH = about(
  (A: string, x: string) =>
    phrase`(?:(?:${x}[t-z]|[t-z]${x}) là tiếp~tuyến|tiếp~tuyến (?:${x}[t-z]|[t-z]${x}))${WORD_END}[^.;A-Z]{0,24}(?:\([^()]*\) )?tại ${opt("điểm")}${A}${NAME_END}`,
);

/**
 * The back-reference makes both tangents start from one point: "tiếp tuyến MA, MB" matches and
 * "tiếp tuyến MA, NB" does not. That shared point becomes the vertex of the angle.
 */
const TWO_TANGENTS = phrase`tiếp~tuyến ${CAPITAL("M")}${CAPITAL("A")}${AND}(?:tiếp~tuyến )?\k<M>${CAPITAL("B")}${NAME_END}`;
/**
 * The wordings for the angle of two tangents, shared by the first two entries: one where the
 * tangents are named in the phrase and one where they were named before.
 */
const ANGLE_BETWEEN = `góc (?:giữa|tạo bởi|hợp bởi|của)`;

/**
 * Many entries look into the rest of the statement through whole, and return text when what they
 * need is not there. Facts are not told twice: "Kẻ hai tiếp tuyến MA, MB" is added unless "tuyến
 * MA" came before, and "Cho góc xAy" unless such an angle did. Tangents end at their touch point,
 * so "tiếp tuyến AT" with A as touch point becomes TA. Numbers such as 60° are matched by a
 * lookahead and stay untouched after the new "=".
 */
export const TANGENTS: readonly Repair[] = [
  repair(
    "M nằm ngoài (O) sao cho góc giữa hai tiếp tuyến MA, MB bằng 60° → M nằm ngoài (O). Kẻ hai tiếp tuyến MA, MB sao cho góc AMB = 60°",
    phrase`~,?~${opt("và")}(?:sao~cho|biết(?: rằng)?) ${ANGLE_BETWEEN} (?:hai|các) tiếp~tuyến ${CAPITAL("M")}${CAPITAL("A")}${AND}\k<M>${CAPITAL("B")}${NAME_END}${named("aside", "(?:~\\([^()]{1,50}\\))?")}${named("from", `(?: (?:kẻ|vẽ) từ [A-Z])?(?: (?:đến|tới|với|của) ${SOME_CIRCLE})?`)} (?:bằng|là|=) (?=\d)`,
    ({ M, A, B, aside, text, at }, whole) =>
      whole.slice(0, at).includes(`tuyến ${M}${A}`)
        ? text
        : `. Kẻ hai tiếp tuyến ${M}${A}, ${M}${B}${aside} sao cho góc ${A}${M}${B} = `,
  ),
  repair(
    "Kẻ hai tiếp tuyến MA, MB. Biết góc giữa hai tiếp tuyến bằng 60° → Kẻ hai tiếp tuyến MA, MB. Biết góc AMB = 60°",
    phrase`${ANGLE_BETWEEN} hai tiếp~tuyến ${opt("đó|này|ấy|trên")}(?:bằng|là|=) (?=\d)`,
    ({ text, at }, whole) => {
      // "hai tiếp tuyến" without names means the pair drawn last, so the text before the match is
      // searched and its final pair taken.
      const two = all(TWO_TANGENTS, whole.slice(0, at)).at(-1);
      // The common point goes in the middle: MA and MB give "góc AMB = ", and the number follows
      // from the statement. Without a named pair the angle can't be written, so the text stays.
      return two ? `góc ${two.A}${two.M}${two.B} = ` : text;
    },
  ),
  repair(
    "Tiếp tuyến thứ hai kẻ từ S đến (O) tiếp xúc với (O) tại T → Kẻ tiếp tuyến ST với (O) (T là tiếp điểm)",
    phrase`${opt("[Kk]ẻ|[Vv]ẽ|[Gg]ọi")}${cap("tiếp")}~tuyến (?:(?:thứ hai|khác|còn lại|kia) )?${named("of", opt(`(?:của|với|đến|tới) ${SOME_CIRCLE}`))}(?:(?:kẻ|vẽ|dựng) )?(?:từ|qua) ${opt("điểm")}${CAPITAL("S")} ${opt(`(?:của|với|đến|tới) ${SOME_CIRCLE}`)}(?:tiếp~xúc|chạm) ${opt("với")}${named("circle", opt(SOME_CIRCLE))}(?:tại|ở) ${opt("điểm")}${CAPITAL("T")}${NAME_END}`,
    ({ circle, of, S, T, text }) =>
      `${/^[KVGT]/.test(text) ? "K" : "k"}ẻ tiếp tuyến ${S}${T} với ${(circle || of.replace(/^(?:của|với|đến|tới) /u, "") || "đường tròn").trim()} (${T} là tiếp điểm)`,
  ),
  repair(
    "Cho đường tròn (O; 2 cm), tiếp xúc với đường thẳng xy tại A → Cho đường tròn (O; 2 cm) và đường thẳng xy là tiếp tuyến của (O) tại A",
    phrase`(?<=^~[Cc]ho đường~tròn \(${named("O", NAME)}[^()]{0,12}\)),? tiếp~xúc với (?:đường~thẳng )?${named("line", "[a-z]{1,2}\\d?")} tại (?:điểm )?${CAPITAL("A")}${NAME_END}`,
    ({ O, line, A }) => ` và đường thẳng ${line} là tiếp tuyến của (${O}) tại ${A}`,
  ),
  repair(
    "Tiếp tuyến với (O) đi qua A cắt BC → Tiếp tuyến qua A của (O) cắt BC",
    phrase`(?<=iếp~tuyến )(?:với|của) ${named("circle", CIRCLE)} (?:(?:đi )?qua|${named("drawn", "(?:kẻ|vẽ|dựng) từ")}) ${opt("điểm")}${CAPITAL("A")}${NAME_END}(?!${AND}[A-Z]${NAME_END})`,
    ({ circle, drawn, A }) => (drawn ? `kẻ từ ${A} với ${circle}` : `qua ${A} của ${circle}`),
  ),
  repair(
    "tiếp tuyến AT (A là tiếp điểm), tiếp tuyến AT tại A → tiếp tuyến TA (A là tiếp điểm), tiếp tuyến TA tại A",
    phrase`(?<=iếp~tuyến )${CAPITAL("A")}${CAPITAL("T")}${NAME_END}(?=(?:(?!cắt|và )[^.;]){0,40}?(?:(?:tại|ở) ${opt("(?:tiếp~)?điểm")}\k<A>|(?<!\p{L})\k<A> là ${opt("một")}tiếp~điểm|tiếp~điểm ${opt("là")}\k<A>)${WORD_END})`,
    ({ A, T }) => T + A,
  ),
  repair(
    "(O) tiếp xúc hai cạnh của góc xAy = 60° tại B và C → Cho góc xAy = 60°. (O) tiếp xúc với Ax, Ay lần lượt tại B và C",
    phrase`${named("circle", CIRCLE)} tiếp~xúc ${opt("với")}(?:hai|các) (?:cạnh|tia) ${opt("của")}${named("angle", `góc ${opt("nhọn|vuông|tù")}${named("x", "[a-z]")}${CAPITAL("A")}${named("y", "[a-z]")}(?:~=~\\d+°)?`)} ${IN_ORDER}(?=(?:tại|ở) )`,
    ({ circle, angle, x, A, y, at }, whole) =>
      `${/góc [a-z][A-Z][a-z]/u.test(whole.slice(0, at)) ? "" : `Cho ${angle}. `}${circle} tiếp xúc với ${A}${x}, ${A}${y} lần lượt `,
  ),
  repair(
    "(O) tiếp xúc với hai cạnh Ax, Ay của góc xAy tại B và C → Cho góc xAy. (O) tiếp xúc với Ax, Ay lần lượt tại B và C",
    phrase`${named("circle", `${opt("[Mm]ột")}${CIRCLE}`)} tiếp~xúc ${opt("với")}(?:hai|các) (?:cạnh|tia) ${CAPITAL("A")}${named("x", "[a-z]")}${AND}[A-Z]${named("y", "[a-z]")}(?: của góc(?: [a-z][A-Z][a-z]| đó| này)?)?~,?~${IN_ORDER}(?=(?:tại|ở) )`,
    ({ circle, A, x, y, at }, whole) =>
      `${all(RAY_ANGLE, whole.slice(0, at)).length > 0 ? "" : `Cho góc ${x}${A}${y}. `}${circle} tiếp xúc với ${A}${x}, ${A}${y} lần lượt `,
  ),
  repair(
    "góc xAy, (O) tiếp xúc với hai cạnh của góc tại B và C → góc xAy, (O) tiếp xúc với Ax, Ay lần lượt tại B và C",
    phrase`(?<=tiếp~xúc ${opt("với")})(?:hai|các) cạnh (?:của )?góc(?: đó| này| ấy)?~,?~${IN_ORDER}(?=(?:tại|ở) )`,
    ({ text, at }, whole) => {
      // "góc" without a name points back to the nearest angle, hence the last one before the
      // match.
      const angle = all(RAY_ANGLE, whole.slice(0, at)).at(-1);
      // From "góc xAy" this yields "Ax, Ay lần lượt ". The trailing space is needed because "tại"
      // follows directly and is not part of the match. An "in order" wording already there was
      // matched too, so it is not doubled.
      return angle ? `${angle.A}${angle.x}, ${angle.A}${angle.y} lần lượt ` : text;
    },
  ),
  repair(
    "tam giác ABC ngoại tiếp (I), tiếp điểm trên cạnh BC là D → tam giác ABC ngoại tiếp (I). Đường tròn (I) tiếp xúc với cạnh BC tại D",
    phrase`(?:(?<=[^.;])~[,;]~(?:và )?)?(?:[Gg]ọi )?(?:${cap("các")} )?${cap("tiếp")}~điểm (?:của ${named("circle", SOME_CIRCLE)}(?: nội~tiếp)? )?(?:trên|với|thuộc) ${opt("các|ba|hai")}${named("sides", listOf(`${SIDE_WORD_ON}[A-Z]{2}`, 1))} ${IN_ORDER}là ${opt("các điểm")}${named("points", `${POINT}(?:${AND}${POINT}(?! là))*`)}${named("more", `(?:~,~${opt("và")}(?:trên|với) ${SIDE_WORD_ON}[A-Z]{2} là ${POINT}){0,2}`)}`,
    ({ circle, sides, points, more, at, text }, whole) => {
      // A circle named in the phrase itself, as in "tiếp điểm của (I)", comes first. Otherwise the
      // last centre before the match is taken, as the nearest one being spoken of.
      const O = first(SOME_CENTRE, circle)?.O ?? all(SOME_CENTRE, whole.slice(0, at)).at(-1)?.O;
      // The new sentence has a circle as its subject, so without a centre it can't be written.
      if (!O) return text;
      // Up to two further sides are brought to the same wording: ", trên AC là E" becomes ", với
      // AC tại E", which carries on after "tiếp xúc với cạnh BC tại D".
      const rest = more.replace(/(?:trên|với) /gu, "với ").replace(/ là /gu, " tại ");
      // The pattern may have taken in the comma or semicolon in front. A full stop then replaces
      // it, since what follows is a sentence of its own.
      const lead = /^~?[,;]/.test(text.trim()) ? ". " : "";
      // points is a string, so its length counts characters: "D" has 1 and gets no "lần lượt",
      // while "D, E, F" has 7 and does, which ties the points to the sides in order.
      return `${lead}Đường tròn (${O}) tiếp xúc với ${sides} ${points.length > 1 ? "lần lượt " : ""}tại ${points}${rest}`;
    },
  ),
  repair(
    "một tiếp tuyến thứ ba tiếp xúc với nửa đường tròn tại E, cắt Ax → tiếp tuyến tại E cắt Ax",
    phrase`${opt("[Mm]ột")}${cap("tiếp")}~tuyến ${opt("thứ ba|khác|nữa")}tiếp~xúc ${opt("với")}${SOME_CIRCLE} (?:tại|ở) ${CAPITAL("E")}~,?~(?=cắt )`,
    ({ E }) => `tiếp tuyến tại ${E} `,
  ),
  repair(
    "Tiếp tuyến chung của hai đường tròn tại A cắt BC → Tiếp tuyến chung tại A cắt BC",
    phrase`(?<=iếp~tuyến chung ${opt("trong")})của hai đường~tròn (?=tại )`,
    "",
  ),
  repair(
    "Tiếp tuyến chung ngoài của (O) và (I) tiếp xúc với (O) tại C → Tiếp tuyến chung ngoài tiếp xúc với (O) tại C",
    phrase`${named("tangent", `iếp~tuyến chung(?: ngoài| trong)?`)} của (?:hai đường~tròn )?${CIRCLE}${AND}${CIRCLE}(?= tiếp~xúc )`,
    ({ tangent }) => tangent,
  ),
  repair(
    "(O) và (I) tiếp xúc ngoài tại A. Gọi d là tiếp tuyến chung trong của hai đường tròn → (O) và (I) tiếp xúc ngoài tại A. Gọi d là tiếp tuyến tại A của (O)",
    phrase`là tiếp~tuyến chung trong(?: của (?:hai đường~tròn|${CIRCLE}${AND}${CIRCLE}))?`,
    ({ text }, whole) => {
      // The whole statement is searched, so the touching may be told before or after the tangent.
      const touching = first(TOUCHING_AT, whole);
      // When two circles touch from outside at A, their inner common tangent is the tangent at A
      // to both. Naming one circle is therefore enough to fix the line.
      return touching ? `là tiếp tuyến tại ${touching.T} của (${touching.O})` : text;
    },
  ),
  repair(
    "các tiếp tuyến MB với (O), MC với (I) → các tiếp tuyến MB với (O) và tiếp tuyến MC với (I)",
    phrase`${named("one", `tiếp~tuyến [A-Z]{2} (?:với|đến|tới|của) ${CIRCLE}`)}${AND}(?=[A-Z]{2} (?:với|đến|tới|của) ${CIRCLE})`,
    ({ one }) => `${one} và tiếp tuyến `,
  ),
  repair(
    "xy là tiếp tuyến của (O) tại A, M thuộc tia Ax → xy là tiếp tuyến của (O) tại A, M thuộc đường thẳng xy",
    phrase`(?<=(?:thuộc|[Tt]rên) )tia ${CAPITAL("A")}${named("x", "[t-z]")}${NAME_END}`,
    ({ A, x, text }, whole) => {
      // The line is read out of the matched text because either order, xy or yx, may have been
      // used. The guards against neighbouring letters are needed: in "tiếp tuyến xy tại A", the
      // "tu" of "tuyến" would otherwise be found before "xy".
      const line = first(TANGENT_THROUGH(A, x), whole)?.text.match(/(?<!\p{L})[t-z]{2}(?!\p{L})/u)?.[0];
      // "tia Ax" widens to the whole line through A, since that line is what the statement has
      // named. A ray that belongs to no such tangent stays a ray.
      return line ? `đường thẳng ${line}` : text;
    },
  ),
  repair(
    "(O) và (I) cắt nhau tại A và B, OA là tiếp tuyến của (I) → (O) và (I) cắt nhau tại A và B, OA vuông góc với IA",
    phrase`(?<=\(${CAPITAL("O")}[;)][^.]{0,40}cắt nhau[^.]{0,40})\k<O>${CAPITAL("A")} là tiếp~tuyến của ${opt("đường~tròn")}\(${named("I", NAME)}\)`,
    ({ O, A, I }) => `${O}${A} vuông góc với ${I}${A}`,
  ),
  repair(
    "tiếp tuyến xAy → tiếp tuyến xy tại A",
    phrase`(?<=iếp~tuyến )${named("x", "[t-z]")}${CAPITAL("A")}${named("y", "[t-z]'?")}${NAME_END}`,
    ({ x, A, y }) => `${x}${y} tại ${A}`,
  ),
  repair(
    "(O) và tiếp tuyến tại A, đường thẳng song song với tiếp tuyến đó → (O) và tiếp tuyến tại A, đường thẳng vuông góc với OA",
    phrase`(?=song~song)(?<=iếp~tuyến tại ${CAPITAL("A")}${NAME_END}(?:(?!iếp~tuyến)[^]){0,120}?)song~song với tiếp~tuyến (?:đó|này|ấy|trên)${WORD_END}`,
    ({ A, text, at }, whole) => {
      // A comes from the lookbehind, which allows at most 120 characters and no other "iếp tuyến"
      // in between, so "tiếp tuyến đó" means the nearest tangent. The centre is the first one
      // found before the match.
      const O = first(FIRST_CENTRE, whole.slice(0, at))?.O;
      // The tangent at A is perpendicular to the radius OA, so a line parallel to it is
      // perpendicular to OA as well.
      return O ? `vuông góc với ${O}${A}` : text;
    },
  ),
  repair(
    "(O), đường thẳng song song với tiếp tuyến tại A → (O), đường thẳng vuông góc với OA",
    phrase`song~song với tiếp~tuyến tại ${opt("điểm")}${CAPITAL("A")}${NAME_END}(?: của ${named("circle", SOME_CIRCLE)})?(?! của)`,
    ({ A, circle, text }, whole) => {
      const O = first(FIRST_CENTRE, circle + whole)?.O;
      // Same reasoning as in the entry above, but here the touch point A stands in the phrase
      // itself.
      return O ? `vuông góc với ${O}${A}` : text;
    },
  ),
  repair(
    "cắt tiếp tuyến chung ngoài BC → cắt BC",
    phrase`(?<=cắt )tiếp~tuyến chung ${opt("ngoài|trong")}(?=[A-Z]{2})`,
    "",
  ),
  repair(
    "Các tiếp tuyến tại C của (O) và tại D của (I) cắt nhau → Các tiếp tuyến tại C của (O) và tiếp tuyến tại D của (I) cắt nhau",
    phrase`(?<=iếp~tuyến (?:tại [A-Z] )?(?:của|với) ${CIRCLE}(?: (?:tại|ở) ${POINT})?${AND})(?:tiếp~tuyến )?(?:${named("place", `tại ${POINT}`)} )?${named("of", `(?:của|với) ${CIRCLE}`)}(?: ${named("place", `tại ${POINT}`)})?(?=,? (?:cắt|giao|gặp) )`,
    ({ place, of }) => `tiếp tuyến ${place} ${of}`,
  ),
  repair(
    "tiếp tuyến của (O) và (I) lần lượt tại C, D → tiếp tuyến tại C của (O) và tiếp tuyến tại D của (I)",
    phrase`(?<=iếp~tuyến )(?:của|với) ${named("one", CIRCLE)}${AND}${named("two", CIRCLE)} ${IN_ORDER}tại ${CAPITAL("C")}${AND}${CAPITAL("D")}${NAME_END}`,
    ({ one, two, C, D }) => `tại ${C} của ${one} và tiếp tuyến tại ${D} của ${two}`,
  ),
  repair(
    "tiếp xúc trong với (O) và tiếp xúc với AB, AC lần lượt tại K, E, F → tiếp xúc trong với (O) tại K và tiếp xúc với AB, AC lần lượt tại E, F",
    phrase`${named("inside", `tiếp~xúc trong ${opt("với")}${CIRCLE}`)} ${named("sides", `và tiếp~xúc [^.;A-Z]{0,16}[A-Z]{2}${AND}[A-Z]{2} ${IN_ORDER}(?:tại|ở)`)} ${CAPITAL("K")},(?= [A-Z]${AND}${POINT})`,
    ({ inside, sides, K }) => `${inside} tại ${K} ${sides}`,
  ),
];
