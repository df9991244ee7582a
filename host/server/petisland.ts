/*
 * Runs a shared island where players kill beasts that come back, fight bosses for ranked rewards
 * and buy from a merchant who comes and goes. What the island needs beyond its scene is kept in
 * `islands`; `islandFor` must fill that entry before the first boss or the merchant appears,
 * because both read it without a check. The scene's callbacks then drive the broadcasts and
 * payouts, while `answers` serves single players, whom `whereIs` leads to their island. Stamina is
 * topped up each new day and charged when a boss dies; the shells that plain beasts drop pay the
 * merchant.
 */
import { Module } from '#core/jumps/modules';
import type { GodPetBossSummonVo, PetIslandHurtVo } from '#protocol/petisland';
import { Play } from '#core/play/playTypes';
import { rewardOfPlace } from '#module/petisland/rules';
import { Beast, GOODS, MERCHANT, petPlay, PetIslandNotice, RULES, SHELL } from '../content/petisland.ts';
import type { Player } from '../Player.ts';
import type { SceneDescription } from '../scene/description.ts';
import type { Fighter } from '../scene/Fighter.ts';
import { enterScene, sceneNamed, sceneOf, scenesOfPlays } from '../scene/livePlays.ts';
import { equalsOf, monsterOf } from '../scene/opponents.ts';
import type { SharedScene } from '../scene/SharedScene.ts';
import type { ServerModule } from '../Server.ts';
import { clock, MINUTE, SECOND } from '../world/clock.ts';
import { namedPlayers } from '../world/people.ts';
import { countTask } from '../world/tasks.ts';
import type { World } from '../world/World.ts';
import { award, bonusOf, countOf, grant, spend } from './bag.ts';
import { refuse } from './chat.ts';
import { isRunning, limitOf, sendHome } from './limitPlay.ts';
import { roleOf, totalLevelOf } from './login.ts';
import { postMail } from './mail.ts';

/**
 * The first is the key by which `isRunning` and `limitOf` are asked about the island's opening,
 * the second the item id of stamina in the bag.
 */
const [LIMIT_TYPE, STAMINA] = [13, 54];
const DAILY_STAMINA = 60;
/** The player who kills every fourth beast summons the great boss, unless it is there already. */
const KILLS_TO_SUMMON = 4;
/**
 * The merchant is no fighter of the scene, so the client gets this fixed id for him.
 */
const MERCHANT_UNIT = 9001;
const MERCHANT_AWAY = MINUTE;
/**
 * Looked up by row id for each living monster, so a new kind of beast needs an entry here, or its
 * quality goes out undefined.
 */
const QUALITY: Readonly<Record<number, number>> = { [Beast.plain]: 3, [Beast.wild]: 4, [Beast.summoned]: 6 };

interface Island {
  /**
   * Taken from the player for whom the island was set up. Bosses summoned later use it too,
   * whoever summons them.
   */
  level: number;
  /**
   * Counts for the whole island, not by player, and leaves bosses out.
   */
  kills: number;
  /**
   * Who summoned each living boss. An entry here also blocks further summoning until `payBoss`
   * removes it.
   */
  summoners: Map<Fighter, GodPetBossSummonVo>;
  /** The bosses whose damage ranking has changed since it was sent. */
  hurt: Set<Fighter>;
  /** `bought` has the number of sold goods by player and offer. */
  merchant?:
    | { createTime: number; x: number; y: number; bought: Map<Player, Record<number, number>> }
    | undefined;
}
/**
 * Weak keys let the state go together with its scene.
 */
const islands = new WeakMap<SharedScene, Island>();

/**
 * `c_12201` raises `bought` in this object itself, and message 12202 sends the object as it is.
 */
const todayOf = (player: Player) => player.daily('petisland', () => ({ bought: 0 }));
const rowIdOf = (monster: Fighter): number => monster.combatant.rowId!;
/**
 * Doubles as the test for a boss: beasts without a row in `petPlay` give undefined.
 */
const rewardsOf = (monster: Fighter) => petPlay.find(({ id }) => id === rowIdOf(monster));
const ranksOf = ({ ranks }: Fighter): PetIslandHurtVo[] =>
  ranks.map(({ id, name, hurt }) => ({ playerId: id, name, hurt }));

/**
 * The empty tuple lets callers destructure or index the result without a check; scene and island
 * are either both there or both missing.
 */
function whereIs(player: Player): [SharedScene, Island] | [] {
  const scene = sceneOf(player);
  const island = scene && islands.get(scene);
  return island ? [scene, island] : [];
}

function sendMonsters(scene: SharedScene): void {
  const living = scene.monsters.filter(({ isDead }) => !isDead);
  scene.send(12205, {
    monsters: living.map((one) => ({ id: one.id, quality: QUALITY[rowIdOf(one)]!, ...one.home })),
  });
}
const sendRanks = (scene: SharedScene, boss: Fighter): void =>
  scene.send(12209, { monsterId: rowIdOf(boss), infos: ranksOf(boss) });

// ---- bosses ----

function summon(scene: SharedScene, { combatant }: Fighter): void {
  const { summoners, level } = islands.get(scene)!;
  // A fourth kill while a summoned boss lives is lost; the count simply runs on to the next
  // multiple of four.
  if (summoners.size || !combatant.person) return;
  const { id, name, head, headFrame } = combatant.person;
  const boss = scene.addMonster({ monster: monsterOf(Beast.summoned, level, { hp: 200 }) });
  summoners.set(boss, { id, name, head, headFrame });
}

/** Pays everybody who has hurt or summoned the boss. Players who have left the island meanwhile get a mail. */
function payBoss(world: World, scene: SharedScene, boss: Fighter): void {
  const { summoners, hurt } = islands.get(scene)!;
  // The summoner has to be read before his entry is deleted below. He is null for a boss that
  // nobody summoned.
  const [row, summoner] = [rewardsOf(boss), summoners.get(boss) ?? null];
  summoners.delete(boss);
  hurt.delete(boss);
  // `ticked` skips dead bosses, so the damage of the last blows is shown only by this message.
  sendRanks(scene, boss);
  for (const player of namedPlayers(world)) {
    const { id } = roleOf(player);
    // Places count from 0; -1 means that the player did no damage, which a summoner may still be
    // paid for.
    const place = boss.ranks.findIndex((one) => one.id === id);
    const isSummoner = summoner?.id === id;
    if (place < 0 && !isSummoner) continue;
    // Stamina is charged only to players with a place. Without enough of it the ranking reward is
    // dropped, but a summoner keeps his own bonus.
    const isPaid = place >= 0 && spend(player, STAMINA, RULES.bossStamina);
    if (isPaid) countTask(player, Module.petIsland);
    const summonBonus = bonusOf(isSummoner ? row?.reward1 : null);
    const bonus = bonusOf(isPaid ? rewardOfPlace(row, place) : null);
    const rewards = [...summonBonus, ...bonus];
    // Players on the island get the result message even when both bonuses are empty; a mail goes
    // out only with something in it.
    if (scene.fighterOf(player)) {
      grant(player, rewards);
      player.send(12213, { monsterId: rowIdOf(boss), godPetBossSummonVo: summoner, summonBonus, bonus });
    } else if (rewards.length) {
      postMail(player, { title: '战宠岛奖励', message: `${boss.name}已被击败，这是您的奖励。`, rewards });
    }
  }
  // The next boss of this kind begins with an empty damage ranking.
  scene.after(SECOND, () => scene.send(12209, { monsterId: rowIdOf(boss), infos: null }));
}

// ---- the merchant ----

function sendMerchant(player: Player): void {
  const merchant = whereIs(player)[1]?.merchant;
  if (!merchant) return player.send(12207, { merchant: null });
  // `bought` is keyed by player, so it is taken out and each player is sent only his own counts.
  const { bought, ...rest } = merchant;
  const goods = GOODS.map((one) => ({ ...one, bought: bought.get(player)?.[one.id] ?? 0 }));
  player.send(12207, { merchant: { npcId: MERCHANT, onlyId: MERCHANT_UNIT, ...rest, goods } });
}

/** Lets the merchant come if he is away, or leave if he is there. */
function turnMerchant(scene: SharedScene): void {
  const island = islands.get(scene)!;
  // Needs at least one fighter in the scene when there are no monsters.
  const middle = scene.monsters[0]?.home ?? scene.all[0]!.home;
  const { x, y } = scene.ground.placeNear(middle, [300, 450]) ?? middle;
  // The fresh map on each arrival starts all purchase limits over.
  island.merchant = island.merchant ? undefined : { createTime: clock.now, x, y, bought: new Map() };
  for (const { player } of scene.players) sendMerchant(player);
  // Each call books the next one, so a scene needs exactly one call from outside; a second would
  // start another chain of visits.
  scene.after(island.merchant ? RULES.merchantStay * SECOND : MERCHANT_AWAY, () => turnMerchant(scene));
}

// ---- the island ----

function sendField(player: Player): void {
  const [scene] = whereIs(player);
  sendMerchant(player);
  if (!scene) return;
  sendMonsters(scene);
  for (const monster of scene.monsters) {
    if (monster.owner) player.send(12208, { onlyId: monster.id, owerOnlyId: monster.owner.id });
    if (rewardsOf(monster) && !monster.isDead) sendRanks(scene, monster);
  }
}

function describe(player: Player): SceneDescription {
  const { world } = player;
  const level = totalLevelOf(player);
  const beast = {
    monster: monsterOf(Beast.plain, level, { hp: 8 }),
    rebirth: 15 * SECOND,
    drops: `${SHELL}:1`,
  };
  // Both belong to this one description: the ids last broadcast, and when `ticked` last did its
  // work.
  let told = '';
  let toldAt = 0;
  // The scene lasts until the running opening ends, or 30 minutes if none is running.
  return {
    playType: Play.petIsland,
    monsters: [
      { monster: monsterOf(Beast.wild, level, { hp: 100 }), rebirth: MINUTE },
      beast,
      beast,
      beast,
      beast,
    ],
    robots: equalsOf(player, 3, true).map((person) => ({ person })),
    timeLimit: isRunning(world, LIMIT_TYPE) ? limitOf(world, LIMIT_TYPE)!.time - clock.now : 30 * MINUTE,
    revivalWait: RULES.revivalWait * SECOND,
    revivalCost: () => RULES.revivalCost,
    // The player's display may have sent its request before he had entered the scene.
    entered: (_scene, hero) => sendField(hero.player!),
    // Only marks the boss. `ticked` sends the ranking, so many hits within a second cost one
    // message.
    hit(scene, _actor, target) {
      if (target.entry && rewardsOf(target)) islands.get(scene)!.hurt.add(target);
    },
    ownerChanged: (scene, { id, owner }) => scene.send(12208, { onlyId: id, owerOnlyId: owner?.id ?? 0 }),
    died(scene, dead, killer) {
      if (!dead.entry) return;
      scene.send(12206, { onlyId: dead.id });
      // With 3 kills counted, the next beast makes 4, and 4 % 4 is 0, so its killer summons. Kills
      // 5 to 7 do nothing.
      if (rewardsOf(dead)) payBoss(world, scene, dead);
      else if (killer && ++islands.get(scene)!.kills % KILLS_TO_SUMMON === 0) summon(scene, killer);
    },
    ticked(scene) {
      if (clock.now - toldAt < SECOND) return;
      toldAt = clock.now;
      const { hurt } = islands.get(scene)!;
      for (const boss of hurt) if (!boss.isDead) sendRanks(scene, boss);
      hurt.clear();
      // The joined ids, such as "11,12,15", change with each death or return, and only then is the
      // list sent again.
      const living = String(scene.monsters.filter(({ isDead }) => !isDead).map(({ id }) => id));
      if (living !== told) sendMonsters(scene);
      told = living;
    },
    ended: (scene) => sendHome(scene, PetIslandNotice.over),
  };
}

function islandFor(player: Player): SharedScene {
  const scene = sceneNamed(player.world, 'pet island', () => describe(player));
  if (!islands.has(scene)) {
    islands.set(scene, { level: totalLevelOf(player), kills: 0, summoners: new Map(), hurt: new Set() });
    // The island opens with a boss, credited to the first fighter that isn't a monster.
    summon(
      scene,
      scene.all.find(({ entry }) => !entry)!,
    );
    turnMerchant(scene);
  }
  return scene;
}
scenesOfPlays[Play.petIsland] = islandFor;

const sendBuys = (player: Player): void => player.send(12202, todayOf(player));

// ---- messages ----

export const entered: ServerModule['entered'] = sendBuys;

export const hears: ServerModule['hears'] = {
  newDay(player) {
    // A player with 25 left gets 35.
    grant(player, STAMINA, DAILY_STAMINA - countOf(player, STAMINA));
    sendBuys(player);
  },
};

export const answers: ServerModule['answers'] = {
  c_11317(player) {
    if (!isRunning(player.world, LIMIT_TYPE)) refuse(player, PetIslandNotice.closed);
    else if (!whereIs(player).length) enterScene(player, islandFor(player));
  },
  c_12201(player) {
    const today = todayOf(player);
    // The limit comes first, because `spend` already takes the price.
    if (today.bought >= RULES.staminaBuys || !spend(player, RULES.staminaPrice)) return;
    today.bought++;
    grant(player, STAMINA, RULES.staminaBought);
    sendBuys(player);
  },
  c_12204: sendField,
  c_12211(player, bossId) {
    const [scene, island] = whereIs(player);
    const boss = scene?.get(bossId);
    if (boss)
      player.send(12212, {
        bossId,
        godPetBossSummonVo: island!.summoners.get(boss) ?? null,
        infos: ranksOf(boss),
      });
  },
  c_12216(player) {
    const merchant = whereIs(player)[1]?.merchant;
    if (merchant) player.send(12217, { createTime: merchant.createTime });
    else refuse(player, PetIslandNotice.noMerchant);
  },
  c_12218(player, goodsId) {
    const merchant = whereIs(player)[1]?.merchant;
    if (!merchant) return refuse(player, PetIslandNotice.noMerchant);
    const goods = GOODS.find(({ id }) => id === goodsId);
    const bought = merchant.bought.get(player) ?? {};
    const times = bought[goodsId] ?? 0;
    // `spend` stands last for the same reason: an unknown offer or a used-up limit must not cost
    // shells.
    if (!goods || times >= goods.limit || !spend(player, SHELL, goods.price)) return;
    // The copy keeps the player's counts for the other offers.
    merchant.bought.set(player, { ...bought, [goodsId]: times + 1 });
    award(player, goods.itemId, goods.count);
    sendMerchant(player);
  },
};
