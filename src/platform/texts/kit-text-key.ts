import { placeholder, readForms } from './forms.ts'

/**
 * Controls name their texts in English. Each has a key of its own, so that language files can hold it: KIT.TRY_AGAIN.
 * Numbers with forms go by their name and the last form: "{{number | one: # change | other: # changes}}" is
 * KIT.NUMBER_CHANGES.
 */
export const kitTextKey = (english: string): string =>
  `KIT.${english
    .replaceAll(placeholder, (_, name, forms) => (forms ? `${name} ${readForms(forms).other}` : name))
    .toUpperCase()
    .replaceAll(/[^A-Z0-9]+/g, '_')
    .replaceAll(/^_|_$/g, '')}`
