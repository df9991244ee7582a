/*
 * Shows a mode's ranking as three cards, a list of the places after them and the player's own
 * progress. The rankings are kept in tarotRealm, and the view draws whatever is there at once,
 * then again when TAROT_RANKS_ARRIVED is posted. Switching to a tab requests its ranking the first
 * time in each opening. Cards, rows and the player's own line all tolerate missing data.
 */
import { type ComponentProps, type KindOf, type Label } from '#engine';
import { fill, lanTxt, observer, StringUtil } from '#pub';
import type { TarotRankEntry } from '#protocol/tarotRealm';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { fitText } from '#common/controls/texts/fitText';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { userModel } from '#core/player/UserModel';
import { commonNum } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { dressupModel } from '#module/dress/DressupModel';
import { TAROT_RANKS_ARRIVED } from './events.ts';
import { TarotCommon } from './tables.ts';
import { tarotRealm } from './TarotRealmModel.ts';

declare module '#engine' {
  interface Kinds {
    TarotRealmRankItemView: KindOf<TarotRealmRankItemView, ComponentProps>;
  }
}

const CARDS = [0, 1, 2] as const;
/**
 * The head passed to the face view when an entry has no player info.
 */
const NOBODY = -1;
const REACHED = '#53ff00';
const NAME = { row: 150, card: 144 };

/**
 * Takes just the two labels, so that the view and the list's rows can both pass themselves.
 */
const showWay = (
  { lblCeng, lblWave }: { readonly lblCeng: Label; readonly lblWave: Label },
  { level, maxWave }: Pick<TarotRankEntry, 'level' | 'maxWave'>,
): void => {
  lblCeng.textFlow = fill(lanTxt.k_2744, level);
  lblWave.textFlow = fill(lanTxt.k_2736, maxWave, REACHED);
};

/** How far the best players of a mode have come. */
export class TarotRealmRankView extends View('TarotRealmRankSkin') {
  /** Modes whose ranking was requested. Whoever opens this view requests that of the first mode shown. */
  private readonly askedFor = new Set<number>();

  override onOpen(mode = 0): void {
    // Forgetting the earlier requests makes the other tabs fetch fresh rankings after each
    // opening.
    this.askedFor.clear();
    this.askedFor.add(mode);
    this.tabBtn.init(null, null, mode);
    this.tabBtn.on(TAB_CHANGED, this.changeMode, this);
    observer.on(TAROT_RANKS_ARRIVED, this.draw, this);
    this.draw();
  }

  private changeMode(): void {
    const mode = this.tabBtn.selectIndex;
    if (!this.askedFor.has(mode)) tarotRealm.reqRankInfo(mode, 0, commonNum(TarotCommon.places));
    this.askedFor.add(mode);
    // Shows the stored ranking, or an empty one, until the answer comes.
    this.draw();
  }
  private draw(): void {
    // Reads the tab now selected, so an answer for another mode redraws the present tab and
    // doesn't switch it.
    const mode = this.tabBtn.selectIndex;
    // Entries are picked by rankLv but put on cards by index, which relies on them coming in order
    // of rank without gaps. The list goes on from place 4.
    const top = tarotRealm.getRankInfos(mode, 1, CARDS.length);
    for (const i of CARDS) this[`rankItem${i}`].setInfo(i + 1, top[i]);
    const others = tarotRealm.getRankInfos(mode, CARDS.length + 1, commonNum(TarotCommon.places));
    this.lstRank.setDataArr(others);
    this.emptyView.visible = !others.length;
    this.showOwn(mode);
  }
  private showOwn(mode: number): void {
    const own = tarotRealm.getMyRankInfoByType(mode);
    // Someone without a ranking entry still sees their progress: at level 4 with 2 waves reached,
    // the rank is 0 but the labels show 4 and 2. Without mode data either, level 1 and wave 0 are
    // shown.
    const { level = 1, maxWave = 0 } = own ?? tarotRealm.getBaseInfoByType(mode) ?? {};
    this.faceView.setHeadInfo(dressupModel.head, dressupModel.headFrame);
    fitText(this.lblName, userModel.name, NAME.row);
    this.rankItem.setRank(own?.rankLv ?? 0);
    showWay(this, { level, maxWave });
  }
}

/** The card of one of the best three players. */
export class TarotRealmRankItemView extends View('TarotRealmRankItemSkin') {
  setInfo(place: number, entry: TarotRankEntry | undefined): void {
    this.boxInfo.visible = !!entry;
    this.imgNoRank.visible = !entry;
    // Set before the early return, so that a card without a player still shows its place.
    this.imgRank.source = StringUtil.substitute(ResNameUtil.RANK_ITEM_ICON0, place);
    if (!entry) return;
    const { playerInfo: player, level, maxWave } = entry;
    this.faceView.setHeadInfo(player?.head ?? NOBODY, player?.headFrame ?? 0);
    fitText(this.lblName, player?.name ?? '', NAME.card);
    // Joins both texts into one label, where the list's rows have two.
    this.lblValue.textFlow = fill(
      '{0}{1}',
      fill(lanTxt.k_2744, level),
      fill(lanTxt.k_2736, maxWave, REACHED),
    );
  }
}

export class TarotRealmRankRender extends Row('TarotRealmRankRenderSkin')<TarotRankEntry> {
  protected override dataChanged(): void {
    const { rankLv, playerInfo: player } = this.data;
    this.rankItem.setRank(rankLv);
    this.faceView.setHeadInfo(player?.head ?? NOBODY, player?.headFrame ?? 0);
    fitText(this.lblName, player?.name ?? '', NAME.row);
    showWay(this, this.data);
  }
}
