/*
 * Lists the friends whose boss can still be fought and takes the player to the one he picks. The
 * list is filtered once, on opening. A tap on a row closes both boss views and hands the friend's
 * id to `wedRoom.travel`.
 */
import type { FriendInfo } from '#protocol/friend';
import { lanTxt } from '#pub';
import { showFriend } from '#common/players/friendRow';
import { showInLine } from '#common/players/playerMarks';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { gfModel } from '#module/friend/GoodFriendModel';
import { wedRoom } from '#module/house/WedRoomModel';

/**
 * All three have to hold. A boss with 0 hit points is defeated, and a missing field counts as no.
 */
const hasLivingBoss = ({ isOpenHouse, isOpenHouseBoss, houseBossHp }: FriendInfo): boolean =>
  !!isOpenHouse && !!isOpenHouseBoss && !!houseBossHp;

/** A friend who can be helped with his boss. */
export class WedXieZhuRender extends Row('WedXieZhuRenderSkin')<FriendInfo> {
  override onToStage(): void {
    this.btn.clk(this.help, this);
  }
  protected override dataChanged(): void {
    showFriend(this, this.data);
    for (const mark of [this.imgCard, this.imgyue]) showInLine(mark, false);
  }
  private help(): void {
    const { id } = this.data;
    ui.closeByName('WedXieZhuView');
    // Closed by name because WedBossView.ts imports this module, and importing it back would make
    // a circle.
    ui.closeByName('WedBossView');
    wedRoom.travel.visit(id, 'fromHome');
  }
}

/** The friends whose bosses are alive. */
export class WedXieZhuView extends View('WedXieZhuSkin') {
  override onOpen(): void {
    const friends = gfModel.friendList.filter(hasLivingBoss);
    this.bgView.title = lanTxt.k_2364;
    this.list.setDataArr(friends);
    this.grpNo.visible = !friends.length;
  }
}
