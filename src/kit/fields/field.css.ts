import { globalStyle, style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, durations, fontWeights, radii, spacings, zIndices } from '~/kit/styles/tokens'

export const field = style({
  display: 'grid',
  // Without this, a long chosen value widens the field.
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s8,
  alignContent: 'start',
  minWidth: 0,
})

export const labelRow = style({
  display: 'flex',
  alignItems: 'baseline',
  justifyContent: 'space-between',
  gap: spacings.s8,
})
globalStyle(`${labelRow} > label`, { fontWeight: fontWeights.bold })

/** Secondary text around the field, such as "20 of 40". */
export const aside = style({
  ...typographyCss('bodySm'),
  color: colors.neutral600,
  marginInlineStart: 'auto',
  textAlign: 'end',
  // A button with an icon stands on the icon, not on its words.
  selectors: { '&:has(> button)': { display: 'flex', alignSelf: 'center' } },
})

const invalid = '&[aria-invalid=true], &[data-invalid]'
const disabled = '&:disabled, &[data-disabled]'

/**
 * The look of everything that is filled in: cornered, and sunk into its surface. Made for an <input>, or for an
 * element that holds one and more.
 */
export const box = style({
  position: 'relative',
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  width: '100%',
  minWidth: 0,
  minHeight: 48,
  padding: `${spacings.s12} ${spacings.s14}`,
  border: `${borderWidths.default} solid ${colors.neutral500}`,
  borderRadius: radii.md,
  background: colors.neutral0,
  boxShadow: `inset 0 3px 0 ${colors.neutral200}`,
  color: colors.neutral900,
  lineHeight: '1.375rem',
  textAlign: 'start',
  transition: `border-color ${durations.faster}`,
  selectors: {
    '&::placeholder': { color: colors.neutral600, opacity: 1 },
    '&:placeholder-shown': { textOverflow: 'ellipsis' },
    '&:hover': { borderColor: colors.neutral600 },
    '&:read-only:enabled:is(input, textarea)': { background: colors.neutral100, boxShadow: 'none' },
    [invalid]: {
      borderColor: colors.negative,
      boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.negative}`,
      background: colors.negativePale,
    },
    '&:focus, &:focus-within, &[data-focused], &[aria-expanded=true]': {
      outline: `${borderWidths.fatter} solid color-mix(in oklab, ${colors.brand1} 28%, ${colors.neutral0})`,
      outlineOffset: 0,
      borderColor: colors.brand1,
      boxShadow: 'none',
    },
    [disabled]: {
      background: colors.neutral200,
      borderColor: colors.neutral300,
      boxShadow: 'none',
      color: colors.neutral600,
      cursor: 'not-allowed',
    },
  },
})

/** An <input> inside a `box` that holds more than it. It takes clicks over the whole height of its box. */
export const bareInput = style({
  flex: 1,
  width: '100%',
  minWidth: 0,
  padding: `${spacings.s12} 0`,
  marginBlock: `calc(-1 * ${spacings.s12})`,
  border: 0,
  outline: 0,
  background: 'none',
  lineHeight: '1.375rem',
  selectors: {
    '&::placeholder': { color: colors.neutral600, opacity: 1 },
    '&:placeholder-shown': { textOverflow: 'ellipsis' },
    '&::-webkit-search-cancel-button': { display: 'none' },
  },
})

/** Icons in a `box`, also where a button holds them. */
export const mark = style({
  flex: 'none',
  color: colors.neutral700,
  selectors: { '[data-disabled] > &': { color: colors.neutral500 } },
})

/** A button at the end of a `box`: 44 px to tap, and its icon as far from the edge as any other. */
export const boxButton = style({
  position: 'relative',
  display: 'grid',
  placeItems: 'center',
  flex: 'none',
  width: 32,
  height: 32,
  marginBlock: '-5px',
  marginInlineEnd: '-6px',
  borderRadius: radii.full,
  color: colors.neutral700,
  cursor: 'pointer',
  selectors: {
    '&::after': { content: '', position: 'absolute', inset: '-6px' },
    '&:hover': { background: colors.neutral200, color: colors.neutral900 },
    '&:disabled, &[data-disabled]': { cursor: 'not-allowed', color: colors.neutral500, background: 'none' },
  },
})

/** For what lies on a button that reaches over the whole field. */
export const aboveOpener = style({ zIndex: zIndices.above })

export const below = style({ display: 'flex', alignItems: 'start', gap: spacings.s8, ...typographyCss('caption') })
export const hint = style({ ...typographyCss('caption'), color: colors.neutral600 })
export const error = style({
  display: 'flex',
  gap: spacings.s4,
  color: colors.negative,
  fontWeight: fontWeights.bold,
})
export const counter = style({
  marginInlineStart: 'auto',
  color: colors.neutral600,
  fontVariantNumeric: 'tabular-nums',
})
export const disabledCounter = style({ color: colors.neutral500 })
