/**
 * The clauses that the solid itself explains: lengths, angles and perpendiculars that its layout answers to draw nothing of
 * their own.
 */
import type { SpaceContext, SpaceRule } from "../rules/space-rule";
import { refineSolidLayout } from "../solids/refine";
import { parseStrictSolidHeader } from "../solids/strict-header";
import type { SolidIntent } from "../space_model/intents3d";
import type { SolidSkeleton } from "../space_model/solid-types";
import { all, anyCase, either, phrase } from "../text/phrase";
import { Claims } from "./claims";
import { solid } from "./solid";

const TRIGGER = anyCase`vuông|⊥|hình chiếu|(?:đường|chiều) cao|kích thước|hình (?:thang|thoi|chữ nhật|bình hành)|tứ giác|song song|//|∥|nhị diện|khoảng cách|đều|cân|góc|cạnh|tạo|hợp|bằng|=|tỉ~số|diện~tích`;

/** Words that may stand around facts: "Biết rằng", "cạnh bên", "có". */
const FACT_RESIDUE_RE = phrase`${either(
  "(?:(?:[Tt]ất cả )?(?:các )?cạnh(?: (?:bên|đáy))?|mặt bên|chiều cao|bán kính|đường (?:thẳng|cao|chéo))(?!\\p{L})(?: (?:đều )?(?:bằng |=~)?(?:\\d[\\d.,]*|[a-z](?!\\p{L}))[\\da-z√/.]*)?",
  "[Bb]iết(?!\\p{L})|rằng(?!\\p{L})",
  "(?:^~|,~| )có(?=~(?:,|$))",
)}`;
const WHOLE_SEGMENT = /(?<![\p{L}\d'])[A-Z]'?[A-Z]'?\s*=[^,.;]*/gu;

/** Only a solid whose layout was read from the statement explains more than its own clause. */
function skeletonOf({ problem, solidIntent }: SpaceContext): SolidSkeleton | null {
  if (solidIntent?.op !== "solid" || !solidIntent.refine) return null;
  const { flavor, baseLabels: base, apex, topLabels: top } = solidIntent as SolidIntent;
  // A tetrahedron may stand on another face by now; its layout goes by the name in the statement.
  const header = flavor === "tetrahedron" ? parseStrictSolidHeader(problem) : null;
  return header?.flavor === "tetrahedron"
    ? { flavor, base: header.base, apex: header.apex! }
    : { flavor, base, apex, top };
}

const onOneLine = (text: string): string => text.replace(/\s+/g, " ");

export const solidFacts3d: SpaceRule = {
  example: "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a. Biết SA = a√2 và SA vuông góc với đáy",
  patterns: [TRIGGER],
  match(context) {
    const { problem, clauses } = context;
    const solidIntent = context.solidIntent ?? solid.match(context)[0]?.intents[0] ?? null;
    const skeleton = skeletonOf({ ...context, solidIntent });
    const consumed = skeleton ? refineSolidLayout(problem, skeleton).consumed : [];
    const claims = new Claims();
    for (const clause of clauses) {
      const text = onOneLine(clause.text);
      const read = consumed.filter((words) => text.includes(words));
      if (read.length === 0) continue;
      for (const words of read) claims.add(clause, words);
      const rest = read
        .toSorted((a, b) => b.length - a.length)
        .reduce((left, words) => left.replaceAll(words, " , "), text)
        .replace(WHOLE_SEGMENT, " ");
      for (const words of all(FACT_RESIDUE_RE, rest)) claims.add(clause, words.text.trim());
    }
    const match = claims.toMatch([]);
    return Object.keys(match.spansByClause ?? {}).length > 0 ? [match] : [];
  },
};
