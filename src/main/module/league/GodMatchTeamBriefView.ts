/*
 * Shows another player's face, name and server with his three teams. The teams and powers come in
 * with the open call, while face and name are looked up in godMatchModel by the player's id. Each
 * team becomes a list of members, and the render draws one goddess of it.
 */
import type { LeagueGoddess, LeagueTeam } from '#protocol/league';
import { fitText } from '#common/controls/texts/fitText';
import { drawGodFighter } from '#common/goddess/godGridCell';
import { config } from '#core/tables/config';
import { serverNameOf } from '#core/player/serverNames';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { showFace } from './fighters.ts';
import { godMatchModel } from './GodMatchModel.ts';

interface TeamBrief {
  readonly playerId: number;
  readonly teamInfo: readonly LeagueTeam[] | null;
  readonly godsInfo: readonly LeagueGoddess[] | null;
}
interface Member {
  readonly godId: number;
  readonly index: number;
  readonly power: number;
}
const NAME = { room: 380, sizes: [24, 20] };

/** The teams of another player. */
export class GodMatchTeamBriefView extends View('GodMatchTeamBriefSkin') {
  override onOpen({ playerId, teamInfo, godsInfo }: TeamBrief): void {
    const player = godMatchModel.getPlayerInfo(playerId);
    showFace(this.face, player);
    fitText(this.txtName, player?.name ?? '', NAME.room, NAME.sizes);
    this.txtSer.text = serverNameOf(playerId);
    for (const [i, list] of [this.teamLst1, this.teamLst2, this.teamLst3].entries()) {
      // Here key is the place and value the goddess. A missing team gives an empty list, and a
      // goddess without a record in godsInfo has power 0.
      const members = (teamInfo?.[i]?.info ?? []).map(({ key: index, value: godId }): Member => ({
        godId,
        index,
        power: godsInfo?.find(({ id }) => id === godId)?.power ?? 0,
      }));
      list.setDataArr(members.sort((a, b) => a.index - b.index));
    }
  }
}

export class GodMatchBriefGodRender extends Row('GodMatchBriefGodRenderSkin')<Member> {
  protected override dataChanged(): void {
    const row = config.goddess.get(this.data.godId);
    // Set on every change, so a row hidden for an unknown goddess shows up again with a known one.
    this.visible = !!row;
    if (row) drawGodFighter(this, row, this.data.power);
  }
}
