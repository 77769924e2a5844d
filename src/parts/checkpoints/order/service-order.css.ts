import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { picture } from '~/kit/styles/surfaces.css'
import { borderWidths, colors, mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'

export const section = style({ display: 'grid', gap: spacings.s12 })

export const tiles = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s12,
  '@media': { [mediaQueries.tabletPortrait]: { gridTemplateColumns: 'repeat(2, minmax(0, 1fr))' } },
})

export const tile = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  width: '100%',
  minHeight: 80,
  padding: spacings.s12,
  textAlign: 'start',
  background: colors.neutral0,
  border: `${borderWidths.default} solid ${colors.neutral300}`,
  borderRadius: radii.lg,
  cursor: 'pointer',
  ':hover': { borderColor: colors.neutral500 },
})

export const words = style({ display: 'grid', flex: 1, minWidth: 0, overflowWrap: 'anywhere' })
export const name = style({ ...typographyCss('heading7') })
export const detail = style({ ...typographyCss('bodySm'), color: colors.neutral600 })

export const line = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: spacings.s12,
  paddingBlock: spacings.s12,
  selectors: { '&:not(:last-child)': { borderBottom: `${borderWidths.default} solid ${colors.neutral200}` } },
})

export const counter = style({ display: 'flex', alignItems: 'center', gap: spacings.s8 })
export const amount = style({ minWidth: '1.5em', textAlign: 'center', fontVariantNumeric: 'tabular-nums' })

/** More of the menu lies below it. */
export const fixedFoot = style({ boxShadow: shadows.xl })
export const photo = style([picture, { aspectRatio: '3 / 2', borderRadius: 0 }])
