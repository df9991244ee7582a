import type { PartsOf } from '#engine';
import { HtmlUtil, markup, StringUtil } from '#pub';
import { ActivityBaseRender } from '../../ActivityBaseRender.ts';
import type { DataRank, RankActivity, RankActivityNode } from '../../records/ranks.ts';
import { readRank } from '#common/players/RankItemView';
import { fitText } from '#common/controls/texts/fitText';

/** Places from this one on share rows. */
const SHARED_FROM = 4;
const NAME = { room: 128, sizes: [18, 16, 14] };

/** The parts that `bandRow` gives to a layout. */
type BandParts = Omit<PartsOf<'ActivityCostRankRenderSkin'>, 'lblLimit'>;
// oxlint-disable-next-line typescript/no-unsafe-declaration-merging -- every layout of these rows has the parts
export interface BandRender extends BandParts {}

/** A row of a ranking: one place with its holder, or a range of places, and the rewards for them. */
export abstract class BandRender extends ActivityBaseRender<RankActivityNode> {
  override onToStage(): void {
    this.lblLook.clk(this.clickToLook, this);
  }
  /** Opens the list of all places. */
  abstract clickToLook(): void;

  protected get activity(): RankActivity {
    return this.data.parent;
  }
  protected get valueName(): string {
    return this.activity.rankName;
  }
  protected valueText({ value }: DataRank): string {
    return String(value);
  }
  protected showHolder(_place: DataRank): void {}

  protected override dataChanged(): void {
    const node = this.data;
    if (!node?.cfg) return;
    this.listItem.setDataArr(node.rankReward);
    this.grpNum.removeChildren();
    this.showBand(node);
  }
  protected showBand({ cfg }: RankActivityNode): void {
    const [first, last] = readRank(cfg.score);
    const isSingle = first < SHARED_FROM;
    const place = isSingle ? this.activity.rankList[first - 1] : undefined;
    const isHeld = !!place && place.playerId > 0;
    this.grpHead.visible = this.grpInfo.visible = isHeld;
    this.lblNo.visible = isSingle && !isHeld;
    this.lblLook.visible = !isSingle;
    if (isSingle) this.grpNum.addChild(this.fntRank0).value = first;
    else this.grpNum.addChild(this.fntRank1).text = `${first}-${last}`;
    if (!isSingle) this.lblLook.textFlow = markup(StringUtil.substitute(HtmlUtil.HTML_U, this.lblLook.text));
    if (!isHeld) return;
    fitText(this.lblName, place.playerName, NAME.room, NAME.sizes);
    this.lblType.text = `${this.valueName}:`;
    this.lblValue.text = this.valueText(place);
    this.grpHead.setHeadInfo(place.head, place.headFrame);
    this.showHolder(place);
  }
}
