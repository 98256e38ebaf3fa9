/** Many ways of saying one thing, in the one way that the grammar knows. */
import { first, gap, named, phrase, rewrite } from "../text/phrase";
import { type Repair, repair } from "../text/repair";
import { END, LABEL, namesIn, run, said, say, words } from "../text/say";

/**
 * Spliced into a larger pattern as text, so its choices are closed in groups and a space or
 * further choices can follow. The noun is put back in front of the corners when "nhận … làm trọng
 * tâm" is turned round, so "tứ diện ABCD" stays whole.
 */
const FIGURE =
  "(?:hình |khối )?(?:tam giác|tứ diện|tứ giác|bình hành|chữ nhật|vuông|thoi|thang|chóp|lập phương|hộp)";
/**
 * These choices have no group around them, so a pattern must set them in one, as the group
 * "middle" does; otherwise each "|" would split the whole pattern. "trung điểm" belongs to runs of
 * two letters: "Đoạn AB nhận M làm trung điểm" becomes "M là trung điểm của Đoạn AB".
 */
const MIDDLE = "trung điểm|trọng tâm|trực tâm|tâm(?: đường tròn| mặt cầu)? (?:ngoại|nội) tiếp";
/**
 * A number in ⟨⟩ behind the label is captured with it, so it moves along when a repair puts the
 * point elsewhere. The group is named "point" wherever this is used, so a pattern with two points
 * needs another name for the second, such as "image".
 */
const POINT = named("point", `${LABEL}${END}(?: ?⟨\\d+⟩)?`);
/** "(P)", "d", "mặt phẳng (Oxy)" */
const MIRROR = named("mirror", gap(40, ".,;"));
/**
 * Only what is captured comes back in the rewritten sentence: "Đoạn" is matched and dropped, while
 * "dây cung" is kept. So "dây cung AB của đường tròn (C) có trung điểm M" becomes "M là trung điểm
 * của dây cung AB của đường tròn (C)".
 */
const SEGMENT =
  `${words("(?:(?:đoạn thẳng|đoạn|cạnh) )?")}${said("chord", "(?:dây(?: cung)? )?")}${run("segment", 2)}` as const;

/** "A", "d'", "(C)" */
const A_NAME = "(?:[A-Z]['\\d]?|[a-zΔ]['\\d]?|\\([A-Z]['\\d]?\\))(?![\\p{L}\\d'])";
/**
 * Refers back to the group "foot", so it fits only into a pattern that has such a group. After "Vẽ
 * AH" it matches H and no other label, which lets the optional "tại H" be taken as a repetition of
 * the foot.
 */
const FOOT = "\\k<foot>";

/** Where three lines of a triangle meet. */
const MEETINGS = new Map([
  ["cao", "trực tâm"],
  ["trung tuyến", "trọng tâm"],
  ["phân giác", "tâm đường tròn nội tiếp"],
  ["trung trực", "tâm đường tròn ngoại tiếp"],
]);

/** "hình chiếu của A trên Ox là P, trên Oy là Q" */
const SHARED = phrase`${said("role", "(?:hình chiếu(?: vuông góc)?|điểm đối xứng|ảnh|bóng) (?:của|với) (?:điểm )?")}${named("point", `${LABEL}${END}(?: ⟨\\d+⟩)?`)}~${said("how", "trên|lên|xuống|qua")}(?=[^.;]{1,40}~là~${LABEL}~(?:,|và))`;
/**
 * Matches just the joint between two shares, the comma or "và" with its space; what stands on both
 * sides is only looked at and stays. The preposition must have its own "là" within thirty
 * characters, so a mere "trên Oy" that names no image starts no new share.
 */
const NEXT_SHARE = say`(?<=là (?:điểm )?${LABEL}),?(?: và| còn)? (?=(?:trên|lên|xuống|qua) [^.,;]{1,30} là)`;

/**
 * Each entry shows its rewriting as "before → after" in its example, which should change together
 * with the pattern. Most put the thing that is defined in front, "H là …", from the captured
 * pieces. Words that are matched but not captured are lost, so whatever carries meaning needs a
 * group, and a closing mark that must survive is only looked at.
 */
export const SPACE_WORDINGS: readonly Repair[] = [
  {
    example:
      "hình chiếu của A trên Ox là P, trên Oy là Q → hình chiếu của A trên Ox là P, hình chiếu của A trên Oy là Q",
    // Written out by hand because one role may be shared by several images, and each of them needs
    // it repeated. Only the first such list in the text is handled; a text without one comes back
    // as it was.
    apply(text) {
      const shared = first(SHARED, text);
      if (!shared) return text;
      // The match stops right after the first preposition, since the rest of SHARED only looks
      // ahead. In the example the first half ends with "trên" and the second begins with " Ox là
      // P, trên Oy là Q".
      const [before, after] = [text.slice(0, shared.end), text.slice(shared.end)];
      // The role holds up to the end of its sentence or clause. A comma does not end it, because
      // commas part the shares.
      const end = after.search(/[.;]/);
      // Without a closing mark the search gives -1, and slicing to -1 would cut off the last
      // character.
      const own = end < 0 ? after : after.slice(0, end);
      // The point may have been captured with a number in ⟨⟩; the label alone is repeated.
      const [name] = namesIn(shared.point);
      // The role ends in a space, so the name follows it directly: ", " before "trên Oy" becomes
      // ", hình chiếu của A ". The tail is cut by the length before rewriting, as the offsets
      // belong to the old text.
      return `${before}${rewrite(own, NEXT_SHARE, () => `, ${shared.role}${name} `)}${after.slice(own.length)}`;
    },
  },
  repair(
    "Phép quay tâm O góc 90° biến d thành e → e là ảnh của d qua Phép quay tâm O góc 90°",
    say`${said("mapping", `phép ${gap(60, ".;")}`)} biến ${named("from", gap(40, ".,;"))} thành ${named("to", gap(40, ".,;"))}(?=[.,;]|$)`,
    ({ mapping, from, to }) => `${to} là ảnh của ${from} qua ${mapping}`,
  ),
  repair(
    "Quay A quanh O góc 90° được B → B là ảnh của A qua phép quay quanh O góc 90°",
    say`(?<!phép )${said("what", "quay|tịnh tiến")} (?:điểm )?${named("from", A_NAME)} ${named("how", gap(60, ".;"))},? (?:ta )?(?:thu )?được (?:điểm )?${named("to", A_NAME)}(?=[.,;]|$| và| rồi)`,
    ({ what, from, how, to }) => `${to} là ảnh của ${from} qua phép ${what.toLowerCase()} ${how}`,
  ),
  repair(
    "C ở nửa mặt phẳng bờ AB không chứa E → C nằm khác phía với E đối với AB",
    say`(?:(?:nằm|ở|thuộc)(?: (?:trong|trên))? )?nửa mặt phẳng (?:có )?bờ (?:là )?${MIRROR} ${said("not", "(?:không )?")}chứa (?:điểm )?${POINT}`,
    ({ mirror, not, point }) => `nằm ${not ? "khác" : "cùng"} phía với ${point} đối với ${mirror}`,
  ),
  repair(
    "A nằm bên trái B → A có hoành độ nhỏ hơn B",
    say`(?:nằm |ở )?(?:về )?(?:bên|phía) (?:trái|${said("right", "phải")})(?: (?:của|so với|điểm)){0,2} (?=${LABEL}${END})`,
    ({ right }) => `có hoành độ ${right ? "lớn" : "nhỏ"} hơn `,
  ),
  repair(
    "Chiếu vuông góc A lên (P) được H. → H là hình chiếu của A lên (P).",
    say`chiếu (?:vuông góc )?(?:điểm )?${POINT} (?=lên|xuống|trên)${MIRROR} (?:ta )?(?:được|thu được) (?:điểm )?${named("image", LABEL)}${END}`,
    ({ point, mirror, image }) => `${image} là hình chiếu của ${point} ${mirror}`,
  ),
  repair(
    "Lấy đối xứng A qua (P) ta được A'. → A' đối xứng với A qua (P).",
    say`(?:lấy )?đối xứng (?:điểm )?${POINT} qua ${MIRROR} (?:ta )?(?:được|thu được) (?:điểm )?${named("image", LABEL)}${END}`,
    ({ point, mirror, image }) => `${image} đối xứng với ${point} qua ${mirror}`,
  ),
  repair(
    "A và A' đối xứng nhau qua (P) → A' đối xứng với A qua (P)",
    say`${POINT} và (?:điểm )?${named("image", LABEL)}${END} đối xứng (?:với )?nhau qua`,
    ({ point, image }) => `${image} đối xứng với ${point} qua`,
  ),
  repair(
    "điểm N của (S) → điểm N thuộc (S)",
    say`(?<=(?<!giao |tiếp |chung )điểm ${LABEL} )của(?= (?:mặt cầu|mặt phẳng|đường thẳng|đường tròn|\())`,
    "thuộc",
  ),
  repair(
    "hai điểm M, N, trong đó M gần A hơn → hai điểm M, N, AM < AN",
    say`(?<=(?:điểm|tại) ${named("one", LABEL)}(?:,| và) ${named("other", LABEL)}),? (?:trong đó|với|biết|sao cho) (?:điểm )?${named("near", LABEL)}${END} (?:ở |nằm )?${said("how", "gần|xa")} (?:điểm )?${named("from", LABEL)}${END} hơn(?: (?:điểm )?${LABEL}${END})?`,
    ({ one, other, near, how, from }) =>
      `, ${from}${near} ${how === "gần" ? "<" : ">"} ${from}${near === one ? other : one}`,
  ),
  repair(
    "điểm H trên (P) gần A nhất → điểm H trên (P) có khoảng cách đến A nhỏ nhất",
    say`${said("how", "gần|xa")} (?:với )?${MIRROR} nhất${END}${named("more", `(?:${words(" và (?:gần|xa) (?:với )?")}\\k<mirror>${words(" nhất")})?`)}`,
    ({ how, mirror, more }) => {
      // The second word serves only "gần A nhất và xa A nhất", where both extremes are asked about
      // the same thing: this gives "có khoảng cách đến A nhỏ nhất và lớn nhất".
      const [one, other] = how === "gần" ? ["nhỏ", "lớn"] : ["lớn", "nhỏ"];
      // The group "more" has its "?" inside, so it is an empty string when nothing follows, and
      // then nothing is added.
      return `có khoảng cách đến ${mirror} ${one} nhất${more && ` và ${other} nhất`}`;
    },
  ),
  repair(
    "Đường tròn tiếp xúc với ba cạnh của tam giác ABC → Đường tròn nội tiếp tam giác ABC",
    say`tiếp xúc với (?:cả )?ba cạnh (?:của )?(?=tam giác)`,
    "nội tiếp ",
  ),
  repair(
    "hình thoi ABCD có giao điểm hai đường chéo I → hình thoi ABCD có tâm I",
    say`(?<=hình (?:bình hành|chữ nhật|thoi|vuông) [^.;]{0,80})(?:hai đường chéo cắt nhau tại|giao điểm (?:của )?hai đường chéo)(?: là)? (?=${LABEL}${END})`,
    "tâm ",
  ),
  repair(
    "Đoạn AB có trung điểm M → M là trung điểm của AB",
    say`${SEGMENT}${said("of", "(?: của (?:đường tròn|mặt cầu)(?: \\([A-Z]\\))?)?")} có (?:một )?trung điểm (?:là )?(?:điểm )?${POINT}`,
    ({ chord, segment, of, point }) => `${point} là trung điểm của ${chord}${segment}${of}`,
  ),
  repair(
    "Tam giác ABC nhận G làm trọng tâm → G là trọng tâm của Tam giác ABC",
    say`${said("figure", `(?:(?:${FIGURE}|đoạn thẳng|đoạn|cạnh) )?`)}${run("corners", 2, 8)} nhận (?:điểm )?${POINT} (?:làm|là) ${said("middle", MIDDLE)}`,
    ({ figure, corners, point, middle }) => `${point} là ${middle} của ${figure}${corners}`,
  ),
  repair(
    "Ba đường cao của tam giác ABC đồng quy tại H → H là trực tâm của tam giác ABC",
    say`(?:ba|các) đường ${said("line", "cao|trung tuyến|phân giác|trung trực")}(?: trong)? (?:của |trong )?(?:tam giác )?${run("corners", 3)} (?:đồng quy|cắt nhau|gặp nhau|giao nhau) (?:tại|ở) (?:điểm )?${POINT}`,
    ({ line, corners, point }) => `${point} là ${MEETINGS.get(line.toLowerCase())} của tam giác ${corners}`,
  ),
  repair(
    "sao cho MN là một đường kính của (S) → sao cho đường kính MN của (S)",
    say`(?<!${LABEL}${LABEL}(?:,| và) )${run("segment", 2)} (?:là|làm) (?:một |thành )?đường kính${END}`,
    ({ segment }) => `đường kính ${segment}`,
  ),
  repair(
    "nhận OA, OB, OC làm các trục Ox, Oy, Oz → các tia OA, OB, OC lần lượt trùng với các tia Ox, Oy, Oz",
    say`(?:nhận|lấy) (?:các )?(?:(?:tia|cạnh|đường thẳng) )?${named("edges", `${LABEL}${LABEL}(?:, ${LABEL}${LABEL}| và ${LABEL}${LABEL}){1,2}`)} (?:lần lượt |theo thứ tự )?làm (?:các |ba )?(?:trục|tia)(?: tọa độ)?(?= O[xyz])`,
    ({ edges }) => `các tia ${edges} lần lượt trùng với các tia`,
  ),
  repair(
    "Vẽ AH ⊥ (P). → H là hình chiếu của A lên (P).",
    say`vẽ ${named("from", LABEL)}${named("foot", LABEL)}${END} ?(?:⊥|vuông góc(?: với)?) ${named("mirror", gap(24, ".,;"))}(?: (?:tại|ở) ${FOOT})?(?=[.,;]| và${END}|$)`,
    // "Vẽ AM vuông góc với AB" drops nothing.
    ({ text, from, foot, mirror }) =>
      mirror.includes(from) ? text : `${foot} là hình chiếu của ${from} lên ${mirror}`,
  ),
  repair(
    "giao điểm A của d với Ox và giao điểm B với Oy → giao điểm A của d với Ox và giao điểm B của d với Oy",
    say`(?<=giao điểm [^.;]{1,12} của ${named("of", "[^.;,]{1,20}")} với [^.;,]{2,20}(?:,| và) giao điểm ${LABEL}) (?=với )`,
    ({ of }) => ` của ${of.trim()} `,
  ),
  repair(
    "Tìm tâm I và viết phương trình đường tròn đường kính AB. → viết phương trình đường tròn đường kính AB có tâm I.",
    say`tìm (?:tọa độ )?tâm ${named("centre", LABEL)}${END}(?:, bán kính(?: R)?)? và (?=(?:viết|lập) )${named("told", "[^.;]{10,120}")}`,
    ({ centre, told }) => `${told} có tâm ${centre}`,
  ),
  repair(
    "d và (P) có điểm chung là M → d và (P) cắt nhau tại M",
    say`có (?:một )?(?:điểm chung|giao điểm)(?: duy nhất)? (?:là )?(?:điểm )?(?=${LABEL}${END})`,
    "cắt nhau tại ",
  ),
  repair(
    "AH là đường cao của tứ diện ABCD → đường cao AH của tứ diện ABCD",
    say`${run("segment", 2)} là (?:một )?${said("line", "đường cao|(?:đường )?trung tuyến")}(?= của (?:hình |khối )?(?:tam giác|tứ diện|chóp))`,
    ({ segment, line }) => `${line} ${segment}`,
  ),
];
