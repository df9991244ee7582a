import {
  Ev,
  type Group,
  type KindOf,
  Label,
  type Layout,
  type PictureGap,
  type TextProps,
  type TextRun,
  type TextVerticalAlign,
} from '#engine';
import { EmojiImage } from './EmojiImage.ts';
import { unescapeMarkup } from './escape.ts';
import { readPictureCode } from './pictureCode.ts';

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
  readonly image: EmojiImage;
  readonly gap: PictureGap;
}

/** Places each picture in its gap between the letters. */
class GapLayout implements Layout {
  constructor(private readonly label: Label) {}

  // The label has its own size, so the layer needs none.
  measureWidth = (): number => 0;
  measureHeight = (): number => 0;
  giveWidths(): void {}

  arrange({ children }: Group): void {
    const { label } = this;
    const { lines, glyphs } = label.textLayout;
    // Each picture has one glyph. Both lists follow the order of the text.
    const images = children.values() as Iterator<EmojiImage, undefined>;
    for (const [row, line] of lines.entries()) {
      for (const { pen, x } of glyphs.slice(line.first, line.end)) {
        const image = pen.gap && images.next().value;
        if (!image) continue;
        image.lineHeight = pen.size / image.scale;
        // The picture is aligned with the letters beside it, which are in the middle of the line.
        const top = label.textY + line.y + (line.height - pen.size) / 2;
        image.moveBox(label.lineX(row) + x, top);
      }
    }
  }
}

/** A label that also shows pictures: "#12#" is an emoji, "#icn_dia01_png#" a picture by its name. */
export class RichTextField extends Label {
  /** Finds the picture codes. The first group is the code without the two signs. */
  static readonly EMOJI_REG = /#([\w[\]:;]+)#/gi;

  override reviewed = false;
  private given: readonly TextRun[] = [];
  private shown: Shown[] = [];
  private pictures: Group | null = null;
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
    for (const { image } of this.shown) {
      image.off(Ev.COMPLETE, this.fitPictures, this);
      EmojiImage.pushPool(image);
    }
    this.shown = [];
    super.showFlow(this.given.flatMap((run) => this.split(run)));
  }

  /** Splits a run at its picture codes. A code that can't be shown stays text. */
  private split(run: TextRun): TextRun[] {
    const runs: TextRun[] = [];
    let from = 0;
    for (const found of run.text.matchAll(RichTextField.EMOJI_REG)) {
      const code = readPictureCode(found[1]!);
      if (!code) continue;
      if (found.index > from) runs.push({ ...run, text: run.text.slice(from, found.index) });
      const gap = this.addPicture(found[1]!, code.align);
      runs.push({ text: found[0], style: { ...run.style, gap } });
      from = found.index + found[0].length;
    }
    if (!from) return [run];
    if (from < run.text.length) runs.push({ ...run, text: run.text.slice(from) });
    return runs;
  }

  private addPicture(code: string, align: TextVerticalAlign = 'middle'): PictureGap {
    this.pictures ??= this.addLayer(new GapLayout(this));
    const image = this.pictures.addChild(EmojiImage.getEmojiImage());
    image.setData(code);
    image.setProp({ align });
    const shown = { image, gap: { width: 0, height: 0 } };
    this.shown.push(shown);
    this.fit(shown);
    image.on(Ev.COMPLETE, this.fitPictures, this);
    return shown.gap;
  }

  /** Gives the picture its size. Returns whether it has changed. */
  private fit({ image, gap }: Shown): boolean {
    const room = this.scales ? this.fixedHeight : NaN;
    image.scale = room > 0 && room < image.height ? room / image.height : 1;
    const [width, height] = [image.width * image.scale, image.height * image.scale];
    if (gap.width === width && gap.height === height) return false;
    gap.width = width;
    gap.height = height;
    return true;
  }
  /** Called when the label's size has changed or a picture has been loaded. */
  private fitPictures(): void {
    let changed = false;
    for (const shown of this.shown) if (this.fit(shown)) changed = true;
    if (changed) this.relayout();
  }

  protected override resized(): void {
    super.resized();
    this.fitPictures();
    if (this.masked) this.fitMask();
  }
  private fitMask(): void {
    this.mask = this.masked ? { x: 0, y: 0, width: this.width, height: this.height } : null;
  }
}
