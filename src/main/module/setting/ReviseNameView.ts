import { fill, lanTxt, purchase } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { common, config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { msgCheck, TextKind } from '#core/util/msgCheck';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { chatAsks } from '#module/chat/chatAsks';
import { isNameTooLong } from './names.ts';

const COST = 2710;
const KIND = 1;

/** What testers can type in place of a name. */
const COMMANDS: Readonly<Record<string, () => void>> = {
  '@rmb@': () => chatAsks.testPay(),
  '@uid@': () => void ui.msgBox(fill('{0}', js_gameVars.uname ?? '')),
};
/** Pays real money, so only testers may. */
const TESTERS_ONLY = '@rmb@';

/** Gives the player another name. */
export class ReviseNameView extends View('ReviseNameSkin') {
  override onOpen(): void {
    this.lblName.text = '';
    const cost = ComUtil.costSwitchKVData(common(COST));
    this.boxCost.visible = !!cost;
    if (cost) {
      this.lblCost.text = cost.value;
      this.imgIcon.source = ResNameUtil.getItemIconByIcon(config.item.get(cost.key)?.icon ?? '');
      this.boxCost.clk(() => ui.popup('ItemRoadTipsView', { params: [gridModel.getGridVo(cost.key)] }), this);
    }
    this.btnSure.clk(this.rename, this);
    this.btnCal.clk(() => this.close(), this);
  }

  private async rename(): Promise<void> {
    const name = this.lblName.text;
    const command = Object.hasOwn(COMMANDS, name) ? COMMANDS[name] : undefined;
    if (command && (name !== TESTERS_ONLY || js_gameVars.openGm)) return command();
    if (!name) return ui.showMsg(lanTxt.k_1151);
    if (ComUtil.stripscript(name) !== name) return ui.showMsg(lanTxt.k_7);
    if (isNameTooLong(name)) return ui.showMsg(lanTxt.k_6);
    if (!ComUtil.checkItemIsEnough(common(COST))) return;
    this.close();
    // The server has the last word where the check fails.
    const verdict = await msgCheck(name, TextKind.name).catch(() => 1);
    if (verdict === 1) purchase(1030).c_1028(name, KIND);
    else ui.showMsg(lanTxt.k_2036);
  }
}
