/**
 * Files on their way out of the phone: each is written into the app's cache, and the
 * system's share sheet opens on it.
 */
import { messageOf } from "../common/errors";
import { readDataUrl } from "../common/files";
import { haptic } from "../platform/haptics";
import { phoneService } from "../platform/phone";
import { cleanFileName } from "./notebook-files";

interface ShareFileOptions {
  filename?: string;
  /** Also with the head of a data URL. */
  dataBase64: string;
  title?: string;
  /** Stands over the share sheet. */
  dialogTitle?: string;
}

const DIALOG_TITLE = "Lưu hoặc chia sẻ";

/** Rejects also when the sheet is closed without sharing. */
export async function shareFile({ filename, dataBase64, title, dialogTitle }: ShareFileOptions) {
  const files = phoneService("files");
  const sheet = phoneService("share");
  if (!files?.writeToCache || !sheet?.share) throw new Error("Native Share/Filesystem không khả dụng");
  const name = cleanFileName(filename || "kelvo-export.bin");
  const written = await files.writeToCache({ path: name, data: dataBase64.replace(/^data:[^,]*,/, "") });
  await sheet.share({ title: title || name, url: written.uri, dialogTitle: dialogTitle || DIALOG_TITLE });
  return written;
}

/** False when the user closed the share sheet. */
export async function shareTextFile(
  name: string,
  text = "",
  title = name,
  dialogTitle = DIALOG_TITLE,
): Promise<boolean> {
  try {
    await shareFile({ filename: name, dataBase64: await readDataUrl(new Blob([text])), title, dialogTitle });
  } catch (error) {
    if (/cancel|abort|dismiss/i.test(messageOf(error))) return false;
    throw error;
  }
  void haptic("success");
  return true;
}

export const sharePngDataUrl = (dataUrl: string, name = "kelvo-image.png") =>
  shareFile({
    filename: name,
    dataBase64: dataUrl,
    title: "Kelvo PNG",
    dialogTitle: "Lưu hoặc chia sẻ ảnh PNG",
  });
