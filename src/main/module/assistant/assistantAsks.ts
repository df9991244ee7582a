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
  /** The time until the boss rises. */
  readonly cd: number;
  /** The share of its life that is left. */
  readonly rate: number;
  /** Whether the player may challenge the boss. */
  readonly isAllowed: boolean;
}

/** What the idle assistant wants to know of the plays that it enters. Until a play answers, it is never ready. */
export const assistantAsks = {
  /** All dungeons of the daily trials, in the order of their table. */
  trialDungeons: (): readonly TrialDungeon[] => [],
  /** Sweeps one dungeon once, or without an id all dungeons that the player has fought in before. */
  sweepTrials: (_id?: number): void => {},
  /** Whether the sweep of all dungeons would also use up the couple's tickets. */
  sweepTakesTickets: (): boolean => false,

  arenaIsReady: (): boolean => false,
  enterArena: (): void => {},
  encounterIsReady: (): boolean => false,
  enterEncounter: (): void => {},
  crossLadderIsReady: (): boolean => false,
  guildTrialIsReady: (): boolean => false,
  enterGuildTrial: (): void => {},

  /** Whether the boss who attacks the city is there and can be fought. */
  cityAttackIsReady: (): boolean => false,
  /** Switches the automatic mode of that fight. */
  setCityAttackAuto: (_isAuto: boolean): void => {},
  /** Whether the black dragon is in the city and can be fought. */
  dragonIsReady: (): boolean => false,
  setDragonAuto: (_isAuto: boolean): void => {},
  /** Whether the hero is fighting one of these two bosses. */
  fightsInCity: (): boolean => false,

  /** The highest layer of the abyss that is open to the player, from 1. */
  abyssTopLayer: (): number => 0,
  abyssBosses: (_layer: number): readonly AbyssBossFacts[] => [],

  /** Whether the couple's dungeon can be entered. With `isModest`, no more once the player has the best rating. */
  coupleDungeonIsReady: (_isModest: boolean): boolean => false,

  escortIsReady: (): boolean => false,
  /** The quality of the dragon that would be escorted now. */
  dragonQuality: (): number => 0,
  startEscort: (): void => {},
};

/** For features: `answerAssistant({ arenaIsReady: () => ladderModel.times > 0, enterArena })`. */
export const answerAssistant = questions('assistant', assistantAsks);
