import { Registry } from '../Registry.ts';

/** How the player leaves a play. */
export interface PlayExit {
  /** Leaves without a question; false where one has to be asked after all. */
  atOnce?(): boolean;
  /** What is asked. */
  question?(): string;
  /** Leaves, in place of the usual request. */
  leave?(): void;
}

/** For features: `playExits.add(Play.teamDungeon, { leave: () => teamFbModel.leaveRoom() })`. */
export const playExits = new Registry<number, PlayExit>('Exit of play');
