import type { FightAction } from '#protocol/scene';
import { Registry } from '#core/Registry';
import type { ViewClass } from '#core/views/ShowOpt';
import { userModel } from '#core/player/UserModel';
import type { FailSubView } from '../result/FailSubView.ts';
import type { ResultVo } from '../result/ResultVo.ts';
import type { WinSubView } from '../result/WinSubView.ts';

/** How the player leaves a play by the main screen's button. */
export interface PlayExit {
  /** Leaves without a question. If this returns false, the player is asked after all. */
  atOnce?(): boolean;
  /** The question that the player has to confirm. */
  question?(): string;
  /** Leaves, in place of the usual request. */
  leave?(): void;
}

/** All that a play does in its own way, in the order in which it happens. Missing members mean the usual way. */
export interface PlayRecord {
  /** Lies over the field while the play lasts. One that waits for a message is opened by `runningPlay.show`. */
  readonly display?: ViewClass;
  /** The play has begun. Its timers and listeners take `runningPlay` as their owner. */
  enter?(): void;

  /** The goddesses who go with the hero in this play, in place of his team. */
  companions?(): readonly number[];

  /** The replay waits until `start` is called, such as after a dialog. */
  beforeReport?(start: () => void): void;
  /** The name over the defenders of a report, in place of their own. */
  defenderName?(): string;
  /** Whether this level has a boss, in plays where only some have one. */
  isBossLevel?(): boolean;
  /** In a match of goddesses a further team of this player comes into the fight. */
  teamEnters?(playerId: number): void;
  /** An action, before it is shown: for meters of damage. */
  actionPlayed?(action: FightAction): void;
  /**
   * Tells the server that the player has seen the fight. `result` 0 is a victory; `isSkip` is true if he only saw the
   * splash.
   */
  reportEnd?(result: number, reportId: number, isSkip: boolean): void;

  /**
   * Milliseconds for which the result waits while the player uses another screen. After a victory he then leaves the
   * play without seeing it. Without a limit, the result waits until he has closed the screen.
   */
  readonly resultWaits?: number;
  readonly winPage?: ViewClass<WinSubView>;
  readonly failPage?: ViewClass<FailSubView>;
  /** The level that was just passed, for pages that name it. */
  level?(): number;
  /** For pages that offer to go on: asks for the next fight. After false the player leaves. */
  readonly goOn?: (result: ResultVo) => boolean | void;
  /** False when there is no next fight, such as after the last floor: the page then has the usual claim button. */
  hasNext?(): boolean;
  /** What the close of a result does, in place of leaving. */
  afterWin?(result: ResultVo): void;
  afterLoss?(result: ResultVo): void;
  /** The module that opens again once a result has led the player out. */
  backTo?(result: ResultVo): number | undefined;

  readonly exit?: PlayExit;
  /** The play is over, whatever has ended it. */
  end?(): void;
}

/** For features: `playRecords.add(Play.petIsland, { display: PetislandFightView, winPage: WinPetislandView })`. */
export const playRecords = new Registry<number, PlayRecord>('Play');

const USUAL: PlayRecord = {};

export const playOf = (playType = userModel.playsType): PlayRecord => playRecords.get(playType) ?? USUAL;
