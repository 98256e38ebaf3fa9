/**
 * Statements that are dressed as stories. What their words stand for is found before the statement is read, since it speaks of
 * it in passing; what follows for the points that are still open comes after.
 */
import type { Data } from "../data";
import type { Story } from "../story";
import { readCompass } from "./compass";
import { readCoverage } from "./coverage";
import { readJourney } from "./journeys";
import { readHalts, readHits, readReflections } from "./light";
import { readPaths } from "./paths";
import { readPlaces } from "./places";
import { readPoles, readUpright } from "./poles";
import { readRoom } from "./rooms";
import { toldIn } from "./words";

export function readStage(text: string, story: Story, data: Data["data"]): void {
  const told = toldIn(text);
  readPaths(text, story, data, told);
  readPoles(text, story, told);
  readReflections(text, story, told);
  readPlaces(text, story);
  readRoom(text, story);
}

export function readEvents(text: string, story: Story): void {
  readJourney(text, story);
  readCompass(text, story);
  readCoverage(text, story);
  readHits(text, story);
  readHalts(text, story);
  readUpright(text, story);
}
