/*
 * Shows the attributes of the old and the new level side by side while the popup unfolds and its
 * parts fade in.
 */
import { Tween } from '#engine';
import { lanTxt, loopMgr, MovieClip } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { View } from '#core/views/View';
import { propsOfLevel } from './SkillRecycleModel.ts';

const SHINE = { url: 'xsjq_reminder', pos: { x: 320, y: 120 } };
/** Times of the entrance in milliseconds. */
const Entrance = { unfold: 150, shine: 180, fade: 300 } as const;

/** Celebrates a new recycle level. */
export class RecycleSucView extends View('RecycleSucSkin') {
  override onOpen(oldLevel: number, newLevel: number): void {
    const { bgGrp, imgClose, lvlGrp } = this;
    this.proList.setDataArr(PropUtil.getPropVos(propsOfLevel(oldLevel), propsOfLevel(newLevel)));
    this.txtOldLvl.text = oldLevel + lanTxt.k_698;
    this.txtNewLvl.text = newLevel + lanTxt.k_698;
    // Tweens left from an earlier showing would keep writing to these parts, so they go before the
    // start values are set.
    for (const part of [bgGrp, imgClose, lvlGrp]) Tween.removeTweens(part);
    bgGrp.scaleY = imgClose.alpha = lvlGrp.alpha = 0;
    Tween.get(bgGrp).to({ scaleY: 1 }, Entrance.unfold, 'sineIn');
    Tween.get(imgClose).to({ alpha: 1 }, Entrance.fade);
    Tween.get(lvlGrp).to({ alpha: 1 }, Entrance.fade);
    // The shine starts at 180 ms, just after the background has finished unfolding at 150 ms.
    loopMgr.once(() => MovieClip.addDisplayMc(this.mcGrp, SHINE, true), this, Entrance.shine);
  }
}
