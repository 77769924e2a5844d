import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

export const failure = style({
  minHeight: '100dvh',
  display: 'grid',
  alignContent: 'center',
  justifyItems: 'center',
  gap: spacings.s16,
  padding: spacings.s24,
  textAlign: 'center',
  color: colors.neutral700,
})

export const title = style({ ...typographyCss('heading3'), color: colors.neutral900 })

/** Nobody sees the screen yet, but it has its width: lists that learn theirs later would jump. */
export const behindSplash = style({ height: 0, overflow: 'clip', visibility: 'hidden' })
