/** Tells plane figures that leave their plane when they turn. */
import { NAME_END, POINT } from "../../text/labels";
import { anyCase, gap, phrase, WORD_START } from "../../text/phrase";

const FIGURE =
  "(?:tam giác|Δ|hình (?:chữ nhật|vuông|thoi|bình hành|thang(?: (?:vuông|cân))?)|hình~tròn(?! xoay)|tứ giác|lục giác(?: đều)?)";
const CIRCLE_OR_FIGURE = `(?:${FIGURE}|(?:nửa )?(?:hình|đường)~tròn(?! xoay)(?:~\\([^()]{1,12}\\))?|đường gấp khúc)`;
const TURN = `${WORD_START}(?:quay|xoay)`;
/** "quanh", but not "quanh điểm O", and not as a wheel turns. */
const ABOUT = "(?:(?:xung )?quanh|theo trục)(?! (?:điểm|tâm|trục của) )";
const ABOUT_POINT = phrase`quanh [A-Z](?:['′]|_?\d)?(?![\p{L}\d'′])`;

/** "Quay tam giác ABC quanh cạnh AB", "hình chữ nhật ABCD quay quanh AB" */
const REVOLUTION_RE = anyCase`
  ${TURN} (?:(?:một|tấm) )?(?:(?:một )?nửa )?(?:${CIRCLE_OR_FIGURE}|hình (?:đó|này))${gap(200, ".;")}${ABOUT}
  |${TURN} (?:xung )?quanh${gap(120, ".;")},~(?:một )?${FIGURE}
  |(?:${CIRCLE_OR_FIGURE}|hình (?:đó|này|phẳng))${gap(160, ".;")}${TURN} (?:một vòng )?${ABOUT}
  |${CIRCLE_OR_FIGURE}[^]{0,160}?[.;] (?:khi )?(?:quay|xoay) (?:nó |hình (?:vẽ |trên )?)?(?:một vòng )?${ABOUT}
`;

/** "Quay toàn bộ hình vẽ một vòng quanh AB" */
const ABOUT_LINE = phrase`
  (?<!\p{L})(?:[Qq]uay|[Xx]oay)(?!\p{L})${gap(160, ".;")} quanh [^.;,A-Z]{0,45}?${POINT()}(?: và )?${POINT()}
    ${NAME_END}
`;

/** "Quay hình (H) quanh trục đối xứng của nó", "Quay đoạn AB quanh đường thẳng d" */
const NAMED_ABOUT_LINE = phrase`
  (?<!\p{L})(?:[Qq]uay|[Xx]oay) (?:(?:hình (?:phẳng )?)?\([A-Z]\)|hình (?:${POINT()}){3,6}|(?:(?:đoạn(?: thẳng)?|cạnh) )?${POINT()}${POINT()}) (?:một vòng )?
    (?:xung )?quanh (?:trục|cạnh|đường thẳng|[dΔ](?!\p{L}))
`;

/** A figure leaves its plane; "quay quanh O" only turns it there. */
export const isTurnedInSpace = (text: string): boolean =>
  (REVOLUTION_RE.test(text) && !ABOUT_POINT.test(text)) ||
  ABOUT_LINE.test(text) ||
  NAMED_ABOUT_LINE.test(text);
