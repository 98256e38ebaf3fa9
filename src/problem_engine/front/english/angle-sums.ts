/** Sizes of angles that no drawing measures are worked out here. */
/** Larger than a half turn: the figure shows the rest of the whole one. */
const REFLEX = /(?:the )?reflex (angle [A-Z]{3}) (?:is|=)(?: equal to)? (\d+(?:\.\d+)?)°/g;
/** Of a known sum (round a point, in a right angle), told in x */
const SUM = /(?:angle [A-Z]{3} \+ )+angle [A-Z]{3} = (\d+)°/;
const TERM = "(?:= |is )(an? right angle|(?:[-+] ?|\\d+(?:\\.\\d+)?|[x-z](?![a-z])|[ °])+(?<! ))";

export const solveAngles = (text: string): string =>
  solveSum(text.replace(REFLEX, (_, angle: string, size: string) => `${angle} = ${360 - Number(size)}°`));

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
