/*
 * Runs a climb of one guardian per floor, with a daily reward, a turntable of prizes and cheers
 * that raise the attack. A fight is built for the floor above the highest one cleared; a win
 * stores that floor, adds a spin and pays the chapter's reward. Lasting progress lives in stateOf,
 * what starts afresh each morning in todayOf. The handlers change these records first and send
 * them afterwards, so the client shows what the server holds.
 */
import { Module } from '#core/jumps/modules';
import { Play } from '#core/play/playTypes';
import { AssistPlace } from '#module/assistant/tables';
import { type PortTowerRow, TowerCommon } from '#module/tower/tables';
import type { TurnSlot } from '#protocol/tower';
import { TOWER_MAP, TowerRefusal, TURNTABLE } from '../content/tower.ts';
import type { Player } from '../Player.ts';
import { enterScene, isFighting, sceneOf, scenesOfPlays } from '../scene/livePlays.ts';
import { monsterOf } from '../scene/opponents.ts';
import { SharedScene } from '../scene/SharedScene.ts';
import type { ServerModule } from '../Server.ts';
import { clock, MORNING, SECOND } from '../world/clock.ts';
import { constant, constantNumber, rowsById, rowsOf } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { assistsOf, countAssists } from './assistant/assists.ts';
import { award, grant, spend } from './bag.ts';
import { refuse } from './chat.ts';
import { rankValues } from './rank/rank.ts';

const TOWER_RANK = 8;
const chapters = rowsOf('portTower') as readonly Required<PortTowerRow>[];
const guardians = rowsById('portMonster');
const prizes = rowsOf('lottery').filter(({ type }) => type === TURNTABLE);
const SLOTS = 8;

const TIME_LIMIT = 90 * SECOND;
/** The hero's level that a guardian matches. */
const GUARDIAN_LEVEL = { base: 20, perFloor: 7.5 };
/** A guardian has more hit points on a higher floor. */
const guardianAt = (level: number) => ({ att: 0.6, hp: 1.2 + level / 12 });
/** What a cheer adds, in percent of the attack. */
const PER_CHEER = 10;
const FAST_FROM = 10;
/** With the quick switch the rewards fall first; the next floor waits until they are picked up. */
const PICK_UP = 3.5 * SECOND;
/**
 * Values of win in message 2711. A normal victory ends with won; with the quick switch, drops
 * comes first and goesOn follows later.
 */
const Result = { lost: 0, won: 1, goesOn: 2, drops: 3 } as const;

/**
 * Each round shows the next eight prizes and starts over after the last. With 24 prizes, round 2
 * begins at index 16 and round 3 at 0 again. The slice doesn't wrap, so a full table needs a prize
 * count that is a multiple of eight.
 */
const freshTable = (round: number): TurnSlot[] => {
  const first = (round * SLOTS) % prizes.length;
  return prizes.slice(first, first + SLOTS).map(({ id }) => ({ id, receive: 0 }));
};
const stateOf = (player: Player) =>
  player.part('tower', (isLateGame) => ({
    // Except for new players, the floor unlocks some rune slots and leaves others locked.
    floor: { new: 0, stocked: 12, late: 42 }[player.profile],
    spins: isLateGame ? 5 : 0,
    round: 0,
    turns: freshTable(0),
    isFast: false,
  }));
const todayOf = (player: Player) => player.daily('tower', () => ({ cheers: 0, isClaimed: false }), MORNING);

/** The highest floor cleared. */
export const towerFloorOf = (player: Player): number => stateOf(player).floor;
rankValues[TOWER_RANK] = towerFloorOf;

/**
 * Both ends of a chapter's range count as part of it. Above the last chapter the result is
 * undefined, and that is how towerFight knows that there is nothing left to climb.
 */
const chapterOf = (level: number) =>
  chapters.find(({ levels: [first, last] }) => level >= first && level <= last);

// ---- what the client knows ----

function send(player: Player): void {
  const { floor, isFast } = stateOf(player);
  // 0 while no floor is cleared, 1 when the daily reward can be claimed, 2 once it has been.
  const status = todayOf(player).isClaimed ? 2 : Number(floor > 0);
  player.send(2706, { curLvl: floor, kstz: floor + 1 });
  player.send(2741, { status });
  player.send(2758, { openFast: Number(floor >= FAST_FROM), isOpenFast: Number(isFast) });
}
function sendTurntable(player: Player): void {
  const { turns, spins } = stateOf(player);
  player.send(2747, { turns, turnCount: spins });
}
function sendCheers(player: Player): void {
  const { cheers } = todayOf(player);
  player.send(2749, { cheerCount: cheers, effect: cheers * PER_CHEER });
}

// ---- the fight ----

function towerFight(player: Player): SharedScene | undefined {
  const state = stateOf(player);
  // The floor is fixed when the scene is built. The guardian, the messages and the stored progress
  // all use this number.
  const level = state.floor + 1;
  const chapter = chapterOf(level);
  if (!chapter) return undefined;
  const { monsterIds, levels } = chapter;
  // A chapter's guardians repeat if it has more floors than monsters. With floors 11 to 20 and
  // five monsters, floor 17 gives (17 - 11) % 5 = 1, the second one.
  const { boss } = guardians.get(monsterIds[(level - levels[0]) % monsterIds.length]!)!;
  const assists = assistsOf(player, AssistPlace.tower);
  // On floor 3 the guardian has level 43, rounded from 42.5, and a hit point factor of 1.2 + 3 /
  // 12 = 1.45.
  return new SharedScene({
    playType: Play.tower,
    group: TOWER_MAP,
    monsters: [
      {
        monster: monsterOf(
          boss!,
          Math.round(GUARDIAN_LEVEL.base + GUARDIAN_LEVEL.perFloor * level),
          guardianAt(level),
        ),
      },
    ],
    timeLimit: TIME_LIMIT,
    endsWhen: ['cleared', 'fallen'],
    strengthOf: (combatant) => ({ ...combatant, assists }),
    // The cheers are read at each hit, so one bought during the fight works from the next hit on.
    // With three cheers a hit of 50 becomes 65; the guardian's own hits stay as they are.
    hurtOf: (actor, _, hurt) =>
      actor.player ? Math.round(hurt * (1 + (todayOf(player).cheers * PER_CHEER) / 100)) : hurt,
    entered: (scene) =>
      player.send(2710, { bossId: scene.monsters[0]!.id, portId: level, endTime: scene.endTime }),
    // Walking out of a running fight uses up the assists too. The check of isOver keeps them from
    // being counted again when the player leaves after the end.
    left: (scene) => void (player.connection && !scene.isOver && countAssists(player, assists)),
    ended(scene, how) {
      countAssists(player, assists);
      // A fall or the end of the time changes no progress, so the next try is on the same floor.
      if (how !== 'cleared') return player.send(2711, { win: Result.lost, rewards: null });
      // Progress is stored before send and sendTurntable run, because both read it from the state.
      state.floor = level;
      state.spins++;
      const rewards = grant(player, chapter.reward);
      countTask(player, Module.runeTower);
      send(player);
      sendTurntable(player);
      if (!state.isFast) return player.send(2711, { win: Result.won, rewards });
      player.send(2711, { win: Result.drops, rewards });
      clock.after(PICK_UP, () => {
        // The player may have left during the pause, or be in another fight already. Then the
        // message must not reach him.
        if (sceneOf(player) === scene) player.send(2711, { win: Result.goesOn, rewards: null });
      });
    },
  });
}
scenesOfPlays[Play.tower] = (player) => towerFight(player)!;

function fight(player: Player): void {
  if (isFighting(player, Play.tower)) return;
  const scene = towerFight(player);
  // Above the last floor there is no scene, and the request has no effect.
  if (scene) enterScene(player, scene);
}

function sendAll(player: Player): void {
  send(player);
  sendTurntable(player);
  sendCheers(player);
}

// ---- messages ----

export const entered: ServerModule['entered'] = sendAll;
export const hears: ServerModule['hears'] = { newMorning: sendAll };

export const answers: ServerModule['answers'] = {
  c_2701: send,
  c_2703(player, kind) {
    const today = todayOf(player);
    const reward = chapterOf(Math.max(1, towerFloorOf(player)))?.dailyReward;
    // Without a cleared floor, or after a claim, nothing is charged: the client just gets the
    // present status again.
    if (!towerFloorOf(player) || today.isClaimed) return send(player);
    // A kind other than 0 buys the double reward. The claim is marked after the payment, so a
    // player who can't pay can still take the single one.
    if (kind && !spend(player, constant(TowerCommon.dayPrice)))
      return refuse(player, TowerRefusal.noDiamonds);
    today.isClaimed = true;
    award(player, reward, kind ? 2 : 1);
    send(player);
  },
  c_2705(player) {
    const state = stateOf(player);
    // A new table comes when all slots of the old one are used up. Until then the request just
    // shows the present one again.
    if (state.turns.every(({ receive }) => receive)) state.turns = freshTable(++state.round);
    sendTurntable(player);
  },
  c_2707(player) {
    const state = stateOf(player);
    const open = state.turns.filter(({ receive }) => !receive);
    // The draw is among the open slots, so no prize falls twice in a round. If none is open, slot
    // is undefined and the next line refuses the spin.
    const slot = open[Math.floor(Math.random() * open.length)];
    if (!slot || state.spins < 1) return refuse(player, TowerRefusal.noSpin);
    state.spins--;
    slot.receive = 1;
    const rewards = grant(player, prizes.find(({ id }) => id === slot.id)!.itemId);
    const { turns, spins } = state;
    // The index is the slot's place in the whole table, not among the open ones.
    player.send(2748, { index: turns.indexOf(slot), turns, turnCount: spins, rewards });
  },
  c_2713(player, kind) {
    const today = todayOf(player);
    const cost = constant(kind ? TowerCommon.jewel : TowerCommon.potion);
    if (today.cheers >= constantNumber(TowerCommon.cheers)) return refuse(player, TowerRefusal.noCheer);
    // The count goes up only if the payment succeeds. The cheers are sent in both cases.
    if (spend(player, cost)) today.cheers++;
    sendCheers(player);
  },
  c_2715: fight,
  c_2716(player, on) {
    stateOf(player).isFast = !!on;
    send(player);
  },
  c_2762: fight,
};
