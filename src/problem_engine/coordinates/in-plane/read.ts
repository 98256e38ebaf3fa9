/** Plane figures without coordinates, read word by word: what the rules know in one order of words is known here in all of them. */
import { tellsSize } from "../../front/clauses/measures";
import { splitClauses2d } from "../../front/clauses/plane";
import { listPointLabels } from "../../text/labels";
import { named, phrase, rewrite } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../../text/say";
import { readWhole, type Told } from "../on-solids/whole-story";

const LINE = `${LABEL}${LABEL}${END}`;
const WORDINGS: readonly Repair[] = [
  repair(
    "BE và CF là hai đường cao của tam giác ABC → hai đường cao BE và CF của tam giác ABC",
    say`(?<=^|[.;,:(] ?|(?:và|có|biết|đó|nếu) )${named("lines", listOf(LINE, 1))} (?:lần lượt )?là (?:một )?${said("what", "(?:(?:hai|ba|các) )?(?:đường (?:cao|trung tuyến|phân giác|trung bình)|trung tuyến|(?:tia )?phân giác)(?: trong)?")}${END}(?! (?:của góc|của nó|góc|vẽ|xuất phát|ứng|từ|ngoài|[a-z]?[A-Z]))`,
    ({ lines, what }) => `${what} ${lines}`,
  ),
  repair("tỉ lệ với 3; 4; 5 → tỉ lệ với 3 và 4 và 5", phrase`(?<=\d(?:~(?:[cdk]?m|°))?)~;~(?=\d)`, " và "),
  repair(
    "Trên một đường thẳng lấy ba điểm A, B, C theo thứ tự đó → Cho ba điểm A, B, C thẳng hàng theo thứ tự đó",
    say`trên (?:cùng )?một đường thẳng,? (?:ta )?lấy ${named("points", `(?:${words("(?:các|ba|bốn|năm)")}~)?(?:${words("điểm")}~)?${listOf(`${LABEL}${END}`)}`)}`,
    ({ points }) => `Cho ${points} thẳng hàng`,
  ),
  repair(
    "Phép quay tâm O góc 60° biến A, B thành C, D → C, D lần lượt là ảnh của A, B qua phép quay tâm O góc 60°",
    say`${named("map", `${words("phép (?:quay|vị tự|tịnh tiến|đối xứng)")}[^.;]{3,70}?`)},? biến (?:(?:các|hai|ba) )?(?:điểm )?${named("from", listOf(`${LABEL}${END}`, 1))} (?:lần lượt )?thành (?:(?:các|hai|ba) )?(?:điểm )?${named("to", listOf(`${LABEL}${END}`, 1))}`,
    ({ map, from, to }) => `${to} lần lượt là ảnh của ${from} qua ${map}`,
  ),
  repair(
    "Một mảnh vườn có dạng hình thang ABCD → hình thang ABCD",
    say`(?<=^|[.] )(?:(?:trên|trong) )?(?:(?:một|cái|chiếc) ){1,2}(?:\p{Ll}+ ){1,6}?(?:có )?(?:hình )?(?:dạng )?(?:là )?(?:một )?(?=(?:hình|tam giác|tứ giác) )`,
  ),
  repair("vuông góc với mặt đất PN → vuông góc với PN", say`(?<=với )mặt đất (?=${LABEL}${LABEL}${END})`),
  {
    example: "Cho tam giác ABC có a = 7, b = 5 → Cho tam giác ABC có BC = 7, CA = 5",
    apply: (text) =>
      rewrite(text, SIDE_LETTER, ({ corners, side, text: told }) => {
        const [a, b, c] = namesIn(corners);
        const ends = { a: `${b}${c}`, b: `${c}${a}`, c: `${a}${b}` }[side];
        return ends ?? told;
      }),
  },
];
/** "AB = c" stands in the sentence of its triangle. */
const SIDE_LETTER = phrase`(?<=tam giác ${run("corners", 3)}[^.;]{0,60}[ ,(])${named("side", "[abc]")}(?=~=~\d)`;
const OF_SOLIDS = say`(?:tứ diện|lăng trụ|hình (?:hộp|chóp|lập phương)|khối (?:hộp|chóp))${END}|\(P\)`;

/** `statement` is in its normal form. */
export const readPlane = (statement: string): Told =>
  OF_SOLIDS.test(statement)
    ? { whole: null, unread: [] }
    : readWhole(
        splitClauses2d(applyRepairs(statement, WORDINGS))
          .filter(
            ({ hasGeometry, text }) => hasGeometry || tellsSize(text) || listPointLabels(text).length > 0,
          )
          .map(({ text }) => text.replace(PART, "")),
        true,
      );

/** "b) Gọi M …" */
const PART = /^\s*(?:[a-h]|\d)[).]\s+/u;
