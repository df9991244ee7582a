/*
 * Runs the battles of the chronicle: a two-wave report fight per group, and a timed live scene in
 * which the hero can call assists. A request first has to pass the check for active chips; then
 * the fight or scene is built, and its `ended` callback records a win, counts the task and sends
 * the progress again. Both kinds share one state per player, which also holds the chosen assists,
 * the buffs and the level that assists use. The c_5211 handler has to fill in the assists before
 * it enters the scene, because the scene sends them to the client on entry.
 */
import { Module } from '#core/jumps/modules';
import { ASSISTS, AssistType, type BiographyRow, type JigsawRow } from '#module/chronicle/tables';
import { Play } from '#core/play/playTypes';
import type { AssistState, SceneBuff } from '#protocol/chronicle';
import { Assist, ChronicleNotice, foesOf, levelOf, SceneBuffId } from '../../content/chronicle.ts';
import type { Player } from '../../Player.ts';
import { actionOf } from '../../scene/combatants.ts';
import type { Fighter } from '../../scene/Fighter.ts';
import { enterScene, sceneOf, scenesOfPlays } from '../../scene/livePlays.ts';
import { monsterOf } from '../../scene/opponents.ts';
import { endReport, startReport } from '../../scene/reportPlays.ts';
import { SharedScene } from '../../scene/SharedScene.ts';
import type { ServerModule } from '../../Server.ts';
import { clock, MINUTE, SECOND } from '../../world/clock.ts';
import { totalLevel } from '../../world/Person.ts';
import { everyone, playerOf } from '../../world/people.ts';
import { rowsById, rowsOf } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import { bonusOf, grant } from '../bag.ts';
import { refuse } from '../chat.ts';
import { chipsOf } from './chronicle.ts';
import { stageOf } from '../stage/stage.ts';

const chips = rowsOf('jigsaw');
const biographies = rowsById('biography');
const assists = rowsById('biographyAssist');

/** The two camps in a scene. */
const [OWN, FOES] = [1, 2];
const SCENE_TIME = 3 * MINUTE;
const HELP_TIME = 20 * SECOND;
const SHIELD_TIME = 8 * SECOND;
const RAGE = { time: 10 * SECOND, factor: 2 };
/** The meteor's damage, as a share of an enemy's full life. It never kills. */
const METEOR = { share: 0.15, skill: 1001 };
interface Helper {
  /** Row of `monster`. */
  readonly rowId: number;
  readonly strength: { readonly hp: number; readonly att: number };
  /** All enemies in reach turn to it. */
  readonly isBait?: boolean;
}
/** The monster that each assist calls. */
const HELPERS: Readonly<Record<number, Helper>> = {
  [Assist.mushroom]: { rowId: 1, strength: { hp: 10, att: 1 }, isBait: true },
  [Assist.redcap]: { rowId: 3, strength: { hp: 3, att: 3 } },
  [Assist.ghost]: { rowId: 4, strength: { hp: 5, att: 2 } },
};
const MAX_RANKS = 20;
/** A simulated player has won one dungeon for each step of this many levels. */
const LEVELS_PER_DUNGEON = 12;

/**
 * `dungeons` holds group numbers, while `scenes` holds ids of `biography` rows, so the two sets
 * can't be compared. Late-game players start with groups 1 and 2 and scene 101 as won, and thus
 * get no first-win reward for them.
 */
const stateOf = (player: Player) =>
  player.part('chronicleDungeon', (isLateGame) => ({
    dungeons: new Set<number>(isLateGame ? [1, 2] : []),
    scenes: new Set<number>(isLateGame ? [101] : []),
    assists: [] as AssistState[],
    buffs: [] as SceneBuff[],
    /** The level of the scene that the player entered last. */
    level: 0,
  }));

/**
 * Several chip rows share a group; the first one with a `portGroupId` describes the dungeon.
 * Undefined if the group has none.
 */
const dungeonOf = (group: number): JigsawRow | undefined =>
  chips.find((row) => row.group === group && row.portGroupId);
/**
 * One owned chip is enough, because c_5203 adds all chips of a group together.
 */
const isActive = (player: Player, group: number): boolean =>
  chips.some((row) => row.group === group && chipsOf(player).chips.includes(row.id));

function send(player: Player): void {
  const { dungeons, scenes } = stateOf(player);
  player.send(5209, { groups: [...dungeons] });
  player.send(5210, { clear: [...scenes] });
}

// ---- the dungeon ----

function fight(player: Player, group: number): void {
  const row = dungeonOf(group);
  if (!row || !isActive(player, group)) return refuse(player, ChronicleNotice.inactive);
  const { guard, lords } = foesOf(group);
  const level = levelOf(group);
  const { dungeons } = stateOf(player);
  startReport(player, {
    playType: Play.biographyReport,
    group: row.portGroupId!,
    waves: [[monsterOf(guard, level)], [monsterOf(lords[0], level, { att: 0.8 })]],
    ...(!dungeons.has(group) && { rewards: row.portReward }),
    // Repeated wins count for the task too, but the reward is offered only while the group is
    // missing from `dungeons` when the fight starts.
    ended(win) {
      if (!win) return;
      dungeons.add(group);
      countTask(player, Module.chronicle);
      send(player);
    },
  });
}

// ---- the scene ----

function sendAssists(player: Player): void {
  const { assists: known, buffs } = stateOf(player);
  player.send(5217, { assists: known, buffs });
}
/**
 * Expired buffs stay in the list until the next c_5211, so the end time decides, not the mere
 * presence of an entry.
 */
const hasBuff = (player: Player, id: number): boolean =>
  stateOf(player).buffs.some(({ buffId, endTime }) => buffId === id && endTime > clock.now);

function sceneFor(player: Player, row: BiographyRow): SharedScene {
  const { groupId, id, portGroupId } = row;
  const { guard, lords } = foesOf(groupId);
  const level = levelOf(groupId);
  // `Object.assign` writes the level into the live state and returns that same state, so `scenes`
  // is the stored set, and the `add` in `ended` lasts.
  const { scenes } = Object.assign(stateOf(player), { level });
  // Settled when the scene is built: a scene won before has an empty prize, and both the preview
  // on entry and the grant at the end use this value.
  const prize = scenes.has(id) ? [] : bonusOf(dungeonOf(groupId)?.portReward);
  return new SharedScene({
    playType: Play.biographyScene,
    group: portGroupId,
    monsters: [
      ...lords.map((lord) => ({ monster: monsterOf(lord, level, { hp: 3, att: 0.5 }), camp: FOES })),
      ...[0, 1, 2].map(() => ({ monster: monsterOf(guard, level, { att: 0.4 }), camp: FOES })),
    ],
    joining: () => ({ camp: OWN }),
    timeLimit: SCENE_TIME,
    endsWhen: ['fallen'],
    // The player has won when both lords are dead. Their guards may live.
    died(scene) {
      const isLord = ({ combatant }: Fighter): boolean => lords.some((lord) => lord === combatant.rowId);
      if (!foesIn(scene).some(isLord)) scene.end('cleared');
    },
    // Rage doubles only hits of the player's own fighter, for example 50 to 100. Helpers have no
    // `player`, so their hits stay as they are.
    hurtOf: (actor, _, hurt) =>
      actor.player && hasBuff(actor.player, SceneBuffId.rage) ? RAGE.factor * hurt : hurt,
    entered(scene) {
      player.send(5214, { helpers: [] });
      player.send(5213, { id, endTime: scene.endTime, assists: stateOf(player).assists, rewards: prize });
    },
    // Any end other than 'cleared', such as the hero's fall, counts as a loss and grants nothing.
    ended(_, how) {
      const win = how === 'cleared';
      const rewards = win ? grant(player, prize) : [];
      if (win) scenes.add(id);
      if (win) countTask(player, Module.chronicle);
      player.send(5212, { isClear: 0, win: Number(win), rewards });
      send(player);
    },
  });
}
scenesOfPlays[Play.biographyScene] = (player) => sceneFor(player, biographies.get(101)!);

/**
 * `filter` makes a new array, so callers may sort the result without disturbing the scene's own
 * list.
 */
const foesIn = (scene: SharedScene): Fighter[] =>
  scene.monsters.filter(({ camp, isDead }) => camp === FOES && !isDead);
const distance = (a: Fighter, b: Fighter): number => Math.hypot(a.place.x - b.place.x, a.place.y - b.place.y);

function bringHelper(scene: SharedScene, hero: Fighter, kind: Helper, level: number): void {
  // Looks for a spot 60 to 160 away from the hero, and falls back to the hero's own place if there
  // is none.
  const at = scene.ground.placeNear(hero.place, [60, 160], hero.place) ?? hero.place;
  const monster = monsterOf(kind.rowId, level, kind.strength);
  const helper = scene.addMonster({ monster, at, camp: OWN, temper: 'chases' });
  // Only foes alive at this moment are turned to the bait.
  if (kind.isBait) for (const foe of foesIn(scene)) scene.combat.aim(foe, helper);
  const sendHelpers = (): void => {
    const helpers = scene.monsters.filter(({ camp, isDead }) => camp === OWN && !isDead);
    scene.send(5214, { helpers: helpers.map(({ id }) => id) });
  };
  scene.after(HELP_TIME, () => {
    scene.remove(helper);
    sendHelpers();
  });
  sendHelpers();
}

function strikeAll(scene: SharedScene, hero: Fighter): void {
  const actions = foesIn(scene).map((foe) => {
    // With 1000 full life the blow is 150. A foe with 800 left drops to 650, but one with 100 left
    // takes only 99 and keeps 1.
    const hurt = Math.min(foe.hp - 1, Math.round(foe.maxHp * METEOR.share));
    foe.suffer(hero, hurt);
    // Built after `suffer`, so that `foe.hp` is the life left after the blow.
    return actionOf(hero.id, foe.id, { skill: METEOR.skill, critical: true, hurt }, foe.hp);
  });
  scene.send(1069, { actions, collide: null, positions: null, adsorption: null, angle: 0, addBuffs: null });
}

function callAssist(player: Player, id: number): void {
  const state = stateOf(player);
  const scene = sceneOf(player);
  const hero = scene?.fighterOf(player);
  const row = assists.get(id);
  const known = state.assists.find((assist) => assist.id === id);
  const isReady = !!known && known.cd <= clock.now;
  // A call that can't be carried out changes nothing; the client just gets the current assists and
  // buffs again.
  if (!scene || scene.isOver || !hero || hero.isDead || !row || !isReady) return sendAssists(player);
  // `row.cd` is a duration, but the state's `cd` is the time at which the assist is ready again.
  known.cd = clock.now + row.cd;
  const add = (buffId: number, time: number): void =>
    void state.buffs.push({ buffId, endTime: clock.now + time });
  // Monster assists are chosen by type and need an entry in `HELPERS`. The others are chosen by
  // id, and whatever is neither meteor nor shield becomes rage.
  if (row.type === AssistType.monster) bringHelper(scene, hero, HELPERS[id]!, state.level);
  else if (id === Assist.meteor) strikeAll(scene, hero);
  else if (id === Assist.shield) {
    // This field gives the protection; the buff added next is only reported to the client.
    hero.invincibleUntil = clock.now + SHIELD_TIME;
    add(SceneBuffId.shield, SHIELD_TIME);
  } else add(SceneBuffId.rage, RAGE.time);
  if (row.type === AssistType.monster) player.send(5221, {});
  else player.send(5216, {});
  sendAssists(player);
}

// ---- messages ----

export const entered: ServerModule['entered'] = send;

export const answers: ServerModule['answers'] = {
  c_5203(player, group) {
    const own = chipsOf(player);
    const next = chips.find((row) => !isActive(player, row.group));
    // Groups open strictly in table order: with 1 and 2 active and 3 next, a request for 4 just
    // returns the unchanged chips. A row without a condition gives NaN, and the comparison is then
    // false, so no stage is required.
    if (next?.group !== group || stageOf(player) < Number(next.condition[0]?.value))
      return player.send(5201, own);
    own.chips.push(...chips.filter((row) => row.group === group).map(({ id }) => id));
    countTask(player, Module.chronicle);
    player.send(5201, own);
  },
  c_5204(player, isScene, id) {
    const group = isScene ? (biographies.get(id)?.groupId ?? 0) : id;
    const winners = everyone(player).filter((person) => {
      const played = playerOf(player.world, person.id);
      // People without a player here are judged by level. For group 3 the limit is 2 * 12 = 24, so
      // level 25 at `reinStage` 0 is listed and 24 is not.
      if (!played) return person.reinStage * 100 + person.level > (group - 1) * LEVELS_PER_DUNGEON;
      const { scenes, dungeons } = stateOf(played);
      return (isScene ? scenes : dungeons).has(id);
    });
    const ranks = winners
      .slice(0, MAX_RANKS)
      .map((winner) => ({ name: winner.name, fight: winner.power, level: totalLevel(winner) }));
    player.send(5205, { isScene, id, ranks });
  },
  c_5206: fight,
  c_5208: (player) => endReport(player, Play.biographyReport),
  c_5211(player, id, chosen) {
    const row = biographies.get(id);
    if (!row || !isActive(player, row.groupId)) return refuse(player, ChronicleNotice.inactive);
    const state = stateOf(player);
    // Duplicates and unknown ids go before the cut, so they don't use up places.
    const known = [...new Set(chosen)].filter((assist) => assists.has(assist)).slice(0, ASSISTS);
    state.assists = known.map((assist) => ({ id: assist, cd: 0 }));
    // Otherwise rage from an earlier scene could still double hits in the new one.
    state.buffs = [];
    enterScene(player, sceneFor(player, row));
  },
  c_5215: callAssist,
  c_5219(player) {
    const scene = sceneOf(player);
    const hero = scene?.fighterOf(player);
    const foes = scene && hero ? foesIn(scene) : [];
    // Without a scene or hero `foes` is empty, so the comparison never runs with a missing hero
    // and the answer is null.
    const [next] = foes.sort((a, b) => distance(a, hero!) - distance(b, hero!));
    player.send(5220, {
      monster: next ? { id: next.id, pixelX: next.place.x, pixelY: next.place.y } : null,
    });
  },
};
