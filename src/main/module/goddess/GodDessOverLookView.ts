/*
 * Lists the goddesses with a filter by role and opens the one that is tapped. Changes to
 * goddesses, the team or the filter all end in `draw`, which sets the whole list again from the
 * model. The rows look up the player's records themselves, so goddesses that the player doesn't
 * have are listed, too.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { ColorUtil, lanTxt, observer, StringUtil } from '#pub';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { linkModel } from '#core/jumps/LinkModel';
import { openModule } from '#core/mainScreen/openModule';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { TEAM_CHANGED } from '#core/events';
import { TRAVEL_RED } from '#module/goddessTravel/events';
import { GODDESS_ADDED, GODDESS_LEVEL, GODDESS_STAR, GODDESSES_RECEIVED } from './events.ts';
import { GODDESS_RED, goddessModel } from './GoddessModel.ts';
import { goddessStarModel } from './GoddessStarModel.ts';
import type { GoddessRow } from './tables.ts';

const GODDESSES = 20;

/** A goddess in the overview, grey until the player has her. */
export class GodDessOverLookRender extends Row('GodDessOverLookRenderSkin')<GoddessRow> {
  override onToStage(): void {
    // The goddess is read at the tap, so the handler stays right when the row gets other data.
    this.clk(() => linkModel.doLinkTo(Module.goddess, true, [this.data.id]), this);
  }
  protected override dataChanged(): void {
    const { id, name, quality, godType, headPortraitRes } = this.data;
    // Without a record the row is grey, with no level, no stars and no team mark.
    const record = goddessModel.getGoddessByID(id);
    this.group_look.filters = record ? null : ColorUtil.FILTER_GRAY;
    this.img_cell.source = ResNameUtil.getItemColorById(quality);
    this.img_head.source = headPortraitRes;
    this.img_type.source = `ns_type_${godType}_png`;
    this.img_team.visible = record?.isPlayer === 1;
    this.lbl_level.text = record ? StringUtil.substitute(lanTxt.k_81, record.level) : '';
    this.lbl_name.text = name;
    this.lbl_name.textColor = ColorUtil.COLOR_NUM[quality]!;
    this.starList.setTotalNum(goddessStarModel.getTopStar(id));
    this.starList.showStar(record?.star ?? 0);
    // The dot belongs to one goddess, so it is bound again whenever the data changes.
    this.bindRedCtrl(GODDESS_RED.one, this, id);
  }
}

/** A filter of the overview: the data is a role in fights, 0 for all. */
export class GodDessOverLookTypeRender extends Row('GodDessOverLookTypeRenderSkin')<number> {
  protected override dataChanged(): void {
    this.img_type.source = `ns_type_${this.data}_png`;
  }
}

/** The overview of all goddesses. */
export class GodDessOverLookView extends View('GodDessOverLookSkin') {
  /**
   * Kept in a field because the events call `draw` without saying which filter is on; 0 shows all.
   */
  private type = 0;

  override onOpen(): void {
    const events = [GODDESS_ADDED, GODDESS_LEVEL, GODDESS_STAR, GODDESSES_RECEIVED, TEAM_CHANGED];
    for (const event of events) observer.on(event, this.draw, this);
    this.list_types.setDataArr([0, 1, 2, 3]);
    // The filters are numbered in the order of the list, so the role is also the index.
    this.list_types.selectedIndex = this.type;
    this.list_types.on(Ev.ITEM_TAP, ({ data }) => this.filterBy(data.item), this);
    this.img_godDes.clk(() => ui.popup(ExplainPlayView, { params: [GODDESSES] }), this);
    this.btnTravel.clk(() => openModule(Module.goddessTravel, true), this);
    this.bindRedCtrl(TRAVEL_RED.module, this.btnTravel);
    this.draw();
  }

  private filterBy(type: number): void {
    this.type = type;
    // Another filter may leave a much shorter list, so it starts at the top again. Redraws by
    // events don't reset the position.
    this.scroll_god.viewport!.scrollV = 0;
    this.draw();
  }
  private draw(): void {
    const all = goddessModel.getSortGodCfgs(1);
    this.list_god.setDataArr(all.filter(({ godType }) => !this.type || godType === this.type));
    // Counts over all roles whatever the filter: 5 goddesses out of 30 read "5/30" even when the
    // list shows only one role.
    this.lbl_count.text = `${goddessModel.allActGodIds.length}/${all.length}`;
  }
}
