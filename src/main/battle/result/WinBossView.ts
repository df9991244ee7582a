/*
 * Fills the victory page of a boss from the result's data, which may lack any field, and adapts
 * the screen around it. The owner's name and its colour, the reward caption and the note for an
 * empty result come from setData, while the overrides below change the steps that WinSubView runs
 * in arrangeScreen.
 */
import { ColorUtil, lanTxt, StringUtil } from '#pub';
import { Play } from '#core/play/playTypes';
import { serverIdOf } from '#core/player/serverNames';
import { View } from '#core/views/View';
import type { BattleWinView } from './BattleWinView.ts';
import type { BossResult } from './bossResult.ts';
import { fieldsOf, type ResultVo } from './ResultVo.ts';
import type { WinListView } from './WinListView.ts';
import { WinSubView } from './WinSubView.ts';

/** World bosses have no helpers, whose rewards are limited. */
const WORLD: readonly number[] = [Play.worldBoss, Play.crossWorldBoss];
/** Plays in which the owner may be of another server. */
const CROSS: readonly number[] = [Play.crossWorldBoss, Play.crossAbyss];

/** Names the boss's owner, and whether the player has got the owner's or a helper's rewards. */
export class WinBossView extends View('WinBossSkin', WinSubView) {
  override setData(result: ResultVo): void {
    const { playsType, rewards } = result;
    const {
      type = 0,
      count = 0,
      ownerId = 0,
      ownerName,
      ownerHead = 1,
      ownerHeadFrame = 0,
    } = fieldsOf<BossResult>(result);
    // A result without a type counts as the owner's, since type falls back to 0.
    const isMine = type === 0;
    // 0 stands for no server prefix, as when the owner's id is missing.
    const server = ownerId && CROSS.includes(playsType) ? serverIdOf(ownerId) : 0;
    this.faceView.visible = !!ownerName;
    if (ownerName) this.faceView.setHeadInfo(ownerHead, ownerHeadFrame);
    this.txtName.text = (server ? StringUtil.substitute(lanTxt.k_1347, server) : '') + (ownerName ?? '');
    this.txtName.textColor = isMine ? ColorUtil.GREEN : ColorUtil.RED;
    this.imgRwdType.source = isMine ? 'sjbs_txt_gsdj_png' : 'sjbs_txt_xzjl_png';
    this.txtDouble.visible = count >= 2;
    this.grpAbs.visible = !WORLD.includes(playsType) && !rewards.length;
    // Ends the page at the top of grpAbs when that is hidden, so that it leaves no gap above the
    // rewards.
    this.height = this.grpAbs.y + (this.grpAbs.visible ? this.grpAbs.height : 0);
  }

  protected override imgBig({ imgWin }: BattleWinView): void {
    imgWin.source = 'js_bg_ns03_png';
  }
  /**
   * Runs before listLayout, whose setData reads this flag: without the heading the cells start at
   * 32 pixels instead of 48.
   */
  protected override showHidehdjl({ grp_hdjl }: WinListView): void {
    grp_hdjl.visible = false;
  }
  protected override listLayout(list: WinListView, result: ResultVo): void {
    list.setData(result, false);
  }
}
