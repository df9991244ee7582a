import { fightLoopMgr, FunctionVO, MCCacheMgr, objPool } from '#pub';
import type { Role } from '../unit/Role.ts';
import { keyOf } from './clipKey.ts';
import type { EffectItem, EffectRecord } from './effectTable.ts';
import { EffectPlayItem, type PartKeeper } from './EffectPlayItem.ts';
import { Side } from './placing.ts';
import type { PlayParams } from './PlayParams.ts';

const BY_PLUG = 3;
const FROM_AIMED = 2;

/** Whether each target gets a part of its own: a hit, and also what flies to it or points at it. */
function isForEach({ effOwnerType, endType, move, rotationType = 0 }: EffectItem): boolean {
  if (effOwnerType !== Side.caster && effOwnerType !== Side.view) return true;
  if (endType === BY_PLUG) return false;
  return (move && move.type !== Side.caster) || rotationType >= FROM_AIMED;
}

/** One effect that plays: its parts, which start one another, until all have ended. */
export class EffectRun implements PartKeeper {
  private readonly running = new Set<EffectPlayItem>();
  private readonly begun = new Set<EffectItem>();
  /** Above 0 while parts are being started: then a part that ends at once doesn't end the whole effect. */
  private starting = 0;
  private readonly casterId: number | null;
  private readonly targetIds: readonly (number | null)[];
  private over = false;

  constructor(
    private readonly record: EffectRecord | undefined,
    private readonly caster: Role,
    private readonly targets: readonly Role[],
    readonly type: number,
    private endFun: FunctionVO | null,
    private readonly params: PlayParams | null,
    private readonly onEnd: () => void,
  ) {
    this.casterId = caster.onlyId;
    this.targetIds = targets.map(({ onlyId }) => onlyId);
  }

  start(): void {
    this.prepare();
    this.starting++;
    for (const item of this.record?.data ?? []) if (!item.after) this.begin(item);
    this.starting--;
    // The caller gets the id of the run before the end function is called.
    if (!this.running.size) fightLoopMgr.doNextFrame(this.finish, this);
  }

  /** Asks for all pictures now, also for those of the parts that come later. */
  private prepare(): void {
    const cache = MCCacheMgr.ins;
    for (const { disInfo, effOwnerType } of this.record?.data ?? []) {
      const unit = effOwnerType === Side.caster ? this.caster : this.targets[0];
      const key = keyOf(disInfo.data, disInfo.dir, unit?.curDir);
      if (!disInfo.data || cache.getMcData(key)) continue;
      cache.addMcDataCount(key, this);
      cache.load(key);
      cache.subMcDataCount(key, this);
    }
  }

  /** Starts a part for the target of this index, else for all that the part is meant for. */
  private begin(item: EffectItem, index?: number): void {
    const { targets } = this;
    if (!isForEach(item)) {
      // Each of several hits may start the caster's next part, which plays only once.
      if (!this.begun.has(item)) this.add(item, 0);
      this.begun.add(item);
    } else if (index !== undefined) {
      if (targets[index]) this.add(item, index);
    } else targets.forEach((_, i) => this.add(item, i));
  }

  private add(info: EffectItem, index: number): void {
    const { caster, targets, params, type } = this;
    const target = targets[index] ?? null;
    // Units come from a pool: with another id the object is another unit.
    if (caster.onlyId !== this.casterId || (target && target.onlyId !== this.targetIds[index])) {
      this.follow(info, index);
      return;
    }
    const part = objPool.pop<EffectPlayItem>(EffectPlayItem);
    part.setData(info, caster, target, params, type, index, targets);
    this.keep(part);
  }

  /** Starts a part that belongs to this run from now on. */
  keep(part: EffectPlayItem): void {
    part.play = this;
    this.running.add(part);
    part.start(FunctionVO.create(this.partEnded, this));
  }

  private partEnded(part: EffectPlayItem): void {
    if (!this.running.delete(part)) return;
    const { _info, _index } = part;
    part.dispose();
    this.follow(_info, _index);
    if (!this.running.size && !this.starting) this.finish();
  }
  /** Starts what waits for this part. */
  private follow(info: EffectItem, index: number): void {
    this.starting++;
    for (const item of this.record?.data ?? []) {
      if (item.after === info.id) this.begin(item, isForEach(info) ? index : undefined);
    }
    this.starting--;
  }

  /** Ends the effect at once and calls its end function. */
  finish(): void {
    const { endFun } = this;
    this.endFun = null;
    this.dispose();
    endFun?.recycle(true);
  }

  /** Ends the effect without calling its end function. */
  dispose(): void {
    if (this.over) return;
    this.over = true;
    fightLoopMgr.clearAll(this);
    for (const part of this.running) part.dispose();
    this.running.clear();
    this.endFun?.recycle();
    this.endFun = null;
    this.onEnd();
  }
}
