/** Slips that are words themselves: "tung điểm", "tam gác", "M tên SB". */
import { phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

/**
 * Each slip is also a correct word, so its pattern matches that word alone and tests the
 * neighbours in lookarounds, which keeps them out of the match. Thus "tên" gives way to "trên" in
 * "M tên SB", between a capital and a two-letter name, but "tên là M" doesn't match.
 */
export const OTHER_WORDS: readonly Repair[] = [
  repair(
    "M là tung điểm của AB → M là trung điểm của AB",
    phrase`(?<!\p{L})tung(?= (?:điểm|tuyến|trực|bình)(?!\p{L}))`,
    "trung",
  ),
  repair(
    "lấy điểm M tên SB, N tên cạnh SC → lấy điểm M trên SB, N trên cạnh SC",
    phrase`(?<=(?:điểm|nằm|[A-Z]['′]?) )tên(?= (?:(?:cạnh|đoạn|tia|đường|thẳng) ){0,2}[A-Z][A-Z'′])`,
    "trên",
  ),
  repair(
    "chia khi chóp thành hai phần → chia khối chóp thành hai phần",
    phrase`(?<!\p{L})khi(?= (?:chóp|trụ|nón|cầu|lăng trụ|tứ diện|lập phương|hộp|đa diện)(?!\p{L}))`,
    "khối",
  ),
  repair("Chứng mình AB = CD → Chứng minh AB = CD", phrase`(?<=(?<!\p{L})[Cc]hứng )mình(?!\p{L})`, "minh"),
  repair("tam gác ABC → tam giác ABC", phrase`(?<=(?:[Tt]am|[Tt]ứ) )gác(?!\p{L})`, "giác"),
  repair("hình tang ABCD → hình thang ABCD", phrase`(?<=hình )tang(?!\p{L})`, "thang"),
];
