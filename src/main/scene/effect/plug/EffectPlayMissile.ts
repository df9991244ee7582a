import { fightLoopMgr, objPool } from '#pub';
import { EffectPlay } from '../EffectPlay.ts';
import { EffectPlayItem } from '../EffectPlayItem.ts';
import { GroundRowPlug, ROW_STEP } from './GroundRowPlug.ts';

const SHOTS = 6;
const TARGETS = 3;

/** A burst: the part itself, several times over three targets in turn, above a row of marks. */
export class EffectPlayMissile extends GroundRowPlug {
  override onStart(): void {
    for (let shot = 0; shot < SHOTS; shot++) {
      fightLoopMgr.once(this.shoot, this, shot * ROW_STEP, false, shot % TARGETS);
    }
    super.onStart();
  }

  private shoot(index: number): void {
    const { _data, owner, _allTargets, play } = this;
    if (!owner || !play) return;
    const copy = objPool.pop<EffectPlayItem>(EffectPlayItem);
    const target = this.targetAt(index);
    copy.setData({ ..._data, endType: 0, endParam: 1 }, owner, target, null, play.type, index, _allTargets);
    // The effect ends the copy, and not this plug: the copy may still fly when the burst is over.
    play.keep(copy);
  }
}
EffectPlay.registerPlug(14, EffectPlayMissile);
