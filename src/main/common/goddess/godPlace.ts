import { Module } from '#core/jumps/modules';
import type { Container } from '#engine';
import { AppConfig, fill, lanTxt, type Markup } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { type PropSource, PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { tableOf } from '#core/tables/config';
import { figures } from '../appearance/figures.ts';
import { goddessFacts, type GoddessRow } from './goddessFacts.ts';

// Shared by the cards of the places beside the hero.

const { vip: VIP, growthGoals: GROWTH } = Module;

/** What unlocks the place, with links to the modules; `undefined` if it is unlocked. */
export function placeCondition(place: number): Markup | undefined {
  const lock = goddessFacts.placeLock(place);
  if (!lock) return undefined;
  const { vip, growUp } = lock;
  const name =
    tableOf('growUp')?.getCfgByProp('level', growUp)?.['name'] ?? lanTxt.k_697 + growUp + lanTxt.k_698;
  return AppConfig.hideWxIosRmb
    ? fill(lanTxt.k_2305, GROWTH, growUp, name)
    : fill(lanTxt.k_1021, VIP, vip, vip, GROWTH, growUp, name);
}

/** The attributes that the goddess's talent gives the hero. */
export function talentText({ talentSkill }: GoddessRow): string | undefined {
  const talent = tableOf('passiveskill')?.getCfgByProp('skillId', talentSkill);
  return (
    talent && (PropUtil.getFormatPropStr(talent['attribute'] as PropSource, '{0}+{1}', ' ', '') as string)
  );
}

/** Shows the small figure of a goddess in her attire. Without an id the holder is emptied. */
export function showGodAvatar(holder: Container, godId?: number): void {
  if (!godId) return figures.painter?.rmv(holder);
  const look = { ...ResNameUtil.getShowAvatarInfo(null, true), weaponResId: 0, wingResId: 0 };
  figures.painter?.show({ ...look, bodyResId: goddessFacts.body(godId) }, holder, false, userModel.sex);
}
