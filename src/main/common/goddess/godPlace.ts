import type { Container } from '#engine';
import { AppConfig, fill, lanTxt, type Markup } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { type PropSource, PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { tableOf } from '#core/tables/config';
import { figures } from '../appearance/figures.ts';
import { goddessFacts, type GoddessRow } from './goddessFacts.ts';

// What the cards of a place beside the hero have in common.

const [VIP, ROAD] = [36, 69];

/** What opens the place, with links to there; nothing for one that is open. */
export function placeCondition(place: number): Markup | undefined {
  const lock = goddessFacts.placeLock(place);
  if (!lock) return undefined;
  const { vip, growUp } = lock;
  const name =
    tableOf('growUp')?.getCfgByProp('level', growUp)?.['name'] ?? lanTxt.k_697 + growUp + lanTxt.k_698;
  return AppConfig.hideWxIosRmb
    ? fill(lanTxt.k_2305, ROAD, growUp, name)
    : fill(lanTxt.k_1021, VIP, vip, vip, ROAD, growUp, name);
}

/** What her talent adds to the hero; nothing where it has no row. */
export function talentText({ talentSkill }: GoddessRow): string | undefined {
  const talent = tableOf('passiveskill')?.getCfgByProp('skillId', talentSkill);
  return (
    talent && (PropUtil.getFormatPropStr(talent['attribute'] as PropSource, '{0}+{1}', ' ', '') as string)
  );
}

/** Her small figure, in what she wears; without an id the holder is emptied. */
export function showGodAvatar(holder: Container, godId?: number): void {
  if (!godId) return figures.painter?.rmv(holder);
  const look = { ...ResNameUtil.getShowAvatarInfo(null, true), weaponResId: 0, wingResId: 0 };
  figures.painter?.show({ ...look, bodyResId: goddessFacts.body(godId) }, holder, false, userModel.sex);
}
