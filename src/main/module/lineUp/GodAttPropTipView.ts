import { fill, lanTxt, observer } from '#pub';
import { PROPS_CHANGED } from '#core/events';
import { View } from '#core/views/View';
import { goddessModel } from '#module/goddess/GoddessModel';
import { TEAM_EVENTS } from './events.ts';

/** The attack of the team: the goddesses' own attack, and their shares of the hero's. */
export function teamAttack(): { own: number; inherited: number; total: number } {
  let [own, inherited] = [0, 0];
  for (const row of goddessModel.actGodDess) {
    const record = goddessModel.getGoddessByID(row.id)!;
    if (!record.isPlayer) continue;
    own += Number(record.info?.godAtt ?? 0);
    inherited += goddessModel.getInheritedAttack(row);
  }
  return { own, inherited, total: own + inherited };
}

/** The tip that explains the attack of the team. */
export class GodAttPropTipView extends View('GodAttPropTipSkin') {
  override onOpen(): void {
    for (const event of [...TEAM_EVENTS, PROPS_CHANGED]) observer.on(event, this.draw, this);
    this.draw();
  }
  private draw(): void {
    const { own, inherited, total } = teamAttack();
    this.txtAllAtt.text = total;
    this.txtDetail.textFlow = fill(lanTxt.lineUpAttack, own, inherited);
  }
}
