import { registerSkins, Stage, stepFrame, UIComponent } from '../../src/engine/index.ts';
import { BackplaneView } from '#common/frame/BackplaneView';
import { GridItemView } from '#common/cells/GridItemView';
import { ScaleButton } from '#common/controls/ScaleButton';
import { Component } from '#core/views/Component';
import { setConfig } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { app } from '../../src/pub/res/AppStage.ts';
import { SoundMgr } from '../../src/pub/sound/SoundMgr.ts';
import { BackplaneSkin } from '#skin/common/frame/BackplaneSkin';
import * as gridSkins from '#skin/common/cells/GridItemSkin';
import { compare, type Comparison } from './compare.ts';

const FRAMES = 12;

/** The list is as high as 20 cells. Further cells should cost nothing until the player scrolls to them. */
const bagSkin = {
  w: 640,
  h: 1062,
  kids: [
    {
      is: 'scroller',
      x: 20,
      y: 150,
      w: 600,
      h: 490,
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 5, cellW: 112, cellH: 118, virtual: true }],
    },
  ],
} as const;

/** A module with a list of this many item cells. */
class ItemsView extends Component {
  declare list: import('../../src/engine/index.ts').List<string>;
  items: string[] = [];
  constructor() {
    super();
    this.skinName = bagSkin;
    this.list.itemRenderer = GridItemView;
  }
  override onOpen(): void {
    this.list.setDataArr(this.items);
  }
}
class ManyView extends ItemsView {
  override items = itemsOf(200);
}
class FewView extends ItemsView {
  override items = itemsOf(20);
}
const itemsOf = (count: number): string[] =>
  Array.from({ length: count }, (_, i) => `${(i % 20) + 1}:${i + 1}`);

/** Opens the module in its frame, scrolls a little and closes it. */
const visit = (cls: typeof ManyView | typeof FewView) => (): void => {
  const view = ui.show(cls);
  for (let i = 0; i < FRAMES; i++) {
    view.list.scrollV = i * 8;
    stepFrame();
  }
  ui.closeAllModule();
  stepFrame();
};

export const visits = () => [visit(ManyView), visit(FewView)] as const;

/** A module with 200 item cells, compared with one with 20. */
export function moduleList(): Promise<Comparison> {
  const page = globalThis as unknown as Record<string, object>;
  page['js_gameVars'] ??= {};
  page['zev'] = { BackplaneView, ScaleButton, UIComponent };
  registerSkins({ BackplaneSkin, ...gridSkins });
  SoundMgr.ins.playOnce = () => {};
  setConfig({
    tables: {
      item: Array.from({ length: 20 }, (_, i) => ({
        id: i + 1,
        name: '铁锭',
        quality: (i % 6) + 1,
        itemType: 9,
        icon: '1',
      })),
    } as never,
  });
  const stage = new Stage();
  app.start(stage);
  ui.start(stage);
  return compare(...visits());
}
