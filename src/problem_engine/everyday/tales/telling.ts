/** The whole of a tale as sentences of geometry, or nothing where some of it found no place. */
import { drift, linkBanks } from "./banks";
import { tellLegs } from "./journeys";
import { type Relations, STANDS } from "./relations";
import { tellRounds } from "./rounds";
import { areSame, real, type Spot, type Thing } from "./scene";
import { link, tellEyeLevels, tellGround, tellSides } from "./unsaid";

export function tell(story: Relations): readonly string[] | undefined {
  if (!story.hasThings) return undefined;
  story.space?.settle();
  link(story);
  drift(story);
  linkBanks(story);
  tellLegs(story);
  const isHigh = (spot: Spot) =>
    story.highs.some((one) => areSame(one, spot))
      ? true
      : story.lows.some((one) => areSame(one, spot))
        ? false
        : (["top", "foot"] as const)
            .filter((end) =>
              story.scene.things.some(
                (one) => STANDS.test(one.kind) && one.top !== one.foot && areSame(one[end], spot),
              ),
            )
            .map((end) => end === "top")[0];
  story.scene.settle(isHigh, true);
  // Who stands on top of a tower has the tower under him.
  for (const one of story.tall)
    for (const other of story.tall)
      if (areSame(one.top, other.top) && !(real(one.foot).name && real(other.foot).name))
        story.scene.merge(one.foot, other.foot);
  for (const { kind, pair } of story.scene.things)
    if (pair && kind === "way") story.facts.push(() => `Nối ${story.names(pair)}`);
  const { space } = story;
  const open = story.scene.things.filter((one) => one.kind === "way" && story.isOpen(one));
  const said = story.facts.map((fact) => fact()).filter(Boolean);
  const isSeen = ({ top, foot }: Thing) => !!real(top).name && !!real(foot).name;
  const isHeld = ({ top, foot }: Thing) =>
    [top, foot].some((end) => story.isLow(end) || !!story.columnOf(end));
  story.lose("ropes that hang on nothing", !!space && open.some((one) => isSeen(one) && !isHeld(one)));
  // The middle of a figure comes after it.
  const isMiddle = (fact: string) => fact.includes(" là tâm của ");
  const facts = [...said.filter((fact) => !isMiddle(fact)), ...said.filter(isMiddle)];
  const isAmid = facts.some(
    (fact) =>
      /thuộc đoạn|nằm giữa/u.test(fact) &&
      story.tall.some(({ foot }) => fact.startsWith(`${story.name(foot)} `)),
  );
  const told = [
    ...tellRounds(story),
    ...(space?.tellGround() ?? tellGround(story, facts)),
    ...facts,
    ...tellEyeLevels(story),
    ...(isAmid || space ? [] : tellSides(story, facts)),
  ];
  told.push(...(space?.tellRest(facts) ?? []));
  const goals = story.goals.map((goal) => goal()).filter(Boolean);
  // Of two that throw shadows nobody needs to know how far apart they stand.
  const shaded = story.scene.things.flatMap(({ owner }) => owner ?? []);
  if (goals.length === 0 && shaded.length > 1)
    goals.push(...shaded.map(({ top, foot }) => `Tính ${story.name(top)}${story.name(foot)}`));
  // Corners on the ground beside something upright: that is no plane.
  const isFlat = told.some(
    (fact) =>
      /^Cho (?:tam|tứ) giác/u.test(fact) &&
      (/(?:[A-Z]['′]?\d?){3,4}/u.exec(fact)?.[0].match(/[A-Z]['′]?\d?/gu) ?? []).every(
        (name) =>
          [...story.eyes, ...story.lows].some((one) => areSame(one, story.scene.spotOf(name))) ||
          story.isLow(story.scene.spotOf(name)),
      ),
  );
  story.lose("corners on the ground beside something upright", isFlat && !space && story.tall.length > 0);
  // Each point has its place; of the ground that is no more than half of it.
  const placed = space ? told.filter((fact) => !fact.endsWith(" thuộc mặt phẳng (α)")) : told;
  const names = new Set(placed.join(" ").match(/[A-Z]['′]?\d?/g));
  for (const { name } of story.scene.named)
    story.lose(`nobody knows where ${name} is`, !!name && !names.has(name));
  return story.scene.isLost || told.length === 0
    ? undefined
    : [...told, ...(goals.length > 0 ? goals : space ? [] : ["Tính khoảng cách"])];
}
