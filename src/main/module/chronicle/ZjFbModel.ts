import { netSender, observer, request } from '#pub';
import type { AssistState, FoundMonster, SceneBuff } from '#protocol/chronicle';
import type { Msg } from '#protocol/wire';
import { fightModel } from '#battle/FightModel';
import { BaseModel } from '#core/BaseModel';
import { PLAY_CHANGED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { map } from '#scene/world';
import { ASSISTS_CHANGED, ASSISTS_CHOSEN, BIOGRAPHY_BEGUN, CHRONICLE_CHANGED } from './events.ts';
import { AssistType, type BiographyRow } from './tables.ts';

/** Biography scenes, in which the player fights bosses. Assists chosen before the fight can be called to help. */
export class ZjFbModel extends BaseModel {
  private clear: readonly number[] | undefined;
  private helpers: readonly number[] | undefined;
  /** The assists that the player has chosen; undefined before the first choice. */
  assistIds: number[] | undefined;
  /** When all places are taken, the next chosen assist replaces the one at this place. */
  lastInputIndex = 0;
  /** The last monster that the server has found for the hero. */
  findMons: FoundMonster | null = null;
  sceneBossIds: number[] = [];
  /** The assists in the current scene, with their cooldown. */
  assists: readonly AssistState[] = [];
  private buffs: readonly SceneBuff[] = [];
  private groups: Map<number, BiographyRow[]> | undefined;

  constructor() {
    super();
    observer.on(PLAY_CHANGED, this.playChanged, this);
  }
  private playChanged(): void {
    if (userModel.playsType !== Play.biographyScene) this.findMons = null;
  }

  // ---- biographies ----

  hasPass(id: number): boolean {
    return !!this.clear?.includes(id);
  }
  isHelper(id: number): boolean {
    return !!this.helpers?.includes(id);
  }
  getGrpInfoDic(): Map<number, BiographyRow[]> {
    if (this.groups) return this.groups;
    this.groups = new Map();
    for (const row of config.biography?.list ?? [])
      this.groups.set(row.groupId, [...(this.groups.get(row.groupId) ?? []), row]);
    return this.groups;
  }
  getCfgArrByGrpId(groupId: number): BiographyRow[] | undefined {
    return this.getGrpInfoDic().get(groupId);
  }
  bossesOf(row: BiographyRow | undefined): number[] {
    const waves = config.portGroup.get(row?.portGroupId)?.portMonster ?? [];
    return waves.flatMap((id) => config.portMonster.get(id)?.boss || []);
  }
  get activeBuffs(): readonly SceneBuff[] {
    return this.buffs.filter(({ endTime }) => endTime > svrTmModel.serverTime);
  }

  // ---- assists ----

  /** Chooses an assist. If all places are taken, it replaces another one. */
  addAssist(id: number, capacity: number): void {
    const ids = (this.assistIds ??= []);
    if (!ids.length) this.lastInputIndex = 0;
    if (ids.includes(id)) return;
    if (ids.length < capacity) this.lastInputIndex = ids.push(id);
    else if (capacity > 0) ids[this.lastInputIndex++ % capacity] = id;
    observer.post(ASSISTS_CHOSEN);
  }
  removeAssist(id: number): void {
    const at = this.assistIds?.indexOf(id) ?? -1;
    if (at < 0) return;
    this.assistIds!.splice(at, 1);
    this.lastInputIndex = this.assistIds!.length;
    observer.post(ASSISTS_CHOSEN);
  }
  callAssist(id: number): void {
    const isMonster = config.biographyAssist.get(id)?.type === AssistType.monster;
    request(isMonster ? 5221 : 5216).c_5215(id);
  }

  // ---- messages ----

  n_5210({ clear }: Msg<5210>): void {
    this.clear = clear;
    observer.post(CHRONICLE_CHANGED);
  }
  n_5212({ isClear, win, rewards }: Msg<5212>): void {
    if (isClear) netSender.c_1053();
    else fightModel.setBattleResult(win, rewards ?? [], undefined, Play.biographyScene);
  }
  n_5213(start: Msg<5213>): void {
    this.sceneBossIds = this.bossesOf(config.biography.get(start.id));
    this.assists = start.assists ?? [];
    this.buffs = [];
    observer.post(BIOGRAPHY_BEGUN, start);
  }
  n_5214({ helpers }: Msg<5214>): void {
    this.helpers = helpers;
  }
  /** Answers to `c_5215`. They have no content and only end the waiting for it. */
  n_5216(): void {}
  n_5221(): void {}
  n_5217({ assists, buffs }: Msg<5217>): void {
    this.assists = assists ?? [];
    this.buffs = buffs ?? [];
    observer.post(ASSISTS_CHANGED);
  }
  n_5220({ monster }: Msg<5220>): void {
    if (!monster) return;
    this.findMons = monster;
    map.touch.setPositionUnit(monster.pixelX, monster.pixelY, monster.id);
  }
}

export const zjfbModel = new ZjFbModel();
