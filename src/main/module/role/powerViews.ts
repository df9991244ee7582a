/*
 * Shows where the hero's power comes from, in two steps. The list of kinds is filled from the
 * `powerShow` table, and a row's button opens the popup with the sources of that kind, goddesses
 * having their own. The views hold no figures: all of them are asked from `roleFightModel` when a
 * view opens or a row gets its data, apart from the hero's total, which is `userModel.combat`.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { powerText } from '#core/player/powerText';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import { type FightEntry, roleFightModel } from './RoleFightModel.ts';
import type { PowerShowRow } from './tables.ts';

const IN_SCREEN_ORDER = 1;

/** The hero's power by kinds of sources. */
export class RoleAllFightView extends View('RoleAllFightSkin') {
  override onCreate(): void {
    this.btnStreng.data = { name: lanTxt.k_64, img: 'main_btn_bq_png' };
  }
  override onOpen(): void {
    this.list.setDataArr(config.powerShow.list);
    this.fntCombat.text = userModel.combat;
    this.btnStreng.clk(this.showWays, this);
  }

  private showWays(): void {
    // The view closes only if the jump succeeded, so a refused jump leaves the player where he
    // was.
    if (linkModel.doLinkTo(Module.stronger, false, [0])) this.close();
  }
}

export class RoleFightRender extends Row('RoleFightRenderSkin')<PowerShowRow> {
  override onToStage(): void {
    this.btnDetail.clk(this.showDetails, this);
  }
  protected override dataChanged(): void {
    const { id, icon, name } = this.data;
    this.imgIcon.source = `${icon}_png`;
    this.lblTitle.text = name;
    this.zplus.text = powerText(roleFightModel.getTotalFight(id));
    // The remainder that no listed source explains has no entries to show, so its row offers no
    // details.
    this.btnDetail.visible = id !== roleFightModel.otherType;
  }

  private showDetails(): void {
    // Goddesses are compared by id here because their popup takes its rows from `goddessModel` and
    // needs no kind, whereas the other popup must be given the row of the table.
    if (this.data.id === roleFightModel.godType) ui.popup(RoleGodInfoView);
    else ui.popup(RoleOtherInfoView, { params: [this.data] });
  }
}

/** What each goddess adds. */
export class RoleGodInfoView extends View('RoleGodInfoSkin') {
  override onOpen(): void {
    this.list.setDataArr(goddessModel.getSortGodCfgs(IN_SCREEN_ORDER));
    this.fntCombat.text = `+${powerText(roleFightModel.getTotalFight(roleFightModel.godType))}`;
  }
}

export class RoleGodRender extends Row('RoleGodRenderSkin')<GoddessRow> {
  protected override dataChanged(): void {
    const { id, name } = this.data;
    this.imgIcon.source = `godHead_${id}_png`;
    this.lblTitle.text = name;
    this.zplus.text = powerText(roleFightModel.getGodFight(id));
  }
}

/** The sources of one kind; goddesses have a popup of their own. */
export class RoleOtherInfoView extends View('RoleOtherInfoSkin') {
  override onOpen(kind: PowerShowRow): void {
    this.list.setDataArr(roleFightModel.getOtherArr(kind));
    this.imgIcon.source = `${kind.icon}_png`;
    this.fntCombat.text = `+${powerText(roleFightModel.getTotalFight(kind.id))}`;
  }
}

export class RoleOtherRender extends Row('RoleOtherRenderSkin')<FightEntry> {
  protected override dataChanged(): void {
    const { info } = this.data;
    // A numeric `info` is the id of a menu row, which supplies the name; otherwise `info` carries
    // the name itself. An id without a row leaves the title undefined instead of throwing.
    this.lblTitle.text = (typeof info === 'number' ? config.menu.get(info) : info)?.name;
    this.zplus.text = roleFightModel.getSingleFight(this.data);
  }
}
