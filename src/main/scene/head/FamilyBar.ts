/*
 * Turns a unit's record into one line of guild text and a colour, and hands both to `say`, which
 * hides the part when the text is empty. The kind of play picks the colour first; in a guild war
 * the holding guild then sets both.
 */
import { Play } from '#core/play/playTypes';
import { serverNameOf } from '#core/player/serverNames';
import { userModel } from '#core/player/UserModel';
import { asks } from '../asks.ts';
import type { RoleInfo } from '../unit/RoleInfo.ts';
import { Head, headParts } from './RoleTitlePart.ts';
import { ENEMY_COLOR, inOwnCamp, warColor } from './sides.ts';
import { WordBar } from './WordBar.ts';

const CYAN = 0x00ffff;

/** A player's guild and his post in it; in the guild war also the guild that owns a unit. */
export class FamilyBar extends WordBar {
  override setData(info: RoleInfo): void {
    super.setData(info);
    const { basicInfo } = info;
    const { familyInfo, sgzdFamilyName, sgzdFamilyId } = basicInfo;
    const play = userModel.playsType;
    let text = '';
    let color = play === Play.crossBattlefield && !inOwnCamp(info) ? ENEMY_COLOR : CYAN;
    if (sgzdFamilyName && (play === Play.guildWar || play === Play.crossGuildWar)) {
      color = warColor(basicInfo);
      const server = play === Play.crossGuildWar && sgzdFamilyId ? serverNameOf(sgzdFamilyId) : '';
      text = `${server}[${sgzdFamilyName}]`;
    }
    // Comes last, so a player's own guild replaces the text of a holding guild, while the colour
    // already chosen by `warColor` stays.
    if (familyInfo?.name) text = `[${familyInfo.name}]${asks.familyPost(familyInfo.offer)}`;
    this.say(text, color);
  }
}
headParts.add(Head.family, () => new FamilyBar());
