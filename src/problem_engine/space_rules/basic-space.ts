/** Planes, lines and points in free space: "Cho mặt phẳng (P) và đường thẳng d cắt (P) tại O". */
import type { SpaceRule } from "../rules/space-rule";
import { anyCase, phrase } from "../text/phrase";
import { Claims } from "./claims";
import { freeObjects } from "./free-space";

export const basicSpace3d: SpaceRule = {
  id: "basicSpace3d",
  example: "Cho mặt phẳng (P) và đường thẳng d cắt (P) tại O",
  patterns: [anyCase(phrase`mặt~phẳng|đường~thẳng|nhị diện`), phrase`\(~[A-Zαβγδφπ]`],
  match({ problem, clauses }) {
    const found = freeObjects(problem);
    if (!found) return [];
    const claims = new Claims();
    for (const clause of clauses) {
      for (const span of found.spans.filter((part) => clause.text.includes(part))) claims.add(clause, span);
    }
    // Other rules may define a point anew; whether all still holds is asked of the finished figure.
    return [
      { clauseIds: [], intents: found.steps },
      { ...claims.toMatch([]), isExact: true },
    ];
  },
};
