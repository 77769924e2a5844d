import { style, styleVariants } from '@vanilla-extract/css'
import { negativeOnGrey } from '~/kit/styles/color'
import { edgeInHighContrast } from '~/kit/styles/mixins'
import { colors, durations, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'
import { buttonShapes, lookOfButton } from './button-shapes'

/** Round, with a lip along the lower edge that goes when it is pressed. `--line` is a line around it. */
export const button = style({
  vars: { '--lip': 'transparent', '--line': '0 0 #0000' },
  position: 'relative',
  display: 'inline-flex',
  alignItems: 'center',
  justifyContent: 'center',
  flex: 'none',
  maxWidth: '100%',
  borderRadius: radii.full,
  boxShadow: 'inset 0 -3px 0 var(--lip), var(--line)',
  fontWeight: fontWeights.bold,
  lineHeight: 1.2,
  textAlign: 'center',
  userSelect: 'none',
  cursor: 'pointer',
  transition: `transform ${durations.faster}, box-shadow ${durations.faster}, background-color ${durations.fast}`,
  '@media': edgeInHighContrast,
  selectors: {
    '&[data-pressed]': { transform: 'translateY(2px)', boxShadow: 'var(--line)' },
    '&:disabled, &[data-disabled]': { vars: { '--lip': 'transparent' }, cursor: 'not-allowed' },
    '&[aria-busy=true]': { cursor: 'progress' },
  },
})

export const size = styleVariants({
  small: { minHeight: 44, padding: `${spacings.s4} ${spacings.s16}`, fontSize: fontSizes.bodySm },
  large: { minHeight: 48, padding: `${spacings.s4} ${spacings.s24}`, fontSize: fontSizes.bodyMd },
  jumbo: { minHeight: 56, padding: `${spacings.s8} ${spacings.s32}`, fontSize: fontSizes.bodyLg },
})

export const category = styleVariants(buttonShapes, (shape, name) => lookOfButton(name, shape))
export const loadingCategory = styleVariants(buttonShapes, (shape, name) => lookOfButton(name, shape, true))

/** A label without a button around it, as in a menu. */
export const negative = style({
  color: colors.negative,
  selectors: { '&[data-hovered]': { color: negativeOnGrey } },
})
/** Its sides are empty as long as the label is short. On a narrow card, long words need them. */
export const fullWidth = style({ width: '100%', paddingInline: spacings.s4 })
export const onlyIcon = style({ paddingInline: spacings.s12, minWidth: 44 })

/** Keeps its place while the spinner shows, so that the button keeps its width and its name. */
export const label = style({
  display: 'inline-flex',
  alignItems: 'center',
  justifyContent: 'center',
  gap: spacings.s8,
  minWidth: 0,
  selectors: { '[aria-busy=true] > &': { opacity: 0 } },
})

export const dropdownMark = style({
  marginInlineEnd: `calc(-1 * ${spacings.s4})`,
  // Another press closes what has opened.
  selectors: { '[aria-expanded=true] &': { rotate: '180deg' } },
})

export const spinner = style({
  position: 'absolute',
  inset: 0,
  display: 'grid',
  placeItems: 'center',
  color: 'var(--label)',
})
