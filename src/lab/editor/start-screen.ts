/** The start screen over the canvas: the templates of the module as cards, and an empty sheet. */
import { el } from "../../common/el";
import type { LabTemplate } from "../module";
import { thumb } from "../picture";
import { instantiateTemplate } from "../scene";
import type { LabSession } from "./session";

interface StartScreen {
  element: HTMLElement;
  showStart(on: boolean): void;
  /** Something has come onto the sheet behind it. */
  leaveStart(): void;
  /** It can be left again where a scene lies behind it. */
  toggleStart(): void;
}

/** Thumbnails by module and template. */
const thumbCache = new Map<string, string>();

function thumbOf(mod: string, template: LabTemplate): string {
  const key = `${mod} ${template[0]}`;
  const picture = thumbCache.get(key) ?? thumb(instantiateTemplate(template));
  thumbCache.set(key, picture);
  return picture;
}

export function buildStartScreen(session: LabSession, onLeave: () => void): StartScreen {
  const element = el("div", { class: "lab-start", hidden: true });
  const showStart = (on: boolean): void => {
    element.hidden = !on;
    if (on) fill();
  };
  const leaveStart = (): void => {
    if (element.hidden) return;
    element.hidden = true;
    onLeave();
  };
  const card = (template: LabTemplate | null, picture: HTMLElement, caption: string): HTMLElement => {
    const start = (): void => {
      session.start(template);
      leaveStart();
    };
    return el("button", { class: "lab-card", onclick: start }, picture, caption);
  };
  const fill = (): void => {
    const { mod, module } = session;
    const cards = module.tpls.map((template) =>
      card(template, el("img", { src: thumbOf(mod, template), alt: "" }), template[1]),
    );
    element.replaceChildren(
      el("h3", {}, `${module.icon} ${module.title}: chọn một hình mẫu để bắt đầu`),
      el("p", {}, module.desc),
      el(
        "div",
        { class: "lab-cards" },
        ...cards,
        card(null, el("span", { class: "lab-blank" }, "＋"), "Trang trắng, tự vẽ"),
      ),
    );
    element.scrollTop = 0;
  };
  const toggleStart = (): void => showStart(element.hidden !== false || session.scene.length === 0);
  return { element, showStart, leaveStart, toggleStart };
}
