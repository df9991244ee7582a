/*
 * Shows one number that rises, rests and fades, 1.8 seconds in all, then takes itself off the
 * layer and posts `Ev.CLOSE`. `HateEffectMgr` waits for that event to put the view back into its
 * pool, so `playTween` must set up everything anew.
 */
import { BitmapLabel, Container, Ev, Img, Tween } from '#engine';
import { app } from '#pub';
import { ui } from '#core/views/UIMgr';

const FONT = 'main_bjsh_fnt';
const RISE = { pixels: 80, ms: 400 };
const STAYS = 1000;
const FADE = 400;

/** A rise of the dragon's hate, floating up in the middle of the screen. */
export class HatveValueView extends Container {
  private readonly number = new BitmapLabel(FONT);

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
    const sign = new BitmapLabel(FONT, '+');
    this.addChild(Object.assign(new Img('hllx_txt_cbz_png'), { y: 5 }));
    this.addChild(Object.assign(sign, { x: 90, y: 2 }));
    this.addChild(Object.assign(this.number, { x: 117, y: 8, scale: 0.8 }));
  }

  /** Posts its close event when it is gone. */
  playTween(value: number): void {
    this.number.text = value;
    // A reused view has faded to 0 and would stay unseen.
    this.alpha = 1;
    this.x = app.stageWidth / 2 - 70;
    this.y = app.stageHeight / 2 - 60;
    ui.mainLayer.addChild(this);
    Tween.get<HatveValueView>(this)
      .to({ y: this.y - RISE.pixels }, RISE.ms, 'quadOut')
      .wait(STAYS)
      .to({ alpha: 0 }, FADE)
      .call(() => {
        // Off the layer first, so that listeners get a view that is free for reuse.
        this.removeSelf();
        this.post(Ev.CLOSE);
      });
  }
}
