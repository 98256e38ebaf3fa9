/**
 * What the board asks of the layers above: single commands, and the tools whose results land
 * on a page. Each is there once its owner has offered it.
 */
import type { FigureStudio, ProblemDialog } from "../../figure/hand-over";
import type { GraphObject } from "../core/model";

interface UpperCommands {
  exportNotebookPdf(): void;
  toggleShortcutsModal(open?: boolean): void;
  closeLeaveConfirmModal(): void;
  /** Asks before a reload that would lose work; false when there is nothing to lose. */
  confirmReload(): boolean;
  togglePagePanel(open: boolean): void;
  toggleFullscreen(): void;
  insertPageAfter(page: number): void;
  /** Shows documents beside the notebook. */
  openBeside(documents: readonly File[]): void;
  studio: FigureStudio;
  problems: ProblemDialog;
  graphs: { openForEdit(graph: GraphObject): void; close(): void };
  /** In the apps only. */
  lab: { open(scene: unknown, editId: string): Promise<void>; close(): void };
}

const commands: Partial<UpperCommands> = {};

export const offerCommands = (offered: Partial<UpperCommands>): void => {
  Object.assign(commands, offered);
};

export const above: Readonly<Partial<UpperCommands>> = commands;
