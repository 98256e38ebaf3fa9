/** What a statement says of single triangles of a solid: "tam giác SAB vuông cân tại S", "SBC là tam giác đều". */

import { KIND } from "../front/wordings/faces";
import { POINT, sameLabelSet, splitPointLabels } from "../text/labels";
import { all, either, named, phrase } from "../text/phrase";
import { AT_VERTEX, IS_A, run, TRIANGLE_WORD } from "./fact-words";

type TriangleKind = "vuông cân" | "vuông" | "cân" | "đều";

/**
 * Labels keep the order in which the statement writes them. A phrase about two triangles gives two
 * claims with the same `text`, and neither has an `at`, because those forms read no vertex.
 */
interface FaceClaim {
  readonly labels: readonly [string, string, string];
  readonly kind: TriangleKind;
  /** Of the right angle or of the equal sides. */
  readonly at?: string;
  readonly text: string;
}

const FACE_WORD = `(?:${TRIANGLE_WORD}|[Mm]ặt (?:bên|chéo))~`;
/**
 * The three labels must not stop inside a longer name: in "SABC" the run "SAB" is refused.
 */
const END = "(?![A-Z'\\d])";
const VERTEX = `(?: ${AT_VERTEX} ${POINT("vertex")}${END})?` as const;
const FACE = `\\(?${named("face", run("3"))}\\)?${END}` as const;
const OTHER = `(?:${TRIANGLE_WORD}~)?\\(?${named("other", run("3"))}\\)?${END}` as const;

/**
 * A comma joins two triangles only when "là hai", "là các" or "là những" follows within a few
 * words. A single name without a word for triangle or face before it counts only if "là tam giác"
 * comes next.
 */
const CLAIMS = phrase`${either(
  // "SAB và SCD là hai tam giác đều"
  `(?<![A-Z'.])${FACE}(?: và|,(?=[^.;,]{3,30}là (?:hai|các|những))) ${OTHER} (?:đều )?là (?:(?:hai|các|những) )?tam giác ${named("kind", KIND)}`,
  `(?:[Hh]ai|2) tam giác ${named("kind", KIND)} ${FACE} và ${OTHER}`,
  // "tam giác SAB vuông tại A", "SAB là tam giác cân tại S"
  `(?:${FACE_WORD}${FACE}|(?<![A-Z'.])${FACE}(?= là (?:một )?tam giác))~${IS_A}(?:tam giác )?${named("kind", KIND)}(?! (?:tiếp xúc|cắt|cách|tạo|hợp) )${VERTEX}`,
  // "tam giác vuông SAB, vuông tại A"
  `${FACE_WORD}${named("kind", KIND)} ${FACE}(?:(?:~,)?(?: (?:vuông(?: cân)?|cân))?${VERTEX})`,
)}`;

/** All that is said of triangles, whichever points they have. */
export const faceClaims = (text: string): FaceClaim[] =>
  all(CLAIMS, text).flatMap(({ face, other, kind, vertex, text: told }) =>
    [face, other].flatMap((run) => {
      const [a, b, c] = splitPointLabels(run);
      // Also drops the unfilled `other` of a phrase about one triangle.
      if (!a || !b || !c || new Set([a, b, c]).size < 3) return [];
      // The key is left out when no vertex is told, so readers can test `at` against undefined.
      const at = vertex ? { at: vertex } : {};
      return [
        { labels: [a, b, c] as const, kind: kind.replace(/\s+/g, " ") as TriangleKind, ...at, text: told },
      ];
    }),
  );

/**
 * The corners may come in any order; of several claims on one triangle the first is taken.
 */
export const findFaceClaim = (text: string, ...corners: [string, string, string]): FaceClaim | null =>
  faceClaims(text).find(({ labels }) => sameLabelSet(labels, corners)) ?? null;
