import { el } from "./el";

/** The content of a file as a data URL. */
export const readDataUrl = (file: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });

export const isPdf = ({ type, name }: File): boolean => type === "application/pdf" || /\.pdf$/i.test(name);
export const isPicture = ({ type }: File): boolean => type.startsWith("image/");
/** What can become pages of a notebook. */
export const isDocument = (file: File): boolean => isPdf(file) || isPicture(file);

/** What a file picker offers when it asks for documents. */
export const DOCUMENTS = "application/pdf,.pdf,image/*";

/** A hidden picker. It is emptied after each pick, so that the same file can be picked again. */
export function filePicker(
  props: Partial<Pick<HTMLInputElement, "id" | "accept" | "multiple">>,
  take: (files: File[]) => void,
): HTMLInputElement {
  const input = el("input", {
    ...props,
    type: "file",
    hidden: true,
    onchange: () => {
      const files = [...(input.files ?? [])];
      input.value = "";
      if (files.length) take(files);
    },
  });
  return input;
}
