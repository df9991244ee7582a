import type { Img, Label } from '#engine';
import type { CrossWarGuild } from '#protocol/crossWar';
import { ComUtil } from '#core/util/ComUtil';

/** What a place of the podium consists of. */
export interface PodiumPlace {
  readonly server: Label;
  readonly name: Label;
  /** Says that it is vacant. */
  readonly vacant: Img;
}

/** So many letters stand in the middle of a banner; longer names begin at its top. */
const SHORT = 4;

/** Whose server each label names. */
const shown = new WeakMap<Label, number>();

/** The best guilds on their banners. The names of far servers come later. */
export function showPodium(places: readonly PodiumPlace[], guilds: readonly CrossWarGuild[] | null): void {
  places.forEach(({ server, name, vacant }, i) => {
    const guild = guilds?.[i];
    const { familyId = 0, familyName = '' } = guild ?? {};
    shown.set(server, familyId);
    server.text = '';
    name.text = familyId ? familyName : '';
    name.verticalAlign = [...familyName].length <= SHORT ? 'middle' : 'top';
    vacant.source = familyId ? null : 'syzd_txt_xwyd_png';
    if (!familyId) return;
    void ComUtil.getServierName(familyId).then((text) => {
      // Others may stand there by now.
      if (shown.get(server) === familyId) server.text = text;
    });
  });
}
