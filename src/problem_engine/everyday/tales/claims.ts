/** A statement without what it only wants to be judged, since some of that is false. */
/** "… Xét tính đúng sai: a) KM = 60 m. b) …" */
const IS_JUDGED = /(?<!\p{L})(?:đúng|Đúng|Đ)(?!\p{L})[^?!]{0,40}(?<!\p{L})(?:sai|Sai|S)(?!\p{L})/u;
const CLAIMS =
  /(?:(?<=^|[.?!]\s)[^.?!\d]*(?:đúng|sai|Đ hoặc S|khẳng định|phát biểu|mệnh đề|[Kk]hi đó)[^.?!\d]*[.?!:]?\s*)?\sa\)\s(?!Tính|Chứng|Tìm|Hỏi|Gọi|Kẻ|Vẽ|Hãy|So sánh)[\s\S]*$/u;

/** "… dài là A. 3 m. B. 4 m. C. 5 m.": answers to choose from */
const CHOICES = /\sA\. (?=[^A-Z]{1,60}\sB\. [^A-Z]{1,60}\sC\. )[\s\S]*$/u;

export const withoutClaims = (text: string): string => {
  const typed = text.replace(CHOICES, "");
  return IS_JUDGED.test(typed) || /(?:khẳng định|mệnh đề|phát biểu)[^.!]*\sa\)/u.test(typed)
    ? typed.replace(CLAIMS, "")
    : typed;
};
