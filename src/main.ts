/**
 * The list of what runs: styles, tools that join the board's tables by being imported,
 * the module objects that others reach over the page, and the start.
 */
import "./styles/fonts.css";
import "./styles/base.css";
import "./styles/board.css";
import "./styles/tool-bar.css";
import "./styles/popovers.css";
import "./styles/signs.css";
import "./styles/emoji.css";

import "./board/core/overlays";
import "./board/hands/double-tap";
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
import { publishEngine } from "./problem_dialog/published";

/*
 * The objects on `window` are for whoever is on the page but no part of the program; their names and operations are a
 * promise. Within the program a call down is an import, and a call up a signal or an offered command.
 *
 * What exists only in some settings is published by its owner, where that starts:
 * - in the apps `TavHome`, `TavAppearance`, `TavShow`, `TavBasicCalc` and `TavOptics`. Saving, and files that come from
 *   the phone, look for `TavHome` to learn whether there is a library;
 * - outside the audience window `TavSplitPdf`, `TavImportDocs`, `TavPickPdfImportOptions` and `TavLoadPdfJs`;
 * - `TavDeskColor`, the colours around the pages as the library has chosen them: the paper reads it;
 * - `TavProblemFigureEngine` and `UniversalFigureEnhancer`, soon after somebody has looked for them (`problem_dialog/published.ts`);
 * - `TavTheme`, `TavCalc`, `TavGraphRenderer` and `TavMathEngine`, and the hooks `__zv…` and `__fig…`, which bring a bar
 *   or a text box up to date.
 */

/** The journeys of `e2e/` and `bench/` drive the program with these, as a host page can. */
const driven = {
  TavAudience,
  TavBoard,
  TavDialog,
  TavInsertImage,
  TavNativeBridge,
  TavProblemFigureUI,
  TavTabletUX,
};

/** Nothing here needs these: they are there for the scripts of host pages and native shells. */
const promised = {
  TavBrand,
  TavCursors,
  TavExtraPenList,
  TavExtraPenThumbColor,
  TavExtraPens,
  TavFigureEngine,
  TavFigureStudio,
  TavInsertText,
  TavMobile,
  TavPages,
  TavPapers,
  TavReplaceImage,
  TavShapes,
  TavStickers,
  TavStylus,
  TavToolsOverlay,
};

Object.assign(window, driven, promised);
publishHome();
publishEngine();

startMobile();
startBoard();
startCalculators();
startLab();
startFigures();
startTheme();
initNative();
startBackButton();
startDialogFocus();
