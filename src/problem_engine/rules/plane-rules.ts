/** The plane rules, one line for each file. Their order means nothing: `catalogue-plane.ts` holds it. */
export {};
