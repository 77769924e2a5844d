import { style } from '@vanilla-extract/css'
import { colors, spacings } from '~/kit/styles/tokens'

/** Scrolls by itself: the list beside it may be endless. */
export const sidebar = style({
  vars: { '--tree-width': '0' },
  // The page's title stands above it, and perhaps its tabs.
  maxHeight: `calc(var(--page-height, 100dvh) - 2 * ${spacings.s64} - ${spacings.s24} - var(--tabs-above, 0px))`,
  // Its search stands in line with that of the list.
  margin: `calc(-1 * ${spacings.s4})`,
  marginBlockEnd: 0,
  paddingInline: spacings.s4,
  overflow: 'auto',
  scrollbarWidth: 'thin',
  scrollbarColor: `${colors.neutral300} transparent`,
})

/** Names of places are longer than those of settings. */
export const columns = style({ vars: { '--side-width': '264px' } })
