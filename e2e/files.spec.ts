/*
 * Walks the notebook library through locking, backup, import and hand-over from a phone, by way of
 * the cards and menus a user sees. Each test starts with openApp or prepares the page for it, gets
 * its notebooks by hand or by import, and needs the home screen before it can use a card's menu.
 * The toast tells what the app reported, while readLibrary looks into the stored data itself, so
 * that two states of the library can be compared.
 */
import { expect, type Page, test } from "@playwright/test";
import { drawByMouse, onPage } from "./notebook";

/** The page as the desktop app runs it, with files saved as the browser does. */
async function openApp(page: Page): Promise<void> {
  await page.addInitScript(() => {
    window.KelvoDesktop ??= { invoke: () => Promise.resolve(null) };
  });
  await page.goto("/");
  await expect(page.locator("#wHome.show h1")).not.toBeEmpty();
}

async function createNotebook(page: Page, name: string): Promise<void> {
  await page.locator('#wHome [data-act="new"]').first().click();
  await page.getByLabel("Tên vở").fill(name);
  await page.getByRole("button", { name: "Tạo vở" }).click();
  await expect(page.locator("#wHome")).toBeHidden();
}

const goHome = async (page: Page): Promise<void> => {
  await page.locator("#btnBackWeb").click();
  await expect(page.locator("#wHome")).toBeVisible();
};

/**
 * text-is wants the whole name, so one notebook's name may be part of another's. The name goes
 * into a quoted selector as it is, so a double quote in it would break the selector.
 */
const card = (page: Page, name: string) =>
  page.locator(".wh-card", { has: page.locator(`.wh-name:text-is("${name}")`) });

async function choose(page: Page, name: string, key: string): Promise<void> {
  await card(page, name).locator(".wh-more").click();
  await page.locator(`.wh-menu [data-k="${key}"]`).click();
}

const homeToast = (page: Page) => page.locator(".wh-toast");

async function answer(page: Page, password: string): Promise<void> {
  // exact matters while locking: the repeat field is labelled "Nhập lại mật khẩu", which a loose
  // match by substring would find as well.
  await page.getByLabel("Mật khẩu", { exact: true }).fill(password);
  await page.keyboard.press("Enter");
}

async function lock(page: Page, name: string, password: string): Promise<void> {
  await choose(page, name, "lock");
  // The repeat field has to be filled first, because answer ends with Enter, which sends the form.
  await page.getByLabel("Nhập lại mật khẩu").fill(password);
  await answer(page, password);
  await expect(card(page, name)).toContainText("Đã khoá");
}

/** A red square. */
const PICTURE =
  "data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAoAAAAKCAIAAAACUFjqAAAAFUlEQVR4nGP8z4AXMOGXHlnSAMO5AQnaqn3EAAAAAElFTkSuQmCC";

/** Everything that the library shows and stores, without what an import makes anew. */
const readLibrary = (page: Page) =>
  page.evaluate(async () => {
    const db = window.TavBoard?.db;
    const list = async (key: string) => JSON.parse((await db?.get(key)) ?? "[]");
    const folders = await list("nb:folders");
    const notebooks = [];
    // Board and thumbnail are kept as raw stored text, and a missing subject or fav is evened out
    // to "" or false, so that a comparison does not trip over the difference. The folder goes by
    // name, since its id can change on import.
    for (const { id, name, subject, cover, paper, fav, created, folder } of await list("nb:index"))
      notebooks.push({
        ...{ name, subject: subject ?? "", cover, paper, fav: Boolean(fav), created },
        folder: folders.find((one: { id: string }) => one.id === folder)?.name,
        board: await db?.get(`nb:${id}`),
        thumb: await db?.get(`nbthumb:${id}`),
      });
    return { notebooks, folders: folders.map(({ id, ...folder }: { id: string }) => folder) };
  });

test("a locked notebook shows nothing of itself, and only its password opens it", async ({ page }) => {
  await openApp(page);
  await createNotebook(page, "Nhật ký");
  await goHome(page);
  await choose(page, "Nhật ký", "lock");
  // Three characters fail on length before the empty repeat field matters; the four below pass
  // that and fail on the mismatch.
  await answer(page, "abc");
  await expect(page.getByRole("alert")).toHaveText("Mật khẩu cần ít nhất 4 kí tự.");
  await answer(page, "abcd");
  await expect(page.getByRole("alert")).toHaveText("Hai lần nhập không khớp.");
  await page.keyboard.press("Escape");
  await lock(page, "Nhật ký", "bí mật");
  await page.reload();
  await expect(card(page, "Nhật ký").locator("img, .cover-label")).toHaveCount(0);

  // What would show or change it asks first; turning away leaves it as it was.
  for (const key of ["cover", "rename", "export", "dup", "del", "unlock", "repass"]) {
    await choose(page, "Nhật ký", key);
    await expect(page.locator(".wh-pass")).toBeVisible();
    await page.keyboard.press("Escape");
    await expect(page.locator(".wh-pass")).toHaveCount(0);
  }
  await expect(page.locator("#wConfirm.show, .wh-dlg")).toHaveCount(0);

  await card(page, "Nhật ký").locator(".wh-open").click();
  await answer(page, "đoán thử");
  await expect(page.getByRole("alert")).toHaveText("Sai mật khẩu, thử lại.");
  await answer(page, "bí mật");
  await expect(page).toHaveTitle("Nhật ký - Kelvo");
  await goHome(page);
  // Opening it with the password did not take the lock off, so the password is asked for again
  // here.
  await choose(page, "Nhật ký", "unlock");
  await answer(page, "bí mật");
  await expect(card(page, "Nhật ký")).not.toContainText("Đã khoá");
});

test("a backup brings the whole library back, and a file one notebook", async ({ page }) => {
  await openApp(page);
  await createNotebook(page, "Toán 12");
  await drawByMouse(page, await onPage(page, 200, 200), await onPage(page, 500, 330));
  // The stroke and this picture are the two objects counted after the import.
  await page.evaluate((url) => window.TavInsertImage?.(url), PICTURE);
  await goHome(page);
  await choose(page, "Toán 12", "fav");
  await choose(page, "Toán 12", "move");
  await page.locator('.wh-menu [data-k="new"]').click();
  await page.getByLabel("Tên thư mục").fill("Lớp 12");
  await page.getByLabel("Ghi chú trên bìa").fill("Ôn thi");
  await page.getByRole("button", { name: "Tạo thư mục" }).click();
  await page.locator("#whFolder").click();
  await page.getByLabel("Tên thư mục").fill("Để dành");
  await page.getByRole("button", { name: "Tạo thư mục" }).click();
  await createNotebook(page, "a/b:c");
  await goHome(page);
  await createNotebook(page, "Riêng");
  await goHome(page);

  // The wait starts before the press and is awaited after it; begun later, it could miss the
  // download.
  const single = page.waitForEvent("download");
  await choose(page, "a/b:c", "export");
  expect((await single).suggestedFilename()).toBe("a-b-c.kelvo");
  await expect(homeToast(page)).toHaveText('Đã xuất bản sao lưu "a/b:c.kelvo"');
  const file = await (await single).path();

  // Read while nothing is locked yet. "Riêng" was made last and stands third in the list, so
  // slice(0, 2) below gives just the two notebooks that the backup holds.
  const before = await readLibrary(page);
  await lock(page, "Riêng", "1234");
  const backup = page.waitForEvent("download");
  await page.locator("#whExportAll").click();
  expect((await backup).suggestedFilename()).toMatch(/^kelvo-backup-\d{8}\.kelvo$/);
  await expect(homeToast(page)).toHaveText("Đã sao lưu 2 vở (bỏ qua 1 vở khoá)");
  const path = await (await backup).path();

  await page.evaluate(
    () =>
      new Promise((resolve) => {
        // A database is deleted only after its open connections close, so this waits until the app
        // has let go of it; the promise has no other way to settle.
        indexedDB.deleteDatabase("kelvo-boards").onsuccess = resolve;
      }),
  );
  await page.reload();
  await expect(page.locator(".wh-welcome")).toBeVisible();
  await page.locator("#whBackupInput").setInputFiles(path);
  await expect(homeToast(page)).toHaveText("Đã nhập 2 quyển vở vào thư viện");
  await page.reload();
  const after = await readLibrary(page);
  expect(after.folders).toEqual(before.folders);
  expect(after.notebooks).toEqual(before.notebooks.slice(0, 2));
  expect(JSON.parse(after.notebooks[0]?.board ?? "").objects).toHaveLength(2);

  // A second import adds, and never writes over what is there.
  await page.locator("#whBackupInput").setInputFiles([path, file]);
  await expect(homeToast(page)).toHaveText("Đã nhập 3 quyển vở vào thư viện");
  const twice = await readLibrary(page);
  expect(twice.folders).toEqual(before.folders);
  expect(twice.notebooks.slice(0, 2)).toEqual(after.notebooks);
  // The backup brings two and the single file one, 2 + 1 = 3, on top of the two in the library: 5.
  // Folders are matched with those already there, so none is doubled.
  expect(twice.notebooks).toHaveLength(5);
});

test("what is no notebook is refused, and what can be read comes in all the same", async ({ page }) => {
  await openApp(page);
  const file = (name: string, text: string) => ({
    name,
    mimeType: "application/json",
    buffer: Buffer.from(text),
  });
  const foreign = [
    file("a.kelvo", '{"kind":"kelvo-backup","notebooks":[{"me'),
    file("b.json", '{"hello":[1,2]}'),
    file("c.kelvo", "[]"),
  ];
  await page.locator("#whBackupInput").setInputFiles(foreign);
  await expect(homeToast(page)).toHaveText("Không đọc được nội dung tệp .kelvo hợp lệ");
  // A bare board, without the data of a notebook around it, is accepted too; its title comes from
  // the file name, less ".json".
  const board = { v: 1, paperTemplate: "oxy", pageCount: 2, objects: [] };
  await page.locator("#whBackupInput").setInputFiles([...foreign, file("bài 1.json", JSON.stringify(board))]);
  await expect(homeToast(page)).toHaveText("Đã nhập 1 quyển vở vào thư viện, bỏ qua 3 tệp không đọc được");
  await expect(card(page, "bài 1")).toBeVisible();

  // A notebook that can't be read is not written out as an empty one.
  await page.evaluate(async () => {
    const db = window.TavBoard?.db;
    const [{ id }] = JSON.parse((await db?.get("nb:index")) ?? "[]");
    await db?.set(`nb:${id}`, '{"v":1,"obj');
  });
  await choose(page, "bài 1", "export");
  await expect(homeToast(page)).toHaveText("Không xuất được tệp .kelvo: không đọc được bài viết trong vở");
});

test("files that the phone hands over land in the library, one after another", async ({ page }) => {
  // The file names an id, a folder and a lock of its own. The lock must not come along, as the
  // card is later expected to stand there without the lock mark.
  const notebook = JSON.stringify({
    format: "kelvo-backup",
    notebook: { id: "default", name: "Được gửi", folder: "x", lock: { salt: "", hash: "" } },
    board: { v: 1, paperTemplate: "dots", pageCount: 1, objects: [] },
  });
  await page.addInitScript(
    ({ picture, text }) => {
      // These lists live in the page and start anew on each load, so the test must not reload
      // before it reads calls.
      const calls: unknown[][] = [];
      const cleaned = new Set<string>();
      // One picture, one file whose content is a lone brace and so not valid JSON, and one that
      // has a uri in place of a path and an extension in capitals, its text coming from
      // files.read.
      const files = [
        { id: "1", name: "Ảnh đề.png", mimeType: "image/png", path: picture },
        { id: "2", name: "hỏng.kelvo", path: "data:,{" },
        { id: "3", name: "gửi.KELVO", uri: "content://3" },
      ];
      const note =
        (name: string) =>
        async (value?: unknown): Promise<void> =>
          void calls.push([name, value]);
      Object.assign(window, { calls });
      window.KelvoPhone = {
        isNativePlatform: () => true,
        getPlatform: () => "ios",
        services: {
          KelvoNative: {
            // Some shells name a file twice.
            consumePendingFiles: async () => ({
              files: [...files, ...files].filter(({ id }) => !cleaned.has(id)),
            }),
            // A file is offered on each request until it is cleaned up, so the app has to do that
            // to be rid of it.
            cleanupIncomingFile: async ({ id }) => void cleaned.add(id),
          },
          files: {
            toUrl: (path) => path,
            // btoa takes characters up to code 255, so the Vietnamese text is first turned into
            // UTF-8 bytes.
            read: async () => ({ data: btoa(String.fromCharCode(...new TextEncoder().encode(text))) }),
            writeToCache: async ({ path, data }) => {
              calls.push(["write", path, data]);
              return { uri: `cache/${path}` };
            },
          },
          share: { share: note("share") },
          haptics: { notify: note("haptic"), impact: note("haptic") },
          screen: { keepOn: note("on"), allowSleep: note("sleep") },
          systemBars: { setStyle: note("bars") },
        },
      };
    },
    { picture: PICTURE, text: notebook },
  );
  await openApp(page);
  await expect(page).toHaveTitle("Được gửi - Kelvo");
  await expect(page.locator("#toastMsg")).toHaveText('Đã mở vở "Được gửi"');
  await goHome(page);
  await expect(card(page, "Được gửi")).not.toContainText("Đã khoá");
  const { notebooks } = await readLibrary(page);
  // Six entries were offered, yet two notebooks result: the repeats are dropped, and the broken
  // file does not hold up the one after it.
  expect(notebooks.map(({ name, cover, paper }) => [name, cover, paper])).toEqual([
    ["Ảnh đề", "none", "blank"],
    ["Được gửi", "zv", "dots"],
  ]);
  expect(JSON.parse(notebooks[0]?.board ?? "").objects).toMatchObject([{ type: "image", src: PICTURE }]);

  // And out again, through the share sheet.
  await choose(page, "Được gửi", "export");
  await expect(homeToast(page)).toHaveText('Đã xuất bản sao lưu "Được gửi.kelvo"');
  const calls = await page.evaluate(() => Reflect.get(window, "calls") as unknown[][]);
  const written = calls.find(([name]) => name === "write");
  const sent = JSON.parse(Buffer.from(String(written?.[2]), "base64").toString());
  expect(sent).toMatchObject({ kind: "kelvo-notebook", meta: { name: "Được gửi" }, board: { pageCount: 1 } });
  // The sheet gets the uri that writeToCache returned, so the file must be written before it is
  // shared.
  expect(calls).toContainEqual([
    "share",
    {
      title: "Được gửi.kelvo",
      url: "cache/Được gửi.kelvo",
      dialogTitle: "Lưu hoặc chia sẻ tệp .kelvo",
    },
  ]);
});
