import { escapeHtml } from '~/platform/texts/markup'

/** What a greeting says of whoever reads it. */
const reservedWords = ['{Salutation}', '{FirstName}', '{LastName}']

/** A greeting as markup, in which nobody translates these words. */
export const encodeReservedDynamicProperties = (greeting: string): string =>
  reservedWords.reduce(
    (markup, word) =>
      markup.replaceAll(new RegExp(word.replace('{', '\\{'), 'gi'), `<span translate="no">${word}</span>`),
    escapeHtml(greeting),
  )

/** The text of such markup, however the translation has written it. */
export const decodeReservedDynamicProperties = (markup: string): string =>
  new DOMParser().parseFromString(markup, 'text/html').body.textContent
