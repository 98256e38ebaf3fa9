/**
 * The problem engine and the generators that step in for it. They come as files of their own when the dialog is first
 * opened.
 */
import type { TavProblemFigureEngine } from "../problem_engine";

export type ProblemEngine = typeof TavProblemFigureEngine;

const NOT_STARTED = "Không khởi tạo được bộ dựng hình từ đề bài.";

/** Draws prisms that lean. There once the engine is loaded. */
export let tryObliquePrism: typeof import("./oblique-prism").tryObliquePrism | undefined;

/** Between them these two hold the words of most problems. */
const PLANE =
  "Cho tam giác nhọn ABC (AB < AC) nội tiếp đường tròn (O), các đường cao AD, BE, CF cắt nhau tại H. Gọi M là trung điểm của BC, tia AO cắt đường tròn tại điểm thứ hai K. Đường thẳng qua H song song với EF cắt AB, AC lần lượt tại P và Q. Chứng minh tứ giác BCEF nội tiếp và AH vuông góc với BC.";
const SOLID =
  "Cho hình chóp S.ABCD có đáy ABCD là hình vuông cạnh a, cạnh bên SA vuông góc với mặt phẳng đáy, góc giữa SC và mặt phẳng (ABCD) bằng 60°. Gọi M, N lần lượt là trung điểm của SB và SD, H là hình chiếu vuông góc của A trên SC. Tính thể tích khối chóp S.ABCD và khoảng cách từ A đến mặt phẳng (SBC).";

/** Each asks a little more of the engine than the one before, so that none takes long when it is drawn for the first time. */
const REHEARSED = [
  "Cho tam giác ABC. Gọi M là trung điểm của BC.",
  "Cho tam giác nhọn ABC nội tiếp đường tròn (O) có các đường cao AD, BE cắt nhau tại H.",
  PLANE,
  "Cho hình chóp S.ABCD có đáy là hình vuông, SA ⊥ (ABCD).",
  SOLID,
];

let loading: Promise<ProblemEngine> | undefined;

export const loadedEngine = (): ProblemEngine | undefined => window.TavProblemFigureEngine;

/** One load for all callers. After a failure the next call tries again. */
export function ensureEngineLoaded(): Promise<ProblemEngine> {
  const engine = loadedEngine();
  if (engine) return Promise.resolve(engine);
  loading ??= load().catch((failure: unknown) => {
    loading = undefined;
    throw failure;
  });
  return loading;
}

async function load(): Promise<ProblemEngine> {
  try {
    // First, so that they are there as soon as the engine is.
    const [prisms] = await Promise.all([import("./oblique-prism"), import("./fallback")]);
    tryObliquePrism = prisms.tryObliquePrism;
    await import("../problem_engine");
  } catch {
    throw new Error("Không nạp được tệp problem_engine");
  }
  const engine = loadedEngine();
  if (!engine) throw new Error(NOT_STARTED);
  void warmUp(engine);
  return engine;
}

/**
 * A browser is slow at all that it does for the first time. So it does it while the user still types or pastes the first
 * problem.
 */
async function warmUp(engine: ProblemEngine): Promise<void> {
  const { readyPhrases } = await import("../problem_engine/text/phrase");
  await readyPhrases();
  for (const text of REHEARSED) {
    await new Promise((resolve) => setTimeout(resolve));
    engine.generateFromProblem(text, { mode: "auto" });
  }
}
