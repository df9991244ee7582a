/*
 * Draws the day's city bosses from the rows of `config.cityBoss` and the state kept in
 * `atkCityModel`. A page first draws what the model already holds and then sends its request; news
 * that reaches the model posts `CITY_ATTACKS_CHANGED`, and the page draws again. The main page's
 * draw fills the boxes and the bar, then hands over to one method for the selected boss and one
 * for the general state. Those two share `time`, `worldKills` and `bossId`, and each owns one
 * label that may carry a countdown.
 */
import { Module } from '#core/jumps/modules';
import { type ComponentProps, type KindOf } from '#engine';
import { CDUtil, DateUtil, fill, lanTxt, markup, netSender, observer } from '#pub';
import type { CityDrop } from '#protocol/cityBoss';
import { fitText } from '#common/controls/texts/fitText';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { cityModel } from '#module/main/CityModel';
import { atkCityModel } from './AtkCityModel.ts';
import { AtkCityRwdView } from './damageViews.ts';
import { CITY_ATTACKS_CHANGED } from './events.ts';
import type { CityBossRow } from './tables.ts';

declare module '#engine' {
  // Adds the item view to the engine's `Kinds` by declaration merging, for the type checker alone.
  interface Kinds {
    AtkCityBossItemView: KindOf<AtkCityBossItemView, ComponentProps>;
  }
}

const NAME = { room: 156, sizes: [18, 16, 14] };
/**
 * A missing row is looked up as id 0; callers treat an absent monster as an empty name or no
 * picture.
 */
const monsterOf = (row: CityBossRow | undefined) => config.monster.get(row?.monsterId ?? 0);
const nameOf = (row: CityBossRow | undefined): string => monsterOf(row)?.name ?? '';

export class AtkCityBossItemView extends View('AtkCityBossItemSkin') {
  show(row: CityBossRow, isSelected: boolean, isKilled: boolean, stands: boolean): void {
    const monster = monsterOf(row);
    this.imgBoss.source = monster ? ResNameUtil.getMonsterHead(monster.res) : null;
    fitText(this.lblName, nameOf(row), NAME.room, NAME.sizes);
    this.imgSelect.visible = isSelected;
    this.imgKill.visible = isKilled;
    // Killed bosses and those still to come both show `imgBlack`, since `stands` holds for the
    // present one alone. `imgKill` tells the two apart.
    this.imgBlack.visible = !stands;
  }
}

/** The bosses that attack the city today, one after the other. Each one comes once enough world bosses have fallen. */
export class AtkCityBossView extends View('AtkCityBossSkin') {
  /** The selected boss's place in the list; -1 follows the present one. */
  private selected = -1;

  override onOpen(): void {
    // An instance that is opened a second time would otherwise keep the boss chosen before.
    this.selected = -1;
    this.btnRecord.clk(() => ui.popup(AtkCityBossDropView), this);
    this.btnInfo.clk(() => ui.popup(AtkCityRwdView), this);
    this.btnLink.clk(this.go, this);
    for (const [i, boss] of this.bosses.entries()) boss.clk(() => this.select(i), this);
    observer.on(CITY_ATTACKS_CHANGED, this.draw, this);
    this.draw();
    netSender.c_4362();
  }

  private get bosses(): AtkCityBossItemView[] {
    return [this.bossView0, this.bossView1, this.bossView2, this.bossView3, this.bossView4];
  }
  /** The boss that stands in the city or comes next; `undefined` once all are killed. */
  private get next(): CityBossRow | undefined {
    // The list is in order of attack, so the number of killed bosses is also the index of the
    // next: with 1 killed it is `list[1]`, the second row.
    return config.cityBoss.list[atkCityModel.attacks.killed];
  }

  private select(at: number): void {
    this.selected = at;
    this.draw();
  }

  private draw(): void {
    const { list } = config.cityBoss;
    // This `bossId` is the id of a row in `config.cityBoss`, unlike the model's own `bossId`,
    // which is a unit on the map.
    const { killed, worldKills, bossId } = atkCityModel.attacks;
    // Without a selection, 0 killed gives place 0. With 5 of 5 killed the index 5 is cut to 4, so
    // the last boss stays on display, marked as killed.
    const at = this.selected < 0 ? Math.min(killed, list.length - 1) : this.selected;
    const boxes = [this.boxValue0, this.boxValue1, this.boxValue2, this.boxValue3, this.boxValue4];
    const needs = [this.lblNeed0, this.lblNeed1, this.lblNeed2, this.lblNeed3, this.lblNeed4];
    for (const [i, boss] of this.bosses.entries()) {
      const row = list[i];
      // The page has five places. With a shorter list the surplus ones are hidden together with
      // their boxes and not filled.
      boss.visible = boxes[i]!.visible = !!row;
      if (!row) continue;
      boss.show(row, i === at, i < killed, row.id === bossId);
      needs[i]!.text = String(row.need);
    }
    this.img_bar.scaleX = progressOf(worldKills, list);
    this.lblLeft.text = lanTxt.k_412 + Math.max(0, list.length - killed);
    this.lblKill.textFlow = fill(lanTxt.cityWorldKills, worldKills);
    this.showBoss(list[at], at < killed);
    this.showState();
  }

  private showBoss(row: CityBossRow | undefined, isKilled: boolean): void {
    const { lblTipsTm } = this;
    const { worldKills, bossId, time } = atkCityModel.attacks;
    this.lblName.text = nameOf(row);
    this.bossGrp.showLook({ bodyResId: Number(monsterOf(row)?.res ?? 0) });
    this.lstRwd.setDataArr(gridModel.getGridVoList(row?.reward) ?? []);
    // Just one of the cases below starts a countdown, so one from an earlier draw is dropped
    // first; it could write over the text of the other cases.
    CDUtil.ins.remove(lblTipsTm);
    // The first case that fits wins, so the order matters: a standing boss is reported before the
    // world kills are compared, and a boss with enough kills still waits for those ahead of it.
    // The comparison with `next` is by identity, which works because both rows come from the same
    // list.
    if (!row || isKilled) lblTipsTm.text = '';
    else if (row.id === bossId) lblTipsTm.textFlow = fill(lanTxt.k_431, nameOf(row));
    else if (worldKills < row.need) lblTipsTm.textFlow = markup(lanTxt.k_413);
    else if (row !== this.next) lblTipsTm.textFlow = markup(lanTxt.cityOthersFirst);
    else if (atkCityModel.checkAtkCityOpen()) this.countDown(lblTipsTm, lanTxt.k_432);
    else lblTipsTm.textFlow = fill(lanTxt.k_430, DateUtil.getTimeStrYMDHM(time, '{3}:{4}'));
  }

  /** Tells what brings the next boss, or how long the present one stays. */
  private showState(): void {
    const { lblTips, next } = this;
    const { worldKills, bossId } = atkCityModel.attacks;
    CDUtil.ins.remove(lblTips);
    this.btnLink.visible = !!next;
    // A standing boss comes before the count of world kills, because `time` then tells how long it
    // stays. With no boss, 3 world kills and a need of 5, the text asks for 2 more.
    if (!next) lblTips.textFlow = markup(lanTxt.k_424);
    else if (bossId)
      this.countDown(lblTips, `${fill(`${lanTxt.k_425}</font>`, nameOf(next))}\n${lanTxt.k_435}`);
    else if (worldKills < next.need)
      lblTips.textFlow = fill(lanTxt.k_423, next.need - worldKills, nameOf(next));
    else if (atkCityModel.checkAtkCityOpen()) this.countDown(lblTips, lanTxt.k_429);
    else this.countDown(lblTips, `${lanTxt.k_428}\n${lanTxt.k_426}`);
  }
  private countDown(label: typeof this.lblTips, text: string): void {
    const { time } = atkCityModel.attacks;
    // A time that has already passed starts no countdown but empties the label, which is also what
    // happens when a countdown runs out.
    if (time > svrTmModel.serverTime) countDownTo(label, time, text, () => (label.text = ''));
    else label.text = '';
  }

  private go(): void {
    const { next } = this;
    const { worldKills, bossId } = atkCityModel.attacks;
    // With no boss in the city and 3 of 5 needed kills, the button leads to the world bosses. Once
    // the need is met, or while a boss stands, it leads into the city.
    if (!bossId && next && worldKills < next.need) return void linkModel.doLinkTo(Module.worldBoss);
    ui.closeAllModule();
    cityModel.gotoAtkCity();
  }
}

/** The full part of the bar, which has equal distances between the marks of its bosses. */
function progressOf(kills: number, list: readonly CityBossRow[]): number {
  // Expects the needs in rising order. The mark of the boss at index i lies at (i + 0.5) / length,
  // and the bar moves evenly between two marks. With needs 2, 5, 10 and 3 kills, `met` is 1 and
  // `part` is (3 - 2) / (5 - 2), so the result is (1 - 0.5 + 0.33) / 3, about 0.28. With all needs
  // met, `part` is 0.5 and the bar is full; with 0 kills the negative value is cut to 0.
  const met = list.filter(({ need }) => need <= kills).length;
  const [from, to] = [list[met - 1]?.need ?? 0, list[met]?.need];
  const part = to === undefined ? 0.5 : (kills - from) / (to - from);
  return Math.min(1, Math.max(0, (met - 0.5 + part) / list.length));
}

/** The rare drops of the attackers, with their winners. */
export class AtkCityBossDropView extends View('AtkCityBossDropSkin') {
  override onOpen(): void {
    // The same event also announces new attacks and ranks, so the list may be drawn again with
    // unchanged drops.
    observer.on(CITY_ATTACKS_CHANGED, this.draw, this);
    this.draw();
    netSender.c_4366();
  }
  private draw(): void {
    this.lstRank.setDataArr(atkCityModel.drops);
    this.emptyView.visible = !atkCityModel.drops.length;
  }
}

export class AtkCityBossDropRender extends Row('AtkCityBossDropRenderSkin')<CityDrop> {
  protected override dataChanged(): void {
    const { time, name, bossId, itemId } = this.data;
    const row = config.cityBoss.get(bossId);
    const monster = monsterOf(row);
    this.imgBoss.source = monster ? ResNameUtil.getMonsterHead(monster.res) : null;
    fitText(this.lblBossName, nameOf(row), 108, [16, 14]);
    this.lblTm.text = DateUtil.getTimeStrYMDHM(time, DateUtil.font_10);
    this.lblName.text = name;
    this.itemView.setData(itemId);
  }
}
