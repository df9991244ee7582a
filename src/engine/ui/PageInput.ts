/** How the page's input element is set up, and its callbacks. */
export interface PageInputOptions {
  text: string;
  lineBreaks: boolean;
  /** Brings up the number keys of a phone. */
  digits: boolean;
  maxChars: number;
  /**
   * Where the field is, as fractions of the screen. The element lies there too, so that the browser doesn't scroll the
   * page to it.
   */
  at: { x: number; y: number };
  onInput(text: string): void;
  onEnter(): void;
  onBlur(): void;
}

const IDS = { input: 'zevInput', textarea: 'zevTextarea' } as const;

const STYLE =
  'position:fixed;width:1px;height:12px;border:none;outline:thin;background:none;overflow:hidden;' +
  // Phones zoom the page in on smaller letters.
  'word-break:break-all;opacity:0;font-size:16px;padding:0;resize:none;';

const operatingSystem = (agent: string): string =>
  /windows|android|iphone|ipad|mac os|linux/i.exec(agent)?.[0] ?? 'unknown';

/**
 * The hidden element of the page that takes the keys for a text input, as only such an element brings up a phone's
 * keyboard. There is one at a time; without a page there is none.
 */
export class PageInput {
  private readonly element: HTMLInputElement | HTMLTextAreaElement;
  /** True while an input method is composing characters, such as Chinese ones: the text isn't final until then. */
  private composing = false;
  private closed = false;

  static open(options: PageInputOptions): PageInput | null {
    return typeof document === 'undefined' ? null : new PageInput(options);
  }

  private constructor(options: PageInputOptions) {
    const kind = options.lineBreaks ? 'textarea' : 'input';
    document.getElementById(IDS[kind])?.remove();
    const element = document.createElement(kind);
    this.element = element;
    element.id = IDS[kind];
    if (options.digits) element.inputMode = 'numeric';
    if (options.maxChars) element.maxLength = options.maxChars;
    element.tabIndex = -1;
    element.autocomplete = 'off';
    element.style.cssText = `${STYLE}left:${options.at.x * 100}%;top:${options.at.y * 100}%`;
    element.value = options.text;

    const { userAgent } = navigator;
    element.addEventListener('input', () => {
      console.log(`当前系统g: ${operatingSystem(userAgent)}`);
      if (!this.composing) options.onInput(element.value);
    });
    if (userAgent.includes('Windows NT 10')) {
      element.addEventListener('compositionstart', () => (this.composing = true));
      element.addEventListener('compositionend', () => {
        this.composing = false;
        options.onInput(element.value);
      });
    }
    element.addEventListener('keydown', (event) => {
      if ((event as KeyboardEvent).key === 'Enter' && !(event as KeyboardEvent).isComposing)
        options.onEnter();
    });
    element.addEventListener('blur', () => {
      if (!this.closed) options.onBlur();
    });
    document.body.appendChild(element);
    element.focus();
    element.setSelectionRange(options.text.length, options.text.length);
  }

  /** How many characters stand before the cursor. */
  get cursor(): number {
    return this.element.selectionStart ?? this.element.value.length;
  }

  /** Takes over a text that the field has corrected, because it was too long or had characters that aren't allowed. */
  write(text: string): void {
    if (this.element.value !== text) this.element.value = text;
  }

  close(): void {
    this.closed = true;
    this.element.remove();
  }
}
