/** What the date library calls a language of the console. */
export const dateLocale = (language: string): string => renamed[language] ?? language

const renamed: Readonly<Record<string, string>> = {
  ar: 'ar-sa',
  'fr-CA': 'fr-ca',
  'nl-BE': 'nl-be',
  'zh-Hans': 'zh-cn',
}
