import { Tween } from '#engine';
import { loopMgr, MovieClip, observer } from '#pub';
import { MAP_READY } from '#core/events';
import { topBarGrowth } from '#core/mainScreen/topBar';
import { classNamed } from '#core/views/classes';
import { ui } from '#core/views/UIMgr';
import { ShakeMgr } from '#scene/effect/shake/ShakeMgr';
import type { Spot } from '#scene/move/DirUtil';
import { MoveUtil } from '#scene/move/MoveUtil';
import type { Role } from '#scene/unit/Role';
import { map, myPlayer } from '#scene/world';
import { FindNpcTask, TALK_DISTANCE } from './FindNpcTask.ts';
import { MapMark } from './MapMark.ts';

/** The place of the arrow, from the statue's foot. */
const MARK = { x: 5, y: -350 } as const;
const SPARKS: readonly Spot[] = [
  { x: 0, y: -270 },
  { x: -80, y: -200 },
  { x: 80, y: -200 },
];
const SPARK_GAP = { least: 400, more: 200 } as const;
const STRONG_SHAKE = 2;

const from = (foot: Spot, { x, y }: Spot): Spot => ({ x: foot.x + x, y: foot.y + y });

/** The hero purifies the statue of a goddess, which fades away. */
export class GodStatueTask extends FindNpcTask {
  private isPurifying = false;
  private readonly mark = new MapMark('shenxiangtixing_eff');

  override awake(): void {
    super.awake();
    observer.on(MAP_READY, this.placeMark, this, true);
  }
  private placeMark(): void {
    const { npc } = this;
    if (!npc || !myPlayer) return;
    // Once the hero has reached the statue, the arrow is just below the top bar.
    const { x, y } = from(npc, MARK);
    this.mark.show(map.scene.upEffScene, { x, y: y + topBarGrowth() });
  }

  override findNPC(): void {
    // A statue that is gone can't be walked to.
    if (this.npc) super.findNPC();
    else this.toEnd();
  }
  protected override getFindNpcPos(npc: Role): Spot {
    return MoveUtil.getTargetAroundPoint(myPlayer!, npc, TALK_DISTANCE) ?? npc;
  }

  protected toEnd(): void {
    if (this.isPurifying) return;
    this.isPurifying = true;
    const { npc } = this;
    if (!npc) return this.complete();
    for (const offset of SPARKS) this.spark(from(npc, offset));
    const ring = ui.popup('GodStatueView', { closeOnClick: false, bgAlpha: 0 });
    this.afterClose(ring, this.handleComplet);
    const { TotalShowTime } = classNamed('GodStatueView');
    npc.avatar.alpha = 1;
    Tween.get(npc.avatar).to({ alpha: 0 }, TotalShowTime);
    loopMgr.once(this.complete, this, TotalShowTime);
  }
  private spark(point: Spot): void {
    MovieClip.get().playAndAdd('xsjq_jinghua', 1, null, map.scene.upEffScene, point);
    loopMgr.once(this.spark, this, SPARK_GAP.least + SPARK_GAP.more * Math.random(), false, point);
  }

  private complete(): void {
    this.endFade();
    map.units.notCreateNpc(this.target);
    this.npc?.destroy();
    this.report();
  }
  /** The figure returns to the pool, so it must be opaque again for the next unit. */
  private endFade(): void {
    const { npc } = this;
    if (npc && this.isPurifying) {
      Tween.removeTweens(npc.avatar);
      npc.avatar.alpha = 1;
    }
    this.isPurifying = false;
  }
  protected toComplete(): void {
    ShakeMgr.shakeScene(STRONG_SHAKE);
  }

  override sleep(): void {
    super.sleep();
    this.endFade();
    this.mark.remove();
  }
}
