/** What a form for a card can ask for. Templates may know more kinds; those keep their values. */
const cardInputKinds = [
  'background',
  'celldata',
  'colorpicker',
  'datepicker',
  'daterangepicker',
  'dropdown',
  'duration',
  'facebook',
  'fileupload',
  'fontupload',
  'richtext',
  'rss',
  'textarea',
  'textbox',
  'textstyle',
] as const

export type CardInputKind = (typeof cardInputKinds)[number]

/** Templates write kinds in any letters. */
export const findInputKind = (type: string): CardInputKind | undefined =>
  cardInputKinds.find((kind) => kind === type.toLowerCase())
