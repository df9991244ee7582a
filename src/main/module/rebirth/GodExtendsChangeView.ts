/*
 * Lets the player pick one of his goddesses and reports the pick to the page that asked. The
 * purpose decides who is listed, each tap on the list fills the details, and confirming closes the
 * view and posts GODDESS_CHOSEN. The purpose travels with the event because the pages for reset
 * and inheritance both listen to it and must tell their own picks apart.
 */
import { Ev } from '#engine';
import { ColorUtil, lanTxt, observer } from '#pub';
import type { GridKey } from '#core/items/gridSource';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { goddessModel, type GoddessRecord } from '#module/goddess/GoddessModel';
import { GODDESS_CHOSEN } from './events.ts';
import { goddessExtendsModel } from './GoddessExtendsModel.ts';
import { goddessResetModel } from './GoddessResetModel.ts';

/** The purpose for which the player chooses a goddess. */
export const ChosenFor = { giver: 1, heiress: 2, reset: 3 } as const;

/** For each purpose, whether a goddess can be chosen. */
const QUALIFIES: Readonly<Record<number, (god: GoddessRecord) => boolean>> = {
  // A goddess at level 1 has gained no levels that she could pass on.
  [ChosenFor.giver]: ({ level }) => level > 1,
  // The limit depends on her stars, and at the limit she has no room for a higher level.
  [ChosenFor.heiress]: (god) => god.level < goddessExtendsModel.getGodLevelLimit(god),
  [ChosenFor.reset]: ({ configId }) => goddessResetModel.checkCanReset(configId),
};

export class GodExtendsChangeRender extends Row('GodExtendsChangeRenderSkin')<GoddessRecord> {
  protected override dataChanged(): void {
    const { configId, level, isPlayer } = this.data;
    const row = config.goddess.get(configId);
    this.img_cell.source = ResNameUtil.getItemColorById(row?.quality ?? 0);
    this.img_head.source = row?.headPortraitRes ?? null;
    this.img_team.visible = !!isPlayer;
    this.lbl_level.text = `${level}${lanTxt.k_698}`;
    this.updateSelected();
  }
}

/** A piece that the goddess wears. The cell is too small for a name. */
export class GodExtendsWornRender extends Row('GodExtendsWornRenderSkin')<GridKey> {
  protected override dataChanged(): void {
    this.itemView.setData(this.data);
    this.itemView.lblName.visible = false;
  }
}

/** Here the player chooses a goddess for one of the purposes in `ChosenFor`. `otherId` is left out. */
export class GodExtendsChangeView extends View('GodExtendsChangeSkin') {
  /**
   * Lists higher levels first and breaks ties by stars: level 80 with 3 stars comes before level
   * 80 with 1, and both before level 60 with 5. A `kind` without an entry in `QUALIFIES` leaves
   * the list empty. An `otherId` of 0 stands for no goddess, so nobody is left out.
   */
  override onOpen(godId = 0, kind: number = ChosenFor.reset, otherId = 0): void {
    const { list_god } = this;
    const gods = goddessModel
      .getAllGoddess()
      .filter((god) => god.configId !== otherId && QUALIFIES[kind]?.(god))
      .sort((a, b) => b.level - a.level || b.star - a.star);
    list_god.setDataArr(gods);
    // If `godId` is 0 or no longer qualifies, this is -1: nothing is selected, and `showSelected`
    // shows the hint instead of the details.
    list_god.selectedIndex = gods.findIndex(({ configId }) => configId === godId);
    list_god.on(Ev.ITEM_TAP, this.showSelected, this);
    this.scroll_god.visible = gods.length > 0;
    this.group_noneGodList.visible = !gods.length;
    this.btn_sure.clk(() => this.confirm(kind), this);
    // The tap event covers later choices; the goddess selected from the start has to be shown by
    // this call.
    this.showSelected();
  }

  private showSelected(): void {
    const god = this.list_god.selectedItem;
    const row = config.goddess.get(god?.configId);
    this.group_god.visible = this.group_name.visible = this.group_godInfo.visible = !!god;
    this.img_noGod.visible = this.group_noneSelect.visible = !god;
    // The groups are already switched at this point. Without a table row the details below keep
    // their previous content.
    if (!god || !row) return;
    this.img_god.source = `ns_lh_${row.id}_png`;
    this.lbl_godName.text = row.name;
    this.lbl_godName.textColor = ColorUtil.COLOR_NUM[row.quality]!;
    this.lbl_level.text = god.level;
    this.lbl_starLv.text = god.star;
    this.list_jewerly.setDataArr(god.equipInfo?.map(({ id }) => id));
    this.list_tarots.setDataArr(god.wearTarots);
    this.lbl_noneJewerly.visible = !god.equipInfo?.length;
    this.lbl_noneTarot.visible = !god.wearTarots?.length;
  }

  private confirm(kind: number): void {
    const god = this.list_god.selectedItem;
    // Without a choice the view stays open, so the player can still pick one.
    if (!god) return ui.showMsg(lanTxt.k_1731);
    // The goddess was read from the list beforehand, so the event doesn't depend on the list after
    // closing.
    this.close();
    observer.post(GODDESS_CHOSEN, god.configId, kind);
  }
}
