/**
 * The same words, with their new language behind them. Words in braces are words like others to it, unless markup says to
 * leave them alone; and it writes markup in its own way.
 */
export function translate(text: string, languageKey: string, type = 'PlainText'): string {
  if (!text) return ''
  if (type !== 'Html') return `${text.replaceAll(/\{(\w+)\}/g, `{$1 ${languageKey}}`)} (${languageKey})`
  return text
    .replaceAll('translate="no"', "class='notranslate' translate='no'")
    .replace(/(?:<\/(?:p|div|li|ul|ol|h\d)>\s*)*$/, (end) => ` (${languageKey})${end}`)
}
