import type { Img, Label } from '#engine';
import type { CrossWarGuild } from '#protocol/crossWar';
import { loadServerName } from '#core/player/serverNames';

/** The parts of one place on the podium. */
export interface PodiumPlace {
  readonly server: Label;
  readonly name: Label;
  /** A picture with the words for a vacant place. */
  readonly vacant: Img;
}

/** Names up to this length stand in the middle of a banner; longer ones begin at its top. */
const SHORT_NAME = 4;

/** The guild whose server each label names. */
const shown = new WeakMap<Label, number>();

/** Shows the best guilds on their banners. The names of their servers may have to be loaded first. */
export function showPodium(places: readonly PodiumPlace[], guilds: readonly CrossWarGuild[] | null): void {
  places.forEach(({ server, name, vacant }, i) => {
    const guild = guilds?.[i];
    const { familyId = 0, familyName = '' } = guild ?? {};
    shown.set(server, familyId);
    server.text = '';
    name.text = familyId ? familyName : '';
    name.verticalAlign = [...familyName].length <= SHORT_NAME ? 'middle' : 'top';
    vacant.source = familyId ? null : 'syzd_txt_xwyd_png';
    if (!familyId) return;
    void loadServerName(familyId).then((text) => {
      // The place may show another guild by now.
      if (shown.get(server) === familyId) server.text = text;
    });
  });
}
