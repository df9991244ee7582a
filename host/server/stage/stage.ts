import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import { Play } from '#core/play/playTypes';
import { GOLD_PER_STAGE } from '../../content/chapters.ts';
import { tables } from '../../content/maps.ts';
import { tables as stages } from '../../content/stage.ts';
import type { PortGroupRow } from '#core/tables/rows';
import type { BonusData } from '#protocol/item';
import type { PortChapterRow, PortMonsterRow } from '#module/stage/tables';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { type Combatant, companionOf } from '../../scene/combatants.ts';
import { rowsOf } from '../../world/tables.ts';
import { countTask, doneEver } from '../../world/tasks.ts';
import { formulaInputs } from '../bag.ts';
import { bonusSkillOf } from '../chronicle/chronicle.ts';
import { dropFor, pickUp } from '../equip/equip.ts';
import { groupsOfPlays, pay, Reason } from '../player.ts';

/** Kills that earn the experience and gold that the screen promises per hour. */
export const KILLS_PER_HOUR = 900;
/** Each time after this many kills a piece of equipment drops. Below are the weights of its qualities, from 1 on. */
const KILLS_PER_DROP = 40;
const FIELD_DROPS = [2, 4, 3, 1];
const LATE_STAGES = 50;
const LATE_ENERGY = 3;
const MAX_ENERGY = 5;
/** The bonus skill's damage, as a multiple of a plain blow's: at first, and what each level adds. */
const BONUS = { base: 2.5, perLevel: 0.5 };
/** The value that stands for a stage's boss in the rows of lines that units say in fights. */
const STAGE_BOSS = 1;

const groups = tables!.portGroup as readonly PortGroupRow[];
const waves = stages!.portMonster as readonly PortMonsterRow[];
const chapters = stages!.portChapter as readonly PortChapterRow[];

interface State {
  passed: number;
  wave: number;
  kills: number;
  energy: number;
  /** The last stage of the chapters whose rewards were claimed. */
  rewarded: number;
}
const stateOf = (player: Player): State =>
  player.part('stage', (isLateGame) => ({
    passed: isLateGame ? LATE_STAGES : 0,
    wave: 0,
    kills: 0,
    energy: isLateGame ? LATE_ENERGY : 0,
    rewarded: 0,
  }));

/** The stage that the player is in. Its boss is as strong as a hero of that level. */
export const stageOf = (player: Player): number => stateOf(player).passed + 1;

const chapterAt = (stage: number): PortChapterRow =>
  chapters.find((row) => stage <= row.chapter[1]) ?? chapters.at(-1)!;
export const chapterOf = (player: Player): PortChapterRow => chapterAt(stageOf(player));

function groupOf({ passed }: State): PortGroupRow {
  const stage = passed + 1;
  const { chapter, portGroupId } = chapterAt(stage);
  const [first, last] = portGroupId;
  const id = first + ((stage - chapter[0]) % (last - first + 1));
  return groups.find((group) => group.id === id)!;
}
const wavesOf = (state: State): PortMonsterRow[] =>
  groupOf(state).portMonster!.map((id) => waves.find((wave) => wave.id === id)!);

formulaInputs['CHAPTER_LEVEL'] = (player) => stateOf(player).passed;
groupsOfPlays[Play.stage] = (player) => groupOf(stateOf(player)).id;
/** The boss is fought on the stage's own map. */
groupsOfPlays[Play.stageBoss] = (player) => {
  const { key } = groupOf(stateOf(player)).mapId[0]!;
  return groups.find(({ mapType, mapId }) => mapType === Play.stageBoss && mapId[0]!.key === key)?.id ?? 0;
};

function send(player: Player): void {
  const state = stateOf(player);
  const { passed, wave, kills, rewarded } = state;
  const info = { portId: groupOf(state).id, waveCount: wave, killCount: kills, wavePass: passed };
  player.send(1202, { info: { ...info, lastRewardedPass: rewarded } });
}

/** Whether this is the stage's boss, and all waves before it have fallen. */
export function canFightBoss(player: Player, monsterId: number): boolean {
  const state = stateOf(player);
  const last = wavesOf(state).at(-1)!;
  return last.boss === monsterId && state.wave === wavesOf(state).length - 1 && state.kills >= last.count;
}
export function passStage(player: Player): void {
  const state = stateOf(player);
  Object.assign(state, { passed: state.passed + 1, wave: 0, kills: 0 });
  send(player);
  countTask(player, Module.stage);
}

/** For testers: puts the player at the beginning of a stage. */
export function jumpToStage(player: Player, stage: number): void {
  Object.assign(stateOf(player), { passed: Math.max(0, stage - 1), wave: 0, kills: 0 });
  send(player);
}

/** The reward of the chapter that ends with this stage was claimed. */
export function closeChapter(player: Player, lastStage: number): void {
  const state = stateOf(player);
  state.rewarded = Math.max(state.rewarded, lastStage);
  send(player);
}

/** What an hour in the player's stage gives. */
export function hourlyGains(player: Player): { exp: number; gold: number } {
  const stage = stageOf(player);
  return { exp: 1500 + Math.round(2.5 * stage ** 2), gold: 12_000 + stage * GOLD_PER_STAGE };
}

/** Each defeated wave adds a point of energy, if the player has the bonus skill. */
function gatherEnergy(player: Player): void {
  const state = stateOf(player);
  if (!bonusSkillOf(player) || state.energy >= MAX_ENERGY) return;
  player.send(1222, { energy: ++state.energy });
}
/** With enough energy, a boss fight begins with the bonus skill. */
export function openingOf(player: Player): Combatant['opening'] {
  const { id, level } = bonusSkillOf(player) ?? {};
  const row = rowsOf('sceneSkill').find(({ skillId, skillLevel }) => skillId === id && skillLevel === level);
  if (!row || stateOf(player).energy < row.energy) return undefined;
  return { skill: row.skillId, factor: BONUS.base + BONUS.perLevel * row.skillLevel };
}
/** Call this at the fight's end, since a lost connection costs no energy. The client has emptied its bar before. */
export function spendEnergy(player: Player): void {
  stateOf(player).energy = 0;
}

/** At some stages a goddess comes to help the leader against the boss. */
export function helperOf(player: Player, leader: Combatant): Combatant | undefined {
  const stage = stageOf(player);
  const row = rowsOf('combatants').find(
    ({ combatantsType, combatantsParam }) => combatantsType === STAGE_BOSS && combatantsParam === stage,
  );
  return row?.goddessId ? { ...companionOf(leader, row.goddessId), rowId: row.monsterId } : undefined;
}

/** Puts a piece of equipment from the field into the bag and returns its id; `undefined` if there is no room. */
export function findEquip(player: Player): number | undefined {
  const id = dropFor(player, FIELD_DROPS);
  return pickUp(player, id) ? id : undefined;
}

export const entered: ServerModule['entered'] = (player) => {
  send(player);
  player.send(1222, { energy: stateOf(player).energy });
};

export const answers: ServerModule['answers'] = {
  c_1203(player, monsterId, count) {
    const state = stateOf(player);
    const list = wavesOf(state);
    const { monster, count: needed } = list[state.wave]!;
    if (monster !== monsterId || count < 1) return;
    if (state.kills < needed && state.kills + count >= needed) gatherEnergy(player);
    state.kills = Math.min(needed, state.kills + count);
    if (state.kills === needed && state.wave < list.length - 1)
      Object.assign(state, { wave: state.wave + 1, kills: 0 });
    const { exp, gold } = hourlyGains(player);
    const shareOf = (hourly: number): number => Math.round((hourly / KILLS_PER_HOUR) * count);
    pay(player, Currency.exp, shareOf(exp), Reason.other);
    const loot = shareOf(gold);
    pay(player, Currency.gold, loot, Reason.other);
    const drops: BonusData[] = loot ? [{ bType: 0, id: Currency.gold, count: loot, extraParam: 0 }] : [];
    send(player);
    const before = doneEver(player, 'stageKill');
    countTask(player, 'stageKill', count);
    if (Math.floor((before + count) / KILLS_PER_DROP) > Math.floor(before / KILLS_PER_DROP)) {
      const id = findEquip(player);
      if (id) drops.push({ bType: 0, id, count: 1, extraParam: 0 });
    }
    // The client drops them with the next kills.
    player.send(1064, { drops });
  },
};
