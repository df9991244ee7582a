import type { BonusData } from './item.ts';
import type { byte, int, long, text } from './wire.ts';

export interface MailInfo {
  id: long;
  /** Row of the table `mail`; 0 or one that isn't there for a mail with a text of its own. */
  configId: int;
  title: text;
  message: text;
  /** What stands for {0}, {1} ... in the row's text. */
  replace: text[];
  time: long;
  /** 1: read. */
  readType: byte;
  /** 1: the attachments have been claimed. */
  isGet: byte;
  /** Attachments. */
  fj: BonusData[] | null;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for all mails. */
    c_1902(): void;
    /** The player reads a mail. */
    c_1904(id: long): void;
    /** Claims the attachments of one mail, or of all. */
    c_1906(id: long): void;
    c_1908(): void;
    c_1911(ids: long[]): void;
  }

  interface Answers {
    /** All mails, the newest first. */
    n_1903: { mails: MailInfo[] | null };
    /** Mails that are new, or that were read or claimed. */
    n_1905: { mails: MailInfo[] | null };
    /** Mails that are gone. */
    n_1910: { ids: long[] };
  }
}
