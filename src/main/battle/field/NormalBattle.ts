import { Play } from '#core/play/playTypes';
import { getTimer, Tween } from '#engine';
import { lanTxt, observer } from '#pub';
import type { FightHit } from '#protocol/scene';
import { STAGE_PROGRESS } from '#core/events';
import { ComUtil } from '#core/util/ComUtil';
import { isUnderLogin } from '#core/views/isUnderLogin';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { PointType } from '#scene/map/mapRow';
import { DirUtil } from '#scene/move/DirUtil';
import type { Role } from '#scene/unit/Role';
import { RoleType } from '#scene/unit/RoleInfo';
import { map, myPlayer } from '#scene/world';
import { GODDESSES_CHANGED, PET_CHANGED, UNIT_TAPPED } from '#scene/events';
import { BaseAI } from '../ai/BaseAI.ts';
import { GoddessAI, GUARDED, PetAI } from '../ai/GoddessAI.ts';
import { BossAI, MonsterAI } from '../ai/MonsterAI.ts';
import { PlayerAI } from '../ai/PlayerAI.ts';
import { XinShouFllowAI } from '../ai/XinShouFllowAI.ts';
import { battleAsks } from '../asks.ts';
import { Battle, nearestOf, type Team } from '../Battle.ts';
import { BattleKind, battleKinds } from '../battleKinds.ts';
import { passiveBuffModel } from '../passive/PassiveBuffModel.ts';
import { round } from '../round/RoundPlayer.ts';
import { masterOf } from '../rules.ts';
import { SkillDebug } from '../skill/SkillDebug.ts';
import type { SkillVO } from '../skill/SkillVO.ts';
import { Order, TargetSearcher } from '../skill/TargetSearcher.ts';
import { UnitLocation } from '../UnitLocation.ts';
import { stageBoss } from './stageBoss.ts';
import { StageRobots } from './StageRobots.ts';
import { getHurtInfo } from './strike.ts';
import { WaveMonsters } from './WaveMonsters.ts';
import { UNIT_DIED } from '../events.ts';

const FADE = 500;
/** No robots come for this long after a fight against another player, as one might look like him. */
const NO_ROBOTS_MS = 5000;

/**
 * The fight on a stage's field, which goes on by itself: the client works it out and tells the server who has fallen.
 */
export class NormalBattle extends Battle {
  readonly goddessTeam: Team = {};
  readonly petTeam: Team = {};
  readonly bossTeam: Team = {};
  /** The goddess who leads a newcomer. */
  readonly guideTeam: Team = {};
  readonly robots = new StageRobots(this);
  protected monsters = new WaveMonsters(this);
  /** The play for which the battle was started. The battle stops when the play changes. */
  private play = 0;

  protected override get teams(): readonly Team[] {
    const { selfTeam, guideTeam, goddessTeam, petTeam, enemyTeam, bossTeam, robots } = this;
    return [selfTeam, guideTeam, goddessTeam, petTeam, enemyTeam, bossTeam, robots.team];
  }
  get petAI(): BaseAI | undefined {
    return Object.values(this.petTeam)[0];
  }
  get robotNum(): number {
    return this.robots.count;
  }

  // ---- its course ----

  override start(): void {
    const { playsType } = userModel;
    this.play = playsType;
    this.monsters = new WaveMonsters(this, playsType === Play.novice || playsType === Play.dailyTrial);
    this.createRole();
    map.units.updateMyFightGoddess();
    map.units.updateMyFightPet();
    this.createGoddess();
    this.createPet();
    this.guideJoins();
    this.createBoss();
    this.createNewMonsters();
    if (userModel.oldPlaysType === Play.encounter) this.robots.delay = NO_ROBOTS_MS;
    observer.on(UNIT_TAPPED, this.onClkRole, this);
    observer.on(GODDESSES_CHANGED, this.createGoddess, this);
    observer.on(PET_CHANGED, this.createPet, this);
    observer.on(UNIT_DIED, this.updatekillMonster, this);
    observer.on(STAGE_PROGRESS, this.stageMoved, this);
    super.start();
  }

  override update(): void {
    if (userModel.playsType !== this.play || !map.ready) return;
    // Nobody sees the fight yet, and the pictures of its skills would delay those of the field.
    if (isUnderLogin()) return;
    for (const ai of this.ais) ai.startAI();
    this.createRobot();
    this.checkAddMonster();
  }
  protected createRobot(): void {
    this.robots.update();
  }
  /** Starts the next wave, or the same one again once all its monsters have fallen. */
  protected checkAddMonster(): void {
    this.monsters.update();
  }
  /** Ends the pause of the battle. Quests call it when the player should go on fighting. */
  goOnFight(): void {
    this.resume();
    for (const ai of this.ais) ai.resume();
  }

  override destroy(): void {
    observer.rmvByTar(this);
    this.monsters.clear();
    this.robots.reset();
    map.item.clearNormalDrops();
    super.destroy();
  }
  protected override keeps(ai: BaseAI): boolean {
    return super.keeps(ai) || (userModel.playsType === Play.stageBoss && ai.role === stageBoss.unit);
  }

  // ---- who comes ----

  createRole(): void {
    const hero = map.units.createLeader();
    if (!this.selfTeam[hero.onlyId!]) this.selfTeam[hero.onlyId!] = BaseAI.create(PlayerAI, hero, this);
    const { oldPlaysType } = userModel;
    // After a fight on this field the hero goes on where it stood.
    if (oldPlaysType === Play.encounter || (oldPlaysType === Play.stageBoss && !map.mapResChange)) return;
    const place = map.data.getPoints(PointType.leader)[0];
    if (place) hero.setBornPoint(place);
    battleAsks.heroEntered();
  }

  createGoddess(): void {
    this.join(this.goddessTeam, Object.values(map.units.getFightGodes()), GoddessAI);
  }
  createPet(): void {
    const pet = map.units.getFightPet();
    this.join(this.petTeam, pet ? [pet] : [], PetAI);
  }
  private join(team: Team, units: readonly Role[], type: new () => BaseAI): void {
    for (const ai of Object.values(team)) if (!ai.role || !units.includes(ai.role)) this.removeAIById(ai.id);
    for (const unit of units) {
      if (team[unit.onlyId!] || !myPlayer) continue;
      team[unit.onlyId!] = BaseAI.create(type, unit, this);
      unit.setBornPoint(DirUtil.getGodesBornPos(myPlayer));
      map.units.addMapObj(unit);
    }
  }

  /** The newcomer's goddess goes ahead and fights, and the hero follows her. */
  override guideJoins(): void {
    const guide = map.units.getXinShouGod();
    const hero = myPlayer;
    if (this.play !== Play.novice || !guide || !hero || this.guideTeam[guide.onlyId!]) return;
    map.units.addMapObj(guide);
    this.guideTeam[guide.onlyId!] = BaseAI.create(PlayerAI, guide, this);
    this.removeAIById(hero.onlyId!);
    const follower = BaseAI.create(XinShouFllowAI, hero, this);
    this.selfTeam[hero.onlyId!] = follower;
    follower.setMasterId(guide.onlyId!);
  }

  createNewMonsters(): void {
    this.monsters.create();
  }

  /** After a login the battle may begin before the server has named the stage. */
  private stageMoved(): void {
    const [boss] = Object.values(this.bossTeam);
    const wanted = battleAsks.bossToChallenge()?.id;
    if (userModel.playsType !== this.play || boss?.role?.roleInfo.basicInfo.id === wanted) return;
    if (boss) this.removeAIById(boss.id, true);
    this.createBoss();
  }
  /** The stage's boss stands there from the beginning, and waits to be challenged. */
  createBoss(): void {
    const monsterCfg = battleAsks.bossToChallenge();
    const place = monsterCfg && UnitLocation.getPortBossPos();
    if (!place) return;
    const boss = map.units.createMonster({ monsterCfg });
    boss.setBornPoint(place);
    this.bossTeam[boss.onlyId!] = BaseAI.create(BossAI, boss, this);
    map.units.addMapObj(boss);
    boss.avatar.alpha = 0;
    Tween.getInfight(boss.avatar).to({ alpha: 1 }, FADE);
    stageBoss.unit = boss;
  }

  /** A fallen monster leaves the drops that the server has sent for it. */
  protected updatekillMonster(unit: Role): void {
    if (!this.enemyTeam[unit.onlyId!]) return;
    this.monsters.fell(unit);
    map.item.leaveLoot(map.item.getRadomDrop() ?? [], unit);
  }

  /** A tap on a monster makes it the hero's target; a tap on the stage's boss challenges it. */
  protected onClkRole(unit: Role): void {
    const hero = this.selfTeam[myPlayer?.onlyId ?? 0];
    if (stageBoss.unit === unit) this.challengeBoss();
    else if (hero && this.enemyTeam[unit.onlyId!]?.isAlive) hero.targetId = unit.onlyId;
  }

  challengeBoss(): void {
    const boss = stageBoss.unit;
    // The pause is for a cut-scene, which a change of the map would end.
    if (this.isPaused) return;
    if (battleAsks.waveKills() < (battleAsks.wave()?.count ?? 0)) return ui.showMsg(lanTxt.k_310);
    if (ComUtil.checkBagFull() || !boss) return;
    const lock = battleAsks.nextStageLock();
    if (lock) return ui.showMsg(lock);
    battleAsks.challenge(boss.roleInfo.basicInfo.id);
  }

  // ---- who fights whom ----

  private get monsterUnits(): Role[] {
    return unitsOf(this.enemyTeam);
  }

  override findEnemy(ai: BaseAI): Role | null {
    const { role } = ai;
    if (!role) return null;
    if (ai instanceof MonsterAI) {
      const enemies = [...unitsOf(this.selfTeam), ...unitsOf(this.robots.team)];
      return nearestOf(enemies, role, ai.searchR);
    }
    return ai instanceof GoddessAI ? this.goddessSearch(ai) : nearestOf(this.monsterUnits, role);
  }
  goddessSearch(ai: GoddessAI): Role | null {
    const { role, master } = ai;
    if (!role) return null;
    const near = (unit: Role): boolean => !master || DirUtil.getDistance(unit, master) <= GUARDED;
    const enemies = this.play === Play.novice ? this.monsterUnits : this.monsterUnits.filter(near);
    return nearestOf(enemies, role);
  }

  override doAttack({ role }: BaseAI, skill: SkillVO, targetId: number | null): void {
    const target = map.units.getRole(targetId);
    if (!role || !target) return;
    // The skill's area lies in the direction in which the caster looks.
    role.faceTo(target);
    skill.nextUsedTime = getTimer() + (skill.cfg?.cd ?? 0);
    if (SkillDebug.isOn) SkillDebug.debug(skill.cfg, role, target);
    const enemies = role.isMonster
      ? [...unitsOf(this.selfTeam), ...unitsOf(this.robots.team)]
      : this.monsterUnits;
    const skillInfo = this.getSkillHurtTargets(role, skill, target, enemies);
    const { id, level } = skill;
    round.playRound({
      actor: role.onlyId!,
      type: 0,
      skill: id,
      skillLevel: level,
      passive: 0,
      passiveLevel: 0,
      skillInfo,
    });
    // Passive skills add their effects to the hit.
    for (const hit of skillInfo) {
      const struck = map.units.getRole(hit.target);
      if (struck && !struck.isDead) passiveBuffModel.afterHit(role, struck, skill, hit);
    }
  }

  /** The hits of one cast. */
  getSkillHurtTargets(actor: Role, skill: SkillVO, main: Role, candidates: readonly Role[]): FightHit[] {
    const count = skill.cfg?.targetNumber ?? 1;
    const found = TargetSearcher.getContains(actor, count, skill, main, candidates, Order.mainFirst);
    // The main target is hit even where the skill's area just misses it.
    const struck = found.length || !count ? found : [main];
    return struck.flatMap((unit) => {
      const ai = this.getAIById(unit.onlyId);
      if (!ai?.isAlive || unit === actor) return [];
      // A unit that is hit by a companion attacks the companion's master.
      const attacker = masterOf(actor) ?? actor;
      ai.ackId = attacker.onlyId;
      if (unit.roleType === RoleType.monster) unit.faceTo(attacker);
      return [getHurtInfo(actor, unit, skill)];
    });
  }
}

/** The living units of a team whose figures are complete. */
function unitsOf(team: Team): Role[] {
  return Object.values(team).flatMap(({ isAlive, createing, role }) =>
    isAlive && !createing && role ? [role] : [],
  );
}

battleKinds.add(BattleKind.stage, () => new NormalBattle());
