/*
 * Fills a window with a chapter's pictures and texts, then either waits for a tap at once or first
 * plays an unveiling. The unveiling starts when the mask's picture is there or a time limit ends,
 * slides the mask across the content and then fades the words in. Closing can send shrinking
 * copies of the pictures to the point that `revealTarget` supplies, and destroying a new chapter's
 * window may lead on to the world map. Opening and destroying both go through `reset`, so no tween
 * of an earlier showing carries on.
 */
import { Module } from '#core/jumps/modules';
import { Container, type DisplayObject, Ev, Img, type Point, Tween } from '#engine';
import { app, loopMgr } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { PopupMaskContainer } from '#core/views/PopupMaskContainer';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { portModel } from './PortModel.ts';

const DIM = 0.8;
const MASK = { from: -841, to: -60 } as const;
const TITLE = { from: -238, to: -10 } as const;
/** The chapter shows after this time even if the mask's picture hasn't loaded. */
const LONGEST_WAIT_MS = 1500;
const PAUSE = 200;

/** Set by the world map while it is open: the place of the present chapter's flag on the stage. */
export const revealTarget: { find: (() => Point | undefined) | null } = { find: null };

/** Shows a chapter: a new one unveils itself, a locked one (`isStill`) is simply there. */
export class NewGkOpenView extends View('NewGkOpenSkin') {
  override anima = 0;
  private isStill = false;
  private fliesToMap = false;

  private get dimming(): PopupMaskContainer | null {
    return this.backPlane instanceof PopupMaskContainer ? this.backPlane : null;
  }
  /** The parts that come after the picture, each with the time that it takes to appear. */
  private get latecomers(): (readonly [DisplayObject, number])[] {
    return [
      [this.chapterGrp, 300],
      [this.fontBg, 200],
      [this.txtFont1, 300],
      [this.txtFont2, 300],
      [this.imgNext, 200],
    ];
  }

  override onOpen(chapterId?: number | null, isStill?: boolean | null, fliesToMap = false): void {
    // An id of 0 counts as missing too, and gives the present chapter.
    const id = chapterId || portModel.chapterId;
    const row = config.chapter?.get(id);
    // The table writes the line break as a backslash and an "n", two plain characters. Parts after
    // the second are dropped.
    const [first = '', second = ''] = row?.des.split('\\n') ?? [];
    this.reset();
    this.isStill = !!isStill;
    this.fliesToMap = fliesToMap;
    this.imgBg.source = row ? `${row.godShow}_png` : null;
    this.imgMap.source = row ? `${row.mapShow}_jpg` : null;
    this.imgName.source = `sjdt_txt_name_${String(id).padStart(2, '0')}_png`;
    this.txtChapter.text = id;
    this.txtFont1.text = first;
    this.txtFont2.text = second;
    this.imgNext.visible = !isStill;
    if (this.dimming) this.dimming.bgAlpha = isStill ? DIM : 0;
    if (isStill) this.awaitTap();
    else this.awaitMask();
  }

  private awaitMask(): void {
    this.content.visible = false;
    if (this.imgMask.texture) return this.reveal();
    this.imgMask.once(Ev.COMPLETE, this.reveal, this);
    // Event and timer race. The later one finds the content visible already and `reveal` returns,
    // so the unveiling runs once.
    loopMgr.once(this.reveal, this, LONGEST_WAIT_MS);
  }

  private reveal(): void {
    const { content, imgMask, chapterGrp, dimming } = this;
    if (content.visible) return;
    content.visible = imgMask.visible = true;
    content.mask = imgMask;
    for (const [part] of this.latecomers) part.alpha = 0;
    chapterGrp.left = TITLE.from;
    if (dimming) Tween.get(dimming).to({ bgAlpha: DIM }, 350);
    Tween.get<DisplayObject>(imgMask)
      .wait(300)
      .to({ x: MASK.to }, 400)
      .call(() => this.showWords());
  }

  private showWords(): void {
    this.dropMask();
    for (const [part, time] of this.latecomers) {
      // All parts start together after 200 ms. The chapter's group fades for 300 ms and then
      // slides from -238 to -10 in 80 ms, so it rests after 580 ms.
      const tween = Tween.get(part).wait(PAUSE).to({ alpha: 1 }, time);
      if (part === this.chapterGrp) tween.to({ left: TITLE.to }, 80);
    }
    // Taps count from here on, while the words are still fading in.
    this.awaitTap();
  }

  private awaitTap(): void {
    // In the capture phase, because the dimming stops taps.
    (this.dimming ?? this).onCapture(Ev.TAP, () => this.close(), this);
  }

  override close(result?: number | null, data?: unknown): void {
    // `find` is null while the world map is closed; the window then closes without the flight.
    const target = this.fliesToMap && this.stage && revealTarget.find?.();
    if (target) this.flyTo(target);
    super.close(result, data);
  }

  /** Copies of the pictures shrink into the chapter's flag. */
  private flyTo({ x, y }: Point): void {
    // The copies lie in the tip layer and not in this view, so they can finish their flight after
    // it has closed.
    const copy = ui.tipLayer.addChild(new Container());
    for (const { source, width, height, x: left, y: top } of [this.imgMap, this.imgBg])
      Object.assign(copy.addChild(new Img(source)), { width, height, x: left, y: top });
    // With the anchor in the view's middle, the copy shrinks around that point, and that point
    // lands on the flag.
    copy.setAnchor(this.width / 2, this.height / 2);
    copy.x = app.stageWidth / 2;
    copy.y = app.stageHeight / 2;
    Tween.get<DisplayObject>(copy)
      .to({ x, y, scale: 0 }, 500, 'sineOut')
      .call(() => copy.removeSelf());
  }

  override destroy(): void {
    this.reset();
    // An open world map has set `find`, so there is nothing to jump to.
    if (this.isStill || revealTarget.find || !ModuleOpenUtil.checkModuleOpenById(Module.worldMap)) return;
    linkModel.doLinkTo(Module.worldMap, false, [true]);
  }

  private reset(): void {
    this.dropMask();
    for (const [part] of this.latecomers) {
      // Tweens go first, because a running one would overwrite the values set here.
      Tween.removeTweens(part);
      part.alpha = 1;
    }
    this.chapterGrp.left = TITLE.to;
    this.content.visible = true;
  }
  private dropMask(): void {
    const { imgMask } = this;
    Tween.removeTweens(imgMask);
    this.content.mask = null;
    imgMask.visible = false;
    imgMask.x = MASK.from;
  }
}
