/** The languages in which the client speaks. Each has a file beside the page. */
export const languageCodes =
  'ar ca cs da de en en-AU en-GB es fi fr fr-CA it ja ko nb nl nl-BE pl pt ro sk sv th tr zh-Hans'.split(' ')

/** These stand on another one: their tables hold only what differs. */
export const baseLanguages: Readonly<Record<string, string>> = {
  'en-AU': 'en',
  'en-GB': 'en',
  'fr-CA': 'fr',
  'nl-BE': 'nl',
}
