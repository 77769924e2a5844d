/** In small letters without accents, with a space for whatever stands between words. */
export const plainWords = (text: string): string =>
  text
    .normalize('NFD')
    // Marks that are vowels, as in Thai, stay.
    .replaceAll(/\p{Diacritic}/gu, '')
    .replaceAll(/[^\p{L}\p{M}\p{N}]+/gu, ' ')
    .toLowerCase()
    .replaceAll(/[ıłøđ]/g, (letter) => plainLetters[letter] ?? letter)

/** Those that aren't a letter with an accent. In Turkish, "I" and "ı" are the same one. */
const plainLetters: Readonly<Record<string, string>> = { ı: 'i', ł: 'l', ø: 'o', đ: 'd' }

/** Whether what somebody is typing stands in a name. */
export const isNamedLike = (name: string | undefined, typed: string): boolean =>
  plainWords(name ?? '').includes(plainWords(typed.trim()))

/**
 * Whether a word in the text begins like this. Chinese, Japanese and Thai have no spaces between words, so there it can
 * stand anywhere.
 */
export const hasWord = (text: string, start: string): boolean => {
  const wanted = plainWords(start)
  return ` ${plainWords(text)}`.includes(hasNoSpaces.test(wanted) ? wanted : ` ${wanted}`)
}

const hasNoSpaces = /^[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}\p{Script=Thai}]/u

/** What somebody has typed, word by word, also where there are no spaces between them. */
export const splitWords = (text: string): string[] =>
  text.split(' ').flatMap((word) => (hasNoSpaces.test(word) ? [word, ...wordsWithin(word)] : word))

const wordsWithin = (text: string) =>
  [...new Intl.Segmenter(undefined, { granularity: 'word' }).segment(text)].map(({ segment }) => segment)
