/*
 * Plays a short animation about the couple's buff and then closes itself. Opening puts the parts
 * into their starting state and grows the background. When that is done, enter slides in the
 * couple, fades in the description, shows the words and, after a delay, lets the lines of effects
 * rise. The last tween shrinks the whole group and closes the view. Since it may also be closed
 * midway, destroy stops the tweens and empties both stages.
 */
import { Img, type Label, Tween } from '#engine';
import { fill, lanTxt, loopMgr, markup } from '#pub';
import { config, common } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { getBuffCFG } from '#battle/skill/rows';
import { DemoStage } from '#scene/demo/DemoStage';
import { Head } from '#scene/head/RoleTitlePart';
import { Player } from '#scene/unit/Player';
import type { Role } from '#scene/unit/Role';
import { myPlayer } from '#scene/world';
import { wedModel } from '#module/marriage/WedModel';
import { COUPLE_BUFF, SPLASH_TEXT } from './tables.ts';

/**
 * The number of word images. The lines of text take their number from gains instead, so a change
 * there doesn't change this.
 */
const LINES = 4;
const LINE = { height: 24, rise: 20, delayMs: 200, ms: 1000 };
/** The effects of the buff: text and value of each line. */
const gains = () =>
  [
    [lanTxt.k_2094, '1314'],
    [lanTxt.k_2095, '1314'],
    [lanTxt.k_2096, '3%'],
    [lanTxt.k_2097, '3%'],
  ] as const;
const GROW_MS = 200;
/** The background and the couple slide in from the left. */
const BACKGROUND_X = { from: -300, to: 119 };
const COUPLE_X = { from: -461, to: 0 };
const SLIDE_MS = 150;
/** The direction in which both figures look. */
const FACING = 4;
const BLESSING_EFFECT = 110;
/** The name of the buff rises over each figure. */
const BUFF_NAME = { src: 'main_txt_16xylx_png', x: [120, 380], y: 80, rise: 70, ms: 1000 };
const LINES_DELAY_MS = 100;
/**
 * The wait counts from the start of floatLines. The last line starts after 600 ms and has faded at
 * 1600 ms, so all lines are gone before the group begins to shrink at 2000 ms.
 */
const LEAVE = { waitMs: 2000, ms: 1000 };
const HIT_POINTS = { hp: 1000, maxhp: 1000 };

/** An animation that shows the buff of a couple. It closes by itself. */
export class WedRingBuffView extends View('WedRingBuffSkin') {
  /**
   * Created as soon as the base constructor has finished, so role1 and role2 must exist by then.
   */
  private readonly stages = [new DemoStage(this.role1), new DemoStage(this.role2)] as const;

  override onOpen(): void {
    this.reset();
    Tween.get(this.imgBigBg).to({ scaleX: 1, scaleY: 1 }, GROW_MS).call(this.enter, this);
  }
  override destroy(): void {
    for (const part of this.moving) Tween.removeTweens(part);
    for (const stage of this.stages) stage.clear();
    // The partner's name isn't part of his figure here, so the stage doesn't remove it.
    this.role2.removeChildren();
    // Emptied only after the tweens are removed, because moving finds the floating buff names
    // through the children of this box.
    this.boxCont.removeChildren();
  }

  private get words(): Img[] {
    return Array.from({ length: LINES }, (_, i) => this.part<Img>('img_word', i));
  }
  /** Each line has two labels, one over the other. */
  private get lines(): Label[][] {
    return gains().map((_, i) => [this.part<Label>('txt', i), this.part<Label>('txt0', i)]);
  }
  /**
   * Collected anew at each read, so that it includes the buff names which bless has added by then.
   */
  private get moving() {
    const { grp, imgBigBg, img_di, grpGod, grpTip, lblDes, boxCont } = this;
    const parts = [grp, imgBigBg, img_di, grpGod, grpTip, lblDes];
    return [...parts, ...this.words, ...this.lines.flat(), ...boxCont.children];
  }

  private reset(): void {
    const { grp, imgBigBg, img_di, grpGod, grpTip, imgBuff } = this;
    // The row holds two names split by a comma: "icon,word" leads to icon_png and to word1_png up
    // to word4_png.
    const [icon = '', prefix = ''] = getBuffCFG(Number(common(COUPLE_BUFF)))?.floatingWord?.split(',') ?? [];
    Object.assign(grp, { scale: 1, alpha: 1 });
    Object.assign(imgBigBg, { scale: 0, alpha: 1 });
    img_di.x = BACKGROUND_X.from;
    grpGod.x = COUPLE_X.from;
    grpTip.alpha = 0;
    imgBuff.visible = this.img_icon.visible = false;
    this.img_icon.source = `${icon}_png`;
    this.words.forEach((word, i) => Object.assign(word, { source: `${prefix}${i + 1}_png`, alpha: 0 }));
    this.lines.forEach((labels, i) => {
      for (const label of labels) {
        label.textFlow = fill(lanTxt.k_2098, ...gains()[i]!);
        // The lines start transparent at 0, 24, 48 and 72. floatLines later takes these positions
        // as its starting points.
        Object.assign(label, { y: i * LINE.height, alpha: 0 });
      }
    });
  }

  private enter(): void {
    const { img_di, grpGod, grpTip, lblDes, imgBuff } = this;
    imgBuff.visible = this.img_icon.visible = true;
    Tween.get(grpGod).to({ x: COUPLE_X.to }, SLIDE_MS);
    // The background starts 80 ms after the couple and arrives at 230 ms; only then do the words
    // appear.
    Tween.get(img_di).wait(80).to({ x: BACKGROUND_X.to }, SLIDE_MS).call(this.showWords, this);
    // The description stays empty and transparent until its panel has faded in, when describe
    // fills it.
    lblDes.text = '';
    lblDes.alpha = 0;
    Tween.get(grpTip).to({ alpha: 1 }, GROW_MS).call(this.describe, this);
    this.showCouple();
    loopMgr.once(this.floatLines, this, LINES_DELAY_MS);
  }
  private describe(): void {
    const text = config.sysMSG.get(SPLASH_TEXT.message)?.des ?? '';
    this.lblDes.textFlow = markup(`${text}\n${getBuffCFG(SPLASH_TEXT.buff)?.desc ?? ''}`);
    Tween.get(this.lblDes).to({ alpha: 1 }, GROW_MS);
  }
  private showWords(): void {
    this.words.forEach((word, i) => {
      // Each word starts at double size, 100 ms after the one before, and takes 400 ms. The fourth
      // is finished after 700 ms.
      Object.assign(word, { alpha: 0, scale: 2 });
      Tween.get(word)
        .wait(100 * i)
        .to({ alpha: 0.4 }, 100)
        .to({ alpha: 1, scaleX: 1, scaleY: 1 }, 300, 'backOut');
    });
  }

  /** Shows the hero and a partner of the other sex. While the hero isn't on the map, nobody is shown. */
  private showCouple(): void {
    if (!myPlayer) return;
    const [first, second] = this.stages;
    const { avatarInfo, sex } = myPlayer.roleInfo;
    const { bodyResId, weaponResId } = avatarInfo;
    // The partner's figure borrows the hero's body and weapon ids, and only the name comes from
    // the real partner. Without a target the name is empty.
    const other = Player.create({
      basicInfo: HIT_POINTS,
      avatarInfo: { bodyResId, weaponResId },
      name: wedModel.target?.name ?? '',
      sex: sex === 1 ? 0 : 1,
      dir: FACING,
    });
    other.head.showHead(Head.name);
    const pair = [first.addHero({ x: 0, y: 0 }, FACING), second.add(other, { x: 0, y: 0 })];
    this.role2.addChild(other.head);
    pair.forEach((unit, i) => unit && this.bless(unit, i));
  }
  private bless(unit: Role, i: number): void {
    this.stages[i]!.play(BLESSING_EFFECT, unit, unit);
    // BUFF_NAME.x counts from the left edge, horizontalCenter from the middle: in a box 500 wide,
    // 120 becomes -130 and 380 becomes 130.
    const word = this.boxCont.addChild(new Img());
    Object.assign(word, {
      source: BUFF_NAME.src,
      horizontalCenter: BUFF_NAME.x[i]! - this.boxCont.width / 2,
      y: BUFF_NAME.y,
    });
    Tween.get(word).to({ y: BUFF_NAME.y - BUFF_NAME.rise, alpha: 0 }, BUFF_NAME.ms);
  }

  private floatLines(): void {
    this.lines.forEach((labels, i) => {
      // Later lines start later and rise further: the third waits 400 ms and then moves by 60,
      // from 48 to -12. The target is computed now, before the wait, from the position that reset
      // has set.
      for (const label of labels)
        Tween.get(label)
          .wait(LINE.delayMs * i)
          .set({ alpha: 1 })
          .to({ y: label.y - LINE.rise * (i + 1), alpha: 0 }, LINE.ms);
    });
    Tween.get(this.grp)
      .wait(LEAVE.waitMs)
      .to({ scaleX: 0, scaleY: 0, alpha: 0 }, LEAVE.ms)
      .call(() => this.close(), this);
  }
}

/**
 * The popup has no close image and doesn't close on a click, so the end of the animation has to
 * close it.
 */
export function showRingBuff(): void {
  ui.popup(WedRingBuffView, {
    hideCloseImg: true,
    closeOnClick: false,
    layoutOffset: { top: 100, horizontalCenter: 0 },
  });
}
