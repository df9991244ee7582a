/*
 * Plays a timed healing scene: a ring fills while three letters hop, and a figure acts where
 * `DbCreateItem` is supported. The end of the ring stops the letters and hides their group. It
 * closes the view only if there is no figure; otherwise the figure's ATTACK_ENDED does that.
 */
import { Tween } from '#engine';
import { ATTACK_ENDED, DbCreateItem, loopMgr } from '#pub';
import { View } from '#core/views/View';
import { Ring } from './Ring.ts';

const STEP_TIME = 60;
/**
 * In milliseconds, but for the height. One hop cycle takes 600 + 100 + 100 = 800, and the letters
 * start at 0, 120 and 240, so they rise as a wave.
 */
const JUMP = { apart: 120, rest: 600, height: 15, time: 100 } as const;

/** The goddess heals the hero. */
export class GodZhiLiaoView extends View('GodZhiLiaoSkin') {
  private readonly ring = new Ring(this.img_line);
  private readonly letters = [this.lbl_txt1, this.lbl_txt2, this.lbl_txt3];
  private figure: DbCreateItem | null = null;

  override onOpen(): void {
    // Ends what an earlier opening may have left, so that a second figure doesn't join the first.
    this.destroy();
    this.comp_god.alpha = 1;
    this.grp_zhiliao.visible = true;
    this.ring.start(STEP_TIME, () => this.ringEnded());
    this.letters.forEach((letter, at) => {
      const jump = (): unknown =>
        Tween.get(letter, { loop: true })
          .wait(JUMP.rest)
          .to({ y: -JUMP.height }, JUMP.time)
          .to({ y: 0 }, JUMP.time);
      loopMgr.once(jump, this, at * JUMP.apart);
    });
    if (!DbCreateItem.isSupport) return;
    this.figure = this.comp_god.addChild(DbCreateItem.get('heal'));
    this.figure.on(ATTACK_ENDED, () => this.close(), this);
  }

  private ringEnded(): void {
    this.stopLetters();
    this.grp_zhiliao.visible = false;
    if (!this.figure) this.close();
  }
  private stopLetters(): void {
    for (const letter of this.letters) {
      Tween.removeTweens(letter);
      letter.y = 0;
    }
  }

  override destroy(): void {
    this.stopLetters();
    this.ring.stop();
    this.figure?.removeSelf();
    this.figure?.dispose();
    this.figure = null;
  }
}
