/** Tells a statement in coordinate space and one about solids from a plane one. */
import { LEGS } from "./everyday/named-bodies";
import { withoutDecks } from "./everyday/story-words";
import { readTyped } from "./front/typed";
import { isTurnedInSpace } from "./front/wordings/turned";
import { NAME_END, POINT, splitPointLabels } from "./text/labels";
import { all, anyCase, either, listOf, named, phrase, WORD_END } from "./text/phrase";

export type ProblemMode = "oxyz" | "3d" | "2d";

const AXES = "t(?:ọa|oạ)~độ";
const coordinate = (signs: string) => `[+−-]?~[${signs}]{1,20}`;
const [COORDINATE, WITHOUT_COMMA] = [coordinate("\\d.,/"), coordinate("\\d./")];
/** "(1; 2; 3)", "(1, 2, 3)", "(1,2,3)", but not "(0,5; 1,5)": there the commas are decimal signs. */
export const COORDINATE_TRIPLE =
  `\\(~(?:${COORDINATE}(?:~;~|~, )${COORDINATE}(?:~;~|~, )${COORDINATE}|` +
  `${WITHOUT_COMMA}~,~${WITHOUT_COMMA}~,~${WITHOUT_COMMA})~\\)`;
const PLANE_NAME = "[A-Za-zαβγ][A-Za-zαβγ\\d_'′]{0,9}";

const OXYZ_SIGNS = [
  // "không gian Oxyz", "hệ tọa độ không gian"
  anyCase`(?<![A-Za-z\d_])oxyz(?![A-Za-z\d_])|hệ~(?:trục~)?${AXES}~(?:oxyz|không gian)`,
  // "A(1; 2; 3)", "M = (1/2, -1, 0)"
  phrase`(?<![\p{L}\d_'])[A-Za-z][A-Za-z\d_'′]{0,3}~=?~${COORDINATE_TRIPLE}`,
  // "x² + y² + z² = 4"
  anyCase`(?:\(?[xyz][^=\n]{0,20}?(?:\^2|²)~\+~){2}\(?[xyz]`,
  // "(x-1)/2 = (y+1)/3 = z/-1"
  anyCase`x[^=\n,;.]{0,30}/~\(?~[+−-]?~[\d.,]{1,20}~\)?~=~\(?~y[^=\n,;.]{0,30}/`,
  // "x = 1 + t; y = 2t; z = 3"
  anyCase`x~=[^;\n]{1,60}?[;,]~y~=[^;\n]{1,60}?[;,]~z~=`,
  // "(P): 2x + y - z + 1 = 0", "mặt phẳng (α) có phương trình x - 2y + 3 = 0"
  anyCase`(?:\(${PLANE_NAME}\)|(?:mặt phẳng|mp) \(?${PLANE_NAME}\)?)~(?::|có phương trình)[^.\n]{0,200}?[xyz]~[+=−-]`,
];

const SOLIDS = (
  "hình chóp|khối chóp|chóp cụt|chóp đều|chóp tam giác|chóp tứ giác|tứ diện|lăng trụ|hình hộp|khối hộp|lập phương|" +
  "bát diện" +
  "|hình nón" +
  "|khối nón" +
  "|nón cụt" +
  "|hình trụ" +
  "|khối trụ" +
  "|trụ cụt" +
  "|mặt cầu" +
  "|hình cầu" +
  "|khối cầu" +
  "|quả cầu" +
  "|địa cầu" +
  "|chỏm cầu" +
  "|hình nửa cầu" +
  "|hình bán cầu" +
  "|hình nêm" +
  "|" +
  "khối đa diện|khối tròn xoay|mặt nón|mặt trụ"
).split("|");

const SPACE_WORDS = (
  "oxyz|không gian|chéo nhau|thiết diện|giao tuyến|mặt bên|cạnh bên|đường sinh|nhị diện|không đồng phẳng|" +
  "không cùng nằm trong một mặt phẳng|không cùng nằm trên một mặt phẳng|mặt phẳng đáy|đôi một vuông góc"
).split("|");

const SPACE_SIGNS = [
  anyCase`quả bóng(?: (?:rổ|đá|tennis|bàn))? (?:có )?tâm `,
  anyCase`mặt phẳng~\(|\([pqrα-ω]\) là (?:một )?mặt phẳng`,
  // "S.ABCD", "ABC.A'B'C'", "SA ⊥"
  phrase`(?<![A-Za-z\d_])[A-Z]\.[A-Z]{3,5}(?![A-Za-z\d_])`,
  phrase`[A-Z]{3,4}\.(?:[A-Z]['′]){3}`,
  phrase`S[A-H]~(?:⊥|vuông góc)`,
];

/** What lies in several planes */
const SEVERAL_PLANES = anyCase`${either(
  // "vuông góc với mặt phẳng (P)"
  "(?<!nửa )mặt phẳng~(?:\\(|chứa)|trong (?:một )?mặt phẳng vuông góc|(?:hai|ba) mặt phẳng",
  "hai nửa mặt phẳng (?:vuông góc|khác nhau|phân biệt|cắt nhau|(?:tạo|hợp) với nhau)",
  // "gấp theo AC cho đến khi hai nửa vuông góc với nhau"
  "g[ấậ]p (?:[^.;]{1,40} )?theo [^.;]{2,40} hai (?:nửa|phần|mảnh|mặt|tam giác)[^.;]{0,60} (?:vuông góc|(?:tạo|hợp) (?:với nhau |thành )?(?:một )?góc)",
  // "chạm sàn tại A và chạm hai bức tường tại B, C"
  "(?:chạm|tiếp xúc(?: với)?|sát) (?:mặt )?(?:sàn|nền)[^.;]{0,60} hai (?:bức )?tường|hai (?:bức )?tường[^.;]{0,60} (?:và|chạm|với) (?:mặt )?(?:sàn|nền)(?!\\p{L})",
  "(?:đôi một|từng đôi(?: một)?) vuông góc|vuông góc (?:với nhau )?(?:đôi một|từng đôi)",
  "tam diện|trong không gian|chiếu song song|ngoài mặt phẳng|không đồng phẳng|chéo nhau|giao tuyến|thiết diện",
  // "không cùng nằm trong một mặt phẳng"
  "không (?:cùng )?(?:nằm (?:trong|trên)|thuộc) (?:cùng )?(?:một )?mặt phẳng",
  // "Gấp tam giác ABC theo đường cao AH sao cho góc BHC bằng 90°", but not "… sao cho D trùng với M"
  "g[ấậ]p [^.;]{0,80} theo [^.;]{2,30} (?:sao cho|để|(?:đến|tới) khi) (?:góc|hai (?:mặt|nửa|phần)|\\([a-z]{3})",
)}`;
/** "Oxyz", "mp (P)", "vuông góc với (ABC)", "song song với (P)", but not "KF ⊥ MP (F thuộc MP)" or a parabola that a line cuts */
const NAMED_PLANE = phrase`
  Oxyz
  |(?<!\p{L})mp~\(
  |(?:⊥|vuông góc(?: với)?)~\(~[A-Z]{3,}~\)
  |(?:[⊥∥⊂⊄]|//|(?:vuông góc|song song|tạo|hợp) với|nằm trong)~\([PQαβγ]\)
  |không (?:nằm trong|thuộc)~\([A-Z]{3,}\)
  |${LEGS}
`;

const FACE = phrase`
  (?:hình (?:chữ nhật|vuông|thoi|bình hành)|tam giác|mặt)(?: \p{Ll}+){0,2} ${named("corners", `(?:${POINT()}){3,4}`)}
    (?![\p{L}\d'′])
`;
const POSTS = phrase`
  (?<!\p{L})(?:cột|cọc|chân(?! (?:các |hai )?đường)|trụ)(?: \p{Ll}+){0,7} ${named("lines", listOf(`${POINT()}${POINT()}${NAME_END}`))}
`;
/** "Một sân bóng hình chữ nhật DEFG. Tại D dựng cột đèn DP vuông góc với mặt sân" */
const POLE_ON_YARD = phrase`
  (?<!\p{L})(?:[Ss]ân|[Vv]ườn|[Rr]uộng|[Nn]ền|[Ss]àn|[Bb]ãi|(?:[Kk]hu|[Mm]ảnh|[Tt]hửa|[Ll]ô|[Mm]iếng) đất)(?!\p{L})[^.;A-Z]{0,60}
    (?:hình (?:chữ nhật|vuông|thoi|bình hành|thang)|tam giác)(?: \p{Ll}+){0,2} ${named("corners", `(?:${POINT()}){3,4}`)}
    (?![\p{L}\d'′])[^]{0,200}?(?<!\p{L})(?:cột|cọc|trụ|tháp|cây)(?: \p{Ll}+){0,4} ${named("pole", `${POINT()}${POINT()}${NAME_END}`)}[^.;]{0,40}
    (?:vuông góc|thẳng đứng)
`;
const standsOnYard = (text: string): boolean =>
  all(POLE_ON_YARD, text).some(({ corners, pole }) => {
    const yard = splitPointLabels(corners);
    return splitPointLabels(pole).filter((end) => yard.includes(end)).length === 1;
  });
/** "Mặt bàn là hình vuông ABCD, bốn chân AE, BF, CG, DH": posts that end in a face and lead out of it */
const hasPostsOffFace = (text: string): boolean =>
  all(FACE, text).some(({ corners }) =>
    all(POSTS, text).some(({ lines }) =>
      lines.split(/,| và /u).every((line) => {
        const inFace = splitPointLabels(line).filter((end) => splitPointLabels(corners).includes(end));
        return inFace.length === 1;
      }),
    ),
  );

/** "Hai quả bóng tâm A và B bán kính 3 cm đặt trên sàn" */
const BALLS = anyCase`(?:quả bóng|(?:viên|hòn) bi)(?: \p{Ll}+){0,3}? (?:(?:có|cùng) ){0,2}(?:tâm|(?:bán|đường) kính)${WORD_END}`;
const ROPES = phrase`
  (?<!\p{L})(?:dây|cáp|xích|thanh)(?: \p{Ll}+){0,4} ${named("lines", `${POINT()}${POINT()}${NAME_END}(?:(?:~[,=]~| và )${POINT()}${POINT()}${NAME_END}){2,}`)}
`;
/** "Treo tấm kính hình chữ nhật ABCD bằng bốn dây HA, HB, HC, HD": from one point to all corners, and that isn't its middle */
const hangsOnRopes = (text: string): boolean =>
  all(ROPES, text).some(({ lines }) => {
    const ends = (lines.match(/(?:[A-Z]['′\d]?){2}/gu) ?? []).map(splitPointLabels);
    const apex = ends[0]?.find((end) => ends.every((line) => line.includes(end)));
    const low = ends.flat().filter((end) => end !== apex);
    return (
      apex !== undefined &&
      !new RegExp(`(?:tâm|giữa|trung điểm|giao điểm|nằm trong) ${apex}|${apex} (?:là|nằm) `, "u").test(
        text,
      ) &&
      all(FACE, text).some(({ corners }) => splitPointLabels(corners).every((corner) => low.includes(corner)))
    );
  });

const POLE = phrase`
  (?<!\p{L})(?:[Cc]ột|[Tt]háp|[Cc]ọc|[Cc]ây|[Tt]rụ|[Ăă]ng-?ten|[Ss]ào)(?: \p{Ll}+){0,4} ${named("line", `${POINT()}${POINT()}`)}
    ${NAME_END}
`;
const ANGLE = phrase`góc ${named("corners", `${POINT()}${POINT()}${POINT()}`)}${NAME_END}`;
/** "Cột AB thẳng đứng trên sân, góc CBD = 120°": between two places on the ground */
const isSeenAround = (text: string): boolean =>
  /thẳng đứng|vuông góc (?:với|xuống) (?:mặt|nền|sàn)/iu.test(text) &&
  all(POLE, text).some(({ line }) =>
    all(ANGLE, text).some(({ corners }) => {
      const [one = "", at = "", other = ""] = splitPointLabels(corners);
      const ends = splitPointLabels(line);
      return ends.includes(at) && !ends.includes(one) && !ends.includes(other);
    }),
  );

/** A solid by its name, one that a figure sweeps as it turns, or planes: no plane figure does for such a statement. */
export function isAboutSolid(problem: string): boolean {
  if (
    BALLS.test(problem) ||
    SEVERAL_PLANES.test(problem) ||
    NAMED_PLANE.test(problem) ||
    hasPostsOffFace(problem) ||
    standsOnYard(problem)
  )
    return true;
  if (hangsOnRopes(problem) || isSeenAround(problem)) return true;
  // "Lập phương trình" asks for an equation and names no cube.
  const lowered = problem
    .normalize("NFC")
    .toLowerCase()
    .replace(/\s+/gu, " ")
    .replaceAll("lập phương trình", "");
  const told = withoutDecks(lowered);
  return SOLIDS.some((word) => told.includes(word)) || isTurnedInSpace(problem);
}

export function detectMode(problem: unknown): ProblemMode {
  const text = readTyped(String(problem ?? "")).trim();
  if (OXYZ_SIGNS.some((sign) => sign.test(text))) return "oxyz";
  const lowered = text.toLowerCase();
  const isInSpace =
    isAboutSolid(text) ||
    SPACE_WORDS.some((word) => lowered.includes(word)) ||
    SPACE_SIGNS.some((sign) => sign.test(text));
  return isInSpace ? "3d" : "2d";
}
