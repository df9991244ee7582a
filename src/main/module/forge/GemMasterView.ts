/*
 * Shows one master, chosen by the type given on opening, and lets the player raise it. The levels,
 * totals and attributes are read from duanZaoModel on each draw, and the draw is repeated whenever
 * forging or masters change. A tap on the button checks the total first and the cost second, and
 * only then sends the request.
 */
import { ColorUtil, fill, lanTxt, MovieClip, observer, purchase } from '#pub';
import { ComUtil } from '#core/util/ComUtil';
import { PropUtil } from '#core/player/PropUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { duanZaoModel, FORGE_RED } from './DuanZaoModel.ts';
import { FORGE_CHANGED, MASTERS_CHANGED } from './events.ts';
import { Master } from './lines.ts';
import { masterLook } from './masterLook.ts';

const BROKEN_THROUGH = 9;

/** A master's next level: the total of forging that it takes, and the attributes that it gives. */
export class GemMasterView extends View('GemMasterSkin') {
  private type: number = Master.strengthen;

  override onOpen(type: number): void {
    this.type = type;
    observer.on(MASTERS_CHANGED, this.show, this);
    observer.on(FORGE_CHANGED, this.show, this);
    this.btnUp.clk(this.breakThrough, this);
    this.bindRedCtrl(FORGE_RED.master, { ctrl: this.btnUp, eff: true }, type);
    this.show();
  }

  private get noun(): string {
    return masterLook(this.type).noun;
  }

  private show(): void {
    const { type, noun, costItem } = this;
    const { name, title = name, icon } = masterLook(type);
    const total = duanZaoModel.getMasterUpSatgeByType(type);
    const row = duanZaoModel.getStrengMasterCfgByType(type);
    const next = duanZaoModel.getNextMaster(type);
    // At the last level there is no next row, so the target stays that of the present one. With
    // rows at 80 and 100, a master on the first shows 100, and on the second still 100.
    const target = (next ?? row)?.level ?? 0;
    this.bgView.title = title;
    this.lblName.text = name;
    this.imgIcon.source = icon;
    const colour = next ? ColorUtil.compareBackColor(total, target) : ColorUtil.GREEN_S;
    this.lblTips.textFlow = fill(lanTxt.k_336, noun, colour, total, target);
    this.lblLv.text = (row?.score ?? 0) + lanTxt.k_27;
    this.lstPro.setDataArr(PropUtil.getPropVos(row?.prop, next?.prop));
    this.combatTipsView.setCombat(duanZaoModel.getStrengMasterCombatByType(type));
    this.btnUp.visible = !!next;
    this.maxView.visible = !next;
    costItem.visible = !!duanZaoModel.getReachedMaster(type)?.cost;
    // The cost is visible only for a reached master, which is the next one, so next is defined
    // here.
    if (costItem.visible) costItem.setData(next!.cost);
  }

  private breakThrough(): void {
    const { type, noun } = this;
    const next = duanZaoModel.getReachedMaster(type);
    // A total that is too low ends the tap with a message naming the target.
    if (!next) return ui.showMsg(lanTxt.k_347, [noun, duanZaoModel.getNextMaster(type)?.level ?? 0]);
    if (next.cost && !ComUtil.checkItemIsEnough(next.cost)) return;
    if (purchase(1154).c_1153(type, 0))
      MovieClip.playViewMc({ contianer: this, playTp: BROKEN_THROUGH, mcCount: 2 });
  }
}
