import { WHOLE } from '#core/tables/rates';
import { FailSubView } from '#battle/result/FailSubView';
import { fieldsOf, type ResultVo } from '#battle/result/ResultVo';
import { WinSubView } from '#battle/result/WinSubView';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { powerText } from '#core/player/powerText';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import type { FailSameView } from '#battle/result/FailSameView';
import { godMazeModel, type MazeResult } from './GodMazeModel.ts';
import { MazeType } from './tables.ts';

const SECONDS = 6;
const BAR = 314;

/** How the goddesses are after a victory. */
export class WinGodMazeView extends View('WinGodMazeSkin', WinSubView) {
  override setData(result: ResultVo): void {
    this.godMazeList.setDataArr(fieldsOf<MazeResult>(result).list ?? []);
  }
}

/** What the enemy has left after a loss, and how the goddesses are. */
export class FailGodMazeView extends View('FailGodMazeSkin', FailSubView) {
  override setData(result: ResultVo): void {
    const { list = [], eventInfo, bossId = 0, hpScale = 0 } = fieldsOf<MazeResult>(result);
    this.showExit(SECONDS);
    this.grpMon.visible = eventInfo?.type !== MazeType.ambush;
    const wave = eventInfo?.type === MazeType.goddess ? undefined : config.portMonster.get(bossId);
    const row = config.monster.get(
      eventInfo?.type === MazeType.goddess ? bossId : wave?.boss || wave?.monster,
    );
    if (row) {
      const combat = godMazeModel.getMonsterCombat(row.prop, godMazeModel.curFloor);
      const left = hpScale / WHOLE;
      this.lblName.text = row.name;
      this.fntCombat.text = powerText(combat);
      this.imgBoss.source = ResNameUtil.getMonsterHead(row.res);
      this.imgHp.width = Math.floor(BAR * left);
      this.lblHp.text = `${(left * 100).toFixed(1)}%`;
    }
    this.godMazeList.setDataArr(list);
  }
  override destroy(): void {
    this.godMazeList.setDataArr([]);
  }

  protected override showHideTop({ grpTop }: FailSameView): void {
    grpTop.visible = false;
  }
  protected override showHideWay({ grpWay }: FailSameView): void {
    grpWay.visible = false;
  }
  protected override showHideLink({ grpLink }: FailSameView): void {
    grpLink.visible = false;
  }
}
