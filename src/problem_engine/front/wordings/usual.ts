/**
 * What can be left out or exchanged in any sentence, towards the wording that all readers know. What tells something (cạnh, tia, trung
 * tuyến) stays: readers take it from shared pieces.
 */
import { NAME_END } from "../../text/labels";
import { listOf } from "../../text/phrase";
import type { Repair } from "../../text/repair";
import { type Usage, usageWith } from "../../text/usage";

const LABEL = "[A-Z]['′\\d]?";
const NOUN = "(?:(?:một|hai|các) )?(?:đường|mặt|tia|dây|tiếp tuyến|cát tuyến)(?!\\p{L})";
const PLACED = "(?:trung|giao) điểm|hình chiếu|(?:trọng |trực )?tâm";

const SAMPLES: ReadonlyMap<string, string> = new Map([
  ["a", "(?:\\d[\\d.,]{0,6}|\\d?[aR])(?:√\\d{1,2})?(?:/\\d)?(?:~(?:cm|dm|mm|m))?(?![\\p{L}\\d])"],
  ["kẻ", "(?:[Kk]ẻ|[Vv]ẽ|[Dd]ựng|[Hh]ạ)"],
  ["lấy", "(?:[Kk]ẻ|[Vv]ẽ|[Dd]ựng|[Hh]ạ|[Ll]ấy|[Cc]họn|[Gg]ọi|[Nn]ối)"],
  ["qua", "(?:[Qq]ua|[Tt]ừ)"],
  ["cắt", "(?:cắt|vuông góc|song song|tiếp xúc|đi qua|chia|thuộc|nằm)"],
  ["bất kì", "(?:bất k[iìyỳ]|(?:tuỳ|tùy|tuy) ý|cho trước|nào đó|cố định|phân biệt)"],
  ["di động", "(?:bất k[iìyỳ]|(?:tuỳ|tùy|tuy) ý|cố định|phân biệt|di động|thay đổi)"],
  [
    "điểm",
    "(?:[Đđ]iểm|[Đđ]ường thẳng|[Dd]ây(?: cung)?|[Tt]am giác|[Tt]ứ giác|[Tt]ia|[Cc]át tuyến|[Đđ]oạn thẳng|[Đđ]ường kính)",
  ],
  ["A", `${listOf(`(?:${LABEL}){1,4}`, 1)}${NAME_END}`],
  ["tam giác", "(?:tam giác|tứ giác|hình (?:\\p{Ll}{2,5} ?){1,2}|đường tròn)"],
  ["tìm ", "(?:(?:[Tt]ìm|[Xx]ác định|[Ll]ấy) )?"],
  [", ", "~(?:,|và)~"],
  ["cạnh ", "(?:(?:cạnh|đoạn(?: thẳng)?|tia|đường thẳng) )?"],
  ["đường thẳng", NOUN],
  ["trung điểm của AB", `(?:${PLACED}) [^.;,]{3,60}?`],
]);
const usage = usageWith(SAMPLES);

export const USAGES: readonly Usage[] = [
  // Words that tell nothing
  usage("{lấy}", "(?:ta|người ta|ta lại|hãy) {lấy}"),
  usage("{di động} đi qua", "{di động}(?:,)? (?:nhưng |và |)luôn đi qua"),
  usage("{cắt}", "(?:đồng thời|luôn luôn|luôn|cũng|sẽ) {cắt}"),
  usage("{H} là", "{H} (?:đồng thời|cũng|chính) là"),
  usage("sao cho", "với điều kiện"),
  usage("{tam giác} {ABC}", "một {tam giác} {ABC}"),
  // Points
  usage("{điểm} {A}", "{điểm} {A}(?:,)? {bất kì}", "{điểm} {di động} {A}"),
  usage("tại {I}", "tại (?:một điểm|điểm) {I}", "(?<!nằm )ở (?:điểm )?{I}"),
  usage("qua hai điểm {M}", "qua hai đỉnh {M}"),
  usage(
    "(?<!(?:[Tt]rung|giao|tiếp) )điểm {M} thuộc {cạnh }{AB}",
    "(?<!(?:[Tt]rung|giao|tiếp) )điểm {M} của {cạnh }{AB}",
  ),
  usage("nằm ngoài", "(?!Ở)ở (?:bên ngoài|ngoài|phía ngoài)"),
  usage("trung điểm của {AB}", "điểm (?:chính )?giữa của {AB}"),
  usage("giao điểm của", "điểm chung của"),
  usage("trọng tâm(?! là)", "giao điểm (?:của )?(?:ba|các) (?:đường )?trung tuyến(?! là)"),
  usage("trực tâm(?! là)", "giao điểm (?:của )?(?:ba|các) đường cao(?! là)"),
  // Lines
  usage("{qua} {M} {kẻ} {đường thẳng}", "{kẻ} {qua} {M} {đường thẳng}"),
  usage("đường thẳng {AB}", "đường thẳng (?:chứa|nối) (?:cạnh |đoạn )?{AB}"),
  usage("vuông góc với", "thẳng góc với", "vuông góc xuống"),
  usage("⊥", "⊥ với"),
  usage("{AB} cắt", "{AB} giao với"),
  usage("{AB} và {CD} kéo dài cắt", "kéo dài {AB} và {CD} (?:cho|để chúng|để) (?:cắt|gặp)"),
  // Figures
  usage("vuông cân tại", "vuông và cân tại", "cân và vuông tại"),
  // Sizes
  usage("bằng {a}", "cũng (?:có độ dài )?bằng {a}"),
  usage("đều bằng {a}", "cùng (?:có độ dài )?bằng {a}", "cùng (?:dài|có độ dài) {a}"),
  usage(
    "(?<!['\\p{L}](?:,| và) ){AB} = {AC} = {a}",
    "(?<!['\\p{L}](?:,| và) ){AB}{, }{AC} bằng nhau và (?:cùng |đều |)bằng {a}",
  ),
  usage(
    "tất cả các cạnh",
    ...["mỗi", "mọi", "sáu", "cả sáu", "tám", "cả tám"].map((all) => `${all} cạnh(?! (?:bên|đáy))`),
  ),
  // Names
  usage(
    "gọi {E} là {trung điểm của AB}(?=[.;]|$)",
    "{tìm }{trung điểm của AB}(?:,)? gọi (?:điểm đó |giao điểm đó |)là {E}",
  ),
];

export const USUAL: readonly Repair[] = USAGES.flatMap(({ repairs }) => repairs);
