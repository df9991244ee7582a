import { fill, lanTxt, markup, observer, request } from '#pub';
import type { GodMazeEvent } from '#protocol/godMaze';
import { FlyEffect } from '#core/effect/FlyEffect';
import { config } from '#core/tables/config';
import { FindUIPathUtil } from '#core/views/FindUIPathUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GOD_MAZE_CHANGED, GOD_MAZE_HEALED } from './events.ts';
import { godMazeModel } from './GodMazeModel.ts';
import { numbersOf } from './mazeProps.ts';
import { MazeCommon } from './tables.ts';

const STORY = 600;
const DROPS = 30;
const FROM = { x: 210, y: -150 };
const INTO = 80;
/** On the map, which is the page that the hall shows. */
const LINE_UP_BUTTON = 'GodMazeMainView:stackView:0:btnTeam';

/** A spring that heals the team. */
export class GodMazeSpringWaterView extends View('GodMazeSpringWaterSkin') {
  override onOpen(event?: GodMazeEvent): void {
    const [least, most] = numbersOf(MazeCommon.spring).map((value) => Math.floor(value / 100));
    this.LblMsg.textFlow = markup(config.goddessTxt.get(STORY)?.desc);
    this.LblMsg0.textFlow = fill(lanTxt.k_2705, least, most);
    this.btnCancel.clk(() => this.close(), this);
    observer.on(GOD_MAZE_HEALED, this.healed, this);
    if (!event) return;
    const { eventId } = event;
    this.btnSure.clk(() => request(11023).c_11035(eventId), this);
    // The news of the healing may have been lost with the connection.
    observer.on(GOD_MAZE_CHANGED, () => godMazeModel.isDone(eventId) && this.close(), this);
  }

  private healed(percent: number): void {
    ui.showMsg(lanTxt.k_2716, [percent]);
    const team = FindUIPathUtil.getDisplayObjectByPath(LINE_UP_BUTTON);
    if (team) {
      const layer = ui.tipLayer;
      const from = this.LblMsg0.localToGlobal(FROM.x, FROM.y);
      const to = team.localToGlobal(INTO, INTO);
      const within = ({ x, y }: typeof from) => layer.globalToLocal(x, y);
      FlyEffect.play({ url: 'expdian_png', layer }, within(from), within(to), DROPS);
    }
    this.close();
  }
}
