/*
 * Fills the tip of an item from the description that `appearances` has for its grid type. Each
 * step shows or hides its own box and copes with a missing description, so one view can serve
 * different items in turn. The steps for cards and goddesses come after the general head, because
 * they overwrite parts of it. Only when every box has its content and visibility does `stack` set
 * the positions and the height of the tip.
 */
import type { DisplayObject } from '#engine';
import { HtmlUtil, lanTxt, MovieClip, StringUtil } from '#pub';
import type { GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { figures } from './figures.ts';
import { showHead } from '../tips/item/itemHead.ts';
import { levelText } from '../tips/item/itemTexts.ts';
import { tipFacts } from '../tips/tipFacts.ts';
import { type Appearance, appearances, type Preview } from './appearances.ts';
import { cardColour, type CardRow } from './tables.ts';

const GAP = 16;
/** Space below the last box. */
const EDGE = 36;
/**
 * The height of the preview box for each value of `Preview.is`; a new kind of preview needs an
 * entry here.
 */
const ROOM = { figure: 262, clip: 200, picture: 110, card: 242 };

/**
 * Describes an item that activates an appearance or a card, with its attributes and a preview. Fragments and materials
 * of the same item types use this tip, too; it then shows neither attributes nor a preview.
 */
export class OtherAvatarTipsView extends View('OtherAvatarTipsSkin') {
  private _gridVo!: GridVo;
  private count = 1;

  override onOpen(vo: GridVo): void {
    this._gridVo = vo;
    // Undefined for a type without an entry, and also when the entry finds no row for the item, as
    // with fragments.
    const look = appearances.get(vo.type)?.(vo);
    showHead(this, vo, { level: levelText(1), ...(look?.text && { text: look.text }) });
    this.itemView.boxCount.visible = false;
    this.lblType.text = lanTxt.k_1004;
    // Hidden by default; `showGoddess` may show the first of the two again.
    this.group_godType.visible = this.grp_score.visible = false;
    this.grpAppearance.visible = !!look?.preview;
    this.grpItem.visible = !look?.preview;
    this.showProps(look);
    this.showPreview(look?.preview);
    this.showSpecial(look?.special);
    this.showUse(look?.use);
    this.showCard(look?.preview?.is === 'card' ? look.preview.card : undefined);
    if (look?.godType) this.showGoddess(look.godType);
    this.stack();
  }

  private showProps(look: Appearance | undefined): void {
    const props = look?.props;
    const rows = PropUtil.getPropVos(props, undefined, { formatName: PropUtil.format_4 });
    this.lblTips.text = look?.heading;
    this.lstProp.setDataArr(rows);
    this.lblActCombat.text = StringUtil.substitute(lanTxt.k_1523, PropUtil.getCombat(props));
    // The list's height depends on its rows, so the line with the power is placed after the data
    // has been set.
    this.lblActCombat.y = this.lstProp.y + this.lstProp.height + 10;
    this.box1.visible = rows.length > 0;
  }

  private showPreview(preview: Preview | undefined): void {
    const { grpRole, imgTitle, box2 } = this;
    // Runs even if there is no new preview, since the figure or clip of the item shown before
    // would otherwise stay.
    this.clearPreview();
    box2.visible = !!preview;
    imgTitle.source = preview?.is === 'picture' ? preview.src : '';
    // A card needs no branch below: the box only reserves its room, and `showCard` draws it.
    if (!preview) return;
    box2.height = ROOM[preview.is];
    if (preview.is === 'figure') {
      grpRole.y = preview.y;
      grpRole.scale = preview.scale;
      figures.painter?.show(preview.look, grpRole, false, userModel.sex);
    } else if (preview.is === 'clip') {
      grpRole.y = preview.y;
      grpRole.scale = preview.scale;
      MovieClip.addDisplayMc(grpRole, { url: preview.url, loopCnt: 0, pos: { x: 0, y: 0 } }, true);
    }
  }
  private clearPreview(): void {
    figures.painter?.rmv(this.grpRole);
    MovieClip.addDisplayMc(this.grpRole, { url: '' }, false);
  }

  private showSpecial(text: string | undefined): void {
    this.box4.visible = !!text;
    this.lblSpDesc.textFlow = HtmlUtil.getHtmlStr(text);
  }

  private showUse(use: Appearance['use']): void {
    this.box3.visible = !!use;
    if (!use) return;
    // Kept for the tap, which happens later: `use` passes it on together with the grid record.
    this.count = use.count;
    this.btnUse.label = use.label;
    this.btnUse.clk(this.use, this);
  }
  private use(): void {
    itemModel.checkUserCommonItem(this._gridVo, this.count);
    this.close();
  }

  /**
   * Runs after `showHead` and replaces the colour of the name and the text of the type.
   */
  private showCard(card: CardRow | undefined): void {
    this.grpCard.visible = this.box5.visible = !!card;
    if (!card) return;
    const { cardId, name, quality, group } = card;
    // Three cases follow from this value. Below 0 the stamp appears and no stars are drawn, at 0
    // `box5` is hidden, and above 0 the stars are drawn without a stamp.
    const star = tipFacts.cardStar(cardId);
    this.lblName.textColor = this.lblIconName.textColor = cardColour(card);
    this.lblIconName.text = name;
    this.imgIcon.source = `card_${cardId}_jpg`;
    this.imgIconBg.source = `tj_kp0${quality}_png`;
    this.lblType.text = lanTxt.k_1257;
    this.lblLv.text = tipFacts.cardGroupName(group);
    this.imgAct.source = star < 0 ? 'ns_zl_wjh_png' : '';
    this.starView.setShowData(Math.max(0, star));
    this.box5.visible = star !== 0;
  }

  private showGoddess(godType: number): void {
    const name = tipFacts.goddessTypeName(godType);
    // The group stays hidden if no name is known for the type.
    this.group_godType.visible = !!name;
    this.img_godType.source = `goddess_${godType}_png`;
    this.lbl_godType.text = StringUtil.substitute(lanTxt.k_877, name);
  }

  /** Puts the boxes that are shown below the description, and ends the tip below the last of them. */
  private stack(): void {
    const { lblDesc, box1, box2, box3, box4, box5 } = this;
    // The order of this list is the order on the screen, so the special effect stands above the
    // preview. Hidden boxes take no room and keep their old `y`.
    const shown = [box1, box4, box2, box3, box5].filter(({ visible }) => visible);
    const end = (box: DisplayObject): number => box.y + box.height;
    // With a description that ends at 100, a first box of height 50 goes to 116 and a second of
    // height 110 to 182. That one ends at 292, which makes the tip 328 high.
    let bottom = end(lblDesc);
    for (const box of shown) {
      box.y = bottom + GAP;
      bottom = end(box);
    }
    this.height = bottom + EDGE;
  }

  /**
   * The painter and the clip are attached to `grpRole` from outside, so they are taken off when
   * the view goes.
   */
  override destroy(): void {
    this.clearPreview();
  }
}
