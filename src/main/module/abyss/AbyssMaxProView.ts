import { type DisplayObject, Ev, type Label, type Stage, type TouchEvent } from '#engine';
import { fill, lanTxt, loopMgr } from '#pub';
import type { PropVo } from '#core/player/PropUtil';
import { View } from '#core/views/View';
import { entryRow, valueOf } from './entries.ts';
import { entryVo, propVoOf, showSkillTip } from './entryTexts.ts';
import type { AbyssEntry } from './records.ts';

const X = 55;

/** Floats over a page and tells how high an attribute can be washed, until the next tap. */
export class AbyssMaxProView extends View('AbyssMaxProSkin') {
  private desk: Stage | null = null;

  setData({ key, name }: PropVo, most: number): void {
    const plainName = name.replaceAll(/\s/g, '');
    this.lblName.textFlow = fill(lanTxt.k_211, plainName);
    this.lblPro.text = `${plainName} +${propVoOf(key, most)?.valueStr ?? most}  MAX`;
    this.hide();
    this.visible = true;
    loopMgr.doNextFrame(this.awaitTap, this);
  }

  private awaitTap(): void {
    this.desk = this.stage;
    this.desk?.on(Ev.TAP, this.hide, this);
  }
  private hide(): void {
    this.visible = false;
    this.desk?.off(Ev.TAP, this.hide, this);
    this.desk = null;
  }
  override destroy(): void {
    this.hide();
  }
}

/**
 * A tap on an entry: a skill opens its tip, an attribute the floating tip of the page that the label lies in, `below`
 * pixels under the finger.
 */
export function explainEntry(entry: AbyssEntry, label: Label, tap: TouchEvent, below: number): void {
  const row = entryRow(entry);
  if (!row) return;
  if (entry.skillId) return showSkillTip(entry.skillId, valueOf(entry), row.toplimit);
  const [tip, vo] = [tipAround(label), entryVo(entry)];
  if (!tip?.parent || !vo) return;
  tip.setData(vo, row.toplimit);
  tip.x = X;
  tip.y = tip.parent.globalToLocal(tap.stageX, tap.stageY).y + below;
}

function tipAround({ parent }: DisplayObject): AbyssMaxProView | undefined {
  if (!parent) return undefined;
  return 'tipView' in parent && parent.tipView instanceof AbyssMaxProView
    ? parent.tipView
    : tipAround(parent);
}
