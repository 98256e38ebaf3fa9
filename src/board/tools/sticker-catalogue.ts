/** The stickers on offer, by tab. The apps have more of them than a page in a browser. */
import { NATIVE } from "../core/setting";
import type { BubbleType, MarkType, StickerItem, WashiPattern } from "./sticker-drawing";

export interface StickerGroup {
  id: string;
  name: string;
  /**
   * May be empty, as in the tab for making one's own.
   */
  items: readonly StickerItem[];
}

/**
 * The kinds that need nothing but a text and a colour, so one list format serves them all.
 */
type WrittenKind = "label" | "math" | "grade" | "ribbon" | "badge" | "note";

/** Stickers that differ in text and colour: "Ghi nhớ #17624f | Chú ý #d97706". */
const written = (kind: WrittenKind, list: string): StickerItem[] =>
  list.split("|").map((row) => {
    // The last # parts text from colour and stays with the colour: " Chú ý #d97706 " gives "Chú ý"
    // and "#d97706". A row of a colour alone gives an empty text. Every row needs its colour;
    // without a # the index is -1 and the last letter would be cut off as the colour. In lists
    // over several lines a new line starts with the bar and the line before ends without one,
    // since two bars would make an extra row.
    const at = row.lastIndexOf("#");
    return { kind, text: row.slice(0, at).trim(), color: row.slice(at).trim() };
  });

const mark = (type: MarkType, color: string): StickerItem => ({ kind: "mark", type, color });
const washi = (pat: WashiPattern, color: string): StickerItem => ({ kind: "washi", pat, color });
const bubble = (type: BubbleType, text: string, color: string): StickerItem => ({
  kind: "bubble",
  type,
  text,
  color,
});

/**
 * Parted at single spaces and not by character, because signs such as ✏️ consist of several code
 * points. Two spaces in a row would give an empty sticker.
 */
const emoji = (list: string): StickerItem[] => list.split(" ").map((ch) => ({ kind: "emoji", ch }));

/**
 * Gives an empty list outside the apps, so the spreads below add nothing there. The choice is made
 * once, when the module loads.
 */
const inApps = <T>(items: readonly T[]): readonly T[] => (NATIVE ? items : []);

/**
 * Signs such as ✓ and ? are part of the text. A label's picture grows with its text, so long rows
 * are fine here.
 */
const LABELS = written(
  "label",
  `Ghi nhớ #17624f | Quan trọng! #dc2626 | Mẹo hay #ea580c | Chú ý #d97706 | Công thức #1d4ed8
  | Ví dụ #0e7490 | Đề hay ra #7c3aed | Sai lầm thường gặp #be123c | Ôn lại #4f46e5 | Đã hiểu ✓ #15803d
  | Chưa hiểu ? #64748b | Bài tập về nhà #0f766e | Định lý #1e3a8a | Định nghĩa #065f46
  | Lời giải #334155 | Đáp án #b91c1c`,
);

const MORE_LABELS = written(
  "label",
  `Lưu ý #c2410c | Trọng tâm #be185d | Tóm tắt #0369a1 | Kết luận #166534 | Câu khó #9f1239
  | Hỏi thầy cô #6d28d9 | Kiểm tra lại #b45309 | Hoàn thành ✓ #15803d | Bài mẫu #0f766e
  | Hay quên #dc2626 | Tự luyện #1d4ed8 | Thi THPT #7c2d12 | Hệ quả #334155 | Chứng minh #1e40af
  | Phương pháp #0e7490 | Mẹo bấm máy #4338ca`,
);

/**
 * These become round coins of fixed size, so short texts look best: one character is written at
 * 112 px, "log" at 66 and "Oxyz" at 52.
 */
const MATHS = written(
  "math",
  `π #17624f | ∑ #1d4ed8 | ∫ #7c3aed | √ #ea580c | ∞ #0e7490 | Δ #dc2626 | α #15803d | θ #b45309
  | ≠ #be123c | ≤ #4f46e5 | ∈ #0f766e | ∀ #334155 | f(x) #1d4ed8 | x² #17624f | log #7c3aed
  | lim #dc2626 | Oxyz #0e7490 | % #ea580c`,
);

/**
 * Texts are written as they stand, with no mathematical layout: "e^x" shows its caret and counts
 * as three characters.
 */
const MORE_MATHS = written(
  "math",
  `β #7c3aed | γ #0e7490 | λ #15803d | μ #be123c | σ #1d4ed8 | φ #b45309 | ω #4f46e5 | ∂ #dc2626
  | ∇ #0f766e | ⊥ #334155 | ∥ #ea580c | ≈ #7c3aed | ± #15803d | ∅ #64748b | ℝ #1e3a8a | ℕ #065f46
  | ∩ #9f1239 | ∪ #0369a1 | sin #17624f | cos #1d4ed8 | tan #dc2626 | e^x #7c3aed | n! #ea580c
  | C #0e7490 | P(A) #be185d | →u #334155`,
);

/**
 * One tab may mix kinds, since each item carries its own. The same mark in two colours is simply
 * two items.
 */
const MARKS = [
  mark("check", "#15803d"),
  mark("cross", "#dc2626"),
  mark("star", "#f59e0b"),
  mark("arrow", "#dc2626"),
  mark("arrow", "#1d4ed8"),
  mark("circle", "#dc2626"),
  mark("heart", "#e11d48"),
  mark("zv", "#f6c344"),
  ...written("grade", "10 #dc2626 | 9 #dc2626 | A+ #15803d | Tốt #1d4ed8"),
];

/**
 * "Xuất sắc" has more than four characters, so it gets the smallest coin text, which shrinks
 * further if it is still wider than the coin's room.
 */
const MORE_MARKS = [
  ...written("grade", "8 #ea580c | Đ #15803d | Giỏi #7c3aed | Xuất sắc #dc2626"),
  mark("check", "#1d4ed8"),
  mark("star", "#ec4899"),
];

const STUDY = emoji("📚 📖 ✏️ 🖊️ 📝 📐 📏 🧮 🔬 🧪 🧠 💡 🎯 📌 📎 🗂️ 📅 ⏰ 🎓 🏫 🖥️ 🧭 🗺️ 🔍");
const MORE_STUDY = emoji("🎒 📓 📒 📕 📗 📘 📙 🖍️ 🖌️ ✂️ 📋 🗒️ 📊 📈 📉 🧾 💻 ⌨️ 🖨️ 🔭 🧬 ⚗️ 🧲 🌍");
const MOOD = emoji("⭐ 🌟 ✨ 🔥 💯 👍 👏 💪 🙌 🎉 🏆 🥇 ❤️ 💚 😊 😎 🤩 🤔 😅 😴 😭 🥳 🍀 🌈");
const MORE_MOOD = emoji("😀 😁 😂 🥰 😍 😇 🤓 🧐 😤 😡 😱 🤯 🙏 ✌️ 🤞 👌 💥 💫 ☀️ 🌙 ⚡ 🎈 🎁 🫶");

/**
 * Whole tabs, unlike the lists above that lengthen an existing one. An emoji may be in two tabs,
 * as 🏫 is here and in STUDY, so the sign alone does not tell which tab a sticker came from.
 */
const MORE_EMOJI: readonly StickerGroup[] = [
  {
    id: "animal",
    name: "Động vật",
    items: emoji("🐶 🐱 🐰 🐻 🐼 🐨 🐯 🦁 🐮 🐷 🐸 🐵 🐔 🐧 🐦 🦉 🦄 🐝 🦋 🐢 🐙 🐬 🐳 🦕"),
  },
  {
    id: "food",
    name: "Đồ ăn",
    items: emoji("🍎 🍊 🍋 🍉 🍇 🍓 🍒 🍑 🥑 🥕 🌽 🍕 🍔 🍟 🍜 🍣 🍩 🍪 🎂 🍰 🍫 🍬 🧋 ☕"),
  },
  {
    id: "nature",
    name: "Thiên nhiên",
    items: emoji("🌸 🌺 🌻 🌷 🌹 🌼 🍁 🍂 🌿 🌵 🌴 🌲 🍄 🌊 ⛰️ 🌋 🏝️ ❄️ ☁️ 🌤️ 🌧️ ⛄ 🌕 🪐"),
  },
  {
    id: "travel",
    name: "Đồ vật",
    items: emoji("🏠 🏫 🏥 🚗 🚲 ✈️ 🚀 ⛵ 🎨 🎵 🎸 🎮 ⚽ 🏀 🎾 🏓 🎲 🧩 🔑 💎 🕯️ 💌 📷 ⏳"),
  },
];

/** The tab in which one makes a sticker of one's own. */
export const MAKER_TAB = "custom";

/**
 * The first six notes have no text and are blank sheets; the six after them repeat the same
 * colours in the same order with a heading. The maker's tab has no items and stands in this list,
 * so it too appears only in the apps.
 */
const PAPER_CRAFT: readonly StickerGroup[] = [
  {
    id: "washi",
    name: "Băng washi",
    items: [
      washi("stripe", "#f9a8d4"),
      washi("stripe", "#93c5fd"),
      washi("dots", "#fde68a"),
      washi("dots", "#a7f3d0"),
      washi("grid", "#c4b5fd"),
      washi("grid", "#fdba74"),
      washi("heart", "#fecdd3"),
      washi("star", "#bfdbfe"),
      washi("zigzag", "#bbf7d0"),
      washi("zigzag", "#fbcfe8"),
      washi("plain", "#fef08a"),
      washi("plain", "#e9d5ff"),
    ],
  },
  {
    id: "note",
    name: "Giấy ghi chú",
    items: written(
      "note",
      `#fef08a | #fbcfe8 | #bfdbfe | #bbf7d0 | #fed7aa | #e9d5ff
      | Việc cần làm #fef08a | Nhớ nhé! #fbcfe8 | Công thức #bfdbfe | Ý tưởng #bbf7d0
      | Hỏi lại #fed7aa | Mục tiêu #e9d5ff`,
    ),
  },
  {
    id: "bubble",
    name: "Bong bóng thoại",
    items: [
      bubble("speech", "Hiểu rồi!", "#ffffff"),
      bubble("speech", "Wow!", "#fef3c7"),
      bubble("think", "Hmm...", "#ffffff"),
      bubble("think", "Tại sao?", "#e0f2fe"),
      bubble("shout", "Chú ý!", "#fde047"),
      bubble("shout", "Sai rồi!", "#fca5a5"),
      bubble("speech", "Đúng rồi!", "#dcfce7"),
      bubble("think", "Ý tưởng!", "#f3e8ff"),
    ],
  },
  {
    id: "ribbon",
    name: "Băng rôn & huy hiệu",
    items: [
      ...written("ribbon", "Chương 1 #dc2626 | Bài học #2563eb | Ôn tập #16a34a | Đề thi #7c3aed"),
      ...written(
        "badge",
        "Top 1 #f59e0b | Chăm chỉ #10b981 | 100% #ef4444 | Siêu sao #8b5cf6 | Tiến bộ #0ea5e9",
      ),
    ],
  },
  { id: MAKER_TAB, name: "✎ Tự tạo", items: [] },
];

/**
 * The order here is the order of the groups. In a browser there are five: labels, study, mood,
 * maths and marks. The apps add four emoji tabs after the mood and five more at the end, fourteen
 * in all. Within a shared tab the extra stickers follow the common ones, so those keep their
 * places.
 */
export const STICKER_GROUPS: readonly StickerGroup[] = [
  { id: "label", name: "Nhãn ghi chú", items: [...LABELS, ...inApps(MORE_LABELS)] },
  { id: "study", name: "Học tập", items: [...STUDY, ...inApps(MORE_STUDY)] },
  { id: "mood", name: "Cảm xúc", items: [...MOOD, ...inApps(MORE_MOOD)] },
  ...inApps(MORE_EMOJI),
  { id: "math", name: "Ký hiệu Toán", items: [...MATHS, ...inApps(MORE_MATHS)] },
  { id: "mark", name: "Đánh dấu", items: [...MARKS, ...inApps(MORE_MARKS)] },
  ...inApps(PAPER_CRAFT),
];
