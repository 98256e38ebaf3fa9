/** The switches for fingers and stylus: one table, one setter, one place in which they are kept. */
import { writeSwitch } from "../../common/storage";
import { settingsChanged, state } from "../core/state";
import { showToast } from "../core/toast";

/**
 * One row of the table; `key` is the name under which the value is stored, apart from the row's
 * own name, which is the field of `state`.
 */
interface Switch {
  key: string;
  title: string;
  note: string;
  /** Said when it was switched on, and off. */
  toasts: readonly [on: string, off: string];
}

/** In the order of the options. */
export const SWITCHES = {
  penOnly: {
    key: "zvPenOnly",
    title: "Chỉ viết bằng bút",
    note: "Chống tì tay, 1 ngón kéo trang, 2 ngón phóng to",
    toasts: ["Chỉ viết bằng bút: một ngón tay kéo trang, hai ngón phóng to", "Ngón tay viết được như bút"],
  },
  touchGestures: {
    key: "zvTouchGestures",
    title: "Chạm 2 / 3 ngón",
    note: "2 ngón chạm = Hoàn tác, 3 ngón chạm = Làm lại",
    toasts: ["✌️ Đã bật chạm 2 ngón Hoàn tác / 3 ngón Làm lại", "Đã tắt chạm 2 / 3 ngón"],
  },
  stylusBarrelEraser: {
    key: "zvStylusBarrel",
    title: "Nút sườn / Đầu tẩy bút",
    note: "Nhấn hoặc lật đầu tẩy để chuyển nhanh Bút ↔ Tẩy",
    toasts: ["Đã bật nút sườn / đầu tẩy bút đổi Bút ↔ Tẩy", "Đã tắt nút sườn / đầu tẩy bút"],
  },
  stylusDynamics: {
    key: "zvStylusDynamics",
    title: "Độ nhấn & Độ nghiêng",
    note: "Ngòi bút thanh đậm theo lực nhấn và góc nghiêng bút",
    toasts: ["Đã bật độ nhấn & độ nghiêng ngòi bút", "Đã tắt độ nhấn & độ nghiêng ngòi bút"],
  },
  showQuickPens: {
    key: "zvQuickPens",
    title: "Thanh bút nhanh",
    note: "Hiện 4 ô bút/màu/cỡ nét chạm 1 phát trên bảng",
    toasts: ["Đã hiện thanh bút nhanh", "Đã ẩn thanh bút nhanh"],
  },
} as const satisfies Record<string, Switch>;

/**
 * The names double as fields of `state`, so a new row also needs a switch of the same name there.
 */
export type InputSwitch = keyof typeof SWITCHES;

/**
 * Takes a value of any type and keeps only its truth: 0 or undefined switches off. `quiet`
 * suppresses the toast alone; the value is still stored and the signal still sent.
 */
export function setSwitch(name: InputSwitch, on: unknown, quiet = false): void {
  const { key, toasts } = SWITCHES[name];
  state[name] = Boolean(on);
  writeSwitch(key, state[name]);
  // Sent after `state` is set, so listeners read the new value, and sent even when the value is
  // the same as before.
  settingsChanged.send();
  if (!quiet) showToast(toasts[state[name] ? 0 : 1]);
}
