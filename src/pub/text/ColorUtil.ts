import { greyFilter } from '#engine';

const hex = (colour: number): string => `#${colour.toString(16).padStart(6, '0')}`;

/** Colours by quality, 1 to 6; index 0 is for things without a quality. */
const qualities = [0xc7d1de, 0xc7d1de, 0x6eb84a, 0x43a4f6, 0xaf86e8, 0xf65c20, 0xff0c0c];

/** The colours that texts are written in. */
export class ColorUtil {
  static readonly COLOR_NUM: readonly number[] = qualities;
  static readonly COLOR_STR: readonly string[] = qualities.map(hex);
  static readonly COLOR_NAME: readonly string[] = ['白', '白', '绿', '蓝', '紫', '橙', '红'];

  static readonly GREEN = 0x6eb84a;
  static readonly RED = 0xff0000;
  static readonly GRAY = 0x878792;
  static readonly ORANGE = 0xffb739;

  static readonly GREEN_S = hex(this.GREEN);
  static readonly RED_S = hex(this.RED);
  static readonly GRAY_S = hex(this.GRAY);
  static readonly ORANGE_S = hex(this.ORANGE);
  static readonly NORMAL_S = '#fef3d3';

  /** The `filters` of a locked or inactive control. */
  static get FILTER_GRAY(): ReturnType<typeof greyFilter>[] {
    return [greyFilter()];
  }

  static compareBackColor(have: number, need: number): string {
    return have >= need ? this.GREEN_S : this.RED_S;
  }

  static compareBackNumColor(have: number, need: number): number {
    return have >= need ? this.GREEN : this.RED;
  }

  /** "rgb(255, 0, 0)" as "#ff0000". */
  static colorRGB2Hex(text: string): string {
    const [r = 0, g = 0, b = 0] = (text.match(/\d+/g) ?? []).map(Number);
    return hex((Math.min(r, 255) << 16) | (Math.min(g, 255) << 8) | Math.min(b, 255));
  }
}
