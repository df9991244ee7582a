import {
  Label,
  List,
  Renderer,
  Scroller,
  Stage,
  stepFrame,
  UIComponent,
  type SkinData,
} from '../../src/engine/index.ts';
import { compare, type Comparison } from './compare.ts';

const rowSkin = {
  w: 560,
  h: 78,
  kids: [
    { is: 'rect', w: 560, h: 74, color: 0x3b3376 },
    { is: 'rect', x: 8, y: 8, w: 60, h: 60, color: 0x8f56d6 },
    { is: 'label', id: 'lblName', x: 84, y: 24, size: 20 },
  ],
} as const satisfies SkinData;

class Row extends UIComponent {
  declare lblName: Label;
  private item: unknown;
  get data(): unknown {
    return this.item;
  }
  set data(value: unknown) {
    this.item = value;
    if (this.lblName) this.lblName.text = `第${String(value)}名`;
  }
}

async function scroll(rows: number): Promise<(frame: number) => void> {
  const stage = new Stage();
  // The canvas is small, because without a graphics card drawing would delay the JavaScript that is measured.
  stage.setScreen(64, 114, 1);
  const renderer = await Renderer.create(stage, document.createElement('canvas'), 'webgl');
  renderer.texts.glyphs.limit = Infinity;
  const list = new List<number>();
  list.useVirtualLayout = true;
  list.itemRenderer = Row;
  list.itemRendererSkinName = rowSkin;
  const scroller = stage.addChild(new Scroller());
  Object.assign(scroller, { width: 560, height: 900 });
  scroller.addChild(list);
  list.setDataArr(Array.from({ length: rows }, (_, i) => i));
  const range = Math.min(rows * 78 - 900, 600);
  return (frame) => {
    // Scrolls back and forth over the same stretch, a third of a row each time.
    const way = (frame * 26) % (2 * range);
    list.scrollV = way < range ? way : 2 * range - way;
    stepFrame();
    renderer.render();
  };
}

/** A frame while a list of 1,000 rows scrolls, compared with a list of 20. */
export async function longList(): Promise<Comparison> {
  const [long, short] = [await scroll(1000), await scroll(20)];
  return compare(long, short);
}
