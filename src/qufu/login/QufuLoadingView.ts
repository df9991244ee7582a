import { type PartsOf } from '#engine';
import { loopMgr, qufuLanTxt } from '#pub';
import { coverScale, dialogLayer } from '../frame/layers.ts';
import { QufuComponent } from '../frame/QufuComponent.ts';

const TIP_MS = 3500;
/** Nobody knows how long the rest takes, so the bar moves towards this value by itself, slower and slower. */
const NEARLY = 97;

/** The loading screen between the login and the game: a progress bar, and something to read. */
export interface QufuLoadingView extends PartsOf<'QufuLoadingSkin'> {}
export class QufuLoadingView extends QufuComponent {
  private goal = 0;
  private tip = 0;

  constructor() {
    super();
    this.skinName = 'QufuLoadingSkin';
  }

  /**
   * `progress` returns 0 to 100 and is called in each frame. Without `picture` the login screen's picture stays behind
   * it.
   */
  show(progress: () => number, picture: boolean): void {
    if (this.stage) return;
    this.loadingBgTop.source = picture ? 'qufudl_loading1_1_jpg' : null;
    this.loadingBg.source = picture ? 'qufudl_loading1_jpg' : null;
    this.bar.value = this.goal = 0;
    this.tip = Math.floor(Math.random() * 4);
    dialogLayer.addChild(this);
    loopMgr.frameLoop(() => this.grow(progress()), this);
    loopMgr.loop(this.nextTip, this, TIP_MS, true);
  }

  override onStageResize(): void {
    this.fillStage();
    this.bgGrp.scale = coverScale();
  }

  private nextTip(): void {
    const tips = [qufuLanTxt.k_331, qufuLanTxt.k_332, qufuLanTxt.k_333, qufuLanTxt.k_334];
    this.txtTip.text = tips[this.tip++ % tips.length]!;
  }

  private grow(progress: number): void {
    const { bar } = this;
    this.goal = Math.max(progress, this.goal + (NEARLY - this.goal) * 0.002);
    bar.value += (this.goal - bar.value) * 0.12;
    this.txtPart.text = `${qufuLanTxt.k_330} ${Math.floor(bar.value)}%`;
  }
}
