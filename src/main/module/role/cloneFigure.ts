import type { Container } from '#engine';
import { userModel } from '#core/player/UserModel';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import { roleModel } from './RoleModel.ts';

/** The clone as its level has it. The screen takes it away again with `uiAvatarMgr.rmv`. */
export function showCloneFigure(box: Container, type: number, scale: number): void {
  uiAvatarMgr.show({ bodyUrl: roleModel.rowOf(type)?.res }, box, false, userModel.sex, scale);
}
