/** Short forms and signs that stand for the same words wherever they are typed or pasted. */
import { capitalized } from "../text/first-letter";
import { NAME_END } from "../text/labels";
import { cap, named, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const short = (form: string, full: string): Repair =>
  repair(
    `${form} → ${full}`,
    phrase`(?<![\p{L}\d/.])${named("typed", cap(form))}(?![\p{L}\d])`,
    ({ typed }) => (typed === form ? full : capitalized(full)),
  );

export const SHORT_WORDS: readonly Repair[] = [
  repair("(SAB) & (SCD) → (SAB) và (SCD)", phrase`(?<=[\p{L})'\d$°])~,?~&~(?=[\p{L}($\\⊥/])`, " và "),
  repair(
    "△SAB → tam giác SAB",
    // "đường thẳng Δ vuông góc với (P)"
    phrase`(?<!thẳng )[Δ∆△▲]~(?=(?:[A-Z]['′\d]?){3}${NAME_END}|(?:vuông(?! góc)|cân|đều|nhọn|tù|này|đó)(?!\p{L}))|△~`,
    "tam giác ",
  ),
  short("hbh", "hình bình hành"),
  short("hcn", "hình chữ nhật"),
  short("hv", "hình vuông"),
  short("mp", "mặt phẳng"),
  short("vecto", "vectơ"),
];
