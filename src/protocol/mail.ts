import type { BonusData } from './item.ts';
import type { byte, int, long, text } from './wire.ts';

export interface MailInfo {
  id: long;
  /** The row of `mail` with the text. Without such a row, `title` and `message` are shown. */
  configId: int;
  title: text;
  message: text;
  /** The values for {0}, {1} ... in the row's text. */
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
    /** Claims the attachments of one mail. */
    c_1906(id: long): void;
    /** Claims the attachments of all mails. */
    c_1908(): void;
    /** Deletes mails. */
    c_1911(ids: long[]): void;
  }

  interface Answers {
    /** All mails, the newest first. */
    n_1903: { mails: MailInfo[] | null };
    /** Mails that are new, or that were read or claimed. */
    n_1905: { mails: MailInfo[] | null };
    /** Mails that were deleted. */
    n_1910: { ids: long[] };
  }
}
