import { type ComponentProps, Ev, Img, type KindOf, resources, UIComponent } from '#engine';
import { type PictureCode, pictureSize, readPictureCode } from '#pub';

declare module '#engine' {
  interface Kinds {
    EmojiImage: KindOf<EmojiImage, ComponentProps>;
  }
}

const MOST_SPARE = 80;
const LINE_HEIGHT = 20;
/** How much of the room that the line leaves lies above the picture. */
const ABOVE = { top: 0, middle: 0.5, bottom: 1 } as const;

/** The picture of an emoji code, by itself. */
export class EmojiImage extends UIComponent {
  private static readonly spare: EmojiImage[] = [];
  /** The code that it shows. */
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
    if (this.spare.length < MOST_SPARE && !this.spare.includes(image)) this.spare.push(image);
  }

  /** Without `load` a picture that no resource map knows is not asked for. */
  setData(code: string, load = true): void {
    this.emojiId = code;
    this.code = readPictureCode(code);
    const source = this.code?.source;
    this.image.source = source && (load || resources.hasRes(source)) ? source : null;
    this.fit();
  }
  /** Another size or place than the code's. */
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
    image.y = (code?.y ?? 0) + (code?.align ? (LINE_HEIGHT - height) * ABOVE[code.align] : 0);
  }
}
