import { style } from '@vanilla-extract/css'
import { snugCard } from '~/kit/styles/surfaces.css'
import { borderWidths, colors, fontSizes, radii, spacings } from '~/kit/styles/tokens'

export const opener = style({ position: 'relative' })
export const cover = style({ position: 'absolute', inset: 0, borderRadius: radii.lg })

export const picture = style({ display: 'block', width: '100%', borderRadius: radii.lg, cursor: 'zoom-in' })
export const media = style({
  display: 'block',
  width: '100%',
  maxHeight: '72vh',
  objectFit: 'contain',
  borderRadius: radii.lg,
  background: colors.neutral200,
})

const box = style([snugCard, { display: 'grid', justifyItems: 'center', textAlign: 'center', gap: spacings.s8 }])
export const sound = style([box, { padding: spacings.s24, gap: spacings.s16 }])
export const player = style({ width: '100%' })

export const page = style({ display: 'grid', gap: spacings.s12 })
const framed = {
  display: 'block',
  width: '100%',
  border: `${borderWidths.default} solid ${colors.neutral200}`,
  borderRadius: radii.lg,
  background: colors.neutral0,
}
export const frame = style({ ...framed, height: '60vh', minHeight: 320 })
export const snippet = style([frame, { padding: spacings.s16 }])
export const document = style({ ...framed, height: 'var(--document-height, 80vh)', background: colors.neutral200 })
export const otherWay = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s12,
  color: colors.neutral700,
  fontSize: fontSizes.bodySm,
})

export const file = style([box, { padding: `${spacings.s24} ${spacings.s16}` }])
export const firstPage = style({
  maxWidth: '100%',
  maxHeight: 320,
  borderRadius: radii.md,
  marginBlockEnd: spacings.s8,
})
export const facts = style({ color: colors.neutral600, fontSize: fontSizes.bodySm, overflowWrap: 'anywhere' })
