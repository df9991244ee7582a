import { Tween } from '#engine';
import {
  app,
  CDUtil,
  DbCreateItem,
  FunctionVO,
  lanTxt,
  loopMgr,
  observer,
  resMgr,
  SKELETON_STARTED,
} from '#pub';
import type { BonusData } from '#protocol/item';
import { STATE_AGAIN } from '#core/events';
import { View } from '#core/views/View';
import { CardReveal, FRAME } from './CardReveal.ts';
import { goddessCallModel, Pool } from './GoddessCallModel.ts';
import type { GodHeightCallSuccessItemView as Card } from './GodHeightCallSuccessItemView.ts';
import { callAgain, showFoot, showLimitedCost, showPoolCost } from './resultParts.ts';
import { dropStars, rushUp, shootStars } from './ShootingStars.ts';
import { summonAsks } from './summonAsks.ts';

const OPENING = { key: 'mingyunnvshen_zhaohuan', grows: 1.05, ms: 2670, givesUpAfter: 3000 };
/** The upper and the lower picture behind each stage of the show. */
const GROUNDS = {
  opening: ['zhhd_bg_0_1_jpg', 'zhhd_bg_0_jpg'],
  stars: ['zh_bg_2_1_jpg', 'zh_bg_2_jpg'],
  cards: ['zhhd_bg_1_1_jpg', 'zhhd_bg_1_jpg'],
} as const;

/**
 * Loads the first pictures of the show, which would be missing at its start otherwise. Pass the result to
 * `destroyLoad`.
 */
export function loadShow(): number {
  for (const name of Object.values(GROUNDS).flat()) resMgr.getRes(name);
  return resMgr.loadDB(OPENING.key);
}

/** The places of title (`top`), foot (`bottom`) and cards (`middle`), by the number of summons. */
const PLACES = { 1: { top: 200, bottom: 120, middle: -150 }, 10: { top: 5, bottom: 0, middle: 0 } };
const WIDTH = 640;
const SLOTS = 10;
const FOOT_FADE_MS = 500;
const SECONDS_TO_CLOSE = 15;

/**
 * The result of the high pool and of the limited summon, with a show in three stages: the sky opens, shooting stars
 * have the colours of the best results, and the cards come down.
 */
export class GodHeightCallSuccessView extends View('GodHeightCallSuccessSkin') {
  private pool = 0;
  private count: 1 | 10 = 1;
  private isLimited = false;
  private activityId = 0;
  /** The player has summoned again, and the cards are hidden until the result comes. */
  private awaitsResult = false;
  private cards: Card[] = [];
  private opening: DbCreateItem | null = null;
  private revealing: CardReveal | null = null;
  private readonly edges = [
    [this.img_star_left1, this.img_star_left2],
    [this.img_star_right1, this.img_star_right2],
  ] as const;

  /** The limited summon has `moduleType` `Pool.limited` and passes its number of summons as `pool`. */
  override onOpen(
    pool = 0,
    count: 1 | 10 = 1,
    bonus: readonly BonusData[] = [],
    score = 0,
    moduleType = 0,
    activityId = 0,
  ): void {
    this.destroy();
    this.top = this.bottom = 0;
    this.pool = pool;
    this.count = count;
    this.isLimited = moduleType === Pool.limited;
    this.activityId = activityId;
    this.fillCards(bonus);
    showFoot(this, count, score, this.isLimited);
    this.lbl_time.text = '';
    this.btn_sure.clk(() => this.close(), this);
    this.btn_call.clk(this.handleGodCall, this);
    this.awaitsResult = false;
    // The next result was lost with the connection.
    observer.on(STATE_AGAIN, () => this.awaitsResult && this.close(), this);
    this.onStageResize();
    this.showCost();
    if (this.isSkipped) this.reveal();
    else this.openSky();
  }

  override destroy(): void {
    const { group_bottom, group_items, group_top, group_bg, flash } = this;
    this.revealing?.stop();
    CDUtil.ins.remove(this.lbl_time);
    this.clearSky();
    for (const part of [group_bottom, group_items, group_top, group_bg, flash]) {
      Tween.removeTweens(part);
      part.visible = false;
    }
  }

  /** On a wide stage, covers both sides, where parts of the show would be seen. */
  override onStageResize(): void {
    const width = Math.max(0, (app.stageWidth - WIDTH) / 2);
    this.maskLeft.width = this.maskRight.width = width;
    this.maskLeft.x = -width;
  }

  private get isSkipped(): boolean {
    return goddessCallModel.isSkipped(this.isLimited ? Pool.limited : this.pool);
  }

  private fillCards(bonus: readonly BonusData[]): void {
    const slots = Array.from({ length: SLOTS }, (_, i) => this.part<Card>('item', i));
    for (const card of slots) card.visible = false;
    this.cards = slots.filter((card, i) => bonus[i] && card.setData(bonus[i]));
  }
  /** For when the player summons again: the next result shows the cards again. */
  clearItemsView(): void {
    for (const card of this.cards) card.visible = false;
    this.awaitsResult = true;
  }

  // ---- the show ----

  /** Ends the opening and the shooting stars. */
  private clearSky(): void {
    loopMgr.clear(this.starsFall, this);
    this.opening?.removeSelf();
    this.opening?.dispose();
    this.opening = null;
    dropStars(this.group_star);
    for (const edge of this.edges.flat()) Tween.removeTweens(edge);
    this.group_shootStar.visible = false;
  }
  private beginStage(stage: keyof typeof GROUNDS): void {
    const { group_bg } = this;
    const place = stage === 'cards' ? { verticalCenter: NaN, bottom: 0 } : { verticalCenter: 0, bottom: NaN };
    this.clearSky();
    Tween.removeTweens(group_bg);
    Object.assign(group_bg, { visible: true, scale: 1 }, place);
    [this.img_top.source, this.img_bottom.source] = GROUNDS[stage];
  }

  private openSky(): void {
    this.beginStage('opening');
    if (!DbCreateItem.isSupport) return this.starsFall();
    const opening = (this.opening = this.group_dbEffect.addChild(DbCreateItem.get(OPENING.key)));
    Tween.get(this.group_bg).to({ scale: OPENING.grows }, OPENING.ms);
    // If the opening hasn't loaded in time, the show goes on without it. Once it plays, it plays to its end.
    loopMgr.once(this.starsFall, this, OPENING.givesUpAfter);
    opening.once(SKELETON_STARTED, () => loopMgr.clear(this.starsFall, this), this);
    opening.play('idle', 1, () => this.opening === opening && this.starsFall());
  }

  private starsFall(): void {
    const value = ({ grade, quality }: Card) => 100 * grade + quality;
    const qualities = this.cards.toSorted((a, b) => value(b) - value(a)).map(({ quality }) => quality);
    this.beginStage('stars');
    this.group_shootStar.visible = true;
    this.group_star.verticalCenter = 0;
    for (const [first, second] of this.edges) rushUp(first, second);
    shootStars(this.group_star, this.flash, qualities, () => this.reveal());
  }

  private reveal(): void {
    const { flash, group_items, group_star, group_top } = this;
    const { top, bottom, middle } = PLACES[this.count === 1 ? 1 : 10];
    this.beginStage('cards');
    group_items.visible = group_top.visible = true;
    group_items.verticalCenter = group_star.verticalCenter = middle;
    group_top.top = top;
    this.group_bottom.bottom = bottom;
    Tween.removeTweens(flash);
    Tween.get(Object.assign(flash, { visible: true, alpha: 1 }))
      .to({ alpha: 0 }, 8 * FRAME)
      .call(() => (flash.visible = false));
    this.revealing = new CardReveal(group_star, this.cards, !this.isSkipped, () => this.finish());
    if (this.count === 1) this.revealing.showOne();
    else this.revealing.showTen();
  }

  private finish(): void {
    this.flash.visible = false;
    dropStars(this.group_star);
    Tween.get(Object.assign(this.group_bottom, { visible: true, alpha: 0 })).to({ alpha: 1 }, FOOT_FADE_MS);
    this.showCost();
    CDUtil.ins.addTxt(this.lbl_time, SECONDS_TO_CLOSE, () => this.close(), this, lanTxt.k_1615);
  }

  // ---- summoning again ----

  private showCost(): void {
    this.costView.visible = this.grpLimit.visible = this.btn_call.showEffect = false;
    if (this.isLimited) showLimitedCost(this, this.activityId, this.count);
    else showPoolCost(this.costView, this.pool, this.count);
  }
  handleGodCall(): void {
    const clear = () => this.clearItemsView();
    if (this.isLimited) summonAsks.startLottery(this.pool, this.activityId, FunctionVO.create(clear, this));
    else callAgain(this.pool, this.count, clear);
  }
}
