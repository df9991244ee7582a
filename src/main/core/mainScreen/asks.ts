import { questions } from '../questions.ts';

/** The step of the main quest that the player is at. */
export interface QuestStep {
  getDes(): string;
  /** A large count is a text, such as "1.2万". */
  getProgress(): number | string;
  getTotal(): number | string;
}

/** The stage that the hero fights in while the player is idle. */
export interface StageFacts {
  /** The stage's number, from 1 on. */
  readonly number: number;
  /** Enemies defeated, and how many it takes until the boss can be challenged. */
  readonly progress: number;
  readonly total: number;
  readonly isAuto: boolean;
  /** The stage's bonus skill, 0 without one, and the energy that it has gathered, up to 5. */
  readonly skillLevel: number;
  readonly energy: number;
}

/** A line of the chat strip: what a player said, or a notice of the system. */
export interface ChatLine {
  readonly chatId: number;
  readonly channel: number;
  readonly chat?: { readonly msg: string; readonly senderName: string } | null;
  readonly notice?: ChatNotice | null;
}
export interface ChatNotice {
  readonly noticeId: number;
  readonly ids?: readonly number[] | null;
  readonly replaces?: readonly string[] | null;
}

/** A play that opens for some time only. */
export interface LimitedPlay {
  readonly type: number;
  /** Kind of play; with the type it names the banner's picture. */
  readonly play: number;
  readonly isOpen: boolean;
  /** Seconds until the play opens, or until it ends. */
  readonly leftTm: number;
}

/** The questions that the main screen asks features, with the default answers. */
export const mainAsks = {
  quest: (): QuestStep | null => null,
  doQuest: (): void => {},
  /** Whether the main quest is complete. */
  questsEnded: (): boolean => true,

  stage: (): StageFacts | null => null,
  toggleAuto: (): void => {},
  /** The experience that an idle hour in the present stage gives. */
  hourlyExp: (): number => 0,

  /** Number of places for goddesses in the team. */
  goddessSlots: (): number => 3,
  slotIsOpen: (_slot: number): boolean => false,
  /** Returns a function that shows the marriage's effect; `null` for unmarried players. */
  wedBuff: (): (() => void) | null => null,
  /** The goddess on the bottom bar's button: a picture, "" for the usual one. */
  shownGoddess: (): string => '',
  /** The head that the player has chosen. */
  head: (): number => 6,

  /** All lines of the chat, the newest last. */
  chatLines: (): readonly ChatLine[] => [],
  noticeText: (_notice: ChatNotice): string => '',

  /** The hero is on the world map of the abyss. */
  isInAbyss: (): boolean => false,
  /** The enemy who attacks the main city: where he stands, and his unit. */
  cityBoss: (): { readonly x: number; readonly y: number; readonly onlyId: number } | null => null,
  /** The black dragon's unit in the main city, 0 while there is none. */
  dragonId: (): number => 0,
  limitedPlays: (): readonly LimitedPlay[] => [],
  /** Whether a guide points at something. The parts in the middle of the screen then make room. */
  isGuiding: (): boolean => false,
};

/** Features answer when they load: `answerMain({ quest: () => taskModel.step })`. */
export const answerMain = questions('main', mainAsks);
