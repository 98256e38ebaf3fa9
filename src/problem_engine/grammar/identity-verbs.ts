/** What a thing is, or is the same as. */

import { isRim } from "../story/bodies";
import { MARK } from "../story/data";
import * as make from "../story/formulas";
import * as lie from "../story/relations";
import type { Story } from "../story/story";
import { areOne, isKind, isPoint, type Point, pointsIn, type Thing } from "../story/things";
import { phrase } from "../text/phrase";
import { END, LABEL, said, say, words } from "../text/say";
import { endsAs } from "./common-ways";
import { locusOf } from "./loci";
import { meetAt } from "./meeting-verbs";
import type { NounReader } from "./nouns";
import { notAlike } from "./position-verbs";
import { endsOf, readBody, tieAxis } from "./round-bodies";
import { IN_TURN, relates, type Verb } from "./verb";
import { lies } from "./verb-words";
import { AND } from "./words";

const DATA_AHEAD = phrase`${MARK}`;
/** "AD, BE lần lượt là (các) đường cao và đường trung tuyến" */
const CEVIAN = words("(?:đường |tia )?(?:cao|trung tuyến|phân giác(?: trong| ngoài)?)");
const SEVERAL = say`(?:các|hai)${END}`;
const EACH_ANOTHER = say`(?:(?:các|hai) )?${CEVIAN}(?:,| và) ${CEVIAN}${END}`;

/** Middles that several segments or triangles may have in common */
const SHARED = /^(?:midpoint|centroid|orthocentre|circumcentre|incentre)$/;

const ROLE = "vectơ chỉ phương|vectơ pháp tuyến|vtcp|vtpt";

/** "(P) có vectơ pháp tuyến n", "n là một vectơ pháp tuyến của (P)" */
const DIRECTIONS: readonly Verb[] = [
  {
    word: say`(?:có |với )?(?:một )?${said("role", ROLE)}(?: là| bằng)?${END}`,
    read: ({ nouns, subjects }, { role }) =>
      direct(nouns, subjects[0], anyVector(nouns), role) ? subjects : null,
  },
  {
    // "Đường thẳng đi qua A theo phương của vectơ (1; 1; -1)"
    word: say`(?:theo|có|cùng) (?:phương|hướng|chiều)(?: (?:là|của|với|theo)(?= (?:vectơ|⟨|[a-z]\d? ⟨)))?${END}(?= (?:vectơ|⟨))`,
    read: ({ nouns, subjects }) =>
      isKind(subjects[0], "line") && direct(nouns, subjects[0], anyVector(nouns), "chỉ phương")
        ? subjects
        : null,
  },
  {
    word: say`là (?:một )?${said("role", ROLE)} của${END}`,
    read: ({ nouns, subjects }, { role }) => {
      const thing = nouns.one();
      return direct(nouns, thing, subjects[0], role) ? [thing!] : null;
    },
  },
];

/** A line goes along its "vectơ chỉ phương", and a plane across its "vectơ pháp tuyến"; so does a line in the plane. */
function direct({ story }: NounReader, thing?: Thing | null, vector?: Thing | null, role = ""): boolean {
  const isAcross = /pháp|pt/i.test(role);
  const isFit = isKind(thing, "plane") ? isAcross : isKind(thing, "line") && (!isAcross || story.isFlat);
  if (!role || !isFit || !isKind(vector, "vector")) return false;
  story.require((isAcross ? lie.perpendicular : lie.parallel)(vector, thing as Thing<"line" | "plane">));
  story.direct(vector);
  return true;
}

const anyVector = (nouns: NounReader): Thing | null => nouns.vector() ?? unnamedVector(nouns);

function unnamedVector(nouns: NounReader): Thing<"vector"> | null {
  if (!nouns.cursor.see(DATA_AHEAD)) return null;
  const vector = nouns.story.new("vector");
  nouns.takeData(vector);
  return vector;
}

const UNDER_ANGLE = say`dưới (?:một )?góc${END}`;
const RIGHT = say`vuông${END}`;

const IN_PARTS = say`
  (?:ra )?thành${END}(?: (?:hai|ba|các|2|3) (?:đoạn(?: thẳng)?|phần)${END}(?! (?:bằng|có|tỉ|tỷ)))?
    (?: (?:là|dài|lần lượt là)${END})?(?= ?(?:[A-Z,.;(]|sao cho|mà|bởi|tại|$))
`;
const A_LINE = say`(?:một )?(?:đoạn|đường|tia)(?: thẳng)?${END}(?= (?:cắt|song song|vuông góc|tiếp xúc|đi qua)${END})`;
const byAge = ({ things }: Story, points: readonly Point[]) =>
  points.toSorted((one, other) => things.indexOf(one) - things.indexOf(other));
const isTied = ({ conditions, shapes }: Story, point: Point): boolean =>
  conditions.some(({ things }) => things.includes(point)) ||
  shapes.some(({ corners }) => corners.includes(point));
/** Of a ball */
const isMiddle = ({ things, centre }: Story, one: Thing) =>
  isPoint(one) && things.some((ball) => isKind(ball, "sphere") && areOne(centre(ball), one));
function identify(nouns: NounReader, subject: Thing, thing: Thing): void {
  const { story } = nouns;
  const common = thing.formula?.how === "common" ? endsAs(subject, thing) : null;
  const [from, end] = thing.formula?.how === "drawn" ? thing.formula.parts : [];
  const parts = subject.formula?.parts ?? [];
  // "Tia ON là tia đối của tia OM", "… của tia phân giác của góc AOB"
  const [first] = thing.formula?.parts ?? [];
  const { parts: behind = [] } = (isKind(first, "line") ? first : thing).formula ?? {};
  const onward = thing.reach === "ray" ? parts.filter((part) => !behind.includes(part)) : [];
  if (story.isPlane && isPoint(onward[0]) && onward.length === 1 && subject.formula?.how === "through") {
    story.require(lie.on(onward[0], thing));
    return;
  }
  // "EF là đoạn nối trung điểm của AD và BC", "Dây chung của (O) và (I) là AB"
  const ends = [subject, thing].map(pointsIn);
  const isNameless = (both: readonly Point[]) => both.length === 2 && both.every(({ name }) => !name);
  // "SO là trục của hình nón", "AD là chiều cao" of a cylinder with the generator AD
  const isAxis = (body: Thing<"body">) =>
    ends.some((both) => isNameless(both) && endsOf(story, body).every((end) => both.includes(end)));
  const body = story.bodies.find(isAxis);
  const own = ends.find((both) => both.length === 2 && !isNameless(both));
  if (body && own && tieAxis(story, body, own)) return;
  const [mine, theirs] = ends as [readonly Point[], readonly Point[]];
  // "Hình chiếu của AB trên BC là BH": B is its own foot.
  const isOwnFoot =
    subject.formula?.how === "through" && mine.some((end) => !end.name && end.formula?.how === "foot");
  if (!story.hasAxes && (ends.some(isNameless) || isOwnFoot) && ends.every(({ length }) => length === 2)) {
    const isTurned = mine.some((end, i) => end === theirs[1 - i]);
    for (const [i, end] of mine.entries()) story.equate(end, theirs[isTurned ? 1 - i : i]!);
    return;
  }
  // "Ox là đường trung trực của MA": A mirrors M.
  const [kept, image] = thing.formula?.how === "halving" && !subject.isOpen ? byAge(story, ends[1]!) : [];
  if (story.isPlane && image?.isOpen && isKind(subject, "line") && !isTied(story, image)) {
    story.equate(image, make.imageOf(kept!, subject));
    return;
  }
  const [corner, foot] = subject.formula?.how === "drawn" ? parts : [];
  const other = parts.find((part) => part !== from);
  // "Đường cao vẽ từ C là CH", "đường vuông góc chung của AB và SC là MN"
  if (/^(?:drawn|common)$/.test(subject.formula?.how ?? "") && thing.formula?.how === "through")
    identify(nouns, thing, subject);
  else if (common) story.require(common);
  // "AD là đường phân giác của góc A"
  else if (end && other && parts.includes(from!)) story.equate(other, end);
  else story.equate(subject, thing);
  // "hai phân giác của góc B và C lần lượt là BD: ⟨1⟩ và CE: ⟨2⟩"
  const named = isKind(thing, "line") && thing.formula?.how === "same" ? nouns.points(thing.name) : [];
  const far = named.find((point) => point !== corner);
  if (foot && far && named.length === 2 && named.includes(corner as Point)) story.equate(far, foot);
}

const DEALT = /(?:lần lượt|theo thứ tự|tương ứng)\s+là\s*$/iu;

export const IDENTITY_VERBS: readonly Verb[] = [
  {
    // "BH và CM lần lượt có phương trình ⟨0⟩ và ⟨1⟩"
    word: say`(?:lần lượt )?(?:(?:có |với )?phương trình(?: lần lượt)?(?: là)?|là)${END}(?= ⟨)`,
    read({ nouns, subjects }) {
      if (!subjects.every((subject) => isKind(subject, "line", "plane", "circle", "conic"))) return null;
      const areTold = subjects.every((subject, i) => {
        if (i > 0) nouns.take(AND);
        return nouns.takeData(subject);
      });
      return areTold ? subjects : null;
    },
  },
  ...DIRECTIONS,
  {
    // "(O là gốc tọa độ)"
    word: say`(?:là|trùng(?: với)?) gốc(?: tọa độ)?${END}(?: O${END}|(?! ${LABEL}${END}))`,
    read({ nouns: { story }, subjects: [point, more] }) {
      if (!story.hasAxes || !isPoint(point) || more) return null;
      story.equate(point, story.get("point", "O"));
      return [point];
    },
  },
  {
    // "M nhìn đoạn AB dưới một góc vuông"
    word: say`(?:luôn )?(?:${said("passive", "được nhìn từ")}|nhìn)${END}(?: (?:đoạn(?: thẳng)?|điểm|tâm)${END}(?! nối))?`,
    read({ nouns, measures, subjects }, { passive }) {
      // "Dây AB được nhìn từ O dưới góc 90°"
      const points = passive ? [nouns.one()] : subjects;
      const [[a, b] = nouns.group(isPoint, 2)] = passive ? [pointsIn(subjects[0])] : nouns.segments();
      if (!points.every(isPoint) || !a || !b || !nouns.take(UNDER_ANGLE)) return null;
      const told = nouns.take(RIGHT) ? null : nouns.attempt(() => measures.sum());
      for (const point of points) nouns.story.require(lie.seen(point, [a, b], told));
      return subjects;
    },
  },
  {
    word: say`
      (?:chính )?(?:là|trùng(?: với)?)${END}
      |≡
      |(?:ta )?(?:thu )?được${END}(?= (?:một )?(?:(?:điểm )?[A-Z]|đoạn|đường|tia))
    `,
    read({ nouns, subjects, isInTurn }, { text = "" }) {
      const before = nouns.cursor.text.slice(0, nouns.cursor.at);
      // "Nối A với E, ta được đoạn thẳng cắt BD tại F"
      if (nouns.story.isPlane && subjects.every((one) => isKind(one, "line")) && nouns.take(A_LINE))
        return subjects;
      // "K là chân đường cao MK"
      const [point, more] = subjects;
      if (isPoint(point) && !more && nouns.story.isPlane && nouns.attempt(() => nouns.one() === point))
        return subjects;
      nouns.take(IN_TURN);
      const ends = subjects.map(pointsIn);
      const areApart = nouns.story.isPlane && subjects.length > 1 && nouns.cursor.see(EACH_ANOTHER);
      const isOwnRole = (line: Thing, i: number) => {
        [nouns.wanted, nouns.drawn] = [1, [ends[i]!]];
        const thing = i === 0 || nouns.take(AND) ? nouns.one() : null;
        if (thing) identify(nouns, line, thing);
        return thing !== null;
      };
      const each = areApart
        ? nouns.attempt(() => (nouns.take(SEVERAL) || true) && subjects.every(isOwnRole))
        : null;
      [nouns.wanted, nouns.drawn] = [0, []];
      if (each) return subjects;
      [nouns.wanted, nouns.defined] = [subjects.length, subjects];
      nouns.drawn = !nouns.story.hasAxes && ends.every(({ length }) => length === 2) ? ends : [];
      // "A, B là các tiếp điểm, A có …" tells more of A.
      const things = nouns.group((thing) => !isPoint(thing) || !subjects.includes(thing), subjects.length);
      [nouns.wanted, nouns.drawn, nouns.defined] = [0, [], []];
      // "A(1; 2; 3), M(3; 2; 1) là trung điểm của AB" speaks of M alone.
      // "Vị trí đầu tiên và cuối cùng trên màn hình ra đa lần lượt là E và F": the radar is neither.
      const areDealt = nouns.story.hasAxes && (isInTurn || DEALT.test(before));
      if (areDealt && (subjects.length === 1 || things.length !== subjects.length)) return null;
      const named = things.length === 1 ? subjects.slice(-1) : subjects;
      // "I là trung điểm của AB và CD"
      const isShared = nouns.story.isPlane && named.length === 1 && things.length > 1;
      if (isShared && things.every(({ formula }) => SHARED.test(formula?.how ?? ""))) {
        for (const thing of things) nouns.story.equate(named[0]!, thing);
        const [one, other] = things.map((thing) =>
          nouns.story.line(...(thing.formula!.parts as [Point, Point])),
        );
        if (one !== other) nouns.story.choose(notAlike(one!, other!));
        return named;
      }
      // "Trọng tâm của tam giác có các đỉnh ⟨0⟩, ⟨1⟩, ⟨2⟩ là G": no corner is.
      const isOther = subjects.length > named.length && named.some((one) => isPoint(one) && !one.name);
      if (things.length !== named.length || isOther) return null;
      if (things.some(({ kind }, i) => kind !== named[i]!.kind)) return null;
      // "Điểm cao nhất của đoạn nối A ⟨0⟩ với B ⟨1⟩ là điểm M": nobody has understood what M is, but it isn't B.
      const isTold = (one: Thing) => isPoint(one) && one.name !== "" && nouns.story.told.includes(one);
      if (/là/i.test(text) && named.some(isTold) && things.some((one) => one.name && one.isOpen)) return null;
      // "Gốc O là một ga, ga kia ở B ⟨0⟩": that is what stands there, and not B.
      const isPlaced = (one: Thing) => isPoint(one) && one.name !== "" && !one.isOpen;
      if (
        nouns.story.hasAxes &&
        things.every((one, i) => one !== named[i] && [one, named[i]!].every(isPlaced))
      )
        return named;
      for (const [i, thing] of things.entries()) identify(nouns, named[i]!, thing);
      // "Mặt nước là dây AB, nằm phía dưới tâm O": AB does.
      return nouns.story.isPlane ? named.map((one, i) => (one.data ? things[i]! : one)) : named;
    },
  },
  // "đầu A chạm đường tròn đáy (O)", but "đường tròn tâm I ⟨0⟩ chạm hai trục" tells nothing more of I.
  relates(say`(?:chạm|tựa|tì)(?: vào| tới| lên)?${END}`, (one, other) =>
    isPoint(one) && one.isOpen ? lies(one, other) : null,
  ),
  // "AB đặt chéo trong hình trụ"
  {
    word: say`
      (?:(?:được )?(?:đặt|nằm|để|gác) )?(?:chéo |nghiêng )?(?:ở )?(?:bên )?trong${END}
        (?= (?:hình|khối) (?:nón|trụ)${END})
    `,
    read: ({ nouns, subjects }) =>
      subjects.every((one) => isKind(one, "line", "body", "sphere") || isMiddle(nouns.story, one)) &&
      readBody(nouns)
        ? subjects
        : null,
  },
  {
    // "BC là một cạnh của tam giác nhọn ABC"
    word: say`là (?:một )?(?:cạnh|đường chéo) (?:chung )?của${END}(?= [^.;,A-Z]{4,24} (?:${LABEL}){3,6}${END})`,
    read: ({ nouns, subjects }) => (nouns.figures().length > 0 ? subjects : null),
  },
  {
    // "M cách A xa gấp đôi cách B. Chứng minh M luôn nằm trên một đường tròn"
    word: say`(?:(?:nằm|chạy|di chuyển|ở) )?(?:trên|thuộc) (?:cùng )?một (?:đường (?:tròn|thẳng)|mặt (?:cầu|phẳng))${END}`,
    read({ nouns: { story }, subjects: [point, more] }) {
      const own = story.conditions.filter(({ things }) => things.includes(point!));
      const place = story.hasAxes && isPoint(point) && !more && own.length > 0 ? locusOf(point, own) : null;
      if (!place) return null;
      story.require(lie.on(point!, story.add(place)));
      story.mention(place);
      return [place];
    },
  },
  // "A, B, M xác định đường tròn (O)"
  relates(say`xác định${END}(?= (?:đường (?:tròn|thẳng)|mặt phẳng)${END})`, (one, other) =>
    isPoint(one) ? lies(one, other) : null,
  ),
  // "M là một điểm của đường tròn"
  relates(
    say`là (?:(?:một|các|hai|ba|bốn) )?điểm (?:(?:bất kì|bất kỳ|tùy ý|nào đó) )?của${END}(?= (?:mặt cầu|đường tròn|\())`,
    lies,
  ),
  // "hai điểm M, N của đường tròn (O)", but not "dây AB vuông góc với OI tại I của (O)"
  relates(say`(?<!tại ${LABEL} )của${END}(?= (?:nửa )?(?:đường tròn${END}|\())`, (one, other) =>
    isPoint(one) && one.name && isKind(other, "circle") && other.isFlat ? lies(one, other) : null,
  ),
  // "Ba điểm A, B, C của mặt cầu (tạo thành một tam giác đều)"
  relates(
    say`(?<=(?<!(?:giao|tiếp|trung) )điểm (?:${LABEL}(?:,|,? và)? ){1,4})của${END}(?= (?:mặt cầu|(?:đường tròn|mép|vành|viền) ))`,
    (one, other) =>
      isPoint(one) && one.name && (isRim(other) || isKind(other, "sphere")) ? lies(one, other) : null,
  ),
  // "H là điểm thuộc d"
  {
    word: say`
      là (?:một |các |những |${said("count", "hai|ba|bốn")} )?(?:
          ${said("point", "(?:điểm|đỉnh(?= (?:nằm|ở|thuộc|có (?:hoành|tung) độ))|(?:tiếp|giao) điểm(?! (?:của|giữa|thứ|còn|chung))|vị trí)")}
          |đường thẳng
          |tia
          |mặt phẳng
          |mặt cầu
        )${END}(?! ${LABEL}${END})
    `,
    read({ nouns, subjects }, { point = "", count = "" }) {
      if ((point !== "") !== subjects.every(isPoint)) return null;
      // "B là hai điểm": somebody has lost the other.
      if (point && count && subjects.length === 1) return null;
      // "Tìm các giao điểm của (P) và d, gọi A là giao điểm có hoành độ âm": A lies on both.
      const curves =
        nouns.story.hasAxes && /giao/i.test(point) ? nouns.lastTwo((one) => !isPoint(one)) : null;
      for (const subject of subjects)
        for (const curve of curves ?? []) nouns.story.require(lie.on(subject, curve));
      return subjects;
    },
  },
  // "M chia đoạn AB thành hai đoạn MA = 2, MB = 4", "phân giác BE chia AC thành AE = 3 và EC = 4"
  {
    word: say`(?:chia|cắt)${END}(?=[^.;=]{2,40} thành${END})`,
    read(context) {
      const { nouns, subjects } = context;
      const [side] = nouns.group((thing) => isKind(thing, "line"), 1);
      const ends = side ? pointsIn(side) : [];
      if (ends.length < 2 || !nouns.take(IN_PARTS)) return null;
      if (nouns.attempt(() => meetAt(context, [side!]))) return subjects;
      const whole = make.segmentBetween(ends[0]!, ends[1]!);
      for (const point of subjects.filter(isPoint)) nouns.story.require(lie.on(point, whole));
      // "Đường cao ứng với cạnh huyền chia cạnh ấy thành …": where it ends has no name yet.
      const isKnown = (one: Thing) => isPoint(one) || pointsIn(one).filter(({ name }) => name).length > 1;
      return subjects.every(isKnown) ? subjects : null;
    },
  },
];
