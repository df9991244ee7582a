/*
 * Shows what hangs above units, and dropped items, without any fight: each sample is a control fed
 * with made-up records through stored calls.
 */
import { pageOf, type Sample, sample } from './flow.ts';

const basics = { onlyId: 1_000_120_000_000_001, id: 1, hp: 62, maxhp: 100 };
const own = { familyInfo: { name: '云上之庭', offer: 1 }, titleid: 3402, flagNum: 3 };

/** The column above a unit's head, with these parts by their indexes. */
function column(h: number, parts: readonly number[], more: object = {}, style = 0): Sample {
  // `more` wins over the basics, so `{ id: 6 }` changes the id and keeps 62 of 100 hp.
  const info = {
    name: '星野旅人',
    isMain: true,
    avatarHeight: 1,
    avatarInfo: {},
    basicInfo: { ...basics, ...more },
  };
  // `act` makes these calls in the written order, the choice of parts last. `parts` is wrapped
  // once more so that it arrives as one array.
  const calls = { setHpBarStyle: [style], updateInfo: [info], showHeads: [parts] };
  // The origin lies in the middle of the cell's lower edge.
  return sample(200, h, { is: 'RoleTitlePart', x: 100, y: h, calls });
}
const drop = (id: number, count: number): Sample =>
  sample(110, 100, {
    is: 'DropItem',
    x: 55,
    y: 40,
    calls: { setInfo: [{ id, count, bType: 0, extraParam: 0 }] },
  });

/** Everything that appears above units, and their marks on the ground. */
export const HeadsPage = pageOf({
  'Names, guilds, titles, flags': [
    column(170, [0, 1, 2, 7], own),
    column(170, [0, 1], { ...basics, blueinfo: { level: 5, yearly: 1, luxury: 0 } }, 1),
    column(170, [1, 12], own),
  ],
  'Bosses, flags of the war, visits': [
    column(130, [4], { id: 6 }),
    column(130, [0, 1, 13], { id: 6 }, 1),
    column(130, [10]),
    column(130, [6], { sgzdFamilyName: '云上之庭' }),
    column(130, [6]),
  ],
  Drops: [2, 1003, 1007, 1300, 1101].map((id) => drop(id, 3)),
});
