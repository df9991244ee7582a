/*
 * Draws the rows of a ranking and opens a player's details when a row is tapped. The shared base
 * fills in the name, marks, background, value and place, and leaves the head to its subclasses,
 * which also choose the skin. An entry doesn't carry the rank type: the rows read it from
 * `rankModel.curRankType`, so that has to be set before they get their data.
 */
import { Module } from '#core/jumps/modules';
import type { PartsOf } from '#engine';
import { HtmlUtil } from '#pub';
import type { RankEntry } from '#protocol/rank';
import { showCards, showInLine, showVip } from '#common/players/playerMarks';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { BaseRender } from '#core/views/BaseRender';
import { rankModel } from './RankModel.ts';

export const VALUE_FORMAT = "{0}<font color='#fef3d3'>{1}</font>";
const PODIUM = 3;
const NAME = { first: 0xf6ff00, other: 0xc6c6ff };
const CARD_WIDTH = 33;
/**
 * The capturing group makes `split` keep the tags, so text stands at even indices and tags at odd
 * ones. "<font color='#ff0000'>A</font>" gives '', the opening tag, 'A', the closing tag and ''.
 */
const COLOUR_TAG = /(<font color=['"]?#?\w+['"]?>|<\/font>)/;

/** The markup of a ranked name: colour tags in it work, everything else shows as typed. */
export const nameMarkup = (name: string): string =>
  name
    .split(COLOUR_TAG)
    .map((piece, i) => (i % 2 ? piece : HtmlUtil.escape(piece)))
    .join('');

export const openDetails = ({ id }: RankEntry): boolean =>
  linkModel.doLinkTo(Module.playerDetails, true, [id]);

/**
 * Merges the skin's parts into the class as types, without creating fields. `faceView` is left out
 * because the goddess rows don't declare it.
 */
interface RankedRow extends Omit<PartsOf<'RankRoleRenderSkin'>, 'faceView'> {}
/** The base of the ranking's rows: one for players, one for goddesses. */
abstract class RankedRow extends BaseRender<RankEntry> {
  protected abstract showHead(entry: RankEntry): void;

  override onToStage(): void {
    this.clk(() => openDetails(this.data), this);
  }

  protected override dataChanged(): void {
    const type = rankModel.curRankType;
    if (!config.rankingList.get(type)) return;
    const { name, rankLv, vipLv, vipCard, blueDiamondInfo } = this.data;
    this.blueitem.setData(blueDiamondInfo);
    this.showCards(vipCard);
    showVip(this.img_vip, this.lbl_vip, vipLv);
    this.lbl_name.textColor = rankLv <= PODIUM ? NAME.first : NAME.other;
    this.lbl_name.textFlow = nameMarkup(name);
    // All places after the podium share the fourth picture: place 2 gives phb_bg_pw2_png, place 17
    // gives phb_bg_pw4_png.
    this.img_bg.source = `phb_bg_pw${Math.min(rankLv, PODIUM + 1)}_png`;
    this.showHead(this.data);
    this.lbl_data.textFlow = rankModel.getRankValueDes(type, this.data, VALUE_FORMAT);
    this.rankItem.setRank(rankLv);
  }

  private showCards(card: number): void {
    const { img_card, img_zun, group_card, group_zun } = this;
    // This is the imported function, not the method. It has to run first, because the loop copies
    // the visibility of the two images to their groups.
    showCards(img_card, img_zun, card);
    for (const [group, { visible }] of [
      [group_card, img_card],
      [group_zun, img_zun],
    ] as const) {
      showInLine(group, visible);
      group.width = visible ? CARD_WIDTH : 0;
    }
  }
}

export interface RankRoleRender extends Pick<PartsOf<'RankRoleRenderSkin'>, 'faceView'> {}
export class RankRoleRender extends RankedRow {
  constructor() {
    super();
    this.skinName = 'RankRoleRenderSkin';
  }
  protected override showHead({ head, headFrame }: RankEntry): void {
    this.faceView.setHeadInfo(head, headFrame);
  }
}

export interface RankGodRender extends Pick<PartsOf<'RankGodRenderSkin'>, 'img_godHead' | 'img_godName'> {}
export class RankGodRender extends RankedRow {
  constructor() {
    super();
    this.skinName = 'RankGodRenderSkin';
  }
  protected override showHead({ godId }: RankEntry): void {
    const isKnown = !!config.goddess.get(godId);
    // Null takes away the picture when the goddess isn't in the table, so a row doesn't keep an
    // earlier one.
    this.img_godHead.source = isKnown ? `goddessHead_${godId}_png` : null;
    this.img_godName.source = isKnown ? `ns_gs_name_h_${godId}_png` : null;
  }
}
