/** A fan of paper, as geometry: two arcs about one centre, from one rib to the other. */
import { all, first, named, phrase } from "../text/phrase";
import { END, LABEL } from "../text/say";
import { cutFormulas } from "./tales/formulas";
import { SIZE } from "./told-sizes";

const NAME = `${LABEL}${END}`;
/**
 * The middle letter is the centre: "góc AOB = 120°" gives one A, hub O, other B and turn 120.
 */
const TURNED = phrase`
  góc ${named("one", LABEL)}${named("hub", LABEL)}${named("other", NAME)} (?:(?:là|bằng|=) ?)+${named("turn", "\\d+(?:[.,]\\d+)?")}~(?:°|độ)
`;
const BETWEEN = phrase`nan(?: \p{Ll}+){0,3} ${named("hub", LABEL)}${named("one", NAME)} và ${LABEL}${named("other", NAME)}`;
const APART = phrase`với nhau (?:một )?góc (?:là |bằng )?${named("turn", "\\d+(?:[.,]\\d+)?")}~(?:°|độ)`;
const LONG = phrase`dài (?:là |bằng )?${named("size", SIZE)}`;
/** "C thuộc OA, D thuộc OB" */
const ON_RIB = phrase`${named("name", NAME)} (?:thuộc|nằm trên|∈) (?:đoạn |nan )?${named("rib", `${LABEL}${NAME}`)}`;
/** "dán từ cung bán kính 10 cm", "phần không dán giấy dài 10 cm": where nobody has named points on the ribs */
const BARE = phrase`
  (?:[Cc]ung(?: tròn)?(?: nhỏ| trong)?(?: tâm [A-Z])?(?: có)?|[Pp]hần (?:nan )?(?:không (?:có |dán |phủ )?giấy|để trống|tay cầm|cán)(?: \p{Ll}+){0,3}?)
    (?: (?:là|có|bán kính|dài|bằng))+ ${named("size", SIZE)}
`;
const NAMES = /(?<![\p{L}\d'])(?:[A-Z]['′]?)+(?!\p{L})/gu;
const EACH = phrase`(?<![\p{L}\d'])${named("names", `(?:${LABEL}){1,3}`)}${END}`;

/** Nothing where a second arc has no ends with names */
export function tellFan(text: string): string | undefined {
  if (!/(?<!\p{L})quạt(?!\p{L})/iu.test(text)) return undefined;
  const [turned, ribs] = [first(TURNED, text), first(BETWEEN, text)];
  // A measured angle wins over ribs that are only listed. Where neither is told, all three names
  // stay undefined and the check below gives up.
  const { hub, one, other } = turned ?? ribs ?? {};
  const turn = turned?.turn ?? first(APART, text)?.turn;
  const onRibs = all(ON_RIB, text);
  const bare = onRibs.length === 0 ? first(BARE, text)?.size : undefined;
  // Two letters that no name in the text uses yet: with O, A, B and C taken they are D and E. They
  // end the inner arc where only its radius is told.
  const [c = "", d = ""] = [..."CDEFMNPQ"].filter((name) => !text.match(NAMES)?.join("").includes(name));
  const inner = bare
    ? [
        { name: c, rib: `${hub}${one}` },
        { name: d, rib: `${hub}${other}` },
      ]
    : onRibs;
  // Exactly two points end the inner arc, so a third one stops the telling.
  const [near, next, more] = inner;
  if (!hub || !one || !other || !turn || !near || !next || more) return undefined;
  // Questions are cut out first, so an equation inside one is not taken as given.
  const { formulas } = cutFormulas(text.replace(/[^.?!]*\?/gu, ""));
  // A length told in words counts only where no formula mentions that rib already.
  const size = formulas.some((told) => told.includes(hub + one)) ? undefined : first(LONG, text)?.size;
  const told = [
    `Nối ${hub}${one}. Nối ${hub}${other}`,
    `Cho cung tròn ${one}${other} tâm ${hub}`,
    `Góc ${one}${hub}${other} = ${turn}°`,
    ...(size ? [`${hub}${one} = ${size}`] : []),
    ...inner.map(({ name, rib }) => `${name} thuộc đoạn ${rib}`),
    ...formulas.filter((formula) => / = \d/.test(formula) && !/^góc|°/u.test(formula)),
    ...(bare ? [`${hub}${near.name} = ${bare}`] : []),
    `${hub}${near.name} = ${hub}${next.name}`,
    `Cho cung tròn ${near.name}${next.name} tâm ${hub}`,
  ].join(". ");
  // Every name in the text has to turn up in the tale. A point M that was placed nowhere makes the
  // whole tale undefined instead of leaving M out silently.
  const isTold = all(EACH, text).every(({ names }) =>
    [...names.matchAll(/[A-Z]['\d]?/g)].every(([name]) => told.includes(name)),
  );
  return isTold ? `${told}.` : undefined;
}
