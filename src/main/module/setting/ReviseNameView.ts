import { fill, lanTxt, purchase } from '#pub';
import { showWaysTo } from '#common/costs/CostItemView';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { common, config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { firstCost } from '#core/items/costs';
import { msgCheck, TextKind } from '#core/util/msgCheck';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { chatAsks } from '#module/chat/chatAsks';
import { isNameTooLong } from './names.ts';

/** The row of `common` with the price of a new name. */
const PRICE = 2710;
/** The only kind of renaming that the server knows. */
const RENAME_PLAYER = 1;

/** Commands that can be typed in place of a name. */
const COMMANDS: Readonly<Record<string, () => void>> = {
  '@rmb@': () => chatAsks.testPay(),
  '@uid@': () => void ui.msgBox(fill('{0}', js_gameVars.uname ?? '')),
};
/** This command makes a test payment, so only testers can use it. */
const TESTERS_ONLY = '@rmb@';

/** Popup in which the player chooses a new name and pays for it. */
export class ReviseNameView extends View('ReviseNameSkin') {
  override onOpen(): void {
    this.lblName.text = '';
    const cost = firstCost(common(PRICE));
    this.boxCost.visible = !!cost;
    if (cost) {
      this.lblCost.text = cost.value;
      this.imgIcon.source = ResNameUtil.getItemIconByIcon(config.item.get(cost.key)?.icon ?? '');
      this.boxCost.clk(() => showWaysTo(gridModel.getGridVo(cost.key)), this);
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
    if (!ComUtil.checkItemIsEnough(common(PRICE))) return;
    this.close();
    // If the channel's check can't be reached, the name is sent all the same: the server checks it too.
    const verdict = await msgCheck(name, TextKind.name).catch(() => 1);
    if (verdict === 1) purchase(1030).c_1028(name, RENAME_PLAYER);
    else ui.showMsg(lanTxt.k_2036);
  }
}
