/** What an error says. Native shells reject with records of their own. */
export const messageOf = (error: unknown): string =>
  String((error as Partial<Error> | null)?.message || error);
