import { globalStyle, style } from '@vanilla-extract/css'
import { textEllipsis } from '~/kit/styles/mixins'
import { colors, durations, fontSizes, radii, spacings } from '~/kit/styles/tokens'

export const row = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: `${spacings.s4} ${spacings.s8}`,
  minHeight: 68,
  paddingBlock: spacings.s8,
})

export const pastRow = style([row, { vars: { '--title': colors.neutral700 }, color: colors.neutral700 }])

export const content = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  flex: '1 1 210px',
  minWidth: 0,
  borderRadius: radii.sm,
  textAlign: 'start',
  cursor: 'pointer',
  selectors: { '&[data-hovered]': { vars: { '--title': colors.brand1 } } },
})

/** A long name of what there is to do goes below the names rather than cutting them. */
globalStyle(`${content} + *`, { marginInlineStart: 'auto' })

export const times = style({
  display: 'grid',
  flex: 'none',
  width: '4.25rem',
  fontSize: fontSizes.bodySm,
  fontVariantNumeric: 'tabular-nums',
})
export const end = style({ color: colors.neutral700 })

/** How it stands is beside the names, or below them where they need the room. */
export const words = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: `${spacings.s4} ${spacings.s12}`,
  flex: 1,
  minWidth: 0,
})
export const names = style({ display: 'grid', justifyItems: 'start', flex: '1 1 160px', minWidth: 0 })
export const title = style({
  ...textEllipsis(2),
  lineHeight: undefined,
  maxWidth: '100%',
  color: `var(--title, ${colors.neutral900})`,
  transition: `color ${durations.fast}`,
})
export const place = style({
  ...textEllipsis(),
  lineHeight: undefined,
  maxWidth: '100%',
  color: colors.neutral700,
  fontSize: fontSizes.bodySm,
})
