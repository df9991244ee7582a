import type { MapRow } from '#scene/map/mapRow';
import type { BonusData } from '#protocol/item';
import type { FightAction, SceneGuest, SceneMonster } from '#protocol/scene';
import type { Player } from '../Player.ts';
import { Body, fighterOf, type Look } from './Body.ts';
import { distance, Ground, type Spot } from './Ground.ts';

/** Pixels from which one hits the boss, and to which it comes. */
const REACH = 270;
const RING = [120, 210] as const;
const STROLL = [80, 420] as const;
const BOSS_ROW = 6;
const BOSS_HP = 60_000;
const PLAYER_HP = 9000;
/** Milliseconds. */
const GAP = { robot: 1900, hero: 1300, boss: 1700, rest: 2600 };
const FALLEN_STAYS = 900;
const REBIRTH = 7000;
/** Nobody dies here as long as there is no way to rise again. */
const LEAST = 0.15;

const rewards = '2:1200,2:800,1003:20,1007:1,1101:1,1012:3,2:1500,1300:1';
const drops = rewards.split(',').map((pair): BonusData => {
  const [id = 0, count = 0] = pair.split(':').map(Number);
  return { bType: 0, id, count, extraParam: 0 };
});

export interface Places {
  born: Spot;
  /** Where the boss stands; in the city there is none. */
  boss?: Spot;
}
interface Guest {
  readonly player: Player;
  readonly body: Body;
  readonly look: Look;
}

/** A place where players meet: a few that nobody plays, and a boss to fight together. */
export class SharedScene {
  private readonly guests = new Map<Player, Guest>();
  private readonly ground: Ground;
  private readonly robots: Body[];
  private boss: Body | null = null;
  private bossCount = 0;
  private nextBoss = 0;
  private fallen: { id: number; until: number } | null = null;

  constructor(
    private readonly groupId: number,
    map: MapRow,
    private readonly places: Places,
    firstId: number,
    /** Of those whom nobody plays. */
    private readonly looks: readonly Look[],
    /** Hands out what a player has won. */
    private readonly reward: (player: Player, id: number, count: number) => void,
  ) {
    this.ground = new Ground(map.walk);
    const { born, boss = born } = places;
    this.robots = looks.map(
      (_, i) => new Body(firstId + i, this.ground.placeNear(boss, STROLL) ?? born, PLAYER_HP),
    );
  }

  get isEmpty(): boolean {
    return !this.guests.size;
  }

  // ---- players ----

  enter(player: Player, id: number, look: Look, now: number): void {
    this.leave(player);
    const { boss, born } = this.places;
    const start = (boss && this.ground.placeNear(boss, [180, 240])) ?? born;
    const body = new Body(id, start, PLAYER_HP);
    if (boss && !this.boss) this.bear();
    player.send(1060, { mapId: this.groupId, ...start, speed: 100, fighter: fighterOf(body, look) });
    const others = this.robots.map((robot, i) => this.guestOf(robot, this.looks[i]!, now));
    for (const guest of this.guests.values()) others.push(this.guestOf(guest.body, guest.look, now));
    player.send(1061, { players: others, monsters: this.boss && [this.monsterOf(this.boss)] });
    this.toAll((other) => other.send(1061, { players: [this.guestOf(body, look, now)], monsters: null }));
    this.guests.set(player, { player, body, look });
  }

  leave(player: Player): void {
    const guest = this.guests.get(player);
    if (!guest) return;
    this.guests.delete(player);
    this.remove(guest.body.id);
  }

  walk(player: Player, way: readonly Spot[], now: number): void {
    const guest = this.guests.get(player);
    if (!guest) return;
    guest.body.walk(way, now);
    this.tellWalk(guest.body, way, now, player);
  }

  private guestOf(body: Body, look: Look, now: number): SceneGuest {
    return { fighter: fighterOf(body, look), ...body.place(now), speed: 100 };
  }
  private monsterOf({ id, hp, maxHp }: Body): SceneMonster {
    return { id, monsterId: BOSS_ROW, hp, maxHp, ...this.places.boss!, extra: '' };
  }

  private toAll(send: (player: Player) => void): void {
    for (const player of this.guests.keys()) send(player);
  }
  private remove(id: number): void {
    this.toAll((player) => player.send(1062, { id: [id], mapId: this.groupId }));
  }
  private tellWalk(body: Body, way: readonly Spot[], now: number, own?: Player): void {
    const { x, y } = body.place(now);
    this.toAll((player) => {
      if (player !== own) player.send(1063, { id: body.id, x, y, positions: [...way] });
    });
  }

  // ---- what happens ----

  /** One step; a few of them a second. */
  tick(now: number): void {
    for (const player of this.guests.keys()) if (!player.connection) this.leave(player);
    for (const robot of this.robots) if (now >= robot.busyUntil) this.lead(robot, now);
    const { boss, fallen } = this;
    if (fallen && now >= fallen.until) {
      this.fallen = null;
      this.remove(fallen.id);
    }
    if (boss) {
      for (const { body } of this.guests.values()) {
        const ready = now >= body.busyUntil && !body.isWalking(now);
        if (ready && distance(body.place(now), this.places.boss!) < REACH)
          this.hit(body, boss, GAP.hero, now);
      }
      if (boss.hp > 0 && now >= boss.busyUntil) this.strikeBack(boss, now);
    } else if (this.places.boss && now >= this.nextBoss) {
      const monsters = [this.monsterOf(this.bear())];
      this.toAll((player) => player.send(1061, { players: null, monsters }));
    }
  }

  private get bodies(): Body[] {
    return [...this.robots, ...[...this.guests.values()].map(({ body }) => body)];
  }

  private bear(): Body {
    return (this.boss = new Body(10_000 + this.bossCount++, this.places.boss!, BOSS_HP));
  }

  /** A robot goes for the boss, else anywhere. */
  private lead(robot: Body, now: number): void {
    const { boss, ground, places } = this;
    const here = robot.place(now);
    robot.hp = Math.min(robot.maxHp, robot.hp + robot.maxHp * 0.05);
    if (boss && distance(here, places.boss!) < RING[1]) return this.hit(robot, boss, GAP.robot, now);
    const others = this.bodies.filter((body) => body !== robot).map((body) => body.goal);
    const goal =
      (boss && ground.placeNear(places.boss!, RING, here, others)) ??
      ground.placeNear(here, STROLL) ??
      // Hemmed in: it tries again with the next step.
      here;
    robot.busyUntil = now + robot.timeTo(goal, now) + (boss ? 0 : GAP.rest * (0.5 + Math.random()));
    this.tellWalk(robot, [goal], now);
    robot.walk([goal], now);
  }

  private strikeBack(boss: Body, now: number): void {
    const near = this.bodies.filter((body) => distance(body.place(now), this.places.boss!) < REACH);
    const target = near[Math.floor(Math.random() * near.length)];
    if (target) this.hit(boss, target, GAP.boss, now);
  }

  private hit(actor: Body, target: Body, gap: number, now: number): void {
    if (target.hp <= 0) return;
    actor.busyUntil = now + gap * (0.85 + Math.random() * 0.3);
    const hurt = Math.round(400 + Math.random() * 900);
    const least = target === this.boss ? 0 : Math.round(target.maxHp * LEAST);
    target.hp = Math.max(least, Math.round(target.hp - hurt));
    const hit = { target: target.id, type: 1, hurt: -hurt, attributeHurt: 0, remain: target.hp, state: 0 };
    const cast = { actor: actor.id, type: 0, skill: 1000, skillLevel: 1, passive: 0, passiveLevel: 0 };
    if (!target.hp) this.toAll((player) => player.send(1064, { drops }));
    this.show({ ...cast, skillInfo: [hit] });
    if (!target.hp) this.fall(target, now);
  }
  private show(action: FightAction): void {
    const none = { collide: null, positions: null, adsorption: null, angle: 0, addBuffs: null };
    this.toAll((player) => player.send(1069, { actions: [action], ...none }));
  }

  /** The boss is dead: everybody gets his share. */
  private fall(boss: Body, now: number): void {
    this.boss = null;
    this.nextBoss = now + REBIRTH;
    for (const player of this.guests.keys())
      for (const { id, count } of drops) this.reward(player, id, count);
    this.fallen = { id: boss.id, until: now + FALLEN_STAYS };
  }
}
