/*
 * Turns a card's inputs into one SVG file. Colours and words are picked by the type of input and
 * then used in the order in which they stand, whatever the inputs are called. `html` escapes the
 * words, so a headline such as "Fish & chips" leaves the markup whole.
 */
import { html } from 'hono/html'
import type { CardModel } from '~/data/cards/card'
import type { SentFile } from '../core/uploads'

const width = 1920
const height = 1080
/**
 * The sixth line stands at 380 + 5 × 110 = 930, above the lower edge at 1080.
 */
const mostLines = 6

/** In place of the picture that a server takes of a card: its words, in its colours. */
export function drawCard({ inputs }: CardModel): SentFile {
  // Cuts off the opacity: '#22332eff' becomes '#22332e'.
  const colors = inputs.filter(({ type }) => type === 'colorpicker').map(({ value }) => String(value).slice(0, 7))
  const [ground = '#22332e', ink = '#f5f1e6'] = colors
  const [headline = '', ...lines] = inputs.flatMap(wordsOf)
  const drawing = html`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">
    <rect width="${width}" height="${height}" fill="${ground}" />
    <g fill="${ink}" font-family="Verdana, sans-serif">
      <text x="120" y="230" font-size="130" font-weight="bold">${headline.slice(0, 24)}</text>
      ${lines
        .slice(0, mostLines)
        .map((line, index) => html`<text x="120" y="${380 + index * 110}" font-size="64">${line.slice(0, 44)}</text>`)}
    </g>
  </svg>`
  return { name: 'card.svg', type: 'image/svg+xml', content: new TextEncoder().encode(String(drawing)) }
}

/** Texts, and the first cell of each row of a table. */
function wordsOf({ type, value }: CardModel['inputs'][number]): string[] {
  if (type === 'richtext') return [String(Object(value).text ?? '')].filter(Boolean)
  if (type === 'textstyle') return [String(value ?? '')].filter(Boolean)
  if (type !== 'celldata' || !Array.isArray(value)) return []
  // Of a row with dish, note and price, the dish remains, being its first property.
  return value.flatMap((row: unknown) => Object.values(Object(row)).slice(0, 1).map(String)).filter(Boolean)
}
