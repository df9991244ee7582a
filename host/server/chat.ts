import { Module } from '#core/jumps/modules';
import type { BlockedPlayer, ChatInfo, ChatMsg } from '#protocol/chat';
import { LANDS } from '../content/chapters.ts';
import { Refusal } from '../content/friend.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { type Person, totalLevel } from '../world/Person.ts';
import { type Cancel, clock } from '../world/clock.ts';
import { personOf, playerOf } from '../world/people.ts';
import { constantNumber } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { allPlayers, type World } from '../world/World.ts';
import { roleOf } from './login.ts';

export const Channel = { world: 1, guild: 2, cross: 5, system: 11, team: 2000 } as const;
const TYPED: readonly number[] = [Channel.world, Channel.guild, Channel.cross];
/** The time between two lines of robots. */
const ROBOT_PAUSE_MS = 20_000;
/** How long a robot takes to answer a player. */
const REPLY_MS = 2500;
const MAX_TEXT_LENGTH = 200;
/** How many lines the server stores for players who log in later. */
const STORED_LINES = 60;
const MAX_BLOCKED = constantNumber(8701);
/** The id of all speakers that exist only in the chat. */
const INVENTED = -1;

const talk = [
  '大家好呀#1#',
  '有人一起打世界首领吗？差两个人，战力不限，来了就走！',
  '刚抽到了红色女神！！#3##3##3#',
  '求问：圣物碎片除了每日副本，还有哪里能拿到？我已经卡在9/10好几天了，每天就差那么一个……',
  '打不过首领的，先把装备强化一下，亲测有用',
  '6',
  '大佬<3 带带我 (>_<)',
  '公会收人，活跃的来，每晚八点一起打公会首领#2#',
];
const replies = ['欢迎欢迎！#1#', '加油，勇者！', '哈哈哈#8#', '说得对'];

const said = (who: Person, msg: string): ChatInfo => ({
  senderId: who.id,
  senderName: who.name,
  senderLevel: totalLevel(who),
  sex: who.sex,
  vipLv: who.vipLv,
  vipCard: who.vipCard,
  familyOrder: who.post,
  head: who.head,
  headFrame: who.headFrame,
  chatFrame: who.chatFrame,
  msg: oneLine(msg),
  endTime: 0,
  channelId: who.channel ?? '',
  blueDiamondInfo: null,
});

/**
 * A new line. With `from` and `text` somebody says a text; with `noticeId` it is a notice, whose placeholders get
 * `replaces`; with `from` and `noticeId` somebody says the notice's text.
 */
interface Line {
  /** By default the world channel for speakers, and the system channel for notices. */
  channel?: number;
  from?: Person;
  text?: string;
  noticeId?: number;
  replaces?: readonly string[];
}

interface Chat {
  /** `guildId` is set for lines that only members of this guild may read. */
  lines: { msg: ChatMsg; guildId: number | undefined }[];
  lastId: number;
}
const chatOf = (world: World): Chat =>
  world.part('chat', () => {
    const chat: Chat = { lines: [], lastId: 0 };
    for (const line of firstLines(world)) add(chat, line);
    return chat;
  });

const speaker = ({ locals }: World, turn: number): Person => locals[turn % locals.length]!;

const firstLines = (world: World): Line[] => [
  ...talk.map((text, i) => ({ from: speaker(world, i), text })),
  { from: { ...speaker(world, 20), id: INVENTED, name: '路过的旅人' }, text: '这个区好热闹啊' },
  { channel: Channel.guild, from: speaker(world, 0), text: '今晚八点公会首领，大家准时到！' },
  {
    channel: Channel.cross,
    from: world.robots.find(({ server }) => server !== world.server)!,
    text: '跨服战场今晚开启，诸位准备好了吗？',
  },
  { noticeId: 91_001, replaces: [speaker(world, 2).name, '@1103:1'] },
  { noticeId: 91_002 },
  { noticeId: 91_004, replaces: [speaker(world, 1).name, '曙光圣剑', '+12'] },
  { from: speaker(world, 4), noticeId: 91_003, replaces: [LANDS[1]![0]] },
];

function add(chat: Chat, { from, text = '', noticeId, replaces = [], ...rest }: Line): Chat['lines'][number] {
  const channel = rest.channel ?? (from ? Channel.world : Channel.system);
  const notice = noticeId ? { noticeId, ids: [], replaces: [...replaces] } : null;
  const msg = { chatId: ++chat.lastId, channel, chat: from ? said(from, text) : null, notice };
  const line = { msg, guildId: channel === Channel.guild ? from?.guild?.id : undefined };
  chat.lines = [...chat.lines, line].slice(-STORED_LINES);
  return line;
}

const mayRead = (player: Player, { guildId }: Chat['lines'][number]): boolean =>
  guildId === undefined || guildId === roleOf(player).guild?.id;

/**
 * Adds a line to the server's chat; all features use it. What players say across servers goes to all of them. A notice
 * doesn't, because its link leads to something on this server.
 */
export function postChat(world: World, what: Line): void {
  const isCross = what.channel === Channel.cross && !what.noticeId;
  for (const heard of isCross ? new Set(allPlayers().map((player) => player.world)) : [world]) {
    const line = add(chatOf(heard), what);
    for (const player of heard.enteredPlayers)
      if (mayRead(player, line)) player.send(1024, { msg: line.msg });
  }
}

/** Says something in the player's name to his guild, if he has one. */
export function sayInGuild(player: Player, text: string): void {
  const from = personOf(player);
  if (from.guild) postChat(player.world, { channel: Channel.guild, from, text });
}

/** Sends one player the reason for a refusal: a `sysMSG` row of type 6, which the client shows as a toast. */
export function refuse(player: Player, noticeId: number, ...values: (string | number)[]): void {
  const notice = { noticeId, ids: [], replaces: values.map(String) };
  player.send(1024, {
    msg: { chatId: ++chatOf(player.world).lastId, channel: Channel.system, chat: null, notice },
  });
}

/** Lets robots say something from time to time, as long as a player is online. */
function keepTalking(world: World): void {
  const talking = world.part<{ stop?: Cancel }>('chatter', () => ({}));
  talking.stop?.();
  talking.stop = clock.every(ROBOT_PAUSE_MS, () => {
    if (![...world.players.values()].some(({ connection }) => connection)) return talking.stop?.();
    const turn = chatOf(world).lastId;
    postChat(world, { from: speaker(world, turn * 3), text: talk[(turn * 3) % talk.length]! });
  });
}

interface State {
  blocked: BlockedPlayer[];
  /** What the player's partner has said while the player was offline. */
  missed: { readonly playerId: number; readonly msg: string }[];
}
const stateOf = (player: Player): State => player.part('chat', () => ({ blocked: [], missed: [] }));
export const hasBlocked = (player: Player, id: number): boolean =>
  stateOf(player).blocked.some(({ playerId }) => playerId === id);
const sendBlocked = (player: Player): void => player.send(7110, { players: stateOf(player).blocked });

/** Takes out line breaks. Only other clients send them, and a text full of them would push all others off the screen. */
export const oneLine = (text: string): string => text.replace(/[\r\n]+/g, ' ');
export const isSayable = (text: string): boolean => !!text && text.length <= MAX_TEXT_LENGTH;
/** Answers a player's text after a moment, in the name of a robot. */
export const replyTo = (text: string, say: (reply: string) => void): void =>
  void clock.after(REPLY_MS, () => say(replies[text.length % replies.length]!));

/** Who gets a player's lines to his cross-server team. The team's feature replaces these defaults. */
export const teamChat = {
  listeners: (player: Player): readonly Player[] => [player],
  said: (_player: Player, _text: string): void => {},
};
/** Says something to a team. */
export function sayTo(world: World, listeners: readonly Player[], from: Person, text: string): void {
  const msg = { chatId: ++chatOf(world).lastId, channel: Channel.team, chat: said(from, text), notice: null };
  for (const listener of listeners) listener.send(1024, { msg });
}

export const entered: ServerModule['entered'] = sendBlocked;

export const answers: ServerModule['answers'] = {
  c_1027(player) {
    const lines = chatOf(player.world).lines.filter((line) => mayRead(player, line));
    player.send(1025, { msgs: lines.map(({ msg }) => msg) });
    const { partner } = roleOf(player);
    for (const line of stateOf(player).missed.splice(0))
      if (line.playerId === partner?.id) player.send(8582, line);
    keepTalking(player.world);
  },
  c_1023(player, channel, text) {
    if (!TYPED.includes(channel) || !isSayable(text)) return;
    // Without this check, members of all guilds would get the line.
    if (channel === Channel.guild && !roleOf(player).guild) return;
    const { world } = player;
    postChat(world, { channel, from: personOf(player), text });
    countTask(player, Module.chat);
    if (channel !== Channel.world) return;
    replyTo(text, (reply) => postChat(world, { from: speaker(world, text.length), text: reply }));
  },
  c_8581(player, text) {
    const { id, partner } = roleOf(player);
    if (!partner || !isSayable(text)) return;
    const msg = oneLine(text);
    player.send(8582, { playerId: id, msg });
    const played = playerOf(player.world, partner.id);
    if (played?.connection) played.send(8582, { playerId: id, msg });
    else if (played) stateOf(played).missed.push({ playerId: id, msg });
    else replyTo(msg, (reply) => player.send(8582, { playerId: partner.id, msg: reply }));
  },
  c_12151(player, text) {
    if (!isSayable(text)) return;
    sayTo(player.world, teamChat.listeners(player), personOf(player), text);
    teamChat.said(player, text);
  },
  c_7111(player, playerId, name, head, headFrame, vipLv, vipCard, level) {
    if (hasBlocked(player, playerId) || playerId === roleOf(player).id) return;
    const { blocked } = stateOf(player);
    if (blocked.length >= MAX_BLOCKED) return refuse(player, Refusal.blockedFull);
    blocked.push({ playerId, name, head, headFrame, vipLv, vipCard, level });
    sendBlocked(player);
  },
  c_7101(player, playerIds) {
    const state = stateOf(player);
    state.blocked = state.blocked.filter(({ playerId }) => !playerIds.includes(playerId));
    sendBlocked(player);
  },
};
