import { app, loopMgr, WebView } from '#pub';
import { View } from '#core/views/View';

const DEFAULT_PAGE = 'home/privacy';
const WINDOW_SIZE = { width: 640, height: 960 };
/** Time until the window has been laid out, so that the page's place can be measured. */
const LAYOUT_MS = 100;

/** Shows a web page in a window of the game, by default the privacy policy. */
export class PrivacyView extends View('PrivacySkin') {
  override anima = 0;
  private page: WebView | null = null;
  private isWhole = false;

  override onOpen(address = '', title = '', isWhole = false): void {
    this.isWhole = isWhole;
    this.bgView.title = title;
    this.page ??= new WebView(address || `${js_gameVars.privacyHost ?? ''}${DEFAULT_PAGE}`);
    this.onStageResize();
  }
  override onStageResize(): void {
    if (!this.page) return;
    const { stageWidth, stageHeight } = app;
    Object.assign(this, this.isWhole ? { width: stageWidth, height: stageHeight } : WINDOW_SIZE);
    loopMgr.once(this.placePage, this, LAYOUT_MS);
  }

  /**
   * Puts the web page over the window's content. The page is no part of the stage, so its place is in pixels of the
   * browser.
   */
  private placePage(): void {
    const { page, contentGrp, stage } = this;
    if (!page || !stage) return;
    const { stageWidth, stageHeight, displayWidth, displayHeight } = stage.size;
    const [scaleX, scaleY] = [displayWidth / stageWidth, displayHeight / stageHeight];
    const { innerWidth = displayWidth, innerHeight = displayHeight } = globalThis as {
      innerWidth?: number;
      innerHeight?: number;
    };
    const { x, y } = contentGrp.localToGlobal(0, 0);
    page.x = (innerWidth - displayWidth) / 2 + x * scaleX;
    page.y = (innerHeight - displayHeight) / 2 + y * scaleY;
    page.width = contentGrp.width * scaleX;
    page.height = contentGrp.height * scaleY;
    page.show();
  }

  override destroy(): void {
    this.page?.hide();
    this.page = null;
  }
}
