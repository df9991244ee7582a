/*
 * Shows a relic's stars, the attributes and cost of the next one, and the button that asks for it.
 * `onOpen` does what depends only on the relic: handlers, star icons and figure. `draw` does the
 * rest from the model's current record, and runs again whenever relics change or are loaded anew.
 * It also works for a relic that the player doesn't have.
 */
import { ColorUtil, coloured, fill, lanTxt, observer, purchase } from '#pub';
import { showRisen } from '#common/attributes/showRisen';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { RELIC_CHANGED, RELICS_LOADED } from './events.ts';
import { greyUnless, showFigure, UNOWNED_NAME } from './pieces.ts';
import { RelicRed } from './RelicChecks.ts';
import { PowerKind, relicModel, TopKind } from './RelicModel.ts';
import { starRow } from './tables.ts';

const IN_A_ROW = 10;
const STEP = 42;
/** Each ten stars paint the row anew, from the left. */
const COLOURS = ['dark', 'yellow', 'orange', 'red'] as const;
const NAME = "<font size='18'>{0}</font>  <font size='16' color='#FEF3D3'>{1}</font>";

export class RelicStarView extends View('RelicStarSkin') {}

/** A relic's stars, and what the next one gives. */
export class RelicStarUpView extends View('RelicStarUpSkin') {
  private relicId = 0;
  private stars: RelicStarView[] = [];

  override onOpen(relicId: number): void {
    const top = relicModel.getMaxLvl(TopKind.star, relicId);
    this.relicId = relicId;
    for (const event of [RELIC_CHANGED, RELICS_LOADED]) observer.on(event, () => this.draw(true), this);
    this.btnStar.clk(() => purchase(2102).c_2105(relicId), this);
    this.bindRedCtrl(RelicRed.star, { ctrl: this.btnStar, eff: true }, relicId);
    this.txt_Max.textFlow = fill(lanTxt.k_1623, top);
    // Removes the icons of the last opening, or a second row would be added on top of them.
    for (const star of this.stars) star.removeSelf();
    // At most ten icons: a relic with up to six stars gets six, one with up to thirty gets ten
    // that change colour.
    this.stars = Array.from({ length: Math.min(top, IN_A_ROW) }, (_, i) =>
      Object.assign(this.group_stars.addChild(new RelicStarView({})), { x: STEP * i }),
    );
    showFigure(this.relicGrp, relicId);
    this.draw(false);
  }

  private draw(animate: boolean): void {
    const { relicId } = this;
    const info = relicModel.getBaseData(relicId);
    const star = info?.star ?? 0;
    // Without a record `now` is undefined and `next` is the row of star 1, so the list previews
    // the first star.
    const [now, next] = [info && starRow(relicId, star), starRow(relicId, star + 1)];
    const isTop = !!info && !next;
    showRisen(
      this.lstProps,
      now ? PropUtil.getPropVos(now.prop, next?.prop) : PropUtil.getPropVos(next?.prop),
      animate,
    );
    if (isTop) this.btnStar.label = lanTxt.k_1111;
    else this.btnStar.label = info ? lanTxt.k_1053 : lanTxt.k_58;
    this.txt_Max.visible = this.imgMax.visible = !isTop;
    this.costItem.visible = !!info && !!next;
    this.costItem.setData(next?.cost);
    this.relicGrp.filters = greyUnless(!!info);
    this.combatView.setCombat(relicModel.getFightNum(relicId, PowerKind.star));
    const { name = '', quality = 1 } = config.relic.get(relicId) ?? {};
    const colour = info ? ColorUtil.COLOR_STR[quality]! : UNOWNED_NAME;
    this.txtName.textFlow = fill(NAME, coloured(name, colour), info ? `${star}${lanTxt.k_1719}` : '');
    this.stars.forEach((icon, i) => {
      // With 13 stars, icons 0 to 2 give 2 (orange) and the other seven give 1 (yellow). With 3
      // stars, icons from 3 on give 0 (dark). Above 30 the index runs past the colours and stays
      // red.
      icon.currentState = COLOURS[Math.max(0, Math.ceil((star - i) / IN_A_ROW))] ?? 'red';
    });
  }
}
