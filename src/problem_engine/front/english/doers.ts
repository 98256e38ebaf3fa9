/**
 * Who draws a figure tells nothing of it: "Sarah draws a circle and marks two points on it" is "draw a circle and mark two points on it", and
 * "the triangles you have made" are the triangles.
 */

/** Each with its other forms; whoever walks, sees or measures is part of a story. */
const DEEDS = [
  "draw draws drew drawn",
  "draw builds built",
  "draw adds added",
  "draw fixes fixed",
  "draw nails nailed",
  "construct constructs constructed",
  "sketch sketches sketched",
  "mark marks marked",
  "plot plots plotted",
  "label labels labelled labeled",
  "join joins joined",
  "produce produces produced",
  "extend extends extended",
  "bisect bisects bisected",
  "choose chooses chose chosen",
  "pick picks picked",
  "drop drops dropped",
  "call calls",
];
const FORMS = new Map(
  DEEDS.flatMap((deed) => {
    const [plain = "", ...others] = deed.split(" ");
    return [plain, ...others].map((form): [string, string] => [form, plain]);
  }),
);
const anyOf = (forms: Iterable<string>): string => `(${[...forms].join("|")})(?!\\p{L})`;
const FORM = anyOf(FORMS.keys());
/** "draws", "marks" */
const NOW = anyOf(DEEDS.map((deed) => deed.split(" ")[1]!));

const PERSON =
  "(?:pupil \\p{Lu}\\p{Ll}+(?: and (?:pupil )?\\p{Lu}\\p{Ll}+)?|he|she|they|we|you|I|somebody|someone|everyone|(?:an?|the|one|another|your|his|her) " +
  "(?:[a-z]+ )?(?:pupil|student|boy|girl|child|friend|teacher|class|artist|architect|designer|surveyor|carpenter|gardener|farmer|builder|engineer))";
const WILL =
  "(?: (?:has|have|had|then|next|now|also|first|can|could|may|will|would|(?:wants?|wishes|decides?|is asked|are asked|is told|begins?|starts?) to))*";
/** "cuts a circle out of card", but "cuts the line" */
const CUTS =
  "(?:cut|cuts)(?: out)?(?= (?:an?|two|three) (?:[a-z-]+ )*?(?:circle|semicircle|sector|triangle|square|rectangle|rhombus|kite|trapezium|trapezoid|parallelogram|\\p{Ll}+gon)s?(?!\\p{L}))";
const DOES = new RegExp(`(?<!\\p{L})(?<!(?:that|which|if) )${PERSON}${WILL} (?:${FORM}|${CUTS})`, "gu");
/** "…, marks", "… and then joins" */
const AND_DOES = new RegExp(`(?<=(?:,|,? and|,? then)(?: then| also)? )${NOW}`, "gu");
/** "the four triangles that you have made" */
const MADE =
  /,? (?:(?:that|which) )?(?:he|she|they|we|you) (?:has |have |had |just )*(?:drawn|drew|made|got|formed|obtained|found|constructed)(?= (?:is|are|have|has)(?!\p{L})|[.,;?])/gu;

export const leaveOutDoers = (text: string): string =>
  text.replace(MADE, "").replace(/[^.?!]+/gu, (sentence) => {
    const told = sentence.replace(DOES, (_, form?: string) => FORMS.get(form ?? "draw")!);
    return told === sentence ? sentence : told.replace(AND_DOES, (form) => FORMS.get(form)!);
  });
