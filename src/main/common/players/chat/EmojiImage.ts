import { type ComponentProps, Ev, Img, type KindOf, resources, UIComponent } from '#engine';
import { type PictureCode, pictureSize, readPictureCode } from '#pub';

declare module '#engine' {
  interface Kinds {
    EmojiImage: KindOf<EmojiImage, ComponentProps>;
  }
}

const MAX_SPARE = 80;
const LINE_HEIGHT = 20;
/** The part of a line's free height that lies above the picture. */
const SPACE_ABOVE = { top: 0, middle: 0.5, bottom: 1 } as const;

/** Shows the picture of an emoji code outside of a text. */
export class EmojiImage extends UIComponent {
  private static readonly spare: EmojiImage[] = [];
  emojiId = '';
  private readonly image = this.addChild(new Img());
  private code: PictureCode | null = null;

  constructor() {
    super();
    this.touchChildren = false;
    this.image.on(Ev.COMPLETE, this.fit, this);
  }

  static canParse(code: string): boolean {
    return !!readPictureCode(code);
  }
  static getEmojiImage(): EmojiImage {
    return this.spare.shift() ?? new EmojiImage();
  }
  static pushPool(image: EmojiImage): void {
    image.removeSelf();
    image.setData('', false);
    image.scale = 1;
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

  private fit(): void {
    const { code, image } = this;
    const { width, height } = code ? pictureSize(code, image.texture) : { width: 0, height: 0 };
    image.width = this.width = width;
    image.height = this.height = height;
    image.x = code?.x ?? 0;
    image.y = (code?.y ?? 0) + (code?.align ? (LINE_HEIGHT - height) * SPACE_ABOVE[code.align] : 0);
  }
}
