import { Module } from '#core/jumps/modules';
import { TaskType } from '#module/quest/tables';
import { GIFT, OFFERED_EQUIPS, OFFERED_GODDESSES } from '../content/novice.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock } from '../world/clock.ts';
import { countTask, doneEver } from '../world/tasks.ts';
import { give, grant } from './bag.ts';
import { addGoddess } from './goddess.ts';
import { choiceWatchers, roleOf, totalLevelOf } from './login.ts';
import { taskTypeOf } from './quest.ts';

// ---- the first choices ----

function sendGoddess(player: Player): void {
  const { goddessId } = roleOf(player);
  if (goddessId && player.profile === 'new') player.send(1307, { goddessId, fromNpc: 0 });
}
choiceWatchers.push(sendGoddess);

function chooseGoddess(player: Player, goddessId: number): boolean {
  const role = roleOf(player);
  if (role.goddessId || !OFFERED_GODDESSES.includes(goddessId)) return false;
  role.goddessId = goddessId;
  player.send(1307, { goddessId, fromNpc: 1 });
  return true;
}

// ---- the gift ----

/** Adds the goddess without the usual popup: the gift's window shows her. */
const SILENTLY = 1;

interface Gift {
  goddessStartTime: number;
  goddessRewardTime: number;
  goddessArrivalTime: number;
}
/** The offer begins with the first login; the late-game player has met it in time. */
const giftOf = (player: Player): Gift =>
  player.part('goddessGift', (isLateGame) => ({
    goddessStartTime: isLateGame ? clock.openTime : clock.now,
    goddessRewardTime: 0,
    goddessArrivalTime: isLateGame ? clock.openTime + 1 : 0,
  }));

/** Records when the player meets the requirement in time. Returns true if he meets it now. */
function arrives(player: Player): boolean {
  const gift = giftOf(player);
  const isInTime = clock.now < gift.goddessStartTime + 1000 * GIFT.seconds;
  if (gift.goddessArrivalTime || !isInTime || totalLevelOf(player) < GIFT.level) return false;
  gift.goddessArrivalTime = clock.now;
  return true;
}
const sendGift = (player: Player): void => player.send(1314, giftOf(player));

// ---- messages ----

export const entered: ServerModule['entered'] = (player) => {
  sendGoddess(player);
  arrives(player);
  sendGift(player);
};

export const hears: ServerModule['hears'] = {
  levelChanged(player) {
    if (arrives(player)) sendGift(player);
  },
};

export const answers: ServerModule['answers'] = {
  c_1309: chooseGoddess,
  c_1316(player, goddessId) {
    if (taskTypeOf(player) === TaskType.firstGoddess && chooseGoddess(player, goddessId))
      addGoddess(player, goddessId);
  },

  c_1318(player, itemId) {
    if (!OFFERED_EQUIPS.includes(itemId) || doneEver(player, Module.chooseEquipment)) return;
    give(player, itemId, 1);
    countTask(player, Module.chooseEquipment);
  },

  c_1315(player) {
    const gift = giftOf(player);
    if (gift.goddessArrivalTime && !gift.goddessRewardTime) {
      gift.goddessRewardTime = clock.now;
      grant(player, GIFT.diamonds);
      // A player who owns this goddess already gets the pact as an item.
      if (!addGoddess(player, GIFT.goddessId, SILENTLY)) give(player, GIFT.pact, 1);
    }
    sendGift(player);
  },
};
