/** Characters as wide as the font size, which never need measuring. */
export const isWide = (code: number): boolean =>
  code >= 0x2e80 &&
  (code <= 0xa4cf ||
    (code >= 0xac00 && code <= 0xd7a3) ||
    (code >= 0xf900 && code <= 0xfaff) ||
    (code >= 0xfe30 && code <= 0xfe4f) ||
    (code >= 0xff01 && code <= 0xff60) ||
    (code >= 0xffe0 && code <= 0xffe6) ||
    (code >= 0x20000 && code <= 0x3ffff));

/**
 * Tried for every character that the wanted font lacks. Without a name for the Chinese one the browser searches
 * all fonts for each new character, which takes several times as long as drawing it.
 */
const CHINESE = '"PingFang SC","Noto Sans SC","Noto Sans CJK SC","Source Han Sans SC","Microsoft YaHei"';

/** Widths are taken at this size and scaled, so that a text has the same lines on every screen. */
const MEASURED_SIZE = 100;

let ruler: CanvasRenderingContext2D | null | undefined;
let rulerFont = '';
function newRuler(): CanvasRenderingContext2D | null {
  return typeof document === 'undefined' ? null : document.createElement('canvas').getContext('2d');
}

const tables = new Map<string, FontTable>();

/**
 * The widths of one font's characters, for size 1. Without a browser, as in tests, a character that isn't Chinese is
 * 0.5 wide.
 */
export class FontTable {
  private readonly widths = new Map<string, number>();
  private readonly pairs = new Map<string, number>();

  private constructor(
    /** The parts of a canvas font before and after its size. */
    private readonly weight: string,
    private readonly family: string,
  ) {}

  static of(family: string, bold: boolean, italic: boolean): FontTable {
    const key = `${bold ? 'b' : ''}${italic ? 'i' : ''}|${family}`;
    let table = tables.get(key);
    if (!table) {
      const named = family.replace(/,?\s*sans-serif\s*$/, '');
      const weight = `${italic ? 'italic ' : ''}${bold ? 'bold ' : ''}`;
      table = new FontTable(weight, `${named ? `${named},` : ''}${CHINESE},sans-serif`);
      tables.set(key, table);
    }
    return table;
  }

  /** The font for a canvas. */
  css(size: number): string {
    return `${this.weight}${size}px ${this.family}`;
  }

  width(char: string): number {
    if (isWide(char.codePointAt(0)!)) return 1;
    let width = this.widths.get(char);
    if (width === undefined) this.widths.set(char, (width = this.measure(char)));
    return width;
  }

  /** How much closer (negative) or wider two neighbours stand than their widths say. */
  kerning(left: string, right: string): number {
    // Digits and spaces have no kerning, and a countdown must not measure new pairs all the time.
    if (left < 'A' || right < 'A' || isWide(left.codePointAt(0)!) || isWide(right.codePointAt(0)!)) return 0;
    const pair = left + right;
    let gap = this.pairs.get(pair);
    if (gap === undefined) {
      gap = this.measure(pair) - this.width(left) - this.width(right);
      this.pairs.set(pair, gap);
    }
    return gap;
  }

  private measure(text: string): number {
    ruler ??= newRuler();
    if (!ruler) return text.length / 2;
    const font = this.css(MEASURED_SIZE);
    // The context gives its font back in another form, so what was set is remembered here.
    if (rulerFont !== font) ruler.font = rulerFont = font;
    return ruler.measureText(text).width / MEASURED_SIZE;
  }
}
