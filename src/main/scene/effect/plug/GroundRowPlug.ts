import type { Container } from '#engine';
import { fightLoopMgr } from '#pub';
import { DirUtil, type Spot } from '#scene/move/DirUtil';
import { BaseEffectPlug } from '../BaseEffectPlug.ts';
import { feetIn } from '../placing.ts';
import type { PlayParams } from '../PlayParams.ts';

const GAP = 160;
export const ROW_STEP = 200;
const MARKS = 5;
/** The number of marks for skills that have fewer than `MARKS`, by skill id. */
const SHORTER: Readonly<Record<number, number>> = { 8901: 3 };

/** Marks that appear on the ground one after the other, away from the caster. */
export abstract class GroundRowPlug extends BaseEffectPlug {
  /** The container of the part's own display, which is hidden. The marks go in there, too. */
  protected container: Container | null = null;
  private count = MARKS;

  protected override prepare(params: PlayParams | null): void {
    this.count = SHORTER[params?.cfg?.skillId ?? 0] ?? MARKS;
    this.container = this._display.parent;
    this._display.visible = false;
  }

  override onStart(): void {
    const { owner, container, count } = this;
    if (!owner || !container) return this.toEnd();
    const { x, y } = feetIn(container, owner);
    const { curDir } = owner;
    for (let k = 0; k < count; k++) {
      const at = DirUtil.getPointByAngel(x, y, DirUtil.getDegrees(curDir), k * GAP);
      fightLoopMgr.once(this.lay, this, k * ROW_STEP, false, at, curDir);
    }
    fightLoopMgr.once(this.toEnd, this, MARKS * ROW_STEP);
  }
  private lay(at: Spot, facing: number): void {
    this.layMark(this.container, at, facing);
  }

  override dispose(): void {
    this.container = null;
    super.dispose();
  }
}
