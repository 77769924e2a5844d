import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors } from '~/kit/styles/tokens'

export const frame = style({ containerType: 'inline-size' })

export const description = style({
  ...typographyCss('bodySm'),
  display: 'block',
  color: colors.neutral600,
  // From here on it has a column of its own.
  '@container': { '(min-width: 668px)': { display: 'none' } },
})
