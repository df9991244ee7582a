import { Ease, type EaseFn, type EaseName } from '#engine';

const FAMILIES = ['quad', 'cubic', 'quart', 'quint', 'sine', 'back', 'circ', 'bounce', 'elastic'] as const;
const FORMS = ['In', 'Out', 'InOut'] as const;
const kinds: readonly EaseName[] = FAMILIES.flatMap((family) =>
  FORMS.map((form) => `${family}${form}` as const),
);

/**
 * The easing that tables name by a number from 1 to 27, family by family. Any other number means a linear movement:
 * null.
 */
export const getEaseFunByType = (type: number): EaseFn | null => {
  const name = kinds[type - 1];
  return name ? Ease[name] : null;
};
