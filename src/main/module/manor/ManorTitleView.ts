/*
 * Draws the plate of one building on the map and keeps it up to date. The row may arrive before or
 * after the plate is on stage: setData stores it and draws only if there is a stage, and otherwise
 * onOpen draws what was stored. Each MANOR_CHANGED then repeats the whole drawing from the model.
 */
import { WHOLE } from '#core/tables/rates';
import { coloured, ColorUtil, fill, lanTxt, markup, observer } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { MANOR_CHANGED } from './events.ts';
import { HALL, MANOR_RED, type ManorBuildRow, manorModel, type ManorPostRow } from './ManorModel.ts';
import { wholeOf } from './yields.ts';

const YIELD_COLOUR = '#feb739';
/** The measures of a plate, without and with the line about the hall's bonus. */
const Plate = {
  plain: { ground: 46, yields: 33, heads: 80 },
  bonus: { ground: 70, yields: 57, heads: 104 },
} as const;

/** The plate of a building on the map: its name, its yield, and the goddesses who work there. */
export class ManorTitleView extends View('ManorTitleSkin') {
  /**
   * While this is undefined, the plate is hidden.
   */
  private row: ManorBuildRow | undefined;

  override onOpen(): void {
    observer.on(MANOR_CHANGED, this.draw, this);
    this.draw();
  }
  setData(row: ManorBuildRow | undefined): void {
    this.row = row;
    if (this.stage) this.draw();
  }

  private draw(): void {
    const { row, imgBg, imgIcon, imgName, lblLD, lblTY, grpRwd, listHead } = this;
    this.visible = !!row;
    if (!row) return;
    const { id, title, reward } = row;
    const isBuilt = manorModel.checkBuildOpen(id);
    const hallAdd = manorModel.getGoddessAdd(HALL);
    const showsBonus = id === HALL && isBuilt && hallAdd > 0;
    // The bonus line needs 24 more units, so the ground grows by that much and the yield and the
    // heads move down by the same.
    const place = showsBonus ? Plate.bonus : Plate.plain;
    const [first] = reward;
    imgName.source = `${title}_png`;
    imgBg.height = place.ground;
    grpRwd.y = place.yields;
    listHead.y = place.heads;
    lblLD.visible = showsBonus;
    lblLD.textFlow = fill(lanTxt.k_2540, hallAdd / 100);
    imgIcon.visible = imgIcon.inLayout = isBuilt && id !== HALL && !!first;
    imgIcon.source = first ? ResNameUtil.getItemIconById(first.key) : null;
    // The label has one use in each state: what the building still needs, the time until the yield
    // is full for the hall, or the yield itself for the others.
    if (!isBuilt) lblTY.textFlow = markup(manorModel.openText(id));
    else if (id === HALL) lblTY.textFlow = markup(manorModel.showTm(HALL));
    else if (first) {
      // The hall's bonus and the building's own are added before they are applied. With 10% and 5%
      // on a yield of 200, the label shows 200 and then +30.
      const added = wholeOf(((hallAdd + manorModel.getGoddessAdd(id)) / WHOLE) * first.value);
      const more = added > 0 ? coloured(`+${added}`, ColorUtil.GREEN_S) : markup('');
      lblTY.textFlow = fill(`{0}{1}/${lanTxt.k_815}`, coloured(first.value, YIELD_COLOUR), more);
    }
    listHead.setDataArr(isBuilt ? this.openPosts(id) : []);
    // With the id, the red check looks at this building alone and not at all that are built.
    this.bindRedCtrl(MANOR_RED, { ctrl: this, pos: { right: 40, top: 0 } }, id);
  }

  /** The building's open posts; those without a goddess come last. */
  private openPosts(id: number): ManorPostRow[] {
    // An empty post counts as 0, so sorting by falling goddess id puts it last: 12, 0, 7 becomes
    // 12, 7, 0.
    const goddessOf = ({ jzid, kwid }: ManorPostRow): number => manorModel.getPosGodessId(jzid, kwid);
    return manorModel
      .postsOf(id)
      .filter((post) => manorModel.isPosOpen(post))
      .sort((a, b) => goddessOf(b) - goddessOf(a));
  }
}

/** A post on the plate: the head of its goddess, or a plus. */
export class ManorTitleRender extends Row('ManorTitleRenderSkin')<ManorPostRow> {
  protected override dataChanged(): void {
    const goddessId = manorModel.getPosGodessId(this.data.jzid, this.data.kwid);
    this.imgAdd.visible = !goddessId;
    this.imgHead.visible = !!goddessId;
    this.imgHead.source = goddessId ? `goddessHead_${goddessId}_png` : null;
  }
}
