/**
 * The on-device database: texts under text keys. Notebooks, their covers and the
 * library's index all live in its one store.
 *
 * One connection stays open, and a write starts and commits in the turn in which it
 * was asked for: that is what lets the last strokes reach the disk when the page is
 * going away and no later turn will come.
 */
const DATABASE = "kelvo-boards";
const STORE = "kv";

let connection: IDBDatabase | undefined;
let connecting: Promise<IDBDatabase> | undefined;

function forget(db: IDBDatabase): void {
  if (connection === db) connection = undefined;
}

function connect(): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const request = indexedDB.open(DATABASE, 1);
    request.onupgradeneeded = () => request.result.createObjectStore(STORE);
    request.onerror = () => reject(request.error);
    request.onsuccess = () => {
      const db = request.result;
      db.onversionchange = () => {
        db.close();
        forget(db);
      };
      db.onclose = () => forget(db);
      connection = db;
      resolve(db);
    };
  });
}

function open(): Promise<IDBDatabase> {
  if (connection) return Promise.resolve(connection);
  connecting ??= connect().finally(() => {
    connecting = undefined;
  });
  return connecting;
}

/**
 * What is written counts as written when it is on the disk. Otherwise a power cut can take the
 * text of a whole notebook, for the browser keeps large texts in files of their own.
 */
const transact = (db: IDBDatabase, mode: IDBTransactionMode): IDBTransaction =>
  db.transaction(STORE, mode, { durability: "strict" });

/** Begins a transaction at once when the connection stands, else as soon as it does. */
function begin(mode: IDBTransactionMode): IDBTransaction | Promise<IDBTransaction> {
  if (connection) {
    try {
      return transact(connection, mode);
    } catch {
      // The browser has closed it meanwhile.
      connection = undefined;
    }
  }
  return open().then((db) => transact(db, mode));
}

function read<T>(transaction: IDBTransaction, ask: (store: IDBObjectStore) => IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    const request = ask(transaction.objectStore(STORE));
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
    transaction.onabort = () => reject(transaction.error);
  });
}

function write(transaction: IDBTransaction, key: string, text: string): Promise<void> {
  return new Promise((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error);
    transaction.objectStore(STORE).put(text, key);
    transaction.commit();
  });
}

export const localDB = {
  open,
  /** The text, or null when there is none; a failed read rejects. */
  async get(key: string): Promise<string | null> {
    const value: unknown = await read(await begin("readonly"), (store) => store.get(key));
    return typeof value === "string" ? value : null;
  },
  async keys(): Promise<string[]> {
    const keys = await read(await begin("readonly"), (store) => store.getAllKeys());
    return keys.filter((key) => typeof key === "string");
  },
  /** Done when the text is committed. Writes to one key land in the order of their calls. */
  set(key: string, text: string): Promise<void> {
    const transaction = begin("readwrite");
    return transaction instanceof Promise
      ? transaction.then((started) => write(started, key, text))
      : write(transaction, key, text);
  },
};

/** What the savers need of a database; a map can stand in for it. */
export type TextStore = Pick<typeof localDB, "get" | "keys" | "set">;

/** The store in use; tests put a map here. */
export const storage: { db: TextStore } = { db: localDB };

/** Reads a text, and once more when that fails: a connection may have died in the background. */
export const readStored = (key: string): Promise<string | null> =>
  storage.db.get(key).catch(() => storage.db.get(key));

export const oldKey = (key: string): string => `${key}:old`;
/** Here stands the mark of the state that is stored under the key. */
export const markKey = (key: string): string => `${key}:mark`;

/** Copies the text under a key to the key beside it; an empty text needs no copy. */
export async function keepOldText(key: string): Promise<void> {
  const text = await storage.db.get(key);
  if (text) await storage.db.set(oldKey(key), text);
}
