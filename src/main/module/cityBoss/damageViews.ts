/*
 * Draws the damage rankings and the reward lists for the dragon and for the attacker of the city.
 * A ranking popup listens for its model's events and hands the model's current list to
 * `showRanks`, which numbers the entries and fills the list; the row classes then draw one entry
 * each through `showPlace`. The reward views read fixed tables through `rewardsOf` and therefore
 * draw once, on opening.
 */
import type { DisplayObject, Label, List } from '#engine';
import { lanTxt, netSender, observer, StringUtil } from '#pub';
import type { BossDamage } from '#protocol/boss';
import type { RankItemView } from '#common/players/RankItemView';
import { fitText } from '#common/controls/texts/fitText';
import { gridModel } from '#core/items/GridModel';
import { userModel } from '#core/player/UserModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Component } from '#core/views/Component';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { atkCityModel } from './AtkCityModel.ts';
import { bDragonModel } from './BlackDragonModel.ts';
import { CITY_ATTACKS_CHANGED, CITY_HURT_CHANGED, DRAGON_HURT_CHANGED, HATE_CHANGED } from './events.ts';
import { Enemy } from './ids.ts';
import { type CityRewardRow, rewardsOf } from './tables.ts';

/**
 * The rank isn't part of the message. `showRanks` derives it from the position in the list, so the
 * entries have to arrive in ranking order.
 */
interface Place extends BossDamage {
  readonly rank: number;
}
const NAME = { room: 214, sizes: [20, 18, 16] };

// ---- damage ----

interface PlaceRow {
  readonly rankItem: RankItemView;
  readonly lblName: Label;
  readonly lblHurt: Label;
}
function showPlace({ rankItem, lblName, lblHurt }: PlaceRow, { rank, name, hurt }: Place): void {
  rankItem.setRank(rank);
  fitText(lblName, name, NAME.room, NAME.sizes);
  lblHurt.text = StringUtil.getDigitString(hurt);
}
export class DragonRankRender extends Row('DragonRankRenderSkin')<Place> {
  protected override dataChanged(): void {
    showPlace(this, this.data);
  }
}
export class AtkCityRankRender extends Row('AtkCityRankRenderSkin')<Place> {
  protected override dataChanged(): void {
    showPlace(this, this.data);
  }
}

/**
 * The shared base of both ranking popups. `declare` only gives types to the parts and creates no
 * fields, so the class doesn't reset them to undefined.
 */
abstract class DamageRankPopup extends Component {
  declare lstRank: List<Place>;
  declare lblRank: Label;
  declare lblHurt: Label;
  declare emptyView: DisplayObject;

  protected showRanks(ranks: readonly BossDamage[], hurt: number): void {
    // `findIndex` gives -1 for a player who isn't ranked, so adding 1 yields 0, which the label
    // below replaces with a text. The first entry yields 1.
    const own = ranks.findIndex(({ playerId }) => playerId === userModel.playerid) + 1;
    // The entries are copied, so adding the rank leaves the model's own objects untouched.
    this.lstRank.setDataArr(ranks.map((one, i) => ({ ...one, rank: i + 1 })));
    this.lblRank.text = own || lanTxt.k_100;
    this.lblHurt.text = StringUtil.getDigitString(hurt);
    this.emptyView.visible = !ranks.length;
  }
}

export class DragonRankView extends View('DragonRankSkin', DamageRankPopup) {
  override onOpen(): void {
    // `draw` ignores what the events carry and reads the model again. `HATE_CHANGED` is needed
    // because the mood text depends on `hateBuffTime`.
    for (const event of [DRAGON_HURT_CHANGED, HATE_CHANGED]) observer.on(event, this.draw, this);
    this.draw();
  }
  private draw(): void {
    const { infos, hurt, hateBuffTime } = bDragonModel;
    // `hateBuffTime` is an end time on the server's clock; once that moment is reached the dragon
    // counts as calm.
    const isFurious = hateBuffTime > svrTmModel.serverTime;
    this.showRanks(infos, hurt);
    this.lblBuff.text = isFurious ? lanTxt.dragonFurious : lanTxt.dragonCalm;
  }
}

export class AtkCityRankView extends View('AtkCityRankSkin', DamageRankPopup) {
  override onOpen(): void {
    for (const event of [CITY_ATTACKS_CHANGED, CITY_HURT_CHANGED]) observer.on(event, this.draw, this);
    this.draw();
    // Asked last: the listeners are already in place for the answer, and the popup shows what the
    // model holds until then.
    netSender.c_4364();
  }
  private draw(): void {
    const { ranks, hurt } = atkCityModel;
    this.showRanks(ranks, hurt);
  }
}

// ---- rewards ----

export class DragonRwdRender extends Row('DragonRwdRenderSkin')<CityRewardRow> {
  protected override dataChanged(): void {
    const { rank, reward } = this.data;
    this.rankItem.setRank(rank);
    this.lstRwd.setDataArr(gridModel.getGridVoList(reward) ?? []);
  }
}
export class DragonRwdView extends View('DragonRwdSkin') {
  override onOpen(): void {
    // Rewards for places come first, followed by those won in other ways.
    this.lstReward.setDataArr([...rewardsOf(Enemy.dragon, true), ...rewardsOf(Enemy.dragon, false)]);
  }
}

export class AtkCityRwdRender extends Row('AtkCityRwdRenderSkin')<CityRewardRow> {
  protected override dataChanged(): void {
    const { rank, reward } = this.data;
    // Stricter than the test in `rewardsOf`, which accepts a digit anywhere. A rank of '3' is
    // shown by the rank item, while '4,10' becomes the text '4-10' and a text without a comma
    // stays as it is.
    const isPlace = /^\d+$/.test(rank);
    this.rankItem.visible = isPlace;
    this.rankItem.setRank(isPlace ? rank : null);
    this.lblRank.text = isPlace ? '' : rank.replace(',', '-');
    this.lstRwd.setDataArr(gridModel.getGridVoList(reward) ?? []);
  }
}
export class AtkCityRwdView extends View('AtkCityRwdSkin') {
  override onOpen(): void {
    this.lstRwd0.setDataArr(rewardsOf(Enemy.attacker, true));
    this.lstRwd1.setDataArr(rewardsOf(Enemy.attacker, false));
  }
}
