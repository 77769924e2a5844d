import { keyframes, style } from '@vanilla-extract/css'
import { durations, spacings } from '~/kit/styles/tokens'

export const counter = style({ gap: spacings.s4, paddingInline: spacings.s8 })
export const icons = style({ display: 'inline-flex', gap: spacings.s2 })

const line = '1.45em'

export const number = style({
  display: 'block',
  height: line,
  lineHeight: line,
  overflow: 'clip',
  fontVariantNumeric: 'tabular-nums',
})

const up = keyframes({ to: { translate: `0 -${line}` } })
const down = keyframes({ from: { translate: `0 -${line}` } })
const strip = style({ display: 'grid', justifyItems: 'end' })
export const rollingUp = style([strip, { animation: `${up} ${durations.normal} ease both` }])
export const rollingDown = style([strip, { animation: `${down} ${durations.normal} ease both` }])
