import type { PartsOf } from '#engine';
import type { Promotion } from '#common/attributes/Prop2Render';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import type { ChopRow } from './tables.ts';

type Badges = Pick<
  PartsOf<'NobilityLevelUpSkin'>,
  'imgCur' | 'img_lbg' | 'imgCword' | 'imgNext' | 'img_rbg' | 'imgNword'
>;

const NO_PROPS = 'HP:0,ATT:0,DEF:0,ATTPVPR:0';
/** The last peerage with the plain plate. Higher ones have a richer plate. */
const LAST_PLAIN = 2;

const plateOf = ({ level }: ChopRow): string => `jw_bg_name_${level <= LAST_PLAIN ? 1 : 2}_png`;

/** Shows two peerages side by side. Without `after`, both sides show the first. */
export function showStep(view: Badges, before: ChopRow, after = before): void {
  const sides = [
    [before, view.imgCur, view.img_lbg, view.imgCword],
    [after, view.imgNext, view.img_rbg, view.imgNword],
  ] as const;
  for (const [row, icon, plate, word] of sides) {
    icon.source = ResNameUtil.getNobilityIcon(row.level);
    plate.source = plateOf(row);
    word.source = `${row.word}_png`;
  }
}

/** The attributes of a peerage, each with the amount that the next peerage adds. */
export const gainsOf = (before: ChopRow | undefined, after: ChopRow | undefined): Promotion[] =>
  PropUtil.getPropVos(before?.prop || NO_PROPS, after?.prop).map((vo) => {
    const prop = vo.nextValue ? withGain(vo, vo.nextValue - vo.value) : vo;
    return { prop, isChange: !!prop.nextValue, isMax: !prop.nextValue };
  });

function withGain(vo: PropVo, gain: number): PropVo {
  if (!vo.nValueStr?.endsWith('%')) return { ...vo, nextValue: gain, nValueStr: String(gain) };
  const [now, more] = [(vo.value / 100).toFixed(1), (gain / 100).toFixed(1)];
  return {
    ...vo,
    value: vo.value / 100,
    valueStr: `${now}%`,
    nextValue: Number(more),
    nValueStr: `${more}%`,
  };
}
