/*
 * Chooses, by the current play and the monster's table type, which parts float over it and which
 * style its HP bar gets. The first play that matches decides; the checks for shown HP and for a
 * title follow whatever the play was. Some statues also get another role type here.
 */
import { Play, guildWarTypes } from '#core/play/playTypes';
import { atkIsGodnes } from '#core/play/currentPlay';
import { userModel } from '#core/player/UserModel';
import { asks } from '../asks.ts';
import { Head, RoleTitlePart } from '../head/RoleTitlePart.ts';
import type { Monster } from './Monster.ts';
import { RoleType } from './RoleInfo.ts';
import type { MonsterRow } from './rows.ts';

const FRIEND = 0;
const ENEMY = 1;
/** Types of the monster table. */
const GUARD_BOSS = 4;
const STATUE = 5;

/** Shows the parts over a new monster's head that belong to the play. */
export function showMonsterHeads(monster: Monster, row: MonsterRow, policy?: readonly number[]): void {
  const play = userModel.playsType;
  const { basicInfo } = monster.roleInfo;
  const show = (style: number, ...heads: number[]): void => {
    monster.showHeads(heads);
    monster.setHpBarStyle(style);
  };
  if (play === Play.eternalBattle) {
    monster.showHead(Head.name);
    if (row.type === STATUE) monster.roleType = RoleType.thing;
    else monster.setHpBarStyle(ENEMY);
  } else if (guildWarTypes.includes(play)) {
    if (row.type === STATUE) {
      monster.roleType = RoleType.thing;
      monster.showHead(Head.flagOwner);
    } else if (basicInfo.onlyId !== asks.warStatue()) {
      // The family part is added only if the monster has a family name. The monster whose onlyId
      // is the war statue's gets nothing from this branch.
      show(ENEMY, Head.name, ...(basicInfo.sgzdFamilyName ? [Head.family] : []));
    }
  } else if (play === Play.goddessGuard) {
    if (row.type === GUARD_BOSS) show(FRIEND, Head.hp, Head.guardBoss);
    else if (row.type === STATUE) {
      // The goddess herself: nobody on her side attacks her. The display at the top shows her life.
      monster.roleType = RoleType.marker;
      monster.showHead(Head.name);
    }
  } else if (play === Play.crossBattlefield) {
    if (monster.isBoss) monster.showHead(Head.boss);
  } else if (atkIsGodnes()) {
    // A given policy counts only here; the plays above ignore it.
    if (policy) monster.showHeads(policy);
    else show(FRIEND, Head.hp, Head.name);
  }
  // Comes after the play's own choice so that its style wins: a guard boss that was just given
  // FRIEND ends with ENEMY.
  if (asks.showsMonsterHp()) show(ENEMY, ...RoleTitlePart.Policy2);
  if (basicInfo.titleid) monster.showHead(Head.title);
}
