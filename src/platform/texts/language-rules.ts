import { baseLanguages } from './language-codes'

/** How people write in a language, as far as browsers don't know it. What is missing is as in most languages. */
interface LanguageRules {
  /** Between short facts. */
  comma?: string
  /** Numbers and words stand side by side: "1時間30分". */
  hasNoBlanks?: boolean
  /** For sizes of files, from one byte on. */
  byteUnits?: readonly string[]
  /** Where the family's name stands first: by which one colleagues call each other. */
  calledBy?: 'family' | 'whole'
  /** Usual short names of weekdays are too long for a calendar there. */
  hasNarrowWeekdays?: boolean
  /** A length of time alone is no age: "5 uur" is five o'clock, too. */
  needsAgo?: boolean
  /** What browsers write in dates, ages and lengths of time, and what people write. */
  corrections?: readonly (readonly [browsers: RegExp, people: string])[]
}

/** "日曜日9:00": a clock stands apart from its day. */
const clockAtDay = /(?<=\p{Script=Han})(?=\d+:)/gu

const french: LanguageRules = { byteUnits: ['o', 'Ko', 'Mo', 'Go'] }

const rules: Readonly<Record<string, LanguageRules>> = {
  ar: { comma: '، ' },
  da: {
    // "søndag 13.30", "5. jan., 13.30"
    corrections: [[/(?<!–),?(?: kl\.)? (?=\d\d\.\d\d(?!\.))/g, ' kl. ']],
  },
  fi: {
    byteUnits: ['t', 'kt', 'Mt', 'Gt'],
    // "sunnuntaina 9.30"
    corrections: [[/(?<!–),?(?: klo)? (?=\d?\d\.\d\d(?!\.))/g, ' klo ']],
  },
  fr: french,
  'fr-CA': {
    ...french,
    // "9 h 00" stays on one line.
    corrections: [[/\sh\s(?=\d)/g, '\u00A0h\u00A0']],
  },
  ja: {
    comma: '、',
    hasNoBlanks: true,
    calledBy: 'family',
    needsAgo: true,
    corrections: [
      // "9時00分～17時30分"
      [/時(\d\d)分/g, ':$1'],
      // "9:00 (日曜日)"
      [/^([\d:]+) \((\p{L}+)\)$/u, '$2 $1'],
      [clockAtDay, ' '],
      // "30 分", "3 日前"
      [/(?<=\d)\s(?=\p{L})/gu, ''],
    ],
  },
  ko: {
    calledBy: 'whole',
    needsAgo: true,
    corrections: [
      // "(일요일) 오전 9:00"
      [/^\((\p{L}+)\) /u, '$1 '],
      // This moment, where the last one is meant.
      [/^지금$/, '방금'],
    ],
  },
  nb: {
    // A day and its night: nobody books a desk for that.
    corrections: [
      [/\b1\sdøgn/, '1\u00A0dag'],
      [/døgn/, 'dager'],
    ],
  },
  nl: { needsAgo: true },
  sv: {
    corrections: [
      [/\b1\sdygn/, '1\u00A0dag'],
      [/dygn/, 'dagar'],
    ],
  },
  th: {
    hasNarrowWeekdays: true,
    // "9:00 น. – 17:30 น."
    corrections: [[/\sน\./g, '']],
  },
  'zh-Hans': {
    comma: '、',
    hasNoBlanks: true,
    calledBy: 'whole',
    needsAgo: true,
    corrections: [
      [clockAtDay, ' '],
      [/^现在$/, '刚刚'],
    ],
  },
}

export const rulesOf = (language: string): LanguageRules =>
  rules[language] ?? rules[baseLanguages[language] ?? ''] ?? {}
