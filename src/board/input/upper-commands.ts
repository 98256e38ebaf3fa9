/**
 * What the board's input asks of the layers above, as far as they publish no object on the
 * page. Each command is there once its owner has joined.
 */
import type { BoardObject, DocLayout } from "../core/model";

interface UpperCommands {
  exportNotebookPdf(): void;
  toggleShortcutsModal(open?: boolean): void;
  closeLeaveConfirmModal(): void;
  /** Asks before a reload that would lose work; false when there is nothing to lose. */
  confirmReload(): boolean;
  togglePagePanel(open: boolean): void;
  toggleFullscreen(): void;
  insertPageAfter(page: number): void;
  reflowDocObjects(objects: readonly BoardObject[], layout: DocLayout, ratio?: number): void;
}

const commands: Partial<UpperCommands> = {};

export const offerCommands = (offered: Partial<UpperCommands>): void => {
  Object.assign(commands, offered);
};

export const above: Readonly<Partial<UpperCommands>> = commands;
