import { loopMgr } from '#pub';
import { View } from '#core/views/View';
import { BaseScene } from '#scene/map/BaseScene';
import { map } from '#scene/world';

const TILE = 429;
/** Above the ground, below all units. */
const DEPTH = 1;

/** The wall behind the fights. It scrolls down, as if the players rode up on a lift. */
export class TowerSceneView extends View('TowerSceneSkin') {
  private static instance: TowerSceneView | undefined;
  private readonly layer = new BaseScene();

  static open(): void {
    (this.instance ??= new TowerSceneView()).show();
  }
  static close(): void {
    this.instance?.hide();
  }

  show(): void {
    this.layer.addChild(this);
    map.scene.addChildAt(this.layer, DEPTH);
    loopMgr.frameLoop(this.scroll, this);
  }
  private scroll(): void {
    const { grp_win } = this;
    if (grp_win.y >= 0) grp_win.y = -TILE;
    grp_win.y++;
  }
  hide(): void {
    loopMgr.clear(this.scroll, this);
    this.layer.removeSelf();
    this.removeSelf();
  }
}
