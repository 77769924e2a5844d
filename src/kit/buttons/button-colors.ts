import type { StyleRule } from '@vanilla-extract/css'
import { colorWithOpacity, mixColor, rgbaColor } from '~/kit/styles/color'
import { type ColorToken, colors } from '~/kit/styles/tokens'

type State = 'default' | 'hover' | 'active' | 'disabled' | 'loading'

/** Empty where the state sets no background: the element keeps the one it has. */
export const getButtonBackgroundColor = (category: string, state: State = 'default'): string =>
  backgrounds[category]?.[state] ?? ''

/** Hover never changes the text's colour. */
export const getButtonTextColor = (category: string, state: 'default' | 'hover' | 'disabled' = 'default'): string =>
  (state !== 'hover' && texts[category]?.[state]) || ''

/**
 * The colours of a category for what is drawn with react-aria's `Button` or `Link`. These know a real hover from
 * the one that stays behind after a tap.
 */
export function buttonCategoryCss(category: string, loading = false): StyleRule {
  const underline = category === 'link' ? { textDecoration: 'underline' } : {}
  return {
    ...background(category, loading ? 'loading' : 'default'),
    ...text(loading ? 'transparent' : getButtonTextColor(category)),
    selectors: {
      '&[data-hovered]': { ...background(category, 'hover'), ...underline },
      '&[data-pressed]': { ...background(category, 'active'), ...underline },
      '&:disabled, &[data-disabled]': {
        ...background(category, 'disabled'),
        ...text(getButtonTextColor(category, 'disabled')),
      },
    },
  }
}

const background = (category: string, state: State) => {
  const color = getButtonBackgroundColor(category, state)
  return color ? { background: color } : {}
}

const text = (color: string) => (color ? { color } : {})

const full = (color: ColorToken): Record<State, string> => ({
  default: color,
  hover: mixColor(0.08, 'black', color),
  active: mixColor(0.16, 'black', color),
  disabled: mixColor(0.25, 'white', color),
  loading: mixColor(0.08, 'black', color),
})

const onWhite: Record<State, string> = {
  default: colors.neutral0,
  hover: colors.neutral200,
  active: colors.neutral300,
  disabled: '',
  loading: colors.neutral200,
}

const clear = 'transparent'

const backgrounds: Record<string, Record<State, string>> = {
  primary: full(colors.brand1),
  secondary: {
    default: colors.neutral200,
    hover: colors.neutral300,
    active: colors.neutral400,
    disabled: clear,
    loading: colors.neutral400,
  },
  blind: onWhite,
  blindSubtle: onWhite,
  destructive: full(colors.negative),
  icon: {
    default: clear,
    hover: mixColor(0.92, 'white', colors.brand1),
    active: mixColor(0.86, 'white', colors.brand1),
    disabled: '',
    loading: mixColor(0.92, 'white', colors.brand1),
  },
  iconNeutral: {
    default: clear,
    hover: colors.neutral200,
    active: colors.neutral300,
    disabled: '',
    loading: colors.neutral200,
  },
  link: { default: clear, hover: clear, active: clear, disabled: '', loading: clear },
  overlay: {
    default: rgbaColor(0, 0, 0, 0.42),
    hover: rgbaColor(0, 0, 0, 0.5),
    active: rgbaColor(0, 0, 0, 0.6),
    disabled: rgbaColor(0, 0, 0, 0.42),
    loading: rgbaColor(0, 0, 0, 0.42),
  },
}

type TextColors = Record<'default' | 'disabled', string>

const halfSeen = (color: ColorToken): TextColors => ({
  default: color,
  disabled: colorWithOpacity({ color, opacity: 0.5 }),
})

const halfWhite = (color: ColorToken): TextColors => ({
  default: color,
  disabled: mixColor(0.5, 'white', color),
})

const texts: Record<string, TextColors> = {
  primary: halfSeen(colors.neutral0),
  secondary: halfSeen(colors.neutral900),
  blind: halfSeen(colors.neutral900),
  blindSubtle: halfSeen(colors.neutral600),
  destructive: halfSeen(colors.neutral0),
  icon: halfWhite(colors.brand1),
  iconNeutral: halfWhite(colors.neutral900),
  link: halfWhite(colors.brand1),
  overlay: halfSeen(colors.neutral0),
}
