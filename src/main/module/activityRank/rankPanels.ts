/*
 * Draws the ranking panels of the activities and the popup with the rewards for reached values.
 * RankPanel holds the shared drawing: begin resets the list, and subclasses add a request for
 * fresh data there, while draw splits the active rows into places and reach rows. Subclasses
 * supply what differs through hooks such as lookOf, rowsBelow and ownValue. ActivityCostRankView
 * takes the leader's look from ConsumeRankCtrl, the other panels find it in the ranking stored in
 * their activity. Loading the module registers the panels with ActivityChecker.
 */
import { Module } from '#core/jumps/modules';
import { Ev, type PartsOf } from '#engine';
import { fill, lanTxt, netSender, observer } from '#pub';
import type { ShownPlayer } from '#protocol/activityRank';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { DataActivity } from '#activity/records/DataActivity';
import type { DataRank, RankActivity, RankActivityNode } from '#activity/records/ranks';
import { showTimeLine } from '#activity/timeLabel';
import { checkPlayed } from '#activity/parts/PaidRender';
import { ownPlaceText } from '#activity/parts/ranks/placeLists';
import { ACTIVITY_CHANGED } from '#activity/events';
import { fitText } from '#common/controls/texts/fitText';
import { conditionModel } from '#core/conditions/ConditionModel';
import { linkModel } from '#core/jumps/LinkModel';
import { looks } from '#core/player/looks';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { ConsumeRankCtrl, LEADER_CHANGED, RANK_CHANGED } from './ConsumeRankCtrl.ts';
import { OpenRankCtrl } from './OpenRankCtrl.ts';
import { DataConsumeRank, DataMergeConsumeRank, DataOpenRank, type RankEntry } from './rankRecords.ts';

const { Can } = ActivityStateType;
const NAME = { room: 190, sizes: [22, 20, 18, 16] };

/**
 * A row with a score stands for places. Any falsy score makes it a reward for a reached value.
 */
const isBand = ({ cfg }: RankActivityNode): boolean => !!cfg.score;
/** The rows with rewards for a reached value, whatever the player's place. */
const reachRows = ({ activeNodeList }: DataActivity<RankActivityNode>): RankActivityNode[] =>
  activeNodeList.filter((node) => !isBand(node));

/** Lists the rewards for reached values. */
export class ActivityRankExtraView extends View('ActivityRankExtraSkin') {
  override onOpen(activity?: RankActivity): void {
    if (!activity) return;
    const kind = activity.activityType === 'openRank' ? 'openRank' : 'consumeRank';
    this.imgExtraTitle.source = `${kind}_extraTxt_${activity.rankType ?? 1}_png`;
    // Filters again at each change, so that rows that became active or claimable since the popup
    // opened show up. The direct call below fills the list without waiting for an event.
    const draw = (): void => this.list.setDataArr(reachRows(activity));
    observer.on(ACTIVITY_CHANGED, draw, this);
    draw();
  }
}

/** The layout's parts. Only rankings by spending have links to the shop and to the rewards for reached values. */
type Links = 'btnLinkExtra' | 'imgRed' | 'lblLink';
/**
 * Layouts may lack these links, which is why the panel reaches them with ?. or checks them before
 * use.
 */
type RankParts = Omit<PartsOf<'ActivityCostRankSkin'>, Links> &
  Partial<Pick<PartsOf<'ActivityCostRankSkin'>, Links>>;
// oxlint-disable-next-line typescript/no-unsafe-declaration-merging, no-unused-vars -- every layout of these panels has the parts
interface RankPanel<A extends RankActivity> extends RankParts {}

/** Shows the first place large, the others below it, and the player's own place at the bottom. */
abstract class RankPanel<A extends RankActivity> extends ActivityBasePanel<A> {
  override onOpen(): void {
    this.btnLinkExtra?.clk(this.openExtra, this);
    this.lblLink?.clk(this.toShop, this);
  }
  protected openExtra(): void {
    if (this.activity) ui.popup(ActivityRankExtraView, { params: [this.activity] });
  }
  private toShop(): void {
    if (this.activity && checkPlayed(this.activity)) linkModel.doLinkTo(Module.shop);
  }

  protected override begin(_activity: A): void {
    // Only here is the scroll position reset; draw can run again for the same activity and doesn't
    // set it.
    this.listRank.scrollV = 0;
  }
  protected override draw(activity: A): void {
    // The first active row with a score is taken as the first place, so the order of
    // activeNodeList matters. Reach rows are left out here; rowsBelow decides whether they come
    // back into the list.
    const [first, ...others] = activity.activeNodeList.filter(isBand);
    showTimeLine(this.lblTime, activity);
    this.listRank.setDataArr(this.rowsBelow(activity, others));
    if (first) this.drawFirst(activity, first);
    this.lblMyType.textFlow = fill(lanTxt.activityRankOwn, activity.rankName);
    this.lblMyValue.text = this.ownValue(activity);
    this.lblMyRank.text = ownPlaceText(activity);
    if (this.imgRed) this.imgRed.visible = reachRows(activity).some(({ state }) => state === Can);
  }
  private drawFirst(activity: A, row: RankActivityNode): void {
    const [holder] = activity.rankList;
    // The first entry can be undefined, and an entry whose playerId is 0 or less counts as a
    // vacant place too. In both cases the name label gets the text k_484 and the method stops
    // before it reads the holder's head and value.
    const isHeld = !!holder && holder.playerId > 0;
    this.grpNo.visible = !isHeld;
    this.grpHead.visible = this.grpValue.visible = isHeld;
    fitText(this.lblName, isHeld ? holder.playerName : lanTxt.k_484, NAME.room, NAME.sizes);
    this.listRwd.setDataArr(row.rankReward);
    this.lblLimit.text = this.conditionOf(row);
    // A held place can still have no look, as lookOf may return null or undefined. That case takes
    // the same branch as a vacant place.
    const look = isHeld ? this.lookOf(activity, holder) : undefined;
    if (look) this.grpShowRes.showLook(looks.of(look, false, true), look.sex);
    else this.grpShowRes.show(null);
    if (!isHeld) return;
    this.grpHead.setHeadInfo(holder.head, holder.headFrame);
    this.lblType.text = `${activity.rankName}:`;
    this.lblValue.text = this.valueText(activity, holder);
  }

  protected rowsBelow(_activity: A, bands: readonly RankActivityNode[]): readonly RankActivityNode[] {
    return bands;
  }
  protected valueText(_activity: A, { value }: DataRank): string {
    return String(value);
  }
  protected ownValue({ myRankValue }: A): string {
    return String(myRankValue);
  }
  protected conditionOf({ cfg }: RankActivityNode): string {
    return `${fill(lanTxt.k_918, String(cfg.limit))}`;
  }
  protected abstract lookOf(activity: A, holder: DataRank): ShownPlayer | null | undefined;
}
/**
 * RankPanel is abstract and generic, so it has no plain construct signature to extend from. The
 * cast to this type gives it one and fixes the activity type for each panel.
 */
type PanelOf<A extends RankActivity> = new () => RankPanel<A>;

export class ActivityCostRankView extends View(
  'ActivityCostRankSkin',
  RankPanel as unknown as PanelOf<DataConsumeRank>,
) {
  override onOpen(): void {
    super.onOpen();
    ConsumeRankCtrl.ins.on(RANK_CHANGED, this.rankChanged, this);
    observer.on(LEADER_CHANGED, this.redraw, this);
  }
  protected override begin(activity: DataConsumeRank): void {
    super.begin(activity);
    ConsumeRankCtrl.ins.ask(activity.id);
  }
  /**
   * Events for other activities are ignored, as is any event while no activity is set, because the
   * id then can't match undefined. The redraw doesn't wait for an answer to askIfStale and shows
   * the data at hand.
   */
  private rankChanged(id: number): void {
    if (id !== this.activity?.id) return;
    ConsumeRankCtrl.ins.askIfStale(id);
    this.redraw();
  }
  private redraw(): void {
    if (this.activity) this.draw(this.activity);
  }
  protected override lookOf({ id }: DataConsumeRank): ShownPlayer | null | undefined {
    return ConsumeRankCtrl.ins.getCurrentFirst(id)?.playerInfo;
  }
}

/**
 * Matches by player and not by index, so the look belongs to the holder that is drawn. No ranking,
 * no match or an entry without a look all give undefined.
 */
const lookIn = (ranks: readonly RankEntry[] | undefined, { playerId }: DataRank): ShownPlayer | undefined =>
  ranks?.find((entry) => entry.playerId === playerId)?.playerInfo;

export class MergeConsumeRankView extends View(
  'MergeConsumeRankSkin',
  RankPanel as unknown as PanelOf<DataMergeConsumeRank>,
) {
  /** The server doesn't send the ranking when others spend. */
  protected override begin(activity: DataMergeConsumeRank): void {
    super.begin(activity);
    netSender.c_4200([activity.id]);
  }
  protected override lookOf({ ranks }: DataMergeConsumeRank, holder: DataRank): ShownPlayer | undefined {
    return lookIn(ranks, holder);
  }
}

/** Lists rewards for reached values among the places. A tap on such a row opens the popup that claims them. */
export class ActivityRankView extends View(
  'ActivityRankSkin',
  RankPanel as unknown as PanelOf<DataOpenRank>,
) {
  override onOpen(): void {
    super.onOpen();
    this.listRank.on(Ev.ITEM_TAP, this.rowTapped, this);
  }
  protected override begin(activity: DataOpenRank): void {
    super.begin(activity);
    OpenRankCtrl.ins.ask(activity.id);
  }
  private rowTapped({ data: { item } }: { data: { item: RankActivityNode } }): void {
    if (!isBand(item)) this.openExtra();
  }
  /** Rewards that can be claimed come first. */
  protected override rowsBelow(
    activity: DataOpenRank,
    bands: readonly RankActivityNode[],
  ): readonly RankActivityNode[] {
    // Splits the reach rows by whether they can be claimed, keeping their order within each part.
    // With the states Can, No, Can, ready gets the first and third row and others the second.
    // Claimed rows also land in others, below the places.
    const [ready, others] = [true, false].map((wanted) =>
      reachRows(activity).filter(({ state }) => (state === Can) === wanted),
    );
    return [...ready!, ...bands, ...others!];
  }
  protected override valueText({ rankType = 0 }: DataOpenRank, { value }: DataRank): string {
    return ActivityUtils.getOpenRankValueStr(rankType, value);
  }
  /** Once the play is over, the value that decided the player's place. */
  protected override ownValue(activity: DataOpenRank): string {
    const { rankType = 0, rankKey, inActiveTime, rankList } = activity;
    if (!rankKey) return '';
    // While the activity runs, final is undefined and the current condition value is shown.
    // Afterwards the entry at the player's index counts: index 3 reads rankList[3]. A player
    // outside the ranking has index -1, which finds no entry, so the current value is used again.
    // The ?? keeps a final value of 0.
    const final = inActiveTime ? undefined : rankList[activity.getMyRank()]?.value;
    return ActivityUtils.getOpenRankValueStr(rankType, final ?? conditionModel.getConditionValue(rankKey));
  }
  protected override conditionOf({ cfg }: RankActivityNode): string {
    return cfg.smg ?? '';
  }
  protected override lookOf({ ranks }: DataOpenRank, holder: DataRank): ShownPlayer | undefined {
    return lookIn(ranks, holder);
  }
}

ActivityChecker.addKind('ConsumeRank', { data: DataConsumeRank, panel: ActivityCostRankView });
ActivityChecker.addKind('mergerConsumeRank', { data: DataMergeConsumeRank, panel: MergeConsumeRankView });
ActivityChecker.addKind('openRank', { data: DataOpenRank, panel: ActivityRankView });
