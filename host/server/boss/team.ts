import { Play } from '#core/play/playTypes';
import { BossCommon } from '#module/boss/ids';
import type { Player } from '../../Player.ts';
import { combatantOf, scenePlayerOf } from '../../scene/combatants.ts';
import { equalsOf, monsterOf } from '../../scene/opponents.ts';
import { endReport, sendResult, startReport } from '../../scene/reportPlays.ts';
import type { ServerModule } from '../../Server.ts';
import type { Person } from '../../world/Person.ts';
import { clock, SECOND } from '../../world/clock.ts';
import { findPerson, personOf } from '../../world/people.ts';
import { constant, constantNumber, rowsById, rowsOf } from '../../world/tables.ts';
import { grant } from '../bag.ts';
import { connected, roleOf, totalLevelOf } from '../login.ts';
import { countHelp, helpsOf } from '../miniGame.ts';
import { playWatchers } from '../player.ts';

const playType = Play.teamBoss;
const boss = rowsOf('portBossReward').find(({ type }) => type === playType)!;
const prizes = rowsById('raterReward').get(Number(constant(BossCommon.wheel).split(':')[1]))!.reward;
const STRENGTH = { hp: 3 };
const INVITE_SCENE = 1001;
/** How long a robot takes to accept an invitation, and to thank the player after their fight. */
const ANSWER = 2 * SECOND;
/** The client's wheel turns for up to a second and a half, and then closes. */
const NEXT_SPIN = 2 * SECOND;

const todayOf = (player: Player) => player.daily('teamBoss', () => ({ fights: 0 }));
interface State {
  partner?: Person | undefined;
  /** The partner who thanks the player as soon as the result has been seen. */
  thanks?: Person | undefined;
  /** The last one who has thanked the player. */
  thankful?: Person | undefined;
  /** Spins of the wheel that the player hasn't used yet. */
  spins: number;
}
const stateOf = (player: Player) => player.part('teamBoss', (): State => ({ spins: 0 }));

function send(player: Player): void {
  const { partner } = stateOf(player);
  const surface = partner && {
    playerId: partner.id,
    headUrl: '',
    head: partner.head,
    headFrame: partner.headFrame,
    surfaceInfo: scenePlayerOf(partner),
  };
  player.send(3051, { teamNum: todayOf(player).fights, surface: surface ?? null });
}

function join(player: Player, partner: Person | undefined): void {
  stateOf(player).partner = partner;
  send(player);
}

/** Thanks the player for helping somebody: he may spin the wheel. */
function thank(player: Player, partner: Person): void {
  if (helpsOf(player) >= constantNumber(BossCommon.helps)) return;
  const state = stateOf(player);
  state.spins++;
  state.thankful = partner;
  countHelp(player);
  offerWheel(player);
}
function offerWheel(player: Player): void {
  const { spins, thankful } = stateOf(player);
  if (!spins || !thankful) return;
  const { name, head, headFrame } = thankful;
  player.send(10863, { name, weName: '', head, headUrl: '', headFrame });
}

// The thanks wait until the result has been seen.
playWatchers.push((player, play) => {
  const state = stateOf(player);
  const { thanks } = state;
  if (!thanks || play === playType) return;
  state.thanks = undefined;
  clock.after(ANSWER, () => thank(player, thanks));
});

export const entered: ServerModule['entered'] = (player) => {
  send(player);
  // The player may have closed the wheel, or lost his connection, before he could spin it.
  offerWheel(player);
};
export const hears: ServerModule['hears'] = { newDay: send };

export const answers: ServerModule['answers'] = {
  c_3052(player) {
    const { partner } = stateOf(player);
    // A fight that goes on past midnight belongs to the day on which it began.
    const today = todayOf(player);
    if (!partner || today.fights >= constantNumber(BossCommon.teamChallenges)) return;
    startReport(player, {
      playType,
      group: boss.id,
      attackers: [personOf(player), partner].map(combatantOf),
      waves: [[monsterOf(boss.id, totalLevelOf(player), STRENGTH)]],
      rewards: boss.reward,
      settles: true,
      result(win, rewards) {
        if (!win) return sendResult(player, playType, false);
        today.fights++;
        stateOf(player).thanks = partner;
        join(player, undefined);
        player.send(3057, { rewards });
      },
    });
  },
  c_3056: (player, reportId) => endReport(player, playType, reportId),
  c_10860(player, inviterId) {
    const inviter = findPerson(player, inviterId);
    if (inviter && inviterId !== roleOf(player).id) join(player, inviter);
  },
  c_10861(player) {
    const state = stateOf(player);
    if (!state.spins) return;
    state.spins--;
    player.send(10862, { rewards: grant(player, prizes[Math.floor(Math.random() * prizes.length)]) });
    clock.after(NEXT_SPIN, () => offerWheel(player));
  },
  // Robots don't look at profiles.
  c_10870: () => {},
};

export const services: ServerModule['services'] = {
  /** The local channel has shared a link. A robot follows an invitation to the team boss. */
  'sdk/share': ({ body }) => {
    const { shareScene, query } = JSON.parse(body) as { shareScene?: number; query?: string };
    const inviterId = Number(new URLSearchParams(query).get('playerid'));
    const player = [...connected.values()].find((one) => roleOf(one).id === inviterId);
    if (player && shareScene === INVITE_SCENE)
      clock.after(ANSWER, () => join(player, equalsOf(player, 1)[0]));
    return {};
  },
};
