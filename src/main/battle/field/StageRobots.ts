import { Tween } from '#engine';
import { confMgr } from '#core/tables/config';
import { MathUtil } from '#core/util/MathUtil';
import { MapUtil } from '#scene/map/MapUtil';
import { OnlyID } from '#scene/unit/OnlyID';
import { Player } from '#scene/unit/Player';
import type { Role } from '#scene/unit/Role';
import { RoleInfo, RoleType } from '#scene/unit/RoleInfo';
import { map } from '#scene/world';
import { BaseAI } from '../ai/BaseAI.ts';
import { battleAsks, type Encounter } from '../asks.ts';
import type { Battle, Team } from '../Battle.ts';
import { frameTime } from '../rules.ts';
import { FightRobotAI } from './FightRobotAI.ts';

const MOST_ROBOTS = 2;
/** Ticks between the arrivals of two robots. */
const GAP = 100;
/** The first robot of a battle comes this many ticks earlier. */
const HEAD_START = 80;
/** With more players to meet than this, a robot may walk about. */
const CROWD = 3;
const MAX_HP = 3;
const WOMAN = 1;
const FADE = 500;
/** How long a fallen robot lies before it fades. */
const LIES = 700;

/** Lets a few robots come to the field that look like other players, so that it isn't lonely. */
export class StageRobots {
  readonly team: Team = {};
  private ticks = HEAD_START;
  /** Milliseconds until robots come again. */
  delay = 0;

  constructor(private readonly battle: Battle) {}

  get count(): number {
    return Object.keys(this.team).length;
  }

  /** One tick. */
  update(): void {
    for (const ai of Object.values(this.team)) {
      if (!ai.role) this.remove(ai);
      else if (!ai.createing && (ai as FightRobotAI).isDone) this.leave(ai, ai.role);
    }
    if (battleAsks.arenaClosed()) return this.clear();
    if (this.delay > 0) {
      this.delay -= frameTime;
      return;
    }
    const places = MapUtil.wavePlaces(battleAsks.waveIndex(), 1).map(({ point }) => point);
    if (!places.length) return;
    this.ticks++;
    if (this.count >= MOST_ROBOTS || this.ticks < GAP) return;
    this.ticks = 0;
    const players = battleAsks.encounters();
    const player = players.find(({ id }) => !map.units.getRole(id));
    const unit = this.createRobotRole(player);
    if (!unit) return;
    const ai = BaseAI.create(FightRobotAI, unit, this.battle);
    ai.canMove = !player || players.length > CROWD;
    ai.places = places;
    this.team[ai.id] = ai;
    const point = places[MathUtil.random(0, places.length - 1)]!;
    unit.setBornPoint(MapUtil.getNormalMonsterPoint(ai.id, point));
    map.units.addMapObj(unit);
    unit.avatar.alpha = 0;
    Tween.getInfight(unit.avatar)
      .to({ alpha: 1 }, FADE)
      .call(() => (ai.createing = false));
  }

  /** Looks like the given player, else like an invented one; null where the stage has no robots. */
  createRobotRole(player?: Encounter): Player | null {
    const look = battleAsks.robotLook();
    if (!look) return null;
    const info = RoleInfo.createRoleInfo();
    const id = player?.id || OnlyID.getOnlyID();
    const hp = look.props[MAX_HP] ?? 1;
    info.basicInfo = { onlyId: id, id, hp, maxhp: hp };
    info.sex = WOMAN;
    info.name = confMgr.getName(WOMAN);
    info.props = look.props;
    info.avatarInfo = { bodyResId: look.resBody, weaponResId: look.resWeapon };
    const { basicInfo: _own, ...shown } = player?.record ?? {};
    Object.assign(info, shown);
    return Player.create(info, RoleType.robot);
  }

  /** Lets a robot fade; `createing` keeps it out of fights meanwhile. */
  private leave(ai: BaseAI, { avatar, isDead }: Role): void {
    ai.createing = true;
    Tween.getInfight(avatar)
      .wait(isDead ? LIES : 0)
      .to({ alpha: 0 }, FADE)
      .call(() => this.remove(ai));
  }
  private remove(ai: BaseAI): void {
    delete this.team[ai.id];
    ai.destroy();
  }
  clear(): void {
    for (const ai of Object.values(this.team)) this.remove(ai);
  }
  /** Forgets the robots, so that the next start makes new ones. */
  reset(): void {
    this.clear();
    this.ticks = HEAD_START;
    this.delay = 0;
  }
}
