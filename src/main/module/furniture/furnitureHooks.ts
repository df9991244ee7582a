/*
 * Hands other modules one shared furniture object and a check whether a housekeeper level has an
 * entry for its upgrade.
 */
import { answerSkillFamilies } from '#module/goddessTips/goddessTipsAsks';
import { answerHouse } from '#module/house/houseAsks';
import { wedRoom } from '#module/house/WedRoomModel';
import { HouseFurniture } from './HouseFurniture.ts';

const houseFurniture = new HouseFurniture();
answerHouse({ furniture: () => houseFurniture });
answerSkillFamilies({ keeperCanRise: (level) => !!wedRoom.getKeeperUpCfg(level) });
