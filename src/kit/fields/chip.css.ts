import { style, styleVariants } from '@vanilla-extract/css'
import { oneLine } from '~/kit/styles/mixins'
import { borderWidths, colors, durations, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const chip = style({
  position: 'relative',
  display: 'inline-flex',
  alignItems: 'center',
  maxWidth: '100%',
  minWidth: 0,
  fontSize: fontSizes.bodySm,
  fontWeight: fontWeights.bold,
  color: colors.neutral800,
  transition: `background-color ${durations.fast}`,
})
export const size = styleVariants({ small: { minHeight: 32 }, large: { minHeight: 44 } })

const pad = 'var(--chip-pad)'

/** Cornered: to read. */
export const label = style({
  vars: { '--chip-pad': spacings.s12 },
  borderRadius: radii.sm,
  background: colors.neutral200,
})
/** Round, with a lip: to press. */
export const pressable = style({
  vars: { '--chip-pad': spacings.s16 },
  borderRadius: radii.full,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}, inset 0 -2px 0 ${colors.neutral300}`,
  selectors: { '&:hover': { background: colors.neutral100 } },
})

export const content = style({
  display: 'inline-flex',
  alignItems: 'center',
  gap: spacings.s8,
  minWidth: 0,
  minHeight: 'inherit',
  paddingInline: `var(--chip-start, ${pad}) ${pad}`,
  borderRadius: 'inherit',
  // A small chip is 44 px high to tap, too.
  selectors: {
    'a&::after, button&::after': {
      content: '',
      position: 'absolute',
      inset: 0,
      insetBlock: 'min(0px, (100% - 44px) / 2)',
    },
  },
})
export const text = style({ overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: oneLine })

/** A face stands as far from the edge on all sides; the words end with the room that they have without it. */
export const withPicture = style({ vars: { '--chip-start': spacings.s8, '--chip-pad': spacings.s12 } })
export const selected = style({
  background: colors.brandPale,
  color: colors.brand1,
  boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.brand1}`,
})
export const disabled = style({
  background: colors.neutral100,
  color: colors.neutral700,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}`,
})

export const deleteButton = style({
  position: 'relative',
  zIndex: 1,
  display: 'grid',
  placeItems: 'center',
  flex: 'none',
  width: 28,
  height: 28,
  marginInline: `calc(${spacings.s8} * -1) ${spacings.s2}`,
  borderRadius: radii.full,
  color: colors.neutral700,
  selectors: {
    '&::after': { content: '', position: 'absolute', inset: '-8px' },
    '&:hover': { background: colors.neutral300 },
    // Else the ring runs into the text.
    '&:focus-visible': { outlineOffset: 0 },
  },
})
