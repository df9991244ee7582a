import { ColorUtil, observer } from '#pub';
import { Row } from '#core/views/Row';
import { mainAsks } from '#core/mainScreen/asks';
import { EQUIP_CHANGED } from '#core/events';
import { CLONE_CHANCES, cloneModel } from './CloneModel.ts';
import { HERO, roleModel } from './RoleModel.ts';

/** Clones have faces of their own, behind those that players can choose. */
const FACES = 20;

/** The character or a clone, by its type. */
export class RoleFaceRender extends Row('RoleFaceRenderSkin')<number> {
  override onToStage(): void {
    for (const event of [EQUIP_CHANGED, ...CLONE_CHANCES]) observer.on(event, this.dataChanged, this);
  }

  protected override dataChanged(): void {
    const { data: type, faceView, boxLock, imgRed } = this;
    const isWon = type === HERO || !!cloneModel.getCloneInfoByType(type);
    faceView.setHeadInfo(type ? FACES + type : mainAsks.head(), 0);
    faceView.filters = isWon ? null : ColorUtil.FILTER_GRAY;
    boxLock.visible = !isWon;
    imgRed.visible = cloneModel.getCloneUpRedByType(type) || roleModel.getWearEquipRedByType(type);
  }
}
