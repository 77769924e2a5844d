/** How many letters a title can't break between. With it, `wholeWords` finds a size at which they fit. */
export const countLongestWord = (title: string): number =>
  Math.max(1, ...title.split(breaks).map((word) => word.length))

/** Some scripts break between any two letters. */
const breaks = /[\s\-–\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}\p{Script=Thai}]+/u
