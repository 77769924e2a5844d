/** What Pellandry calls things, by language: clients put these texts in the place of their own. */
export const accountTexts: Record<string, object> = {
  de: { COMMON: { ACTIONS: { TRY_AGAIN: 'Nochmal versuchen' } } },
}
