/*
 * Shows a goddess or the empty card, and keeps her id in `godId`, which the pages read as the
 * player's current choice. `setData` sets everything but the picture, which `showFigure` changes
 * either at once or with a fade. Each change of the picture first ends the previous fade through
 * `destroy`.
 */
import { type ComponentProps, type KindOf, Tween } from '#engine';
import { ColorUtil, lanTxt } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';

/**
 * Merges the class into the engine's `Kinds` for the type checker; nothing of this remains at run
 * time.
 */
declare module '#engine' {
  interface Kinds {
    GodExtendsItemView: KindOf<GodExtendsItemView, ComponentProps>;
  }
}

const EMPTY_CARD = { figure: 'ns_bg_ns_png', quality: 2 };
const FADE = { alpha: 0.2, ms: 150 };

/** The large card of a goddess, or an empty card that invites the player to choose one. */
export class GodExtendsItemView extends View('GodExtendsItemSkin') {
  godId = 0;

  setData(wanted?: GoddessRow, animate = false): void {
    // A goddess whom the player doesn't have gives the empty card and a message; `undefined` gives
    // the empty card without one.
    const row = wanted && goddessModel.getGoddessByID(wanted.id) && wanted;
    if (wanted && !row) ui.showMsg(lanTxt.k_1720);
    const quality = row?.quality ?? EMPTY_CARD.quality;
    // For a shielded goddess the name and type icons are left out, but her figure and `godId` are
    // set as usual.
    const named = row && !goddessModel.checkGodIsShield(row) ? row : undefined;
    this.godId = row?.id ?? 0;
    this.setEnable(true);
    this.img_add.visible = !row;
    this.lbl_changeTxt.text = row ? lanTxt.k_1722 : lanTxt.k_1721;
    this.img_bg.source = `ns_dk_${quality}_png`;
    this.img_topBg.source = `ns_zl_${quality}_png`;
    this.img_topBg.filters = row ? null : ColorUtil.FILTER_GRAY;
    this.img_type.source = named ? `ns_type_${named.godType}_png` : null;
    this.img_type2.source = named ? `ns_zyicon_0${named.godType}_png` : null;
    this.img_name.source = named ? `gs_name_s_${named.id}_png` : null;
    this.showFigure(row ? `ns_lh_${row.id}_png` : EMPTY_CARD.figure, animate && !row);
  }
  /**
   * The fade takes 300 ms: 150 down to an alpha of 0.2, where the picture is swapped, and 150 back
   * to 1.
   */
  private showFigure(source: string, fades: boolean): void {
    const { img_icon } = this;
    const change = () => (img_icon.source = source);
    // A fade still running would otherwise put its older picture over the new one when its `call`
    // is reached.
    this.destroy();
    if (!fades) change();
    else Tween.get(img_icon).to({ alpha: FADE.alpha }, FADE.ms).call(change).to({ alpha: 1 }, FADE.ms);
  }

  /** Shows or hides the strip that invites the player to choose. */
  setEnable(on: boolean): void {
    this.group_change.visible = on;
  }
  reset(): void {
    this.img_bg.source = null;
  }
  override destroy(): void {
    Tween.removeTweens(this.img_icon);
    // A fade that is stopped halfway would leave the picture pale.
    this.img_icon.alpha = 1;
  }
}
