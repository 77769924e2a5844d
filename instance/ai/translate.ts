/** The same words, with their new language behind them. */
export const translate = (text: string, languageKey: string): string => (text ? `${text} (${languageKey})` : '')
