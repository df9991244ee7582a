import { type PropSource, PropUtil } from '#core/player/PropUtil';
import { config, tableOf } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { ComUtil } from '#core/util/ComUtil';
import { goddessFacts } from './goddessFacts.ts';

/** The attributes that a goddess gains by levels and stars, by her quality. */
interface GodGrowthRow extends Row {
  readonly propLevel: string;
  readonly propStar: string;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    goddessBattleProp: GodGrowthRow;
  }
}

/**
 * The attributes of a goddess who fights alone: from level, star, jewelry, tarot cards and attire, and those of her
 * monster row.
 */
export function godPropSources(id: number): PropSource[] {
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

/** All sources in one list. */
export const godPropSum = (id: number): PropSource =>
  godPropSources(id).flatMap((source) => PropUtil.getPropKvDatas(source));
