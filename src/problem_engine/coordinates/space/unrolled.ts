/** The side of a cone or cylinder, cut open and laid flat: "trải mặt xung quanh ra ta được một hình quạt bán kính 20, góc ở tâm 120°". */
import { END, said, say } from "../../text/say";
import { lateral, measuresOf } from "./body-measures";
import type { BodySizes } from "./body-sizes";
import type { NounReader } from "./nouns";

/** "Vỏ lon được cắt dọc theo đường sinh AA' rồi trải phẳng": only the line is told. */
const CUT_ALONG = say`(?:(?:được|bị|đem|ta|người ta) ){0,3}(?:cắt|rạch|xẻ)(?: (?!hình|khối|mặt phẳng)\p{Ll}{1,7}){0,5} theo (?=(?:một )?(?:sườn|đường sinh)${END})`;
/** Nothing between may tell a size or name a point. */
const LAID_OUT = say`(?:(?:,|rồi|và|khi|nếu|đem|được|ta|người ta)~){0,4}(?:trải|khai triển)${END}[^.;:\dA-Z]{0,70}? (?:được|thành|là)(?: một)? ${said("shape", "nửa hình tròn|nửa đường tròn|hình quạt(?: tròn)?|hình chữ nhật|hình vuông")}${END}`;
const JOIN = say`(?:(?:,|và|có|với|biết)~){0,4}`;
const RADIUS = say`bán kính${END}`;
const AREA = say`diện tích${END}`;
const ANGLE = say`(?:góc ở tâm|số đo cung|góc)(?: (?:bằng|là|=))? ${said("size", "\\d{1,3}(?:[.,]\\d{1,2})?")}(?:°| độ)`;

export function readUnrolled(nouns: NounReader, sizes: BodySizes): boolean {
  const { story, cursor } = nouns;
  const body = story.bodies.at(-1);
  if (!body) return false;
  if (nouns.take(CUT_ALONG)) return true;
  const shape = cursor.take(LAID_OUT)?.shape.toLowerCase();
  if (!shape) return false;
  const isSector = body.kind === "cone";
  if (isSector === /chữ nhật|vuông/.test(shape)) return false;
  const things = [...body.circles, body.top];
  const sizeAt = measuresOf(body);
  const opensTo = (degrees: number) =>
    story.require({
      things,
      misses: (at) => [sizeAt(at).radius - (sizeAt(at).slant * degrees) / 360],
    });
  if (/nửa/.test(shape)) opensTo(180);
  if (/vuông/.test(shape))
    story.require({ things, misses: (at) => [sizeAt(at).height - 2 * Math.PI * sizeAt(at).radius] });
  const next = () =>
    nouns.attempt(() => {
      nouns.take(JOIN);
      const angle = isSector ? cursor.take(ANGLE)?.size : undefined;
      if (angle) opensTo(Number(angle.replace(",", ".")));
      if (angle) return true;
      if (isSector && nouns.take(RADIUS)) return sizes.measured(things, (at) => sizeAt(at).slant);
      return nouns.take(AREA) && sizes.measured(things, (at) => lateral(sizeAt(at)), undefined, 2);
    });
  while (next());
  return true;
}
