import { Container, Img, Label } from '#engine';
import { app, MovieClip, qufuLanTxt } from '#pub';

const TILE = 512;
const MAP = 1;
/** Bodies of the figures: the player's, and the goddesses' by their ids. */
const PLAYER = 101;
const GODDESSES = 200;

/** A place to stand in while there is no main view: a piece of the field with the player and his goddesses. */
export class FieldScreen extends Container {
  constructor() {
    super();
    const { stageWidth, stageHeight } = app;
    for (let column = 0; column * TILE < stageWidth; column++) {
      for (let row = 0; row * TILE < stageHeight; row++) {
        const tile = new Img(`avatarres/map/${MAP}/${row + 2}_${column + 2}.jpg`);
        Object.assign(tile, { x: column * TILE, y: row * TILE });
        this.addChild(tile);
      }
    }
    const [x, y] = [stageWidth / 2, stageHeight * 0.56];
    this.stand(GODDESSES + 7, x - 96, y - 60);
    this.stand(GODDESSES + 1, x + 96, y - 60);
    this.stand(PLAYER, x, y);
    const name = new Label(globalThis.loginData?.name || qufuLanTxt.k_91);
    Object.assign(name, {
      size: 20,
      bold: true,
      stroke: 2,
      textAlign: 'center',
      width: 200,
      x: x - 100,
      y: y - 142,
    });
    this.addChild(name);
  }

  private stand(body: number, x: number, y: number): void {
    const clip = MovieClip.get(true);
    Object.assign(clip, { x, y });
    clip.play(`body/${body}/${body}_stand_4`, 0);
    this.addChild(clip);
  }
}
