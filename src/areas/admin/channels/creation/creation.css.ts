import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const colorChoice = style({ display: 'grid', gap: spacings.s8 })

export const fields = style({ display: 'grid', gap: spacings.s20, alignContent: 'start' })

export const ownWidth = style({ justifySelf: 'start', marginBlockStart: spacings.s8 })

export const icons = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fill, minmax(72px, 1fr))',
  gap: spacings.s8,
  maxHeight: 'min(40vh, 320px)',
  overflowY: 'auto',
  padding: spacings.s4,
})

export const icon = style({
  display: 'grid',
  placeItems: 'center',
  height: 72,
  borderRadius: radii.md,
  background: `color-mix(in srgb, var(--tint, ${colors.neutral300}) 25%, white)`,
  cursor: 'pointer',
  overflow: 'hidden',
  selectors: {
    '&[data-selected]': { outline: `${borderWidths.fatter} solid ${colors.brand1}` },
    '&[data-focus-visible]': { outline: `${borderWidths.fatter} solid ${colors.neutral900}` },
  },
})

export const picture = style({ width: '100%', height: '100%', objectFit: 'contain' })

export const noPicture = style({ ...typographyCss('bodySm'), color: colors.neutral700 })

/** The picture, with the button that changes it. */
export const look = style({ display: 'flex', alignItems: 'center', gap: spacings.s16 })
