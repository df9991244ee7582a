import type { Group, List } from '#engine';
import { HtmlUtil } from '#pub';
import { ComUtil } from '#core/util/ComUtil';
import { config, tableOf } from '#core/tables/config';
import { type PropSource, PropUtil, type PropVo } from '#core/player/PropUtil';
import type { Row } from '#core/tables/Table';
import { View } from '#core/views/View';
import { goddessFacts } from './goddessFacts.ts';

/** What levels and stars give a goddess, by her quality. */
interface GodGrowthRow extends Row {
  readonly propLevel: string;
  readonly propStar: string;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    goddessBattleProp: GodGrowthRow;
  }
}

const EXPLANATION = 66_000;

/** What a goddess's attributes come from: `ui.popup('GodPropDetailView', { params: [0, goddessId] })`. */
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
    this.sources().forEach((source, i) => {
      const props = PropUtil.getPropVos(source);
      // Added at the end, so that what is shown keeps its order.
      (props.length ? boxShow : boxRemove).addChild(this.part<Group>('boxProp', i));
      this.part<List<PropVo>>('lstProp', i).setDataArr(props);
    });
  }

  /** Level, star, jewelry, tarot cards, attire, and what she has by nature. */
  private sources(): PropSource[] {
    const id = this._godCfgId;
    const row = goddessFacts.row(id);
    const { level = 0, star = 0 } = goddessFacts.record(id) ?? {};
    const growth = config.goddessBattleProp?.get(row?.quality);
    const grown = (column: 'propLevel' | 'propStar', inputs: object): PropSource =>
      ComUtil.convertFormulaKVData<string>(growth?.[column], inputs);
    return [
      grown('propLevel', { GODDESS_LEVEL: level }),
      grown('propStar', { GODDESS_STAR: star }),
      goddessFacts.jewelryProps(id),
      goddessFacts.tarotProps(id),
      goddessFacts.dressProps(id),
      tableOf('monster')?.get(row?.monsterId)?.['prop'] as PropSource,
    ];
  }
}
