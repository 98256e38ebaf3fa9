/** "Mặt phẳng (BMN) cắt hình lập phương theo hình gì?": a question tells the story nothing, and yet its section is wanted. */
import { type Intent3d, makeCrossSectionIntent, makePlaneIntent } from "../../space_model/intents3d";
import { all, named, phrase } from "../../text/phrase";
import { LABEL, namesIn, say } from "../../text/say";

const SOLID = "(?:chóp|tứ diện|lăng trụ|hộp|lập phương)";
/** "Thiết diện của hình chóp với (MNP)", "(MNP) chia khối chóp thành hai phần", "Cắt hình hộp bởi (MNP)" */
const CUTS = say`(?:thiết|tiết) diện|mặt cắt|(?<!\p{L})(?:cắt|chia) (?:(?:hình|khối) )?${SOLID}`;
const SENTENCE = /(?:[^.;?]|\.(?=[A-Z]))+/gu;
/** The plane in "song song với (ABCD) cắt hình chóp" only tells how another one lies. */
const PLANE = phrase`(?<!(?:song song(?: với)?|//|∥|vuông góc(?: với)?|⊥|đáy) ?(?:mặt phẳng |mp ?)?)\(${named("corners", `(?:${LABEL}){3,4}`)}\)`;

export function sectionsAsked(statement: string, points: ReadonlySet<string>): readonly Intent3d[] {
  const cutting = (statement.match(SENTENCE) ?? []).filter((sentence) => CUTS.test(sentence));
  const planes = cutting.flatMap((sentence) => all(PLANE, sentence).map(({ corners }) => namesIn(corners)));
  return planes
    .filter((corners) => corners.every((corner) => points.has(corner)))
    .flatMap(([p1 = "", p2 = "", p3 = ""]) => {
      const plane = makePlaneIntent(`mp_${p1}${p2}${p3}`, { kind: "threePoints", p1, p2, p3 }, false);
      return [plane, makeCrossSectionIntent({ plane: plane.name })];
    });
}
