import { openNamed } from '#core/views/openNamed';

/** Lets the player watch a goddess cast her big skill, or another effect; a tap anywhere ends it. */
export function previewBigSkill(goddessId: number, effectId?: number, attire?: number): void {
  const params = [goddessId, effectId, undefined, attire];
  openNamed('YinLongAoeView', { params, closeOnStage: true, hideCloseImg: true, bgAlpha: 0.5 });
}
