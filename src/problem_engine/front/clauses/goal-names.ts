/**
 * Points that only a goal or a claim speaks of: "Chứng minh AH vuông góc với BC tại D", "c) Gọi E là trung điểm của AD thì CE // AB".
 * What follows often builds on them.
 */

import { listPointLabels, NAME_END, NAME_START, POINT, splitPointList } from "../../text/labels";
import { all, listOf, named, phrase, rewrite, WORD_END, WORD_START } from "../../text/phrase";

const GOAL = phrase`
  ${WORD_START}(?:[Cc]hứng (?:minh|tỏ)|[Cc]mr|[Cc]/m|[Pp]rove|[Ss]how|[Tt](?:ìm|ính)|[Xx]ác định)${WORD_END}[^.;?]{1,300}
`;
const PLACE_WORD = "giao điểm|trung điểm|trọng tâm|trực tâm";
const PLACED = phrase`${WORD_START}(?:(?:tại|at)(?: (?:điểm|một điểm|${PLACE_WORD}))?|${PLACE_WORD}) ${POINT("name")}${NAME_END}`;

/** "Gọi M, N lần lượt là trung điểm của AB, AC" */
const INTRODUCED = phrase`
  (?:${WORD_START}[Gg]ọi (?:(?:các |hai )?điểm )?|${NAME_START})${named("names", listOf(`${POINT()}${NAME_END}`, 1))}
    (?: (?:lần lượt|theo thứ tự|tương ứng))? là (?:
      (?:các |hai )?(?:${PLACE_WORD}|hình chiếu|chân|tâm(?! và bán kính)|điểm (?:đối xứng|chính giữa|đồng quy|chung))
      |điểm (?:trên|thuộc)
    )${WORD_END}
`;

/** "c) Trung điểm I của EF cách đều bốn đỉnh" */
const DESCRIBED = phrase`
  ${WORD_START}(?:[Tt]rung điểm|[Đđ]iểm (?:chính )?giữa|[Tt]rọng tâm|[Tt]rực tâm|[Gg]iao điểm|[Hh]ình chiếu) ${POINT("name")} (?:của|giữa)
    ${WORD_END}
`;

/** "c) Vẽ AH ⊥ SD. Khi đó AH ⊥ (SCD)" */
const DROPPED = phrase`${WORD_START}[Vv]ẽ ${POINT()}${POINT("name")}~(?:⊥|vuông góc)`;

/** "Cho góc nhọn xAy" */
const VERTEX = phrase`góc (?:(?:nhọn|tù|vuông|bẹt) )?[t-z]['′]?${POINT("name")}[t-z]['′]?(?!\p{L})`;

/** "SF/SD", "(AHK)", the S.ABCD of its volume "VS.ABCD", or one that is told alone: "cắt BC tại D", "cắt mặt cầu tại điểm thứ hai là T" */
const SPOKEN = phrase`
  (?<![\p{L}\d])(?!(?:SAI|CMR|GT[LN]N|HCN|HBH|ĐPCM|DPCM|THPT|SGK|SBT)${WORD_END})V?
    ${named("run", `${POINT()}(?:\\.?${POINT()}){1,8}`)}(?![\p{L}\d])
  |${WORD_START}(?:(?:tại|ở)(?: (?:điểm|một điểm))?|điểm thứ hai(?: là)?) ${named("spots", listOf(`${POINT()}${NAME_END}(?!~[<>≤≥])`, 1))}
`;

/** "hai hình nón có chung đáy tâm H", "khối nón đỉnh O'", "điểm tiếp xúc H của nó", "hai đầu là hai điểm P và Q" */
const ROLE = phrase`
  (?<=\p{L} |\()(?:
      tâm
      |đỉnh
      |hình chiếu
      |(?:tiếp )?điểm(?: tiếp xúc| (?:cao|thấp|sâu|xa|gần) nhất)?
      |chân đường vuông góc
      |góc (?:phòng|nhà|tường)
    ) (?:là )?(?:điểm )?${named("names", listOf(`${POINT()}${NAME_END}(?! là (?:thể|diện) tích|~=)`, 1))}
`;

/** "Bài IV" and "(II)" name no points. */
const HEADING = phrase`(?<!\p{L})(?:Bài|Câu|Phần|Đề) [IVX]{1,4}(?![\p{L}\d'])|\(~[IVX]{2,4}~\)`;

/** All points that are spoken of with others or met somewhere: a figure is drawn with each of them, whoever asks for it. */
export function namesSpokenOf(problem: string): string[] {
  const told = rewrite(problem, HEADING, () => "");
  return [
    ...new Set([
      ...all(SPOKEN, told).flatMap(({ run, spots }) => listPointLabels(run || spots)),
      ...all(ROLE, told).flatMap(({ names }) => splitPointList(names)),
    ]),
  ];
}

export function namesInGoals(problem: string): string[] {
  const names = [
    ...all(GOAL, problem).flatMap(({ text }) => all(PLACED, text).map(({ name }) => name)),
    ...all(INTRODUCED, problem).flatMap(({ names }) => splitPointList(names)),
    ...[DESCRIBED, DROPPED, VERTEX].flatMap((form) => all(form, problem)).map(({ name }) => name),
  ];
  return [...new Set(names)];
}
