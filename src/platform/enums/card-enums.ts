/** What a card's own page may ask of the client. */
export const CardEnums = {
  Api: { GetPassports: 'getpassports', SetupPassport: 'setuppassport' },
} as const
