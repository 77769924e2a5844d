import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { deep, well } from '~/kit/styles/surfaces.css'
import { colors, radii, spacings } from '~/kit/styles/tokens'

export const notice = style({ display: 'flex', flexDirection: 'column', minHeight: 0 })
/** The account's colour tells notices from other dialogs. */
export const sign = style([
  deep,
  { display: 'grid', placeItems: 'center', flex: 'none', width: 48, height: 48, borderRadius: radii.md },
])
export const facts = style({ display: 'inline-flex', alignItems: 'center', gap: spacings.s8 })
export const body = style({ display: 'grid', gap: spacings.s16, alignContent: 'start' })
export const channel = style([well, { paddingBlock: spacings.s8 }])
export const count = style({
  ...typographyCss('bodySm'),
  alignSelf: 'center',
  minWidth: 72,
  textAlign: 'center',
  color: colors.neutral700,
})
