import type { DisplayObject } from '#engine';
import { questions } from '#core/questions';

/** What the bosses want to know of other features, with the answer that holds while they are missing. */
export const bossAsks = {
  /** The black dragon or the boss of the city attack stands in the city. */
  cityIsAttacked: (): boolean => false,
  /** What the abyss shows beside the boss button while no world boss has risen; post `BUTTONS_CHANGED` for it. */
  abyssPrompt: (): DisplayObject | null => null,
  /** Opens the activity about world bosses; nothing while none runs. */
  bossActivity: (): (() => void) | null => null,
};

/** For features: `answerBoss({ cityIsAttacked: () => !!bDragonModel.bossId })`. */
export const answerBoss = questions('boss', bossAsks);
