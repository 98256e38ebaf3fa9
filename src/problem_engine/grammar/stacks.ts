/** Round solids that are put together, in words: which stands on which, and what they share. */
import { dot, sub } from "../../common/vec3";
import { HOLLOW } from "../everyday/story-words";
import { along, unit } from "../space_model/geometry";
import { acrossRim, hasTip, rimsOf, sortOf, USUAL } from "../story/bodies";
import { planeOf } from "../story/formulas";
import { on, touching } from "../story/relations";
import { leadOn, shareRim } from "../story/stacks";
import type { Story } from "../story/story";
import {
  areOne,
  isKind,
  isPoint,
  type Lookup,
  openParts,
  type Point,
  pointsIn,
  sourceOf,
  Thing,
} from "../story/things";
import { named } from "../text/phrase";
import { END, LABEL, said, say } from "../text/say";
import type { FigureNames } from "./figure-names";
import { leavePoints } from "./late-names";
import { AT_POINT, CENTRED, readRims } from "./rims";
import { bodyBehind, endsOf, nameAt, passObject, readBody, rimIn } from "./round-bodies";
import type { Verb } from "./verb";

type Body = Thing<"body">;

/** "(hai hình nón) có chung đáy (là hình tròn tâm O)", "(cả hai) có chung hình tròn tâm O" */
export const shareBase: Verb = {
  word: say`
    (?:
        (?:(?:úp|ghép|gắn|nối|dán|đặt|dính|áp)(?: (?:vào|với|sát|khít|liền))?(?: nhau)? )?
          (?:
            (?:có |dùng )?chung
            |(?:(?:có|dùng) )?(?:cùng|chung)(?= (?:một )?(?:mặt )?đáy)
          )
        |(?:ghép|gắn|nối|dán|dính)(?: (?:với|liền|vào))? nhau (?:ở|tại|theo|bởi)
      )(?: ${said("round", "(?:hình|đường) tròn(?! đáy)")})?${END}
      (?= (?:một )?(?:(?:mặt|hình tròn|đường tròn) )?(?:đáy|tâm)${END})
    |(?:úp|ghép|áp|dán) (?:hai )?(?:mặt )?đáy (?:vào|với|sát) nhau${END}
    |(?:có )?(?:một )?(?:mặt )?đáy chung${END}
  `,
  read({ nouns, story, subjects: [one, other] }, { round, text = "" }) {
    // "hình nón đỉnh S có chung đáy tâm O với hình trụ": which base that is may be told later.
    const base = isKind(one, "body") && !other ? nouns.cursor.take(BASE_WITH) : undefined;
    if (base?.name) story.equate(story.get("point", base.name), endsOf(story, one as Body)[0]);
    const tube = base && readBody(nouns)?.[0];
    // "… và có đỉnh là tâm của đáy còn lại"
    if (tube && nouns.cursor.see(REST_AHEAD)) shareRim(story, rimsOf(tube)[0], rimsOf(one as Body)[0], false);
    if (base && !tube) return null;
    if (base) {
      // "Mái có cùng đáy với hình trụ và cao 1,5 m": that is still told of the roof.
      story.speakOf(one as Body);
      return [one!];
    }
    // "Hình trụ bị khoét đi một hình nón có cùng đáy": with the only other one
    const [rest, last] = isKind(one, "body") && !other ? story.bodies.filter((body) => body !== one) : [];
    const second = other ?? (last ? undefined : rest);
    if (!isKind(one, "body") || !isKind(second, "body")) return null;
    // A roof stands on the upper base of a tower, but "hình nón và hình trụ có chung đáy" may stand in each other.
    const isRoofed = hasTip(one) !== hasTip(second);
    const areApart =
      !isRoofed || !/^(?:có|chung)/i.test(text) || (story.isOfLife && !HOLLOW.test(story.said));
    // "hai hình nón cụt có chung đáy nhỏ"
    const isNarrow = nouns.cursor.see(SMALL_BASE) !== undefined;
    const [rim, its] = [one, second].map((body) => {
      const isSmall = sortOf(body) === "frustum" && isNarrow;
      if (isSmall) story.choose({ things: [body], holds: (at) => at(body).radius > at(body).top });
      return rimsOf(body)[isSmall || (isRoofed && areApart && !hasTip(body)) ? 1 : 0];
    });
    // What was carved out is as high as that is told.
    if (HOLLOW.test(story.said) && !areApart && isRoofed) {
      story.equate(story.centre(its!), story.centre(rim!));
      story.equate(story.radius(its!), story.radius(rim!));
    } else shareRim(story, rim!, its!, areApart);
    story.mention(rim!);
    // "… một hình nón cùng đáy, cao 6 cm"
    if (!other && HOLLOW.test(story.said)) {
      story.speakOf(one);
      story.mention(one);
      return [one];
    }
    return round || nouns.take(BASE_IS) ? [rim!] : [one, second];
  },
};
const SMALL_BASE = say`(?:một )?(?:mặt )?đáy (?:nhỏ|bé)${END}`;
const BASE_IS = say`(?:một )?(?:mặt )?đáy(?: chung)?${END}(?= là (?:một )?(?:hình|đường) tròn)`;
const REST_AHEAD = say`[^.;]{0,40}đáy (?:còn lại|kia)${END}`;
const BASE_WITH = say`(?:(?:mặt|đường tròn|hình tròn) )?đáy(?: tâm ${named("name", LABEL)})? với${END}`;

/** "(hai nửa hình cầu) được gắn vào hai đầu của hình trụ" */
export const standsAtEnds: Verb = {
  word: say`
    (?:(?:được|gắn|úp|ghép|lắp|bịt|hàn|nối|đặt|dính|liền|khít|kín) ){0,4}
      (?:(?:ra |phía |bên )*ngoài (?:(?:ở|vào|lên|tại|với) )?|(?:ở|vào|lên|tại|với) )(?:hai|mỗi|cả hai) (?:đầu|(?:mặt )?đáy)
      ${END}
  `,
  read({ nouns, story, subjects }) {
    const areDomes = subjects.every((one) => isKind(one, "body") && sortOf(one) === "dome");
    if (!areDomes) return null;
    const known = story.bodies.length;
    passObject(nouns);
    const tube = bodyBehind(nouns);
    if (tube && story.bodies.length > known) story.speakOf(subjects.at(-1) as Body);
    return subjects;
  },
};

const isEndOf = (story: Story, point: Point) =>
  story.bodies.some((body) => endsOf(story, body).some((end) => areOne(end, point)));
/** "nửa hình cầu tâm O": the one about that centre */
function domeAhead(nouns: FigureNames): Body | null {
  const [body, more] = readBody(nouns) ?? [];
  if (!body || more || sortOf(body) !== "dome") return null;
  const centre = nouns.cursor.take(CENTRED)?.name;
  const isOwn = (one: Body) =>
    sortOf(one) === "dome" && nameAt(nouns.story, endsOf(nouns.story, one)[0]) === centre;
  return centre ? (nouns.story.bodies.find(isOwn) ?? null) : body;
}

const SHELL = say`[^.;,A-Z]{0,40}?(?:tại|ở)(?: hai (?:điểm|đầu))?${END}`;
const SIDED = say`
  (?:và |, ?)?${named("name", LABEL)}${END}
    (?: ?\(?(?:nằm |ở )?(?:về )?(?:phía|bên|gần)(?: (?:nửa|hình|đầu|cầu|tâm)){0,4} ${named("side", LABEL)}(?: hơn)?${END}\)?)?
`;
/** "Đường thẳng OO' gặp vỏ bồn tại M (ở phía O) và N": the ends of a solid that begins and ends in half a ball */
export const piercesEnds: Verb = {
  word: say`(?:cắt|gặp|xuyên qua|đi qua|chạm|giao với)${END}`,
  read({ nouns, story, cursor, subjects: [axis, more] }) {
    const domes = story.bodies.filter((body) => sortOf(body) === "dome");
    const centres = domes.map((dome) => endsOf(story, dome)[0]);
    const ends = pointsIn(axis);
    const dome = more ? undefined : nouns.attempt(() => domeAhead(nouns));
    if (dome) {
      const isOnAxis = ends.length === 2 && ends.every((end) => isEndOf(story, end));
      const name =
        isOnAxis && ends.some((end) => areOne(end, endsOf(story, dome)[0])) && cursor.take(AT_POINT)?.name;
      if (name) story.equate(story.get("point", name), endsOf(story, dome)[1]);
      return name ? [axis!] : null;
    }
    const isAxis = ends.length === 2 && centres.every((centre) => ends.some((end) => areOne(end, centre)));
    if (more || domes.length !== 2 || !isAxis || !nouns.take(SHELL)) return null;
    const [one, other] = [cursor.take(SIDED), cursor.take(SIDED)];
    const [first, last] = domes.map((dome) => endsOf(story, dome)[1]) as [Point, Point];
    // "… tại hai điểm, điểm gần O hơn là M"
    const left = [first, last].map((end) => Thing.from("point", [end], (at) => at(end)));
    if (!one) leavePoints(story, "crossing", left);
    if (!one || !other) return one ? null : [axis!];
    const near = centres.findIndex((centre) => one.side && areOne(centre, story.get("point", one.side)));
    // What is told behind it may turn them round: "…, trong đó A gần O'"
    const turn = story.new("number");
    story.guess(turn, 0.1);
    for (const [i, { name }] of [one, other].entries()) {
      const isFirst = (at: Lookup) => (near < 0 ? at(turn) > 0 : near === 0) === (i === 0);
      const end = Thing.from("point", [first, last, turn], (at) => at(isFirst(at) ? first : last));
      story.equate(story.get("point", name), end);
      story.mention(story.get("point", name));
    }
    return [axis!];
  },
};

/** "hình nón nhỏ nằm trong hình nón lớn" */
const NESTED = say`
  nón[^.;]{0,25} (?:(?:nằm|ở|đặt|lồng|úp) (?:hoàn toàn )?(?:bên |phía )?(?:trong|vào)|nội tiếp(?: trong)?) (?:(?:hình|khối) nón|nhau)
`;
/** "(hai hình nón) có chung đỉnh S": each stands on the tip of the other, as in an hourglass */
export const shareTip: Verb = {
  word: say`
    (?:
        (?:có )?(?:(?:cùng )?chung (?:một )?đỉnh|đỉnh chung)(?: (?:là )?${named("name", LABEL)})?
        |(?:(?:úp|ghép|nối|gắn|đặt|dính|chạm|chụm|quay|áp|có|hai) ){0,2}
          (?:đỉnh (?:vào|với|chạm|sát)(?: vào)? nhau|đối đỉnh(?: nhau)?)
          (?: (?:tại|ở) (?:điểm )?${named("name", LABEL)})?
      )${END}
  `,
  read({ nouns, story, subjects }, { name }) {
    // "hai hình nón có đáy là hai đáy của hình trụ và có chung đỉnh"
    const ownerOf = (one: Thing) => story.bodies.find((body) => rimsOf(body)[0] === one) ?? one;
    const [one, other, more] = subjects.map(ownerOf);
    if (!isKind(one, "body") || !isKind(other, "body") || more) return null;
    const [low, tip] = endsOf(story, one);
    const [floor, peak] = endsOf(story, other);
    story.equate(peak, tip);
    if (name) story.equate(story.get("point", name), tip);
    // "… chung đỉnh I là trung điểm của OO'"
    const done = () => {
      if (name) nouns.tellMore([story.get("point", name)], true);
      return [one, other];
    };
    const isNested = NESTED.test(story.said);
    if (isNested) story.guess(sourceOf(story.radius(rimsOf(other)[0])), USUAL.top);
    if (floor.isOpen && !openParts([low, tip]).has(floor)) {
      leadOn(
        story,
        tip,
        low,
        floor,
        isNested ? story.share(-1, -Infinity, -1e-2) : story.share(1, 1e-2, Infinity),
      );
      return done();
    }
    story.require(on(floor, story.line(low, tip)));
    const isBeyond = (at: Lookup) => dot(sub(at(low), at(tip)), sub(at(floor), at(tip))) < 0;
    story.choose({ things: [low, tip, floor], holds: (at) => isBeyond(at) !== isNested });
    return done();
  },
};

const PUT =
  "(?:được|đặt|xếp|chồng|úp|gắn|dựng|lắp|đậy|chụp|ghép|hàn|dán|xây|đứng|nối|khít|vừa|ngay|sát|liền|nằm|nhô)";
/** "(nửa hình cầu) úp lên hình trụ", "(hình nón) gắn phía dưới", "(khối nón) đặt chồng lên trên" */
export const standsOn: Verb = {
  word: say`
    (?:${PUT} ){1,4}(?:(?:ở|về|phía|bên|lên|xuống|vào) ){0,3}(?:lên|trên|${said("below", "dưới|xuống")})${END}
      (?: (?:trên|dưới|cùng)${END})?
    |lên(?: trên)?${END}(?= (?:một )?(?:hình|khối) )
  `,
  read({ nouns, story, subjects }, { below }) {
    const body = subjects.at(-1);
    const other = isKind(body, "body") ? bodyBehind(nouns) : undefined;
    if (!isKind(body, "body") || other === body || !(other || nouns.cursor.see(ENDS))) return null;
    story.seat(body, !below);
    return other && nouns.cursor.see(SHARES) ? [body, other] : [body];
  },
};
const ENDS = say`(?=[.,;()]|$|(?:và|có|với|sao)${END})`;
const SHARES = say`(?:sao cho )?(?:có |dùng )?(?:chung|cùng)${END}`;

/** "Hình nón có chung đáy với hình trụ và nằm ngoài hình trụ": on the two sides of what they share */
export const liesBeyond: Verb = {
  word: say`(?:(?:nằm|ở|đặt) )?(?:hoàn toàn )?(?:(?:ở )?(?:bên|phía) )?ngoài${END}(?= (?:hình|khối) (?:nón|trụ)${END})`,
  read({ nouns, story, subjects: [one, more] }) {
    const other = isKind(one, "body") && !more ? readBody(nouns)?.[0] : undefined;
    if (!isKind(one, "body") || !other || other === one) return null;
    story.speakOf(one);
    story.defer(() => {
      const joints = rimsOf(one).flatMap((rim) => rimsOf(other).map((round) => [rim, round] as const));
      const joint = joints.find(([rim, round]) => areOne(story.centre(rim), story.centre(round)));
      if (!joint) return;
      const [middle, far, end] = [story.centre(joint[0]), ...joint.map(acrossRim)] as [Point, Point, Point];
      const holds = (at: Lookup) => dot(sub(at(far), at(middle)), sub(at(end), at(middle))) < 0;
      story.choose({ things: [middle, far, end], holds });
    });
    return [one];
  },
};

/** Where a ball lies that was put on top of a solid: "Đặt quả cầu lên đáy trên của hình trụ" */
function restOn(story: Story, ball: Thing<"sphere">, body: Body): void {
  const [low, high] = endsOf(story, body);
  const radius = story.radius(ball);
  const place = (at: Lookup) => along(at(high), unit(sub(at(high), at(low))), at(radius));
  story.equate(story.centre(ball), Thing.from("point", [low, high, radius], place));
}

const SAME_CENTRE = say`(?:,|và)? ?(?:có )?(?:cùng|chung) tâm (?:là )?${named("name", LABEL)}${END}`;
/** "Đáy dưới của hình trụ nằm trên đáy hình nón": what stands on one floor has one axis. */
export const restsOnBase: Verb = {
  word: say`
    (?:(?:cùng|đều|được|nằm|đặt|ở|chồng) ){0,3}(?:trên|lên|thuộc|trong)${END}
      (?= (?:(?:mặt|hình tròn|đường tròn) )?(?:đáy|nắp)${END})
  `,
  read({ nouns, story, subjects: [one, more] }) {
    const rim = isPoint(one) || more ? undefined : rimIn(one);
    const ball = isKind(one, "sphere") && !more ? one : undefined;
    const floor = rim || ball ? readRims(nouns)?.rims[0] : undefined;
    const table = story.bodies.find((body) => rimsOf(body)[1] === floor);
    if (floor && ball && table && story.centre(ball).isOpen) restOn(story, ball, table);
    // "Quả bóng nằm trên đáy hộp"
    else if (floor && ball) story.require(touching(planeOf(floor), ball));
    if (floor && ball) return [ball];
    if (
      !rim ||
      !floor ||
      story.bodies.some((body) => [rim, floor].every((each) => rimsOf(body).includes(each)))
    )
      return null;
    story.equate(story.centre(rim), story.centre(floor));
    const [low, high] = [rim, floor].map(acrossRim);
    if (low!.isOpen && !openParts([high!, story.centre(floor)]).has(low!)) {
      const share = table ? story.share(1, 1e-2, Infinity) : story.share(-0.5, -Infinity, -1e-2);
      leadOn(story, story.centre(floor), high!, low!, share, table ? "led" : "led within");
    }
    const centre = nouns.cursor.take(SAME_CENTRE)?.name;
    if (centre) story.equate(story.get("point", centre), story.centre(rim));
    return [rim];
  },
};
