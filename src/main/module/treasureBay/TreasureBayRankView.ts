/*
 * Shows the day's ranking of guilds and players on two tabs, and the members of the player's own
 * guild in a second window. One answer from the server brings all three lists. The best player has
 * a panel of his own, so the list of players starts at the second place and its rows count from
 * there. Names of servers are loaded separately and filled in later, after a check that the row or
 * panel still shows the same entry.
 */
import { fill, lanTxt, netSender, observer, StringUtil } from '#pub';
import type { BayGuildRank, BayMemberRank, BayPlayerRank } from '#protocol/treasureBay';
import type { Msg } from '#protocol/wire';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { fitText } from '#common/controls/texts/fitText';
import { NEXT_DAY } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { userModel } from '#core/player/UserModel';
import { commonNum, config, type Pair } from '#core/tables/config';
import { loadServerName } from '#core/player/serverNames';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BAY_RANKS_ARRIVED } from './events.ts';
import { rewardOfPlace } from './rewards.ts';
import { BayConst, BayItem, BoatReward } from './tables.ts';

const GUILD_TAB = 0;
/** Places that are shown, also while nobody has them. */
const PLACES = 10;
/** The head of a place that nobody has. */
const NO_HEAD = -1;
const NAME = { room: 180, sizes: [20, 18, 16, 14] };
/** Pixels for a player's name beside his place. */
const BESIDE_PLACE = 116;
const FIRST_NAME = { room: 340, sizes: [24, 20] };

const cellsOf = (rewards: readonly Pair[]) => gridModel.getKnownGridVos(rewards);
/**
 * Fills a ranking up with null for the places nobody has, and leaves out the first `from` places.
 * Three guilds give ten rows, seven of them null; three players with `from` 1 give nine rows,
 * seven of them null. A ranking longer than ten isn't cut, and a null list gives vacant rows
 * alone.
 */
const withVacant = <T>(list: readonly T[] | null, from = 0): (T | null)[] =>
  Array.from({ length: Math.max(PLACES, list?.length ?? 0) - from }, (_, i) => list?.[i + from] ?? null);
const guildText = (server: string, name: string): string =>
  StringUtil.substitute(lanTxt.k_1357, server, name);
/** The server above the guild, so that a narrow label doesn't break the guild's name. */
const guildLines = (server: string, name: string): string => guildText(server, `\n${name}`);

/** The best guilds and players of the day, with what their places give. */
export class TreasureBayRankView extends View('TreasureBayRankSkin') {
  /** `undefined` until the server has answered. */
  private ranks: Pick<Msg<8847>, 'guilds' | 'players' | 'members'> | undefined;

  override onOpen(): void {
    this.tabBtn.init(null, null, GUILD_TAB);
    this.tabBtn.on(TAB_CHANGED, this.showTab, this);
    // The members are read at the click, so the window gets those of the latest answer, or an
    // empty list before the first one.
    this.btnMembers.clk(() => ui.popup(TreasureGuildListView, { params: [this.ranks?.members ?? []] }), this);
    observer.on(BAY_RANKS_ARRIVED, this.arrived, this);
    this.showTab();
    this.draw();
    // The points are those of today.
    observer.on(NEXT_DAY, () => netSender.c_8845(), this, true);
  }
  private showTab(): void {
    this.boxGuild.visible = this.tabBtn.selectIndex === GUILD_TAB;
    // Derived from the other box, so exactly one of the two is shown.
    this.boxPersonal.visible = !this.boxGuild.visible;
  }
  private arrived(ranks: Msg<8847>): void {
    this.ranks = ranks;
    this.draw();
  }
  private draw(): void {
    const { ranks } = this;
    // Without an answer the lists get `undefined` instead of vacant rows, which would claim that
    // nobody has a place yet.
    this.lstGuild.setDataArr(ranks && withVacant(ranks.guilds));
    this.lstPersonal.setDataArr(ranks && withVacant(ranks.players, 1));
    this.showFirst(ranks?.players?.[0]);
  }
  private showFirst(first: BayPlayerRank | undefined): void {
    this.faceFirst.setHeadInfo(first?.head ?? NO_HEAD, first?.headFrame ?? 0);
    // "Vacant" is a statement about the ranking, so the name stays blank until there is one.
    const vacant = this.ranks ? lanTxt.k_484 : '';
    fitText(this.lblFirst, first?.playerName ?? vacant, FIRST_NAME.room, FIRST_NAME.sizes);
    this.lblFirstPoint.textFlow = fill(lanTxt.k_1358, first?.myPoint ?? 0);
    this.lstFirst.setDataArr(cellsOf(rewardOfPlace(BoatReward.player, 1)));
    this.lblFirstGuild.text = '';
    // A player without a guild has no server name to load, and the label cleared above stays
    // empty.
    if (!first?.familyName) return;
    void loadServerName(first.familyId).then((server) => {
      // A newer answer brings new objects, so comparing by identity drops a name that was
      // requested for the former first player.
      if (this.ranks?.players?.[0] === first) this.lblFirstGuild.text = guildText(server, first.familyName);
    });
  }
}

/** A place in the ranking of the guilds. The first one also brings a title. */
export class TreasureIntegralRender extends Row('TreasureIntegralRenderSkin')<BayGuildRank | null> {
  protected override dataChanged(): void {
    const { data } = this;
    const place = this.itemIndex + 1;
    this.rankView.setRank(place);
    this.lblIntegral.textFlow = fill(lanTxt.k_1359, data?.familyPoint ?? 0);
    // A vacant place says so in this label. For a guild it is blank until the server's name is
    // loaded, so that no former guild's name remains.
    this.lblServer.text = data ? '' : lanTxt.k_484;
    const titleItem = config.title.get(commonNum(BayConst.title))?.itemId;
    // The title is put before the other rewards, for the first place alone, and only if the
    // configured title has an item to show.
    const title = place === 1 && titleItem ? [{ key: titleItem, value: 1 }] : [];
    this.lstRwd.setDataArr(cellsOf([...title, ...rewardOfPlace(BoatReward.guild, place)]));
    if (!data) return;
    void loadServerName(data.familyId).then((server) => {
      if (this.data === data) this.lblServer.text = guildLines(server, data.familyName);
    });
  }
}

/** A place in the ranking of the players, from the second one on. */
export class TreasurePersonalRender extends Row('TreasurePersonalRenderSkin')<BayPlayerRank | null> {
  protected override dataChanged(): void {
    const { data } = this;
    // The first player isn't in this list, so row 0 is place 2.
    const place = this.itemIndex + 2;
    this.lblRank.text = StringUtil.substitute(lanTxt.k_99, place);
    this.lstRwd.setDataArr(cellsOf(rewardOfPlace(BoatReward.player, place)));
    this.faceView.visible = !!data;
    this.boxEmpty.visible = !data;
    this.lblServer.text = '';
    // Set for vacant places too, because the empty text has to replace the name of a player whom
    // this row showed before.
    fitText(this.lblName, data?.playerName ?? '', BESIDE_PLACE, NAME.sizes);
    this.lblIntegral.textFlow = data ? fill(lanTxt.k_1358, data.myPoint) : '';
    if (!data) return;
    this.faceView.setHeadInfo(data.head, data.headFrame);
    if (!data.familyName) return;
    void loadServerName(data.familyId).then((server) => {
      if (this.data === data) this.lblServer.text = guildLines(server, data.familyName);
    });
  }
}

/** The members of the player's guild by their points. */
export class TreasureGuildListView extends View('TreasureGuildListSkin') {
  override onOpen(members: readonly BayMemberRank[] = []): void {
    // Members are matched by name. A player who isn't found gives -1 + 1 = 0, which is falsy and
    // so shows the text for having no rank.
    const place = members.findIndex(({ name }) => name === userModel.name) + 1;
    this.lstPlayer.setDataArr(members);
    this.lblEmpty.visible = !members.length;
    this.lblMyValue.text = itemModel.getCountById(BayItem.ownPoints);
    this.lblMyRank.text = place || lanTxt.bayNoRank;
  }
}

export class TreasureGuildRender extends Row('TreasureGuildRenderSkin')<BayMemberRank> {
  protected override dataChanged(): void {
    const { name, power, point } = this.data;
    this.rankItem.setRank(this.itemIndex + 1);
    // Starts at the second size, so a name here is tried at 18, 16 and 14 and never at 20.
    fitText(this.lblName, name, NAME.room, NAME.sizes.slice(1));
    this.lblCombat.text = StringUtil.getDigitString(power);
    this.lblIntegral.text = point;
  }
}
