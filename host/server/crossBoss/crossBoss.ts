/*
 * Answers the messages of the battlefield: entering it, buying stamina and buffs, claiming tasks,
 * calling for help and fighting the boss for a single player. It also hears new days, changed
 * currency and done tasks, and sends the client whatever these alter. What lasts is kept in the
 * player's soldier and what is counted by day in `dayOf`; the handlers here change both directly.
 * Purchases check first, then spend, then change the record and send it, so a refused one leaves
 * the record as it was.
 */
import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import { CrossCommon, CrossItem } from '#module/crossBoss/ids';
import { Play } from '#core/play/playTypes';
import { Refusal, RELIC } from '../../content/crossBoss.ts';
import { NO_DIAMONDS } from '../../content/sharedScene.ts';
import { enterBattlefield } from './battle.ts';
import { dropsOf } from './drops.ts';
import { claimPreBoss, fightPreBoss, handIn, sendPreBoss } from './preBoss.ts';
import { gradeOf, pointsOf, privilegeOf, seasonOf, seasonRanks, seasonRuns, settleSeason } from './season.ts';
import {
  buffPrice,
  constant,
  dayOf,
  deedsOf,
  restoreStamina,
  sendBase,
  sendPerson,
  soldierOf,
  staminaFits,
  staminaPrice,
} from './soldiers.ts';
import type { Player } from '../../Player.ts';
import { isFighting, sceneOf } from '../../scene/livePlays.ts';
import { equalsOf, monsterOf } from '../../scene/opponents.ts';
import { endReport, startReport } from '../../scene/reportPlays.ts';
import type { ServerModule } from '../../Server.ts';
import { clock, MINUTE, SECOND } from '../../world/clock.ts';
import { lookSources, personOf } from '../../world/people.ts';
import { rowsById, rowsOf } from '../../world/tables.ts';
import { countTask, finishedDeeds } from '../../world/tasks.ts';
import { countOf, give, grant, spend, stock } from '../bag.ts';
import { Channel, postChat, refuse } from '../chat.ts';
import { hasOpened } from '../guide/guide.ts';
import { sendHome } from '../limitPlay.ts';
import { totalLevelOf } from '../login.ts';
import { sendAttributes } from '../player.ts';
import { wearThunder } from '../thunder.ts';

const SINGLE = { rebirth: 10 * MINUTE, strength: { hp: 1.5 } };
const BUFF_LASTS = 2 * MINUTE;
/** Two robots come a moment after a call for help. */
const HELP = { count: 2, after: 3 * SECOND, text: '神域战场战况激烈，速来支援！' };
const MIDFIELD = { x: 1152, y: 1440 };

const groups = rowsById('portGroup');
const monsters = rowsById('portMonster');
const rewards = rowsById('portBossReward');
const tasks = rowsOf('battlefieldTask');

const sendGrade = (player: Player): void =>
  player.send(8858, { gradeLv: gradeOf(player), points: pointsOf(player) });
lookSources.push((player) => ({ grade: gradeOf(player) }));

function sendTasks(player: Player): void {
  const { claimed } = soldierOf(player);
  const infos = tasks.map(({ id, deed }) => ({
    id,
    count: deedsOf(player, deed),
    claimed: Number(claimed.has(id)),
  }));
  player.send(8862, { tasks: infos });
}

/**
 * The element type is unknown so that `task` can look up whatever deed it hears, also one that is
 * not in this table.
 */
const deeds = new Set<unknown>(tasks.map(({ deed }) => deed));

// The battlefield is closed on the day between two seasons, but its daily task stays in the list.
finishedDeeds.set(Module.crossBoss, (player) => !seasonRuns() && hasOpened(player, Module.crossBoss));

export const entered: ServerModule['entered'] = (player) => {
  // The part holds nothing. It is there for its maker, which stocks the relics when the part is
  // first created and not at each login.
  player.part('crossRelics', () => {
    stock(player, `${RELIC}:25`);
    return {};
  });
  // Settling comes before the grade is sent, because it takes away the points from which the grade
  // follows.
  settleSeason(player);
  player.send(8865, seasonOf());
  sendBase(player);
  sendGrade(player);
  sendTasks(player);
  sendPreBoss(player);
};

export const hears: ServerModule['hears'] = {
  newDay(player) {
    // On the seventh day of a round (7 - 1) % 7 is 6, which is no longer below the 6 days of a
    // season, so a player who is still in the battlefield has to leave it.
    const scene = sceneOf(player);
    if (!seasonRuns() && scene && isFighting(player, Play.crossBattlefield))
      sendHome(scene, Refusal.seasonOver);
    settleSeason(player);
    player.send(8865, seasonOf());
    sendBase(player);
    sendPreBoss(player);
  },
  currencyChanged(player, id) {
    // Grade and attributes both follow from the points, so other currencies need no message here.
    if (id !== CrossItem.points) return;
    sendGrade(player);
    sendAttributes(player);
    // The others in the battlefield read his rank over his head.
    const shown = sceneOf(player)?.fighterOf(player)?.combatant.person?.grade;
    // `shown` is undefined outside a scene. Inside one, points that leave the grade as it is do
    // not make the look change.
    if (shown !== undefined && shown !== gradeOf(player)) player.tell('lookChanged');
  },
  task: (player, deed) => void (deeds.has(deed) && sendTasks(player)),
};

export const answers: ServerModule['answers'] = {
  c_8850(player) {
    if (isFighting(player, Play.crossBattlefield)) return;
    // The stamina must be above the limit, not just equal to it. If the season is over as well,
    // the lack of stamina is the reason that is given.
    const isRested = countOf(player, CrossItem.stamina) > Number(constant(CrossCommon.leaveAt));
    if (seasonRuns() && isRested) return enterBattlefield(player);
    refuse(player, isRested ? Refusal.noSeason : Refusal.noStamina);
    sendBase(player);
  },
  c_8855(player, count) {
    // Too small a count, or one that would lift the stamina above its maximum, only gets the
    // present state back.
    if (count < 1 || !staminaFits(player, count)) return sendPerson(player);
    if (!spend(player, `${Currency.diamond}:${staminaPrice(player, count)}`)) return sendPerson(player);
    give(player, CrossItem.stamina, count * Number(constant(CrossCommon.staminaStep)));
    // The count goes up after the payment, because `staminaPrice` reads it. With 2 bought today
    // and 3 more wanted, it takes the price at index 2 + 3 - 1 = 4 for each of the three.
    dayOf(player).stamina += count;
    sendPerson(player);
  },
  c_8860: (player) => player.send(8861, { ranks: seasonRanks(player) }),
  c_8863(player, id) {
    const row = tasks.find((one) => one.id === id);
    const { claimed } = soldierOf(player);
    // An unknown task, a claimed one and an unfinished one are all answered with the list as it
    // stands.
    if (!row || claimed.has(id) || deedsOf(player, row.deed) < row.need) return sendTasks(player);
    claimed.add(id);
    player.send(8864, { taskId: id, rewards: grant(player, row.reward) });
    sendTasks(player);
  },
  // The call goes to the chat from wherever the player is, and for kind 2 to his guild, too.
  // Robots come only if he is in the battlefield.
  c_8873(player, kind) {
    const from = personOf(player);
    postChat(player.world, { from, text: HELP.text });
    if (kind === 2 && from.guild) postChat(player.world, { channel: Channel.guild, from, text: HELP.text });
    const scene = sceneOf(player);
    // The camp is read at the time of the call, so the robots join it even if the player has left
    // before they come.
    const camp = scene?.fighterOf(player)?.camp;
    if (scene?.description.playType !== Play.crossBattlefield) return;
    scene.after(HELP.after, () => {
      // Who is free is found out when the timer fires, so that nobody who has come in the meantime
      // is added twice. If fewer than two are free, fewer come.
      const free = equalsOf(player, 20, true).filter(({ id }) => !scene.get(id));
      for (const person of free.slice(0, HELP.count)) scene.addRobot({ person, camp, at: MIDFIELD });
    });
  },
  c_8874(player, buffId) {
    const price = buffPrice(buffId);
    if (price === undefined) return;
    const today = dayOf(player);
    // The day's first buffs are free, as many as the grade allows: with a privilege of 2 the third
    // one is paid. `spend` is not reached while a free one is left.
    if (today.buffs >= privilegeOf(player, 'FREEBUFF') && !spend(player, `${Currency.diamond}:${price}`))
      return refuse(player, NO_DIAMONDS);
    today.buffs++;
    const { buffs } = soldierOf(player);
    // A buff that still runs is prolonged, and one that has run out starts from now. With 30
    // seconds left, the new end is 150 seconds away.
    const endTime = Math.max(clock.now, buffs.get(buffId) ?? 0) + BUFF_LASTS;
    buffs.set(buffId, endTime);
    sendPerson(player);
    player.send(8866, { info: { buffId, endTime } });
  },

  c_8877: (player) => player.send(8878, { rebirthTime: soldierOf(player).singleRebirth }),
  c_10150(player, groupId) {
    const soldier = soldierOf(player);
    const waveId = groups.get(groupId)?.portMonster?.[0];
    // Reads the time when it is called, so the call after a victory sends the new one.
    const sendState = (): void => player.send(8878, { rebirthTime: soldier.singleRebirth });
    // The constant is a string, so the id is compared as one. A missing constant is empty and
    // matches no number.
    if (String(groupId) !== constant(CrossCommon.singleBoss) || !waveId) return sendState();
    // The time starts at 0, so the first fight needs no waiting.
    if (soldier.singleRebirth >= clock.now) {
      sendState();
      return refuse(player, Refusal.resting);
    }
    const bossId = monsters.get(waveId)!.boss;
    // Points that have come back since the last update have to be in the bag before the cost is
    // taken from it.
    restoreStamina(player);
    // The drops are rolled here, when the fight begins and before its result is known. The player
    // counts as the owner of the boss.
    const hasBegun = startReport(player, {
      playType: Play.crossSingleBoss,
      group: groupId,
      cost: constant(CrossCommon.singleCost),
      settles: true,
      waves: [[monsterOf(bossId!, totalLevelOf(player), SINGLE.strength)]],
      rewards: dropsOf(rewards.get(waveId)!, true),
      ended(win) {
        // Only a victory starts the ten minutes of rest. After a defeat the player may try again
        // as soon as he has the stamina.
        if (!win) return;
        soldier.singleRebirth = clock.now + SINGLE.rebirth;
        countTask(player, 'crossSingle');
        countTask(player, Module.crossSingleBoss);
        sendState();
      },
    });
    if (!hasBegun) return refuse(player, Refusal.noStamina);
    sendBase(player);
    wearThunder(player);
  },
  c_10151: (player) => endReport(player, Play.crossSingleBoss),

  c_9901: sendPreBoss,
  c_9903: fightPreBoss,
  // The id is left out, because `handIn` knows only the one pre-boss.
  c_9918: (player, _id, count) => handIn(player, count),
  c_9912: claimPreBoss,
};
