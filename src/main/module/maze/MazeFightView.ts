/*
 * Opening wires the buttons, swaps in the maze's own handler for gathered things and subscribes to
 * the events of the model, the map and the battle. After that an event redraws the part it
 * concerns from what `mazeModel` holds, while portals and boxes are left to `MazeField`. The
 * replaced handler sits on the shared `gathering` object, so closing the view has to put it back.
 */
import { fill, lanTxt, observer } from '#pub';
import { battleAsks } from '#battle/asks';
import { FightDisplay } from '#battle/display/FightDisplay';
import { REPORT_ENTERED } from '#battle/FightModel';
import { gathering } from '#common/battle/GatherView';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { MAP_READY } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { LimitType } from '#core/mainScreen/limitedEntries';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { BonusData } from '#protocol/item';
import { HERO_MOVED } from '#scene/events';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import { MAZE_BOX_OPENED, MAZE_FIGHT_ENDS, MAZE_FLOOR_CHANGED, MAZE_SPEED_CHANGED } from './events.ts';
import { MazeBoxView } from './MazeBoxView.ts';
import { heroMoved, MazeField, unlocked } from './MazeField.ts';
import { mazeModel } from './MazeModel.ts';
import { hasPrivilege, MazeTQTipsView, publishWay } from './MazeNoteViews.ts';
import { MazeRewardView } from './MazeRewardView.ts';
import { MazeSpeedView } from './MazeSpeedView.ts';
import { GREAT_BOX } from './tables.ts';

/** The display of the maze: its floor, the compasses and other help. */
export class MazeFightView extends View('MazeFightSkin', FightDisplay) {
  private readonly field = new MazeField();
  /** The handler of gathered things that this view replaces while it is open. */
  private gatherer = gathering.reqCollected;

  override onOpen(): void {
    this.compassA.setData(mazeModel.compassA);
    this.compassB.setData(mazeModel.compassB);
    this.btnReward.clk(() => ui.popup(MazeRewardView), this);
    this.btnSpeed.clk(() => ui.popup(MazeSpeedView), this);
    this.btnClue.clk(publishWay, this);
    this.btnPrivilege.visible = hasPrivilege();
    this.btnPrivilege.clk(() => ui.popup(MazeTQTipsView), this);
    // Read anew at every opening, because the field's initial value dates from construction. It
    // must be taken before the next line overwrites it.
    this.gatherer = gathering.reqCollected;
    gathering.reqCollected = unlocked;
    observer.on(MAZE_FLOOR_CHANGED, this.showFloor, this);
    observer.on(MAP_READY, this.mapReady, this);
    observer.on(MAZE_SPEED_CHANGED, this.showSpeed, this);
    observer.on(HERO_MOVED, heroMoved, this);
    // These two belong together: without the second, the floor and the buttons would stay hidden
    // after a fight.
    observer.on(REPORT_ENTERED, () => this.showWays(false), this);
    observer.on(MAZE_FIGHT_ENDS, () => this.showWays(true), this);
    observer.on(MAZE_BOX_OPENED, this.boxOpened, this);
    // An `end` of 0 means that the maze isn't running, and then the label stays empty and no
    // countdown starts.
    const end = limitPlayModel.isRunning(LimitType.maze)
      ? limitPlayModel.getLimitByType(LimitType.maze)!.time
      : 0;
    this.lblTime.text = '';
    if (end) countDownTo(this.lblTime, end, lanTxt.k_208, () => (this.lblTime.text = ''));
    // The events tell only of later changes, so what the model holds already is drawn once here.
    this.showFloor();
    this.showSpeed();
  }
  override destroy(): void {
    this.field.clear();
    // Otherwise things gathered elsewhere would still end in `unlocked`.
    gathering.reqCollected = this.gatherer;
  }

  private mapReady(): void {
    mazeModel.applySpeed();
    this.field.show();
  }
  private showFloor(): void {
    this.lblFloor.textFlow = fill(lanTxt.mazeFloorName, mazeModel.floor);
    this.field.show();
  }
  /** Shows or hides the floor and the buttons. During the fight against a guard his hit points take their place. */
  private showWays(on: boolean): void {
    this.grpTools.visible = this.grpFloor.visible = on;
    if (on) battleAsks.closeBossBar();
  }
  private showSpeed(): void {
    const buff = mazeModel.getBuffInfo(mazeModel.speedBuffId);
    // An expired buff has no id, so the label goes empty; a `speedAdd` of 30 reads "+30%".
    this.lblSpeed.text = buff ? `+${buff.speedAdd}%` : '';
  }

  /** A great box shows what it has given; the others show it in their popup. */
  private boxOpened(bonus: readonly BonusData[], index: number): void {
    // The message names a box by its index on the floor, but the table is keyed by the id, hence
    // the detour over `boxes`.
    const row = config.mazeBox.get(mazeModel.boxes.find((box) => box.index === index)?.id);
    if (row?.type !== GREAT_BOX) return this.field.show();
    ui.popup(MazeBoxView, { params: [gridModel.getGridVo(row.itemId), bonus] });
  }
}
