/**
 * Notebooks are written on, switched, left and closed at random moments while the database is
 * full, can't be read or is slow. Whatever happened, the next window shows what was written.
 * `FAULT_RUNS=5000 npx vitest run faults` plays longer.
 */
import { expect, test, vi } from "vitest";
import type { PointObject } from "../core/model";

const texts = new Map<string, string>();
let settings = new Map<string, string>();
/** The settings as they were at one time: they reach the disk much later than the database does. */
let lateSettings = settings;
vi.stubGlobal("localStorage", {
  getItem: (key: string) => settings.get(key) ?? null,
  setItem(key: string, text: string) {
    settings.set(key, text);
    if (random(2)) lateSettings = new Map(settings);
  },
});

const point = (id: string): PointObject => ({ id, type: "point", x: 5, y: 60, color: "#111827" });
const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

let seed = 1;
function random(below: number): number {
  seed = (seed * 48271) % 2147483647;
  return seed % below;
}

let fault: "" | "full" | "read" = "";

/** A window of the app on the same device. Once it is closed, nothing of it reaches the database. */
async function openWindow() {
  vi.resetModules();
  const life = { isOver: false };
  const delay = async () => {
    await pause(random(3));
    if (life.isOver) await new Promise(() => undefined);
  };
  const { storage } = await import("./db");
  storage.db = {
    async get(key) {
      await delay();
      if (fault === "read") throw new Error(fault);
      return texts.get(key) ?? null;
    },
    keys: async () => [...texts.keys()],
    async set(key, text) {
      await delay();
      if (fault === "full") throw new Error(fault);
      texts.set(key, text);
      await delay();
    },
  };
  (await import("../core/layout-metrics")).setLayoutMetrics({ w: 900, h: 700 });
  await (await import("./last-change")).joinLastChanges().catch(() => undefined);
  const saving = await import("./saving");
  await saving.TavBoard.open(null);
  saving.cloudSave.enabled = true;
  const { unwrittenBoards } = await import("./board-texts");
  return {
    ...saving,
    ...(await import("../core/history")),
    ...(await import("../core/state")),
    unwrittenBoards,
    life,
  };
}

type AppWindow = Awaited<ReturnType<typeof openWindow>>;

const idsOn = ({ state }: AppWindow): string[] => state.objects.map(({ id }) => id);

let count = 0;

/** Changes the open notebook in one of the ways that a board can change. */
function edit(app: AppWindow): void {
  const { state, cloudSave, pushUndoSnapshot, undo } = app;
  const [first, ...others] = state.objects;
  const changes = [
    () => state.objects.push(point(`new ${++count}`)),
    () => state.objects.unshift(point(`new ${++count}`)),
    () => (state.objects = others),
    () => (state.objects = first ? [...others, first] : []),
  ];
  pushUndoSnapshot();
  if (random(5)) changes[random(changes.length)]?.();
  else undo();
  cloudSave.dirty = true;
}

async function useApp(app: AppWindow, written: Map<string, string[]>, log: string[]): Promise<void> {
  const { TavBoard, pushBoard, flushBoardOnHide } = app;
  const open = (id: string | null) => TavBoard.open(id).catch(() => log.push("refused"));
  await open("a");
  for (let steps = 4 + random(12); steps > 0; steps--) {
    const id = TavBoard.current();
    const step = random(10);
    if (step < 5 && id) {
      edit(app);
      written.set(id, idsOn(app));
      log.push(`${id}: ${idsOn(app)}`);
    } else if (step < 6) {
      log.push("timer");
      void pushBoard();
    } else if (step < 7) {
      log.push("hidden");
      flushBoardOnHide();
    } else if (step < 9) {
      const next = ["a", "b", null][random(3)] ?? null;
      log.push(`open ${next}`);
      const opening = open(next);
      if (random(2)) await opening;
    } else {
      fault = (["", "full", "read"] as const)[random(3)] ?? "";
      log.push(`fault: ${fault}`);
      await pause(random(12));
    }
  }
}

/** Ends the window: the power goes when all was written, or it is closed in the middle of that. */
async function end(app: AppWindow): Promise<void> {
  if (random(2)) {
    fault = "";
    await app.TavBoard.flush().catch(() => undefined);
    while (app.unwrittenBoards().length) {
      await app.pushBoard();
      await pause(1);
    }
    settings = new Map(lateSettings);
  } else {
    app.flushBoardOnHide();
    await pause(random(12));
  }
  app.life.isOver = true;
  fault = "";
}

const RUNS = Number(process.env.FAULT_RUNS ?? 20);

test.each(Array.from({ length: RUNS }, (_, run) => run + 1))(
  "nothing is lost or mixed up in run %i",
  async (run) => {
    seed = run * 7919;
    const written = new Map([
      ["a", ["a1", "a2"]],
      ["b", ["b1", "b2", "b3"]],
    ]);
    texts.clear();
    settings = lateSettings = new Map();
    for (const [id, ids] of written) texts.set(`nb:${id}`, JSON.stringify({ objects: ids.map(point) }));
    for (let windows = 0; windows < 3; windows++) {
      const log: string[] = [];
      const app = await openWindow();
      await useApp(app, written, log);
      await end(app);
      const next = await openWindow();
      for (const [id, ids] of written) {
        await next.TavBoard.open(id);
        expect([id, ...idsOn(next)], log.join("\n")).toEqual([id, ...ids]);
      }
      next.life.isOver = true;
    }
  },
);
