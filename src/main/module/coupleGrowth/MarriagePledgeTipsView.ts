/*
 * Shows the tip of an item that activates a vow: title, text, power, skills and effect. The lookup
 * by item id serves twice, first to decide whether this tip applies to an item, then to find the
 * vow that the view draws.
 */
import { markup, MovieClip } from '#pub';
import { tipsOfItems } from '#core/items/itemTips';
import { PropUtil } from '#core/player/PropUtil';
import { powerText } from '#core/player/powerText';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { marriagePledgeModel } from './MarriagePledgeModel.ts';
import { propsAt, skillsOf } from './pledgeShown.ts';
import type { PledgeRow } from './tables.ts';

const INDENT = ' '.repeat(5);
const SCALE = 0.7;

const pledgeOf = (itemId: number): PledgeRow | undefined =>
  config.marriagePledge.getCfgByProp('itemId', itemId);

/** The tip of an item that activates a vow. */
export class MarriagePledgeTipsView extends View('MarriagePledgeTipsSkin') {
  override onOpen({ id: itemId }: { readonly id: number }): void {
    const pledge = pledgeOf(itemId);
    if (!pledge) return;
    const { id, des } = pledge;
    // A vow that isn't active has level 0, but its tip shows the power at level 1. This matches
    // getPledgeCfgById, which returns the row for level 1 in that case.
    const level = Math.max(1, marriagePledgeModel.getLvlByPledgeId(id));
    const combat = PropUtil.getCombat(propsAt(marriagePledgeModel.getPledgeCfgById(id), level));
    this.imgName.source = `xw_title_s${id}_png`;
    this.lblDesc.textFlow = markup(INDENT + des);
    this.lblFight.text = powerText(combat);
    this.list.setDataArr(skillsOf(id));
    MovieClip.addDisplayMc(this.grpEff, { url: `xw_icon${id}`, scale: SCALE }, true);
  }
}

tipsOfItems.add('pledge', ({ id }) => (pledgeOf(id) ? 'MarriagePledgeTipsView' : undefined));
