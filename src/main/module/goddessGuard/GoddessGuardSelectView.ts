/*
 * Lets the player choose a blessing and lists those he already has. The popup draws its offers at
 * random from a configured list of ids, and the button or the end of the countdown sends the
 * chosen id to the server. The list view reads the hero's blessings from `goddessGuardModel` and
 * follows their changes.
 */
import { CDUtil, lanTxt, netSender, observer } from '#pub';
import type { GuardBlessing } from '#protocol/goddessGuard';
import { getBuffCFG } from '#battle/skill/rows';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { common, commonNum } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { BLESSINGS_CHANGED } from './events.ts';
import { goddessGuardModel } from './GoddessGuardModel.ts';
import { GuardCommon } from './tables.ts';

const OFFERED_BLESSINGS = 3;

/**
 * Without a buff row or an icon in it, the id itself serves as the icon's name.
 */
const iconOf = (id: number): string => ResNameUtil.getSkilIcon(getBuffCFG(id)?.icon ?? id);

/** A blessing: an offered one, given by its id, or one that the hero has. */
export class GoddessGuardSelectRender extends Row('GoddessGuardSelectRenderSkin')<number | GuardBlessing> {
  protected override dataChanged(): void {
    const id = typeof this.data === 'number' ? this.data : this.data.id;
    this.imgIcon.source = iconOf(id);
    this.lblName.text = getBuffCFG(id)?.name ?? '';
  }
  protected override updateSelected(): void {
    this.img_select.visible = this.selected;
  }
}

/** The player chooses one of three blessings. When the time is up, he gets a random one. */
export class GoddessGuardSelectView extends View('GoddessGuardSelectSkin') {
  /** Each offer has a popup of its own. */
  override isSingle = false;
  private offered: readonly number[] = [];

  override onOpen(): void {
    // `filter(Boolean)` drops empty and unreadable entries: "11,,12" becomes 11 and 12.
    this.offered = drawnFrom(common(GuardCommon.blessings).split(',').map(Number).filter(Boolean));
    this.lstBuff.setDataArr(this.offered);
    // Nothing is chosen beforehand, so that `confirm` can tell a real choice from none.
    this.lstBuff.selectedIndex = -1;
    this.bgView.btnClose.visible = false;
    this.btnSure.clk(this.confirm, this);
    const seconds = commonNum(GuardCommon.choice);
    CDUtil.ins.addTxt(this.btnSure.labelDisplay, seconds, this.confirm, this, lanTxt.k_329);
  }
  /**
   * A countdown left running would call `confirm` again and could send a second choice.
   */
  override destroy(): void {
    if (this.btnSure.labelDisplay) CDUtil.ins.remove(this.btnSure.labelDisplay);
  }

  /** Without a choice the blessing would be lost. */
  beforeBack(): boolean {
    return false;
  }

  private confirm(): void {
    const { offered, lstBuff } = this;
    // Index -1 finds no id, so a random offer is taken. If nothing was offered, that is
    // `undefined` too, and the popup closes without a message.
    const id = offered[lstBuff.selectedIndex] ?? offered[Math.floor(Math.random() * offered.length)];
    if (id) netSender.c_4823(id);
    this.close();
  }
}

/**
 * Draws without repeats, because `splice` takes each drawn id out of `ids`. The passed array is
 * used up, so it must belong to the caller alone; with fewer than three ids all of them are drawn.
 */
function drawnFrom(ids: number[]): number[] {
  const drawn: number[] = [];
  while (ids.length && drawn.length < OFFERED_BLESSINGS)
    drawn.push(...ids.splice(Math.floor(Math.random() * ids.length), 1));
  return drawn;
}

export class GoddessGuardBuffListRender extends Row('GoddessGuardBuffListRenderSkin')<GuardBlessing> {
  protected override dataChanged(): void {
    const { id, level } = this.data;
    this.imgIcon.source = iconOf(id);
    this.lblLvl.text = level;
    this.lblProp.text = getBuffCFG(id)?.desc ?? '';
  }
}

/** The hero's blessings with their effects. */
export class GoddessGuardBuffListView extends View('GoddessGuardBuffListSkin') {
  override onOpen(): void {
    // This event comes from `observer`; listening on the model would never redraw the list.
    observer.on(BLESSINGS_CHANGED, this.draw, this);
    this.draw();
  }
  private draw(): void {
    const blessings = goddessGuardModel.getBuffList();
    this.lstBuff.setDataArr(blessings);
    this.lblNone.visible = !blessings.length;
  }
}
