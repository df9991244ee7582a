// The part of the gallery that is loaded anew with each player's client.
import { makePage } from './page.ts';
import * as engine from '#engine';
import * as pub from '#pub';
import * as pages from '#host/stand/pages/index';
import { enter } from '#host/stand/index';
import { takeFrames } from '#host/stand/photos';
import { enterChannel } from '#test/walk/enterChannel';
import { Renderer } from '../../src/engine/render/Renderer.ts';
import { JQGodActItemView } from '../../src/qufu/story/JQGodActItemView.ts';

export * from '#host/stand/index';

const DELIVERY = 1;

/** Logs the page's account in, on a phone of this size. The returned function ends the client. */
export async function start(
  phone: { width: number; height: number },
  pixelRatio: number,
  deliver: () => void,
  channel: number,
): Promise<() => void> {
  const canvas = makePage();
  engine.setSoundOutput(engine.silence);
  if (channel) await enterChannel(channel);
  // Draw skeletons as on a phone with a graphics card.
  pub.SkeletonItem.isSupport = true;
  // The login package isn't loaded. Plain rows show its layouts as they are.
  const { ItemRenderer } = engine;
  const loginRows = { NoticeRender: ItemRenderer, ServerListItem: ItemRenderer, ServerTab: ItemRenderer };
  const zev = Object.assign({}, engine, pub, loginRows, { JQGodActItemView });
  Object.assign(globalThis, { zev });
  const deliveries = setInterval(deliver, DELIVERY);

  const stage = new engine.Stage();
  stage.screenAdapter = new pub.UDSceneAdapter();
  stage.setScreen(phone.width, phone.height, pixelRatio);
  // A layer above the game. Taps pass through it.
  const ground = stage.addChild(new engine.Group());
  ground.touchThrough = true;
  ground.width = stage.stageWidth;
  ground.height = stage.stageHeight;
  const renderer = await Renderer.create(stage, canvas, 'canvas');
  renderer.texts.glyphs.limit = Infinity;
  engine.setAssetSource(new engine.Pictures(engine.resources));
  engine.registerSkins(await import('../../.gen/qufuSkins.ts'));
  engine.registerSkins(await import('../../.gen/mainSkins.ts'));
  engine.registerSkins(pages);
  takeFrames(() => renderer.render());
  await enter(stage, async () => Object.assign(zev, await import('../../.gen/main.ts')));
  return () => clearInterval(deliveries);
}
