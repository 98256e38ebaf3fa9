/**
 * Stored settings: short texts under `zv…` keys. A store that cannot be read
 * gives every default; one that cannot be written is ignored.
 */
export function readText(key: string): string | null {
  try {
    return localStorage.getItem(key);
  } catch {
    return null;
  }
}

export function writeText(key: string, value: string): void {
  try {
    localStorage.setItem(key, value);
  } catch {
    // A full or forbidden store only costs the setting.
  }
}

/** A switch is "1" or "0"; anything else means its default. */
export function readSwitch(key: string, fallback: boolean): boolean {
  const text = readText(key);
  return fallback ? text !== "0" : text === "1";
}

export const writeSwitch = (key: string, on: boolean): void => writeText(key, on ? "1" : "0");

/** A number that `isValid` accepts, else the fallback. */
export function readNumber(key: string, isValid: (n: number) => boolean, fallback: number): number {
  const text = readText(key);
  const value = text === null || text.trim() === "" ? Number.NaN : Number(text);
  return Number.isFinite(value) && isValid(value) ? value : fallback;
}

export function readChoice<T extends string>(key: string, choices: readonly T[], fallback: T): T {
  const text = readText(key);
  return choices.find((choice) => choice === text) ?? fallback;
}

/** Parsed JSON that has the wanted form, else the fallback. */
export function readJson<T>(key: string, isValid: (value: unknown) => value is T, fallback: T): T {
  const text = readText(key);
  if (text === null) return fallback;
  try {
    const value: unknown = JSON.parse(text);
    return isValid(value) ? value : fallback;
  } catch {
    return fallback;
  }
}

export const writeJson = (key: string, value: unknown): void => writeText(key, JSON.stringify(value));
