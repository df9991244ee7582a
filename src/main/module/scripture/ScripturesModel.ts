import { Module } from '#core/jumps/modules';
import { lanTxt, observer, StringUtil } from '#pub';
import type { LearnedScripture } from '#protocol/scripture';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { levelName } from '#core/conditions/ConditionModel';
import { conditionValue, conditionValues } from '#core/conditions/conditionValues';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, ITEMS_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { PropUtil } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { passiveBuffModel } from '#battle/passive/PassiveBuffModel';
import { PEERAGE_CHANGED } from '#module/nobility/events';
import { SCRIPTURE_COMPOSED, SCRIPTURES_CHANGED } from './events.ts';
import { bookRow, qualityOf, SCRIPTURE_RED, skillOfBook } from './tables.ts';

export interface ScriptureSlot {
  readonly index: number;
  readonly isAct: boolean;
  /** The name of the rank of nobility that unlocks the slot. */
  readonly lockStr: string;
  readonly info?: LearnedScripture;
}
export interface HeldBook {
  readonly itemId: number;
  count: number;
}

/** The eight slots with the books learned into them, and the books in the bag. */
export class ScripturesModel extends BaseModel {
  learned: readonly LearnedScripture[] = [];

  /** The slots for scriptures, by number. */
  get scriptures(): Readonly<Record<number, ScriptureSlot>> {
    const rank = conditionValue('PEERAGE');
    const slots = config.passiveSlot.list.map(({ id: index, peerage }): ScriptureSlot => {
      const info = this.learned.find((book) => book.index === index);
      const lockStr = levelName('chop', peerage) || StringUtil.substitute(lanTxt.k_81, peerage);
      return { index, isAct: !!info || rank >= peerage, lockStr, info };
    });
    return Object.fromEntries(slots.map((slot) => [slot.index, slot]));
  }

  getScripturesCombat(): number {
    return this.learned.reduce(
      (sum, { itemId, level }) => sum + PropUtil.getSkillCombat(skillOfBook(itemId, level)),
      0,
    );
  }

  /** The books in the bag, the best first. The caller may change the records. */
  getScripturesList(): HeldBook[] {
    return config.passive.list
      .map(({ itemID }) => ({ itemId: itemID, count: itemModel.getCountById(itemID) }))
      .filter(({ count }) => count > 0)
      .sort((a, b) => qualityOf(b.itemId) - qualityOf(a.itemId));
  }
  /** The books in the bag that no slot has learned yet. */
  getCanLearnScriptures(): HeldBook[] {
    return this.getScripturesList().filter(
      ({ itemId }) => !this.learned.some((book) => book.itemId === itemId),
    );
  }
  checkHighEquipByPos(index: number): boolean {
    const book = this.learned.find((one) => one.index === index);
    // The peerage may have sunk since the book was learned. Then the slot is locked as soon as it is empty.
    const takesAnother = conditionValue('PEERAGE') >= (config.passiveSlot.get(index)?.peerage ?? 0);
    return (
      !!book &&
      takesAnother &&
      this.getCanLearnScriptures().some(({ itemId }) => qualityOf(itemId) > qualityOf(book.itemId))
    );
  }
  canRaise({ itemId, level }: LearnedScripture): boolean {
    const next = skillOfBook(itemId, level + 1);
    return !!next && ComUtil.checkItemIsEnough(next.cost, false);
  }

  override bindRedCheck(): void {
    const items = [ITEMS_CHANGED, 'passive.itemID', 'passiveskill.cost'] as const;
    const triggers = [items, SCRIPTURES_CHANGED, PEERAGE_CHANGED, CONDITIONS_CHANGED];
    redMgr.bindCheck(SCRIPTURE_RED, triggers, this.checkRed, this);
  }
  /** Whether something can be done in this slot; without a number, whether in any slot. */
  private checkRed(only?: number): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.scripture)) return false;
    const slots = Object.values(this.scriptures).filter(
      ({ index, isAct }) => isAct && (!only || index === only),
    );
    return slots.some(({ index, info }) =>
      info ? this.canRaise(info) || this.checkHighEquipByPos(index) : this.getCanLearnScriptures().length > 0,
    );
  }

  n_1743({ slots }: Msg<1743>): void {
    this.learned = slots ?? [];
    observer.post(SCRIPTURES_CHANGED);
  }
  n_1744({ itemId }: Msg<1744>): void {
    this.post(SCRIPTURE_COMPOSED, itemId);
  }
}

export const scripturesModel = new ScripturesModel();

conditionValues.add('HEARTPOWER', () => scripturesModel.getScripturesCombat());
passiveBuffModel.addSource('scripture', [SCRIPTURES_CHANGED], () =>
  scripturesModel.learned.map(({ itemId, level }) => ({ skillId: bookRow(itemId)?.skillId ?? 0, level })),
);
