/*
 * Shows the bonds of one goddess as a list, next to the attributes that all bonds give together.
 * The view takes the goddess's id, closes at once if the table doesn't have her, and redraws as a
 * whole when bonds or goddesses change. The bond model picks one level for each bond, and each row
 * asks the same model whether that level can be activated. The button in a row only sends the
 * request; the new state arrives through the model's event.
 */
import type { ComponentProps, KindOf } from '#engine';
import { ColorUtil, fill, lanTxt, observer, request, StringUtil } from '#pub';
import { showGodAvatar } from '#common/goddess/godPlace';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { PropUtil } from '#core/player/PropUtil';
import { powerText } from '#core/player/powerText';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { GODDESS_CHANGED } from '#module/goddess/events';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import { BONDS_CHANGED } from './events.ts';
import { goddessJiBan } from './GoddessJiBanModel.ts';
import { type BondRow, numbersIn } from './tables.ts';

declare module '#engine' {
  // Merged into the engine's own interface. This affects types only and registers nothing at run
  // time.
  interface Kinds {
    GodDessJiBanHeadView: KindOf<GodDessJiBanHeadView, ComponentProps>;
  }
}

const UNREACHED = 0xff0c0c;

/** A goddess of a bond with her stars, grey until the player has her. */
export class GodDessJiBanHeadView extends View('GodDessJiBanHeadSkin') {
  setData(row: GoddessRow | undefined): void {
    // Visibility is set before the return, so a head that was hidden for a smaller bond shows
    // again when its row gets a bond with more goddesses.
    this.visible = !!row;
    if (!row) return;
    const record = goddessModel.getGoddessByID(row.id);
    this.img_bg.source = ResNameUtil.getItemColorById(row.quality);
    this.img_icon.source = row.headPortraitRes;
    this.img_icon.filters = record ? null : ColorUtil.FILTER_GRAY;
    this.img_type.source = `goddess_${row.godType}_png`;
    this.group_star.visible = !!record;
    this.lbl_star.text = record?.star ?? 0;
  }
}

/** A bond with its next level. */
export class GodDessJiBanRender extends Row('GodDessJiBanRenderSkin')<BondRow> {
  override onToStage(): void {
    // The id is read at the tap, not at the binding, because the row can be given another bond
    // later.
    this.btn_active.clk(() => request(1426).c_1415(this.data.id), this);
  }

  protected override dataChanged(): void {
    const { goddessBondageId, name, star, prop1 } = this.data;
    const ids = numbersIn(goddessBondageId);
    // A bond of fewer than four goddesses leaves `ids[i]` undefined for the last heads, which
    // hides them.
    [this.head0, this.head1, this.head2, this.head3].forEach((head, i) =>
      head.setData(config.goddess.get(ids[i])),
    );
    this.lbl_godName.text = name;
    // A star of 0 asks only that the player owns the goddesses, so it takes the other text and
    // shows no star.
    this.lbl_des.textFlow = fill(star ? lanTxt.k_1016 : lanTxt.k_1017, star);
    this.img_star.visible = star > 0;
    this.list_curAttr.setDataArr(PropUtil.getPropVos(prop1, undefined, { valueColor: ColorUtil.GREEN }));
    this.showState();
  }

  private showState(): void {
    const { data, btn_active, lbl_godState } = this;
    const isActive = goddessJiBan.getGodHasJiBan(data.id);
    // This is -1 if a goddess is missing, which selects k_1727 below. With stars 3, 5 and 2 and a
    // needed star of 4, k_1728 gets 2 and 4.
    const least = goddessJiBan.getJiBanMinXing(data);
    btn_active.visible = btn_active.showEffect = goddessJiBan.canActivate(data);
    lbl_godState.visible = !btn_active.visible;
    lbl_godState.textColor = isActive ? ColorUtil.GREEN : UNREACHED;
    lbl_godState.textFlow = fill(
      isActive ? lanTxt.k_78 : least < 0 ? lanTxt.k_1727 : lanTxt.k_1728,
      least,
      data.star,
    );
  }
}

/** The bonds of a goddess, and the attributes of all bonds together. */
export class GodDessJiBanView extends View('GodDessJiBanSkin') {
  override onOpen(godId = 0): void {
    const row = config.goddess.get(godId);
    if (!row) return this.close();
    this.lbl_godName.text = row.name;
    this.lbl_godName.textColor = ColorUtil.COLOR_NUM[row.quality]!;
    showGodAvatar(this.group_god, godId);
    for (const event of [BONDS_CHANGED, GODDESS_CHANGED]) observer.on(event, () => this.draw(row), this);
    this.list_jiban.scrollV = 0;
    this.draw(row);
  }
  override destroy(): void {
    showGodAvatar(this.group_god);
  }

  private draw({ id, name }: GoddessRow): void {
    const { totalProps } = goddessJiBan;
    // Bonds that aren't active count with 0 here, so that their attributes can still appear. Only
    // the first attribute is shown, and without one the group is hidden.
    const [hers] = PropUtil.getPropVos(goddessJiBan.getGodAddProp(id, true));
    this.list_jiban.setDataArr(goddessJiBan.getGodJiBanList(id));
    this.lbl_none.visible = !this.list_jiban.itemCount;
    this.fnt_zplus.text = powerText(PropUtil.getCombat(totalProps));
    this.list_curAttr.setDataArr(PropUtil.getPropVos(totalProps));
    this.group_godProp.visible = !!hers;
    if (!hers) return;
    this.lbl_godProp.text = `${StringUtil.getNameStr(name + hers.name)}:`;
    this.lbl_godValue.text = hers.valueStr;
  }
}
