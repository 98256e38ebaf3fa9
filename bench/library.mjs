// The home screen of somebody who has taught for years.
import { median, ms, nextFrame, report, watchTasks } from "./measure.mjs";

/**
 * Picked by i % 4, so 400 notebooks give 100 of each. The two words typed below are "Toán" without
 * its mark and the start of "Sinh học".
 */
const SUBJECTS = ["Toán", "Vật lý", "Hoá học", "Sinh học"];

/**
 * Replaces the stored index and leaves the board for the home screen, so the parts that need the
 * open board must run before it, as in run.mjs.
 */
export async function searchLibrary(page) {
  const notebooks = Array.from({ length: 400 }, (_, i) => ({
    ...{ id: `bench${i}`, name: `${SUBJECTS[i % 4]} ${i}`, subject: `Lớp ${i % 12}`, paper: "blank" },
    ...{ created: i, updated: i, cover: i % 2 ? "none" : "math" },
  }));
  await page.evaluate(async (index) => {
    const { db, thumb } = window.TavBoard;
    for (const { id } of index) await db.set(`nbthumb:${id}`, thumb());
    await db.set("nb:index", JSON.stringify(index));
  }, notebooks);
  // The page has to start anew to show the index just written; the first card tells that the list
  // is there.
  await page.reload();
  await page.locator('.wh-card[data-id="bench0"]').waitFor();
  await page.locator(".wh-search input").focus();
  const letters = [];
  // Twelve keys: the list is narrowed, widened again letter by letter, then narrowed by another
  // word.
  for (const key of [..."toan", "Backspace", "Backspace", "Backspace", "Backspace", ..."sinh"]) {
    const { total } = await watchTasks(page, async () => {
      await page.keyboard.press(key);
      await nextFrame(page);
    });
    letters.push(total);
  }
  console.log("\na library of 400 notebooks");
  report("a letter in its search field", ms(median(letters)), "50 ms");
  report("the longest of them", ms(Math.max(...letters)), "-");
}
