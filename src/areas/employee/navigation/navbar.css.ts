import { style } from '@vanilla-extract/css'
import { textEllipsis, typographyCss } from '~/kit/styles/mixins'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

const beside = mediaQueries.tabletPortrait
const onDesk = mediaQueries.tabletLandscape

/** What lies below the bar, such as the coloured band of a page, shows through. */
export const bar = style({
  position: 'relative',
  zIndex: 1,
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  height: 'var(--bar-height)',
  paddingInline: `${spacings.s20} ${spacings.s16}`,
  '@media': {
    [beside]: { gap: spacings.s12 },
    [onDesk]: { paddingInline: spacings.s40 },
  },
})

/** A desk has room for it at the edge, so the logo stays where it is. */
export const back = style({
  marginInlineStart: `calc(-1 * ${spacings.s12})`,
  '@media': { [onDesk]: { position: 'absolute', insetInlineStart: 0, marginInlineStart: 0, width: 40 } },
})

/** In the middle of the bar, between two buttons. One line also in large text: the page says the whole name. */
export const title = style({
  ...typographyCss('heading5'),
  ...textEllipsis(),
  flex: 1,
  textAlign: 'center',
  whiteSpace: 'nowrap',
})
