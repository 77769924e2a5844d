import { dateLocale } from './date-locale'

/**
 * Month and day names of the console's languages. English is built in; any other comes with `loadDateLocale`, and
 * until it is there (or for a language that isn't in the list) dates are written in English.
 */
const locales: Readonly<Record<string, () => Promise<unknown>>> = {
  'ar-sa': () => import('dayjs/locale/ar-sa'),
  ca: () => import('dayjs/locale/ca'),
  cs: () => import('dayjs/locale/cs'),
  da: () => import('dayjs/locale/da'),
  de: () => import('dayjs/locale/de'),
  'en-AU': () => import('dayjs/locale/en-au'),
  'en-GB': () => import('dayjs/locale/en-gb'),
  es: () => import('dayjs/locale/es'),
  fi: () => import('dayjs/locale/fi'),
  fr: () => import('dayjs/locale/fr'),
  'fr-ca': () => import('dayjs/locale/fr-ca'),
  it: () => import('dayjs/locale/it'),
  ja: () => import('dayjs/locale/ja'),
  ko: () => import('dayjs/locale/ko'),
  nb: () => import('dayjs/locale/nb'),
  nl: () => import('dayjs/locale/nl'),
  'nl-be': () => import('dayjs/locale/nl-be'),
  pl: () => import('dayjs/locale/pl'),
  pt: () => import('dayjs/locale/pt'),
  ro: () => import('dayjs/locale/ro'),
  sk: () => import('dayjs/locale/sk'),
  sv: () => import('dayjs/locale/sv'),
  th: () => import('dayjs/locale/th'),
  tr: () => import('dayjs/locale/tr'),
  'zh-cn': () => import('dayjs/locale/zh-cn'),
}

/** To be awaited whenever the language changes, before anything is drawn. */
export const loadDateLocale = async (language: string): Promise<void> => {
  await locales[dateLocale(language)]?.()
}
