/*
 * Prepares a biography scene before the fight. The row passed on opening decides the bosses, the
 * description and the pass mark, while the chosen assists are kept in `zjfbModel` and so outlast
 * the popup. A tap on a listed assist opens `ZjFbSelectInfoView`, which changes the model; the
 * model posts `ASSISTS_CHOSEN`, and the lists are filled again from it.
 */
import { markup, observer, request } from '#pub';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { CollectRankView } from './CollectRankView.ts';
import { ASSISTS_CHOSEN, CHRONICLE_CHANGED } from './events.ts';
import { ASSISTS, type BiographyAssistRow, type BiographyRow } from './tables.ts';
import { ZjFbMethodView } from './ZjFbMethodView.ts';
import { zjfbModel } from './ZjFbModel.ts';
import { ZjFbSelectInfoView } from './ZjFbSelectInfoView.ts';

/** Popup before a biography scene. It shows the bosses, and the player chooses assists. */
export class ZjFbSceneEnterView extends View('ZjFbSceneEnterSkin') {
  private biography: BiographyRow | undefined;

  override onOpen(row?: BiographyRow): void {
    this.biography = row;
    this.txtInfo.textFlow = markup(config.portGroup.get(row?.portGroupId)?.desc);
    this.lstMons.setDataArr(zjfbModel.bossesOf(row).map((cfgId) => ({ cfgId, onlyId: 0 })));
    this.btnEnter.clk(this.enter, this);
    this.btnMethod.clk(() => row && ui.popup(ZjFbMethodView, { params: [row] }), this);
    this.btnRank.clk(() => row && ui.popup(CollectRankView, { params: [row], skin: 'ZjFbRankSkin' }), this);
    observer.on(ASSISTS_CHOSEN, this.showAssists, this);
    observer.on(CHRONICLE_CHANGED, this.showPass, this, true);
    this.showAssists();
  }

  private showAssists(): void {
    const chosen = zjfbModel.assistIds ?? [];
    this.lstAssist.setDataArr(config.biographyAssist?.list);
    // Pads the choice with zeros to `ASSISTS` places, so that empty places get a cell too: [4, 2]
    // becomes [4, 2, 0].
    this.lstChosen.setDataArr(Array.from({ length: ASSISTS }, (_, i) => chosen[i] ?? 0));
  }
  private showPass(): void {
    this.imgPass.visible = !!this.biography && zjfbModel.hasPass(this.biography.id);
  }
  private enter(): void {
    // Without a row there is no scene to ask for. Going in without assists is possible and sends
    // an empty array.
    if (this.biography) request(5213).c_5211(this.biography.id, zjfbModel.assistIds ?? []);
  }
}

/** An assist that can be chosen. A tap opens its description. */
export class ZjfbChoiceRender extends Row('ZjfbChoiceRenderSkin')<BiographyAssistRow> {
  override onToStage(): void {
    // `ASSISTS` is passed as the capacity: once three are chosen, `addAssist` replaces one instead
    // of adding a fourth.
    this.clk(() => ui.popup(ZjFbSelectInfoView, { params: [this.data.id, true, ASSISTS] }), this);
  }
  protected override dataChanged(): void {
    this.img_icon.source = `${this.data.icon}_png`;
    this.imgselect.visible = !!zjfbModel.assistIds?.includes(this.data.id);
  }
}

/** A place for a chosen assist. With an id of 0 it is empty. */
export class zjFbAssitSkillGridRender extends Row('zjFbAssitSkillGridRenderSkin')<number> {
  protected override dataChanged(): void {
    // An id without a row gives no icon, and the `null` below then clears the picture.
    const icon = config.biographyAssist.get(this.data)?.icon;
    this.imgSkill.source = icon ? `${icon}_png` : null;
  }
}
