/** "Mặt phẳng (BMN) cắt hình lập phương theo hình gì?": a question tells the story nothing, and yet its section is wanted. */
import { type Intent3d, makeCrossSectionIntent, makePlaneIntent } from "../space_model/intents3d";
import { all, named, phrase } from "../text/phrase";
import { END, LABEL, listOf, namesIn, say } from "../text/say";

const SOLID = "(?:chóp|tứ diện|lăng trụ|hộp|lập phương)";
/** "Thiết diện của hình chóp với (MNP)", "(MNP) chia khối chóp thành hai phần", "Cắt hình hộp bởi (MNP)" */
const CUTS = say`
  (?:thiết|tiết) diện
  |mặt cắt
  |phần chung
  |(?<!\p{L})(?:cắt|chia) (?:các (?:mặt|cạnh)(?: bên)? của )?(?:(?:hình|khối) )?${SOLID}
`;
/** "Mặt phẳng (AHK) cắt SC tại I": where more than corners tell the plane, it cuts the solid. */
const MEETS = say`^\) (?:lần lượt )?cắt [^.;()]{0,12}${LABEL}${LABEL}${END}[^.;()]{0,30} (?:tại|ở) `;
const THREE = phrase`${named("points", `${LABEL}${END}, ${LABEL}${END}(?:,| và) ${LABEL}${END}`)}`;
const THESE = say`(?:ba|các) điểm (?:ấy|đó|này|trên)${END}`;
const SENTENCE = /(?:[^.;?]|\.(?=[A-Z]))+/gu;
/** The plane in "song song với (ABCD) cắt hình chóp" only tells how another one lies. */
const PLANE = phrase`
  (?<=(?:qua|bởi|chứa) (?:(?:ba|các) điểm )?)${named("corners", listOf(`${LABEL}${END}`, 3))}
  |(?<!(?:song song(?: với)?|//|∥|vuông góc(?: với)?|⊥|đáy) ?(?:mặt phẳng |mp ?)?)\(
    ${named("corners", `(?:${LABEL}){3,4}`)}\)
`;

export function sectionsAsked(
  statement: string,
  points: ReadonlySet<string>,
  solids: readonly (readonly string[])[],
): readonly Intent3d[] {
  const told = (statement.match(SENTENCE) ?? []).map((sentence) => ({
    isCut: CUTS.test(sentence),
    planes: all(PLANE, sentence).map(({ corners, end }) => {
      const names = namesIn(corners);
      const isOwn = !solids.some((solid) => names.every((name) => solid.includes(name)));
      return { names, isCut: isOwn && MEETS.test(sentence.slice(end - 1)) };
    }),
  }));
  const these = THESE.test(statement) ? all(THREE, statement).slice(-1) : [];
  const planes = told.flatMap(({ isCut, planes }, i) => {
    const cutting = planes.filter((plane) => isCut || plane.isCut);
    // "Mặt phẳng (AMN) cắt SC tại E. Thiết diện là tứ giác AMEN"
    const before = isCut && planes.length === 0 && told.slice(0, i).findLast((one) => one.planes.length > 0);
    return [...cutting, ...(before ? before.planes.slice(-1) : [])].map(({ names }) => names);
  });
  return [...planes, ...these.map(({ points: names }) => namesIn(names))]
    .filter((corners) => corners.every((corner) => points.has(corner)))
    .flatMap(([p1 = "", p2 = "", p3 = ""]) => {
      const plane = makePlaneIntent(`mp_${p1}${p2}${p3}`, { kind: "threePoints", p1, p2, p3 }, false);
      return [plane, makeCrossSectionIntent({ plane: plane.name })];
    });
}
