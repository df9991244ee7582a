import type { Row } from '#core/tables/Table';

/** A notice of the server: a text of the table and what stands in its placeholders. */
export interface NoticeInfo {
  readonly noticeId: number;
  readonly ids?: readonly unknown[] | null;
  readonly replaces?: readonly string[] | null;
}
/** A notice comes as a line of the chat. */
export interface NoticeMsg {
  readonly chatId: number;
  readonly channel: number;
  readonly chat?: unknown;
  readonly notice?: NoticeInfo | null;
}

declare module '#core/tables/config' {
  interface SysMsgRow extends Row {
    /** Play type: the notice concerns only those who are in that play. */
    readonly sence?: number;
  }
}

/** Kinds of notices, by `type` of their rows. */
export const NoticeType = { marquee: 2, centre: 6, play: 9 } as const;
