/*
 * Lists the presets and lets the player edit one or make it the team. draw makes one row for each
 * contract level in godZhenRongModel, and the row reads its goddesses from the model by its own
 * index, so the order of the levels and of the presets must agree. A tap on a head opens the
 * editor; the button sends a request once no refusal holds.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { fill, lanTxt, observer, request } from '#pub';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { CONTRACT_CHANGED } from '#module/contract/events';
import { godHuiJuanModel } from '#module/contract/GodHuiJuanModel';
import { PRESETS_CHANGED, TEAM_EVENTS } from './events.ts';
import { godZhenRongModel } from './GodZhenRongModel.ts';
import { GodZhenRongSaveView } from './GodZhenRongSaveView.ts';
import { inCombat, inReplay, isRefused } from './refusals.ts';

interface Preset {
  /** The contract level that opens the preset. */
  readonly level: number;
  /** Whether the preset is the same as the present team. */
  readonly isMatch: boolean;
}

/** A saved line-up; the row's index in the list is the preset's index. */
export class GodZhenRongRender extends Row('GodZhenRongRenderSkin')<Preset> {
  override onToStage(): void {
    this.list_godHead.on(
      Ev.ITEM_TAP,
      () => ui.popup(GodZhenRongSaveView, { params: [this.itemIndex] }),
      this,
    );
    this.lbl_notOpenTip.on(Ev.LINK, ComUtil.handleDoTextLink, this);
    this.btn_outfight.clk(this.sendOut, this);
  }

  protected override dataChanged(): void {
    this.handleRefushZhenRong();
  }

  handleRefushZhenRong(): void {
    const { level, isMatch } = this.data;
    // Reaching the level is enough: at level 2, a preset with level 2 is open.
    const isOpen = godHuiJuanModel.curLv >= level;
    this.lbl_title.textFlow = fill(lanTxt.k_1316, this.itemIndex + 1);
    this.group_open.visible = isOpen;
    this.group_notOpen.visible = !isOpen;
    this.img_equip.visible = isOpen && isMatch;
    this.list_godHead.setDataArr(godZhenRongModel.getGodZhenRong(this.itemIndex));
    this.lbl_notOpenTip.textFlow = fill(lanTxt.k_1317, level, Module.contract);
  }

  private sendOut(): void {
    const isLocked = this.data.level > godHuiJuanModel.curLv;
    // An empty place holds 0, so a preset of [0, 0, 0] counts as empty, also when it was never
    // saved.
    const isEmpty = !godZhenRongModel.getGodZhenRong(this.itemIndex).some((id) => id > 0);
    // The request carries just the index, so the server must already have the ids of the preset.
    if (!isRefused([isLocked, lanTxt.k_1323], [isEmpty, lanTxt.k_2717], inReplay(), inCombat()))
      request(1470).c_1466(this.itemIndex);
  }
}

/** The saved line-ups. */
export class GodZhenRongView extends View('GodZhenRongSkin') {
  override onOpen(): void {
    for (const event of [PRESETS_CHANGED, ...TEAM_EVENTS, CONTRACT_CHANGED])
      observer.on(event, this.draw, this);
    this.draw();
  }

  private draw(): void {
    const { teamIds, zhenRongOpenQiYueLv: levels } = godZhenRongModel;
    // Without the test for a goddess, an empty team would match the presets that are empty too.
    const isOut = (i: number) =>
      teamIds.some(Boolean) && ComUtil.compareArray(teamIds, godZhenRongModel.getGodZhenRong(i));
    this.list_zhenRong.setDataArr(levels.map((level, i) => ({ level, isMatch: isOut(i) })));
  }
}
