import { Module } from '#core/jumps/modules';
import { Play } from '#core/play/playTypes';
import { GuildConstant, Post } from '#module/guild/tables';
import { Refusal } from '../../content/guildTables.ts';
import { noteFounder, sendFounderGift } from './founderGift.ts';
import {
  guildless,
  type Hall,
  hallOf,
  hallsOf,
  isFull,
  lastSeen,
  leaderOf,
  levels,
  may,
  memberRecord,
  membersOf,
  newHall,
  orders,
  playerById,
} from './halls.ts';
import {
  admit,
  apply,
  appoint,
  dropApplication,
  makeLeader,
  remove,
  sendMembership,
  sendRequests,
  waitOf,
} from './joining.ts';
import { guildChanged, memberList } from './messages.ts';
import { grantInGuild } from './rewards.ts';
import type { Player } from '../../Player.ts';
import { sceneOf } from '../../scene/livePlays.ts';
import type { ServerModule } from '../../Server.ts';
import { idOn } from '../../world/Person.ts';
import { clock, DAY, SECOND } from '../../world/clock.ts';
import { constant } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import { spend } from '../bag.ts';
import { refuse } from '../chat.ts';
import { roleOf } from '../login.ts';
import { enterPlay, home, powerOf, testSetters } from '../player.ts';

const Order = { appoint: 1, applications: 2, kick: 3, notice: 4 } as const;
const LONGEST_NAME = 6;
const LONGEST_NOTICE = 60;
/** How long robots take to answer an application, and to apply to a new guild. */
const THINKING = 5 * SECOND;

/** The player's guild, if his post permits this there. */
function ruledBy(player: Player, order: number): Hall | undefined {
  if (may(player, order)) return hallOf(player);
  refuse(player, Refusal.forbidden);
  return undefined;
}
const below = (player: Player, hall: Hall, id: number) =>
  membersOf(hall).find((member) => member.id === id && member.post < roleOf(player).post);

function join(player: Player, hall: Hall, post?: number): void {
  admit(hall, roleOf(player).id, post);
  countTask(player, Module.guild);
}

/** `test/player?account=ann&post=5` gives a member this post, and brings anybody else into the first guild. */
testSetters['post'] = (player, post) => {
  if (!hallOf(player)) join(player, hallsOf(player.world)[0]!);
  if (post === Post.leader) makeLeader(hallOf(player)!, roleOf(player).id);
  else appoint(hallOf(player)!, roleOf(player).id, post);
};

/** `test/player?account=ann&guild=0` takes him out of his guild. */
testSetters['guild'] = (player) => {
  const hall = hallOf(player);
  if (hall) remove(hall, roleOf(player).id);
};

export const entered: ServerModule['entered'] = sendMembership;

const GUILD_PLAYS: readonly number[] = [
  Play.calledBoss,
  Play.guildTrial,
  Play.guildWar,
  Play.guildBoss,
  Play.crossGuildWar,
  Play.settledScene,
];

export const hears: ServerModule['hears'] = {
  // Whoever is no longer a member leaves the fight of his guild.
  guildChanged(player) {
    const play = sceneOf(player)?.description.playType ?? 0;
    if (!hallOf(player) && GUILD_PLAYS.includes(play)) enterPlay(player, home.playOf(player));
  },
  left: (player) => void (lastSeen(player).time = clock.now),
};

export const answers: ServerModule['answers'] = {
  c_3247: sendFounderGift,

  c_3211(player) {
    const familys = hallsOf(player.world).map((hall) => ({
      id: hall.guild.id,
      fname: hall.guild.name,
      level: hall.guild.level,
      leaderName: leaderOf(hall)?.name ?? '',
      memberSize: membersOf(hall).length,
      limit: hall.limit,
      needCheck: Number(hall.autoJoin),
      familyFund: hall.fund,
    }));
    player.send(3212, { familys });
  },

  c_3222(player) {
    const hall = hallOf(player);
    player.send(3223, hall ? memberList(hall) : { members: null });
  },

  c_3200(player, wanted, level) {
    const { world } = player;
    const name = wanted.trim();
    const row = levels.get(level);
    if (hallOf(player) || !row?.createCost) return;
    if (clock.now < waitOf(player).until) return refuse(player, Refusal.waiting);
    if (!name || [...name].length > LONGEST_NAME) return refuse(player, Refusal.badName);
    if (hallsOf(world).some(({ guild }) => guild.name === name)) return refuse(player, Refusal.nameTaken);
    if (!spend(player, row.createCost)) return;
    noteFounder(player);
    const ids = world.part('guildIds', () => ({ last: idOn(world.server, 100) }));
    const hall = newHall(world, { id: ++ids.last, server: world.server, name, level });
    hallsOf(world).push(hall);
    join(player, hall, Post.leader);
    grantInGuild(player, row.createReward);
    clock.after(THINKING, () => {
      if (hallsOf(world).includes(hall)) for (const id of guildless(world, 4)) apply(hall, id);
    });
  },

  c_3202(player, familyId) {
    const hall = hallsOf(player.world).find(({ guild }) => guild.id === familyId);
    const { id } = roleOf(player);
    // A second tap comes after he was taken in.
    if (hallOf(player)) return;
    if (!hall) return refuse(player, Refusal.gone);
    if (clock.now < waitOf(player).until) return refuse(player, Refusal.waiting);
    if (isFull(hall)) return refuse(player, Refusal.full);
    if (hall.autoJoin)
      return powerOf(player) < hall.limit ? refuse(player, Refusal.weak) : join(player, hall);
    apply(hall, id);
    sendRequests(player);
    if (playerById(player.world, leaderOf(hall)?.id ?? 0)) return;
    clock.after(THINKING, () => {
      if (hall.applicants.has(id) && !isFull(hall)) join(player, hall);
    });
  },

  c_3204(player, id, agree) {
    const hall = ruledBy(player, Order.applications);
    // All officers have heard who was answered.
    if (!hall?.applicants.has(id)) return;
    if (!agree) return dropApplication(hall, id);
    if (isFull(hall)) return refuse(player, Refusal.full);
    const other = playerById(player.world, id);
    if (other) join(other, hall);
    else admit(hall, id);
  },

  c_3208(player) {
    const hall = hallOf(player);
    const { id, post } = roleOf(player);
    if (!hall) return;
    if (post === Post.leader && membersOf(hall).length > 1) return refuse(player, Refusal.leaderStays);
    remove(hall, id, true);
  },

  c_3216(player, id, orderId) {
    const hall = ruledBy(player, Order.appoint);
    const post = Post.leader + 1 - orderId;
    if (!hall || !below(player, hall, id) || post < Post.member || post >= roleOf(player).post) return;
    const caps = orders.get(orderId)!.count.split(',');
    const cap = Number(caps[hall.guild.level - 1] ?? caps.at(-1)) || Infinity;
    if (membersOf(hall).filter((one) => one.post === post).length >= cap)
      return refuse(player, Refusal.postFull);
    appoint(hall, id, post);
  },

  c_3218(player, id) {
    const hall = ruledBy(player, Order.kick);
    if (hall && below(player, hall, id)) remove(hall, id);
  },

  c_3220(player, id) {
    const hall = hallOf(player);
    if (!hall || roleOf(player).post !== Post.leader) return refuse(player, Refusal.forbidden);
    if (below(player, hall, id)?.post !== Post.vice) return refuse(player, Refusal.gone);
    makeLeader(hall, id);
  },

  c_3234(player) {
    const hall = hallOf(player);
    const leader = hall && leaderOf(hall);
    const since = leader && memberRecord(hall, leader).logouttime;
    const absent = since && clock.now - since >= Number(constant(GuildConstant.absentDays)) * DAY;
    if (!absent) return refuse(player, Refusal.gone);
    if (spend(player, constant(GuildConstant.impeachCost))) makeLeader(hall, roleOf(player).id);
  },

  c_3226(player, notice) {
    const hall = ruledBy(player, Order.notice);
    if (!hall) return;
    hall.notice = [...notice].slice(0, LONGEST_NOTICE).join('');
    guildChanged(hall);
  },

  c_3230(player, limit, autoJoin) {
    const hall = hallOf(player);
    if (!hall || !may(player, Order.applications)) return;
    Object.assign(hall, { limit: Math.max(0, limit), autoJoin: !!autoJoin });
    guildChanged(hall);
  },
};
