/**
 * The scene that is being edited, with its selection, its history and its view. The dialog
 * around it only listens: `changed` asks for a new drawing, `selectionChanged` for a new
 * property panel.
 */
import { parseRecord } from "../../common/json";
import { Signal } from "../../common/signal";
import { UnsavedWork } from "../../common/unsaved-work";
import { CM, type LabElement, type Point } from "../model";
import type { LabModule, LabTemplate } from "../module";
import { createElement, DEFAULT_MODULE, KINDS, kindOf, MODS, mover, nameOf, without } from "../registry";
import { copyOf, instantiateTemplate, uid } from "../scene";
import { readElements } from "../stored";

export const MIN_ZOOM = 0.4;
export const MAX_ZOOM = 3;

const MAX_HISTORY = 60;
const EMPTY = "[]";
const TIP_MS = 9000;

/** The kind that is drawn with the pointer where a module has the wire tool. */
const DRAWN = "wire";

export class LabSession {
  readonly changed = new Signal();
  readonly selectionChanged = new Signal();

  scene: LabElement[] = [];
  selected: LabElement | null = null;
  /** The picture on the page that shows the scene, when it is edited again. */
  editId: string | null = null;
  /** Key of the current module. */
  mod = DEFAULT_MODULE;
  /** The scene point in the middle of the canvas, and the pixels of a scene unit. */
  view = { x: 0, y: 0, k: 1 };
  wireMode = false;
  tipMsg = "";

  private history: string[] = [];
  /** What the last editing started from. */
  private loaded = "";
  /** Scenes that were closed without a picture, by the picture or module that they were for. */
  private readonly unsaved = new UnsavedWork("zvUnsavedScenes");
  private hidingTip: ReturnType<typeof setTimeout> | undefined;

  get module(): LabModule {
    return MODS.get(this.mod)!;
  }

  load(scene: LabElement[], mod: unknown, editId: string | null): void {
    this.scene = scene;
    this.mod = typeof mod === "string" && MODS.has(mod) ? mod : DEFAULT_MODULE;
    this.editId = editId;
    this.loaded = JSON.stringify(scene);
    const left = readElements(parseRecord(this.unsaved.get(this.purpose)));
    this.history = left.length ? [JSON.stringify(left)] : [];
    this.wireMode = false;
    this.showTip(left.length ? "Hình chưa đưa vào vở lần trước vẫn còn: bấm ↶ Hoàn tác để lấy lại." : "");
    this.select(null);
  }

  select(element: LabElement | null): void {
    this.selected = element;
    this.selectionChanged.send();
    this.changed.send();
  }

  private get purpose(): string {
    return this.editId ?? this.mod;
  }

  /** Closed without a picture: the next opening for the same purpose can take the scene back. */
  drop(): void {
    const states = [JSON.stringify(this.scene), ...this.history.toReversed()];
    const left = states.find((state) => state !== EMPTY && state !== this.loaded);
    if (left) this.unsaved.set(this.purpose, `{"els":${left}}`);
  }

  /** The scene is on the page. */
  keep(): void {
    this.unsaved.delete(this.purpose);
  }

  // History

  /** Called before every change. */
  snap(): void {
    this.history.push(JSON.stringify(this.scene));
    if (this.history.length > MAX_HISTORY) this.history.shift();
  }

  forgetSnap(): void {
    this.history.pop();
  }

  /** A press that changed nothing is no step. */
  undo(): void {
    const now = JSON.stringify(this.scene);
    let before = this.history.pop();
    while (before === now) before = this.history.pop();
    if (before === undefined) return;
    this.scene = JSON.parse(before) as LabElement[];
    this.showTip("");
    this.select(null);
  }

  // Changes

  /** Starts on a template, or on an empty scene. */
  start(template: LabTemplate | null): void {
    this.snap();
    this.scene = template ? instantiateTemplate(template) : [];
    this.showTip("");
    this.select(null);
  }

  /** Adds what a palette button stands for. A text tells why it can't. */
  addEl(key: string): string | null {
    if (key === DRAWN && this.module.wireTool) {
      this.setWireMode(!this.wireMode);
      return null;
    }
    if (this.wireMode) this.setWireMode(false);
    const toGrid = (value: number): number => Math.round(value / CM) * CM;
    const middle = { x: toGrid(this.view.x), y: toGrid(this.view.y) };
    const element = createElement(key, middle, this.scene, uid());
    if (!element || typeof element === "string") return element;
    this.append(element);
    // The hint of wires is about drawing them.
    const hint = element.type === DRAWN ? "" : kindOf(element)?.hint;
    if (hint) this.showTip(hint);
    return null;
  }

  private append(element: LabElement): void {
    this.snap();
    this.scene.push(element);
    this.select(element);
  }

  remove(): void {
    if (!this.selected) return;
    this.snap();
    this.scene = without(this.scene, this.selected);
    this.select(null);
  }

  duplicate(): void {
    if (!this.selected) return;
    const copy = { ...copyOf(this.selected), id: uid() };
    this.append(copy);
    // It settles on the others, but takes none of them away from the original.
    mover(copy, copyOf(this.scene))({ x: CM, y: CM });
    this.changed.send();
  }

  // Drawing with the pointer

  setWireMode(on: boolean): void {
    this.wireMode = on;
    this.showTip((on && KINDS[DRAWN]?.hint) || "");
  }

  /** A new element whose last handle follows the pointer. */
  begin(at: Point): LabElement | null {
    const fields = KINDS[DRAWN]?.begin?.(at, this.scene);
    if (!fields) return null;
    const element: LabElement = { ...fields, id: uid(), type: DRAWN };
    this.append(element);
    return element;
  }

  /** Takes back an element that was only begun. */
  discard(element: LabElement): void {
    this.scene = this.scene.filter((other) => other !== element);
    this.forgetSnap();
    this.select(null);
  }

  // The line below the drawing

  /** Takes the place of the status for a while. */
  showTip(text: string): void {
    this.tipMsg = text;
    clearTimeout(this.hidingTip);
    if (text) this.hidingTip = setTimeout(() => this.showTip(""), TIP_MS);
    this.changed.send();
  }

  get status(): string {
    if (this.tipMsg) return this.tipMsg;
    return this.selected
      ? `Đang chọn: ${nameOf(this.selected)}. Kéo chấm xanh để chỉnh, kéo thân để di chuyển, phím Delete để xoá`
      : "Thêm phần tử ở cột trái, hoặc bấm 📋 Mẫu để chọn hình khác · Lăn chuột để phóng to / thu nhỏ · Kéo nền để dời khung";
  }
}
