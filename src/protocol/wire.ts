import type { NetVO } from '../pub/net/NetVO.ts';

/*
 * Messages are declared as types, one file a feature, and this is all there is to write:
 *
 *   import type { int, long, text } from './wire.ts';
 *
 *   export interface MailInfo { id: long; title: text; items: BonusData[] | null }
 *
 *   declare module './wire.ts' {
 *     interface Requests { c_6002(mailId: long, read: byte): void }
 *     interface Answers { n_6001: { mails: MailInfo[] | null; total: int } }
 *   }
 *
 * Within `declare module` the kinds below need no import. A file that has nothing else begins with `export {}`.
 *
 * From there come `netSender.c_6002(...)`, whose arguments are the fields in the order on the wire, the argument
 * type of a handler, `n_6001(msg: Msg<6001>)`, and the message layout file (see layoutFile.ts).
 *
 * A field is one of the kinds below, a list of one (`int[]`), or a record: an exported interface, whose name is the
 * record type's name for client and server. Records and lists of them can be missing: `X | null`, `X[] | null`.
 */

/** 8 bits, -128 to 127. */
export type byte = number;
/** 16 bits. */
export type short = number;
/** 32 bits. */
export type int = number;
/** 64 bits: times, amounts, ids. An id beyond 2^53 arrives as text: hand it back as it came, don't reckon with it. */
export type long = number;
export type text = string;

/** What the client sends. Features add their own. */
// oxlint-disable-next-line typescript/no-empty-object-type
export interface Requests {}

/** What the server sends. Features add their own. */
// oxlint-disable-next-line typescript/no-empty-object-type
export interface Answers {}

/** The message that a handler `n_<id>` gets. */
export type Msg<Id extends number> = `n_${Id}` extends keyof Answers ? Answers[`n_${Id}`] & NetVO : never;
