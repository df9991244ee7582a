/*
 * Shows how a maze fight ended, reading the maze's own fields from the shared battle result
 * through fieldsOf. Both pages fill a list of remaining hit points. The page after a loss also
 * describes the enemy, combining its monster row, its combat power on the current floor from
 * godMazeModel and the health reported in the result.
 */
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

const EXIT_SECONDS = 6;
const HP_BAR_WIDTH = 314;

/** The page after a victory: the hit points that the goddesses have left. */
export class WinGodMazeView extends View('WinGodMazeSkin', WinSubView) {
  override setData(result: ResultVo): void {
    this.godMazeList.setDataArr(fieldsOf<MazeResult>(result).list ?? []);
  }
}

/** The page after a loss: the hit points that the enemy and the goddesses have left. */
export class FailGodMazeView extends View('FailGodMazeSkin', FailSubView) {
  override setData(result: ResultVo): void {
    const { list = [], eventInfo, bossId = 0, hpScale = 0 } = fieldsOf<MazeResult>(result);
    this.showExit(EXIT_SECONDS);
    // Only an ambush hides the enemy group; a result without eventInfo leaves it visible.
    this.grpMon.visible = this.grpMon.inLayout = eventInfo?.type !== MazeType.ambush;
    // In a goddess fight bossId is itself a monster id. Otherwise it is the id of a portMonster
    // row, whose boss is preferred and whose monster is used when boss is 0 or missing.
    const wave = eventInfo?.type === MazeType.goddess ? undefined : config.portMonster.get(bossId);
    const row = config.monster.get(
      eventInfo?.type === MazeType.goddess ? bossId : wave?.boss || wave?.monster,
    );
    if (row) {
      const combat = godMazeModel.getMonsterCombat(row.prop, godMazeModel.curFloor);
      // hpScale counts in parts of WHOLE: half of WHOLE gives a bar 157 wide and the text 50.0%.
      const left = hpScale / WHOLE;
      this.lblName.text = row.name;
      this.fntCombat.text = powerText(combat);
      this.imgBoss.source = ResNameUtil.getMonsterHead(row.res);
      this.imgHp.width = Math.floor(HP_BAR_WIDTH * left);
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
