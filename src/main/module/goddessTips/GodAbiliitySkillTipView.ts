import { coloured, ColorUtil, fill, lanTxt, markup, StringUtil } from '#pub';
import { firstCost } from '#core/items/costs';
import { PropUtil } from '#core/player/PropUtil';
import { View } from '#core/views/View';
import { type GoddessAbilityRow, goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import { goddessStarModel } from '#module/goddess/GoddessStarModel';
import { drawSkillTip } from './drawSkillTip.ts';
import { familyFacts, type SkillTipContent } from './goddessTipsAsks.ts';

const GAIN_COLOUR = '#FCE09D';
/** The `type` of abilities that give a percentage for each level of the guild. All others give attributes. */
const BY_GUILD = 17;
/** By the `type` of an ability, the number with which it grows. */
const COUNTS: Readonly<Record<number, () => number>> = {
  7: () => familyFacts.ringRuneLv(),
  8: () => familyFacts.ringGuardLv(),
  9: () => familyFacts.starMapSumLevel(),
  10: () => familyFacts.thunderExtractLv(),
  11: () => familyFacts.totalWingStar() + familyFacts.totalFashionLevel(),
  12: () => familyFacts.allPetLv(),
  13: () => familyFacts.weddingRingLevel(),
  14: () => goddessStarModel.getAllStartNum(1),
  15: () => goddessStarModel.getAllStartNum(3),
  16: () => goddessStarModel.getAllStartNum(2),
  [BY_GUILD]: () => familyFacts.guildLevel(),
};

/** The tip of a goddess's ability: its present level, and the next one with the stars that it needs. */
export class GodAbiliitySkillTipView extends View('GodAbiliitySkillTipSkin') {
  override onOpen(goddess: Pick<GoddessRow, 'id'>): void {
    const content = this.describe(goddess);
    drawSkillTip(this, content ?? {});
    this.lblType.textFlow = markup(content && lanTxt.k_2356);
  }

  private describe(goddess: Pick<GoddessRow, 'id'>): SkillTipContent | undefined {
    const rows = goddessModel.getAbilities(goddess.id);
    const current = goddessModel.getCurGodAbilityCfg(goddess);
    const shown = current ?? rows[0];
    if (!shown) return undefined;
    const star = goddessModel.getGoddessByID(goddess.id)?.star ?? 0;
    const progress = (row: GoddessAbilityRow) => [
      star >= row.star ? ColorUtil.GREEN_S : ColorUtil.RED_S,
      star,
      row.star,
    ];
    const tip = { name: shown.name, icon: `${shown.icon}_png`, desc: shown.desc };
    if (!current) {
      return {
        ...tip,
        level: markup(lanTxt.k_58),
        stamp: 'ns_txt_wjh_png',
        activation: fill(lanTxt.k_2355, progress(shown)),
      };
    }
    const gain = this.getPropDes(current);
    const next = rows[rows.indexOf(current) + 1];
    return {
      ...tip,
      level: fill(lanTxt.k_2353, current.level),
      desc: gain ? `${current.desc}\n${coloured(markup(`[${gain}]`), GAIN_COLOUR).markup}` : current.desc,
      next: next && { condition: fill(lanTxt.k_2354, next.star, progress(next)), desc: next.desc },
    };
  }

  /** The number with which the ability grows, and what the ability gives for it now. */
  getPropDes({ desc1, type = 0, factor = '' }: GoddessAbilityRow): string {
    const count = COUNTS[type]?.();
    if (!desc1 || count === undefined) return '';
    // The guild's factor is a single number, in hundredths of a percent. `firstCost` reads it as a key.
    const gain =
      type === BY_GUILD
        ? `${((firstCost(factor)?.key ?? 0) * count) / 100}%`
        : PropUtil.multProp(factor, count, '{0} {1}', ' ');
    return StringUtil.substitute(desc1, count, gain);
  }
}
