/** "Mặt phẳng (BMN) cắt hình lập phương theo hình gì?": a question tells the story nothing, and yet its section is wanted. */
import { type Intent3d, makeCrossSectionIntent, makePlaneIntent } from "../../space_model/intents3d";
import { all, named, phrase } from "../../text/phrase";
import { END, LABEL, namesIn, say } from "../../text/say";

const SOLID = "(?:chóp|tứ diện|lăng trụ|hộp|lập phương)";
/** "Thiết diện của hình chóp với (MNP)", "(MNP) chia khối chóp thành hai phần", "Cắt hình hộp bởi (MNP)" */
const CUTS = say`(?:thiết|tiết) diện|mặt cắt|(?<!\p{L})(?:cắt|chia) (?:(?:hình|khối) )?${SOLID}`;
/** "Mặt phẳng (AHK) cắt SC tại I": where more than corners tell the plane, it cuts the solid. */
const MEETS = say`^\) (?:lần lượt )?cắt [^.;()]{0,12}${LABEL}${LABEL}${END}[^.;()]{0,30} (?:tại|ở) `;
const SENTENCE = /(?:[^.;?]|\.(?=[A-Z]))+/gu;
/** The plane in "song song với (ABCD) cắt hình chóp" only tells how another one lies. */
const PLANE = phrase`(?<!(?:song song(?: với)?|//|∥|vuông góc(?: với)?|⊥|đáy) ?(?:mặt phẳng |mp ?)?)\(${named("corners", `(?:${LABEL}){3,4}`)}\)`;

export function sectionsAsked(
  statement: string,
  points: ReadonlySet<string>,
  solids: readonly (readonly string[])[],
): readonly Intent3d[] {
  const planes = (statement.match(SENTENCE) ?? []).flatMap((sentence) => {
    const isCut = CUTS.test(sentence);
    return all(PLANE, sentence).flatMap(({ corners, end }) => {
      const names = namesIn(corners);
      const isOwn = !solids.some((solid) => names.every((name) => solid.includes(name)));
      return isCut || (isOwn && MEETS.test(sentence.slice(end - 1))) ? [names] : [];
    });
  });
  return planes
    .filter((corners) => corners.every((corner) => points.has(corner)))
    .flatMap(([p1 = "", p2 = "", p3 = ""]) => {
      const plane = makePlaneIntent(`mp_${p1}${p2}${p3}`, { kind: "threePoints", p1, p2, p3 }, false);
      return [plane, makeCrossSectionIntent({ plane: plane.name })];
    });
}
