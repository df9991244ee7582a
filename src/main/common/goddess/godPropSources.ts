import { type PropSource, PropUtil } from '#core/player/PropUtil';
import { config, tableOf } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { ComUtil } from '#core/util/ComUtil';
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

/** What a goddess has in a fight of her own: by level, star, jewelry, tarot cards, attire, and by nature. */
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

/** All of them added up. */
export const godPropSum = (id: number): PropSource =>
  godPropSources(id).flatMap((source) => PropUtil.getPropKvDatas(source));
