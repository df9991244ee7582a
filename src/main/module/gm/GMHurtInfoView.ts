/*
 * Turns hit events into text lines, shows them in a list and can save them as a file. The lines
 * sit in a module-level array that outlives the view, so reopening it shows earlier hits until
 * they are cleared.
 */
import { observer } from '#pub';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { GM_HIT } from '#battle/events';
import type { Role } from '#scene/unit/Role';
import { saveText } from './saveText.ts';

const MOST = 2000;
const hits: string[] = [];
const nameOf = ({ roleInfo }: Role): string => roleInfo.name || String(roleInfo.basicInfo.onlyId);

/** Lists every hit that the player's own units deal or take while this view is open. */
export class GMHurtInfoView extends View('GMHurtInfoSkin') {
  override onOpen(): void {
    observer.on(GM_HIT, this.struck, this);
    this.btnSave.clk(() => saveText(`伤害信息-${Date.now()}.txt`, hits.join('\n')), this);
    this.btnClear.clk(() => {
      hits.length = 0;
      this.show();
    }, this);
    this.show();
  }
  private struck(
    attacker: Role,
    target: Role,
    action: { readonly skillId?: number },
    change: number,
    hurt: number,
  ): void {
    hits.push(`${nameOf(attacker)} → ${nameOf(target)} 技能${action.skillId ?? 0} 血量${change} 伤害${hurt}`);
    // The 2001st line pushes out the oldest one, which keeps the array at 2000.
    if (hits.length > MOST) hits.shift();
    this.show();
  }
  private show(): void {
    // The list gets a copy, because `hits` itself is changed in place by later events.
    this.list.setDataArr([...hits]);
    if (hits.length) this.list.scrollToIndex(hits.length - 1);
  }
}

export class GMHurtInfoRender extends Row('GMHurtInfoRenderSkin')<string> {
  protected override dataChanged(): void {
    this.txtHurt.text = this.data;
  }
}
