/*
 * Defines the bonuses for a line-up of three goddesses of one type, the recommended line-ups, and
 * the messages and texts around them. Each entry of EFFECTS becomes a passive skill, and `common`
 * then lists the ids of those skills in the same order, so the position in EFFECTS is what links a
 * type to its bonus.
 */
import type { PassiveRow } from '#battle/skill/rows';
import type { Content } from '../Content.ts';
import { green } from '../world/colours.ts';

/**
 * Exported so that other code can name these notices instead of repeating their numbers.
 */
export const [PLACE_LOCKED, BUSY, IS_OUT] = [73_001, 73_002, 73_004] as const;

/** For each type of line-up: the role of its goddesses, its name, its effect, and the attributes that do it. */
const EFFECTS = [
  ['强攻', '烈阳之阵', `女神伤害提高${green('15%')}`, 'GODDMG:1500'],
  ['辅助', '祈愿之阵', `造成的伤害提高${green('10%')}`, 'PVEDMG:1000,PVPDMG:1000'],
  ['守护', '磐石之阵', `角色受到的伤害降低${green('12%')}`, 'PVERES:1200,PVPRES:1200'],
] as const;
const FIRST_SKILL = 6471;

/**
 * The percentage in the text and the attribute are written separately and must be changed
 * together: 1500 goes with 15%, 1000 with 10%.
 */
const passiveskill = EFFECTS.map(([part, name, gift, attribute], i): PassiveRow => {
  // The entries get skills 6471 to 6473. The row id appends the level in two digits, as in 647101.
  const skillId = FIRST_SKILL + i;
  const desc = `<font color='#ffb739'>【${name}】\n</font>三位${part}女神出战时，${gift}`;
  return {
    id: skillId * 100 + 1,
    skillId,
    skillLevel: 1,
    name,
    icon: `skilIcon_${skillId}`,
    desc,
    attribute,
  };
});

/**
 * Goddess ids, exactly three per line-up. The position plus one becomes the row's id, so a new
 * line-up belongs at the end if the existing ids are to stay.
 */
const RECOMMENDED = [
  [1, 4, 6],
  [10, 5, 7],
  [11, 8, 2],
  [1, 7, 10],
  [12, 9, 6],
] as const;

export const tables: Content['tables'] = {
  passiveskill,
  goddessLineup: RECOMMENDED.map(([goddessId1, goddessId2, goddessId3], i) => ({
    id: i + 1,
    goddessId1,
    goddessId2,
    goddessId3,
  })),
  sysMSG: [
    { id: PLACE_LOCKED, type: 6, des: '第{0}个出战位尚未解锁' },
    { id: BUSY, type: 6, des: '阵容中有女神正在花园采摘中' },
    { id: IS_OUT, type: 6, des: '该阵容已在出战中' },
  ],
  common: [
    ...passiveskill.map(({ skillId }, i) => ({ id: 1309 + i, value: String(skillId) })),
    // The contract levels that open the presets.
    { id: 1318, value: '0,2,3,8' },
  ],
};

export const texts = {
  k_327: "<font color='{0}'>{1}</font>还未获得不可出战",
  k_1315: '解锁条件\n{0}',
  k_1316: '阵容{0}',
  k_1317: "<a href='event:{1}'><font color='#6eb84a'><u>女神契约</u></font></a>达到{0}级解锁",
  k_1323: '契约等级不足，该阵容尚未解锁',
  k_2717: '该阵容还没有女神，请先编辑',
  k_2765: '战斗中无法切换阵容',
  k_2955: "推荐{0}　<font color='#fef3d3'>{1}</font>",
  k_2956: '尚未拥有该阵容的全部女神',
  k_2957: '该阵容已在出战中',
  lineUpAttack:
    "女神自身攻击：<font color='#fef3d3'>{0}</font>\n继承角色攻击：<font color='#fef3d3'>{1}</font>",
  lineUpNoEffect: "<font color='#878792'>三位同类型的女神出战，可激活附加效果</font>",
} as const;

export const pictures: Content['pictures'] = { nscz_txt_zrxz_png: { text: '阵容编辑' } };

/**
 * The first sample has one goddess and two empty places, written as 0. The second is the first
 * recommended line-up, so it shows as active.
 */
export const openings: Content['openings'] = {
  'GodOutFightView one out': { before: { n_1470: { configIds: [1, 0, 0] } } },
  'GodOutComposeView active': { before: { n_1470: { configIds: [1, 4, 6] } } },
  GodOutComposeSuccessView: [1],
  GodZhenRongSaveView: [1],
};
