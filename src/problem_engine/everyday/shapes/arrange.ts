/** How new shapes lie to one another and to those before, where the words around them tell more than a place. */
import type { Group } from "./mentions";
import type { Noun } from "./nouns";
import { measure, type Place, type Shape, type Story } from "./story";
import { has, type Item, textOf } from "./words";

const RECTANGLES = /^(?:chữ nhật|vuông)$/u;
const WAYS = /^(?:lối|đường|con đường|con mương|mương|rãnh)/u;

/** Its own words: up to the shapes before and behind it, or to a comma */
function clauseAt(items: readonly Item[], at: number): readonly Item[] {
  // "dài 3 m, rộng 1,2 m đặt sát giữa tường" goes on.
  const isEnd = ({ sign }: Item, i: number) =>
    /^(?:and|shape)$/.test(sign) || (sign === "stop" && !/^(?:wide|measure)$/.test(items[i + 1]?.sign ?? ""));
  const from = items.findLastIndex((one, i) => i < at && isEnd(one, i));
  const to = items.findIndex((one, i) => i > at && isEnd(one, i));
  return items.slice(from + 1, to < 0 ? undefined : to);
}

/** "ở góc trên bên phải": against the clock, from the left one below */
export function cornerAt(items: readonly Item[], at: number): number {
  const next = items.findIndex(({ sign }, i) => i > at && sign === "shape");
  const own = textOf([...clauseAt(items, at), ...items.slice(at, next < 0 ? undefined : next)]);
  const isRight = /góc (?:(?:phía|bên|trên|dưới) )*phải/u.test(own);
  return /góc (?:(?:phía|bên|trái|phải) )*trên/u.test(own) ? (isRight ? 2 : 3) : Number(isRight);
}

/** How new shapes lie to one another, and to those before */
export function arrange(
  story: Story,
  items: readonly Item[],
  i: number,
  shapes: Group,
  place: Place,
  noun?: Noun,
): void {
  const { name } = shapes[0]!;
  const clause = clauseAt(items, i);
  const [only, more] = shapes;
  if (place === "middle" && only && !more && has(clause, "middle")) only.isCentred = true;
  if (place === "corner" && only && !more) only.corner = cornerAt(items, i);
  // "bục giảng đặt sát giữa bức tường phía trước"
  if (only?.isCentred && /(?:^| )(?:sát|kề)(?: vào)? (?:chính )?giữa(?= |$)/u.test(textOf(clause)))
    only.place = "floor";
  // "Ở giữa mái có một cửa sổ tròn"
  const roof = story.shapes.find((one) => one.place === "top");
  const isInRoof = clause.some(
    ({ text }, k) => text.startsWith("mái") && /^(?:middle|inside)$/.test(clause[k - 1]?.sign ?? ""),
  );
  if (roof && only && !more && isInRoof) Object.assign(only, { place: "middle", within: roof });
  // "Trên cánh cửa có một ô kính ở phía trên"
  if (place === "top" && RECTANGLES.test(name) && has(items.slice(0, i), "inside"))
    for (const shape of shapes) Object.assign(shape, { place: "middle", isHigh: true });
  // "gồm hai cánh hình chữ nhật", "hai hình chữ nhật ghép lại"
  if (RECTANGLES.test(name) && place === "beside" && (has(items, "consist") || has(items, "next")))
    for (const shape of shapes.slice(1)) shape.place = "next";
  // "với đường kính là một cạnh của sân"
  const host = story.shapes.find((one) => one.kind.corners === 4);
  const isCutOut = has(items, "make") && has(items.slice(i), "size");
  if (place === "floor" && name === "nửa tròn" && host && !isCutOut)
    for (const shape of shapes) story.tell(0, [1, measure(shape, "đường kính")], [-1, measure(host, "dài")]);
  // One in the middle and six around it fill a tray.
  const tray = story.shapes.find((one) => one.kind.form === "disc");
  if (place === "wreath" && tray)
    for (const shape of shapes)
      story.tell(0, [3, measure(shape, "bán kính")], [-1, measure(tray, "bán kính")]);
  const ground = story.shapes.find((one) => one.kind.form === "flat" && !shapes.includes(one));
  if (ground && noun && WAYS.test(noun.head) && shapes.length === 1) story.leadThrough(shapes[0]!, ground);
  const [part] = story.groups.at(-2) ?? [];
  if (part?.place === "part") tellParts(story, shapes[0]!, part);
}

/** The whole is as large as its parts together. */
export function tellParts(story: Story, whole: Shape, part: Shape): void {
  whole.parts = part.many!;
  whole.isCutAcross = RECTANGLES.test(whole.name);
  const legs = part.name === "tam giác vuông" ? [0, 1] : [];
  for (const i of legs)
    story.tell(0, [1, measure(whole, "cạnh góc vuông", i)], [-1, measure(part, "cạnh góc vuông", i)]);
  whole.place = "beside";
  story.tell(0, [1, measure(whole, "diện tích")], [-whole.parts, measure(part, "diện tích")]);
}
