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
  const told = (statement.match(SENTENCE) ?? []).map((sentence) => ({
    isCut: CUTS.test(sentence),
    planes: all(PLANE, sentence).map(({ corners }) => namesIn(corners)),
  }));
  const planes = told.flatMap(({ isCut, planes }, i) => {
    if (!isCut || planes.length > 0) return isCut ? planes : [];
    // "Mặt phẳng (AMN) cắt SC tại E. Thiết diện là tứ giác AMEN"
    return (
      told
        .slice(0, i)
        .findLast((before) => before.planes.length > 0)
        ?.planes.slice(-1) ?? []
    );
  });
  return planes
    .filter((corners) => corners.every((corner) => points.has(corner)))
    .flatMap(([p1 = "", p2 = "", p3 = ""]) => {
      const plane = makePlaneIntent(`mp_${p1}${p2}${p3}`, { kind: "threePoints", p1, p2, p3 }, false);
      return [plane, makeCrossSectionIntent({ plane: plane.name })];
    });
}
