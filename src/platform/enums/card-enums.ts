/** What a card's own page may ask of the client. */
export const CardEnums = {
  Api: { GetPassports: 'getpassports', SetupPassport: 'setuppassport' },
  /** Which field of a card's manifest becomes which metadata of its content, in this order. */
  ManifestMetadata: [
    ['Name', 'card.name'],
    ['Version', 'card.version'],
    ['ThemeName', 'content_cardtheme_name'],
    ['Passports', 'context.passports'],
    ['BrenvaleScopes', 'context.brenvalescopes'],
    ['CloudScopes', 'context.cloudscopes'],
    ['UsePostMessageForTokenTransfer', 'context.usepostmessagefortokentransfer'],
  ],
} as const
