/** What a sentence about lines says on the way, between words that belong together: it is left out or said at the end. */
import { NAME_END, splitPointList } from "../text/labels";
import { listOf, named, opt, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

/**
 * A line named by two capitals, by a ray such as "Oy" or by a small letter such as "d". The
 * optional noun is captured with it, so "cạnh BC" keeps its "cạnh" when the halves are regrouped.
 */
const LINE_TOLD = `(?:(?:đường thẳng|cạnh|tia|đoạn) )?(?:[A-Z]{2}|[A-Z]?[a-z])${NAME_END}`;

export const ASIDES: readonly Repair[] = [
  repair(
    "vuông tại đỉnh A → vuông tại A",
    phrase`(?<=(?:vuông|cân) (?:tại|ở) )đỉnh (?=[A-Z]${NAME_END})`,
    "",
  ),
  repair(
    "Cho hình bình hành ABCD. Các tia phân giác của bốn góc cắt nhau tại M, N, P, Q → Cho hình bình hành ABCD. Tia phân giác của góc A cắt tia phân giác của góc B tại M. Tia phân giác của góc B cắt tia phân giác của góc C tại N. Tia phân giác của góc C cắt tia phân giác của góc D tại P. Tia phân giác của góc D cắt tia phân giác của góc A tại Q",
    phrase`(?<=${named("corners", "[A-Z]{4}")}${NAME_END}[^]{0,120}?)${opt("Các|Bốn")}(?:[Tt]ia|[Đđ]ường) phân giác ${opt("trong")}(?:của )?${opt("các|bốn")}góc (?:A, B, C, D )?(?:của [^.;A-Z]{4,20}(?:[A-Z]{4} )?)?cắt nhau (?:tại|ở) ${opt("các điểm")}${named("points", listOf(`[A-Z]${NAME_END}`, 4))}`,
    ({ corners, points, text }) => {
      const names = splitPointList(points);
      // The remainder wraps the corners round: for EFGH, turn(3) is H and turn(4) is E again, so
      // the fourth point joins the last angle to the first.
      const turn = (i: number): string => corners.charAt(i % 4);
      // Each point is the meeting of two neighbouring bisectors, so the first name belongs to the
      // first two corners, and so on round. A list of another length cannot be paired with four
      // corners, and the sentence is returned unchanged.
      return names.length === 4
        ? names
            .map(
              (name, i) =>
                `Tia phân giác của góc ${turn(i)} cắt tia phân giác của góc ${turn(i + 1)} tại ${name}`,
            )
            .join(". ")
        : text;
    },
  ),
  repair(
    "H, K là hình chiếu của C trên Oy và của D trên Ox → H, K là hình chiếu của C, D trên Oy, Ox",
    phrase`(?<=hình chiếu ${opt("vuông góc")}của )${opt("điểm")}${named("C", "[A-Z]")} ${named("on", "trên|lên|xuống")} ${named("one", LINE_TOLD)}~(?:,|và|, và)~(?:của )?(?:điểm )?${named("D", "[A-Z]")} (?:trên|lên|xuống) ${named("two", LINE_TOLD)}`,
    ({ C, D, on, one, two }) => `${C}, ${D} ${on} ${one}, ${two}`,
  ),
];
