import { assets, type InlinePicture, type KindOf, Label, type TextProps, type TextRun } from '#engine';
import { unescapeMarkup } from './markupStyle.ts';
import { type PictureCode, pictureSize, readPictureCode } from './pictureCode.ts';

interface RichTextProps extends TextProps {
  readonly autoScale?: boolean;
  readonly useMask?: boolean;
}
declare module '#engine' {
  interface Kinds {
    RichTextField: KindOf<RichTextField, RichTextProps>;
  }
}

interface Shown {
  code: PictureCode;
  picture: InlinePicture;
}

/** A label that also shows pictures: "#12#" is an emoji, "#icn_dia01_png#" a picture by its name. */
export class RichTextField extends Label {
  /** Finds the picture codes. The first group is the code without the two signs. */
  static readonly EMOJI_REG = /#([\w[\]:;]+)#/gi;

  override reviewed = false;
  private given: readonly TextRun[] = [];
  private shown: Shown[] = [];
  /** The pictures that this label is registered for as a user. */
  private signed: string[] = [];
  private scales = true;
  private masked = false;

  constructor(text?: string) {
    // The text is set after `super()`, because showing it needs the fields above, which don't exist before.
    super();
    if (text) this.text = text;
  }

  /** Makes pictures fit a label whose height is set. */
  get autoScale(): boolean {
    return this.scales;
  }
  set autoScale(v: boolean) {
    this.scales = v;
    this.refush();
  }

  /** Cuts off what reaches beyond the label's box. */
  get useMask(): boolean {
    return this.masked;
  }
  set useMask(v: boolean) {
    this.masked = v;
    this.fitMask();
  }

  override showText(text: string): void {
    const plain = this.given.length < 2 && !this.given[0]?.style;
    if (plain && (this.given[0]?.text ?? '') === text) return;
    const hasCodes = text.search(RichTextField.EMOJI_REG) >= 0;
    this.showFlow(text ? [{ text: hasCodes ? unescapeMarkup(text) : text }] : []);
  }

  override showFlow(runs: readonly TextRun[]): void {
    this.given = runs;
    this.refush();
  }

  /** Builds the text and its pictures again. */
  refush(): void {
    this.shown = [];
    super.showFlow(this.given.flatMap((run) => this.split(run)));
    this.sign();
  }

  /** Registers the label as a user of its pictures while it is on the stage. */
  private sign(): void {
    const before = this.signed;
    this.signed = this.stage ? this.shown.map(({ code }) => code.source) : [];
    // First all removals: a picture that stays must be registered at the end.
    for (const source of before) assets.use(source, this, false);
    for (const source of this.signed) assets.use(source, this, true);
  }

  /** Splits a run at its picture codes. A code that can't be shown stays text. */
  private split(run: TextRun): TextRun[] {
    const runs: TextRun[] = [];
    let from = 0;
    for (const found of run.text.matchAll(RichTextField.EMOJI_REG)) {
      const code = readPictureCode(found[1]!);
      if (!code) continue;
      if (found.index > from) runs.push({ ...run, text: run.text.slice(from, found.index) });
      runs.push({ text: found[0], style: { ...run.style, picture: this.pictureOf(code) } });
      from = found.index + found[0].length;
    }
    if (!from) return [run];
    if (from < run.text.length) runs.push({ ...run, text: run.text.slice(from) });
    return runs;
  }

  private pictureOf(code: PictureCode): InlinePicture {
    const { align, x, y } = code;
    const picture: InlinePicture = { texture: null, width: 0, height: 0, align, x, y };
    const shown = { code, picture };
    this.shown.push(shown);
    this.fit(shown);
    this.load(shown);
    return picture;
  }

  private load(shown: Shown): void {
    let late = false;
    assets.getAsset(shown.code.source, (texture) => {
      if (!this.shown.includes(shown)) return;
      shown.picture.texture = texture;
      const changed = this.fit(shown);
      // If the picture was loaded already, the text isn't laid out yet, so nothing needs to be drawn again.
      if (late && changed) this.relayout();
      else if (late) this.redraw();
    });
    late = true;
  }

  /** Gives the picture its size. Returns whether it has changed. */
  private fit({ code, picture }: Shown): boolean {
    const { width, height } = pictureSize(code, picture.texture);
    const room = this.scales ? this.fixedHeight : NaN;
    const scale = room > 0 && room < height ? room / height : 1;
    if (picture.width === width * scale && picture.height === height * scale) return false;
    picture.width = width * scale;
    picture.height = height * scale;
    return true;
  }

  protected override resized(): void {
    super.resized();
    let changed = false;
    for (const shown of this.shown) if (this.fit(shown)) changed = true;
    if (changed) this.relayout();
    if (this.masked) this.fitMask();
  }
  private fitMask(): void {
    this.mask = this.masked ? { x: 0, y: 0, width: this.width, height: this.height } : null;
  }

  protected override onAdded(): void {
    super.onAdded();
    this.sign();
    // The pictures may have been released while this label was off the stage.
    for (const shown of this.shown) if (shown.picture.texture?.destroyed) this.load(shown);
    this.redraw();
  }
  protected override onRemoved(): void {
    super.onRemoved();
    this.sign();
  }
}
