/**
 * Statements that are dressed as stories. What their words stand for is found before the statement is read, since it speaks of
 * it in passing; what follows for the points that are still open comes after.
 */

import type { Data } from "../../story/data";
import type { Story } from "../../story/story";
import { say } from "../../text/say";
import { readCompass } from "./compass";
import { readCoverage } from "./coverage";
import { readDistances } from "./distances";
import { readLevels } from "./levels";
import { readMotion } from "./motion";
import { joinSeveral, readHits, readPaths, readShortest } from "./paths";
import { readPlaces } from "./places";
import { readRims } from "./rims";
import { readRoom } from "./rooms";
import { readTime } from "./times";
import { readPole, readSun, readUpright } from "./upright";
import { readUnit, toldIn } from "./words";

/** "Viết phương trình đường thẳng mô tả đường bay" */
const WAY_ASKED = say`^ ?đường thẳng (?:mô tả|biểu diễn|chứa)`;

export function readStage(text: string, story: Story, data: Data["data"]): void {
  readUnit(text, story);
  readPaths(text, story, data, toldIn(text, data));
  readPlaces(text, story);
  readRoom(text, story, data);
  readPole(text, story);
  readSun(text, story, data);
}

export function readEvents(text: string, story: Story): void {
  if (story.paths.size > 0) story.answer(WAY_ASKED);
  readCompass(text, story);
  readDistances(text, story);
  readCoverage(text, story);
  readLevels(text, story);
  readRims(text, story);
  readMotion(text, story);
  // What comes straight down doesn't go on as it flew.
  readUpright(text, story);
  readHits(text, story);
  readShortest(text, story);
  readTime(text, story);
  joinSeveral(text, story);
}
