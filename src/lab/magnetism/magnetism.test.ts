/*
 * Tests the traced field lines against laws that don't depend on how they are traced: Coulomb's
 * field, a sum that stays the same along a line, and the sources at which lines begin and end.
 * Scenes are built from charges on the x axis and go through fieldLines as a drawing would. The
 * last two tests go other ways: one reads arrows out of finished scenes, the other draws elements
 * with extreme numbers and counts the calls.
 */
import { expect, test } from "vitest";
import { recorder } from "../../common/testing";
import { distance, dot, length, type Vec2 } from "../../common/vec2";
import { elementsOf, type LabElement, type Point } from "../model";
import { hitEl, MODS } from "../registry";
import { drawScene, instantiateTemplate } from "../scene";
import { type FieldSource, fieldAt, fieldLines, fieldSources } from "./field-lines";

const template = (mod: string, key: string): LabElement[] =>
  instantiateTemplate(MODS.get(mod)!.tpls.find(([name]) => name === key)!);

/**
 * The id is the x alone, so charges of one scene need different x to have different ids.
 */
const charge = (x: number, q: 1 | -1, y = 0): LabElement => ({ id: `${x}`, type: "charge", p: { x, y }, q });

const lines = (scene: LabElement[], count = 12) => fieldLines({ id: "f", type: "flines", count }, scene);

test("the field is Coulomb's", () => {
  const dipole: FieldSource[] = [
    { p: { x: -3, y: 0 }, q: 1 },
    { p: { x: 3, y: 0 }, q: -1 },
  ];
  // 4 above the middle each charge is 5 away: 2 · (1/25) · (3/5) to the right.
  expect(fieldAt(dipole, { x: 0, y: 4 }).x).toBeCloseTo(0.048);
  // The upright parts cancel: 4/125 up from the positive charge and as much down from the negative
  // one.
  expect(fieldAt(dipole, { x: 0, y: 4 }).y).toBeCloseTo(0);
});

test.each([
  ["two opposite charges", [charge(-120, 1), charge(120, -1)]],
  ["two equal charges", [charge(-110, 1), charge(110, 1)]],
  ["a positive between two negative ones", [charge(-150, -1), charge(0, 1), charge(150, -1)]],
])("every line of %s keeps to its law", (_, scene) => {
  // For charges on one line the sum of q·cos θ is the same all along a field line.
  const sources = fieldSources(scene);
  // The angles are taken from the x axis, so the law holds only while all charges lie on it.
  const law = (at: Point): number =>
    sources.reduce((sum, { p, q }) => sum + (q * (at.x - p.x)) / distance(at, p), 0);
  for (const { path } of lines(scene)) {
    // Close to a source a small step changes its angle much. The limit of 13 drops those points
    // but keeps the first one of a line, which is 14 away.
    const values = path.filter((at) => sources.every(({ p }) => distance(p, at) > 13)).map(law);
    expect(Math.max(...values) - Math.min(...values)).toBeLessThan(0.03);
  }
});

test("lines leave positive sources, reach negative ones, and stay away from their equals", () => {
  // Counts for each charge the lines whose first (0) or last (-1) point is near it. The limit of
  // 15 is just above the 14 at which lines begin and the 10 at which they end.
  const ends = (scene: LabElement[], end: 0 | -1): number[] =>
    scene.map((source) =>
      "p" in source ? lines(scene).filter(({ path }) => distance(path.at(end)!, source.p) < 15).length : 0,
    );
  const opposite = [charge(-120, 1), charge(120, -1)];
  // Not all 12 arrivals come from the positive charge: its line straight to the left runs off, and
  // the negative charge adds its own from the right.
  expect([ends(opposite, 0), ends(opposite, -1)]).toEqual([
    [12, 0],
    [0, 12],
  ]);
  // Between equals the first line is turned by 15°. Straight at the other charge it would end in
  // the middle, where the field vanishes, and be left out.
  const equal = [charge(-110, 1), charge(110, 1)];
  expect([ends(equal, 0), ends(equal, -1)]).toEqual([
    [12, 12],
    [0, 0],
  ]);
  const negative = [charge(0, -1)];
  expect(ends(negative, -1)).toEqual([12]);
  for (const { path, arrow } of lines(negative)) {
    expect(length(path[arrow!]!)).toBeLessThan(140);
    // The point before the arrow gives its direction, so it must be the farther one for the arrow
    // to point inwards.
    expect(length(path[arrow!]!)).toBeLessThan(length(path[arrow! - 1]!));
  }
  expect(lines([])).toEqual([]);
  const drawn: LabElement = { id: "f", type: "flines" };
  // The first line runs straight from one charge to the other, through the middle.
  expect(hitEl(drawn, { x: 0, y: 0 }, opposite)).toBe(true);
  expect(hitEl(drawn, { x: 0, y: 0 }, [])).toBe(false);
});

test("forces and currents in the finished scenes follow the right hand", () => {
  /** With y upwards. */
  const arrow = (key: string, name: string): Vec2 => {
    const { p, q } = elementsOf(template("tu", key), "force").find(({ label }) => label === name)!;
    // The page has y downwards, so its difference is taken the other way round.
    return { x: q.x - p.x, y: p.y - q.y };
  };
  /** What goes along v is pushed this way by a field into the page. */
  const pushed = ({ x, y }: Vec2): Vec2 => ({ x: -y, y: x });
  // Only the direction counts, to within about 2.6°. An arrow of no length fails, as 0 isn't more
  // than 0.
  const isAlong = (a: Vec2, b: Vec2): boolean => dot(a, b) > 0.999 * length(a) * length(b);
  // The current goes up the page, (0, 50), which gives (-50, 0): the force has to point left.
  expect(isAlong(arrow("lucuu", "F"), pushed(arrow("lucuu", "I")))).toBe(true);
  expect(isAlong(arrow("ray", "Ic"), pushed(arrow("ray", "v")))).toBe(true);
  // Above a current out of the page the field points to the left.
  expect(isAlong(arrow("daythang", "B"), { x: -1, y: 0 })).toBe(true);
});

test("no number that is typed or stored makes a drawing endless", () => {
  const p = { x: 0, y: 0 };
  const far = { x: 1e5, y: 0 };
  // The cast lets in values that the fields of the editor would limit. The charge is needed:
  // without a source the huge count of field lines would draw nothing and test nothing.
  const elements = [
    { type: "bfield", p, w: 1e5, h: 1e5, sp: -0.001 },
    { type: "cur", p, rings: 1e9 },
    { type: "solenoid", a: p, b: far, turns: 1e9 },
    { type: "stwave", a: p, b: far, loops: 1e9 },
    { type: "wave", a: p, b: far, lambda: 1e-9 },
    { type: "spring", a: p, b: far, coils: 1e9 },
    { type: "plot", o: p, expr: "tan(x)", xa: -1e9, xb: 1e9 },
    { type: "charge", p, q: 1 },
    { type: "flines", count: 1e9 },
  ].map((element, i) => ({ id: `${i}`, ...element })) as LabElement[];
  const { surface, calls } = recorder();
  drawScene(surface, elements);
  // Counts the calls instead of the time, so the result doesn't depend on the machine.
  expect(calls.length).toBeLessThan(200_000);
});
