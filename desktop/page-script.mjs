// The desktop shell as the page sees it. The server writes this function into the app's
// page, before every other script, together with the token of this run. It must use
// nothing from outside itself.

/** @param {string} token */
export function desktopPage(token) {
  const headers = { "x-kelvo-token": token };
  const events = new BroadcastChannel("kelvo-desktop");
  /** @type {Window | null} */
  let audience = null;

  async function save(name, content) {
    const request = fetch(`/save?name=${encodeURIComponent(name)}`, {
      method: "POST",
      headers,
      body: content,
    });
    const answer = await request.catch(() => {
      throw new Error("Kelvo đã dừng ở phía sau. Hãy đóng cửa sổ này và mở lại Kelvo.");
    });
    if (!answer.ok) throw new Error(await answer.text());
    return true;
  }

  /** The content of a base64 text. A long one is read in parts, between which the page goes on. */
  async function decode(base64) {
    const parts = [];
    for (let at = 0; at < base64.length; at += 4_000_000) {
      const text = atob(base64.slice(at, at + 4_000_000));
      const bytes = new Uint8Array(text.length);
      for (let i = 0; i < text.length; i++) bytes[i] = text.charCodeAt(i);
      parts.push(bytes);
      await new Promise((resolve) => setTimeout(resolve));
    }
    return new Blob(parts);
  }

  const commands = {
    async toggle_fullscreen() {
      if (document.fullscreenElement) await document.exitFullscreen();
      else await document.documentElement.requestFullscreen();
      return document.fullscreenElement !== null;
    },
    /** Opens the window in the turn of the press, or the browser would block it; then moves it if it may. */
    async open_audience() {
      audience = window.open(`${location.pathname}?audience=1`, "zv-audience", "popup,width=1280,height=800");
      if (!audience) throw new Error("the window was blocked");
      if (!screen.isExtended) return false;
      const details = await window.getScreenDetails().catch(() => null);
      const other = details?.screens.find((one) => one !== details.currentScreen);
      if (!other) return false;
      audience.moveTo(other.availLeft, other.availTop);
      audience.resizeTo(other.availWidth, other.availHeight);
      return true;
    },
    close_audience() {
      audience?.close();
      audience = null;
    },
    async save_pdf({ filename, dataBase64 }) {
      return save(filename, await decode(dataBase64.replace(/^data:[^,]*,/, "")));
    },
    open_external({ url }) {
      if (!/^https?:$/.test(new URL(url).protocol)) throw new Error("only web addresses can be opened");
      window.open(url, "_blank", "noopener,noreferrer");
    },
  };

  window.KelvoDesktop = {
    async invoke(command, args = {}) {
      if (!Object.hasOwn(commands, command)) throw new Error(`unknown command ${command}`);
      return commands[command](args);
    },
    emit(event, payload) {
      events.postMessage({ event, payload });
    },
    listen(event, handler) {
      const hear = ({ data }) => {
        if (data.event === event) handler(data.payload);
      };
      events.addEventListener("message", hear);
      return () => events.removeEventListener("message", hear);
    },
  };
  window.TavDesktopBridge = { saveKelvoFile: (name, text) => save(name, new Blob([text])) };

  // While this request is open, the launcher knows that a window is.
  fetch("/alive", { headers }).catch(() => undefined);
  // Without this the browser may clear the notebooks when the disk gets full.
  navigator.storage.persisted().then((kept) => kept || navigator.storage.persist());
}
