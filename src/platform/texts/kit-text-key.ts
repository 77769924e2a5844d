/** Controls name their texts in English. Each has a key of its own, so that language files can hold it: KIT.TRY_AGAIN */
export const kitTextKey = (english: string): string =>
  `KIT.${english
    .toUpperCase()
    .replaceAll(/[^A-Z0-9]+/g, '_')
    .replaceAll(/^_|_$/g, '')}`
