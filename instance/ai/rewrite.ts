export interface Insight {
  type: string
  context?: { prompt?: string; prompts?: string[]; toneStyle?: string }
}

/** The text, written as somebody wants it. */
export const rewrite = (text: string, { type, context = {} }: Insight): string =>
  (writers[type] ?? firstSentence)(text.trim(), context)

type Writer = (text: string, wishes: NonNullable<Insight['context']>) => string

const firstSentence: Writer = (text, { prompt = '' }) => sentencesOf(text || prompt)[0] ?? ''

const writers: Record<string, Writer> = {
  Shorten: (text) => withoutLastWords(sentencesOf(text)),
  Lengthen: (text) => `${text} Whoever has a question about it finds somebody who knows at the reception.`,
  Simplify: (text) => sentencesOf(replaceAll(text, simpleWords)).join('\n'),
  Explain: (text) => `In other words: ${replaceAll(text, simpleWords)} That is all there is to it.`,
  FixIssue: (text) =>
    replaceAll(text, misspelt)
      .replaceAll(/ {2,}/g, ' ')
      .replaceAll(/\b(\w+) \1\b/gi, '$1')
      .replaceAll(/(^|[.!?]\s+)(\p{Ll})/gu, (_, before: string, letter: string) => before + letter.toUpperCase()),
  Tone: (text, { toneStyle = '' }) => tones[toneStyle.toLowerCase()]?.(text) ?? `${text} (${toneStyle})`,
  UserPrompt: (text, { prompt = '' }) =>
    text
      ? `${text}\nAs you wished: ${prompt}`
      : `${prompt.charAt(0).toUpperCase()}${prompt.slice(1)}. More about it soon.`,
}

const tones: Record<string, (text: string) => string> = {
  friendly: (text) => `Hello everybody! ${text} Thank you, you are great.`,
  professional: (text) => `Dear colleagues, ${text} Kind regards.`,
  confident: (text) => `It is settled: ${text}`,
  enthusiastic: (text) => text.replaceAll(/\.(?=\s|$)/g, '!'),
}

/** Only the first of several sentences; of a single one, what stands before its last comma, or its first half. */
function withoutLastWords(sentences: string[]): string {
  const [first = ''] = sentences
  if (sentences.length > 1) return first
  const words = first.replace(/[.!?]$/, '')
  const comma = words.lastIndexOf(',')
  const kept =
    comma > 0
      ? words.slice(0, comma)
      : words
          .split(' ')
          .slice(0, Math.ceil(words.split(' ').length / 2))
          .join(' ')
  return `${kept}.`
}

const sentencesOf = (text: string): string[] => text.match(/[^.!?\n]+[.!?]*/g)?.map((sentence) => sentence.trim()) ?? []

const simpleWords = { utilise: 'use', approximately: 'about', commence: 'begin', 'in order to': 'to', require: 'need' }
const misspelt = { teh: 'the', recieve: 'receive', tommorow: 'tomorrow', seperate: 'separate', adress: 'address' }

const replaceAll = (text: string, words: Record<string, string>): string =>
  Object.entries(words).reduce(
    (result, [word, other]) => result.replaceAll(new RegExp(`\\b${word}`, 'gi'), other),
    text,
  )
