import type { ChapterRow, PortRewardRow, Range } from '#module/stage/tables';
import type { PlaceName } from '#art/choices';
import { CHIP_OFFSET } from '#module/codex/tables';
import type { Content } from '../Content.ts';
import { cardItem } from './codex.ts';

/** The lands of the world, in the order in which the hero comes through them. */
export const LANDS: readonly (readonly [name: string, place: PlaceName, first: string, second: string])[] = [
  ['晨露原野', 'meadow', '第一缕晨光落在沾满露水的草尖', '勇者的旅途由此启程'],
  ['枫语林地', 'autumn', '红叶在风中低语着古老的名字', '林深之处有女神在等待'],
  ['霜语雪原', 'snow', '千年不化的雪掩住了旧日战场', '唯有炽热的心能够穿越'],
  ['鸣沙荒漠', 'desert', '每一粒沙都记得陷落的王城', '驼铃声指向失落的神殿'],
  ['碧波海岸', 'island', '潮水带来了远方的歌声', '灯塔却已熄灭多年'],
  ['迷雾沼泽', 'moon', '雾中的灯火引人走向深处', '别回应呼唤你的声音'],
  ['熔火山脉', 'ember', '大地的心脏在这里跳动', '沉睡的巨龙即将醒来'],
  ['月影峡谷', 'moon', '月光照不到的地方', '暗影正在悄悄聚集'],
  ['翡翠密林', 'garden', '精灵的箭从不落空', '古树守护着生命之泉'],
  ['雷鸣高地', 'battlefield', '雷霆日夜锤炼着山巅', '神兵在此等候主人'],
  ['落星湖畔', 'holyLand', '星辰坠入湖心的那一夜', '有人许下了永恒的愿望'],
  ['黄昏古城', 'tower', '钟声停在了最后一个黄昏', '守城的骑士仍未离去'],
  ['幽光洞窟', 'lair', '水晶映出每个人的秘密', '黑暗里也有花朵开放'],
  ['风歌草海', 'meadow', '风把牧歌送往天边', '白色的骏马踏云而来'],
  ['珊瑚群岛', 'island', '海底的宫殿浮出水面', '人鱼的眼泪化作珍珠'],
  ['寒鸦墓园', 'abyss', '被遗忘的誓言在此长眠', '午夜的钟为谁而鸣'],
  ['金穗平原', 'autumn', '麦浪深处藏着丰收的祭坛', '魔物正觊觎这片沃土'],
  ['极光冰川', 'snow', '天空垂下七彩的帷幕', '冰层之下封印着往昔'],
  ['赤岩要塞', 'battlefield', '从未陷落的城墙出现了裂痕', '号角声再一次响起'],
  ['樱落山谷', 'garden', '花瓣落尽之前', '请找到她留下的信'],
  ['沉船海湾', 'sea', '无数宝船在此折戟', '幽灵船长仍在掌舵'],
  ['紫晶荒原', 'godMaze', '魔力凝成了遍地的晶簇', '每一步都通向幻境'],
  ['浮空群屿', 'holyLand', '岛屿漂浮在云海之上', '只有信念能架起桥梁'],
  ['龙眠之地', 'lair', '巨龙的骸骨化作群山', '最后的龙裔守在这里'],
  ['永夜森林', 'moon', '太阳已有百年不曾升起', '你将带来第一个黎明'],
  ['深渊裂隙', 'abyss', '世界的伤口仍在扩大', '魔王的低语近在耳边'],
  ['星辉圣域', 'stars', '众神的座席空空如也', '星光为你指明前路'],
  ['创世之巅', 'temple', '一切开始的地方', '也是一切终结的地方'],
];
export const CHAPTERS = LANDS.length;
export const BONUS_SKILL = 7601;
/** The number of chips that one chronicle consists of. */
export const CHIPS = 4;
const GODDESSES = 9;
/** How much more gold the hero earns in an hour with each stage. */
export const GOLD_PER_STAGE = 3000;

/** The first chapter is half as long as the others. */
export const stagesOf = (id: number): Range => [Math.max(1, id * 12 - 17), id * 12 - 6];
/**
 * The number of cards that chapters give. Each chapter has its own card until all were given; then the first ones
 * come again.
 */
const CARDS = 24;
const [FIRST_RARE, RARE] = [113, 12];
const cardsOf = (i: number): string =>
  `${cardItem(101 + (i % CARDS))}:3,${cardItem(FIRST_RARE + (i % RARE)) + CHIP_OFFSET}:10`;
const twoDigits = (id: number): string => String(id).padStart(2, '0');

const chapter = LANDS.map(([name, , ...lines], i): ChapterRow => {
  const id = i + 1;
  return {
    id,
    name,
    chapter: stagesOf(id),
    groupId: id,
    godShow: `sjdt_halfBody_${(i % GODDESSES) + 1}`,
    mapShow: `gqzj_map_${twoDigits(id)}`,
    // What the chapter's first stage brings in an hour beyond the very first one.
    baseReward: i ? [{ key: 2, value: (stagesOf(id)[0] - 1) * GOLD_PER_STAGE }] : [],
    des: lines.join('\\n'),
    reward: `1:${100 + i * 20},2:${id * 20_000},1008:${5 + i},1029:${1 + (i >> 1)},${cardsOf(i)}`,
  };
});

const portReward = chapter.map(({ id, chapter: stages }): PortRewardRow => ({
  id,
  chapter: stages,
  interval: stages[1] - stages[0] + 1,
  jigsawId: (id - 1) * CHIPS + 1,
}));

export const tables: Content['tables'] = { chapter, portReward };

const view = { w: 640, h: 400 };
export const pictures: Content['pictures'] = {
  ...Object.fromEntries(
    chapter.map(({ id, name }) => [`sjdt_txt_name_${twoDigits(id)}_png`, { text: name }]),
  ),
  'gqzj_map_*_jpg': { place: LANDS.map(([, place]) => place), ...view },
  gqzj_map_00_jpg: { place: 'city', ...view },
  sjdt_bg_myns09_png: { building: 'palace', w: 540, h: 480 },
  sjdt_bg_world_jpg: { place: 'realm' },
  zc_panel_sj_png: { building: 'portal', w: 190, h: 190 },
};
