import { WHOLE } from '#core/tables/rates';
import { observer } from '#pub';
import type { FightHit } from '#protocol/scene';
import { BaseModel } from '#core/BaseModel';
import { CLIENT_READY, PLAY_CHANGED } from '#core/events';
import { MathUtil } from '#core/util/MathUtil';
import { svrTmModel } from '#core/time/SvrTmModel';
import type { Role } from '#scene/unit/Role';
import { HitFlag } from '../hurt.ts';
import { masterOf } from '../rules.ts';
import { type BuffRow, getBuffCFG, type PassiveRow, passiveRow } from '../skill/rows.ts';
import { SkillExtract } from '../skill/SkillExtract.ts';
import { SkillVO } from '../skill/SkillVO.ts';
import { BuffTrigger, OWN } from './BuffTrigger.ts';
import { BuffType, PassiveType } from './types.ts';

/** A passive skill that the hero has. */
export interface Passive {
  readonly skillId: number;
  readonly level: number;
}

interface Cast {
  readonly actor: Role;
  readonly struck: Role;
  readonly skillId: number;
  readonly hit: FightHit;
  /** A value that some types of buff need besides the chance. */
  readonly extra: number;
  /** The second value of its parameters, a chance for most. */
  readonly second: number;
}
const share = ({ curHp, maxHp }: Role): number => curHp / maxHp;

/** Conditions for hits by the hero's side, by the types of the table. All but the last also depend on chance. */
const strikes: Readonly<Record<number, (cast: Cast) => boolean>> = {
  1: ({ extra, skillId }) => extra === skillId,
  [PassiveType.strike]: () => true,
  [PassiveType.critical]: ({ hit }) => MathUtil.getwei(hit.state, HitFlag.critical),
  14: () => true,
  15: ({ struck, extra }) => share(struck) < extra / WHOLE,
  16: ({ struck, extra }) => share(struck) > extra / WHOLE,
  17: ({ actor, second }) => share(actor) < second / WHOLE,
};
/** Conditions for hits on the hero. */
const struckBy: typeof strikes = {
  [PassiveType.struck]: () => true,
  10: ({ hit }) => MathUtil.getwei(hit.state, HitFlag.dodged),
  12: ({ hit }) => MathUtil.getwei(hit.state, HitFlag.critical),
};
const LOW_HP = 17;
/** Types of buffs that help. They go to the owner of the passive skill, all others to the opponent. */
const HELPS: readonly number[] = [2, 4, 7, 8, 10, 11, 13, 16];

/** The hero's passive skills, and the buffs that they put on units in the fights that the client works out. */
export class PassiveBuffModel extends BaseModel {
  private readonly sources = new Map<string, readonly PassiveRow[]>();
  private readonly _passiveSkills = new Map<number, PassiveRow>();
  /** Server times before which a passive doesn't work again. */
  private readonly _passiveSkillCDs = new Map<number, number>();
  private readonly _addBuffs = new Map<number, Map<number, BuffTrigger>>();

  constructor() {
    super();
    observer.on(PLAY_CHANGED, this.onPlaysChange, this);
  }

  /**
   * For features that give passives: `addSource('ring', [315], () => ringModel.passives)` reads them when the client is
   * ready and after each of the events.
   */
  addSource(name: string, events: readonly number[], read: () => readonly Passive[]): void {
    const update = (): void => this.updateSource(name, read());
    for (const event of [CLIENT_READY, ...events]) observer.on(event, update, this);
  }
  /** Takes the passives of a source in place of those that it had. */
  updateSource(name: string, passives: readonly Passive[]): void {
    this.sources.set(
      name,
      passives.flatMap(({ skillId, level }) => passiveRow(skillId, level) ?? []),
    );
    // Several sources may give the same passive skill.
    this._passiveSkills.clear();
    for (const row of [...this.sources.values()].flat()) this._passiveSkills.set(row.skillId, row);
  }

  /** Tries all passives for a hit, until one of them has killed the unit that was hit. */
  afterHit(actor: Role, struck: Role, { id }: { readonly id: number }, hit: FightHit): void {
    for (const row of this._passiveSkills.values()) {
      if (struck.isDead) return;
      this.checkPassivityAddBuff(actor, struck, id, hit, row);
    }
  }

  checkPassivityAddBuff(
    actor: Role,
    struck: Role,
    skillId: number,
    hit: FightHit,
    row: PassiveRow,
  ): BuffTrigger | undefined {
    const now = svrTmModel.serverTime;
    if (now < (this._passiveSkillCDs.get(row.skillId) ?? 0) || !row.param) return undefined;
    const [first = 0, second = 0, extra = 0] = row.param.split(',').map(Number);
    const own = OWN.includes(actor.roleType);
    const type = row.type ?? 0;
    const lucky = type === LOW_HP || second >= MathUtil.random(0, WHOLE);
    if (own && type === PassiveType.cast) {
      if (lucky) this.giveSkill(first, extra, row, now);
      return undefined;
    }
    const test = own ? strikes[type] : struck.isMain ? struckBy[type] : undefined;
    if (!lucky || !test?.({ actor, struck, skillId, hit, extra, second })) return undefined;
    const buff = getBuffCFG(first);
    // A rebound hits its actor, so the attacker counts as that.
    const source = own || buff?.buffType === BuffType.rebound ? actor : struck;
    const trigger = this.triggerBuff(source, targetOf(buff, own, actor, struck), buff, row);
    if (trigger) this.startCooldown(row, now);
    return trigger;
  }
  private giveSkill(skillId: number, level: number, row: PassiveRow, now: number): void {
    SkillExtract.addGuaJiUseSkill(Object.assign(SkillVO.create(skillId), { skillType: 0, level }));
    this.startCooldown(row, now);
  }
  private startCooldown({ skillId, cd }: PassiveRow, now: number): void {
    if (cd) this._passiveSkillCDs.set(skillId, now + cd);
  }

  /** Puts a buff on a unit, or strengthens the one that it has. */
  triggerBuff(
    actor: Role,
    target: Role,
    row: BuffRow | undefined,
    passive: PassiveRow,
  ): BuffTrigger | undefined {
    if (!row) {
      console.log('buff配置未找到', JSON.stringify(passive));
      return undefined;
    }
    const targetId = target.onlyId!;
    const buffs = this._addBuffs.get(targetId) ?? new Map<number, BuffTrigger>();
    this._addBuffs.set(targetId, buffs);
    const id = row.buffId ?? row.id;
    const known = buffs.get(id);
    if (known) {
      known.updateBuffCountInfo(actor.onlyId!);
      return known;
    }
    const trigger = new BuffTrigger(actor.onlyId!, targetId, row, () => {
      buffs.delete(id);
      if (!buffs.size) this._addBuffs.delete(targetId);
    });
    buffs.set(id, trigger);
    trigger.startPlayBuff();
    return trigger;
  }

  /** Buffs end with the play; cooldowns go on. */
  private onPlaysChange(): void {
    // A copy, as each buff takes itself out when it ends.
    const running = Array.from(this._addBuffs.values(), (buffs) => Array.from(buffs.values())).flat();
    for (const trigger of running) trigger.end();
    SkillExtract.clearGuaJiSkill();
  }
}

export const passiveBuffModel = new PassiveBuffModel();

/** The unit that gets the buff of a passive: the owner if it helps, else the opponent. */
function targetOf(buff: BuffRow | undefined, isOwn: boolean, actor: Role, struck: Role): Role {
  if (!HELPS.includes(buff?.buffType ?? 0)) return isOwn ? struck : actor;
  // The passives are the hero's, also where a companion strikes.
  return isOwn ? (masterOf(actor) ?? actor) : struck;
}
