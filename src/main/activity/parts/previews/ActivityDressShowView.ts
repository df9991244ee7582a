import { markup } from '#pub';
import { costs, type KVData } from '#core/items/costs';
import { ResNameUtil } from '#core/items/ResNameUtil';
import type { Look } from '#core/player/looks';
import { PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { TypeActivityReward } from '../../records/TypeActivityReward.ts';
import { rowById, type ShownRow, type StarRow } from '#common/appearance/tables';
import { figures } from '#common/appearance/figures';

const BODY = 1;

/** Puts a wing or a fashion on the look and returns the row with its attributes. Undefined for other items. */
export function putOn(look: Look, reward: TypeActivityReward): StarRow | undefined {
  const star = reward.getWingStarCfg() ?? reward.getFashionStarCfg();
  if (!star) return undefined;
  const row = reward.isWing
    ? (rowById<ShownRow>('wing', star.wingId) ?? rowById<ShownRow>('wingUp', star.wingId))
    : rowById<ShownRow>('fashion', star.fashionId);
  if (row)
    look[reward.isWing ? 'wingResId' : row.type === BODY ? 'bodyResId' : 'weaponResId'] = Number(row.showRes);
  return star;
}

/** Shows the player in wings and fashions that he may win, with their attributes. */
export class ActivityDressShowView extends View('ActivityDressShowSkin') {
  /** Item ids, joined by commas. */
  override onOpen(ids: string | number = ''): void {
    const rewards = [...new Set(String(ids).split(',').filter(Boolean))].map(
      (id) => new TypeActivityReward(Number(id)),
    );
    const look = { ...ResNameUtil.getShowAvatarInfo(null, true) };
    const props = rewards.flatMap((reward) => costs<KVData<string>>(putOn(look, reward)?.prop));
    this.lblName.textFlow = markup(rewards.at(-1)?.htmlName);
    this.list.setDataArr(PropUtil.getPropVos(props));
    if (rewards.length) figures.painter?.show(look, this.grpRole, false, userModel.sex);
  }

  override destroy(): void {
    figures.painter?.rmv(this.grpRole);
  }
}
