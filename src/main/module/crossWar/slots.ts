/*
 * Fills one place of the bracket with a guild's server and name. The two exported views differ in
 * their skin alone; the filling lies in their shared base, so each skin has to supply both labels.
 */
import type { ComponentProps, KindOf, Label } from '#engine';
import { lanTxt } from '#pub';
import type { CrossWarGuild } from '#protocol/crossWar';
import { fitText } from '#common/controls/texts/fitText';
import { serverNameOf } from '#core/player/serverNames';
import { Component } from '#core/views/Component';
import { View } from '#core/views/View';

declare module '#engine' {
  interface Kinds {
    CrossSgzdFamilyLView: KindOf<CrossSgzdFamilyLView, ComponentProps>;
    CrossSgzdFamilyRView: KindOf<CrossSgzdFamilyRView, ComponentProps>;
  }
}

const SIZES = [18, 16, 14];

/** One place of the bracket: a guild of the final, or a vacant place. */
class GuildSlot extends Component {
  declare txtQu: Label;
  declare txtFamilyName: Label;
  data: CrossWarGuild | null = null;

  setData(guild: CrossWarGuild | null): void {
    const { txtQu, txtFamilyName } = this;
    this.data = guild;
    // A null guild leaves the server blank and shows the words of k_484 as the name. An empty
    // familyName stays empty, as ?? replaces null and undefined alone.
    fitText(txtQu, guild ? serverNameOf(guild.familyId) : '', txtQu.width, SIZES);
    fitText(txtFamilyName, guild?.familyName ?? lanTxt.k_484, txtFamilyName.width, SIZES);
  }
}
export class CrossSgzdFamilyLView extends View('CrossSgzdFamilyLSkin', GuildSlot) {}
export class CrossSgzdFamilyRView extends View('CrossSgzdFamilyRSkin', GuildSlot) {}
