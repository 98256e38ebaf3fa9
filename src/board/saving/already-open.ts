/** What a second window of the app says while the first one is open. */
import { el } from "../../common/el";
import { becomeMainWindow } from "../../platform/main-window";
import { isDesktopShell } from "../../platform/shell";

/** Waits until no other window has the library; the notice goes by itself when that one closes. */
export async function waitForLibrary(): Promise<void> {
  if (!isDesktopShell()) return;
  let notice: HTMLElement | undefined;
  await becomeMainWindow(() => {
    notice = el(
      "div",
      { class: "scrim already-open", attrs: { role: "alert" } },
      el(
        "div",
        { class: "card" },
        el("h2", {}, "Kelvo đang mở ở cửa sổ khác"),
        el("p", {}, "Hãy viết tiếp ở cửa sổ đó. Khi bạn đóng nó, vở sẽ mở ra ở đây."),
      ),
    );
    document.body.append(notice);
  });
  notice?.remove();
}
