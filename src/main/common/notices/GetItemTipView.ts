import { Group, Img, Label, Tween } from '#engine';
import { ColorUtil, HtmlUtil, lanTxt, objPool, StringUtil } from '#pub';
import { gridModel } from '#core/items/GridModel';
import type { GridKey } from '#core/items/gridSource';
import { itemNameOf } from '../cells/cellLook.ts';

const SIZE = { width: 250, height: 35 };
const BAND = { x: -30, width: 199, height: 32 };
/** How far the band reaches beyond the text, because its end fades out. */
const AFTER_TEXT = 40;

/**
 * One line about a gained item. It fades after two seconds and returns to the pool. When the last line leaves its
 * container, the container leaves the stage, too.
 */
export class GetItemTipView extends Group {
  protected readonly label = new Label();
  private readonly band = new Img('zd_bg_hdbg_png', [16, 3, 102, 18]);

  constructor() {
    super();
    Object.assign(this, SIZE);
    this.touchEnabled = this.touchChildren = false;
    const { band, label } = this;
    Object.assign(band, BAND);
    label.x = 5;
    label.size = 18;
    label.textColor = 0xfce09e;
    for (const part of [band, label]) {
      part.verticalCenter = 0;
      this.addChild(part);
    }
  }

  /** Creates the line for an item. The caller adds it to a container. */
  static createItemTips(key: GridKey): GetItemTipView {
    return objPool.pop(GetItemTipView).begin(itemText(key));
  }

  /** Items that no table knows have an empty text and stay invisible. */
  protected begin(text: string): this {
    this.bottom = 0;
    this.visible = !!text;
    this.label.textFlow = HtmlUtil.getHtmlStr(text);
    this.band.width = Math.max(BAND.width, this.label.textWidth - BAND.x + AFTER_TEXT);
    this.startTween();
    return this;
  }
  get text(): string {
    return this.label.text;
  }

  startTween(): void {
    this.stopTweens();
    Tween.get<GetItemTipView>(this).wait(2000).to({ alpha: 0 }, 200).call(this.destroy, this);
  }
  /** Fades sooner and more slowly than `startTween`. */
  startAlphaTween(): void {
    this.stopTweens();
    Tween.get(this.band).wait(1500).to({ alpha: 0 }, 500);
    Tween.get(this.label).wait(1500).to({ alpha: 0 }, 500).call(this.destroy, this);
  }

  private stopTweens(): void {
    for (const part of [this, this.band, this.label]) {
      Tween.removeTweens(part);
      part.alpha = 1;
    }
  }

  destroy(): void {
    const { parent } = this;
    this.removeSelf();
    if (parent && !parent.numChildren) parent.removeSelf();
    this.stopTweens();
    objPool.push(this);
  }
}

/** Shows a text that is ready, with its markup. */
export class GetItemTipView1 extends GetItemTipView {
  static override createItemTips(text: string): GetItemTipView1 {
    return objPool.pop(GetItemTipView1).begin(text);
  }
}

function itemText(key: GridKey): string {
  const vo = gridModel.getGridVo(key);
  if (!vo) return '';
  const cfg = vo.replaceCfg ?? vo.cfg;
  const colour = ColorUtil.COLOR_STR[cfg.quality ?? 1];
  return StringUtil.substitute(lanTxt.k_271, colour, itemNameOf(cfg), vo.count || 1);
}
