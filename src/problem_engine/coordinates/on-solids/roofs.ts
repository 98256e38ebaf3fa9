/** A pyramid on a cube, a roof on a house: solids that were put together lie on the two sides of the face that they share. */
import { dot, sub } from "../../../common/vec3";
import { centroid3D, newellNormal } from "../../space_model/geometry";
import { END, say } from "../../text/say";
import type { Story } from "../things/story";

const PUT_TOGETHER = say`(?<!\p{L})(?:(?:đặt|vẽ|gắn|chồng|úp|xây) (?:[^.;,\d]{1,20} )?(?:lên|trên)|(?:phần|phía|bên) trên|mái|ghép)${END}`;

export function putRoofsOn(story: Story, clauses: readonly string[]): void {
  if (!clauses.some((clause) => PUT_TOGETHER.test(clause))) return;
  const solids = story.shapes.filter(({ isSolid }) => isSolid).map(({ corners }) => corners);
  for (const [i, low] of solids.entries())
    for (const high of solids.slice(i + 1)) {
      const face = low.filter((corner) => high.includes(corner));
      const [below, above] = [low, high].map((solid) => solid.filter((corner) => !face.includes(corner)));
      if (face.length < 3 || !below?.length || !above?.length) continue;
      story.choose({
        things: [...low, ...above],
        holds(at) {
          const places = face.map(at);
          const [middle, normal] = [centroid3D(places), newellNormal(places)];
          const heightOf = (corners: typeof face) => dot(normal, sub(centroid3D(corners.map(at)), middle));
          return heightOf(below) * heightOf(above) < 0;
        },
      });
    }
}
