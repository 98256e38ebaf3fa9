/**
 * The board as a frame of a host page, which keeps the notebook: the two exchange messages. Only
 * the parent window, and only when it is of our own origin, can tell the board anything.
 */

import { messageOf } from "../../common/errors";
import { isRecord, type JsonRecord } from "../../common/json";
import { settleGesture } from "../core/history";
import { EMBED } from "../core/setting";
import { session, settleText } from "../core/state";
import { openDialog } from "../documents/figures";
import { exportNotebookPdf } from "../documents/pdf-export";
import { above } from "../input/upper-commands";
import { serializeBoard } from "../saving/board-content";
import { startContentState } from "./content-state";
import { embedExportPng, embedInsertImages, embedLoad, embedScrollTo } from "./host-board";
import { embedSetTools } from "./host-buttons";
import { applyHostConfig, takeOcrResult } from "./host-config";
import { flushToHost, isKeptByHost, startHostSaving } from "./host-saving";
import { openLeaveConfirmModal } from "./leave";
import { embedPost } from "./parent-frame";
import "./host-page.css";

/** What the host asks for, and what it gets as the result. */
type Command = (message: JsonRecord) => unknown;

/** For commands that have no result of their own. */
const done =
  (run: (message: JsonRecord) => void): Command =>
  (message) => {
    run(message);
    return true;
  };

const COMMANDS: ReadonlyMap<unknown, Command> = new Map<unknown, Command>([
  ["BV_LOAD", done(({ board, readOnly }) => embedLoad(board, readOnly))],
  ["BV_FLUSH", done(flushToHost)],
  ["BV_INSERT_IMAGES", ({ images, asPages }) => embedInsertImages(images, asPages)],
  ["BV_SCROLL_TO", ({ id }) => embedScrollTo(id)],
  ["BV_EXPORT_PNG", embedExportPng],
  ["BV_SET_TOOLS", done(({ tools }) => embedSetTools(tools))],
  ["BV_OPEN", done(openForHost)],
  ["BV_CONFIG", done(applyHostConfig)],
  ["BV_EXPORT_PDF", exportPdf],
]);

function openForHost({ what, problem }: JsonRecord): void {
  const dialog = above.problems;
  if (what !== "problem-figure" || session.embedReadOnly || !dialog) return;
  openDialog(() => dialog.open(typeof problem === "string" ? { problem } : {}));
}

async function exportPdf(): Promise<true> {
  if (!(await exportNotebookPdf())) throw new Error("Không lưu được PDF");
  return true;
}

/** Answers a message that carries an id; one of an unknown kind gets no answer. */
async function obey(message: JsonRecord): Promise<void> {
  const command = COMMANDS.get(message.type);
  if (!command) return;
  const answer = await run(command, message);
  const { requestId } = message;
  if (requestId != null) embedPost({ type: "BV_RESULT", requestId, ...answer });
}

async function run(command: Command, message: JsonRecord): Promise<JsonRecord> {
  try {
    return { ok: true, result: await command(message) };
  } catch (error) {
    return { ok: false, result: null, error: messageOf(error) };
  }
}

function onMessage({ origin, source, data }: MessageEvent<unknown>): void {
  if (origin !== location.origin || !isRecord(data)) return;
  if (data.type === "ZORI_DA_OPEN_LEAVE_MODAL") {
    openLeaveConfirmModal({ kind: data.kind === "reload" ? "reload" : "history_back" });
  } else if (EMBED && source === window.parent) {
    if (data.type === "BV_OCR_RESULT") takeOcrResult(data);
    else void obey(data);
  }
}

/** The board's text for a host that is about to remove the frame. */
function snapshot(): string | null {
  if (!isKeptByHost() || session.embedReadOnly) return null;
  settleGesture.send();
  settleText.send();
  return serializeBoard();
}

function initEmbedBoard(): void {
  window.__bvEmbedSnapshot = snapshot;
  startHostSaving();
  embedPost({ type: "BV_READY", v: 1 });
}

export function startHostPage(): void {
  startContentState();
  window.addEventListener("message", onMessage);
  if (EMBED) initEmbedBoard();
}

declare global {
  interface Window {
    __bvEmbedSnapshot?: typeof snapshot;
  }
}
