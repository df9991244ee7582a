/*
 * Pages through goddesses by an index into `rows`, which `onOpen` sets once. Both arrows and the
 * first display go through `showAt`, which redraws from the table row and, where there is one, the
 * player's record.
 */
import { fill, lanTxt } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { PropUtil } from '#core/player/PropUtil';
import { View } from '#core/views/View';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';

/** A goddess's data and attributes. Arrows lead to the other goddesses in the order of the goddess panel. */
export class GodInfoView extends View('GodInfoSkin') {
  private rows: readonly GoddessRow[] = [];
  private at = 0;

  override onOpen(row: GoddessRow): void {
    const { godList } = goddessModel;
    // A goddess outside the list becomes a list of one, so the search below finds her at 0 and
    // both arrows are hidden.
    this.rows = godList.some(({ id }) => id === row.id) ? godList : [row];
    this.btnLeft.clk(() => this.showAt(this.at - 1), this);
    this.btnRight.clk(() => this.showAt(this.at + 1), this);
    this.showAt(this.rows.findIndex(({ id }) => id === row.id));
  }

  private showAt(at: number): void {
    const row = this.rows[at];
    // An index beyond either end changes nothing, because `at` is stored only after this check.
    if (!row) return;
    const record = goddessModel.getGoddessByID(row.id);
    this.at = at;
    this.btnLeft.visible = at > 0;
    this.btnRight.visible = at < this.rows.length - 1;
    this.img_head.source = ResNameUtil.getItemIconByIcon(row.headPortraitRes.replace(/_png$/, ''));
    this.img_name.source = `ns_gs_name_h_${row.id}_png`;
    this.img_type.source = `goddess_${row.godType}_png`;
    this.img_quality.source = `ns_bq_${row.quality}_png`;
    this.lbl_godType.textFlow = fill(lanTxt.k_877, goddessModel.getGoddessTypeName(row));
    this.lbl_percent.textFlow = fill(lanTxt.k_270, row.getCharaterProp);
    this.fntCombat.value = Number(record?.info?.power ?? 0);
    // `grp` and `img_act` exclude each other: without a record the level, stars and attributes
    // aren't filled.
    this.grp.visible = !!record;
    this.img_act.visible = !record;
    if (!record) return;
    this.lbl_lvl.text = record.level + lanTxt.k_698;
    this.lbl_star.text = record.star;
    this.lblprop.text = Number(record.info?.godAtt ?? 0);
    this.lblAddProp.text = `+${goddessModel.getInheritedAttack(row)}`;
    this.lstProps.setDataArr(PropUtil.getPropVos(goddessModel.getGodAllProp(row.id)));
  }
}
