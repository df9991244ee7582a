/*
 * Shows who is picking the present flower, and until when. `show` reads everything from
 * `wedFlowerModel`, on opening and again at each `GARDEN_CHANGED`. The player's own picking uses
 * the same popup, but without the button and with the time at the bottom.
 */
import { fill, lanTxt, observer } from '#pub';
import { convertLvlStr } from '#activity/amounts';
import { drawGodHead } from '#common/goddess/godGridCell';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { serverIdOf } from '#core/player/serverNames';
import { userModel } from '#core/player/UserModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { gfKfModel } from '#module/friend/GoodFriendKfModel';
import { GARDEN_CHANGED } from './events.ts';
import { canHarvest, showFlower } from './flower.ts';
import { PickWay } from './tables.ts';
import { WedFlowerGodOutView } from './WedFlowerGodOutView.ts';
import { wedFlowerModel } from './WedFlowerModel.ts';

export class WedHasOutRender extends Row('WedHasOutRenderSkin')<number> {
  protected override dataChanged(): void {
    drawGodHead(this, this.data);
  }
}

/** The popup of a flower that is being picked. If another player picks it, it can be taken from him. */
export class WedPickRoleView extends View('WedPickRoleSkin') {
  override onOpen(): void {
    this.bgView.title = lanTxt.k_2328;
    this.btn.clk(this.raid, this);
    observer.on(GARDEN_CHANGED, this.show, this);
    this.show();
  }

  private show(): void {
    const { isFlowerOpen, holderInfo: holder, recordTime } = wedFlowerModel;
    // The flower may have been picked in the meantime.
    if (!isFlowerOpen || !holder) return this.close();
    const { playerId, name, level, power, head, headFrame, gods } = holder;
    const isOwn = playerId === userModel.playerid;
    showFlower(this);
    this.lblPlayerName.text = name;
    this.lblPlayerLvl.text = convertLvlStr(level);
    this.lblFight.text = power;
    this.boxGetFace.setHeadInfo(head, headFrame);
    this.listGod.setDataArr(gods);
    // This is false for an owner who isn't a friend from another server, which leaves the label
    // empty.
    const server = gfKfModel.checkIsKfFriend(playerId) && serverIdOf(playerId);
    this.lblKf.textFlow = server ? fill(lanTxt.k_1347, server) : '';
    this.btn.visible = this.grpTopTime.visible = !isOwn;
    this.grpBottomTime.visible = isOwn;
    // Both labels count to the same moment although only one is visible, so both callbacks come.
    // The test of `stage` keeps the second from closing a popup that is already gone.
    for (const label of [this.lblTime, this.lblBottomTime])
      countDownTo(label, recordTime, lanTxt.k_2290, () => this.stage && this.close());
  }
  private raid(): void {
    // With `PickWay.raid` the next view opens without a default choice of goddesses.
    if (canHarvest()) ui.popup(WedFlowerGodOutView, { params: [PickWay.raid] });
  }
}
