import type { FriendInfo } from '#protocol/friend';
import { callPlt, fill, lanTxt, loopMgr, netSender, observer } from '#pub';
import { showFriend } from '#common/players/friendRow';
import { showCard, showInLine } from '#common/players/playerMarks';
import { common } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { gfModel } from '#module/friend/GoodFriendModel';
import { HELPERS_INVITED, HOUSE_BOSS_CHANGED } from './events.ts';
import { BossConst, Invitation } from './tables.ts';
import { wedBossModel } from './WedBossModel.ts';

/** The time that the player is given to share the invitation on his channel. */
const SHARING_MS = 2000;
/** The tab of recommended friends. */
const RECOMMENDED = 1;

const canCome = ({ offlineTime, isOpenHouseBoss }: FriendInfo): boolean =>
  offlineTime <= 0 && !!isOpenHouseBoss;

/** Whether there is a boss to fight. If not, a toast says so. */
function hasBoss(): boolean {
  const isAlive = wedBossModel.bossHp > 0;
  if (!isAlive) ui.showMsg(lanTxt.k_2309);
  return isAlive;
}

/** A friend whom the player can ask for help, once a day. */
export class WedYqRender extends Row('WedYqRenderSkin')<FriendInfo> {
  private isShare = false;

  override onToStage(): void {
    this.btn.clk(this.invite, this);
  }
  protected override dataChanged(): void {
    const { data } = this;
    showFriend(this, data);
    showCard(this.imgCard, data.vipCard);
    showInLine(this.imgyue, false);
    this.isShare = wedBossModel.checkIsShare(data.id, Invitation.friend);
    this.btn.label = this.isShare ? lanTxt.k_2365 : lanTxt.k_2432;
  }
  private invite(): void {
    if (this.isShare || !hasBoss()) return;
    netSender.c_9170(Invitation.friend, [this.data.id]);
    ui.showMsg(lanTxt.k_2365);
  }
}

/** The player asks friends for help with his own boss. */
export class WedYaoQingView extends View('WedYaoQingSkin') {
  override onOpen(): void {
    this.bgView.title = 'xwbs_title_yq_png';
    this.lblTips.textFlow = fill(lanTxt.k_2303, common(BossConst.inviteBonus));
    for (const event of [HELPERS_INVITED, HOUSE_BOSS_CHANGED]) observer.on(event, this.show, this);
    this.btnShare.clk(this.share, this);
    this.btnAdd.clk(this.addFriends, this);
    this.show();
  }
  private show(): void {
    const { friendList } = gfModel;
    const friends = friendList.filter(canCome);
    this.list.setDataArr(friends);
    this.grpNo.visible = !friends.length;
    this.btnAdd.visible = !friendList.length;
    this.lblNo.text = friendList.length ? lanTxt.k_2472 : lanTxt.k_2473;
  }
  private addFriends(): void {
    openNamed('GoodFriendMainView', { params: [RECOMMENDED] });
    this.close();
  }
  private share(): void {
    if (!hasBoss()) return;
    callPlt('toShare', {});
    // The channel doesn't say whether the player has really shared it.
    loopMgr.once(() => netSender.c_9170(Invitation.share, []), null, SHARING_MS, false);
  }
}
