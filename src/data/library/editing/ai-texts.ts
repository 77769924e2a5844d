import { escapeHtml } from '~/platform/texts/markup'

/** A text of several lines as markup, with a paragraph for each. */
export const convertStringToParagraphs = (text: string): string =>
  text
    .split('\n')
    .map((line) => `<p>${escapeHtml(line)}</p>`)
    .join('')

/** Puts a new text after the present one ("insert"), or in its place. */
export const processAIText = (option: string, existingText: string, newText: string): string =>
  option === 'insert' && existingText ? `${existingText}\n${newText}` : newText
