/**
 * What the board's input asks of the layers above. Their dialogs publish themselves on the
 * page; commands that have no such object join through `offerCommands`.
 */

interface ProblemDialog {
  isOpen(): boolean;
  close(): void;
}

interface ScienceLab {
  open(scene: unknown, id: string): void;
  close(): void;
}

type Page = Window & { TavProblemFigureUI?: ProblemDialog; TavOptics?: ScienceLab };

export const problemDialog = (): ProblemDialog | undefined => (window as Page).TavProblemFigureUI;
export const scienceLab = (): ScienceLab | undefined => (window as Page).TavOptics;

export interface UpperCommands {
  exportNotebookPdf(): void;
  toggleShortcutsModal(open?: boolean): void;
  closeLeaveConfirmModal(): void;
  /** Asks before a reload that would lose work; false when there is nothing to lose. */
  confirmReload(): boolean;
  togglePagePanel(open: boolean): void;
  toggleFullscreen(): void;
}

const commands: Partial<UpperCommands> = {};

export const offerCommands = (offered: Partial<UpperCommands>): void => {
  Object.assign(commands, offered);
};

/** The commands that have joined so far. */
export const above: Readonly<Partial<UpperCommands>> = commands;
