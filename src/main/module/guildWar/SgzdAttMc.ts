import { Container, Img, Tween } from '#engine';
import { MovieClip, objPool } from '#pub';

const CLIP = { key: 'familyPk_eff_1', times: 2 };
const WORD = { x: 23, y: 13 };
const TIMES_MS = { grow: 300, stay: 1800, fade: 300 };

/** A burst and a word on the small map when a flag gets another owner. Afterwards the effect returns to the pool. */
export class SgzdAttMc extends Container {
  private readonly word = new Img();

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
  }

  /** The word depends on whether the player's own guild has taken the flag. */
  play(isOwn: boolean): void {
    const { word } = this;
    MovieClip.get().playAndAdd(CLIP.key, CLIP.times, null, this);
    word.source = isOwn ? 'cjzd_txt_fs_png' : 'cjzd_txt_jg_png';
    word.setAnchor(WORD.x, WORD.y);
    this.addChild(Object.assign(word, { ...WORD, scale: 0, alpha: 1 }));
    Tween.removeTweens(word);
    Tween.get(word)
      .to({ scale: 1 }, TIMES_MS.grow)
      .wait(TIMES_MS.stay)
      .to({ alpha: 0 }, TIMES_MS.fade)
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
