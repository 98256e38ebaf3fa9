const MARKS = /[\u0300-\u036f]/g;

/** "tiếp" → "tiep", "điểm" → "điem" */
export const withoutTones = (text: string): string => text.normalize("NFD").replace(MARKS, "");

/** A text in small letters without Vietnamese marks: "Đường tròn" → "duong tron". */
export const stripAccents = (text: string): string => withoutTones(text.toLowerCase().replaceAll("đ", "d"));
