import { answerHouse } from '#module/house/houseAsks';
import { HouseFurniture } from './HouseFurniture.ts';

const houseFurniture = new HouseFurniture();
answerHouse({ furniture: () => houseFurniture });
