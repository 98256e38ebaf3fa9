/** Circles across the axis of a solid that have a letter of their own. */
import { NAME_END, POINT } from "../text/labels";
import { first, phrase } from "../text/phrase";

/** "Mặt phẳng qua I vuông góc với SO cắt hình nón theo hình tròn (C)": from here on (C) is (I). */
const LETTERED = phrase`(?:qua|tại) (?:điểm )?${POINT("centre")}${NAME_END}[^.;]{0,90}? theo (?:một )?(?:thiết diện là )?(?:đường|hình) tròn \(${POINT("letter")}\)`;
export function nameCircles(problem: string): string {
  const found = first(LETTERED, problem);
  return found ? problem.replaceAll(`(${found.letter})`, `(${found.centre})`) : problem;
}
