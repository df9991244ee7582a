import { enterStage, leaveStage } from '../display/Container.ts';
import { DisplayObject } from '../display/DisplayObject.ts';
import { wrapLeaf } from '../display/masks.ts';
import { noteMiss } from '../display/nearMiss.ts';
import type { TouchEvent } from '../display/TouchInput.ts';
import { Ev } from '../display/types.ts';
import type { Handler } from '../event/Dispatcher.ts';
import type { EventType } from '../event/Listeners.ts';
import { Group } from '../layout/Group.ts';
import type { Layout } from '../layout/Layout.ts';
import {
  type Gradients,
  linkOf,
  type Pen,
  penOf,
  shareBefore,
  type TextAlign,
  textDefaults,
  type TextRun,
  type TextVerticalAlign,
} from './style.ts';
import { textHooks } from './textHooks.ts';
import { TextLayout } from './TextLayout.ts';
import { TextNode, type TextSource } from './TextNode.ts';

/**
 * A text in one style or in runs with styles of their own. A width that is set or given by a layout wraps it. Setting
 * it only measures; letters are drawn when it is seen.
 */
export class Label extends DisplayObject implements TextSource {
  /** The style of every label that sets none; changes hold for labels made afterwards. */
  static readonly defaults = textDefaults;

  // Kept by the shared library for texts that arrive later.
  /** The text that contains a reference to a long text, while that is loading. */
  exText: string | null = null;
  /** The values for {0}, {1}, ... in it. */
  params: string[] | null = null;
  /** When a text was last set, in milliseconds since the start. */
  setTm = 0;
  /** Whether words that some editions must not show are taken out. */
  reviewed = true;
  /** Whether the text was ever set as `textFlow`. */
  isFlow = false;

  protected readonly pen: Pen = { ...Label.defaults };
  private runs: readonly TextRun[] = [];
  private alignment: TextAlign = 'left';
  private verticalAlignment: TextVerticalAlign = 'top';
  private keepWords = true;
  private manyLines = true;
  private gap = 0;
  private spacing = 0;
  /**
   * The text's lines when it has all the room that it may take (`free`), and at the width that it was last given
   * (`wrapped`).
   */
  private free: TextLayout | null = null;
  private freeAt = NaN;
  private wrapped: TextLayout | null = null;
  private wrappedAt = NaN;

  constructor(text?: string) {
    super(new TextNode());
    (this.body as TextNode).source = this;
    if (text) this.text = text;
  }

  // ---- what it says ----

  get text(): string {
    let text = '';
    for (const run of this.runs) text += run.text;
    return text;
  }
  set text(v: string | number | null | undefined) {
    const text = textHooks.text(this, v === null || v === undefined ? '' : String(v));
    if (text !== null) this.showText(text);
  }

  /** Without numbers, as for a button: a label that answers taps is a link. */
  override get purpose(): string {
    return this.text.replace(/\d+/g, '') + super.purpose;
  }

  get textFlow(): readonly TextRun[] {
    return this.runs;
  }
  /** Runs, or a marked-up text that the shared library turns into runs. */
  set textFlow(v: string | { readonly markup: string } | readonly TextRun[] | null | undefined) {
    this.isFlow = true;
    const runs = textHooks.flow(this, v && typeof v === 'object' && 'markup' in v ? v.markup : (v ?? []));
    if (runs) this.showFlow(runs);
  }

  /** Shows the text as it is, past the hooks. */
  showText(text: string): void {
    const [run] = this.runs;
    if (this.runs.length < 2 && !run?.style && (run?.text ?? '') === text) return;
    this.runs = text ? [{ text }] : [];
    this.relayout();
  }
  showFlow(runs: readonly TextRun[]): void {
    this.runs = runs;
    this.relayout();
  }

  // ---- how it looks ----

  private style<K extends keyof Pen>(key: K, value: Pen[K]): void {
    if (this.pen[key] === value) return;
    this.pen[key] = value;
    this.relayout();
  }
  get size(): number {
    return this.pen.size;
  }
  set size(v: number) {
    this.style('size', v);
  }
  get textColor(): number {
    return this.pen.textColor;
  }
  set textColor(v: number) {
    this.style('textColor', v);
  }
  get bold(): boolean {
    return this.pen.bold;
  }
  set bold(v: boolean) {
    this.style('bold', v);
  }
  get italic(): boolean {
    return this.pen.italic;
  }
  set italic(v: boolean) {
    this.style('italic', v);
  }
  get underline(): boolean {
    return this.pen.underline;
  }
  set underline(v: boolean) {
    this.style('underline', v);
  }
  get fontFamily(): string {
    return this.pen.fontFamily;
  }
  set fontFamily(v: string) {
    this.style('fontFamily', v);
  }
  /** How far the outline reaches beyond the letters, in pixels. */
  get stroke(): number {
    return this.pen.stroke;
  }
  set stroke(v: number) {
    this.style('stroke', v);
  }
  get strokeColor(): number {
    return this.pen.strokeColor;
  }
  set strokeColor(v: number) {
    this.style('strokeColor', v);
  }
  get strokeColorStr(): string | undefined {
    return this.pen.strokeColorStr;
  }
  set strokeColorStr(v: string | undefined) {
    this.style('strokeColorStr', v);
  }
  get gradients(): Gradients | undefined {
    return this.pen.gradients;
  }
  set gradients(v: Gradients | undefined) {
    this.style('gradients', v);
  }

  get textAlign(): TextAlign {
    return this.alignment;
  }
  set textAlign(v: TextAlign) {
    this.alignment = v;
    this.redraw();
  }
  get verticalAlign(): TextVerticalAlign {
    return this.verticalAlignment;
  }
  set verticalAlign(v: TextVerticalAlign) {
    this.verticalAlignment = v;
    this.redraw();
  }
  /** Pixels between two lines. */
  get lineSpacing(): number {
    return this.gap;
  }
  set lineSpacing(v: number) {
    this.gap = v;
    this.relayout();
  }
  get letterSpacing(): number {
    return this.spacing;
  }
  set letterSpacing(v: number) {
    this.spacing = v;
    this.relayout();
  }
  /** Keeps words of letters whole where the text wraps; Chinese breaks anywhere. */
  get wordWrap(): boolean {
    return this.keepWords;
  }
  set wordWrap(v: boolean) {
    this.keepWords = v;
    this.relayout();
  }
  /** False keeps everything on one line. */
  get multiline(): boolean {
    return this.manyLines;
  }
  set multiline(v: boolean) {
    this.manyLines = v;
    this.relayout();
  }

  // ---- sizes ----

  /** The lines as they stand in the present box. */
  get textLayout(): TextLayout {
    const free = this.freeLayout;
    const room = this.fixedWidth;
    if (!this.manyLines || !(room < free.width)) return free;
    if (!this.wrapped || this.wrappedAt !== room) {
      this.wrapped = this.layoutAt(room);
      this.wrappedAt = room;
    }
    return this.wrapped;
  }
  private get freeLayout(): TextLayout {
    if (!this.free || this.freeAt !== this.maxWidth) this.free = this.layoutAt((this.freeAt = this.maxWidth));
    return this.free;
  }
  private layoutAt(width: number): TextLayout {
    const runs = this.runs.map((run) => ({ text: run.text, pen: penOf(this.pen, run.style) }));
    return new TextLayout(runs, this.pen, {
      width,
      wholeWords: this.keepWords,
      multiline: this.manyLines,
      lineSpacing: this.gap,
      letterSpacing: this.spacing,
    });
  }

  get textWidth(): number {
    return this.textLayout.width;
  }
  get textHeight(): number {
    return this.textLayout.height;
  }
  get numLines(): number {
    return this.textLayout.lines.length;
  }
  get lineWidths(): number[] {
    return this.textLayout.lines.map((line) => line.width);
  }

  // The width that the text wishes for never depends on the one that a layout gives it.
  override get measuredWidth(): number {
    return this.freeLayout.width;
  }
  override get measuredHeight(): number {
    return this.textLayout.height;
  }

  /** Where a line begins in the box. */
  lineX(line: number): number {
    return shareBefore[this.alignment] * (this.width - this.textLayout.lines[line]!.width);
  }
  get textY(): number {
    return shareBefore[this.verticalAlignment] * Math.max(0, this.height - this.textHeight);
  }

  /** Text or style have changed. The parent only learns of it when the label's size has changed, too. */
  protected relayout(): void {
    const { free, wrapped } = this;
    this.free = this.wrapped = null;
    this.redraw();
    if (this.hasSetWidth && this.hasSetHeight) return;
    if (free && same(free, this.freeLayout)) {
      if (!wrapped) return;
      this.wrapped = this.layoutAt(this.wrappedAt);
      if (same(wrapped, this.wrapped)) return;
    }
    this.sizeChanged();
  }
  protected override resized(): void {
    this.redraw();
  }
  protected redraw(): void {
    (this.body as TextNode).changed();
    this.layer?.layoutChanged();
  }

  protected override onAdded(): void {
    if (this.layer) enterStage(this.layer, this.stage!);
  }
  protected override onRemoved(): void {
    (this.body as TextNode).unload();
    if (this.layer) leaveStage(this.layer);
  }

  private layer: Group | null = null;
  /**
   * Adds a group that is drawn over the text, for pictures between the letters. It takes no touches. Its layout runs
   * again whenever letters may have moved.
   */
  protected addLayer(layout: Layout): Group {
    const layer = (this.layer = new Group());
    layer.layout = layout;
    wrapLeaf(this);
    this.node.addChild(layer.node);
    this.applyScale();
    if (this.stage) enterStage(layer, this.stage);
    return layer;
  }

  // ---- touches ----

  override hit(parentX: number, parentY: number): DisplayObject | null {
    const target = super.hit(parentX, parentY);
    if (!target) noteMiss(this, parentX, parentY);
    return target;
  }

  override on(type: EventType, fn: Handler, owner?: unknown, priority?: number): void {
    super.on(type, fn, owner, priority);
    if (type === Ev.LINK) this.takeLinks();
  }
  override once(type: EventType, fn: Handler, owner?: unknown, priority?: number): void {
    super.once(type, fn, owner, priority);
    if (type === Ev.LINK) this.takeLinks();
  }
  private takeLinks(): void {
    this.takeTouches();
    super.on(Ev.TAP, this.tapLink, this);
  }
  private tapLink({ localX, localY }: TouchEvent): void {
    // A touch just beside a small text counts for its closest letters.
    const x = Math.min(Math.max(localX, 0), this.width - 1);
    const y = Math.min(Math.max(localY, 0), this.height - 1);
    const name = this.linkAt(x, y);
    if (name !== null) this.post(Ev.LINK, name);
  }

  /** The name of the link at this point of the box, if there is one. */
  linkAt(x: number, y: number): string | null {
    const { lines, glyphs } = this.textLayout;
    // Half of the space between lines belongs to each, or fingers miss.
    const reach = this.gap / 2;
    const row = lines.findIndex((l) => {
      const top = this.textY + l.y;
      return y >= top - reach && y < top + l.height + reach;
    });
    if (row < 0) return null;
    const left = this.lineX(row);
    for (let i = lines[row]!.first; i < lines[row]!.end; i++) {
      const glyph = glyphs[i]!;
      if (x >= left + glyph.x && x < left + glyph.x + glyph.width) return linkOf(glyph.pen);
    }
    return null;
  }
}

const same = (a: TextLayout, b: TextLayout): boolean => a.width === b.width && a.height === b.height;
