import { questions } from '#core/questions';
import { Registry } from '#core/Registry';

/** What the character's screen wants to know of features, with the answer that holds while they are missing. */
export const roleAsks = {
  /** What could be worn has been worked out again, and so what can be dismantled may have changed. */
  updateResloveRed: (): void => {},
};

/** For features: `answerRole({ updateResloveRed: () => legendModel.updateResloveRed() })`. */
export const answerRole = questions('role', roleAsks);

/** What features add to the hero's combat power, by their modules: `powerSources.add(Module.vows, () => 1200)`. */
export const powerSources = new Registry<number, () => number>('Power of module');
