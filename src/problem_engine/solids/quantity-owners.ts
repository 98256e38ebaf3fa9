/**
 * Whose side, height or area a statement speaks of: "của đáy" says it, and else it is a figure named earlier in the sentence.
 *
 * "đáy là tam giác đều có đường cao bằng 3" measures the base, "đáy là tam giác đều và chiều cao bằng 3" the solid.
 */
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { all, before, either, type Found, listOf, named, opt, phrase } from "../text/phrase";
import { run } from "./fact-words";
import type { FactWork } from "./metric-facts";

export type Polygon = readonly string[];

type Owner =
  /** `labels` are empty for "hình chóp đã cho". */
  | { readonly kind: "solid"; readonly labels: readonly string[] }
  /** `words` are those that lead from the name of the figures to the quantity. */
  | { readonly kind: "faces"; readonly faces: readonly Polygon[]; readonly words: string }
  /** A cone, a section, another solid: nothing that the layout places. */
  | { readonly kind: "other" };

const WHOLE_SOLID: Owner = { kind: "solid", labels: [] };

export const sideFacesOf = ({ base, apex, top }: FactWork): Polygon[] =>
  base.map((label, i) => {
    const next = (i + 1) % base.length;
    return apex ? [apex, label, base[next]!] : [label, base[next]!, top[next] ?? "", top[i] ?? ""];
  });

/** "SAC", "ACC'A'"; empty where the base has none. */
export const diagonalFaceOf = ({ base: [a = "", , c = "", d], apex, top }: FactWork): Polygon =>
  d === undefined ? [] : apex ? [apex, a, c] : [a, c, top[2] ?? "", top[0] ?? ""];

const SOLID_NAME = `(?:${POINT()}){1,6}(?:\\.(?:${POINT()}){3,6})?${NAME_END}`;
const SOLID =
  `${opt("[Hh]ình|[Kk]hối")}${named("solid", "[Cc]hóp|[Ll]ăng~trụ|[Tt]ứ diện|hộp(?!(?: \\p{Ll}{1,7}){1,3} (?:hình|khối) )|lập phương")}(?: (?:cụt|đứng|đều|xiên|chữ nhật|(?:tam|tứ|ngũ|lục) giác)){0,3}(?: ${named("name", SOLID_NAME)})?` as const;
const FIGURE =
  "(?:[Tt]am giác|[Δ∆]|tứ giác|(?:ngũ|lục) giác|[Hh]ình (?:vuông|chữ nhật|thoi|bình hành|thang))(?: (?:vuông cân|vuông|cân|đều))?";
const FACE = `\\(?${run("3,4")}\\)?${NAME_END}`;
const FACES = named("faces", listOf(FACE, 1));
const ARE = "(?:đều )?là (?:(?:một|hai|các|những) )?";

/** What may follow the word for a quantity: "của đáy", "một mặt bên", "tam giác SAB", "của khối chóp đã cho". */
export const OWNER = ` ${opt("của")}${either(
  `${SOLID}(?: (?:đã cho|đó|này))?`,
  `${opt("một|mỗi")}${opt("mặt")}${opt(FIGURE)}${named("base", "đáy")}(?: ${named("size", "lớn|nhỏ|dưới|trên")})?(?: ${FACE})?`,
  `${opt("các|hai|ba")}${opt(`mặt(?: (?:bên|chéo))?|${FIGURE}`)}${FACES}`,
  `${opt("một|mỗi|các")}${named("sides", "mặt bên")}`,
  named("corner", "(?:ba|3|các) mặt(?! bên)(?: (?:có )?chung (?:một )?đỉnh)?"),
  `${named("base", FIGURE)}(?: (?:đó|này))?`,
  "nó(?!\\p{L})",
)}` as const;

const MENTION = phrase`${either(
  named(
    "other",
    `(?:[Hh]ình|[Kk]hối|[Mm]ặt)~(?:nón|trụ|cầu)|(?:[Tt]hiết diện|mặt cắt)(?:[^,]{0,60}?${FIGURE})?`,
  ),
  SOLID,
  `${named("sides", "[Mm]ặt(?: bên)?")} ${ARE}${FIGURE}`,
  `(?<=[Cc]ác )${named("sides", "mặt bên")}(?= có)`,
  `${named("diagonal", "[Mm]ặt chéo")}(?= có)`,
  `${named("both", "[Hh]ai (?:mặt )?đáy")} ${ARE}${FIGURE}`,
  `${named("base", "[Đđ]áy")} ${named("size", "lớn|nhỏ|dưới|trên")} ${ARE}${FIGURE}`,
  `(?<![A-Z'.])${FACES} ${ARE}${FIGURE}`,
  `${FIGURE}~${FACES}`,
  `(?:[Mm]ặt(?: (?:bên|chéo))?) ${FACES}(?! ${ARE})`,
  named("base", `${FIGURE}|(?<!với (?:mặt )?(?:phẳng )?)[Đđ]áy(?: ${FACE})?(?= có)`),
)}`;

type Naming = Partial<
  Found<"solid" | "name" | "base" | "both" | "size" | "faces" | "sides" | "diagonal" | "corner" | "other">
>;

/** Null when the words name none. */
export function ownerNamed(work: FactWork, found: Naming, words = ""): Owner | null {
  const { base, top, layout } = work;
  const faces = (...list: Polygon[]): Owner => ({ kind: "faces", faces: list, words });
  if (found.other) return { kind: "other" };
  if (found.solid) {
    const isAlike = /chóp|diện/iu.test(found.solid)
      ? layout.isPyramidal || layout.isFrustum
      : !layout.isPyramidal;
    return found.name || isAlike
      ? { kind: "solid", labels: splitPointLabels(found.name ?? "") }
      : { kind: "other" };
  }
  if (found.faces) return faces(...found.faces.split(/,|và/u).map(splitPointLabels));
  if (found.sides) return faces(...sideFacesOf(work));
  if (found.diagonal && base.length === 4) return faces(diagonalFaceOf(work));
  if (found.corner) return work.hasTop ? faces(base, ...sideFacesOf(work).slice(0, 2)) : { kind: "other" };
  if (found.both) return layout.isFrustum ? faces(base, top) : faces(base);
  if (found.base) return faces(layout.isFrustum && /nhỏ|trên/u.test(found.size ?? "") ? top : base);
  return null;
}

/** Which figure a quantity goes to when no words after it say so. */
export type Belonging = "solid" | "faces" | "nearest";

const SENTENCE_END = /[.;] /;
/** "hình thang cân có chiều cao", but not "hình vuông cạnh a và chiều cao" nor "hình vuông, có chiều cao" */
const GOES_ON = /^(?:(?! và (?![A-Z]))[^,])*$/u;

/** The figure before a place in the statement. */
export function ownerBefore(work: FactWork, at: number, belonging: Belonging): Owner {
  const sentence = before(work.text, at, 200).split(SENTENCE_END).at(-1) ?? "";
  const owners = all(MENTION, sentence).flatMap((found) => {
    const owner = ownerNamed(work, found, sentence.slice(found.at));
    return owner ? [{ owner, after: sentence.slice(found.end) }] : [];
  });
  const last = owners.at(-1);
  const isOfFaces = belonging === "faces" || (belonging === "nearest" && GOES_ON.test(last?.after ?? ""));
  if (last?.owner.kind === "faces" && isOfFaces) return last.owner;
  const body = owners.findLast(({ owner }) => owner.kind !== "faces")?.owner;
  // The labels of a solid matter only where it is the subject: "khối chóp S.ABD có thể tích".
  return body && (body.kind === "other" || body === last?.owner) ? body : WHOLE_SOLID;
}
