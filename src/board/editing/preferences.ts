/** The switches for fingers and stylus: one table, one setter, one place in which they are kept. */
import { writeSwitch } from "../../common/storage";
import { settingsChanged, state } from "../core/state";
import { showToast } from "../core/toast";

/**
 * Keeps the on/off settings for fingers, stylus and quick pens in step between the board's state,
 * storage and the listeners of settingsChanged. Each exported setter is made from one row of the
 * table, so a new switch needs a row, a state field of the same name and an export.
 */
interface Switch {
  key: string;
  /** Said when it was switched on, and off. */
  toasts: readonly [on: string, off: string];
}

const SWITCHES = {
  penOnly: {
    key: "zvPenOnly",
    toasts: ["Chỉ viết bằng bút: một ngón tay kéo trang, hai ngón phóng to", "Ngón tay viết được như bút"],
  },
  touchGestures: {
    key: "zvTouchGestures",
    toasts: ["✌️ Đã bật chạm 2 ngón Hoàn tác / 3 ngón Làm lại", "Đã tắt chạm 2 / 3 ngón"],
  },
  stylusBarrelEraser: {
    key: "zvStylusBarrel",
    toasts: ["Đã bật nút sườn / đầu tẩy bút đổi Bút ↔ Tẩy", "Đã tắt nút sườn / đầu tẩy bút"],
  },
  stylusDynamics: {
    key: "zvStylusDynamics",
    toasts: ["Đã bật độ nhấn & độ nghiêng ngòi bút", "Đã tắt độ nhấn & độ nghiêng ngòi bút"],
  },
  showQuickPens: {
    key: "zvQuickPens",
    toasts: ["Đã hiện thanh bút nhanh", "Đã ẩn thanh bút nhanh"],
  },
} as const satisfies Record<string, Switch>;

export type InputSwitch = keyof typeof SWITCHES;

/**
 * The name picks both the row and the field of state. Any value is accepted and turned into a
 * boolean. State changes before the signal, so listeners read the new value; quiet suppresses only
 * the toast.
 */
const setter =
  (name: InputSwitch) =>
  (on: unknown, quiet = false): void => {
    const { key, toasts } = SWITCHES[name];
    state[name] = Boolean(on);
    writeSwitch(key, state[name]);
    settingsChanged.send();
    if (!quiet) showToast(toasts[state[name] ? 0 : 1]);
  };

export const setPenOnly = setter("penOnly");
export const setTouchGestures = setter("touchGestures");
export const setStylusBarrelEraser = setter("stylusBarrelEraser");
export const setStylusDynamics = setter("stylusDynamics");
export const setShowQuickPens = setter("showQuickPens");
