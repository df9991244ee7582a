/*
 * Fills the introduction with name, server, place and figure of both players, then starts the
 * animation whose end closes the view. The opponent's name and place come from the match, his
 * figure from the fight report. Animation and figures are held by shared helpers and have to be
 * given back through `destroy`.
 */
import type { Label } from '#engine';
import type { CrossLadderInfo, CrossLadderMatch } from '#protocol/crossLadder';
import { fightModel } from '#battle/FightModel';
import { playVersus, stopVersus } from '#common/battle/versusIntro';
import { fitText } from '#common/controls/texts/fitText';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { userModel } from '#core/player/UserModel';
import { loadServerName } from '#core/player/serverNames';
import { View } from '#core/views/View';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import { placeOf } from './CLadderModel.ts';
import { showPlace } from './ladderWidgets.ts';

const NAME = { room: 240, sizes: [24, 22, 20, 18] };

/** Introduces both players before a match, and closes by itself. */
export class CLadderVSAniView extends View('CLadderVSAniSkin') {
  override onOpen({ myInfo, otherInfo }: { myInfo: CrossLadderInfo; otherInfo: CrossLadderMatch }): void {
    // Removes the animation and figures of an earlier opening before new ones are put into the
    // same boxes.
    this.destroy();
    this.imgMyIcon.source = showPlace(placeOf(myInfo), this.stageMyView, this.myStartView);
    this.imgIcon.source = showPlace(placeOf(otherInfo), this.stageView, this.startView);
    fitText(this.lblMyName, userModel.name, NAME.room, NAME.sizes);
    fitText(this.lblName, otherInfo.name, NAME.room, NAME.sizes);
    showServer(this.lblMySName, userModel.playerid);
    showServer(this.lblSName, otherInfo.id);
    uiAvatarMgr.show(ResNameUtil.getShowAvatarInfo(null, true), this.boxMyAvatar, false, userModel.sex);
    // Any step on the way to the opponent may be missing. His figure is then left out, and the
    // rest of the introduction still runs.
    const enemy = fightModel.getReportEnemy()?.player?.playerInfo;
    if (enemy) uiAvatarMgr.show(ResNameUtil.getShowAvatarInfo(enemy), this.boxAvatar, false, enemy.sex);
    playVersus(this, () => this.close());
  }
  override destroy(): void {
    stopVersus(this);
    for (const holder of [this.boxMyAvatar, this.boxAvatar]) uiAvatarMgr.rmv(holder);
  }
}

function showServer(label: Label, playerId: number): void {
  // The name arrives later. Until then the label is empty and doesn't show the server of an
  // earlier opponent.
  label.text = '';
  void loadServerName(playerId).then((server) => (label.text = server));
}
