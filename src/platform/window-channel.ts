/**
 * Messages between the windows of the app: over the event channel of the desktop shell, else
 * over a broadcast channel, which joins all windows of the same origin.
 */
export interface WindowChannel<Message> {
  /** What can't be sent is dropped. */
  send(message: Message): void;
  close(): void;
}

/** `hear` gets the messages of the other windows. */
export function openWindowChannel<Message>(
  name: string,
  hear: (message: Message) => void,
): WindowChannel<Message> {
  const shell = window.KelvoDesktop;
  if (shell?.emit && shell.listen) {
    const emit = shell.emit.bind(shell);
    const close = shell.listen(name, (payload) => hear(payload as Message));
    return { send: dropping((message) => emit(name, message)), close };
  }
  const channel = new BroadcastChannel(name);
  channel.onmessage = ({ data }: MessageEvent<Message>) => hear(data);
  return { send: dropping((message) => channel.postMessage(message)), close: () => channel.close() };
}

const dropping =
  <Message>(send: (message: Message) => void) =>
  (message: Message): void => {
    try {
      send(message);
    } catch {
      // The other window learns of it with the next message.
    }
  };
