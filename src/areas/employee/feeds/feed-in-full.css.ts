import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletLandscape
const oneColumn = 'minmax(0, 1fr)'

/** No wider than posts read well with what stands beside them. */
export const page = style({
  display: 'grid',
  gridTemplateColumns: oneColumn,
  gap: spacings.s14,
  width: '100%',
  maxWidth: 1080,
  marginInline: 'auto',
  '@media': { [onDesk]: { gap: spacings.s20 } },
})

/** On a desk the search and the tags stay in sight beside the posts. */
export const columns = style({
  display: 'grid',
  gridTemplateColumns: oneColumn,
  gap: spacings.s14,
  '@media': {
    [onDesk]: {
      gridTemplateColumns: `${oneColumn} 304px`,
      gridTemplateRows: 'auto 1fr',
      gap: `${spacings.s16} ${spacings.s24}`,
    },
  },
})

export const types = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s8,
  minWidth: 0,
  '@media': { [onDesk]: { gridColumn: 1 } },
})

const besidePosts = style({
  display: 'grid',
  gridTemplateColumns: oneColumn,
  gap: spacings.s8,
  minWidth: 0,
  '@media': {
    [onDesk]: {
      gridColumn: 2,
      gridRow: '1 / 3',
      alignSelf: 'start',
      gap: spacings.s16,
    },
  },
})
export const side = style([
  besidePosts,
  { '@media': { [onDesk]: { position: 'sticky', top: `calc(var(--covered-top, 0px) + ${spacings.s16})` } } },
])
/** With so much in it that it could be higher than the screen. */
export const longSide = style([besidePosts])

/** What takes the place of posts, and of what stands beside them. */
export const wide = style({ minWidth: 0, '@media': { [onDesk]: { gridColumn: '1 / -1' } } })

export const posts = style({
  display: 'grid',
  gridTemplateColumns: oneColumn,
  alignContent: 'start',
  gap: spacings.s14,
  minWidth: 0,
  '@media': { [onDesk]: { gridColumn: 1, gap: spacings.s16 } },
})
