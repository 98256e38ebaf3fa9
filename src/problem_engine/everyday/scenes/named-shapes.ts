/** Plain things of a shape whose corners are named apart from it, and the readers that tell such things as geometry before anybody else. */
import { about, first, listOf, named, phrase } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { END, LABEL, namesIn } from "../../text/say";
import { SCENES, SMALL_SCENES } from "./flat-scenes";
import { PLAIN_THINGS } from "./plain-things";
import { tellArch, tellBelt, tellClock } from "./round-things";
import { TWO } from "./telling";

/**
 * "vuông cân" stands before "cân" and "vuông", so that the full kind of a triangle is taken and
 * not its first word alone.
 */
const FIGURE =
  "(?:tam giác(?: đều| vuông cân| cân| vuông)?|hình (?:vuông|chữ nhật|thoi|bình hành|thang(?: cân| vuông)?)|(?:hình )?(?:ngũ|lục|bát) giác đều)";
/**
 * The closing lookahead passes over a figure that has its letters already, such as "hình vuông
 * MNPQ". Without it nameCorners would give that figure a second set.
 */
const UNNAMED = phrase`(?<!\p{L})${named("figure", FIGURE)}(?!\p{L}| (?:${LABEL}){3})`;
const CORNERS = phrase`
  (?:(?<=[.;]~)\p{Lu}[^.;A-Z\d]{0,50}, |,? )?(?:(?:[Gg]ọi|[Đđ]ặt tên|[Kk]í hiệu)(?: cho)? )?(?:các|ba|bốn|năm|sáu|tám) đỉnh
    (?: (?!lần|là|được|theo|có|thuộc|nằm|đặt|gọi)\p{Ll}+){0,4}(?: (?:lần lượt|theo thứ tự|được|đặt tên|gọi))* là ${named("names", listOf(`${LABEL}${END}`, 3))}
    (?:(?:,| và) tâm(?: (?:của )?(?!là)\p{Ll}+){0,4} là ${named("centre", LABEL)}${END})?
`;
const IS_FIGURE = phrase`
  ${named("thing", "(?:viên|tấm|mảnh|miếng|thửa|khung|ô) \\p{Ll}+")}(?: (?:có|dạng|là|một))* ${named("figure", FIGURE)}
    (?!\p{L}| (?:${LABEL}){3})
`;
const SUCH_ONE = about`$1(?= (?:${LABEL}){3,6}${END})`;
/** "các viên gạch hình vuông. Xét viên gạch ABCD" */
function sayFigures(text: string): string {
  const thing = first(IS_FIGURE, text);
  const such = thing && first(SUCH_ONE(thing.thing), text.slice(thing.end));
  if (!such) return text;
  // Finds where the clause that holds the thing begins, by looking for the earliest position after
  // which no stop or semicolon follows.
  const from = text.slice(0, thing.at).search(/[^.;]*$/u);
  // Only the first mention after the thing is replaced. "Nền lát các viên gạch hình vuông. Xét
  // viên gạch ABCD" has ". Xét hình vuông ABCD" as its rest, and as the first sentence holds no
  // label or number it is dropped whole. The check starts two characters in, to step over a space
  // and the opening capital.
  const rest = text.slice(thing.end).replace(such.text, thing.figure);
  // Nothing else is told before the figure.
  return /^~?[.;]/u.test(rest) && !/[A-Z\d]/u.test(text.slice(from + 2, thing.at))
    ? text.slice(0, from) + rest.replace(/^[.;\s]+/u, " ")
    : text.slice(0, thing.end) + rest;
}

function nameCorners(text: string): string {
  const [shape, found] = [first(UNNAMED, text), first(CORNERS, text)];
  // Corners named ahead of the shape belong to something else, so the order in the text must be
  // shape first, names after.
  if (!shape || !found || found.at < shape.at) return text;
  const corners = namesIn(found.names).join("");
  // "hình lục giác đều" loses its "hình", while "hình vuông" keeps it: the lookahead wants two to
  // four characters and then "giác".
  const figure = `${shape.figure.replace(/^hình (?=.{2,4} giác)/u, "")} ${corners}`;
  const told = `${text.slice(0, shape.at)}${figure}${text.slice(shape.end, found.at)}`.replace(
    /[.;,\s]+$/u,
    "",
  );
  // A missing centre has to be an empty string here, as the template would print undefined as a
  // word. With M, N, P, Q and centre O the story gains "MNPQ" after the shape, and the naming
  // sentence shrinks to "Gọi O là tâm của hình vuông MNPQ".
  return `${told}${found.centre && `. Gọi ${found.centre} là tâm của ${figure}`}${text.slice(found.end)}`;
}

/**
 * Some rows look at the whole text and not just at their match. A curved frame is a half circle
 * only if "bán nguyệt" or "nửa tròn" stands somewhere, and a line gets the word "đoạn" only if its
 * length is told with "dài".
 */
const ROWS: readonly Repair[] = [
  repair(
    "cắm đầu nhọn A vào giấy và quay đầu chì B → vẽ đường tròn tâm A đi qua B; mảnh ABED hình chữ nhật → hình chữ nhật ABED",
    phrase`
      (?:cắm|đặt|chống) (?:đầu|mũi|chân) (?:nhọn|kim|trụ) (?:(?:tại|ở|vào) )?${named("hub", LABEL)}${END}[^.;A-Z\d]{0,30} (?:quay|xoay) (?:\p{Ll}+ ){1,3}
        ${named("rim", LABEL)}${END}
      |(?:mảnh|phần|miếng|khu|thửa)(?: (?:đất|vườn|giấy))? ${named("corners", `(?:${LABEL}){3,6}`)} (?:là |có dạng )?
        ${named("figure", FIGURE)}(?!\p{L})
    `,
    ({ hub, rim, corners, figure }) =>
      hub ? `vẽ đường tròn tâm ${hub} đi qua ${rim}` : `${figure} ${corners}`,
  ),
  repair(
    "C nằm trên khung cong → C nằm trên nửa đường tròn",
    phrase`
      (?<=${LABEL} (?:nằm )?trên )(?:(?:khung|phần|đường|mép|viền|vành) cong|cung tròn|vòng cung)(?!\p{L}| [A-Z])
        (?: của(?: \p{Ll}+){1,2}(?=~[.;,]))?
      |(?<=(?<!của )${LABEL} (?:nằm |ở )?trên )(?=${named("line", TWO)}${END}(?! kéo))
    `,
    ({ line }, whole) =>
      line
        ? whole.includes(`${line} dài`)
          ? "đoạn "
          : ""
        : /bán nguyệt|nửa (?:đường |hình )?tròn/u.test(whole)
          ? "nửa đường tròn"
          : "đường tròn",
  ),
  repair(
    "phòng hình vuông ABCD, tiếp xúc với bốn bức tường. Biết cạnh phòng dài 4 m " +
      "→ phòng hình vuông ABCD, tiếp xúc với bốn cạnh của hình vuông ABCD. Biết AB = 4 m",
    phrase`
      (?<=${named("figure", "(?:hình (?:vuông|chữ nhật|thoi)|tam giác đều)")} ${named("corners", `(?:${LABEL}){3,4}`)}(?!\p{L}).*)
        (?:
          [Mm]ỗi (?:\p{Ll}+ ){1,3}là (?:một )?cạnh [^.;,A-Z\d]{2,40} dài(?= \d)
          |(?:cả )?${named("walls", "bốn bức tường")}
          |(?<=hình (?:vuông|thoi) .*)cạnh (?:của )?(?:căn |tấm |mảnh |viên )?
            (?:phòng|sân|vườn|bàn|thảm|đất|bìa|gạch|kính) (?:dài|bằng|là)(?= \d)
        )
    `,
    ({ figure, corners, walls }) =>
      walls ? `bốn cạnh của ${figure} ${corners}` : `${namesIn(corners).slice(0, 2).join("")} =`,
  ),
];

/** Statements of books hold none of these things. */
export function tellNamedShapes(typed: string): string {
  // A coordinate system or a pair such as "(1; 2)" marks a statement that is geometry already, and
  // it is returned before any repair can touch it.
  if (/Oxy|\([^()]*\d ?[;,] ?-?\d[^()]*\)/u.test(typed)) return typed;
  const text = applyRepairs(typed, [...PLAIN_THINGS, ...SMALL_SCENES, ...ROWS]);
  // Each step takes the text that the one before returned. sayFigures comes ahead of nameCorners,
  // so a tile that is lettered later has become a named figure before loose corner names are
  // looked for.
  return [tellClock, tellArch, tellBelt, ...SCENES, sayFigures, nameCorners].reduce(
    (told, step) => step(told),
    text,
  );
}
