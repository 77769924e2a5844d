import { globalStyle, style } from '@vanilla-extract/css'
import { scrollSideways } from '~/kit/styles/arranging.css'
import { cutOffAfterTwo } from '~/kit/styles/text.css'
import { colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const digest = style({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: spacings.s12 })

export const posts = style([scrollSideways, { gap: spacings.s12, scrollSnapType: 'x proximity' }])
globalStyle(`${posts} > li`, { flex: 'none', width: 168, scrollSnapAlign: 'start' })

export const post = style({ display: 'grid', gap: spacings.s8 })

/** All of it is the button. */
export const opening = style({ position: 'relative', display: 'grid', borderRadius: radii.lg, cursor: 'pointer' })
export const picture = style({ height: 112 })
export const mark = style({
  position: 'absolute',
  insetBlockEnd: spacings.s8,
  insetInlineEnd: spacings.s8,
  display: 'grid',
  placeItems: 'center',
  width: 40,
  height: 40,
  borderRadius: radii.full,
  background: colors.neutral0,
  color: colors.neutral900,
})
export const markThatIsOn = style([mark, { background: colors.brand1, color: colors.neutral0 }])

export const title = style([cutOffAfterTwo, { fontWeight: fontWeights.bold }])
export const feed = style({ color: colors.neutral600 })
