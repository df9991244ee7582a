import { lanTxt, observer, request } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { PET_POSTS_CHANGED } from './events.ts';
import { showName, showPet } from './petLooks.ts';
import { type GuardChoice, petModel } from './PetModel.ts';

const GAP = 8;

/** Here the player chooses the guard of a slot. The present guard stands above the list. */
export class PetGuardChooseView extends View('PetGuardChooseSkin') {
  override onOpen(guardId: number): void {
    const { petOn } = this;
    const petId = petModel.guardPetMap[guardId];
    petOn.visible = !!petId;
    if (petId) petOn.data = { petId, guardId };
    this.scroller.top = petOn.y + (petId ? petOn.height + GAP : 0);
    this.list.setDataArr(petModel.getGuardPets(guardId), true);
    // PET_POSTS_CHANGED also announces a new follower: close only when this slot has a new guard.
    observer.on(PET_POSTS_CHANGED, () => petModel.guardPetMap[guardId] !== petId && this.close(), this);
  }
}

export class PetGuardChooseRender extends Row('PetGuardChooseRenderSkin')<GuardChoice> {
  override onToStage(): void {
    this.btnGuard.clk(() => request(10353).c_10368(this.data.petId, this.data.guardId), this);
    // A row that leaves the stage loses its figure.
    if (this.data) this.dataChanged();
  }
  protected override dataChanged(): void {
    const { petId, guardId } = this.data;
    const pet = config.pet.get(petModel.getPetInfoById(petId)?.configId);
    if (!pet) return;
    const guard = petModel.guardPetMap[guardId];
    const isGuard = guard === petId;
    showPet(this.grpPet, pet.id);
    showName(this.lblName, pet);
    this.listProp.setDataArr(PropUtil.getPropVos(pet.guardProp));
    this.imgBg.source = isGuard ? 'zc_panel_lb01_png' : 'zc_panel_lb_jpg';
    this.imgSH.visible = isGuard;
    this.btnGuard.visible = !isGuard;
    this.btnGuard.label = guard ? lanTxt.k_19 : lanTxt.k_1429;
  }
}
