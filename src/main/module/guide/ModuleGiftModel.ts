import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { ModuleGiftInfo } from '#protocol/guide';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED } from '#core/events';
import type { Condition } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { MODULE_GIFTS_CHANGED } from './events.ts';
import { getConditionDesArray, getLevStr } from './gifts/conditionTexts.ts';
import type { ModuleGiftRow } from './tables.ts';

export const GIFT_RED = 128;
/** Options for opening the book of features. */
export const BOOK = {
  layoutOffset: { horizontalCenter: 0, bottom: 0 },
  hideCloseImg: true,
  closeOnClick: false,
} as const;

/** The conditions by which the features are sorted, the most important one first. */
const SORT_KEYS = ['DAY', 'LEVEL', 'FLEVEL'] as const;
const NONE = -1;
/** A module with at least this many conditions lets jumps pass when only the last one is missing. */
const MANY_CONDITIONS = 3;

export interface PlayEntry extends Record<(typeof SORT_KEYS)[number], number> {
  readonly id: number;
  readonly moduleId: number;
}
export interface ShownFeature {
  readonly id?: number;
  readonly moduleId?: number;
  readonly type?: number;
  /** Whether all features are open. */
  readonly isMax?: boolean;
}

const conditionsOf = (moduleId: number): readonly Condition[] => config.menu?.get(moduleId)?.openParam ?? [];

/**
 * The gifts that features bring when they open. It also shows the page of a locked feature in place of a jump to it.
 */
export class ModuleGiftModel extends BaseModel {
  /** Jumps to these modules always go on: the guild itself tells the player what he lacks. */
  readonly noModule: readonly number[] = [Module.guild];
  /** Modules without a page in the book. `jumpModule` has the module whose page is shown instead, at the same index. */
  readonly moduleId: readonly number[] = [
    Module.strengthen,
    Module.bossButton,
    Module.worldBoss,
    Module.personalBoss,
    Module.pvp,
    Module.runeTower,
  ];
  readonly jumpModule: readonly number[] = [
    Module.forge,
    Module.bosses,
    Module.bosses,
    Module.bosses,
    Module.arena,
    Module.rune,
  ];
  readonly getConditionDesArray = getConditionDesArray;
  readonly getLevStr = getLevStr;
  private readonly _infoDic = new Map<number, ModuleGiftInfo>();
  /** Types whose gifts are all claimed. Nothing is ever removed, since gifts stay claimed. */
  private readonly _typeIsComplete = new Set<number>();
  /** Whether the gifts of all types are claimed. */
  private isComplete = false;

  constructor() {
    super();
    linkModel.checkGiftOpen = (moduleId) => this.checkGiftOpen(moduleId);
  }
  override bindRedCheck(): void {
    redMgr.bindCheck(GIFT_RED, [MODULE_GIFTS_CHANGED, CONDITIONS_CHANGED], () =>
      config.moduleGift.list.some(({ id }) => this.checkShowRedById(id)),
    );
  }

  n_4001({ infos }: Msg<4001>): void {
    for (const info of infos ?? []) this._infoDic.set(info.id, info);
    observer.post(MODULE_GIFTS_CHANGED);
  }

  getInfo(id: number): ModuleGiftInfo | undefined {
    return this._infoDic.get(id);
  }
  checkShowRedById(id: number): boolean {
    const gift = config.moduleGift.get(id);
    return !!gift && !this.getInfo(id)?.isReward && ModuleOpenUtil.checkModuleOpenById(gift.moduleId);
  }

  getTypeIsComplete(type: number): boolean {
    const { _typeIsComplete: complete } = this;
    if (!complete.has(type) && this.areClaimed(config.moduleGift.getCfgListByProp('type', type) ?? []))
      complete.add(type);
    return complete.has(type);
  }
  getIsComplete(): boolean {
    return (this.isComplete ||= this.areClaimed(config.moduleGift?.list ?? []));
  }
  private areClaimed(gifts: readonly ModuleGiftRow[]): boolean {
    return gifts.every(({ id, exReward }) => {
      const info = this.getInfo(id);
      return !!info?.isReward && (!exReward.length || !!info.isExReward);
    });
  }

  // ---- the order in which features open ----

  listPlay(): PlayEntry[] {
    const entries = this.listSortMax(config.moduleGift.list.map((row) => this.getNwToPlayVo(row)));
    return entries.sort((a, b) => SORT_KEYS.reduce((order, key) => order || a[key] - b[key], 0));
  }
  getNwToPlayVo({ id, moduleId }: ModuleGiftRow): PlayEntry {
    const need = (key: string) =>
      Number(conditionsOf(moduleId).find((one) => one.key === key)?.value ?? NONE);
    return { id, moduleId, DAY: need('DAY'), LEVEL: need('LEVEL'), FLEVEL: need('FLEVEL') };
  }
  /** Gives features that lack one of the conditions the highest value for it, so that they are sorted last. */
  listSortMax(entries: PlayEntry[]): PlayEntry[] {
    for (const key of SORT_KEYS) {
      const last = Math.max(...entries.map((entry) => entry[key])) + entries.length;
      for (const entry of entries) if (entry[key] === NONE) entry[key] = last;
    }
    return entries;
  }
  getGiftIndexById(moduleId: number): number {
    return this.listPlay().findIndex((entry) => entry.moduleId === moduleId);
  }
  getDayKv(conditions: readonly Condition[]): Condition | undefined {
    return conditions.find(({ key }) => key === 'DAY');
  }

  /** The next feature to open, or the last one. For features with a `DAY` condition, only this condition counts. */
  getCurShowVo(): ShownFeature {
    const entries = this.listPlay().filter(({ moduleId }) => config.menu?.get(moduleId));
    const next = entries.find(({ moduleId }) => {
      const conditions = conditionsOf(moduleId);
      const day = this.getDayKv(conditions);
      return !ModuleOpenUtil.checkOpenByCondition(day ? [day] : conditions);
    });
    const shown = next ?? entries.at(-1);
    if (!shown) return {};
    return {
      id: shown.id,
      moduleId: shown.moduleId,
      type: config.moduleGift.get(shown.id)!.type,
      isMax: !next,
    };
  }

  /** Returns true if a jump to the module may go on. Otherwise it opens the locked feature's page. */
  checkGiftOpen(moduleId: number): boolean {
    if (this.noModule.includes(moduleId) || ModuleOpenUtil.checkModuleCfgOpenById(moduleId)) return true;
    const feature = this.jumpModule[this.moduleId.indexOf(moduleId)] ?? moduleId;
    const page = this.getGiftIndexById(feature);
    if (page < 0) return true;
    const conditions = conditionsOf(feature);
    if (conditions.length >= MANY_CONDITIONS && ModuleOpenUtil.checkOpenByCondition(conditions.slice(0, -1)))
      return true;
    openNamed('MoreWaysToPlayView', { ...BOOK, params: [page] });
    return false;
  }
}

export const moduleGiftModel = new ModuleGiftModel();
