/** Feet of perpendiculars. */
import { expect, it } from "vitest";
import { findBroken } from "../../../testing/facts";

/**
 * Put before rows that don't introduce the triangle themselves. In a foot fact the foot comes
 * first, then the point it is dropped from, then the line: "foot H A BC". With "lần lượt" the
 * names pair up in order, so BE and CF drawn to AC and AB put E on AC and F on AB.
 */
const T = "Cho tam giác ABC.";

// biome-ignore format: one line each
it.each([
  ["Cho tam giác ABC, M là trung điểm BC. Từ trung điểm M kẻ ME ⊥ AB", "mid M BC; foot E M AB"],
  ["Cho tam giác ABC. Đường cao kẻ từ B cắt AC tại D, từ C cắt AB tại E", "foot D B AC; foot E C AB"],
  ["Cho hình thang AVHD đáy nhỏ AV, đáy lớn HD. Gọi E, F là chân các đường cao kẻ từ A và V xuống đáy lớn HD", "foot E A HD; foot F V HD"],
  ["Cho tam giác ABC vuông tại A. Gọi E, F là hình chiếu của chân đường cao H trên hai cạnh AB, AC", "foot H A BC; foot E H AB; foot F H AC"],
  ["Cho tam giác ABC. Gọi E là hình chiếu của trọng tâm G trên AB", "mid G ABC; foot E G AB"],
  ["Cho góc xOy = 50°. Lấy A thuộc Ox. Vẽ AC ⊥ Ox (C ∈ Oy)", "right OAC; eq AOC 50"],
  [`${T} Gọi H là hình chiếu của A trên BC`, "foot H A BC"],
  [`${T} Lấy M' trên BC. Gọi hình chiếu vuông góc của M' trên các cạnh AB, AC lần lượt là E, F`, "in M' BC; foot E M' AB; foot F M' AC"],
  [`${T} Gọi A₁, B₁, C₁ lần lượt là hình chiếu của A, B, C trên BC, CA, AB`, "foot A1 A BC; foot B1 B CA; foot C1 C AB"],
  [`${T} Gọi E, F lần lượt là hình chiếu của B trên AC và của C trên AB`, "foot E B AC; foot F C AB"],
  [`${T} Qua A vẽ đường thẳng d. Gọi H, K là chân các đường vuông góc vẽ từ B, C đến d`, "on A d; foot H B d; foot K C d"],
  [`${T} Gọi D, E, F lần lượt là chân các đường cao vẽ từ A, B, C`, "foot D A BC; foot E B AC; foot F C AB"],
  [`${T} Đường thẳng d đi qua B, H là hình chiếu của A trên BC`, "on B d; foot H A BC"],
  [`${T} Vẽ AH ⊥ BC tại H`, "foot H A BC"],
  ["Cho hình bình hành ABCD. Vẽ AH vuông góc với BC, AH cắt BD tại K", "foot H A BC; on K AH; on K BD"],
  ["Cho tam giác ABC, đường cao AH. Vẽ HE, HF lần lượt vuông góc với AB, AC", "foot H A BC; foot E H AB; foot F H AC"],
  [`${T} Lấy M trên BC. Từ M vẽ các đường vuông góc ME, MF xuống AB, AC`, "in M BC; foot E M AB; foot F M AC"],
  [`${T} Vẽ đường vuông góc AH từ A xuống BC`, "foot H A BC"],
  [`${T} Từ A vẽ đường thẳng vuông góc với BC tại H`, "foot H A BC"],
  [`${T} Trên AB lấy điểm M và kẻ MH vuông góc với AC tại H`, "in M AB; foot H M AC"],
  [`${T} Trên BC lấy điểm M, vẽ MN ⊥ BC`, "in M BC; perp MN BC"],
  ["Cho hình bình hành ABCD. Vẽ AH, AK lần lượt vuông góc với BC, CD, cắt BD, BC lần lượt tại E, F", "foot H A BC; foot K A CD; on E AH; on E BD; on F AK; on F BC"],
  ["Cho tam giác ABC nội tiếp (O). Gọi D, E lần lượt là hình chiếu của A trên các tiếp tuyến tại B và C", "right ADB; right OBD; right AEC; right OCE"],
  [`${T} Từ B và C vẽ BE, CF lần lượt vuông góc với AC, AB`, "foot E B AC; foot F C AB"],
  ["Cho tứ giác ABCD. Gọi E, F lần lượt là hình chiếu của A trên BC, BD", "foot E A BC; foot F A BD"],
  ["Cho hình thang ABCD (AB // CD) có AC ⊥ BD tại O", "par AB CD; perp AC BD; in O AC; in O BD"],
  ["Cho tam giác ABC, các đường cao BD, CE. Đường thẳng DE và BC cắt nhau tại K", "foot D B AC; foot E C AB; on K DE; on K BC"],
])("%s", (statement, facts) => {
  // A right angle alone doesn't say which end is the foot. With M on BC and MN ⊥ BC, M itself is
  // the foot, so that row asks only for the perpendicular. Feet on tangents are checked by two
  // right angles: ADB says that AD meets BD squarely, and OBD that BD is the tangent at B. For xOy
  // = 50° with AC ⊥ Ox and C on Oy, the angle at A is 90° and AOC stays 50°.
  expect(findBroken(statement, facts)).toEqual([]);
});
