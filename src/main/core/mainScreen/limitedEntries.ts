import { Registry } from '../Registry.ts';

/** Limited plays without a popup at their door tell how one gets there: `limitedEntries.add(6, () => mazeModel.reqEnter())`. */
export const limitedEntries = new Registry<number, () => void>('Way to limited play');
