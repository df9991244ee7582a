/*
 * Fills the tip for an item that activates a piece of the holy grace. The item leads to its table
 * row through the row's cost, and the attributes, power, picture and texts come from that row.
 * Sections without content are hidden, and the registration at the end ties the view to its grid
 * type by name.
 */
import { fill, lanTxt, markup, MovieClip } from '#pub';
import { showHead } from '#common/tips/item/itemHead';
import { Sections } from '#common/tips/Sections';
import { costs } from '#core/items/costs';
import { equipModel } from '#core/items/EquipModel';
import { GridType, type GridVo } from '#core/items/GridModel';
import { tipsOfType } from '#core/items/itemTips';
import { PropUtil } from '#core/player/PropUtil';
import { powerText } from '#core/player/powerText';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';

/** The titles' pictures, by part from 1 on. */
const TITLES = ['sesj', 'sekj', 'setk', 'sehw', 'seyd', 'sexz', 'sexl', 'sesz'];
const FIGURE = { pos: { x: 0, y: 0 }, scale: 0.55 };

/** The item of a piece of the holy grace, and what the piece gives at its first level. */
export class SEEquipTipView extends View('SEEquipTipSkin') {
  private readonly sections = new Sections(this.boxBg);

  override onOpen(vo: GridVo): void {
    const { equipView, imgBg, lblName, lblDesc, sections } = this;
    // An item that no piece costs gives no row; the lines below then fall back to empty values.
    const row = config.holyGrace.list.find(({ cost }) => costs(cost).some(({ key }) => key === vo.id));
    // `upProp` is what each level adds, so unmultiplied it is the first level's gain.
    const props = PropUtil.getPropVos(row?.upProp, undefined, { formatName: PropUtil.format_4 });
    showHead({ itemView: equipView, imgBg, lblName, lblDesc }, vo);
    equipView.boxCount.visible = false;
    this.lblLvl.textFlow = fill(lanTxt.k_81, 1);
    // Parts count from 1 and the array from 0: part 3 takes 'setk'.
    this.imgName.source = row ? `se_txt_${TITLES[row.equipPart - 1]}_png` : null;
    this.lblPos.text = equipModel.equipPosStr[row?.equipPart ?? 0] ?? '';
    this.lstProp.setDataArr(props);
    this.fntCombat.text = powerText(PropUtil.getCombat(row?.upProp));
    this.lblSpDesc.textFlow = markup(row?.desc);
    MovieClip.addDisplayMc(this.boxIcon, { url: row?.res ?? '', ...FIGURE }, true);
    sections.show(this.boxProps, props.length > 0);
    sections.show(this.boxSpecial, !!row?.desc);
    // Read after the texts and sections are set, as these can change where boxDesc ends.
    this.height = this.boxDesc.y + this.boxDesc.height;
  }
}

tipsOfType.add(GridType.holyGrace, 'SEEquipTipView');
