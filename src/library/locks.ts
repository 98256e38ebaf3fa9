/**
 * Passwords of notebooks. A lock guards the library's ways into a notebook; it enciphers
 * nothing, and opening it lasts for one action. Nobody can reset a forgotten password.
 */
import lockSign from "lucide-static/icons/lock.svg?raw";
import { TavBoard } from "../board/saving/saving";
import { el } from "../common/el";
import { icon } from "../common/icon";
import { openForm } from "./form-dialog";
import type { NotebookEntry } from "./library";
import { changeEntry } from "./library-store";
import { showHome } from "./notebooks";
import { isPassword, makeLock } from "./password";

const SHORTEST = 4;

const passwordField = (label: string): HTMLInputElement =>
  el("input", {
    type: "password",
    class: "field",
    placeholder: label,
    required: true,
    // The browser must neither fill in nor keep a notebook's password.
    autocomplete: "new-password",
    attrs: { "aria-label": label },
  });

/** The typed password, or null when cancelled. A new one is typed twice. */
function askPass(title: string, hint: string, isNew = false, error = ""): Promise<string | null> {
  return new Promise((resolve) => {
    const first = passwordField("Mật khẩu");
    const again = passwordField("Nhập lại mật khẩu");
    const message = el("p", { class: "wh-pass-error", attrs: { role: "alert" } }, error);
    const finish = (password: string | null): void => {
      dialog.close();
      resolve(password);
    };
    const refuse = (reason: string, field: HTMLInputElement): void => {
      message.textContent = reason;
      field.focus();
    };
    const submit = (): void => {
      const password = first.value;
      if (isNew && password.length < SHORTEST) refuse("Mật khẩu cần ít nhất 4 kí tự.", first);
      else if (isNew && password !== again.value) refuse("Hai lần nhập không khớp.", again);
      else if (password) finish(password);
      else first.focus();
    };
    const dialog = openForm({
      title,
      sign: icon(lockSign, "icon wh-lock-sign"),
      okText: isNew ? "Khoá vở" : "Mở khoá",
      class: "wh-pass wh-lock-dlg",
      content: [el("p", {}, hint), first, ...(isNew ? [again] : []), message],
      first,
      submit,
      cancel: () => finish(null),
    });
  });
}

/** Asks for the notebook's password until it is right (true) or the user turns away. */
export async function unlock(entry: NotebookEntry, title: string): Promise<boolean> {
  const hint = "Vở này đã khoá. Nhập mật khẩu để tiếp tục.";
  for (let error = ""; entry.lock; error = "Sai mật khẩu, thử lại.") {
    const password = await askPass(`${title}: "${entry.name}"`, hint, false, error);
    if (password === null) return false;
    if (await isPassword(password, entry.lock)) return true;
  }
  return true;
}

export async function lockNotebook(entry: NotebookEntry): Promise<void> {
  const hint = "Đặt mật khẩu (ít nhất 4 kí tự). Quên mật khẩu sẽ không mở lại được vở này.";
  const password = await askPass(`Khoá vở "${entry.name}"`, hint, true);
  if (password === null) return;
  await changeEntry(entry, { lock: await makeLock(password) });
  if (TavBoard.current() === entry.id) await showHome();
}

export async function removeLock(entry: NotebookEntry): Promise<void> {
  if (await unlock(entry, "Bỏ khoá")) await changeEntry(entry, { lock: undefined });
}

export async function changePassword(entry: NotebookEntry): Promise<void> {
  if (!(await unlock(entry, "Đổi mật khẩu"))) return;
  const password = await askPass("Mật khẩu mới", "Nhập mật khẩu mới cho vở (ít nhất 4 kí tự).", true);
  if (password !== null) await changeEntry(entry, { lock: await makeLock(password) });
}
