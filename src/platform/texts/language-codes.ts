/** The languages in which the client speaks. Each has a file beside the page. */
export const languageCodes =
  'ar ca cs da de en en-AU en-GB es fi fr fr-CA it ja ko nb nl nl-BE pl pt ro sk sv th tr zh-Hans'.split(' ')
