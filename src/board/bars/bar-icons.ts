/**
 * The line icons of the page's fixed controls. An element names its own with `data-icon`;
 * the drawing is put in front of what it holds.
 */
import atom from "lucide-static/icons/atom.svg?raw";
import axis3d from "lucide-static/icons/axis-3d.svg?raw";
import bookOpen from "lucide-static/icons/book-open.svg?raw";
import box from "lucide-static/icons/box.svg?raw";
import brush from "lucide-static/icons/brush.svg?raw";
import calculator from "lucide-static/icons/calculator.svg?raw";
import chartScatter from "lucide-static/icons/chart-scatter.svg?raw";
import chartSpline from "lucide-static/icons/chart-spline.svg?raw";
import crop from "lucide-static/icons/crop.svg?raw";
import eraser from "lucide-static/icons/eraser.svg?raw";
import file from "lucide-static/icons/file.svg?raw";
import fileDown from "lucide-static/icons/file-down.svg?raw";
import filePlus from "lucide-static/icons/file-plus.svg?raw";
import hand from "lucide-static/icons/hand.svg?raw";
import highlighter from "lucide-static/icons/highlighter.svg?raw";
import house from "lucide-static/icons/house.svg?raw";
import imagePlus from "lucide-static/icons/image-plus.svg?raw";
import laser from "lucide-static/icons/laser.svg?raw";
import lasso from "lucide-static/icons/lasso.svg?raw";
import lassoSelect from "lucide-static/icons/lasso-select.svg?raw";
import maximize from "lucide-static/icons/maximize.svg?raw";
import minus from "lucide-static/icons/minus.svg?raw";
import moon from "lucide-static/icons/moon.svg?raw";
import mousePointer2 from "lucide-static/icons/mouse-pointer-2.svg?raw";
import palette from "lucide-static/icons/palette.svg?raw";
import penLine from "lucide-static/icons/pen-line.svg?raw";
import penTool from "lucide-static/icons/pen-tool.svg?raw";
import plus from "lucide-static/icons/plus.svg?raw";
import pointerOff from "lucide-static/icons/pointer-off.svg?raw";
import redo2 from "lucide-static/icons/redo-2.svg?raw";
import ruler from "lucide-static/icons/ruler.svg?raw";
import settings2 from "lucide-static/icons/settings-2.svg?raw";
import shapes from "lucide-static/icons/shapes.svg?raw";
import slash from "lucide-static/icons/slash.svg?raw";
import squareDashed from "lucide-static/icons/square-dashed.svg?raw";
import sticker from "lucide-static/icons/sticker.svg?raw";
import table from "lucide-static/icons/table.svg?raw";
import tangent from "lucide-static/icons/tangent.svg?raw";
import trash2 from "lucide-static/icons/trash-2.svg?raw";
import triangle from "lucide-static/icons/triangle.svg?raw";
import type from "lucide-static/icons/type.svg?raw";
import undo2 from "lucide-static/icons/undo-2.svg?raw";
import wandSparkles from "lucide-static/icons/wand-sparkles.svg?raw";
import x from "lucide-static/icons/x.svg?raw";
import { icon } from "../../common/icon";

/**
 * Keys are Lucide's own file names, such as `undo-2`, and have to match `data-icon` letter for
 * letter, while the imports use camel case. The values are the SVG sources as text, which is what
 * `?raw` makes Vite deliver. A new icon needs both its import and an entry here; with the import
 * alone, `fillIcons` can't find it.
 */
const DRAWINGS: ReadonlyMap<string, string> = new Map([
  ["atom", atom],
  ["axis-3d", axis3d],
  ["book-open", bookOpen],
  ["box", box],
  ["brush", brush],
  ["calculator", calculator],
  ["chart-scatter", chartScatter],
  ["chart-spline", chartSpline],
  ["crop", crop],
  ["eraser", eraser],
  ["file", file],
  ["file-down", fileDown],
  ["file-plus", filePlus],
  ["hand", hand],
  ["highlighter", highlighter],
  ["house", house],
  ["image-plus", imagePlus],
  ["laser", laser],
  ["lasso", lasso],
  ["lasso-select", lassoSelect],
  ["maximize", maximize],
  ["minus", minus],
  ["moon", moon],
  ["mouse-pointer-2", mousePointer2],
  ["palette", palette],
  ["pen-line", penLine],
  ["pen-tool", penTool],
  ["plus", plus],
  ["pointer-off", pointerOff],
  ["redo-2", redo2],
  ["ruler", ruler],
  ["settings-2", settings2],
  ["shapes", shapes],
  ["slash", slash],
  ["square-dashed", squareDashed],
  ["sticker", sticker],
  ["table", table],
  ["tangent", tangent],
  ["trash-2", trash2],
  ["triangle", triangle],
  ["type", type],
  ["undo-2", undo2],
  ["wand-sparkles", wandSparkles],
  ["x", x],
]);

/**
 * Without an argument it covers the whole document; with one, only the elements inside `root`,
 * since `querySelectorAll` doesn't match `root` itself. It leaves no mark on what it has filled,
 * and `data-icon` stays in place, so a second call over the same elements puts a second drawing in
 * each. Call it once for each part of the page, after that part's markup exists.
 */
export function fillIcons(root: ParentNode = document): void {
  // The list is fixed when the query runs, so putting drawings into the page doesn't change what
  // the loop visits.
  for (const element of root.querySelectorAll<HTMLElement>("[data-icon]")) {
    // An element with `data-icon="undo-2"` gets the drawing imported as `undo2`. The fallback to
    // an empty string satisfies the type of `dataset`; as a key it has no entry, so an empty
    // attribute leads to no drawing.
    const drawing = DRAWINGS.get(element.dataset.icon ?? "");
    // A name without an entry is passed over without an error: a misspelt one shows only as a
    // control that lacks its icon. Prepending keeps the element's existing text and children,
    // which then follow the drawing.
    if (drawing) element.prepend(icon(drawing));
  }
}
