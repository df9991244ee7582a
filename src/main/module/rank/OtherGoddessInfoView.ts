/*
 * Pages through another player's goddesses and draws the chosen one with her skills and
 * attributes. On opening it shows what `otherModel` already holds, then asks the server and draws
 * again on `PLAYER_GODDESSES_ARRIVED`. Each redraw goes through `turn`, which keeps `index` within
 * `goddesses` and chooses between the figure and the empty notice.
 */
import { fill, lanTxt, loopMgr, netSender, observer } from '#pub';
import type { GoddessInfo } from '#protocol/goddess';
import { GodFigure } from '#common/goddess/GodFigure';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { goddessModel } from '#module/goddess/GoddessModel';
import { goddessUpModel } from '#module/goddess/GoddessUpModel';
import { PLAYER_GODDESSES_ARRIVED } from './events.ts';
import { NO_ANSWER_MS, otherModel } from './OtherModel.ts';

const powerOf = ({ info }: GoddessInfo): number => info?.power ?? 0;

/** Another player's goddesses, one at a time. Those of his team come first, then it goes by power. */
export class OtherGoddessInfoView extends View('OtherGoddessInfoSkin') {
  /**
   * Created together with the view's fields, so `boxGod` must already exist when the base
   * constructor has finished.
   */
  private readonly figure = new GodFigure(this.boxGod);
  private goddesses: GoddessInfo[] = [];
  private index = 0;

  override onCreate(): void {
    this.boxGod.mask = this.boxMask;
    this.combatView.isShowDatail = false;
  }
  override onOpen(playerId: number): void {
    // Without this reset, `showGoddesses` would look for the goddess last shown for the previous
    // player.
    this.goddesses = [];
    this.index = 0;
    observer.on(PLAYER_GODDESSES_ARRIVED, () => this.showGoddesses(playerId), this);
    this.btnLeft.clk(() => this.turn(-1), this);
    this.btnRight.clk(() => this.turn(1), this);
    this.showGoddesses(playerId);
    loopMgr.once(() => (this.lblNone.visible = !this.goddesses.length), this, NO_ANSWER_MS);
    netSender.c_6607(playerId);
  }
  override destroy(): void {
    this.figure.close();
  }

  /** The goddess who is shown stays, even if new records change her place. */
  private showGoddesses(playerId: number): void {
    const info = otherModel.getOtherGodInfo(playerId);
    // Has to be read before the list is replaced, since `index` refers to the old order.
    const shown = this.goddesses[this.index]?.configId;
    // Goddesses without a row in the table are dropped here; `show` relies on that when it reads
    // the row without a check.
    this.goddesses = (info?.goddesses ?? []).filter(({ configId }) => config.goddess.get(configId));
    // Power decides only between equal `isPlayer` values: a team member with 50 stands before
    // another goddess with 900.
    this.goddesses.sort((a, b) => b.isPlayer - a.isPlayer || powerOf(b) - powerOf(a));
    // If the goddess is no longer in the list, or none was shown, the search gives -1 and the
    // first one is taken.
    this.index = Math.max(
      0,
      this.goddesses.findIndex(({ configId }) => configId === shown),
    );
    this.turn(0);
    // `turn` has just shown the notice for an empty list. Without a record nothing is known yet,
    // so it is hidden again until the timer in `onOpen` decides. A record without goddesses keeps
    // it at once.
    if (!info) this.lblNone.visible = false;
  }
  private turn(step: number): void {
    const { length } = this.goddesses;
    // Wraps around at both ends: with three goddesses, a step of -1 from 0 gives 2, and a step of
    // 1 from 2 gives 0. An empty list gives 0 instead of a division by zero.
    this.index = length && (this.index + step + length) % length;
    const goddess = this.goddesses[this.index];
    this.grpInfo.visible = !!goddess;
    this.lblNone.visible = !goddess;
    this.btnLeft.visible = this.btnRight.visible = length > 1;
    if (goddess) this.show(goddess);
    else this.figure.close();
  }

  private show(goddess: GoddessInfo): void {
    const { configId, level, star, skin, isPlayer } = goddess;
    const row = config.goddess.get(configId)!;
    this.figure.showLook(row, config.goddessAttire?.get(skin));
    this.img_name.source = `ns_gs_name_h_${configId}_png`;
    this.img_quality.source = `ns_bq_${row.quality}_png`;
    this.imgType.source = `goddess_${row.godType}_png`;
    this.lbl_godType.text = goddessModel.getGoddessTypeName(row);
    this.lblFightTips.visible = !!isPlayer;
    this.lblLvl.textFlow = fill(lanTxt.k_81, level);
    this.lblStar.textFlow = fill(lanTxt.k_315, star);
    this.combatView.setCombat(powerOf(goddess));
    this.lstSkill.setDataArr(goddessUpModel.getSkillInfos(configId, undefined, goddess));
    this.lstProps.setDataArr(PropUtil.getPropVos(otherModel.getOtherGodProps(goddess)));
    // These attributes fill one line of text, apart from the list above; with none of them the
    // label is empty.
    const own = PropUtil.getPropVos(otherModel.getOtherGodAtkProp(goddess));
    this.lblAddProp.text = own.map(({ name, valueStr }) => `${name} ${valueStr}`).join('  ');
  }
}
