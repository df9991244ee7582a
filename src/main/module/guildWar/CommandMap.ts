import type { PartsOf, TouchEvent } from '#engine';
import { FunctionVO, lanTxt, netSender, observer } from '#pub';
import { ui } from '#core/views/UIMgr';
import { GUILD_BADGE_CHANGED } from '#module/guild/events';
import { GROUND_TAPPED } from '#scene/events';
import { map, myPlayer } from '#scene/world';
import { FLAGS_CHANGED, WAR_STAGE_CHANGED } from './events.ts';
import { SgzdMarkItem, WarMark } from './SgzdMarkItem.ts';
import { SgzdMiniMap } from './SgzdMiniMap.ts';
import { sgzdModel } from './SgzdModel.ts';
import { WarStage } from './tables.ts';

const MAP = { width: 282, height: 202 };
const Mode = { none: -1, move: 0, command: 1 } as const;

const { sceneModel } = sgzdModel;

/**
 * The small map of the war. A tap on it leads the hero there. In the command mode, which only officers have, a tap on a
 * flag orders the guild to go there.
 */
export class CommandMap {
  readonly marks: SgzdMiniMap;
  private mode: number = Mode.none;

  constructor(private readonly display: PartsOf<'SgzdFightSkin'>) {
    this.marks = new SgzdMiniMap(MAP.width, MAP.height, display.mapGrp, display.mapEff);
  }

  open(): void {
    const { display } = this;
    display.btnCap.clk(() => this.setMode(this.mode === Mode.command ? Mode.move : Mode.command), display);
    display.mapGrp.clk((event: TouchEvent) => this.tapped(event), display);
    // `GUILD_BADGE_CHANGED` also means that the player has another post, and perhaps may no longer command.
    for (const event of [WAR_STAGE_CHANGED, FLAGS_CHANGED, GUILD_BADGE_CHANGED])
      observer.on(event, () => this.update(), display);
    observer.on(GROUND_TAPPED, () => this.heroStopped(), display);
  }
  close(): void {
    this.mode = Mode.none;
    this.marks.destroy();
  }

  /** The display may open before the map of the war is there. */
  showMap(): void {
    this.display.imgMap.source = map.data.curMapVO?.overview ?? null;
    this.marks.addMine();
    this.update();
  }

  private update(): void {
    const { marks, display } = this;
    const { status, flagsInfos } = sceneModel;
    const hasFlags = status > WarStage.statue;
    if (status === WarStage.statue) marks.addStatue();
    else marks.remove(WarMark.statue);
    marks.addFlags(hasFlags ? flagsInfos : null);
    display.btnCap.visible = hasFlags && sceneModel.isOfficer();
    if (!display.btnCap.visible || this.mode === Mode.none) this.setMode(Mode.move);
    marks.setFlagTouchEnable(this.mode);
  }

  private setMode(mode: number): void {
    if (mode === this.mode) return;
    if (mode === Mode.command && !sceneModel.isOfficer()) return ui.showMsg(lanTxt.k_1789);
    this.mode = mode;
    this.display.btnCap.icon = mode === Mode.command ? 'zlxq_icn_zhms_png' : 'zlxq_icn_zhms_1_png';
    this.marks.setFlagTouchEnable(mode);
    this.marks.playCommand(mode);
  }

  private tapped({ target, stageX, stageY }: TouchEvent): void {
    if (this.mode === Mode.command) {
      const flag = target instanceof SgzdMarkItem && target.name === SgzdMarkItem.FLAG_NAME ? target : null;
      if (flag?.record?.onlyId) netSender.c_4771(flag.record.onlyId);
      return;
    }
    if (!myPlayer || myPlayer.isDead) return;
    const goal = this.marks.mapPointOf(this.display.mapGrp.globalToLocal(stageX, stageY));
    this.marks.updateMineEnd(goal);
    map.touch.touchUnitId = 0;
    map.touch.resetOpTime();
    map.touch.moveRole(goal, false, false, new FunctionVO(this.heroStopped, this));
  }
  /** Removes the mark of the hero's goal. */
  heroStopped(): void {
    this.marks.remove(WarMark.goal);
  }
}
