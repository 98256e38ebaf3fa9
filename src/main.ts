/**
 * The list of what runs: styles, tools that join the board's tables by being imported,
 * the module objects that others reach over the page, and the start.
 */
import "./styles/fonts.css";
import "./styles/base.css";
import "./styles/board.css";
import "./styles/signs.css";
import "./styles/emoji.css";

import "./board/core/overlays";
import "./board/selection/crop";
import "./board/input/eraser-tool";
import "./board/tools/geometry-tools";
import "./board/tools/instruments";
import "./board/tools/laser-tool";
import "./board/input/pan";
import "./board/tools/pen-tool";
import "./board/selection/select-tool";
import "./board/selection/selection-buttons";
import "./board/tools/table-insert";

import { TavDialog } from "./board/bars/dialogs";
import { startTheme } from "./board/bars/theme";
import { TavBrand } from "./board/core/brand";
import { TavExtraPenList, TavExtraPens, TavExtraPenThumbColor } from "./board/core/ink/pens";
import { TavToolsOverlay } from "./board/core/instrument-draw";
import { TavShapes } from "./board/core/shapes/draw";
import { startFigures } from "./board/documents/figures";
import {
  insertImageDataUrl as TavInsertImage,
  replaceImage as TavReplaceImage,
} from "./board/documents/picture-insertion";
import { TavTabletUX } from "./board/hands/tablet-ux";
import { TavCursors } from "./board/input/cursors";
import { TavStylus } from "./board/input/tools";
import { TavPages } from "./board/pages/page-panel";
import { TavAudience } from "./board/presenting/audience";
import { TavBoard } from "./board/saving/saving";
import { startBoard, TavPapers } from "./board/start";
import { insertCalcText as TavInsertText } from "./board/text/text-editor";
import { TavStickers } from "./board/tools/stickers";
import { startCalculators } from "./calc/panels/start";
import { TavFigureEngine } from "./figure/engine";
import { TavFigureStudio } from "./figure/studio/studio";
import { startLab } from "./lab";
import { startDialogFocus } from "./library/dialog-focus";
import { publishHome } from "./library/home";
import { startBackButton } from "./phone/back-button";
import { startMobile, TavMobile } from "./phone/mobile";
import { initNative, TavNativeBridge } from "./phone/native-bridge";
import { TavProblemFigureUI } from "./problem_dialog";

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
