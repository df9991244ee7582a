/*
 * Plays one effect on a copy of the hero and closes the view 200 after the effect reports its end.
 */
import { FunctionVO, loopMgr } from '#pub';
import { View } from '#core/views/View';
import { DemoStage } from '#scene/demo/DemoStage';
import { EffectPlay } from '#scene/effect/EffectPlay';
import { PlayType } from '#scene/effect/placing';

const AFTERGLOW = 200;

/** A copy of the hero shows an effect; then the view closes by itself. */
export class PreSkillFullScreenView extends View('PreSkillFullScreenSkin') {
  private readonly demo = new DemoStage(this.group_role);
  private playId = 0;

  override onOpen(effectId: number, dir?: number): void {
    // Removes the former effect and hero first, so that opening the view again doesn't put a
    // second copy beside them.
    this.destroy();
    const closeSoon = (): void => loopMgr.once(() => this.close(), this, AFTERGLOW);
    const hero = this.demo.addHero({ x: 0, y: 0 }, dir);
    // Without a hero no effect will report its end, so the closing timer starts at once.
    if (!hero) return closeSoon();
    hero.changeAct('act1');
    this.playId = EffectPlay.play(effectId, hero, [hero], PlayType.screen, FunctionVO.create(closeSoon));
  }
  override destroy(): void {
    EffectPlay.destroy(this.playId);
    this.demo.clear();
  }
}
