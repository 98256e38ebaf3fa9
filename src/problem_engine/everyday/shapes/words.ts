/** What tells of shapes in a story: the shapes, their measures, sizes, and how one thing lies to another. All other words are talk. */
import { all, named, phrase } from "../../text/phrase";
import { countOf, readTimes, TIMES } from "../../text/proportions";
import { metresOf, NUMBER, UNIT } from "../tales/words";
import { KINDS } from "./kinds";
import type { Shape } from "./story";

/** "hình" may stand before each. */
const SHAPES: Readonly<Record<string, string>> = {
  "nửa tròn": "nửa hình tròn/nửa đường tròn/nửa vòng tròn/hình bán nguyệt/bán nguyệt/nửa mặt tròn",
  "phần tư tròn":
    "một phần tư hình tròn/hình phần tư hình tròn/hình phần tư đường tròn/hình phần tư/phần tư hình tròn/một phần tư đường tròn/phần tư đường tròn/1/4 hình tròn",
  quạt: "hình quạt tròn/hình quạt",
  "cung tròn": "(hình )?cung tròn/một phần đường tròn",
  parabol: "(hình |đường |cung )?parabol",
  "nửa elip": "nửa( hình| đường)? elip",
  tròn: "hình tròn/đường tròn/vòng tròn/tròn/bánh xe/ròng rọc/bánh răng/đồng xu/hình vành khuyên/hình vành khăn",
  "chữ nhật": "hình chữ nhật/chữ nhật/hai đoạn thẳng/hai đoạn thẳng song song/hai đường thẳng song song",
  elip: "hình elip/elip/hình bầu dục",
  "ngôi sao":
    "đèn ông sao/ông sao/(hình )?sao năm cánh/hình ngôi sao/hình ngôi sao năm cánh/ngôi sao năm cánh/ngôi sao vàng năm cánh/hình sao năm cánh",
  thoi: "hình thoi",
  thang: "hình thang",
  "hình diều": "hình (cánh |con |chiếc )?diều",
  "thang cân": "hình thang cân",
  "thang vuông": "hình thang vuông",
  "bình hành": "hình bình hành",
};

/** Parts of shapes, and what is measured of a whole one */
const MEASURES: Readonly<Record<string, string>> = {
  dài: "chiều dài/bề dài",
  rộng: "chiều rộng/bề rộng/khổ rộng/(khoảng cách )?(giữa )?hai chân( cổng| vòm)?",
  cao: "chiều cao/bề cao/đường cao/(điểm|chỗ|nơi) cao nhất/đỉnh (vòm|cổng)",
  ngang: "bề ngang/chiều ngang",
  cạnh: "cạnh/độ dài cạnh/kích thước/mỗi cạnh/mỗi chiều/các cạnh/các chiều/mỗi kích thước",
  đáy: "đáy/cạnh đáy/độ dài đáy",
  "đáy lớn": "đáy lớn/độ dài đáy lớn/cạnh đáy lớn/chân (đê|đập)/miệng/miệng mương/miệng kênh",
  "đáy bé":
    "đáy bé/độ dài đáy (bé|nhỏ)/đáy nhỏ/đáy dưới/đáy trên/cạnh đáy bé/cạnh đáy nhỏ/đáy mương/đáy kênh",
  "cạnh bên": "cạnh bên/(mỗi |hai )?(mái|sườn) (đê|đập|dốc)/thành (máng|mương|kênh|rãnh)",
  "cạnh góc vuông": "cạnh góc vuông/hai cạnh vuông góc",
  "hai cạnh đối":
    "hai cạnh đối/hai cạnh đối diện/giữa hai cạnh đối/giữa hai cạnh đối diện/giữa hai cạnh song song",
  "cạnh huyền": "cạnh huyền",
  "đường chéo":
    "đường chéo/chéo/đi chéo/đi tắt/(đến|tới) góc đối diện/góc này (sang|đến|tới) góc (kia|đối diện)/hai góc đối diện",
  "trục lớn": "trục lớn",
  "trục bé": "trục bé/trục nhỏ",
  "bán kính": "bán kính/bán kính đáy",
  "đường kính": "đường kính/đường kính đáy",
  "chu vi": "chu vi",
  "nửa chu vi": "nửa chu vi",
  "diện tích": "diện tích",
  "góc ở tâm": "góc ở tâm/số đo/số đo cung/góc mở",
  cung: "độ dài cung/cung dài",
  "dây cung": "dây cung",
  "góc ở đáy": "góc ở đáy/góc đáy/mỗi góc ở đáy",
  "góc ở đỉnh": "góc ở đỉnh/góc đỉnh",
  "góc xen giữa": "góc xen giữa( hai cạnh| chúng)?( đó| ấy| này)?/góc (giữa|tạo bởi) hai cạnh( đó| ấy| này)?",
  "góc nhọn": "góc nhọn",
  "góc tù": "góc tù",
};

/**
 * Each key is a sign, and its string lists the forms that give it. "/" parts the forms, while "|"
 * may only stand within a group, since the string is cut at "/" before any group is opened. Forms
 * are matched longest first, whatever the order here: "cách đều" is `evenly`, but "cách đều mép"
 * is `edge`. So a new longer form can take words away from a shorter one under another sign.
 */
const SIGNS = {
  wide: "dài/rộng/cao/ngang/sâu/dày/chiếm",
  more: "hơn/dài hơn/lớn hơn/rộng hơn/cao hơn/nhiều hơn",
  less: "kém/ngắn hơn/nhỏ hơn/bé hơn/hẹp hơn/ít hơn/thấp hơn",
  equal: "bằng/bằng với",
  sum: "tổng/hiệu/trung bình cộng( của)?",
  and: "và/hay",
  grow: "(tăng|mở rộng|nới rộng|nới|kéo dài|nối dài)( thêm)?/(rộng|dài) thêm",
  shrink: "(giảm|bớt|cắt bớt|thu hẹp|thu hồi|rút ngắn)( đi)?",
  uses: "hết/dùng hết/mất/tốn",
  // Of the way that something goes, nothing is seen.
  motion:
    "lăn trên đường thẳng/quãng đường/đi hết/đi được/chạy được/lăn/lăn được/quay/quay được/bò được/trôi/đoạn đường/nhảy được/nhảy xa",
  hand: "kim phút/kim giây/kim giờ/cánh quạt/mỗi cánh",
  row: "hàng/cột/dãy",
  edge: "cách( đều)?( các| bốn| mỗi)?( bức)? (mép|bờ|tường|hàng rào)/cách( đều)? (các|bốn|cả bốn|mỗi|một) cạnh/cách (vòng|đường tròn|hình) (trong|ngoài|kia|đầu)",
  /** One circle within another */
  nested: "tiếp xúc trong( với nhau)?",
  rounded: "(được )?(bo|vê|lượn|mài|gọt) tròn",
  walls: "(cả )?hai( bức)? (tường|vách)( vuông góc)?/góc (phòng|tường|nhà)",
  /** What hangs over an edge or sticks out beside it */
  over: "(trùm|chờm|phủ) ra( ngoài)?/rủ xuống/rủ/buông xuống/thừa ra/thừa đều/chìa ra/nhô ra/phủ ra",
  /** "tính từ mép ngoài vào" */
  inwards:
    "(ở )?(phía )?(đầu|phần) ngoài/(tính )?từ( mép| vành| đầu| viền)?( ngoài| nan)?( quạt)? vào( trong)?/tính từ (mép|đầu) ngoài",
  away: "cách( một| mỗi)? (chân|đầu)( cổng| vòm| cầu| hầm)?",
  teeth: "răng",
  /** How high something is above the ground or the water */
  above: "(cách|cao hơn|so với) (mặt đất|mặt nước|mặt sông|mặt hồ|mặt đường|mặt sân|mực nước)",
  fencing: "hàng rào( thép| lưới| gỗ| tre| sắt)?",
  under: "phía trước/phía dưới/phần dưới/bên dưới/ở dưới",
  water:
    "(mặt|mực) (bùn|dầu|xăng)/mực nước/nước trong/mặt nước/lượng nước/nước dâng/nước sâu/nước cao/có nước/chứa nước",
  through: "qua tâm/đi qua tâm/xuyên tâm/xuyên qua tâm",
  reach:
    "không quá/xa được/phát xa/phun xa/tưới xa/tầm xa/chiếu xa/phủ xa/nhìn xa/quan sát xa/quét xa/trong phạm vi",
  next: "ghép với/liền kề/kề nhau/liền nhau/chung một cạnh/chung cạnh/ghép lại/ghép với nhau/ghép cạnh nhau/ghép liền/sát cạnh nhau/cạnh nhau",
  chain: "nối tiếp/nối tiếp nhau/xoắn ốc",
  middle: "ở giữa/chính giữa/ở chính giữa/giữa/ngay giữa/ở trung tâm/ở tâm",
  corner:
    "ở hai góc đối diện/ở hai góc/ở góc/ở một góc/ở bốn góc/bốn góc/mỗi góc/ở mỗi góc/(ở )?ba góc/các góc/tại góc/một góc/vào góc/một góc của/(sát|vào|ở|trong) góc phòng",
  inside: "trong/bên trong/phía trong/trên/ở trên/(phủ|trải|đặt|kê|gắn|dán|in|vẽ|lắp|treo|áp|ốp) lên",
  outside: "phía ngoài/bên ngoài/phía bên ngoài",
  around:
    "xung quanh/quanh/bao quanh/dọc theo bốn cạnh/dọc theo các cạnh/dọc bốn cạnh/vòng quanh/men theo các cạnh/" +
    "sát mép/sát theo mép/sát bờ/mỗi bên/mỗi phía/dọc theo chu vi/theo chu vi/dọc chu vi/chạy quanh/bốn phía/mọi phía/về mọi phía/về bốn phía/cả bốn phía/sát bốn cạnh/sát các cạnh/theo bốn cạnh/một vòng/rộng đều/đều bốn phía/" +
    "sát hàng rào/sát theo hàng rào/dọc hàng rào/dọc theo hàng rào/men theo hàng rào/dọc theo mép/men theo mép/dọc theo bờ",
  top: "mái/phần mái/phía trên/phần trên/bên trên",
  share: "tỉ lệ/tỷ lệ/tỉ số/tỉ lệ với/tỷ lệ với/lần lượt tỉ lệ với/tỉ lệ thuận với",
  ends: "ở hai bên/hai bên/hai đầu/(ở )?mỗi đầu/ở một đầu/một đầu/(ở |về )?hai phía( đối diện)?/(trên|ở) hai cạnh đối diện",
  concentric: "đồng tâm/(có )?cùng tâm/(có )?chung tâm/tâm( của chúng)? trùng nhau/trùng tâm/trùng với tâm",
  touching:
    "chạm nhau/tiếp xúc nhau/tiếp xúc với nhau/tiếp xúc ngoài/tiếp xúc ngoài với nhau/đôi một tiếp xúc/đôi một tiếp xúc ngoài/" +
    "đôi một tiếp xúc với nhau/đôi một tiếp xúc ngoài với nhau/sát nhau/sát nhau đôi một/khớp với nhau/khớp nhau/ăn khớp/ăn khớp với nhau/xếp chồng",
  square: "vuông góc với nhau/vuông góc nhau/vuông góc",
  largest:
    "(có )?(các|ba|bốn|cả ba|cả bốn) đỉnh( đều)? nằm trên/lớn nhất/to nhất/nội tiếp/vừa khít/(tiếp xúc với|chạm|chạm vào)( cả)? (ba|bốn|các) cạnh/mỗi hình (chạm|tiếp xúc với) hai cạnh",
  wraps:
    "ngoại tiếp/đi qua ba đỉnh/đi qua bốn đỉnh/đi qua các đỉnh/đi qua cả ba đỉnh/đi qua cả bốn đỉnh/vừa khít bao quanh/vừa đủ (phủ|che|đậy|bọc)( kín| hết)?/bao khít/ôm khít/ôm sát/bao vừa khít",
  make: "dành/trừ/trừ đi/đào/xây/đặt/trải/khoét/cắt/cắt bỏ/cắt đi/cắt ra/cưa/xẻ/làm/kê/lắp/khoan/đục/thêu/dựng/kẻ",
  rest: "còn lại/phần giữa/ở phần giữa",
  rim: "phần viền/vành đai/bản gỗ/dải/thành ống/viền/đường viền/vành/thành giếng/lề/khung viền/bờ/khung",
  path: "đường dạo/rãnh nước/con mương/con rãnh/lối đi/đường đi/con đường/vỉa hè/lối/hành lang",
  split: "chia làm/chia/chia thành/chia đều thành/cắt thành/ngăn( ra)? (thành|làm)",
  consist: "gồm/gồm có/ghép từ/được ghép từ",
  alike: "bằng nhau/như nhau/giống nhau/đều nhau",
  window: "cửa sổ",
  gate: "cửa/cổng/lối vào/lối ra vào/cửa ra vào/cổng ra vào",
  apart: "cách nhau/cách đều nhau/cây cách cây/cách cây kia/cách cọc kia/cách cột kia/cách một cây",
  evenly: "gắn đều/đặt đều/xếp đều/phân bố đều/cách đều/cách đều cả/chia đều( nhau)?",
  corners: "đỉnh",
  centre: "tâm/trục/trục quay",
  core: "cách tâm/cách trục",
  common: "cùng/có cùng",
  similar: "đồng dạng/phóng( to| lớn)?/thu nhỏ",
  stuff:
    "thanh sắt/thanh thép/sợi thép/dây kẽm/gạch/viên gạch/gạch men/gạch hoa/mỗi viên/dây/sợi dây/dây thép/cuộn dây/cuộn dây thép/lưới/lưới thép/ren/ruy băng/dây ruy băng/" +
    "thanh nẹp/đèn led/dây đèn/cọc/tấm ván/băng keo/đai thép",
  /** Of what a fence or a wire goes around, one side may stay open. */
  fence: "viền kín/viền quanh/viền hết/rào/quây/uốn/gò/gấp thành",
  tie: "(được )?cột vào/buộc/xích/bó/quấn",
  lean:
    "dựa vào/giáp/tựa vào/sát/(sát |giáp |cạnh |ven |bên |kề |dọc |theo |dọc theo )?(bờ |con )(sông|kênh|suối|biển)/" +
    "(sát|giáp|cạnh|ven|bên|kề|dọc) (sông|kênh|suối|biển)",
  /** "khoảng cách giữa hai tâm": nothing lies there. */
  between: "khoảng cách( (ngắn|gần|lớn|xa) nhất)? (giữa|từ)",
  rate: "khổ/mỗi lít/một lít/1 lít/mỗi thùng/mỗi hộp/cứ/trung bình/bình quân",
  asks: "tính/hỏi/tìm/chứng minh/bao nhiêu/mấy/hãy/gấp mấy/gấp bao nhiêu",
  given: "biết/biết rằng/nếu",
  /** What only other readers know */
  geometry:
    "(xếp|ghép|đặt) (xung )?quanh một (ô|hình vuông|khoảng) trống/(xếp|ghép|đặt) (xung )?quanh một ô/bo bốn góc/bo các góc/được bo/chung đỉnh/chung đáy/lồng vào nhau/song song/mép cong/vạch/ngăn/đối diện/nghiêng/xiên/lệch/đồng quy/thẳng hàng/hình chiếu/trọng tâm/trực tâm/trung điểm/đối xứng/nối/cắt nhau/gặp nhau/đường thẳng/đoạn thẳng/phân giác/trung tuyến/trung trực/tiếp tuyến/" +
    "tiếp xúc/chạm/góc/đa giác/cung/dây chung/gấp đôi (một )?lần nữa/gấp đôi/gấp/chồng/ghép thành/xếp thành/chữ thập",
  idle: "cao su/các (đoạn|thanh|nan|ống) (tre|gỗ|sắt|thép|trúc|inox) song song/một vòng xuyến/vòng xuyến/kệ góc/nhìn từ trên/nhìn từ trên xuống/từ trên xuống/dưới cùng/trên cùng/trong cùng/ngoài cùng/bắn cung/cung tên/song song với tường/song song với bờ/song song với bờ sông/song song với sông/khung thành/thước đo góc/bàn xoay/ghế xoay/một góc vuông/làm tròn/góc vuông/mét vuông/độ dài/nằm ngang/thẳng đứng/ngã (ba|tư|năm|sáu|bảy)/bản lề/mặt cắt( ngang| dọc)?/tiết diện/(xoay|quay) tròn/ứng với cạnh đáy/ứng với đáy/vuông (ở|tại)/hình vòm/trên thực tế/trên bản đồ",
} as const;

/**
 * One token of a sentence, as `itemsOf` reads it. Everything is fixed at reading except `shapes`,
 * which `itemsOf` leaves unset and which may be written later.
 */
export interface Item {
  /**
   * A key of SIGNS comes straight from the table, except that "and" also stands for a
   * multiplication cross and "next" for "hình chữ L" made of parts. Among the others, "size" needs
   * `name` to tell "length", "area", "turn" and "letter" apart, as their values are in different
   * units or absent.
   */
  readonly sign:
    | keyof typeof SIGNS
    | "shape"
    | "tile"
    | "piece"
    | "measure"
    | "size"
    | "times"
    | "count"
    | "stop"
    | "letter"
    | "clock"
    | "thing"
    | "word";
  /**
   * The matched words, with the first letter of the sentence in lower case. For a size that is
   * only a letter, the unit is left out: "x (m)" gives "x".
   */
  readonly text: string;
  /** Where it stands in the story */
  readonly at: number;
  /** In metres, square metres or degrees; also how many times, and how many. A size that is only a letter has none. */
  readonly value?: number;
  /** How a measure or a shape is called in `kinds.ts` */
  readonly name?: string;
  /** Of whom it speaks */
  shapes?: readonly Shape[];
}
export const has = (items: readonly Item[], sign: Item["sign"]): boolean =>
  items.some((item) => item.sign === sign);
/**
 * This is not the sentence again: whatever became no item is missing, and the spacing is lost.
 * Places in the story must come from `at`, not from lengths in this text.
 */
export const textOf = (items: readonly Item[]): string => items.map(({ text }) => text).join(" ");

/** "hình trái tim", "hình mũi tên": who calls a shape that is missing here must be told so; "hình vẽ" and "hình này" call none. */
const STRANGE =
  "(?<!(?:màn|mô|địa|truyền|tạo|loại|ghi|bàn|vẽ) )hình (?!(?:in|bậc|phần|nửa|vẽ|ảnh|bên|dưới|trên|gì|nào|này|đó|đấy|ấy|dạng|thứ|sau|minh|tạo|thu|nhận|mới|cũ|ban|như" +
  "|là|có|nhỏ|lớn|to|bé|con|phẳng|được|và|của|với|trong|ở|đã|cần|tô|đang|ghép|cắt|sẽ|bằng|giống|khác|ngoài|không|học|khối|thành|còn|trang|kia|một" +
  "|nền|xếp|số|chạm|tiếp|nằm|chụp|chiếu|mẫu|cầu|trụ|hộp|nón|lập|lăng|chóp|chữ|thì|ta|cao|rộng|dài)(?!\\p{L}))\\p{Ll}+";

/** Not the one of "1/4 hình tròn" */
const SLASH = /(?<!\d)\/|\/(?!\d)/u;
/** "cách( đều)? (mép|bờ)" is four forms. */
function spellOut(form: string): readonly string[] {
  // The pattern finds the leftmost group that has no other group within it, so nested groups open
  // from the inside. "khoảng cách( (ngắn|gần|lớn|xa) nhất)? (giữa|từ)" comes out as 4 × 2 × 2 = 16
  // forms, of which 10 differ, as the empty choice comes up again for each inner word; the Map of
  // entries keeps each once. A form without groups leaves `part` undefined, which ends the
  // recursion.
  const [part, choices = "", mark] = /\(([^()]+)\)(\?)?/u.exec(form) ?? [];
  return part
    ? [...choices.split("|"), ...(mark ? [""] : [])].flatMap((one) => spellOut(form.replace(part, one)))
    : [form];
}

/**
 * What a form stands for wherever it is found. Shapes and measures also carry a `name`; plain
 * signs have none.
 */
type Entry = Pick<Item, "sign" | "name">;
/**
 * Turns a table into pairs of a spelled-out form and its entry, ready for a Map. "(được )?cột
 * vào/buộc" under `tie` gives three pairs: "được cột vào", "cột vào" and "buộc".
 */
const entriesOf = (table: Readonly<Record<string, string>>, entryOf: (name: string) => Entry) =>
  Object.entries(table).flatMap(([name, forms]) =>
    forms
      .split(SLASH)
      .flatMap(spellOut)
      .map((form): [string, Entry] => [form, entryOf(name)]),
  );
/**
 * Keyed by the exact words of a form. Shapes are taken from KINDS, not from SHAPES: a kind without
 * a line there is still known by its own name, with or without "hình", and a line there without a
 * kind has no effect. Where two tables share a form, the later one wins, so signs go over measures
 * and measures over shapes.
 */
const ENTRIES = new Map<string, Entry>([
  ...Object.keys(KINDS).flatMap((name) =>
    entriesOf({ [name]: SHAPES[name] ?? `${name}/hình ${name}` }, () => ({ sign: "shape", name })),
  ),
  ...entriesOf(MEASURES, (name) => ({ sign: "measure", name })),
  ...entriesOf(SIGNS, (sign) => ({ sign: sign as keyof typeof SIGNS })),
]);
/**
 * A regular expression takes the first alternative that fits, not the longest, so the longest must
 * come first; otherwise "đáy" would cut "đáy lớn" short. The lookahead for "một vòng" is no part
 * of the match, so the matched words are still a key of ENTRIES.
 */
const FORMS = [...ENTRIES.keys()]
  .toSorted((one, other) => other.length - one.length)
  // "vẽ một vòng tròn" leads around nothing.
  .map((form) => (form === "một vòng" ? `${form}(?! tròn)` : form))
  .join("|");

/** "x", "2x", "x + 5": how many times the letter, and how much more */
const LETTER = `(?:${NUMBER})?[a-z](?: [+−-] (?:${NUMBER}))?`;
/**
 * The order of the alternatives decides. A number is first tried with its unit, then as an hour,
 * degrees or a multiple, and only then as a bare count. Words of the tables come before `strange`
 * and `word`, which would otherwise swallow them. The lookaheads hand words on: "nửa" before
 * "hình" is no multiple, so that "nửa hình tròn" stays one shape, and "gấp đôi tờ" is folding,
 * which falls through to `geometry`. The letter checks at both ends keep a form from matching
 * inside a longer word.
 */
const TOKEN = phrase`
  ${named("idle", `1~inch~(?:=|≈|bằng)~[\\d,]+~cm|1~:~[\\d .]+|(?:${NUMBER})~(?:${UNIT})~/~\\p{L}+`)}
  |${named("bare", NUMBER)}(?=~[×x*]~(?:${NUMBER})~${named("by", UNIT)}(?!\p{L}))
  |${named("size", NUMBER)}~${named("unit", `${UNIT}|ha`)}${named("square", "(?:²|\\^?2(?!\\d)| vuông(?! góc))?")}(?!\p{L})
  |(?<![\p{L}-])${named("letter", LETTER)}(?:~\(~(?:${UNIT})~\)| (?:${UNIT})(?!\p{L}))
  |(?<=(?:cạnh|dài|rộng|cao|kính|bằng|là) )${named("letter", LETTER)}(?!\p{L}|~\))
  |(?<!\p{L})(?:lúc|đúng|khi|chỉ)(?: đúng)? ${named("hour", "\\d{1,2}")} giờ(?: ${named("minute", "\\d{1,2}")}(?: phút)?)?
  |${named("turn", NUMBER)}~(?:°|độ(?!\p{L}))
  |(?<!\p{L})(?:gấp )?${named("times", "(?:một )?nửa(?! (?:hình|đường|vòng|mặt|chu|elip))")}(?!\p{L})
  |gấp (?!đôi (?:theo|lại|tờ|mảnh|tấm|(?:một )?lần nữa))${named("times", TIMES)}(?!\p{L})
  |(?<=(?:lên|đi|nhỏ|to) )${named("times", `(?:${TIMES}) lần`)}(?!\p{L})
  |${named("times", "\\d+~/~\\d+")}
  |${named("number", NUMBER)}
  |(?<!\p{L})${named("pole", "(?<=(?:mỗi|các|những) )cột(?! \\d)|cột(?= (?:cờ|đèn|điện|mốc|thu|sóng|ăng|tròn|vuông|đá|gỗ|nhà|bê|gạch))")}
  |(?<!\p{L})${named("said", FORMS)}(?!\p{L})
  |${named("form", "(?:hình|dạng) chữ \\p{Lu}(?!\\p{L})")}
  |(?<!\p{L})${named("strange", STRANGE)}
  |${named("cross", "(?<=\\p{L} ?)[×x*](?= ?\\d)")}
  |(?<![\p{L}'’-])${named("open", "[a-z]")}(?!\p{L}|~\))
  |${named("word", "\\p{L}+")}
  |${named("stop", "[,;:()]")}
`;

/**
 * Adjectives under `wide` that are not themselves names of measures, each with the measure it is
 * read as. The rest, such as "dài" and "rộng", already are such names.
 */
const ALIKE = new Map([
  ["sâu", "cao"],
  ["dày", "rộng"],
  ["chiếm", "dài"],
]);

/**
 * Reads one sentence into items, in the order of the words. `from` is where the sentence begins in
 * the story, so that `at` counts from the start of the story and items of several sentences can be
 * compared.
 */
export function itemsOf(sentence: string, from: number): Item[] {
  // Only the first letter is lowered, so that an opening word meets the lower-case forms. Capitals
  // further on must stay: they tell "chữ L" and the names of people.
  const text = sentence.charAt(0).toLowerCase() + sentence.slice(1);
  // Each match fills the groups of just one alternative, so the checks below find out which one it
  // was. With `flatMap` a branch can drop its match by returning an empty list.
  const items = all(TOKEN, text).flatMap((found): Item | Item[] => {
    const { bare, by, size, unit, square, turn, times, number, cross, letter, open, word } = found;
    // ENTRIES has single spaces in its keys. A phrase with a line break or two spaces inside would
    // otherwise not be found there, and reading its sign would throw.
    const said = found.said?.replace(/\s+/gu, " ");
    const at = { text: found.text, at: from + found.at };
    // This is the group of the pattern, for rates and scales such as "2 m/giây" and "1 : 500",
    // whose numbers measure no shape. It is not the sign `idle` of the table, whose phrases stay
    // as items.
    if (found.idle) return [];
    // One hectare is 10 000 square metres, so "2 ha" becomes 20 000. Reading the number as metres
    // leaves it as it is.
    if (size && unit === "ha") return { ...at, sign: "size", name: "area", value: 1e4 * metresOf(size, "m") };
    // In "3 × 4 m" the 3 has no unit of its own and borrows the one behind the second number
    // through `by`, so both become lengths in metres.
    if (bare || size) {
      const value = metresOf(bare || size, by || unit);
      // The first conversion scales only once, and an area needs it twice: "50 cm²" is 0.5 × 0.01
      // = 0.005 square metres.
      return square
        ? { ...at, sign: "size", name: "area", value: value * metresOf("1", unit) }
        : { ...at, sign: "size", name: "length", value };
    }
    // Hours with the minutes as a fraction: "lúc 3 giờ 30 phút" gives 3.5, and without minutes it
    // is the hour alone.
    if (found.hour)
      return { ...at, sign: "clock", value: Number(found.hour) + Number(found.minute || 0) / 60 };
    // Degrees are stored as they stand; "m" serves only to read the number without scaling it. The
    // same holds for counts below.
    if (turn) return { ...at, sign: "size", name: "turn", value: metresOf(turn, "m") };
    if (times) return { ...at, sign: "times", value: readTimes(times) };
    if (number) return { ...at, sign: "count", value: metresOf(number, "m") };
    if (said) {
      // The pattern was built from the keys of this same Map, so the lookup succeeds as long as
      // FORMS adds nothing to a form but lookarounds.
      const entry = ENTRIES.get(said)!;
      // An adjective also gets the name of a measure, so that "sâu 2 m" can be read as "cao" and
      // "dài 5 m" as "dài".
      return { ...at, ...entry, ...(entry.sign === "wide" && { name: ALIKE.get(said) ?? said }) };
    }
    // The pattern wants a letter before the cross and a digit behind it, as in "4 m x 3 m", where
    // it joins two sizes just as "và" would.
    if (cross) return { ...at, sign: "and" };
    // "mảnh đất hình chữ L gồm hai hình chữ nhật"
    if (found.form && /gồm|ghép|tạo (?:thành )?(?:bởi|từ) (?:hai|2)/u.test(text))
      return found.form.endsWith("L") ? { ...at, sign: "next" } : [];
    // "có dạng chữ L, hai cạnh dài 12 m và 10 m, mỗi nhánh rộng 4 m"
    if (found.form?.endsWith("L") && /nhánh/u.test(text)) return { ...at, sign: "shape", name: "thước thợ" };
    // Other letter shapes and unknown ones are marked rather than passed over as talk, so that a
    // reader of the items can tell that something here was not understood.
    if (found.form || found.strange) return { ...at, sign: "geometry" };
    // "cột" is also a column under `row`. In "cột cờ" or "mỗi cột" it is a post, and `pole` stands
    // before `said` in the pattern so that this reading wins.
    if (found.pole) return { ...at, sign: "word" };
    // "rộng x (m)"
    if (letter) return { ...at, text: letter, sign: "size", name: "letter" };
    // A lone letter with neither a unit behind it nor a measuring word before it, so it is not
    // taken for a size.
    if (open) return { ...at, sign: "letter" };
    // "bác Năm" is somebody.
    const count = word && countOf(word);
    // At the start of a sentence the capital is already gone, so a number word there still counts.
    if (count && !/\p{Lu}/u.test(word)) return { ...at, sign: "count", value: count };
    // All other groups are used up by now, so a match without a word can only be one of the marks
    // in `stop`.
    return { ...at, sign: word ? "word" : "stop" };
  });
  // Every check looks at the items as first read, not at those already replaced. A shape told
  // again becomes a plain word without `name`, so that one thing is not counted as two shapes.
  return items.map((item, i) =>
    isToldAgain(items.slice(i)) ? { text: item.text, at: item.at, sign: "word" } : item,
  );
}

/** "Một đồng xu cổ hình tròn": its shape follows behind a word or two. */
function isToldAgain([thing, ...behind]: readonly Item[]): boolean {
  // The number of plain words between the two: 1 for "đồng xu cổ hình tròn". It is -1 if nothing
  // but words follows, and then the empty defaults below apply.
  const next = behind.findIndex(({ sign }) => sign !== "word");
  const { sign = "", name = "", text = "" } = behind[next] ?? {};
  // Only a thing called by its own name, such as "bánh xe", can be given up; a geometric name such
  // as "đường tròn" is a shape in its own right.
  const isCalled = thing?.sign === "shape" && !/hình|đường|vòng|tròn/u.test(thing.text);
  // One or two words may stand between, and the second must be the same kind, written with "hình".
  // A comma or a number in between ends the search, as it is no plain word.
  return isCalled && next > 0 && next < 3 && sign === "shape" && name === thing.name && /^hình/u.test(text);
}
