/*
 * Puts a goddess into a screen and lets her show a skill there. Loading this module sets
 * `figures.actress`, so a screen can get its performer through that factory without knowing the
 * class. The unit and its running effect belong to the performer, and `destroy` ends both.
 */
import { objPool } from '#pub';
import type { Container } from '#engine';
import { type Actress, figures } from '#common/appearance/figures';
import type { FightSkillRow } from '#battle/skill/rows';
import { EffectPlay } from '../effect/EffectPlay.ts';
import { PlayType } from '../effect/placing.ts';
import { Goddess } from './Goddess.ts';
import { RoleInfo, RoleType } from './RoleInfo.ts';

const TO_THE_PLAYER = 4;

/** A goddess who stands in a screen, without a master, and casts her skill on herself. */
class GoddessActress implements Actress {
  private readonly unit = objPool.pop<Goddess>(Goddess);
  private playId = 0;

  constructor({ id, showRes }: { readonly id: number; readonly showRes: number }, holder: Container) {
    const { unit } = this;
    unit.reset();
    const info = RoleInfo.createRoleInfo();
    info.basicInfo = { onlyId: unit.onlyId!, id, hp: 1, maxhp: 1 };
    info.avatarInfo.bodyResId = showRes;
    unit.cfgId = id;
    unit.roleType = RoleType.goddess;
    unit.updateInfo(info);
    unit.changeDir(TO_THE_PLAYER);
    holder.addChild(unit.avatar);
  }

  act(skill: FightSkillRow): void {
    const { unit } = this;
    const [first] = skill.effect ?? [];
    if (!first) return;
    // Ends the effect of the last call, so that two never run at once. A skill without effects has
    // returned above and leaves the old one running.
    EffectPlay.destroy(this.playId);
    unit.changeDir(TO_THE_PLAYER);
    unit.changeAct(String(first.key));
    this.playId = EffectPlay.play(first.value, unit, [unit], PlayType.screen, null, { cfg: skill });
  }

  destroy(): void {
    EffectPlay.destroy(this.playId);
    this.unit.destroy();
  }
}

figures.actress = (goddess, holder) => new GoddessActress(goddess, holder);
