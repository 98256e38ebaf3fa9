/**
 * The wallpaper of the library, which also colours the desk around the pages, and the
 * accent colour of buttons and chosen tools. Only the apps have them.
 */
import { requestViewRender } from "../board/core/changes";
import type { DeskColors } from "../board/core/paper/paper-sheets";
import { isPictureSource } from "../board/core/pictures";
import { el, findId } from "../common/el";
import { filePicker } from "../common/files";
import { closeButton } from "../common/icon";
import { readText, writeText } from "../common/storage";
import { homeLayer, homeToast } from "./home-layer";
import "./appearance.css";

/**
 * Lets the user pick a wallpaper and an accent colour, stores both and puts them on the page. The
 * shared state is `chosen`, read from storage once when the module loads. A click in the panel
 * goes through `choose`, which changes `chosen`, stores it, calls `apply` to restyle the library,
 * the desk and the accent, and then marks the picked buttons. A photo takes a detour through
 * `takePhoto`, which shrinks and stores it before it makes the same call. `appearanceButton` has
 * to be called once for stored choices to show, since nothing is applied on load.
 */
const TITLE = "Hình nền và màu giao diện";

interface Wallpaper {
  id: string;
  label: string;
  /** The library's background; without one it keeps its own. */
  background?: string;
  /** The desk in the light and in the dark interface; without them it goes with the paper. */
  desk?: readonly [light: string, dark: string];
}

const DEFAULT_WALL: Wallpaper = { id: "default", label: "Mặc định" };
const PHOTO: Wallpaper = { id: "photo", label: "Ảnh của bạn" };

/**
 * The panel shows the tiles in this order. The ids go into storage, so renaming one sends whoever
 * had chosen it back to the default.
 */
const WALLS: readonly Wallpaper[] = [
  DEFAULT_WALL,
  { id: "cream", label: "Giấy kem", background: "#f6efdd", desk: ["#e7dcc2", "#1f1c16"] },
  {
    id: "pastel",
    label: "Pastel",
    background: "linear-gradient(135deg, #fde2f3, #e9e4ff 50%, #dff3ff)",
    desk: ["#e6dcf5", "#1e1a2a"],
  },
  {
    id: "sky",
    label: "Bầu trời",
    background: "linear-gradient(#bfe3ff, #eaf6ff)",
    desk: ["#c9e2f7", "#0f1d2b"],
  },
  {
    id: "sunset",
    label: "Hoàng hôn",
    background: "linear-gradient(135deg, #ffd6a5, #ffadad 55%, #c9a7ff)",
    desk: ["#f3d2c2", "#2a1a1d"],
  },
  {
    id: "forest",
    label: "Rừng xanh",
    background: "linear-gradient(160deg, #d8f3dc, #b7e4c7 50%, #95d5b2)",
    desk: ["#c7e6d2", "#10221a"],
  },
  {
    id: "mint",
    label: "Bạc hà",
    background: "linear-gradient(135deg, #e0fbf4, #c3f0e6)",
    desk: ["#cdebe3", "#0f2420"],
  },
  {
    id: "dots",
    label: "Chấm bi",
    background: "radial-gradient(#d4c9b0 1.5px, transparent 2px) 0 0 / 22px 22px, #fbf7ec",
    desk: ["#e4dccb", "#1b1a16"],
  },
  {
    id: "grid",
    label: "Ô li",
    background:
      "linear-gradient(#e3e8e6 1px, transparent 1px) 0 0 / 26px 26px, " +
      "linear-gradient(90deg, #e3e8e6 1px, transparent 1px) 0 0 / 26px 26px, #fbfcfb",
    desk: ["#dde5e2", "#151c1a"],
  },
  {
    id: "night",
    label: "Đêm sao",
    background:
      "radial-gradient(#ffffff 1px, transparent 1.5px) 0 0 / 40px 40px, " +
      "radial-gradient(#ffe9a8 1px, transparent 1.5px) 20px 20px / 60px 60px, " +
      "linear-gradient(#0f1b3d, #1c2b5a)",
    desk: ["#2a3558", "#0b1226"],
  },
  PHOTO,
];

/** The interface's own colour: choosing it overrides nothing. */
const OWN_ACCENT = "green";

/**
 * `main` is both the colour of the dot in the panel and the value given to `--wa`.
 */
const ACCENTS: readonly { id: string; label: string; main: string }[] = [
  { id: OWN_ACCENT, label: "Xanh rêu", main: "#17624f" },
  { id: "blue", label: "Xanh dương", main: "#2563eb" },
  { id: "violet", label: "Tím", main: "#7c3aed" },
  { id: "pink", label: "Hồng", main: "#db2777" },
  { id: "orange", label: "Cam", main: "#ea580c" },
  { id: "teal", label: "Ngọc", main: "#0d9488" },
  { id: "ink", label: "Đen than", main: "#1f2937" },
];

/**
 * The ids are kept as read, even when no list knows them; `wallNow` and `accentNow` sort that out
 * on each use.
 */
const chosen = {
  wall: readText("zvWall") ?? DEFAULT_WALL.id,
  accent: readText("zvAccent") ?? OWN_ACCENT,
  photo: readText("zvWallImg"),
};

/**
 * A stored id that is no longer in the list counts as the default wallpaper.
 */
const wallNow = (): Wallpaper => WALLS.find(({ id }) => id === chosen.wall) ?? DEFAULT_WALL;

/** None for the interface's own colour. */
const accentNow = () => ACCENTS.find(({ id }) => id === chosen.accent && id !== OWN_ACCENT);

/**
 * The photo is told apart by identity, so callers must pass the entries of `WALLS` and not copies.
 * An empty string means no background of its own, and assigning it clears the inline style.
 */
function backgroundOf(wall: Wallpaper): string {
  if (wall !== PHOTO) return wall.background ?? "";
  // `encodeURI` turns a double quote into %22, so the text can't end the quoted `url("…")` early.
  // The characters of a base64 data URL pass through unchanged.
  return isPictureSource(chosen.photo) ? `center / cover no-repeat url("${encodeURI(chosen.photo)}")` : "";
}

/**
 * Null for the default and the photo, which name no desk colours.
 */
function deskOf({ desk }: Wallpaper): DeskColors | null {
  if (!desk) return null;
  const [light, dark] = desk;
  return { light, dark };
}

/**
 * Can be called repeatedly: each call sets or clears everything, so nothing of the previous choice
 * stays behind.
 */
function apply(): void {
  const { classList, style } = document.body;
  const wall = wallNow();
  homeLayer.style.background = backgroundOf(wall);
  homeLayer.dataset.wall = wall.id;
  // Read back from the style instead of the wallpaper, so the class follows what the browser
  // accepted. With the photo chosen but no usable picture stored, the background is empty and the
  // class goes.
  classList.toggle("wa-wall", homeLayer.style.background !== "");
  window.TavDeskColor = deskOf(wall);
  const accent = accentNow();
  // The style sheet makes the other colours of it.
  if (accent) style.setProperty("--wa", accent.main);
  else style.removeProperty("--wa");
  classList.toggle("wa-accent", accent !== undefined);
  // Comes after `TavDeskColor` is set, so that the requested drawing can find the new desk.
  requestViewRender();
}

/**
 * `part` carries one of the two choices and the other keeps its value: `{ accent: "blue" }` leaves
 * `chosen.wall` alone. Both are written each time, which does no harm to the unchanged one.
 */
function choose(part: { wall: string } | { accent: string }): void {
  Object.assign(chosen, part);
  writeText("zvWall", chosen.wall);
  writeText("zvAccent", chosen.accent);
  apply();
  markChoices();
}

// The photo

const LONGEST_SIDE = 1800;

/**
 * Turns any picture the browser can decode into a JPEG data URL, and rejects when it can't. The
 * scale never exceeds 1, so small pictures aren't blown up: 4000 × 3000 gives 0.45 and so 1800 ×
 * 1350, while 1200 × 800 stays as it is.
 */
async function shrink(file: Blob): Promise<string> {
  const picture = await createImageBitmap(file);
  const scale = Math.min(1, LONGEST_SIDE / Math.max(picture.width, picture.height));
  const [width, height] = [Math.round(picture.width * scale), Math.round(picture.height * scale)];
  const canvas = el("canvas", { width, height });
  const ctx = canvas.getContext("2d");
  if (!ctx) throw new Error("no 2D drawing surface");
  // A JPEG shows as black what is clear in the picture.
  ctx.fillStyle = "#ffffff";
  // Must come before `drawImage`, or the white would cover the picture.
  ctx.fillRect(0, 0, width, height);
  ctx.drawImage(picture, 0, 0, width, height);
  // Gives back the memory of the decoded picture now instead of waiting for garbage collection.
  picture.close();
  return canvas.toDataURL("image/jpeg", 0.82);
}

/**
 * Shrinking comes first, so a file that can't be read leaves the old photo and the old choice in
 * place.
 */
async function takePhoto(file: Blob): Promise<void> {
  const photo = await shrink(file);
  chosen.photo = photo;
  writeText("zvWallImg", photo);
  choose({ wall: PHOTO.id });
  // The preview in the photo tile was made from the earlier photo, so an open panel is built anew.
  // One that the user has closed meanwhile stays closed.
  if (closePanel()) openPanel();
}

// The panel

const findPanel = (): HTMLElement | null => findId("waPanel");

/**
 * Tells whether a panel was open, which `toggle` and `takePhoto` use to decide about opening one.
 */
function closePanel(): boolean {
  const panel = findPanel();
  panel?.remove();
  return panel !== null;
}

/**
 * Does nothing while the panel is closed, so `choose` can call it at any time.
 */
function markChoices(): void {
  for (const button of findPanel()?.querySelectorAll<HTMLElement>("[data-w], [data-a]") ?? []) {
    const { w, a } = button.dataset;
    // Wallpaper tiles carry `data-w` and accent dots `data-a`, so a missing `w` means a dot.
    // `accentNow` gives nothing for the interface's own colour or an unknown id, and then the
    // green dot is marked.
    const on = w === undefined ? a === (accentNow()?.id ?? OWN_ACCENT) : w === wallNow().id;
    button.classList.toggle("on", on);
    button.setAttribute("aria-pressed", String(on));
  }
}

function openPanel(): void {
  const picker = filePicker({ id: "waFile", accept: "image/*" }, ([file]) => {
    if (file) takePhoto(file).catch(() => homeToast(`Không đọc được ảnh ${file.name}`));
  });
  const tile = (wall: Wallpaper): HTMLElement =>
    el(
      "button",
      {
        class: "wa-tile",
        dataset: { w: wall.id },
        // The photo tile only opens the picker; the wallpaper changes in `takePhoto`, once a file
        // has been read. Cancelling the picker therefore changes nothing.
        onclick: () => (wall === PHOTO ? picker.click() : choose({ wall: wall.id })),
      },
      el("span", { class: "wa-preview", style: { background: backgroundOf(wall) } }, wall === PHOTO && "🖼"),
      wall.label,
    );
  const dot = ({ id, label, main }: (typeof ACCENTS)[number]): HTMLElement =>
    el("button", {
      class: "wa-dot",
      title: label,
      dataset: { a: id },
      style: { backgroundColor: main },
      onclick: () => choose({ accent: id }),
    });
  const closer = closeButton({ onclick: closePanel });
  closer.dataset.x = "";
  homeLayer.append(
    el(
      "div",
      { id: "waPanel", attrs: { role: "dialog", "aria-label": TITLE } },
      el("header", {}, el("h2", {}, TITLE), closer),
      el("h3", {}, "Hình nền"),
      el("div", { class: "wa-walls" }, ...WALLS.map(tile)),
      picker,
      el("h3", {}, "Màu nhấn"),
      el("div", { class: "wa-dots" }, ...ACCENTS.map(dot)),
      el(
        "p",
        {},
        "Hình nền hiện ở trang chủ, màu mặt bàn quanh trang vở đổi theo hình nền. " +
          "Màu nhấn đổi màu nút và công cụ đang chọn.",
      ),
    ),
  );
  // Only now, because the buttons are looked up through the panel in the document.
  markChoices();
}

function toggle(): void {
  if (!closePanel()) openPanel();
}

const TavAppearance = { open: toggle, apply };

declare global {
  interface Window {
    TavAppearance?: typeof TavAppearance;
  }
}

/** The button for the library's tools. With it the choices of earlier days come into force. */
export function appearanceButton(): HTMLElement {
  window.TavAppearance = TavAppearance;
  apply();
  return el(
    "button",
    {
      id: "waBtn",
      class: "icon-btn",
      title: TITLE,
      attrs: { "aria-label": TITLE },
      onclick: toggle,
    },
    "🎨",
  );
}
