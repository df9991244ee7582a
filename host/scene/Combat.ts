import type { FightAction } from '#protocol/scene';
import { NO_DIAMONDS } from '../content/sharedScene.ts';
import { bonusOf, grant, spend } from '../server/bag.ts';
import { refuse } from '../server/chat.ts';
import { clock, SECOND } from '../world/clock.ts';
import { rowsById } from '../world/tables.ts';
import { actionOf, type Blow, blowOf, healingOf } from './combatants.ts';
import type { Fighter, Striker } from './Fighter.ts';
import { distance, type Spot } from './Ground.ts';
import type { SharedScene } from './SharedScene.ts';

const FALLEN_STAYS = 900;
const REVIVAL = { wait: 10 * SECOND, cost: '1:20', invincibleFor: 5 * SECOND };
/** Kinds of a player's revival. */
const [WAITED, AT_ONCE, INVINCIBLE] = [0, 1, 2];
/** The time between two blows is this many times as long as in a report, to leave room for walking. */
const SLOWER = 1.4;
/** Milliseconds in which everybody can leave the area of a boss's great skill. */
const WIND_UP = 1750;

/** Rows of the skill table. Their ids are the number of the skill followed by its level in two digits. */
const skills = rowsById('skill');

/** The circle that a skill hits, and the time between its cast and the blow on the screen. */
function areaOf(skill: number): { radius: number; hitTime?: number } {
  const row = skills.get(skill * 100 + 1);
  return { radius: Number(String(row?.aoeParam ?? '').split(',')[1] ?? 0), hitTime: row?.hitTime };
}

/** The blows, deaths and revivals of a shared scene. */
export class Combat {
  constructor(private readonly scene: SharedScene) {}

  // ---- targets ----

  /** Whether the actor may hit the target where the two stand now. */
  canHit(actor: Fighter, target: Fighter): boolean {
    const { ground, description, isOver } = this.scene;
    if (isOver || actor === target || actor.isDead || target.isDead) return false;
    if (actor.camp && actor.camp === target.camp) return false;
    if (actor.entry && target.entry) return !!(actor.camp && target.camp);
    if (!actor.entry && !target.entry && description.peaceful) return false;
    return !ground.isSafe(actor.place) && !ground.isSafe(target.place);
  }

  aim(fighter: Fighter, target: Fighter | undefined): void {
    fighter.target = target;
    if (!target) this.setAttacking(fighter, false);
  }
  setAttacking(fighter: Fighter, on: boolean): void {
    if (on === fighter.isAttacking) return;
    fighter.isAttacking = on;
    fighter.player?.send(1074, { state: Number(on) });
  }

  /**
   * After a death or a departure: others no longer aim at the fighter, and the heir owns his monsters. An heir who only
   * defends a monster doesn't own it: whoever hits it next does.
   */
  release(fighter: Fighter, heir?: Fighter): void {
    for (const other of this.scene.all) {
      if (other.target === fighter) this.aim(other, undefined);
      if (other.owner !== fighter || other.isDead) continue;
      const defends = heir?.entry || (heir?.camp && heir.camp === other.camp);
      this.setOwner(other, defends ? undefined : heir);
    }
  }
  private setOwner(monster: Fighter, owner: Fighter | undefined): void {
    monster.owner = owner;
    this.scene.description.ownerChanged?.(this.scene, monster);
  }

  // ---- blows ----

  /** The fighter strikes, and so do those of his companions who are ready. */
  attack(actor: Fighter, target: Fighter): void {
    this.setAttacking(actor, true);
    for (const striker of [actor, ...actor.companions]) {
      if (actor.target === target && clock.now >= striker.readyAt) this.strike(striker, actor, target);
    }
  }

  private strike(striker: Striker, actor: Fighter, target: Fighter): void {
    const { combatant } = striker;
    striker.readyAt = clock.now + combatant.gap * SLOWER * (0.85 + Math.random() * 0.3);
    const blow = blowOf(combatant, target.combatant, ++striker.turn);
    if (actor.entry?.warns && blow.skill !== combatant.skills.at(-1)) this.windUp(actor, target.place, blow);
    else {
      this.land(striker, actor, [target], blow);
      if (!target.isDead) this.heal(target, blow.heals);
    }
  }

  /** Marks the area of a boss's great skill, which hits everybody who is still there when it lands. */
  private windUp(boss: Fighter, place: Spot, blow: Blow): void {
    const { scene } = this;
    const { id } = boss;
    const { skill } = blow;
    const { hitTime = 0, radius } = areaOf(skill);
    const until = (boss.standsStillUntil = clock.now + WIND_UP);
    boss.readyAt += WIND_UP;
    scene.send(1077, { id, skill, time: WIND_UP + hitTime, positions: [place], angle: 0 });
    scene.after(WIND_UP, () => {
      // Another time means that the skill was broken: the boss stands still for longer, and doesn't strike.
      if (boss.standsStillUntil !== until) return;
      const isThere = (one: Fighter): boolean => distance(one.place, place) <= radius;
      const hit = scene.all.filter((one) => this.canHit(boss, one) && isThere(one));
      if (!boss.isDead && scene.get(id) === boss) this.land(boss, boss, hit, blow);
    });
  }

  private show(action: FightAction): void {
    const none = { collide: null, positions: null, adsorption: null, angle: 0, addBuffs: null };
    this.scene.send(1069, { actions: [action], ...none });
  }

  /** Lets a blow hit all of these targets. */
  private land(striker: Striker, actor: Fighter, targets: readonly Fighter[], blow: Blow): void {
    const { scene } = this;
    const { description } = scene;
    const hits = targets.map((target) => {
      const meant =
        blow.dodged || clock.now < target.invincibleUntil
          ? 0
          : (description.hurtOf?.(actor, target, blow.hurt) ?? blow.hurt);
      const hurt = Math.min(target.hp, Math.round(meant));
      target.suffer(actor, hurt);
      if (target.isDead) this.drop(target);
      return { target, hurt };
    });
    const skillInfo = hits.flatMap(
      ({ target: { id, hp }, hurt }) => actionOf(striker.id, id, { ...blow, hurt }, hp).skillInfo ?? [],
    );
    this.show({ ...actionOf(striker.id, 0, blow, 0), skillInfo });
    for (const { target, hurt } of hits) {
      if (target.entry && !target.owner && !actor.entry) this.setOwner(target, actor);
      // A robot forgets all else when a player attacks him.
      if (!target.player && !target.isDead && (!target.target || (!target.entry && actor.player)))
        target.target = actor;
      description.hit?.(scene, actor, target, hurt);
      if (target.isDead) this.fall(target, actor);
    }
  }

  /** The client has to know the drops before it sees the last blow. */
  private drop(dead: Fighter): void {
    const drops = bonusOf(dead.entry?.drops);
    for (const { player, id } of drops.length ? this.scene.players : []) {
      if (dead.hurtBy(id)) player.send(1064, { drops: grant(player, drops) });
    }
  }

  /** Gives back missing life, at most this much. */
  heal(fighter: Fighter, most = Infinity): void {
    const life = Math.min(most, fighter.maxHp - fighter.hp);
    if (life <= 0) return;
    fighter.hp += life;
    this.show(healingOf(fighter.id, life, fighter.hp));
  }

  // ---- death and revival ----

  /** Kills a fighter without a blow. */
  kill(fighter: Fighter, killer?: Fighter): void {
    if (fighter.isDead) return;
    fighter.hp = 0;
    this.fall(fighter, killer);
  }

  private fall(dead: Fighter, killer: Fighter | undefined): void {
    const { scene } = this;
    const { entry } = dead;
    dead.diedAt = clock.now;
    dead.walk([]);
    if (killer && !entry) killer.kills++;
    // A player keeps his target and fights on if he revives at once; else his client takes the target back.
    this.aim(dead, dead.player && dead.target);
    this.setAttacking(dead, false);
    if (entry && !entry.remains) scene.after(FALLEN_STAYS, () => scene.remove(dead));
    if (entry?.rebirth !== undefined) {
      scene.after(entry.rebirth, () => (entry.remains ? this.revive(dead) : scene.addMonster(entry)));
    }
    this.release(dead, killer);
    scene.send(1067, { id: dead.id, killerId: killer?.id ?? 0 });
    scene.description.died?.(scene, dead, killer);
    this.checkEnd();
  }

  private checkEnd(): void {
    const { scene } = this;
    const { players, monsters, description } = scene;
    const isEnemy = ({ isDead, camp }: Fighter): boolean =>
      !isDead && !players.some((one) => camp && one.camp === camp);
    if (description.endsWhen?.includes('cleared') && !monsters.some(isEnemy)) scene.end('cleared');
    if (description.endsWhen?.includes('fallen') && players.every(({ isDead }) => isDead))
      scene.end('fallen');
  }

  /** The time from which a dead player or robot may revive for free. */
  revivalTime({ diedAt }: Fighter): number {
    return diedAt + (this.scene.description.revivalWait ?? REVIVAL.wait);
  }

  /** A player asks for a revival. If he asks for the free one a moment too early, he gets it when the wait is over. */
  askRevival(fighter: Fighter, kind: number): void {
    if (!fighter.isDead || !fighter.player || this.scene.isOver) return;
    if (kind === WAITED) {
      fighter.wantsToRise = true;
      if (clock.now >= this.revivalTime(fighter)) this.revive(fighter);
    } else if (kind === AT_ONCE || kind === INVINCIBLE) {
      const cost = this.scene.description.revivalCost?.(fighter, kind) ?? REVIVAL.cost;
      if (!spend(fighter.player, cost)) return refuse(fighter.player, NO_DIAMONDS);
      fighter.revivals[kind] = (fighter.revivals[kind] ?? 0) + 1;
      if (kind === INVINCIBLE) fighter.invincibleUntil = clock.now + REVIVAL.invincibleFor;
      this.revive(fighter);
    }
  }

  revive(fighter: Fighter): void {
    if (!fighter.isDead) return;
    fighter.rise();
    this.scene.send(1068, { id: fighter.id, hp: fighter.hp, ...fighter.place });
    this.scene.description.revived?.(this.scene, fighter);
  }
}
