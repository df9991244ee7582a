const WIDTH = 157;

/**
 * The tabs of a bar that reads as one strip with closed ends:
 * `{ is: 'TabBar', id: 'tabBtn', kids: segments('排行', '奖励') }`.
 */
export const segments = (...labels: readonly string[]) =>
  labels.map((label, tag) => {
    const skin = tag === 0 ? 'TabBtn2Skin' : tag === labels.length - 1 ? 'TabBtn3Skin' : 'TabBtn10Skin';
    return { is: 'TabBtn', skin, tag, label, x: tag * WIDTH } as const;
  });
