import { greyFilter, type Img, type Kind } from '#engine';
import { ScaleButton } from '../ScaleButton.ts';
import { applyStroke, parseGradients } from './labelStyle.ts';

declare module '#engine' {
  interface Kinds {
    TabBtn: Kind<
      TabBtn,
      'bgIcon' | 'showEffect' | 'iconUp' | 'iconDown' | 'moduleId' | 'gradients' | 'storkeInfo'
    >;
  }
}

/**
 * One tab of a bar. Its layout has the states `down` for the selected tab and `up` for the others. The picture is the
 * tab's own, one for each state, or that of its module.
 */
export class TabBtn extends ScaleButton {
  /** The mark of plays across servers, in layouts that have one. */
  declare imgkf?: Img;
  private chosen = false;
  private module = 0;
  private shut = false;
  private pictureUp = '';
  private pictureDown = '';
  private colours = '';
  private outline = '';

  constructor(skin?: ScaleButton['skinName']) {
    super();
    if (skin) this.skinName = skin;
  }

  get selected(): boolean {
    return this.chosen;
  }
  set selected(v: boolean) {
    if (!v === !this.chosen) return;
    this.chosen = !!v;
    this.invalidateState();
    this.showIcon();
  }
  /** `down` is the state of the selected tab, so a pressed tab doesn't have it. */
  override getCurrentState(): string {
    return this.chosen ? 'down' : 'up';
  }

  /** Looks as if it was off, but still takes taps: the bar then tells what the player lacks. */
  get locked(): boolean {
    return this.shut;
  }
  set locked(v: boolean) {
    if (v === this.shut) return;
    this.shut = v;
    this.filters = v ? [greyFilter()] : null;
  }

  /** The module behind the tab: gives it a picture where it has none. */
  get moduleId(): number {
    return this.module;
  }
  set moduleId(v: number) {
    this.module = v;
    this.showIcon();
  }

  override get icon(): Img['source'] {
    return super.icon;
  }
  override set icon(v: Img['source']) {
    super.icon = v;
    this.showIcon();
  }
  /** The picture of the tab while it isn't selected. Only used if `iconDown` is set, too. */
  get iconUp(): string {
    return this.pictureUp;
  }
  set iconUp(v: string) {
    this.pictureUp = v;
    this.showIcon();
  }
  get iconDown(): string {
    return this.pictureDown;
  }
  set iconDown(v: string) {
    this.pictureDown = v;
    this.showIcon();
  }

  private showIcon(): void {
    const { iconDisplay, pictureUp, pictureDown, module } = this;
    if (!iconDisplay) return;
    const pair = pictureUp && pictureDown ? (this.chosen ? pictureDown : pictureUp) : '';
    const picture = pair || super.icon || (module ? `btn_fun_${module}_png` : '');
    if (!picture) return;
    iconDisplay.source = picture;
    this.keepState();
  }

  /** The label's colours from top to bottom, such as "0,#ffffff;1,#c0a175". */
  get gradients(): string {
    return this.colours;
  }
  set gradients(v: string) {
    this.colours = v;
    if (this.labelDisplay) this.labelDisplay.gradients = parseGradients(v);
  }
  /** The label's outline: width, colour, opacity. */
  get storkeInfo(): string {
    return this.outline;
  }
  set storkeInfo(v: string) {
    this.outline = v;
    if (this.labelDisplay) applyStroke(this.labelDisplay, v);
  }

  protected override skinChanged(): void {
    super.skinChanged();
    // The text of a tab's layout is only a sample.
    if (this.labelDisplay && this.caption === null) this.labelDisplay.text = '';
    if (this.colours) this.gradients = this.colours;
    if (this.outline) this.storkeInfo = this.outline;
    this.showIcon();
  }
}
