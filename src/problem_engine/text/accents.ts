/** A text in small letters without Vietnamese marks: "Đường tròn" → "duong tron". */
export const stripAccents = (text: string): string =>
  text
    .toLowerCase()
    .replaceAll("đ", "d")
    .normalize("NFD")
    .replace(/[\u0300-\u036f]/g, "");
