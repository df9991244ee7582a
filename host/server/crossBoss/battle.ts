import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import type { CrossBossInfo } from '#protocol/crossBoss';
import { CrossCommon, CrossItem, idsOf, Mode, RankKind } from '#module/crossBoss/ids';
import { costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import type { Pair } from '#core/tables/config';
import { WHOLE } from '#core/tables/rates';
import { ThunderSet } from '../../content/thunder.ts';
import type { Fields, Player } from '../../Player.ts';
import type { MonsterEntry, SceneDescription } from '../../scene/description.ts';
import type { Fighter } from '../../scene/Fighter.ts';
import type { Spot } from '../../scene/Ground.ts';
import { enterScene, scenesOfPlays } from '../../scene/livePlays.ts';
import { equalsOf, monsterOf } from '../../scene/opponents.ts';
import { SharedScene } from '../../scene/SharedScene.ts';
import { give, grant } from '../bag.ts';
import { roleOf, totalLevelOf } from '../login.ts';
import { postMail } from '../mail.ts';
import { battlefieldAttributes, setSkillShare, wearThunder } from '../thunder.ts';
import { clock, SECOND } from '../../world/clock.ts';
import { namedPlayers } from '../../world/people.ts';
import { rowsById, rowsOf } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import type { World } from '../../world/World.ts';
import { scoreFor } from './camps.ts';
import { dropsOf } from './drops.ts';
import { privilegeOf, rewardOfPlace } from './season.ts';
import { constant, dayOf, restoreStamina, sendBase, sendPerson, soldierOf } from './soldiers.ts';

const STRENGTH = { hp: 8, att: 0.8 };
const REBIRTH = 90 * SECOND;
const REVIVAL_WAIT = 30 * SECOND;
/** The battlefield takes a point of stamina this often. */
const TIRES = 20 * SECOND;
/** A player who keeps fighting loses a level of thunder energy this often. */
const THUNDER_WEARS = 60 * SECOND;
const HELPS_A_DAY = 5;
const ROBOTS = 3;
const RANKED = 50;
const SCORE = { boss: 100, kill: 10 };
/** The reward for killing a player. */
const SPOILS = `${CrossItem.score}:5,${CrossItem.points}:2`;
/** How much buffs, and the loss of a camp's boss, change the damage. */
const SHARE = { fury: 0.3, guard: 0.3 };
/** What the death of each boss of a camp does to its players: the factors for the damage that they deal and take. */
const WEAKENED = [
  { deals: 1, takes: 1.2 },
  { deals: 0.9, takes: 1 },
  { deals: 1, takes: 1.1 },
] as const;
const [FURY, GUARD] = [35_011, 35_012];
const GUARDS = 3526;

const HOMES: readonly Spot[] = [
  { x: 480, y: 1440 },
  { x: 1856, y: 1440 },
];
/** Places of the neutral bosses, then of those of either camp. */
const FREE: readonly Spot[] = [
  { x: 1152, y: 576 },
  { x: 1152, y: 1300 },
  { x: 800, y: 1500 },
  { x: 1500, y: 1500 },
  { x: 1152, y: 1700 },
];
const OWN: readonly (readonly Spot[])[] = [
  [
    { x: 600, y: 1300 },
    { x: 680, y: 1560 },
    { x: 860, y: 1220 },
  ],
  [
    { x: 1760, y: 1300 },
    { x: 1680, y: 1540 },
    { x: 1500, y: 1220 },
  ],
];

const rows = rowsOf('battlefield');
const rewards = rowsById('portBossReward');
const modeOf = (): number => 1 + ((clock.day + 2) % 3);

interface Battle {
  turn: number;
  /** The camps that players have joined. Who comes back, such as after a lost connection, stays in his camp. */
  readonly camps: Map<Player, number>;
  /** When the battlefield takes the next point of stamina, by player. */
  readonly tires: Map<Player, number>;
  /** Wins since the last revival, by player. */
  readonly spoils: Map<Player, number>;
  /** When each player's thunder equipment last lost energy. */
  readonly worn: Map<Player, number>;
  /** The bosses that belong to a camp. */
  bosses: readonly Fighter[];
  /** Bosses whose damage ranking has to be sent. */
  readonly hit: Set<Fighter>;
}

function entriesOf(mode: number, player: Player): MonsterEntry[] {
  const row = rows.find(({ battleId }) => battleId === mode)!;
  const entry = (id: number, at: Spot, camp = 0): MonsterEntry => ({
    monster: monsterOf(id, totalLevelOf(player), STRENGTH),
    at,
    camp,
    remains: true,
    rebirth: REBIRTH,
  });
  const bosses = [
    ...idsOf(row.bossId0).map((id, i) => entry(id, FREE[i]!)),
    ...idsOf(row.bossId1).map((id, i) => entry(id, OWN[0]![i]!, 1)),
    ...idsOf(row.bossId2).map((id, i) => entry(id, OWN[1]![i]!, 2)),
  ];
  if (mode === Mode.great)
    bosses.push({ ...entry(GUARDS, { x: 1152, y: 1000 }), monster: monsterOf(GUARDS, totalLevelOf(player)) });
  return bosses;
}

const infoOf = (boss: Fighter): CrossBossInfo => ({
  id: boss.id,
  boosId: boss.combatant.rowId!,
  campId: boss.camp,
  status: Number(boss.isDead),
  rebirthTime: boss.isDead ? boss.diedAt + REBIRTH : 0,
  ...boss.home,
});
const damageOf = (boss: Fighter): Fields<8856> => ({
  bossId: boss.id,
  owner: boss.owner?.id ?? 0,
  ranks: boss.ranks.slice(0, RANKED).map(({ id, name, hurt }) => ({ playerId: id, name, hurt })),
});

/** The factor by which a player's buff changes damage; 1 once the buff is over. A higher grade makes it stronger. */
function changeBy(player: Player | undefined, buffId: number, share: number): number {
  if (!player || (soldierOf(player).buffs.get(buffId) ?? 0) <= clock.now) return 1;
  return 1 + share * (1 + privilegeOf(player, 'BUYBUFF') / 100);
}
/** The factor by which the skills of thunder sets change damage. */
function setSkillFactor({ player, hp, maxHp }: Fighter, target: Fighter): number {
  const againstPlayer = target.entry ? 0 : setSkillShare(player, ThunderSet.strikesPlayers);
  const whenWounded = hp < maxHp / 2 ? setSkillShare(player, ThunderSet.strikesWounded) : 0;
  return (1 + againstPlayer + whenWounded) * (1 - setSkillShare(target.player, ThunderSet.guards));
}
/** The factor by which the attributes of thunder equipment change the damage between two players. */
function thunderFactor(actor: Fighter, target: Fighter): number {
  if (actor.entry || target.entry) return 1;
  const { pvpdmg = 0 } = actor.player ? battlefieldAttributes(actor.player) : {};
  const { pvpres = 0 } = target.player ? battlefieldAttributes(target.player) : {};
  return Math.max(0, 1 + (pvpdmg - pvpres) / WHOLE);
}
function wearByFighting(player: Player | undefined, { worn }: Battle): void {
  if (!player || clock.now < (worn.get(player) ?? 0) + THUNDER_WEARS) return;
  worn.set(player, clock.now);
  wearThunder(player);
}

function weakness(bosses: readonly Fighter[], { camp, entry }: Fighter, damage: 'deals' | 'takes'): number {
  const own = entry ? [] : bosses.filter((boss) => boss.camp === camp);
  return own.reduce((factor, { isDead }, i) => factor * (isDead ? (WEAKENED[i]?.[damage] ?? 1) : 1), 1);
}

/** Pays the owner of a fallen boss, and everybody who has helped. Players who have left meanwhile get a mail. */
function payForBoss(world: World, scene: SharedScene, boss: Fighter, battle: Battle): void {
  const row = rewards.get(boss.combatant.rowId!);
  // Guards have no rewards.
  if (!row) return;
  const owner = boss.owner?.combatant.person;
  if (boss.owner) scoreFor(world, boss.owner.camp, SCORE.boss);
  for (const player of namedPlayers(world)) {
    const { id } = roleOf(player);
    if (!boss.hurtBy(id)) continue;
    const soldier = soldierOf(player);
    const isOwner = owner?.id === id;
    const isUnpaid = !isOwner && ++dayOf(player).helps > HELPS_A_DAY;
    if (isOwner) soldier.attribution++;
    else soldier.assist++;
    const drops = isUnpaid
      ? []
      : [...dropsOf(row, isOwner), { key: CrossItem.points, value: isOwner ? 30 : 10 }];
    // The bosses of the camps also pay by the damage, however often the player has helped today.
    const place = boss.camp ? 1 + boss.ranks.findIndex((one) => one.id === id) : 0;
    const goods = [...drops, ...costs<Pair>(rewardOfPlace(RankKind.damage, place))];
    countTask(player, 'crossBoss');
    if (!scene.fighterOf(player)) {
      const message = `${boss.name}已被击败，这是您的奖励。`;
      if (goods.length) postMail(player, { title: '神域战场奖励', message, rewards: goods });
      continue;
    }
    battle.spoils.set(player, (battle.spoils.get(player) ?? 0) + 1);
    player.send(8857, {
      type: isOwner ? 0 : 1,
      count: 1,
      ownerId: owner?.id ?? 0,
      ownerName: owner?.name ?? '',
      ownerHead: owner?.head ?? 0,
      ownerHeadFrame: owner?.headFrame ?? 0,
      rewards: goods.length ? grant(player, goods) : null,
    });
    sendPerson(player);
  }
  for (const { player } of scene.players) sendBase(player);
}

/** Pays the killer of a player, and the dead player for what he has won since his last revival. */
function payForKill(world: World, dead: Fighter, killer: Fighter | undefined, battle: Battle): void {
  if (killer?.camp) scoreFor(world, killer.camp, SCORE.kill);
  if (killer?.player) {
    grant(killer.player, SPOILS);
    battle.spoils.set(killer.player, (battle.spoils.get(killer.player) ?? 0) + 1);
    countTask(killer.player, 'crossKill');
    sendPerson(killer.player);
  }
  const { player } = dead;
  if (!player) return;
  const kills = battle.spoils.get(player) ?? 0;
  battle.spoils.delete(player);
  const bonus = kills ? grant(player, `${CrossItem.score}:${10 * kills}`) : null;
  player.send(8859, { attackName: killer?.name ?? '', bonus });
}

function describe(mode: number, first: Player): SceneDescription {
  const battle: Battle = {
    turn: 0,
    camps: new Map(),
    tires: new Map(),
    spoils: new Map(),
    worn: new Map(),
    bosses: [],
    hit: new Set(),
  };
  const rivals = equalsOf(first, 2 * ROBOTS, true);
  return {
    playType: Play.crossBattlefield,
    monsters: entriesOf(mode, first),
    robots: rivals.map((person, i) => ({
      person: { ...person, grade: 2 + (i % 6) },
      camp: 1 + (i % 2),
      at: HOMES[i % 2]!,
    })),
    revivalWait: REVIVAL_WAIT,
    revivalCost(fighter, kind) {
      const { invincibleFirst, invincibleStep, nowFirst, nowStep } = CrossCommon;
      const [price, step] = kind === 2 ? [invincibleFirst, invincibleStep] : [nowFirst, nowStep];
      const bought = fighter.revivals[kind] ?? 0;
      return `${Currency.diamond}:${Number(constant(price)) + bought * Number(constant(step))}`;
    },
    /** Players join the camp that has fewer of them, and take turns while both have as many. */
    joining({ players }, player) {
      const inFirst = players.filter(({ camp }) => camp === 1).length;
      const gapOf = (): number => players.length - 2 * inFirst || (++battle.turn % 2 ? 1 : -1);
      const camp = battle.camps.get(player) ?? (gapOf() > 0 ? 1 : 2);
      battle.camps.set(player, camp);
      return { camp, at: HOMES[camp - 1]! };
    },
    entered(scene, fighter) {
      const player = fighter.player!;
      battle.bosses = scene.monsters.filter(({ camp }) => camp);
      const buffInfos = [...soldierOf(player).buffs].map(([buffId, endTime]) => ({ buffId, endTime }));
      battle.tires.set(player, clock.now + TIRES);
      battle.worn.set(player, clock.now);
      battle.spoils.delete(player);
      player.send(8852, {
        activityType: mode,
        campId: fighter.camp,
        infos: scene.monsters.map(infoOf),
        lowBattle: 0,
        buffInfos,
      });
      sendBase(player);
      for (const boss of scene.monsters) if (boss.ranks.length) player.send(8856, damageOf(boss));
    },
    hurtOf(actor, target, hurt) {
      const buffed = changeBy(actor.player, FURY, SHARE.fury) * changeBy(target.player, GUARD, -SHARE.guard);
      return (
        hurt *
        buffed *
        thunderFactor(actor, target) *
        setSkillFactor(actor, target) *
        weakness(battle.bosses, actor, 'deals') *
        weakness(battle.bosses, target, 'takes')
      );
    },
    hit(_scene, actor, target) {
      if (target.entry) battle.hit.add(target);
      for (const { player } of [actor, target]) wearByFighting(player, battle);
    },
    ownerChanged: (_scene, boss) => void battle.hit.add(boss),
    died(scene, dead, killer) {
      if (dead.entry) {
        scene.send(8853, { info: infoOf(dead) });
        return payForBoss(first.world, scene, dead, battle);
      }
      payForKill(first.world, dead, killer, battle);
    },
    revived(scene, fighter) {
      if (fighter.entry) {
        // A revived boss has no owner and an empty damage ranking.
        battle.hit.add(fighter);
        scene.send(8853, { info: infoOf(fighter) });
      } else if (fighter.player) sendPerson(fighter.player);
    },
    ticked(scene) {
      for (const boss of battle.hit) scene.send(8856, damageOf(boss));
      battle.hit.clear();
      for (const { player } of scene.players) {
        restoreStamina(player);
        if (clock.now < (battle.tires.get(player) ?? 0)) continue;
        battle.tires.set(player, clock.now + TIRES);
        give(player, CrossItem.stamina, -1);
        sendPerson(player);
      }
    },
  };
}

/** Each day has a battle of its own, whose bosses and robots are as strong as the first player to come. */
const sceneOfBattle = (player: Player): SharedScene =>
  player.world.daily('battlefield', () => new SharedScene(describe(modeOf(), player)));
scenesOfPlays[Play.crossBattlefield] = sceneOfBattle;

export function enterBattlefield(player: Player): void {
  countTask(player, 'crossEnter');
  countTask(player, Module.crossBoss);
  enterScene(player, sceneOfBattle(player));
}
