/** The open calculators on the audience's screen: pictures of the panels, which nobody there can press. */
import { el, findId } from "../../common/el";
import { clamp, fitInto } from "../../common/number";
import type { AudienceCalcItem, MessageOf } from "./audience-messages";

const PANELS = ["calcPanel", "basicCalc"] as const;

export const audCalcSnapshot = (): AudienceCalcItem[] =>
  PANELS.flatMap((kind) => {
    const panel = findId(kind);
    if (!panel?.classList.contains("open")) return [];
    const { left, top } = panel.getBoundingClientRect();
    return {
      kind,
      cls: panel.className,
      html: panel.innerHTML.replace(/ id="[^"]*"/g, ""),
      x: left / window.innerWidth,
      y: top / window.innerHeight,
      w: panel.offsetWidth,
      h: panel.offsetHeight,
    };
  });

// In the audience window

const layer = el("div", { id: "audCalcs", inert: true });

export function showCalcs({ items, vw, vh }: MessageOf<"calc">): void {
  const { innerWidth, innerHeight } = window;
  const scale = clamp(
    Math.min(innerWidth / (vw || innerWidth), innerHeight / (vh || innerHeight)),
    0.55,
    1.4,
  );
  layer.replaceChildren(...items.map((item) => drawCalc(item, scale)));
  document.body.append(layer);
}

/** Around a panel, in its own pixels. */
const ROOM = { w: 28, h: 10 };

function drawCalc({ cls, html, x, y, w, h }: AudienceCalcItem, scale: number): HTMLElement {
  const place = (part: number, window: number, size: number): string =>
    `${fitInto(window, size * scale, part * window)}px`;
  const style = {
    left: place(x, window.innerWidth, w + ROOM.w),
    top: place(y, window.innerHeight, h + ROOM.h),
    width: `${w}px`,
    transform: `scale(${scale})`,
  };
  return el("div", { style }, el("div", { class: cls }, ...harmless(html)));
}

/** What a calculator is made of. */
const LOOKS = "div, span, header, button, b, i, br, sub, sup, small, svg, path";

/** The markup as elements that can only be looked at: they run nothing and load nothing. */
function harmless(html: string): Node[] {
  const { body } = new DOMParser().parseFromString(html, "text/html");
  for (const element of body.querySelectorAll("*")) {
    if (!element.matches(LOOKS)) element.remove();
    for (const { name, value } of [...element.attributes])
      if (name.startsWith("on") || /url\(/i.test(value)) element.removeAttribute(name);
  }
  return [...body.childNodes];
}
