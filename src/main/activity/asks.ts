import { questions } from '#core/questions';

/** Questions that features answer with `answerActivity`, with the answers for a build without those features. */
export const activityAsks = {
  /** The player's guild. */
  guild: (): { readonly level: number; readonly memberCount: number } | undefined => undefined,
};

export const answerActivity = questions('activity', activityAsks);
