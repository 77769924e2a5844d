import { style } from '@vanilla-extract/css'
import { cutOffAfterTwo } from '~/kit/styles/text.css'
import { snugCard, tinted } from '~/kit/styles/surfaces.css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const card = style([
  snugCard,
  tinted,
  { display: 'flex', alignItems: 'center', gap: spacings.s14, cursor: 'pointer' },
])
export const picture = style({ flex: 'none', width: 72, height: 72, objectFit: 'cover', borderRadius: radii.lg })
export const words = style({ display: 'grid', flex: 1, minWidth: 0 })
export const marker = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s4,
  color: 'var(--ink)',
  fontSize: fontSizes.caption,
  fontWeight: fontWeights.bold,
})
export const title = style([cutOffAfterTwo, { ...typographyCss('heading6'), overflowWrap: 'anywhere' }])
export const facts = style({ color: colors.neutral600, fontSize: fontSizes.bodySm })
