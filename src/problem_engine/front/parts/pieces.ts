/**
 * A statement in pieces that each tell or ask one thing, in the order in which they were typed: for readers that need neither the figure first
 * nor whole sentences.
 */
import type { Repair } from "../../text/repair";
import { spreadTasks, withoutClaims } from "./claims";
import { SIZE_ASKED } from "./figures";
import { withGivenFirst } from "./given-things";
import { raised } from "./named-things";
import { takeFacts } from "./questions";
import { saying, sentencesOf, written } from "./sentences";

const tellInPieces = (text: string): string =>
  written(
    withGivenFirst(withoutClaims(spreadTasks(sentencesOf(text)), false)).flatMap((one) => {
      const question = takeFacts(one);
      if (!question) return one;
      const { before, facts, asked, isAhead } = question;
      const told = [before, ...(isAhead ? [...facts, asked] : [asked, ...facts])].filter((part) => part);
      return told.map((part) => saying(raised(part)));
    }),
  );

export const PIECES: readonly Repair[] = [
  SIZE_ASKED,
  {
    example: "Tính BC, biết tam giác ABC có AB = 3 → Tính BC. Tam giác ABC có AB = 3",
    apply: tellInPieces,
  },
];
