/** The lines in which planes meet: "giao tuyến của (SAB) và (SCD)", "(SAC) ∩ (SBD) = SO", "(P) cắt (SCD) theo giao tuyến d". */
import { all, named, type Phrase, phrase } from "../text/phrase";
import { LABEL, namesIn, say } from "../text/say";

const PLANE_WORDS = "(?:(?:(?:hai|các|2) )?(?:mặt phẳng|mặt bên|mp) ?)?";
const CORNERS = `\\(?(?:${LABEL}){3,4}\\)?(?![\\p{L}\\d'])`;
const OTHERS = named("others", `${CORNERS}(?: ?(?:,|và) ?(?:với )?${PLANE_WORDS}${CORNERS}){0,5}`);
const ONE = named("one", CORNERS);

const FORMS: readonly Phrase<"one" | "others">[] = [
  say`giao tuyến (?:[^.;()]{1,25} )?(?:của |giữa )?${PLANE_WORDS}${ONE} (?:và|với|,) ${PLANE_WORDS}${OTHERS}`,
  say`
    (?<!(?:song song|vuông góc) với (?:mặt phẳng |mp )?)${ONE} (?:lần lượt )?cắt ${PLANE_WORDS}${OTHERS} theo (?:một )?
      (?:giao tuyến|đường thẳng|đoạn)
  `,
  say`${ONE} (?:và|,) ${PLANE_WORDS}${OTHERS} cắt nhau`,
  phrase`${ONE} ?∩ ?${OTHERS}`,
];
const EACH = phrase`${named("plane", CORNERS)}`;

/** The pairs of planes of whose line a text speaks, each by the points that name it. */
export const listMeetings = (text: string): (readonly [string[], string[]])[] =>
  FORMS.flatMap((form) => all(form, text)).flatMap(({ one, others }) =>
    all(EACH, others).map(({ plane }) => [namesIn(one), namesIn(plane)] as const),
  );
