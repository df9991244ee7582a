import { lanTxt } from '#pub';
import { DataActivity } from '#activity/records/DataActivity';
import { type DataRank, placesOf, type RankActivity, RankActivityNode } from '#activity/records/ranks';
import type { SpeedRankCfg } from './tables.ts';

export class DataSpeedTurnTableNode extends RankActivityNode {
  declare readonly cfg: SpeedRankCfg;

  get score(): string | undefined {
    return this.cfg.score;
  }
  /** Whether the row is an extra reward of a range of places, not a range itself. */
  get isExtra(): boolean {
    return !this.cfg.score;
  }
}

/** The ranking by points won on the board. `SpeedTurnCtrl` fills the places. */
export class DataSpeedTurnTableRank extends DataActivity<DataSpeedTurnTableNode> implements RankActivity {
  private places: (DataRank | undefined)[] | undefined;

  override get NodeClass(): new (cfg: never) => DataSpeedTurnTableNode {
    return DataSpeedTurnTableNode;
  }
  get rankName(): string {
    return lanTxt.k_1156;
  }
  get rankType(): undefined {
    return undefined;
  }
  get rankList(): readonly (DataRank | undefined)[] {
    return (this.places ??= placesOf(this, this.children[0]?.cfg.num));
  }
}
