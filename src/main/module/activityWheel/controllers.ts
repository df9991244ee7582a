import { coloured, ColorUtil, fill, lanTxt, type Markup } from '#pub';
import type { Msg } from '#protocol/wire';
import { ActivityBaseCtrl } from '#activity/ActivityBaseCtrl';
import { activityModel } from '#activity/ActivityModel';
import { ActivityStateType } from '#activity/ActivityType';
import type { DataActivity } from '#activity/records/DataActivity';
import { gridModel } from '#core/items/GridModel';
import { type DataGroupWholeRange, type WholeRangeContent } from './DataGroupWholeRange.ts';
import { isRandom } from './DataGroupTurntable.ts';
import { readDraw } from './draws.ts';

/** Posted on `TurnTableCtrl` with the message that has the log of the diamond wheels. */
export const WHEEL_LOG = 290;

const [NAME, RATE, DIAMONDS] = ['#FFFFFF', '#F65c20', '#6eb84a'];

/** The name of an item in the colour of its quality; empty for an unknown item. */
export function itemName(itemId: number): Markup | string {
  const cfg = gridModel.getGridVo(itemId)?.cfg;
  return cfg ? coloured(cfg.name, ColorUtil.COLOR_STR[cfg.quality ?? 1]!) : '';
}

/** Data of the lucky wheels and the diamond wheels. */
export class TurnTableCtrl extends ActivityBaseCtrl {
  declare static readonly ins: TurnTableCtrl;
  private readonly skips = new Map<string, boolean>();

  n_5850(message: Msg<5850>): void {
    this.post(WHEEL_LOG, message);
  }
  /** The latest entry comes first. */
  getDiamondsTurnLogs(message: Partial<Msg<5850>> | null | undefined): Markup[] {
    return [...(message?.logs ?? [])].reverse().map((entry) => {
      const [name, itemId, rate, diamonds] = JSON.parse(entry) as [string, number, number, number];
      return fill(
        lanTxt.k_485,
        coloured(name, NAME),
        itemName(itemId),
        coloured(rate, RATE),
        coloured(fill(lanTxt.k_486, diamonds), DIAMONDS),
      );
    });
  }

  /** The number of spins on a lucky wheel. */
  getLuckTurnTimes({ children }: DataActivity): number {
    return children.filter((node) => isRandom(node) && node.state === ActivityStateType.Complete).length;
  }

  /** Whether the wheels of a type skip their animation, until the client closes. */
  setSkipAni(key: string, skips: boolean): void {
    this.skips.set(key, skips);
  }
  getSkipAni(key: string): boolean {
    return this.skips.get(key) === true;
  }
}

/** The wheel of the whole server. */
export class WholeRangeCtrl extends ActivityBaseCtrl {
  declare static readonly ins: WholeRangeCtrl;
  /** The free draws of a day. */
  freeCount = 0;

  read(activity: DataActivity, content: WholeRangeContent): void {
    this.freeCount = content.freeCount ?? 0;
    readDraw(activity, content);
  }
  /** Whether a reward for today's number of draws can be claimed. */
  get redPoint(): boolean {
    const activity = activityModel.findVisibleDataByType<DataGroupWholeRange>('WholeLottery');
    return !!activity?.subRwdNodes.some(({ state }) => state === ActivityStateType.Can);
  }
}

/** The wheel that gives points. */
export class ScoreTurnTableCtrl extends ActivityBaseCtrl {
  declare static readonly ins: ScoreTurnTableCtrl;
}

for (const { ins } of [TurnTableCtrl, ScoreTurnTableCtrl, WholeRangeCtrl]) activityModel.startCtrl(ins);
