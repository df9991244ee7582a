import { Img, Tween, type ColorRect, type DisplayObject, type Group, type Texture } from '#engine';
import { AppConfig, callPlt, DbCreateItem, resMgr, SKELETON_STARTED, SkeletonItem } from '#pub';

/** A figure of the key art: its animation, where its feet stand in the picture, and its size there. */
type Figure = readonly [key: string, x: number, y: number, scale: number];

interface Look {
  sky: number;
  top: string;
  bottom: string;
  /** The lower half without figures. It is shown once the figures are animated. */
  empty: string;
  clouds: string;
  figures: readonly Figure[];
}

const FIRST: Look = {
  sky: 0x78b4ee,
  top: 'qufudl_loading1_1_jpg',
  bottom: 'qufudl_loading1_jpg',
  empty: 'qufudl_loading_5_jpg',
  clouds: 'qufudl_clouds1_png',
  figures: [
    ['loading_npc', 320, 830, 0.6],
    ['loading_lieyannvshen', 146, 985, 0.62],
    ['loading_bingshuangnvshen', 494, 985, 0.62],
    ['loading_man', 318, 1068, 0.56],
  ],
};
const SECOND: Look = {
  sky: 0x3f3f98,
  top: 'qufudl_loading2_1_jpg',
  bottom: 'qufudl_loading2_jpg',
  empty: 'xsjq_bg_nsd_jpg',
  clouds: 'qufudl_clouds2_png',
  figures: [
    ['yueliangnvshen', 320, 850, 0.64],
    ['nvshen_4', 140, 990, 0.6],
    ['nvshen_3', 500, 990, 0.6],
    ['loading_woman', 322, 1068, 0.55],
  ],
};

/** The picture for channels abroad. Its figures are a single animation, which the login screen adds. */
const FOREIGN: Look = {
  ...FIRST,
  top: 'kr_qufudl_loading1_1_jpg',
  bottom: 'kr_qufudl_loading1_jpg',
  figures: [],
};

/** Channels abroad have a picture and a start button of their own. */
export function isForeign(): boolean {
  const pid = callPlt('pid');
  return (pid === 11 || pid === 23) && AppConfig.lan;
}

const firstLook = (): Look => (isForeign() ? FOREIGN : FIRST);
const stillPictures = ({ top, bottom }: Look): string[] => [top, bottom];

/** Loads the still picture before there is a login screen, so that both are there at the same time. */
export const loadFirstPicture = (): void => resMgr.getResArr(stillPictures(firstLook()));

/** The distance from the origin of an animated figure to its feet. */
const FEET = 496;
/** Where lights twinkle, and how large they are. */
const LIGHTS = [
  [214, 380, 26],
  [546, 470, 30],
  [96, 660, 22],
  [430, 300, 20],
  [330, 560, 18],
  [590, 820, 24],
] as const;

/**
 * The parts of the login screen that show the picture: its two halves, and the holders `x1` to `x13` for moving things.
 */
export interface Scene {
  sky: ColorRect;
  loadingBgTop: Img;
  loadingBg: Img;
  part<T extends DisplayObject>(name: string, index: number): T;
}

/**
 * The picture behind the login screen. At first it is a still picture. When the animations of its figures are loaded,
 * they replace the painted ones.
 */
export class KeyArt {
  private look?: Look;
  /** Grows with each change of the look, so that figures that were loaded for an earlier one are dropped. */
  private lookCount = 0;
  private isMoving = false;

  constructor(private readonly scene: Scene) {}

  /** The pictures that the still scene consists of. */
  get pictures(): string[] {
    return this.look ? stillPictures(this.look) : [];
  }

  show(second: boolean): void {
    const look = second && !isForeign() ? SECOND : firstLook();
    if (look === this.look) return;
    this.clear();
    this.look = look;
    this.scene.sky.tint = look.sky;
    this.scene.loadingBgTop.source = look.top;
    this.scene.loadingBg.source = look.bottom;
  }

  /** Loads the figures and animates them. */
  wake(): void {
    const { look, scene } = this;
    if (!look || this.isMoving || !SkeletonItem.isSupport) return;
    this.isMoving = true;
    const lookCount = ++this.lookCount;
    let missing = look.figures.length + 2;
    // The figures stand far away: small pictures are enough.
    const figures = look.figures.map(([key]) => DbCreateItem.get(`${key}_small`));
    const ready = (): void => {
      if (--missing || lookCount !== this.lookCount) return;
      // A figure whose animation failed to load has one child, its still picture. The painted scene stays then.
      if (figures.some(({ numChildren }) => numChildren < 2)) return this.clear();
      scene.loadingBg.source = look.empty;
      for (let i = 1; i <= 7; i++) this.holder(i).visible = true;
    };
    for (let i = 1; i <= 7; i++) this.holder(i).visible = false;
    look.figures.forEach(([, x, y, scale], i) => {
      const figure = figures[i]!;
      figure.once(SKELETON_STARTED, ready);
      figure.play('idle');
      Object.assign(figure, { x, y: y - FEET * scale, scale });
      this.holder(i + 1).addChild(figure);
    });
    resMgr.getRes(look.empty, ready);
    resMgr.getRes(look.clouds, (clouds: Texture | null) => {
      if (lookCount === this.lookCount && clouds) this.addClouds(clouds);
      ready();
    });
    this.addPetals();
    this.addLights();
  }

  /** Two rows of clouds in front of the figures' feet, which move in opposite directions. */
  private addClouds(texture: Texture): void {
    [-14, 14].forEach((drift, i) => {
      const clouds = new Img(texture);
      Object.assign(clouds, { x: -40 - drift, y: 920 + i * 34, alpha: i ? 1 : 0.9 });
      if (i) Object.assign(clouds, { scaleX: -1, x: 680 - drift });
      this.holder(5 + i).addChild(clouds);
      const { x } = clouds;
      Tween.get(clouds, { loop: true })
        .to({ x: x + 2 * drift }, 7000, 'sineInOut')
        .to({ x }, 7000, 'sineInOut');
    });
  }

  private addPetals(): void {
    const petals = DbCreateItem.get('loading_us_guochangdh');
    petals.play('idle', 0, null, 0.45);
    Object.assign(petals, { x: 320, y: 430, scale: 1.25 });
    this.holder(7).addChild(petals);
  }

  private addLights(): void {
    LIGHTS.forEach(([x, y, size], i) => {
      const light = new Img('qufudl_light_png');
      light.width = light.height = size * 2;
      light.setAnchor(size, size);
      Object.assign(light, { x, y, alpha: 0, scale: 0.4, blendMode: 'add' });
      this.holder(8 + i).addChild(light);
      Tween.get(light, { loop: true })
        .wait(i * 430)
        .to({ alpha: 1, scale: 1, rotation: 40 }, 700, 'sineOut')
        .to({ alpha: 0, scale: 0.4, rotation: 90 }, 900, 'sineIn')
        .wait(2600 - i * 380);
    });
  }

  /** Back to the painted picture. */
  clear(): void {
    this.lookCount++;
    this.isMoving = false;
    for (let i = 1; i <= 13; i++) {
      const holder = this.holder(i);
      for (const child of holder.children.slice()) {
        Tween.removeTweens(child);
        if (child instanceof DbCreateItem) child.dispose();
        else child.removeSelf();
      }
    }
    if (this.look) this.scene.loadingBg.source = this.look.bottom;
  }

  private holder(i: number): Group {
    return this.scene.part<Group>('x', i);
  }
}
