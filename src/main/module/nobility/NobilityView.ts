/*
 * Shows the player's peerage, the way to the next one and the three highest nobles, and in a popup
 * the list of all peerages. The page keeps no state: `draw` reads `nobilityModel` and `showNobles`
 * reads `rankModel` afresh on each event. Drawing the page also puts out the red dot.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, fill, lanTxt, MovieClip, observer } from '#pub';
import { ItemRoadTipsView } from '#common/tips/getWay/ItemRoadTipsView';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { openModule } from '#core/mainScreen/openModule';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { RANK_ARRIVED } from '#module/rank/events';
import { rankModel, RankType } from '#module/rank/RankModel';
import { PEERAGE_CHANGED } from './events.ts';
import { nobilityModel } from './NobilityModel.ts';
import { gainsOf, showStep } from './peerageParts.ts';
import { type ChopRow, MERITS } from './tables.ts';

/**
 * The width of the full progress bar.
 */
const BAR_WIDTH = 480;
const NAME_COLOUR = 0xfef3d3;

/** The player's peerage and his progress to the next one, below the server's three highest nobles. */
export class NobilityView extends View('NobilitySkin') {
  override moduleId = Module.nobility;

  override onOpen(): void {
    // Nothing else calls `draw` or `showNobles`, so even the first drawing depends on these two
    // subscriptions.
    observer.on(PEERAGE_CHANGED, this.draw, this, true);
    observer.on(RANK_ARRIVED, this.showNobles, this, true);
    this.btnFeats.clk(() => ui.popup(ItemRoadTipsView, { params: [gridModel.getGridVo(MERITS)] }), this);
    this.btnRank.clk(() => linkModel.doLinkTo(Module.rank, true, [RankType.nobility]), this);
    this.btnZzk.clk(() => openModule(Module.supremeCard, true), this);
    // Only the daily tasks' chests hold merits. `openModule` would prefer a page beside them that has a red dot.
    this.btnGo.clk(() => linkModel.doLinkTo(Module.daily, true), this);
    this.btnInfo.clk(() => ui.popup(NobilityInfoView), this);
  }

  private draw(): void {
    const { peerage, merits } = nobilityModel;
    const [row, next] = [nobilityModel.rowOf(peerage), nobilityModel.rowOf(peerage + 1)];
    // Seeing the page settles the red dot. This comes before the return, so the dot goes out even
    // if the table has no row for the peerage.
    nobilityModel.setRedState(false);
    if (!row) return;
    this.imgIcon.source = ResNameUtil.getNobilityIcon(peerage);
    this.lblName.text = row.name;
    // `need` is the last count that still belongs to this peerage, so the next begins at `need +
    // 1`. With a `need` of 299999 and 151101 merits, 148899 are missing. At least 1 is shown, even
    // if the merits are already ahead of the peerage.
    this.lblDesc.textFlow = next
      ? fill(lanTxt.nobilityNext, Math.max(1, row.need + 1 - merits), next.name)
      : fill(lanTxt.nobilityTop);
    showStep(this, row, next);
    MovieClip.addDisplayMc(this.group_eff, { url: 'main_btn1' }, peerage > 0);
    // 151101 of 300000 merits fill about 242 of the 480 units. Surplus merits can't push the bar
    // beyond its frame, and at the highest peerage it is full.
    this.imgBar.width = BAR_WIDTH * (next ? Math.min(1, merits / (row.need + 1)) : 1);
    this.imgBar.visible = merits > 0;
    this.barTxt.text = next ? `${merits}/${row.need + 1}` : merits;
    this.lstProps.setDataArr(gainsOf(row, next));
    this.txtPro.textFlow = fill(lanTxt.nobilityCombat, nobilityModel.getFightTotal());
    // A peerage that costs nothing each day, with `income` absent or 0, hides the whole note.
    this.groupTip.visible = !!row.income;
    this.lblTips.textFlow = fill(lanTxt.k_1090, row.income ?? 0);
  }

  private showNobles(): void {
    // Until the list has arrived it counts as empty, and all three places are shown as vacant.
    const entries = rankModel.rankList(RankType.nobility) ?? [];
    const slots = [
      [this.avatar1, this.lblNoble1],
      [this.avatar2, this.lblNoble2],
      [this.avatar3, this.lblNoble3],
    ] as const;
    slots.forEach(([figure, name], i) => {
      const entry = entries[i];
      figure.visible = !!entry;
      if (entry) figure.showLook(rankModel.getAvaterInfo(entry), entry.sex);
      name.text = entry?.name ?? lanTxt.nobilityVacant;
    });
  }
}

/** The list of all peerages, with the merits that each one needs and its attributes. */
export class NobilityInfoView extends View('NobilityInfoSkin') {
  override onOpen(): void {
    // Level 0 stands for no peerage and isn't listed.
    this.list.setDataArr(config.chop.list.filter(({ level }) => level > 0));
  }
}

export class NobilityInfoRender extends Row('NobilityInfoRenderSkin')<ChopRow> {
  protected override dataChanged(): void {
    const { level, name, income, prop } = this.data;
    this.lblRank.text = level;
    this.lblName.text = name;
    this.lblName.textColor = level === nobilityModel.peerage ? ColorUtil.GREEN : NAME_COLOUR;
    // A peerage begins one merit above the limit of the one below: a limit of 100 there shows 101
    // here.
    this.lblNeed.text = (nobilityModel.rowOf(level - 1)?.need ?? 0) + 1;
    this.lblSub.text = income ?? 0;
    this.lblCombat.text = PropUtil.getCombat(prop);
  }
}

linkModel.register(Module.nobility, { openView: NobilityView });
