/*
 * Fights the maze's battles: it works out how strong goddesses and enemies are, runs the report
 * and books the outcome. The state and the rules for moving come from way.ts. A request passes
 * through reachable to fight, which builds both sides and starts a report; its send callback notes
 * who fought and what they have left, and its result callback turns that into lasting hit points
 * and wounds. endFight then pays the reward and, after a win, moves the player on.
 */
import { WHOLE } from '#core/tables/rates';
import type { GodMazeEvent } from '#protocol/godMaze';
import { costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import { MazeCommon, MazeType, TEAM_PLACES, TEAMS } from '#module/godMaze/tables';
import { GODDESS_UNIT } from '../../content/goddess.ts';
import { armOf, CARD_TALENT, MAZE_MAP, talentEffects } from '../../content/godMaze.ts';
import type { Player } from '../../Player.ts';
import type { Combatant, Strength } from '../../scene/combatants.ts';
import { monsterOf } from '../../scene/opponents.ts';
import { endReport, skipsOf, startReport } from '../../scene/reportPlays.ts';
import { hitPointsAfter } from '../../scene/reports.ts';
import type { ServerModule } from '../../Server.ts';
import { attributesIn, pairsIn } from '../../world/formulas.ts';
import { constant, rowsById, rowsOf } from '../../world/tables.ts';
import { grant } from '../bag.ts';
import { goddessesOf } from '../goddess.ts';
import { attributesOf } from '../player.ts';
import {
  configOf,
  FIGHTS,
  GUARDIAN,
  heal,
  HEALTHY,
  hpOf,
  isJoined,
  moveTo,
  percentOf,
  reachable,
  stateOf,
  threeOf,
} from './way.ts';

const cells = rowsById('godnessMazeMap2');
const circleRows = rowsById('godnessMazeCircle');
const [card] = rowsOf('godnessMazeCard');
const waves = rowsById('portMonster');
const monsters = rowsById('monster');
const goddessRows = rowsOf('goddess');
/** The number of enemies in a fight; one where nothing stands here. */
const PACKS: Readonly<Record<number, number>> = {
  [MazeType.monster]: 2,
  [MazeType.pack]: 3,
  [MazeType.ambush]: 3,
};
// ---- how strong the goddesses are ----

const numbersOf = (id: number): number[] => constant(id).split(',').map(Number);
/**
 * Also the order of the numbers in the per-attack, per-level and per-star constants, which baseOf
 * reads by this index.
 */
const KEYS = ['hp', 'att', 'def'] as const;
/**
 * The attributes by attack, level and star, worked out as the client shows them. `isOwn` is false for goddesses who
 * have joined in the maze and for enemies: these have the level and star that the maze gives.
 */
function baseOf(player: Player, configId: number, isOwn: boolean): Strength {
  const row = goddessRows.find(({ id }) => id === configId)!;
  const [star = 0, level = 0] = numbersOf(MazeCommon.joined);
  // Undefined for guests and enemies, so the maze's level and star apply and the attack consists
  // of the inherited part alone.
  const own = isOwn ? goddessesOf(player).get(configId) : undefined;
  // With 5000 attack and a share of 20 she inherits 1000 from the player.
  const inherited = Math.floor((Number(attributesOf(player).att) * row.getCharaterProp) / 100);
  const attack = Number(own?.info?.godAtt ?? 0) + inherited;
  const nature = attributesIn(pairsIn(monsters.get(row.mirrorId!)!.prop));
  const [perAttack, perLevel, perStar] = [MazeCommon.perAttack, MazeCommon.perLevel, MazeCommon.perStar].map(
    numbersOf,
  );
  const of = (key: keyof Strength): number => {
    const i = KEYS.indexOf(key);
    // With attack 1000 at 2, level 10 at 30 and star 3 at 100 this is 2600; it is rounded up
    // before her fixed attributes are added.
    const grown =
      attack * perAttack![i]! + (own?.level ?? level) * perLevel![i]! + (own?.star ?? star) * perStar![i]!;
    return Math.ceil(grown) + Number(nature[key] ?? 0);
  };
  return { att: of('att'), def: of('def'), hp: of('hp') };
}

/** The attributes of a goddess with the player's talents, circles, weapons and privilege card. */
function strengthIn(player: Player, id: number): Strength {
  const state = stateOf(player);
  const configId = configOf(id);
  const base = baseOf(player, configId, !isJoined(id));
  const { godType } = goddessRows.find((row) => row.id === configId)!;
  // The arm has to be her own, while the card's attributes go to whoever fights for the player.
  const gear = [
    ...(state.equips.includes(armOf(configId))
      ? costs(rowsById('godnessMazeArms').get(armOf(configId))!.port)
      : []),
    ...(state.privilege.length ? costs(card!.portReward) : []),
  ] as { key: number | string; value: number }[];
  const of = (name: keyof Strength): number => {
    // Talents and circles add to one percentage. A talent of 10 at level 2 and a circle of 200 at
    // level 3 make 100 + 20 + 6 = 126.
    let percent = 100;
    for (const [talent, level] of state.talents) {
      const { effect, part } = talentEffects.get(talent)!;
      if (!part || part === godType) percent += (effect[name] ?? 0) * level;
    }
    for (const [circle, level] of state.circles) {
      const [prop] = pairsIn(circleRows.get(circle)!.prop);
      if (String(prop!.key).toLowerCase() === name) percent += (prop!.value * level) / 100;
    }
    // The arm and the card may both give the same attribute, so their values are added together.
    // With 50 and 30, a base of 1000 at 126 percent becomes 1260 + 80 = 1340.
    const flat = gear.filter(({ key }) => String(key).toLowerCase() === name);
    return Math.round((base[name] * percent) / 100 + flat.reduce((sum, { value }) => sum + value, 0));
  };
  return { att: of('att'), def: of('def'), hp: of('hp') };
}
function fighterOf(player: Player, id: number): Combatant {
  const rowId = GODDESS_UNIT + configOf(id);
  const { name, skills } = monsterOf(rowId, 1);
  const strength = strengthIn(player, id);
  // Keeps at least one hit point, as rounding a small share could give 0 to a goddess who hasn't
  // fallen.
  const left = Math.max(1, Math.round((strength.hp * hpOf(stateOf(player), id)) / WHOLE));
  return { name, skills, ...strength, gap: 1300, rowId, unitId: id, left };
}

// ---- fights ----

function foeOf(rowId: number, floor: number): Combatant {
  const { name, skill = '2001', prop } = monsters.get(rowId)!;
  const values = pairsIn(prop, { GOD_MAZE_LV: floor });
  // An attribute missing from the row becomes 1.
  const of = (key: string): number => Math.round(values.find((one) => one.key === key)?.value ?? 1);
  return {
    name,
    skills: skill.split(',').map(Number),
    att: of('ATT'),
    def: of('DEF'),
    hp: of('HP'),
    gap: 1900,
    rowId,
  };
}
function foesAt(player: Player, { eventId, type, monster, configId }: GodMazeEvent): Combatant[] {
  const { passed, wounds, now } = stateOf(player);
  // The map shows the enemy's power for the floor on which the player stands, so that floor counts.
  const floor = passed + cells.get(now.eventId)!.floor;
  const share = (wounds.get(eventId) ?? WHOLE) / WHOLE;
  // The share left from a lost fight applies to each enemy of the group alike, however the damage
  // was spread: at half, an enemy of 800 starts with 400.
  const weakened = (foe: Combatant): Combatant => ({ ...foe, left: Math.max(1, Math.round(foe.hp * share)) });
  if (type === MazeType.goddess) {
    const rowId = GODDESS_UNIT + configId[0]!;
    const { att, def, hp } = baseOf(player, configId[0]!, false);
    const { name, skills } = monsterOf(rowId, 1);
    // A quarter more hit points for each floor: on floor 6 a base of 1000 becomes 2500. Attack and
    // defence don't grow.
    return [weakened({ name, skills, att, def, hp: Math.round(hp * (1 + floor / 4)), gap: 1300, rowId })];
  }
  const { boss, monster: foe } = waves.get(monster)!;
  return Array.from({ length: PACKS[type] ?? 1 }, () => weakened(foeOf(boss || foe!, floor)));
}

function fight(player: Player, event: GodMazeEvent): void {
  const state = stateOf(player);
  // The fallen and empty places are left out, and with nobody able to fight the request ends
  // without a report.
  const team = state.team.filter((id) => id && hpOf(state, id) > 0);
  if (!team.length) return;
  const attackers = team.map((id) => fighterOf(player, id));
  // Midnight heals all goddesses. A fight that goes on past it doesn't wound them again.
  const hpOfToday = state.hp;
  // A bought card brings a helper into the fight. GODDESS_UNIT is subtracted because fighterOf
  // adds it again when it forms the row id.
  const guardians = state.privilege.length ? [GUARDIAN + card!.monsterId - GODDESS_UNIT] : [];
  const foes = foesAt(player, event);
  // send fills these two and result reads them, so the order matters: an empty map would mark the
  // team as fallen.
  let left = new Map<number, number>();
  let enemies: readonly { id: number; hp: number; maxHp: number }[] = [];
  startReport(player, {
    playType: Play.godMaze,
    group: MAZE_MAP,
    attackers: [...attackers, ...guardians.map((id) => fighterOf(player, id))],
    waves: [foes],
    send(reports) {
      const unitsOf = (side: 'attacker' | 'defender') => reports[0]?.[side]?.unitInfos ?? [];
      enemies = unitsOf('defender');
      left = hitPointsAfter(reports[0]!);
      const half = Math.ceil(enemies.length / TEAMS);
      const teams = [0, 1].map((id) => ({
        id,
        gods: state.team.slice(id * TEAM_PLACES, (id + 1) * TEAM_PLACES).filter((god) => team.includes(god)),
      }));
      // The helper isn't in the stored team, so she is added to the last group by hand; otherwise
      // the line-up would lack her.
      teams.at(-1)!.gods.push(...guardians);
      const others = [enemies.slice(0, half), enemies.slice(half)].map((side, i) => ({
        id: TEAMS + i,
        gods: side.map(({ id }) => id),
      }));
      const unit = ({ id, ownerId }: { id: number; ownerId: number }) => ({ id, ownerId });
      player.send(11021, {
        teams: [...teams, ...others],
        units: unitsOf('attacker').map(unit),
        others: unitsOf('defender').map(unit),
      });
      player.send(1206, { reports });
    },
    result(win) {
      // Goes through the team without the helper, so no hit points are kept for her. Rounding up
      // leaves a survivor above 0.
      for (const { unitId = 0, hp } of attackers)
        hpOfToday.set(unitId, Math.ceil((WHOLE * (left.get(unitId) ?? 0)) / hp));
      const sum = (of: (foe: (typeof enemies)[number]) => number): number =>
        enemies.reduce((all, foe) => all + of(foe), 0);
      // The enemies' joint remainder as a share of their joint maximum; the 1 prevents a division
      // by zero when the list is empty.
      const scale = Math.ceil(
        (WHOLE * sum(({ id, hp }) => left.get(id) ?? hp)) / (sum(({ maxHp }) => maxHp) || 1),
      );
      // Healing follows the new hit points, so it works on the state after the fight. Wounds are
      // stored after a defeat, for the next attempt.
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
  // Floor 3 pays 14000 and 5; a defeat pays nothing and reports an empty list.
  const rewards = win ? grant(player, `2:${8000 + 2000 * floor},1014:${2 + floor}`) : [];
  // The client adds the card to the shown rewards by itself.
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
  // After a defeat the player stays where he is. A win over a goddess brings no choice of talents,
  // other wins offer three.
  if (win) moveTo(player, event, isGoddess ? [] : threeOf(CARD_TALENT - 1, floor + event.eventId));
}

export const answers: ServerModule['answers'] = {
  c_11010: (player) => endReport(player, Play.godMaze),
  c_11015(player, eventId) {
    const event = reachable(player, eventId, ...FIGHTS);
    if (event) fight(player, event);
  },
};
