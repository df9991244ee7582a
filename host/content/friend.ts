/*
 * Supplies the friend list with its limits, refusal messages, wording, pictures and prepared
 * openings of its views. The ids in `Refusal` also number the `sysMSG` rows, so a refusal and its
 * message share one constant. The openings are built from one sample friend and two sample
 * messages declared just above them.
 */
import type { FriendInfo } from '#protocol/friend';
import type { Content } from '../Content.ts';
import { idOn } from '../world/Person.ts';
import { LONGEST_NAME } from '../world/robots.ts';

/** Rows of `sysMSG`. */
export const Refusal = { unknown: 87_001, full: 87_002, isFriend: 87_003, blockedFull: 87_004 } as const;

export const tables: Content['tables'] = {
  // How many friends, and how many blocked players, a player can have.
  common: [
    { id: 8700, value: '20' },
    { id: 8701, value: '50' },
  ],
  sysMSG: [
    { id: Refusal.unknown, type: 6, des: '找不到这位玩家' },
    { id: Refusal.full, type: 6, des: '好友数量已达上限' },
    { id: Refusal.isFriend, type: 6, des: '对方已经是你的好友了' },
    { id: Refusal.blockedFull, type: 6, des: '屏蔽名单已满' },
  ],
};

/**
 * `friendCount` and `friendBlockedCount` take the present number as {0} and the limit as {1}: 3
 * and 20 give '当前好友数量:3/20'.
 */
export const texts = {
  k_857: '黑名单',
  k_1301: '屏蔽',
  k_1302: '删除',
  k_1309: '求婚',
  k_1328: '生长中',
  k_1329: '可采摘',
  k_1344: '请先选择私聊对象',
  k_1348: '确定要删除这位好友吗？',
  k_1380: '没有可以关注的玩家',
  k_2478: '正在拜访对方的小屋，无法删除',
  k_2632: '我的关注',
  k_2633: '推荐关注',
  friendAdded: '关注成功',
  friendCount: '当前好友数量:{0}/{1}',
  friendBlockedCount: '当前屏蔽数量:{0}/{1}',
  friendOnline: '在线',
  friendOffline: '离线',
  friendBlocked: '已屏蔽',
  friendUnblockFirst: '请先取消对这位玩家的屏蔽',
} as const;

export const pictures: Content['pictures'] = {
  btn_fun_89_png: { shows: ['heart', 'amber', 'rose'] },
  getway_tjgz_png: { shows: ['compass', 'amber', 'gold'] },
  gz_title_gz_png: { text: '我的关注' },
  gz_title_tjgz_png: { text: '推荐关注' },
  gz_title_hmd_png: { text: '黑名单' },
  gz_title_sl_png: { text: '私 聊' },
  gz_icn_jh_png: { shows: ['ring', 'rose', 'rose'] },
  gz_icon_ql_png: { shows: ['heart', 'rose', 'rose'] },
};

const friend: FriendInfo = {
  id: idOn(1, 800_002),
  name: LONGEST_NAME,
  head: 2,
  headFrame: 0,
  level: 6100,
  power: 2_118_713,
  vip: 12,
  vipCard: 2,
  mate: 0,
  offlineTime: 0,
  isCross: 0,
  isOpenHouse: 1,
  isOpenHouseBoss: 1,
  houseBossHp: 0,
  houseFlowerStatus: 3,
  houseLevel: 6,
  familyName: '星辰公会',
  blueDiamondInfo: null,
};
const allRead = { n_8706: { lines: null, unread: 0 } };
/**
 * The blocked list has two names of its own: `playerId` repeats `id` and `vipLv` repeats `vip`.
 * The spread keeps the names of `FriendInfo` beside them.
 */
const blocked = { n_7110: { players: [{ ...friend, playerId: friend.id, vipLv: friend.vip }] } };

/**
 * The number in `params` goes with the page of the main view: 1 for recommended, 2 for blocked, 3
 * for talks. 'blocked' can spread both samples into `before` because their message keys differ, so
 * neither replaces the other.
 */
export const openings: Content['openings'] = {
  GoodFriendInfoView: [friend, false],
  'GoodFriendMainView emoji': { params: [3], steps: ['btn_emoji'] },
  'GoodFriendMainView no talks': { params: [3], before: allRead },
  'GoodFriendMainView friends': { before: allRead, steps: ['listGood.1.btn'] },
  'GoodFriendMainView no friends': { before: allRead, steps: [{ n_8701: { friends: null } }] },
  'GoodFriendMainView recommended': { params: [1], before: allRead },
  'GoodFriendMainView not found': { params: [1], before: allRead, steps: [{ n_8710: { players: null } }] },
  'GoodFriendMainView blocked': { params: [2], before: { ...allRead, ...blocked } },
  'GoodFriendMainView nobody blocked': { params: [2], before: allRead },
};
