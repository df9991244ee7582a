import { EffectPlay } from '../EffectPlay.ts';
import { GroundRowPlug } from './GroundRowPlug.ts';

/** A row of marks along the caster's facing. */
export class EffectPlayToOneTargetGapPlug extends GroundRowPlug {}
EffectPlay.registerPlug(8, EffectPlayToOneTargetGapPlug);
