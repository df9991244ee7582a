import {
  ArpgTypes,
  crossPlayTypes,
  hideGodPetTypes,
  HideMeTypes,
  NoDiedTypes,
  NormalTypes,
  Play,
  reportAtkGodnes,
} from './playTypes.ts';
import { userModel } from '../player/UserModel.ts';

const playing = (types: readonly number[]): boolean => types.includes(userModel.playsType);

export const isArpg = (): boolean => playing(ArpgTypes);
export const isNormal = (): boolean => playing(NormalTypes);
/** Every fight of the play is a replay of what the server worked out. */
export const isReport = (): boolean => !isArpg() && !isNormal();
export const isNoDied = (): boolean => playing(NoDiedTypes);
export const needHideMe = (): boolean => playing(HideMeTypes);
export const atkIsGodnes = (): boolean => playing(reportAtkGodnes);
export const hideGodAndPet = (): boolean => playing(hideGodPetTypes);
export const isCrossPlay = (): boolean => playing(crossPlayTypes);
export const canMoveTypes = (): number[] => [
  ...ArpgTypes,
  Play.novice,
  Play.city,
  Play.stage,
  Play.house,
  Play.teamDungeon,
];
/** The player may lead the hero where he likes. */
export const canMove = (): boolean => playing(canMoveTypes());
