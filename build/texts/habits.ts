/** How people write in a language, as far as a program can tell. What it finds is for a person to judge. */
export interface Habits {
  /** Its quotation marks, and others that are as good there. */
  quotes: string
  /** Words of the form of address that `words.md` didn't choose. */
  otherAddress?: RegExp
  /** Where punctuation lacks its blank, or has one too many. */
  blanks?: RegExp
  /** Not every language ends its sentences with a full stop. */
  hasNoFullStop?: boolean
}

const words = (...known: string[]) => new RegExp(`(?<!\\p{L})(?:${known.join('|')})(?!\\p{L})`, 'iu')

/** Polite ones that only a capital tells from others: not at the beginning of a sentence. */
const capitals = (...known: string[]) => new RegExp(`(?<=[\\p{Ll}\\d,–] )(?:${known.join('|')})(?!\\p{L})`, 'u')

const frenchTu = words('tu', 'te', 'toi', 'ton', 'ta', 'tes')
const dutchU = words('u', 'uw', 'uzelf')

export const habits: Readonly<Record<string, Habits>> = {
  ar: { quotes: '«»' },
  ca: { quotes: '«»“”', otherAddress: words('vostès?', 'vós') },
  cs: { quotes: '„“‚‘', otherAddress: words('tebe', 'tobě', 'tě', 'tvůj', 'tvoje', 'tvé', 'tvá', 'tvou') },
  da: { quotes: '”»«', otherAddress: capitals('De', 'Dem', 'Deres') },
  de: { quotes: '„“‚‘', otherAddress: capitals('Sie', 'Ihnen', 'Ihre?[mnrs]?') },
  'en-AU': { quotes: '“”‘' },
  'en-GB': { quotes: '“”‘' },
  es: { quotes: '“”«»', otherAddress: words('ustedes', 'usted', 'vosotr[oa]s', 'vuestr[oa]s?') },
  fi: { quotes: '”»', otherAddress: words('te', 'teidän', 'teille', 'teitä') },
  fr: {
    quotes: '«»',
    otherAddress: frenchTu,
    blanks: /(?<![\u00A0\u202F!?])[:;!?»](?![\d/])|«(?![\u00A0\u202F])/,
  },
  'fr-CA': {
    quotes: '«»',
    otherAddress: frenchTu,
    blanks: /(?<![\u00A0\u202F])[:»](?![\d/])|«(?![\u00A0\u202F])|\s[;!?]/,
  },
  it: { quotes: '“”«»', otherAddress: capitals('Lei', 'Suo', 'Sua', 'Suoi', 'Sue') },
  ja: { quotes: '「」『』', otherAddress: /あなた|である。|だ。/ },
  ko: { quotes: '“”‘’', otherAddress: /당신|니다|십시오/ },
  nb: { quotes: '«»', otherAddress: capitals('De', 'Dem', 'Deres') },
  nl: { quotes: '“”‘', otherAddress: dutchU },
  'nl-BE': { quotes: '“”‘', otherAddress: dutchU },
  pl: { quotes: '„”«»', otherAddress: capitals('Pan[aiu]?', 'Panią', 'Państw[aou]') },
  pt: { quotes: '“”', otherAddress: words('tu', 'te', 'teus?', 'tuas?', 'vós', 'contigo') },
  ro: { quotes: '„”«»', otherAddress: words('tu', 'tău', 'tăi', 'ta', 'tale', 'ție', 'îți') },
  sk: { quotes: '„“‚‘', otherAddress: words('teba', 'tebe', 'ťa', 'tvoj', 'tvoja', 'tvoje', 'tvoju') },
  sv: { quotes: '”»', otherAddress: words('ni', 'er', 'ert', 'era') },
  th: { quotes: '“”', otherAddress: /ครับ|ค่ะ|คะ(?![\u0E00-\u0E7F])/, hasNoFullStop: true },
  tr: { quotes: '“”', otherAddress: words('sen', 'senin', 'sana', 'seni', 'sende', 'senden') },
  'zh-Hans': { quotes: '“”‘', otherAddress: /您/ },
}
