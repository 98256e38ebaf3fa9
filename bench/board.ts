/**
 * What the bench needs inside the app's page: notebooks of a known size, and the steps
 * that are too short to be timed from outside.
 */
import { drawPendingFrame, requestRender } from "../src/board/core/changes";
import { pushUndoSnapshot, undo } from "../src/board/core/history";
import type { BoardObject, StrokePoint } from "../src/board/core/model";
import { getPageTopY } from "../src/board/core/pages";
import { PAGE_H, PAGE_W } from "../src/board/core/paper/page-size";
import { state } from "../src/board/core/state";
import { boardText, contentNow } from "../src/board/saving/board-content";
import { selectGroup } from "../src/board/selection/selection";

const round = (value: number): number => Math.round(100 * value) / 100;

/** A letter's worth of ink within 40 units. */
function scribble(x: number, y: number, length: number): StrokePoint[] {
  return Array.from({ length }, (_, i) => ({
    x: round(x + (30 * i) / length),
    y: round(y + 10 * Math.sin(i / 3)),
    p: round(0.5 + 0.3 * Math.sin(i / 5)),
    t: i * 8,
  }));
}

/** Strokes in rows over the pages, as many on each. */
function strokes(count: number, pages: number, points = 30): BoardObject[] {
  const perPage = Math.ceil(count / pages);
  return Array.from({ length: count }, (_, i) => {
    const at = i % perPage;
    const x = 30 + (at % 20) * 42;
    const y =
      getPageTopY(Math.floor(i / perPage)) + 30 + (Math.floor(at / 20) * (PAGE_H - 60) * 20) / perPage;
    return {
      id: `bench_${i}`,
      type: "stroke",
      nib: "pen_smooth",
      color: "#111827",
      lineWidth: 2.5,
      points: scribble(x, y, points),
    };
  });
}

/** A scanned page of about 250 kB; no two are the same. */
function scan(): string {
  const canvas = document.createElement("canvas");
  canvas.width = 520;
  canvas.height = 728;
  const ctx = canvas.getContext("2d");
  const pixels = ctx?.createImageData(canvas.width, canvas.height);
  if (!ctx || !pixels) throw new Error("no 2D drawing surface");
  for (let i = 0; i < pixels.data.length; i += 4) {
    pixels.data.fill(150 + 100 * Math.random(), i, i + 3);
    pixels.data[i + 3] = 255;
  }
  ctx.putImageData(pixels, 0, 0);
  return canvas.toDataURL("image/jpeg", 0.8);
}

function lay(objects: BoardObject[], pageCount: number): void {
  Object.assign(state, { objects, pageCount, scrollY: 0, undoStack: [], redoStack: [] });
  requestRender();
}

const bench = {
  writeFullPage: (count: number) => lay(strokes(count, 1), 1),

  /** Answers with the size of its text. */
  writeLong(count: number, pages: number): number {
    lay(strokes(count, pages, 40), pages);
    return boardText(contentNow()).length;
  },

  selectAll: () => selectGroup(state.objects),

  importPages(pages: number, strokeCount: number): number {
    const scans = Array.from({ length: pages }, (_, i): BoardObject => {
      const y1 = getPageTopY(i);
      return {
        id: `scan_${i}`,
        type: "image",
        src: scan(),
        doc: true,
        x1: 0,
        y1,
        x2: PAGE_W,
        y2: y1 + PAGE_H,
      };
    });
    lay([...scans, ...strokes(strokeCount, pages)], pages);
    return boardText(contentNow()).length;
  },

  /** Milliseconds of each snapshot; one object changes before each. */
  snapshots(count: number): number[] {
    return Array.from({ length: count }, (_, i) => {
      const object = state.objects.at(-1 - i);
      if (object?.type === "stroke") object.lineWidth = 3;
      const start = performance.now();
      pushUndoSnapshot();
      return performance.now() - start;
    });
  },

  /** Takes the last step back and draws the page. */
  undo(): number {
    const start = performance.now();
    undo();
    drawPendingFrame();
    return performance.now() - start;
  },

  /** How long a save keeps the main thread from the pen. */
  async saveStep(): Promise<number> {
    state.objects.pop();
    const start = performance.now();
    const saving = window.TavBoard?.flush();
    const spent = performance.now() - start;
    await saving;
    return spent;
  },

  async save(): Promise<number> {
    state.bookmarks = [(state.bookmarks[0] ?? 0) + 1];
    const start = performance.now();
    await window.TavBoard?.flush();
    return performance.now() - start;
  },

  /** From the text in the open dialog to its figure. */
  async drawProblem(problem: string): Promise<number> {
    const start = performance.now();
    window.TavProblemFigureUI?.open({ problem, reset: true, autoRun: true });
    const isBusy = () => document.querySelector("#problemFigureModal[aria-busy=true]");
    while (isBusy()) await new Promise((resolve) => setTimeout(resolve));
    const spent = performance.now() - start;
    if (
      !document.querySelector("#pfPreviewCard:not([hidden])") ||
      document.querySelector("#pfPartialBox:not([hidden])")
    )
      throw new Error(`not drawn: ${problem}`);
    return spent;
  },

  /** Reads the notebook from the database and waits until it is drawn. */
  async open(): Promise<number> {
    const count = state.objects.length;
    const id = window.TavBoard?.current() ?? null;
    await window.TavBoard?.open(null);
    const start = performance.now();
    await window.TavBoard?.open(id);
    drawPendingFrame();
    const spent = performance.now() - start;
    if (state.objects.length !== count) throw new Error("the notebook came back incomplete");
    return spent;
  },
};

declare global {
  interface Window {
    bench: typeof bench;
  }
}

window.bench = bench;
