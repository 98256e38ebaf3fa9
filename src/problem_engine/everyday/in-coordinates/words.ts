/** Words of everyday life that stand for points and lines, and forms that all readers of stories share. */

import { type Data, MARK } from "../../story/data";
import { metresIn, type Story } from "../../story/story";
import { isKind, isPoint, openParts, type Point, Thing } from "../../story/things";
import { all, first, named, phrase } from "../../text/phrase";
import { END, LABEL, namesIn, run, said, say } from "../../text/say";

export const MOVER =
  "máy bay(?: không người lái)?" +
  "|drone" +
  "|flycam" +
  "|thiết bị bay" +
  "|trực thăng" +
  "|tên lửa" +
  "|vệ tinh" +
  "|chim" +
  "|ong" +
  "|tàu" +
  "|thuyền" +
  "|viên đạn" +
  "|đạn" +
  "|viên bi" +
  "|bi" +
  "|khinh khí cầu" +
  "|cabin" +
  "|cáp treo" +
  "|xe" +
  "|robot" +
  "|kiến" +
  "|thang máy" +
  "|ô tô" +
  "|ca ?nô" +
  "|nhân vật" +
  "|(?<!nhân )vật(?: thể)?" +
  "|chất điểm" +
  "|(?:cơn |tâm )?bão" +
  "|tia (?:laser|laze|sáng|nắng|nhìn)" +
  "|chùm (?:sáng|tia|laser|laze)" +
  "|luồng sáng" +
  "|laser";
export const STRETCHED =
  "dây(?! cung)(?: cáp| thép| điện)?|cáp(?! treo)|dầm|thanh|đường ống|ống|đường hầm|cầu trượt|xà";
export const POLE =
  "cột(?: cờ| đèn| điện| trụ| ăng-?ten| mốc)?|cọc|gậy|tháp|cây(?! cột)|trụ|ăng-?ten|sào|tòa nhà|hải đăng|cần cẩu|que";
export const WAY =
  "hướng (?:đi|bay)" +
  "|quỹ đạo" +
  "|đường (?:đi|bay|bơi|chạy)" +
  "|hành trình" +
  "|lộ trình" +
  "|đường cáp" +
  "|quãng đường" +
  "|đoạn đường" +
  "|chặng đường" +
  "|tuyến đường" +
  "|đường (?:sắt|ray|cao tốc)";
/** "Bạn Lan (bơi từ A đến B)" */
const PERSON = "(?:bạn|anh|chị|cô|chú|bác|ông|bà)(?= [A-Z]\\p{Ll})";
/** "máy bay thứ nhất" */
const WHICH = "(?: thứ (?:nhất|hai|ba|tư))?";
export const PATH = `(?:${WAY}|${MOVER}|${STRETCHED}|${PERSON})${WHICH}`;
/** "Một chiếc drone", "quãng đường của máy bay thứ nhất", but not "tàu M", which is a point */
export const PATH_WORD = say`
  (?<!\p{L})(?:(?:sợi|chiếc|đoạn) )?(?:(?:${WAY}) của (?:(?:con|chiếc) )?(?=${MOVER}))?${said("word", PATH)}${END}
    (?! ?[A-Z])
`;

/** Of what mathematics speaks, too: these words stand for nothing else. */
export const MATHS =
  "cầu" +
  "|điểm" +
  "|tiếp" +
  "|vị" +
  "|đỉnh" +
  "|gốc" +
  "|mặt" +
  "|đường" +
  "|đoạn" +
  "|tia" +
  "|hình" +
  "|khối" +
  "|tam" +
  "|tứ" +
  "|trung" +
  "|trọng" +
  "|tâm" +
  "|trục" +
  "|vectơ" +
  "|số" +
  "|góc(?! (?:vườn|sân|phòng|bàn|hồ|nhà|ruộng|đất|tường|công))" +
  "|cạnh" +
  "|tọa" +
  "|hệ" +
  "|phía" +
  "|bên" +
  "|tập" +
  "|chân" +
  "|nửa" +
  "|phần" +
  "|người ta" +
  "|đơn" +
  "|máy" +
  "|drone" +
  "|flycam" +
  "|tàu" +
  "|thuyền" +
  "|trực" +
  "|khinh" +
  "|cabin" +
  "|xe" +
  "|cột" +
  "|cọc" +
  "|gậy" +
  "|tháp" +
  "|cây" +
  "|trụ" +
  "|sào";
export const THING = named("word", `(?!(?:${MATHS})(?!\\p{L}))\\p{Ll}{2,12}`);
export const CLASSIFIER =
  "(?:một|ngôi|chiếc|con|cái|viên|quả|ngọn|bức|tấm|lớp|miếng|nguồn|bóng|hòn|tòa|toà|căn|khu|chú|cục|đoàn)";

/** "tia nắng vuông góc với mặt đất (Oxy)" */
export const VERTICAL_SUN = `
    (?:(?:các|tia|ánh) ){0,2}(?:nắng|mặt trời|sáng)
      (?: (?:chiếu|rọi|mặt trời|từ trên|xuống|đứng|ở|lúc này)){0,4} (?:thẳng (?:đứng|góc)|vuông góc|(?:ngay )?(?:trên )?đỉnh đầu)
      (?: (?:với|xuống))?(?: (?:mặt )?(?:đất|sàn|nền|phẳng)(?: \\(Oxy\\))?| \\(Oxy\\))?(?!\\p{L})` as const;

/** A few small words that say nothing here */
export const few = (most: number) => `(?:\\s+(?:\\p{Ll}{1,12}|\\(O[xyz]{2}\\))){0,${most}}?` as const;
export const SENTENCE = phrase`(?:[^.;?!]|[.](?=\d)){1,600}`;

const LENGTH =
  `${named("size", "\\d{1,5}(?:[.,]\\d{1,4})?")}~${named("unit", "(?:km|m|mét|đơn vị|hải l[íý])")}` as const;
/** "2,5 km" */
export const SIZE = `${LENGTH}(?!\\p{L}|~(?:[/^²³]|mỗi ))` as const;
/** "900 km/h", "20 hải lí mỗi giờ" */
export const SPEED = `${LENGTH}~(?:/|mỗi(?!\\p{L})|một(?!\\p{L}))~` as const;
export const SIZES = phrase`${SIZE}`;
/** "mỗi đơn vị trên trục ứng với 100 m", "(đơn vị: km)" */
const AXIS_UNIT = say`
  (?:(?:1|một|mỗi) )?đơn vị[^.;\d⟨]{0,60}? ${named("size", "\\d{0,5}")}~
    ${named("unit", "(?:[kcd]?m|mét|hải l[íý]|bước)")}${END}
  |${named("size", "\\d{1,5}")} ${named("unit", "(?:[kcd]?m|mét)")} làm đơn vị${END}
`;
const TENS = ["chục", "trăm", "nghìn"];

/** Lengths are told in units of the axes; where nobody tells them, in kilometres beside metres. */
export function readUnit(text: string, story: Story): void {
  const told = first(AXIS_UNIT, text);
  const units = new Set(all(SIZES, text).flatMap(({ unit }) => (unit === "đơn vị" ? [] : unit.charAt(0))));
  if (told) story.heed(told.at, told.end);
  if (told) story.unitLength = metresIn(told) * 10 ** (1 + TENS.findIndex((ten) => told.text.includes(ten)));
  else if (units.size > 1) story.unitLength = 1000;
}

const TOLD = phrase`${named("name", LABEL)}~${MARK}`;
const FOUR_CORNERS = say`hình (?:vuông|chữ nhật|bình hành|thoi) ${run("corners", 4)}`;
/** The points with coordinates that nobody asks for, as in "C(a; b; c)" */
export const toldIn = (text: string, data: Data["data"]): ReadonlySet<string> => {
  const isTold = (mark: string) => data[Number(mark.slice(1, -1))]?.(() => new Thing("number"))?.data;
  const told = all(TOLD, text).filter(({ mark }) => isTold(mark));
  // "Bể bơi hình chữ nhật ABCD, A ⟨0⟩, B ⟨1⟩, C ⟨2⟩. Mai bơi từ B đến D"
  const corners = told.length > 2 ? all(FOUR_CORNERS, text).flatMap(({ corners }) => namesIn(corners)) : [];
  return new Set(["O", ...told.map(({ name }) => name), ...corners]);
};

export const ANY_POINT = phrase`(?<![\p{L}\d'(])${named("name", LABEL)}${END}`;
export const namesOf = (text: string): string[] => [...new Set(all(ANY_POINT, text).map(({ name }) => name))];

/** What a sentence names: the points that are known by now, and those that are still sought. */
export function pointsOf(text: string, story: Story): { readonly known: Point[]; readonly sought: Point[] } {
  const points = namesOf(text)
    .map((name) => story.find(name, "point"))
    .filter(isPoint);
  const isSought = (point: Point) => openParts([point]).size > 0;
  return { known: points.filter((point) => !isSought(point)), sought: points.filter(isSought) };
}

const LINE_NAME = phrase`(?<![\p{L}\d'])${named("name", "(?:O[xy]|[a-zΔ]\\d?)")}${END}`;
/** The only known line that a sentence names */
export function lineIn(sentence: string, story: Story): Thing<"line"> | undefined {
  const lines = all(LINE_NAME, sentence).map(({ name }) => story.find(name, "line"));
  const [only, more] = new Set(lines.filter((line) => isKind(line, "line") && openParts([line]).size === 0));
  return isKind(only, "line") && !more ? only : undefined;
}

export const ROAD =
  "tuyến đường|bờ(?: (?:biển|sông|hồ))?|(?:con )?(?:sông|kênh|suối)|quốc lộ|(?:con )?đường(?: (?:cao tốc|ray|sắt|đi|bộ|mòn))|con đường|hàng rào";
