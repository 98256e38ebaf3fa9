/**
 * Where a statement says that lines meet lines or planes: "O là giao điểm của AC và BD", "SC cắt (ABD) tại I", "AB và CD cắt
 * nhau tại K", "{I} = SC ∩ (ABD)".
 *
 * One phrase may name several points: "I, J lần lượt là giao điểm của AB và CD, AD và BC", "MN cắt BC tại E, cắt CD tại F".
 */

import { NAME_END, splitPointLabels } from "../text/labels";
import {
  all,
  anyCase,
  before,
  cap,
  type Found,
  first,
  named,
  next,
  overlapsAnySpan,
  type Phrase,
  phrase,
} from "../text/phrase";
import { readCuts } from "./cuts";
import { EACH_TARGET, LINE, TARGET } from "./lines-and-planes";
import type { Sketch } from "./sketch";
import { LABEL_START, OF_SOLID_PATTERN, RESPECTIVELY_PATTERN, SEPARATOR } from "./words";

/** A line as `findLine` takes it, or a plane as `findPlane` does. */
export interface Target {
  readonly line?: string;
  readonly plane?: string;
}
export interface Meeting {
  /** Absent when the point gets no name. */
  readonly name?: string;
  readonly of: readonly [Target, Target];
}
interface MeetingPhrase {
  readonly meetings: readonly Meeting[];
  readonly text: string;
}

type Range = readonly [at: number, end: number];

// ---------------------------------------------------------------------------------------------------------------
// Forms

const LABEL = `[A-Z](?:['′]{1,2}|\\d)?${NAME_END}`;
const NAMES = named("names", `${LABEL}(?:${SEPARATOR}${LABEL}){0,5}`);
const HEAD = `(?:(?:${["gọi", "tìm", "xác định", "lấy"].map(cap).join("|")}) )?(?:các |hai )?(?:điểm )?`;
const MEETING = `(?:${cap("tập")} hợp )?(?:${cap("các")} )?${cap("giao")} điểm`;
const PAIRS_WORD =
  "(?:(?:các|từng|hai|ba|bốn|[234]) )?(?:cặp (?:(?:đường thẳng|cạnh|đoạn(?: thẳng)?)(?: và mặt phẳng)? )?)?(?:(?:sau|tương ứng)~:?~(?:là )?)?";
const BRACKETED = `\\(~${LINE}~(?:,|và)~${LINE}~\\)`;
/** "AB và CD, AD và BC", "(P) với SA, SB, SC" */
const OF =
  `(?:(?:của|giữa) )?${PAIRS_WORD}${named("targets", `(?:${TARGET}|${BRACKETED})(?:~(?:[,;∩]|và|(?:lần lượt )?với)~(?:của )?(?:${TARGET}|${BRACKETED})(?!~=| là (?:hình|tam|tứ))){0,11}`)}${OF_SOLID_PATTERN}` as const;

const WHILE_MOVING = `(?: khi (?:điểm )?${LABEL} (?:di động|chuyển động|thay đổi)[^.;]{0,40})?`;

/** "AC và BD cắt nhau tại O", "AA', BB', CC' kéo dài đồng quy tại S" */
const TOGETHER = phrase`(?:(?:Hai|${cap("kéo")} dài) )?(?<![A-Z'′\d])${named("targets", `${TARGET}(?:~,~${LINE}){0,3}~(?:và|,)~${TARGET}`)}(?: kéo dài)? (?:(?:cắt|giao) nhau|đồng quy) tại ${named("names", LABEL)}`;
/** Each with a word that it can't do without. */
const FORMS: readonly (readonly [word: string, form: Phrase<"names" | "targets">])[] = [
  // "Gọi O là giao điểm của AC và BD"
  ["iao điểm", phrase`${HEAD}${LABEL_START}${NAMES} ${RESPECTIVELY_PATTERN}là (?:các )?giao điểm ${OF}`],
  // "Tìm giao điểm E của SD và (BCF)"
  ["iao điểm", phrase`${MEETING} ${NAMES} ${RESPECTIVELY_PATTERN}${OF}${WHILE_MOVING}`],
  // "giao điểm của SD và (BCF) là E"
  ["iao điểm", phrase`${MEETING} ${OF}(?: ${RESPECTIVELY_PATTERN}(?:là|tại) (?:các )?(?:điểm )?${NAMES})?`],
  [" tại ", TOGETHER],
  // "{I} = SC ∩ (ABD)", "SC ∩ (ABD) = I"
  [
    "∩",
    phrase`(?<![\p{L}'′])\{?~${named("names", LABEL)}~\}?~=~${named("targets", `${TARGET}~∩~${TARGET}`)}`,
  ],
  ["∩", phrase`${named("targets", `${TARGET}~∩~${TARGET}`)}~=~\{?~${named("names", LABEL)}~\}?`],
  // "SA, SB lần lượt cắt (P) tại M, N"
  [
    "cắt ",
    phrase`${named("targets", `${LINE}(?:${SEPARATOR}${LINE}){1,5} ${RESPECTIVELY_PATTERN}cắt ${TARGET}`)} ${RESPECTIVELY_PATTERN}tại (?:các )?(?:điểm )?${NAMES}`,
  ],
];

/** "giao điểm Q của SB và" before "giao điểm R của SD với (MNP)" */
const ONE_BEFORE = phrase`${MEETING} ${named("name", LABEL)} của ${named("line", LINE)}~(?:,|và) $`;
/** "…, F của SD và (P)" after another one */
const ONE_MORE = phrase`~(?:[,;]~)?(?:và )?${named("name", LABEL)} của ${named("targets", `${TARGET} (?:và|với) ${TARGET}`)}`;

/** "Đường thẳng MN cắt …" */
const LINE_CUTS = phrase`(?<![A-Z'′\d])${named("line", LINE)}(?: kéo dài)?(?= (?:lần lượt )?(?:cắt|giao)(?!\p{L}))`;
/** Here the line only gives another one or a plane its direction. */
const NOT_CUTTING = anyCase`(?:(?:song song|vuông góc)(?: với)?|//|[∥⊥∩]|chứa|qua|(?:[A-Z]['′\d]?[A-Z]['′\d]?|\)) và)~$`;

// ---------------------------------------------------------------------------------------------------------------

/** Which two give each point; null when the list fits no way of reading. */
function pairUp(names: readonly string[], targets: readonly Target[]): Meeting[] | null {
  const [one, other, ...more] = targets;
  if (!one || !other) return null;
  if (more.length === 0 && names.length <= 1)
    return [{ ...(names[0] ? { name: names[0] } : {}), of: [one, other] }];
  if (names.length > 1 && targets.length === 2 * names.length)
    return names.map((name, i) => ({ name, of: [targets[2 * i]!, targets[2 * i + 1]!] }));
  if (names.length > 0 && targets.length !== names.length + 1) return null;
  // "SA, SB và (P)", "MN với (SAB), (SCD)", "MN với AB, AC"
  const [planes, lines] = [targets.filter(({ plane }) => plane), targets.filter(({ plane }) => !plane)];
  const shared = [planes, lines].find(({ length }) => length === 1)?.[0] ?? one;
  return targets
    .filter((target) => target !== shared)
    .map((target, i) => ({ ...(names[i] ? { name: names[i] } : {}), of: [shared, target] }));
}

const SPEAKS_OF_MEETING = phrase`[Gg]iao|cắt|∩`;

/** All meetings of a clause outside the ranges that are read already. */
export function readMeetings(text: string, sketch: Sketch, read: readonly Range[]): MeetingPhrase[] {
  if (!SPEAKS_OF_MEETING.test(text)) return [];
  const taken = [...read];
  const phrases: MeetingPhrase[] = [];
  const take = ({ at }: Found, end: number, meetings: readonly Meeting[]): void => {
    taken.push([at, end]);
    phrases.push({ meetings, text: text.slice(at, end) });
  };
  const isFree = ({ at, end }: Found) => !overlapsAnySpan(at, end, taken);

  for (const [word, form] of FORMS) {
    for (const found of text.includes(word) ? all(form, text) : []) {
      const [names, targets] = [splitPointLabels(found.names), all(EACH_TARGET, found.targets)];
      const meetings =
        form === TOGETHER
          ? targets.slice(1).map((other): Meeting => ({ name: names[0]!, of: [targets[0]!, other] }))
          : pairUp(names, targets);
      if (!meetings || !isFree(found)) continue;
      let end = found.end;
      const earlier = first(ONE_BEFORE, before(text, found.at));
      const [line] = all(EACH_TARGET, earlier?.line ?? "");
      if (earlier && line && meetings.length === 1)
        meetings.unshift({ name: earlier.name, of: [line, meetings[0]!.of[1]] });
      for (let more = next(ONE_MORE, text, end); more; more = next(ONE_MORE, text, end)) {
        meetings.push(...(pairUp(splitPointLabels(more.name), all(EACH_TARGET, more.targets)) ?? []));
        end = more.end;
      }
      take({ ...found, at: found.at - (earlier?.text.length ?? 0) }, end, meetings);
    }
  }
  for (const found of all(LINE_CUTS, text)) {
    if (!isFree(found) || NOT_CUTTING.test(before(text, found.at))) continue;
    const { cuts, end } = readCuts(text, found.end, sketch);
    const [line] = all(EACH_TARGET, found.line);
    const meetings = cuts.flatMap(({ point, ...target }): Meeting[] =>
      point && line ? [{ name: point.label, of: [line, target] }] : [],
    );
    if (meetings.length > 0) take(found, end, meetings);
  }
  return phrases;
}
