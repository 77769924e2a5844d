/** In small letters without accents, with a space for whatever stands between words. */
export const plainWords = (text: string): string =>
  text
    .normalize('NFD')
    // Marks that are vowels, as in Thai, stay.
    .replaceAll(/\p{Diacritic}/gu, '')
    .replaceAll(/[^\p{L}\p{M}\p{N}]+/gu, ' ')
    .toLowerCase()
    .replaceAll(/[ıłøđæœß]/g, (letter) => plainLetters[letter] ?? letter)

/** Those that aren't a letter with an accent. In Turkish, "I" and "ı" are the same one. */
const plainLetters: Readonly<Record<string, string>> = { ı: 'i', ł: 'l', ø: 'o', đ: 'd', æ: 'ae', œ: 'oe', ß: 'ss' }

/** Whether what somebody is typing stands in a name. */
export const isNamedLike = (name: string | undefined, typed: string): boolean =>
  plainWords(name ?? '').includes(plainWords(typed.trim()))

/**
 * Whether a word in the text begins like this. Chinese, Japanese and Thai have no spaces between words, so there it can
 * stand anywhere.
 */
export function hasWord(text: string, start: string): boolean {
  const wanted = plainWords(start)
  return ` ${plainWords(text)}`.includes(hasNoSpaces.test(wanted) ? wanted : ` ${wanted}`)
}

const hasNoSpaces = /^[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}\p{Script=Thai}]/u

/**
 * Whether whoever types this means the word. It may be another form, "convida" for "convidar", or stand among others where
 * there are no spaces.
 */
export function hasForm(word: string, typed: string): boolean {
  const [wanted, form] = [plainWords(word).trim(), plainWords(typed).trim()]
  if (hasNoSpaces.test(wanted)) return form.includes(wanted)
  return form === wanted || (form.length >= 4 && wanted.startsWith(form))
}
