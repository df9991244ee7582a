import type { Label, TextRun } from '#engine';
import { alignText } from './alignText.ts';
import { escapeMarkup, unescapeMarkup } from './escape.ts';
import { type MarkupStyle, readTag } from './markupStyle.ts';
import { StringUtil } from './StringUtil.ts';

/** Turns marked-up texts into the runs that labels show. */
export class HtmlUtil {
  /** Colour, then text. */
  static readonly HTML_FORMAT = '<font color="{0}">{1}</font>';
  static readonly HTML_U = '<u>{0}</u>';

  /** The formatted parts of a text. If it refers to a long text that must be loaded first, the text itself. */
  static getHtmlStr(text?: string | null, ...params: unknown[]): TextRun[] | string {
    return HtmlUtil.convert(text ?? '', undefined, params);
  }

  /** Like `getHtmlStr`, with alignment for the label's font and width. */
  static getSpHtmlStr(text?: string | null, label?: Label, ...params: unknown[]): TextRun[] | string {
    return HtmlUtil.convert(text ?? '', label, params);
  }

  /** Escapes a text that a player typed, so that marked-up text shows it as it was typed. */
  static escape(text: string): string {
    return escapeMarkup(text);
  }
  /** The opposite of `escape`. */
  static unescape(text: string): string {
    return unescapeMarkup(text);
  }

  private static convert(template: string, label: Label | undefined, params: unknown[]): TextRun[] | string {
    const text = params.length ? StringUtil.substitute(template, ...params) : template;
    return StringUtil.checkLongStrIdIndex(text) >= 0 ? text : new MarkupReader(text, label).read();
  }
}

class MarkupReader {
  private readonly runs: TextRun[] = [];
  /** The styles of the open tags. Each includes what it inherits. */
  private readonly styles: MarkupStyle[] = [];
  /** Whether there was text since the last paragraph ended. */
  private seen = false;

  constructor(
    private readonly text: string,
    private readonly label: Label | undefined,
  ) {}

  read(): TextRun[] {
    const { text } = this;
    let at = 0;
    while (at < text.length) {
      const open = text.indexOf('<', at);
      const close = open < 0 ? -1 : text.indexOf('>', open);
      // A "<" without an end is text.
      this.content(text.slice(at, close < 0 ? undefined : open));
      if (close < 0) break;
      this.tag(text.slice(open + 1, close));
      at = close + 1;
    }
    return this.runs;
  }

  private content(content: string): void {
    if (!content) return;
    this.seen = true;
    const top = this.styles[this.styles.length - 1];
    const text = unescapeMarkup(content);
    this.runs.push(top ? { text: alignText(text, top, this.label), style: top.run } : { text });
    // Alignment and indent only apply to the first text after their tag.
    for (const style of this.styles) style.textAlign = style.textIndent = undefined;
  }

  private tag(tag: string): void {
    if (tag.startsWith('/')) {
      if (this.seen && /^\/(p|h\d)/.test(tag)) {
        this.lineBreak();
        this.seen = false;
      }
      this.styles.pop();
    } else if (tag.endsWith('/')) {
      if (tag.toLowerCase() === 'br/') this.lineBreak();
    } else {
      this.styles.push(readTag(tag.trim(), this.styles[this.styles.length - 1]));
    }
  }

  private lineBreak(): void {
    const last = this.runs[this.runs.length - 1];
    if (last) last.text += '\n';
  }
}
