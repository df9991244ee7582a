/*
 * Draws one defender as a list row, for the player's own ship or for another one. The shape of the
 * data decides between the two, which changes the bar colour and the crossed swords. A non-zero
 * monsterId then switches the picture, name and power from the player's own values to the monster
 * table.
 */
import { WHOLE } from '#core/tables/rates';
import { MovieClip } from '#pub';
import type { BayGuard } from '#protocol/treasureBay';
import { fitText } from '#common/controls/texts/fitText';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { hpText, powerText } from './shipTexts.ts';

const DEAD = 1;
const BAR = 97;
const NAME = { room: 102, sizes: [16, 14, 12] };
const POWER = { room: 118, sizes: [15, 13] };
const SWORDS = { url: 'sj_swordicon', pos: { x: 0, y: 0 } };

/** A defender of the player's own ship. */
export interface OwnGuard {
  readonly isMe: true;
  readonly player: BayGuard;
}

/** A defender of a ship: a player or a hired guard. On other ships the first one is the next to fight. */
export class TreasureGuardsRender extends Row('TreasureGuardsRenderSkin')<BayGuard | OwnGuard> {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.boxMonster.mask = this.imgMask;
  }

  protected override dataChanged(): void {
    const { data } = this;
    // Only the wrapper has an isMe key, so its presence tells the two kinds of data apart.
    const isOwn = 'isMe' in data;
    const guard = isOwn ? data.player : data;
    const { status, hpPro, monsterId, head, headFrame } = guard;
    const isDead = status === DEAD;
    this.imgDead.visible = isDead;
    // Only the row at index 0 can get the swords; if that guard is dead, no other row takes them
    // over.
    MovieClip.addDisplayMc(this.boxFight, SWORDS, !isOwn && !isDead && this.itemIndex === 0);
    this.imgBar.source = isOwn ? 'bar_green_png' : 'bar_red_png';
    // The bar is rounded down to whole pixels: half of WHOLE gives 48.5, so 48 of 97.
    this.imgBar.width = Math.floor((hpPro / WHOLE) * BAR);
    this.lblValue.text = hpText(hpPro);
    this.boxMonster.visible = !!monsterId;
    this.boxFace.visible = !monsterId;
    const row = config.monster.get(monsterId);
    if (row) this.imgMonster.source = ResNameUtil.getMonsterHead(row.res);
    else this.boxFace.setHeadInfo(head, headFrame);
    const power = monsterId ? PropUtil.getCombat(row?.prop) : guard.fight;
    fitText(this.lblName, monsterId ? (row?.name ?? '') : guard.playerName, NAME.room, NAME.sizes);
    fitText(this.lblCombat, powerText(power), POWER.room, POWER.sizes);
  }
}
