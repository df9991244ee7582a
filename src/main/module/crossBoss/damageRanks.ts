import { fill, lanTxt, StringUtil } from '#pub';
import { type RankLine, RankLineRender, RankPopup } from '#common/rank/RankPopup';
import { gridModel } from '#core/items/GridModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';

import { crossBossModel } from './CrossBossModel.ts';
import { CROSS_HURT_CHANGED } from './events.ts';
import { RankKind } from './ids.ts';
import { rewardsByPlace } from './tables.ts';
import { ui } from '#core/views/UIMgr';

export class CrossBossHurtRankRender extends RankLineRender {}

/** Who has hurt a boss of the battlefield; what the places give is a tap away. */
export class CrossBossHurtRankView extends View('CrossBossHurtRankSkin', RankPopup) {
  override onOpen(bossId = 0): void {
    const ranks = () => crossBossModel.crossPk.fights.get(bossId)?.ranks ?? [];
    const isOwn = ({ playerId }: { readonly playerId: number }): boolean => playerId === userModel.playerid;
    this.btnRwd.clk(() => ui.popup(CrossBossHurRwdView), this);
    this.showTable(this.lstRank, {
      rows: () =>
        ranks().map((one, i): RankLine => ({
          rank: i + 1,
          texts: [one.name, StringUtil.getDigitString(one.hurt)],
          isOwn: isOwn(one),
        })),
      changed: CROSS_HURT_CHANGED,
      own() {
        const place = ranks().findIndex(isOwn);
        const rank = place < 0 ? lanTxt.crossBossNoPlace : place + 1;
        return fill(lanTxt.crossBossOwnHurt, rank, StringUtil.getDigitString(ranks()[place]?.hurt ?? 0));
      },
    });
  }
}

/** What the places in that ranking give. */
export class CrossBossHurRwdView extends View('CrossBossHurRwdSkin', RankPopup) {
  override onOpen(): void {
    this.showTable(this.lstRwd, {
      rows: () => rewardsByPlace(RankKind.damage),
      own: () => lanTxt.crossBossHurtNote,
    });
  }
}

/** What a boss of the battlefield may drop. */
export class CrossBossRwdView extends View('CrossBossRwdSkin') {
  override onOpen(bossId = 0): void {
    const monsterId = crossBossModel.crossPk.getBossInfo(bossId)?.boosId ?? 0;
    const { UiBonus, ownerReward, reward } = config.portBossReward.get(monsterId) ?? {};
    const items = UiBonus ?? [ownerReward, reward].filter(Boolean).join(',');
    this.gsList.setDataArr(gridModel.getGridVoList(items)?.flatMap((cell) => cell ?? []));
  }
}
