/*
 * Draws the rows of the rankings, both the bands of places and the rewards for reached values.
 * BandRender is the base of the place rows, and the classes here override its hooks to choose the
 * limit text, the value format and the popup with the list of players. Open rankings mix both
 * sorts of rows, so ActivityRankRender first sets the parts they share and then branches.
 * ActivityRankExtraRender draws a reach reward for any of the ranking kinds and claims it.
 */
import type { Group, Img, Label } from '#engine';
import { fill, lanTxt, markup, StringUtil } from '#pub';
import { ActivityBaseRender, showRowState, wearing } from '#activity/ActivityBaseRender';
import { stateLabels } from '#activity/ActivityBasePanel';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { DataRank, RankActivityNode } from '#activity/records/ranks';
import { BandRender } from '#activity/parts/ranks/BandRender';
import {
  ActivityCostRankListView,
  ActivityRankListView,
  MergeCostRankListView,
} from '#activity/parts/ranks/placeLists';
import { type Condition, type CostSource, firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { ConsumeRankCtrl } from './ConsumeRankCtrl.ts';
import { type DataOpenRank, SPENDING_POINTS } from './rankRecords.ts';

const { Can } = ActivityStateType;

export class ActivityCostRankRender extends wearing(
  'ActivityCostRankRenderSkin',
  BandRender as new () => BandRender,
) {
  protected override dataChanged(): void {
    super.dataChanged();
    // A missing or non-numeric limit becomes 0, since Number gives NaN for it and || replaces
    // that.
    if (this.data?.cfg) this.showLimit(Number(this.data.cfg.limit) || 0);
  }
  protected showLimit(limit: number): void {
    this.lblLimit.textFlow = fill(ConsumeRankCtrl.ins.desc, limit);
  }
  override clickToLook(): void {
    ui.popup(ActivityCostRankListView, { params: [this.activity] });
  }
}
export class MergeCostRankRender extends ActivityCostRankRender {
  protected override showLimit(limit: number): void {
    this.lblLimit.textFlow = fill(lanTxt.k_1484, limit, gridModel.getGridVo('1:1')?.cfg.name ?? '');
  }
  override clickToLook(): void {
    ui.popup(MergeCostRankListView, { params: [this.activity] });
  }
}

/**
 * In open rankings the limit describes a condition with a key and a value, not a plain number as
 * in the spending rows above.
 */
const conditionOf = ({ limit }: RankActivityNode['cfg']): Condition | undefined =>
  firstCost<Condition>(limit as CostSource);
/** Up to this place, the player has a badge. */
const TOP = 10;
const [CAPTION, TEXT] = ['#fce09d', '#c7d1de'];

/** A row of an open-server ranking: places, or the reward for a reached value. */
export class ActivityRankRender extends wearing(
  'ActivityRankRenderSkin',
  BandRender as new () => BandRender,
) {
  declare grp_rank: Group;
  declare imgRed: Img;
  declare lblClaim: Label;

  override clickToLook(): void {
    ui.popup(ActivityRankListView, { params: [this.activity, this.data.cfg.score] });
  }
  protected override get valueName(): string {
    return ComUtil.getCondtion(conditionOf(this.data.cfg)?.key)?.name ?? '';
  }
  protected override valueText({ value }: DataRank): string {
    return ActivityUtils.getOpenRankValueStr(this.data.cfg.type ?? 0, value);
  }

  protected override showBand(node: RankActivityNode): void {
    const { cfg, state } = node;
    const isBand = !!cfg.score;
    // Both parts start hidden, and showHolder or showMessage may turn one on afterwards. Resetting
    // them later would undo that.
    this.grpLv.visible = this.txtMsg.visible = false;
    this.grp_rank.visible = isBand;
    this.txtEMsg.visible = this.lblClaim.visible = !isBand;
    this.lblClaim.text = stateLabels()[state] ?? lanTxt.k_198;
    this.imgRed.visible = !isBand && state === Can;
    this.img_pm.source = isBand ? 'wfjj_icn_pmjl_png' : 'wfjj_icn_dbjl_png';
    this.img_dc.source = cfg.order ? `dbjj_txt_${cfg.order}_png` : null;
    if (!isBand) return this.showReach(node);
    super.showBand(node);
    // Read after super.showBand, so that any change the base makes to the link's visibility
    // counts.
    if (this.lblLook.visible) this.showMessage(cfg.smg);
  }
  protected override showHolder(): void {
    const place = (this.activity as DataOpenRank).getMyRank();
    // The index starts at 0, so the badge goes to indexes 0 to 9: the tenth place has it, the
    // eleventh gets the message instead. A player outside the ranking has -1 and gets the message
    // too.
    this.grpLv.visible = place >= 0 && place < TOP;
    if (!this.grpLv.visible) this.showMessage(this.data.cfg.smg);
  }
  private showMessage(text = ''): void {
    this.txtMsg.text = text;
    this.txtMsg.visible = true;
  }
  private showReach({ cfg }: RankActivityNode): void {
    // Hides the parts used for places, in case this row showed a band before.
    for (const part of [this.grpHead, this.grpInfo, this.lblNo, this.lblLook]) part.visible = false;
    const part = (colour: string, text: string) =>
      fill("<font color = '{0}'>{1}</font>", colour, markup(text));
    const value = ActivityUtils.getOpenRankValueStr(cfg.type ?? 0, Number(conditionOf(cfg)?.value));
    const more = cfg.smg ? `\n${lanTxt.k_792}${cfg.smg}` : '';
    this.txtEMsg.textFlow = fill(
      '{0}{1}',
      part(CAPTION, `${lanTxt.k_2524}${this.valueName}:`),
      part(TEXT, `${value}${more}`),
    );
  }
}

/** The reward for a reached value. */
export class ActivityRankExtraRender extends wearing(
  'ActivityRankExtraRenderSkin',
  ActivityBaseRender<RankActivityNode>,
) {
  override onToStage(): void {
    this.btnGet.clk(this.handleClkGet, this);
  }

  protected override dataChanged(): void {
    const node = this.data;
    if (!node?.cfg) return;
    const { cfg, type, activityType, state, parent } = node;
    this.listExtra.setDataArr(node.rankReward);
    if (activityType === 'openRank') {
      this.imgExtra.source = `openRank_txt_${type}_png`;
      const value = Number(conditionOf(cfg)?.value);
      this.lblCondition.text = ActivityUtils.getOpenRankValueStr(type, value, false);
    } else {
      // Spending points have a picture of their own: with type 2 they load
      // 'consumeRank_txt_7_png', while another item with that type loads 'consumeRank_txt_2_png'.
      // Merged rankings go by the type alone.
      const byItem = cfg.itemId === SPENDING_POINTS ? 7 : type;
      this.imgExtra.source =
        activityType === 'ConsumeRank' ? `consumeRank_txt_${byItem}_png` : `mergeRank_txt_${type}_png`;
      this.lblCondition.text = String(cfg.limit);
    }
    showRowState(state, this.btnGet, this.imgHas);
    // Once the activity is over, the button's effect and label are replaced. This has to follow
    // showRowState, so that these settings for the button come last.
    if (parent.inActiveTime) return;
    this.btnGet.showEffect = false;
    this.btnGet.label = lanTxt.k_233;
  }

  private handleClkGet(): void {
    const { state, parent } = this.data;
    // The time is checked first, so a reward in the state Can isn't requested once the activity is
    // over.
    if (!parent.inActiveTime) ui.showMsg(lanTxt.k_566);
    else if (state === Can) this.data.reqGetReward();
    else ui.showMsg(StringUtil.substitute(lanTxt.k_59, parent.rankName));
  }
}
