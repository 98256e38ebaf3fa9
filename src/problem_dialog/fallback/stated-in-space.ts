/**
 * Holds a solid on its fixed layout against the statement, with the checks that the problem engine has for its own
 * figures: what the engine has refused is no simple statement, and a wrong figure is worse than none.
 */
import { distance } from "../../figure/vector";
import { normalizeProblemText3d } from "../../problem_engine/front/space";
import {
  createEmptyScene,
  SCENE_OBJECT_DEFAULTS,
  type SceneState,
} from "../../problem_engine/plane_model/scene";
import {
  findContradiction,
  findMissingPoints,
  findMissingSolid,
} from "../../problem_engine/space_figure/audit";
import type { SpaceAttrs, SpaceKindName } from "../../problem_engine/space_model/objects";
import { all, rewrite } from "../../problem_engine/text/phrase";
import { say } from "../../problem_engine/text/say";
import { type FigureRecord, projLine } from "./figure";
import { pointNamesIn } from "./phrases";
import { lacksItsPoints } from "./result";
import type { Solid } from "./sections";
import type { SolidCheck } from "./solids";

export const isAsStatedInSpace: SolidCheck = (fig, solid, text) => {
  if (!solid && !standsByAxis(fig, text)) return false;
  const told = withoutEqualSides(normalizeProblemText3d(text));
  const scene = sceneOf(fig, solid);
  return (
    !lacksItsPoints(fig, findMissingPoints(told, scene).length) &&
    !findMissingSolid(told, scene) &&
    !findContradiction(told, scene)
  );
};

const SQUARE = say`(?<=đáy[^.;,]{0,20})hình vuông`;
const REGULAR = say`(?<=chóp (?:tam giác |tứ giác )?|tứ diện )đều`;

/** The layouts are pictures, not to scale: a square base may look longer than wide. */
const withoutEqualSides = (text: string): string =>
  rewrite(
    rewrite(text, SQUARE, () => "hình chữ nhật"),
    REGULAR,
    () => "",
  );

// "đường kính AB", "thiết diện qua trục là tam giác đều SAB", "đường sinh AB", "M thuộc SA"
const LAID_OUT = say`(?:đường kính|(?:qua|song song với) trục)[^.;,]{0,50}? [A-Z]{2,4}|đường sinh AB|H là trung điểm (?:của )?AB|M (?:thuộc|trên|nằm trên) (?:đường sinh )?S[AB]`;

/** The layouts have one height. */
const SHAPED = say`qua trục[^.;,]{0,40}? (?:vuông|đều)(?!\p{L})`;

/** The layouts of round solids put all other points where there is room, and that is in one plane with the axis. */
function standsByAxis(fig: FigureRecord, text: string): boolean {
  if (SHAPED.test(text)) return false;
  const laidOut = all(LAID_OUT, text).flatMap(({ text: told }) => pointNamesIn(told));
  const axis = [...fig.listed("non"), ...fig.listed("tru"), ...fig.listed("cau")].flatMap(
    ({ names }) => names,
  );
  const [from, to = from] = axis.flatMap((name) => fig.at(name) ?? []);
  return pointNamesIn(text).every((name) => {
    const [place] = fig.at(name) ?? [];
    if (!place || !from || !to || laidOut.includes(name)) return true;
    return distance(place, projLine(place, from, to)) < 1e-6;
  });
}

/** The figure as the engine's checks read one. */
function sceneOf(fig: FigureRecord, solid: Solid | undefined): SceneState<"3d"> {
  const scene = createEmptyScene("3d");
  const add = <Kind extends SpaceKindName>(kind: Kind, label: string, attrs: SpaceAttrs[Kind]) => {
    const id = label || `${kind}${scene.order.length}`;
    scene.objects.set(id, { ...SCENE_OBJECT_DEFAULTS, id, kind, label, attrs });
    scene.order.push(id);
  };
  for (const name of fig.visible) {
    const [x, y, z] = fig.pts.get(name) ?? [0, 0, 0];
    add("point3d", name, { constraint: { kind: "free", x, y, z } });
  }
  if (solid) {
    const { base, tops, apex } = solid;
    const [flavor, above] =
      tops.length > 0 ? ["prism", tops] : [base.length === 3 ? "tetrahedron" : "pyramid", [apex]];
    add("polyhedron3d", "", { flavor, vertices: [...base, ...above], faces: [base.map((_, i) => i)] });
  }
  for (const { names, lengths } of fig.listed("non")) {
    const [apex = "", baseCenter = ""] = names;
    add("cone3d", "", { apex, baseCenter, radius: lengths[0] ?? 0 });
  }
  for (const { names, lengths } of fig.listed("tru")) {
    const [baseCenter = "", topCenter = ""] = names;
    add("cylinder3d", "", { baseCenter, topCenter, radius: lengths[0] ?? 0 });
  }
  for (const { names } of fig.listed("cau")) {
    const [center = ""] = names;
    add("sphere3d", "", { center, surfacePoint: center });
  }
  return scene;
}
