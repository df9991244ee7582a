/*
 * Lets the player pick a goddess and invite her for coins or diamonds. The list comes from
 * `assistModel`: each `ASSIST_CHANGED` sorts and fills it again through `refresh`, and each
 * selection updates the prices through `showPrices`. An invitation changes nothing here directly;
 * the view follows when the model has received the new state and posts the event. The place given
 * to `onOpen` must be stored first, because the list, the count and the coin price all depend on
 * it.
 */
import { Module } from '#core/jumps/modules';
import { CDUtil, fill, lanTxt, observer, purchase } from '#pub';
import type { AssistGodInfo } from '#protocol/assistant';
import { ASSIST_CHANGED } from '#common/events';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ROW_SELECTED } from '#core/views/BaseRender';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GUILD_LEFT } from '#module/guild/events';
import { Currency } from '#core/items/currencies';
import { assistModel, isCooling } from './AssistModel.ts';
import { AssistPlace, InviteKind } from './tables.ts';

const COIN_BATTLES = 2;

/** A goddess on offer. */
export class AssistRender extends Row('AssistRenderSkin')<AssistGodInfo> {
  protected override dataChanged(): void {
    const { data: god, grpInvite, lblCount } = this;
    const { quality = 1, godType = 1 } = config.goddess?.get(god.godId) ?? {};
    const isInvited = god.type === InviteKind.coins || god.type === InviteKind.diamonds;
    // Goddesses who weren't invited also take the diamond branch, but their label is hidden.
    const battles =
      god.type === InviteKind.coins ? `${god.cnt}/${god.totalCnt}` : `${god.zsNum}/${god.zstotalNum}`;
    lblCount.visible = this.img_hd.visible = isInvited;
    lblCount.textFlow = fill(lanTxt.k_796, battles);
    grpInvite.visible = !isInvited && isCooling(god);
    // The same row can be given another goddess. A countdown left from the previous one would go
    // on writing to the label and could hide the group too early.
    CDUtil.ins.remove(this.lblInviteTm);
    if (grpInvite.visible)
      countDownTo(this.lblInviteTm, god.inviteTm, lanTxt.k_467, () => (grpInvite.visible = false));
    this.lblName.text = god.name;
    this.lblCombat.text = lanTxt.k_797 + god.power;
    this.imgIcon.source = `godHead_${god.godId}_png`;
    this.imgBg.source = `ns_nsbg_${quality}_png`;
    this.imgType.source = `goddess_${godType}_png`;
    this.img_assist.visible = !!god.stage;
    this.updateSelected();
  }
}

/** Invites a goddess to assist at a challenge. */
export class AssistView extends View('AssistSkin') {
  private assistPlace = 0;

  override onOpen(stage: number = AssistPlace.tower): void {
    this.assistPlace = stage;
    this.bgView.title = assistModel.img[stage] ?? lanTxt.assistTitle;
    this.lblAssistCnt.textFlow = fill(lanTxt.k_1887, COIN_BATTLES);
    this.lblAssistTm.textFlow = fill(lanTxt.k_1887, assistModel.zsTimes);
    this.btnGoldAssist.clk(() => this.invite(InviteKind.coins), this);
    // Reads `zsOpen` at the tap and not at opening, so the latest message from the server decides
    // between inviting and offering VIP.
    this.btnZsAssist.clk(
      () => (assistModel.zsOpen ? this.invite(InviteKind.diamonds) : this.offerVip()),
      this,
    );
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [Module.borrowedGoddess] }), this);
    this.list.on(ROW_SELECTED, this.showPrices, this);
    observer.on(GUILD_LEFT, this.refresh, this);
    observer.on(ASSIST_CHANGED, this.refresh, this, true);
  }

  private get coinPrice(): number {
    // The first invitation is free, and each earlier one adds the base price: at a base of 100,
    // the third costs 2 × 100 = 200.
    return (assistModel.inviteTimes.get(this.assistPlace) ?? 0) * assistModel.needNumByType(Currency.gold);
  }

  /** Keeps the selected goddess selected, unless she has just been invited: then the first one is. */
  private refresh(): void {
    // Must be read before `setDataArr` replaces the rows.
    const chosen = this.list.selectedItem;
    const gods = assistModel.sortOn(assistModel.getAssistGods(this.assistPlace) ?? []);
    this.lblNone.visible = !gods.length;
    this.lblCnt.textFlow = fill(lanTxt.k_795, assistModel.countText(this.assistPlace));
    this.list.setDataArr(gods);
    // An invited goddess has a new `stage`, so she no longer matches and `findIndex` gives -1, as
    // it does when nothing was selected. `Math.max` turns that into the first row.
    const at = gods.findIndex(({ id, stage }) => id === chosen?.id && stage === chosen.stage);
    this.list.scrollToIndex(Math.max(0, at), 0);
    this.showPrices();
  }

  private showPrices(): void {
    const { btnGoldAssist, btnZsAssist } = this;
    const isPaid = !!assistModel.inviteTimes.get(this.assistPlace);
    // After an invitation the next goddess is selected. A double tap must not invite her, too.
    const { id = '', godId = '' } = this.list.selectedItem ?? {};
    btnGoldAssist.aim = btnZsAssist.aim = `${id} ${godId}`;
    this.grp_gold.visible = isPaid;
    btnGoldAssist.label = isPaid ? lanTxt.k_798 : lanTxt.k_799;
    this.lbl_gold.text = this.coinPrice;
    this.grp_zs.visible = assistModel.zsOpen;
    this.lbl_zs.text = assistModel.needNumByType(Currency.diamond);
  }

  private invite(kind: number): void {
    const god = this.list.selectedItem;
    if (!god) return ui.showMsg(lanTxt.k_800);
    // A goddess with a `stage` assists already and can't be invited again.
    if (god.stage) return ui.showMsg(lanTxt.k_801);
    const price =
      kind === InviteKind.coins
        ? { key: Currency.gold, value: this.coinPrice }
        : { key: Currency.diamond, value: assistModel.needNumByType(Currency.diamond) };
    // A price of 0 skips the check, which lets the free first invitation through. If the player
    // has too little, no request is sent.
    if (!price.value || ComUtil.checkItemIsEnough(price))
      purchase(7002).c_7003(god.id, god.godId, this.assistPlace, kind);
  }

  private async offerVip(): Promise<void> {
    const buttonSkins = [{ label: lanTxt.k_1888 }, { label: lanTxt.k_151 }];
    // After a refusal the view stays open; it closes only before the jump to VIP.
    if (!(await ui.ask(assistModel.asDes, undefined, { buttonSkins }))) return;
    this.close();
    linkModel.linkToVip();
  }
}

// Runs when this module is loaded, and ties the place in the menus to this view.
linkModel.register(Module.borrowedGoddess, { openView: AssistView, openType: 1 });
