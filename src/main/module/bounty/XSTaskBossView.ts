/*
 * Shows five bounty bosses as a ring of cards that can be turned, with rewards, costs and the
 * fight button for the card in the middle. The shared state is `order`, which maps a place to a
 * card; a card's number is also its index in the model's `bossList`. Turning changes only `order`,
 * and then stacking, positions, selection, time and rewards are derived from it again. Changed
 * bounty data redraw the whole board, while fighting, refreshing and buying only send requests.
 */
import { WHOLE } from '#core/tables/rates';
import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import { Ev, Tween } from '#engine';
import {
  CDUtil,
  ClientLog,
  ColorUtil,
  fill,
  lanTxt,
  loopMgr,
  MovieClip,
  netSender,
  observer,
  purchase,
  request,
  StringUtil,
} from '#pub';
import type { BountyCard } from '#protocol/bounty';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { fitText } from '#common/controls/texts/fitText';
import { CURRENCY_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { common, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BOUNTY_CHANGED } from './events.ts';
import { bonusOf, bountyFor, BountyItem, CHALLENGE_PRICES, challengePrice } from './ids.ts';
import { XSTaskFightRwdView, XSTaskPowerView } from './popups.ts';
import { xsTaskModel } from './XSTaskModel.ts';

/** From left to right: x, the share of the room's height, and the scale. */
const PLACES = [
  [59, 0.5, 0.8],
  [120, 0.75, 1],
  [242, 1, 1.18],
  [397, 0.75, 1],
  [506, 0.5, 0.8],
] as const;
/**
 * Index of the middle place, both in `PLACES` and in `order`.
 */
const CENTRE = 2;
/** The height that a card needs. The places are spread over the rest of the room. */
const CARD = 300;
/** The nearer cards lie above the farther ones. */
const FROM_BEHIND = [0, 1, 4, 3] as const;
const CARDS = [0, 1, 2, 3, 4] as const;
const TURN = 200;
const SETTLE = 300;
/** A refresh that would lose a boss of this quality or a higher one asks first. */
const PRECIOUS = 5;
const REFRESH_QUESTION = 21;
/**
 * Indexed by a card's state. A state beyond the list shows no tag.
 */
const TAGS = ['', 'gwgc_bq_ytp_png', 'bq_ytz_png'];
const NAME = { room: 128, sizes: [18, 16, 14] };

/** The board with five bosses; the one in the middle can be fought. */
export class XSTaskBossView extends View('XSTaskBossSkin') {
  /** The card at each place. */
  private order: number[] = [...CARDS];
  /**
   * True until bosses are first drawn after opening. Only that drawing turns the board to a
   * running bounty, so later updates leave the player's choice in the middle.
   */
  private isFirst = true;

  override onOpen(): void {
    this.order = [...CARDS];
    this.isFirst = true;
    for (const i of CARDS) this[`item${i}`].clk(() => this.updateSelectIndex(i), this);
    // The neighbour is looked up at the click, not here, because each turn puts another card
    // beside the middle.
    this.btnLeft.clk(() => this.updateSelectIndex(this.order[CENTRE - 1]!), this);
    this.btnRight.clk(() => this.updateSelectIndex(this.order[CENTRE + 1]!), this);
    this.btnRefresh.clk(() => this.refresh(), this);
    this.btnFight.clk(this.fight, this);
    this.btnAdd.clk(() => this.buyFight(), this);
    this.btnInfo.clk(() => ui.popup(ExplainPlayView, { params: [Module.bounty] }), this);
    this.imgDifficulty.clk(
      () => ui.popup(XSTaskPowerView, { params: [xsTaskModel.difficulty?.id ?? 1] }),
      this,
    );
    this.imgBoss.clk(() => ui.popup(XSTaskFightRwdView, { params: [this.chosen?.bossId] }), this);
    // The heights of the places depend on the group's height, so a resize has to place the cards
    // anew.
    this.group_items.on(Ev.RESIZE, this.putCards, this);
    // Places the cards once more after 300 ms. This ends a slide that is still running, but at the
    // very positions it was heading for.
    loopMgr.once(this.putCards, this, SETTLE);
    observer.on(BOUNTY_CHANGED, this.updateView, this);
    observer.on(CURRENCY_CHANGED, this.updateCounts, this);
    this.putCards();
    // Draws what the model already holds. Without data it returns early and leaves `isFirst` set
    // for the first real update.
    this.updateView();
    netSender.c_7900();
  }
  override destroy(): void {
    // Resetting `order` before `putCards` brings each card back to its own place; `putCards` also
    // stops slides that are still running.
    this.order = [...CARDS];
    this.putCards();
    for (const i of CARDS) MovieClip.addDisplayMc(this[`boxEff${i}`], null, false);
    CDUtil.ins.remove(this.lblTm);
  }

  private get cards(): readonly BountyCard[] {
    return xsTaskModel.getXSTaskInfo()?.bossList ?? [];
  }
  /**
   * Undefined while the list is empty or too short for the card in the middle, so callers must
   * allow for that.
   */
  private get chosen(): BountyCard | undefined {
    return this.cards[this.order[CENTRE]!];
  }
  /** A bounty is running: the board can't be turned or refreshed. */
  private get isLocked(): boolean {
    // Holds only while the running boss stands in the middle. That is why the first drawing has to
    // turn the board before `showTime` and `updateRwdView` read this.
    const taken = xsTaskModel.getXSTaskInfo()?.bossId;
    return !!taken && this.chosen?.bossId === taken;
  }

  private updateView(): void {
    const info = xsTaskModel.getXSTaskInfo();
    if (!info) return;
    this.updateCounts();
    this.updateDiffView();
    // Must come before `updateRwdView`, as it may bring another boss into the middle.
    this.updateBossView();
    this.updateCostView();
    this.updateRwdView();
  }

  private updateCounts(): void {
    this.lblXSCount.text = lanTxt.k_588 + itemModel.getCountById(BountyItem.challenge);
    this.lblHelpCount.text = lanTxt.k_589 + (xsTaskModel.getXSTaskInfo()?.helpNum ?? 0);
  }

  private updateDiffView(): void {
    const dps = xsTaskModel.getXSTaskInfo()?.highestDps ?? 0;
    const { difficulty } = xsTaskModel;
    const next = config.bountyDiff.get((difficulty?.id ?? 0) + 1);
    this.imgDifficulty.source = `xsrw_icn_nd${difficulty?.id ?? 1}_png`;
    this.lblRwdUp.textFlow = fill(lanTxt.k_1416, difficulty?.id ?? 1, shownBonus(difficulty?.rate));
    this.lblDPS.text = StringUtil.getDigitString(dps);
    // The damage still lacking for the next difficulty: with a threshold of 5000 and a best of
    // 3200 it shows 1800. It stays at 0 when the threshold is passed or no higher difficulty
    // exists.
    this.lblDiffUp.text = StringUtil.getDigitString(next ? Math.max(0, next.dps[0] - dps) : 0);
  }

  // ---- cards ----

  private updateBossView(): void {
    const taken = xsTaskModel.getXSTaskInfo()?.bossId;
    for (const i of CARDS) this.showCard(i);
    // Gives -1 without a running bounty, or when its boss isn't on the board; then nothing is
    // turned.
    const at = taken ? this.cards.findIndex(({ bossId }) => bossId === taken) : -1;
    if (this.isFirst && at >= 0) {
      this.turnTo(at);
      this.slideCards();
    }
    this.isFirst = false;
    this.stack();
    this.setSelect();
    this.showTime();
  }

  /**
   * A missing card or row falls back to quality 1, an empty name and a hidden figure, so nothing
   * remains from an earlier boss.
   */
  private showCard(i: (typeof CARDS)[number]): void {
    const card = this.cards[i];
    const row = xsTaskModel.rowOf(card?.bossId);
    const monster = config.monster.get(row?.monsterId ?? 0);
    const avatar = this[`boxAvatar${i}`];
    this[`imgBg${i}`].source = `xsrw_dz_${row?.quality ?? 1}_png`;
    fitText(this[`lblName${i}`], row?.name ?? '', NAME.room, NAME.sizes);
    this[`lblName${i}`].textColor = ColorUtil.COLOR_NUM[row?.quality ?? 1]!;
    const tag = TAGS[card?.state ?? 0];
    this[`imgStatue${i}`].source = tag || null;
    avatar.visible = !!monster;
    avatar.scale = monster?.scale ?? 1;
    if (monster) avatar.showLook({ bodyResId: monster.res });
  }

  /** Puts a card into the middle. The others keep their order around it. */
  private turnTo(card: number): void {
    const { order } = this;
    // Finds the card that moves to place 0. With 0,1,2,3,4 and card 4 this is 4 - 2 + 5 = 7, and 7
    // % 5 = 2, so the new order is 2,3,4,0,1. Adding the length keeps the index from going
    // negative: card 0 gives 3 instead of -2.
    const at = order.indexOf(card) - CENTRE + order.length;
    this.order = order.map((_, place) => order[(at + place) % order.length]!);
  }
  private updateSelectIndex(card: number): void {
    // A click on the middle card changes nothing, and a running bounty must stay in the middle.
    if (this.isLocked || card === this.order[CENTRE]) return;
    this.turnTo(card);
    this.stack();
    this.slideCards();
    this.setSelect();
    this.showTime();
    this.updateRwdView();
  }

  private slideCards(): void {
    this.placeCards((item, x, y, scale) => Tween.get(item).to({ x, y, scaleX: scale, scaleY: scale }, TURN));
  }
  private putCards(): void {
    this.placeCards((item, x, y, scale) => Object.assign(item, { x, y, scaleX: scale, scaleY: scale }));
  }
  private placeCards(put: (item: typeof this.item0, x: number, y: number, scale: number) => void): void {
    // A group 700 high leaves 400 to spread: the outer cards stand at 200, the next ones at 300
    // and the middle one at 400. In a group lower than a card all of them stand at 0.
    const room = Math.max(0, this.group_items.height - CARD);
    for (const [place, [x, share, scale]] of PLACES.entries()) {
      const item = this.cardAt(place);
      // After quick clicks an older slide would otherwise go on pulling the card towards its
      // former place.
      Tween.removeTweens(item);
      put(item, x, room * share, scale);
    }
  }
  private cardAt(place: number): typeof this.item0 {
    return this[`item${this.order[place] as (typeof CARDS)[number]}`];
  }
  /** Puts the dimming above the cards at the sides and below the card in the middle. */
  private stack(): void {
    const { boxItem, imgMask } = this;
    // Each part added goes on top of those before it, so the loop runs from back to front.
    for (const part of [...FROM_BEHIND.map((place) => this.cardAt(place)), imgMask, this.cardAt(CENTRE)])
      boxItem.addChild(part);
  }

  private setSelect(): void {
    const { chosen } = this;
    for (const i of CARDS) {
      const isChosen = i === this.order[CENTRE];
      const quality = xsTaskModel.rowOf(this.cards[i]?.bossId)?.quality ?? 1;
      this[`boxSelect${i}`].visible = isChosen;
      // Runs for every card, so that the one which has just left the middle loses its effect.
      MovieClip.addDisplayMc(this[`boxEff${i}`], { url: `sjinboss_color${quality}` }, isChosen && !!chosen);
    }
    if (!chosen) ClientLog.sendError(JSON.stringify(xsTaskModel.getXSTaskInfo()));
  }

  private showTime(): void {
    const { lblTm, isLocked } = this;
    const limitTime = xsTaskModel.getXSTaskInfo()?.limitTime ?? 0;
    this.btnLeft.enabled = this.btnRight.enabled = this.btnRefresh.enabled = !isLocked;
    // A bounty without a limit, or with one already past, shows no time. In that case a countdown
    // left from before is taken off the label, too.
    lblTm.visible = isLocked && limitTime > svrTmModel.serverTime;
    if (lblTm.visible) countDownTo(lblTm, limitTime, lanTxt.k_1248, () => (lblTm.visible = false));
    else CDUtil.ins.remove(lblTm);
  }

  // ---- the chosen one ----

  private updateRwdView(): void {
    const { chosen, isLocked, btnFight } = this;
    const row = xsTaskModel.rowOf(chosen?.bossId);
    const monster = config.monster.get(row?.monsterId ?? 0);
    const bounty = bountyFor(row?.bounty ?? 0, xsTaskModel.difficulty?.rate, xsTaskModel.levelRow?.rewardUp);
    const rewards = [...xsTaskModel.getBossRwds(row), { key: BountyItem.bounty, value: bounty }];
    // Decides only whether the button gets its effect; `fight` makes its own checks.
    const canFight = itemModel.getCountById(BountyItem.challenge) > 0 && chosen?.state === 0;
    this.lblName.text = lanTxt.k_572 + (row?.name ?? '');
    this.imgBoss.source = monster ? ResNameUtil.getMonsterHead(monster.res) : null;
    this.imgBg.source = `xsrw_panel_a${row?.quality ?? 1}_png`;
    this.lstRwd.setDataArr(row ? (gridModel.getGridVoList(rewards) ?? []) : []);
    btnFight.icon = isLocked ? 'xsrw_btn_jx_png' : 'xsrw_btn_tz_png';
    MovieClip.addDisplayMc(btnFight, { url: 'round_btn1' }, isLocked || canFight);
  }

  private fight(): void {
    const { chosen } = this;
    // Comes before the count of challenges, because a running bounty can be continued even when
    // none are left.
    if (this.isLocked) request(7905).c_7904();
    else if (itemModel.getCountById(BountyItem.challenge) <= 0) ui.showMsg(lanTxt.k_358);
    else if (chosen) request(7905).c_7902(chosen.bossId);
  }

  // ---- refreshing and buying ----

  private updateCostView(): void {
    const { leftFreeRefresh, goldRefreshCost } = xsTaskModel;
    const isFree = leftFreeRefresh > 0 || !goldRefreshCost;
    this.imgIcon.visible = this.imgIcon.inLayout = !isFree;
    this.lblCost.text = isFree ? lanTxt.k_573 : String(goldRefreshCost);
    this.btnRefresh.aim = this.cards.map(({ bossId }) => bossId).join();
  }

  /**
   * The state read here is compared again after the question, since the answer may take any time.
   * The diamonds are checked first, so a player who can't pay isn't asked about losing bosses.
   */
  private async refresh(): Promise<void> {
    const { leftFreeRefresh, goldRefreshCost } = xsTaskModel;
    const isPaid = leftFreeRefresh <= 0;
    if (isPaid && !ComUtil.checkItemIsEnough([{ key: Currency.diamond, value: goldRefreshCost }])) return;
    // Only bosses with state 0 count: quality 5 asks in that state, but not in another one.
    const isPrecious = ({ bossId, state }: BountyCard): boolean =>
      !state && (xsTaskModel.rowOf(bossId)?.quality ?? 0) >= PRECIOUS;
    if (this.cards.some(isPrecious) && !(await ui.ask(lanTxt.k_1269, REFRESH_QUESTION))) return;
    // An earlier refresh has arrived meanwhile: this one has another price, and other bosses to lose.
    if (xsTaskModel.leftFreeRefresh !== leftFreeRefresh) return this.refresh();
    if (purchase(7901).c_7914() && isPaid) ui.showMsg(lanTxt.k_1967);
  }

  /**
   * The price follows from the number already bought. If that number changes while the question is
   * open, the whole method starts over, so the limit is checked again and the player agrees to the
   * new price.
   */
  private async buyFight(): Promise<void> {
    const { bought } = xsTaskModel;
    if (bought >= xsTaskModel.maxBuyFight) return ui.showMsg(lanTxt.k_496);
    const price = challengePrice(common(CHALLENGE_PRICES), bought);
    if (!(await ui.ask(fill(lanTxt.k_590, price)))) return;
    // Meanwhile an earlier purchase has arrived, or a new day: the price is another one.
    if (xsTaskModel.bought !== bought) return this.buyFight();
    // The diamonds are counted after the answer, because they may have been spent while the
    // question was open.
    if (ComUtil.checkItemIsEnough([{ key: Currency.diamond, value: price }])) purchase(7901).c_7919();
  }
}

/** What difficulty and level add together, in percent. */
const shownBonus = (rate = WHOLE): number => bonusOf(rate, xsTaskModel.levelRow?.rewardUp ?? 0);
