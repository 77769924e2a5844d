/** How words look that carry a style of stored texts. Colours are in `text-colors.css.ts`. */
export const styleElements: Partial<Record<string, 'strong' | 'em' | 's' | 'u' | 'code'>> = {
  BOLD: 'strong',
  ITALIC: 'em',
  STRIKETHROUGH: 's',
  UNDERLINE: 'u',
  CODE: 'code',
}
