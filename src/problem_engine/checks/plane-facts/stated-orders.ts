/**
 * What a statement tells without fixing a size: "AB < AC", "góc A tù", "tam giác nhọn ABC". These facts hold the
 * finished figure to it.
 */

import { angleSize, distanceFrom, type Fact, lengthRatio, type Relation } from "../../plane_model/relax";
import { CAPITAL, CAPITALS_END, NAME_END, PAIR, TRIPLE } from "../../text/labels";
import { degToRad } from "../../text/lengths";
import { all, named, opt, phrase, WORD_END } from "../../text/phrase";
import { readAngleOrders } from "../plane-phrases/angle-facts";
import { onlyCentre } from "../plane-phrases/circle-sizes";
import { someCircle } from "../plane-phrases/circle-text";
import { findRadiusCentre } from "../plane-phrases/radii";
import { angleAt } from "../plane-phrases/which-figure";
import {
  CHANGING,
  LESS_OR_MORE,
  namedTriangle,
  SEGMENT_WORD,
  TRIANGLE,
  tellsLess,
} from "../plane-phrases/words";
import { radiusOf } from "./circle-facts";

/** A difference that the eye sees: the logarithm of a ratio of lengths, or radians. */
const CLEAR = 0.18;
const RIGHT_ANGLE = degToRad(90);

/** Holds as soon as `lead` is above 0; points that move for it go on until it is clear. */
const ahead = (text: string, lead: Relation): Fact => ({
  text,
  off: (at) => Math.max(0, CLEAR - lead(at)),
  tolerance: CLEAR - 1e-3,
  isOrder: true,
});

const RADIUS = "\\d?R(?![A-Z])";
const TERM = `(?:${RADIUS}|[A-Z]{2})`;
/** "AB < AC", each link of "AB < BC < CA" and of "R < AM < 2R", but no part of "AB + AC > BC" or "cung AB < AC" */
const LENGTHS = phrase`
  (?<![A-Z\d'′]|(?:[-+−·*:/\d]|cung)\s?|[Tt]ổng (?:của )?[A-Z]{2} và )${named("one", TERM)}~${named("sign", LESS_OR_MORE)}
    (?=~${opt("cạnh")}${named("other", TERM)}${NAME_END}(?!~[-+−·*:/√]))
`;
const IS_RADIUS = phrase`^${RADIUS}$`;

/** "A gần MN hơn B", "MN (M thuộc (O)) gần A hơn B" */
const NEARER = phrase`
  (?<![A-Z])(?:
      ${CAPITAL("one")} ${named("how", "gần|xa")} ${SEGMENT_WORD}${PAIR("line")}
      |${PAIR("line$2")} (?:\((?:[^()]|\([^()]*\)){1,40}\) )?${named("how$2", "gần|xa")} ${opt("điểm")}
        ${CAPITAL("one$2")}
    ) hơn ${opt("điểm")}${CAPITAL("other")}${NAME_END}
`;

/** "điểm M nằm trong đường tròn (O)", "A ở ngoài đường tròn" */
const BESIDE = phrase`
  (?<![A-Z])${CAPITAL("P")} ${opt(CHANGING)}(?:nằm|ở) ${opt("(?:ở )?(?:bên|phía)")}${named("where", "trong|ngoài")} ${someCircle("O")}
`;

const ANGLE_KIND = `${named("kind", "nhọn|tù")}${WORD_END}` as const;
/** "tam giác nhọn ABC", "tam giác ABC có ba góc nhọn", "tam giác ABC tù" */
const TRIANGLE_KIND = phrase`
  ${TRIANGLE} ${ANGLE_KIND}[^A-Z.]{0,12}${TRIPLE("name")}${CAPITALS_END}
  |${namedTriangle("name")} ${opt("là tam giác|có (?:ba|3|các) góc(?: đều)?")}${ANGLE_KIND}
`;

export function readOrders(text: string): Fact[] {
  const sizeOf = (angle: string | number): Relation =>
    typeof angle === "number"
      ? () => degToRad(angle)
      : angleSize(angle.length === 3 ? angle : (angleAt(angle, text) ?? ""), 0);
  const O = findRadiusCentre(text);
  const lengths = all(LENGTHS, text).flatMap(({ one, sign, other }) => {
    const [small, large] = (tellsLess(sign) ? [one, other] : [other, one]).map((term) =>
      IS_RADIUS.test(term)
        ? { ends: O && radiusOf(O), times: Number.parseInt(term, 10) || 1 }
        : { ends: term, times: 1 },
    );
    if (!small?.ends || !large?.ends) return [];
    return ahead(`${one} ${sign} ${other}`, lengthRatio(large.ends, small.ends, small.times / large.times));
  });
  const angles = readAngleOrders(text).map(({ less, more }) => {
    const [small, large] = [sizeOf(less), sizeOf(more)];
    return ahead(`∠${less} < ∠${more}`, (at) => large(at) - small(at));
  });
  const triangles = all(TRIANGLE_KIND, text).flatMap(({ name, kind }) => {
    const [a = "", b = "", c = ""] = name;
    const corners = [b + a + c, name, a + c + b].map(sizeOf);
    return kind === "nhọn"
      ? corners.map((size) => ahead(`${name} ${kind}`, (at) => RIGHT_ANGLE - size(at)))
      : ahead(`${name} ${kind}`, (at) => Math.max(...corners.map((size) => size(at))) - RIGHT_ANGLE);
  });
  const places = all(NEARER, text).map(({ one, how, line, other }) => {
    const [near, far] = how === "gần" ? [one, other] : [other, one];
    const [less, more] = [distanceFrom(near, line), distanceFrom(far, line)];
    return ahead(`${near} < ${far} / ${line}`, (at) => Math.log(more(at) / less(at)));
  });
  const sides = all(BESIDE, text).flatMap(({ P, where, O }) => {
    const centre = O || onlyCentre(text);
    const share = centre ? lengthRatio([centre, P], radiusOf(centre), 1) : undefined;
    return share && centre !== P
      ? ahead(`${P} ${where} (${centre})`, (at) => (where === "ngoài" ? 1 : -1) * share(at))
      : [];
  });
  return [...lengths, ...angles, ...triangles, ...places, ...sides];
}
