/*
 * Handles the guild requests of a client, one `c_` handler for each message: founding, joining,
 * leaving, posts, the notice and the entry settings. A handler takes the guild from the sender's
 * own role, checks his rights and the present state, and then leaves the change to `admit`,
 * `remove`, `appoint` or `makeLeader`, which also inform the players concerned. Costs are taken
 * after the other checks, so a refused request costs nothing. Where no leader who is a player can
 * answer an application, a timer does it and checks the state again when it fires.
 */
import { Module } from '#core/jumps/modules';
import { Play } from '#core/play/playTypes';
import { GuildConstant, Post } from '#module/guild/tables';
import { Refusal } from '../../content/guildTables.ts';
import { registerFounder, sendFounderGift } from './founderGift.ts';
import {
  guildless,
  type GuildRecord,
  guildRecordOf,
  guildRecordsOf,
  isFull,
  isAbsent,
  lastSeen,
  leaderOf,
  levels,
  may,
  membersOf,
  newGuildRecord,
  orders,
} from './records.ts';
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
import { guildChanged, memberChanged, memberList } from './messages.ts';
import { grantInGuild } from './rewards.ts';
import type { Player } from '../../Player.ts';
import { sceneOf } from '../../scene/livePlays.ts';
import type { ServerModule } from '../../Server.ts';
import { idOn } from '../../world/Person.ts';
import { clock, SECOND } from '../../world/clock.ts';
import { playerOf } from '../../world/people.ts';
import { constant } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import type { World } from '../../world/World.ts';
import { spend } from '../bag.ts';
import { refuse } from '../chat.ts';
import { roleOf } from '../login.ts';
import { postMail } from '../mail.ts';
import { enterPlay, home, powerOf, testSetters } from '../player.ts';

/**
 * `may` looks these numbers up in the `orders` of the guildOrder row for the player's post, so
 * they must agree with that table.
 */
const Order = { appoint: 1, applications: 2, kick: 3, notice: 4 } as const;
const LONGEST_NAME = 6;
const LONGEST_NOTICE = 60;
/** How long robots wait before they answer an application or apply to a new guild. */
const ROBOT_WAIT = 5 * SECOND;

/** The player's guild, if his post permits this order. Otherwise he gets a refusal. */
function guildThatAllows(player: Player, order: number): GuildRecord | undefined {
  // `may` is also false without a guild, so the record exists here. Callers only have to stop on
  // undefined, as the refusal is sent already.
  if (may(player, order)) return guildRecordOf(player);
  refuse(player, Refusal.forbidden);
  return undefined;
}
/** The member with this id, if his post is below the player's. */
const subordinate = (player: Player, record: GuildRecord, id: number) =>
  membersOf(record).find((member) => member.id === id && member.post < roleOf(player).post);

/** Mails somebody what others have decided about him: he may be offline. */
function notify(world: World, id: number, title: string, message: string): void {
  // A robot has no player, so nothing is mailed to it.
  const player = playerOf(world, id);
  if (player) postMail(player, { title, message });
}

/**
 * For players only, because it counts the guild task; robots go straight to `admit`. Without a
 * post, `admit` makes him a plain member.
 */
function join(player: Player, record: GuildRecord, post?: number): void {
  admit(record, roleOf(player).id, post);
  countTask(player, Module.guild);
}

/** `test/player?account=ann&post=5` gives the player this post. Without a guild he joins the first one. */
testSetters['post'] = (player, post) => {
  // Joining comes first, as the lines below rely on `guildRecordOf` finding a record.
  if (!guildRecordOf(player)) join(player, guildRecordsOf(player.world)[0]!);
  // `appoint` alone would leave the former leader in his post, and the guild would have two.
  if (post === Post.leader) makeLeader(guildRecordOf(player)!, roleOf(player).id);
  else appoint(guildRecordOf(player)!, roleOf(player).id, post);
};

/** `test/player?account=ann&guild=0` takes him out of his guild. */
testSetters['guild'] = (player) => {
  // Without the third argument `remove` starts no cooldown, so he can join again at once.
  const record = guildRecordOf(player);
  if (record) remove(record, roleOf(player).id);
};

export const entered: ServerModule['entered'] = sendMembership;

/**
 * Plays that a player must leave when he loses his guild. A play missing here lets him stay in it.
 */
const GUILD_PLAYS: readonly number[] = [
  Play.calledBoss,
  Play.guildTrial,
  Play.guildWar,
  Play.guildBoss,
  Play.crossGuildWar,
  Play.settledScene,
];

export const hears: ServerModule['hears'] = {
  // A player who is no longer a member leaves his guild's fight.
  guildChanged(player) {
    const play = sceneOf(player)?.description.playType ?? 0;
    // The same news comes when he joins a guild, hence the check that he has none now.
    if (!guildRecordOf(player) && GUILD_PLAYS.includes(play)) enterPlay(player, home.playOf(player));
  },
  // `memberRecord` shows this time as his logout, and `isAbsent` counts a leader's absence from
  // it.
  left: (player) => void (lastSeen(player).time = clock.now),
  renamed(player) {
    const record = guildRecordOf(player);
    if (!record) return;
    // The member list needs the new name, and so does the guild's own message, which names the
    // leader.
    memberChanged(record, roleOf(player).id);
    guildChanged(record);
  },
};

export const answers: ServerModule['answers'] = {
  c_3247: sendFounderGift,

  c_3211(player) {
    const familys = guildRecordsOf(player.world).map((record) => ({
      id: record.guild.id,
      fname: record.guild.name,
      level: record.guild.level,
      leaderName: leaderOf(record)?.name ?? '',
      memberSize: membersOf(record).length,
      limit: record.limit,
      needCheck: Number(record.autoJoin),
      familyFund: record.fund,
    }));
    player.send(3212, { familys });
  },

  c_3222(player) {
    const record = guildRecordOf(player);
    player.send(3223, record ? memberList(record) : { members: null });
  },

  c_3200(player, wanted, level) {
    const { world } = player;
    const name = wanted.trim();
    const row = levels.get(level);
    // Guilds can be founded only at levels whose row has a `createCost`.
    if (guildRecordOf(player) || !row?.createCost) return;
    if (clock.now < waitOf(player).until) return refuse(player, Refusal.waiting);
    // Spreading counts code points, so an emoji stored as two UTF-16 units counts as one: `龙🐉` has
    // 2, though its `length` is 3.
    if (!name || [...name].length > LONGEST_NAME) return refuse(player, Refusal.badName);
    if (guildRecordsOf(world).some(({ guild }) => guild.name === name))
      return refuse(player, Refusal.nameTaken);
    if (!spend(player, row.createCost)) return;
    // Must come before the push below. The gift's first use subtracts the existing guilds from 10:
    // with 3 guilds `left` starts at 7 and drops to 6. With the new guild already listed it would
    // start at 6 and drop to 5.
    registerFounder(player);
    // The counter only rises, so the id of an ended guild isn't given out again. Skill progress is
    // stored under the guild's id and would otherwise pass to the new guild.
    const ids = world.part('guildIds', () => ({ last: idOn(world.server, 100) }));
    const record = newGuildRecord(world, { id: ++ids.last, server: world.server, name, level });
    // `join` sends the founder his guild, which `guildRecordOf` looks up in this list.
    guildRecordsOf(world).push(record);
    join(player, record, Post.leader);
    // After joining, since fund and contribution are credited only to a player who has a guild.
    grantInGuild(player, row.createReward);
    clock.after(ROBOT_WAIT, () => {
      // The founder may have left within the wait, which ends the guild. The robots are picked
      // only now, so they are still without a guild.
      if (guildRecordsOf(world).includes(record)) for (const id of guildless(world, 4)) apply(record, id);
    });
  },

  c_3202(player, familyId) {
    const record = guildRecordsOf(player.world).find(({ guild }) => guild.id === familyId);
    const { id } = roleOf(player);
    // After a second tap the player may be a member already.
    if (guildRecordOf(player)) return;
    if (!record) return refuse(player, Refusal.gone);
    if (clock.now < waitOf(player).until) return refuse(player, Refusal.waiting);
    if (isFull(record)) return refuse(player, Refusal.full);
    // A player below the limit is refused, not put on the list: with a limit of 50,000, a power of
    // 49,999 is refused and 50,000 joins.
    if (record.autoJoin)
      return powerOf(player) < record.limit ? refuse(player, Refusal.weak) : join(player, record);
    apply(record, id);
    sendRequests(player);
    // A leader who is a player answers for himself. Under a robot, or without a leader, the timer
    // accepts.
    if (playerOf(player.world, leaderOf(record)?.id ?? 0)) return;
    clock.after(ROBOT_WAIT, () => {
      // Joining another guild deletes his applications everywhere, so an application that still
      // stands shows that he is free.
      if (record.applicants.has(id) && !isFull(record)) join(player, record);
    });
  },

  c_3204(player, id, agree) {
    const record = guildThatAllows(player, Order.applications);
    // Another officer may have answered the application already.
    if (!record?.applicants.has(id)) return;
    if (!agree) {
      notify(player.world, id, '入会申请', `公会“${record.guild.name}”没有通过你的申请。`);
      return dropApplication(record, id);
    }
    // The application stays on the list and can be accepted once there is room.
    if (isFull(record)) return refuse(player, Refusal.full);
    const other = playerOf(player.world, id);
    if (other) join(other, record);
    else admit(record, id);
  },

  c_3208(player) {
    const record = guildRecordOf(player);
    const { id, post } = roleOf(player);
    if (!record) return;
    // A leader can leave only as the last member, and then `remove` ends the guild. Otherwise he
    // must first hand over his post.
    if (post === Post.leader && membersOf(record).length > 1) return refuse(player, Refusal.leaderStays);
    remove(record, id, true);
  },

  c_3216(player, id, orderId) {
    const record = guildThatAllows(player, Order.appoint);
    // Order ids run against posts: 1 is the leader's, 2 the post below it, as in `orderOf`.
    const post = Post.leader + 1 - orderId;
    if (!record || !subordinate(player, record, id) || post < Post.member || post >= roleOf(player).post)
      return;
    // One limit for each guild level, separated by commas; higher levels use the last. With
    // `1,2,3`, level 2 allows 2 and level 5 allows 3. A limit of 0 or one that isn't a number
    // means no limit.
    const limits = orders.get(orderId)!.count.split(',');
    const limit = Number(limits[record.guild.level - 1] ?? limits.at(-1)) || Infinity;
    if (membersOf(record).filter((one) => one.post === post).length >= limit)
      return refuse(player, Refusal.postFull);
    appoint(record, id, post);
    notify(player.world, id, '公会职位', `${roleOf(player).name}任命你为${orders.get(orderId)!.name}。`);
  },

  c_3218(player, id) {
    const record = guildThatAllows(player, Order.kick);
    // This also keeps him from kicking himself, as his post isn't below his own.
    if (!record || !subordinate(player, record, id)) return;
    remove(record, id);
    notify(player.world, id, '请离公会', `你已被请离公会“${record.guild.name}”。`);
  },

  c_3220(player, id) {
    const record = guildRecordOf(player);
    if (!record || roleOf(player).post !== Post.leader) return refuse(player, Refusal.forbidden);
    // Only a vice leader of the same guild can take over; anybody else counts as gone.
    if (subordinate(player, record, id)?.post !== Post.vice) return refuse(player, Refusal.gone);
    makeLeader(record, id);
    notify(player.world, id, '会长更替', `${roleOf(player).name}把会长之位传给了你。`);
  },

  c_3234(player) {
    const record = guildRecordOf(player);
    const leader = record && leaderOf(record);
    // Covers a player without a guild too, for whom `leader` is undefined. Any member may take
    // over, whatever his post.
    if (!leader || !isAbsent(record, leader)) return refuse(player, Refusal.gone);
    if (!spend(player, constant(GuildConstant.impeachCost))) return;
    makeLeader(record, roleOf(player).id);
    // `leader` was read before the change; `leaderOf` would now return the new one.
    notify(player.world, leader.id, '会长更替', `你离线已久，${roleOf(player).name}接任了会长。`);
  },

  c_3226(player, notice) {
    const record = guildThatAllows(player, Order.notice);
    if (!record) return;
    // Longer notices are cut, not refused. Cutting by code points can't split a surrogate pair.
    record.notice = [...notice].slice(0, LONGEST_NOTICE).join('');
    guildChanged(record);
  },

  c_3230(player, limit, autoJoin) {
    const record = guildRecordOf(player);
    if (!record || !may(player, Order.applications)) return;
    // A negative limit becomes 0, which lets everybody in when `autoJoin` is set. Applications
    // already waiting aren't examined again.
    Object.assign(record, { limit: Math.max(0, limit), autoJoin: !!autoJoin });
    guildChanged(record);
  },
};
