/*
 * Turns the four layers of bosses into the rows that the dark domain needs: bosses with rewards,
 * monsters, groups, maps, buffs and the server-wide hunt with its goals, titles and prizes. The
 * layers are flattened to bosses first, and several tables are then mapped from that one list, so
 * a boss has the same id in all of them. Most numbers follow from a boss's place, counted from 0
 * to 15 across the layers. Rewards take their ids from the equipment and grace content. At the end
 * come texts, pictures and sample server messages for opening the views.
 */
import { Module } from '#core/jumps/modules';
import { Play } from '#core/play/playTypes';
import { costs } from '#core/items/costs';
import type { PortBossRewardRow } from '#module/boss/tables';
import type { Content, Scene } from '../Content.ts';
import { mapPoints } from '#art/world/field/map';
import { DRILL, inscriptionId, pieceId, STAR_CORE, STAR_SAND, WASH_STONE } from './abyss.ts';
import { ESSENCE, FIRST_PIECE } from './grace.ts';
import { item } from './item.ts';
import { groupRow, mapRow } from './maps.ts';

/**
 * Id of the sysMSG row below that asks other players for help.
 */
export const AbyssNotice = { help: 91_050 } as const;

/**
 * Called with parts 3 to 8 only, giving 200163 to 200168.
 */
const redEquip = (part: number): number => 200_160 + part;
/**
 * The first of four consecutive ids, which the bosses of a layer take in turn.
 */
const FIRST_WRAITH = 1221;

/**
 * A boss between the literal list and the tables. The row goes to portBossReward as it is, while
 * name, limit and res are used for the monster that shares the row's id.
 */
interface Boss {
  readonly name: string;
  readonly limit: number;
  readonly res: number;
  readonly row: PortBossRewardRow;
}
/**
 * For each boss: name, the total level that the player needs, and look. The last boss of a layer is its lord, who has
 * to fall before the lord of the next layer can be fought.
 */
const layers: readonly (readonly (readonly [name: string, limit: number, res: number])[])[] = [
  [
    ['暗影猎犬', 70, 922],
    ['幽魂祭司', 80, 904],
    ['蚀骨毒魔', 1000, 914],
    ['暗翼统领', 1050, 910],
  ],
  [
    ['寒渊巨像', 2000, 913],
    ['噬梦妖姬', 2050, 916],
    ['血月狼王', 3000, 931],
    ['冥火君主', 3050, 908],
  ],
  [
    ['虚空撕裂者', 4000, 928],
    ['万眼魔君', 4050, 926],
    ['永寂死神', 5000, 907],
    ['深渊龙皇', 5050, 919],
  ],
  [
    ['混沌使徒', 6000, 920],
    ['堕天圣者', 6050, 915],
    ['终焉魔神', 7000, 911],
    ['暗域之主', 7050, 917],
  ],
];
/**
 * Both lists are indexed by layer. The levels repeat the limit of each layer's first boss, 70,
 * 2000, 4000 and 6000, so they have to follow if those limits change.
 */
const OPENING = { days: [1, 2, 4, 7], levels: [70, 2000, 4000, 6000] };
/**
 * The layers' maps are 2801 to 2804. The number after them is already the fight map, so a fifth
 * layer would need another range.
 */
const FIRST_MAP = 2801;
/**
 * The one map on which the groups of all bosses take place.
 */
const FIGHT_MAP = 2805;
/**
 * Layer and i count from 0. The first layer has 2811 to 2814 and the last 2841 to 2844; the step
 * of ten leaves room for ten bosses in a layer. The ids also stay clear of the map ids, with which
 * they share the portGroup table.
 */
const idOf = (layer: number, i: number): number => 2811 + layer * 10 + i;
/**
 * Only the first layer is of the plain kind; the other three use the cross kind.
 */
const playOf = (layer: number): number => (layer ? Play.crossAbyss : Play.abyss);

/**
 * What the owner of a boss gets besides the proofs for the server's task: each boss has a piece of holy grace, a
 * wraith, a red piece and two or three of abyss equipment, so that each layer has some of every kind.
 */
function treasuresOf(nth: number): string {
  // Sixteen bosses share the eight parts of five stages.
  const pieces = Array.from({ length: 40 }, (_, i) => i)
    .filter((i) => Math.floor((i * 16) / 40) === nth)
    .map((i) => pieceId(1 + Math.floor(i / 8), 5, 1 + (i % 8)));
  // Quality rises by one per layer, from 2 to 5. The type alternates and the kind moves on after
  // two bosses, so the four of a layer drop different inscriptions. For nth 5 that is quality 3,
  // type 2, kind 3, id 820323.
  const inscription = inscriptionId(2 + Math.floor(nth / 4), 1 + (nth % 2), 1 + (Math.floor(nth / 2) % 3));
  // No boss drops a red weapon or body, because players can forge these without a piece.
  const others = [redEquip(3 + (nth % 6)), inscription, FIRST_PIECE + (nth % 8), FIRST_WRAITH + (nth % 4)];
  // These carry their own amounts and are the same for all bosses.
  const materials = [`${ESSENCE}:5`, `${STAR_SAND}:20`, `${STAR_CORE}:2`, `${DRILL}:1`, `${WASH_STONE}:10`];
  // Ids get an amount of 1 and the materials follow as they are. Boss 0 owns the pieces 0 to 2 of
  // the 40, so its string starts with '810151:1,810152:1,810153:1,200163:1,820211:1'. Boss 1 gets
  // the next two pieces.
  return [...[...pieces, ...others].map((id) => `${id}:1`), ...materials].join();
}

/**
 * Flat and in the order of the layers, which is also the order of the rows in the tables below.
 */
const bosses = layers.flatMap((row, layer) =>
  row.map(([name, limit, res], i): Boss => {
    // Only a lord of a later layer has a boss to be beaten before. It is found at the same index
    // one layer up, 2814 for 2824, which needs layers of equal length. The lord of the first layer
    // gets 0, as do the bosses that aren't lords.
    const isLord = i === row.length - 1;
    // The place among all bosses, from 0 to 15, assuming four to a layer. It is also the argument
    // of treasuresOf, which shares out its pieces among sixteen. The shield grows with it, from
    // 280 at place 1 to 840 at place 15, and so does the reward, from four proofs 1060 to
    // nineteen.
    const strength = layer * 4 + i;
    return {
      name,
      limit,
      res,
      row: {
        id: idOf(layer, i),
        type: playOf(layer),
        limit,
        // The first boss has no shield, because it is for beginners.
        shieldHp: strength ? 240 + 40 * strength : 0,
        shieldHpResume: 5,
        before: isLord && layer ? idOf(layer - 1, i) : 0,
        ownerReward: `${treasuresOf(strength)},1061:${2 + i},1062:${1 + layer}`,
        reward: `1060:${4 + strength},2:${20_000 * (strength + 1)},1003:${20 + 5 * strength}`,
      },
    };
  }),
);

/** Two of the bosses and the door stand where one first looks at a layer's map. */
const [FIRST, SECOND] = [
  { x: 430, y: 850 },
  { x: 490, y: 530 },
];
/**
 * The only point of kind 7 on a layer's map.
 */
const DOOR = { x: 630, y: 755 };
/** High enough that the view, which ends with the map, doesn't leave the hero behind the chat. */
const BORN = { x: 1024, y: 830 };
/**
 * Makes a layer's map row and puts its own points in place of any that mapRow gives, which works
 * because points comes after the spread. The four places are as many as a layer has bosses, with
 * the boss point of the map last. The map has to offer at least two monster points, since the
 * second is used. The numeral in the name is picked by index from four characters, so it covers
 * four layers.
 */
function layerMap(layer: number) {
  const id = FIRST_MAP + layer;
  const row = mapRow(id, `暗域第${'一二三四'[layer]}层`, playOf(layer), { ground: 'abyss' });
  const { monsters, boss } = mapPoints(`abyss-${id}`);
  const places = [FIRST, SECOND, monsters[1]!, boss];
  return { ...row, points: { 1: { 4: [BORN], 6: places, 7: [DOOR] } } };
}

/**
 * Three chapters. Their ids are counted from STORY, and both the common row 182 and goddessTxt are
 * built from this list, so a new chapter appears in both.
 */
const stories = [
  '远古之战后，诸神将战败的魔族封入大地深处。封印之下，怨念汇聚成无边的暗影，那里便被称为暗域。',
  '千年过去，封印的光芒日渐黯淡。每一层暗域都诞生了自己的领主，他们以魔盾护身，死后仍会从暗影中重生。',
  '唯有勇者携手，先击碎魔盾，再斩下领主，才能一层层逼近暗域之主，让封印重新亮起。',
];
/**
 * The chapters get 28001, 28002 and 28003.
 */
const STORY = 28_001;

/**
 * Points needed for each goal, in rising order. The goal's index picks its reward from the next
 * list, so the two must stay equally long.
 */
const goals = [10_000, 30_000, 60_000, 100_000, 160_000, 240_000, 360_000];
/**
 * Each is 'item:amount', turned into a cost list by costs.
 */
const rewards = ['1:50', '1003:50', '1007:10', '1:100', '1009:3', '1014:5', '1:300'];

/**
 * Id, name and quality, from the best rank down. Titles, ranks and prizes belong together by index
 * and need the same length. The id also names the picture, title_30005 for the first.
 */
const titles = [
  [30_005, '暗域征服者', 6],
  [30_006, '暗域先锋', 5],
  [30_009, '暗域勇士', 4],
] as const;
/**
 * A single place, or the first and last place of a range joined by a comma. The titles'
 * descriptions show the comma as a dash, so '4,10' reads 4-10.
 */
const ranks = ['1', '2,3', '4,10'];
/** A day in seconds. */
const DAY = 86_400;
/**
 * Several items with amounts in one string, kept as text in abyssTaskRank, unlike the goals'
 * rewards.
 */
const prizes = ['1:500,1009:10,1014:10', '1:300,1009:6,1014:6', '1:100,1009:3,1014:3'];

/**
 * Buff ids, which also name the icons in the buff rows and in the pictures. HELP has the number of
 * the first map, but the two belong to different tables.
 */
const [SPEED, BREACH, HELP] = [3321, 1999, 2801];

/**
 * A boss needs its row in portBossReward, monster, portMonster and portGroup under one id; mapping
 * them from the same list ensures this. A monster's level is the limit of its boss. Groups come in
 * two sorts: one per layer, whose id is that of its map, and one per boss on the shared fight map.
 * The buff's rateParam of 5000 stands for the 50% in its text. Titles weaken by rank, from
 * ATT:300,HP:4000 to ATT:140,HP:2000, and last 604800 seconds.
 */
export const tables: Content['tables'] = {
  darkboss: layers.map((row, layer) => ({
    id: layer + 1,
    day: OPENING.days[layer]!,
    bosses: row.map((_boss, i) => idOf(layer, i)),
  })),
  portBossReward: bosses.map(({ row }) => row),
  monster: bosses.map(({ name, limit, res, row: { id } }) => ({
    id,
    name,
    res,
    lv: limit,
    hpShow: 5,
    type: 2,
    skill: '2013,2012,2011',
    prop: 'ATT:$504,DEF:$502,HP:$505',
  })),
  portMonster: bosses.map(({ row: { id } }) => ({ id, boss: id, count: 1, limit: 1 })),
  portGroup: [
    ...layers.map((_row, layer) => groupRow(FIRST_MAP + layer, playOf(layer), FIRST_MAP + layer)),
    ...bosses.map(({ row: { id, type } }) => groupRow(id, type, FIGHT_MAP, { portMonster: [id] })),
  ],
  map: [
    ...layers.map((_row, layer) => layerMap(layer)),
    mapRow(FIGHT_MAP, '暗域魔殿', Play.abyss, { ground: 'lair' }),
  ],
  common: [
    { id: 182, value: stories.map((_story, i) => STORY + i).join(',') },
    { id: 3304, value: layers.map((_row, layer) => FIRST_MAP + layer).join(',') },
    { id: 3305, value: OPENING.levels.join(',') },
    { id: 3320, value: String(SPEED) },
  ],
  goddessTxt: stories.map((desc, i) => ({ id: STORY + i, desc })),
  buff: [
    {
      id: SPEED,
      buffId: SPEED,
      name: '疾行',
      icon: `buffIcon_${SPEED}`,
      desc: '移动速度提升50%',
      rateParam: 5000,
    },
    {
      id: BREACH,
      buffId: BREACH,
      name: '破魔',
      icon: `buffIcon_${BREACH}`,
      desc: '魔盾已被击碎，对BOSS造成的伤害提升50%，持续至魔盾恢复',
    },
    { id: HELP, buffId: HELP, name: '协力', icon: `buffIcon_${HELP}`, desc: '勇者前来协助，伤害提升20%' },
  ],
  abyssTaskReward: goals.map((needNumber, i) => ({ id: i + 1, needNumber, reward: costs(rewards[i]) })),
  title: titles.map(([id, name, quality], i) => ({
    id,
    name,
    page: 3,
    sortId: 20 + i,
    display: 1,
    prop: `ATT:${300 - 80 * i},HP:${4000 - 1000 * i}`,
    desc: `全服讨伐结束时公会排名第${ranks[i]!.replace(',', '-')}名获得`,
    showRes: `title_${id}`,
    duration: 7 * DAY,
    quality,
  })),
  abyssTaskRank: ranks.map((rank, i) => ({ id: i + 1, rank, titleId: titles[i]![0], reward: prizes[i]! })),
  item: [
    item(1060, '暗域之证', 'rune', 3, '击败暗域Boss的证明，可在全服讨伐中提交', { access: '115' }),
    item(1061, '魔盾碎片', 'crystal', 4, '碎裂的魔盾，可在全服讨伐中提交', { access: '115' }),
    item(1062, '深渊之心', 'heart', 5, '暗域领主的心核，可在全服讨伐中提交', { access: '115' }),
  ],
  shop: [{ id: 5031, type: 5, item: '31:1', price: costs('17:300'), limit: 5, dealType: 1, sort: 31 }],
  rule: [
    {
      id: Module.abyssBoss,
      moduleId: Module.abyssBoss,
      desc: `1、每层暗域的地图上都有数名BOSS，走近即可消耗1次挑战次数发起挑战。
2、BOSS拥有<font color='#fce09d'>魔盾</font>时受到的伤害大幅降低，击碎魔盾后伤害提升。
3、最先攻击BOSS的勇者获得归属奖励，击杀时在场的其他勇者获得协助奖励。
4、可在世界频道请求协助，前来协助不消耗次数。
5、挑战次数随时间恢复，也可在公会商店购买。`,
    },
  ],
  sysMSG: [
    {
      id: AbyssNotice.help,
      type: 0,
      des: "勇者<font color='#43a4f6'>{0}</font>正在艰难的挑战暗域<font color='#43a4f6'>{1}</font>，请求勇者们协助~~！<u><a href='event:abyssHelp,{2}'>前往协助</a></u>",
    },
  ],
};

/**
 * Slots are filled by number, not by where they stand. In k_820 the hero is {2} and the boss {0},
 * whereas the sysMSG row with nearly the same sentence has the hero as {0} and the boss as {1}, so
 * arguments can't be passed from one to the other unchanged.
 */
export const texts = {
  k_210: "（魔盾恢复：<font color='#F9F900'>{0}/秒</font>）",
  k_820:
    "<font color='#ffb739' size='22'>发送以下消息到世界频道：</font>\n勇者<font color='#43a4f6'>{2}</font>正在艰难的挑战暗域<font color='#43a4f6'>{0}({1})</font>，请求勇者们协助~~！",
  k_822: '发送协助',
  k_825: '角色达到',
  k_827: '血量：',
  k_828: "复活时间：<font color='#ff0c0c'>{0}</font>",
  k_831: '<u>提醒设置</u>',
  k_1847: '需击败{0}阶领主，{1}可挑战',
  abyssBuff: '增益效果',
  abyssBossAway: '讨伐BOSS还未出现',
  abyssBossComes: "<font color='#9cf05a'>{0}</font>后讨伐BOSS降临主城",
  abyssBossDead: 'BOSS还未复活',
  abyssBossStands: "<font color='#ffb739'>讨伐BOSS已降临主城，速去挑战！</font>",
  abyssBossWaits: '刚刚离开战斗，请稍后再来挑战',
  abyssBusy: '请先退出当前战斗',
  abyssBuyInShop: "挑战次数不足，公会商店有<font color='#ffb739'>深渊挑战次数</font>出售，是否前往？",
  abyssClosed: '请先开启暗域',
  abyssCount: "挑战次数：<font color='#9cf05a'>{0}</font>",
  abyssDoubles: '剩余{0}次',
  abyssDoublesLeft: '(今日剩余{0}次双倍)',
  abyssHelpOver: '这场战斗已经结束',
  abyssLayerClosed: '{0}可进入该层',
  abyssLayerDay: '开服第{0}天',
  abyssNoChallenge: '挑战次数不足',
  abyssNoRank: '未上榜',
  abyssNothingToSubmit: '没有可提交的物资',
  abyssOwnRank: '公会排名：{0}',
  abyssOwnScore: '我的积分：{0}',
  abyssPrompt: '{0} {1}\n已复活',
  abyssRestores: "<font color='#9cf05a'>{0}</font>后恢复",
  abyssTaskEnding: '积分达到目标\n全服可领奖励\n\n结束时按公会\n排名发放称号',
  abyssTaskEnds: "讨伐剩余时间：<font color='#9cf05a'>{0}</font>",
  abyssTaskNote: '开服第{0}天结束讨伐，奖励通过邮件进行发送',
  abyssTaskOpening: '挑战暗域Boss\n收集讨伐物资\n\n提交物资增加\n个人与公会积分',
  abyssTaskStory:
    '封印松动，暗域的气息漫过了主城的城墙。\n\n女神降下神谕：收集暗域之证、魔盾碎片与深渊之心，将它们投入圣坛，便能引来藏身暗影的魔将，在阳光下将其讨伐。\n\n这不是一个人的战斗。全服勇者的每一分力量，都会让圣坛的光芒更亮一些。待光芒抵达顶点，所有人都将得到女神的馈赠。',
} as const;

/**
 * Size shared by the pictures of the three chapters.
 */
const chapter = { w: 490, h: 370 };
/**
 * Names of buff icons, layers and titles are computed from the same constants and lists as the
 * tables, so a new layer or title also gets a picture. A title's name has to equal its showRes
 * with _png added.
 */
export const pictures: Content['pictures'] = {
  btn_fun_115_png: { shows: ['moon', 'violet', 'violet'] },
  aybs_monster_left_png: { thing: 'boss', number: 905, w: 150, h: 190 },
  aybs_monster_right_png: { thing: 'boss', number: 909, w: 150, h: 190 },
  aybs_ring_png: { shows: ['rune', 'violet', 'violet'] },
  aybs_skull_png: { shows: ['skull', 'violet', 'steel'] },
  aybs_skull_lit_png: { shows: ['skull', 'red', 'ruby'] },
  aybs_txt_gate_png: { text: '暗 域 之 门' },
  aybs_btn_task_png: { shows: ['swords', 'red', 'amber'] },
  aybs_btn_story_png: { shows: ['book', 'violet', 'amber'] },
  aybs_btn_wen_png: { shows: ['question', 'violet', 'violet'] },
  [`buffIcon_${SPEED}_png`]: { shows: ['boot', 'green', 'green'] },
  [`buffIcon_${BREACH}_png`]: { shows: ['flame', 'violet', 'violet'] },
  [`buffIcon_${HELP}_png`]: { shows: ['swords', 'blue', 'azure'] },
  aybs_icn_ml_png: { shows: ['flame', 'violet', 'violet'] },
  sy_btn_yq_png: { shows: ['speaker', 'blue', 'amber'] },
  jl_icn_sb_png: { text: '双倍' },
  ...Object.fromEntries(layers.map((_row, i) => [`sy_txt_d${i + 1}c_png`, { text: `第${'一二三四'[i]}层` }])),
  qftf_title_halx_png: { text: '暗域传说' },
  qftf_bg_halx01_png: { place: 'abyss', ...chapter },
  qftf_bg_halx02_png: { place: 'throne', ...chapter },
  qftf_bg_halx03_png: { place: 'stars', ...chapter },
  syBOSS_txt_di_png: { text: '第' },
  syBOSS_txt_zhang_png: { text: '章' },
  syBOSS_txt_numbd01_png: { text: '一' },
  syBOSS_txt_numbd02_png: { text: '二' },
  syBOSS_txt_numbd03_png: { text: '三' },
  syBOSS_txt_numb01_png: { text: '封印之地' },
  syBOSS_txt_numb02_png: { text: '领主苏醒' },
  syBOSS_txt_numb03_png: { text: '破盾斩魔' },
  sy_title_bosstx_png: { text: '提醒设置' },
  qftf_title_aybs_png: { text: '全服讨伐' },
  qftf_banner_png: { motif: 'boss', w: 574, h: 170 },
  qftf_title_pmjl_png: { text: '排名奖励' },
  qftf_txt_rank1_png: { text: '第1名' },
  qftf_txt_rank2_3_png: { text: '第2-3名' },
  qftf_txt_rank4_10_png: { text: '第4-10名' },
  qftf_open_end_png: { place: 'abyss', w: 506, h: 350 },
  qftf_txt_mbjl_png: { text: '讨伐目标与奖励' },
  syBOSS_title_syzm_png: { text: '讨伐缘起' },
  ...Object.fromEntries(
    titles.map(([id, text, quality]) => [
      `title_${id}_png`,
      { thing: 'title', text, quality, w: 220, h: 66 },
    ]),
  ),
};

/**
 * The shift halves the damage from one player to the next: 2860000, 1430000, 715000, 357500. The
 * list is thus already sorted as a ranking. The second name contains a bold tag, so these samples
 * also show how a view treats markup in names.
 */
const hurt = ['永夜星河旅者', '<b>南瓜', '剑起苍澜', '月见草'].map((name, i) => ({
  playerId: i + 1,
  name,
  hurt: 2_860_000 >> i,
}));
/**
 * Messages that put a fight with boss 2812 in progress, shared by two openings. The own damage of
 * 715000 equals that of the third player. The hp of 190 is below the shieldHp of 280 that this
 * boss has in the tables; the broken scene sends 0 with state 1 instead.
 */
const fight: Scene = {
  steps: [
    { n_8014: { ranks: hurt, hurt: 715_000 } },
    { n_8013: { bossId: 2812, hp: 190, state: 0 } },
    { n_8016: { buffs: [{ actor: 1, target: 1, buffId: HELP, endTime: 0, value: 0 }] } },
    500,
  ],
};

/**
 * The bosses of the first layer in different conditions: rate falls from 10000 to 3700, status
 * runs 0, 1, 2, 0, and shieldHp starts at 0, which suits the first boss, as it has no shield.
 */
const infos = [2811, 2812, 2813, 2814].map((id, i) => ({
  id,
  cd: 0,
  rate: 10_000 - 2100 * i,
  rebirthTime: 0,
  status: i % 3,
  shieldHp: 90 * i,
}));
/**
 * The whole message for a player with layer 0, used before the map opens in its closed state.
 */
const closed = { restoreTime: 0, goodCount: 0, abyssCount: 2, layer: 0, infos, isClickOpen: 0 };

/**
 * The dead scene takes the first sample and overrides its id with 2831, the first boss of the
 * third layer. Its rebirth time is computed when the module loads, 500 seconds ahead, so the
 * countdown has run out if the view is opened later than that.
 */
export const openings: Content['openings'] = {
  AybssTipView: [2814],
  AbyssWorldMapView: { before: { n_8010: { layer: 1 } } },
  'AbyssBossMapView dead': {
    steps: [
      {
        n_8006: { infos: { ...infos[0]!, id: 2831, status: 2, rate: 0, rebirthTime: Date.now() + 500_000 } },
      },
    ],
  },
  'AbyssBossMapView closed': { before: { n_8002: closed } },
  AbyssBossView: [{ bossId: 0, assist: 0, hurt: 128_000, high: hurt[0] }],
  'AbyssBossView shield': fight,
  'AbyssBossView broken': { steps: [{ n_8013: { bossId: 2812, hp: 0, state: 1 } }, 2000, 'imgBuff'] },
  AbyssBossRewardView: [2814],
  AbyssBossHurtView: fight,
};
