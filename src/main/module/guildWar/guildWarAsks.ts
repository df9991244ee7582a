import { questions } from '#core/questions';

/** The activity that leads up to the first war. */
export interface WarPreview {
  /** When that war starts, by the server's clock; 0 while it isn't known. */
  readonly startTime: number;
  readonly isEnd: boolean;
  readonly isShown: boolean;
  readonly isRed: boolean;
}

/** What the guild war wants to know of other features, with the answer that holds while they are missing. */
export const guildWarAsks = {
  preview: (): WarPreview => ({ startTime: 0, isEnd: true, isShown: false, isRed: false }),
};

export const answerGuildWar = questions('guildWar', guildWarAsks);
