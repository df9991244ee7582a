import type { BitmapLabel, DisplayObject, Label } from '#engine';
import type { FriendInfo } from '#protocol/friend';
import { getLvstring } from '#core/player/levelText';
import { fitText } from '../controls/texts/fitText.ts';
import type { DressfaceView } from './DressfaceView.ts';
import { showInLine, showVip, vipRules } from './playerMarks.ts';

interface Parts {
  readonly boxFace: DressfaceView;
  readonly lblName: Label;
  readonly lblLvl: Label;
  readonly lblFight: Label;
  readonly vip_bg: DisplayObject;
  readonly fntVip: BitmapLabel;
  readonly imgWed: DisplayObject;
}
const NAME = { room: 150, sizes: [22, 20, 18] };

/**
 * Shows a friend's head, name, level, power and marks in a row about his house. The row has the parts of `friendRow`.
 */
export function showFriend(row: Parts, { head, headFrame, name, level, power, vip, mate }: FriendInfo): void {
  row.boxFace.setHeadInfo(head, headFrame);
  fitText(row.lblName, name, NAME.room, NAME.sizes);
  row.lblLvl.text = getLvstring(level);
  row.lblFight.text = power;
  showVip(row.vip_bg, row.fntVip, vip, vipRules.known);
  showInLine(row.imgWed, mate === 1);
}
