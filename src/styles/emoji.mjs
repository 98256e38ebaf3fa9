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

/** The font knows the selector that asks for text. Our labels hold the other one, which asks for colours. */
function answerToColours(font) {
  const selector = font.indexOf("0000000100fe0e", "hex");
  if (selector < 0) throw new Error("The font no longer has one list of variations, for U+FE0E.");
  font[selector + 6] = 0x0f;
  return font;
}

async function main() {
  const { default: subset } = await import("subset-font");
  const font = createRequire(import.meta.url).resolve(
    "@expo-google-fonts/noto-emoji/600SemiBold/NotoEmoji_600SemiBold.ttf",
  );
  const emoji = labelEmoji();
  const cut = await subset(answerToColours(readFileSync(font)), `${emoji.join("")}\ufe0f`, {
    targetFormat: "woff2",
  });
  writeFileSync(join(ROOT, "src/styles/emoji.woff2"), cut);
  const range = [...emoji, "\ufe0f"].map((sign) => `    U+${sign.codePointAt(0).toString(16).toUpperCase()}`);
  writeFileSync(
    join(ROOT, "src/styles/emoji.css"),
    `/* The emoji of our labels in the colour of the text, like the line icons beside them. Written by emoji.mjs. */
@font-face {
  font-family: "Line Emoji";
  font-weight: 100 900;
  font-display: block;
  src: url("./emoji.woff2") format("woff2");
  unicode-range:
${range.join(",\n")};
}
`,
  );
}

if (process.argv[1] === fileURLToPath(import.meta.url)) await main();
