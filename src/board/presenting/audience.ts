/**
 * Presenting to a class on a second screen: the teacher's side. The audience window shows the
 * page alone; a bar over the board holds the picture still, blacks it out or ends it.
 */
import monitorPlay from "lucide-static/icons/monitor-play.svg?raw";
import { el, findId, setPressed } from "../../common/el";
import { invokeDesktopCommand, isDesktopShell } from "../../platform/shell";
import { sideButton } from "../bars/app-sidebar";
import { AUDIENCE, NATIVE } from "../core/setting";
import { showToast } from "../core/toast";
import { audienceOn, blackOut, closeFeed, holdPicture, isBlack, isHeld, openFeed } from "./audience-feed";
import { watchAudience } from "./audience-life";
import "./audience.css";

// The bar

const status = el("span", { class: "bar-label", attrs: { role: "status" } });

const switchButton = (title: string, onclick: () => void): HTMLButtonElement =>
  el("button", { class: "seg-btn", title, onclick });

const hold = switchButton("Học sinh thấy hình đứng yên trong lúc thầy cô vẽ, chuẩn bị", () => {
  holdPicture(!isHeld());
  updateBar();
});
const black = switchButton("Màn chiếu tối đen", () => {
  blackOut(!isBlack());
  updateBar();
});
const stop = el("button", { class: "seg-btn", onclick: stopAudience }, "✕ Dừng chiếu");

const bar = el(
  "div",
  { id: "audBar", hidden: true, attrs: { role: "toolbar", "aria-label": "Chiếu cho học sinh" } },
  status,
  hold,
  black,
  stop,
);

function updateBar(): void {
  hold.textContent = isHeld() ? "▶ Chiếu tiếp" : "⏸ Giữ hình";
  black.textContent = "⬛ Màn đen";
  setPressed(hold, isHeld());
  setPressed(black, isBlack());
  status.textContent = isBlack()
    ? "⬛ Học sinh đang thấy màn đen"
    : isHeld()
      ? "⏸ Học sinh đang thấy hình đứng yên"
      : "📺 Đang chiếu cho học sinh";
}

function showPresenting(on: boolean): void {
  bar.hidden = !on;
  const button = findId("btnShowMenu");
  if (button) setPressed(button, on);
}

// Starting and stopping

/** True when the window stands on a second screen. It must open in the turn of the press. */
async function openWindow(): Promise<boolean> {
  if (isDesktopShell()) return Boolean(await invokeDesktopCommand("open_audience"));
  const address = `${location.pathname}?audience=1`;
  if (!window.open(address, "zv-audience", "popup,width=1280,height=800")) throw new Error("blocked");
  return false;
}

let endWatch = (): void => {};

async function startAudience(): Promise<void> {
  if (audienceOn()) return;
  openFeed();
  try {
    const isOnSecondScreen = await openWindow();
    // Stopped while the browser was asking for a permission.
    if (!audienceOn()) return;
    document.body.append(bar);
    updateBar();
    showPresenting(true);
    endWatch = watchAudience(() => {
      stopAudience();
      showToast("Cửa sổ màn chiếu đã đóng. Bấm Chiếu (F5) để mở lại");
    });
    showToast(
      isOnSecondScreen
        ? "Đã mở màn chiếu trên máy chiếu: học sinh chỉ thấy trang bảng"
        : "Đã mở cửa sổ màn chiếu: kéo cửa sổ đó sang máy chiếu rồi bấm toàn màn hình (hoặc cắm máy chiếu rồi mở lại)",
    );
  } catch {
    stopAudience();
    showToast("Không mở được cửa sổ màn chiếu");
  }
}

function stopAudience(): void {
  if (!audienceOn()) return;
  endWatch();
  closeFeed();
  if (isDesktopShell()) {
    invokeDesktopCommand("close_audience").catch(() => {
      // The window closes by itself when it is told so.
    });
  }
  showPresenting(false);
}

export const toggleAudience = (): void => (audienceOn() ? stopAudience() : void startAudience());

const TITLE = "Chiếu cho học sinh: màn chiếu chỉ hiện trang bảng và máy tính (F5)";

export function startAudienceButton(): void {
  // A picture that nobody leads any more would stay on the wall.
  window.addEventListener("pagehide", stopAudience);
  if (!NATIVE || AUDIENCE) return;
  const button = sideButton(
    { id: "btnShowMenu", title: TITLE, onclick: toggleAudience },
    monitorPlay,
    "Chiếu",
  );
  findId("btnTheme")?.after(button);
}

export const TavAudience = { start: startAudience, stop: stopAudience };

declare global {
  interface Window {
    TavAudience?: typeof TavAudience;
  }
}
