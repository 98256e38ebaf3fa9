/** What a story of shapes says in a roundabout way, and how it is read instead. */
const PLAIN: readonly (readonly [RegExp, string])[] = [
  // "cắt 4 góc của tờ giấy"
  [/(?<!\d)4 (?=góc(?!\p{L}))/gu, "bốn "],
  // "tạo thành góc (nhỏ hơn 180°) bao nhiêu độ", "chu vi khung cửa (không tính vách ngăn) là 6 m"
  [/ ?\((?:không (?:tính|kể)|bỏ qua|(?:nhỏ|bé|lớn) hơn \d)[^()]*\)/gu, ""],
  // "sao cho bốn góc khăn vừa chạm mép bàn"
  [
    /(?:cả )?(?:ba|bốn|các) (?:góc|đỉnh)(?: (?:của )?\p{Ll}+)? (?:(?:vừa|đều|cùng) )*(?:chạm|nằm trên|tiếp xúc)(?: (?:đúng|vào|với))? (?:mép|vành|viền|miệng|rìa)(?: \p{Ll}+)?/gu,
    "nội tiếp",
  ],
  // "nối các cổng ở chính giữa các cạnh đối diện"
  [
    /nối (?:(?:các|hai) )?(?:\p{Ll}+ )?(?:ở |nằm )?(?:chính )?giữa (?=(?:các|hai) cạnh (?:đối|đối diện)(?!\p{L}))/gu,
    "nối trung điểm ",
  ],
  // "kệ tròn vừa chạm các đỉnh của đáy bể"
  [
    /(?:(?:vừa|đúng) )*chạm (?:vào )?(?:các|cả \p{Ll}+|ba|bốn|năm|sáu|tám) đỉnh(?: của(?: \p{Ll}+){1,3})?/gu,
    "đi qua các đỉnh",
  ],
  // "sao cho phần gỗ bỏ đi là ít nhất"
  [
    /sao cho (?:(?:phần|diện tích|chỗ|số) )+(?:\p{Ll}+ )?(?:bỏ đi|bỏ|thừa|dư|hao phí)(?: đi)?(?: là)? (?:ít|nhỏ|bé) nhất/gu,
    "lớn nhất",
  ],
  // "một vòng tròn chia số"
  [/ chia (?:số|vạch|độ)(?!\p{L})/gu, ""],
];

/** Two walls or pillars below a half circle, with what is told of them */
const PILLARS =
  /((?:được )?(?:đặt|xây|dựng|gác) trên )?hai (?:bức tường|cột|trụ)(?: \p{Ll}+){0,3}? (cao \d(?:[^.;,]|,(?=\d))*?(?: m| cm|mét))(, cách nhau)?(?!\p{L})/u;
/** "Vòm gồm hai cột cao 2 m, cách nhau 3 m, bên trên là nửa đường tròn": what stands below it is a rectangle. */
const sayVaults = (text: string): string =>
  /nửa (?:hình|đường) tròn|bán nguyệt/u.test(text)
    ? text.replace(
        PILLARS,
        (_, on: string | undefined, high: string, apart: string | undefined) =>
          `${on ? "phía dưới là " : ""}hình chữ nhật ${high}${apart ? ", rộng" : ""}`,
      )
    : text;

export const sayPlainly = (typed: string): string =>
  PLAIN.reduce((text, [pattern, saying]) => text.replace(pattern, saying), sayVaults(typed));
