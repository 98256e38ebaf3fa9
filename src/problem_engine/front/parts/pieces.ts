/**
 * A statement in pieces that each tell or ask one thing, in the order in which they were typed: for readers that need neither the figure first
 * nor whole sentences.
 */
import type { Repair } from "../../text/repair";
import { spreadTasks, withoutClaims } from "./claims";
import { tellFact } from "./facts";
import { SIZE_ASKED } from "./figures";
import { withGivenFirst } from "./given-things";
import { raised } from "./named-things";
import { takeFacts, withStepsFirst } from "./questions";
import { saying, sentencesOf, written } from "./sentences";

const tellInPieces = (text: string): string =>
  written(
    withGivenFirst(withoutClaims(spreadTasks(withStepsFirst(sentencesOf(text))))).flatMap((one) => {
      const question = takeFacts(one);
      if (!question) return one;
      const { before, facts, asked, isAhead } = question;
      // "Tính hai đường chéo của hình thang, biết hình thang ABCD vuông tại A và D": the question means the one that is told.
      const figure = isAhead ? "" : tellFact(facts[0]!, "");
      const isGiven = isAhead || figure.startsWith("Cho ");
      const known = figure.startsWith("Cho ") ? [figure, ...facts.slice(1)] : facts;
      const told = [before, ...(isGiven ? [...known, asked] : [asked, ...known])].filter((part) => part);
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
