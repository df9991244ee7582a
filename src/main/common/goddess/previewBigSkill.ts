import { openNamed } from '#core/views/openNamed';

/** Lets the player watch a goddess cast her big skill, or another effect; a tap anywhere ends it. */
export function previewBigSkill(goddessId: number, effectId?: number, attire?: number): void {
  openNamed('YinLongAoeView', {
    params: [goddessId, effectId, undefined, attire],
    closeOnStage: true,
    hideCloseImg: true,
    bgAlpha: 0.5,
  });
}
