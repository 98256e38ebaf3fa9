/** Coordinates beside names: taken off while a statement is read, as "the reflection of A in d" is easier to read, then given back. */
import { about, all, first, named, phrase, rewrite } from "../../text/phrase";
import { VALUE } from "../../text/say";

const PLACE = `\\(~(?:${VALUE}~[,;]~){1,2}${VALUE}~\\)`;
const NAME = "[A-Z]['′]?\\d?";
const PLACED = phrase`(?<!\p{L})${named("name", NAME)}~${named("place", PLACE)}`;
const NAMED = about((name: string) => phrase`(?<![\p{L}\d])${name}(?![\p{L}\d'′])`);

const LIST = `${NAME}(?:~(?:,~and|,|and)~${NAME}){0,5}`;
const PLACES = `${PLACE}(?:~(?:,~and|,|and)~${PLACE}){0,5}`;
/** "The points A and B have coordinates (1, 2) and (3, 4)" */
const ONE_NAME = phrase`${NAME}`;
const ONE_PLACE = phrase`${PLACE}`;
const APART = phrase`(?:[Tt]he )?(?:points? )?${named("names", LIST)} (?:has|have|with) (?:the )?coordinates ${named("places", PLACES)}(?: respectively)?`;
const OF_POINT = phrase`[Tt]he coordinates of (?:the )?(?:points? )?${named("names", LIST)} are ${named("places", PLACES)}(?: respectively)?`;
const IS_POINT = phrase`${named("names", NAME)} is (?:the point )?${named("places", PLACE)}`;

/** "i + 2j − 3k", with its parts in any order */
const SUM =
  "[-+−]?~\\d{0,3}(?:\\.\\d)?~[ijk](?![\\p{L}])(?:~[-+−]~\\d{0,3}(?:\\.\\d)?~[ijk](?![\\p{L}])){0,2}";
const SUMS = `${SUM}(?:~(?:,~and|,|and)~${SUM}){0,5}`;
/** "Relative to an origin O, the position vectors of A and B are 6i and 4j + k" */
const BY_VECTORS = phrase`(?:(?:[Rr]elative to|[Ww]ith respect to|[Ww]ith) (?:an? |the )?origin O~,?~)?(?:the )?position vectors? of (?:the )?(?:points? )?${named("names", LIST)}~,?~(?:(?:relative to|with respect to) (?:an? |the )?origin(?: O)?~,?~)?(?:is|are) (?:given by )?${named("sums", SUMS)}(?:~,?~respectively)?`;
const HAVE_VECTORS = phrase`(?:[Tt]he )?(?:points? )?${named("names", LIST)} (?:has|have|with) position vectors? ${named("sums", SUMS)}(?:~,?~respectively)?(?:~,?~(?:relative to|with respect to) (?:an? |the )?origin(?: O)?)?`;
const OF_ORIGIN = phrase`(?<!\p{L})O${named("names", NAME)}~=~${named("sums", SUM)}`;
const ONE_SUM = phrase`${SUM}`;
const UNIT = phrase`${named("sign", "[-+−]?")}~${named("times", "(?:\\d{1,3}(?:\\.\\d)?)?")}~${named("axis", "[ijk]")}`;

function placeOf(sum: string, isInSpace: boolean): string {
  const along = new Map(
    all(UNIT, sum).map(({ sign, times, axis }) => [axis, `${/[-−]/.test(sign) ? "-" : ""}${times || 1}`]),
  );
  return `(${["i", "j", ...(isInSpace ? ["k"] : [])].map((axis) => along.get(axis) ?? "0").join("; ")})`;
}

export function readPositionVectors(text: string): string {
  const isInSpace = /\dk(?!\p{L})|[-+−] ?k(?!\p{L})/u.test(text);
  return [BY_VECTORS, HAVE_VECTORS, OF_ORIGIN].reduce(
    (done, form) =>
      rewrite(done, form, ({ names, sums, text: told }) => {
        const values = all(ONE_SUM, sums);
        const points = all(ONE_NAME, names);
        if (values.length !== points.length) return told;
        return `the points ${points.map((point, i) => point.text + placeOf(values[i]?.text ?? "", isInSpace)).join(" and ")}`;
      }),
    text,
  );
}

interface Placed {
  readonly bare: string;
  readonly places: ReadonlyMap<string, string>;
}

export function takeCoordinates(text: string): Placed {
  const places = new Map<string, string>();
  const bare = rewrite(bringTogether(text), PLACED, ({ name, place, text: told }) => {
    if (places.has(name)) return told;
    places.set(name, place);
    return name;
  });
  return { bare, places };
}

const bringTogether = (text: string): string =>
  [APART, OF_POINT, IS_POINT].reduce(
    (done, form) =>
      rewrite(done, form, ({ names, places, text: told }) => {
        const values = all(ONE_PLACE, places);
        const points = all(ONE_NAME, names);
        if (values.length !== points.length) return told;
        return `the points ${points.map((point, i) => point.text + values[i]?.text).join(" and ")}`;
      }),
    text,
  );

/** Where a name stands first. Names that never stand alone are told before the rest. */
export function giveCoordinates(text: string, places: ReadonlyMap<string, string>): string {
  const loose: string[] = [];
  const told = [...places].reduce((done, [name, place]) => {
    const end = first(NAMED(name), done)?.end;
    if (end === undefined) loose.push(name + place);
    return end === undefined ? done : done.slice(0, end) + place + done.slice(end);
  }, text);
  return loose.length > 0 ? `Cho ${loose.join(", ")}. ${told}` : told;
}
