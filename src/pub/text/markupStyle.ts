import type { RunStyle } from '#engine';
import { ColorUtil } from './ColorUtil.ts';
import { unescapeMarkup } from './escape.ts';

/** The style of an open tag. */
export interface MarkupStyle {
  run: RunStyle;
  /** Spaces before the next text. */
  textIndent?: number;
  /** "center" or "right" for the next text. */
  textAlign?: string;
}

const HEADINGS: Record<string, number> = { h1: 32, h2: 24, h3: 18, h4: 16, h5: 13, h6: 12 };
const ATTRIBUTE =
  /\s*(color|textcolor|strokecolor|stroke|bold|b|italic|i|u|size|fontfamily|href|target|style)\s*=\s*(?:"([^"]*)"|'([^']*)'|(\S*))/iy;

/**
 * Reads the inside of a tag. Styles that it doesn't set are inherited from the tag around it; unknown tags set nothing.
 */
export function readTag(tag: string, around?: MarkupStyle): MarkupStyle {
  const style: MarkupStyle = { run: {} };
  const name = /^(font|a|p|span|h\d+)\s/.exec(tag)?.[1];
  if (name) readAttributes(style, name, tag);
  else if (/^([ibu]|strong|em)/.test(tag)) applyProperty(style, tag, 'true');
  return { ...around, ...style, run: { ...around?.run, ...style.run } };
}

function readAttributes(style: MarkupStyle, name: string, tag: string): void {
  ATTRIBUTE.lastIndex = name.length;
  for (let found = ATTRIBUTE.exec(tag); found; found = ATTRIBUTE.exec(tag)) {
    applyProperty(style, found[1]!, found[2] ?? found[3] ?? found[4]!);
    const heading = HEADINGS[name];
    if (!heading) continue;
    style.run.size ??= heading;
    style.run.bold = true;
  }
}

function applyProperty(style: MarkupStyle, name: string, value: string): void {
  const { run } = style;
  switch (name.toLowerCase()) {
    case 'color':
    case 'textcolor':
      run.textColor = colour(value.includes('rgb') ? ColorUtil.colorRGB2Hex(value) : value);
      break;
    case 'strokecolor':
      run.strokeColor = colour(value);
      break;
    case 'stroke':
      run.stroke = Number.parseInt(value, 10);
      break;
    case 'b':
    case 'bold':
    case 'strong':
      run.bold = value === 'true';
      break;
    case 'i':
    case 'em':
    case 'italic':
      run.italic = value === 'true';
      break;
    case 'u':
      run.underline = value === 'true';
      break;
    case 'text-decoration-line':
      run.underline = value === 'underline';
      break;
    case 'size':
    case 'font-size':
      // A unit behind the number is left out.
      run.size = Number.parseInt(value, 10);
      break;
    case 'fontfamily':
    case 'font-family':
      run.fontFamily = value;
      break;
    case 'href':
      // Links can only name things in the client, so no text can send a player to a web page.
      if (value.startsWith('event:')) run.href = unescapeMarkup(value);
      break;
    case 'target':
      run.target = unescapeMarkup(value);
      break;
    case 'text-indent':
      style.textIndent = Number.parseInt(value, 10);
      break;
    case 'text-align':
      style.textAlign = value;
      break;
    case 'style':
      for (const item of value.split(';')) {
        const [key = '', content = ''] = item.split(':').map((part) => part.trim());
        if (key !== 'style') applyProperty(style, key, content);
      }
      break;
  }
}

/** "#ff0000", "0xff0000" or a decimal number. */
const colour = (text: string): number =>
  /^(#|0x)/i.test(text) ? Number.parseInt(text.replace(/^(#|0x)/i, ''), 16) : Number.parseInt(text, 10);
