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
