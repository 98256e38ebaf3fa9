/**
 * What the phone shell offers the page, by kind of service. Every service and every
 * operation may be missing: a caller skips what is not there. Without the shell there
 * is none of them.
 */

interface PhoneHaptics {
  selectionStart(): Promise<void>;
  selectionChanged(): Promise<void>;
  selectionEnd(): Promise<void>;
  notify(feedback: { type: "success" | "warning" | "error" }): Promise<void>;
  impact(feedback: { style: "light" | "medium" | "heavy" }): Promise<void>;
}

/** The style of the interface under the bars, which show their signs to match. */
interface PhoneBars {
  setStyle(look: { style: "dark" | "light" }): Promise<void>;
}

interface PhoneScreen {
  keepOn(): Promise<void>;
  allowSleep(): Promise<void>;
}

interface PhoneLife {
  /** The app comes to the front or goes to the background. */
  onActiveChange(handler: (state: { isActive?: boolean }) => void): void;
  onBack(handler: (detail: Record<string, unknown>) => void): void;
  /** Whether the app takes the back button itself. */
  handleBack(choice: { enabled: boolean }): Promise<void>;
  minimize(): Promise<void>;
}

interface PhoneFiles {
  /** An address under which the page can fetch a file of the device. */
  toUrl(path: string): string;
  /** The content as base64. */
  read(file: { path: string }): Promise<{ data: string }>;
  /** Writes base64 data into the app's cache folder. */
  writeToCache(file: { path: string; data: string }): Promise<{ uri: string }>;
}

interface PhoneShare {
  /** Rejects when the sheet is closed without sharing. */
  share(content: { title: string; url: string; dialogTitle: string }): Promise<void>;
}

interface PhoneBrowser {
  open(page: { url: string }): Promise<void>;
}

/** A file that another app has handed to this one. The shell keeps it until it is told to clean it up. */
export interface IncomingFileMeta {
  id?: string;
  name?: string;
  mimeType?: string;
  /** "kelvo" for a notebook file. */
  kind?: string;
  path?: string;
  uri?: string;
}

/** A double tap or a squeeze of the stylus. */
export interface PencilInteraction {
  phase?: string;
  preferredAction?: string;
}

interface KelvoNativeEvents {
  pencilInteraction: PencilInteraction | undefined;
  pencilHover: unknown;
  fileOpen: IncomingFileMeta;
  layoutChange: unknown;
}

/** The app's own part of the shell. */
interface KelvoNative {
  getCapabilities(): Promise<Record<string, unknown>>;
  /** Of shells without a `screen` service. */
  setKeepScreenOn(choice: { enabled: boolean }): Promise<void>;
  consumePendingFiles(): Promise<{ files?: IncomingFileMeta[] }>;
  cleanupIncomingFile(file: { id: string }): Promise<void>;
  addListener<Name extends keyof KelvoNativeEvents>(
    event: Name,
    handler: (payload: KelvoNativeEvents[Name]) => void,
  ): void;
}

interface PhoneServices {
  KelvoNative: KelvoNative;
  haptics: PhoneHaptics;
  systemBars: PhoneBars;
  /** Of older shells, which have no `systemBars`. */
  statusBar: PhoneBars;
  screen: PhoneScreen;
  life: PhoneLife;
  files: PhoneFiles;
  share: PhoneShare;
  browser: PhoneBrowser;
}

/** The phone shell's core object, put on the page before its first script. */
interface PhoneShell {
  isNativePlatform(): boolean;
  /** "android", "ios", ... */
  getPlatform?(): string;
  services?: { [Name in keyof PhoneServices]?: Partial<PhoneServices[Name]> };
}

declare global {
  interface Window {
    KelvoPhone?: PhoneShell;
  }
}

const shell = (): PhoneShell | undefined => (typeof window === "undefined" ? undefined : window.KelvoPhone);

export const isPhoneShell = (): boolean => shell()?.isNativePlatform() === true;

/** "android", "ios", ...; "web" outside the phone shell. */
export const phonePlatform = (): string => (isPhoneShell() && shell()?.getPlatform?.()) || "web";

/** A service of the phone shell, when the page runs in it and it has the service. */
export const phoneService = <Name extends keyof PhoneServices>(
  name: Name,
): Partial<PhoneServices[Name]> | undefined => (isPhoneShell() ? shell()?.services?.[name] : undefined);
