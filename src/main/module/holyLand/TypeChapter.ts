import type { Condition } from '#core/items/costs';
import { RewardState } from '#core/items/rewardState';
import { config } from '#core/tables/config';
import type { HolyLandModel } from './HolyLandModel.ts';
import type { ZodiacRow } from './tables.ts';
import { TypeSection } from './TypeSection.ts';

/** The number of lands on a route. */
export const ROUTE = 6;
/** The most routes that a chapter has. */
export const ROUTES = 3;
/** A sign of the zodiac, with its lands in their order. */
export class TypeChapter {
  readonly children: readonly TypeSection[];

  constructor(
    readonly model: HolyLandModel,
    readonly chapterId: number,
    rows: readonly ZodiacRow[],
  ) {
    this.children = rows.map((row, index) => new TypeSection(row, this, index));
  }

  get condition(): readonly Condition[] | undefined {
    return this.children[0]?.cfg.condition;
  }
  get showGoddessId(): number {
    return this.children[0]?.cfg.goddessId ?? 0;
  }
  get sectionGroupNum(): number {
    return Math.min(ROUTES, Math.ceil(this.children.length / ROUTE));
  }
  /** The route with the next land to win; -1 once all are won. */
  get startPassIndex(): number {
    const next = this.children.findIndex(({ star }) => !star);
    return next < 0 ? -1 : Math.min(Math.floor(next / ROUTE), ROUTES - 1);
  }
  get maxStar(): number {
    return this.children.length * this.model.MAX_Star;
  }
  get totalStar(): number {
    return this.children.reduce((sum, { star }) => sum + star, 0);
  }

  /** The picture behind the chapter, or the one at its head. */
  getChapterBgSource(isTop = false): string {
    return isTop ? `srsj_top_${this.chapterId}_png` : `srsj_bg_${this.chapterId}_jpg`;
  }
  getStartRewardState(boxId: number): number {
    const row = config.starBox.get(boxId);
    if (!row || row.chapterId !== this.chapterId || this.totalStar < row.needStar) return RewardState.unmet;
    return this.model.hasClaimed(boxId) ? RewardState.claimed : RewardState.ready;
  }
  get hasReadyBox(): boolean {
    const boxes = config.starBox.getCfgListByProp('chapterId', this.chapterId) ?? [];
    return boxes.some(({ id }) => this.getStartRewardState(id) === RewardState.ready);
  }
}
