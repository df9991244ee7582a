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

/** The row of `goddessTxt` with the spring's story. */
const STORY = 600;
const DROP_COUNT = 30;
/** Where the drops start, relative to the text, and where on the line-up button they end. */
const DROPS_START = { x: 210, y: -150 };
const DROPS_END = 80;
/** The path to the button on the map page. */
const LINE_UP_BUTTON = 'GodMazeMainView:stackView:0:btnTeam';

/** A spring that heals the team. */
export class GodMazeSpringWaterView extends View('GodMazeSpringWaterSkin') {
  override onOpen(event?: GodMazeEvent): void {
    const [least = 0, most = least] = numbersOf(MazeCommon.spring).map((value) => Math.floor(value / 100));
    this.LblMsg.textFlow = markup(config.goddessTxt.get(STORY)?.desc);
    this.LblMsg0.textFlow = fill(lanTxt.k_2705, least, most);
    this.btnCancel.clk(() => this.close(), this);
    observer.on(GOD_MAZE_HEALED, this.healed, this);
    if (!event) return;
    const { eventId } = event;
    this.btnSure.clk(() => request(11023).c_11035(eventId), this);
    // The message about the healing may have been lost with the connection.
    observer.on(GOD_MAZE_CHANGED, () => godMazeModel.isDone(eventId) && this.close(), this);
  }

  private healed(percent: number): void {
    ui.showMsg(lanTxt.k_2716, [percent]);
    const team = FindUIPathUtil.getDisplayObjectByPath(LINE_UP_BUTTON);
    if (team) {
      const layer = ui.tipLayer;
      const from = this.LblMsg0.localToGlobal(DROPS_START.x, DROPS_START.y);
      const to = team.localToGlobal(DROPS_END, DROPS_END);
      const within = ({ x, y }: typeof from) => layer.globalToLocal(x, y);
      FlyEffect.play({ url: 'expdian_png', layer }, within(from), within(to), DROP_COUNT);
    }
    this.close();
  }
}
