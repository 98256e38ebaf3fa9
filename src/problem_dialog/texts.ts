/** What the problem dialog says. The name "Kelvo" in a message gives way to the configured brand when it is shown. */
export type FigureMode = "2d" | "3d" | "oxyz";
/**
 * "auto" is only a choice in the dialog. A locked mode, a sample and a finished figure have one of
 * the three real kinds.
 */
export type DialogMode = FigureMode | "auto";

/**
 * The list that `isFigureMode` tests unknown values against. Its type doesn't demand completeness:
 * a kind added to `FigureMode` but not here compiles, yet is refused at run time.
 */
export const FIGURE_MODES: readonly FigureMode[] = ["2d", "3d", "oxyz"];

/**
 * As a full record, it stops compiling when a kind has no label.
 */
export const MODE_LABEL: Readonly<Record<FigureMode, string>> = {
  "2d": "Hình phẳng 2D",
  "3d": "Hình không gian 3D",
  oxyz: "Hệ trục Oxyz",
};

/**
 * The placeholder is also the accessible name of the prompt, so it has to make sense when read
 * aloud.
 */
interface ModeCopy {
  readonly title: string;
  readonly subtitle: string;
  readonly placeholder: string;
}

/**
 * Each argument fills one sentence: `title` the heading, `made` the subtitle, `problem` the
 * placeholder. They are separate because the wording differs: for Oxyz the heading names the axes,
 * the subtitle a figure within them, and the placeholder a problem in coordinates.
 */
const copy = (title: string, made: string, problem: string): ModeCopy => ({
  title: `Ảnh / Đề bài → Vẽ ${title}`,
  subtitle: `Nhập đề bài hoặc dán/chèn ảnh đề để tự dựng ${made}`,
  placeholder: `Gõ hoặc dán đề bài ${problem} vào đây… (hoặc dán ảnh đề bằng Ctrl+V, kéo-thả ảnh)`,
});

/**
 * Looked up by the locked mode, or "auto" without one. A mode that the user picks in the bar
 * therefore leaves these texts as they are.
 */
export const MODE_COPY: Readonly<Record<DialogMode, ModeCopy>> = {
  auto: copy("hình động", "hình 2D, 3D hoặc Oxyz", "hình học"),
  "2d": copy("hình phẳng 2D", "hình phẳng 2D", "hình phẳng 2D"),
  "3d": copy("hình không gian 3D", "hình không gian 3D", "hình không gian 3D"),
  oxyz: copy("hệ trục Oxyz", "hình trong hệ trục Oxyz", "toạ độ Oxyz"),
};

/**
 * `label` is what the chip shows; `problem` is the full statement, carried in the chip's data
 * attribute.
 */
interface SampleProblem {
  readonly mode: FigureMode;
  readonly label: string;
  readonly problem: string;
  /** Shown only beside the other samples of its mode. */
  readonly onlyWhenFiltered?: true;
}

/**
 * Chips appear in this order. Under "auto" the flagged sphere sample is left out, which gives five
 * chips; under "oxyz" both samples of that mode are shown, flagged or not.
 */
export const SAMPLE_PROBLEMS: readonly SampleProblem[] = [
  {
    mode: "2d",
    label: "△ ABC nội tiếp (O)",
    problem: "Cho tam giác ABC nội tiếp đường tròn (O). Gọi M là trung điểm BC.",
  },
  {
    mode: "2d",
    label: "2 tiếp tuyến từ M",
    problem:
      "Từ điểm M nằm ngoài đường tròn (O), kẻ hai tiếp tuyến MA và MB tới đường tròn (O) (A, B là các tiếp điểm).",
  },
  {
    mode: "3d",
    label: "Chóp S.ABCD (SA⊥đáy)",
    problem: "Cho hình chóp S.ABCD có đáy ABCD là hình vuông, SA vuông góc với mặt phẳng đáy.",
  },
  { mode: "3d", label: "Lăng trụ đứng", problem: "Cho lăng trụ đứng ABC.A'B'C'." },
  {
    mode: "oxyz",
    label: "Toạ độ Oxyz",
    problem: "Trong không gian Oxyz, cho tam giác ABC với A(1; 2; 3), B(-1; 0; 2), C(2; -1; 1).",
  },
  {
    mode: "oxyz",
    label: "Mặt cầu & mặt phẳng",
    problem:
      "Trong không gian Oxyz, cho mặt cầu (S): (x-1)^2 + y^2 + (z+1)^2 = 9 và mặt phẳng (P): 2x - y + 2z - 6 = 0.",
    onlyWhenFiltered: true,
  },
];

export const EMPTY_PROMPT = "Nhập đề bài hoặc dán ảnh đề vào đây để Kelvo vẽ hình cùng bạn nhé ✏️";
export const NOT_DRAWN =
  "Úi, câu này hơi khó nhằn nên Kelvo chưa vẽ tự động được 🙈 Bạn thử mở Studio tự vẽ cho nhanh nhé!";
export const NOT_COMPILED =
  "Hic, nét vẽ vừa dựng hơi bị trục trặc một xíu 🧶 Bạn thử diễn đạt lại đề gọn hơn hoặc mở Studio tự chỉnh nha!";
export const DRAWING_BROKE =
  "Ối, có chút trục trặc nhỏ khi dựng hình rồi 😵\u200d💫 Bạn thử bấm vẽ lại hoặc mở Studio nhé!";

/**
 * Stands in when a reading fails with an error whose message is empty; other messages are shown as
 * they are, unless they point to the network.
 */
export const NOTHING_READ =
  "Hic, Kelvo chưa đọc được ảnh đề bài này rồi 👀 Bạn thử chụp/cắt rõ nét hơn hoặc gõ đề trực tiếp nha!";
/**
 * Chosen by matching the failure's message, so "network: worker", the text given to a failure
 * without any content, ends up here as well.
 */
export const OFFLINE =
  "Ối, Kelvo chưa tải được bộ đọc chữ OCR vì đang mất mạng 📡 " +
  "Bạn vẫn có thể gõ hoặc dán đề trực tiếp vào ô trên để vẽ hình offline bình thường nha!";

/** What the user is told when the statement looks like one of another kind than the studio asks for. */
export const wrongModeHint = (locked: FigureMode, likely: FigureMode): string =>
  ` 💡 Hình như đang khóa chế độ ${MODE_LABEL[locked]}, mà đề này trông giống ${MODE_LABEL[likely]} hơn đó!`;

/** Which problem of a pasted worksheet was drawn, by its beginning. */
export const oneOfMany = (beginning: string): string =>
  `✓ Đề có nhiều bài, Kelvo vẽ bài này: «${beginning} …». Muốn vẽ bài khác, bạn chỉ để lại bài đó trong ô đề nhé.`;
