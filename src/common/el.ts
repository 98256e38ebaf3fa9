/**
 * Page elements from code. Text always goes in as text, never as markup.
 *
 *   el("button", { class: "wh-card", title: name, onclick: open }, icon("plus"), name)
 */
type Child = Node | string | null | undefined | false;

type Props<K extends keyof HTMLElementTagNameMap> = Partial<
  Omit<HTMLElementTagNameMap[K], "style" | "dataset" | "children">
> & {
  class?: string;
  style?: Partial<CSSStyleDeclaration>;
  dataset?: Record<string, string>;
  /** Attributes without a property of their own: role, aria-label, ... */
  attrs?: Record<string, string>;
};

export function el<K extends keyof HTMLElementTagNameMap>(
  tag: K,
  props: Props<K> = {},
  ...children: Child[]
): HTMLElementTagNameMap[K] {
  const element = document.createElement(tag);
  const { class: className, style, dataset, attrs, ...rest } = props;
  if (className) element.className = className;
  // A button sends a form only when it says so.
  Object.assign(element, tag === "button" && { type: "button" }, rest);
  Object.assign(element.style, style);
  Object.assign(element.dataset, dataset);
  for (const [name, value] of Object.entries(attrs ?? {})) element.setAttribute(name, value);
  element.append(...children.filter((child): child is Node | string => child != null && child !== false));
  return element;
}

/** Shows whether a button that can be on or off is on. */
export function setPressed(button: Element | null | undefined, on: boolean): void {
  button?.classList.toggle("active", on);
  button?.setAttribute("aria-pressed", String(on));
}

/** The element of `index.html` with this id; a missing one is a fault of the build. */
export function byId<T extends HTMLElement = HTMLElement>(id: string): T {
  const element = document.getElementById(id);
  if (!element) throw new Error(`no element #${id}`);
  return element as T;
}

/** The element with this id, when there is a page and it has one. */
export const findId = <T extends HTMLElement = HTMLElement>(id: string): T | null =>
  typeof document === "undefined" ? null : (document.getElementById(id) as T | null);
