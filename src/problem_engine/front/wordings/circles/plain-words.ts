/** Words around circles that mean the same wherever they stand. */
import { CAPITAL, isMentioned, NAME_END, splitPointList } from "../../../text/labels";
import { first, listOf, named, opt, phrase, WORD_END, WORD_START } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";
import { CIRCLE, IN_ORDER, NAME, POINT, SIZE } from "./words";

/** What is to be proved or supposed stays one sentence. */
const GOAL_BEFORE = phrase`(?:[Cc]hứng|[Tt]ính|[Tt]ìm|[Xx]ác|[Kk]hi|[Nn]ếu|CMR?)${WORD_END}[^.;?]*$`;

/** Words that mean the same wherever they stand. */
export const PLAIN: readonly Repair[] = [
  repair(
    "MA cắt (O) tại E (khác A), F và G lần lượt là giao điểm của BE với CD, CM → MA cắt (O) tại E (khác A). Gọi F và G lần lượt là giao điểm của BE với CD, CM",
    phrase`(?<=[A-Z)°])(?=~[,;])(?<=(?:(?<!\p{L})(?:từ|qua|tại|ở) [A-Z]|\)|°))~[,;]~${opt("và")}(?=${named("names", listOf(POINT, 1))} ${IN_ORDER}là ${opt("các|hai|một")}(?:(?:trung|giao)~điểm|điểm|hình~chiếu|chân|tâm|trọng~tâm|trực~tâm)${WORD_END})`,
    ({ names, text, at }, whole) => {
      const earlier = whole.slice(0, at);
      const isTold = splitPointList(names).some((name) => isMentioned(earlier, name));
      return isTold || first(GOAL_BEFORE, earlier) ? text : ". Gọi ";
    },
  ),
  repair(
    "Chọn điểm B trên bờ cùng phía với A sao cho AB = 100 m → Chọn điểm B sao cho AB = 100 m",
    phrase`(?<=[Đđ]iểm [A-Z]),? (?:(?:nằm|ở) )?(?:trên|ở) (?:cùng )?(?:một )?bờ(?: sông)?(?: bên này)?(?: cùng (?:phía|bên)(?: với [A-Z])?)?,?(?= sao cho )`,
    ({ text }, whole) => (/(?:đường|hình)\s?tròn/u.test(whole) ? text : ""),
  ),
  repair(
    "cắt Đường tròn (O) và Tiếp tuyến tại A → cắt đường tròn (O) và tiếp tuyến tại A",
    phrase`(?=[ĐTDC])(?<=[\p{Ll},] )${named("first", "[ĐTDC]")}(?=ường (?:tròn|thẳng|kính)|iếp tuyến|am giác|ứ giác|ia [A-Z]|ây (?:cung )?[A-Z]|ung (?:nhỏ |lớn )?[A-Z])`,
    ({ first }) => first.toLocaleLowerCase("vi"),
  ),
  repair("A ,B,C thuộc (O) → A, B, C thuộc (O)", phrase`~,(?=~(?:\p{L}|\())~`, ", "),
  repair(
    "tam giác ABC có ba góc nhọn, AD là phân giác và nội tiếp (O) → tam giác ABC nội tiếp (O) có ba góc nhọn, AD là phân giác",
    phrase`(?<=[Tt]am giác ${opt("nhọn|vuông|cân|đều|tù")}[A-Z]{3})${named("told", "(?:,| (?:có|với|\\())[^.;]{3,90}?")}~(?:,~|và |, và )(?:cùng )?${named("inside", `nội~tiếp ${opt("trong")}${opt("một")}${CIRCLE}`)}`,
    ({ told, inside }) => ` ${inside}${told}`,
  ),
  repair(
    "AF cắt (O) tại E. Cắt BM tại F → AF cắt (O) tại E, cắt BM tại F",
    phrase`~[.;]~[Cc]ắt(?= (?:tia|cạnh|đoạn|đường|dây|cung|lại|[A-Z]{2}|\())`,
    ", cắt",
  ),
  repair(
    "cắt BC ở điểm D, tại điểm E → cắt BC tại D, tại E",
    phrase`${WORD_START}(?:tại|ở)(?: (?:một )?điểm)?(?= [A-Z]${NAME_END})`,
    "tại",
  ),
  repair(
    "đường tròn tâm O, dây AB → đường tròn (O), dây AB",
    phrase`(?<=ường~tròn )tâm ${named("O", NAME)}${NAME_END}(?!,? (?:(?:có|và) )?bán~kính| (?:là|thuộc|nằm) |;)`,
    ({ O }) => `(${O})`,
  ),
  repair(
    "Đường tròn (O), có đường kính AB cắt CD → Đường tròn (O) đường kính AB cắt CD",
    phrase`(?<=tròn(?: \([^()]{1,12}\))?)(?:,? (?:có|với)|,)(?= đường~kính [A-Z]{2}${NAME_END}(?!~(?:(?:,|và)~[A-Z]{2}${NAME_END}|vuông|⊥|cố|thay)))`,
    "",
  ),
  repair(
    "P ở bên ngoài (O) → P nằm ngoài (O)",
    phrase`(?:(?:nằm|ở|bên|phía) ){1,3}ngoài(?= (?:đường~tròn|\([A-Z]['\d]?[;)]))`,
    "nằm ngoài",
  ),
  repair(
    "đường tròn đường kính AB = 2R, tâm O → đường tròn (O) đường kính AB = 2R",
    phrase`(?<=ường~tròn )${named("diameter", `đường~kính [A-Z]{2}(?:~=~${SIZE})?`)}~(?:,|và)?~${opt("có|với")}tâm (?:là )?${CAPITAL("O")}${NAME_END}`,
    ({ diameter, O }) => `(${O}) ${diameter}`,
  ),
  repair("dây cung AB → dây AB", phrase`(?<=[Dd]ây )cung (?=[A-Z]{2}${NAME_END})`, ""),
];
