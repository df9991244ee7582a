import { costs, type CostSource } from '#core/items/costs';
import { Module } from '#core/jumps/modules';
import { Play } from '#core/play/playTypes';
import { MERITS } from '#module/nobility/tables';
import { welfType } from '#module/welfare/tables';
import { TICKET_PLACES } from '../host/content/festivalBoss.ts';
import { TOKEN } from '../host/content/guildPlays.ts';
import { JIGSAW_WAYS } from '../host/content/jigsaw.ts';

// Finds, from the tables alone, what a player can earn without paying and what he can use it for.

type Row = Readonly<Record<string, unknown>> & { readonly id: number };
type Tables = Readonly<Record<string, readonly Row[] | undefined>>;

/** Something that a player does in one of the modules: he uses up some items and gets others. */
interface Exchange {
  readonly modules: readonly number[];
  readonly takes: readonly number[];
  readonly gives: readonly number[];
}

const DIAMONDS = 1;
/** The quality of red equipment. */
const RED = 6;

const modulesOfBosses: Readonly<Record<number, readonly number[]>> = {
  [Play.personalBoss]: [Module.personalBoss],
  [Play.storyBoss]: [Module.worldBoss],
  [Play.worldBoss]: [Module.worldBoss],
  [Play.crossWorldBoss]: [Module.worldBoss],
  [Play.teamBoss]: [Module.worldBoss],
  [Play.abyss]: [Module.abyssBoss],
  [Play.crossAbyss]: [Module.abyssBoss],
  [Play.crossBattlefield]: [Module.crossBoss],
  [Play.crossSingleBoss]: [Module.crossBoss, Module.crossSingleBoss],
};

/** The page of each of the two pools of summons. */
const poolModules = (pool: unknown): readonly number[] => [pool === 1 ? Module.commonSummon : Module.summon];
const modulesOfWelfare: Readonly<Record<number, number>> = {
  [welfType.WelfDaily]: Module.welfare,
  [welfType.WelfDailyBox]: Module.welfare,
  [welfType.Online]: Module.onlineGift,
  [welfType.LoginDay]: Module.loginDays,
  [welfType.WeekDay]: Module.activities,
};

interface Rewarding {
  /** The modules of the play, the column with the module's id, or a function of the row. */
  readonly at: readonly number[] | string | ((row: Row) => readonly number[]);
  readonly gives: readonly string[];
  readonly takes?: readonly string[];
}
const at = (module: number | readonly number[], ...gives: string[]): Rewarding => ({
  at: typeof module === 'number' ? [module] : module,
  gives,
});

/**
 * Tables of plays that everybody can enter every day. Rewards of festivals, paid offers and channels don't count,
 * because no player should have to wait or pay for something that the game asks for.
 */
const plays: Readonly<Record<string, Rewarding>> = {
  abyssTaskRank: at(Module.abyssTask, 'reward'),
  abyssTaskReward: at(Module.abyssTask, 'reward'),
  active: at(Module.achievement, 'reward'),
  activeLevel: at(Module.achievement, 'reward'),
  banquetLevel: at(Module.garden, 'reward'),
  battlefieldGrade: at(Module.militaryGrade, 'reward'),
  battlefieldRank: at(Module.crossBoss, 'reward'),
  battlefieldTask: at(Module.crossBoss, 'reward'),
  boatReward: at(Module.treasureBay, 'reward', 'ownReward'),
  boatTask: at(Module.treasureBay, 'reward'),
  bountyBoss: at(Module.bounty, 'reward', 'helpReward'),
  bountyRank: at(Module.bounty, 'reward'),
  braveTrial: at(Module.goddessTrial, 'freeReward', 'breakReward'),
  chapter: at([Module.stage, Module.pictureScroll], 'reward'),
  cityBoss: at(Module.cityBoss, 'reward'),
  cityReward: at(Module.cityBoss, 'reward'),
  compose: { at: [Module.compose], takes: ['compose'], gives: ['id'] },
  dailyBox: at(Module.daily, 'reward'),
  dailyTask: at(Module.daily, 'reward'),
  deedBook: at(Module.deedBook, 'reward'),
  divineRaceReward: at(Module.guildActivities, 'reward'),
  dragonGame: at(Module.escort, 'reward', 'lootReward'),
  eternalGoal: at(Module.eternalBattle, 'reward'),
  eternalRank: at(Module.eternalBattle, 'reward'),
  goddessCombine: {
    at: [Module.blueprintCompose, Module.materialCompose],
    takes: ['combine'],
    gives: ['itemId'],
  },
  goddessEquip: { at: [Module.casting], takes: ['zblueprint', 'zformula'], gives: ['id'] },
  goddessLottery: {
    at: ({ id }) => poolModules(id),
    takes: ['costItem'],
    gives: ['reward', 'extra'],
  },
  goddessRank: at(Module.goddessGuard, 'reward'),
  goddessRate: { at: ({ type }) => poolModules(type), gives: ['reward'] },
  goddessReward: at(Module.goddessGuard, 'reward'),
  goddessStory: at(Module.goddessStory, 'reward'),
  goddessTravel: at(Module.goddessTravel, 'money', 'reward', 'rare'),
  godnessMazeRank: at(Module.godMaze, 'reward'),
  godnessMazeGoods: { at: [Module.godMaze], takes: ['cost'], gives: ['item'] },
  godSacShop: { at: [Module.holyLand], takes: ['price'], gives: ['reward'] },
  growUpReward: at(Module.growthGoals, 'reward'),
  growUpTask: at(Module.growthGoals, 'reward'),
  guildBossGoal: at(Module.guildBoss, 'reward'),
  guildBossRank: at(Module.guildBoss, 'reward'),
  guildBossTreasure: at(Module.guildBoss, 'rewardCtp'),
  guildChallengeGift: at(Module.guildTrial, 'reward'),
  guildInvade: at(Module.guildActivities, 'reward'),
  guildQuest: at(Module.guildTasks, 'reward'),
  guildQuestBox: at(Module.guildTasks, 'reward'),
  guildTask: at([Module.guild, Module.guildActivities], 'reward'),
  jigsaw: at(Module.chronicle, 'portReward'),
  leagueRankReward: at(Module.league, 'reward'),
  leagueShop: { at: [Module.league], takes: ['cost'], gives: ['reward'] },
  lottery: {
    at: ({ type }) => (type === 108 ? [Module.runeTower] : [Module.treasureHunt]),
    gives: ['itemId'],
  },
  manorbuild: at(Module.manor, 'reward'),
  marriageFlower: at(Module.garden, 'reward1', 'reward2'),
  marriageHomeAchievement: at(Module.house, 'reward'),
  marriageHomeTask: at([Module.house, Module.garden, Module.houseBoss], 'reward'),
  marriagerlReward: at(Module.coupleDungeon, 'reward'),
  mazeBox: at(Module.maze, 'rewardPool'),
  mazeFloor: at(Module.maze, 'reward'),
  meetRank: at(Module.encounter, 'reward'),
  moduleGift: at(Module.unlockGifts, 'reward'),
  petAwaken: { at: [Module.pet], takes: ['id'], gives: ['pets'] },
  petMaster: at(Module.pet, 'reward'),
  petPlay: at(Module.petIsland, 'reward1', 'reward2'),
  portBossReward: { at: ({ type }) => modulesOfBosses[Number(type)]!, gives: ['reward', 'ownerReward'] },
  portChapter: at(Module.stage, 'reward'),
  portDungeonType: { at: ({ moduleId }) => [60, Number(moduleId)], gives: ['reward'] },
  portPassReward: at(Module.stage, 'rwds'),
  portTower: at(Module.runeTower, 'reward', 'dailyReward'),
  revengeKind: at(Module.revenge, 'reward'),
  sevenGoals: at(Module.sevenDay, 'reward'),
  sevenGoalsRwd: at(Module.sevenDay, 'reward'),
  starBox: at(Module.holyLand, 'Reward'),
  taskFunction: { at: 'module', gives: ['reward'] },
  tarotReward: at(Module.tarotRealm, 'reward'),
  task: at(Module.stage, 'reward'),
  teacherRateReward: at(Module.teacher, 'reward'),
  teacherTask: at(Module.teacher, 'reward'),
  teamBoss: at(Module.crossTeamBoss, 'reward', 'killReward'),
  teamFbLayer: at(Module.teamDungeon, 'reward', 'extraReward'),
  tokenZodiac: at(Module.holyLand, 'reward'),
  unlockGift: at(Module.unlockGifts, 'reward'),
  welfare: { at: ({ type }) => [modulesOfWelfare[Number(type)]!], gives: ['reward'] },
  welfarePreview: at(Module.welfare, 'reward'),
  wholeTest: at(Module.preBoss, 'npcReward'),
  worldRankReward: at(Module.crossLadder, 'bonus'),
  worldShop: { at: [Module.crossShop], takes: ['price'], gives: ['item'] },
  zodiac: at(Module.holyLand, 'rewardShow', 'randomShow'),
};

/** Collections of which a player wears or keeps pieces, with the columns that distinguish the kinds of pieces. */
const collections: Readonly<Record<string, readonly string[]>> = {
  cardChip: ['id'],
  equipHunting: ['stage', 'pos'],
  equipHuntingInscription: ['type1'],
  gemStone: ['id'],
  goddessEquip: ['quality', 'pos'],
  goddessJewelry: ['set', 'pos'],
  goddessTarot: ['pos', 'type'],
  petEquip: ['pos'],
  rune: ['type'],
  thunderEquip: ['type', 'part'],
};
/** Tables with prices of festivals and paid offers, or with prices in things that only those give. */
const PAID =
  /^(LimitSummon|limitSummon|feedbackShop|reachGift|rechargeGift|sevenGoalsShop|token|honour|vipGift|speedTurn|goddessEntrance|title|rechargeVouchers)/;
const COST = /^(cost(?!2)\w*|upCost|starCost|strengthenCost|resetCost|itemCost|worth|zblueprint|zformula)$/;

/** In most columns a plain number is a count. Only in these columns it is an item's id. */
const idsIn = (value: unknown, column = ''): number[] =>
  typeof value === 'number' && !/^(id|itemId|refreshItem)$/.test(column)
    ? []
    : costs(value as CostSource).flatMap(({ key }) => (Number(key) > 0 ? [Number(key)] : []));
const idsAt = (row: Row, columns: readonly string[] = []): number[] =>
  columns.flatMap((column) => idsIn(row[column], column));

/** Rows of the table `common` that contain a price, or a list of items that can be used for something. */
const PRICES = new Set([144, 201, 1005, 1701, 2202, 2203, 5036, 6132, 6168, 32_008, 80_001, 80_002]);

/**
 * Currencies and items that no table lists as a reward, because a play's rules give them, with the modules of that
 * play.
 */
const GIVEN_BY_RULES: Readonly<Record<number, readonly number[]>> = {
  2: [Module.prayer],
  3: [Module.stage],
  5: [Module.arena],
  12: [Module.achievement],
  17: [Module.guild],
  20: [Module.holyLand],
  /** The guild's own funds. */
  23: [Module.guild],
  27: [Module.treasureHunt],
  /** Entries that refill by themselves, and points that are counted for a season. */
  31: [Module.abyssBoss],
  49: [Module.crossBoss],
  50: [Module.crossBoss],
  53: [Module.crossBoss],
  33: [Module.bounty],
  42: [Module.crossLadder],
  62: [Module.rebirth],
  74: [Module.guildTasks],
  87: [Module.league],
  88: [Module.godMaze],
  /** The revenge potion. */
  1025: [Module.revenge],
  /** Items that members of a server collect for its tasks. */
  1060: [Module.abyssTask],
  1061: [Module.abyssTask],
  1062: [Module.abyssTask],
  1230: [Module.preBoss],
  /** Tea for the housekeeper. */
  1212: [Module.house],
  3362: [Module.rebirth],
  /** The egg that unlocks pets, and the shells for the shop of their island. */
  17_000: [Module.pet],
  17_010: [Module.petIsland],
};
/**
 * Items that festivals and paid offers give by their rules. They don't count as a way to earn something that the game
 * asks for.
 */
const GIVEN_AT_TIMES: Readonly<Record<number, readonly number[]>> = {
  16: [Module.speedTurn],
  58: [Module.feedback],
  89: [Module.goddessTravel],
  1038: [Module.limitedSummonPacks, Module.limitedTrial],
  1039: [Module.itemShop],
  1225: [Module.coupleGifts],
  1601: [Module.speedTurnPrivilege],
  1602: [Module.speedTurnPrivilege],
  1603: [Module.speedTurnPrivilege],
  3365: [Module.limitedSummon, Module.limitedSummonDrops],
  14_263: JIGSAW_WAYS,
  16_001: [Module.scoreShop],
  20_801: TICKET_PLACES,
  20_802: [Module.festivalBoss],
  27_011: [Module.maze],
  27_012: [Module.maze],
};
/**
 * Tables whose rows are useful by themselves, since a player can wear, serve, raise or smelt them, with the column that
 * has the item's id.
 */
const USEFUL: Readonly<Record<string, string>> = {
  dish: 'id',
  equip: 'id',
  goddessMaterial: 'id',
  pet: 'itemId',
  recycleItem: 'id',
  shopType: 'refreshItem',
  shopVolume: 'id',
};

const shops = (tables: Tables): Exchange[] =>
  (tables['shop'] ?? []).map((row) => {
    const shop = tables['shopType']?.find(({ id }) => id === row['type']);
    return {
      modules: [Number(shop?.['moduleId'])],
      takes: idsAt(row, ['price']),
      gives: idsAt(row, ['item']),
    };
  });

/** Opening a box, or turning one material into another. */
const uses = (tables: Tables): Exchange[] =>
  (tables['item'] ?? []).flatMap(({ id, useType }) => {
    const use = tables['useItem']?.find((row) => row.id === useType);
    return use ? { modules: [Module.bag], takes: [id], gives: idsAt(use, ['getParam', 'getParam2']) } : [];
  });

const exchangesOf = (tables: Tables): Exchange[] =>
  [
    ...Object.entries(plays).flatMap(([table, { at: module, gives, takes }]) =>
      (tables[table] ?? []).map((row) => ({
        modules:
          typeof module === 'string'
            ? [Number(row[module])]
            : typeof module === 'function'
              ? module(row)
              : module,
        takes: idsAt(row, takes),
        gives: idsAt(row, gives),
      })),
    ),
    ...shops(tables),
    ...uses(tables),
    ...Object.entries(GIVEN_BY_RULES).map(([id, modules]) => ({ modules, takes: [], gives: [Number(id)] })),
  ].filter(({ takes }) => !takes.includes(DIAMONDS));

/** The items that the game asks for, by the place that asks. Of a collection, one piece of each kind is enough. */
function needsOf(tables: Tables, isPaid: (table: string) => boolean): Map<string, Set<number>> {
  const items = new Set(tables['item']?.map(({ id }) => id));
  const needs = new Map<string, Set<number>>();
  const add = (place: string, id: number) => needs.set(place, (needs.get(place) ?? new Set()).add(id));
  for (const [table, rows = []] of Object.entries(tables)) {
    if (isPaid(table)) continue;
    const kinds = collections[table];
    for (const row of rows) {
      if (kinds) add(`${table} ${kinds.map((column) => row[column]).join('-')}`, row.id);
      for (const column of Object.keys(row).filter((one) => COST.test(one)))
        for (const id of idsAt(row, [column])) add(`${table}.${column}, ${id}`, id);
    }
  }
  // A red piece can be forged once the player has found one for the same part.
  for (const part of tables['redEquipPart'] ?? [])
    for (const piece of part['level'] ? (tables['equip'] ?? []) : [])
      if (piece['pos'] === part.id && piece['quality'] === RED) add(`redEquipPart ${part.id}`, piece.id);
  for (const row of tables['common'] ?? [])
    if (PRICES.has(row.id))
      for (const id of idsAt(row, ['value'])) if (items.has(id)) add(`common ${row.id}, ${id}`, id);
  return needs;
}

/**
 * The items that a new player can earn, with the modules where he gets them. An exchange counts as soon as everything
 * that it uses up can be earned.
 */
function earnedBy(exchanges: readonly Exchange[]): Map<number, Set<number>> {
  const earned = new Map<number, Set<number>>();
  let open = exchanges;
  for (let before = -1; before !== open.length;) {
    before = open.length;
    const done = open.filter(({ takes }) => takes.every((id) => earned.has(id)));
    open = open.filter((exchange) => !done.includes(exchange));
    for (const { modules, takes, gives } of done) {
      // What comes out of a box also counts as earned where the player gets the box.
      const ofBoxes = modules.includes(Module.bag) ? takes.flatMap((id) => [...(earned.get(id) ?? [])]) : [];
      for (const id of gives) earned.set(id, new Set([...(earned.get(id) ?? []), ...modules, ...ofBoxes]));
    }
  }
  return earned;
}

/** Costs without a source, rewards without a use, and links to places that don't have the thing. */
export function findGoodsFaults(tables: Tables): Record<string, string[]> {
  const exchanges = exchangesOf(tables);
  const earned = earnedBy(exchanges);
  const privileges = new Set((tables['privilege'] ?? []).flatMap((row) => idsAt(row, ['reward'])));
  const needs = needsOf(tables, (table) => PAID.test(table));
  const names = new Map(
    ['item', ...Object.keys(USEFUL), ...Object.keys(collections)].flatMap((table) =>
      (tables[table] ?? []).map(({ id, name }) => [id, name] as const),
    ),
  );
  const used = new Set([
    // Paid offers are a use for an item, too.
    ...[...needsOf(tables, () => false).values()].flatMap((ids) => [...ids]),
    ...exchanges.flatMap(({ takes }) => takes),
    ...Object.keys(GIVEN_BY_RULES).map(Number),
    MERITS,
    TOKEN,
    ...Object.entries(USEFUL).flatMap(([table, column]) =>
      (tables[table] ?? []).flatMap((row) => idsAt(row, [column])),
    ),
  ]);
  const given = new Set(exchanges.flatMap(({ gives }) => gives));
  return {
    'costs that nobody can earn': [...needs].flatMap(([place, ids]) => {
      const [first = 0] = ids;
      return [...ids].some((id) => earned.has(id) || privileges.has(id))
        ? []
        : `${place}  ${names.get(first) ?? ''}`;
    }),
    'rewards without a use': [...given]
      .filter((id) => !used.has(id))
      .map((id) => `${id}  ${names.get(id) ?? ''}`),
    'items whose links lead elsewhere': (tables['item'] ?? []).flatMap(({ id, name, access }) => {
      const modules = [...(earned.get(id) ?? []), ...(GIVEN_AT_TIMES[id] ?? [])];
      const wrong = String(access ?? '')
        .split(',')
        .filter((link) => link && !modules.includes(Number(link)));
      return wrong.length ? `${id}  ${String(name)}: ${wrong.join()} in place of ${modules.join()}` : [];
    }),
  };
}
