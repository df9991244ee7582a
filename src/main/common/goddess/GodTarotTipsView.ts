import { ColorUtil, HtmlUtil, lanTxt, StringUtil } from '#pub';
import { config } from '#core/tables/config';
import { type GridCfg, GridType, type GridVo } from '#core/items/GridModel';
import { tipsOfType } from '#core/items/itemTips';
import { type PropSource, PropUtil, type PropVo } from '#core/player/PropUtil';
import type { Row } from '#core/tables/Table';
import { View } from '#core/views/View';
import { skillFacts } from '../tips/skill/skillFacts.ts';
import { showSteps, showWorn } from '../tips/worn/wornHead.ts';

interface TarotRow extends GridCfg {
  readonly prop: PropSource;
  readonly maxLevel: number;
  /** The type of the set that the card belongs to. */
  readonly type: number;
}

interface TarotSetRow extends Row {
  /** The type of the cards. */
  readonly type: number;
  readonly setQuality: number;
  /** The kind of the cards and, behind "·", the set's own name. */
  readonly setName: string;
  readonly setRes: string;
  readonly setSkill?: number;
  /** How many cards the set needs. */
  readonly number?: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    goddessTarotSet: TarotSetRow;
  }
}

/** The space between the attributes and the set at the foot. */
const FOOT = 70;

/** A tarot card at its level, what the next one brings, and its set. */
export class GodTarotTipsView extends View('GodTarotTipsSkin') {
  private _gridVo!: GridVo;

  override onOpen(vo: GridVo): void {
    this._gridVo = vo;
    const { maxLevel } = vo.cfg as TarotRow;
    const level = Number(vo.com) || 1;
    const now = this.propsAt(level);
    showWorn(this, this.tarotView, vo, now);
    this.lblLvl.text = StringUtil.substitute(lanTxt.k_81, level);
    this.showSet();
    const end = showSteps(this, now, level < maxLevel ? this.propsAt(level + 1) : null);
    const { visible, height } = this.group_suit;
    this.height = end + FOOT + (visible ? height : 0);
  }

  private propsAt(level: number): PropVo[] {
    const { prop } = this._gridVo.cfg as TarotRow;
    return PropUtil.getPropVos(prop, undefined, { formatName: PropUtil.format_4 }, { TAROT_LV: level });
  }

  private showSet(): void {
    const { type, quality = 1 } = this._gridVo.cfg as TarotRow;
    const set = config.goddessTarotSet?.getCfgByProp(['type', 'setQuality'], [type, quality]);
    const { setName: name = '', setSkill: skill = 0 } = set ?? {};
    this.group_suit.visible = !!set;
    this.img_suitCard.source = set ? `${set.setRes}_png` : null;
    this.lbl_suitName.text = name;
    this.lbl_suitName.textColor = ColorUtil.COLOR_NUM[quality]!;
    this.lbl_suitDes.textFlow = HtmlUtil.getHtmlStr(skillFacts.text(skill));
    this.lblType.text = name.split('·')[0];
  }
}

tipsOfType.add(GridType.tarot, 'GodTarotTipsView');
