import { FunctionVO, loopMgr, soundMgr } from '#pub';
import { type FightSkillRow, skillRow } from '#battle/skill/rows';
import { SkillExtract } from '#battle/skill/SkillExtract';
import { View } from '#core/views/View';
import { goddessModel } from '#module/goddess/GoddessModel';
import { EffectPlay } from '#scene/effect/EffectPlay';
import { PlayType } from '#scene/effect/placing';
import { DirUtil } from '#scene/move/DirUtil';
import { Goddess } from '#scene/unit/Goddess';
import { Monster } from '#scene/unit/Monster';
import { OnlyID } from '#scene/unit/OnlyID';
import { Role } from '#scene/unit/Role';
import { RoleInfo } from '#scene/unit/RoleInfo';
import { myPlayer } from '#scene/world';

/** Goddesses who show another skill than their big one. With `hits` the skill needs a target. */
const FIXED: Readonly<Record<number, { skillId: number; hits: boolean }>> = {
  80: { skillId: 6073, hits: true },
  81: { skillId: 6075, hits: true },
  82: { skillId: 6077, hits: false },
};
const DUMMY = { body: 564, x: 150, y: 1 };
const SCALE = 1.5;
const DIRECTION = 3;
/** The pause before the cast and after it. */
const PAUSE_MS = 500;
const SKILL_SOUNDS = 2;

/** Shows how a goddess casts her big skill once, and closes by itself. `previewBigSkill` opens it. */
export class YinLongAoeView extends View('YinLongAoeSkin') {
  private skill: FightSkillRow | undefined;
  private sound: string | undefined;
  private effectId = 0;
  private goddess: Goddess | null = null;
  private dummies: Monster[] = [];
  /** The id of the running effect; 0 before the cast. */
  private playId = 0;
  private hasEnded = false;

  override onOpen(goddessId: number, effectId?: number, _unused?: unknown, attire = 0): void {
    // `onOpen` may run again while the view is shown. That ends its timers, but the cast goes on.
    if (this.hasEnded) return this.closeSoon();
    if (this.playId) return;
    if (!this.goddess) this.prepare(goddessId, effectId, attire);
    loopMgr.once(this.cast, this, PAUSE_MS);
  }

  private prepare(goddessId: number, effectId: number | undefined, attire: number): void {
    const fixed = FIXED[goddessId];
    const own = effectId || fixed ? undefined : goddessModel.getGodBigSkill(goddessId);
    const skill = fixed && !effectId ? skillRow(fixed.skillId) : own;
    this.skill = skill?.effect?.length ? skill : undefined;
    this.sound = this.skill && own?.sound;
    this.effectId = effectId || (this.skill?.effect?.[0]?.value ?? 0);
    if (fixed?.hits) this.dummies = [this.enter(newDummy(), DUMMY)];
    this.goddess = this.enter(
      Goddess.create(myPlayer ?? new Role(), goddessId, OnlyID.getOnlyID(), false, 0, attire),
      {
        x: 0,
        y: 0,
      },
    );
    this.goddess.scale = SCALE;
  }

  private enter<Unit extends Role>(unit: Unit, { x, y }: { x: number; y: number }): Unit {
    unit.hideHeads();
    // The setting that hides companions must only hide them on the map.
    unit.visible = true;
    unit.xy = { x, y };
    this.grpStage.addChild(unit.avatar);
    return unit;
  }

  private cast(): void {
    const { skill, sound, dummies, effectId } = this;
    const goddess = this.goddess!;
    goddess.changeDir(DIRECTION);
    goddess.changeAct((skill && SkillExtract.extractAct(goddess, skill)[0]) || DirUtil.ACTION_TYPE_ACT);
    // Without an effect there is no end to wait for: the player closes the view with a tap.
    if (!effectId) return;
    const targets = dummies.length ? dummies : [goddess];
    this.playId = EffectPlay.play(
      effectId,
      goddess,
      targets,
      PlayType.screen,
      FunctionVO.create(this.closeSoon, this),
    );
    if (sound) soundMgr.playOnce(sound, SKILL_SOUNDS);
  }

  private closeSoon(): void {
    this.hasEnded = true;
    loopMgr.once(() => this.close(), this, PAUSE_MS);
  }

  override destroy(): void {
    EffectPlay.destroy(this.playId);
    for (const unit of [...this.dummies.splice(0), this.goddess]) unit?.destroy();
    if (this.sound) soundMgr.stop(this.sound);
    this.goddess = null;
    this.playId = 0;
    this.hasEnded = false;
  }
}

function newDummy(): Monster {
  const info = RoleInfo.createRoleInfo();
  info.basicInfo = { onlyId: OnlyID.getOnlyID(), id: 0, hp: 1, maxhp: 1 };
  info.avatarInfo.bodyResId = DUMMY.body;
  info.act = DirUtil.ACTION_TYPE_STAND;
  info.dir = DIRECTION;
  return Monster.create(info);
}
