/** What stands in the braces of a text. */
export type TextParameters = Record<string, string | number | WrittenNumber>

/** A number with a writing of its own, such as "1.2K". */
export interface WrittenNumber {
  number: number
  text: string
}

/** "{{name}}", or what goes with a number: "{{count | one: # seat | other: # seats}}", where "#" is the number. */
export const placeholder = /{{\s*(\w+)\s*(?:\|((?:{{\s*\w+\s*}}|[^{}])*))?}}/g

/**
 * Each has a name of `Intl.PluralRules`, or is for one number: "{{count | 0: nobody | one: …". Browsers know the names
 * differently well, so "other" is always there.
 */
export const readForms = (forms: string): Record<string, string> =>
  Object.fromEntries(
    forms.split('|').map((form) => {
      const [name = '', ...words] = form.split(':')
      return [name.trim(), words.join(':').trim()]
    }),
  )

/** Puts names and numbers into a text, in the language in which it is written. */
export function fillIn(text: string, parameters: TextParameters, language: string): string {
  const filled = text.replaceAll(placeholder, (_, name: string, forms?: string) => {
    const value = parameters[name] ?? ''
    const number = typeof value === 'object' ? value.number : Number(value)
    const written = typeof value === 'object' ? value.text : value
    if (forms === undefined) return isolate(String(written), language)
    const words = readForms(forms)
    const form = words[number] ?? words[formOf(number, language)] ?? words.other ?? ''
    const shown = typeof written === 'number' ? writeNumber(written, language) : written
    return fillIn(
      form.replaceAll('#', () => shown),
      parameters,
      language,
    )
  })
  return language === 'zh-Hans' ? closeSeams(filled) : filled
}

function isolate(name: string, language: string): string {
  return language === 'zh-Hans' ? `\uE000${name}\uE000` : isolateLetters(name, language)
}

/**
 * Beside Arabic words, a name in other letters would change places with the numbers around it. The first mark says that
 * the sentence is Arabic, where browsers would go by its first letter.
 */
export const isolateLetters = (name: string, language: string): string =>
  language === 'ar' && /[A-Za-z]/.test(name) ? `\u200F\u2068${name}\u2069` : name

/**
 * Chinese texts have a blank on both sides of a name. It is for names in other letters: "给 Hannah", but "给李雷". Where the
 * name begins and ends, there is a sign that no text has.
 */
const closeSeams = (text: string) => text.replaceAll(/(?<=\p{sc=Han})(?: \uE000|\uE000 )(?=\p{sc=Han})|\uE000/gu, '')

const rules = new Map<string, Intl.PluralRules>()

function formOf(number: number, language: string): string {
  const known = rules.get(language) ?? new Intl.PluralRules(localeOf(language))
  rules.set(language, known)
  return known.select(number)
}

export const writeNumber = (number: number, language: string): string =>
  language === 'en' ? String(number) : new Intl.NumberFormat(localeOf(language)).format(number)

/** For `Intl`. Without more words, Thai dates would say 2570, and Arabic ones have other digits in some countries. */
export const localeOf = (language: string): string => `${language === 'debug' ? 'en' : language}-u-ca-gregory-nu-latn`
