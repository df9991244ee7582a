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
import { groupRow, mapRow } from './maps.ts';
import { amber } from '../world/colours.ts';

// The main quest: two novice maps, the first stage, the first steps on the road of grace, and the tour behind them.

/** Stage groups; those of the novice maps have the ids of their maps. */
export const [MEADOW, VALE, STAGE] = [1, 101, 2];
const [SKILLS, ROAD] = [11, 69];
/** Modules whose deeds the quest counts. */
const [ROLE, RAISING, FORGE, SUMMON] = [1, 14, 27, 161];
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
    moduleId: SKILLS,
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
  ...talk(40, ['goddess', '空手可挡不住魔将。前面的铁匠藏着两件受过祝福的装备，去挑一件吧。']),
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

// ---- the tour behind the first hour: from stage to stage, and into each place that has just opened ----

/** The level at which a place has opened, its module, and what the tracker says. */
type Visit = readonly [level: number, menuId: number, name: string];

const visits: readonly Visit[] = [
  [18, Module.trial, '每日试炼\n前往试炼之地领取每日的收获'],
  [22, Module.rank, '群英荟萃\n看看排行榜上的勇者'],
  [22, Module.prayer, '虔诚祈福\n向女神祈求今日的祝福'],
  [23, Module.ring, '魔戒之力\n认识沉睡的魔戒'],
  [24, Module.bosses, '首领踪迹\n查看各地首领的消息'],
  [26, Module.guild, '志同道合\n寻找一个公会'],
  [28, Module.pvp, '竞技之路\n走进竞技场'],
  [30, Module.compose, '化零为整\n了解材料的合成'],
  [31, Module.nobility, '加官进爵\n查看自己的爵位'],
  [32, Module.treasureHunt, '藏宝之图\n试试寻宝的手气'],
  [33, Module.holyLand, '女神圣境\n拜访女神们的圣境'],
  [35, Module.fashion, '焕然一新\n挑一件喜欢的时装'],
  [37, Module.harbour, '广阔天地\n看看有哪些限时玩法'],
  [38, Module.relic, '远古圣物\n唤醒第一件圣物'],
  [40, Module.soul, '精益求精\n了解装备的精炼'],
  [42, Module.rune, '符文之语\n认识符文的力量'],
  [45, Module.gem, '璀璨宝石\n为装备镶嵌宝石'],
  [46, Module.orangeSuits, '传说再现\n查看传说装备'],
  [48, Module.tarot, '命运之牌\n翻开塔罗牌'],
  [50, Module.pet, '忠诚伙伴\n寻找第一只战宠'],
  [52, Module.marriage, '缘定三生\n听听红娘怎么说'],
  [54, Module.manor, '女神领地\n派女神前去探索'],
  [55, Module.blessing, '铭刻祝福\n了解装备的刻印'],
  [57, Module.teamDungeon, '并肩而行\n看看组队副本'],
  [59, Module.house, '温暖小屋\n为自己安一个家'],
  [61, Module.godMaze, '女神迷宫\n走进迷宫的入口'],
  [62, Module.bounty, '赏金猎人\n看看赏金榜'],
  [64, Module.scripture, '神圣典籍\n翻开圣典'],
  [66, Module.redForge, '创世神装\n了解创世的奥秘'],
  [67, Module.treasureBay, '扬帆起航\n前往藏宝湾'],
  [68, Module.refine, '元素附魔\n为装备附上魔力'],
  [70, Module.lifeTree, '更进一步\n了解职业进阶'],
  [72, Module.abyssEquipment, '深渊之门\n查看深渊装备'],
  [74, Module.formation, '秘法之阵\n研究法阵'],
  [76, Module.grace, '圣恩浩荡\n接受圣恩的洗礼'],
  [77, Module.league, '女神联赛\n看看本周的联赛'],
  [80, Module.petIsland, '战宠之岛\n登上战宠岛'],
  [85, Module.thunder, '雷霆万钧\n查看雷霆装备'],
  [90, Module.awakenSkills, '觉醒之力\n了解觉醒技能'],
  [95, Module.thunderEnergy, '雷霆充能\n为雷霆装备充能'],
];
/** The least that a player has reached before the tour, and what he has behind it, when everything has opened. */
const [FIRST_LEVEL, LAST_LEVEL] = [15, 100];
/** After so many visits a stage's boss waits. */
const VISITS = 5;

/** What a player without any experience needs from one level to the next. */
function expBetween(from: number, to: number): number {
  let sum = 0;
  for (let level = from; level < to; level++) sum += expOf(level);
  return sum;
}

interface TourStep {
  readonly menuId?: number;
  /** The stages that have to lie behind the player. */
  readonly stages?: number;
  readonly name: string;
  readonly reward: string;
}

/** Each step pays the experience that the next one's level takes. */
const tour: readonly TourStep[] = visits.flatMap(([level, menuId, name], i) => {
  const next = visits[i + 1]?.[0] ?? LAST_LEVEL;
  const visit = { menuId, name, reward: `3:${expBetween(level, next)},2:${1000 * level}` };
  if (i % VISITS) return [visit];
  const stages = 2 + i / VISITS;
  const start = i ? '' : `3:${expBetween(FIRST_LEVEL, level)},`;
  return [
    { stages, name: '乘胜追击\n击败{0}', reward: `${start}1:${50 * stages},1003:${10 * stages}` },
    visit,
  ];
});

// ---- the chain ----

type Step = readonly [id: number, type: keyof typeof TaskType, name: string, more?: Partial<TaskRow>];
const on = (key: number, steps: readonly Step[]): Step[] =>
  steps.map(([id, type, name, more]) => [id, type, name, { taskMap: [{ key }], ...more }]);
const gives = (rewards: string): Partial<TaskRow> => ({ reward: costs(rewards) });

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
    [110, 'skillLevel', '勤学苦练\n将烈焰斩升到2级', { target: 1001, need: 2, menuId: SKILLS }],
    [120, 'targetProgress', '新的招式\n学会冲锋技能', { target: 1003, menuId: SKILLS, ...gives('3:1000') }],
    [140, 'openView', '圣辉之翼\n收下${mygod}的礼物', { dialog: 80, menuId: Module.firstWing }],
  ]),
  ...on(STAGE, [[149, 'enterMap', '踏上征途\n前往晨露原野', gives('3:1500')]]),
  [150, 'portFight', '清扫原野\n击败野外的怪物', { need: 12, guideId: 1, ...gives('3:3000,3352:1') }],
  [
    151,
    'digitProgress',
    '命运的召唤\n召唤新的女神',
    { target: SUMMON, menuId: SUMMON, ...gives('3:1200,1014:5') },
  ],
  [
    152,
    'digitProgress',
    '女神成长\n提升女神的等级',
    { target: RAISING, menuId: RAISING, ...gives(`3:1200,${NEW_CLOTHES}`) },
  ],
  [
    153,
    'digitProgress',
    '披坚执锐\n穿上新得到的装备',
    { target: ROLE, menuId: ROLE, ...gives('3:2400,1003:20') },
  ],
  [154, 'digitProgress', '千锤百炼\n强化身上的装备', { target: FORGE, menuId: FORGE, ...gives('2:5000') }],
  [155, 'stateChange', '开阔视野\n点击收起按钮，再点可展开', { guideId: 3, ...gives('2:2000') }],
  [160, 'portBoss', '关卡首领\n击败{0}', { target: 1, guideId: 2, ...gives('3:18000') }],
  [170, 'digitProgress', '崭露头角\n提升战斗力', { need: 10_000, menuId: Module.role, ...gives('1:50') }],
  [180, 'growUp', '神恩之路\n提升神恩之路的等级', { need: 2, menuId: ROAD, ...gives('1:100') }],
  ...tour.map(({ menuId, stages, name, reward }, i): Step => {
    const more = { ...gives(reward), ...(stages ? { target: stages, need: stages } : { menuId }) };
    return [200 + 10 * i, stages ? 'portBoss' : 'openView', name, more];
  }),
  // Nobody does this one: who has come to it is behind all others.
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
  NpcFuncOpenView: [{ ...npc.at(-1), moduleId: 46 }],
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
