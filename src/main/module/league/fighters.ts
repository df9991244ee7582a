import type { BitmapLabel, ComponentProps, Container, KindOf, Label } from '#engine';
import { HtmlUtil, lanTxt } from '#pub';
import { powerText } from '#core/player/powerText';
import type { LeaguePlayer } from '#protocol/league';
import type { DressfaceView } from '#common/players/DressfaceView';
import { fitText } from '#common/controls/texts/fitText';
import { figures } from '#common/appearance/figures';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { serverIdOf, serverNameOf } from '#core/player/serverNames';
import { getLvstring } from '#core/player/levelText';
import { View } from '#core/views/View';

declare module '#engine' {
  interface Kinds {
    GodMatchWinFailSignView: KindOf<GodMatchWinFailSignView, ComponentProps>;
  }
}

// Shared parts of the league's screens: players and results.

/** A stamp with the result of a player. */
export class GodMatchWinFailSignView extends View('GodMatchWinFailSignSkin') {
  /** 0 a win, 1 a loss. */
  setData(result: number): void {
    this.imgSign.source = result === 0 ? 'nsls_txt_sheng_png' : 'nsls_txt_fu_png';
  }
}

/** Server and name on a line each. On one line, long names would break in the middle. */
export const serverAndName = ({ id, name }: Pick<LeaguePlayer, 'id' | 'name'>): string =>
  `${serverNameOf(id)}\n${name}`;

export function showFace(
  face: DressfaceView,
  player: Pick<LeaguePlayer, 'head' | 'headFrame'> | undefined,
): void {
  face.setHeadInfo(player?.head ?? -1, player?.headFrame ?? 0);
}

/** The parts that show a player as a large figure, in the order of `fighterInfo` in the layouts. */
export interface FighterParts {
  readonly avatar: Container;
  readonly server: Label;
  readonly name: Label;
  readonly level: Label;
  readonly power: BitmapLabel;
}
type Fighter = Pick<LeaguePlayer, 'id' | 'name' | 'level' | 'sex' | 'wingId' | 'powerNum' | 'showStand'>;

const NAME = { room: 220, sizes: [20, 18, 16] };

export function showFighter(parts: FighterParts, player: Fighter): void {
  const { avatar, server, name, level, power } = parts;
  server.textFlow = HtmlUtil.getHtmlStr(`${lanTxt.k_2901}\n`, serverIdOf(player.id));
  fitText(name, player.name, NAME.room, NAME.sizes);
  level.text = getLvstring(player.level);
  power.text = powerText(player.powerNum);
  figures.painter?.show(ResNameUtil.getShowAvatarInfo(player), avatar, false, player.sex);
}
