/** A statement in the coordinate plane in one form: no claims, no item marks, axes and the origin by their letters. */
import { phrase } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { END, START, say } from "../../text/say";
import { cutClaims } from "../claims";
import { coordinateStatement } from "../equations";

const FRAME: readonly Repair[] = [
  repair(
    "Trong mặt phẳng với hệ toạ độ Oxy, cho A → cho A",
    say`(?:trong |trên )?(?:cùng )?(?:một )?(?:mặt phẳng|hệ trục)(?: với)?(?: hệ)?(?: trục)?(?: (?:toạ|tọa) độ)?(?: (?:đề-?các|descartes))?(?: vuông góc)?(?: (?:\(?Oxy\)?|\(O[;,][^()]{1,24}\)))(?:,|:)? ?`,
    "",
  ),
  repair("Câu 12. Cho A → Cho A", say`^(?:câu|bài) \d{1,3} ?[.:)] ?(?:\([^()]{1,20}\) ?)?`, ""),
  repair(
    "a) Viết phương trình → Viết phương trình",
    phrase`(?<!\([^()]{0,12})(?<=^|[.:?!]\s?|[;,]\s(?=\(?[a-h]))\(?(?:[a-h1-9]\)|[a-h]\.)\s(?=\p{L})`,
    "",
  ),
  repair(
    "Vẽ (P) và d trên cùng một hệ trục toạ độ → Vẽ (P) và d",
    say`trên (?:cùng )?(?:một )?(?:mặt phẳng|hệ(?: trục)?)(?: hệ)?(?: trục)? (?:toạ|tọa) độ(?: Oxy)?`,
    "",
  ),
  repair("gốc toạ độ O → O", say`gốc(?: (?:toạ|tọa) độ)? O${END}`, "O"),
  repair("qua gốc toạ độ → qua O", say`(?:điểm )?gốc (?:toạ|tọa) độ`, "O"),
  repair(
    "tia Ox → đường thẳng Ox",
    say`(?:hai |các )?trục (?:toạ|tọa) độ(?! ?O[xy])`,
    "đường thẳng Ox và Oy",
  ),
  repair(
    "trục hoành → đường thẳng Ox",
    say`trục hoành(?: \(?Ox\)?)?|trục Ox|${START}(?<!(?:thẳng|tia|và|,) )Ox${END}`,
    "đường thẳng Ox",
  ),
  repair(
    "trục tung → đường thẳng Oy",
    say`trục tung(?: \(?Oy\)?)?|trục Oy|${START}(?<!(?:thẳng|tia|và|,) )Oy${END}`,
    "đường thẳng Oy",
  ),
];

export interface PlaneStatement {
  readonly told: string;
  readonly claims: readonly string[];
}

export function readStatement(text: string): PlaneStatement {
  const { told, claims } = cutClaims(coordinateStatement(text));
  return { told: applyRepairs(told, FRAME), claims: claims.map((claim) => applyRepairs(claim, FRAME)) };
}
