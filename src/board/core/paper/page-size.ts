/** The size of a page, and the room around the pages, in page units. */
export const PAGE_W = 900;
export const PAGE_H = 1260;
export const PAGE_GAP = 26;
/** Above the first page, and below the last. */
export const TOP_PAD = 24;
export const BOTTOM_PAD = 90;
