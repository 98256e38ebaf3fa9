/**
 * "Ferries A and B leave port P at noon. A steams on a bearing of 035° at 18 km/h … How far apart are they at 2 p.m.?": how far each has come
 * by then is worked out here.
 */
import { LABEL } from "./parts";
import { GO } from "./rows/row";

const TIME = "(?:at (noon|midday)|at the time (\\d+) o'clock(?: (\\d+))?)";
const PLACE = `(?:leaves?|sets? (?:off|out|sail)|starts?|departs?)(?: from)? (?:[a-z]+ ){0,4}(${LABEL})(?![A-Za-z])`;
const LEAVES = new RegExp(`${PLACE}(?:(?! at )[^.])* ${TIME}`, "u");
const LATER =
  /(?<!\p{L})(?:after|in) (\d+(?:\.\d+)?) (hours?|minutes?)|(\d+(?:\.\d+)?) (hours?|minutes?) later/u;
const SPEED = /(?:at|with) (?:an? |the )?(?:(?:steady |average )?speed (?:of )?)?(\d+(?:\.\d+)?) km\/h/u;
const COURSE = /toward \S+?°[EW]|(?:due )?(?:north|south|east|west)(?:-?(?:east|west))?/u;
/** One of those who left, with what is told of it up to the next one */
const TRAVELLER = new RegExp(
  `(?<![A-Za-z])(?:(?:the |an? )?(?:(?!(?:and|while) )[a-z]+ )?)(${LABEL})(?: (?:${GO}|heads|steams))? (?=[^.]*km/h)(?:(?!(?:,| and| while) (?:the )?(?:[a-z]+ )?${LABEL} )[^.])+`,
  "gu",
);

const TOGETHER =
  /(?<!\p{L})(?:at the same (?:time|moment)|simultaneously|together|from the same|(?:two|both) \p{L}+ (?:leave|set|start|depart))(?!\p{L})/iu;

const hoursAt = (noon?: string, hour?: string, minute?: string): number =>
  noon ? 12 : Number(hour) + Number(minute ?? 0) / 60;

/** From the departure to the last time told */
function durationIn(text: string, [, , ...start]: readonly string[]): number | undefined {
  const [, span, unit, later, unitLater] = text.match(LATER) ?? [];
  if (span ?? later) return Number(span ?? later) / ((unit ?? unitLater)!.startsWith("minute") ? 60 : 1);
  const [, ...end] = [...text.matchAll(new RegExp(TIME, "gu"))].at(-1) ?? [];
  const hours = hoursAt(...end) - hoursAt(...start);
  return hours > 0 ? hours : undefined;
}

const NAMED = new RegExp(`(?<![\\p{L}°])${LABEL}(?![\\p{L}\\d])`, "u");
/** "One flies due north at 1000 km/h and another due west at 1200 km/h": two courses with their speeds, and nobody has a name */
function tellNameless(text: string, hours: number): string {
  const clauses = text.split(/[.;,]\s|(?<!\p{L})(?:and|while)(?!\p{L})(?=[^.]*km\/h)/u);
  const ways = clauses.flatMap((clause) => {
    const [speed, course] = [clause.match(SPEED)?.[1], clause.match(COURSE)?.[0]];
    return speed && course ? [`${Number((Number(speed) * hours).toFixed(4))} km from O ${course}`] : [];
  });
  return ways.length === 2 ? `A is ${ways[0]}. B is ${ways[1]}. Find AB.` : text;
}

/** "Ship A sails 20 km toward N40°E": there it is from now on. */
const SAILED = new RegExp(
  `(?<!\\p{L})(?:[Tt]he )?[A-Za-z][a-z]+ (${LABEL}) (?:${GO}|heads|steams) (\\d+(?:\\.\\d+)? km) (toward \\S+?°[EW]|(?:due )?(?:north|south|east|west))(?! (?:to|until))`,
  "gu",
);

export function tellVoyages(text: string): string {
  const [, place] = TOGETHER.test(text) ? (text.match(new RegExp(PLACE, "u")) ?? []) : [];
  const sailed = place ? text.replace(SAILED, `$1 is $2 from ${place} $3`) : text;
  return sailed === text ? tellBySpeed(text) : sailed;
}

function tellBySpeed(text: string): string {
  const start = text.match(LEAVES);
  const span = text.match(LATER) && durationIn(text, []);
  if (span && !NAMED.test(text) && TOGETHER.test(text)) return tellNameless(text, span);
  const hours = start && durationIn(text, start);
  if (!start || !hours) return text;
  return text.replace(TRAVELLER, (told: string, who: string) => {
    const [speed, course] = [told.match(SPEED)?.[1], told.match(COURSE)?.[0]];
    if (!speed || !course || who === start[1]) return told;
    return `${who} is ${Number((Number(speed) * hours).toFixed(4))} km from ${start[1]} ${course}`;
  });
}
