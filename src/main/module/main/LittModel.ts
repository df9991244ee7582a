import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';

/** The second row of tips has other buttons, or may show or not. */
export const LITTLE_TIPS = 454;

/** A small tip that a feature brings and takes away. */
export interface LittleTip {
  /** One tip for each key. */
  readonly key: string;
  readonly icon: string;
  open(): void;
}

const MOST = 5;

/** The small tips above the quest: `littModel.add({ key: 'invite', icon: '...', open })`. */
export class LittModel extends BaseModel {
  private tips: readonly LittleTip[] = [];
  private shown = true;

  get isShow(): boolean {
    return this.shown;
  }
  set isShow(v: boolean) {
    this.shown = v;
    observer.post(LITTLE_TIPS);
  }
  /** The row is empty, so that others need not keep above it. */
  get isMinLen(): boolean {
    return !this.tips.length;
  }
  getShowData(): readonly LittleTip[] {
    return this.tips.slice(0, MOST);
  }

  add(tip: LittleTip): void {
    this.set([tip, ...this.tips.filter(({ key }) => key !== tip.key)]);
  }
  remove(key: string): void {
    if (this.tips.some((tip) => tip.key === key)) this.set(this.tips.filter((tip) => tip.key !== key));
  }
  private set(tips: readonly LittleTip[]): void {
    this.tips = tips;
    observer.post(LITTLE_TIPS);
  }
}

export const littModel = new LittModel();
