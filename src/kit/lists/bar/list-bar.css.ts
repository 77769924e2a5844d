import { style } from '@vanilla-extract/css'
import { scrollSideways } from '~/kit/styles/arranging.css'
import { edgeInHighContrast } from '~/kit/styles/mixins'
import { cutOff } from '~/kit/styles/text.css'
import { borderWidths, colors, fontSizes, fontWeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'
import { frame as grid } from '../grid/item-grid.css'

const onDesk = mediaQueries.tabletLandscape

export const bar = style({
  display: 'grid',
  gap: spacings.s8,
  marginBlockEnd: spacings.s12,
  '@media': {
    [onDesk]: {
      display: 'flex',
      flexWrap: 'wrap',
      alignItems: 'center',
      marginBlockEnd: spacings.s8,
      // A table brings the room above its headers along. Cards and sections don't.
      selectors: { [`&:has(+ :is(section, ${grid}))`]: { marginBlockEnd: spacings.s16 } },
    },
  },
})

export const search = style({
  minWidth: 0,
  '@media': {
    [onDesk]: {
      // Gives way before a choice has to stand on the next line, as long as its own prompt fits.
      flex: '1 1 200px',
      maxWidth: 280,
      // Alone, it fills a drawer.
      selectors: { '&:has(+ :empty)': { maxWidth: 400 } },
    },
  },
})

/** Scrolled by hand on a phone; on a desk they go on below the search, so that all are in sight. */
export const choices = style([
  scrollSideways,
  {
    minWidth: 0,
    '@media': { [onDesk]: { display: 'contents' } },
    selectors: { '&:empty': { display: 'none' } },
  },
])

export const button = style({
  // Words that only screen readers read would lie beside a phone's page, and make it wider.
  position: 'relative',
  display: 'inline-flex',
  justifySelf: 'start',
  alignItems: 'center',
  gap: spacings.s8,
  flex: 'none',
  minHeight: 44,
  paddingInline: spacings.s16,
  borderRadius: radii.full,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}, inset 0 -2px 0 ${colors.neutral300}`,
  color: colors.neutral800,
  fontSize: fontSizes.bodySm,
  fontWeight: fontWeights.bold,
  whiteSpace: 'nowrap',
  cursor: 'pointer',
  '@media': edgeInHighContrast,
  selectors: { '&[data-hovered], &[aria-expanded=true]': { background: colors.neutral100 } },
})
export const buttonThatIsOn = style([
  button,
  {
    background: colors.brandPale,
    boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.brand1}`,
    color: colors.brand1,
    selectors: { '&[data-hovered], &[aria-expanded=true]': { background: colors.brandPale } },
  },
])

/** A long one would keep the other choices out of sight. */
export const shownName = style([cutOff, { maxWidth: 200 }])

/** At the far end, when there is room. */
export const sort = style({ '@media': { [onDesk]: { marginInlineStart: 'auto' } } })

/** For what comes a little later: nothing jumps then. */
export const onlyRoom = style({ visibility: 'hidden' })
