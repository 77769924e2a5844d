/** "critical" becomes "Critical". */
export const capitalizeFirstLetter = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1)

/** "lost communication" becomes "Lost Communication". Capitals inside a word stay. */
export const titleCase = (text: string): string => text.replaceAll(/(?<!\S)\S/g, (letter) => letter.toUpperCase())

/** Makes words of a name from code: "playHTMLFile2" becomes "Play HTML File 2". */
export const camelToTitleCaseWithSpace = (text: string | null | undefined): string =>
  capitalizeFirstLetter(text ?? '')
    .replaceAll(/(?<=[a-z])(?=[A-Z])/g, ' ')
    .replaceAll(/(?<=[A-Z])(?=[A-Z][a-z])/g, ' ')
    .replaceAll(/(?<=[A-Za-z])(?=\d)/g, ' ')
    .replaceAll(/(?<=\d)(?=[A-Za-z])/g, ' ')

/** What is left of a text as a name in code. It may be empty; without a text it is nothing. */
export const cleanForVariableName = (text: string | null | undefined): string | null =>
  text ? text.replaceAll(/[^A-Za-z\d]/g, '').replace(/^\d+/, '') : null

export const removeSpace = (text: string): string => text.replaceAll(/\s/g, '')

/** Markup without the blanks and line breaks that browsers don't show. */
export const stripExtraWhitespaces = (markup: string): string => markup.trim().replaceAll(/\s+/g, ' ')

/** Messages from servers mark bold text with "<<B>>" on both sides. */
export const replaceMarkDownBoldPlaceholder = (text: string, replaceWith = '**'): string =>
  text.replaceAll(/<<B>>/gi, () => replaceWith)

/** And links as "<address|label>". */
export const replaceMarkDownLinkPlaceholder = (text: string): string =>
  text.replaceAll(/<([^|<]+)\|([^>]+)>/g, '[$2]($1)')
