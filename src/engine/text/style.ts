export type TextAlign = 'left' | 'center' | 'right';
export type TextVerticalAlign = 'top' | 'middle' | 'bottom';

/** The part of the free room that lies before the text. */
export const shareBefore: Readonly<Record<TextAlign | TextVerticalAlign, number>> = {
  left: 0,
  center: 0.5,
  right: 1,
  top: 0,
  middle: 0.5,
  bottom: 1,
};

/** Colours from top to bottom of the letters: how far down (0 to 1), and the colour there. */
export type Gradients = readonly (readonly [offset: number, colour: string])[];

/** A gap between the letters of a text, as large as the picture that is shown there. */
export interface PictureGap {
  width: number;
  height: number;
}

/** The style of a part of a text. The label's own values count for everything that isn't set. */
export interface RunStyle {
  textColor?: number;
  size?: number;
  bold?: boolean;
  italic?: boolean;
  underline?: boolean;
  fontFamily?: string;
  /** How far the outline reaches beyond the letters, in pixels. */
  stroke?: number;
  strokeColor?: number;
  /** The outline's colour as a text such as "#3a1430"; wins over the number. */
  strokeColorStr?: string;
  gradients?: Gradients;
  /** "event:name" makes the text a link that raises `Ev.LINK` with the name. */
  href?: string;
  target?: string;
  /** Leaves a gap in place of the run's text. */
  gap?: PictureGap;
}

export interface TextRun {
  text: string;
  style?: RunStyle;
}

/** A complete style. */
export interface Pen extends RunStyle {
  textColor: number;
  size: number;
  bold: boolean;
  italic: boolean;
  underline: boolean;
  fontFamily: string;
  stroke: number;
  strokeColor: number;
}

export const textDefaults: Pen = {
  size: 20,
  textColor: 0xfef3d3,
  bold: false,
  italic: false,
  underline: false,
  fontFamily: 'sans-serif',
  stroke: 0,
  strokeColor: 0x150e30,
};

export function penOf(base: Pen, style: RunStyle | undefined): Pen {
  if (!style) return base;
  const pen = { ...base };
  for (const key in style) {
    const value = style[key as keyof RunStyle];
    // An unreadable colour arrives as NaN: the label's own counts then.
    if (value !== undefined && value === value) (pen as Record<string, unknown>)[key] = value;
  }
  // Sizes in marked-up texts may be anything; beyond these no letter could be drawn.
  pen.size = Math.min(Math.max(pen.size, 1), 200);
  pen.stroke = Math.min(Math.max(pen.stroke, 0), 10);
  // A run with a colour of its own is not painted over by the label's gradient, nor its outline by a text.
  if (style.textColor !== undefined && !style.gradients) delete pen.gradients;
  if (style.strokeColor !== undefined && !style.strokeColorStr) delete pen.strokeColorStr;
  return pen;
}

/** The name that a link raises, if the text is a link. */
export const linkOf = (pen: RunStyle): string | null =>
  pen.href?.startsWith('event:') ? pen.href.slice('event:'.length) : null;

/** The outline's colour: its text form wins over the number. */
export function strokeColourOf(pen: Pen): number {
  const hex = /^#([\da-f]{6}|[\da-f]{3})$/i.exec(pen.strokeColorStr ?? '')?.[1];
  if (!hex) return pen.strokeColor;
  return parseInt(hex.length === 3 ? hex.replace(/./g, '$&$&') : hex, 16);
}

export const cssColour = (colour: number): string => `#${(colour & 0xffffff).toString(16).padStart(6, '0')}`;
