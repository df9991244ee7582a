/*
 * Lists recommended line-ups with their effects and lets the player make one of them the team. A
 * row derives what it shows from the three ids in its table row and from the goddess and line-up
 * models, and the popup redraws on the events in TEAM_EVENTS so that the marks follow the team.
 * Sending one out closes the popup and asks for the whole team at once.
 */
import { ColorUtil, fill, lanTxt, observer } from '#pub';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { goddessModel } from '#module/goddess/GoddessModel';
import { TEAM_EVENTS } from './events.ts';
import { godZhenRongModel, type RecommendedRow } from './GodZhenRongModel.ts';
import { inCombat, inReplay, isRefused } from './refusals.ts';

/**
 * Gives undefined when the ids have no common type, since type 0 has no skill; each caller puts
 * its own text there.
 */
const describe = (ids: readonly number[]) =>
  godZhenRongModel.getZhenRongDes(godZhenRongModel.getZhenRongType(ids));
/**
 * Removes each heading in 【】 with the line breaks after it: 【A】, a line break and B leave B.
 */
const withoutHeading = (text: string): string => text.replace(/【[^】\r\n]*】[\r\n]*/g, '');

export class GodZhenRongRecommendRender extends Row('GodZhenRongRecommendRenderSkin')<RecommendedRow> {
  override onToStage(): void {
    this.btn_outfight.clk(this.sendOut, this);
  }

  private get ids(): number[] {
    return [this.data.goddessId1, this.data.goddessId2, this.data.goddessId3];
  }
  private get lacksOne(): boolean {
    return this.ids.some((id) => !goddessModel.getGoddessByID(id));
  }
  /**
   * Places don't matter here: the team [6, 4, 1] counts as the recommendation 1, 4, 6.
   */
  private get isOut(): boolean {
    return this.ids.every((id) => godZhenRongModel.teamIds.includes(id));
  }

  protected override dataChanged(): void {
    const { ids } = this;
    // Only the later places get a plus sign, which gives 强攻+强攻+强攻 for 1, 4 and 6.
    const parts = ids.map((id, place) => {
      const row = config.goddess.get(id);
      return row ? (place ? '+' : '') + goddessModel.getGoddessTypeName(row) : '';
    });
    const effect = describe(ids) ?? '';
    this.list_godHead.setDataArr(ids);
    this.lbl_title.textFlow = fill(lanTxt.k_2955, this.itemIndex + 1, parts.join(''));
    this.lbl_des.textFlow =
      typeof effect === 'string'
        ? withoutHeading(effect)
        : effect.map((run) => ({ ...run, text: withoutHeading(run.text) }));
    this.img_equip.visible = this.isOut;
    this.btn_outfight.filters = this.lacksOne || this.isOut ? ColorUtil.FILTER_GRAY : null;
  }

  private sendOut(): void {
    // The order decides which toast the player sees when several reasons hold.
    if (isRefused(inReplay(), [this.lacksOne, lanTxt.k_2956], [this.isOut, lanTxt.k_2957], inCombat()))
      return;
    const { ids } = this;
    ui.closeByName(GodZhenRongRecommendView);
    goddessModel.team.request(ids);
  }
}

/** The effect of the present team, and recommended line-ups. */
export class GodZhenRongRecommendView extends View('GodZhenRongRecommendSkin') {
  override onOpen(): void {
    for (const event of TEAM_EVENTS) observer.on(event, this.draw, this);
    this.draw();
  }

  private draw(): void {
    const { teamIds } = godZhenRongModel;
    this.list_selectZhenRong.setDataArr(teamIds);
    this.lbl_selectDes.textFlow = describe(teamIds) ?? fill(lanTxt.lineUpNoEffect);
    this.list_recommend.setDataArr(config.goddessLineup?.list);
  }
}
