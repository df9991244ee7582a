/*
 * Draws one role's face with its frame, lock and red dot. The row's data is just the type, and the
 * rest is read from the models again whenever marks or the hero's looks change. While `playUnlock`
 * runs, its flag overrules the clone's level, so such a redraw can't remove the lock too early.
 */
import { loopMgr, MovieClip, observer } from '#pub';
import { CLONE_MARKS_CHANGED } from '#common/events';
import { Row } from '#core/views/Row';
import { dressupModel } from '#module/dress/DressupModel';
import { DRESS_UP_CHANGED } from '#module/dress/events';
import { WEAR_MARKS_CHANGED } from './events.ts';
import { HERO, roleModel } from './RoleModel.ts';

const UNLOCK_MS = 1150;

/** The face of the hero or of a clone in the list of roles. */
export class RoleFaceRender extends Row('RoleFaceRenderSkin')<number> {
  /**
   * True from `playUnlock` until `unlocked`, or until the row is destroyed.
   */
  private isUnlocking = false;

  override onToStage(): void {
    for (const event of [WEAR_MARKS_CHANGED, CLONE_MARKS_CHANGED, DRESS_UP_CHANGED])
      observer.on(event, this.dataChanged, this);
  }
  override destroy(): void {
    this.isUnlocking = false;
  }

  protected override dataChanged(): void {
    const { data: type, faceView, imgClone } = this;
    const isClone = type !== HERO;
    faceView.visible = !isClone;
    imgClone.visible = isClone;
    if (isClone) imgClone.source = `jsfs_icn_${type}_png`;
    else faceView.setHeadInfo(dressupModel.head, dressupModel.headFrame);
    this.imgType.source = isClone ? 'jsfs_icon_fxtxk_png' : 'jsfs_icon_txk_png';
    this.boxLock.visible = this.isUnlocking || (isClone && !roleModel.clones.levelOf(type));
    // The hero gets no dot here, even when better equipment waits for him.
    this.imgRed.visible = isClone && isMarked(type);
  }

  /** Opens the lock of a clone that was just won. */
  playUnlock(): void {
    this.isUnlocking = this.boxLock.visible = true;
    MovieClip.playViewMc({ contianer: this, playTp: 'port_suo' });
    loopMgr.once(this.unlocked, this, UNLOCK_MS);
  }
  private unlocked(): void {
    this.isUnlocking = this.boxLock.visible = false;
  }
}

/**
 * One reason is enough: growth, equipment to wear, equipment to forge, or the skill.
 */
const isMarked = (type: number): boolean =>
  roleModel.getCloneUpRedByType(type) ||
  roleModel.getWearEquipRedByType(type) ||
  roleModel.getCloneComposeRedByType(type) ||
  roleModel.getCloneSkillRedByType(type);
