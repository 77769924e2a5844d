import { style } from '@vanilla-extract/css'
import { textEllipsis, typographyCss } from '~/kit/styles/mixins'
import { wash } from '~/kit/styles/surfaces.css'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const card = style({ display: 'grid', minWidth: 0 })

/** Corners for a surface of `radii.lg` that it lies `s8` inside. */
export const cover = style([wash, { height: '88px', overflow: 'hidden', borderRadius: radii.md }])
export const picture = style({ width: '100%', height: '100%', objectFit: 'cover' })

export const face = style({
  marginBlockStart: `calc(-1 * ${spacings.s48})`,
  marginInlineStart: spacings.s12,
  boxShadow: `0 0 0 ${borderWidths.fattest} ${colors.neutral0}`,
})

export const about = style({ display: 'grid', gap: spacings.s2, padding: spacings.s12, minWidth: 0 })
export const name = style({ ...typographyCss('heading4'), overflowWrap: 'anywhere' })
export const jobTitle = style({ ...typographyCss('bodySm'), color: colors.neutral600 })

export const details = style({
  display: 'grid',
  gap: spacings.s8,
  marginBlockStart: spacings.s12,
  selectors: { '&:empty': { display: 'none' } },
})
export const detail = style({
  ...typographyCss('bodySm'),
  display: 'grid',
  gridTemplateColumns: 'auto 1fr',
  alignItems: 'center',
  gap: spacings.s8,
  color: colors.neutral700,
})

/** Reaches over the gaps around it, so that a finger hits it. */
export const email = style({
  ...textEllipsis(),
  paddingBlock: spacings.s14,
  marginBlock: `calc(-1 * ${spacings.s14})`,
  selectors: { '&:hover': { textDecoration: 'underline' } },
})
