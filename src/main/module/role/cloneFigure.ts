import type { Container } from '#engine';
import { userModel } from '#core/player/UserModel';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import { roleModel } from './RoleModel.ts';

/** Shows the clone's figure at its present level. The screen removes it with `uiAvatarMgr.rmv`. */
export function showCloneFigure(box: Container, type: number, scale: number): void {
  uiAvatarMgr.show({ bodyUrl: roleModel.clones.rowOf(type)?.res }, box, false, userModel.sex, scale);
}
