import type { CardModelInput, CardSchemaInput } from '~/data/cards/card'
import { findInputKind } from '~/data/cards/input-kinds'
import { isRecord } from '~/platform/records'
import { t } from '~/platform/texts/texts'

/** What is wrong with an input, in words; undefined when nothing is. Lengths of rich texts count their markup. */
export function checkInput({ type, validation }: CardSchemaInput, input?: CardModelInput): string | undefined {
  if (!validation) return undefined
  const { required, minlength, maxlength } = validation
  const kind = findInputKind(type)
  const markup = kind === 'richtext' ? markupOf(input?.value) : undefined
  const isEmpty = markup === undefined ? !input?.value : !hasWords(markup)
  if (required && isEmpty) return t('LIBRARY.CARDS.REQUIRED', 'This is needed.')

  const text = markup ?? (kind === 'textbox' || kind === 'textarea' ? String(input?.value ?? '') : undefined)
  if (text === undefined) return undefined
  if (minlength && text.length < minlength) return t('LIBRARY.CARDS.TOO_SHORT', 'This is too short.')
  if (maxlength && text.length > maxlength) return t('LIBRARY.CARDS.TOO_LONG', 'This is too long.')
  return undefined
}

const markupOf = (value: unknown): string => (isRecord(value) && typeof value.html === 'string' ? value.html : '')

/** An editor that somebody has emptied leaves an empty paragraph. */
const hasWords = (markup: string) => markup.replaceAll(/<[^>]*>|&nbsp;/g, '').trim() !== ''
