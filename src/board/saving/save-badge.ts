/** The badge in the top bar. Saving is silent on this device: the badge shows only that it fails. */
import { findId } from "../../common/el";
import { showToast } from "../core/toast";

type SaveStatus = "saving" | "local" | "error";

const SAVE_LABEL: Record<SaveStatus, string> = {
  saving: "",
  local: "",
  error: "⚠ Chưa lưu được, đang thử lại",
};

export function setSaveStatus(kind: SaveStatus): void {
  const badge = findId("saveStatus");
  if (!badge) return;
  const label = SAVE_LABEL[kind];
  badge.hidden = !label;
  badge.textContent = label;
  badge.title = label;
  badge.className = `save-badge ${kind}`;
  badge.removeAttribute("href");
  badge.onclick = (event) => {
    event.preventDefault();
    showToast("Bài viết tự lưu trên máy này.");
  };
}
