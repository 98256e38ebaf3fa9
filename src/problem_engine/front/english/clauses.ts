/**
 * Sentences taken apart where another subject has a verb of its own: "AC meets BD at E and F is the midpoint of AB" would make E and F one
 * subject.
 */
import { compile, LABEL } from "./parts";

const ONE_DOES =
  "is|was|has|meets|intersects|cuts|crosses|lies|touches|bisects|passes|makes|divides|subtends|stands|sails|walks|sees|measures|becomes|equals";
const MANY_DO =
  "are|were|have|meet|intersect|cut|cross|lie|touch|bisect|pass|make|divide|subtend|stand|sail|walk|measure";
const JOINT = compile(
  `(?:,? and (?=THING (${ONE_DOES}|${MANY_DO}|⊥) )|(?<!\\p{Lu}\\S?), (?=POINTS (lies?|is|are) ))`,
);
const HAS_VERB = new RegExp(`(?<!\\p{L})(?:${ONE_DOES}|${MANY_DO})(?!\\p{L})`, "u");
const MANY = new RegExp(`^(?:${MANY_DO})$`);
/** "A and B", "the diagonals", "the angles of the triangle"; "B and C are", but "A, B and C are" */
const IS_MANY =
  /(?<!\p{L})and(?!\p{L})|^[A-Z]['′]?, |^(?:the |these |its |both |two |three )*(?:\p{Ll}+ )*(?:\p{Ll}+s|feet|radii|vertices)(?= |$)/u;
/** "and its base is 12 cm", "and a tangent touches it": that goes with what stands before. */
const LEANS =
  /^(?:its|their|an?) |^the (?:other )?(?:base|hypotenuse|diagonal|side|leg|height|altitude|angle)s?$/;
/** What follows is asked or claimed as well. */
const ASKS =
  /(?<!\p{L})(?:prove|show|verify|explain|deduce|conclude|find|calculate|what|how|(?<!(?:in|at|on) )which|whether|why)(?!\p{L})/iu;
const END = /[.?!;:](?=\s)/g;

export function partClauses(text: string): string {
  let from = 0;
  return text.replace(JOINT, (joint: string, ...found) => {
    const [subject, verb] = (found[0] ? found : found.slice(2)) as [string, string];
    const at = found.find((one) => typeof one === "number") as number;
    const ends = [...text.slice(from, at).matchAll(END)];
    from += (ends.at(-1)?.index ?? -1) + 1;
    const clause = text.slice(from, at);
    // "to AB and AC, and BH is …": it is BH alone.
    const isOwn = MANY.test(verb) ? IS_MANY.test(subject) : !/^[A-Z].* and /.test(subject);
    if (!isOwn || LEANS.test(subject) || !HAS_VERB.test(clause) || ASKS.test(clause)) return joint;
    from = at;
    return ". ";
  });
}

const POINTS = `(?:(?:${LABEL}, )*${LABEL},? and )?${LABEL}`;
const BEING = compile(
  `(?:, (?:and |with )?| with )(${POINTS}|(?:${LABEL}){2}) being ((?:the|an?|its|two|both|equal|(?:${LABEL}){2}|\\d)(?![\\p{L}\\d])(?:[^,.;?!)]|\\.(?=\\d))*),?`,
);

/** "CO, O being the centre, is joined": what is told within a sentence follows it. */
export const tellAfterwards = (text: string): string =>
  text.replace(/(?:[^.?!]|\.(?=\d))+/gu, (sentence) => {
    const told: string[] = [];
    const rest = sentence.replace(BEING, (_, name: string, what: string) => {
      told.push(`${name} ${name.includes(" ") ? "are" : "is"} ${what.trim()}`);
      return " ";
    });
    return told.length > 0 ? `${rest.replace(/ {2,}/g, " ").trimEnd()}. ${told.join(". ")}` : sentence;
  });
