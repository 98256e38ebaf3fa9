/** A statement in the coordinate plane in one form: no claims, no item marks, axes and the origin by their letters. */
import { named, phrase } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { END, START, say, words } from "../../text/say";
import { coordinateStatement } from "../equations";
import { withoutClaims } from "./claims";

export const FRAME: readonly Repair[] = [
  repair(
    "Trong mặt phẳng với hệ toạ độ Oxy, cho A → cho A",
    say`(?:trong |trên )?(?:cùng )?(?:một )?(?:mặt phẳng|hệ trục)(?: với)?(?: hệ)?(?: trục)?(?: (?:toạ|tọa) độ)?(?: (?:đề-?các|descartes))?(?: vuông góc)?(?: (?:\(?Oxy\)?|\(O[;,][^()]{1,24}\))(?:,|:)?|(?<=độ) ?,) ?`,
    "",
  ),
  repair(
    "Phần I. Câu 12. Cho A → Cho A",
    say`^(?:(?:phần|câu|bài|ví dụ|đề) (?:\d{1,3}|[ivxIVX]{1,4}) [.:)] (?:\([^()]{1,20}\) )?){1,3}`,
    "",
  ),
  repair("Oxy, cho A → cho A", say`^[oO]xy ?[,:]`, ""),
  repair(
    "Viết ptđt AB → Viết phương trình đường thẳng AB",
    say`(?<!\p{L})ptđt(?!\p{L})`,
    "phương trình đường thẳng",
  ),
  repair("Viết pt AB → Viết phương trình AB", say`(?<!\p{L})pt(?:tq|ts|ct)?(?!\p{L})`, "phương trình"),
  repair("vectơ MA . vectơ MB → vectơ MA · vectơ MB", say`(?<=vectơ [A-Z]{2}) ?\. ?(?=vectơ)`, " · "),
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
  repair(
    "MA + MB đạt GTNN → MA + MB nhỏ nhất",
    say`(?:đạt |có )?GT${named("letter", "[NL]")}N`,
    ({ letter }) => (letter === "N" ? "nhỏ nhất" : "lớn nhất"),
  ),
  repair("gốc toạ độ O → O", say`gốc(?: (?:toạ|tọa) độ)? O${END}`, "O"),
  repair("qua gốc toạ độ → qua O", say`(?:điểm )?gốc (?:toạ|tọa) độ`, "O"),
  repair(
    "hai trục toạ độ → đường thẳng Ox và Oy",
    say`(?:hai |các )?trục (?:toạ|tọa) độ(?! ?O[xy])`,
    "đường thẳng Ox và Oy",
  ),
  repair(
    "B thuộc tia Ox → B thuộc đường thẳng Ox⁺",
    say`(?:(?:các |hai )?tia|(?:phần|nửa|chiều) dương (?:của )?(?:trục )?)${named("rays", `~O[xy]${END}(?:~(?:,|và)~(?:${words("tia")}~)?O[xy]${END})?`)}`,
    ({ rays }) => `đường thẳng${rays.replace(/O[xy]/g, "$&⁺").replace("tia ", "")}`,
  ),
  repair(
    "cắt trục hoành → cắt đường thẳng Ox",
    say`trục hoành(?: \(?Ox\)?)?|trục Ox|${START}(?<!(?:thẳng|và|,) )Ox${END}(?!⁺)`,
    "đường thẳng Ox",
  ),
  repair(
    "cắt trục tung → cắt đường thẳng Oy",
    say`trục tung(?: \(?Oy\)?)?|trục Oy|${START}(?<!(?:thẳng|và|,) )Oy${END}(?!⁺)`,
    "đường thẳng Oy",
  ),
];

export const readStatement = (text: string): string =>
  applyRepairs(withoutClaims(coordinateStatement(text)), FRAME);
