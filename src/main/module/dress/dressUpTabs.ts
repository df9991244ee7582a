/*
 * Lets the player look through, activate and wear heads, head frames and chat frames. `DressUpTab`
 * takes the entries of its type from `dressupModel`, keeps the selection as an index of the list,
 * and redraws the details on a tap or when items or entries change. The subclasses supply the
 * type, the skin and the preview. Activating and wearing don't touch the model here: they send
 * requests, and the tab is redrawn when the events arrive.
 */
import { Ev, type PartsOf } from '#engine';
import { fill, lanTxt, netSender, observer, purchase } from '#pub';
import { showTimeLeft, stopTimeLeft } from '#common/appearance/timeLeft';
import { ITEMS_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { canActivate, type DressUpEntry, dressupModel, FIRST_HEAD } from './DressupModel.ts';
import { DRESS_UP_CHANGED } from './events.ts';
import { type DressUpRow, DressUpType } from './tables.ts';

/**
 * Merges the parts of the skin into the class below, which therefore counts on them in the skin of
 * each subclass too.
 */
interface DressUpTab extends PartsOf<'DressHeadKuangSkin'> {}
/** The entries of one type. The selected one can be activated or worn. */
class DressUpTab extends Component {
  protected readonly type: number = 0;
  private entries: readonly DressUpEntry[] = [];

  override onOpen(): void {
    const { list } = this;
    const given = Math.trunc(this.showOpt.tab ?? 0);
    // An index of 0 can't be told from a missing one, so both start at the entry that the model
    // names for this type; 3 opens the fourth entry.
    const index = given > 0 ? given : dressupModel.getId(this.type);
    this.btnAct.clk(this.activate, this);
    this.btnWear.clk(this.wear, this);
    list.on(Ev.ITEM_TAP, this.showSelected, this);
    // The present index is passed on, so new data doesn't move the player's selection.
    for (const event of [DRESS_UP_CHANGED, ITEMS_CHANGED])
      observer.on(event, () => this.refresh(list.selectedIndex), this);
    this.refresh(index);
    list.scrollToIndex(index, -1, true);
  }
  override destroy(): void {
    this.btnAct.showEffect = false;
  }

  private get selected(): DressUpEntry | undefined {
    return this.entries[this.list.selectedIndex];
  }

  private refresh(index: number): void {
    this.entries = dressupModel.getDressUpArrByType(this.type);
    this.list.setDataArr(this.entries);
    this.list.selectedIndex = index;
    this.showSelected();
  }

  private showSelected(): void {
    const { selected, btnAct, btnWear } = this;
    // No entry has this index, for example in an empty list, so the details stay as they are.
    if (!selected) return;
    const { cfg, isAct } = selected;
    const [cost] = cfg.cost ?? [];
    if (cost) {
      this.itemIcon.source = ResNameUtil.getItemIconById(cost.key);
      this.lbl_num.textFlow = fill(lanTxt.k_1555, itemModel.getCountById(cost.key), cost.value);
    }
    this.showTime(cfg);
    this.txtName.text = cfg.name;
    this.showPreview(cfg.id);
    // An entry without a cost can't be activated here, so it gets no button even while it is
    // inactive.
    this.grpAct.visible = btnAct.visible = !isAct && !!cost;
    btnAct.showEffect = canActivate(selected);
    btnWear.visible = isAct;
    btnWear.label = dressupModel.isWorn(cfg) ? lanTxt.dressWorn : lanTxt.dressWear;
  }
  protected showPreview(_id: number): void {}

  private showTime({ id, duration }: DressUpRow): void {
    const { grpTm, leftTm } = this;
    const left = dressupModel.getTimeId(id) - svrTmModel.serverTime;
    grpTm.visible = !!duration && left > 0;
    // Without this, the countdown of the entry selected before would go on in the same label.
    if (!grpTm.visible) return stopTimeLeft(leftTm);
    // At the end the time is hidden at once, and the server is asked for the new state.
    showTimeLeft(leftTm, left, () => {
      grpTm.visible = false;
      netSender.c_8200();
    });
  }

  private activate(): void {
    const cfg = this.selected?.cfg;
    if (cfg && ComUtil.checkItemIsEnough(cfg.cost?.[0])) purchase(8201).c_8202(cfg.id);
  }
  private wear(): void {
    const cfg = this.selected?.cfg;
    if (!cfg) return;
    // The first head is sent as 0 instead of its id. The type goes along, since 0 alone doesn't
    // tell what to wear.
    if (dressupModel.isWorn(cfg)) ui.showMsg(cfg.name + lanTxt.dressWorn);
    else netSender.c_8204(cfg.id === FIRST_HEAD ? 0 : cfg.id, cfg.type);
  }
}

export class DressHeadView extends View('DressHeadSkin', DressUpTab) {
  protected override readonly type = DressUpType.head;

  protected override showPreview(id: number): void {
    this.img_role.source = ResNameUtil.getHeadByHead(id);
    this.img_kuang.source = ResNameUtil.getHeadFrame(dressupModel.headFrame);
  }
}

export class DressHeadKuangView extends View('DressHeadKuangSkin', DressUpTab) {
  protected override readonly type = DressUpType.headFrame;

  protected override showPreview(id: number): void {
    this.img_kuang.source = ResNameUtil.getHeadFrame(id);
  }
}

export class DressChatView extends View('DressChatSkin', DressUpTab) {
  protected override readonly type = DressUpType.chatFrame;

  protected override showPreview(id: number): void {
    this.img_kuang.source = ResNameUtil.getChatFrame(id);
  }
}
