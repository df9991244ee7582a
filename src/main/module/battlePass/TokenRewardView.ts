import { Ev } from '#engine';
import { lanTxt, observer, request } from '#pub';
import { keepText } from '#common/controls/texts/keepText';
import type { GridKey } from '#core/items/gridSource';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { RewardState } from '#core/items/rewardState';
import { PASS_CARD_WANTED, PASS_CHANGED } from './events.ts';
import { rewardState, type TokenReward, type TypeToken } from './records.ts';
import { TokenBuyCardView, TokenNewBuyCardView } from './cardViews.ts';
import { TokenRewardShowView } from './TokenRewardShowView.ts';
import { tokenTaskModel } from './TokenTaskModel.ts';

const BUY_CARD = 1;
const ROW_HEIGHT = 116;
/** The distance from one row to the next, and the space above the first. */
const [PITCH, MARGIN] = [120, 4];

export class TokenRewardGridRender extends Row('TokenRewardGridRenderSkin')<TokenReward> {
  protected override dataChanged(): void {
    const state = rewardState(this.data);
    this.itemView.setData(this.data.reward as GridKey);
    this.itemView.lblName.visible = false;
    this.imgLock.visible = state === RewardState.unmet;
    this.imgRed.visible = state === RewardState.ready;
    this.imgHas.visible = state === RewardState.claimed;
  }
}

export class TokenRewardRender extends Row('TokenRewardRenderSkin')<TypeToken> {
  protected override dataChanged(): void {
    const { level, showReward0, showReward1 } = this.data;
    this.fntLevel.text = level + lanTxt.k_698;
    this.list0.setDataArr(showReward0);
    this.list1.setDataArr(showReward1);
  }
}

/** The page with the levels of the season. Below the list stands the next level with a special reward. */
export class TokenRewardView extends View('TokenRewardSkin') {
  private rows: TypeToken[] = [];
  /** The level that stands below the list. */
  private previewId = 0;
  private buyPanel: TokenBuyCardView | undefined;

  override onOpen(option = 0): void {
    this.btnLook.label = lanTxt.k_2634;
    this.btnLook.icon = 'nssy_btn_ckdj_png';
    this.btnLook.clk(() => ui.popup(TokenRewardShowView), this);
    this.btnGet.clk(this.claim, this);
    this.btnBuy.clk(() => this.showCards(true), this);
    observer.on(PASS_CHANGED, this.renew, this);
    observer.on(PASS_CARD_WANTED, () => this.showCards(true), this);
    this.scroller.on(Ev.CHANGE, this.showPreview, this);
    this.grpSub.on(Ev.RESIZE, this.fitCards, this);
    this.renew();
    this.showCards(option === BUY_CARD);
  }
  override destroy(): void {
    this.rows = [];
    this.previewId = 0;
    this.btnBuy.showEffect = this.btnGet.showEffect = false;
  }

  private renew(): void {
    this.previewId = 0;
    this.rows = tokenTaskModel.rewardTable.toArray().sort((a, b) => a.level - b.level);
    // An honour season may begin while the two cards of a classic season are offered.
    if (tokenTaskModel.banquetVersion) this.hideCards();
    this.draw();
  }
  private draw(): void {
    const { hasUpgrade } = tokenTaskModel;
    keepText(this.lblTime, () => tokenTaskModel.endTimeStr);
    this.grpBuy.visible = this.btnBuy.showEffect = !hasUpgrade;
    this.imgHas.visible = hasUpgrade;
    this.btnGet.showEffect = tokenTaskModel.checkRewardRed();
    this.list.setDataArr(this.rows);
    this.scrollToFirstOpen();
    this.showPreview();
  }

  /** Scrolls to the first level with a reward that the player hasn't claimed. */
  private scrollToFirstOpen(): void {
    const { rows, list, scroller } = this;
    const isOpen = ({ normalState, specialState }: TypeToken): boolean =>
      normalState !== RewardState.claimed ||
      (tokenTaskModel.hasUpgrade && specialState !== RewardState.claimed);
    const found = rows.findIndex(isOpen);
    const at = found < 0 ? rows.length - 1 : found;
    const most = Math.max(0, PITCH * rows.length - MARGIN - scroller.height);
    list.scrollV = Math.min(Math.max(0, PITCH * at - MARGIN), most);
  }

  /** Shows the special level that is nearest to the last visible row. */
  private showPreview(): void {
    const { rows, list, scroller } = this;
    const first = Math.floor(list.scrollV / ROW_HEIGHT);
    const seen =
      Math.floor(scroller.height / ROW_HEIGHT) + (scroller.height % ROW_HEIGHT >= ROW_HEIGHT / 2 ? 1 : 0);
    const end = Math.max(0, Math.min(rows.length - 1, first + seen));
    let ahead: TypeToken | undefined;
    let nearest = Infinity;
    rows.forEach((row, i) => {
      const distance = Math.abs(i - end);
      if (!row.showTag || distance >= nearest) return;
      nearest = distance;
      ahead = row;
    });
    this.showReward.visible = !!ahead;
    if (!ahead || ahead.id === this.previewId) return;
    this.previewId = ahead.id;
    this.showReward.data = ahead;
  }

  private claim(): void {
    if (tokenTaskModel.checkRewardRed()) request(8602).c_8607(1, 0, 0);
  }

  // ---- the cards ----

  /** An honour season offers its card in a popup, a classic season offers two cards on this page. */
  private showCards(on: boolean): void {
    const { grpSub } = this;
    if (tokenTaskModel.banquetVersion) {
      if (on) ui.popup(TokenNewBuyCardView);
      return;
    }
    if (!on) return this.hideCards();
    const panel = (this.buyPanel ??= new TokenBuyCardView());
    grpSub.visible = true;
    // A panel that is added to the stage opens by itself.
    if (panel.stage) panel.open();
    else grpSub.addChild(panel);
    this.fitCards();
  }
  private hideCards(): void {
    this.buyPanel?.removeSelf();
    this.grpSub.visible = false;
  }
  private fitCards(): void {
    if (this.buyPanel) this.buyPanel.height = this.grpSub.height;
  }
}
