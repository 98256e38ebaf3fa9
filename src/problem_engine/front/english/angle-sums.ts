/** Sizes of angles that no drawing measures are worked out here. */
import { onOneLine } from "../../text/phrase";

/** Larger than a half turn: the figure shows the rest of the whole one. */
const REFLEX = /(?:the )?reflex (angle [A-Z]{3}) (?:is|=)(?: equal to)? (\d+(?:\.\d+)?)°/g;
/** Of a known sum (round a point, in a right angle), told in x */
const SUM = /(?:angle [A-Z]{3} \+ )+angle [A-Z]{3} = (\d+)°/;
const TERM = "(?:= |is )(an? right angle|(?:[-+] ?|\\d+(?:\\.\\d+)?|[x-z](?![a-z])|[ °])+(?<! ))";

export const solveAngles = (text: string): string =>
  solveSum(
    tellClock(text).replace(REFLEX, (_, angle: string, size: string) => `${angle} = ${360 - Number(size)}°`),
  );

/** "The hands OA and OB of a clock are 6 cm and 9 cm long … at four o'clock" */
const HANDS = new RegExp(
  onOneLine(String.raw`
      (?:the )?(?:hour and minute )?hands ([A-Z])([A-Z]) and \1([A-Z]) of (?:an?|the) clock are (?:long )?
        (\d\S*(?: [cm]?m)?) and (\d\S*(?: [cm]?m)?)(?: long)?(?=.*at the time (\d+) o'clock(?: (\d+))?)
    `),
  "gs",
);
const tellClock = (text: string): string =>
  text.replace(HANDS, (_, O: string, A: string, B: string, ...told: string[]) => {
    const [one, other, hours, minutes] = told;
    const turn = Math.abs(30 * Number(hours) - 5.5 * Number(minutes ?? 0)) % 360;
    return `angle ${A}${O}${B} = ${Math.min(turn, 360 - turn)}°, ${O}${A} = ${one}, ${O}${B} = ${other}`;
  });

function solveSum(text: string): string {
  const [sum, total] = text.match(SUM) ?? [];
  const angles = sum?.match(/[A-Z]{3}/g);
  if (!sum || !angles) return text;
  const others = text.replace(sum, "");
  const told = angles.map((name) =>
    others.match(new RegExp(`angle (?:${name}|${[...name].reverse().join("")}) ${TERM}`)),
  );
  let slope = 0;
  let rest = Number(total);
  const lines = told.map((match) => {
    const line = match?.[1] && readLine(match[1]);
    if (!line) return undefined;
    slope += line.slope;
    rest -= line.constant;
    return line;
  });
  if (!slope || lines.includes(undefined)) return text;
  return told.reduce((solved, match, at) => {
    const line = lines[at];
    if (!match?.[1] || !line) return solved;
    const size = Math.round((line.slope * rest * 1000) / slope + line.constant * 1000) / 1000;
    return solved.replace(match[0], match[0].replace(match[1], `${size}°`).replace("is ", "= "));
  }, text);
}

function readLine(term: string): { slope: number; constant: number } | undefined {
  if (term.endsWith("right angle")) return { slope: 0, constant: 90 };
  const line = { slope: 0, constant: 0 };
  for (const [part, sign, size, letter] of term
    .replace(/[ °]/g, "")
    .matchAll(/([-+]?)(\d+(?:\.\d+)?)?([x-z]?)/g)) {
    if (!part) continue;
    const signed = Number(size ?? 1) * (sign === "-" ? -1 : 1);
    line[letter ? "slope" : "constant"] += signed;
  }
  return line;
}
