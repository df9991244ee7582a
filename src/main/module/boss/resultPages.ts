import { fill, lanTxt } from '#pub';
import { FailDefaultView } from '#battle/result/FailDefaultView';
import { WinSubView } from '#battle/result/WinSubView';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { View } from '#core/views/View';
import type { FailSameView } from '#battle/result/FailSameView';
import { portModel } from '#module/stage/PortModel';
import { bossModel } from './BossModel.ts';

/** The boss has fled, or others have beaten it before the player could hurt it. */
export class FailBossView extends FailDefaultView {
  protected override txtStr({ txtStr }: FailSameView): void {
    const { ower } = bossModel;
    txtStr.textFlow = ower ? fill(lanTxt.bossLostTo, ower.name) : lanTxt.bossFled;
  }
}

/** The personal boss, stamped as beaten. */
export class WinPerBossView extends View('WinPerBossSkin', WinSubView) {
  override setData(): void {
    // The player may have left the boss's map by now.
    const monster = portModel.getBossCfgByGrp(bossModel.personalBossId);
    this.iconBoss.source = monster ? ResNameUtil.getMonsterHead(monster.res) : null;
    this.txtBossName.text = monster?.name ?? '';
  }
}
