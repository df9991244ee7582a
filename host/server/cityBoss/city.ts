import { LimitType } from '#core/mainScreen/limitTypes';
import { Play } from '#core/play/playTypes';
import { Enemy } from '#module/cityBoss/ids';
import { PointType } from '#scene/map/mapRow';
import { damagesOf } from '../boss/fight.ts';
import { DRAGON } from '../../content/cityBoss.ts';
import type { Player } from '../../Player.ts';
import type { SceneDescription } from '../../scene/description.ts';
import type { Fighter } from '../../scene/Fighter.ts';
import { runningScene, sceneNamed } from '../../scene/livePlays.ts';
import { equalsOf, monsterOf } from '../../scene/opponents.ts';
import type { SharedScene } from '../../scene/SharedScene.ts';
import { isRunning, limitOf, limitTimes, nextStartOf, tellChanges } from '../limitPlay.ts';
import { totalLevelOf } from '../login.ts';
import { clock, SECOND } from '../../world/clock.ts';
import type { World } from '../../world/World.ts';
import { noteDrop, payHunters } from './rewards.ts';
import { attackerOf, attackerSpot, noteAttackerDead } from './siege.ts';

const NAME = 'city';
const PASSERS_BY = 5;
const STRENGTH = { hp: 40, att: 1.5 };
/**
 * The dragon's hatred: what each blow adds, how much makes the hero furious and for how long, what that does to his
 * damage, and how often the value is sent.
 */
const HATE = { blow: 1, full: 100, lasts: 20 * SECOND, share: 1.3, every: 3 * SECOND };
/** Percents of the dragon's life that are announced. */
const MARKS = [75, 50, 25, 10];

interface Hate {
  value: number;
  furyUntil: number;
  sentAt: number;
}
const hateOf = (player: Player): Hate =>
  player.part('dragonHate', () => ({ value: 0, furyUntil: 0, sentAt: 0 }));
/** The regular end of the run in which the dragon was killed. */
const dragonOf = (world: World) => world.part('dragon', () => ({ slainIn: 0 }));

/** The dragon's run is over as soon as it is dead: nobody is invited to an empty place. */
limitTimes[LimitType.dragon] = (world, turn) =>
  turn && turn.time === dragonOf(world).slainIn
    ? { ...turn, status: 0, time: nextStartOf(world, LimitType.dragon) }
    : turn;

function sendHate(player: Player): void {
  const hate = hateOf(player);
  hate.sentAt = clock.now;
  player.send(4401, { hateValue: hate.value, hateBuffTime: hate.furyUntil });
}
function addHate(player: Player): void {
  const hate = hateOf(player);
  const before = Math.floor(hate.value / HATE.full);
  hate.value += HATE.blow;
  const isFurious = Math.floor(hate.value / HATE.full) > before;
  if (isFurious) hate.furyUntil = clock.now + HATE.lasts;
  if (isFurious || clock.now >= hate.sentAt + HATE.every) sendHate(player);
}

/** The main city, where all players of a server meet. Its enemies come and go with their limited plays. */
export const cityOf = (player: Player): SharedScene => sceneNamed(player.world, NAME, () => describe(player));

interface City {
  readonly world: World;
  /** The enemies' level. */
  readonly level: number;
  dragon?: Fighter;
  /** How many of the dragon's `MARKS` were announced. */
  marks: number;
  attacker?: Fighter;
  /** The row of the last attacker. */
  attackerId: number;
  /** Enemies that were hit since the damage was last sent. */
  readonly hurt: Set<Fighter>;
}

function greet({ dragon, attacker }: City, { id, player }: Fighter): void {
  if (dragon) {
    const infos = damagesOf(dragon);
    player!.send(4410, { hurt: dragon.hurtBy(id), owner: dragon.owner?.id ?? 0, bossId: dragon.id, infos });
    sendHate(player!);
  }
  if (attacker) player!.send(4360, { bossId: attacker.id, hurt: attacker.hurtBy(id) });
}

/** Takes away the enemies whose time is over and brings those whose time has come. */
function changeEnemies(city: City, scene: SharedScene): void {
  const { world, level } = city;
  const hasDragon = isRunning(world, LimitType.dragon);
  const row = attackerOf(world);
  const remove = (enemy?: Fighter) => void (enemy && !enemy.isDead && scene.remove(enemy));
  if (!hasDragon) {
    remove(city.dragon);
    delete city.dragon;
  }
  if (row?.id !== city.attackerId) {
    remove(city.attacker);
    delete city.attacker;
  }
  const dragonIsNew = hasDragon && !city.dragon;
  const attackerIsNew = !!row && !city.attacker;
  if (dragonIsNew) {
    const monster = monsterOf(DRAGON, level, STRENGTH);
    city.dragon = scene.addMonster({ monster, at: scene.place.point(PointType.bosses) });
    city.marks = 0;
  }
  if (attackerIsNew) {
    const monster = monsterOf(row.monsterId, level, STRENGTH);
    city.attacker = scene.addMonster({ monster, at: attackerSpot(), drops: row.reward });
    city.attackerId = row.id;
  }
  if (dragonIsNew || attackerIsNew) for (const hero of scene.players) greet(city, hero);
}

function sendDamages({ dragon, attacker, hurt }: City, scene: SharedScene): void {
  for (const { id, player } of scene.players) {
    if (dragon && hurt.has(dragon)) {
      player.send(4404, { infos: damagesOf(dragon) });
      player.send(4405, { hurt: dragon.hurtBy(id) });
    }
    if (attacker && hurt.has(attacker)) player.send(4361, { hurt: attacker.hurtBy(id) });
  }
  hurt.clear();
}

function describe(first: Player): SceneDescription {
  const { world } = first;
  const city: City = { world, level: totalLevelOf(first), marks: 0, attackerId: 0, hurt: new Set() };
  return {
    playType: Play.city,
    atGate: true,
    robots: equalsOf(first, PASSERS_BY).map((person) => ({ person })),
    // In the city the client counts down to the revival.
    revivalWait: 0,
    entered(scene, hero) {
      changeEnemies(city, scene);
      greet(city, hero);
    },
    hurtOf: ({ player }, target, blow) =>
      player && target === city.dragon && hateOf(player).furyUntil > clock.now ? blow * HATE.share : blow,
    hit(scene, actor, target) {
      if (target.entry) city.hurt.add(target);
      if (target !== city.dragon) return;
      if (actor.player) addHate(actor.player);
      const rate = MARKS[city.marks];
      if (!rate || target.isDead || target.hp * 100 > target.maxHp * rate) return;
      city.marks++;
      scene.send(4407, { name: actor.name, rate });
    },
    ownerChanged(scene, { id, owner }) {
      if (id === city.dragon?.id) scene.send(4409, { playerId: owner?.id ?? 0 });
    },
    died(scene, dead, killer) {
      if (!dead.entry) return;
      sendDamages(city, scene);
      if (dead === city.dragon) {
        dragonOf(world).slainIn = limitOf(world, LimitType.dragon)?.time ?? 0;
        tellChanges(world);
        payHunters(world, scene, Enemy.dragon, dead, killer);
      } else if (dead === city.attacker) {
        payHunters(world, scene, Enemy.attacker, dead, killer);
        noteDrop(world, city.attackerId, killer);
        noteAttackerDead(world);
      }
    },
    ticked(scene) {
      changeEnemies(city, scene);
      sendDamages(city, scene);
    },
  };
}

/** The damage to the boss who attacks the city. */
export function attackRanks(world: World) {
  const row = attackerOf(world);
  const boss = runningScene(world, NAME)?.monsters.find(
    ({ combatant }) => combatant.rowId === row?.monsterId,
  );
  return boss ? damagesOf(boss) : null;
}
