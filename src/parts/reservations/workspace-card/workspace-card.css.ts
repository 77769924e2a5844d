import { style } from '@vanilla-extract/css'
import { textEllipsis } from '~/kit/styles/mixins'
import { borderWidths, colors, fontSizes, radii, spacings } from '~/kit/styles/tokens'

export const card = style({
  display: 'flex',
  gap: spacings.s12,
  minWidth: 0,
  padding: spacings.s12,
  textAlign: 'start',
})

export const picture = style({ position: 'relative', flex: 'none', alignSelf: 'start', display: 'grid' })
export const band = style({
  position: 'absolute',
  insetInline: spacings.s8,
  bottom: `calc(-1 * ${spacings.s2})`,
  height: 6,
  border: `${borderWidths.default} solid ${colors.neutral0}`,
  borderRadius: radii.full,
})

export const words = style({ display: 'grid', alignContent: 'start', flex: 1, minWidth: 0 })
export const name = style({ ...textEllipsis(2), lineHeight: undefined, color: colors.neutral900 })
export const details = style({ color: colors.neutral600, fontSize: fontSizes.bodySm })

export const status = style({
  display: 'inline-flex',
  alignItems: 'center',
  gap: spacings.s8,
  color: colors.neutral800,
  fontSize: fontSizes.bodySm,
})
export const dot = style({ flex: 'none', width: 10, height: 10, borderRadius: radii.full })
export const statusWithReasons = style({ display: 'grid' })
export const reason = style({ color: colors.neutral700, fontSize: fontSizes.bodySm, overflowWrap: 'anywhere' })
export const explained = style([status, { minHeight: 44, cursor: 'pointer' }])
