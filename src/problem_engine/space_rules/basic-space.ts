/** Planes, lines and points in free space: "Cho mặt phẳng (P) và đường thẳng d cắt (P) tại O". */
import type { SpaceRule } from "../rules/space-rule";
import { POLYGON_IN_PLANE_RE } from "../solids/patterns";
import { anyCase, first, named, phrase } from "../text/phrase";
import { Claims } from "./claims";
import { freeObjects } from "./free/free-space";

const BARE_PLANE = anyCase(phrase`^(?:cho|xét) (?:một )?mặt~phẳng~\(~${named("plane", "[^()]{1,3}")}~\)$`);

/** "Có bao nhiêu mặt phẳng chứa a và song song với b?" asks about what is not drawn. */
const COUNTS = anyCase(phrase`^(?:hỏi )?có (?:tất cả )?bao nhiêu (?:mặt|đường|điểm|vị trí)`);

export const basicSpace3d: SpaceRule = {
  id: "basicSpace3d",
  example: "Cho mặt phẳng (P) và đường thẳng d cắt (P) tại O",
  patterns: [
    anyCase(phrase`mặt~phẳng|đường~(?:thẳng|tròn)|chéo nhau|nhị diện|tia|chiếu|không gian`),
    phrase`\(~[A-Zαβγδφπ]`,
  ],
  match({ problem, clauses }) {
    const found = freeObjects(problem);
    const claims = new Claims();
    if (!found) {
      // "Cho mặt phẳng (P). Trong (P) lấy tam giác ABC": the solid on it shows where it is.
      const plane = first(POLYGON_IN_PLANE_RE, problem)?.plane;
      const bare = clauses.filter(
        ({ text }) => plane !== undefined && first(BARE_PLANE, text)?.plane === plane,
      );
      for (const clause of bare) claims.add(clause, clause.text);
      return bare.length > 0 ? [claims.toMatch([])] : [];
    }
    for (const clause of clauses) {
      for (const span of found.spans.filter((part) => clause.text.includes(part))) claims.add(clause, span);
      if (COUNTS.test(clause.text)) claims.claim(clause);
    }
    // Other rules may define a point anew; whether all still holds is asked of the finished figure.
    return [
      { clauseIds: [], intents: found.steps },
      { ...claims.toMatch([]), isExact: true },
    ];
  },
};
