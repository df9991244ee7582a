/*
 * Fills a popup with the name, power, rewards and description of one dungeon and starts its fight
 * on request. The page index is turned into a group and the group into its dungeon row, which is
 * kept for the enter button and the ranking link.
 */
import { lanTxt, markup } from '#pub';
import { powerText } from '#core/player/powerText';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { CollectRankView } from './CollectRankView.ts';
import { jigsawModel } from './JigsawModel.ts';
import type { JigsawRow } from './tables.ts';
import { zjfbModel } from './ZjFbModel.ts';
import { ZjFbSceneEnterView } from './ZjFbSceneEnterView.ts';

/** Popup about a chronicle's dungeon, in which the player can enter it. `index` is the chronicle's page in the book. */
export class ZjFbEnterView extends View('ZjFbEnterSkin') {
  private dungeon: JigsawRow | undefined;

  override onOpen(index = 0): void {
    const groupId = jigsawModel.getGroupIds()[index];
    // A group without a dungeon row leaves this undefined; the texts then fall back to blanks or
    // "0", and `enter` does nothing.
    const dungeon = (this.dungeon = jigsawModel.dungeonOf(groupId));
    const scene = zjfbModel.getCfgArrByGrpId(groupId ?? 0)?.[0];
    this.grop.removeChildren();
    this.txtTitle.text = dungeon ? dungeon.name + lanTxt.k_1060 : '';
    this.bg.source = dungeon ? `${dungeon.bg}_jpg` : null;
    this.fntCombat.text = dungeon ? powerText(dungeon.portPower ?? 0) : '0';
    this.txtinfo.textFlow = markup(config.portGroup.get(dungeon?.portGroupId)?.desc);
    this.list_reward.setDataArr(dungeon?.portReward);
    this.btnEnter.clk(this.enter, this);
    this.linkGuan.textFlow = markup(lanTxt.k_422);
    this.linkGuan.clk(() => ui.popup(CollectRankView, { params: [this.dungeon] }), this);
    // Only the group's first biography row is offered, and the button is hidden if there is none.
    this.btnScene.visible = !!scene;
    if (scene) this.btnScene.clk(() => ui.popup(ZjFbSceneEnterView, { params: [scene] }), this);
  }

  private enter(): void {
    if (!this.dungeon) return;
    jigsawModel.pkZjFb(this.dungeon);
    this.close();
  }
}
