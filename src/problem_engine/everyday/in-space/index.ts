/**
 * Stories in space, told as geometry before any reader meets them: "Một lều trại có dạng hình chóp" is a pyramid, "kéo dây từ S đến M" a
 * segment, "mặt sân" a plane. Names, numbers and words of geometry always stay: what nobody understands of them is told to the user.
 */
import { withoutHeading } from "../../front/marks/headings";
import { convertLatexToText } from "../../front/marks/latex";
import { phrase } from "../../text/phrase";
import { applyRepairs, type Repair } from "../../text/repair";
import { isStory } from "../story-words";
import { BALLS } from "./balls";
import { FACES, FLAT_THINGS, NAMED_THINGS, NAMES_AND_SIZES } from "./flat-things";
import { GLOBES } from "./globes";
import { PLACES, UPRIGHTS } from "./ground";
import { GROUND } from "./level-ground";
import { BY_UPPER_BASE } from "./names";
import { ROUND_SHADOWS } from "./round-shadows";
import { TOLD_TOGETHER, TUBES } from "./round-things";
import { SECTIONS } from "./sections";
import { SHORTEST_WAY } from "./shortest-ways";
import { LEVELS, SURFACES } from "./water";

/** How solids and their sizes are told in books, too. All other rows run on stories alone: they know what tells nothing there. */
const OF_BOOKS: readonly Repair[] = [...NAMES_AND_SIZES, ...TOLD_TOGETHER, ...GLOBES];

/** Each counts on what those above it have written. */
export const SPACE_STORIES: readonly Repair[] = [
  BY_UPPER_BASE,
  SECTIONS,
  ROUND_SHADOWS,
  SHORTEST_WAY,
  ...BALLS,
  ...TUBES,
  ...FLAT_THINGS,
  ...SURFACES,
  ...PLACES,
  ...NAMED_THINGS,
  ...NAMES_AND_SIZES,
  ...FACES,
  ...UPRIGHTS,
  ...TOLD_TOGETHER,
  ...GLOBES,
  ...GROUND,
  ...LEVELS,
];

/** They have a reader of stories of their own. */
const IN_COORDINATES = phrase`Oxy|Ox,~Oy,~Oz|\((?!\p{Ll}{3})[^()A-Z]*\d~[;,]~[^()A-Z]*\)`;

/** The statement as it was typed, where it tells no story. */
export function tellSpaceStory(typed: string): string {
  const text = withoutHeading(convertLatexToText(typed.normalize("NFC")));
  if (IN_COORDINATES.test(text)) return typed;
  const told = applyRepairs(text, isStory(text) ? SPACE_STORIES : OF_BOOKS);
  return told === text ? typed : told;
}
