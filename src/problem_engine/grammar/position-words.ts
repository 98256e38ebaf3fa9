/** Words that several of the files with verbs of places use. */
import { say, words } from "../text/say";

export const FACE = "(?:(?:tam|tứ|ngũ|lục|thất|bát) giác|hình (?:tam|tứ|bình|vuông|chữ|thoi|thang))";
export const IN_FACE = say`${words(FACE)}`;
