import { type ComponentProps, Ev, Img, type KindOf, resources, shareBefore, UIComponent } from '#engine';
import { type PictureCode, pictureSize, readPictureCode } from './pictureCode.ts';

declare module '#engine' {
  interface Kinds {
    EmojiImage: KindOf<EmojiImage, ComponentProps>;
  }
}

const MAX_SPARE = 80;
const LINE_HEIGHT = 20;

/**
 * Shows the picture of an emoji code, in a rich text or alone. Posts `Ev.COMPLETE` when the picture has been loaded.
 */
export class EmojiImage extends UIComponent {
  /** Unused pictures. Without them, a text would create new ones each time it changes. */
  private static readonly spare: EmojiImage[] = [];
  emojiId = '';
  private readonly image = this.addChild(new Img());
  private code: PictureCode | null = null;
  private line = LINE_HEIGHT;

  constructor() {
    super();
    this.touchChildren = false;
    this.image.on(Ev.COMPLETE, this.loaded, this);
  }

  static canParse(code: string): boolean {
    return !!readPictureCode(code);
  }
  static getEmojiImage(): EmojiImage {
    return this.spare.shift() ?? new EmojiImage();
  }
  /** Resets a picture and keeps it for others. The caller must have removed his listeners and must not use it again. */
  static pushPool(image: EmojiImage): void {
    image.removeSelf();
    image.setData('', false);
    image.lineHeight = LINE_HEIGHT;
    image.scale = 1;
    image.x = image.y = 0;
    image.horizontalCenter = image.verticalCenter = NaN;
    if (this.spare.length < MAX_SPARE && !this.spare.includes(image)) this.spare.push(image);
  }

  /** With `load` false, a picture that is in no resource map is not loaded. */
  setData(code: string, load = true): void {
    this.emojiId = code;
    this.code = readPictureCode(code);
    const source = this.code?.source;
    this.image.source = source && (load || resources.hasRes(source)) ? source : null;
    this.fit();
  }
  /** Replaces the size or the position that the code gives. */
  setProp(props: Partial<Omit<PictureCode, 'source'>>): void {
    if (this.code) Object.assign(this.code, props);
    this.fit();
  }

  /** Size of the letters beside the picture, before its scale. The code's `align` refers to it. */
  get lineHeight(): number {
    return this.line;
  }
  set lineHeight(v: number) {
    if (v === this.line) return;
    this.line = v;
    this.fit();
  }

  private loaded(): void {
    this.fit();
    this.post(Ev.COMPLETE);
  }

  private fit(): void {
    const { code, image } = this;
    const { width, height } = code ? pictureSize(code, image.texture) : { width: 0, height: 0 };
    image.width = this.width = width;
    image.height = this.height = height;
    image.x = code?.x ?? 0;
    image.y = (code?.y ?? 0) + (code?.align ? (this.line - height) * shareBefore[code.align] : 0);
  }
}
