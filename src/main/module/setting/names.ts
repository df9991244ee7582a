const CHINESE = /[\u4e00-\u9fa5]/;
const MAX_LENGTH = { chinese: 6, other: 12 };

/** A name with Chinese characters may have half as many characters, as they are twice as wide as letters. */
export const isNameTooLong = (name: string): boolean =>
  name.length > (CHINESE.test(name) ? MAX_LENGTH.chinese : MAX_LENGTH.other);
