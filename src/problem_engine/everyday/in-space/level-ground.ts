/** The ground as a plane: the one on which a solid stands or lies, or that in which the feet of posts are. */

import { NAME_END, POINT, splitPointLabels } from "../../text/labels";
import { first, listOf, named, phrase, rewrite, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { NAMED_THING } from "./words";

const FACE = `(?:${POINT()}){3,6}${NAME_END}`;

const FLAT = "(?:hình (?:chữ nhật|vuông|thang|bình hành)|(?:tam|ngũ|lục) giác(?: đều)?)";

/** "mặt đất hình chữ nhật ABCD", "với mặt đất là ABCD", "(ABCD là mặt đất)", "đáy ABCD nằm trên mặt đất" */
const GROUND_FACE = phrase`
  [Mm]ặt đất (?:(?:là|có dạng|dạng) )?(?:${named("figure", FLAT)} )?\(?${named("face", FACE)}\)?
  |(?:đáy |${named("figure", FLAT)} )?${named("face", FACE)}
    ${named("traits", "(?: (?:vuông cân|vuông|cân|đều)(?: tại [A-Z])?)?")} (?:là|(?:được )?(?:nằm|ở|đặt|trải|lát|dựng|úp) trên) mặt đất
`;

const BASE = phrase`
  (?:chóp|[Ll]ăng trụ|hộp|lập phương)[^.;]{0,30} (?:
      ${POINT()}\.${named("face", FACE)}
      |${named("face", `(?:${POINT()}){3,6}`)}\.
    )
  |[Đđ]áy ${named("face", FACE)}
`;

const PRISM = phrase`
  [Ll]ăng trụ[^.;]{0,30} ${named("low", `(?:${POINT()}){3}`)}\.${named("high", `(?:${POINT()}){3}`)}${NAME_END}
`;

const UPRIGHT = phrase`(?<![\p{L}'])${POINT("from")}${POINT("foot")}${NAME_END}[^.;A-Z]{0,40} vuông góc với mặt đất`;

const OVER_GROUND = phrase`
  (?<![\p{L}'])${POINT("from")}${NAME_END} (?:cách|cao hơn|(?:có độ )?cao)(?: (?:so với|là|\d[\d,]* c?m))* mặt đất
`;

/** A tent lies on one of its side faces: its pole goes down from the corner over it. */
function faceBelow(text: string): string | undefined {
  const { low = "", high = "" } = first(PRISM, text) ?? {};
  const ends = [low, high].map(splitPointLabels);
  // "Đỉnh lều A cách mặt đất 1,5 m": what stands on ABC has A there.
  const top = first(OVER_GROUND, text)?.from ?? "";
  const { from, foot = "" } = first(UPRIGHT, text) ?? { from: ends[0]!.includes(top) ? top : "" };
  const at = ends.map((corners) => corners.indexOf(from ?? "")).find((i) => i >= 0);
  if (at === undefined || ends.flat().includes(foot)) return undefined;
  const [own, other] = ends.map((corners) => corners.filter((_, i) => i !== at)) as [string[], string[]];
  return [...own, ...other.reverse()].join("");
}

const TOUCHING = "(?<=điểm )(?:chạm|tiếp) (?:mặt )?đất(?: là)?";

/** "Bốn cột AA', BB', CC', DD'": a roof lies on them, the ground under them; "ba điểm chạm đất A, B, C" */
const FEET = phrase`(?:vuông góc với mặt đất tại|${TOUCHING}) ${named("feet", listOf(`${POINT()}${NAME_END}`, 3))}`;

/** "cột SO đứng thẳng tại tâm O của nóc nhà": that one is level. */
const CENTRED = phrase`
  vuông góc với mặt đất tại ${POINT("foot")}${NAME_END}[^]{0,200}${FLAT} ${named("face", FACE)}[^]{0,200}tâm \k<foot>
    ${NAME_END}
`;

/** "Ba viên bi nằm trên mặt đất. Tính thể tích lăng trụ PQR.P'Q'R'": no face of it is the ground. */
const LAID_BALLS = phrase`(?:cầu|bi|bóng)${WORD_END}[^.;]{0,80} (?:trên|với|xuống) mặt đất`;

function levelGround(text: string): string {
  if (!NAMED_THING.test(text)) return text;
  const own = first(GROUND_FACE, text);
  const feet = splitPointLabels(first(FEET, text)?.feet ?? "").join("");
  const below = () => (feet || faceBelow(text)) ?? first(BASE, text)?.face ?? first(CENTRED, text)?.face;
  const areLaid = LAID_BALLS.test(text);
  const face = own?.face ?? (areLaid ? undefined : below());
  const told = rewrite(
    text,
    GROUND_FACE,
    ({ figure, face: corners, traits, at }) =>
      `${at === 0 && figure ? "Cho " : ""}${figure || "đáy"} ${corners}${traits}`,
  );
  // A ball of kilometres is the Earth.
  // "Chiếc nón úp trên mặt bàn" stands on its base.
  const plane =
    !face &&
    !areLaid &&
    /chóp|lăng trụ|nón(?: đỉnh [A-Z])? (?:\p{Ll}+ )?úp (?:trên|lên|xuống) mặt đất/iu.test(text)
      ? "mặt đáy"
      : `mặt phẳng (${face ?? "α"})`;
  const ground = /cầu,? tâm [A-Z][^.;]{1,30}\d km/u.test(text) ? "mặt cầu" : plane;
  const touched = face ? rewrite(told, phrase`${TOUCHING} `, () => "") : told;
  return rewrite(touched, phrase`[Mm]ặt đất`, () => ground);
}

export const GROUND: readonly Repair[] = [
  repair(
    "Cho điểm Q chính giữa trần của hình hộp chữ nhật ABCD.EFGH → Cho hình hộp chữ nhật ABCD.EFGH. Q là tâm của trần nhà",
    phrase`
      (?<=(?:^|[.;]~))(?!\s)(?:Cho )?điểm ${POINT("Q")} (?:nằm |ở )?(?:chính )?giữa ${named("face", "trần|nền|sàn")}(?: nhà| phòng)? (?:của )?
        ${named("solid", `hình hộp chữ nhật (?:${POINT()}){4}\\.(?:${POINT()}){4}`)}${NAME_END}
    `,
    ({ Q, face, solid }) => `Cho ${solid}. ${Q} là tâm của ${face} nhà`,
  ),
  { example: "AB vuông góc với mặt đất → AB vuông góc với mặt phẳng (α)", apply: levelGround },
];
