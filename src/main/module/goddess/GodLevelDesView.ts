import { PropUtil } from '#core/player/PropUtil';
import { View } from '#core/views/View';
import { goddessAsks } from './goddessAsks.ts';

/**
 * By how much a goddess's jewelry raises the attributes of her level:
 * `ui.popup(GodLevelDesView, { params: [goddessId] })`.
 */
export class GodLevelDesView extends View('GodLevelDesSkin') {
  override onOpen(goddessId = 0): void {
    const props = PropUtil.getPropVos(goddessAsks.levelBoosts(goddessId), undefined, { isPercent: true });
    this.list_props.setDataArr(props);
    this.group_none.visible = !props.length;
  }
}
