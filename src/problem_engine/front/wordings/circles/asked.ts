/**
 * Statements that open with their question: "Tính độ dài dây AB của đường tròn (O; 5 cm), biết …". What the question speaks of is
 * given first, and then what is known of it.
 */
import { CAPITAL, isMentioned, NAME_END } from "../../../text/labels";
import { all, cap, first, listOf, named, opt, phrase, WORD_END } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";
import { CIRCLE, NAME } from "./words";

const FACTS = phrase`~,?~(?:biết|nếu|khi|cho)(?: rằng| biết)?:?~${named("facts", "[^?]+")}`;
const SOME_CIRCLE = phrase`${named("circle", CIRCLE)}`;
const ITS_NAME = phrase`\(${named("O", NAME)}`;
const PAIRS = named("pairs", listOf(`[A-Z]{2}${NAME_END}`, 1));
const CHORDS = phrase`dây (?:cung )?${PAIRS}`;
const TANGENTS = phrase`tiếp~tuyến ${PAIRS}`;
const ANGLE = phrase`góc ${named("kind", "ở tâm|nội~tiếp")} ${named("corners", "[A-Z]{3}")}${NAME_END}`;

/** "Cho đường tròn (O; 5 cm) và dây AB" */
function tellObjects(task: string): string | undefined {
  const circle = first(SOME_CIRCLE, task)?.circle;
  const O = circle && first(ITS_NAME, circle)?.O;
  if (!O) return undefined;
  const chords = first(CHORDS, task)?.pairs;
  const tangents = first(TANGENTS, task)?.pairs;
  const angle = first(ANGLE, task);
  const [a = "", vertex = "", b = ""] = angle?.corners ?? "";
  return [
    `Cho ${circle.includes("tròn") ? circle : `đường tròn ${circle}`}${chords ? ` và dây ${chords}` : ""}`,
    ...(tangents ? [`Kẻ tiếp tuyến ${tangents} với (${O})`] : []),
    ...(angle ? [`Lấy các điểm ${a}, ${b} thuộc (${O})`] : []),
    ...(vertex && vertex !== O ? [`Lấy điểm ${vertex} thuộc cung lớn ${a}${b}`] : []),
  ].join(". ");
}

const TASK = `(?:${opt(cap("hãy"))}(?:${cap("tính")}|${cap("tìm")})|${cap("chứng")} minh)${WORD_END}`;

/** "Chứng minh I thuộc đường tròn (K) đường kính EB" */
const ON_DIAMETER = phrase`${named("circle", `(?:nửa )?đường~tròn (?:tâm ${NAME}|\\(${NAME}\\))`)} ${opt("có")}đường~kính ${named("ends", "[A-Z]{2}")}${NAME_END}`;
const CENTRE = phrase`(?:tâm |\()${named("O", NAME)}`;

export const ASKED: readonly Repair[] = [
  repair(
    "Cho (O; 3 cm) và điểm M. Tính độ dài tiếp tuyến MT kẻ từ M đến (O) → Cho (O; 3 cm) và điểm M. Kẻ tiếp tuyến MT với (O). Tính độ dài tiếp tuyến MT kẻ từ M đến (O)",
    phrase`(?<!\p{L})${cap("tính")} ${opt("độ dài")}(?:của )?${opt("đoạn")}tiếp~tuyến ${CAPITAL("M")}${CAPITAL("T")}${NAME_END}`,
    ({ M, T, text, at }, whole) => {
      const earlier = whole.slice(0, at);
      const O = first(SOME_CIRCLE, earlier)?.circle;
      return O && isMentioned(earlier, M) && !isMentioned(earlier, T)
        ? `Kẻ tiếp tuyến ${M}${T} với (${first(ITS_NAME, O)?.O ?? "O"}). ${text}`
        : text;
    },
  ),
  repair(
    "Tính độ dài dây AB của đường tròn (O; 5 cm), biết OH = 3 cm. → Cho đường tròn (O; 5 cm) và dây AB. Biết OH = 3 cm. Tính độ dài dây AB của đường tròn (O; 5 cm).",
    phrase`^~${named("task", `${TASK}(?:(?!biết|nếu|khi|cho${WORD_END}|~tiếp tam)[^.?]){3,200}`)}${named("told", `(?:~,?~(?:biết|nếu|khi|cho)${WORD_END}[^.?]{3,200})?`)}(?=[.?]|$)`,
    ({ task, told, text }) => {
      const objects = tellObjects(task);
      const facts = first(FACTS, told)?.facts;
      return objects ? `${objects}. ${facts ? `Biết ${facts}. ` : ""}${task.replace(/\s*,\s*$/, "")}` : text;
    },
  ),
  repair(
    "Cho E thuộc AB. Chứng minh I thuộc đường tròn (K) đường kính EB → Cho E thuộc AB. Vẽ đường tròn (K) đường kính EB. Chứng minh I thuộc đường tròn (K) đường kính EB",
    phrase`(?<!\p{L})(?:${cap("chứng")} (?:minh|tỏ)|CMR)${WORD_END}[^.;?]{1,200}`,
    ({ text, at }, whole) => {
      const earlier = whole.slice(0, at);
      const isNew = ({ circle, ends }: { circle: string; ends: string }) =>
        !isMentioned(earlier, first(CENTRE, circle)?.O ?? "") &&
        [...ends].every((end) => isMentioned(earlier, end));
      const circles = all(ON_DIAMETER, text).filter(isNew);
      return circles.map(({ text: told }) => `Vẽ ${told}. `).join("") + text;
    },
  ),
];
