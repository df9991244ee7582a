import { type DisplayObject, type Group, Img, Label, type Point, Tween } from '#engine';
import { MovieClip } from '#pub';
import { ShakeEffect } from './ShakeEffect.ts';
import { FlyEffect } from '#core/effect/FlyEffect';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import type { ActivitySpeedItemRender } from './ActivitySpeedItemRender.ts';
import { ringWidth } from './ring.ts';
import { SpeedTurnCtrl } from './SpeedTurnCtrl.ts';

/** Pixels per millisecond. */
const DICE_SPEED = 1.4;
/** The `itemType` of cards that the board shows as plain items. */
const BOARD_GOODS = 2;

/** The animations over the board: flying dice, rewards on their way to the spirit's box, rising texts. */
export class BoardFlights {
  private readonly flying = new Set<DisplayObject>();

  constructor(private readonly board: { grpSZ: Group; grpItem: Group; boxSpirit: DisplayObject }) {}

  private get ctrl(): SpeedTurnCtrl {
    return SpeedTurnCtrl.ins;
  }

  private track<D extends DisplayObject>(display: D): D {
    this.flying.add(display);
    return display;
  }
  private drop(display: DisplayObject): void {
    this.flying.delete(display);
    display.removeSelf();
  }
  /** Removes everything that is still moving. */
  clear(): void {
    for (const display of this.flying) {
      Tween.removeTweens(display);
      display.removeSelf();
    }
    this.flying.clear();
  }

  /** Lets the dice fly to a cell, and returns how many milliseconds that takes. */
  oneToFlyTurn(cell: ActivitySpeedItemRender): number {
    const { grpSZ } = this.board;
    const { x, y } = cell.localToGlobal();
    const target = grpSZ.globalToLocal(x, y);
    target.x += 10;
    target.y += 10;
    const time = Math.round(Math.hypot(target.x, target.y) / DICE_SPEED) + 50;
    const dice = grpSZ.addChild(this.track(new Img('sgmh_icn_sz_png')));
    dice.width = dice.height = 56;
    Tween.get(dice)
      .to(target, time, 'quadOut')
      .call(() => {
        ShakeEffect.shake(cell.grp);
        this.drop(dice);
      });
    return time;
  }

  /** Lets a cell's reward fly into the box, and returns after how many milliseconds all of it has arrived. */
  oneyTurnFly(cell: ActivitySpeedItemRender): number {
    const layer = ui.bottomLayer;
    const within = ({ x, y }: Point): Point => layer.globalToLocal(x, y);
    const from = within(cell.localToGlobal());
    const to = within(this.board.boxSpirit.localToGlobal(30, -60));
    let last = 0;
    for (const { url, count, cardId } of this.getFlyImgs(cell)) {
      const flight = [from, to, count, 100, 100, 250, 200, null, null, 0.7, 1000] as const;
      last =
        cardId === undefined
          ? FlyEffect.play({ url, layer }, ...flight)
          : FlyEffect.play1({ items: this.getCardFly(cardId, url, from, count), layer }, ...flight);
    }
    return last;
  }
  /** The pictures that fly from a cell: its card or item, and sparkles. */
  private getFlyImgs(cell: ActivitySpeedItemRender): { url: string; count: number; cardId?: number }[] {
    const goods = this.ctrl.speedTurnItem?.[cell.itemIndex];
    if (!goods) return [];
    const card = this.ctrl.getCardBagInfo(goods.pos);
    const cfg = gridModel.getIdCfg(card?.id ?? goods.itemId);
    const { icon, quality = 1 } = cfg ?? {};
    const special = config.specialItem?.get(goods.itemId);
    const isCard = !!special && special.showUi !== 1 && special.itemType !== BOARD_GOODS;
    this.floatWords(cell);
    return [
      {
        url: ResNameUtil.getItemIconByIcon(icon),
        count: goods.rwd.value > 1 ? 3 : 1,
        ...(isCard && { cardId: goods.itemId }),
      },
      { url: `dian_${quality}_png`, count: 9 },
    ];
  }
  private getCardFly(id: number, icon: string, startP: Point, count: number): DisplayObject[] {
    const card = { imgCardBg: this.ctrl.cardPlate(id), icon, startP };
    return this.ctrl.getGroupArr(Array.from({ length: count }, () => card));
  }

  /** Name and count of a cell's goods rise over it as text. */
  private floatWords(cell: ActivitySpeedItemRender): void {
    const goods = this.ctrl.speedTurnItem?.[cell.itemIndex];
    const name = gridModel.getIdCfg(goods?.itemId ?? 0)?.name;
    if (!goods || !name) return;
    const label = this.track(Object.assign(new Label(), { size: 20, stroke: 2, textColor: 0xfce09d }));
    label.touchEnabled = false;
    label.text = `${name}x${goods.rwd.value}`;
    const room = ringWidth(cell.width) - label.width;
    label.x = Math.max(0, Math.min(room, cell.x + (cell.width - label.width) / 2));
    label.y = cell.y + 20;
    this.board.grpItem.addChild(label);
    Tween.get(label)
      .to({ y: cell.y - 16 }, 700, 'quadOut')
      .to({ alpha: 0 }, 200)
      .call(() => this.drop(label));
  }

  /** Fireworks and a badge show that a cell has better goods now. */
  quilityChange(cell: ActivitySpeedItemRender): void {
    MovieClip.playViewMc({ contianer: cell, playTp: 'us_yanhua', pos: { x: 44, y: 40 } });
    const badge = this.board.grpItem.addChild(this.track(new Img('sgmh_icn_ch_png')));
    badge.touchEnabled = false;
    badge.setAnchor(badge.width / 2, badge.height / 2);
    badge.x = cell.x + cell.width / 2;
    badge.y = cell.y + cell.height / 2;
    badge.scale = 0;
    Tween.get(badge)
      .to({ scaleX: 0.5, scaleY: 0.5 }, 500)
      .to({ scaleX: 1, scaleY: 1 }, 500)
      .wait(300)
      .call(() => {
        this.drop(badge);
        if (cell.stage) MovieClip.playViewMc({ contianer: cell, playTp: 'role_zb1', pos: { x: 50, y: 30 } });
      });
  }
}
