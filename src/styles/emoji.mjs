/**
 * Cuts the one-colour font of the emoji in our labels out of Noto Emoji (SIL Open Font License),
 * and writes it with its style sheet. To run after a label got a new one:
 *   npm install --no-save subset-font @expo-google-fonts/noto-emoji && node src/styles/emoji.mjs
 */
import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { createRequire } from "node:module";
import { join } from "node:path";
import { fileURLToPath } from "node:url";

const ROOT = fileURLToPath(new URL("../..", import.meta.url));
/** Stickers and covers keep their colours, and statements of problems are not ours. */
const COLOURFUL = /sticker-(catalogue|drawing)|covers\.|problem_engine|\.test\.ts$/;
/** Ordinary text has these too: keys of calculators, arrows between words, sexes. */
const PLAIN = new Set("↔↘▶◀♀♂");
const EMOJI = /(?=\p{Extended_Pictographic})\p{Emoji}/gu;

/** The emoji that our labels hold, in their order. */
export function labelEmoji() {
  const sources = readdirSync(join(ROOT, "src"), { recursive: true, encoding: "utf8" })
    .filter((file) => file.endsWith(".ts") && !COLOURFUL.test(file))
    .map((file) => join(ROOT, "src", file));
  const texts = [join(ROOT, "index.html"), ...sources].map((file) => readFileSync(file, "utf8"));
  const found = new Set(texts.flatMap((text) => text.match(EMOJI) ?? []).filter((sign) => !PLAIN.has(sign)));
  return [...found].sort((a, b) => a.codePointAt(0) - b.codePointAt(0));
}

/** Thin lines for large signs, strong ones beside text: the range of weights that each cut serves. */
const CUTS = [
  { weights: "100 399", font: "400Regular/NotoEmoji_400Regular.ttf", file: "emoji-light.woff2" },
  { weights: "400 900", font: "600SemiBold/NotoEmoji_600SemiBold.ttf", file: "emoji.woff2" },
];
/** The selector that asks for colours, and what makes one sign of two. */
const JOINTS = ["\ufe0f", "\u200d"];

/** The names by which a font tells whose it is and how it may be used. */
const LICENCE = [0, 13, 14];

/** The font knows the selector that asks for text. Our labels hold the other one, which asks for colours. */
function answerToColours(font) {
  const selector = font.indexOf("0000000100fe0e", "hex");
  if (selector < 0) throw new Error("The font no longer has one list of variations, for U+FE0E.");
  font[selector + 6] = 0x0f;
  return font;
}

const face = ({ weights, file }, signs) => `
@font-face {
  font-family: "Line Emoji";
  font-weight: ${weights};
  font-display: block;
  src: url("./${file}") format("woff2");
  unicode-range:
${signs.map((sign) => `    U+${sign.codePointAt(0).toString(16).toUpperCase()}`).join(",\n")};
}
`;

async function main() {
  const { default: subset } = await import("subset-font");
  const { resolve } = createRequire(import.meta.url);
  const signs = [...labelEmoji(), ...JOINTS];
  const options = { targetFormat: "woff2", preserveNameIds: LICENCE };
  for (const { font, file } of CUTS) {
    const whole = answerToColours(readFileSync(resolve(`@expo-google-fonts/noto-emoji/${font}`)));
    writeFileSync(join(ROOT, "src/styles", file), await subset(whole, signs.join(""), options));
  }
  const purpose = "The emoji of our labels in the colour of the text, like the line icons beside them.";
  const css = `/* ${purpose} Written by emoji.mjs. */${CUTS.map((cut) => face(cut, signs)).join("")}`;
  writeFileSync(join(ROOT, "src/styles/emoji.css"), css);
}

if (process.argv[1] === fileURLToPath(import.meta.url)) await main();
