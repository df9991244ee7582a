import type { Label } from '#engine';
import { ColorUtil, DateUtil, fill, lanTxt, TypeUtil } from '#pub';
import type { FamilyMember } from '#protocol/guild';
import { svrTmModel } from '#core/time/SvrTmModel';
import type { DressfaceView } from './DressfaceView.ts';

interface MemberParts {
  readonly faceView: DressfaceView;
  readonly lbl_fam_name: Label;
  readonly lbl_fight: Label;
  readonly lbl_contribute: Label;
  readonly leavetime: Label;
}

/** Whole seconds since the member logged out, at least one; 0 while he is online. */
export const secondsAway = ({ logouttime }: FamilyMember): number =>
  logouttime ? Math.max(1, Math.floor((svrTmModel.serverTime - logouttime) / 1000)) : 0;

/** Fills the parts that all rows about guild members have. */
export function showMember(row: MemberParts, member: FamilyMember, postName: string): void {
  const away = secondsAway(member);
  row.faceView.setHeadInfo(member.head, member.headFrame);
  row.lbl_fam_name.textFlow = fill(lanTxt.k_67, postName, member.name);
  row.lbl_fight.text = TypeUtil.numberUtill(member.power);
  row.lbl_contribute.text = member.fund;
  row.leavetime.text = away ? DateUtil.getTypeTimeByStr2(away, 1) : lanTxt.k_974;
  row.leavetime.textColor = away ? ColorUtil.RED : ColorUtil.GREEN;
}
