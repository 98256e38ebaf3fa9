/** Plane figures without coordinates, read word by word: what the rules know in one order of words is known here in all of them. */
import { tellsSize } from "../../front/clauses/measures";
import { splitClauses2d } from "../../front/clauses/plane";
import { listPointLabels } from "../../text/labels";
import { readWhole, type Told } from "../on-solids/whole-story";

/** `statement` is in its normal form. */
export const readPlane = (statement: string): Told =>
  readWhole(
    splitClauses2d(statement)
      .filter(({ hasGeometry, text }) => hasGeometry || tellsSize(text) || listPointLabels(text).length > 0)
      .map(({ text }) => text.replace(PART, "")),
    true,
  );

/** "b) Gọi M …" */
const PART = /^\s*(?:[a-h]|\d)[).]\s+/u;
