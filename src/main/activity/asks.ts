import { questions } from '#core/questions';

/** What activities want to know of features, with the answers that hold while those are missing. */
export const activityAsks = {
  /** The player's guild. */
  guild: (): { readonly level: number; readonly memberCount: number } | undefined => undefined,
};

export const answerActivity = questions('activity', activityAsks);
