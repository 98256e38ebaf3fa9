export type JsonRecord = Record<string, unknown>;

export const isRecord = (value: unknown): value is JsonRecord =>
  typeof value === "object" && value !== null && !Array.isArray(value);

/** The record in a JSON text, or null. */
export function parseRecord(text: string | null | undefined): JsonRecord | null {
  if (!text) return null;
  try {
    const value: unknown = JSON.parse(text);
    return isRecord(value) ? value : null;
  } catch {
    return null;
  }
}

/** What is left of a list of records that is cut off or spoilt somewhere: null for each that makes no sense. */
export const salvageRecords = (list: string): (JsonRecord | null)[] =>
  list.split(/(?<=\}),(?=\{"id":)/).map((part) => parseRecord(part.replace(/^\s*\[|\]\s*$/g, "")));
