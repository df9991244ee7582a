/*
 * Turns one list of plays into the rows, start notices and pictures of the limited-time plays. The
 * type number of a play ties them together: it is the row's id, the offset of its notice from
 * FIRST_NOTICE, and part of its picture names. A new play therefore needs a type that neither
 * `plays` nor `quiet` uses.
 */
import { Module } from '#core/jumps/modules';
import type { LimitPlayRow } from '#module/limitPlay/LimitPlayModel';
import type { MotifName, PlaceName } from '#art/choices';
import type { Content } from '../Content.ts';

/**
 * Type 5 gets notice 94005; the same sum is used for `msgId` and for the `sysMSG` rows, so the two
 * always match.
 */
const FIRST_NOTICE = 94_000;
const MARQUEE = 2;

/**
 * A tuple, so the fields are told apart by position alone. Everything after `place` is a line of
 * the description, in whatever number.
 */
type Play = [
  type: number,
  bigType: number,
  link: number,
  name: string,
  motif: MotifName,
  place: PlaceName,
  ...points: string[],
];

/** The plays in the order of the list. */
// oxfmt-ignore
const plays: readonly Play[] = [
  [1, 1, Module.blackDragon, '黑龙来袭', 'boss', 'lair', '全服勇者合力讨伐黑龙', '伤害越高，奖励越丰厚', '最后一击可获得额外奖励'],
  [5, 1, Module.cityAttack, '怪物攻城', 'war', 'city', '魔物首领正在进攻主城', '在它逃离之前将它击败', '参与战斗即可获得奖励'],
  [3, 1, Module.goddessGuard, '守护女神', 'goddess', 'temple', '抵御一波又一波的魔物', '保护女神不被击败', '坚持越久，奖励越多'],
  [6, 1, Module.maze, '迷宫探险', 'magic', 'maze', '选择传送门，深入迷宫', '击败守卫，寻找出路', '率先抵达终点赢取大奖'],
  [4, 1, Module.eternalBattle, '永恒战场', 'war', 'battlefield', '各自为战，与群雄厮杀', '击败敌人获得积分', '按积分排名发放奖励'],
  [2, 2, Module.guildWar, '公会战', 'guild', 'battlefield', '与公会成员争夺据点', '占领据点持续获得积分', '获胜公会将统治神域'],
  [11, 2, Module.guildWar, '公会战', 'guild', 'battlefield', '与各服公会争夺据点', '占领据点持续获得积分', '获胜公会将统治神域'],
  [12, 2, Module.crossTeamBoss, '跨服组队', 'boss', 'abyss', '与其他区服的勇者组队', '合力挑战强大的首领', '通关获得稀有奖励'],
  [13, 2, Module.petIsland, '战宠岛', 'pet', 'island', '登岛挑战战宠首领', '击败野兽收集奇遇贝壳', '小心其他勇者的偷袭'],
];

/**
 * The place in the list decides `uiSort`, not the type: type 5 stands second and gets 2. The
 * doubled backslash puts a literal `\n` of two characters into the text, not a line break.
 */
const shown = plays.map(([type, bigType, link, , , , ...points], i): LimitPlayRow => ({
  id: type,
  type,
  bigType,
  link,
  banner: 1,
  msgId: FIRST_NOTICE + type,
  uiSort: i + 1,
  desc: points.map((point) => `#img#${point}`).join('\\n'),
}));
/**
 * Limited plays without a banner and a notice: the quizzes, and the guilds' contest for a place in the cross-server
 * war.
 */
const quiet = [7, 8, 10].map((type): LimitPlayRow => ({
  id: type,
  type,
  bigType: 3,
  link: Module.guildWar,
  banner: 0,
  msgId: 0,
  uiSort: type,
  desc: '',
}));

export const tables: Content['tables'] = {
  limitPlay: [...shown, ...quiet],
  sysMSG: plays.map(([type, , , name]) => ({
    id: FIRST_NOTICE + type,
    type: MARQUEE,
    des: `<font color='#ffb739'>${name}</font>即将开启，请各位勇者做好准备！`,
  })),
};

export const texts = { limitPlayEnds: '距结束 {0}' } as const;

/**
 * Each play adds two pictures, such as `banner_1_5_png` and `xswf_bg_5_jpg`. The banner name also
 * holds `bigType`, so moving a play to another group renames its banner.
 */
export const pictures: Content['pictures'] = {
  module_title_2009_png: { text: '限时玩法' },
  xswf_bg_jpg: { place: 'stars', veil: 0.4 },
  xswf_bq_jxz_png: { text: '进行中' },
  ...Object.fromEntries(
    plays.flatMap(([type, bigType, , text, motif, place]) => [
      [`banner_${bigType}_${type}_png`, { motif, text, w: 200, h: 72 }],
      [`xswf_bg_${type}_jpg`, { place, veil: 0.55, w: 600, h: 160 }],
    ]),
  ),
};

/**
 * Null stands for a server answer without any plays.
 */
export const openings: Content['openings'] = {
  'LimitPlayView empty': { steps: [{ n_4450: { infos: null } }] },
};
