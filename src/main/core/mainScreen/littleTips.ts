import { Registry } from '../Registry.ts';

/** A kind of small tip on the main screen. Its feature posts `LITTLE_TIP_ADD` and `LITTLE_TIP_REMOVE` with a record. */
export interface LittleTipKind {
  readonly icon: string;
  /** Tells the records apart; without it the kind has one tip at most. */
  key?(record: never): number | string;
  open(record: never): void;
  /** The tip stays on the screen when it is tapped. */
  readonly stays?: boolean;
}

/** For features: `littleTipKinds.add(18, { icon, key: (invitation: Invitation) => invitation.holderId, open })`. */
export const littleTipKinds = new Registry<number, LittleTipKind>('Kind of small tip');
