import type { CardModel, CardModelInput } from '~/data/cards/card'
import { findInputKind } from '~/data/cards/input-kinds'
import { isRecord } from '~/platform/records'

/** The inputs that say best what a card is about, the best first. */
const naming = ['headline', 'title', 'header', 'topic', 'prefix', 'name', 'summary', 'byline']

/** What a card is called as long as nobody has named it: the first line of its headline, or of another text. */
export function getDefaultName({ inputs }: CardModel): string | undefined {
  const lines: Record<string, string> = {}
  for (const input of inputs) {
    const line = findInputKind(input.type) === 'richtext' && getModelTextFirstLine(textOf(input))
    if (line) lines[input.name.toLowerCase().replace('text', '').replace('txt', '')] = line
  }
  const best = naming.find((name) => Object.hasOwn(lines, name))
  return best ? lines[best] : Object.values(lines)[0]
}

/** Without lines that the card fills in itself. */
function getModelTextFirstLine(text: string): string | undefined {
  const lines = text.split('\n').map((line) => line.slice(0, 50))
  return lines.find((line) => line && !line.includes('${model.'))
}

const prompting = [
  ['topic', 'prefixText', 'name'],
  ['title', 'header', 'headline', 'headlineText'],
  ['summaryText', 'byline', 'description'],
]

/** What to ask an AI for that draws a picture for an input. Too few words would say nothing. */
export function getImagePrompt({ inputs }: CardModel, inputName: string): string {
  const texts = prompting.map((fields) => {
    const found = fields.map((field) => inputs.find((input) => input.name.includes(field) && textOf(input)))
    const first = found.find(Boolean)
    return first ? textOf(first) : ''
  })
  const prompt = texts.filter(Boolean).join('. ')
  return prompt.length > 30 ? `<${inputName}>\n${prompt}` : ''
}

const textOf = ({ value }: CardModelInput): string =>
  isRecord(value) && typeof value.text === 'string' ? value.text : ''
