import { type ComponentProps, Ev, type KindOf } from '#engine';
import { observer } from '#pub';
import { CHOICE_CHANGED } from '#common/controls/ComboBox1View';
import { Row } from '#core/views/Row';
import { settingModel } from '#module/setting/SettingModel';
import { BATTLEFIELD_CHANGED } from './events.ts';
import type { Battlefield } from './GMModel.ts';

declare module '#engine' {
  interface Kinds {
    GMPKKVRender: KindOf<GMPKKVRender, ComponentProps>;
    GMSimulateRender: KindOf<GMSimulateRender, ComponentProps>;
  }
}

/** A name with a choice, or with an input where there are no choices. */
export interface KVRow {
  readonly name: string;
  readonly vals?: readonly unknown[];
  /** For choices that are objects: the member that is shown. */
  readonly valKey?: string;
  /** The present choice, or the text. */
  readonly val?: unknown;
  /** Whether the tester may also type a value that isn't among the choices. */
  readonly op?: boolean;
  /** Called with the row's index, the index of the choice (0 for typed text), and the choice or the typed text. */
  changeFun?(row: number, choice: number, chosen: unknown): void;
}

export class GMPKKVRender extends Row('GMPKKVRenderSkin')<KVRow> {
  override onToStage(): void {
    this.comBox.on(
      CHOICE_CHANGED,
      () => this.tell(this.comBox.selectedIndex, this.comBox.selectedItem),
      this,
    );
    this.lblVal.on(Ev.CHANGE, () => this.tell(0, this.lblVal.text), this);
  }
  private tell(choice: number, chosen: unknown): void {
    this.data.changeFun?.(this.itemIndex, Math.max(0, choice), chosen);
  }
  protected override dataChanged(): void {
    const { name, vals, valKey, val, op } = this.data;
    this.txtName.text = name;
    this.comBox.visible = !!vals;
    this.lblVal.visible = !vals;
    if (!vals) {
      this.lblVal.text = String(val ?? '');
      return;
    }
    this.comBox.edited = !!op;
    this.comBox.setData(vals, valKey);
    if (val !== undefined) this.comBox.selectedItem = val;
  }
}

export interface SimulateRow {
  readonly key: string;
  readonly val: string | number;
  /** The value as it was loaded. */
  readonly oVal: string | number;
  /** The path to the value in `settingModel.simulateData`. */
  readonly keyList?: readonly (string | number)[];
  /** If this is set, the typed text is kept as it is; otherwise it becomes a number. */
  readonly type?: unknown;
  changed?(text: string): void;
}
const [AS_LOADED, EDITED] = [0xfef3d3, 0xff0c0c];

export class GMSimulateRender extends Row('GMPKKVSkin')<SimulateRow> {
  get text(): string {
    return this.txtInput.text;
  }
  override onToStage(): void {
    this.txtInput.on(Ev.CHANGE, this.typed, this);
  }
  protected override dataChanged(): void {
    this.txtName.text = this.data.key;
    this.txtInput.text = String(this.data.val);
    this.showState();
  }
  private typed(): void {
    const { keyList, type, changed } = this.data;
    const { text } = this;
    changed?.(text);
    if (keyList?.length) keep(keyList, type ? text : Number(text));
    this.showState();
  }
  private showState(): void {
    this.txtInput.textColor = this.text === String(this.data.oVal) ? AS_LOADED : EDITED;
  }
}
function keep(path: readonly (string | number)[], value: unknown): void {
  let place = settingModel.simulateData;
  for (const key of path.slice(0, -1)) place = (place[key] ??= {}) as Record<string, unknown>;
  place[path.at(-1)!] = value;
}

/** A row that multiplies the damage from a chosen second of the fight on. */
export interface ScheduleRow {
  readonly field: Battlefield;
}
export class GMZCItemRender extends Row('GMZCItemRenderSkin')<ScheduleRow> {
  override onToStage(): void {
    const { txtInputA, txtInputB } = this;
    txtInputA.on(Ev.CHANGE, () => (this.data.field.second[this.itemIndex] = Number(txtInputA.text)), this);
    txtInputB.on(Ev.CHANGE, () => (this.data.field.hurt[this.itemIndex] = Number(txtInputB.text)), this);
    this.btnDel.clk(() => this.data.field.second.length > 1 && this.change(1), this);
    this.btnAdd.clk(() => this.change(0, 0), this);
  }
  protected override dataChanged(): void {
    const { second, hurt } = this.data.field;
    this.txtInputA.text = second[this.itemIndex] ?? 0;
    this.txtInputB.text = hurt[this.itemIndex] ?? 0;
  }
  private change(removed: number, ...added: number[]): void {
    const { second, hurt } = this.data.field;
    for (const list of [second, hurt]) list.splice(this.itemIndex, removed, ...added);
    observer.post(BATTLEFIELD_CHANGED);
  }
}
