/**
 * Which native shell runs the page, if any. The phone shell puts its core object
 * on the page before the first script; the desktop launcher's page script does
 * the same. Nothing else looks for them.
 */

/** What the desktop shell's page script offers. */
export interface DesktopShell {
  invoke(command: string, args?: Record<string, unknown>): Promise<unknown>;
  /** Sends a named event to the other windows of the app. */
  emit?(event: string, payload: unknown): void;
  /** Listens to a named event of the shell; returns the way to stop. */
  listen?(event: string, handler: (payload: unknown) => void): () => void;
}

/** The phone shell's core; its plugins are asked for by name. */
export interface PhoneShell {
  isNativePlatform(): boolean;
  getPlatform?(): string;
  Plugins?: Record<string, unknown>;
}

declare global {
  interface Window {
    KelvoDesktop?: DesktopShell;
    KelvoPhone?: PhoneShell;
  }
}

const page = (): Window | undefined => (typeof window === "undefined" ? undefined : window);

export const isPhoneShell = (): boolean => page()?.KelvoPhone?.isNativePlatform() === true;
export const isDesktopShell = (): boolean => page()?.KelvoDesktop !== undefined;

/** True in the apps; a page in a plain browser or in a host page's frame is none. */
export const isApp = (): boolean => isPhoneShell() || isDesktopShell();

/** Runs a named command of the desktop shell; rejects where there is none. */
export function invokeDesktopCommand(command: string, args: Record<string, unknown> = {}): Promise<unknown> {
  const shell = page()?.KelvoDesktop;
  if (!shell) return Promise.reject(new Error("desktop commands are not available here"));
  return shell.invoke(command, args);
}

/** A plugin of the phone shell, when it runs and has the plugin. */
export function phonePlugin<T>(name: string): T | undefined {
  return isPhoneShell() ? (page()?.KelvoPhone?.Plugins?.[name] as T | undefined) : undefined;
}
