/*
 * Animates cards in two popups. The first swings a new card, swaps it for the item's tip and flies
 * that to its cell; the second grows goods bought in the mall and sends them off as cards. Both
 * take their data as popup parameters, get their card graphics from `SpeedTurnCtrl` and animate
 * one group, `grpCard`, through tween callbacks that end by closing the popup. The notice
 * `CARD_LANDED` is posted in `destroy` and not by the last tween, so it belongs to closing rather
 * than to finishing the flight.
 */
import { type Group, type Point, Tween } from '#engine';
import { loopMgr, observer } from '#pub';
import { ItemCardTipView } from '#common/tips/item/ItemCardTipView';
import { FlyEffect } from '#core/effect/FlyEffect';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import type { Pair } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { CARD_LANDED } from './events.ts';
import { SpeedTurnCtrl } from './SpeedTurnCtrl.ts';
import { CARD_GOODS, type MallCfg } from './tables.ts';

/** Angles through which a new card swings. */
const SWINGS = [-60, 30, -60, 30, -60, 0];
/** Where the card flies from and to if the board is closed. */
const MIDDLE_OF_STAGE = { x: 320, y: 500 } as const;

/** A new card is shown large, and flies to its cell on the board. */
export class ActivitySpeedMaskView extends View('ActivitySpeedMaskSkin') {
  override anima = 0;
  private pos = 0;

  override onOpen(cardId = 0, icon = '', cell?: GridVo): void {
    const { ctrl, grpCard } = this;
    // Cells count from 1 here, and 0 stands for no cell. It is set before the early return because
    // `destroy` reads it too.
    this.pos = ctrl.cardBgItemId(cardId);
    grpCard.removeChildren();
    if (!cell) return;
    const start = this.within(ctrl.board?.middle() ?? MIDDLE_OF_STAGE);
    // The flight leaves the group at a fifth of its size and away from its start, so place, scale
    // and rotation are set anew.
    Object.assign(grpCard, { ...start, scale: 1, rotation: 0 });
    const [card] = ctrl.getGroupArr([{ imgCardBg: ctrl.cardPlate(cardId), icon, startP: { x: 0, y: 0 } }]);
    grpCard.addChild(card!);
    const tween = Tween.get(grpCard).to({ scaleX: 1.2, scaleY: 1.2 }, 300);
    // The angles are targets, not increments. The last one is 0, so the card hangs straight when
    // the tip replaces it, 300 + 6 * 100 + 200 = 1100 ms after the start.
    for (const rotation of SWINGS) tween.to({ rotation }, 100);
    tween.wait(200).call(() => this.showTip(cell));
  }
  private get ctrl(): SpeedTurnCtrl {
    return SpeedTurnCtrl.ins;
  }
  private within({ x, y }: Readonly<Point>): Point {
    return this.globalToLocal(x, y);
  }

  private showTip(cell: GridVo): void {
    const { grpCard, ctrl } = this;
    const tip = new ItemCardTipView({ params: [cell] });
    grpCard.removeChildren();
    grpCard.addChild(tip);
    // The group's origin becomes the middle of the tip, so that it scales and lands around its
    // centre.
    tip.x = -tip.width / 2;
    tip.y = -tip.height / 2;
    grpCard.scale = 0.1;
    // Position 3 reads index 2. Without a board, or with position 0, there is no such cell and the
    // tip flies to the middle of the stage.
    const end = this.within(ctrl.speedTurnItem?.[this.pos - 1]?.point ?? MIDDLE_OF_STAGE);
    Tween.get(grpCard)
      .to({ scaleX: 1, scaleY: 1 }, 300)
      .wait(200)
      .to({ scaleX: 0.2, scaleY: 0.2, ...end }, 800)
      .call(() => this.close());
  }

  override destroy(): void {
    Tween.removeTweens(this.grpCard);
    this.grpCard.removeChildren();
    // Listeners get the index from 0. The board answers by shaking that cell and showing the next
    // new card, so without this post a queue of new cards would stop.
    if (this.pos) observer.post(CARD_LANDED, this.pos - 1, 0);
    this.pos = 0;
  }
}

/** Cards that were bought in the mall, and where they go. */
export interface MallFlight {
  readonly cfg: MallCfg;
  readonly imgIcon: string;
  /**
   * Both points are in stage coordinates; each user converts them to its own layer.
   */
  readonly startP: Readonly<Point>;
  readonly endP: Readonly<Point>;
  /** The items that fly, each on a card of its own. */
  readonly ids: readonly number[];
}

/** Shows a purchase in the mall: the goods grow, and then fly away as cards. */
export class ActivitySpeedShopMallMaskView extends View('ActivitySpeedShopMallMaskSkin') {
  override anima = 0;

  override onOpen(flight?: MallFlight): void {
    const { grpCard } = this;
    grpCard.removeChildren();
    if (!flight) return;
    const { cfg, imgIcon, startP } = flight;
    const { ctrl } = this;
    // Only for card goods is `condition` read as the id of a card.
    const plate = cfg.type === CARD_GOODS ? ctrl.cardPlate(Number(cfg.condition)) : '';
    const [goods] = ctrl.getGroupArr([{ imgCardBg: plate, icon: imgIcon, startP: { x: 0, y: 0 } }]);
    Object.assign(grpCard, { ...this.globalToLocal(startP.x, startP.y), scale: 1, visible: true });
    grpCard.addChild(goods!);
    Tween.get(grpCard)
      .to({ scaleX: 1.2, scaleY: 1.2 }, 300)
      .wait(300)
      .call(() => this.fly(flight, grpCard));
  }
  private get ctrl(): SpeedTurnCtrl {
    return SpeedTurnCtrl.ins;
  }

  private fly({ ids, startP, endP }: MallFlight, goods: Group): void {
    goods.visible = false;
    const layer = ui.tipLayer;
    // The cards fly in the tip layer and not in this popup, so both ends are converted to that
    // layer.
    const [from, to] = [startP, endP].map(({ x, y }) => layer.globalToLocal(x, y)) as [Point, Point];
    const items = this.ctrl.getGroupArr(
      ids.map((id) => ({
        imgCardBg: this.ctrl.cardPlate(id),
        icon: ResNameUtil.getItemIconByIcon(gridModel.getIdCfg(id)?.icon),
        startP: from,
      })),
    );
    const last = FlyEffect.play1(
      { items, layer },
      from,
      to,
      items.length,
      50,
      50,
      250,
      320,
      null,
      null,
      1,
      1000,
    );
    // The result of `play1` serves as the delay in milliseconds before the popup closes.
    loopMgr.once(() => this.close(), this, last);
  }
  override destroy(): void {
    Tween.removeTweens(this.grpCard);
    this.grpCard.removeChildren();
  }
}

/**
 * The limit holds for each reward and not for their sum: counts of 25 and 4 give 10 + 4 = 14 ids.
 */
const MAX_FLYING_CARDS = 10;
/** The id of each received card: a count of 3 gives three ids. */
export const eachCard = (rewards: readonly Pair[]): number[] =>
  rewards.flatMap(({ key, value }) => Array.from({ length: Math.min(value, MAX_FLYING_CARDS) }, () => key));
