import { questions } from '#core/questions';

/** What the newcomer's screens want of other features. */
export const noviceAsks = {
  /** Fetches the comments of a theme, for a screen that is about to show them. */
  loadComments: (_theme: number): void => {},
};

export const answerNovice = questions('novice', noviceAsks);
