import { globalStyle, style } from '@vanilla-extract/css'
import { scrollSideways } from '~/kit/styles/arranging.css'
import { spacings } from '~/kit/styles/tokens'

/** Between the list, which may be endless, and the buttons. It has its height from the start, so that nothing moves. */
export const chosen = style([
  scrollSideways,
  { vars: { '--edge': spacings.s24 }, flex: 'none', alignItems: 'center', minHeight: 52, margin: 0 },
])
globalStyle(`${chosen} > *`, { flex: 'none' })
