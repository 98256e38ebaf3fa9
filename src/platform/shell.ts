/**
 * Which native shell runs the page, if any. The phone shell puts its core object
 * on the page before the first script; the desktop launcher's page script does
 * the same. Nothing else looks for them.
 */
import { isPhoneShell } from "./phone";

/** What the desktop shell's page script offers. */
interface DesktopShell {
  invoke(command: string, args?: Record<string, unknown>): Promise<unknown>;
  /** Sends a named event to the other windows of the app. */
  emit?(event: string, payload: unknown): void;
  /** Listens to a named event of the shell; returns the way to stop. */
  listen?(event: string, handler: (payload: unknown) => void): () => void;
}

/** The desktop shell's way to save notebook files. */
interface TavDesktopBridge {
  /** False when the file was not saved. */
  saveKelvoFile?(name: string, text: string): Promise<unknown>;
}

declare global {
  interface Window {
    KelvoDesktop?: DesktopShell;
    TavDesktopBridge?: TavDesktopBridge;
  }
}

const desktop = (): DesktopShell | undefined =>
  typeof window === "undefined" ? undefined : window.KelvoDesktop;

export const isDesktopShell = (): boolean => desktop() !== undefined;

export const desktopBridge = (): TavDesktopBridge | undefined =>
  typeof window === "undefined" ? undefined : window.TavDesktopBridge;

/** True in the apps; a page in a plain browser or in a host page's frame is none. */
export const isApp = (): boolean => isPhoneShell() || isDesktopShell();

/** Runs a named command of the desktop shell; rejects where there is none. */
export function invokeDesktopCommand(command: string, args: Record<string, unknown> = {}): Promise<unknown> {
  const shell = desktop();
  if (!shell) return Promise.reject(new Error("desktop commands are not available here"));
  return shell.invoke(command, args);
}
