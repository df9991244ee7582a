import type { Group, List } from '#engine';
import { HtmlUtil } from '#pub';
import { config } from '#core/tables/config';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { View } from '#core/views/View';
import { godPropSources } from './godPropSources.ts';

const EXPLANATION = 66_000;

/** Lists the sources of a goddess's attributes: `openNamed('GodPropDetailView', { params: [0, goddessId] })`. */
export class GodPropDetailView extends View('GodPropDetailSkin') {
  private _godCfgId = 0;

  override onOpen(_: unknown, godCfgId = 0): void {
    this._godCfgId = godCfgId;
    this.lblDesc.textFlow = HtmlUtil.getHtmlStr(config.sysMSG?.get(EXPLANATION)?.des);
    this.updateProps();
  }

  private updateProps(): void {
    const { boxShow, boxRemove } = this;
    boxShow.scrollV = 0;
    godPropSources(this._godCfgId).forEach((source, i) => {
      const props = PropUtil.getPropVos(source);
      // Added at the end, so that what is shown keeps its order.
      (props.length ? boxShow : boxRemove).addChild(this.part<Group>('boxProp', i));
      this.part<List<PropVo>>('lstProp', i).setDataArr(props);
    });
  }
}
