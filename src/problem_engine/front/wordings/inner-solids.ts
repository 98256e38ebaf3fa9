/** Solids whose corners are the middles of the edges or faces of a tetrahedron. */
import { first, named, phrase, WORD_END } from "../../text/phrase";

const KIND = "(?:một )?(?:(?:hình|khối) )?(?:đa|tứ|bát) diện(?: đều)?";
const MIDDLES = `
  (?:
      ${named("edges", "[Tt]rung điểm (?:của )?(?:(?:các|sáu|6) )?cạnh")}
      |(?:[Tt]rọng tâm|[Tt]âm) (?:của )?(?:(?:các|bốn|4) )?mặt
    )` as const;
const OUTER = `
  (?: của)?(?: một)? ${named("outer", "(?:(?:hình|khối) )?tứ diện(?: đều)?")}(?: (?:[A-Z]{4}|này|đó|ấy|đã cho|ban đầu))?
    ${WORD_END}` as const;
/** "Tính thể tích khối đa diện có các đỉnh là trung điểm các cạnh của tứ diện", "Trọng tâm các mặt của tứ diện là các đỉnh của một tứ diện" */
const INNER = phrase`
  ${KIND} (?:có|mà) (?:(?:các|bốn|sáu) )?đỉnh (?:lần lượt )?là (?:các )?${MIDDLES}${OUTER}
  |${MIDDLES}${OUTER} là (?:(?:các|bốn|sáu) )?đỉnh (?:của )?${KIND}
`;
const TETRAHEDRON = phrase`tứ diện(?: đều)?${named("corners", "(?: [A-Z]{4}(?![\\p{L}']))?")}`;

const LETTERS = "MNPQRSTUVIKLEFGH";

/** The middles get letters that nobody uses, and the solid is called by them. */
export function nameInnerSolid(typed: string): string {
  const [inner, told] = [first(INNER, typed), first(TETRAHEDRON, typed)];
  if (!inner || !told) return typed;
  const corners = told.corners.trim() || "ABCD";
  const [a, b, c, d] = corners;
  // Of an octahedron from top to bottom, with its square in between
  const [role, solid, middles] = inner.edges
    ? ["trung điểm của các cạnh", "bát diện", [a! + b, a! + c, a! + d, b! + d, b! + c, c! + d]]
    : ["trọng tâm của các tam giác", "tứ diện", [b! + c + d, c! + d + a, d! + a + b, a! + b + c]];
  const names = [...LETTERS].filter((letter) => !(typed + corners).includes(letter)).slice(0, middles.length);
  const from = typed.slice(0, inner.at).search(/[^.;]*$/u);
  const [opening, asking] = [typed.slice(0, from), typed.slice(from, inner.at).trim() || "Chứng minh"];
  const outer =
    told.at >= from
      ? `${opening} Cho ${inner.outer} ${corners}.`
      : `${opening.slice(0, told.end - told.corners.length)} ${corners}${opening.slice(told.end)}`;
  const given = `Gọi ${names.join(", ")} lần lượt là ${role} ${middles.join(", ")}`;
  return `${outer} ${given}. ${asking} khối ${solid} ${names.join("")}${typed.slice(inner.end)}`.trim();
}
