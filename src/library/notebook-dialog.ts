/** The dialog that makes a notebook, or changes the name and cover of one. */
import { paperThumb } from "../board/core/paper/paper-sheets";
import { PAPER_LIST } from "../board/core/paper/papers";
import { DEFAULT_PAPER } from "../board/saving/saved-board";
import { el } from "../common/el";
import { COVER_LIST, coverInTurn, drawCover, notebookCover } from "./covers";
import { choiceGrid, openForm, section } from "./form-dialog";
import { attempt } from "./home-layer";
import { MAX_NAME, MAX_SUBJECT, type NotebookEntry, newId } from "./library";
import { addEntry, changeEntry, findFolder, library } from "./library-store";
import { openNotebook } from "./notebooks";

/** Pictures of the papers, made when the dialog first shows them. */
const paperPictures = new Map<string, string>();

/** Draws the pictures a few per frame, so that the dialog is there at once. */
function fillPaperPictures(images: [id: string, image: HTMLImageElement][]): void {
  const start = performance.now();
  // The clock is read before each picture, so a frame may overrun 8 ms by one drawing. What is
  // left in the array goes to the next frame; shift() empties the caller's array as it goes.
  while (images.length > 0 && performance.now() - start < 8) {
    const [id, image] = images.shift() as [string, HTMLImageElement];
    const picture = paperPictures.get(id) ?? paperThumb(id);
    paperPictures.set(id, picture);
    image.src = picture;
  }
  if (images.length > 0) requestAnimationFrame(() => fillPaperPictures(images));
}

function paperChoice(pick: (id: string) => void): HTMLElement {
  // The same img elements go into the grid's items and to fillPaperPictures, which gives them
  // their src afterwards. That way the grid can be built before a single paper is drawn.
  const images = PAPER_LIST.map(([id]): [string, HTMLImageElement] => [id, el("img", { alt: "" })]);
  const items = PAPER_LIST.map(([id, label], i) => ({ id, label, picture: images[i]?.[1] ?? el("img") }));
  requestAnimationFrame(() => fillPaperPictures(images));
  return choiceGrid("paper", items, DEFAULT_PAPER, pick);
}

interface NotebookTexts {
  name: string;
  subject: string;
  cover: string;
}

/**
 * Puts the new notebook into the folder that is open. The entry is added before openNotebook is
 * called, because that gets only the id and the paper.
 */
async function createNotebook(texts: NotebookTexts, paper: string): Promise<void> {
  const now = Date.now();
  const folder = findFolder(library.openFolder)?.id;
  const entry: NotebookEntry = { id: newId(now), ...texts, paper, created: now, updated: now };
  // Set only when the open folder was found, so a notebook at the top level has no folder field at
  // all.
  if (folder) entry.folder = folder;
  addEntry(entry);
  await openNotebook(entry.id, { paper });
}

const coverPicture = (id: string): HTMLElement =>
  id === "none" ? el("span", { class: "cover wh-page-one" }) : drawCover(id, "");

/** For a new notebook without an entry, else for that one. */
export function showDialog(entry?: NotebookEntry): void {
  const count = library.index.length;
  // These two variables hold the current choice: the grids' callbacks overwrite them, and
  // createFromDialog reads them on submit.
  let cover = entry ? notebookCover(entry.cover) : coverInTurn(count);
  let paper = DEFAULT_PAPER;

  const preview = el("div", { class: "wh-preview" });
  const textField = (label: string, value: string, maxLength: number, placeholder = "") =>
    el("input", {
      class: "field",
      value,
      maxLength,
      placeholder,
      oninput: () => syncPreview(),
      title: label,
    });
  // The proposed name counts on from the size of the library: with 3 notebooks it is "Vở 4".
  const name = textField("Tên vở", entry?.name ?? `Vở ${count + 1}`, MAX_NAME);
  const subject = textField(
    "Môn học / ghi chú trên bìa",
    entry?.subject ?? "",
    MAX_SUBJECT,
    "VD: Toán 12, Ôn thi THPT",
  );
  // Reads the fields and the chosen cover afresh, so it has to run after every change to one of
  // them. A blank name shows as "Vở mới", the same name that saving would give it.
  function syncPreview(): void {
    preview.replaceChildren(
      cover === "none"
        ? el("span", { class: "cover wh-page-one" }, el("span", {}, "Bìa là trang 1 của vở"))
        : drawCover(cover, name.value.trim() || "Vở mới", subject.value.trim()),
    );
  }

  const createFromDialog = (): void => {
    const texts: NotebookTexts = {
      name: name.value.trim().slice(0, MAX_NAME) || "Vở mới",
      subject: subject.value.trim().slice(0, MAX_SUBJECT),
      cover,
    };
    dialog.close();
    // An existing entry gets only its name, subject and cover changed. The paper counts for new
    // notebooks alone, which is why its grid is left out when editing.
    attempt(entry ? changeEntry(entry, texts) : createNotebook(texts, paper));
  };

  const covers = COVER_LIST.map(({ id, label }) => ({ id, label, picture: coverPicture(id) }));
  const dialog = openForm({
    title: entry ? "Bìa vở" : "Vở mới",
    okText: entry ? "Lưu" : "Tạo vở",
    class: entry ? "wh-dlg" : "wh-dlg wh-new-dlg",
    content: [
      el(
        "div",
        { class: "wh-form-top" },
        preview,
        el(
          "div",
          { class: "wh-fields" },
          el("label", {}, name.title, name),
          el("label", {}, subject.title, subject),
        ),
      ),
      section(
        "Trang bìa",
        choiceGrid("cover", covers, cover, (id) => {
          cover = id;
          syncPreview();
        }),
      ),
      ...(entry
        ? []
        : [
            section(
              "Loại giấy bên trong",
              paperChoice((id) => (paper = id)),
            ),
          ]),
    ],
    first: name,
    submit: createFromDialog,
    cancel: () => dialog.close(),
  });
  // Setting a field's value by script fires no input event, so the first preview has to be drawn
  // by hand.
  syncPreview();
}
