/** Notebook files come in: picked, dropped, or handed over as a text. */
import { messageOf } from "../common/errors";
import { isRecord, parseRecord } from "../common/json";
import { openInTurn } from "./document-notebook";
import { homeToast } from "./home-layer";
import { createImportSession } from "./import-session";
import { findEntry, library } from "./library-store";
import { nameOfFile } from "./notebook-files";
import { libraryReady, openNotebook, showHome, snapSoon } from "./notebooks";

interface ImportedText {
  count: number;
  ids: string[];
  /** Of the notebook, when it is a single one. */
  name: string;
}

const COVER_MS = 180;

/** Imports the text of one file, or its parsed record; rejects with a message for the user. */
export async function importKelvoText(
  data: unknown,
  fileName?: string,
  { openAfter = false }: { openAfter?: boolean } = {},
): Promise<ImportedText> {
  await libraryReady;
  const file = typeof data === "string" ? parseRecord(data) : data;
  if (!isRecord(file)) throw new Error("File .kelvo trống hoặc sai định dạng");
  const session = createImportSession();
  const { ids } = session;
  await session.importData(file, nameOfFile(fileName)).finally(session.finish);
  const [id] = ids;
  if (id === undefined) throw new Error("File .kelvo không chứa dữ liệu trang vở hợp lệ");
  const entry = ids.length === 1 ? findEntry(id) : undefined;
  if (openAfter && entry) {
    await openInTurn(() => openNotebook(id, { paper: entry.paper }));
    if (!library.thumbs.has(id)) snapSoon(id, COVER_MS);
  } else if (openAfter) await showHome();
  return { count: ids.length, ids, name: entry?.name ?? "" };
}

/** A file that is no JSON text holds nothing. */
const readRecord = (file: File): Promise<unknown> => file.text().then(parseRecord, () => null);

/** Imports files that were picked or dropped; the number of notebooks added. */
export async function importKelvoFiles(files: Iterable<File>): Promise<number> {
  await libraryReady;
  const session = createImportSession();
  const { ids } = session;
  let unread = 0;
  try {
    for (const file of files) {
      const added = await session.importData(await readRecord(file), nameOfFile(file.name));
      if (!added.length) unread++;
    }
  } catch (error) {
    await session.finish();
    homeToast(`Mới nhập được ${ids.length} quyển vở: ${messageOf(error)}`);
    return ids.length;
  }
  await session.finish();
  const done = `Đã nhập ${ids.length} quyển vở vào thư viện`;
  if (!ids.length) homeToast("Không đọc được nội dung tệp .kelvo hợp lệ");
  else homeToast(unread ? `${done}, bỏ qua ${unread} tệp không đọc được` : done);
  return ids.length;
}
