import { openDB, type DBSchema, type IDBPDatabase } from 'idb';

/** One file as it was downloaded. */
export interface FileRecord {
  /** Root and address of the file, the content's hash included. */
  id: string;
  data: ArrayBuffer | string;
  /** The full address that it was loaded from. A load with another address ignores the record. */
  ver: string;
}

interface Schema extends DBSchema {
  files: { key: string; value: FileRecord & { file: string }; indexes: { file: string } };
}

/** How long to wait for the browser to open the database or to find a record. */
const PATIENCE_MS = 2000;

const orNothing = <T>(wait: Promise<T>): Promise<T | undefined> =>
  Promise.race([
    wait.catch(() => undefined),
    new Promise<undefined>((resolve) => {
      setTimeout(resolve, PATIENCE_MS);
    }),
  ]);

/** The address without its hashes: the same for every version of a file. */
const plainName = (id: string): string => id.replace(/_(?:\d+_)?[0-9a-f]{8}(?=[./])/g, '');

/** The browser's database of downloaded files. Without one everything is downloaded. */
export class DBUtils {
  static db: IDBPDatabase<Schema> | null = null;
  private static opening?: Promise<unknown>;

  /** Resolves when the database is open, or when it can't be opened. */
  static ready(): Promise<unknown> {
    return (this.opening ??= orNothing(this.open()));
  }

  private static async open(): Promise<void> {
    if (typeof indexedDB === 'undefined') return;
    this.db = await openDB<Schema>('zev', 1, {
      upgrade: (db) => db.createObjectStore('files', { keyPath: 'id' }).createIndex('file', 'file'),
      // Called when another page wants to delete or upgrade the database. That waits until this page has closed it.
      blocking: () => this.close(),
      terminated: () => this.close(),
    });
  }

  private static close(): void {
    this.db?.close();
    this.db = null;
  }

  /** Calls back once, with the record or with nothing. */
  static get(id: string, callback: (record?: FileRecord) => void): void {
    void orNothing(this.db ? this.db.get('files', id) : Promise.resolve(undefined)).then(callback);
  }

  /** Stores a record in place of the older versions of the same file. */
  static add(record: FileRecord): void {
    void this.store(record).catch(() => {
      // A full disk only means that the file is downloaded again next time.
    });
  }

  /** Deletes all files, so that they are downloaded again. */
  static clear(): Promise<unknown> {
    return orNothing(this.db ? this.db.clear('files') : Promise.resolve());
  }

  private static async store(record: FileRecord): Promise<void> {
    if (!this.db) return;
    const file = plainName(record.id);
    const { store, done } = this.db.transaction('files', 'readwrite');
    const old = await store.index('file').getAllKeys(file);
    await Promise.all([
      ...old.filter((id) => id !== record.id).map((id) => store.delete(id)),
      store.put({ ...record, file }),
      done,
    ]);
  }
}
