/*
 * Puts players and monsters from the scene's data onto the map. A player who is already there
 * keeps his unit and his record, which are filled anew, whereas a monster is created for each
 * entry. Both get their place first and are checked for death last, by their hit points.
 */
import type { SceneGuest, SceneMonster } from '#protocol/scene';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { Head } from '../head/RoleTitlePart.ts';
import { RoleInfo } from '../unit/RoleInfo.ts';
import { RoleInfoUtil } from '../unit/RoleInfoUtil.ts';
import { map } from '../world.ts';

const USUAL_PACE = 100;

/** Another player comes into view, or is told of anew. */
export function addPlayer({ fighter, x, y, speed }: SceneGuest): void {
  const info = fighter?.player?.playerInfo;
  if (!info) return;
  const { playerId } = info;
  const known = map.units.getRole(playerId);
  const record = known?.roleInfo ?? RoleInfo.createRoleInfo();
  const unit = fighter.unitInfos?.find(({ id }) => id === playerId);
  // Without a unit entry under the player's own id he counts as alive with 1 of 1.
  const { hp, maxHp: maxhp } = unit ?? { hp: 1, maxHp: 1 };
  // `transBaseData` only adds to the record, so a guild that the player has left is taken out here.
  Object.assign(record.basicInfo, { onlyId: playerId, hp, maxhp, familyInfo: info.family });
  RoleInfoUtil.transBaseData(record, info);
  if (known) known.updateInfo(record);
  const player = known ?? map.units.createPlayer(record);
  if (userModel.playsType === Play.crossBattlefield) player.showHead(Head.campRank);
  player.setBornPoint({ x, y });
  player.changeSpeed(speed || USUAL_PACE);
  // The record has the new hit points by now. A known player who lay dead rises here once they are
  // above 0.
  if (hp <= 0) player.validateHP();
  else if (player.isDead) player.relive();
}

export function addMonster({ id, monsterId, hp, maxHp, x, y, extra }: SceneMonster): void {
  const monsterCfg = config.monster?.get(monsterId);
  // A monster without a row in the table is left out without a word.
  if (!monsterCfg) return;
  const monster = map.units.createMonster({ monsterCfg, onlyId: id, info: { hp, maxHp }, extra });
  monster.setBornPoint({ x, y });
  map.units.addMapObj(monster);
  if (hp <= 0) monster.validateHP();
}
