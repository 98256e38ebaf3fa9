/** Half balls: "một nửa hình cầu úp trên miệng hình nón". Each is told by its rim, so that everything else can be told of a circle. */
import { named } from "../../text/phrase";
import { END, LABEL, said, say, words } from "../../text/say";
import { areOne, type Body, type Circle, rimNamed } from "./bodies";
import { centreOf, planeOf } from "./formulas";
import type { NounReader } from "./nouns";
import { on, parallel, same } from "./relations";
import type { Story } from "./story";
import { Thing } from "./things";

const HALF_BALL = words("(?:nửa (?:(?:hình|khối|mặt|quả) )?cầu|bán cầu)");
const LEADS = words(
  "(?:(?:(?:[Pp]hần|phía|ở|bên) (?:(?:thân|mái|nắp|đáy|đầu) )?(?:(?:phía )?trên |dưới |còn lại |trong )?|(?:ở |từ )?(?:hai|mỗi) đầu |là |gắn |thêm |khối |dạng |có |một |các |úp |ghép |khoét )){0,6}",
);
const NOUN = say`${LEADS}${said("count", "(?:(?:hai|2|các) )?")}${HALF_BALL}(?: (?:bằng nhau|này|đó))?${END}`;
const SEAT_WORDS = words(
  "(?: (?:khít|lên|ra|vào|ở|trên|phía|bên|ngoài|dưới|hai|mỗi|đầu|thêm|với|ngang|nằm|úp|ngửa|mặt bàn|đáy|(?:miệng|đáy|của) (?:(?:hình )?(?:nón|trụ)|cốc|kem|ốc quế))(?!\\p{L})){0,7}",
);
const SEAT = say`,? ?(?:được )?(?:gắn|úp|đặt|ghép|khít|chụp|lắp|nằm|ở)${SEAT_WORDS}${END}`;
/** Where more has been told of it before: "một nửa hình cầu tâm O úp khít trên miệng hình nón" */
const LATE_SEAT = say`,? ?(?:được )?(?:gắn|úp|ghép|khít|chụp|lắp|đặt (?:úp|ngửa|nằm))${SEAT_WORDS}${END}`;
/** "có cùng bán kính với đáy hình trụ" */
const SAME_SIZE = say`(?:,|và)? ?(?:có )?(?:(?:cùng|chung) (?:đường tròn lớn|bán kính|đường kính)|(?:bán kính )?bằng bán kính)${words("(?: (?:bằng|với|đường tròn|mặt|đáy|của|bán kính|hình trụ|hình nón|nó)(?!\\p{L})){0,7}")}${END}(?! ?(?:đáy )?[\dA-Z=])`;
const CENTRE = say`(?:có )?tâm (?:là )?${named("centre", LABEL)}${END}`;
const CENTRES = say`(?:(?:có )?tâm (?:(?:lần lượt|là) ){0,2}|(?=[A-Z]))${named("one", LABEL)}(?: và|,) (?:tâm )?${named("other", LABEL)}${END}`;

/** The rims of the half balls that stand here. */
export function readDomes(nouns: NounReader): readonly Circle[] | null {
  const { cursor, story } = nouns;
  if (!story.hasBodies) return null;
  const noun = cursor.take(NOUN);
  const known = story.domes;
  if (!noun)
    return known.length > 0 && (nouns.take(SAME_SIZE) || nouns.take(LATE_SEAT)) ? known.slice(-1) : null;
  const isPair = /(?:hai|2|các)\s+(?:nửa|bán)/iu.test(noun.text);
  const rims = isPair ? pairOf(story) : [known[0] ?? addDome(story, hostOf(nouns))];
  if (!rims) return null;
  while (nouns.take(SEAT) || nouns.take(SAME_SIZE));
  if (!isPair) shareBase(nouns, rims[0]!);
  const centres = isPair ? cursor.take(CENTRES) : undefined;
  if (centres)
    for (const [i, name] of [centres.one, centres.other].entries())
      story.equate(story.get("point", name), centreOf(rims[i]!));
  while (nouns.take(SEAT) || nouns.take(SAME_SIZE));
  return rims;
}

/** "(Nửa hình cầu) có chung đáy tâm O với hình nón", where the cone was told before */
const SHARES_BASE = say`(?:có )?(?:chung|cùng)(?: một)? (?:mặt )?đáy(?: (?:có )?tâm ${named("centre", LABEL)}${END})? với (?:hình|khối) ${said("kind", "nón cụt|nón|trụ")}${END}`;
function shareBase({ cursor, story }: NounReader, rim: Circle): void {
  const found = cursor.take(SHARES_BASE);
  const isMeant = ({ kind }: Body) => (found?.kind === "nón" ? kind === "cone" : kind !== "cone");
  const circles = found ? (story.bodies.findLast(isMeant)?.circles ?? []) : [];
  if (circles.length > 0 && !circles.some((circle) => areOne(circle, rim)))
    story.equate(circles.at(-1)!, rim);
  if (found?.centre) story.equate(story.get("point", found.centre), centreOf(rim));
}

function addDome(story: Story, host: Circle | undefined): Circle {
  const rim = story.new("circle");
  if (host) story.equate(rim, host);
  const ball = Thing.from("sphere", [rim], (at) => at(rim), "same");
  story.add(ball);
  story.addDome(rim);
  return rim;
}

/** The ball of which it is the greatest circle. */
export const ballOn = (rim: Circle, { things }: Story): Thing | undefined =>
  things.find(({ kind, formula }) => kind === "sphere" && formula?.parts[0] === rim);

/** On both ends of a cylinder. */
function pairOf(story: Story): readonly Circle[] | null {
  if (story.domes.length === 2) return story.domes;
  const ends = story.bodies.findLast(({ circles }) => circles.length === 2)?.circles;
  return ends ? ends.map((end) => addDome(story, end)) : null;
}

/** What stands there already: the circle that is named next, the base of a cone, the top of a cylinder. */
function hostOf({ cursor, story }: NounReader): Circle | undefined {
  const centre = cursor.see(CENTRE)?.centre;
  const body = story.bodies.at(-1);
  const rim = centre && body && story.find(centre, "point") ? rimNamed(centre, story) : undefined;
  return rim ?? body?.circles.at(-1);
}

/** "Hình nón có chung đáy với nửa hình cầu" */
export const SHARES_RIM = say`(?:có )?(?:(?:chung|cùng)(?: một)? (?:(?=(?:mặt )?đáy (?:là|tâm) )|(?:mặt )?đáy(?: với ${HALF_BALL})?${END})|(?:mặt )?đáy (?:(?:là|trùng với|trùng) )+(?:(?:đường|hình) tròn (?:lớn|đáy)|(?:mặt )?đáy) (?:của )?${HALF_BALL}${END}|(?:mặt )?đáy (?:trùng|nằm trên)(?: với)? (?:mặt phẳng|(?:mặt )?đáy)(?: (?:của )?${HALF_BALL})?${END})`;
export const shareRim = (circles: readonly Circle[], story: Story): boolean => {
  const rim = story.domes.at(-1);
  if (!rim) return false;
  if (!circles.some((circle) => areOne(rim, circle))) story.equate(circles[0]!, rim);
  return true;
};

const IN_DOME = say`(?:một )?${HALF_BALL}${END}(?: (?:này|đó|trên|nói trên))?`;
/** "Hình trụ nội tiếp nửa hình cầu": it stands on the flat side, the rest of its rim or its tip lies on the ball. */
export function fitDome({ cursor, story }: NounReader, { kind, circles, top }: Body): boolean {
  const rim = story.domes.at(-1);
  const [base, lid] = circles as [Circle, Circle?];
  if (!rim || !cursor.take(IN_DOME)) return false;
  const ball = Thing.from("sphere", [rim], (at) => at(rim), "same");
  if (kind === "cone") story.equate(base, rim);
  else {
    story.require(same(centreOf(base), centreOf(rim)));
    story.require(parallel(planeOf(base), planeOf(rim)));
  }
  story.require(on(lid ?? top, ball));
  return true;
}
