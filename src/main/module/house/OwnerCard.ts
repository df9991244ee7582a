/*
 * Fills in the part of the house screen that describes the owner of the visited house. show takes
 * the owner's data from wedRoom.visitInfo and then calls showStates, which reads the garden and
 * boss models. showStates can also run alone when only those states or the friendship have
 * changed.
 */
import type { PartsOf } from '#engine';
import { fill, lanTxt } from '#pub';
import { Card, showCard } from '#common/players/playerMarks';
import { fitText } from '#common/controls/texts/fitText';
import { serverIdOf } from '#core/player/serverNames';
import { config } from '#core/tables/config';
import { gfKfModel } from '#module/friend/GoodFriendKfModel';
import { wedFlowerModel } from '#module/garden/WedFlowerModel';
import { wedBossModel } from '#module/houseBoss/WedBossModel';
import { showHouseState } from './houseState.ts';
import { wedRoom } from './WedRoomModel.ts';

type Screen = Pick<
  PartsOf<'WedRoomMainSkin'>,
  'boxFace' | 'imgCard' | 'imgFriend' | 'lblBossStats' | 'lblFlowerStats' | 'lblKf' | 'lblName' | 'lblStyle'
>;

/** The card of another house: its owner, and the state of garden and boss. */
export class OwnerCard {
  constructor(private readonly screen: Screen) {}

  show(): void {
    const { visitInfo: house } = wedRoom;
    // Without a visited house the labels keep their earlier content.
    if (!house) return;
    const { lblName, lblKf, boxFace, imgCard, lblStyle } = this.screen;
    const { playerId, name, head, headFrame, vipCard, houseLevel } = house;
    fitText(lblName, name, 150, [22, 20, 18]);
    lblKf.textFlow = gfKfModel.checkIsKfFriend(playerId) ? fill(lanTxt.k_1347, serverIdOf(playerId)) : '';
    boxFace.setHeadInfo(head, headFrame);
    // Only the supreme card is passed on; other cards count as 0, the same as having none.
    showCard(imgCard, vipCard === Card.supreme ? vipCard : 0);
    // A house at level 0 takes its style text from row 1.
    lblStyle.text = config.marriageHomeLevel.get(houseLevel || 1)?.decoration;
    this.showStates();
  }
  /** Shows the state of garden and boss. Owners who aren't friends yet have a button to become one. */
  showStates(): void {
    const { lblFlowerStats, lblBossStats, imgFriend } = this.screen;
    const { isFlowerOpen, state } = wedFlowerModel;
    showHouseState(lblFlowerStats, isFlowerOpen, !!state);
    showHouseState(lblBossStats, wedBossModel.isBossOpen, wedBossModel.bossHp > 0);
    // A negative result means that the owner wasn't found among the friends.
    imgFriend.visible = wedRoom.checkVisityMyFriend() < 0;
  }
}
