/** Feet on the planes of the bases: "B' là hình chiếu của B trên mặt phẳng chứa (O)", "vẽ BH vuông góc với đáy tại H". */
import { vec3 } from "../../common/vec3";
import { NAME_END, NAME_START, POINT } from "../text/labels";
import { all, named, phrase } from "../text/phrase";
import type { RoundFigure } from "./figure";

const WHICH =
  "(?: (?:dưới|trên|kia|còn lại|thứ hai|đối diện|(?:có )?tâm [A-Z]['′]?|chứa (?:điểm )?[A-Z]['′]?)(?![\\p{L}'′]))*";
const CIRCLE = `(?:(?:đường|hình) tròn|đáy)(?: (?:đường tròn )?đáy)?(?:~\\(~${POINT()}[^()]{0,12}\\))?`;
const BASE = `(?:(?:mặt|mp)~(?:phẳng~)?)?(?:(?:chứa )?${CIRCLE}${WHICH}|(?:chứa )?\\(~${POINT()}~\\))`;
const ONTO = "(?:lên|trên|xuống|tới)";
const FROM = `${NAME_START}${POINT("from")}${NAME_END}` as const;
const TO = `${NAME_START}${POINT("to")}${NAME_END}` as const;
const DRAWN = "[Vv]ẽ";

const FORMS = [
  phrase`${TO} là hình chiếu(?: vuông góc)? của (?:điểm )?${FROM} ${ONTO} ${named("base", BASE)}`,
  phrase`hình chiếu(?: vuông góc)?(?: ${TO})? của (?:điểm )?${FROM} ${ONTO} ${named("base", BASE)}(?: là (?:điểm )?${TO})?`,
  phrase`${DRAWN} (?:đường (?:vuông góc|cao) )?${NAME_START}${POINT("from")}${POINT("to")}${NAME_END}~(?:vuông góc (?:với|xuống)|⊥)~${named("base", BASE)}`,
];

interface BaseFoot {
  readonly from: string;
  readonly to: string;
  /** The words for the base. */
  readonly base: string;
}
export const feetOnBases = (text: string): BaseFoot[] =>
  FORMS.flatMap((form) => all(form, text)).flatMap(({ from, to, base }) =>
    to ? [{ from: from, to: to, base }] : [],
  );

/** Straight below or above points that have their places. */
export function placeFeetOnBase(figure: RoundFigure, text: string): void {
  for (const { from, to, base } of feetOnBases(text)) {
    const [place, round] = [figure.findPlace(from), figure.findRound(base)];
    if (!place || !round || figure.has(to)) continue;
    figure.put(to, (x) => vec3(place(x).x, place(x).y, round.centre(x).z));
    figure.join(from, to);
  }
}
