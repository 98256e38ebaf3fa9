/** Showing and hiding the ruler and the protractor. */
import { byId, findId } from "../../common/el";
import { requestOverlayRender } from "../core/changes";
import { getViewSize } from "../core/layout-metrics";
import { PAGE_W } from "../core/paper/page-size";
import { boardReplaced, state } from "../core/state";
import { showToast } from "../core/toast";

interface Switch {
  name: "ruler" | "protractor";
  button: string;
  /** How far down the view it appears. */
  height: number;
  toast: string;
}

const RULER: Switch = {
  name: "ruler",
  button: "btnToggleRuler",
  height: 0.45,
  toast: "Đã bật Thước kẻ: Kéo bút sát mép thước để kẻ thẳng & đo cm!",
};
const PROTRACTOR: Switch = {
  name: "protractor",
  button: "btnToggleProtractor",
  height: 0.52,
  toast: "Đã bật Thước đo độ: Kéo chấm cam để đo góc!",
};

function placeInView({ name, height }: Switch): void {
  state[name].x = PAGE_W / 2;
  state[name].y = state.scrollY + (height * getViewSize().h) / state.zoom;
}

function toggle(instrument: Switch): void {
  const { name, button, toast } = instrument;
  const visible = !state[name].visible;
  state[name].visible = visible;
  if (visible) {
    placeInView(instrument);
    showToast(toast);
  }
  findId(button)?.classList.toggle("toggle-on", visible);
  requestOverlayRender();
}

export const toggleRuler = (): void => toggle(RULER);
export const toggleProtractor = (): void => toggle(PROTRACTOR);

/** The buttons stay hidden until the instruments can be drawn. */
export function startInstrumentSwitches(): void {
  byId(RULER.button).addEventListener("click", toggleRuler);
  byId(PROTRACTOR.button).addEventListener("click", toggleProtractor);
  // Another notebook may not even have the page on which they lay.
  boardReplaced.connect(() => {
    for (const instrument of [RULER, PROTRACTOR]) if (state[instrument.name].visible) placeInView(instrument);
  });
}
