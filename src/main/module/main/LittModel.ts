import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { littleTipKinds } from '#core/mainScreen/littleTips';
import { classNamed } from '#core/views/classes';
import { LAYER, ui } from '#core/views/UIMgr';
import { LITTLE_TIP_ADD, LITTLE_TIP_REMOVE } from './events.ts';

/** The small tips have changed, or were allowed or forbidden. */
export const LITTLE_TIPS = 454;

/** A small tip that a feature has brought. */
export interface LittleTip {
  readonly kind: number;
  /** Tells tips of one kind apart. */
  readonly key: unknown;
  readonly record?: unknown;
}

const MOST_SHOWN = 5;

const keyOf = (kind: number, record: unknown): unknown =>
  record && littleTipKinds.get(kind)?.key?.(record as never);

/** The small tips above the quest, the newest first. */
export class LittModel extends BaseModel {
  private tips: readonly LittleTip[] = [];
  private shown = true;

  constructor() {
    super();
    observer.on(LITTLE_TIP_ADD, this.add, this);
    observer.on(LITTLE_TIP_REMOVE, this.remove, this);
  }

  get isShow(): boolean {
    return this.shown;
  }
  set isShow(v: boolean) {
    this.shown = v;
    observer.post(LITTLE_TIPS);
  }
  /** Whether there is no tip. */
  get isMinLen(): boolean {
    return !this.tips.length;
  }
  getShowData(): readonly LittleTip[] {
    return this.tips.slice(0, MOST_SHOWN);
  }

  /** The player has tapped a tip. */
  open({ kind, record }: LittleTip): void {
    const rules = littleTipKinds.get(kind);
    if (!rules?.stays) this.remove(kind, record);
    rules?.open(record as never);
  }

  private add(kind: number, record?: unknown): void {
    if (littleTipKinds.get(kind))
      this.set([{ kind, key: keyOf(kind, record), record }, ...this.without(kind, record)]);
  }
  private remove(kind: number, record?: unknown): void {
    const rest = this.without(kind, record);
    if (rest.length < this.tips.length) this.set(rest);
  }
  /** The tips without the one for this record; without a record, none of the kind are left. */
  private without(kind: number, record: unknown): LittleTip[] {
    const key = keyOf(kind, record) ?? null;
    return this.tips.filter((tip) => tip.kind !== kind || (key !== null && tip.key !== key));
  }

  private set(tips: readonly LittleTip[]): void {
    this.tips = tips;
    if (tips.length && !ui.getViewByName('MainLittleView')?.stage)
      ui.addTo(classNamed('MainLittleView'), null, LAYER.mainTip);
    observer.post(LITTLE_TIPS);
  }
}

export const littModel = new LittModel();
