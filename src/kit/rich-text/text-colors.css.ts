import { styleVariants } from '@vanilla-extract/css'

/** What authors paint words with. Stored texts name the colour, so older texts follow when one changes. */
export const textColorStyles = {
  textColor1: { color: '#BF7E00' },
  textColor2: { color: '#DC3535' },
  textColor3: { color: '#1661D2' },
  textColor4: { color: '#047654' },
  textColor5: { color: '#A05E41' },
  textColor6: { color: '#875CBD' },
  highlight1: { backgroundColor: '#FFF4D7' },
  highlight2: { backgroundColor: '#FFDEDE' },
  highlight3: { backgroundColor: '#DAEDFF' },
  highlight4: { backgroundColor: '#E0F3E2' },
  highlight5: { backgroundColor: '#F1E1DC' },
  highlight6: { backgroundColor: '#EFE6FA' },
}

export const textColors = styleVariants(textColorStyles)
