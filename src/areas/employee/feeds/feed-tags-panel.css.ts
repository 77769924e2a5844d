import { style } from '@vanilla-extract/css'
import { scrollSideways } from '~/kit/styles/arranging.css'
import { visuallyHiddenCss } from '~/kit/styles/mixins'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletLandscape

export const panel = style({ position: 'relative', minWidth: 0 })

/** On a phone, the line of tags says by itself what it is. */
export const title = style({ '@media': { [`not all and ${onDesk}`]: visuallyHiddenCss() } })

export const tags = style([
  scrollSideways,
  { '@media': { [onDesk]: { flexWrap: 'wrap', paddingBlockStart: spacings.s12 } } },
])
