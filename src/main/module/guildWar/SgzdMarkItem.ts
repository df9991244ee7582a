import { Ev, Img } from '#engine';
import { objPool } from '#pub';
import { config } from '#core/tables/config';
import { familyModel } from '#module/guild/FamilyModel';

export const WarMark = { hero: 0, statue: 1, flag: 2, goal: 3 } as const;

export interface MarkRecord {
  /** One of `WarMark`. */
  readonly type: number;
  /** A flag's unit. */
  readonly onlyId?: number;
  /** A flag's row of `jehadZq`. */
  readonly cfgId?: number;
  /** The guild that owns the flag; 0 for none. */
  readonly familyId?: number;
}

const PICTURES: Readonly<Record<number, string>> = {
  [WarMark.hero]: 'cjzd_icn_zj_png',
  [WarMark.statue]: 'zlxq_icn_nsd_png',
  [WarMark.goal]: 'cjzd_icn_mdd_png',
};
/** The point of the picture that marks the place. Pictures that aren't listed use the middle of their foot. */
const ANCHORS: Readonly<Record<number, readonly [x: number, y: number]>> = {
  [WarMark.statue]: [19, 60],
  [WarMark.goal]: [48, 38],
};
/** The height of a picture's foot, as a share of the picture. */
const FOOT = 0.7;
/** The beginning of a flag's picture, by the flag's type. */
const FLAGS: Readonly<Record<number, string>> = { 1: 'zlxq_icn_s_', 2: 'zlxq_icn_cs_', 3: 'zlxq_icn_c_' };
/** The end of a flag's picture, by the flag's owner. */
const Owner = { other: '2_png', own: '3_png', nobody: '4_png' } as const;

function flagPicture({ cfgId = 0, familyId }: MarkRecord): string | null {
  const row = config.jehadZq.get(cfgId);
  if (!row) return null;
  const isOwn = familyId === familyModel.familyId;
  return FLAGS[row.type] + (familyId ? (isOwn ? Owner.own : Owner.other) : Owner.nobody);
}

/** A mark on the small map, from a pool. Marks take taps only in the command mode. */
export class SgzdMarkItem extends Img {
  static readonly FLAG_NAME = 'SGZD_FLAG_MARK';
  record: MarkRecord | null = null;

  static create(record: MarkRecord): SgzdMarkItem {
    const mark = objPool.pop<SgzdMarkItem>(SgzdMarkItem);
    mark.name = record.type === WarMark.flag ? SgzdMarkItem.FLAG_NAME : '';
    mark.setData(record);
    return mark;
  }

  constructor() {
    super();
    this.touchEnabled = false;
    this.on(Ev.COMPLETE, this.updateAnchor, this);
  }

  setData(record: MarkRecord): void {
    this.record = record;
    this.source = PICTURES[record.type] ?? flagPicture(record);
    this.updateAnchor();
  }
  private updateAnchor(): void {
    const { record, width, height } = this;
    const [x, y] = ANCHORS[record?.type ?? WarMark.flag] ?? [Math.floor(width / 2), height * FOOT];
    this.setAnchor(x, y);
  }

  onRecycle(): void {
    this.record = this.source = null;
    this.name = '';
    this.touchEnabled = false;
    this.removeSelf();
  }
}
