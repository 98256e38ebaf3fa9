/** Angles round a point are told in x, which only their sum settles: a drawing measures none past 180°, so they are worked out here. */
const SUM = /(?:angle [A-Z]{3} \+ )+angle [A-Z]{3} = 360°/;
const TERM = "(?:= |is )(an? right angle|(?:[-+] ?|\\d+(?:\\.\\d+)?|[x-z](?![a-z])|[ °])+(?<! ))";

/**
 * With AOB = 2x, BOC = x + 30° and COA = 90°, slope is 3 and rest is 360 - 30 - 90 = 240, so x is
 * 80 and the sizes become 160°, 110° and 90°.
 */
export function solveFullTurn(text: string): string {
  const sum = text.match(SUM)?.[0];
  const angles = sum?.slice(0, -"360°".length).match(/[A-Z]{3}/g);
  if (!sum || !angles) return text;
  // Otherwise the last angle of the sum would read "= 360°" as its own size.
  const others = text.replace(sum, "");
  const told = angles.map((name) =>
    others.match(new RegExp(`angle (?:${name}|${[...name].reverse().join("")}) ${TERM}`)),
  );
  let slope = 0;
  let rest = 360;
  const lines = told.map((match) => {
    const line = match?.[1] && readLine(match[1]);
    if (!line) return undefined;
    slope += line.slope;
    rest -= line.constant;
    return line;
  });
  // Without an x, or with an angle of unknown size, the text stays as it was.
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
    // Every part of the pattern is optional, so it also matches nothing at the end, which would
    // add 1 to the constant.
    if (!part) continue;
    const signed = Number(size ?? 1) * (sign === "-" ? -1 : 1);
    line[letter ? "slope" : "constant"] += signed;
  }
  return line;
}
