import type { Kid, SkinData } from '#engine';

const EDGE = 16;
const GAP = 14;

/** A control, and the room that it needs. */
export interface Sample {
  w: number;
  h: number;
  kid: Kid;
}

export const sample = (w: number, h: number, kid: object): Sample => ({ w, h, kid: kid as Kid });

/** Arranges samples in lines, each group under its caption, on the background that they have in the game. */
export function pageOf(groups: Readonly<Record<string, readonly Sample[]>>): SkinData {
  const kids: Kid[] = [];
  let y = EDGE;
  for (const [caption, samples] of Object.entries(groups)) {
    kids.push({ is: 'label', text: caption, x: EDGE, y, size: 18, color: 0xfce09d });
    y += 28;
    let [x, line] = [EDGE, 0];
    for (const { w, h, kid } of samples) {
      if (x + w > 640 - EDGE) [x, y, line] = [EDGE, y + line + GAP, 0];
      kids.push({ is: 'group', x, y, w, h, through: true, kids: [kid] });
      x += w + GAP;
      line = Math.max(line, h);
    }
    y += line + GAP;
  }
  return { w: 640, h: y, kids: [{ is: 'rect', w: 640, h: y, color: 0x231d4e }, ...kids] };
}
