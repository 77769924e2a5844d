import { style, styleVariants } from '@vanilla-extract/css'
import { colors, fontFamilies, fontSizes, fontWeights, radii } from '~/kit/styles/tokens'
import { button as anyButton, spinner } from './button.css'
import { buttonShapes, lookOfButton } from './button-shapes'

/** Its icon alone says enough in high-contrast colours. */
export const button = style([anyButton, { padding: 0, '@media': { '(forced-colors: active)': { border: 0 } } }])

export const size = styleVariants({
  large: { width: 48, height: 48 },
  small: { width: 44, height: 44 },
})

const shapes = { ...buttonShapes, blind: {}, blindSubtle: {} }

export const category = styleVariants(shapes, (shape, name) => lookOfButton(name, shape))
export const loadingCategory = styleVariants(shapes, (shape, name) => lookOfButton(name, shape, true))

export const icon = style({ selectors: { '[aria-busy=true] > &': { opacity: 0 } } })

export const counter = style({
  position: 'absolute',
  top: 0,
  insetInlineEnd: 0,
  minWidth: 20,
  height: 20,
  paddingInline: 6,
  borderRadius: radii.full,
  background: colors.negative,
  color: colors.neutral0,
  fontFamily: fontFamilies.regular,
  fontSize: fontSizes.overline,
  fontWeight: fontWeights.bold,
  lineHeight: '20px',
  textAlign: 'center',
})

export { spinner }
