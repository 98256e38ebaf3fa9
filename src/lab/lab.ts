/** All that is loaded with the lab. */
import { toggleChooser } from "./editor/chooser";
import { buildDialog, type LabDialog } from "./editor/dialog";
import { quang } from "./optics/module";
import { traceRay } from "./optics/trace";
import { exportPng } from "./picture";
import { MODS } from "./registry";
import { instantiateTemplate } from "./scene";

let built: LabDialog | undefined;

/** Every template as the page would get it. */
const exportAll = () =>
  [...MODS].flatMap(([m, { tpls }]) =>
    tpls.map((template) => ({
      m,
      k: template[0],
      t: template[1],
      ...exportPng(instantiateTemplate(template)),
    })),
  );

export const lab = {
  open(...scene: Parameters<LabDialog["open"]>): void {
    built ??= buildDialog();
    built.open(...scene);
  },
  close: () => built?.close(),
  toggleChooser,
  /** For tests in the browser, on `TavOptics` once the lab is loaded. */
  hooks: {
    _trace: traceRay,
    _templates: Object.fromEntries(quang.tpls.map(([key, , build]) => [key, build])),
    _exportAll: exportAll,
  },
};

export type Lab = typeof lab;
