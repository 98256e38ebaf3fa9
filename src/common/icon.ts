/**
 * Line icons, drawn in the colour of the text around them. The drawings come from a
 * package and are constants, so they may be set as markup.
 *
 *   import pencil from "lucide-static/icons/pencil.svg?raw";
 *   el("button", { class: "btn-icon", title: "Sửa" }, icon(pencil))
 */
export function icon(svg: string, className = "icon"): SVGSVGElement {
  const holder = document.createElement("template");
  holder.innerHTML = svg.slice(svg.indexOf("<svg"));
  const drawing = holder.content.firstElementChild as SVGSVGElement;
  drawing.setAttribute("class", className);
  drawing.setAttribute("aria-hidden", "true");
  return drawing;
}
