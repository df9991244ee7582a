/*
 * Fills a versus panel in one pass: `onOpen` pairs each side of the duel with its own widgets and
 * runs both through the same loop. Nothing is kept in fields, so a later change of the data needs
 * another `onOpen`.
 */
import type { ReportSide } from '#protocol/battle';
import { View } from '#core/views/View';
import { winFailModel } from '../result/BattleWinFailModel.ts';
import { emblemOf } from '../result/division.ts';

export interface VersusSides {
  readonly aterkInfo: ReportSide | null;
  readonly enemyInfo: ReportSide | null;
  /** The attacker's division, in plays that have divisions. */
  readonly atkerDw?: number;
  /** The opponent's division. */
  readonly enemyDw?: number;
  readonly type: number;
}

/** Both sides of a duel, over its replay. The button shows their goddesses. */
export class LadderFightView extends View('LadderFightSkin') {
  override onOpen({ aterkInfo, enemyInfo, atkerDw = 0, enemyDw = 0, type }: VersusSides): void {
    const sides = [
      [aterkInfo, atkerDw, this.faceLeft, this.lblLeft, this.imgDwLeft, this.lstLeft],
      [enemyInfo, enemyDw, this.faceRight, this.lblRight, this.imgDwRight, this.lstRight],
    ] as const;
    for (const [side, dan, face, name, emblem, goddesses] of sides) {
      // A null side, or one without a player, still passes through: head -1, frame 0, an empty
      // name.
      const { playerInfo, goddess } = side?.player ?? {};
      face.setHeadInfo(playerInfo?.head ?? -1, playerInfo?.headFrame ?? 0);
      name.text = playerInfo?.name ?? '';
      emblem.source = emblemOf(winFailModel.getCfg(type, dan), type);
      // Goddesses with a truthy `type` are left out, and the list takes bare ids.
      goddesses.setDataArr(goddess?.filter((one) => !one.type).map(({ goddessId }) => goddessId));
    }
    this.grpGoddesses.visible = false;
    this.btnGoddess.clk(() => (this.grpGoddesses.visible = !this.grpGoddesses.visible), this);
  }
}
