import { Row } from '#core/views/Row';
import { lifeTreeModel } from './LifeTreeModel.ts';

const BLANK = '0';

/** A feature that the next stage brings; the item is its icon's number. */
export class LifeBtnRender extends Row('LifeBtnRenderSkin')<number> {
  protected override dataChanged(): void {
    const { menuName1, menuName2 } = lifeTreeModel.lifeCfg.curCfg ?? {};
    this.img_bg.source = `zs_icon_${this.data}_png`;
    this.lblStage.text = this.ownOf(menuName1);
    this.lblName.text = this.ownOf(menuName2);
  }

  private ownOf(names = ''): string {
    const name = String(names).split(',')[this.itemIndex] ?? BLANK;
    return name === BLANK ? '' : name;
  }
}
