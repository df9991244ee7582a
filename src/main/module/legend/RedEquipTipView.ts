/*
 * Previews a suit, or a red weapon and body, on the player's figure. onOpen fills one of two
 * panels, and either way gets back a stand that dresses both the standing figure and the fight.
 * destroy takes both down again.
 */
import { looks, type ShowStand } from '#core/player/looks';
import { PropUtil } from '#core/player/PropUtil';
import { LookKind } from '#core/player/ShownLookModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { getLvstring } from '#core/player/levelText';
import { View } from '#core/views/View';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import { AttackShow } from '#battle/skill/AttackShow';
import { standOfSuit } from './looks.ts';
import { SUIT_TIERS } from './OrangeSuitModel.ts';
import type { SuitRow } from './tables.ts';

/** An orange suit, or a red weapon and body. */
interface Preview {
  readonly suitId?: number;
  readonly weaponId?: number;
  readonly clothId?: number;
}

/** Shows equipment on the player's figure, standing and in a fight. */
export class RedEquipTipView extends View('RedEquipTipSkin') {
  private readonly fight = new AttackShow(this.mainAvatar, this.monsterAvatar);

  /**
   * A suit takes precedence: the red panel is used when `suitId` is left out or finds no row.
   */
  override onOpen({ suitId, weaponId = 0, clothId = 0 }: Preview): void {
    const suit = config.equipcoordinates.get(suitId);
    this.boxOrangeSuit.visible = !!suit;
    this.boxRedEquip.visible = !suit;
    this.imgBg.source = suit ? 'dz_bg_cjys_jpg' : 'zb_bg_cjys_jpg';
    const stand = suit ? this.showSuit(suit) : this.showRed(weaponId, clothId);
    uiAvatarMgr.show(looks.bodyAndWeapon(stand, true), this.avatarBox, false, userModel.sex);
    this.fight.start(looks.bodyAndWeapon(stand, false));
  }
  override destroy(): void {
    uiAvatarMgr.rmv(this.avatarBox);
    // Ends the fight that onOpen started, which would otherwise outlive the page.
    this.fight.clear();
  }

  private showSuit(suit: SuitRow): ShowStand {
    const level = getLvstring(suit.lv, 1, false);
    // Splits the level text into its digits and the rest for two labels: a text such as "5阶" gives
    // "5" and "阶".
    this.fntLvl.text = level.replace(/\D/g, '');
    this.fntStage.text = level.replace(/\d/g, '');
    this.lblSuit.text = suit.name;
    // Joins the attributes of the three tiers into one list, whatever the player has activated.
    this.lstProp2.setDataArr(PropUtil.getPropVos(SUIT_TIERS.map(({ column }) => suit[column]).join(',')));
    return standOfSuit(suit.id);
  }
  private showRed(weaponId: number, clothId: number): ShowStand {
    const [weapon, body] = [config.equip.get(weaponId), config.equip.get(clothId)];
    this.lblWeapon.text = weapon?.name ?? '';
    this.lblBody.text = body?.name ?? '';
    this.lstProp0.setDataArr(PropUtil.getPropVos(weapon?.prop));
    this.lstProp1.setDataArr(PropUtil.getPropVos(body?.prop));
    // The ids go into the stand as they came, so a piece that was not given is 0 here while its
    // name stays empty.
    return { weaponInfo: [LookKind.equipment, weaponId], clothInfo: [LookKind.equipment, clothId] };
  }
}
