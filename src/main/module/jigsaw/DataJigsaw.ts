import type { Point } from '#engine';
import { loopMgr, NetRsp, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { ActivityChecker } from '#activity/ActivityChecker';
import { activityModel } from '#activity/ActivityModel';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import type { ActivityContent } from '#activity/records/rows';
import { afterPopups } from '#core/play/afterPopups';
import { firstCost } from '#core/items/costs';
import { commonNum, type Pair } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { ActivityJigsawSuccView } from './ActivityJigsawSuccView.ts';
import { JIGSAW_CHANGED, JIGSAW_FILLED, JIGSAW_ITEM_GAINED } from './events.ts';
import { type JigsawCfg, JigsawOp, FILL_LIMIT } from './tables.ts';

export type JigsawNode = ActivityNode<JigsawCfg, DataJigsaw>;

export interface JigsawLog {
  /** A `JigsawDeed`. */
  readonly deed: number;
  readonly chip: number;
  readonly time: number;
  /** The friend who got the chip. */
  readonly name?: string;
}
interface JigsawContent extends ActivityContent {
  /** The filled pieces, by the numbers of their chips. */
  readonly fill?: readonly number[] | null;
  /** The player's chips: number of the chip, and count. */
  readonly item?: readonly Pair[] | null;
  /** How many pieces were filled; the number is limited. */
  readonly count?: number;
  /** Whether the reward for the whole picture was claimed. */
  readonly got?: boolean;
  /** The log of received, filled and given chips, the latest entry first. */
  readonly logs?: readonly JigsawLog[] | null;
}

const CHIPS = [1, 2, 3, 4, 5, 6, 7, 8, 9] as const;
/** The popup with a new chip waits for this long after the message. */
const POPUP_DELAY_MS = 1000;

const countIn = (content: JigsawContent | undefined, chip: number): number =>
  content?.item?.find(({ key }) => key === chip)?.value ?? 0;

/** A picture of nine pieces. The player collects chips and fills a piece with each. */
export class DataJigsaw extends DataActivity<JigsawNode> {
  jigsawInfo: JigsawContent | undefined;
  /** The upper left corner of the panel's board on the stage. */
  jigswaPoint: Readonly<Point> = { x: 0, y: 0 };

  constructor(id: number) {
    super(id);
    NetRsp.ins.on(this);
  }

  override updatePromotionInfo(content: JigsawContent): void {
    if (this.jigsawInfo) this.showNews(this.jigsawInfo, content);
    this.jigsawInfo = content;
    observer.post(JIGSAW_CHANGED);
  }
  /** Announces a filled piece and a gained chip: only the first of each, if there are several. */
  private showNews(before: JigsawContent, { fill, item }: JigsawContent): void {
    const filled = fill?.find((chip) => !before.fill?.includes(chip));
    if (filled) observer.post(JIGSAW_FILLED, filled);
    const gained = item?.find(({ key, value }) => value > countIn(before, key));
    if (gained) loopMgr.once(() => afterPopups(() => this.showChip(gained.key)), this, POPUP_DELAY_MS);
  }
  private showChip(chip: number): void {
    const node = this.nodeOf(chip);
    if (node) ui.popup(ActivityJigsawSuccView, { params: [node] });
  }

  n_5896({ item }: Msg<5896>): void {
    // An older record of the activity still listens after the server has redefined it.
    if (activityModel.getActivityData(this.id) !== (this as DataActivity)) return;
    const last = this.jigsawInfo && CHIPS.findLast((chip) => !this.getJigsawChipActById(chip));
    if (last) observer.post(JIGSAW_ITEM_GAINED, item, last);
  }

  nodeOf(chip: number): JigsawNode | undefined {
    return this.children.find(({ cfg }) => Number(cfg.chipId) === chip);
  }
  getJigsawChipActById(chip: number): boolean {
    return !!this.jigsawInfo?.fill?.includes(chip);
  }
  getJigsawCountById(chip: number): number {
    return countIn(this.jigsawInfo, chip);
  }
  /** Whether the limit of filled pieces is reached. */
  get isFull(): boolean {
    return (this.jigsawInfo?.count ?? 0) >= commonNum(FILL_LIMIT);
  }
  checkRedByChipId(chip: number): boolean {
    const isOpen = !!this.jigsawInfo && !this.isFull && !this.getJigsawChipActById(chip);
    return isOpen && this.getJigsawCountById(chip) > 0;
  }
  get hasRedChip(): boolean {
    return CHIPS.some((chip) => this.checkRedByChipId(chip));
  }

  /** The item that fills any piece. */
  get wildItem(): number {
    return firstCost(this.children[0]?.cfg.cost)?.key ?? 0;
  }
  get canClaim(): boolean {
    return !this.jigsawInfo?.got && CHIPS.every((chip) => this.getJigsawChipActById(chip));
  }
  claim(): void {
    this.operate(JigsawOp.reward, 0, 0, this.children[0]?.cfg.reward);
  }
}

ActivityChecker.addKind('LimitJigsaw', {
  data: DataJigsaw,
  red: { check: ({ hasRedChip, canClaim }: DataJigsaw) => hasRedChip || canClaim },
});
