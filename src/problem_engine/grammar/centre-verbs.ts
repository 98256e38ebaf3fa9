/** Centres and sizes of round things, and what mirrors something. */

import { add, cross } from "../../common/vec3";
import { isRim } from "../story/bodies";
import * as make from "../story/formulas";
import * as lie from "../story/relations";
import { areOne, isKind, isPoint, isRound, isStraight, type Point, Thing } from "../story/things";
import { named, phrase } from "../text/phrase";
import { END, LABEL, said, say, words } from "../text/say";
import { tellDiameter } from "./circles";
import { images } from "./images";
import { leavePoints } from "./late-names";
import { tieDiameter } from "./round-bodies";
import { ofRadius } from "./size-verbs";
import { mutual, type Verb } from "./verb";
import { MEASURED } from "./verb-words";
import { EQUALS, OF, pairUp } from "./words";

const IN_PLANE = say`
  (?:nằm )?(?:trong|trên|thuộc) (?:(?:mặt phẳng )?\([A-Zα-φ]\)|mặt (?:xung quanh|nón)${END})
  |nằm (?:(?:ở|bên|phía|hẳn) )*trong đường tròn${END}
`;
const A_NAME = say`(?:điểm )?${LABEL}${END}`;
const IN_TURN_ARE = say`(?:lần lượt|theo thứ tự)(?: là)?${END}`;
const ANOTHER_DIAMETER = say`(?:,|và|, và) (?=${LABEL}${LABEL}${END} ?(?:[.;]|$|vuông góc(?: với nhau)?${END} ?(?:[.;]|$)))`;
const OF_ANOTHER = say`của${END}(?! (?:(?:tam|tứ) giác|hình)${END})`;
const OF_IT = say`của nó${END}`;

const OWN_DIAMETER = /,\s*đường kính\s+\S+\s*$/iu;
const CUTS = say`(?:kéo dài )?(?:cắt|gặp)${END}`;
const BOTH = words("(?:chúng|(?:hai )?đường tròn(?: (?:này|đó|ấy))?(?! \\())");

const COMMA = phrase`,`;
const NEXT_CENTRE = words(
  "(?:,|và|, và) (?:một )?(?:(?:(?:mặt|hình|quả) cầu|(?:đường|hình) tròn) )?(?:có )?tâm(?! của)",
);
const AND_CENTRE = say`${NEXT_CENTRE}${END}`;
const OWN_RADIUS = say`,? ?(?:và )?(?:có )?bán kính [^.;,]{1,16}?(?=${NEXT_CENTRE}${END})`;
const SLOPE = phrase`${named("letter", "[a-z]")}${END}`;

const IS_HIGH = say`(?:nằm |ở )*(?:(?:về )?phía|bên|cao|thấp)${END}`;
/** Of a ball */
const GREAT_CIRCLE = words("(?:một )?(?:hình|đường) tròn lớn(?: nhất)?");
const HAS_RADIUS = ofRadius(
  say`
    (?:(?:có|với|và|cùng|đều|một|hai|các) ){0,3}bán kính(?:
        (?: của)? ${BOTH}
        |${said("base", " (?:mặt )?đáy")}(?! (?:của|lớn|nhỏ|trên|dưới))
      )?${END}
  `,
  (r) => r,
);

export const CENTRE_VERBS: readonly Verb[] = [
  HAS_RADIUS,
  ofRadius(say`(?:có )?diện tích (?:của )?${GREAT_CIRCLE}${END}`, (r) => Math.PI * r * r),
  ofRadius(say`(?:có )?chu vi (?:của )?${GREAT_CIRCLE}${END}`, (r) => 2 * Math.PI * r),
  ofRadius(
    say`(?:có )?diện tích(?: (?:mặt cầu|(?:toàn bộ )?bề mặt|mặt ngoài))?${END}`,
    (r, isSphere) => (isSphere ? 4 : 1) * Math.PI * r * r,
  ),
  ofRadius(say`(?:có )?chu vi${END}`, (r) => 2 * Math.PI * r),
  ofRadius(say`(?:có )?thể tích${END}`, (r) => (4 / 3) * Math.PI * r ** 3),
  {
    word: say`
      (?:có |nhận )?(?:một )?(?:đoạn(?: thẳng)? )?${said("diameter", "(?:đường kính(?: đáy)?(?: là)?)?")}${END}
        (?:(?<=kính|là) cạnh(?: (?:góc vuông|huyền|đáy|bên))?)?
        (?= ?(?:[A-Z]['\d]?[A-Z]|đoạn (?:thẳng )?(?:nối|[A-Z])))
    `,
    read({ nouns, subjects }, { diameter }) {
      const [sphere] = subjects;
      // "đường tròn đường kính BC, AB < AC"
      const drawn = nouns.story.isPlane ? [nouns.segment() ?? []] : nouns.segments();
      const [[a, b] = []] = drawn;
      // "mặt cầu đi qua các đỉnh của tứ diện có OA, OB, OC đôi một vuông góc"
      if (!diameter && drawn.length > 1) return null;
      const isMeant = isKind(sphere, "sphere") || Boolean(diameter);
      // "có AB = 6" tells a length.
      // "đường kính MP của (O) và đường kính MQ của (I)" speaks of another circle.
      const isOther = nouns.cursor.see(OF_ANOTHER);
      if (!isRound(sphere) || !isMeant || !a || !b || isOther) return null;
      if (nouns.cursor.see(EQUALS) && !diameter) return null;
      // "Tam giác ABC nội tiếp (O), đường kính AD cắt BC tại H": the diameter does.
      const isApart = OWN_DIAMETER.test(nouns.cursor.text.slice(0, nouns.cursor.at));
      const cutters = () => (isApart && nouns.cursor.see(CUTS) ? nouns.latest : subjects);
      if (isRim(sphere)) {
        tieDiameter(nouns.story, sphere, [a, b]);
        nouns.latest = [nouns.story.line(a, b)];
        if (nouns.cursor.see(MEASURED)) nouns.tellMore(nouns.latest, true);
        return cutters();
      }
      nouns.story.equate(nouns.story.centre(sphere), make.midpoint(a, b));
      const half = Thing.from("number", [a, b], (at) => lie.gapBetween(a, b, at) / 2);
      if (nouns.story.isPlane) nouns.story.equate(nouns.story.radius(sphere), half);
      nouns.story.require(lie.on(a, sphere));
      if (nouns.story.isSpace) {
        nouns.story.require(lie.on(b, sphere));
        nouns.story.tellAcross(sphere, [a, b]);
      }
      // "đường tròn (O) đường kính AB vuông góc với dây MN": only the line can.
      nouns.latest = [nouns.story.line(a, b)];
      // "Cho đường tròn (O) đường kính AB và CD"
      const other = nouns.story.isPlane
        ? nouns.attempt(() => nouns.take(ANOTHER_DIAMETER) && nouns.segment())
        : null;
      if (other) {
        tellDiameter(nouns.story, sphere, other);
        nouns.story.require(lie.on(other[0], sphere));
        nouns.story.join(...other);
        nouns.latest = [...nouns.latest, nouns.story.line(...other)];
      }
      if (nouns.cursor.see(MEASURED)) nouns.tellMore(nouns.latest, true);
      return cutters();
    },
  },
  ofRadius(say`(?:có )?đường kính(?: đáy)?${END}(?! ${LABEL}${LABEL}${END} của)`, (r) => 2 * r),
  {
    word: say`(?:có |nhận |với )?tâm(?: (?:là|tại|ở)(?= (?:điểm |gốc )?[A-Z]))?${END}`,
    read(context) {
      const { nouns, subjects } = context;
      const [round, ...more] = subjects;
      if (!isRound(round)) return null;
      const centre = nouns.story.centre(round);
      const isNamed = nouns.story.isPlane && nouns.cursor.see(A_NAME) !== undefined;
      const isInTurn = nouns.take(IN_TURN_ARE) || nouns.story.isSpace || isNamed;
      if (isInTurn && more.length > 0 && more.every(isRound)) {
        const centres = [centre, ...more.map((one) => nouns.story.centre(one))];
        const points = [...nouns.group(isPoint, centres.length)];
        // "tâm A và tâm B", "tâm A bán kính 3 cm và tâm B bán kính 5 cm"
        const areApart = nouns.cursor.see(OWN_RADIUS);
        const tellLast = () =>
          nouns.attempt(() => {
            nouns.take(COMMA);
            const size = areApart ? nouns.cursor.take(HAS_RADIUS.word) : undefined;
            return size && HAS_RADIUS.read({ ...context, subjects: [subjects[points.length - 1]!] }, size);
          });
        tellLast();
        while (points.length < centres.length && nouns.take(AND_CENTRE)) {
          points.push(...nouns.group(isPoint, 1));
          tellLast();
        }
        // "Hai đường tròn tâm O, bán kính 3 cm và 5 cm"
        const isShared = isNamed && points.length === 1;
        for (const [i, centre] of centres.entries())
          if (points[isShared ? 0 : i]) nouns.story.equate(points[isShared ? 0 : i]!, centre);
        return isShared || points.length === centres.length ? subjects : null;
      }
      const point = nouns.oneOf(["point"]);
      // "có tâm thuộc d"
      if (!point) return [centre, ...more.filter(isRound).map((one) => nouns.story.centre(one))];
      // "… là đường tròn tâm H, và tâm O nằm phía trên": that of the ball
      const isOfBall = (one: Thing) => isKind(one, "sphere") && areOne(nouns.story.centre(one), point);
      if (isKind(round, "circle") && nouns.cursor.see(IS_HIGH) && nouns.story.things.some(isOfBall))
        return null;
      // "Lấy M thuộc đường tròn tâm O": in space it is the one that was told before.
      const before =
        nouns.story.isSpace && isKind(round, "circle") && round.isOpen
          ? nouns.story.things.find(
              (one) => isKind(one, "circle") && one !== round && areOne(nouns.story.centre(one), point),
            )
          : undefined;
      if (before) nouns.story.equate(round, before);
      else nouns.story.equate(point, centre);
      // "tâm J của (T) có tung độ âm"
      const owner = nouns.take(OF_IT) ? round : nouns.attempt(() => nouns.take(OF) && nouns.one());
      if (owner === round) return [point];
      // "tâm I của (C), tâm J của (T)": J is told of another.
      if (isRound(owner)) return null;
      // "có tâm I thuộc d", but "đường tròn tâm O nằm trong (P)"
      if (!(isKind(round, "circle") && nouns.cursor.see(IN_PLANE))) nouns.tellMore([point], true);
      return subjects;
    },
  },
  {
    // "có hệ số góc k = 3"
    word: say`(?:có )?hệ số góc${END}(?: (?:k ?= ?|bằng |là |=)+)?`,
    read({ nouns, measures, subjects: [line] }) {
      if (!isKind(line, "line")) return null;
      // "có hệ số góc m"
      const letter = nouns.cursor.see(SLOPE)?.letter;
      if (letter) nouns.story.letter(letter);
      const told = nouns.attempt(() => measures.sum());
      if (!told) return null;
      nouns.story.require({
        things: [line, ...told.things],
        dimension: 0,
        misses(at) {
          const { x, y } = at(line).along;
          const slope = Number(told.at(at));
          return [(y - slope * x) / Math.hypot(1, slope)];
        },
      });
      return [line];
    },
  },
  // "Hai tia Ox, Oy không đối nhau": nor one upon the other
  mutual(say`không (?:phải là hai tia )?đối nhau${END}`, (one, other) =>
    isKind(one, "line") && isKind(other, "line")
      ? {
          things: [one, other],
          misses: () => [],
          holds: (at) => Math.abs(cross(at(one).along, at(other).along).z) > 0.3,
        }
      : null,
  ),
  // "Hai tia Ox và Oy đối nhau"
  mutual(say`(?:là hai tia )?đối nhau${END}`, (one, other) =>
    isKind(one, "line") && isKind(other, "line")
      ? { things: [one, other], dimension: 0, misses: (at) => lie.parts(add(at(one).along, at(other).along)) }
      : null,
  ),
  {
    // "P được chiếu vuông góc xuống BC, CA, AB. Ba hình chiếu lần lượt là D, E, F"
    word: say`(?:được chiếu(?: vuông góc)?|chiếu vuông góc) (?:xuống|lên|trên|với)${END}`,
    read({ nouns, subjects }) {
      const targets = subjects.every(isPoint) ? nouns.group(isStraight) : [];
      const feet = pairUp(subjects as readonly Point[], targets, make.footOf);
      if (feet) leavePoints(nouns.story, "foot", feet);
      return feet && subjects;
    },
  },
  {
    // "A và B đối xứng với nhau qua d"
    word: say`đối xứng (?:với )?nhau qua${END}`,
    read({ nouns, subjects: [one, other, more] }) {
      const mirror = nouns.one();
      if (!isPoint(one) || !isPoint(other) || more || !isKind(mirror, "point", "line", "plane")) return null;
      const [from, image] = one.isOpen ? [other, one] : [one, other];
      nouns.story.equate(image, make.imageOf(from, mirror));
      return [one, other];
    },
  },
  {
    word: say`đối xứng(?: (?:với|của))?${END}`,
    read({ nouns, subjects }) {
      const things = images(nouns);
      if (things?.length !== subjects.length) return null;
      for (const [i, image] of things.entries()) nouns.story.equate(subjects[i]!, image);
      return subjects;
    },
  },
];
