/*
 * Shows the maze's privilege card and starts its purchase. `draw` fills the page from one row of
 * the card table and from the privileges in `godMazeModel`. It runs on opening, after the card was
 * bought and on each change of the maze, so the page needs no state of its own. `buy` hands the
 * purchase to `buyOffer`, and the page switches to the bought look when GOD_MAZE_CARD_BOUGHT or
 * GOD_MAZE_CHANGED comes.
 */
import { fill, lanTxt, observer, RechargeType } from '#pub';
import { figures } from '#common/appearance/figures';
import { BuffTipsView } from '#common/tips/skill/BuffTipsView';
import { buyOffer, priceText } from '#core/pay/offers';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GOD_MAZE_CARD_BOUGHT, GOD_MAZE_CHANGED } from './events.ts';
import { godMazeModel } from './GodMazeModel.ts';
import { talentName } from './GodMazeTalentView.ts';
import { mazeEnd } from './mazeTime.ts';
import { skillsOfMonster } from './mazeProps.ts';
import { FREE_REVIVALS, type MazeCardRow } from './tables.ts';

/** The privilege card: attributes, a talent and unlimited revivals for the maze. */
export class GodMazePrivilegeView extends View('GodMazePrivilegeSkin') {
  override onOpen(): void {
    this.btnResove.clk(this.buy, this);
    this.boxSkill.clk(this.showTalent, this);
    observer.on(GOD_MAZE_CARD_BOUGHT, this.bought, this);
    observer.on(GOD_MAZE_CHANGED, this.draw, this);
    this.draw();
  }
  override destroy(): void {
    figures.painter?.rmv(this.boxAvatar);
  }

  private get row(): MazeCardRow | undefined {
    return config.godnessMazeCard.get(FREE_REVIVALS);
  }
  /**
   * Counts as not bought while the maze info has not arrived.
   */
  private get isBought(): boolean {
    return !!godMazeModel.mazeInfo?.privilege.includes(FREE_REVIVALS);
  }

  private draw(): void {
    const { row, isBought } = this;
    if (!row) return;
    const talent = config.godnessMazeTalent.get(row.talentId);
    this.imgBuyed.visible = isBought;
    // The price and the button go together, and the mark of the bought card takes their place.
    this.btnResove.visible = this.boxPrice.visible = !isBought;
    this.lstProp.setDataArr(PropUtil.getPropVos(row.portReward));
    this.lblLvl.textFlow = fill(lanTxt.k_81, 1);
    this.imgIcon.source = talent ? ResNameUtil.getSkilIcon(talent.icon) : null;
    this.lblTalent.textFlow = fill(lanTxt.k_2185, talent ? talentName(talent) : '');
    this.lstSkill.setDataArr(skillsOfMonster(row.monsterId));
    this.imgName.source = `${row.nameRes}_png`;
    figures.painter?.show({ bodyResId: row.showRes, weaponResId: 0 }, this.boxAvatar);
    // The picture font has no other currency sign than that of the yuan.
    const [shown, other] = RechargeType.isDollar
      ? [this.lblprice, this.fntPrice]
      : [this.fntPrice, this.lblprice];
    shown.text = priceText(row.price);
    // Taken out of the layout too, so that the unused label leaves no gap beside the price.
    other.visible = other.inLayout = false;
  }

  private buy(): void {
    const { row, isBought } = this;
    // The state is read again at the tap, so a card that is already owned is not ordered twice.
    if (row && !isBought) buyOffer(row.price, row.id, mazeEnd());
  }
  private bought(): void {
    this.draw();
    ui.showMsg(lanTxt.godMazeBought, [this.row?.name ?? '']);
  }
  private showTalent(): void {
    const talent = config.godnessMazeTalent.get(this.row?.talentId);
    if (!talent) return;
    // A buff goes before a skill, in the same order as in `talentName`, so the tips and the name
    // on the page describe the same thing.
    const { buffId, skillId = 0 } = talent;
    ui.popup(BuffTipsView, { params: buffId ? [buffId] : [skillId, true] });
  }
}
