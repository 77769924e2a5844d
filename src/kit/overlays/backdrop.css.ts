import { style, styleVariants } from '@vanilla-extract/css'
import { colorWithOpacity } from '~/kit/styles/color'
import { cssLength } from '~/kit/styles/mixins'
import { colors } from '~/kit/styles/tokens'

export const layer = style({ position: 'fixed', inset: 0 })

const dark = (opacity: number) => colorWithOpacity({ color: colors.neutral900, opacity, useRgba: true })

export const type = styleVariants({
  translucid: { background: dark(0.5) },
  blurred: { background: dark(0.7), backdropFilter: `blur(${cssLength(35)})` },
})
