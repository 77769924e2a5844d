import { style } from '@vanilla-extract/css'
import { listResetCss, typographyCss } from '~/kit/styles/mixins'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/** What a menu opens beside where nothing stands. */
export const place = style({ position: 'fixed', width: 1, height: 1, pointerEvents: 'none' })

/** A sheet has its own title. */
export const day = style({
  ...typographyCss('heading7'),
  display: 'none',
  marginBlockEnd: spacings.s12,
  '@media': { [mediaQueries.tabletPortrait]: { display: 'block' } },
})
export const events = style({ ...listResetCss(), display: 'grid', gap: spacings.s8, marginBlockEnd: spacings.s12 })
export const event = style({ width: '100%', minWidth: 240, minHeight: 56 })
