import { HtmlUtil, lanTxt, MovieClip } from '#pub';
import { tableOf } from '#core/tables/config';
import { type PropSource, PropUtil } from '#core/player/PropUtil';
import { View } from '#core/views/View';
import type { GraceRow } from '../../appearance/tables.ts';

const GRACE = 1;
const RELIC = 2;
/** Relics are drawn high above their origin; pieces of grace have to be moved up. */
const PLACES = { relic: { x: 0, y: 30 }, grace: { x: 0, y: -100 } };

interface RelicRow {
  readonly res: string;
  readonly describe?: string;
  readonly prop: PropSource;
  /** Only set for rare relics, which are raised in steps. */
  readonly relicType?: number;
}
interface Activated {
  readonly res: string;
  readonly power?: string;
  readonly props: PropSource;
  readonly level?: number;
}

function relic(id: number, level: number): Activated | undefined {
  const row = tableOf('relic')?.get(id) as unknown as RelicRow | undefined;
  if (!row) return undefined;
  const step = row.relicType
    ? tableOf('relicAdvanced')?.getCfgByProp(['relicId', 'advanced'], [id, 1])
    : undefined;
  const props = row.relicType ? (step?.['prop'] as PropSource) : row.prop;
  return { res: `${row.res}_stand_4`, power: row.describe, props, level };
}

/** The piece of grace (`cfg`) or the relic (`id`) that the player has just activated. */
export interface ActivatedRecord {
  readonly cfg?: Pick<GraceRow, 'res' | 'desc' | 'upProp'>;
  readonly id?: number;
  readonly level?: number;
}

/** Shows a relic or piece of grace that the player has just activated, with its attributes. */
export class ItemActView extends View('ItemActSkin') {
  override onOpen({ cfg, id = 0, level = 1 }: ActivatedRecord = {}, kind = GRACE): void {
    this.clk(() => this.close(), this);
    const grace = cfg && { res: cfg.res, power: cfg.desc, props: cfg.upProp };
    const shown: Activated | undefined = kind === RELIC ? relic(id, level) : grace;
    this.txtDes.lineSpacing = 6;
    this.txtDes.visible = !!shown?.power;
    this.txtDes.textFlow = HtmlUtil.getHtmlStr(lanTxt.k_190, shown?.power);
    const inputs = { RELIC_LEVEL: shown?.level };
    this.lstProps.setDataArr(PropUtil.getPropVos(shown?.props, undefined, {}, inputs));
    const pos = kind === RELIC ? PLACES.relic : PLACES.grace;
    MovieClip.addDisplayMc(this.avatarGrp, { url: shown?.res ?? '', pos }, true);
  }
}
