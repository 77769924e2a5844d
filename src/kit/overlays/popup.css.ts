import { style } from '@vanilla-extract/css'
import { cssLength, typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

export const popup = style({ maxHeight: '75vh' })
/** Above the title, which then needs no room of its own. */
export const icon = style({
  flex: 'none',
  paddingTop: 'var(--above)',
  marginBottom: `calc(-1 * var(--above) - ${spacings.s8})`,
})
export const body = style({ maxHeight: cssLength(480), paddingTop: 0 })

export const paragraph = style({
  ...typographyCss('bodySm'),
  minHeight: '1lh',
  color: colors.neutral600,
  textAlign: 'center',
})
