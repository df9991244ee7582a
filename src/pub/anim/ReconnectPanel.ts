import {
  ColorRect,
  Ev,
  Group,
  Img,
  Label,
  resources,
  Shape,
  UIComponent,
  type Stage,
  type Texture,
} from '#engine';

const FIRST_SIZE = { width: 640, height: 980 };

/** The dialogs' pictures stay in memory: they are needed most when nothing can be loaded. */
const pictures = new Map<string, Texture>();

/** Loads a picture and keeps it; called ahead of the first dialog, too. */
export async function keepPicture(name: string): Promise<Texture | null> {
  const known = pictures.get(name) ?? resources.getRes<Texture>(name);
  if (known) return known;
  const texture = await resources.load<Texture>(name).catch(() => null);
  if (texture) pictures.set(name, texture);
  return texture;
}

/** A picture. Until it is loaded there is a plain rectangle of the same size. */
export function ground(name: string, width: number, height: number, color: number): Group {
  const box = new Group();
  box.width = width;
  box.height = height;
  box.touchEnabled = false;
  const plain = new Shape()
    .fillRect(0, 0, width, height, 0xc99a52, 1, 14)
    .fillRect(2, 2, width - 4, height - 4, color, 1, 12);
  box.addChild(plain);
  void keepPicture(name).then((texture) => {
    if (!texture) return;
    const picture = new Img(texture);
    picture.width = width;
    picture.height = height;
    picture.touchEnabled = false;
    box.removeChildren();
    box.addChild(picture);
  });
  return box;
}

export function text(size: number, color: number): Label {
  const label = new Label();
  label.size = size;
  label.textColor = color;
  label.lineSpacing = 6;
  label.textAlign = 'center';
  return label;
}

/**
 * Dims the whole stage and shows a group in its middle. Built in code, so that it works before any layout is there
 * and without a language table.
 */
export abstract class ReconnectPanel extends UIComponent {
  readonly maskRect = new ColorRect(0);
  protected readonly box = new Group();
  private followed: Stage | null = null;

  constructor(width: number, height: number) {
    super();
    this.width = FIRST_SIZE.width;
    this.height = FIRST_SIZE.height;
    this.maskRect.alpha = 0.3;
    this.maskRect.percentWidth = this.maskRect.percentHeight = 100;
    this.box.width = width;
    this.box.height = height;
    this.box.horizontalCenter = this.box.verticalCenter = 0;
    this.addChild(this.maskRect);
    this.addChild(this.box);
  }

  protected override onAdded(): void {
    super.onAdded();
    this.followed = this.stage!;
    this.followed.on(Ev.RESIZE, this.fillStage, this);
    this.fillStage();
  }
  protected override onRemoved(): void {
    super.onRemoved();
    this.followed!.off(Ev.RESIZE, this.fillStage, this);
    this.followed = null;
  }

  private fillStage(): void {
    this.width = this.followed!.stageWidth;
    this.height = this.followed!.stageHeight;
  }
}
