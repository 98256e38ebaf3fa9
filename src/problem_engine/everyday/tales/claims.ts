/** A statement without what it only wants to be judged, since some of that is false. */
/** "… Xét tính đúng sai: a) KM = 60 m. b) …" */
const IS_JUDGED = /(?<!\p{L})(?:đúng|Đúng|Đ)(?!\p{L})[^?!]{0,40}(?<!\p{L})(?:sai|Sai|S)(?!\p{L})/u;
const CLAIMS =
  /(?:[^.?!]*(?:đúng|sai|Đ hoặc S|khẳng định|phát biểu|mệnh đề|[Kk]hi đó)[^.?!]*[.?!:]?\s*)?\sa\)\s(?!Tính|Chứng|Tìm|Hỏi|Gọi|Kẻ|Vẽ|Hãy|So sánh)[\s\S]*$/u;

export const withoutClaims = (typed: string): string =>
  IS_JUDGED.test(typed) || /(?:khẳng định|mệnh đề|phát biểu)[^.?!]*\sa\)/u.test(typed)
    ? typed.replace(CLAIMS, "")
    : typed;
