import { Module } from '#core/jumps/modules';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { itemModel } from '#core/items/ItemModel';
import { config } from '#core/tables/config';
import { STAR_LIGHT_CHANGED } from './events.ts';
import { goddessModel } from './GoddessModel.ts';
import { starRow } from './goddessProps.ts';
import { bindGoddessRed } from './goddessReds.ts';
import { type GodStarMaterialData, type GodStarSlot, StarPicks } from './StarPicks.ts';
import { type GoddessMaterialRow, type GoddessRow, type GoddessStarRow, MaterialType } from './tables.ts';

/** The order of materials in the picker: the goddess's own one first, whatever the ids of the others. */
const OWN_ORDER = 1_000_000;
const TAG_ORDER = 1000;

/** The goddesses' stars: their materials, the levels that they allow, and the star chart. */
export class GoddessStarModel extends BaseModel {
  /** The last lit point of the star chart; 0 before the first. */
  startLightId = 0;
  /** The universal materials of the open picker, by slot. */
  curWanNengInfos: GodStarMaterialData['wanNeng'] = {};
  /** The selected slot of the open picker. */
  curShowIndex = 0;

  override bindRedCheck(): void {
    bindGoddessRed('star', (id) => this.checkOneGodCanStarUp(id) || this.hasCardToResolve(id));
    // The star lights are a page of the contract.
    bindGoddessRed('light', () => ModuleOpenUtil.checkModuleOpenById(Module.contract) && this.canLight());
  }

  n_1461({ lightId }: Msg<1461>): void {
    this.startLightId = lightId;
    observer.post(STAR_LIGHT_CHANGED);
  }

  getStar(goddessId: number, star: number): GoddessStarRow | undefined {
    return starRow(goddessId, star);
  }
  getTopStar(goddessId: number): number {
    return config.goddessStar?.getCfgListByProp('goddessId', goddessId)?.length ?? 0;
  }
  private nextStar(goddessId: number): GoddessStarRow | undefined {
    const record = goddessModel.getGoddessByID(goddessId);
    return record && this.getStar(goddessId, record.star + 1);
  }
  /** The highest level that a goddess can reach with this star. */
  getMaxLevel(goddessId: number, star: number): number {
    const highest = star
      ? this.getStar(goddessId, star)?.levelUp
      : config.goddess.get(goddessId)?.levelHighest;
    return highest ?? 0;
  }

  /** The stars of all goddesses together; with `kind`, of those with one role in fights. */
  getAllStartNum(kind?: number): number {
    return goddessModel
      .getAllGoddess()
      .filter(({ configId }) => !kind || config.goddess.get(configId)?.godType === kind)
      .reduce((sum, { star }) => sum + star, 0);
  }

  private canLight(): boolean {
    const next = config.goddessStarLight?.get(this.startLightId + 1);
    return !!next && this.getAllStartNum() >= next.star;
  }

  // ---- materials ----

  getGodStarMatrailList(goddessId: number, star: number): GodStarMaterialData | undefined {
    const cfg = this.getStar(goddessId, star);
    const [own, generic] = [cfg?.cost[0], cfg?.cost2?.[0]];
    if (!cfg || !own) return undefined;
    const showList: GodStarSlot[] = [
      { id: own.key, isItem: true, index: 0, total: cfg.number, num: 0, order: OWN_ORDER },
    ];
    if (generic) {
      showList.push({
        id: generic.key,
        isItem: false,
        index: 1,
        total: generic.value,
        num: 0,
        order: TAG_ORDER,
      });
    }
    const ownQuality = config.goddess.get(goddessId)?.quality ?? 0;
    const lists = showList.map(({ id, isItem, index }) => [index, universalsFrom(isItem ? ownQuality : id)]);
    return { cfg, showList, wanNeng: Object.fromEntries(lists) };
  }

  /** An empty selection of materials for the next star; `undefined` at the top star or without the goddess. */
  newPicks(goddessId: number): StarPicks | undefined {
    const row = config.goddess?.get(goddessId);
    const next = this.nextStar(goddessId);
    const data = next && this.getGodStarMatrailList(goddessId, next.star);
    return row && data && new StarPicks(data, row, this);
  }

  /** A goddess can't use universal material of a higher quality than her own. */
  checkCanUseWanNeng(quality: number, goddess: GoddessRow): boolean {
    return quality <= goddess.quality;
  }
  godMaterialTagInclude({ tag }: GoddessMaterialRow, wanted: number | string): boolean {
    return String(tag ?? '')
      .split(',')
      .includes(String(wanted));
  }

  checkOneGodCanStarUp(goddessId: number): boolean {
    const picks = this.newPicks(goddessId);
    picks?.fill();
    return !!picks?.isFull;
  }
  /** Whether a whole card of the goddess lies in the bag. The player can recycle it to material for her next star. */
  checkAllGodCanStarUp(goddessId: number): boolean {
    const card = this.nextStar(goddessId)?.itemId;
    return !!card && itemModel.getCountById(card) > 0;
  }
  /** Whether the bag has a whole card of a goddess in the team. Other goddesses get no red dot for their cards. */
  hasCardToResolve(goddessId: number): boolean {
    return !!goddessModel.getGoddessByID(goddessId)?.isPlayer && this.checkAllGodCanStarUp(goddessId);
  }
}

/** A universal material can replace materials of its own quality and of lower ones. */
function universalsFrom(least: number) {
  return (config.goddessMaterial.getCfgListByProp('type', MaterialType.universal) ?? [])
    .map(({ id }) => ({ id, quality: config.item.get(id)?.quality ?? 0, num: 0 }))
    .filter(({ quality }) => quality >= least);
}

export const goddessStarModel = new GoddessStarModel();
