/*
 * Keeps the player's pets, their equipment and their posts, and turns them into attributes, a
 * passive skill and a look for the hero. The first pet comes from beating a boss and waiting for
 * its egg; others are activated by paying their item. Requests that alter one pet go through
 * `ofPet`, which sends the pet and the attributes only if the change succeeded. Equipment is
 * either worn on a pet or lies in the box, and the bag reaches the box through the keeper
 * registered here.
 */
import { WHOLE } from '#core/tables/rates';
import { Module } from '#core/jumps/modules';
import type { PetDataInfo, PetEquipVo } from '#protocol/pet';
import { Play } from '#core/play/playTypes';
import type { PetRow, Props } from '#module/pet/tables';
import { FIRST, petEquipId, recipes, rows } from '../../content/pet.ts';
import type { Player } from '../../Player.ts';
import { monsterOf } from '../../scene/opponents.ts';
import { endReport, startReport } from '../../scene/reportPlays.ts';
import type { ServerModule } from '../../Server.ts';
import { clock, SECOND } from '../../world/clock.ts';
import { amountOf, attributesIn, pairsIn } from '../../world/formulas.ts';
import { lookSources } from '../../world/people.ts';
import { countTask } from '../../world/tasks.ts';
import { countOf, give, grant, keepers, spend, stock } from '../bag.ts';
import { totalLevelOf } from '../login.ts';
import { attributeSources, passiveAt, passiveSources, sendAttributes } from '../player.ts';
import { uselessGoods } from '../shop.ts';
import { hasClaimed, sendUnlockTasks, unlockCounts } from '../unlock.ts';

const pieces = new Map(rows.petEquip.map((row) => [row.id, row]));
const EGG_WAIT = 10 * SECOND;
/** The `petId` of a pet is this number plus its row. */
const FIRST_ID = 7000;

/**
 * The protocol may omit the equipment, but here the list is always present, so code can search and
 * extend it without a check.
 */
type Pet = PetDataInfo & { equips: NonNullable<PetDataInfo['equips']> };
interface State {
  pets: Pet[];
  /**
   * The `petId` of the pet that follows the hero, or 0 for none.
   */
  shown: number;
  /** The `petId` by slot. */
  guards: Map<number, number>;
  /** The number of each piece. The piece's id is also the index of its slot. */
  box: Map<number, number>;
  /** The time at which the first egg can be opened; 0 until its boss is beaten. */
  eggTime: number;
}

/**
 * The trailing numbers are qualities in order of position: `petOf(1, 5, 42, 4, 3)` is pet 7001 at
 * level 5 and grade 42, with quality 4 at position 1 and quality 3 at position 2.
 */
const petOf = (configId: number, level = 1, grade = 1, ...worn: number[]): Pet => ({
  petId: FIRST_ID + configId,
  configId,
  level,
  grade,
  equips: worn.map((quality, i) => ({ pos: i + 1, equipId: petEquipId(i + 1, quality) })),
});

/** The pieces in the late-game player's box: position, quality and number. */
// oxfmt-ignore
const SPARE = [[1, 3, 4], [1, 4, 1], [1, 5, 1], [2, 3, 2], [3, 4, 3], [4, 3, 1]] as const;

const stateOf = (player: Player): State =>
  player.part('pet', (isLateGame) => {
    if (isLateGame) stock(player, '3601:3,3606:2,3607:1');
    return {
      pets: isLateGame
        ? [petOf(1, 5, 42, 4, 3), petOf(2, 1, 10), petOf(4, 8, 30), petOf(6, 2, 12, 4, 4, 3)]
        : [],
      shown: isLateGame ? FIRST_ID + 1 : 0,
      guards: new Map(isLateGame ? [[1, FIRST_ID + 1]] : []),
      box: new Map(isLateGame ? SPARE.map(([pos, quality, count]) => [petEquipId(pos, quality), count]) : []),
      eggTime: 0,
    };
  });

const rowOf = (configId: number): PetRow | undefined => rows.pet.find(({ id }) => id === configId);
/**
 * Level rows belong to a quality, not to a single pet. There is none past the last level, which is
 * how the level request notices the end.
 */
const levelRow = ({ configId }: Pet, level: number) =>
  rows.petLevel.find((row) => row.quality === rowOf(configId)!.quality && row.level === level);
const findPet = (player: Player, petId: number): Pet | undefined =>
  stateOf(player).pets.find((pet) => pet.petId === petId);

/** The pet's items that the player can still use: one to activate it, and those for its missing levels. */
function usableCopies(player: Player, { id, quality }: PetRow): number {
  const pet = findPet(player, FIRST_ID + id);
  const missing = rows.petLevel.filter((row) => row.quality === quality && row.level > (pet?.level ?? 1));
  return missing.reduce((sum, { cost }) => sum + cost, pet ? 0 : 1);
}
uselessGoods.push((player, itemId) => {
  const row = rows.pet.find((pet) => pet.itemId === itemId);
  return !!row && countOf(player, itemId) >= usableCopies(player, row);
});

/**
 * An `equipId` of 0 tells that the slot has become empty.
 */
const slotOf = (index: number, num: number): PetEquipVo => ({ index, equipId: num ? index : 0, num });

keepers.push({
  keeps: (id) => pieces.has(id),
  count: (player, id) => stateOf(player).box.get(id) ?? 0,
  change(player, id, change) {
    const { box } = stateOf(player);
    // The change is negative when pieces are taken. A piece whose number reaches 0 is removed, so
    // the box lists no empty entries.
    const count = (box.get(id) ?? 0) + change;
    if (count) box.set(id, count);
    else box.delete(id);
    player.send(10381, { equipBoxInfo: [slotOf(id, count)] });
  },
});

function propsOf(pet: Pet): Props {
  const { addProp, growProp } = rowOf(pet.configId)!;
  const worn = pet.equips.map(({ equipId }) => pieces.get(equipId)!);
  // The formulas are a comma-separated list that runs parallel to the properties: the first
  // formula gives the factor of the first property, and so on. The order of both must match.
  const scaled = (bases: Props, formulas: string): Props =>
    bases.map(({ key, value }, i) => {
      const factor = amountOf(`$${formulas.split(',')[i]}`, { PET_LEVEL: pet.level, PET_GRADE: pet.grade });
      return { key, value: Math.round(value * factor) };
    });
  // Grades start at 1 and rows at 0, hence the minus one.
  const grown = scaled(growProp, rows.petGrade[pet.grade - 1]!.addParam);
  // A piece also raises the grown properties by a share of `WHOLE`: with a value of a tenth of
  // `WHOLE`, a grown 2000 adds 200. The properties from the level aren't counted in, and a key the
  // pet doesn't grow adds 0.
  const shares = worn
    .flatMap(({ petLevelUp }) => petLevelUp)
    .map(({ key, value }) => ({
      key,
      value: ((grown.find((one) => one.key === key)?.value ?? 0) * value) / WHOLE,
    }));
  return [
    ...scaled(addProp, levelRow(pet, pet.level)!.addParam),
    ...grown,
    ...shares,
    ...worn.flatMap((row) => row.addProp),
  ];
}

attributeSources.push((player) => {
  // All owned pets count, whether shown or not, and a pet on guard adds its guard properties on
  // top. The lookup relies on each guard being an owned pet, which is checked when the post is
  // filled.
  const { pets, guards } = stateOf(player);
  const guarding = [...guards.values()].flatMap(
    (petId) => rowOf(findPet(player, petId)!.configId)!.guardProp,
  );
  return attributesIn([...pets.flatMap(propsOf), ...guarding]);
});

/** The pet that follows the hero has a skill of its own. */
passiveSources.push((player) => {
  const pet = findPet(player, stateOf(player).shown);
  const skill = rows.petSkill.find(({ petId }) => petId === pet?.configId);
  return pet && skill ? [passiveAt(Number(skill.skillID), levelRow(pet, pet.level)!.skillLevel)] : [];
});

lookSources.push((player) => {
  const pet = findPet(player, stateOf(player).shown);
  if (!pet) return {};
  const skills = rowOf(pet.configId)!.skill.split(',').map(Number);
  return { pet: { id: pet.configId, level: pet.level, skills } };
});

function sendPosts(player: Player): void {
  const { shown, guards } = stateOf(player);
  player.send(10353, {
    petId: shown,
    guardSlotInfos: [...guards].map(([slotId, petId]) => ({ slotId, petId })),
  });
}

function addPet(player: Player, configId: number): void {
  const state = stateOf(player);
  const pet = petOf(configId);
  state.pets.push(pet);
  player.send(10355, { petDataInfo: pet });
  // Checked after the push, so it is true just for the very first pet, which starts to follow the
  // hero by itself.
  if (state.pets.length === 1) {
    state.shown = pet.petId;
    sendPosts(player);
    player.tell('followersChanged');
  }
  sendAttributes(player);
}

/** Makes the answer to a request about one of the player's pets. `change` gives whether it has changed the pet. */
const ofPet =
  (change: (player: Player, pet: Pet, value: number) => boolean) =>
  (player: Player, petId: number, value = 0): void => {
    const pet = findPet(player, petId);
    if (!pet || !change(player, pet, value)) return;
    player.send(10380, { petDataInfo: pet });
    sendAttributes(player);
  };

/**
 * Returns false if nothing is worn at the position; otherwise the piece goes back through `give`.
 * The list is then filtered without effect.
 */
function takeOff(player: Player, pet: Pet, position: number): boolean {
  const worn = pet.equips.find(({ pos }) => pos === position);
  pet.equips = pet.equips.filter((one) => one !== worn);
  return !!worn && give(player, worn.equipId, 1);
}

// Beating the boss counts as done from the moment the egg's time is set.
unlockCounts[FIRST.taskType] = (player) => Number(stateOf(player).eggTime > 0);

export const entered: ServerModule['entered'] = (player) => {
  const { pets, box, eggTime } = stateOf(player);
  player.send(10351, { pets });
  player.send(10357, { equipBoxInfo: [...box].map(([id, count]) => slotOf(id, count)) });
  player.send(10372, { countDownTime: eggTime });
  sendPosts(player);
};

export const hears: ServerModule['hears'] = {
  moduleClaimed(player, moduleId) {
    if (moduleId === Module.pet) player.send(10373, { itemId: FIRST.egg });
  },
};

export const answers: ServerModule['answers'] = {
  c_10369(player) {
    const state = stateOf(player);
    // A lost fight leaves the time at 0, so it can be tried again; a win or any owned pet rules
    // out another one.
    if (state.eggTime || state.pets.length) return;
    startReport(player, {
      playType: Play.petChallenge,
      waves: [[monsterOf(FIRST.boss, totalLevelOf(player), { hp: 3 })]],
      ended(win) {
        if (!win) return;
        // Must be set before `sendUnlockTasks`, because the unlock count above reads it.
        state.eggTime = clock.now + EGG_WAIT;
        player.send(10372, { countDownTime: state.eggTime });
        sendUnlockTasks(player);
      },
      result: (win) => player.send(10371, { win: Number(win) }),
    });
  },
  c_10370: (player) => endReport(player, Play.petChallenge),
  c_10374(player) {
    const { pets, eggTime } = stateOf(player);
    // Owning any pet stops this, so the first egg can be opened only once.
    if (pets.length || !hasClaimed(player, Module.pet) || clock.now < eggTime) return;
    give(player, FIRST.egg, -1);
    addPet(player, FIRST.pet);
  },

  c_10354(player, configId) {
    const row = rowOf(configId);
    if (row && !findPet(player, FIRST_ID + configId) && spend(player, row.itemId)) addPet(player, configId);
  },
  c_10362: ofPet((player, pet) => {
    // Since rows start at 0, the present grade is the index of the next grade's row. The pet's
    // level caps the grade, so at the cap the level must rise first.
    const next = rows.petGrade[pet.grade];
    if (!next || pet.grade >= levelRow(pet, pet.level)!.maxGrade) return false;
    if (!spend(player, pairsIn(next.cost, { PET_GRADE: next.id }))) return false;
    pet.grade++;
    countTask(player, Module.pet);
    return true;
  }),
  c_10363: ofPet((player, pet) => {
    const next = levelRow(pet, pet.level + 1);
    // A level is paid with further copies of the pet's own item.
    if (!next || !spend(player, rowOf(pet.configId)!.itemId, next.cost)) return false;
    pet.level++;
    return true;
  }),

  c_10364: ofPet((player, pet, equipId) => {
    const pos = pieces.get(equipId)?.pos;
    const fits = pos && rowOf(pet.configId)!.posId.split(',').includes(String(pos));
    // The new piece is paid before the old one is taken off, so a refused request leaves the pet
    // as it was.
    if (!fits || !spend(player, equipId)) return false;
    // The result is ignored, because the position may have been empty.
    takeOff(player, pet, pos);
    pet.equips.push({ pos, equipId });
    return true;
  }),
  c_10365: ofPet(takeOff),
  c_10366(player, equipId) {
    const recipe = recipes.find(({ id }) => id === equipId);
    if (recipe && spend(player, recipe.compose)) player.send(10361, { rewards: grant(player, equipId) });
  },

  c_10367(player, petId) {
    // An id the player doesn't own, such as 0, makes no pet follow the hero.
    stateOf(player).shown = findPet(player, petId)?.petId ?? 0;
    sendPosts(player);
    player.tell('followersChanged');
  },
  c_10368(player, petId, slotId) {
    const { pets, guards } = stateOf(player);
    // An unknown slot needs an infinite total and is therefore refused.
    const needed = rows.petGuard.find(({ id }) => id === slotId)?.lv ?? Infinity;
    // The grades of all pets together open the slots: the late-game player begins with 42 + 10 +
    // 30 + 12 = 94.
    const total = pets.reduce((sum, { grade }) => sum + grade, 0);
    if (!findPet(player, petId) || total < needed || [...guards.values()].includes(petId)) return;
    // Replaces the pet that held this slot. A pet already on guard can't take a second one.
    guards.set(slotId, petId);
    sendPosts(player);
    sendAttributes(player);
  },
};
