import { Container, Img, Tween } from '#engine';
import { MovieClip, objPool } from '#pub';

const CLIP = { key: 'familyPk_eff_1', times: 2 };
const WORD = { x: 23, y: 13 };
const TIMES = { grow: 300, stay: 1800, fade: 300 };

/** A flag has been taken: a burst and a word, then it goes back to the pool. */
export class SgzdAttMc extends Container {
  private readonly word = new Img();

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
  }

  /** For the player's guild, or against it. */
  play(isOwn: boolean): void {
    const { word } = this;
    MovieClip.get().playAndAdd(CLIP.key, CLIP.times, null, this);
    word.source = isOwn ? 'cjzd_txt_fs_png' : 'cjzd_txt_jg_png';
    word.setAnchor(WORD.x, WORD.y);
    this.addChild(Object.assign(word, { ...WORD, scale: 0, alpha: 1 }));
    Tween.removeTweens(word);
    Tween.get(word)
      .to({ scale: 1 }, TIMES.grow)
      .wait(TIMES.stay)
      .to({ alpha: 0 }, TIMES.fade)
      .call(this.end, this);
  }
  private end(): void {
    const { word } = this;
    Tween.removeTweens(word);
    word.source = null;
    word.scale = word.alpha = 1;
    this.removeSelf();
    objPool.push(this);
  }
  onRecycle(): void {}
}
