/*
 * Keeps the state of the ranking activities: the places, the player's own value and the names
 * shown with them. A spending ranking caches an array of places that is filled from outside, a
 * merged-server ranking seats the entries from its content in such an array, and an open ranking
 * builds its places anew at each read. Where it is overridden, updatePromotionInfo stores what
 * arrives with the activity, and the getters derive the rest, for instance from the first active
 * row.
 */
import { lanTxt, StringUtil } from '#pub';
import type { ShownPlayer } from '#protocol/activityRank';
import { OpenRankType } from '#activity/ActivityType';
import { DataActivity } from '#activity/records/DataActivity';
import {
  DataRank,
  placesOf,
  type RankActivity,
  RankActivityNode,
  type RankHolder,
  seat,
  withoutGaps,
} from '#activity/records/ranks';
import type { ActivityContent } from '#activity/records/rows';
import { type Condition, type CostSource, firstCost } from '#core/items/costs';
import { userModel } from '#core/player/UserModel';
import { ComUtil } from '#core/util/ComUtil';

/** An entry of a ranking that comes with its activity. */
export interface RankEntry extends RankHolder {
  /** The player's look. Only the first place has it. */
  readonly playerInfo?: ShownPlayer;
}
interface RankContent extends ActivityContent {
  readonly ranks?: readonly RankEntry[] | null;
  readonly mergeCount?: number;
}

/** An item whose name describes the ranking by itself, without the word "spent". */
export const SPENDING_POINTS = 57;

/** A ranking by spending. `ConsumeRankCtrl` fills its places. */
export class DataConsumeRank extends DataActivity<RankActivityNode> implements RankActivity {
  /**
   * Created at the first read of rankList and then kept, so places filled in later stay for the
   * next reader.
   */
  private places: (DataRank | undefined)[] | undefined;

  override get NodeClass(): new (cfg: never) => RankActivityNode {
    return RankActivityNode;
  }
  get rankList(): readonly (DataRank | undefined)[] {
    return (this.places ??= placesOf(this));
  }
  get rankName(): string {
    const { itemId, itemName = '' } = this.activeNodeList[0]?.cfg ?? {};
    // The spending points give their bare name, and a missing name stays empty. Other names are
    // put into the text k_873.
    return itemId === SPENDING_POINTS || !itemName ? itemName : StringUtil.substitute(lanTxt.k_873, itemName);
  }
  get rankType(): number | undefined {
    return this.activeNodeList[0]?.type;
  }
}

/** The base of activities for merged servers. */
export class DataMergeActivity extends DataActivity<RankActivityNode> {
  /** How often the player's server was merged. */
  mergeCount = 0;
  ranks: readonly RankEntry[] = [];

  override updatePromotionInfo({ mergeCount = 0, ranks }: RankContent): void {
    this.mergeCount = mergeCount;
    this.ranks = withoutGaps(ranks);
  }
}

/** Some rows only apply after certain merges. */
export class MergeConsumeRankNode extends RankActivityNode {
  /**
   * The declare only narrows the type. A real field could overwrite the parent that the base class
   * holds.
   */
  declare parent: DataMergeConsumeRank;

  override isActive(): boolean {
    const { mergeSiphon } = this.cfg;
    const { mergeCount } = this.parent;
    // The list in mergeSiphon holds merge counts separated by commas, and a row without it has no
    // such limit. With '1,3' a count of 3 matches and 2 doesn't. The parts are compared as exact
    // text, so a space after a comma would prevent a match.
    return super.isActive() && (!mergeSiphon || mergeSiphon.split(',').includes(String(mergeCount)));
  }
}

export class DataMergeConsumeRank extends DataMergeActivity implements RankActivity {
  private places: (DataRank | undefined)[] | undefined;

  override get NodeClass(): new (cfg: never) => RankActivityNode {
    return MergeConsumeRankNode;
  }
  override updatePromotionInfo(content: RankContent): void {
    super.updatePromotionInfo(content);
    this.myRankValue = this.rechargeNum;
  }

  get rankList(): readonly (DataRank | undefined)[] {
    this.places ??= placesOf(this);
    // Seats the entries at each read, because ranks may have been replaced since the array was
    // created.
    this.arrangeList();
    return this.places;
  }
  arrangeList(): void {
    // Does nothing until rankList has been read once, as there is no array to fill before that.
    if (this.places) seat(this.places, this.ranks);
  }
  get rankName(): string {
    return StringUtil.substitute(lanTxt.k_873, lanTxt.k_773);
  }
  get rankType(): number | undefined {
    return this.activeNodeList[0]?.type;
  }
}

/** A ranking by power, level and the like. */
export class DataOpenRank extends DataActivity<RankActivityNode> implements RankActivity {
  ranks: readonly RankEntry[] = [];

  override get NodeClass(): new (cfg: never) => RankActivityNode {
    return RankActivityNode;
  }
  override updatePromotionInfo({ ranks }: RankContent): void {
    this.ranks = withoutGaps(ranks);
  }

  get rankList(): readonly DataRank[] {
    // Vacant entries are dropped before the places are numbered, so players move up: the ids 5, 0,
    // 9 give player 5 rank 0 and player 9 rank 1. The rank is assigned last and therefore
    // overrides one in the entry.
    const held = this.ranks.filter(({ playerId }) => playerId > 0);
    return held.map((entry, rank) => Object.assign(new DataRank(this), entry, { rank }));
  }
  /** The player's index, or -1 if he isn't in the ranking. */
  getMyRank(): number {
    return this.rankList.find(({ playerId }) => playerId === userModel.playerid)?.rank ?? -1;
  }

  get rankKey(): Condition['key'] | undefined {
    return firstCost<Condition>(this.activeNodeList[0]?.cfg.limit as CostSource)?.key;
  }
  get rankName(): string {
    return ComUtil.getCondtion(this.rankKey)?.name ?? '';
  }
  get rankType(): number | undefined {
    return this.activeNodeList[0]?.type;
  }
  /** The unit of the value. */
  get typeName(): string {
    const { type, typeDesc = '' } = this.activeNodeList[0]?.cfg ?? {};
    if (type === OpenRankType.LEVEL) return '';
    return type === OpenRankType.PEERAGE ? lanTxt.k_698 : typeDesc;
  }
}
