/*
 * Shows the damage ranking of a battlefield boss, the rewards for its places and what the boss may
 * drop. The ranking view keeps the boss's id and reads his fight from crossBossModel again
 * whenever the damage changes, so it holds no ranks of its own.
 */
import { lanTxt, observer, StringUtil } from '#pub';
import type { CrossBossDamage } from '#protocol/crossBoss';
import { fitText } from '#common/controls/texts/fitText';
import { lineColour } from '#common/players/RankPopup';
import { gridModel } from '#core/items/GridModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { crossBossModel } from './CrossBossModel.ts';
import { CROSS_HURT_CHANGED } from './events.ts';
import { RankKind } from './ids.ts';
import { rewardsByPlace } from './tables.ts';

const NAME = { room: 190, sizes: [20, 18, 16] };
const isOwn = ({ playerId }: CrossBossDamage): boolean => playerId === userModel.playerid;

export class CrossBossHurtRankRender extends Row('CrossBossHurtRankRenderSkin')<CrossBossDamage> {
  protected override dataChanged(): void {
    const { data, lblName, lblHurt } = this;
    // The index counts from 0, places from 1.
    this.rankItem.setRank(this.itemIndex + 1);
    lblName.textColor = lblHurt.textColor = lineColour(isOwn(data));
    fitText(lblName, data.name, NAME.room, NAME.sizes);
    lblHurt.text = StringUtil.getDigitString(data.hurt);
  }
}

/** The damage ranking of a boss of the battlefield, with a button to the rewards of its places. */
export class CrossBossHurtRankView extends View('CrossBossHurtRankSkin') {
  private bossId = 0;

  override onOpen(bossId = 0): void {
    this.bossId = bossId;
    this.btnRwd.clk(() => ui.popup(CrossBossHurRwdView), this);
    observer.on(CROSS_HURT_CHANGED, this.showRanks, this, true);
  }

  private showRanks(): void {
    // A boss nobody has fought yet has no entry, which gives an empty list and the text for it.
    const ranks = crossBossModel.crossPk.fights.get(this.bossId)?.ranks ?? [];
    const place = ranks.findIndex(isOwn);
    this.lstRank.setDataArr(ranks);
    this.txtEmpty.visible = !ranks.length;
    // A player who isn't in the ranking has the place -1. He gets a text instead of a number, and
    // his damage below falls back to 0.
    this.lblRank.text = place < 0 ? lanTxt.crossBossNoPlace : place + 1;
    this.lblHurt.text = StringUtil.getDigitString(ranks[place]?.hurt ?? 0);
  }
}

/** The rewards for the places in the damage ranking. */
export class CrossBossHurRwdView extends View('CrossBossHurRwdSkin') {
  override onOpen(): void {
    this.lstRwd.setDataArr(rewardsByPlace(RankKind.damage));
  }
}

/** What a boss of the battlefield may drop. */
export class CrossBossRwdView extends View('CrossBossRwdSkin') {
  override onOpen(bossId = 0): void {
    const monsterId = crossBossModel.crossPk.getBossInfo(bossId)?.boosId ?? 0;
    const { UiBonus, ownerReward, reward } = config.portBossReward.get(monsterId) ?? {};
    // The bonus made for display goes first. Without it the owner's and the common reward are
    // joined, and the filter keeps a missing one from leaving a stray comma.
    const items = UiBonus ?? [ownerReward, reward].filter(Boolean).join(',');
    this.gsList.setDataArr(gridModel.getKnownGridVos(items));
  }
}
