/*
 * Shows the guild's level and fund above a list of donations, and lets the player make them. The
 * view redraws on changes of donations, guild or currency, and each row works out its remaining
 * count from its table limit and the model's progress. A tap passes the limit, the price and, for
 * diamonds, a question before the purchase is sent.
 */
import { Currency } from '#core/items/currencies';
import { ColorUtil, fill, lanTxt, markup, observer, purchase } from '#pub';
import { CURRENCY_CHANGED } from '#core/events';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GUILD_DONATIONS_CHANGED, GUILD_INFO_CHANGED } from '#module/guild/events';
import { familyModel, type GuildDonationRow } from '#module/guild/FamilyModel';

/** The question before a donation of diamonds, which the player can switch off. */
const DIAMONDS_QUESTION = 20;

/** Donations, which raise the guild. */
export class FamilyDonateView extends View('FamilyDonateSkin') {
  override onOpen(): void {
    for (const event of [GUILD_DONATIONS_CHANGED, GUILD_INFO_CHANGED, CURRENCY_CHANGED]) {
      observer.on(event, this.draw, this);
    }
    this.draw();
  }

  private draw(): void {
    const [fund, need] = familyModel.getFundProgress();
    this.lblLvl.text = (familyModel.familyInfo?.level ?? 0) + lanTxt.k_698;
    this.lblZJ.text = fund;
    this.expBar.setValue(fund, need);
    this.list.setDataArr(config.guildTask.list);
  }
}

export class FamilyDonateRender extends Row('FamilyDonateRenderSkin')<GuildDonationRow> {
  override onToStage(): void {
    this.btn_goto.clk(this.give, this);
  }

  /** How often the player can still make this donation today. */
  private get donationsLeft(): number {
    // A limit of 5 with 2 made leaves 3; progress beyond the limit gives 0, which `give` takes as
    // used up.
    return Math.max(0, this.data.time - familyModel.donate.getDonateProgress(this.data.id));
  }

  protected override dataChanged(): void {
    const { btn_goto } = this;
    const { id, type, name, time, need, icon, reward } = this.data;
    const left = this.donationsLeft;
    this.img_bg.source = type === Currency.gold ? 'jxgn_db_j_png' : 'jxgn_db_l_png';
    this.lbl_title.textFlow = markup(name);
    this.lbl_nuns.textFlow = fill(lanTxt.k_77, left, time, left ? ColorUtil.GREEN_S : ColorUtil.RED_S);
    // The layout has room for two rewards, so further ones aren't shown. A missing one empties its
    // label, which may still hold the text of the row's earlier data.
    [this.lbl_rwd0, this.lbl_rwd1].forEach((label, i) => {
      const gain = reward[i];
      label.textFlow = gain
        ? fill(lanTxt.k_2770, config.item.get(gain.key)?.name ?? '', gain.value)
        : markup('');
    });
    btn_goto.label = String(need);
    btn_goto.icon = `${icon}_png`;
    btn_goto.showEffect = familyModel.donate.checkDonateRed(id);
  }

  private async give(): Promise<void> {
    // Taken before the question is awaited: if the row gets other data meanwhile, the donation
    // sent is still the one the player was asked about.
    const { id, type, need } = this.data;
    if (!this.donationsLeft) return ui.showMsg(lanTxt.guildUsedUp);
    const inDiamonds = type === Currency.diamond;
    if (!ComUtil.checkItemIsEnough(`${inDiamonds ? Currency.diamond : Currency.gold}:${need}`)) return;
    // Only diamonds ask first. Declining ends here, with nothing sent.
    if (inDiamonds && !(await ui.ask(fill(lanTxt.k_350, lanTxt.k_773, need), DIAMONDS_QUESTION))) return;
    purchase(5704).c_5705(id);
  }
}
