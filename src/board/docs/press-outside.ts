/**
 * Closes a dialog by a press on the dimmed area around it. The press must begin and end
 * there: marking a text and letting go outside its field is none.
 */
export function onPressOutside(layer: HTMLElement, close: () => void): void {
  let began = false;
  layer.onpointerdown = ({ target }) => {
    began = target === layer;
  };
  layer.onclick = ({ target }) => {
    if (began && target === layer) close();
  };
}
