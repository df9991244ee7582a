import { questions } from '#core/questions';
import { Registry } from '#core/Registry';

/** What the hero's screen asks other features, with default answers. */
export const roleAsks = {
  /** Called when the pieces that could be worn were updated: what can be recycled may have changed, too. */
  updateResloveRed: (): void => {},
};

/** For features: `answerRole({ updateResloveRed: () => legendModel.updateResloveRed() })`. */
export const answerRole = questions('role', roleAsks);

/** What features add to the hero's power, by their modules: `powerSources.add(Module.vows, () => 1200)`. */
export const powerSources = new Registry<number, () => number>('Power of module');
