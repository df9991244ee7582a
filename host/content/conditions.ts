/*
 * Turns one list of unlock conditions into two tables: the conditions themselves and the messages
 * shown when they are not met. Both are built from the same position in the list, which is what
 * ties a condition to its refusal. The texts at the end serve related hints, such as how much is
 * still lacking.
 */
import { Module } from '#core/jumps/modules';
import type { ConditionKey } from '#core/conditions/ConditionType';
import type { OpenTypeRow } from '#core/tables/rows';
import type { Content } from '../Content.ts';

/**
 * What each condition is called, asks for, says when it isn't met, and the module that helps. The refusal stands alone
 * or behind "…功能需要", so it must not begin with "需要" itself.
 */
const conditions: readonly (readonly [
  key: ConditionKey,
  name: string,
  tips: string,
  refusal: string,
  link?: number,
])[] = [
  ['LEVEL', '角色等级', '等级达到{0}', '角色等级达到{0}级开启，还差{1}级', Module.stronger],
  ['REIN', '职业阶数', '职业达到{0}阶', '职业达到{0}阶开启，还差{1}阶', Module.lifeTree],
  ['VIP', 'VIP等级', 'VIP等级达到{0}级', 'VIP等级达到{0}级开启，还差{1}级', Module.vip],
  ['POWER', '战斗力', '战斗力达到{0}', '战斗力达到{0}开启，还差{1}', Module.stronger],
  ['DAY', '开服天数', '开服第{0}天', '开服第{0}天开启'],
  ['MAXDAY', '开服天数', '开服前{0}天', '开服前{0}天内开启'],
  ['ROLEDAY', '创角天数', '创角第{0}天', '创角第{0}天开启'],
  ['MAXROLEDAY', '创角天数', '创角前{0}天', '创角前{0}天内开启'],
  ['OPERATORDAY', '运营天数', '运营第{0}天', '运营第{0}天开启'],
  ['MERGENUM', '合服次数', '合服{0}次', '合服{0}次后开启'],
  ['OPERATOR', '渠道', '指定渠道', '在指定渠道开启'],
  ['PASS', '关卡', '到达第{0}关', '到达第{0}关开启，还差{1}关', Module.stage],
  ['TASK', '主线任务', '完成{0}', '完成{1}个主线任务后开启'],
  ['TOWER', '符文之塔', '符文之塔{0}层', '通关符文之塔{0}层开启，还差{1}层', Module.runeTower],
  ['CHALLENGE', '勇者试炼', '勇者试炼{0}关', '通过勇者试炼{0}关开启', Module.goddessTrial],
  ['GROW', '神恩之路', '{0}级', '神恩之路达到{0}级·{1}开启', Module.growthGoals],
  ['PEERAGE', '爵位', '爵位达到{0}', '爵位达到{0}级开启', Module.nobility],
  ['FLEVEL', '公会等级', '公会等级达到{0}级', '公会等级达到{0}级开启', Module.guild],
  ['FDAY', '入会天数', '加入公会{0}天', '加入公会{0}天后开启', Module.guild],
  ['SUPERME', '至尊卡', '激活至尊卡', '激活至尊卡后开启', Module.supremeCard],
  ['PETNUM', '战宠数量', '拥有{0}只战宠', '拥有{0}只战宠后开启', Module.pet],
  ['GODPOWER', '女神战力', '女神总战力达到{0}', '女神总战力达到{0}开启', Module.goddesses],
  ['WINGLEVEL', '羽翼等级', '羽翼达到{0}级', '羽翼达到{0}级开启', Module.wing],
  ['WINGPOWER', '羽翼战力', '羽翼战力达到{0}', '羽翼战力达到{0}开启', Module.wing],
  ['EQUIPPOWER', '装备战力', '装备战力达到{0}', '装备战力达到{0}开启', Module.role],
  ['RUNEPOWER', '符文战力', '符文战力达到{0}', '符文战力达到{0}开启', Module.rune],
  ['RELICPOWER', '圣物战力', '圣物战力达到{0}', '圣物战力达到{0}开启', Module.relic],
  ['RINGPOWER', '魔戒战力', '魔戒战力达到{0}', '魔戒战力达到{0}开启', Module.ring],
  ['CARDPOWER', '图鉴战力', '图鉴战力达到{0}', '图鉴战力达到{0}开启', Module.codex],
  ['HEARTPOWER', '圣典战力', '圣典战力达到{0}', '圣典战力达到{0}开启', Module.scripture],
  ['HEAVENLYPOWER', '秘卷战力', '秘卷战力达到{0}', '秘卷战力达到{0}开启', Module.godBook],
  ['BLESSINGPOWER', '祝福战力', '祝福战力达到{0}', '祝福战力达到{0}开启', Module.blessing],
  ['XTPOWER', '星图战力', '星图战力达到{0}', '星图战力达到{0}开启', Module.saintCloth],
  ['ABYSSPOWER', '深渊战力', '深渊装备战力达到{0}', '深渊装备战力达到{0}开启', Module.abyssEquipment],
  ['GEMLEVEL', '宝石等级', '宝石总等级达到{0}级', '宝石总等级达到{0}级，还差{1}级', Module.gem],
  ['INJECTLEVEL', '精炼等级', '精炼总等级达到{0}级', '精炼总等级达到{0}级，还差{1}级', Module.soul],
  ['BOUNTY', '历史赏金', '历史赏金达到{0}', '历史赏金达到{0}开启', Module.bounty],
  ['BBOSS', '悬赏首领', '击杀{0}个悬赏首领', '击杀{0}个悬赏首领后开启', Module.bounty],
  ['HELP', '协助次数', '协助{0}次', '协助{0}次后开启', Module.bounty],
  ['BBUY', '购买次数', '购买{0}次', '购买{0}次后开启', Module.bounty],
  ['DIFF', '悬赏难度', '悬赏难度达到{0}', '悬赏难度达到{0}开启', Module.bounty],
  ['INVITE', '邀请次数', '邀请{0}次', '邀请{0}次后开启', Module.bounty],
  ['ITEM', '道具', '{0}', '道具数量不足，还差{1}个'],
  ['RUNE', '符文', '拥有{0}个符文', '拥有{0}个符文后开启', Module.rune],
  ['GODBOOK', '秘卷', '达到{0}阶', '{0}达到{1}阶开启', Module.godBook],
];

/**
 * Refusals are numbered from here by position. `PASS` is twelfth, so its row has id 12 and its
 * message is 110012. Adding a condition at the end keeps existing numbers; inserting one in the
 * middle moves the ids of those after it in both tables, which stay in step with each other but
 * not with a number written down elsewhere.
 */
const FIRST_TEXT = 110_001;

/**
 * A condition without a helping module gets link 0. What the placeholders mean depends on the key:
 * for `LEVEL` they are the level needed and the levels lacking, `ITEM` uses just the second in its
 * refusal, and `GODBOOK` puts the required rank second. Keep the numbers when rewording. The extra
 * message 100001 lies below the numbered block, so a longer list cannot reach it.
 */
export const tables: Content['tables'] = {
  openType: conditions.map(([key, name, tips, , link = 0], i): OpenTypeRow => ({
    id: i + 1,
    key,
    name,
    tips,
    link,
    sysMSGId: FIRST_TEXT + i,
  })),
  sysMSG: [
    ...conditions.map(([, , , des], i) => ({ id: FIRST_TEXT + i, des, type: 1 })),
    { id: 100_001, des: '功能暂未开放，敬请期待', type: 1 },
  ],
};

/**
 * Placeholders go by number, not by place in the sentence. In `k_2714` they are the count needed,
 * the colour, the name of the quality and the count lacking, so a new wording may move them but
 * must not renumber them.
 */
export const texts = {
  k_1068: '神话',
  k_1548: '鼓舞加成',
  k_1549: '免费鼓舞次数',
  k_1550: '阵亡积分',
  k_1551: '积分加成',
  k_1552: '额外抽取次数',
  k_1746: '稀有',
  k_1747: '史诗',
  k_1748: '传说',
  k_1790: '需要激活至尊卡',
  k_1919: '{0}需要达到{1}，还差{2}',
  k_2016: '【{0}】',
  k_2017: '或',
  k_2018: '任务',
  k_2545: '拥有{0}个红色女神',
  k_2562: '需要拥有{0}个红色女神',
  k_2714: "需要{0}个<font color='{1}'>{2}色</font>符文，还差{3}个",
  askRecharge: '钻石不足，是否前往充值？',
} as const;
