import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const ownWidth = style({ justifySelf: 'start', marginBlockStart: spacings.s8 })

const choice = style({
  display: 'grid',
  gap: spacings.s8,
  maxHeight: 'min(40vh, 320px)',
  overflowY: 'auto',
  padding: spacings.s4,
})
export const icons = style([
  choice,
  { gridTemplateColumns: 'repeat(auto-fill, 72px)', gridAutoRows: 72, justifyContent: 'space-between' },
])
export const banners = style([
  choice,
  { gridTemplateColumns: 'repeat(auto-fill, minmax(132px, 1fr))', gridAutoRows: 'minmax(48px, auto)' },
])

export const icon = style({
  display: 'grid',
  placeItems: 'center',
  minWidth: 0,
  borderRadius: radii.md,
  background: colors.neutral200,
  cursor: 'pointer',
  overflow: 'hidden',
  selectors: {
    '&[data-selected]': { outline: `${borderWidths.fatter} solid ${colors.brand1}` },
    '&[data-focus-visible]': { outline: `${borderWidths.fatter} solid ${colors.neutral900}` },
  },
})

export const picture = style({ display: 'block', width: '100%', height: '100%', minHeight: 0, objectFit: 'cover' })

export const noPicture = style({ ...typographyCss('bodySm'), color: colors.neutral700 })
