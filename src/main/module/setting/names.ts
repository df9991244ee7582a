const CHINESE = /[\u4e00-\u9fa5]/;
const LONGEST = { chinese: 6, other: 12 };

/** Chinese characters are twice as wide as letters, so a name may have half as many. */
export const isNameTooLong = (name: string): boolean =>
  name.length > (CHINESE.test(name) ? LONGEST.chinese : LONGEST.other);
