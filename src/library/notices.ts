/** What the user must know of the library for as long as it is so. */
import { unsavedNotebooks } from "../board/saving/board-texts";
import { saveEnded } from "../board/saving/saving";
import { el } from "../common/el";
import { findEntry, library, libraryChanged } from "./library-store";

const notices = el("div", { class: "wh-notices", hidden: true, attrs: { role: "alert" } });

function texts(): string[] {
  const unsaved = unsavedNotebooks().map((id) => `"${findEntry(id)?.name ?? id}"`);
  return [
    ...(unsaved.length
      ? [
          `⚠ Chưa lưu được vở ${unsaved.join(", ")}, đang thử lại. Đừng đóng Kelvo: ` +
            "hãy xoá bớt vở cũ để có chỗ trống, hoặc xuất bản sao lưu của vở này.",
        ]
      : []),
    ...(library.isDamaged ? ["Không đọc được danh sách vở. Các vở của bạn vẫn còn trên máy."] : []),
  ];
}

function draw(): void {
  const now = texts();
  // The same text again would be read out again.
  if (now.join("") === notices.textContent) return;
  notices.replaceChildren(...now.map((text) => el("p", {}, text)));
  notices.hidden = !now.length;
}

/** The place on the home screen where they stand. */
export function buildNotices(): HTMLElement {
  libraryChanged.connect(draw);
  saveEnded.connect(draw);
  return notices;
}
