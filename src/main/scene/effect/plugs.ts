import { Registry } from '#core/Registry';
import type { BaseEffectPlug } from './BaseEffectPlug.ts';

/** The plugs by the ids that the effect table names; each class registers itself when it loads. */
export const plugs = new Registry<number, new () => BaseEffectPlug>('Effect plug');
