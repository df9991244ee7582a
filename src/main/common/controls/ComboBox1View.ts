import {
  type ComponentProps,
  Ev,
  Group,
  type ItemTap,
  type KindOf,
  type Label,
  type Stage,
  TextInput,
  type TouchEvent,
} from '#engine';
import { app } from '#pub';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';

declare module '#engine' {
  interface Kinds {
    ComboBox1View: KindOf<ComboBox1View, ComponentProps & { readonly edited?: boolean }>;
  }
}

/** Posted by the box when the player chose something else. */
export const CHOICE_CHANGED = 109;

/** More entries than this scroll. */
const MAX_VISIBLE = 6;
/** Frame around the open list. */
const RIM = 4;

interface Entry {
  readonly text: string;
  readonly value: unknown;
}

/** One entry of the open list. */
export class ComboxBox1Render extends Row('ComboxBox1RenderSkin')<Entry> {
  protected override dataChanged(): void {
    this.lbl_name.text = this.data.text;
  }
}

/** A drop-down list. With `edited`, the player can also type a text that isn't in the list. */
export class ComboBox1View extends View('ComboBox1Skin') {
  private entries: readonly Entry[] = [];
  private index = -1;
  private typed: string | null = null;
  private input: TextInput | null = null;
  /** The stage while the list is open: a touch beside the list closes it. */
  private openStage: Stage | null = null;
  /** Holds the open list above all else: neighbours of a row would cover it, and a scroller would cut it. */
  private readonly holder = new Group();

  override onCreate(): void {
    this.list.itemRenderer = ComboxBox1Render;
    this.group_list.visible = false;
  }
  override onOpen(): void {
    for (const part of [this.btn_openList, this.img_txtBg]) part.clk(this.toggle, this);
    // `edited` may have been set before the box was opened.
    this.img_txtBg.touchEnabled = !this.edited;
    this.list.on(Ev.ITEM_TAP, this.choose, this);
  }

  /** The choices; `key` names the member that is shown, where they are records. */
  setData(values: readonly unknown[] | null, key = ''): void {
    this.entries = (values ?? []).map((value) => ({
      value,
      text: String((key ? (value as Record<string, unknown>)[key] : value) ?? ''),
    }));
    this.list.setDataArr(this.entries);
    this.selectedIndex = this.entries.length ? 0 : -1;
  }

  get selectedIndex(): number {
    return this.index;
  }
  set selectedIndex(v: number) {
    this.index = this.entries[v] ? v : -1;
    this.typed = null;
    this.list.selectedIndex = this.index;
    this.showChoice();
  }
  /** The chosen entry, or what was typed. */
  get selectedItem(): unknown {
    return this.typed ?? this.entries[this.index]?.value;
  }
  set selectedItem(v: unknown) {
    this.selectedIndex = this.entries.findIndex((entry) => entry.value === v);
  }

  private showChoice(): void {
    const text = this.typed ?? this.entries[this.index]?.text ?? '';
    this.lbl_name.text = text;
    if (this.input && !this.input.focused) this.input.text = text;
  }

  get edited(): boolean {
    return this.input !== null;
  }
  set edited(v: boolean) {
    if (v === this.edited) return;
    this.lbl_name.visible = !v;
    this.img_txtBg.touchEnabled = !v;
    this.input?.removeSelf();
    this.input = v ? this.addChild(inputOver(this.lbl_name)) : null;
    this.input?.on(Ev.CHANGE, this.typedText, this);
    this.showChoice();
  }
  private typedText(): void {
    const { text } = this.input!;
    const known = this.entries.findIndex((entry) => entry.text === text);
    if (known >= 0) this.selectedIndex = known;
    else {
      this.index = -1;
      this.typed = text;
    }
    this.post(CHOICE_CHANGED);
  }

  private choose({ data: { itemIndex } }: { data: ItemTap<Entry> }): void {
    this.shut();
    if (itemIndex === this.index) return;
    this.selectedIndex = itemIndex;
    this.post(CHOICE_CHANGED);
  }

  // ---- the list ----

  private toggle(): void {
    if (this.openStage) this.shut();
    else if (this.entries.length) this.drop();
  }

  private drop(): void {
    const { group_list: group, scroll, img_listBg: ground, list, stage, holder } = this;
    if (!stage) return;
    const row = list.rowAt(0)!.height;
    scroll.height = row * Math.min(this.entries.length, MAX_VISIBLE);
    ground.height = scroll.height + RIM;
    // Upwards where there is no room below.
    const below = this.localToGlobal(0, 39 + ground.height).y <= app.stageHeight;
    group.top = below ? 39 : -ground.height - 3;
    group.visible = true;
    const { x, y } = this.localToGlobal(0, 0);
    Object.assign(holder, { x, y, width: this.width, height: this.height, touchThrough: true });
    holder.addChild(group);
    stage.addChild(holder);
    this.openStage = stage;
    stage.onCapture(Ev.BEGIN, this.touched, this);
  }

  private shut(): void {
    if (!this.openStage) return;
    this.openStage.offCapture(Ev.BEGIN, this.touched, this);
    this.openStage = null;
    this.group_list.visible = false;
    this.addChild(this.group_list);
    this.holder.removeSelf();
  }
  private touched({ target }: TouchEvent): void {
    if (!this.contains(target) && !this.holder.contains(target)) this.shut();
  }
  override destroy(): void {
    this.shut();
  }
}

function inputOver({ textColor, size, place }: Label): TextInput {
  const input = new TextInput();
  input.skinName = {
    kids: [{ is: 'label', id: 'textDisplay', pw: 100, h: 32, align: 'center', valign: 'middle' }],
  };
  input.textColor = textColor;
  input.size = size;
  input.height = 32;
  return Object.assign(input, { left: place.left, right: place.right, top: place.top });
}
