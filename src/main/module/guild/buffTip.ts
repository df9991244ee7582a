import { Label, Tween } from '#engine';
import { coloured, markup } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { getBuffCFG } from '#battle/skill/rows';
import { ui } from '#core/views/UIMgr';

declare module '#battle/skill/rows' {
  interface BuffRow {
    /** 1: whoever gains it is told what it adds. */
    readonly tips?: number;
  }
}

const Colour = { name: '#f65c20', value: '#6eb84a' };
/** Above the stage's lower edge. */
const [FROM, TO] = [400, 500];
const [STAYS_MS, RISES_MS] = [2000, 1000];

/** What a buff of the trial adds floats up over the fight, if the buff is one that tells. */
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
  label.y = stage.stageHeight - FROM;
  ui.mainLayer.addChild(label);
  Tween.get<Label>(label)
    .wait(STAYS_MS)
    .to({ y: stage.stageHeight - TO, alpha: 0 }, RISES_MS)
    .call(() => label.removeSelf());
}
