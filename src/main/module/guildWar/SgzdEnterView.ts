/*
 * Fills the invitation to the guild war. Picture and title follow the kind of war that is enabled
 * when the popup opens, while the text comes from the limited play and the button's jump goes
 * through the link model.
 */
import { PlayEntryPopup } from '#common/frame/PlayEntryPopup';
import { linkModel } from '#core/jumps/LinkModel';
import { LimitType } from '#core/mainScreen/limitedEntries';
import { View } from '#core/views/View';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import { sgzdModel } from './SgzdModel.ts';

/**
 * `at` is the position of the background picture, which differs between the two wars.
 */
const MODES = {
  local: { ground: 'sgzd_bg_db01_png', title: 'sgzd_txt_sgzd_png', at: { x: 0, y: 0 } },
  cross: { ground: 'yhzc_bg_kfsyzd_png', title: 'yhzc_txt_kfsyzd_png', at: { x: 22, y: -61 } },
} as const;

/** Announces that a war has begun, with a button that leads to it. */
export class SgzdEnterView extends View('SgzdEnterSkin', PlayEntryPopup) {
  override onOpen(type: number = LimitType.guildWar, canEnter = true): void {
    const { ground, title, at } = MODES[sgzdModel.crsModel.crsSgzdEnabled ? 'cross' : 'local'];
    Object.assign(this.imgBg, at, { source: ground });
    this.imgTitle.source = title;
    this.imgInfo.source = 'yhzc_txt_zqgh_png';
    // Without `canEnter` the popup only announces the war.
    this.btnEnter.visible = canEnter;
    this.invite(limitPlayModel.describe(type), () => linkModel.linkToKingFight());
  }
}
