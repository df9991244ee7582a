import { DateUtil, netSender, StringUtil } from '#pub';
import { damageLines } from '#common/battle/damages';
import { type RankLine, RankPopup } from '#common/players/RankPopup';
import { View } from '#core/views/View';
import { bossLogModel } from './BossLogModel.ts';
import { bossModel } from './BossModel.ts';
import { BOSS_LOGS_CHANGED, BOSS_RANKS_CHANGED } from './events.ts';

const when = (time: number): string => DateUtil.getTimeStrYMDHM(time, '{1}-{2} {3}:{4}');

/** The players who owned a boss when it died. */
export class WorldBossKillRecordView extends View('WorldBossKillRecordSkin', RankPopup) {
  override onOpen(bossId: number): void {
    const rows = (): RankLine[] =>
      bossLogModel.kills.map(({ time, name, power }) => ({
        texts: [when(time), name, StringUtil.getDigitString(power)],
      }));
    bossLogModel.forgetBoss();
    this.showTable(this.killList, { rows, changed: BOSS_LOGS_CHANGED });
    netSender.c_2426(bossId);
  }
}

/** The players who are fighting a boss now, by their damage. */
export class BossContestView extends View('BossContestSkin', RankPopup) {
  override onOpen(bossId: number): void {
    bossLogModel.forgetBoss();
    this.showTable(this.contestList, {
      rows: () => damageLines(bossLogModel.contestants),
      changed: BOSS_LOGS_CHANGED,
    });
    netSender.c_2440(bossId);
  }
}

/** Lists the players who have taken a boss away from the player. */
export class BossLootView extends View('BossLootSkin', RankPopup) {
  override onOpen(): void {
    const rows = (): RankLine[] =>
      bossLogModel.loots.map(({ time, name, bossName }) => ({ texts: [when(time), name, bossName] }));
    this.showTable(this.lootList, { rows, changed: BOSS_LOGS_CHANGED });
    netSender.c_2435();
  }
}

/** The damage ranking of the present fight. */
export class WorldBossHurtView extends View('WorldBossHurtSkin', RankPopup) {
  override onOpen(): void {
    this.showTable(this.hurtList, { rows: () => damageLines(bossModel.ranks), changed: BOSS_RANKS_CHANGED });
  }
}
