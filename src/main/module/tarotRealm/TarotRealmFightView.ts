/*
 * Shows the state of a running tarot realm fight by matching unit ids on the map with ids from the
 * tables. Opening the view builds two id lists, one by wave and one by goddess, and the place of
 * an id in its list gives the wave number or the goddess's row. A repeated scan of the map updates
 * the wave, while battle events update life and the fighting mark.
 */
import { ColorUtil, loopMgr, MovieClip, observer } from '#pub';
import { FightDisplay } from '#battle/display/FightDisplay';
import { DAMAGE_DEALT, UNIT_JOINED } from '#battle/events';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import type { GoddessRow } from '#module/goddess/GoddessModel';
import type { RoleInfo } from '#scene/unit/RoleInfo';
import { Role } from '#scene/unit/Role';
import { map } from '#scene/world';
import { TarotType } from './tables.ts';
import { tarotRealm } from './TarotRealmModel.ts';

const SCAN = 100;
const BAR = 87;

/** The display of a floor's fight: the present wave, and the life of the goddesses. */
export class TarotRealmFightView extends View('TarotRealmFightSkin', FightDisplay) {
  /** The monster of each wave. It tells which wave has come. */
  private waves: readonly number[] = [];
  /** The id of each goddess's unit on the map. */
  private units: readonly number[] = [];

  override onOpen(): void {
    // The model must have stored the floor's id before this view opens, which n_11356 does before
    // it posts TAROT_FIGHT_BEGUN.
    const floor = config.tarotDungeon.get(tarotRealm.curTarotCopyId);
    const mode = floor?.type ?? TarotType.single;
    const team = tarotRealm.getOutGodIdList(mode).flatMap((id) => config.goddess.get(id) ?? []);
    // An entry without a monster or boss becomes 0 instead of being dropped, so that the index
    // stays one less than the wave number.
    this.waves = (floor?.portMonsterId ?? []).map((id) => {
      const { monster, boss } = config.portMonster.get(id) ?? {};
      return monster || boss || 0;
    });
    // Must keep the order of the rows in lstGods, because cellOf uses a place found here as the
    // row's index.
    this.units = team.map(({ monsterId = 0 }) => monsterId);
    this.lblCeng.text = floor?.chapter ?? '';
    this.lblWave.text = 1;
    this.lstGods.setDataArr(team.map((row) => ({ row, mode })));
    loopMgr.loop(this.showWave, this, SCAN);
    observer.on(DAMAGE_DEALT, this.wounded, this);
    observer.on(UNIT_JOINED, this.joined, this);
  }

  private showWave(): void {
    const ids = map.units
      .getAllMapObject()
      .flatMap((unit) => (unit instanceof Role ? unit.roleInfo.basicInfo.id : []));
    // Ids that belong to no wave give -1 and are passed over. With waves 501, 502 and 503, a unit
    // 502 gives place 1 and the label 2. If there are roles but none matches, the label keeps its
    // value.
    const wave = ids.map((id) => this.waves.indexOf(id)).find((place) => place >= 0);
    if (wave !== undefined) this.lblWave.text = wave + 1;
    else if (!ids.length) this.lblWave.text = 0;
  }

  private cellOf(unit: number | undefined): TarotRealmFightGodRender | undefined {
    // A goddess without a monsterId is stored as 0, so an id of 0 must not be searched for.
    const place = unit ? this.units.indexOf(unit) : -1;
    return place < 0 ? undefined : (this.lstGods.rowAt(place) as TarotRealmFightGodRender);
  }
  private wounded(_caster: RoleInfo, { basicInfo }: RoleInfo, damage: number): void {
    // The damage is subtracted here, so basicInfo.hp is taken as the life before the hit.
    this.cellOf(basicInfo.id)?.setHp(basicInfo.hp - damage, basicInfo.maxhp);
  }
  private joined(unitId: number): void {
    this.cellOf(map.units.getRole(unitId)?.roleInfo.basicInfo.id)?.showAttack(true);
  }
}

/** A goddess of the team: her life, and a mark while she fights. */
export class TarotRealmFightGodRender extends Row('TarotRealmFightGodRenderSkin')<{
  readonly row: GoddessRow;
  readonly mode: number;
}> {
  protected override dataChanged(): void {
    this.imgGod.source = this.data.row.headPortraitRes ?? null;
    this.setHp(1, 1);
    this.showAttack(this.itemIndex === 0);
  }

  setHp(hp: number, most: number): void {
    const isDead = hp <= 0;
    // Overkill is clamped to an empty bar. With 50 of 200 life the ratio is 0.25, the bar floor(87
    // * 0.25) = 21 wide and the text 25%.
    const ratio = most > 0 ? Math.max(0, hp / most) : 0;
    this.imgDied.visible = isDead;
    this.imgGod.filters = isDead ? ColorUtil.FILTER_GRAY : null;
    this.imgBar.width = Math.floor(BAR * ratio);
    this.lblValue.text = `${Math.round(100 * ratio)}%`;
    if (isDead) this.showAttack(false);
  }
  /** Marks the goddess who fights. In the group mode, where all fight at once, none is marked. */
  showAttack(on: boolean): void {
    if (this.data.mode === TarotType.single) MovieClip.addDisplayMc(this.boxMc, { url: 'welfare_qfbtn' }, on);
  }
}
