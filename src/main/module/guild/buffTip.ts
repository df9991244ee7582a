import { Label, Tween } from '#engine';
import { coloured, markup } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { getBuffCFG } from '#battle/skill/rows';
import { ui } from '#core/views/UIMgr';

declare module '#battle/skill/rows' {
  interface BuffRow {
    /** 1 if a text tells the player what the buff adds when he gains it. */
    readonly tips?: number;
  }
}

const Colour = { name: '#f65c20', value: '#6eb84a' };
/** Where the text appears and where it vanishes, measured from the stage's lower edge. */
const Height = { start: 400, end: 500 } as const;
const WAIT_MS = 2000;
const RISE_MS = 1000;

/** Shows what a buff of the trial adds, in a text that floats up over the fight. Buffs without `tips` show nothing. */
export function showBuffTip(buffId: number): void {
  const row = getBuffCFG(buffId);
  const { stage } = ui.mainLayer;
  if (!row?.tips || !stage) return;
  const lines = PropUtil.getPropVos(row.attribute ?? '').map(
    ({ name, valueStr }) =>
      `${coloured(name, Colour.name).markup}${coloured(`+${valueStr}`, Colour.value).markup}`,
  );
  const label = Object.assign(new Label(), { size: 18, stroke: 1, width: 150, lineSpacing: 5 });
  label.textAlign = 'center';
  label.touchEnabled = false;
  label.textFlow = markup(lines.join('\n'));
  label.height = label.textHeight + 5;
  label.x = (stage.stageWidth - label.width) / 2;
  label.y = stage.stageHeight - Height.start;
  ui.mainLayer.addChild(label);
  Tween.get<Label>(label)
    .wait(WAIT_MS)
    .to({ y: stage.stageHeight - Height.end, alpha: 0 }, RISE_MS)
    .call(() => label.removeSelf());
}
