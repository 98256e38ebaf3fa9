/** The dialog that makes a folder or changes its name, note and cover. */
import { el } from "../common/el";
import { COVER_LIST, coverInTurn, drawCover, drawFolder, folderCover } from "./covers";
import { choiceGrid, openForm, section } from "./form-dialog";
import { homeToast } from "./home-layer";
import { MAX_FOLDER_NAME, MAX_NOTE, type NotebookFolder, newId } from "./library";
import { library, libraryChanged, saveFolders } from "./library-store";

/**
 * Shows a form for one folder with a live preview and writes the result to the library. The local
 * `cover` and the two text fields hold the draft, and `syncPreview` redraws from them after each
 * change. `submit` copies the draft into the folder, saves, tells the listeners of the library and
 * only then closes. The promise stays open through an empty name or a failed save, and settles
 * when `finish` runs.
 */
const DESIGNS = COVER_LIST.filter(({ id }) => id !== "none");

/** Answers with the folder made or changed, or with null when cancelled. */
export function folderDialog(folder?: NotebookFolder): Promise<NotebookFolder | null> {
  return new Promise((resolve) => {
    // A new folder is offered the next design in turn: with three folders `coverInTurn` gives
    // "cherry", and after eleven it starts over at "zv".
    let cover = folder ? folderCover(folder.cover) : coverInTurn(library.folders.length);
    const preview = el("div", { class: "wh-preview" });
    const name = el("input", {
      class: "field",
      maxLength: MAX_FOLDER_NAME,
      required: true,
      placeholder: "Tên thư mục, VD: Toán 12",
      value: folder?.name ?? "",
      oninput: () => syncPreview(),
      attrs: { "aria-label": "Tên thư mục" },
    });
    const note = el("textarea", {
      class: "field",
      rows: 3,
      maxLength: MAX_NOTE,
      placeholder: "Ghi chú trên bìa (không bắt buộc), VD: Ôn thi học kì 1",
      value: folder?.note ?? "",
      oninput: () => syncPreview(),
      attrs: { "aria-label": "Ghi chú trên bìa" },
    });
    function syncPreview(): void {
      preview.replaceChildren(
        drawFolder(cover, note.value.trim()),
        el("b", {}, name.value.trim() || "Thư mục"),
      );
    }

    // Both ways out pass here, as the form doesn't close itself on cancel or submit.
    const finish = (answer: NotebookFolder | null): void => {
      dialog.close();
      resolve(answer);
    };
    const submit = async (): Promise<void> => {
      const texts = { name: name.value.trim().slice(0, MAX_FOLDER_NAME), note: note.value.trim(), cover };
      if (!texts.name) {
        // The form is `noValidate`, so `required` doesn't hold back an empty name; this check
        // does.
        name.focus();
        return;
      }
      const target = folder ?? { id: `f${newId()}`, created: Date.now(), ...texts };
      // Changes the given folder in place, so its id, its creation time and its place in the list
      // stay.
      Object.assign(target, texts);
      // The folder is already in the list when it is edited or when a save is tried again, and
      // must not be added twice.
      if (!library.folders.includes(target)) library.folders.push(target);
      // A second try after a failed write goes on with the same folder.
      folder = target;
      try {
        await saveFolders();
      } catch {
        homeToast("Chưa lưu được thư mục. Hãy thử lại.");
        return;
      }
      libraryChanged.send();
      finish(target);
    };

    const covers = DESIGNS.map(({ id, label }) => ({ id, label, picture: drawCover(id, "") }));
    const dialog = openForm({
      title: folder ? "Sửa thư mục" : "Thư mục mới",
      okText: folder ? "Lưu" : "Tạo thư mục",
      class: "wh-pass wh-folder-dlg",
      content: [
        el("div", { class: "wh-form-top" }, preview, el("div", { class: "wh-fields" }, name, note)),
        section(
          "Bìa thư mục",
          choiceGrid("folder-cover", covers, cover, (id) => {
            cover = id;
            syncPreview();
          }),
        ),
      ],
      first: name,
      submit: () => void submit(),
      cancel: () => finish(null),
    });
    syncPreview();
  });
}
