import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

/** Scrolls by itself, since the page around it doesn't on a phone. */
export const scrollArea = style({ height: '100dvh', overflowY: 'auto' })

export const welcome = style({ paddingBlockStart: spacings.s12 })

export const others = style({ display: 'grid', gap: spacings.s16 })

export const ways = style({ display: 'grid', gridTemplateColumns: '1fr 1fr', gap: spacings.s8 })

export const device = style({ ...typographyCss('caption'), color: colors.neutral700, textAlign: 'center' })
