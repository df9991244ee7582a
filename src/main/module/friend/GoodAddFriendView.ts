/*
 * Lists players to befriend and sends the requests to them. One list serves two sources: `show`
 * takes either the recommended players or the results of a search and remembers which they are.
 * Whatever arrives last replaces the other. When friends change, the list is filtered on the spot
 * and not asked for again.
 */
import { lanTxt, netSender, observer } from '#pub';
import type { FriendInfo } from '#protocol/friend';
import { vipRules } from '#common/players/playerMarks';
import { FRIENDS_CHANGED } from '#core/events';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { RECOMMENDED_ARRIVED, RECOMMENDED_CHANGED, SEARCH_ARRIVED } from './events.ts';
import { lookAt } from './friendActions.ts';
import { gfModel, ListKind, LookedFrom } from './GoodFriendModel.ts';
import { showPlayer } from './playerFacts.ts';

const PROMPT = { size: 20, textColor: 0xfef3d3 };

/** Players whom this player can add as friends: recommended ones, or the results of a search. */
export class GoodAddFriendView extends View('GoodAddFriendSkin') {
  private shown: readonly FriendInfo[] = [];
  /** Whether `shown` are the results of a search. */
  private areResults = false;

  override onOpen(): void {
    for (const event of [RECOMMENDED_ARRIVED, RECOMMENDED_CHANGED])
      observer.on(event, this.showRecommended, this);
    observer.on(SEARCH_ARRIVED, () => this.show(gfModel.searchFriend, true), this);
    observer.on(FRIENDS_CHANGED, this.dropFriends, this);
    this.btnSearch.clk(this.search, this);
    this.btnChange.clk(() => gfModel.refreshByHand(), this);
    this.btnOneAdd.clk(this.addAll, this);
    // Shows the players that the model already has, so the list isn't blank while `refreshIfOld`
    // may fetch others.
    this.showRecommended();
    if (this.input_chat.promptDisplay) Object.assign(this.input_chat.promptDisplay, PROMPT);
    gfModel.refreshIfOld();
  }

  private showRecommended(): void {
    this.show(gfModel.focusFriend, false);
    // Recommended players don't answer a search, so the searched name goes.
    this.input_chat.text = '';
  }
  private show(players: readonly FriendInfo[], areResults: boolean): void {
    const isEmpty = !players.length;
    this.shown = players;
    this.areResults = areResults;
    this.addGod.setDataArr(players);
    this.btnOneAdd.aim = players.map(({ id }) => id).join();
    this.addGod.visible = !isEmpty;
    // An empty list has two faces: one when there is nobody to recommend, another when a search
    // found nobody.
    this.grpFocus.visible = isEmpty && !areResults;
    this.lbl_noThing.visible = isEmpty && areResults;
  }
  /** Removes new friends from the list. The rest stays, as the player may want to add several results of a search. */
  private dropFriends(): void {
    const others = this.shown.filter(({ id }) => !gfModel.checkIsGoodFriend(id));
    // News that concern nobody in the list leave it untouched.
    if (others.length === this.shown.length) return;
    // Of 5, 7 and 9, a new friend 7 leaves 5 and 9, still marked as results if they were. When
    // nobody is left, the recommended players return.
    if (others.length) this.show(others, this.areResults);
    else this.showRecommended();
  }

  private search(): void {
    // A name of blanks counts as empty and brings a hint in place of a request.
    const name = this.input_chat.text.trim();
    if (name) netSender.c_8709(name);
    else ui.showMsg(lanTxt.k_1343);
  }
  private addAll(): void {
    if (this.shown.length) netSender.c_8707(this.shown.map(({ id }) => id));
    else ui.showMsg(lanTxt.k_1380);
  }
}

export class GoodAddRender extends Row('GoodAddRenderSkin')<FriendInfo> {
  /**
   * The handlers read `data` at the tap, so a row that has been given another player acts on that
   * one.
   */
  override onToStage(): void {
    this.btnAdd.clk(this.add, this);
    this.btnLook.clk(() => lookAt(this.data, LookedFrom.elsewhere), this);
  }
  protected override dataChanged(): void {
    showPlayer(this, this.data, vipRules.all);
    this.btnAdd.aim = this.data.id;
    this.blueitem.setData(this.data.blueDiamondInfo);
    this.lblFight.text = this.data.power;
  }
  private add(): void {
    // A full list of friends is refused here, before a request goes out.
    if (gfModel.getIsMax(ListKind.friends)) ui.showMsg(lanTxt.k_1342);
    else netSender.c_8707([this.data.id]);
  }
}
