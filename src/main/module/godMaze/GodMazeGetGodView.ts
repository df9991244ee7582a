/*
 * Offers two forms of the same choice, one with portraits and skill lists and one with full
 * figures. Each view looks up its event, stops early if there is none, and otherwise hands its
 * three cards and the event's goddess ids to `deal`. Confirming sends `c_11032` with the event and
 * the choice, and the view closes only when that call returns a truthy value.
 */
import type { ComponentProps, KindOf } from '#engine';
import { ColorUtil, fill, lanTxt, request, StringUtil } from '#pub';
import type { GodMazeEvent } from '#protocol/godMaze';
import { showGodAvatar } from '#common/goddess/godPlace';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { CardPicker } from './CardPicker.ts';
import { GodMazeGodInfoView } from './GodMazeGodInfoView.ts';
import { godMazeModel } from './GodMazeModel.ts';
import { joinedGrowth, skillsOfMonster } from './mazeProps.ts';
import { flyToTab } from './toHall.ts';

declare module '#engine' {
  interface Kinds {
    GodMazeGetGodRender: KindOf<GodMazeGetGodRender, ComponentProps>;
    GodMazeNewGetGodRender: KindOf<GodMazeNewGetGodRender, ComponentProps>;
  }
}

/** The power that a goddess would have after joining. */
function combatOf(godId: number): number {
  // She is counted at the level and star of `joinedGrowth` and without an arm. `skillPower` isn't
  // added here, whereas the sort order of the line-up page includes it.
  const { level, star } = joinedGrowth();
  return PropUtil.getCombat(godMazeModel.getGodPropsByCfgId(godId, false, level, star));
}
/**
 * The two flags leave out the arm and mark her as joined, so the popup uses the same level and
 * star as `combatOf`.
 */
const showInfo = (godId: number) => ui.popup(GodMazeGodInfoView, { params: [godId, false, true] });

/** A goddess who can be invited: her portrait and skills. */
export class GodMazeGetGodRender extends View('GodMazeGetGodRenderSkin') {
  itemIndex = 0;
  selected = false;

  updateGodInfo(godId: number): void {
    const row = config.goddess.get(godId);
    this.lblName.text = row?.name ?? '';
    // For an id without a row the colour falls back to entry 0, but the frame below falls back to
    // number 1.
    this.lblName.textColor = ColorUtil.COLOR_NUM[row?.quality ?? 0]!;
    this.imgquality.source = `ns_bq_${row?.quality ?? 1}_png`;
    this.imgGod.source = row?.headPortraitRes ?? null;
    this.lstSkill.setDataArr(skillsOfMonster(row?.mirrorId));
    this.lblInfo.clk(() => showInfo(godId), this);
  }
}

/** Invites one of three goddesses, who are shown as portraits. */
export class GodMazeGetGodView extends View('GodMazeGetGodSkin', CardPicker) {
  override onOpen(record?: GodMazeEvent): void {
    const event = this.eventOf(record);
    if (!event) return;
    this.deal({
      cards: [this.shop0, this.shop1, this.shop2],
      offers: event.configId,
      fill: (card, id) => card.updateGodInfo(id),
      confirm: this.btnBuy,
      cancel: this.btnCancel,
      choose: (choice) => {
        if (request(11023).c_11032(event.eventId, choice)) this.close();
      },
    });
  }
}

/** A goddess who can be invited, as a full figure. */
export class GodMazeNewGetGodRender extends View('GodMazeNewGetGodRenderSkin') {
  itemIndex = 0;
  selected = false;

  updateGodInfo(godId: number): void {
    // Only the first skill is shown; if her monster has none, the icon is cleared.
    const [skill] = skillsOfMonster(config.goddess.get(godId)?.mirrorId);
    this.imgType.source = skill ? ResNameUtil.getSkilIcon(skill) : null;
    this.imgName.source = `ns_gs_name_h_${godId}_png`;
    this.lblValue.textFlow = fill(lanTxt.godMazePower, StringUtil.getDigitString(combatOf(godId)));
    this.imgInfo.clk(() => showInfo(godId), this);
    showGodAvatar(this.boxAvatar, godId);
  }
  override destroy(): void {
    showGodAvatar(this.boxAvatar);
  }
}

/** Invites one of three goddesses, who are shown as full figures. */
export class GodMazeNewGetGodView extends View('GodMazeNewGetGodSkin', CardPicker) {
  override onOpen(record?: GodMazeEvent): void {
    const event = this.eventOf(record);
    if (!event) return;
    this.deal({
      cards: [this.god0, this.god1, this.god2],
      offers: event.configId,
      fill: (card, id) => card.updateGodInfo(id),
      others: 'grey',
      confirm: this.btnSure,
      choose: (choice, card) => {
        // A falsy result leaves the view open and starts no flight.
        if (!request(11023).c_11032(event.eventId, choice)) return;
        // `choice` counts from 1: choice 2 reads `configId[1]`. The flight starts from the card,
        // and so it comes before `close`.
        flyToTab('btnGod', config.goddess.get(event.configId[choice - 1])?.headPortraitRes, card);
        this.close();
      },
    });
  }
}
