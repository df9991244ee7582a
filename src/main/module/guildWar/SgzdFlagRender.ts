import { fill, lanTxt, request } from '#pub';
import type { WarFlag } from '#protocol/guildWar';
import { config } from '#core/tables/config';
import { Surprise } from '#core/util/Surprise';
import { Row } from '#core/views/Row';
import { sgzdModel } from './SgzdModel.ts';
import { FLAG_SCORES } from './tables.ts';

/** Icons by the flag's type. */
const ICONS: Readonly<Record<number, string>> = {
  1: 'zlxq_icn_ss_png',
  2: 'zlxq_icn_css_png',
  3: 'zlxq_icn_cs_png',
};

/** A flag that the player's guild owns, with the scores that it earns. Officers may give it up. */
export class SgzdFlagRender extends Row('SgzdFlagRenderSkin')<WarFlag> {
  /** When a flag is given up, the next one moves up. A second tap on the button mustn't give up that one, too. */
  private readonly next = new Surprise();

  override onToStage(): void {
    this.btncancel.clk(this.giveUp, this);
  }
  private giveUp(): void {
    if (!this.next.isFresh) request(4770).c_4769(this.data.tempId);
  }

  protected override dataChanged(): void {
    const { btncancel } = this;
    this.next.shows(this.data.tempId);
    const row = config.jehadZq.get(this.data.monsterId);
    btncancel.visible = btncancel.showEffect = !!row && sgzdModel.sceneModel.isOfficer();
    if (!row) return;
    const gain = config.jehadPd.get(FLAG_SCORES[row.type]!);
    this.imgType.source = ICONS[row.type] ?? null;
    this.txtName.text = config.monster?.get(row.monsterId)?.name ?? '';
    this.txtFamily.textFlow = fill(lanTxt.k_1632, gain?.time, gain?.allBonus);
    this.txtCancel.textFlow = fill(lanTxt.k_1692, gain?.time, gain?.oneBonus);
  }
}
