/*
 * Shows the contract's level, its attribute lists and a bar of the player's GODPOWER against the
 * power that the next level needs. Opening subscribes one full redraw to three events and then
 * draws once, so later changes take the same path from the shared model to the screen. The button
 * changes nothing by itself: it sends a request, and the page follows when the model posts
 * CONTRACT_CHANGED.
 */
import { ColorUtil, fill, lanTxt, observer, request } from '#pub';
import { conditionValue } from '#core/conditions/conditionValues';
import { COMBAT_CHANGED, STATE_AGAIN } from '#core/events';
import type { PropVo } from '#core/player/PropUtil';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { CONTRACT_CHANGED } from './events.ts';
import { godHuiJuanModel } from './GodHuiJuanModel.ts';

const BAR_WIDTH = 536;
const COLOURS = { nameColor: '#af86e8', valueColor: '#fef3d3' };

/**
 * The colours are spread last, so they win over any that a row brings; the copies leave the given
 * rows unchanged.
 */
const painted = (rows: readonly PropVo[]): PropVo[] => rows.map((vo) => ({ ...vo, ...COLOURS }));

/** The contract: its level and attributes, and the power that the goddesses still need for the next level. */
export class GodContractView extends View('GodContractSkin') {
  override onOpen(): void {
    for (const event of [CONTRACT_CHANGED, COMBAT_CHANGED, STATE_AGAIN]) observer.on(event, this.draw, this);
    this.btn_up.clk(raise, this);
    this.img_godDes.clk(() => openNamed('GodDesView'), this);
    this.draw();
  }

  private draw(): void {
    const { curLv, contractData, combat } = godHuiJuanModel;
    const { prop, goddessProp, goddessPower: need, isMax } = contractData;
    const power = conditionValue('GODPOWER');
    // The first case caps the bar at full and also keeps a need of 0 from dividing by zero. Power
    // 300 of 400 gives 0.75, a bar 402 wide.
    const share = power >= need ? 1 : power / need;
    this.currentState = isMax ? 'top' : 'rising';
    this.txtLvc.textFlow = fill(lanTxt.k_81, curLv);
    this.txtLvn.textFlow = fill(lanTxt.k_81, curLv + 1);
    this.lstProp.setDataArr(painted(prop));
    this.lstActProp.setDataArr(painted(goddessProp));
    this.combatView.setCombat(combat);
    const colour = share === 1 ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    this.lblProg.textFlow = fill(lanTxt.k_1115 + lanTxt.k_1620, colour, power, COLOURS.valueColor, need);
    this.thumb.width = Math.round(BAR_WIDTH * share);
    this.btn_up.showEffect = godHuiJuanModel.getUpRed();
  }
}

function raise(): void {
  if (godHuiJuanModel.getUpRed()) request(1458).c_1457();
  else ui.showMsg(lanTxt.k_2015);
}
