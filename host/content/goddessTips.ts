/*
 * Derives three ability rows for each goddess of quality above 3 from the roster in goddess.ts,
 * and exports them with the texts, pictures and view parameters of goddess tips. The roster is
 * read once, while this module loads, so its table has to be complete by then. The abilities
 * depend on each goddess's `godType`, while `openings` picks goddesses by their place in the same
 * roster, so both its content and its order matter here.
 */
import type { GoddessAbilityRow } from '#module/goddess/GoddessModel';
import type { Content } from '../Content.ts';
import { tables as roster } from './goddess.ts';
import { amber, green } from '../world/colours.ts';

const { goddess = [] } = roster!;

/**
 * For each role in fights: the name of the ability, the `type` of the number with which it grows, and that number's
 * name.
 */
const ABILITIES = [
  ['战意共鸣', 14, '强攻'],
  ['守望之誓', 16, '守护'],
  ['祝福回响', 15, '辅助'],
] as const;
/**
 * A star count's place in this list gives the ability level that it unlocks, so inserting one in
 * the middle renumbers the later levels and their ids.
 */
const UNLOCKING_STARS = [2, 4, 5];

const goddessAbility = goddess
  .filter(({ quality }) => quality > 3)
  .flatMap(({ id, godType }) => {
    // `godType` counts from 1. The `!` checks nothing at run time: a value outside 1 to 3 finds no
    // entry, and the destructuring throws as the module loads.
    const [name, type, part] = ABILITIES[godType - 1]!;
    return UNLOCKING_STARS.map((star, i): GoddessAbilityRow => {
      const level = i + 1;
      // Goddess 12 at 4 stars has i = 1, so level 2, id 122 and `ATT:80`. The id leaves one digit
      // for the level: an eleventh level of goddess 12 would take 131, which is level 1 of goddess
      // 13. The figure in `desc` repeats the one in `factor`, so the two must change together.
      return {
        id: id * 10 + level,
        goddess: id,
        level,
        star,
        name,
        icon: `skilIcon_${6450 + godType}`,
        desc: `${part}女神每有1星，角色攻击提高${green(40 * level)}点`,
        desc1: '当前共{0}星：{1}',
        type,
        factor: `ATT:${40 * level}`,
      };
    });
  });

export const tables: Content['tables'] = { goddessAbility };

const need = (caption: string, words: string): string => `<font color='#fde09e'>${caption}：</font>${words}`;

/**
 * The same placeholder number carries different things from entry to entry: the font colour is {3}
 * in k_1707, {1} in k_2354 and {0} in k_2355.
 */
export const texts = {
  k_1676: '符文核心技能',
  k_1706: need('激活条件', `符文核心达到${amber('{0}级')}`),
  k_1707: need('条件', `升至${amber('{0}级')}<font color='{3}'>({1}/{2})</font>`),
  k_1966: '套装技能',
  k_2085: '管家技能',
  k_2353: "等级：<font color='#fef3d3'>{0}级</font>",
  k_2354: need('条件', `女神升星达到${amber('{0}星')}<font color='{1}'>({2}/{3})</font>`),
  k_2355: need('激活条件', `女神升星达到${amber('{2}星')}<font color='{0}'>({1}/{2})</font>`),
  k_2356: "类型：<font color='#ede7c9'>女神异能</font>",
  k_2391: '誓言技能',
  k_2393: need('激活条件', `誓言达到${amber('{0}级')}`),
  k_2496: need('条件', `完成${amber('{0}转')}<font color='{3}'>({1}/{2})</font>`),
  k_2497: need('激活条件', `完成${amber('{0}转')}`),
  k_2691: "冷却：<font color='#fef3d3'>{0}秒</font>",
  goddessPageOwn:
    '激活女神，角色永久获得她的属性。\n最多三位女神可以出战，\n她们继承角色的攻击，与你并肩作战。',
  goddessPageRaise:
    '升级与升星让女神和角色一同变强。\n首饰、塔罗牌与装扮带来更多属性，\n缔结羁绊、提升契约，全体女神受益。',
  goddessClosesIn: '{0}秒后自动关闭',
} as const;

export const pictures: Content['pictures'] = {
  ns_title_hdns_png: { text: '获得女神' },
  ns_title_nsjl_png: { text: '女神大奖' },
  ns_title_nsyl_png: { text: '女神预览' },
  goddess_1_png: { shows: ['sword', 'red', 'ruby'] },
  goddess_2_png: { shows: ['shield', 'blue', 'azure'] },
  goddess_3_png: { shows: ['flower', 'green', 'green'] },
};

/**
 * Both GodDessSkillTipView openings use this object. The shut one spreads it into a copy before
 * changing two fields, so the open one keeps level 1.
 */
const skill = {
  godId: 1,
  skillId: 6201,
  level: 1,
  type: 1,
  isGodActive: true,
  isSkillOpen: true,
  isExit: '',
};

/**
 * `goddess[8]` is the ninth row, not the goddess with id 8; with a shorter roster it would be
 * undefined.
 */
export const openings: Content['openings'] = {
  GodDessSkillTipView: [{ type: 3, otherInfo: skill }],
  'GodDessSkillTipView shut': {
    params: [{ type: 3, otherInfo: { ...skill, level: 0, isSkillOpen: false } }],
  },
  GodAbiliitySkillTipView: [{ id: 10 }],
  'GodAbiliitySkillTipView locked': { params: [{ id: 1 }] },
  GodDessGetTipsView: [9],
  HolyLandGoddessInfoView: [10, 1, 6],
  GodInfoView: [goddess[0]],
  'GodInfoView not owned': { params: [goddess[8]] },
  GodItemResolveView: [3301, 2],
  'GodDesView second page': { steps: ['img_right'] },
};
