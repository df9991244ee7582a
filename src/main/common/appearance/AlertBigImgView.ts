/*
 * Queues showcases and presents them one at a time. `show` turns a kind and its options into a
 * showcase and puts both in the shared `waiting` list. `showNext` opens the view only while none
 * is on the stage, and runs again when a view has closed. Opening first clears what an earlier
 * showcase left, then sets the texts, starts the entrance, adds the body and starts the countdown.
 * The button, a tap beside the figure and the end of the countdown all close the view.
 */
import { Module } from '#core/jumps/modules';
import { type DisplayObject, type Img, Tween, type TouchEvent } from '#engine';
import { app, CDUtil, ColorUtil, DbCreateItem, MovieClip, netSender, soundMgr } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { GODDESS_STILL } from '../goddess/portraits.ts';
import { figures } from './figures.ts';
import { type Showcase, type ShowcaseOpt, showcases } from './showcases.ts';

const SECONDS = 10;
/**
 * Milliseconds for one full turn of the circle. `BURST` is in milliseconds, too, while `SECONDS`
 * feeds the countdown in seconds.
 */
const TURN = 24_000;
const BURST = 360;
const RISE = 70;
const FIGURE_SCALE = 2;
const VOICE = 1;

/** Presents a new goddess, fashion, title or pet over the whole screen: `AlertBigImgView.show(kind, options)`. */
export class AlertBigImgView extends View('AlertBigImgSkin') {
  override anima = 0;
  private opt: ShowcaseOpt = { data: 0 };
  private shown: Showcase = { title: '' };
  /**
   * Owned by this view: `clear` disposes of it, and it stays null for showcases without a
   * skeleton.
   */
  private dragon: DbCreateItem | null = null;
  /** The parts that rise out of the circle, with their final `y`. */
  private homes: (readonly [part: DisplayObject, y: number])[] = [];

  /** Showcases that wait until the present one has closed. */
  private static readonly waiting: [ShowcaseOpt, Showcase][] = [];

  static show(kind: number, opt: ShowcaseOpt): void {
    const shown = showcases.get(kind)?.(opt);
    if (!shown) return console.warn(`There is nothing to show of kind ${kind}`);
    this.waiting.push([opt, shown]);
    this.showNext();
  }
  private static showNext(): void {
    // An entry is only taken from the list when it can be shown at once. While a view is on the
    // stage the list stays untouched, and the closing of that view fetches the entry.
    const params = ui.getViewByName(AlertBigImgView)?.stage ? undefined : this.waiting.shift();
    if (!params) return;
    const view = ui.popup(AlertBigImgView, { params, hideCloseImg: true });
    void view.waitClose().then(() => this.showNext());
  }

  /** The layout's rectangles only mark areas: they become masks and are hidden. */
  override onCreate(): void {
    const { comp_mask: area, grp_touchArea, com_god, grp_mc } = this;
    // The resting places are noted before `appear` moves the parts. Read later, a `y` could
    // already include the offset of `RISE`.
    this.homes = [com_god, grp_mc].map((part) => [part, part.y]);
    const { x, y, width, height } = area;
    // A mask is given relative to its part, so the part's position is subtracted: an area at x 100
    // and a part at x 120 give -20.
    grp_mc.mask = { x: x - grp_mc.x, y: y - grp_mc.y, width, height };
    // The skeleton gets 15 more on each side than the area, and the full height of the stage, so
    // that only its sides are cut.
    com_god.mask = {
      x: x - com_god.x - 15,
      y: -app.stageHeight / 2,
      width: width + 30,
      height: app.stageHeight,
    };
    area.removeSelf();
    grp_touchArea.visible = false;
  }

  /**
   * Without arguments the view draws its current showcase again.
   */
  override onOpen(opt: ShowcaseOpt = this.opt, shown: Showcase = this.shown): void {
    this.clear();
    this.opt = opt;
    this.shown = shown;
    const { name, quality = 5, button, link, title, picture } = shown;
    this.icon_title.source = title;
    this.lblName.text = name;
    // Without a name the label's whole parent disappears, not just the text.
    this.lblName.parent!.visible = !!name;
    this.lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
    this.img_center.source = picture ?? null;
    this.btnGo.visible = !!link;
    this.btnGo.label = button ?? '';
    this.btnGo.clk(this.handleBtnClick, this);
    this.clk(this.handleCheckClose, this);
    this.appear();
    this.showBody();
    this.updateTime();
  }

  /** The circle opens and turns, and the figure rises out of it. */
  private appear(): void {
    const { imgCircle } = this;
    imgCircle.scale = 0.3;
    imgCircle.alpha = 0;
    imgCircle.rotation = 0;
    Tween.get<Img>(imgCircle).to({ scale: 1 }, BURST, 'backOut');
    Tween.get<Img>(imgCircle).to({ alpha: 1 }, BURST / 2);
    // The endless turn is a tween of its own beside the two short ones, so it goes on until
    // `clear` removes it.
    Tween.get<Img>(imgCircle, { loop: true }).to({ rotation: 360 }, TURN);
    // Each part waits 120 ms, then fades in within 70 ms while it rises for 360 ms. A part whose
    // home is y 400 starts at 470.
    for (const [part, y] of this.homes) {
      // A body consists of overlapping pieces, which would show through in a slow fade.
      Object.assign(part, { alpha: 0, y: y + RISE });
      Tween.get(part)
        .wait(BURST / 3)
        .to({ alpha: 1 }, 70);
      Tween.get(part)
        .wait(BURST / 3)
        .to({ y }, BURST, 'backOut');
    }
  }

  /**
   * Only one kind of body is drawn: a skeleton goes before a clip, and a clip before a figure.
   * With none of them only the pictures and texts remain.
   */
  private showBody(): void {
    const { grp_mc, com_god } = this;
    const { look, clip } = this.shown;
    const { skeletonRes, img } = this.opt;
    if (skeletonRes) {
      this.dragon = DbCreateItem.get(skeletonRes, { notSupportUseImg: !!img, imgPos: GODDESS_STILL });
      com_god.addChild(this.dragon);
    } else if (clip) {
      MovieClip.addDisplayMc(grp_mc, { url: clip, pos: { x: 0, y: 0 } }, true);
    } else if (look) {
      grp_mc.scale = FIGURE_SCALE;
      figures.painter?.show(look, grp_mc, false, userModel.sex);
    }
  }

  private updateTime(): void {
    CDUtil.ins.addTxt(this.lblTime, SECONDS, this.compEnd, this, '({0})');
  }
  private compEnd(): void {
    this.close();
  }

  /** A tap on the goddess makes her attack, a tap beside her closes the view. */
  private handleCheckClose({ stageX, stageY }: TouchEvent): void {
    if (this.grp_touchArea.hitTestPoint(stageX, stageY)) this.onClkDragon();
    else this.close();
  }
  private onClkDragon(): void {
    const { voice } = this.opt;
    // A voice is only played if the attack has really begun. The index stays within the list: with
    // three voices a random 0.7 gives 2.
    if (this.dragon?.playAttack() && voice?.length) {
      soundMgr.play(voice[Math.floor(Math.random() * voice.length)]!, VOICE);
    }
  }

  private handleBtnClick(event: TouchEvent): void {
    // The button lies within the view, which listens for taps as well. Without the stop, the same
    // tap could also reach `handleCheckClose`.
    event.stop();
    const { link = 0, titleId = 0 } = this.shown;
    this.close();
    // A new title is put on at once; there is no screen to open.
    if (link === Module.title) netSender.c_1604(titleId);
    else linkModel.doLinkTo(link);
  }

  /**
   * Undoes everything that `appear`, `showBody` and `updateTime` start. It runs both before a new
   * showcase and on destruction, so it must also work when nothing has been started.
   */
  private clear(): void {
    CDUtil.ins.remove(this.lblTime);
    Tween.removeTweens(this.imgCircle);
    for (const [part] of this.homes) Tween.removeTweens(part);
    this.dragon?.dispose();
    this.dragon = null;
    figures.painter?.rmv(this.grp_mc);
    MovieClip.addDisplayMc(this.grp_mc, null, false);
    // `showBody` enlarges this group for figures only, and a clip shown afterwards would otherwise
    // keep the double size.
    this.grp_mc.scale = 1;
  }
  override destroy(): void {
    this.clear();
  }
}
