import { expOf } from './main.ts';

// Behind the first hour the main quest leads on from stage to stage, and into each place that has just opened.

/** The level at which a place has opened, its module, and what the tracker says. */
type Visit = readonly [level: number, menuId: number, name: string];

const visits: readonly Visit[] = [
  [18, 60, '每日试炼\n前往试炼之地领取每日的收获'],
  [22, 2001, '群英荟萃\n看看排行榜上的勇者'],
  [22, 62, '虔诚祈福\n向女神祈求今日的祝福'],
  [23, 55, '魔戒之力\n认识沉睡的魔戒'],
  [24, 415, '首领踪迹\n查看各地首领的消息'],
  [26, 21, '志同道合\n寻找一个公会'],
  [28, 416, '竞技之路\n走进竞技场'],
  [30, 75, '化零为整\n了解材料的合成'],
  [31, 16, '加官进爵\n查看自己的爵位'],
  [32, 110, '藏宝之图\n试试寻宝的手气'],
  [33, 123, '女神圣境\n拜访女神们的圣境'],
  [35, 9, '焕然一新\n挑一件喜欢的时装'],
  [37, 113, '广阔天地\n看看有哪些限时玩法'],
  [38, 12, '远古圣物\n唤醒第一件圣物'],
  [40, 29, '精益求精\n了解装备的精炼'],
  [42, 6, '符文之语\n认识符文的力量'],
  [45, 28, '璀璨宝石\n为装备镶嵌宝石'],
  [46, 401, '传说再现\n查看传说装备'],
  [48, 78, '命运之牌\n翻开塔罗牌'],
  [50, 170, '忠诚伙伴\n寻找第一只战宠'],
  [52, 86, '缘定三生\n听听红娘怎么说'],
  [54, 411, '女神领地\n派女神前去探索'],
  [55, 5, '铭刻祝福\n了解装备的刻印'],
  [57, 658, '并肩而行\n看看组队副本'],
  [59, 91, '温暖小屋\n为自己安一个家'],
  [61, 158, '女神迷宫\n走进迷宫的入口'],
  [62, 139, '赏金猎人\n看看赏金榜'],
  [64, 13, '神圣典籍\n翻开圣典'],
  [66, 4, '创世神装\n了解创世的奥秘'],
  [67, 301, '扬帆起航\n前往藏宝湾'],
  [68, 94, '元素附魔\n为装备附上魔力'],
  [70, 7, '更进一步\n了解职业进阶'],
  [72, 80, '深渊之门\n查看深渊装备'],
  [74, 90, '秘法之阵\n研究法阵'],
  [76, 41, '圣恩浩荡\n接受圣恩的洗礼'],
  [77, 668, '女神联赛\n看看本周的联赛'],
  [80, 800, '战宠之岛\n登上战宠岛'],
  [85, 96, '雷霆万钧\n查看雷霆装备'],
  [90, 351, '觉醒之力\n了解觉醒技能'],
  [95, 1017, '雷霆充能\n为雷霆装备充能'],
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

export interface TourStep {
  readonly menuId?: number;
  /** The stages that have to lie behind the player. */
  readonly stages?: number;
  readonly name: string;
  readonly reward: string;
}

/** Each step pays the experience that the next one's level takes. */
export const tour: readonly TourStep[] = visits.flatMap(([level, menuId, name], i) => {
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
