/** What hangs a box on its ropes, or stands over it on its edges: "bốn sợi cáp SA, SB, SC, SD móc vào thùng hàng ABCD.EFGH" */
import { beyondFace, type Choice } from "../story/relations";
import type { Story } from "../story/story";
import { isKind, type Point } from "../story/things";

/** Whatever is joined to all corners of one face, and that it lies beyond that face, where it may */
export function hooksOver(story: Story): readonly { readonly point: Point; readonly isBeyond: Choice }[] {
  const isJoined = (one: Point, other: Point) =>
    story.segments.some((ends) => ends.includes(one) && ends.includes(other));
  const points = story.things.filter((one) => isKind(one, "point"));
  return story.shapes.flatMap(({ isSolid, corners, base = [] }) => {
    const across = corners.filter((corner) => !base.includes(corner));
    if (!isSolid || across.length !== base.length) return [];
    const others = points.filter((point) => !corners.includes(point));
    return [
      { face: base, inner: across[0]! },
      { face: across, inner: base[0]! },
    ].flatMap(({ face, inner }) =>
      others
        .filter((point) => face.every((corner) => isJoined(point, corner)))
        .map((point) => ({ point, isBeyond: beyondFace(point, face, inner) })),
    );
  });
}
