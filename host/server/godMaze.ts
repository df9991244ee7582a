/*
 * Leads a player through a maze of events, floor by floor, with its fights, shops, healing and
 * ranking. Progress sits in one State object, which stateOf fetches and the message handlers
 * change in place. A handler for an event asks reachable whether the step is allowed, applies the
 * effect and ends with moveTo, which marks the place, informs the client and pays the exploring
 * coins. Fights take longer: fight starts a report, its result writes back the hit points, and
 * endFight moves the player on after a win. An open choice of talents blocks the next step until
 * c_11012 settles it.
 */
import type {
  GodMazeChoice,
  GodMazeEvent,
  GodMazeGoddess,
  GodMazeHp,
  GodMazePlace,
  GodMazeRankInfo,
} from '#protocol/godMaze';
import type { BattleReport } from '#protocol/battle';
import { costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import {
  FREE_REVIVALS,
  FULL,
  GOD_MAZE,
  GODDESS_MAZE,
  MazeCoin,
  MazeCommon,
  MazeStatus,
  MazeType,
  TEAM_PLACES,
  TEAMS,
} from '#module/godMaze/tables';
import { addPromotion } from '../activity/plans.ts';
import { rechargeTiers } from '../activity/rules.ts';
import { addRules, runsOf } from '../activity/Run.ts';
import { GODDESS_UNIT } from '../content/goddess.ts';
import {
  armOf,
  CARD_TALENT,
  cellId,
  ENTRANCE,
  FLOORS,
  foesOf,
  GOODS,
  MAZE_MAP,
  talentEffects,
} from '../content/godMaze.ts';
import type { Player } from '../Player.ts';
import type { Combatant, Strength } from '../scene/combatants.ts';
import { monsterOf } from '../scene/opponents.ts';
import { endReport, skipsOf, startReport } from '../scene/reportPlays.ts';
import type { ServerModule } from '../Server.ts';
import { attributesIn, worked } from '../world/formulas.ts';
import { everyone, playerOf } from '../world/people.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { countOf, grant, spend, stock } from './bag.ts';
import { goddessesOf } from './goddess.ts';
import { attributesOf } from './player.ts';

// Registered when the module loads. The five payment steps take their ids, 1_580_101 to 1_580_105,
// from their position in the list, so a step inserted in the middle would renumber those behind
// it.
addPromotion(
  {
    id: 15_801,
    activityType: GODDESS_MAZE,
    moduleId: GOD_MAZE,
    activityName: '女神迷宫',
    desc: '派出女神，逐层探索迷宫',
    icon: 'btn_fun_158',
    sortId: 1,
    startDay: 10,
    duration: 7,
  },
  {
    activityDiamonds: [
      [30, '1014:30,88:50'],
      [98, '1014:60,1006:20'],
      [198, '1014:100,3353:5'],
      [328, '3354:5,88:200'],
      [648, '3310:1,1014:200'],
    ].map(([diamondNumber, reward], i) => ({
      id: 1_580_101 + i,
      diamondNumber: Number(diamondNumber),
      reward: String(reward),
    })),
  },
);
addRules(GODDESS_MAZE, rechargeTiers);

const cells = rowsById('godnessMazeMap2');
const goods = rowsById('godnessMazeGoods');
const circleRows = rowsById('godnessMazeCircle');
const [card] = rowsOf('godnessMazeCard');
const waves = rowsById('portMonster');
const monsters = rowsById('monster');
const goddessRows = rowsOf('goddess');
const shopRows = rowsById('shop');
/**
 * The id must exist in the table, for a missing row throws here instead of giving an empty text.
 */
const text = (id: number): string => rowsById('common').get(id)!.value;

/**
 * Both teams lie in one flat array: team t takes TEAM_PLACES entries from index t * TEAM_PLACES,
 * and fight cuts them apart again in the same way.
 */
const PLACES = TEAM_PLACES * TEAMS;
/** Ids of goddesses in the maze: the player's own, and those who have joined. */
const [OWN, JOINED] = [6_000_000, 6_100_000];
/**
 * HEALTHY serves as the base of percentages in moveTo, as the factor from percent to hit point
 * scale in fight, and as the step of the spring's random amount.
 */
const [CHOICES, HEALTHY] = [3, 100];
const FIGHTS: readonly number[] = [
  MazeType.monster,
  MazeType.pack,
  MazeType.boss,
  MazeType.goddess,
  MazeType.ambush,
];
/** How many stand there. */
const PACKS: Readonly<Record<number, number>> = {
  [MazeType.monster]: 2,
  [MazeType.pack]: 3,
  [MazeType.ambush]: 3,
};
/**
 * Written as key:count for costs to parse. The turn of an event, modulo the length of this list,
 * picks the entry.
 */
const ITEMS = ['1014:20', '1003:50', '1007:5', '1006:8', '2:50000'];

interface State {
  /**
   * Where the player stands. Its status decides whether he may go on, and its talents are the ones
   * on offer while a choice is open.
   */
  now: GodMazePlace;
  events: Map<number, GodMazeEvent>;
  /** By the goddess's id; whole where there is none. */
  hp: Map<number, number>;
  /** What enemies have left who have beaten the player. */
  wounds: Map<number, number>;
  /**
   * Plain ids of the goddess table, without the JOINED offset that rosterOf adds.
   */
  joined: number[];
  equips: number[];
  /**
   * From talent id to level. Taking a talent again raises its level by one.
   */
  talents: Map<number, number>;
  /**
   * Counts paid revivals since the last new day or new maze, and is also the index of the next
   * price.
   */
  revivals: number;
  /**
   * Holds PLACES roster ids, with 0 for an empty place.
   */
  team: number[];
  /**
   * Floors of the mazes already finished. It makes enemies stronger and varies what the events
   * offer.
   */
  passed: number;
  /**
   * Ids of bought cards; one entry is enough to switch on the card's attributes.
   */
  readonly privilege: number[];
  readonly circles: Map<number, number>;
  readonly reminders: Set<number>;
}

/** Three that follow one another, beginning elsewhere at each event. */
const threeOf = (count: number, turn: number): number[] =>
  Array.from({ length: CHOICES }, (_, i) => ((turn * CHOICES + i * 2) % count) + 1);

/**
 * A choice is either a talent or an item: talentId 0 marks an item, and c_11007 relies on that to
 * tell them apart. A treasure offers an arm in place of the second talent. Since threeOf gives
 * numbers from 1 up to its count, passing CARD_TALENT - 1 keeps CARD_TALENT itself out of the
 * offer.
 */
function choicesOf(type: number, turn: number): GodMazeChoice[] {
  const talents = threeOf(CARD_TALENT - 1, turn).map((talentId) => ({ talentId, id: 0, count: 0 }));
  const [item] = costs(ITEMS[turn % ITEMS.length]);
  const goods = { talentId: 0, id: item!.key, count: item!.value };
  const arm = { talentId: 0, id: armOf((turn % goddessRows.length) + 1), count: 1 };
  return type === MazeType.treasure ? [talents[0]!, arm, goods] : [talents[0]!, talents[1]!, goods];
}

function eventOf(player: Player, type: number, floor: number, i: number, passed: number): GodMazeEvent {
  // A number that differs between neighbouring events and shifts with the finished floors. On
  // floor 2 the event with index 1 gets 2 * 3 + 1 = 7 in the first maze.
  const turn = floor * CHOICES + i + passed;
  const isStranger = ({ id }: { id: number }): boolean => !goddessesOf(player).has(id);
  // Goddesses the player lacks come first and his own fill up the rest, so an invitation still has
  // three guests when he owns nearly everybody.
  const strangers = [...goddessRows.filter(isStranger), ...goddessRows.filter((row) => !isStranger(row))];
  // Floors above 6 take the second three of the list, so the goddess table needs at least six
  // rows.
  const guests = Array.from({ length: CHOICES }, (_, at) => strangers[at + (floor > 6 ? CHOICES : 0)]!.id);
  // The meaning of these ids depends on the type: goods in a shop, goddess ids for an invitation,
  // the one rival in a goddess fight, and an empty list elsewhere.
  const configId =
    type === MazeType.shop
      ? threeOf(GOODS, turn)
      : type === MazeType.invitation
        ? guests
        : type === MazeType.goddess
          ? [(turn % goddessRows.length) + 1]
          : [];
  const isChest = type === MazeType.chest || type === MazeType.treasure;
  // A rival goddess is found through configId, so her event carries no monster id although it is a
  // fight.
  const isFight = FIGHTS.includes(type) && type !== MazeType.goddess;
  return {
    eventId: cellId(floor, i),
    type,
    configId,
    monster: isFight ? foesOf(type, turn) : 0,
    move: 0,
    status: MazeStatus.open,
    talents: [],
    rewards: isChest ? choicesOf(type, turn) : null,
  };
}

/** A new maze; the circles, the card and the reminders stay. */
function newMaze(player: Player, passed: number) {
  // The index in FLOORS begins at 0 while floors are counted from 1, hence floor + 1. The cell ids
  // don't depend on passed, so a later maze uses the same map.
  const events = FLOORS.flatMap((types, floor) =>
    types.map((type, i) => eventOf(player, type, floor + 1, i, passed)),
  );
  // The containers are new, so nothing from the last maze is shared. The player begins on the
  // entrance with status done, which lets him take a first step at once.
  return {
    now: { eventId: ENTRANCE, status: MazeStatus.done, talents: [] as number[] },
    events: new Map(events.map((event) => [event.eventId, event])),
    hp: new Map<number, number>(),
    wounds: new Map<number, number>(),
    joined: [] as number[],
    equips: [] as number[],
    talents: new Map<number, number>(),
    revivals: 0,
    passed,
  };
}

const stateOf = (player: Player): State =>
  player.part('godMaze', (late) => {
    // A late player starts as if one maze, FLOORS.length floors, were already behind him.
    const state: State = {
      ...newMaze(player, late ? FLOORS.length : 0),
      team: Array<number>(PLACES).fill(0),
      privilege: [],
      circles: new Map(),
      reminders: new Set(),
    };
    stock(player, late ? '59:320,88:400' : '88:60');
    // The state is handed over as an argument because the part is still being built at this point;
    // advance must not fetch it through stateOf.
    if (late) advance(player, state);
    return state;
  });

/** The late player is on his way through his second maze: a talent waits for him, one goddess is hurt and another has fallen. */
function advance(player: Player, state: State): void {
  // Strongest first, so that the team, the arm and the wounds below fall on the goddesses he is
  // most likely to use.
  const own = [...goddessesOf(player).keys()].sort((a, b) => powerOf(player, b) - powerOf(player, a));
  state.team = Array.from({ length: PLACES }, (_, i) => (own[i] ? OWN + own[i] : 0));
  // The cells he has come through, as floor and index; the last one is where he now stands.
  for (const [floor, i] of [
    [1, 0],
    [2, 1],
    [3, 0],
  ] as const) {
    const event = state.events.get(cellId(floor, i))!;
    event.move = 1;
    event.status = MazeStatus.done;
  }
  // With the status talent, reachable refuses further steps until one of these three has been
  // chosen.
  state.now = { eventId: cellId(3, 0), status: MazeStatus.talent, talents: [2, 4, 9] };
  state.talents = new Map([
    [1, 2],
    [5, 1],
    [7, 1],
  ]);
  state.equips = [armOf(own[0] ?? 1)];
  // The second goddess is hurt and the sixth has fallen. A stored 0 differs from a missing entry,
  // which counts as FULL.
  state.hp.set(state.team[1]!, 6400).set(state.team[5]!, 0);
  state.circles.set(1, 2);
  state.reminders.add(13_001);
}

// ---- goddesses ----

const isJoined = (id: number): boolean => id >= JOINED;
/**
 * The inverse of the offsets: 6_100_007 and 6_000_007 both give 7. A goddess can therefore be in
 * the roster twice, once as the player's own and once as a guest, with separate hit points.
 */
const configOf = (id: number): number => id - (isJoined(id) ? JOINED : OWN);
/**
 * The list of ids a player may use, rebuilt at each call. c_11051 checks the team against it and
 * the spring heals everybody on it.
 */
function rosterOf(player: Player): GodMazeGoddess[] {
  const own = [...goddessesOf(player).keys()].map((configId) => ({ id: OWN + configId, configId, type: 0 }));
  const joined = stateOf(player).joined.map((configId) => ({ id: JOINED + configId, configId, type: 1 }));
  return [...own, ...joined];
}
const hpOf = ({ hp }: State, id: number): number => hp.get(id) ?? FULL;
const hpsOf = (player: Player): GodMazeHp[] =>
  rosterOf(player).map(({ id }) => ({ id, scale: hpOf(stateOf(player), id) }));

/**
 * Counts a goddess he doesn't own, or one without info, as 0, so the sorting in advance has a
 * number to compare.
 */
const powerOf = (player: Player, configId: number): number =>
  Number(goddessesOf(player).get(configId)?.info?.power ?? 0);

const numbersOf = (constant: number): number[] => text(constant).split(',').map(Number);
/**
 * The order of the numbers inside the per-attack, per-level and per-star constants. Rearranging it
 * would give hit points the factor of another attribute.
 */
const KEYS = ['hp', 'att', 'def'] as const;
/** By attack, level and star, as the client shows her; one who has joined, or a rival, has level and star of the maze. */
function baseOf(player: Player, configId: number, isOwn: boolean): Strength {
  const row = goddessRows.find(({ id }) => id === configId)!;
  // The constant lists the star first and then the level.
  const [star = 0, level = 0] = numbersOf(MazeCommon.joined);
  // Stays undefined for guests and rivals, which makes the lines below fall back on the maze's
  // star and level and count no attack of her own.
  const own = isOwn ? goddessesOf(player).get(configId) : undefined;
  // A percentage of the player's own attack: with 5000 attack and a share of 20 she inherits 1000.
  const inherited = Math.floor((Number(attributesOf(player).att) * row.getCharaterProp) / 100);
  const attack = Number(own?.info?.godAtt ?? 0) + inherited;
  const nature = attributesIn(worked(monsters.get(row.mirrorId!)!.prop));
  const [perAttack, perLevel, perStar] = [MazeCommon.perAttack, MazeCommon.perLevel, MazeCommon.perStar].map(
    numbersOf,
  );
  // Growth is rounded up before her fixed part is added. With attack 1000 at 2, level 10 at 30 and
  // star 3 at 100, growth is 2000 + 300 + 300 = 2600.
  const of = (key: keyof Strength): number => {
    const i = KEYS.indexOf(key);
    const grown =
      attack * perAttack![i]! + (own?.level ?? level) * perLevel![i]! + (own?.star ?? star) * perStar![i]!;
    return Math.ceil(grown) + Number(nature[key] ?? 0);
  };
  return { att: of('att'), def: of('def'), hp: of('hp') };
}

/** What talents, circles, arms and the card make of her. */
function strengthIn(player: Player, id: number): Strength {
  const state = stateOf(player);
  const configId = configOf(id);
  const base = baseOf(player, configId, !isJoined(id));
  const { godType } = goddessRows.find((row) => row.id === configId)!;
  // Her arm counts only for the goddess it belongs to, while the card's attributes go to everyone
  // in the roster.
  const gear = [
    ...(state.equips.includes(armOf(configId))
      ? costs(rowsById('godnessMazeArms').get(armOf(configId))!.port)
      : []),
    ...(state.privilege.length ? costs(card!.portReward) : []),
  ] as { key: number | string; value: number }[];
  const of = (name: keyof Strength): number => {
    // Bonuses add up and don't multiply one another: a talent of 10 at level 2 and another of 6 at
    // level 1 make 126 percent.
    let percent = 100;
    for (const [talent, level] of state.talents) {
      const { effect, part } = talentEffects.get(talent)!;
      // A talent without a part helps everyone; with one, it helps goddesses of that godType.
      if (!part || part === godType) percent += (effect[name] ?? 0) * level;
    }
    // Circle values are hundredths of a percent: 200 at level 3 adds 6.
    for (const [circle, level] of state.circles) {
      const [prop] = worked(circleRows.get(circle)!.prop);
      if (String(prop!.key).toLowerCase() === name) percent += (prop!.value * level) / 100;
    }
    const flat = gear.find(({ key }) => String(key).toLowerCase() === name)?.value ?? 0;
    // Gear is added after the percentage and isn't raised by it: 1000 at 126 percent with 50 from
    // gear gives 1310.
    return Math.round((base[name] * percent) / 100 + flat);
  };
  return { att: of('att'), def: of('def'), hp: of('hp') };
}
function fighterOf(player: Player, id: number): Combatant {
  const rowId = GODDESS_UNIT + configOf(id);
  const { name, skills } = monsterOf(rowId, 1);
  const strength = strengthIn(player, id);
  // The stored scale becomes hit points for the fight. At least 1 is kept, since rounding could
  // otherwise send a living goddess in with 0. Her roster id goes along as unitId, by which the
  // result finds her again.
  const left = Math.max(1, Math.round((strength.hp * hpOf(stateOf(player), id)) / FULL));
  return { name, skills, ...strength, gap: 1300, rowId, unitId: id, left };
}

// ---- the way ----

const followers = (eventId: number): number[] =>
  (cells.get(eventId)?.follow ?? '').split(',').filter(Boolean).map(Number);

/** An event that the player can enter now. */
function reachable(player: Player, eventId: number, ...types: number[]): GodMazeEvent | undefined {
  const { now, events } = stateOf(player);
  const event = events.get(eventId);
  // A step needs a finished place and a direct link on the map, so cells can't be skipped and an
  // open talent choice holds the player back.
  const isNext = now.status === MazeStatus.done && followers(now.eventId).includes(eventId);
  // Checking the type keeps a message meant for one kind of event from working on another. The
  // event returned is the stored one, so changes to it last.
  return event && isNext && types.includes(event.type) ? event : undefined;
}

/**
 * Sums effect times level: 5 at level 2 and 3 at level 1 give 13, and no talents give 0.
 */
const percentOf = ({ talents }: State, name: 'heal' | 'explored'): number =>
  [...talents].reduce((sum, [id, level]) => sum + (talentEffects.get(id)!.effect[name] ?? 0) * level, 0);

/** The player stands there now, and the event is done but for a choice of talents. */
function moveTo(player: Player, event: GodMazeEvent, talents: number[] = []): void {
  const state = stateOf(player);
  const { floor } = cells.get(event.eventId)!;
  event.move = 1;
  // An event with talents on offer isn't finished yet; c_11012 sets it to done later.
  event.status = talents.length ? MazeStatus.talent : MazeStatus.done;
  state.now = { eventId: event.eventId, status: event.status, talents };
  player.send(11003, { eventInfo: event });
  player.send(11023, { nowEvent: state.now });
  // On floor 3 with a bonus of 20 percent this is 16 * 120 / 100 = 19.2, rounded to 19, and the
  // points below are 6 + 3 = 9.
  const explored = Math.round(((10 + 2 * floor) * (HEALTHY + percentOf(state, 'explored'))) / HEALTHY);
  grant(player, `${MazeCoin.explored}:${explored},${MazeCoin.points}:${6 + floor}`);
  countTask(player, GOD_MAZE);
}

/**
 * Sends the new level, not the increase, and type 1 for a single change; send uses type 0 for the
 * full list.
 */
function addTalent(player: Player, talentId: number): void {
  const { talents } = stateOf(player);
  const level = (talents.get(talentId) ?? 0) + 1;
  talents.set(talentId, level);
  player.send(11028, { talentInfo: [{ talentId, level }], type: 1 });
}
/**
 * Raises the hurt and leaves the fallen alone, who need a revival. Returns just those who changed,
 * as the client is told them: 6400 with a share of 1500 becomes 7900, with FULL as the limit.
 */
function heal(player: Player, ids: readonly number[], share: number): GodMazeHp[] {
  const { hp } = stateOf(player);
  return ids.flatMap((id) => {
    const before = hp.get(id) ?? FULL;
    if (before <= 0 || before >= FULL) return [];
    const scale = Math.min(FULL, before + share);
    hp.set(id, scale);
    return [{ id, scale }];
  });
}

// ---- fights ----

function foeOf(rowId: number, floor: number): Combatant {
  const { name, skills = '2001', prop } = monsters.get(rowId)!;
  // The attributes are formulas in which GOD_MAZE_LV stands for the floor.
  const values = worked(prop, { GOD_MAZE_LV: floor });
  // An attribute the row lacks becomes 1, so an enemy has no missing or zero hit points for that
  // reason.
  const of = (key: string): number => Math.round(values.find((one) => one.key === key)?.value ?? 1);
  return {
    name,
    skills: skills.split(',').map(Number),
    att: of('ATT'),
    def: of('DEF'),
    hp: of('HP'),
    gap: 1900,
    rowId,
  };
}
function foesAt(player: Player, { eventId, type, monster, configId }: GodMazeEvent): Combatant[] {
  const { passed, wounds, now } = stateOf(player);
  // As strong as the map says from where the player stands.
  const floor = passed + cells.get(now.eventId)!.floor;
  // After a lost fight the enemies come back with what was left of them; without an entry they are
  // whole.
  const share = (wounds.get(eventId) ?? FULL) / FULL;
  // One share holds for the whole group. If one of three equal enemies survived untouched, three
  // return with about a third of their hit points each.
  const weakened = (foe: Combatant): Combatant => ({ ...foe, left: Math.max(1, Math.round(foe.hp * share)) });
  if (type === MazeType.goddess) {
    const rowId = GODDESS_UNIT + configId[0]!;
    const { att, def, hp } = baseOf(player, configId[0]!, false);
    const { name, skills } = monsterOf(rowId, 1);
    // Her hit points grow by a quarter for each floor: on floor 6 a base of 1000 becomes 2500.
    return [weakened({ name, skills, att, def, hp: Math.round(hp * (1 + floor / 4)), gap: 1300, rowId })];
  }
  const { boss, monster: foe } = waves.get(monster)!;
  return Array.from({ length: PACKS[type] ?? 1 }, () => weakened(foeOf(boss || foe!, floor)));
}

/** The hit points that everybody has at the end. */
function leftAfter([report]: readonly BattleReport[]): Map<number, number> {
  const sides = [report?.attacker, report?.defender];
  // Begins with the hit points at the start, so a unit that is never a target keeps them.
  const left = new Map(
    sides.flatMap((side) => (side?.unitInfos ?? []).map(({ id, hp }) => [id, hp] as const)),
  );
  // Later hits overwrite earlier ones, so rounds and actions must be read in their order for the
  // last value to stand.
  for (const { actions } of report?.rounds ?? [])
    for (const { skillInfo } of actions ?? [])
      for (const { target, remain } of skillInfo ?? []) left.set(target, remain);
  return left;
}

function fight(player: Player, event: GodMazeEvent): void {
  const state = stateOf(player);
  // Empty places and the fallen stay out. If nobody is left, the message has no effect.
  const team = state.team.filter((id) => id && hpOf(state, id) > 0);
  if (!team.length) return;
  const attackers = team.map((id) => fighterOf(player, id));
  const foes = foesAt(player, event);
  // Filled by send and read by result, so send has to run first. With an empty map, result would
  // record the whole team as fallen.
  let left = new Map<number, number>();
  let enemies: readonly { id: number; hp: number; maxHp: number }[] = [];
  startReport(player, {
    playType: Play.godMaze,
    group: MAZE_MAP,
    attackers,
    waves: [foes],
    send(reports) {
      const unitsOf = (side: 'attacker' | 'defender') => reports[0]?.[side]?.unitInfos ?? [];
      enemies = unitsOf('defender');
      left = leftAfter(reports);
      // Enemies are shown in two groups with the larger one first: three are split into two and
      // one.
      const half = Math.ceil(enemies.length / TEAMS);
      const teams = [0, 1].map((id) => ({
        id,
        gods: state.team.slice(id * TEAM_PLACES, (id + 1) * TEAM_PLACES).filter((god) => team.includes(god)),
      }));
      const others = [enemies.slice(0, half), enemies.slice(half)].map((side, i) => ({
        id: TEAMS + i,
        gods: side.map(({ id }) => id),
      }));
      const unit = ({ id, ownerId }: { id: number; ownerId: number }) => ({ id, ownerId });
      // The line-up goes out before the reports, whose units it assigns to their teams.
      player.send(11021, {
        teams: [...teams, ...others],
        units: unitsOf('attacker').map(unit),
        others: unitsOf('defender').map(unit),
      });
      player.send(1206, { reports });
    },
    result(win) {
      // Rounding up keeps a survivor with a single hit point above 0, since 0 means fallen.
      for (const { unitId = 0, hp } of attackers)
        state.hp.set(unitId, Math.ceil((FULL * (left.get(unitId) ?? 0)) / hp));
      const sum = (of: (foe: (typeof enemies)[number]) => number): number =>
        enemies.reduce((all, foe) => all + of(foe), 0);
      // What the enemies have left together, as a share of their joint maximum. The 1 avoids a
      // division by zero when there are none.
      const scale = Math.ceil(
        (FULL * sum(({ id, hp }) => left.get(id) ?? hp)) / (sum(({ maxHp }) => maxHp) || 1),
      );
      // Comes after the hit points are written, so the talent heals survivors and can't raise
      // those who fell in this fight.
      if (win) heal(player, team, percentOf(state, 'heal') * HEALTHY);
      else state.wounds.set(event.eventId, scale);
      endFight(player, event, team, win, scale);
    },
  });
}

function endFight(
  player: Player,
  event: GodMazeEvent,
  team: readonly number[],
  win: boolean,
  scale: number,
): void {
  const state = stateOf(player);
  const { floor } = cells.get(event.eventId)!;
  const isGoddess = event.type === MazeType.goddess;
  // Depends on the event's own floor: floor 3 gives 14000 and 5. A defeat leaves the list empty.
  const rewards = win ? grant(player, `2:${8000 + 2000 * floor},1014:${2 + floor}`) : [];
  // The client adds her card to what it shows.
  const cardId = rowsOf('goddessStar').find(
    ({ goddessId, star }) => goddessId === event.configId[0] && star === 1,
  )?.itemId;
  if (win && isGoddess && cardId) grant(player, `${cardId}:1`);
  player.send(11011, {
    godInfo: team.map((id) => ({ id, scale: hpOf(state, id) })),
    eventId: event.eventId,
    rewards,
    jumpOver: Number(skipsOf(player).has(Play.godMaze)),
    win: Number(win),
    monsterId: isGoddess ? GODDESS_UNIT + event.configId[0]! : event.monster,
    scale,
  });
  // A defeat leaves the player where he was and the event open, so he can try again against
  // weakened enemies. A win over a goddess offers no talents, as her card is the prize.
  if (win) moveTo(player, event, isGoddess ? [] : threeOf(CARD_TALENT - 1, floor + event.eventId));
}

// ---- the ranking ----

function ranksOf(player: Player): GodMazeRankInfo[] {
  return everyone(player)
    .map((person) => {
      const { id, name, head, headFrame, guild, power } = person;
      const other = playerOf(player.world, id);
      // People without a loaded player get a value estimated from their power: 50000 gives 180 *
      // log10(100) = 360, and 500 or less gives nothing above 0, which the filter removes.
      const rankValue = other ? countOf(other, MazeCoin.explored) : Math.round(180 * Math.log10(power / 500));
      return { id, name, head, headFrame, guild: guild?.name ?? '', rankValue };
    })
    .filter(({ rankValue }) => rankValue > 0)
    .sort((a, b) => b.rankValue - a.rankValue);
}

// ---- messages ----

function send(player: Player): void {
  // Sends the complete picture, needed after entering, a new day or a new maze; the handlers
  // otherwise send only what changed.
  const state = stateOf(player);
  const [run] = runsOf(player, GODDESS_MAZE);
  player.send(11000, {
    info: {
      nowEvent: state.now,
      eventInfo: [...state.events.values()],
      godInfo: hpsOf(player),
      godall: rosterOf(player),
      equips: state.equips,
      privilege: state.privilege,
      revivalCount: state.revivals,
      rankDay: (run?.day ?? 1) > 3 ? 2 : 1,
      exploreValue: countOf(player, MazeCoin.explored),
      explorePoints: countOf(player, MazeCoin.points),
      bloodValue: countOf(player, MazeCoin.blood),
      revivalValue: countOf(player, MazeCoin.revival),
      circles: [...state.circles].map(([id, level]) => ({ id, level })),
      reminders: [...state.reminders],
      team: state.team,
      passed: state.passed,
    },
  });
  const talentInfo = [...state.talents].map(([talentId, level]) => ({ talentId, level }));
  player.send(11028, { talentInfo, type: 0 });
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = {
  /** A night's rest: nobody is stuck for the rest of the activity. */
  newDay(player) {
    const state = stateOf(player);
    // Without entries everybody counts as FULL, the fallen included. The enemies' wounds stay.
    state.hp.clear();
    state.revivals = 0;
    send(player);
  },
  goddessAdded: (player) => player.send(11037, { godall: rosterOf(player), godInfo: null }),
  paid(player, { type, param }) {
    const { privilege } = stateOf(player);
    // Other purchases are ignored, and a card he already has doesn't raise its talent a second
    // time.
    if (type !== card!.price || param !== card!.id || privilege.includes(param)) return;
    privilege.push(param);
    player.send(11030, { privilege });
    addTalent(player, card!.talentId);
  },
};

export const answers: ServerModule['answers'] = {
  c_11007(player, eventId, choice) {
    const event = reachable(player, eventId, MazeType.chest, MazeType.treasure);
    // Choices are counted from 1. One out of range finds nothing, and the message is dropped
    // before anything is granted.
    const chosen = event?.rewards?.[choice - 1];
    if (!event || !chosen) return;
    const { talentId, id, count } = chosen;
    const { equips } = stateOf(player);
    if (talentId) addTalent(player, talentId);
    else if (rowsById('godnessMazeArms').has(id)) {
      // An arm he already holds isn't stored twice, but the event still counts as done.
      if (!equips.includes(id)) equips.push(id);
      player.send(11029, { equips });
    } else grant(player, `${id}:${count}`);
    moveTo(player, event);
  },
  c_11010: (player) => endReport(player, Play.godMaze),
  c_11012(player, choice) {
    const { now, events } = stateOf(player);
    const talent = now.talents[choice - 1];
    // The status is checked because the talents may be taken once; the list is emptied before the
    // talent is added.
    if (now.status !== MazeStatus.talent || !talent) return;
    now.status = MazeStatus.done;
    now.talents = [];
    const event = events.get(now.eventId);
    if (event) event.status = MazeStatus.done;
    addTalent(player, talent);
    player.send(11023, { nowEvent: now });
  },
  c_11015(player, eventId) {
    const event = reachable(player, eventId, ...FIGHTS);
    if (event) fight(player, event);
  },
  c_11019(player, _kind, id) {
    const state = stateOf(player);
    const prices = costs(text(MazeCommon.revivalCosts));
    const isFree = state.privilege.includes(FREE_REVIVALS);
    // The privilege lifts the limit on the number of revivals; otherwise the count must be below
    // the constant.
    const isLeft = isFree || state.revivals < Number(text(MazeCommon.revivals));
    // Looks for a revival cell one step ahead. Once he stands on it, more goddesses can be revived
    // there without another step.
    const altar = followers(state.now.eventId).find((next) => reachable(player, next, MazeType.revival));
    const isThere = !!altar || state.events.get(state.now.eventId)?.type === MazeType.revival;
    if (!isThere || !isLeft || hpOf(state, id) > 0) return;
    // With prices of 10, 20 and 30 the fourth revival costs 30 as well. Paying comes last, so a
    // refused request costs nothing.
    if (!spend(player, [prices[state.revivals] ?? prices.at(-1)!])) return;
    state.revivals++;
    state.hp.set(id, FULL);
    player.send(11031, { godInfo: [{ id, scale: FULL }], revivalCount: state.revivals });
    if (altar) moveTo(player, state.events.get(altar)!);
  },
  c_11020(player, id) {
    const { circles } = stateOf(player);
    const row = circleRows.get(id);
    const level = circles.get(id) ?? 0;
    // The cost is spent as the last condition, so an unknown circle or one at its highest level
    // takes nothing.
    if (!row || level >= row.maxLevel || !spend(player, row.cost)) return;
    circles.set(id, level + 1);
    player.send(11027, { circles: [...circles].map(([circle, now]) => ({ id: circle, level: now })) });
  },
  c_11022(player) {
    const state = stateOf(player);
    // The maze ends where no cell follows, and a talent still on offer there must be chosen first.
    if (state.now.status !== MazeStatus.done || followers(state.now.eventId).length) return;
    grant(player, text(MazeCommon.breakthrough));
    // Guests leave with the old maze, so their places are emptied; the player's own goddesses keep
    // theirs.
    const team = state.team.map((id) => (isJoined(id) ? 0 : id));
    // Writes into the existing object, so the privilege, circles and reminders that newMaze
    // doesn't return remain.
    Object.assign(state, newMaze(player, state.passed + FLOORS.length), { team });
    // The new maze begins without talents, and the card's talent is put back at level 1.
    if (state.privilege.length) state.talents.set(card!.talentId, 1);
    send(player);
  },
  c_11024: (player) => player.send(11025, { ranks: ranksOf(player).map((rankInfo) => ({ rankInfo })) }),
  c_11026(player, shopId, on) {
    const { reminders } = stateOf(player);
    if (!shopRows.has(shopId)) return;
    if (on) reminders.add(shopId);
    else reminders.delete(shopId);
    player.send(11034, { reminders: [...reminders] });
  },
  c_11032(player, eventId, choice) {
    const event = reachable(player, eventId, MazeType.invitation);
    const configId = event?.configId[choice - 1];
    const { joined } = stateOf(player);
    if (!event || !configId) return;
    if (!joined.includes(configId)) joined.push(configId);
    const id = JOINED + configId;
    player.send(11037, { godall: [{ id, configId, type: 1 }], godInfo: [{ id, scale: FULL }] });
    moveTo(player, event);
  },
  c_11033(player, eventId, choice) {
    const event = reachable(player, eventId, MazeType.shop);
    const row = goods.get(event?.configId[choice - 1] ?? 0);
    // A choice out of range looks up id 0, which isn't among the goods on offer. The price is
    // taken only once the event and the row are known.
    if (!event || !row || !spend(player, [row.cost])) return;
    grant(player, row.item);
    moveTo(player, event);
  },
  c_11035(player, eventId) {
    const event = reachable(player, eventId, MazeType.spring);
    if (!event) return;
    const [least = 0, most = 0] = text(MazeCommon.spring).split(',').map(Number);
    // A random amount in steps of 100: between 2000 and 4000, a draw of 0.5 gives 2000 + 10 * 100
    // = 3000.
    const scale = least + Math.round((Math.random() * (most - least)) / HEALTHY) * HEALTHY;
    // The spring reaches the whole roster, not just the team.
    const ids = rosterOf(player).map(({ id }) => id);
    player.send(11036, { godInfo: heal(player, ids, scale), scale });
    moveTo(player, event);
  },
  c_11051(player, team) {
    const state = stateOf(player);
    const known = new Set(rosterOf(player).map(({ id }) => id));
    state.team = Array.from({ length: PLACES }, (_, i) => {
      const id = team[i] ?? 0;
      // Unknown ids and repeats become 0 while the others keep their places: a, a, b turns into a,
      // 0, b.
      return known.has(id) && team.indexOf(id) === i ? id : 0;
    });
    player.send(11038, { team: state.team });
  },
};
