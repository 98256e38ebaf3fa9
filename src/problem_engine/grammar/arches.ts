/**
 * Gates, vaults and hanging cables in the shape of a parabola: "cổng parabol có hai chân A, B cách nhau 8 m và cao 6 m". They stand
 * anywhere in the plane, on two feet of one height.
 */
import { vec3 } from "../../common/vec3";
import { shapeOf } from "../story/curves";
import { lookupIn } from "../story/places";
import * as lie from "../story/relations";
import type { Story } from "../story/story";
import { type Conic, isKind, type Lookup, openParts, Thing } from "../story/things";
import { all, first, named } from "../text/phrase";
import { END, LABEL, said, say } from "../text/say";
import type { Things } from "./figure-names";
import type { Measure } from "./measures";
import type { NounReader } from "./nouns";

type Curve = Thing<"conic">;

const ARCH = say`(?<!\p{L})${said("word", "cổng|cầu|vòm|hầm|dây|cáp|quỹ đạo|đường đi")}${END}(?=[^.;⟨]{0,60}? parabol)`;

const ELLIPTIC = say`(?<!\p{L})${said("word", "cổng|cầu|vòm|hầm|mái|trần|tường|đường hầm")}${END}(?=[^.;⟨]{0,60}? elip)`;
/** "Vòm hầm là nửa trên của elip" */
const UPPER_HALF = /nửa (?:(?:phía |bên )?trên (?:của )?)?(?:(?:một |hình |đường )*)elip/iu;
/** "Vòm hầm có dạng nửa elip": it stands on its longer axis, and "vòm" is the curve from there on. */
export function callArch(curve: Curve, story: Story, text: string): void {
  const words = all(ELLIPTIC, text).map(({ word }) => word.toLowerCase());
  if (words.length === 0) return;
  for (const word of ["vòm", ...words, ...(UPPER_HALF.test(text) ? ["nửa elip"] : [])])
    story.aliases.set(word, [curve]);
  if (curve.isOpen) story.get("number", "", "chân").data = 0;
}

/** "Parabol (P) có đỉnh I(1; -4) và đi qua A": it opens upwards or down. */
const HAS_VERTEX = say`
  ^(?![^]*(?:chính tắc|tiêu điểm|đường chuẩn))[^]*parabol[^.;]{0,40} (?:đỉnh (?:(?:là|tại|ở|trùng) )?(?:${LABEL}|gốc)${END}|qua (?:ba|các) )
`;

/** Somebody has laid axes, or tells places in them. */
const HAS_AXES = say`⟨|(?<!\p{L}|thuộc |thuộc trục )(?:gốc|trục|hệ|t(?:ọa|oạ) độ|phương trình|hàm số|o[xy])${END}`;

/** False for those whose equation is "chính tắc". The word of an arch stands for it from there on: "M nằm trên cổng". */
export function openArch(curve: Curve, story: Story, text: string): boolean {
  const words = all(ARCH, text);
  if (words.length === 0 && !HAS_VERTEX.test(text) && !THROWN.test(text)) return false;
  for (const { word } of words) story.aliases.set(word.toLowerCase(), [curve]);
  const [across, up, bend] = [1, 2, 3].map(() => story.new("number"));
  story.follow(
    curve,
    Thing.from("conic", [across!, up!, bend!], (at): Conic => {
      const [x, y, a] = [at(across!), at(up!), at(bend!)];
      return { xx: a, yy: 0, x: -2 * a * x, y: -1, one: a * x * x + y };
    }),
  );
  // Else a gate stands with its feet on one axis, and its top on the other.
  const isHanging = words.some(({ word }) => /^(?:dây|cáp)$/iu.test(word));
  if (words.length > 0 && !isHanging && !HAS_AXES.test(text) && !THROWN.test(text)) {
    across!.data = 0;
    story.choose({ things: [bend!], holds: (at) => at(bend!) < 0 });
    story.get("number", "", "chân").data = 0;
  }
  // "Quả bóng được đá lên từ O theo quỹ đạo parabol"
  const start = first(THROWN, text)?.name;
  if (start) story.require(lie.on(story.get("point", start), curve));
  return true;
}
const THROWN = say`
  (?:đá|ném|bắn|phóng|phun|tung|đánh|xuất phát|bay|đi|nhảy)${END}[^.;⟨]{0,40}? từ (?:(?:điểm|vị trí|gốc(?: tọa độ)?) )?
    ${named("name", LABEL)}${END}
`;

export const archIn = ({ things }: Story): Curve | undefined =>
  things.findLast(
    (thing): thing is Curve => isKind(thing, "conic") && thing.formula?.parts[0]?.formula?.parts.length === 3,
  );

/** The height on which its feet stand: that of the axis, where an equation tells the curve and its top isn't there. */
function groundOf({ story }: NounReader, curve: Curve): Thing<"number"> {
  const ground = story.get("number", "", "chân");
  const isTold = openParts([curve]).size === 0;
  const { vertex, a } = (isTold && parabolaAt(curve, lookupIn(new Map()))) || {};
  // A cable may hang above the axis all along.
  if (vertex && vertex.y * a! < 0) ground.data = 0;
  return ground;
}

const parabolaAt = (curve: Curve, at: Lookup) => {
  const shape = shapeOf(at(curve));
  return shape?.kind === "parabola" && !shape.lies ? shape : undefined;
};

/** "Hai chân cổng cách nhau 8 m, thân cổng là parabol ⟨0⟩" */
const PARABOLA_AHEAD = say`[^⟨]{0,240}?(?=parabol[^.;,⟨]{0,20}⟨)`;
/** "chân cổng là A và B" */
const ARE_TWO = say`(?:(?:lần lượt|là|đặt|tại|ở) ){1,3}${LABEL}(?:,| và) ${LABEL}${END}`;
/** "Dựng cột MN, chân M nằm trên AB": no foot of the arch */
const OF_POLE = /(?:cột|cọc|thang|thanh|trụ|đèn)(?!\p{L})[^.;]{0,50}$/iu;
/** "hai chân cổng", "chân còn lại" */
export function feet(nouns: NounReader, own: readonly string[]): Things | null {
  const { story } = nouns;
  if (own.length === 1 && OF_POLE.test(nouns.cursor.text.slice(0, nouns.cursor.at))) return null;
  const told = story.things.findLast((thing) => isKind(thing, "conic"));
  const curve = told ?? nouns.ahead(PARABOLA_AHEAD, "conic");
  if (!isKind(curve, "conic")) return null;
  const ground = groundOf(nouns, curve);
  const known = story.conditions.flatMap(({ things: [foot, level] }) => (level === ground ? [foot!] : []));
  // "cách chân O 1 m": one of the two that are told already
  const again = own.length === 1 ? story.find(own[0]!, "point") : undefined;
  if (known.length === 2 && (again || own.length !== 1)) return again ? [again] : known;
  const found = [...known];
  for (let more = own.length || (nouns.areSeveral || nouns.cursor.see(ARE_TWO) ? 2 : 1); more > 0; more--) {
    const foot = story.new("point");
    story.require(lie.on(foot, curve));
    story.require({ things: [foot, ground], misses: (at) => [at(foot).y - at(ground)] });
    for (const other of found) {
      story.tellApart(foot, other);
      if (isKind(other, "point"))
        story.wish({ things: [other, foot], holds: (at) => at(other).x < at(foot).x });
    }
    found.push(foot);
  }
  return found.slice(known.length);
}

/** "trung điểm của đoạn nối hai chân cổng" */
export function amidFeet(nouns: NounReader): Things | null {
  const curve = nouns.story.things.findLast((thing) => isKind(thing, "conic"));
  if (!isKind(curve, "conic")) return null;
  const ground = groundOf(nouns, curve);
  return [
    Thing.from("point", [curve, ground], (at) => vec3(parabolaAt(curve, at)?.vertex.x ?? 0, at(ground), 0)),
  ];
}

/** "rộng 8 m", "cao 6 m" */
export function sizeOfArch(
  nouns: NounReader,
  curve: Curve,
  what: string,
  told: Measure,
): lie.Condition | null {
  if (!/rộng|cao/i.test(what) || curve !== archIn(nouns.story)) return null;
  const [ground, { aliases }] = [groundOf(nouns, curve), nouns.story];
  // A cable hangs down between its ends.
  const up = aliases.has("dây") || aliases.has("cáp") ? -1 : 1;
  return {
    things: [ground, curve, ...told.things],
    misses(at) {
      const { vertex, a } = parabolaAt(curve, at) ?? { vertex: vec3(0, 0, 0), a: 0 };
      const [size, rise] = [Number(told.at(at)), vertex.y - at(ground)];
      return [/rộng/i.test(what) ? (a * size * size) / 4 + rise : up * rise - size];
    },
  };
}
