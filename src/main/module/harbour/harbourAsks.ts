import { questions } from '#core/questions';

/** The ship that waits for its repair in the treasure bay. */
export interface BoatTask {
  readonly isStarted: boolean;
  /** When the repair is done, by the server's clock. */
  readonly recordTime: number;
}

/** What the harbour wants to know of the plays that have a building in it. */
export const harbourAsks = {
  /** Whether the guild war is fought between servers at present. */
  isCrossWar: (): boolean => false,
  /** Asks the server for the record of the cross-server ladder. */
  askLadder: (): void => {},
  /** 1 while the season of the cross-server ladder runs. */
  ladderState: (): number => 1,
  bayIsOpen: (): boolean => false,
  /** The repair of the ship in the treasure bay; `null` once it is complete. */
  boatTask: (): BoatTask | null => null,
  crossBossSeason: (): boolean => false,
};

/** For features: `answerHarbour({ bayIsOpen: () => treasureBayModel.isOpen })`. */
export const answerHarbour = questions('harbour', harbourAsks);
