/** Lines and planes that a statement about solids calls by a letter, looked for in the finished figure: each stands there with its name. */
import type { CompiledFigure } from "../../figure/types";
import { LINE_LETTER } from "../plane_model/write-marks";
import { NAME_END } from "../text/labels";
import { about, all, anyCase, named, phrase } from "../text/phrase";
import { listTold } from "./as-typed/telling";
import { normalizeStatement } from "./plane-figure/statement";
import { collectLetterLineNames } from "./plane-phrases/line-names";

/** "cắt nhau theo giao tuyến d" */
const LINE_BY_ROLE = phrase`giao tuyến ${named("line", "[a-z]")}${NAME_END}`;
/** "Vẽ tia Ax song song với BC"; a point that is taken on it shows where it runs. */
const DRAWN_RAY = phrase`
  [Vv]ẽ (?:tia|nửa đường thẳng) ${named("ray", "[A-Z][a-z]")}${NAME_END}(?![^]*(?:[Tt]rên (?:đó|nó|tia)|\\k<ray>))
`;
/** "mặt phẳng (P) không qua đỉnh cắt hình nón", but not the one that only holds the base of a solid */
const CUTTING_PLANE = phrase`\(${named("plane", "[PQRαβγ]['\\d]?")}\)[^.;,()]{0,60} (?:cắt|tiếp xúc) (?!nhau)`;

/** "Gọi (P) là mặt cầu", "hai mặt cầu (P) và (Q)" */
const IS_BALL = about`cầu (?:\([A-Z]['\d]?\)(?:,| và) )?\($1\)|\($1\) là (?:một )?(?:mặt|khối|hình) cầu`;

const ROUND = anyCase`(?:hình|khối|mặt)~(?:nón|trụ|cầu)`;
const POLYHEDRON = anyCase`chóp|lăng trụ|tứ diện|hộp|lập phương`;
const isPolyhedronOnly = (problem: string): boolean => POLYHEDRON.test(problem) && !ROUND.test(problem);

/** Asked for, too, a section of a solid with edges is seen as a face. */
const SECTION = anyCase`thiết diện`;
/** "Cắt hình trụ bởi mặt phẳng song song với trục … Tính diện tích thiết diện": only "thiết diện qua trục" may serve to tell a size. */
const ROUND_SECTION = anyCase`(?<!\p{L})cắt (?:hình|khối) (?:nón|trụ)[^.;]{0,60} (?:bởi|bằng) [^]{3,200} thiết diện`;

/** "Vẽ vectơ u = AB + AD" */
const DRAWN_VECTOR = phrase`(?:[Vv]ẽ|[Dd]ựng) (?:\p{Ll}+ ){0,2}${named("vector", "vectơ [a-z]")}${NAME_END}`;

/** In the plane nobody draws vectors that are called by a letter. */
export const findUnseenVectors = (whole: string, { vecs }: CompiledFigure): string[] =>
  vecs.length > 0 ? [] : all(DRAWN_VECTOR, whole).map(({ vector }) => vector);

/** `whole` has the questions, too. */
export function findUnseenLines(problem: string, whole: string, { tags, fills }: CompiledFigure): string[] {
  const written = new Set(tags.map(({ text }) => text));
  const statement = normalizeStatement(listTold(problem).join(". "));
  const byRole = all(LINE_BY_ROLE, statement).map(({ line }) => line);
  const lines = [...collectLetterLineNames(statement), ...byRole].filter(
    (name) => LINE_LETTER.test(name) && !written.has(name),
  );
  // A section shows its plane without a name.
  const planes =
    fills.length > 0
      ? []
      : all(CUTTING_PLANE, statement).flatMap(({ plane }) =>
          IS_BALL(plane).test(statement) ? [] : `(${plane})`,
        );
  const rays = all(DRAWN_RAY, statement).flatMap(({ ray }) => (written.has(ray.charAt(1)) ? [] : ray));
  const section = isPolyhedronOnly(whole) ? SECTION : ROUND_SECTION;
  const sections = fills.length === 0 && section.test(whole) ? ["thiết diện"] : [];
  return [...new Set([...lines, ...rays, ...planes, ...sections])];
}
