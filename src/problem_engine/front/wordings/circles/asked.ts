/**
 * Statements that open with their question: "Tính độ dài dây AB của đường tròn (O; 5 cm), biết …". What the question speaks of is
 * given first, and then what is known of it.
 */
import { NAME_END } from "../../../text/labels";
import { cap, first, listOf, named, opt, phrase, WORD_END } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";
import { CIRCLE, NAME } from "./words";

/**
 * Takes off the linking word, with "rằng" or a colon if present, and keeps the bare facts for a
 * new sentence after "Biết".
 */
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
  // Without a named circle there is nothing to attach the other objects to, so the whole rewrite
  // is given up.
  if (!O) return undefined;
  const chords = first(CHORDS, task)?.pairs;
  const tangents = first(TANGENTS, task)?.pairs;
  const angle = first(ANGLE, task);
  // A string destructures by characters: "ACB" gives A, C and B. With no angle all three are
  // empty, and the last sentence below is left out.
  const [a = "", vertex = "", b = ""] = angle?.corners ?? "";
  return [
    `Cho ${circle.includes("tròn") ? circle : `đường tròn ${circle}`}${chords ? ` và dây ${chords}` : ""}`,
    ...(tangents ? [`Kẻ tiếp tuyến ${tangents} với (${O})`] : []),
    ...(angle ? [`Lấy các điểm ${a}, ${b} thuộc (${O})`] : []),
    ...(vertex && vertex !== O ? [`Lấy điểm ${vertex} thuộc cung lớn ${a}${b}`] : []),
  ].join(". ");
}

const TASK = `(?:${opt(cap("hãy"))}(?:${cap("tính")}|${cap("tìm")})|${cap("chứng")} minh)${WORD_END}`;

export const ASKED: readonly Repair[] = [
  repair(
    "Tính độ dài dây AB của đường tròn (O; 5 cm), biết OH = 3 cm. → Cho đường tròn (O; 5 cm) và dây AB. Biết OH = 3 cm. Tính độ dài dây AB của đường tròn (O; 5 cm).",
    phrase`^~${named("task", `${TASK}(?:(?!biết|nếu|khi|cho${WORD_END}|~tiếp tam)[^.?]){3,200}`)}${named("told", `(?:~,?~(?:biết|nếu|khi|cho)${WORD_END}[^.?]{3,200})?`)}(?=[.?]|$)`,
    ({ task, told, text }) => {
      const objects = tellObjects(task);
      const facts = first(FACTS, told)?.facts;
      // The objects come first, then the facts, and the question last. A comma left at the end of
      // the question is removed, since the facts no longer follow it.
      return objects ? `${objects}. ${facts ? `Biết ${facts}. ` : ""}${task.replace(/\s*,\s*$/, "")}` : text;
    },
  ),
];
