import { Ev, type PartsOf } from '#engine';
import { ColorUtil, fill, lanTxt } from '#pub';
import type { PropVo } from '#core/player/PropUtil';
import { ComUtil } from '#core/util/ComUtil';
import { Component } from '#core/views/Component';
import { openNamed } from '#core/views/openNamed';
import type { Wearable, WearableRow } from './Wearable.ts';

const POWER_GAP = 8;

export interface WardrobePage extends PartsOf<'WardrobeSkin'> {}
/**
 * The base of the pages of fashions and wing skins: a row of cells, and the chosen one above it. A page's layout
 * has the kids of `WardrobeSkin`; the page calls `begin`, and draws in `showChosen` with the steps below.
 */
export class WardrobePage extends Component {
  private items: readonly Wearable[] = [];

  /** Fills the page. The items are only sorted here, so that they keep their places while the page is open. */
  protected begin(items: readonly Wearable[]): void {
    const { list } = this;
    this.items = items.toSorted((a, b) => a.sortIndex - b.sortIndex);
    list.on(Ev.CHANGE, () => this.showChosen(false), this);
    this.btnProp.clk(() => openNamed('DressPropView'), this);
    list.selectedIndex = 0;
    list.scrollH = 0;
    this.refresh(false);
  }
  override destroy(): void {
    this.items = [];
    this.btnUp.showEffect = false;
  }

  /** Draws cells and details anew; the choice and the scroll stay. */
  protected refresh(isChange: boolean): void {
    const { list } = this;
    const { selectedIndex, scrollH } = list;
    list.setDataArr(this.items);
    list.selectedIndex = Math.max(0, selectedIndex);
    list.scrollH = scrollH;
    this.showChosen(isChange);
  }

  protected get chosen(): Wearable | undefined {
    return this.items[this.list.selectedIndex];
  }
  /** Shows the selected entry. `isChange` is true after it has gained a star. */
  protected showChosen(_isChange: boolean): void {}

  // ---- the steps of drawing ----

  protected showHead({ name, quality }: WearableRow, star: number | undefined, power: number): void {
    this.lblName.text = name;
    this.lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
    this.qual.source = `icn_bq_${quality}_png`;
    this.grpCurStar.visible = this.grpCurStar.inLayout = star !== undefined;
    this.lblStar.text = star;
    this.combatView.setCombat(power);
  }

  /** `promised` is the power that the appearance would give, if the player doesn't have it yet. */
  protected showProps(props: readonly PropVo[], isChange: boolean, promised?: number): void {
    const { listProp, txtPower } = this;
    ComUtil.setProps(isChange, props, listProp);
    txtPower.visible = promised !== undefined;
    txtPower.textFlow = fill(lanTxt.k_1523, promised ?? 0);
    txtPower.y = listProp.y + listProp.height + POWER_GAP;
  }

  protected showWear(isOwned: boolean, isShown: boolean, icons: { on: string; off: string }): void {
    const { btnWear } = this;
    btnWear.visible = isOwned;
    btnWear.data = isShown ? { name: lanTxt.k_1141, img: icons.off } : { name: lanTxt.k_1936, img: icons.on };
  }
}
