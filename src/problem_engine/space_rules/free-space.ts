/** Planes, lines and points that stand in space without a solid: "Cho hai đường thẳng chéo nhau a và b …". */
import type { SpaceRule } from "../rules/space-rule";
import { parseTrihedralRays } from "../solids/trihedral-rays";
import { parseCompoundPolygons } from "../solids/two-polygons";
import { anyCase, phrase } from "../text/phrase";

export const basicSpace3d: SpaceRule = {
  example: "Cho mặt phẳng (P) và đường thẳng d cắt (P) tại O",
  patterns: [
    anyCase`mặt~phẳng|đường~(?:thẳng|tròn)|chéo nhau|nhị diện|tia|chiếu|không gian`,
    phrase`\(~[A-Zαβγδφπ]`,
  ],
  match({ problem, drawFree, solidIntent }) {
    const hasSolid = solidIntent || parseTrihedralRays(problem) || parseCompoundPolygons(problem);
    const steps = hasSolid ? null : drawFree?.();
    return steps ? [{ clauseIds: [], intents: steps, isWhole: true }] : [];
  },
};
