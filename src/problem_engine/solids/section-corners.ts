/**
 * "Mặt phẳng qua M cắt hình chóp theo thiết diện MNPQ": nobody tells on which edges N, P and Q lie. They follow M around the solid, as its
 * own corners do.
 */
import { cross, distance, dot, lerp, scale, sub, type Vec3 } from "../../common/vec3";
import { edgesOf } from "../../figure/hull";
import { centroid3D, newellNormal, unit } from "../space_model/geometry";
import { NOWHERE } from "../story/places";
import { heightOver, on } from "../story/relations";
import type { Story } from "../story/story";
import {
  areOne,
  isKind,
  type Lookup,
  type Plane,
  type Point,
  pointsIn,
  sourceOf,
  Thing,
} from "../story/things";

type Corners = readonly Point[];
const NEAR = 1e-7;

/** By the numbers of their corners, the base first */
function facesOf(count: number, base: number): readonly (readonly number[])[] {
  const low = Array.from({ length: base }, (_, i) => i);
  const next = (i: number) => (i + 1) % base;
  if (count === base + 1) return [low, ...low.map((i) => [i, next(i), base])];
  return [low, low.map((i) => base + i), ...low.map((i) => [i, next(i), base + next(i), base + i])];
}

/** Where a plane cuts the edges, going round as the base does */
function ringIn(places: readonly Vec3[], base: number, plane: Plane): readonly Vec3[] {
  const size = distance(places[0]!, places[1]!);
  const heights = places.map((place) => heightOver(plane, place));
  const isOn = (height: number) => Math.abs(height) < NEAR * size;
  const cuts = edgesOf(facesOf(places.length, base)).flatMap(([i, k]) => {
    const [from, to] = [heights[i]!, heights[k]!];
    return isOn(from) || isOn(to) || from * to > 0 ? [] : lerp(places[i]!, places[k]!, from / (from - to));
  });
  const corners = [...places.filter((_, i) => isOn(heights[i]!)), ...cuts];
  if (corners.length < 3) return [];
  const middle = centroid3D(corners);
  const ground = newellNormal(places.slice(0, base));
  const up = dot(plane.normal, ground) < 0 ? scale(plane.normal, -1) : plane.normal;
  const right = unit(sub(corners[0]!, middle));
  const back = cross(up, right);
  const turn = (place: Vec3) => Math.atan2(dot(sub(place, middle), back), dot(sub(place, middle), right));
  return corners.toSorted((one, other) => turn(one) - turn(other));
}

export function placeSectionCorners(story: Story): void {
  const solid = story.shapes.find(({ isSolid, base, corners }) => isSolid && (base || corners.length === 4));
  if (!solid) return;
  const base = solid.base ?? solid.corners.slice(-3);
  const all = [...base, ...solid.corners.filter((corner) => !base.includes(corner))];
  if (all.length !== base.length + 1 && all.length !== 2 * base.length) return;
  for (const { corners, isSolid } of [...story.shapes]) {
    // "… ta được hình chóp cụt ABC.A'B'C'": its side edges are those of the pyramid.
    const tops = corners.slice(base.length);
    const isCut =
      isSolid &&
      all.length === base.length + 1 &&
      base.every((one, i) => corners[i] === one) &&
      !isPrism(corners, story.said);
    if (isCut && tops.length === base.length) {
      for (const [i, top] of tops.entries())
        if (isLoose(story, top)) story.require(on(top, story.line(base[i]!, all.at(-1)!)));
      continue;
    }
    const loose = corners.filter((corner) => !all.includes(corner) && isLoose(story, corner));
    const settled = corners.filter((corner) => !loose.includes(corner));
    const [known] = settled;
    const hasOwn = corners.some((corner) => all.includes(corner));
    const plane =
      known && (hasOwn ? planeOfAll(story, corners, loose[0]) : cutThrough(story, known, corners));
    if (isSolid || !known || !plane) continue;
    const start = corners.indexOf(known);
    const edges = base.map((end, i) => story.line(end, all[base.length + i] ?? all.at(-1)!));
    const first = edges.findIndex((edge) => isAlong(story, known, edge));
    // "(P) cắt hình chóp theo hình vuông MNPQ, M là trung điểm của SA": nothing else tells the plane, so it cuts the side edges in turn.
    if (first >= 0 && corners.length === edges.length && isUntold(story, plane, corners)) {
      for (const [i, corner] of corners.entries())
        if (isLoose(story, corner))
          story.require(on(corner, edges[(first + i - start + edges.length) % edges.length]!));
      continue;
    }
    for (const [i, corner] of corners.entries())
      if (loose.includes(corner))
        story.equate(corner, follower(all, base.length, plane, corners, settled, i));
  }
}

/** "Hình chóp S.ABCD đặt trên hình hộp ABCD.A'B'C'D'": no pyramid without its tip */
const isPrism = (corners: Corners, text: string): boolean => {
  const halves = [corners.slice(0, corners.length / 2), corners.slice(corners.length / 2)];
  const name = halves.map((half) => half.map((one) => one.name).join("")).join("\\.");
  return new RegExp(`(?:hộp|phương|trụ)(?: (?!cụt)\\p{Ll}+){0,3} ${name}`, "u").test(text);
};

/** "M thuộc SA", "M là trung điểm của SA" */
const isAlong = (story: Story, point: Point, edge: Thing<"line">): boolean => {
  const ends = pointsIn(edge);
  const parts = sourceOf(point).formula?.parts ?? [];
  return (
    story.holdersOf(point).some((holder) => areOne(holder, edge)) ||
    (parts.length === 2 && ends.every((end) => parts.includes(end)))
  );
};

const isUntold = ({ conditions }: Story, plane: Thing<"plane">, corners: Corners): boolean =>
  sourceOf(plane).isOpen &&
  conditions.every(
    ({ things }) =>
      !things.includes(plane) || things.every((one) => one === plane || corners.includes(one as Point)),
  );

/** Nothing places it but that it lies in planes. */
const isLoose = (story: Story, point: Point): boolean =>
  point.isOpen && story.holdersOf(point).every((holder) => isKind(holder, "plane")) && !hasWay(story, point);
const hasWay = ({ conditions }: Story, point: Point): boolean =>
  conditions.some(({ things, holder }) => !holder && things.includes(point) && things.length < 3);

const cutThrough = (story: Story, known: Point, corners: Corners): Thing<"plane"> | undefined =>
  story
    .holdersOf(known)
    .filter((holder): holder is Thing<"plane"> => isKind(holder, "plane"))
    .find(
      (plane) =>
        !(sourceOf(plane).formula?.parts ?? []).some((part) =>
          corners.some((one) => one !== known && one === part),
        ),
    );

/** "(AMN) cắt hình chóp S.ABCD theo thiết diện AMEN": the one in which all of them are told to lie */
const planeOfAll = (story: Story, corners: Corners, loose?: Point): Thing<"plane"> | undefined => {
  const holds = (plane: Thing) => (corner: Point) =>
    (sourceOf(plane).formula?.parts ?? []).includes(corner) ||
    story.holdersOf(corner).some((one) => one === plane);
  return (loose ? story.holdersOf(loose) : []).find(
    (holder): holder is Thing<"plane"> => isKind(holder, "plane") && corners.every(holds(holder)),
  );
};

/** The corner with that number, counted from those that are `settled` */
const follower = (
  all: Corners,
  base: number,
  plane: Thing<"plane">,
  corners: Corners,
  settled: Corners,
  i: number,
): Point =>
  Thing.from("point", [...all, plane, ...settled], (at: Lookup) => {
    const ring = ringIn(all.map(at), base, at(plane));
    const count = corners.length;
    const isNear = (one: Point) => (place: Vec3) =>
      distance(place, at(one)) < 1e-4 * distance(at(all[0]!), at(all[1]!));
    const spots = settled.map((one) => ({ i: corners.indexOf(one), at: ring.findIndex(isNear(one)) }));
    const [first] = spots;
    if (ring.length !== count || !first || first.at < 0) return NOWHERE;
    const spotOf = (k: number, way: number) => (first.at + way * (k - first.i) + 2 * count) % count;
    // They may be named the other way round.
    const way = [1, -1].find((one) => spots.every((spot) => spotOf(spot.i, one) === spot.at)) ?? 1;
    return ring[spotOf(i, way)]!;
  });
