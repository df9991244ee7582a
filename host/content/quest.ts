import { Module } from '#core/jumps/modules';
import type { GuideArrowRow } from '#common/notices/GuideUtil';
import { costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import { type DialogRow, type TaskRow, TaskType } from '#module/quest/tables';
import type { PortMonsterRow } from '#module/stage/tables';
import type { NpcRow } from '#scene/unit/rows';
import { mapPoints } from '#art/world/field/map';
import type { Content } from '../Content.ts';
import { expOf } from './main.ts';
import { pieceId } from './abyss.ts';
import { gemId } from './forge.ts';
import { groupRow, mapRow } from './maps.ts';
import { EYE_COST } from './ring.ts';
import { TAROT_DUST, tarotId } from './tarot.ts';
import { thunderId } from './thunder.ts';
import { amber } from '../world/colours.ts';

// The main quest: two novice maps, the first stage, the first steps on the road of grace, and the tour behind them.

/** Stage groups; those of the novice maps have the ids of their maps. */
export const [MEADOW, VALE, STAGE] = [1, 101, 2];
/** A helmet, boots and a ring. */
const NEW_CLOTHES = '200133:1,200135:1,200136:1';

// ---- who stands there ----

const Npc = {
  sage: 101,
  statue: 102,
  priestess: 103,
  smith: 104,
  ranger: 105,
  trainer: 106,
  merchant: 107,
} as const;
const SAGE = 'halfBody_npc';
const SMITH = 'halfBody_man';

/** Beside the place where the hero comes in, or beside one of the clearings that the road reaches. */
function at(mapId: number, clearing: number, dx: number, dy: number): NonNullable<NpcRow['place']> {
  const { born, monsters } = mapPoints(mapId);
  const { x, y } = [born, ...monsters][clearing]!;
  return { mapId, x: x + dx, y: y + dy, dir: dx > 0 ? 5 : 3 };
}

const npc: NpcRow[] = [
  { id: Npc.sage, name: '露米娅', res: 1003, place: at(MEADOW, 0, -150, -90) },
  {
    id: Npc.statue,
    name: '女神像',
    res: 206,
    place: { ...at(MEADOW, 1, 0, -70), dir: 4, scale: 2.2 },
    lastTask: 30,
  },
  {
    id: Npc.priestess,
    name: '神殿祭司',
    res: 1009,
    moduleId: Module.chooseGoddess,
    place: at(MEADOW, 1, 150, -30),
  },
  {
    id: Npc.smith,
    name: '老铁匠',
    res: 1004,
    moduleId: Module.chooseEquipment,
    place: at(MEADOW, 3, -130, -50),
  },
  { id: Npc.ranger, name: '巡林者', res: 202, place: at(VALE, 0, 150, -90) },
  {
    id: Npc.trainer,
    name: '剑术导师',
    res: 1006,
    moduleId: Module.skill,
    tag: 'npc_icn_02',
    place: at(VALE, 2, -130, -50),
  },
  {
    id: Npc.merchant,
    name: '锻造师',
    res: 1007,
    moduleId: Module.forge,
    tag: 'npc_icn_03',
    photo: SMITH,
    nameRes: 'npc_txt_dzs',
    dialog: '好装备都是千锤百炼出来的，等你再强一些就来找我吧。',
    place: at(VALE, 0, -160, -70),
  },
];

// ---- what they say ----

const speakers = {
  hero: ['${usename}', 'role_halfBody_${usesex}'],
  goddess: ['${mygod}', '${mygodhalfbody}'],
  sage: ['露米娅', SAGE],
  smith: ['老铁匠', SMITH],
  ranger: ['巡林者', 'goddess_halfBody_2'],
} as const;

const talk = (first: number, ...lines: (readonly [keyof typeof speakers, string])[]): DialogRow[] =>
  lines.map(([who, dialog], i) => {
    const [name, icon] = speakers[who];
    const follow = i + 1 < lines.length ? first + i + 1 : 0;
    return { id: first + i, name, icon, dialog, leftRight: who === 'hero' ? 0 : 1, follow };
  });

const dialog = [
  ...talk(
    10,
    ['sage', `${amber('${usename}')}，你终于来了。魔气正从草原的尽头蔓延，连女神像也蒙上了阴影。`],
    ['hero', '我该怎么做？'],
    ['sage', '先随我看一看那片魔气的源头。'],
  ),
  ...talk(20, ['sage', `那是${amber('赤角魔将')}！只有净化女神像、唤醒神力，才能与它一战。`]),
  ...talk(30, ['goddess', '你受伤了。别动，让我为你治疗。']),
  ...talk(40, ['goddess', '光凭这把旧剑可挡不住魔将。前面的铁匠藏着两件受过祝福的装备，去挑一件吧。']),
  ...talk(50, ['goddess', '传送门开了。跟紧我，${usename}。']),
  ...talk(60, [
    'ranger',
    `穿过幽谷就是${amber('晨露原野')}。在那里你会自动战斗，离线时也有收益；击败首领便能前往下一关。`,
  ]),
  ...talk(
    70,
    ['goddess', '你已经证明了自己。与我签订契约吧，从今以后我会一直与你并肩作战。'],
    ['hero', '荣幸之至！'],
  ),
  ...talk(80, ['goddess', '这对羽翼是我送给你的礼物。']),
];

// ---- whom the hero fights ----

const Foes = { mushrooms: 1001, general: 1002, beasts: 1003 } as const;
const portMonster: PortMonsterRow[] = [
  { id: Foes.mushrooms, monster: 1, count: 3, limit: 3 },
  { id: Foes.general, boss: 6, count: 1, limit: 1 },
  { id: Foes.beasts, monster: 2, count: 4, limit: 4 },
];

// ---- the tour after the first hour: one task in each place that has just opened ----

/** The level at which a place opens, its module, the text in the tracker, and the items that the task needs. */
type Visit = readonly [level: number, menuId: number, name: string, supplies?: string];

const visits: readonly Visit[] = [
  [18, Module.trial, '每日试炼\n完成1次每日试炼'],
  [22, Module.prayer, '虔诚祈福\n向女神祈福1次'],
  [23, Module.ring, '魔戒之力\n唤醒沉睡的魔戒', '1011:2'],
  [24, Module.personalBoss, '首领踪迹\n击败1名个人首领'],
  [26, Module.guild, '志同道合\n加入一个公会'],
  [27, Module.goddessTrial, '勇者无畏\n通过1层勇者试炼'],
  [28, Module.arena, '竞技之路\n在竞技场切磋1次'],
  [30, Module.compose, '化零为整\n合成1份材料', '1001:10'],
  [32, Module.treasureHunt, '藏宝之图\n寻宝1次', '1110:1'],
  [33, Module.holyLand, '女神圣境\n挑战1次圣境'],
  [38, Module.relic, '远古圣物\n唤醒第一件圣物'],
  [40, Module.soul, '精益求精\n精炼1次装备', '1051:2'],
  [42, Module.runeTower, '符文之塔\n通过1层符文之塔'],
  [42, Module.rune, '符文之语\n镶嵌符文，并提升1级', '1017:60'],
  [45, Module.gem, '璀璨宝石\n镶嵌1颗宝石', `${gemId(1, 1)}:1`],
  [46, Module.forge, '传说再现\n打造1件传说装备', '1004:75'],
  [48, Module.tarot, '命运之牌\n佩戴塔罗，并提升1次', `${tarotId(1, 1, 2)}:1,${TAROT_DUST}:10`],
  [50, Module.pet, '忠诚伙伴\n孵化战宠，并喂养1次', '1012:60'],
  [51, Module.blessing, '铭刻印记\n刻印1件装备', '1009:2'],
  [54, Module.manor, '女神领地\n收获1次领地'],
  [57, Module.teamDungeon, '并肩而行\n完成1次组队副本'],
  [58, Module.godBook, '秘卷初开\n注入1次秘卷', '1015:3'],
  [59, Module.house, '温暖小屋\n添置1件家具', '2:50000,1209:300'],
  [61, Module.casting, '神铸之火\n神铸1件女神装备', '46103:1,46111:10,46112:5'],
  [62, Module.bounty, '赏金猎人\n完成1次悬赏', '2:50000'],
  [63, Module.tarotRealm, '塔罗星界\n挑战1次星界'],
  [64, Module.scripture, '神圣典籍\n学习1本圣典', '1361:1'],
  [66, Module.redForge, '创世神装\n打造1件神话装备', '1005:30'],
  [68, Module.refine, '元素附魔\n附魔1次', '1052:2'],
  [70, Module.abyssBoss, '暗域来客\n击败1名暗域首领'],
  [71, Module.constellation, '点亮星座\n点亮1颗星辰', '15101:2'],
  [72, Module.abyssEquipment, '深渊之门\n穿戴1件深渊装备', `${pieceId(1, 5, 2)}:1`],
  [74, Module.formation, '秘法之阵\n激活1座法阵', '1382:20'],
  [75, Module.abyssStars, '深渊星辉\n为深渊装备升星1次', '8001:5'],
  [76, Module.grace, '圣恩浩荡\n激活1件圣恩', '3701:1'],
  [79, Module.inscriptionWashing, '千锤百洗\n洗练1枚铭文', '8004:5'],
  [85, Module.thunder, '雷霆万钧\n穿戴1件雷霆装备', `${thunderId(1, 1, 3)}:1`],
  [95, Module.thunderEnergy, '雷霆充能\n为雷霆装备充能1次', '1242:5'],
  [95, Module.lifeTree, '更进一步\n完成首次职业进阶', '1071:5'],
  [100, Module.awakenSkills, '觉醒之力\n学习1个觉醒技能', '2:200000,1711:10'],
];
/**
 * Tasks give all the experience up to this level. From here on they give `LATER_SHARE` of it, and fights and daily
 * tasks the rest.
 */
const FIRST_EVENING = 30;
const LATER_SHARE = 0.1;
/** The lowest level at which the tour can begin. */
const FIRST_LEVEL = 15;
/** After this many visits, a task asks for a stage. Its boss is weaker than a hero of the player's level. */
const VISITS = 4;
const STAGES_PER_LEVEL = 0.5;
/** Level goals are at most this many levels apart, so that the tracker shows a new one every day or two. */
const LEVELS_AT_ONCE = 3;
/** Stages to reach after the last visit. */
const HORIZON = Array.from({ length: 46 }, (_, i) => 105 + 5 * i);
/** The `target` of tasks that count the player's level. The targets of all other counts are modules. */
export const LEVEL_TARGET = -1;

/** What a player without any experience needs from one level to the next. */
function expBetween(from: number, to: number): number {
  let sum = 0;
  for (let level = from; level < to; level++) sum += expOf(level);
  return sum;
}

type TourStep = Omit<TaskRow, 'id' | 'index' | 'type' | 'reward'> & {
  readonly type: 'digitProgress' | 'portBoss';
  readonly reward: string;
  readonly supplies?: string;
};
const toLevel = (level: number): TourStep => ({
  type: 'digitProgress',
  name: `勤勉不息\n完成日常，升到${level}级`,
  target: LEVEL_TARGET,
  need: level,
  menuId: Module.daily,
  reward: `2:${500 * level}`,
});
/** Up to this stage a tap on the tracker begins the boss's fight; from then on the player begins it himself. */
const LED_STAGES = 10;
const toStage = (stage: number): TourStep => ({
  type: 'portBoss',
  name: `乘胜追击\n${stage > LED_STAGES ? '挑战首领，' : ''}通过第${stage}关`,
  target: stage,
  need: stage,
  reward: `1:${10 * stage},1003:${5 * stage}`,
});

const tour: readonly TourStep[] = [
  // Gives the experience that a newcomer lacks for the first visit.
  { ...toStage(3), reward: `3:${expBetween(FIRST_LEVEL, visits[0]![0])},1003:20` },
  ...visits.flatMap(([level, menuId, name, supplies], i): TourStep[] => {
    const next = visits[i + 1]?.[0] ?? level;
    const share = level < FIRST_EVENING ? 1 : LATER_SHARE;
    const eye = menuId === Module.ring ? `,${EYE_COST}` : '';
    const reward = `3:${Math.ceil(expBetween(level, next) * share)},2:${1000 * level}${eye}`;
    const visit = { type: 'digitProgress', name, target: menuId, need: 1, menuId, reward, supplies } as const;
    const levels = [level];
    while (levels[0]! - LEVELS_AT_ONCE > (visits[i - 1]?.[0] ?? level))
      levels.unshift(levels[0]! - LEVELS_AT_ONCE);
    return [
      ...(i % VISITS ? [] : [toStage(Math.floor(level * STAGES_PER_LEVEL))]),
      ...(level > (visits[i - 1]?.[0] ?? 0) ? levels.map(toLevel) : []),
      visit,
    ];
  }),
  ...HORIZON.map(toStage),
];

// ---- the chain ----

type Step = readonly [id: number, type: keyof typeof TaskType, name: string, more?: Partial<TaskRow>];
const on = (key: number, steps: readonly Step[]): Step[] =>
  steps.map(([id, type, name, more]) => [id, type, name, { taskMap: [{ key }], ...more }]);
const gives = (rewards: string): Partial<TaskRow> => ({ reward: costs(rewards) });

const FIRST_OF_TOUR = 200;
/** The items that a task requires, by its id. A player who lacks some of them gets these when the task begins. */
export const supplies: ReadonlyMap<number, string> = new Map(
  tour.flatMap((step, i) => (step.supplies ? [[FIRST_OF_TOUR + i, step.supplies]] : [])),
);

/** No experience comes before the contract: at level 2 the novice goddess gives way to the player's own. */
const steps: readonly Step[] = [
  ...on(MEADOW, [
    [21, 'npcTalk', '初来乍到\n与露米娅交谈', { target: Npc.sage, dialog: 10, ...gives('2:1000') }],
    [25, 'curtain', '魔气之源\n眺望草原的尽头', { target: 1 }],
    [30, 'godStatue', '唤醒神力\n净化女神像', { target: Npc.statue, ...gives('2:1000') }],
    [35, 'xinShouGod', '女神降临\n请祭司召来守护女神', { target: Npc.priestess }],
    [40, 'killMonster', '并肩作战\n击败蘑菇兵', { target: Foes.mushrooms, need: 3, ...gives('2:2000') }],
    [45, 'openView', '女神的治愈\n接受${mygod}的治疗', { dialog: 30, menuId: Module.goddessHealing }],
    [50, 'npcDo', '神恩装备\n向老铁匠挑选装备', { target: Npc.smith, dialog: 40 }],
    [55, 'killMonster', '草原之敌\n击败赤角魔将', { target: Foes.general, ...gives('2:6000,1:20,1014:3') }],
    [60, 'portal', '新的旅程\n走进传送门', { dialog: 50 }],
  ]),
  ...on(VALE, [
    [70, 'npcPlayDialog', '前路\n向巡林者打听消息', { target: Npc.ranger, need: 60, ...gives('1:30') }],
    [75, 'openView', '女神的好感\n看看${mygod}的心意', { menuId: Module.goddessFavour }],
    [80, 'killMonster', '最后的试练\n击败獠牙兽', { target: Foes.beasts, need: 4, ...gives('2:3000') }],
    [
      90,
      'godActive',
      '契约\n与${mygod}签订契约',
      { dialog: 70, menuId: Module.firstContract, ...gives('3:800') },
    ],
    [100, 'npcModule', '剑术之道\n向剑术导师请教技能', { target: Npc.trainer }],
    [110, 'skillLevel', '勤学苦练\n将烈焰斩升到2级', { target: 1001, need: 2, menuId: Module.skill }],
    [
      120,
      'targetProgress',
      '新的招式\n学会冲锋技能',
      { target: 1003, menuId: Module.skill, ...gives('3:1000') },
    ],
    [140, 'openView', '圣辉之翼\n收下${mygod}的礼物', { dialog: 80, menuId: Module.firstWing }],
  ]),
  ...on(STAGE, [[149, 'enterMap', '踏上征途\n前往晨露原野', gives('3:1500')]]),
  [150, 'portFight', '清扫原野\n击败野外的怪物', { need: 12, guideId: 1, ...gives('3:3000,3352:1') }],
  [
    151,
    'digitProgress',
    '命运的召唤\n召唤新的女神',
    { target: Module.summon, menuId: Module.summon, ...gives('3:1200,1014:5') },
  ],
  [
    152,
    'digitProgress',
    '女神成长\n提升女神的等级',
    { target: Module.goddess, menuId: Module.goddess, ...gives(`3:1200,${NEW_CLOTHES}`) },
  ],
  [
    153,
    'digitProgress',
    '披坚执锐\n穿上新得到的装备',
    { target: Module.role, menuId: Module.role, ...gives('3:2400,1003:20') },
  ],
  [
    154,
    'digitProgress',
    '千锤百炼\n强化身上的装备',
    { target: Module.strengthen, menuId: Module.strengthen, ...gives('2:5000') },
  ],
  [155, 'stateChange', '开阔视野\n点击收起按钮，再点可展开', { guideId: 3, ...gives('2:2000') }],
  [
    156,
    'digitProgress',
    '缔结新契\n与召唤来的女神缔结契约',
    { target: Module.goddesses, need: 2, menuId: Module.goddesses, ...gives('3:1200') },
  ],
  [
    157,
    'digitProgress',
    '并肩而立\n派第二位女神出战',
    { target: Module.lineUp, menuId: Module.lineUp, ...gives('3:1200,1:50') },
  ],
  [160, 'portBoss', '关卡首领\n击败{0}', { target: 1, guideId: 2, ...gives('3:18000') }],
  [170, 'digitProgress', '崭露头角\n提升战斗力', { need: 10_000, menuId: Module.role, ...gives('1:50') }],
  [180, 'growUp', '神恩之路\n提升神恩之路的等级', { need: 2, menuId: Module.growthGoals, ...gives('1:100') }],
  ...tour.map(({ type, name, reward, supplies: _supplies, ...more }, i): Step => [
    FIRST_OF_TOUR + i,
    type,
    name,
    { ...more, ...gives(reward) },
  ]),
  // Never done: a player who reaches this task has finished all others.
  [1000, 'openView', '主线任务已全部完成'],
];
export const task = steps.map(([id, type, name, more], i): TaskRow => ({
  id,
  type: TaskType[type],
  name,
  index: i + 1,
  need: 1,
  ...more,
}));

const guideArrow: GuideArrowRow[] = [
  { id: 1, path: 'zev.MainView:taskView:group_content', dir: 0, text: '点击任务栏继续战斗' },
  { id: 2, path: 'zev.MainView:taskView:group_content', dir: 0, text: '清完怪物后挑战首领' },
  { id: 3, path: 'zev.MainView:btnClean', dir: 2, text: '点击这里收起按钮' },
  { id: 4, path: 'zev.MainView:btnGk', dir: 0, text: '点击这里挑战首领', time: 8 },
];

export const tables: Content['tables'] = {
  task,
  dialog,
  npc,
  guideArrow,
  portMonster,
  taskPort: [{ id: 1, chapter: 1, task: 155 }],
  map: [mapRow(VALE, '晨光幽谷', Play.novice)],
  portGroup: [
    groupRow(MEADOW, Play.novice, MEADOW, { portMonster: [Foes.mushrooms, Foes.general] }),
    groupRow(VALE, Play.novice, VALE, { portMonster: [Foes.beasts] }),
  ],
};

export const texts = { k_442: '还需要{1}' } as const;

export const pictures: Content['pictures'] = {
  npc_icn_02_png: { shows: ['sword', 'red', 'ruby'] },
  npc_icn_03_png: { shows: ['hammer', 'amber', 'gold'] },
  npc_txt_dzs_png: { text: '锻造师' },
};

export const openings: Content['openings'] = {
  NpcDialogView: [10],
  'NpcDialogView answer': { params: [11] },
  NpcFuncOpenView: [{ ...npc.at(-1), moduleId: Module.idleStage }],
  'NpcFuncOpenView locked': {
    before: {
      n_1202: { info: { portId: STAGE, waveCount: 0, killCount: 0, wavePass: 0, lastRewardedPass: 0 } },
    },
  },
  'NpcPlayDialogView reward': {
    before: { n_1304: { taskId: 70, progress: 0, status: 1, isEnd: 0, groupId: 0, relicTime: 0 } },
  },
  NpcPlayDialogView: [60],
};
