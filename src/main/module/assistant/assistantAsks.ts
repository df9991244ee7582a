import { questions } from '#core/questions';

/** A dungeon of the daily trials. */
export interface TrialDungeon {
  readonly id: number;
  readonly moduleId: number;
  /** Attempts left today. */
  readonly attempts: number;
  readonly record?:
    | { readonly fightTimes: number; readonly starProgress: number; readonly star: number }
    | undefined;
}

export interface AbyssBossFacts {
  readonly id: number;
  /** Its wait until it rises, and the share of its life that is left. */
  readonly cd: number;
  readonly rate: number;
  /** Whether the player may challenge it. */
  readonly isAllowed: boolean;
}

/** What the idle assistant wants to know of the plays that it enters. Until a play answers, it is never ready. */
export const assistantAsks = {
  /** All of them, in the order of their table. */
  trialDungeons: (): readonly TrialDungeon[] => [],
  /** Sweeps one of them once, or without an id all that were fought before. */
  sweepTrials: (_id?: number): void => {},

  arenaIsReady: (): boolean => false,
  enterArena: (): void => {},
  encounterIsReady: (): boolean => false,
  enterEncounter: (): void => {},
  crossLadderIsReady: (): boolean => false,
  guildTrialIsReady: (): boolean => false,
  enterGuildTrial: (): void => {},

  /** The enemy is in the city and can be fought; the other of each pair sets the play's `isAuto`. */
  cityAttackIsReady: (): boolean => false,
  setCityAttackAuto: (_isAuto: boolean): void => {},
  dragonIsReady: (): boolean => false,
  setDragonAuto: (_isAuto: boolean): void => {},

  /** The highest open layer, from 1. */
  abyssTopLayer: (): number => 0,
  abyssBosses: (_layer: number): readonly AbyssBossFacts[] => [],

  /** The player has a partner to go with; `isModest` who is content with the best rating. */
  coupleDungeonIsReady: (_isModest: boolean): boolean => false,

  escortIsReady: (): boolean => false,
  /** The quality of the dragon that would be escorted now. */
  dragonQuality: (): number => 0,
  startEscort: (): void => {},
};

/** For features: `answerAssistant({ arenaIsReady: () => ladderModel.times > 0, enterArena })`. */
export const answerAssistant = questions('assistant', assistantAsks);
