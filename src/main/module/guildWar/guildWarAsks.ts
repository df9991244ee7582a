import { questions } from '#core/questions';

/** The state of the activity that announces the first war. */
export interface WarPreview {
  /** When the first war starts, by the server's clock; 0 while it isn't known. */
  readonly startTime: number;
  readonly isEnd: boolean;
  readonly isShown: boolean;
  readonly isRed: boolean;
}

/** Questions of the guild war to other features, with the answers that hold while those features are missing. */
export const guildWarAsks = {
  preview: (): WarPreview => ({ startTime: 0, isEnd: true, isShown: false, isRed: false }),
};

export const answerGuildWar = questions('guildWar', guildWarAsks);
