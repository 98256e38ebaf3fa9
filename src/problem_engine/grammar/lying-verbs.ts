/** What lies on, in or around something else. */

import { isRim } from "../story/bodies";
import * as make from "../story/formulas";
import * as lie from "../story/relations";
import { isKind, isPoint, isRound, type Lookup, pointsIn, type Thing } from "../story/things";
import { END, LABEL, said, say, words } from "../text/say";
import { excircle, roundAbout } from "./circles";
import { FIT, fits, holdsBalls, liesOnTop } from "./fitted-solids";
import { readBody } from "./round-bodies";
import { relates, type Verb } from "./verb";
import { lies } from "./verb-words";

/** "và trên cạnh BC điểm F", "trên d có một điểm": that is, not what came before. */
const TAKES = words(
  ` (?:\\p{Ll}+ ){0,2}[A-Z]'?[A-Z]'? (?:một )?điểm [A-Z]| [^.;,]{1,30} (?:lấy|có) (?:(?:một|hai|các) )?(?:điểm|đường thẳng)${END}`,
);

/** So far from the centre, in radii, a chord is clearly no diameter. */
const SHORT = 0.15;

export const LYING_VERBS: readonly Verb[] = [
  {
    // "(tấm tôn hình nửa đường tròn) cắt ra hình chữ nhật MNPQ có MN nằm trên đường kính": through its centre
    word: say`(?:nằm )?(?:trên|thuộc) đường kính${END}(?! (?:của )?[A-Z(])`,
    read({ nouns, story, subjects }) {
      const round = story.isPlane ? nouns.lastRound() : null;
      const [one, other] = subjects;
      const line = isKind(one, "line") ? one : isPoint(one) && isPoint(other) ? story.line(one, other) : null;
      if (!isRound(round) || !line) return null;
      story.require(lie.on(story.centre(round), line)!);
      return subjects;
    },
  },
  {
    // "AB, AD lần lượt nằm trên Ox, Oy"
    word: say`(?:nằm trên|(?:trên|thuộc|(?:nằm )?dọc theo|chứa)${END}(?! [^.;]{1,40} (?:vẽ(?! từ)|lấy)${END}))${END}(?!${TAKES})`,
    read({ nouns, subjects }) {
      const isLine = (thing: Thing) => isKind(thing, "line");
      // "Đặt thanh CD trên miệng giếng": both of its ends
      const ends = !nouns.story.hasAxes && subjects.every(isLine) ? subjects.map(pointsIn) : [[]];
      const rim = ends.every(({ length }) => length === 2) ? nouns.oneOf(["circle"]) : null;
      // "dây SM xuống điểm M trên đường tròn đáy": not the apex
      const loose = ends.flat().filter((end) => end.isOpen);
      for (const end of rim ? (loose.length > 0 ? loose : ends.flat()) : [])
        nouns.story.require(lie.on(end, rim!));
      if (rim) return subjects;
      const lines = subjects.every(isLine) ? nouns.group(isLine, subjects.length) : [];
      // "… vẽ đường thẳng d, trên d có một điểm": d doesn't lie on itself.
      if (lines.length !== subjects.length || lines.some((line) => subjects.includes(line))) return null;
      for (const [i, line] of lines.entries()) nouns.story.equate(subjects[i]!, line);
      return subjects;
    },
  },
  {
    // "Ba chân SA, SB, SC của giá đỡ đặt trên mặt đất": so do their lower ends
    word: say`(?:được )?(?:đặt|chống|đứng|tì|tựa|chạm|cắm|dựng)(?: (?:vững|chắc))? (?:trên|lên|xuống)${END}`,
    read({ nouns, story, subjects }) {
      const legs = story.isSpace ? subjects.map(pointsIn) : [];
      const [first = [], ...others] = legs;
      const top = first.find((end) => others.length > 0 && others.every((ends) => ends.includes(end)));
      const ground = top && nouns.oneOf(["plane"]);
      for (const end of ground ? legs.flat() : []) if (end !== top) story.require(lie.on(end, ground!));
      return ground ? subjects : null;
    },
  },
  relates(
    say`
      (?:
          (?:di chuyển|chuyển động|bay|đi|chạy) (?:(?:thẳng|đều) ){0,2}(?:trên|theo|dọc theo)
          |(?:nằm |ở |lấy )?(?:trên|thuộc|trong)
          |ở(?= (?:(?:hai )?(?:mặt |đường tròn )?đáy|miệng|bờ)${END})
          |(?:được )?(?:gắn|treo|buộc|đặt|đóng|cắm|ghim|dán|đậu|đứng|khoan|chấm) (?:vào|lên|trên|ở)
        )${END}(?! vectơ| hướng(?! đi| bay)| (?:\p{Ll}+ ){0,2}(?:[a-z]|\(?[A-Z][^ ]{0,5}) (?:một|hai|ba) điểm| (?:cạnh |tia |đoạn )?${LABEL}${LABEL} là ${LABEL}${END}|${TAKES})
      |∈
      |⊂
    `,
    lies,
  ),
  holdsBalls,
  liesOnTop,
  fits,
  {
    // "đường tròn đáy tâm O đường kính AB của một hình trụ"
    word: say`của${END}(?= (?:một )?(?:hình|khối) (?:nón|trụ)${END})`,
    read: ({ nouns, subjects }) => (subjects.every(isRim) && readBody(nouns) ? subjects : null),
  },
  {
    // "(S) ngoại tiếp tứ diện ABCD"
    word: say`(?:${said("side", "ngoại|nội")} tiếp(?: của)?|${FIT})${END}(?! (?:đường tròn|\([A-Z]['\d]?\)))`,
    read({ nouns, subjects }, { side }) {
      const [round] = subjects;
      const figures = isRound(round) ? roundAbout(round.kind, !/ngoại/i.test(side ?? ""))(nouns) : [];
      if (figures.length === 0 || (nouns.story.isSpace && figures.length !== subjects.length)) return null;
      // "hai đường tròn đáy ngoại tiếp hai tam giác ABC và A'B'C'"
      for (const [i, figure] of figures.entries()) if (subjects[i]) nouns.story.equate(subjects[i], figure);
      return subjects;
    },
  },
  {
    // "(J) bàng tiếp góc A của tam giác ABC"
    word: say`bàng tiếp(?: trong)?${END}`,
    read({ nouns, subjects }) {
      const circle = subjects.length === 1 && isKind(subjects[0], "circle") ? excircle(nouns)?.[0] : null;
      if (!circle) return null;
      nouns.story.equate(subjects[0]!, circle);
      return subjects;
    },
  },
  {
    // "Đoạn nối A và B là một đường kính của (C)"
    word: say`là (?:một )?đường kính(?: của)?${END}`,
    read({ nouns, subjects: [line, more] }) {
      const [a, b] = pointsIn(line);
      const round = !more && a && b ? (nouns.oneOf(["circle", "sphere"]) ?? nouns.lastRound()) : null;
      if (!round) return null;
      nouns.story.equate(nouns.story.centre(round), make.midpoint(a!, b!));
      nouns.story.require(lie.on(a!, round));
      return [round];
    },
  },
  {
    // "M nằm trên đoạn AB nhưng không phải trung điểm"
    word: say`
      (?:(?:nhưng|mà) )?(?:khác|không (?:phải(?: là)?|là|trùng(?: với)?)) trung điểm
        (?: của (?:nó|(?:(?:đoạn|cạnh)(?: thẳng)? )?${LABEL}${LABEL}))?${END}
    `,
    read({ nouns: { story }, subjects: [point, more] }) {
      const ends = isPoint(point) && !more ? story.holdersOf(point).map(pointsIn) : [];
      const [a, b] = ends.find(({ length }) => length === 2) ?? [];
      if (!isPoint(point) || !a || !b) return null;
      const gaps = (at: Lookup) => lie.gapBetween(point, a, at) - lie.gapBetween(point, b, at);
      story.choose({
        things: [point, a, b],
        holds: (at) => Math.abs(gaps(at)) > SHORT * lie.gapBetween(a, b, at),
      });
      return [point];
    },
  },
  {
    // "dây AB khác đường kính"
    word: say`(?:khác|không (?:phải )?(?:là )?) ?(?:một )?đường kính${END}`,
    read({ nouns, subjects }) {
      const round = nouns.lastRound();
      const isShort = (line: Thing) => ({
        things: [line, round!],
        holds: (at: Lookup) => lie.gapBetween(line, round!, at) > SHORT * at(round!).radius,
      });
      if (!round || !subjects.every((one) => isKind(one, "line"))) return null;
      for (const line of subjects) nouns.story.choose(isShort(line));
      return subjects;
    },
  },
  {
    // "Qua M vẽ dây EF ngắn nhất"
    word: say`(?:là |có độ dài )?${said("most", "(?:ngắn|nhỏ|bé|dài|lớn) nhất")}${END}`,
    read({ nouns, story, subjects: [chord, more] }, { most = "" }) {
      const round = isKind(chord, "line") && !more && story.isFlat ? nouns.lastRound() : null;
      const isInside = (point: Thing | undefined) => isPoint(point) && !chord?.formula?.parts.includes(point);
      const held = story.conditions.find(({ things, holder }) => holder === chord && things.some(isInside));
      const inside = held?.things.find(isInside);
      if (!isKind(chord, "line") || !round || !isPoint(inside)) return null;
      const centre = story.centre(round);
      const isLong = /^[dl]/i.test(most);
      story.require(
        isLong ? lie.on(centre, chord) : lie.perpendicular(chord, make.lineThrough(centre, inside)),
      );
      return [chord];
    },
  },
];
