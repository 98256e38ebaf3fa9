/** Words that tables of wordings share. */

export const LABEL = "[A-Z]['′\\d]?";
