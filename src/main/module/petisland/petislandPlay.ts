/*
 * Gives the fights of the pet island their display and their page for a win, and clears the
 * model's field at the end.
 */
import { playRecords } from '#battle/play/playRecords';
import { Play } from '#core/play/playTypes';
import { PetislandFightView } from './PetislandFightView.ts';
import { petislandModel } from './PetislandModel.ts';
import { WinPetislandView } from './WinPetislandView.ts';

playRecords.add(Play.petIsland, {
  display: PetislandFightView,
  winPage: WinPetislandView,
  end: () => petislandModel.forgetField(),
});
