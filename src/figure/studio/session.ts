/**
 * The studio's one session: the figure being edited, and what the active tool holds. The
 * text in the code box is the only description of the figure: every edit rewrites that
 * text and compiles it again, and undo brings an earlier text back.
 */
import { el } from "../../common/el";
import { Signal } from "../../common/signal";
import { UnsavedWork } from "../../common/unsaved-work";
import { isApp } from "../../platform/shell";
import { insertLines, removeLines, renamePoint } from "../code-text";
import { compileFigureCode } from "../compile";
import { type Construction, fillCorners, type IntersectionPick } from "../constructions";
import type { FigureSavePayload } from "../hand-over";
import { TEMPLATES, type TemplateGroup } from "../templates";
import type { CompiledFigure, DraftLine, FigureOverlayOptions, StudioSnap } from "../types";
import { bannerText } from "./banner";
import { Stage } from "./stage";

interface StudioElements {
  modal: HTMLElement;
  canvas: HTMLCanvasElement;
  codeBox: HTMLTextAreaElement;
  /** Beside the code box: messages name lines by number. */
  lineNumbers: HTMLElement;
  errorBox: HTMLElement;
  tip: HTMLElement;
}

/** The colours of new lines, by their words in the figure language. */
export const COLOR_HEX = {
  den: "#1d2731",
  xanh: "#1d4ed8",
  do: "#dc2626",
  cam: "#ea580c",
  xanhla: "#15803d",
} as const;
export type ColorToken = keyof typeof COLOR_HEX;

/** The press in progress. Other pointers, such as a palm, do not take part in it. */
export type StudioDrag = { pointerId: number } & (
  | { mode: "move"; x: number; y: number; pt: string | null }
  | {
      mode: "draw-seg";
      startX: number;
      startY: number;
      startSnap: StudioSnap;
      endSnap: StudioSnap;
      dragged: boolean;
    }
);

const UNDO_STEPS = 40;
const TYPING_PAUSE_MS = 140;
/** What is typed without a longer pause is one undo step. */
const TYPING_STEP_MS = 1500;

const groupOfCompiled = ({ axes }: CompiledFigure, is3d: boolean): TemplateGroup => {
  if (axes) return axes.dim === 2 ? "oxy" : "oxyz";
  return is3d ? "3d" : "2d";
};

export class StudioState {
  saveCallback: ((payload: FigureSavePayload) => void) | null = null;
  editingTargetId: string | null = null;
  compiled: CompiledFigure | null = null;
  currentGroup: TemplateGroup = "3d";
  activeColorToken: ColorToken = "xanh";

  toolMode = "move";
  /** The points picked for the active tool; the intersection tool holds edges too. */
  picks: string[] = [];
  interItems: IntersectionPick[] = [];
  hoverSnap: StudioSnap | null = null;
  activeDrag: StudioDrag | null = null;
  /** The points that the dragged one is aligned with. */
  activeGuides: readonly string[] = [];
  draftLine: DraftLine | null = null;
  /** The number of the last hidden point of the construction kit. */
  readonly kitNames = { last: 0 };

  /** The tool, the group or the kind of view may have changed. */
  readonly changed = new Signal();
  readonly isApp = isApp();
  private readonly undoHistory: string[] = [];
  private typing: ReturnType<typeof setTimeout> | undefined;
  private lastTyped = Number.NEGATIVE_INFINITY;
  /** The text that was compiled last. */
  private compiledCode = "";
  /** What the studio was opened with. */
  private openedCode = "";
  /** By the figure that it was for; a new one has no name. */
  private readonly unsaved = new UnsavedWork("zvUnsavedFigures");
  readonly stage: Stage;

  constructor(readonly elements: StudioElements) {
    this.stage = new Stage(elements.canvas, this);
  }

  // The code

  get code(): string {
    return this.elements.codeBox.value;
  }

  /** The active colour as a word of a command: none for black, the usual ink. */
  get colorWord(): string {
    return this.activeColorToken === "den" ? "" : this.activeColorToken;
  }

  say(text: string): void {
    this.elements.tip.textContent = text;
  }

  pushStudioHistory(code = this.code): void {
    this.lastTyped = Number.NEGATIVE_INFINITY;
    this.undoHistory.push(code);
    this.keepUnsaved();
    if (this.undoHistory.length > UNDO_STEPS) this.undoHistory.shift();
  }

  /** Starts on another figure. Undo leads back to what was closed without being saved. */
  load(code: string, targetId: string | null): void {
    clearTimeout(this.typing);
    this.undoHistory.length = 0;
    const unsaved = this.unsaved.get(targetId ?? "");
    if (unsaved !== undefined) this.undoHistory.push(unsaved);
    this.editingTargetId = targetId;
    this.elements.codeBox.value = code;
    this.openedCode = code;
  }

  /** Nobody looks under "undo" for a figure that went with the window. */
  tellUnsaved(): void {
    if (this.unsaved.get(this.editingTargetId ?? "") !== undefined)
      this.say("Hình chưa đưa vào vở lần trước vẫn còn: bấm ↶ Hoàn tác để lấy lại.");
  }

  /** Replaces the text without an undo step of its own. */
  rewrite(code: string, refit = false, autoMode = false): void {
    this.elements.codeBox.value = code;
    this.compileAndRun(refit, autoMode);
  }

  /** One undoable step. */
  edit(code: string, refit = false, autoMode = false): void {
    this.pushStudioHistory();
    this.rewrite(code, refit, autoMode);
  }

  /** Writes a construction, if it has lines, and says what came of it. */
  build({ replaced = [], definitions = [], commands = [], message }: Construction): void {
    if (definitions.length + commands.length > 0)
      this.edit(insertLines(removeLines(this.code, ...replaced), definitions, commands));
    if (message !== undefined) this.say(message);
  }

  studioUndo(): void {
    let earlier = this.undoHistory.pop();
    // A point was pressed and not moved.
    while (earlier === this.code) earlier = this.undoHistory.pop();
    if (earlier === undefined) return;
    this.lastTyped = Number.NEGATIVE_INFINITY;
    this.clearPicks();
    const wasInSpace = this.compiled?.is3d;
    this.rewrite(earlier);
    // A figure of the other kind has a view of its own.
    if (this.compiled?.is3d !== wasInSpace) this.compileAndRun(true, true);
    this.updateHelperBanner();
  }

  /** False when another point has the name. */
  renamePointEverywhere(from: string, to: string): boolean {
    if (this.compiled?.pts.has(to)) return false;
    this.clearPicks();
    this.edit(renamePoint(this.code, from, to));
    this.updateHelperBanner();
    return true;
  }

  compileWhenTypingRests(): void {
    const now = performance.now();
    if (now - this.lastTyped > TYPING_STEP_MS) this.pushStudioHistory(this.compiledCode);
    this.lastTyped = now;
    clearTimeout(this.typing);
    this.typing = setTimeout(() => this.settleTyping(), TYPING_PAUSE_MS);
  }

  /** Tools read lines and names of the compiled figure, which must be those of the text. */
  settleTyping(): void {
    if (this.typing === undefined) return;
    this.compileAndRun(false, true);
  }

  /** `autoMode`: the view and the group follow the figure. */
  compileAndRun(refit: boolean, autoMode: boolean): void {
    clearTimeout(this.typing);
    this.typing = undefined;
    this.compiledCode = this.code;
    const figure = compileFigureCode(this.code);
    this.compiled = figure;
    // What was under the pointer may be gone or hidden now.
    this.hoverSnap = null;
    this.showErrors(figure);
    if (autoMode) {
      this.stage.view.mode3 = figure.is3d;
      this.syncStudioModeUI();
    }
    if (refit) this.stage.fitStudioView();
    else this.stage.drawStudio();
  }

  private showErrors({ errs, pts }: CompiledFigure): void {
    const { errorBox, lineNumbers, modal } = this.elements;
    const faulty = new Set(errs.map((message) => Number(/\d+/.exec(message)?.[0])));
    errorBox.textContent = errs.length > 0 ? errs.join("\n") : `Đang có ${pts.size} điểm trên hình.`;
    modal.classList.toggle("has-errors", errs.length > 0);
    lineNumbers.replaceChildren();
    for (const i of this.code.split("\n").keys()) {
      const number = `${i + 1}\n`;
      lineNumbers.append(faulty.has(i + 1) ? el("span", { class: "faulty" }, number) : number);
    }
  }

  /** Shows what belongs to the figure: its group, its view and the tool's tip or a notice. */
  syncStudioModeUI(notice?: string | null): void {
    if (this.compiled) this.showGroup(groupOfCompiled(this.compiled, this.stage.view.mode3));
    this.updateHelperBanner();
    if (notice) this.say(notice);
  }

  showGroup(group: TemplateGroup): void {
    this.currentGroup = group;
    this.changed.send();
  }

  // The tools

  clearPicks(): void {
    this.picks = [];
    this.interItems = [];
  }

  setToolMode(mode: string): void {
    if (mode === "fill" && this.toolMode === "fill" && this.picks.length >= 3) {
      this.finishFillPolygon();
      return;
    }
    this.toolMode = mode;
    this.clearPicks();
    this.hoverSnap = null;
    this.draftLine = null;
    this.updateHelperBanner();
    this.stage.drawStudio();
  }

  finishFillPolygon(): void {
    if (!this.compiled || this.picks.length < 3) return;
    const construction = fillCorners(this.compiled, this.picks, this.colorWord);
    this.clearPicks();
    this.build(construction);
    this.updateHelperBanner();
  }

  /** Says what to press next, and lets the dialog follow the tool and the view. */
  updateHelperBanner(): void {
    this.changed.send();
    const { toolMode, picks, interItems, stage, isApp: fillsByClick } = this;
    this.say(bannerText({ toolMode, picks, interItems, mode3: stage.view.mode3, fillsByClick }));
  }

  /** What the active tool shows over the figure. */
  get overlays(): FigureOverlayOptions {
    const { toolMode, activeDrag, activeColorToken: color } = this;
    return {
      showDraggableRings: toolMode === "move",
      draggingPoint: activeDrag?.mode === "move" ? activeDrag.pt : null,
      guides: this.activeGuides,
      hoverSnap: this.snaps ? this.hoverSnap : null,
      draftLine: this.draftLine,
      fillPreviewNames: toolMode === "fill" ? this.picks : [],
      fillPreviewColor: COLOR_HEX[color === "den" ? "cam" : color],
    };
  }

  /** Whether the active tool picks places of the figure. */
  get snaps(): boolean {
    return this.toolMode !== "move" && this.toolMode !== "erase";
  }

  // The dialog

  isOpen(): boolean {
    return this.elements.modal.classList.contains("open");
  }

  open(): void {
    this.elements.modal.classList.add("open");
    this.elements.modal.focus({ preventScroll: true });
  }

  /** To be called when the dialog or the window may go. */
  keepUnsaved(): void {
    const isChosen = TEMPLATES.some(({ code }) => code === this.code);
    if (this.isOpen() && this.code !== this.openedCode && !isChosen)
      this.unsaved.set(this.editingTargetId ?? "", this.code);
  }

  closeStudio(): void {
    this.keepUnsaved();
    this.stage.stopTurning();
    this.elements.modal.classList.remove("open");
  }

  // The result

  saveStudioFigure(): void {
    this.settleTyping();
    const { compiled, stage } = this;
    if (!compiled || (compiled.pts.size === 0 && !compiled.axes)) return;
    const { mode3, th, ph } = stage.view;
    this.saveCallback?.({
      targetId: this.editingTargetId,
      code: this.code,
      mode3,
      th,
      ph,
      figZoom: stage.zoomOnPage(compiled),
    });
    this.openedCode = this.code;
    this.unsaved.delete(this.editingTargetId ?? "");
    this.closeStudio();
  }
}
