/** A web page that lies over the game. Its place and size are in pixels of the page around the game. */
export class WebView {
  x = 0;
  y = 0;
  width = 0;
  height = 0;
  private frame: HTMLIFrameElement | null = null;

  constructor(private readonly url: string) {}

  /** Call it again after a change of place or size; the page isn't reloaded. */
  show(): void {
    if (typeof document === 'undefined') return;
    this.frame ??= this.open();
    const { x, y, width, height } = this;
    this.frame.style.cssText =
      `position:fixed;border:0;background:#fff;left:${x}px;top:${y}px;` +
      `width:${width}px;height:${height}px`;
  }
  hide(): void {
    this.frame?.remove();
    this.frame = null;
  }

  private open(): HTMLIFrameElement {
    const frame = document.createElement('iframe');
    // The shown page must not reach the game around it.
    frame.sandbox.add('allow-scripts', 'allow-popups');
    frame.src = this.url;
    return document.body.appendChild(frame);
  }
}
