import { Row } from '#core/views/Row';
import { lifeTreeModel } from './LifeTreeModel.ts';

/** The table has this text where a name is empty. */
const BLANK = '0';

/** A feature that the next job stage unlocks. The data is the number of the icon. */
export class LifeBtnRender extends Row('LifeBtnRenderSkin')<number> {
  protected override dataChanged(): void {
    const { menuName1, menuName2 } = lifeTreeModel.lifeCfg.curCfg ?? {};
    this.img_bg.source = `zs_icon_${this.data}_png`;
    this.lblStage.text = this.nameAmong(menuName1);
    this.lblName.text = this.nameAmong(menuName2);
  }

  private nameAmong(names = ''): string {
    const name = String(names).split(',')[this.itemIndex] ?? BLANK;
    return name === BLANK ? '' : name;
  }
}
