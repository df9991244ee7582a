import { Tween } from '#engine';
import { fightLoopMgr } from '#pub';
import { MapUtil, type WavePlace } from '#scene/map/MapUtil';
import type { Monster } from '#scene/unit/Monster';
import type { Role } from '#scene/unit/Role';
import { RoleType } from '#scene/unit/RoleInfo';
import { map } from '#scene/world';
import { BaseAI } from '../ai/BaseAI.ts';
import { MonsterAI } from '../ai/MonsterAI.ts';
import { battleAsks, type Wave } from '../asks.ts';
import type { Battle } from '../Battle.ts';
import { UnitLocation } from '../UnitLocation.ts';

const FADE = 500;
/** The distance at which monsters notice enemies, and the distance over which they follow them. */
const CALM = [150, 300] as const;
const EAGER = [600, 800] as const;
/** Milliseconds that a fallen monster lies on the ground before it fades. */
const LIES = 700;
/** Milliseconds that a fallen monster takes to fade. */
const GOES = 300;
/** Milliseconds from the beginning of the fading until the monster comes back. */
const BACK = 1800;

/** Keeps the monsters of the present wave on the field. */
export class WaveMonsters {
  private wave: Wave | null = null;
  private index = -1;
  /** Ids of the present wave's monsters: those of the last one may still stand there. */
  private readonly members = new Set<number>();
  /** Monsters that have fallen and will come back. */
  private readonly waiting = new Set<Monster>();

  constructor(
    private readonly battle: Battle,
    /** Whether monsters come to the hero from afar. Bosses always wait. */
    private readonly isEager = false,
  ) {}

  /** Brings the present wave. */
  create(): void {
    this.spawn(battleAsks.wave(), battleAsks.waveIndex());
  }

  /** Spreads a wave over its places. */
  spawn(wave: Wave | null, index: number): Monster[] {
    this.index = index;
    this.wave = wave;
    this.members.clear();
    if (!wave) return [];
    const units = MapUtil.wavePlaces(this.index, wave.limit).map((place) => {
      const monster = map.units.createMonster({ monsterCfg: wave.monsterCfg });
      this.members.add(monster.onlyId!);
      monster.round = place.round;
      this.place(monster, wave, place);
      return monster;
    });
    this.add(units);
    return units;
  }

  private place(monster: Monster, { isBoss }: Wave, { point }: WavePlace): void {
    const boss = isBoss ? UnitLocation.getBossPos() : undefined;
    monster.setBornPoint(boss ?? MapUtil.getNormalMonsterPoint(monster.onlyId!, point));
  }

  /** Adds monsters to the map. They fade in, and fight only after that. */
  add(units: readonly Monster[]): void {
    for (const unit of units) {
      const ai = BaseAI.create(MonsterAI, unit, this.battle);
      const comes = this.isEager && unit.roleType === RoleType.monster;
      [ai.searchR, ai.maxSuit] = comes ? EAGER : CALM;
      this.battle.enemyTeam[ai.id] = ai;
      map.units.addMapObj(unit);
      const { avatar } = unit;
      Tween.removeTweens(avatar);
      avatar.alpha = 0;
      Tween.getInfight(avatar).to({ alpha: 1 }, FADE);
      const { id } = ai;
      fightLoopMgr.once(() => ai.id === id && (ai.createing = false), this, FADE, false);
    }
  }

  /**
   * Runs on each tick. Starts the wave that the server has begun, or the same one again once all its monsters have
   * fallen.
   */
  update(): void {
    const present = battleAsks.waveIndex();
    if (present !== this.index || battleAsks.wave()?.monsterCfg !== this.wave?.monsterCfg) {
      for (const monster of this.waiting) monster.destroy();
      this.waiting.clear();
      this.create();
    } else if (this.wave && !this.wave.refresh && !this.battle.enemyNum && !this.isAnybodyLeft) {
      this.create();
    }
  }
  private get isAnybodyLeft(): boolean {
    return this.waiting.size > 0 || fightLoopMgr.has(this.leave, this);
  }

  /** Lets a fallen monster lie for a moment, and then removes it. */
  fell(unit: Role): void {
    const ai = this.battle.enemyTeam[unit.onlyId!];
    if (!ai) return;
    this.battle.removeAIById(unit.onlyId!);
    fightLoopMgr.once(this.leave, this, LIES, false, unit, unit.onlyId);
  }
  private leave(unit: Monster, id: number): void {
    if (unit.onlyId !== id) return;
    const { wave } = this;
    Tween.removeTweens(unit.avatar);
    Tween.getInfight(unit.avatar).to({ alpha: 0 }, GOES);
    const returns = this.members.has(id) && wave?.refresh && unit.roleType === RoleType.monster;
    if (returns) {
      this.waiting.add(unit);
      fightLoopMgr.once(this.comeBack, this, BACK, false, unit, id, wave);
    } else fightLoopMgr.once(() => unit.onlyId === id && unit.destroy(), this, GOES, false);
  }
  private comeBack(unit: Monster, id: number, wave: Wave): void {
    if (this.waiting.delete(unit) && unit.onlyId === id) this.delayAddMonster(wave, unit);
  }

  /** Puts a monster that has been there before at the place of its group again. */
  delayAddMonster(wave: Wave, unit: Monster): void {
    const places = MapUtil.wavePlaces(this.index, wave.limit);
    const place = places.find(({ round }) => round === unit.round) ?? places[0];
    if (!place) return unit.destroy();
    unit.relive();
    unit.hideHeads();
    this.place(unit, wave, place);
    this.add([unit]);
  }

  clear(): void {
    fightLoopMgr.clearAll(this);
    this.waiting.clear();
    this.members.clear();
    this.wave = null;
    this.index = -1;
  }
}
