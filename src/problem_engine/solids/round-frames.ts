/**
 * What the sizes of a cone or cylinder tell of the solid that fits into it or around it: "Cho hình trụ bán kính đáy 3, chiều cao 10.
 * Lăng trụ ABC.A'B'C' nội tiếp hình trụ".
 */
import { POINT } from "../text/labels";
import { anyCase, either, first, named, type Phrase } from "../text/phrase";
import { LENGTH_VALUE } from "./edge-lengths";
import { ANGLE, parseAngleDegrees } from "./fact-words";
import type { FactReader, Line, MetricCondition } from "./metric-facts";
import { POLYHEDRON } from "./round-words";

const ROUND = "(?:hình|khối)~(?:trụ|nón)(?! cụt)";
/** Up to the end of the sentence, over the dots of names. */
const NEARBY = "(?:[^.;]|\\.(?=[A-Z'′\\d])){0,80}?";
const FITS = anyCase`${either(
  `${POLYHEDRON}${NEARBY} nội~tiếp (?:trong )?(?:một )?${ROUND}`,
  `${ROUND}${NEARBY} ngoại~tiếp (?:một )?(?:(?:hình|khối) )?${POLYHEDRON}`,
  // "Hình trụ có hai đáy (O), (O'). Hình chóp O'.ABC có đáy ABC nội tiếp (O)"
  `${ROUND}[^]{0,120}? ${POLYHEDRON}${NEARBY} đáy(?: (?:${POINT()}){3,4})?(?: là [^.;,]{3,25}?)? nội~tiếp (?:trong )?(?:(?:đường|hình) tròn|\\()`,
)}`;

/** The round solid is the inner one. */
const FILLS = anyCase`${either(
  `${ROUND}${NEARBY} nội~tiếp (?:trong )?(?:một )?(?:(?:hình|khối) )?${POLYHEDRON}`,
  `${POLYHEDRON}${NEARBY} ngoại~tiếp (?:một )?${ROUND}`,
)}`;

/** Nothing but the round solid is spoken of in between. */
const OF_ROUND = `${ROUND}(?:(?!${POLYHEDRON})(?:[^.;]|\\.(?=\\d))){0,90}?`;
const IS = "(?:~(?:=|bằng|là)~| )";
const size = (words: string): Phrase<"size"> =>
  anyCase`${OF_ROUND}(?:${words})${IS}${named("size", LENGTH_VALUE)}`;

/** "r", "OO'" */
const NAMED = `(?: (?:[rdhl]|(?:${POINT()}){2})(?=~=))?`;

interface Frame {
  /** Of the solid of revolution, each from the axis or along it. */
  readonly radius: Line;
  readonly height: Line;
  readonly generator: Line;
}

const SIZES: readonly (readonly [Phrase<"size">, (frame: Frame) => Line, number])[] = [
  [size(`bán kính(?: đáy)?${NAMED}`), ({ radius }) => radius, 1],
  // "hai đáy là (O; 3) và (O'; 3)"
  [anyCase`${OF_ROUND}\(${POINT()}~[,;]~${named("size", LENGTH_VALUE)}~\)`, ({ radius }) => radius, 1],
  [size(`đường kính(?: đáy)?${NAMED}`), ({ radius }) => radius, 0.5],
  [size(`(?:(?:chiều|đường) )?cao${NAMED}|OO'`), ({ height }) => height, 1],
  [size(`(?:độ dài )?đường sinh${NAMED}`), ({ generator }) => generator, 1],
];
const AXIAL = `${OF_ROUND}(?:qua|chứa)~trục${NEARBY}`;
const SQUARE = anyCase`${AXIAL} hình vuông`;
/** The angle at the apex of the axial section. */
const APEX_ANGLES: readonly (readonly [Phrase, (text: string) => number])[] = [
  [anyCase`${OF_ROUND}góc ở đỉnh[^.;\d]{0,25}${ANGLE}`, (text) => parseAngleDegrees(text) ?? 0],
  [anyCase`${AXIAL} tam giác đều`, () => 60],
  [anyCase`${AXIAL} tam giác vuông`, () => 90],
];

const IN_SPHERE = anyCase`(?:lăng trụ|hộp|lập phương)${NEARBY} nội~tiếp (?:trong )?(?:một )?(?:mặt|hình|khối)~cầu${NEARBY}bán kính(?: R)?${IS}${named("size", LENGTH_VALUE)}`;

/** "hình hộp chữ nhật … nội tiếp mặt cầu bán kính R" */
export const readSphereAround: FactReader = (work) => {
  const found = work.hasTop ? first(IN_SPHERE, work.text) : undefined;
  const value = found && work.length(found.size);
  const centre = { mid: [{ circ: work.base }, { circ: work.top }] } as const;
  if (value) work.add(found.text, { kind: "length", line: [centre, work.base[0]!], value });
};

export const readRoundFrame: FactReader = (work) => {
  const { text, base, apex, top } = work;
  const [corner = ""] = base;
  const end = apex ?? top[0];
  const fits = first(FITS, text)?.text.toLowerCase();
  const fills = fits ? undefined : first(FILLS, text);
  // The corners of a prism in a cone lie within its base.
  if (!end || !(fits || fills) || (!apex && (fits ?? "").includes("nón"))) return;
  const foot = fits ? { circ: base } : { incenter: base };
  const rim = fits ? corner : ({ proj: [foot, corner, base[1]!] } as const);
  const frame: Frame = {
    radius: [foot, rim],
    height: apex ? [foot, apex] : [corner, end],
    generator: apex ? [rim, apex] : [corner, end],
  };
  const tell = <Names extends string>(form: Phrase<Names>, condition: MetricCondition): void => {
    const found = first(form, text);
    if (found) work.add(found.text, condition);
  };
  for (const [form, lineOf, share] of SIZES) {
    const value = work.length(first(form, text)?.size ?? "");
    if (value) tell(form, { kind: "length", line: lineOf(frame), value: share * value });
  }
  // A circle that touches all four sides
  if (fills && base.length === 4)
    work.add(fills.text, {
      kind: "lengthEq",
      line: [corner, base[1]!],
      other: [base[1]!, base[2]!],
      ratio: 1,
    });
  if (!apex) tell(SQUARE, { kind: "lengthEq", line: frame.height, other: frame.radius, ratio: 2 });
  for (const [form, degreesOf] of apex ? APEX_ANGLES : []) {
    const angle = (degreesOf(first(form, text)?.text ?? "") * Math.PI) / 360;
    tell(form, { kind: "vertexAngle", points: [foot, apex ?? end, corner], cosine: Math.cos(angle) });
  }
};
