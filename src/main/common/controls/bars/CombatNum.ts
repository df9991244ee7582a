import { BitmapLabel, type BitmapTextProps, type KindOf, Tween } from '#engine';

declare module '#engine' {
  interface Kinds {
    CombatNum: KindOf<CombatNum, BitmapTextProps & { readonly value?: number }>;
  }
}

const ROLL = 600;
const DIGIT = { width: 25, overlap: 9 };

/** A number in a bitmap font, which can roll to another number. */
export class CombatNum extends BitmapLabel {
  private number = 0;

  get value(): number {
    return this.number;
  }
  set value(v: number) {
    this.number = v;
    this.text = Math.round(v);
  }

  /** The width for another number. Until the font is loaded, it is an estimate. */
  widthOf(value: number): number {
    const { text } = this;
    this.text = Math.round(value);
    const digits = this.text.length;
    const width = Math.max(this.width, DIGIT.width * digits - DIGIT.overlap * (digits - 1));
    this.text = text;
    return width;
  }

  /** Rolls from the old value to the new one. */
  combatAni(value: number, old: number): void {
    Tween.removeTweens(this);
    this.value = old;
    Tween.get<CombatNum>(this).to({ value }, ROLL, 'sineOut');
  }

  protected override onRemoved(): void {
    super.onRemoved();
    Tween.removeTweens(this);
  }
}
