/*
 * Splits the hero's attributes and combat power into the share of his equipment and the rest.
 * onOpen works everything out once and listens to no events, so the figures stay as they were on
 * opening. It groups the parts into three sections; each NewDetailRender draws one section and
 * passes its parts to a list of NewDetailPropRender rows.
 */
import { StringUtil } from '#pub';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { config } from '#core/tables/config';
import { equipModel } from '#core/items/EquipModel';
import { heroModel } from '#core/player/HeroModel';
import { PropUtil } from '#core/player/PropUtil';
import { Row } from '#core/views/Row';
import type { PropertyRow } from '#core/tables/rows';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';

/** The `moduleId` of the rules that the explain button opens. */
const RULES = 1;
/**
 * Matches the keys of attributes for defence, such as "CRITRES" and "DEFPER". The other advanced ones are for attacks.
 */
const DEFENCE_KEYS = /RES$|^(DEF|HP|REFLECT)/;

interface Part {
  readonly row: PropertyRow;
  /** What the equipment gives. */
  readonly worn: number;
  /** What everything else gives. */
  readonly own: number;
}
interface Section {
  /** A picture. */
  readonly title: string;
  readonly parts: readonly Part[];
}

/** A short text, since two of them share a column. */
const shortValue = ({ type }: PropertyRow, value: number): string =>
  type ? `${value / 100}%` : StringUtil.getDigitString(value, 1, 6);

/** How much of each attribute comes from the equipment. */
export class NewRoleAttributeDetailView extends View('NewRoleAttributeDetailSkin') {
  override onOpen(): void {
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [RULES] }), this);
    const sets = [equipModel.myEquips, equipModel.myRedEquips].flatMap((set) => Object.values(set));
    // Positions without a piece have equipId 0 and drop out before their attributes are looked up.
    const worn = sets.filter(({ equipId }) => equipId).flatMap((piece) => equipModel.getEquipProps(piece));
    const gains = PropUtil.getPropDict(worn);
    const parts = config.propertytype.list
      .filter(({ display }) => !display)
      .map((row): Part => {
        const gain = gains[row.id] ?? 0;
        // A total of 500 with 120 from equipment leaves 380. Should the equipment give more than
        // the total, the rest shows as 0, not as a negative number.
        return { row, worn: gain, own: Math.max(0, (heroModel.props[row.id] ?? 0) - gain) };
      });
    // The last two sections use one test and its negation, so each advanced attribute lands in
    // exactly one of them.
    const advanced = parts.filter(({ row }) => row.protype === 2);
    const sections: Section[] = [
      { title: 'jssx_txt_jcsx_png', parts: parts.filter(({ row }) => row.protype === 1) },
      { title: 'jssx_txt_fysx_png', parts: advanced.filter(({ row }) => DEFENCE_KEYS.test(row.key)) },
      { title: 'jssx_txt_gjsx_png', parts: advanced.filter(({ row }) => !DEFENCE_KEYS.test(row.key)) },
    ];
    this.list.setDataArr(sections);
    const power = PropUtil.getCombat(worn);
    // Split like the attributes: 1000 in all with 300 from equipment shows 700 and 300.
    this.lblBaseNum.text = Math.max(0, userModel.combat - power);
    this.lblEquipNum.text = power;
  }
}

export class NewDetailRender extends Row('NewDetailRenderSkin')<Section> {
  protected override dataChanged(): void {
    const { list, data } = this;
    this.imgTitle.source = data.title;
    list.setDataArr(data.parts);
    // Sections differ in their number of rows, so the height is taken after the list has been
    // filled.
    this.height = list.y + list.height;
  }
}

export class NewDetailPropRender extends Row('NewDetailPropRenderSkin')<Part> {
  protected override dataChanged(): void {
    const { txtValue, txtValue1 } = this;
    const { row, own, worn } = this.data;
    this.txtName.text = `${StringUtil.getNameStr(row.name)} :`;
    txtValue.text = shortValue(row, own);
    txtValue1.text = worn ? `+${shortValue(row, worn)}` : '';
    // The bonus stands 6 to the right of the value, whose width is known only once its text is
    // set.
    txtValue1.x = txtValue.x + txtValue.width + 6;
  }
}
