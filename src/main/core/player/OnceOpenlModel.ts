import { observer } from '#pub';
import type { OnceOpenInfo } from '#protocol/player';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '../BaseModel.ts';

/** Posted with the message when something was opened for the first time. */
const FIRST_OPENED = 895;
/** The whole list has come. */
const FIRST_LIST = 923;

export const ModuIdType = { DragonTips: 0, DragonTween: 1, MenuGuide: 2 } as const;

export const OriginKey = {
  Experience: 1,
  GemCopy: 2,
  WorldBoss: 3,
  HolyLand: 4,
  Field: 5,
  Guild: 6,
  DragonRacing: 7,
  GodExperiment: 8,
  LadderRank: 9,
  GodManor: 10,
  Relic: 11,
  AbyssBoss: 12,
  XSTaskBoss: 13,
  Pet: 14,
  EndlessTower: 15,
  TreasureBay: 16,
  CladderPvp: 17,
  Cross_Boss: 18,
  LifeTree: 19,
  Daily: 20,
  TarotRealm: 21,
  Manor: 100,
  OutTwo: 101,
  OutThree: 102,
  Book: 103,
  GodBook: 104,
  Angel: 105,
  Titanic: 106,
  Cologne: 107,
} as const;

/** What the account has opened for the first time, as the server remembers it. */
export class OnceOpenlModel extends BaseModel {
  s_infos: readonly OnceOpenInfo[] = [];

  n_4021(message: Msg<4021>): void {
    observer.post(FIRST_OPENED, message);
  }
  n_4022({ infos }: Msg<4022>): void {
    this.s_infos = infos ?? [];
    observer.post(FIRST_LIST);
  }
}

export const onceOpenlModell = new OnceOpenlModel();
