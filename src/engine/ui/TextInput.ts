import type { Stage } from '../display/Stage.ts';
import type { TouchEvent } from '../display/TouchInput.ts';
import { Ev } from '../display/types.ts';
import { Label } from '../text/Label.ts';
import { shareBefore } from '../text/style.ts';
import { ticker } from '../time/Ticker.ts';
import { ColorRect } from './ColorRect.ts';
import { PageInput } from './PageInput.ts';
import { hasSkin } from './skins.ts';
import { UIComponent } from './UIComponent.ts';

/** How long the cursor stays visible, and then invisible. */
const BLINK_MS = 500;

/**
 * A field to type in: shows the text in its part `textDisplay`, and its `prompt` in `promptDisplay` while it is empty.
 * Tells of typing with `Ev.CHANGE`, and of the cursor with `Ev.FOCUS_IN` and `Ev.FOCUS_OUT`.
 */
export class TextInput extends UIComponent {
  declare textDisplay?: Label;
  declare promptDisplay?: Label;
  /** Takes digits only. */
  digits = false;
  /** Takes line breaks; only for a `multiline` input, as a single line can't show them. */
  lineBreaks = false;
  private typed = '';
  private hint: string | null = null;
  private most = 0;
  private colour = NaN;
  private letters = NaN;
  private lines = false;
  private field: PageInput | null = null;
  /** The stage on which it is being edited. */
  private focusedStage: Stage | null = null;
  private blinked = 0;
  private readonly cursor = this.addHelper(new ColorRect());

  constructor() {
    super();
    this.touchChildren = false;
    this.cursor.visible = false;
    this.on(Ev.TAP, () => this.setFocus());
  }

  /** A field without a layout gets the standard one. */
  protected override createChildren(): void {
    const usual = this.lines ? 'TextAreaSkin' : 'TextFieldSkin';
    if (!this.skinName && hasSkin(usual)) this.skinName = usual;
  }

  // ---- what it holds ----

  get text(): string {
    return this.typed;
  }
  set text(v: string | number | null | undefined) {
    this.typed = this.allowed(v === null || v === undefined ? '' : String(v));
    this.field?.write(this.typed);
    this.show();
  }
  get prompt(): string {
    return this.hint ?? this.promptDisplay?.text ?? '';
  }
  set prompt(v: string) {
    this.hint = v;
    this.show();
  }
  /** The longest text that it takes; 0 sets no limit. */
  get maxChars(): number {
    return this.most;
  }
  set maxChars(v: number) {
    this.most = v;
    this.text = this.typed;
  }
  get textColor(): number {
    return this.textDisplay?.textColor ?? this.colour;
  }
  set textColor(v: number) {
    this.colour = v;
    if (this.textDisplay) this.textDisplay.textColor = v;
  }
  get size(): number {
    return this.textDisplay?.size ?? this.letters;
  }
  set size(v: number) {
    this.letters = v;
    if (this.textDisplay) this.textDisplay.size = v;
    if (this.promptDisplay) this.promptDisplay.size = v;
  }
  /** Wraps a text that is longer than a line. */
  get multiline(): boolean {
    return this.lines;
  }
  set multiline(v: boolean) {
    this.lines = v;
    this.show();
  }

  private allowed(text: string): string {
    if (this.digits) text = text.replace(/\D/g, '');
    if (!this.lineBreaks) text = text.replace(/[\r\n]/g, '');
    if (this.most && text.length > this.most) text = text.slice(0, this.most).replace(/[\ud800-\udbff]$/, '');
    return text;
  }

  override get enabled(): boolean {
    return super.enabled;
  }
  override set enabled(v: boolean) {
    super.enabled = v;
    if (!v) this.blur();
  }

  /** Takes what the player has typed. The page's input element calls it, and so do tests. */
  type(text: string): void {
    const before = this.typed;
    this.text = text;
    if (this.typed !== before) this.post(Ev.CHANGE);
  }

  // ---- focus ----

  get focused(): boolean {
    return this.focusedStage !== null;
  }
  setFocus(): void {
    const { stage } = this;
    if (this.focusedStage || !stage || !this.enabled) return;
    this.focusedStage = stage;
    const at = this.localToGlobal(0, this.height / 2);
    this.field = PageInput.open({
      text: this.typed,
      lineBreaks: this.lineBreaks,
      digits: this.digits,
      maxChars: this.most,
      at: { x: at.x / stage.stageWidth, y: at.y / stage.stageHeight },
      onInput: (text) => this.type(text),
      onEnter: () => this.lineBreaks || this.blur(),
      onBlur: () => this.blur(),
    });
    stage.onCapture(Ev.BEGIN, this.touched, this);
    this.blinked = 0;
    ticker.add(this.blink, this);
    this.show();
    this.post(Ev.FOCUS_IN);
  }
  blur(): void {
    const { focusedStage, field } = this;
    if (!focusedStage) return;
    this.focusedStage = this.field = null;
    field?.close();
    focusedStage.offCapture(Ev.BEGIN, this.touched, this);
    ticker.remove(this.blink, this);
    this.cursor.visible = false;
    this.show();
    this.post(Ev.FOCUS_OUT);
  }
  private touched({ target }: TouchEvent): void {
    if (!this.contains(target)) this.blur();
  }
  protected override onRemoved(): void {
    super.onRemoved();
    this.blur();
  }

  // ---- what it shows ----

  override getCurrentState(): string {
    const state = this.enabled ? 'normal' : 'disabled';
    return this.prompts ? `${state}WithPrompt` : state;
  }
  private get prompts(): boolean {
    return !this.typed && !this.focusedStage && !!this.prompt;
  }

  protected override skinChanged(): void {
    super.skinChanged();
    if (this.colour === this.colour) this.textColor = this.colour;
    if (this.letters === this.letters) this.size = this.letters;
    this.show();
  }

  private show(): void {
    const { textDisplay, promptDisplay } = this;
    if (promptDisplay) {
      if (this.hint !== null) promptDisplay.text = this.hint;
      promptDisplay.visible = this.prompts;
    }
    this.invalidateState();
    if (!textDisplay) return;
    textDisplay.multiline = this.lines;
    // `showText` shows the text as it is: what players type must not be read as markup.
    textDisplay.showText(this.typed);
    this.showCursor(textDisplay);
  }

  private blink(elapsed: number): void {
    this.blinked = (this.blinked + elapsed) % (2 * BLINK_MS);
    if (this.textDisplay) this.showCursor(this.textDisplay);
  }

  /** Moves the cursor to its character, and scrolls a text that is longer than the field. */
  private showCursor(display: Label): void {
    const { cursor, focusedStage } = this;
    const { width, height } = display;
    const { lines } = display.textLayout;
    const tooLong = display.textWidth > width || display.textHeight > height;
    cursor.visible = !!focusedStage && this.blinked < BLINK_MS;
    let x = 0;
    let y = 0;
    if (focusedStage) {
      const before = new Label();
      before.fontFamily = display.fontFamily;
      before.size = display.size;
      before.bold = display.bold;
      before.multiline = this.lines;
      before.lineSpacing = display.lineSpacing;
      before.width = width;
      before.showText(this.typed.slice(0, this.field?.cursor ?? this.typed.length));
      const row = Math.min(before.numLines, lines.length) - 1;
      const line = lines[row];
      x = line ? display.lineX(row) + before.lineWidths[row]! : shareBefore[display.textAlign] * width;
      y = display.textY + (line?.y ?? 0);
      cursor.width = 2;
      cursor.height = line?.height ?? display.textHeight;
      cursor.tint = display.textColor;
    }
    const shiftX = x < 0 ? x : Math.max(0, x + 2 - width);
    const shiftY = y < 0 ? y : Math.max(0, y + cursor.height - height);
    cursor.x = display.x + x - shiftX;
    cursor.y = display.y + y - shiftY;
    if (tooLong) display.scrollRect = { x: shiftX, y: shiftY, width, height };
    else if (display.scrollRect) display.scrollRect = null;
  }
}
