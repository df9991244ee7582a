import { Container, Img } from '#engine';
import { FunctionVO, lanTxt, netSender, observer, request } from '#pub';
import type { MazeBoxInfo, MazeDoorInfo } from '#protocol/maze';
import { runningPlay } from '#battle/play/runningPlay';
import { GatherView, IDLE, UNIT_STATE } from '#common/battle/GatherView';
import { gridModel } from '#core/items/GridModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { DoorEff } from '#scene/map/DoorEff';
import { DirUtil, type Spot } from '#scene/move/DirUtil';
import { map, myPlayer } from '#scene/world';
import { MazeBoxView } from './MazeBoxView.ts';
import { mazeModel } from './MazeModel.ts';
import { BoxState, DoorState, GREAT_BOX } from './tables.ts';

const PORTAL = 'us_top';
/** The hero stops this many pixels below the target. */
const BEFORE = 50;
const NEAR = 90;
const UNLOCKING_MS = 2000;
/** Pixels that the hero may move before he stops unlocking a box. */
const STEP = 20;
const BOX = { width: 84, height: 80 };

const nameOf = ({ idx, state }: MazeDoorInfo): string => {
  const { mazeWest, mazeEast, mazeNorth, mazeOn, mazeBack, mazeGuarded, mazeOpen } = lanTxt;
  const known: Readonly<Record<number, string>> = {
    [DoorState.on]: mazeOn,
    [DoorState.back]: mazeBack,
    [DoorState.guarded]: mazeGuarded,
    [DoorState.open]: mazeOpen,
  };
  return known[state] ?? [mazeWest, mazeEast, mazeNorth][idx] ?? '';
};

/** Leads the hero to a spot; `arrived` runs at once if he is near it. */
function goTo({ x, y }: Spot, arrived: () => void): void {
  if (!myPlayer) return;
  map.touch.resetOpTime();
  if (DirUtil.getDistance(myPlayer, { x, y }) <= NEAR) arrived();
  else myPlayer.search({ x, y: y + BEFORE }, new FunctionVO(arrived, null), true);
}

/** The portals and boxes of the present floor, on the map. */
export class MazeField {
  private parts: { display: Container; destroy?: () => void }[] = [];

  show(): void {
    this.clear();
    for (const door of mazeModel.doors) this.addDoor(door);
    for (const box of mazeModel.boxes) this.addBox(box);
  }
  clear(): void {
    for (const { display, destroy } of this.parts) {
      destroy?.();
      display.removeSelf();
    }
    this.parts = [];
  }

  private addDoor(info: MazeDoorInfo): void {
    const { x, y, idx } = info;
    const door = map.scene.downEffScene.addChild(
      new DoorEff({ pos: { x, y }, idx, eff: PORTAL, name: nameOf(info) }),
    );
    // Only a tap leads through a portal; walking past it doesn't.
    door.clk(() => goTo(info, () => void request(7702).c_7704(idx)), this);
    this.parts.push({ display: door, destroy: () => door.destroy() });
  }

  private addBox(info: MazeBoxInfo): void {
    const row = config.mazeBox.get(info.id);
    if (!row) return;
    const holder = map.scene.downEffScene.addChild(new Container());
    const isOpen = row.type === GREAT_BOX ? info.state === BoxState.opened : info.pickNum > 0;
    const picture = holder.addChild(new Img(`hxmz_icn_bx_${row.type}_${isOpen ? 2 : 1}_png`));
    Object.assign(picture, BOX, { x: -BOX.width / 2, y: -BOX.height });
    Object.assign(holder, { x: info.x, y: info.y, touchEnabled: true, touchChildren: false });
    holder.hitArea = { x: -BOX.width / 2, y: -BOX.height, ...BOX };
    holder.clk(() => goTo(info, () => openBox(info.index)), this);
    this.parts.push({ display: holder });
  }
}

/** Where the hero stands while he unlocks a box. */
let unlocksAt: Spot | null = null;

/** Shows what lies in a box. A great box whose guard is beaten has to be unlocked first, which takes a while. */
export function openBox(index: number): void {
  const box = mazeModel.boxes.find((one) => one.index === index);
  const row = config.mazeBox.get(box?.id);
  if (!box || !row) return;
  if (row.type === GREAT_BOX && box.state === BoxState.ready) {
    unlocksAt = myPlayer && { x: myPlayer.x, y: myPlayer.y };
    runningPlay.show(GatherView, { params: [index, svrTmModel.serverTime + UNLOCKING_MS, false] });
  } else ui.popup(MazeBoxView, { params: [gridModel.getGridVo(row.itemId)] });
}
export const unlocked = (index: number | string): void => netSender.c_7705(Number(index));

/** Ends the unlocking of a box that the hero walks away from. */
export function heroMoved(): void {
  if (!unlocksAt || !myPlayer || DirUtil.getDistance(myPlayer, unlocksAt) <= STEP) return;
  unlocksAt = null;
  observer.post(UNIT_STATE, userModel.playerid, IDLE);
}
