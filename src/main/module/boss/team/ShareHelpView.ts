/*
 * Shows whom the player has helped, how many helps are left and what the boss looks like. The
 * confirming button closes this window and hands the same answer on to the wheel, which shows the
 * name from it.
 */
import { coloured, ColorUtil, fill, lanTxt } from '#pub';
import type { Answers } from '#protocol/wire';
import { Play } from '#core/play/playTypes';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { portModel } from '#module/stage/PortModel';
import { bossRows } from '../tables.ts';
import { teamBossModel } from '../TeamBossModel.ts';
import { showFace } from './heads.ts';
import { ShareTurntableView } from './ShareTurntableView.ts';

/** The player has helped somebody against the team boss, and may spin the wheel for it. */
export class ShareHelpView extends View('ShareHelpSkin') {
  override onOpen(help: Answers['n_10863']): void {
    // The first team boss of the table stands for them all. Without a row, group 0 is looked up,
    // and the optional reads below cope with a missing monster.
    const boss = portModel.getBossCfgByGrp(bossRows(Play.teamBoss)[0]?.id ?? 0);
    const left = teamBossModel.helpsLeft;
    showFace(this.headItem, help);
    this.txtPlayerName.text = help.weName || help.name;
    this.txtDsc.textFlow = fill(lanTxt.k_2269, help.name);
    this.txtCount.textFlow = fill(lanTxt.k_2346, coloured(left, ColorUtil.compareBackColor(left, 1)));
    this.bossGrp.scale = boss?.scale || 1;
    this.bossGrp.showLook({ bodyResId: boss?.res });
    this.btnOk.clk(() => {
      this.close();
      ui.popup(ShareTurntableView, { params: [help], closeOnClick: false });
    }, this);
  }
}
