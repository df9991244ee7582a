/*
 * Receives the guild war's server messages and hands each to the model that keeps its data. An n_
 * method carries the number of its message, unpacks what the model needs and stores nothing
 * itself; the models it calls hold the state. Views read those models through the single sgzdModel
 * instance. The one piece of state kept here is which ranking the popup shows.
 */
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { openNamed } from '#core/views/openNamed';
import { CrossSgzdData } from './CrossSgzdData.ts';
import { SgzdLogicData } from './SgzdLogicData.ts';
import { SgzdSceneData } from './SgzdSceneData.ts';

export { CrossWarStage } from './CrossSgzdData.ts';
export { WarRed } from './SgzdLogicData.ts';

/** The two wars whose rankings the popup can show. */
export const WarRanks = { running: 1, last: 2 } as const;

/**
 * The guild war. It passes the messages on to three models: `logicModel` for players outside the war, `sceneModel` for
 * those in it, `crsModel` for the cross-server season.
 */
export class SgzdModel extends BaseModel {
  readonly crsModel = new CrossSgzdData();
  /**
   * Must stay below crsModel: fields are set from top to bottom, and the constructor needs the
   * finished object. Both then see the same cross-server state.
   */
  readonly logicModel = new SgzdLogicData(this.crsModel);
  readonly sceneModel = new SgzdSceneData();
  /** One of `WarRanks`. */
  rankType: number = WarRanks.running;

  showRanks(rankType: number): void {
    // Stored before the popup opens, so the field and the popup's parameter agree from the start.
    this.rankType = rankType;
    openNamed('SgzdScoreRankView', { isReCall: true, params: [rankType] });
  }

  n_4701(msg: Msg<4701>): void {
    this.logicModel.updateViewData(msg);
  }
  n_4703({ rankInfos }: Msg<4703>): void {
    this.logicModel.updateLastFamilyRanks(rankInfos);
  }
  n_4705({ rankInfos }: Msg<4705>): void {
    this.logicModel.updateLastPlayerRanks(rankInfos);
  }
  /**
   * Carries the same toked value as message 4701, so the worship state can change without the rest
   * of that data.
   */
  n_4723({ toked }: Msg<4723>): void {
    this.logicModel.wordshipBack(toked);
  }

  n_4751(msg: Msg<4751>): void {
    this.sceneModel.enterMap(msg);
  }
  n_4752({ bossId }: Msg<4752>): void {
    this.sceneModel.setStatue(bossId);
  }
  n_4755({ status }: Msg<4755>): void {
    this.sceneModel.setSgzdStatus(status);
  }
  n_4756({ threes }: Msg<4756>): void {
    this.sceneModel.updateThreeRanks(threes);
  }
  /**
   * Two rankings share updateRanks. The first argument tells them apart: 0 here, 1 for message
   * 4760.
   */
  n_4758({ rankInfos }: Msg<4758>): void {
    this.sceneModel.updateRanks(0, rankInfos);
  }
  n_4760({ rankInfos }: Msg<4760>): void {
    this.sceneModel.updateRanks(1, rankInfos);
  }
  n_4761({ score }: Msg<4761>): void {
    this.sceneModel.updateMyScore(score);
  }
  n_4762({ familyScore }: Msg<4762>): void {
    this.sceneModel.updateFamilyScore(familyScore);
  }
  n_4764({ stage }: Msg<4764>): void {
    this.sceneModel.updateStage(stage);
  }
  n_4765(msg: Msg<4765>): void {
    this.sceneModel.popResult(msg);
  }
  n_4766(msg: Msg<4766>): void {
    this.sceneModel.updateDieInfo(msg);
  }
  n_4767({ flags }: Msg<4767>): void {
    this.sceneModel.updateAllFlags(flags);
  }
  /**
   * Brings one flag, where message 4767 brings the whole list.
   */
  n_4768({ flag }: Msg<4768>): void {
    this.sceneModel.updateSingleFlag(flag);
  }
  n_4770({ flag }: Msg<4770>): void {
    this.sceneModel.cancelGs(flag);
  }
  n_4772({ flagId }: Msg<4772>): void {
    this.sceneModel.updateCommand(flagId);
  }
  n_4773({ bonus }: Msg<4773>): void {
    this.sceneModel.updateMonsDrops(bonus);
  }
  n_4774({ flag }: Msg<4774>): void {
    this.sceneModel.updateFlaNotice(flag);
  }
  /**
   * This message and 13019 go to sceneModel, unlike the other 13000 numbers below, which go to
   * crsModel.
   */
  n_13018(msg: Msg<13018>): void {
    this.sceneModel.popCrossResult(msg);
  }
  n_13019({ buffs }: Msg<13019>): void {
    this.sceneModel.updateCrossBuffs(buffs);
  }

  n_13001({ ranks }: Msg<13001>): void {
    this.crsModel.updateFamilyActiveRank(ranks);
  }
  n_13003({ familyId, isNew }: Msg<13003>): void {
    this.crsModel.updateMyStakeInfo(familyId, !!isNew);
  }
  n_13006({ state }: Msg<13006>): void {
    this.crsModel.updateState(state);
  }
  n_13008({ familys }: Msg<13008>): void {
    this.crsModel.updatePreThreeRank(familys);
  }
  n_13010({ familys }: Msg<13010>): void {
    this.crsModel.updateCompeteFamilys(familys);
  }
  n_13016({ info }: Msg<13016>): void {
    this.crsModel.updateStateInfo(info);
  }
}

/**
 * The one instance for the whole program. Modules such as SgzdMainView keep references to its
 * parts, so reset the data inside the parts rather than swapping the objects.
 */
export const sgzdModel = new SgzdModel();
