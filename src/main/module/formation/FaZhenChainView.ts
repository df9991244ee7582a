/*
 * Shows the shared chain on the page that `FormationPage` otherwise lays out for formations.
 * `onOpen` hides what belongs to a single formation and then hands over to the base class, while
 * `row` and `show` supply the chain's own data.
 */
import { fill, lanTxt, purchase } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { faZhenModel } from './FaZhenModel.ts';
import { FormationPage } from './FormationPage.ts';
import { type FormationRow, isChain } from './tables.ts';

const PROPS_X = 70;

/** The chain that all formations share: its level, and what the next one gives. */
export class FaZhenChainView extends FormationPage {
  protected override readonly propGap = 7;

  override onOpen(): void {
    const { group_name, group_skill, group_arrow, scroll_faZhen } = this;
    const { fighState, img_fight, imglbl_stage, img_stage } = this;
    const ofFormations = [group_name, group_skill, group_arrow, scroll_faZhen];
    for (const part of [...ofFormations, fighState, img_fight, imglbl_stage, img_stage]) part.visible = false;
    this.img_propTitle.source = 'fz_txt_fzlssx_png';
    super.onOpen();
  }

  protected override get row(): FormationRow | undefined {
    // The chain is kept as a row among the formations; if there is none, `show` leaves the page
    // unfilled.
    return config.formation.list.find(isChain);
  }

  protected override show(): void {
    const { row } = this;
    if (!row) return;
    this.faZhenZhenXing.show(faZhenModel.equipedId);
    this.lbl_chain.textFlow = fill(
      lanTxt.formationChainLevel,
      faZhenModel.chainLevel,
      faZhenModel.getFaZhenLimit(),
    );
    const [now, next] = [faZhenModel.stepOf(row), faZhenModel.nextStepOf(row)];
    const props = PropUtil.getPropVos(this.propsAt(row, now), this.propsAt(row, next), { worldSize: 18 });
    this.showProps(row, PROPS_X, props);
    this.showStep(row, lanTxt.k_23, false);
  }

  protected override get topReached(): string {
    // Tells a limit that can still rise from the final one: with limits of 10, 20 and 30 in the
    // table, a present limit of 20 gives the first text and 30 the second.
    const lastCap = Math.max(...config.formationChain.list.map(({ limit }) => limit));
    return faZhenModel.getFaZhenLimit() < lastCap ? lanTxt.k_1498 : lanTxt.formationTopChain;
  }
  protected override requestStep(): void {
    purchase(9303).c_9302();
  }
}
