import type { BitmapLabel, Group, Label, List, UIComponent } from '#engine';
import { HtmlUtil, markup, StringUtil } from '#pub';
import { ActivityBaseRender } from '../../ActivityBaseRender.ts';
import type { DataRank, RankActivity, RankActivityNode } from '../../records/ranks.ts';
import type { DressfaceView } from '#common/players/DressfaceView';
import { readRank } from '#common/players/RankItemView';
import type { CombatNum } from '#common/controls/bars/CombatNum';
import { fitText } from '#common/controls/texts/fitText';

/** Places from here on share a row. */
const SHARED_FROM = 4;
const NAME = { room: 128, sizes: [18, 16, 14] };

/** The places and rewards of a row in a ranking, with the holder of a single place. Its kinds name what is compared. */
export abstract class BandRender extends ActivityBaseRender<RankActivityNode> {
  declare grpNum: Group;
  declare fntRank0: CombatNum;
  declare fntRank1: BitmapLabel;
  declare listItem: List;
  declare grpHead: DressfaceView;
  declare grpInfo: Group;
  declare lblType: Label;
  declare lblName: Label;
  declare lblValue: Label;
  declare lblNo: UIComponent | Group;
  declare lblLook: Label;

  override onToStage(): void {
    this.lblLook.clk(this.clickToLook, this);
  }
  /** Opens the list of all places. */
  abstract clickToLook(): void;

  protected get activity(): RankActivity {
    return this.data.parent as unknown as RankActivity;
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
