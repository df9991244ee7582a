import { observer } from '#pub';
import type { GoddessInfo } from '#protocol/goddess';
import type { PlayerDetails } from '#protocol/rank';
import type { Answers, Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { type PropSource, PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { classNamed } from '#core/views/classes';
import { ui } from '#core/views/UIMgr';
import type { PropPair } from '#module/goddess/goddessAsks';
import { goddessModel } from '#module/goddess/GoddessModel';
import {
  COMPARISON_ARRIVED,
  FIRST_REAL_ID,
  PLAYER_DETAILS_ARRIVED,
  PLAYER_GODDESSES_ARRIVED,
} from './events.ts';
import { rankAsks } from './rankAsks.ts';

export type PlayerGoddesses = Answers['n_6604'];
export type Comparison = Answers['n_6606'];

/**
 * The server doesn't answer about players whom it doesn't know, such as invented speakers. After this time the screen
 * says that there is nothing.
 */
export const NO_ANSWER_MS = 1000;

const pairsOf = (source: PropSource): PropPair[] => PropUtil.getPropKvDatas(source);

/** The details of other players that the server has sent. */
export class OtherModel extends BaseModel {
  private readonly details = new Map<number, PlayerDetails>();
  private readonly goddesses = new Map<number, PlayerGoddesses>();

  getOtherPlayInfo(playerId: number): PlayerDetails | undefined {
    return this.details.get(playerId);
  }
  getOtherGodInfo(playerId: number): PlayerGoddesses | undefined {
    return this.goddesses.get(playerId);
  }
  storeDetails(details: PlayerDetails): void {
    this.details.set(details.playerId, details);
  }
  /** An attribute of another player; 0 if it isn't known. */
  getOtherProp(playerId: number, propId: number): number {
    const key = config.propertytype.get(propId)?.key;
    const props = Object.entries(this.details.get(playerId)?.propInfo ?? {});
    return props.find(([name]) => name.toUpperCase() === key)?.[1] ?? 0;
  }

  // ---- another player's goddesses ----

  getOtherGodStarProps(goddessId: number, star: number): PropPair[] {
    if (star <= 0) return [];
    return goddessModel.getStarKvData(
      config.goddessStar.getCfgByProp(['goddessId', 'star'], [goddessId, star]),
    );
  }
  /** The attributes that a goddess gives her owner. */
  getOtherGodProps(goddess: GoddessInfo): PropPair[] {
    const { configId, level, star } = goddess;
    return [
      ...pairsOf(config.goddess.get(configId)?.prop),
      ...pairsOf(config.goddessLevel.get(level)?.prop),
      ...this.getOtherGodStarProps(configId, star),
      ...pairsOf(rankAsks.jewelryHeroProps(goddess)),
    ];
  }
  /** The goddess's own attributes. */
  getOtherGodAtkProp(goddess: GoddessInfo): PropPair[] {
    const row = config.goddess.get(goddess.configId);
    const level = config.goddessLevel.get(goddess.level || 1);
    const own = row && level ? goddessModel.getGoddessPropAtt(row, level) : [];
    return [...own, ...pairsOf(rankAsks.jewelryGodProps(goddess))];
  }

  // ---- messages ----

  n_6602(details: Msg<6602>): void {
    this.storeDetails(details);
    // The screen is already open for real players; for an invented speaker it opens with the answer.
    if (details.playerId < FIRST_REAL_ID)
      ui.show(classNamed('OtherRoleInfoView'), { params: [details], isReCall: true });
    observer.post(PLAYER_DETAILS_ARRIVED, details);
  }
  n_6604(record: Msg<6604>): void {
    this.goddesses.set(record.playerId, record);
    observer.post(PLAYER_GODDESSES_ARRIVED, record);
  }
  n_6606(record: Msg<6606>): void {
    observer.post(COMPARISON_ARRIVED, record);
  }
}

export const otherModel = new OtherModel();
