/*
 * Shows one friend's details and offers the actions on him. Most buttons act and then close the
 * view through `thenClose`; deleting goes its own way, as it can be refused. The friend is handed
 * over at opening and drawn once, so later changes to him don't appear here.
 */
import type { Label } from '#engine';
import { ColorUtil, lanTxt, netSender } from '#pub';
import type { FriendInfo } from '#protocol/friend';
import { showInLine } from '#common/players/playerMarks';
import { fitText } from '#common/controls/texts/fitText';
import { getLvstring } from '#core/player/levelText';
import { serverIdOf } from '#core/player/serverNames';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { askToDelete, blockLabel, lookAt, toggleBlock, visitHouse } from './friendActions.ts';
import { friendAsks } from './friendAsks.ts';
import { LookedFrom } from './GoodFriendModel.ts';

/** Values of `houseFlowerStatus`. */
const Garden = { closed: 1, active: 3 } as const;
const IDLE_COLOUR = 0xffc0c0;

function showState(label: Label, text: string, isActive: boolean): void {
  label.text = text;
  label.textColor = isActive ? ColorUtil.GREEN : IDLE_COLOUR;
}

/** The details of a friend, with buttons for all that the player can do with him. */
export class GoodFriendInfoView extends View('GoodFriendInfoSkin') {
  override autoHideBackground = false;

  override onOpen(friend: FriendInfo, isCross = false): void {
    // Wraps an action so that the view closes after it, whatever the action returns.
    const thenClose = (act: () => unknown) => () => {
      act();
      this.close();
    };
    // Hidden for a friend from `isCross`, and while `holdWedding` answers yes.
    showInLine(this.btnLove, !friendAsks.holdWedding() && !isCross);
    this.btnDel.clk(() => this.delete(friend, isCross), this);
    this.btnVisit.clk(() => visitHouse(friend, isCross), this);
    // Asks `holdWedding` again, as its answer may have changed since the opening. If it says yes,
    // no request goes out, but the view still closes.
    this.btnLove.clk(
      thenClose(() => friendAsks.holdWedding() || netSender.c_8506(friend.id)),
      this,
    );
    this.btnBlack.clk(
      thenClose(() => toggleBlock(friend)),
      this,
    );
    this.btnLook.clk(
      thenClose(() => lookAt(friend, LookedFrom.elsewhere)),
      this,
    );
    this.show(friend);
  }

  private show(friend: FriendInfo): void {
    const { houseFlowerStatus: garden } = friend;
    this.btnBlack.label = blockLabel(friend);
    this.boxFace.setHeadInfo(friend.head, friend.headFrame);
    fitText(this.lblName, friend.name, 220, [24, 20]);
    this.lblLvl.text = getLvstring(friend.level);
    this.lblFight.text = friend.power;
    this.lblSvr.text = `S.${serverIdOf(friend.id)}`;
    // Any status other than 1 and 3, such as 2, gets the fallback text in the idle colour.
    const texts: Record<number, string> = { [Garden.closed]: lanTxt.k_288, [Garden.active]: lanTxt.k_1329 };
    showState(this.lblFlowerState, texts[garden] ?? lanTxt.k_1328, garden === Garden.active);
    // Takes both the flag and remaining health: a boss with 0 health counts as absent.
    const hasBoss = !!friend.isOpenHouseBoss && friend.houseBossHp > 0;
    showState(this.lblBossState, hasBoss ? lanTxt.k_1999 : lanTxt.k_2000, hasBoss);
  }

  private delete(friend: FriendInfo, isCross: boolean): void {
    // A cross friend can't be deleted while the player visits his house. The view stays open then,
    // which is why this handler isn't wrapped in `thenClose`.
    if (isCross && friendAsks.visitedOwner() === friend.id) return ui.showMsg(lanTxt.k_2478);
    // Closes first, so the question doesn't appear on top of this view.
    this.close();
    void askToDelete(friend);
  }
}
