import { type DisplayObject, Tween } from '#engine';
import { observer } from '#pub';
import { getBuffCFG } from '#battle/skill/rows';
import { PLAY_CHANGED } from '#core/events';
import { config } from '#core/tables/config';
import type { Component } from '#core/views/Component';
import { View } from '#core/views/View';
import { noviceGoddessModel } from '#module/goddess/NoviceGoddessModel';

// Banners that pass over the field, and let the player go on with what he does.

function cover(view: Component): void {
  Object.assign(view, { left: 0, right: 0, top: 0, bottom: 0 });
  view.touchEnabled = view.touchChildren = false;
}
function fadeAway(view: Component, content: DisplayObject): void {
  Tween.get(content).to({ alpha: 0.5 }, 100).to({ alpha: 0 }, 500).call(view.close, view);
}
/** Gives a part the start values of its animation, and returns the tween for the rest. */
function from<T extends DisplayObject>(part: T, start: Partial<DisplayObject>): Tween<DisplayObject> {
  Tween.removeTweens(part);
  return Tween.get<DisplayObject>(Object.assign(part, start));
}

const BOSSES = [
  { icon: 'xsyd_bosscx_boss_png', word: 'xsyd_bosscx_sgyl_png', groundY: 240.76, wordY: 415.76 },
  { icon: 'xsyd_bosscx_boss2_png', word: 'xsyd_bosscx_sgnwzy_png', groundY: 334.76, wordY: 535.76 },
] as const;
const BOSS_WIDTH = 451;

/** Announces one of the two bosses of the newcomer's story. */
export class BossAlertView extends View('BossAlertSkin') {
  override anima = 0;

  override onOpen(isSecond?: unknown): void {
    const { icon, word, groundY, wordY } = BOSSES[isSecond ? 1 : 0];
    const { img_icon, img_world } = this;
    this.destroy();
    cover(this);
    img_icon.source = icon;
    img_world.source = word;
    from(img_icon, { right: -(img_icon.width || BOSS_WIDTH) }).to({ right: 0 }, 350);
    from(this.img_bg, { y: groundY, alpha: 0 }).to({ alpha: 0.8 }, 100).to({ alpha: 1 }, 150);
    from(img_world, { y: wordY, visible: false })
      .wait(100)
      .set({ visible: true })
      .wait(1500)
      .call(() => fadeAway(this, this.grp));
  }

  override destroy(): void {
    for (const part of [this.grp, this.img_icon, this.img_bg, this.img_world]) {
      Tween.removeTweens(part);
      part.alpha = 1;
    }
  }
}

/** Buffs with words of their own. */
const BUFF_IDS: readonly number[] = [91];
const USUAL_WORDS = 'mingyunvsheng,xsyd_sfjn_txt_mingyun0';

/** "icon,prefix": the pictures of the banner's icon and of its four words. */
function wordsOf(id: number, isBuff: boolean): string {
  const row = isBuff ? getBuffCFG(id) : config.skill?.get(id);
  const words = id ? row?.floatingWord : noviceGoddessModel.xinShouGodCfg?.bless;
  return String(words).includes(',') ? String(words) : USUAL_WORDS;
}

/** The four words of a goddess's skill or blessing. */
export class GodZhuFuView extends View('GodZhuFuSkin') {
  override anima = 0;
  private readonly words = [this.img_word0, this.img_word1, this.img_word2, this.img_word3];
  private isShowing = false;

  /** The tweens belong to the parts and not to the view, so a second opening doesn't end them. */
  override onOpen(id = 0, buffId = 0): void {
    observer.on(PLAY_CHANGED, () => this.close(), this);
    if (this.isShowing) return;
    this.isShowing = true;
    const isBuff = BUFF_IDS.includes(buffId);
    const [icon, prefix] = wordsOf(id, isBuff).split(',');
    cover(this);
    this.img_icon.source = `${icon}_png`;
    this.imgBuff.visible = isBuff;
    this.words.forEach((word, at) =>
      Object.assign(word, { source: `${prefix}${at + 1}_png`, alpha: 0, scale: 2 }),
    );
    from(this.grp, { left: -640, alpha: 1 }).to({ left: 0 }, 150);
    from(this.img_di, { left: -300 }).wait(80).to({ left: 119 }, 150).call(this.playWords, this);
  }

  private playWords(): void {
    const landings = this.words.map((word, at) =>
      Tween.get(word)
        .wait(100 * at)
        .to({ alpha: 0.4 }, 100)
        .to({ alpha: 1, scale: 1 }, 300, 'backOut'),
    );
    landings.at(-1)!.call(() => fadeAway(this, this.grp));
  }

  override destroy(): void {
    this.isShowing = false;
    for (const part of [this.grp, this.img_di, ...this.words]) Tween.removeTweens(part);
  }
}
