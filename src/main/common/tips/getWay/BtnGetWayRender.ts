import { type ComponentProps, type KindOf, type PartsOf } from '#engine';
import { BaseRender } from '#core/views/BaseRender';
import { config } from '#core/tables/config';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { applyStroke, parseGradients } from '../../controls/tabs/labelStyle.ts';

/** A feature, by its module or with a name and picture of its own. */
export interface WayButton {
  readonly moduleId?: number;
  readonly name?: string;
  readonly img?: string;
  /** Where the name stands, and its size. */
  readonly labely?: number;
  readonly labelSize?: number;
}
declare module '#engine' {
  interface Kinds {
    BtnGetWayRender: KindOf<BtnGetWayRender, ComponentProps & { readonly data?: WayButton }>;
  }
}

const GRADIENTS = parseGradients('0,#ffffff;0.5,#fff9e3;1,#c0a175');
const LABEL_Y = 60;
const LABEL_SIZE = 20;

export interface BtnGetWayRender extends PartsOf<'BtnGetWayRenderSkin'> {}
/** A feature's picture with its name. What a tap does is up to the row or screen that shows it. */
export class BtnGetWayRender extends BaseRender<WayButton> {
  private number = 0;

  constructor() {
    super();
    this.skinName = 'BtnGetWayRenderSkin';
    const label = this.btn.labelDisplay!;
    label.gradients = GRADIENTS;
    applyStroke(label, '1.6');
  }

  protected override dataChanged(): void {
    const { moduleId, name, img, labely = LABEL_Y, labelSize = LABEL_SIZE } = this.data ?? {};
    this.label = name ?? config.menu?.get(moduleId)?.name ?? '';
    this.icon = img ?? (moduleId ? ResNameUtil.getBtnIconById(moduleId) : '');
    this.labely = labely;
    this.labelSize = labelSize;
  }

  /** Changes with the label, so that a double tap can't undo what its first tap did. */
  override get purpose(): string {
    return this.label;
  }
  get label(): string {
    return this.btn.label;
  }
  set label(v: string) {
    const chars = [...v];
    this.btn.label = chars.length === 2 ? chars.join(' ') : v;
  }
  get icon(): string {
    return String(this.btn.icon ?? '');
  }
  set icon(v: string) {
    this.btn.icon = v;
  }
  get labely(): number {
    return this.btn.labelDisplay!.y;
  }
  set labely(v: number) {
    this.btn.labelDisplay!.y = v;
  }
  get labelSize(): number {
    return this.btn.fontSize;
  }
  set labelSize(v: number) {
    this.btn.fontSize = v;
  }

  /** Gives the control a name by which guides find it. */
  get tag(): number {
    return this.number;
  }
  set tag(v: number) {
    this.number = v;
    this.name = `BtnGetWay${v}`;
  }
}
