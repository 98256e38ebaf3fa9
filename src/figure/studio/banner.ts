/** The line that tells the user what to press next, from the tool and what it holds so far. */
import { type IntersectionPick, interFirstLine } from "../constructions";
import { kitBanner, kitMode } from "../kit";

/**
 * The meaning of a pick depends on its place and on the tool: for "perp" and "plane" the first is
 * the point to drop from, for "fill" it is the corner that closes the face. The "inter" tool reads
 * interItems instead.
 */
interface ToolState {
  toolMode: string;
  mode3: boolean;
  /** In the apps a press inside a plane region fills it. */
  fillsByClick: boolean;
  picks: readonly string[];
  interItems: readonly IntersectionPick[];
}

/** The sign before a label in its coloured form. */
const COLORED = "\ufe0f";
/**
 * The selector acts on the character right before it, so nothing may come between the two.
 */
export const DRAW_SIGN = `✏${COLORED}`;

type Banner = (state: ToolState) => string;

/**
 * Entries may use functions and the constant chosen from further down, because they run only when
 * bannerText is called, after the module has loaded.
 */
const BANNERS: ReadonlyMap<string, Banner> = new Map<string, Banner>([
  [
    "move",
    ({ mode3 }) =>
      mode3
        ? "🖐 Nắm kéo trực tiếp các đỉnh (vòng tròn xanh) để chỉnh hình · Kéo khoảng trống để xoay 3D · Nhấp đúp chữ để đổi tên điểm"
        : "🖐 Nắm kéo trực tiếp các đỉnh (vòng tròn xanh) để đổi góc & kích thước · Kéo khoảng trống để dời hình",
  ],
  [
    "draw",
    () =>
      `${DRAW_SIGN} NHẤP 1 CÁI lên cạnh / chỗ cắt nhau để chấm Trung điểm hoặc Giao điểm · KÉO TỪ ĐIỂM NÀY SANG ĐIỂM KIA để nối đoạn thẳng!`,
  ],
  [
    "perp",
    ({ picks: [origin] }) =>
      origin === undefined
        ? "⊥ Bước 1: Nhấp vào ĐIỂM GỐC (ví dụ S hoặc A) muốn hạ đường vuông góc"
        : `⊥ Bước 2: Đã chọn ${origin} → Nhấp thẳng vào CẠNH cần hạ vuông góc xuống (hoặc nhấp Đỉnh góc rồi điểm thứ 3)`,
  ],
  ["plane", planeBanner],
  ["inter", intersectionBanner],
  ["fill", fillBanner],
  ["erase", () => "🗑 Nhấp vào bất kỳ đoạn nối thêm, mặt tô màu, dấu góc vuông hoặc điểm phụ nào để xóa ngay"],
  [
    "rmark",
    ({ picks }) =>
      `∟ Kí hiệu vuông góc: nhấp lần lượt 3 điểm, ĐỈNH GÓC Ở GIỮA (VD: A → H → B)${chosen(picks)}`,
  ],
  [
    "amark",
    ({ picks }) => `∠ Kí hiệu góc: nhấp lần lượt 3 điểm, ĐỈNH GÓC Ở GIỮA (VD: B → A → C)${chosen(picks)}`,
  ],
]);

/**
 * Brings its own separator, so an empty list adds nothing to the sentence; A and H give " · đã
 * chọn A → H".
 */
const chosen = (picks: readonly string[]): string =>
  picks.length > 0 ? ` · đã chọn ${picks.join(" → ")}` : "";

/**
 * Tools of the kit are asked first and see only the picks. A mode that neither side knows gives an
 * empty line.
 */
export function bannerText(state: ToolState): string {
  const tool = kitMode(state.toolMode);
  return tool ? kitBanner(tool, state.picks) : (BANNERS.get(state.toolMode)?.(state) ?? "");
}

function planeBanner({ mode3, picks }: ToolState): string {
  const [origin, ...plane] = picks;
  if (!mode3)
    return "⊥ Chế độ này dùng cho hình không gian: hãy chọn một mẫu 3D (chóp, lăng trụ, hình hộp...)";
  if (origin === undefined) return "⊥ Bước 1: Nhấp vào ĐIỂM muốn hạ vuông góc xuống mặt phẳng (ví dụ S)";
  const shown = plane.length > 0 ? plane.join(", ") : "ví dụ A, B, C";
  // Four picks in all: the point and three of the plane. With S and A picked, A is shown and 4 - 2
  // = 2 points remain.
  return `⊥ Đã chọn ${origin} → Nhấp lần lượt 3 ĐIỂM của mặt phẳng (${shown}) · còn ${4 - picks.length} điểm`;
}

function intersectionBanner({ mode3, interItems }: ToolState): string {
  if (interItems.length === 0) return "✕ Bước 1: Nhấp vào CẠNH thứ nhất (hoặc 2 điểm tạo đường thẳng)";
  const first = interFirstLine(interItems);
  // Something is picked but does not make a line yet, so one more point is asked for.
  if (!first) return "✕ Nhấp thêm 1 điểm nữa để tạo đường thẳng";
  const orPlane = mode3 ? ", hoặc nhấp 3 ĐIỂM của mặt phẳng để lấy giao điểm với mặt phẳng" : "";
  return `✕ Đã chọn đường ${first.line.join("")} → Nhấp CẠNH thứ hai để lấy giao điểm 2 đường${orPlane}`;
}

function fillBanner({ mode3, fillsByClick, picks }: ToolState): string {
  // Once a corner is picked, closing the outline is the next step in either mode, so this comes
  // before the question of filling by a press.
  if (picks.length > 0) {
    return `🎨 Đang chọn mặt (${picks.join(" → ")}) — Nhấp lại đỉnh đầu "${picks[0]}" để hoàn tất tô màu!`;
  }
  // Filling by a press inside is offered only for flat figures; in space the corners have to be
  // named.
  return fillsByClick && !mode3
    ? "🎨 Bấm vào bên trong hình cần tô (tam giác, tứ giác, hình tròn...), hoặc bấm lần lượt các đỉnh"
    : "🎨 Nhấp lần lượt vào các đỉnh tạo thành mặt cắt / thiết diện (tối thiểu 3 đỉnh)";
}
