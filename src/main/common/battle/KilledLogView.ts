import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { serverNameOf } from '#core/player/serverNames';
import { killLog, killShares } from './killLog.ts';

export interface KillerRow {
  /** The player's server. Only set in plays across servers. */
  readonly svrQf?: string;
  readonly killName: string;
  readonly per: number;
  readonly isKilled: boolean;
}

/** The least number of digits in a player's id. Shorter ids are those of monsters, which belong to no server. */
const PLAYER_DIGITS = 16;

export class KilledLogRender extends Row('KilledLogRenderSkin')<KillerRow> {
  protected override dataChanged(): void {
    const { data, txt_qu, txtName, txtPer, txtKilled, imgDi } = this;
    if (!data) return;
    imgDi.source = 'ph_pm_sh_png';
    // Shows only the server's number, which follows its name.
    txt_qu.text = data.svrQf?.split(' ').at(-1);
    txtName.text = data.killName;
    txtPer.text = `${data.per}%`;
    txtKilled.visible = data.isKilled;
  }
}

/** Who has killed the hero, with their shares of the damage. Part of the dialogs that tell him so. */
export class KilledLogView extends View('KilledLogSkin') {
  override onOpen(): void {
    this.updateLogs();
  }

  updateLogs(): void {
    const details = killLog.details() ?? [];
    const shares = killShares(details.map(({ hurt }) => hurt));
    const crosses = killLog.isCrossPlay();
    this.lstLog.setDataArr(
      details.map(({ id, name, kill }, i): KillerRow => ({
        svrQf: crosses && String(id).length >= PLAYER_DIGITS ? serverNameOf(id) : undefined,
        killName: name,
        per: shares[i]!,
        isKilled: kill === 1,
      })),
    );
  }
}
