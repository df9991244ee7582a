/*
 * Writes a unit's camp and, if it has one, its rank as a line of words, and stays hidden outside
 * `Play.crossBattlefield`. The colour tells whether the unit is in the hero's camp.
 */
import { Play } from '#core/play/playTypes';
import { lanTxt } from '#pub';
import { tableOf } from '#core/tables/config';
import { userModel } from '#core/player/UserModel';
import { asks } from '../asks.ts';
import type { RoleInfo } from '../unit/RoleInfo.ts';
import { Head, headParts } from './RoleTitlePart.ts';
import { ENEMY_COLOR, inOwnCamp } from './sides.ts';
import { WordBar } from './WordBar.ts';

const CREAM = 0xfef3d3;

/** Camp and rank in the battle of two camps. */
export class JunjieBar extends WordBar {
  override setData(info: RoleInfo): void {
    super.setData(info);
    if (userModel.playsType !== Play.crossBattlefield) return this.say('', CREAM);
    const { campId, JunJieLvl = 0 } = info.basicInfo;
    const own = asks.campBattle();
    // The hero's camp and rank come from the battle's own state, those of others from their
    // records. A rank without a row in `battlefieldGrade` leaves `grade` undefined.
    const camp = info.isMain ? own.camp : campId;
    const grade = tableOf('battlefieldGrade')?.get(info.isMain ? own.rank : JunJieLvl)?.['name'];
    const name = camp === 1 ? lanTxt.k_1982 : lanTxt.k_1983;
    // A player without a rank only shows his camp.
    this.say(grade ? `${name}·[${String(grade)}]` : String(name), inOwnCamp(info) ? CREAM : ENEMY_COLOR);
  }
}
headParts.add(Head.campRank, () => new JunjieBar());
