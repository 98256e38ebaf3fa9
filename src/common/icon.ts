/**
 * Line icons, drawn in the colour of the text around them. The drawings come from a
 * package and are constants, so they may be set as markup.
 *
 *   import pencil from "lucide-static/icons/pencil.svg?raw";
 *   el("button", { class: "icon-btn", title: "Sửa" }, icon(pencil))
 */
import cross from "lucide-static/icons/x.svg?raw";
import { el } from "./el";

export function icon(svg: string, className = "icon"): SVGSVGElement {
  const holder = document.createElement("template");
  holder.innerHTML = svg.slice(svg.indexOf("<svg"));
  const drawing = holder.content.firstElementChild as SVGSVGElement;
  drawing.setAttribute("class", className);
  drawing.setAttribute("aria-hidden", "true");
  return drawing;
}

/** A button that shows only an icon; its title is its name. */
export const iconButton = (
  title: string,
  svg: string,
  onclick: () => void,
  className = "icon-btn",
): HTMLButtonElement =>
  el("button", { class: className, title, attrs: { "aria-label": title }, onclick }, icon(svg));

/** The cross of what can be closed. */
export const closeButton = (
  props: Partial<Pick<HTMLButtonElement, "id" | "title" | "onclick">> = {},
): HTMLButtonElement => {
  const title = props.title ?? "Đóng";
  return el("button", { ...props, class: "icon-btn", title, attrs: { "aria-label": title } }, icon(cross));
};

/** Markup of a drawing of our own, 24 by 24: paths, each with the attributes that it has beside. */
export function lineDrawing(paths: readonly (readonly [attributes: string, path: string])[]): string {
  const parts = paths.map(([attributes, path]) => `<path ${attributes} d="${path}"/>`);
  return `<svg viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round">${parts.join("")}</svg>`;
}
