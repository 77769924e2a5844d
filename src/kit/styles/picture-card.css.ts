import { globalStyle, style } from '@vanilla-extract/css'
import { snugCard } from './surfaces.css'
import { mediaQueries, spacings } from './tokens'

const onDesk = mediaQueries.tabletPortrait

/** A picture with its words: beside them on a phone, above them on a desk. */
export const pictureCard = style([
  snugCard,
  {
    display: 'grid',
    gridTemplateColumns: '112px minmax(0, 1fr)',
    gap: spacings.s4,
    height: '100%',
    '@media': { [onDesk]: { gridTemplateColumns: 'minmax(0, 1fr)', alignContent: 'start' } },
  },
])

// Its menu stands level with the last line of the words.
globalStyle(`[role=row]:has(> [role=gridcell] > ${pictureCard})`, { vars: { '--menu-inset': spacings.s8 } })

/** For a `PictureFrame`, or its skeleton. */
export const cardPicture = style({ minHeight: 84, '@media': { [onDesk]: { minHeight: 160 } } })

export const cardWords = style({
  display: 'grid',
  alignContent: 'center',
  gap: spacings.s4,
  minWidth: 0,
  padding: `${spacings.s4} ${spacings.s12}`,
  '@media': { [onDesk]: { padding: spacings.s12 } },
})
