/** Words that more than one reader knows, among them those for each kind of thing: "hai điểm", "các đường thẳng". */

import type { Kind } from "../story/things";
import { named, type Phrase, phrase } from "../text/phrase";
import { END, LABEL, say, words } from "../text/say";

/** No word of a sentence: a sign that something is lacking. */
export const UNTOLD = "≡";
export const EQUALS = phrase`=`;
export const OF = say`của${END}`;
/** Where a sentence ends, or a part of it that stands for itself. */
export const STOP = phrase`[.;:?!]`;
/** "(thiết diện) có diện tích bằng 30": whatever figure it is */
export const SIZE_ONLY = say`(?:(?:có|với) (?:diện tích|chu vi|(?:độ dài )?đường chéo)${END}|(?=[.;,]|$))`;
export const POINT_NAME = phrase`${named("name", LABEL)}${END}`;
/** Words without which a sentence tells the same. */
const EMPTY: ReadonlySet<string> = new Set(
  [
    "gọi lấy vẽ dùng cho nối xác định tìm tính chứng minh hãy xét đặt thêm kéo dài suy ra",
    "vì nên do rằng khi đó biết là và ta được có giả sử của với từ rồi lên nhau tất cả cũng tức",
    "điểm một hai ba bốn các độ số đo đơn vị cột cọc km cm dm mm m",
    ', . : ; ( ) “ ” " – -',
  ].flatMap((list) => list.split(" ")),
);
export const isEmpty = (word: string): boolean => EMPTY.has(word.toLowerCase());
/** What joins the parts of a plane statement: "…, còn N thuộc AC", "nếu … thì …" */
export const joinsParts = (word: string): boolean =>
  (isEmpty(word) && word !== "Từ") || /^(?:vậy|hỏi|em|theo)$/i.test(word);

/** "mặt phẳng này" */
export const THIS = say`
  (?:
      (?:này|đó|ấy|nói trên|kể trên|ban đầu|(?:vừa|đã) (?:nói|nêu|kể|cho|vẽ|nối|tìm(?: được)?)(?: (?:trên|ra))?)${END}
      |sau(?= (?:cắt|vuông góc|song song)${END})
      |trên(?= ?[.,;:)]| (?:là|có|cắt|bằng|đi|và|tại|ở|lần lượt|theo thứ tự)${END})
    )
`;
/** Between the things of a list. */
export const AND = say`(?:, (?:và|cùng)(?!\p{L})|,|;(?= ?-?\d)|(?:và|cùng với|với|rồi (?:đến|tới))(?!\p{L}))`;
const SIDE = `(?:${words("cạnh")}~)?${LABEL}${LABEL}${END}`;
/** "SA vuông góc với đáy, AB, BC, CA lần lượt bằng 3, 4, 5": sides that get values of their own belong to no list before them. */
export const SIZED_ROW = say`
  (?:,|và|, và) (?:có )?(?:độ dài )?(?:(?:các|hai|ba|bốn) )?(?:cạnh (?:bên |đáy )?)?
    (?:
      ${SIDE}(?:~[:/]~${SIDE}){1,3}
      |${SIDE}(?:~(?:,~và|,|và)~${SIDE}){1,5} (?:
          (?:có (?:độ dài|số đo) )?(?:lần lượt|theo thứ tự|tương ứng|đều|cùng) (?:có (?:độ dài|số đo)|bằng|dài|là(?! (?:\p{Ll}+ ){0,3}[A-Z]))
            ${END}(?! nhau)
          |(?:có (?:độ )?dài )?(?:bằng|dài)${END} ?[\d√a]
          |tỉ lệ${END}
          |(?:=|(?:(?:có độ )?dài|bằng|là)${END}) ?[\da√][^.;=A-Z]{0,9}(?:,|;|và) ?[\da√]
        )
    )
`;
/** "lớn nhất", but also "max" */
export const isGreatest = (most: string): boolean => /lớn nhất|dài nhất|max|gtln/i.test(most);
export const MOST = say`
  (?:(?:là|có độ dài|có|đạt)(?!\p{L}) )?(?:giá trị )?
    (?:nhỏ nhất|bé nhất|ngắn nhất|lớn nhất|dài nhất|min|max|gtnn|gtln)${END}
`;
export const ONTO = say`
  (?:(?:lần lượt|theo thứ tự) )?(?:(?:in|đổ|hắt|rọi|chiếu|nằm)(?: bóng)? )?(?:lên|trên|xuống|tới|đến|trong)${END}
`;
/** "d cắt (P). Tìm giao điểm A." */
export const NOTHING_MORE = say`[.,;?!⟨)\d]|$|(?:và|rồi|là|biết)${END}`;

const COUNT = words("(?:(?:các|cả|những|mỗi|từng|hai|ba|bốn|năm|sáu|bảy|tám|một|[2-8])(?!\\p{L}) ){0,2}");
export const KIND_WORDS: readonly { readonly kind: Kind; readonly word: Phrase }[] = [
  {
    kind: "point",
    word: say`${COUNT}(?:điểm|đỉnh|vị trí|(?:chỗ|nơi)(?= [A-Z])|đầu(?: mút)?(?= [A-Z])|gốc(?= O))(?: còn lại)?${END}`,
  },
  {
    kind: "line",
    word: say`
      ${COUNT}(?:
          đường thẳng khác(?=,? (?:cũng )?(?:cắt|chéo|(?:đi )?qua))
          |đường thẳng
            (?: song song(?<=(?:hai|ba|các) đường thẳng song song)(?= (?:⟨|[A-Z]['\d]?[A-Z]|(?:[a-z]\d?'?|[t-z]{2}|[a-z]{2}')${END})))?
          |đường(?= (?:(?:vuông góc|song song) (?:với|vẽ|từ|qua|đến|tới|xuống)|này|đó|ấy)${END})
          |đường (?:vẽ|vuông góc)(?= (?:này|đó|ấy)${END})
          |đoạn thẳng
          |đoạn(?: nối(?= (?:này|đó|ấy)))?
          |cạnh(?: (?:bên|đứng|đáy|huyền|góc vuông|đối diện|đối|xiên|(?:dài|ngắn)(?= [A-Z])))?
          |(?:cạnh )?đáy(?: (?:lớn|nhỏ|bé|dài))?(?= ?[A-Z]['\d]?[A-Z]['\d]?${END})
          |tia(?: chung gốc)?
          |trục(?: (?:tọa độ|quay))?
          |đường chéo
          |cát tuyến(?! ${LABEL}${LABEL})
          |(?:
              bán kính
              |(?:chiều|đường) cao
              |dây
              |sườn
              |đường sinh
              |vạch(?! (?:xuất|đích|đầu|cuối)${END})
              |mép
              |rìa
              |hàng rào
              |(?:bề|chiều|độ) (?:rộng|dài|sâu|dày|ngang|dốc)
              |khoảng cách
              |quãng đường
              |con đường
              |lối(?: đi)?
              |phần
            )(?= [A-Z]['\d]?[A-Z])
        )${END}
    `,
  },
  {
    kind: "plane",
    word: say`
      ${COUNT}(?:
          mặt phẳng(?: (?:tọa độ|đáy|song song(?= ⟨)))?
          |(?:thiết diện|mặt cắt)(?= (?:đi )?qua đỉnh(?: ${LABEL})? (?:cắt|tạo|hợp|cách)${END})
          |(?<=(?:với|lên|xuống|đến|tới|cắt) )(?:mặt )?(?:đáy|bên)(?= (?:${LABEL}){3,4}${END})
        )${END}
    `,
  },
  {
    kind: "sphere",
    word: say`
      ${COUNT}(?:(?<=một )phần (?:của )?(?:một )?)?(?:
          (?:nửa )?(?:mặt|khối|quả bóng hình|hình|quả) cầu
          |bán cầu
          |quả địa cầu
          |quả bóng(?: (?:rổ|đá|bay|nhựa|tròn|golf|bàn|tennis|chuyền|da))?
          |(?:viên|hòn) bi
          |(?<=mỗi )(?:quả|viên|hòn)
          |(?:quả|viên|hòn)(?= tâm [A-Z])
          |bóng(?= (?:(?:cũng |chỉ )?(?:tiếp xúc|chạm)|(?:với|và) (?:mặt|đáy|nắp|thành))${END})
          |(?<=(?:hai|ba|bốn|các) )(?:quả|viên|hòn)(?= (?:kia|còn lại|đó|này|ấy|trên|dưới|ban đầu)|~(?:[.,;]|$))
        )${END}
    `,
  },
  {
    kind: "circle",
    word: say`
      ${COUNT}(?:
          cung(?: tròn)?(?= (?:(?:có )?tâm|bán kính|này|đó|ấy|cắt nhau))
          |(?<=(?:trên|thuộc|của|cắt|gặp) )(?:
              (?:(?:mép|miệng|vành|viền) (?:của )?)?(?:vết cắt|mặt cắt|vết cưa)
              |(?:mép|miệng|vành|viền) (?:của )?(?:nước|bể|bát|tô|chậu|bình|lọ|lu|hũ|vòm|(?:hình|quả|khối|mặt) cầu)
              |chân (?:của )?(?:mái )?(?:vòm|chỏm)
            )
          |(?:(?:cùng một )?nửa |phần tư )?đường tròn(?: đáy(?= ?\(${LABEL}\))| (?:lớn|nhỏ|bé|to)(?= (?:có )?(?:tâm|\())| khác(?= (?:cũng )?(?:có )?tâm))?
          |(?:mặt )?đáy(?= ?\(${LABEL}\))
        )${END}
    `,
  },
  {
    kind: "conic",
    word: say`
      ${COUNT}(?:(?:nửa )?(?:hình |đường )?(?=parabol|elip|hypebol))?
        (?:
          parabol
          |elip
          |hypebol
          |đồ thị(?: (?:của )?(?:(?:hai|các) )?hàm số)?(?: (?:này|đó|trên))?
        )${END}
    `,
  },
  { kind: "vector", word: say`${COUNT}vectơ(?: (?:chỉ phương|pháp tuyến|đơn vị))?${END}` },
];

/** Each with each that comes after it. */
export const pairsOf = <Item>(items: readonly Item[]): (readonly [Item, Item])[] =>
  items.flatMap((one, i) => items.slice(i + 1).map((other) => [one, other] as const));

/** One with each, or each with its own. */
export function pairUp<A, B, Made>(
  ones: readonly A[],
  others: readonly B[],
  join: (a: A, b: B) => Made,
): Made[] | null {
  const count = Math.max(ones.length, others.length);
  const fits = count > 0 && [ones, others].every(({ length }) => length === 1 || length === count);
  return fits
    ? Array.from({ length: count }, (_, i) => join(ones[i] ?? ones[0]!, others[i] ?? others[0]!))
    : null;
}

/** Of a figure of which the others are told: "đỉnh thứ tư là D" */
export const LAST_CORNER = say`
  (?:đỉnh|góc) (?=(?:${LABEL} )?(?:thứ|còn lại))(?:(?:thứ (?:ba|tư|\d)|còn lại)[^.;A-Z⟨]{0,24} )?
    ${named("name", LABEL)}${END}
`;
