/*
 * Presents a newly opened module on a card and, when the card closes, sends its icon flying to the
 * matching control of the main screen. onOpen() keeps the table row and arms onceClose; onClose()
 * disarms it, notes the starting point and calls flyTo(). The flight may start after the card is
 * gone, so the row, the starting point and the time of the last flight are kept in fields. A
 * MaskView is put over the screen as the icon sets off.
 */
import { Module } from '#core/jumps/modules';
import { getTimer, type Point, Tween } from '#engine';
import { loopMgr, MovieClip } from '#pub';
import { FlyEffect } from '#core/effect/FlyEffect';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config, tableOf } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { FindUIPathUtil } from '#core/views/FindUIPathUtil';
import { LAYER, ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GODDESS_BOX, ROLE_TAB } from '../parts.ts';
import { CardType, type ModuleOpenRow } from '../tables.ts';
import { MaskView } from './MaskView.ts';

/** Controls that are no module's button, by `mainUI`. */
const PATHS: Readonly<Record<number, string>> = {
  [Module.role]: ROLE_TAB,
  [Module.forge]: 'zev.MainBottomView:tabBtn:TabItem4',
  [Module.goddesses]: GODDESS_BOX,
  [Module.city]: 'zev.MainBottomView:btnCity',
  [Module.lineUp]: 'zev.MainView:topView:imgGodBg1',
  [Module.collection]: 'zev.MainBottomView:tabBtn:TabItem5',
  [Module.growthGoals]: 'zev.MainView:rightView:boxCont:grpChange:_experView:imgBtn',
};
/** After the first week the growth road has no button, only a tab in the window of the stages. */
const ROAD = { mainUI: 69, lastDay: 7, later: 'zev.MainView:boxNormal:btnGk' } as const;
/** Milliseconds between two flights. */
const GAP = 2000;
const FLIGHT = { scale: 0.8, spread: 10, delay: 250, bend: 200, time: 1000 } as const;

function landingOf({ mainUI }: ModuleOpenRow): Point | undefined {
  // The growth road on day 7 still goes by PATHS, and from day 8 by ROAD.later. A control that has
  // no path, or isn't found by it, is looked up by its module id instead.
  const path = mainUI === ROAD.mainUI && svrTmModel.getPassDay() > ROAD.lastDay ? ROAD.later : PATHS[mainUI];
  const target = path ? FindUIPathUtil.getDisplayObjectByPath(path) : undefined;
  return (
    target?.localToGlobal(target.width / 2, target.height / 2) ?? ui.getBtnByModuleId('MainView', mainUI)
  );
}

/** The card of a module that has just opened. When it is closed its icon flies to the main screen. */
export class PortNewOpenView extends View('PortNewOpenSkin') {
  override anima = 0;
  private row: ModuleOpenRow | undefined;
  private onceClose = false;
  private start: Point = { x: 0, y: 0 };
  /**
   * Minus infinity lets the first flight start at once, as the time since then is never under GAP.
   */
  private lastFlight = -Infinity;

  override onCreate(): void {
    this.lbl_name.gradients = [
      [0, '#ffffff'],
      [1, '#ffe7ac'],
    ];
  }

  override onOpen(moduleId: number, type: number = CardType.module): void {
    if (!moduleId) return;
    const { imgClos } = this;
    const row = (this.row = config.moduleOpen?.getCfgByProp(['type', 'menuId'], [type, moduleId]));
    // Stays false when the card is opened without a module, so that closing it sends no icon.
    this.onceClose = true;
    this.clk(() => this.close(), this);
    if (row) {
      this.img_icon.source = ResNameUtil.getBtnIcon(row.res);
      this.txtDes.textFlow = row.desc;
      this.lbl_name.text = tableOf(type === CardType.growth ? 'growUpReward' : 'menu')?.get(moduleId)?.[
        'name'
      ] as string;
    }
    MovieClip.addDisplayMc(this.grpEff, { url: 'newOpen' }, true);
    imgClos.alpha = 0;
    Tween.get<PortNewOpenView>(Object.assign(this, { alpha: 0, scale: 3 }))
      .to({ alpha: 1, scale: 0.7 }, 210)
      .to({ scale: 1 }, 90)
      .wait(100)
      .call(() => (imgClos.alpha = 1));
  }

  override onClose(): void {
    if (!this.onceClose) return;
    const { img_icon } = this;
    this.onceClose = false;
    this.start = img_icon.localToGlobal(img_icon.width / 2, img_icon.height / 2);
    this.flyTo();
  }

  /** The flight may wait until the card has closed, so its timer doesn't belong to the card. */
  private readonly flyTo = (): void => {
    // The wait is a full GAP from this call, not the rest of it: after a flight at 10,000 ms, a
    // card closed at 11,500 ms sends its icon at 13,500 ms.
    if (getTimer() - this.lastFlight < GAP) return loopMgr.once(this.flyTo, null, GAP);
    // A card without a row or a landing place uses up the gap too, as the time is noted before
    // they are checked.
    this.lastFlight = getTimer();
    const { row } = this;
    const end = row && landingOf(row);
    if (!end) return;
    ui.addTo(MaskView, {}, LAYER.popup);
    const { scale, spread, delay, bend, time } = FLIGHT;
    const icon = { url: ResNameUtil.getBtnIcon(row.res), layer: ui.tipLayer, scale };
    const landed = (): void => ui.closeByName(MaskView);
    FlyEffect.play(icon, this.start, end, 1, spread, spread, delay, bend, landed, null, undefined, time);
  };
}
