/*
 * Maps module ids to the way the assistant checks and enters each play. `canPlay` decides whether
 * a play is worth entering and `enter` starts it, both reading the player's options through
 * `ticked`. The work goes to the helpers beside this table, to `asks`, or straight to a server
 * request. The two city plays also switch an auto mode on at entry and off again in `left`.
 */
import { Module } from '#core/jumps/modules';
import { netSender } from '#pub';
import { itemModel } from '#core/items/ItemModel';
import { Play } from '#core/play/playTypes';
import { ComUtil } from '#core/util/ComUtil';
import { cityModel } from '#module/main/CityModel';
import { assistantAsks as asks } from '../assistantAsks.ts';
import { checkAbyssBossPlay, enterAbyssBoss } from './abyss.ts';
import type { AssistedPlay } from './AssistedPlay.ts';
import { checkDragonRacingOrange } from './escort.ts';
import { checkHeroHallPlay, enterHeroHall } from './heroHall.ts';
import { checkTrialsPlay, enterMaterialCopy } from './trials.ts';

const COUPLE_TICKET = 46;

/** While such a limited play runs and its entry has this option ticked, the assistant enters nothing else. */
export const PRIORITIES = [
  { menuId: Module.blackDragon, limitedPlay: 1, option: 0 },
  { menuId: Module.cityAttack, limitedPlay: 5, option: 1 },
] as const;

/** The plays that the assistant knows, by their modules. */
export const plays: Readonly<Partial<Record<number, AssistedPlay>>> = {
  [Module.trial]: {
    canPlay: checkTrialsPlay,
    enter: enterMaterialCopy,
    types: [Play.dailyTrial, Play.supremeDungeon, Play.personalBoss],
  },
  [Module.arena]: { canPlay: () => asks.arenaIsReady(), enter: () => asks.enterArena(), types: [Play.arena] },
  [Module.encounter]: {
    canPlay: () => asks.encounterIsReady(),
    enter: () => asks.enterEncounter(),
    types: [Play.encounter],
  },
  [Module.crossLadder]: {
    canPlay: () => asks.crossLadderIsReady(),
    enter: () => netSender.c_5503(),
    types: [Play.crossLadder],
  },
  [Module.guildTrial]: {
    canPlay: () => asks.guildTrialIsReady(),
    enter: () => asks.enterGuildTrial(),
    types: [Play.guildTrial],
  },
  [Module.cityAttack]: {
    // With option 0 ticked a full bag no longer matters; otherwise the play is passed over until
    // there is room. Option 1 of the same entry is the one that `PRIORITIES` reads.
    canPlay: (ticked) => asks.cityAttackIsReady() && (ticked(0) || !ComUtil.checkBagFull(false)),
    enter() {
      // Switched on before the trip to the city. `left` has to undo it, or the mode would outlast
      // the assistant's turn. The black dragon follows the same pattern and shares `Play.city`, so
      // that type alone doesn't tell the two apart.
      asks.setCityAttackAuto(true);
      cityModel.gotoAtkCity();
    },
    types: [Play.city],
    left: () => asks.setCityAttackAuto(false),
  },
  [Module.blackDragon]: {
    canPlay: () => asks.dragonIsReady(),
    enter() {
      asks.setDragonAuto(true);
      cityModel.gotoDragon();
    },
    types: [Play.city],
    left: () => asks.setDragonAuto(false),
  },
  [Module.abyssBoss]: {
    canPlay: checkAbyssBossPlay,
    enter: enterAbyssBoss,
    types: [Play.abyss, Play.crossAbyss],
  },
  [Module.coupleDungeon]: {
    // Option 0 is handed on to the readiness check, but a ticket must be in the bag whichever way
    // it is ticked.
    canPlay: (ticked) => asks.coupleDungeonIsReady(ticked(0)) && itemModel.getCountById(COUPLE_TICKET) > 0,
    enter: () => netSender.c_8541(),
    types: [Play.coupleDungeon],
  },
  [Module.escort]: { canPlay: () => asks.escortIsReady(), enter: checkDragonRacingOrange },
  [Module.guildInvasion]: { canPlay: checkHeroHallPlay, enter: enterHeroHall },
};
