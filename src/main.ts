/**
 * The list of what runs: styles, tools that join the board's tables by being imported,
 * the module objects that others reach over the page, and the start.
 */
import "./styles/fonts.css";
import "./styles/base.css";
import "./styles/board.css";
import "./styles/signs.css";

import "./board/core/overlays";
import "./board/editing/crop";
import "./board/editing/eraser-tool";
import "./board/editing/geometry-tools";
import "./board/editing/instruments";
import "./board/editing/laser-tool";
import "./board/editing/pan";
import "./board/editing/pen-tool";
import "./board/editing/select-tool";
import "./board/editing/selection-buttons";
import "./board/editing/table-insert";

import { TavExtraPenList, TavExtraPens, TavExtraPenThumbColor } from "./board/core/extra-pens";
import { TavToolsOverlay } from "./board/core/instrument-draw";
import { TavBrand } from "./board/core/setting";
import { TavShapes } from "./board/core/shapes/draw";
import { TavAudience } from "./board/docs/audience";
import { TavDialog } from "./board/docs/dialogs";
import { startFigures } from "./board/docs/figures";
import { TavPages } from "./board/docs/page-panel";
import {
  insertImageDataUrl as TavInsertImage,
  replaceImage as TavReplaceImage,
} from "./board/docs/picture-insertion";
import { TavBoard } from "./board/docs/saving";
import { TavCursors } from "./board/editing/cursors";
import { TavStickers } from "./board/editing/stickers";
import { TavTabletUX } from "./board/editing/tablet-ux";
import { insertCalcText as TavInsertText } from "./board/editing/text-editor";
import { startTheme } from "./board/editing/theme";
import { TavStylus } from "./board/editing/tools";
import { startBoard, TavPapers } from "./board/start";
import { startCalculators } from "./calc/panels/start";
import { TavFigureEngine } from "./figure/engine";
import { TavFigureStudio } from "./figure/studio/studio";
import { startLab } from "./lab";
import { TavProblemFigureUI } from "./problem_dialog";
import { startBackButton } from "./shell/back-button";
import { startDialogFocus } from "./shell/dialog-focus";
import { publishHome } from "./shell/home";
import { startMobile, TavMobile } from "./shell/mobile";
import { initNative, TavNativeBridge } from "./shell/native-bridge";

Object.assign(window, {
  TavAudience,
  TavBrand,
  TavBoard,
  TavCursors,
  TavDialog,
  TavExtraPenList,
  TavExtraPenThumbColor,
  TavExtraPens,
  TavFigureEngine,
  TavFigureStudio,
  TavInsertImage,
  TavInsertText,
  TavMobile,
  TavNativeBridge,
  TavPages,
  TavPapers,
  TavProblemFigureUI,
  TavReplaceImage,
  TavShapes,
  TavStickers,
  TavStylus,
  TavTabletUX,
  TavToolsOverlay,
});
publishHome();

startMobile();
startBoard();
startCalculators();
startLab();
startFigures();
startTheme();
initNative();
startBackButton();
startDialogFocus();

// It publishes itself, and holds nothing up: the problem dialog loads it when it is not there yet.
import("./problem_dialog/fallback").catch(() => {});
