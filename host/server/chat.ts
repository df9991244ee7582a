import type { BlockedPlayer, ChatInfo, ChatMsg, ChatNotice } from '#protocol/chat';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { roleOf } from './login.ts';

const World = 1;
const Guild = 2;
const Cross = 5;
const System = 11;
const CHANNELS: readonly number[] = [World, Guild, Cross];
/** Between two lines of the others, and until one answers the player. */
const PAUSE = 20_000;
const REPLY = 2500;
const LONGEST = 200;

/** Name, sex, level, VIP level, card, bubble. */
const speakers = [
  ['风之旅人', 0, 62, 3, 1, 0],
  ['樱花落尽', 1, 88, 7, 2, 1],
  ['守夜人', 0, 45, 0, 0, 0],
  ['糖果小妖精', 1, 97, 12, 3, 3],
  ['北境狼', 0, 71, 1, 0, 2],
  ['<南瓜马车>', 1, 53, 0, 0, 0],
] as const;
const talk = [
  '早上好呀#1#',
  '有人一起打世界首领吗？差两个人，战力不限，来了就走！',
  '刚抽到了红色女神！！#3##3##3#',
  '求问：圣物碎片除了每日副本，还有哪里能拿到？我已经卡在9/10好几天了，每天就差那么一个……',
  '商城今天打折，别忘了看看',
  '6',
  '<b>大佬</b>带带我 (>_<)',
  '公会收人，活跃的来，每晚八点一起打公会首领#2#',
];
const replies = ['欢迎欢迎！#1#', '加油，勇者！', '哈哈哈#8#', '说得对'];

const said = (id: number, who: number, msg: string): ChatInfo => {
  const [senderName, sex, senderLevel, vipLv, vipCard, chatFrame] = speakers[who % speakers.length]!;
  const look = { head: 1 + (who % speakers.length), headFrame: 0, chatFrame, vipCard, blueDiamondInfo: null };
  const senderId = id - (id % 1e10) + 800_001 + (who % speakers.length);
  const familyOrder = who % speakers.length === 1 ? 5 : 0;
  return {
    senderId,
    senderName,
    senderLevel,
    sex,
    vipLv,
    ...look,
    familyOrder,
    msg,
    endTime: 0,
    channelId: '',
  };
};

interface Chat {
  lines: ChatMsg[];
  lastId: number;
  blocked: BlockedPlayer[];
  talking?: NodeJS.Timeout;
}
const chatOf = (player: Player): Chat =>
  player.part('chat', () => {
    const chat: Chat = { lines: [], lastId: 0, blocked: [] };
    const { id } = roleOf(player);
    talk.forEach((msg, i) => add(chat, World, said(id, i, msg)));
    add(chat, Cross, said(id, 3, '跨服战场今晚开启，诸位准备好了吗？'));
    const notices = [
      [91_001, ['樱花落尽', '@1103:1']],
      [91_002, []],
      [91_004, ['北境狼', '曙光圣剑', '+12']],
    ] as const;
    for (const [noticeId, replaces] of notices) {
      add(chat, System, null, { noticeId, ids: [], replaces: [...replaces] });
    }
    add(chat, World, said(id, 4, ''), { noticeId: 91_003, ids: [], replaces: ['暮影森林'] });
    return chat;
  });

function add(chat: Chat, channel: number, info: ChatInfo | null, notice: ChatNotice | null = null): ChatMsg {
  const line = { chatId: ++chat.lastId, channel, chat: info, notice };
  chat.lines.push(line);
  return line;
}
function say(player: Player, channel: number, info: ChatInfo): void {
  player.send(1024, { msg: add(chatOf(player), channel, info) });
}

/** As long as the player is there, somebody says something from time to time. */
function keepTalking(player: Player): void {
  const chat = chatOf(player);
  let next = chat.lastId;
  clearInterval(chat.talking);
  chat.talking = setInterval(() => {
    if (!player.connection) return clearInterval(chat.talking);
    next++;
    say(player, World, said(roleOf(player).id, next * 5, talk[(next * 3) % talk.length]!));
  }, PAUSE).unref();
}

const sendBlocked = (player: Player): void => player.send(7110, { players: chatOf(player).blocked });

export const entered: ServerModule['entered'] = sendBlocked;

export const answers: ServerModule['answers'] = {
  c_1027(player) {
    player.send(1025, { msgs: chatOf(player).lines });
    keepTalking(player);
  },
  c_1023(player, channel, msg) {
    if (!CHANNELS.includes(channel) || !msg || msg.length > LONGEST) return;
    const { id, name, sex, level } = roleOf(player);
    const own = {
      senderId: id,
      senderName: name,
      sex,
      senderLevel: level,
      vipLv: 0,
      vipCard: 0,
      familyOrder: 0,
    };
    say(player, channel, { ...said(id, 0, msg), ...own, head: 6, chatFrame: 0 });
    const answer = () => say(player, channel, said(id, msg.length, replies[msg.length % replies.length]!));
    if (channel === World) setTimeout(answer, REPLY).unref();
  },
  c_7111(player, playerId, name, head, headFrame, vipLv, vipCard, level) {
    chatOf(player).blocked.push({ playerId, name, head, headFrame, vipLv, vipCard, level });
    sendBlocked(player);
  },
  c_7101(player, playerIds) {
    const chat = chatOf(player);
    chat.blocked = chat.blocked.filter(({ playerId }) => !playerIds.includes(playerId));
    sendBlocked(player);
  },
};
