import { serverNameOf } from '#core/player/serverNames';
import { userModel } from '#core/player/UserModel';
import { asks } from '../asks.ts';
import type { RoleInfo } from '../unit/RoleInfo.ts';
import { Head, headParts } from './RoleTitlePart.ts';
import { CAMPS, CROSS_WAR, FOE, inOwnCamp, WAR, warColor } from './sides.ts';
import { WordBar } from './WordBar.ts';

const CYAN = 0x00ffff;

/** A player's guild and his post in it; in the war of the guilds also the one that holds a unit. */
export class FamilyBar extends WordBar {
  override setData(info: RoleInfo): void {
    super.setData(info);
    const { basicInfo } = info;
    const { familyInfo, sgzdFamilyName, sgzdFamilyId } = basicInfo;
    const play = userModel.playsType;
    let text = '';
    let color = play === CAMPS && !inOwnCamp(info) ? FOE : CYAN;
    if (sgzdFamilyName && (play === WAR || play === CROSS_WAR)) {
      color = warColor(basicInfo);
      const server = play === CROSS_WAR && sgzdFamilyId ? serverNameOf(sgzdFamilyId) : '';
      text = `${server}[${sgzdFamilyName}]`;
    }
    if (familyInfo?.name) text = `[${familyInfo.name}]${asks.familyPost(familyInfo.offer)}`;
    this.say(text, color);
  }
}
headParts.add(Head.family, () => new FamilyBar());
