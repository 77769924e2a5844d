import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { card as plainCard } from '~/kit/styles/surfaces.css'
import { cutOff, cutOffAfterTwo } from '~/kit/styles/text.css'
import { colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const card = style([
  plainCard,
  {
    display: 'flex',
    alignItems: 'center',
    gap: spacings.s12,
    height: '100%',
    padding: spacings.s8,
    paddingInlineEnd: `var(--menu-room, ${spacings.s8})`,
  },
])

/** Its tool's own colour. */
export const ground = style({
  display: 'grid',
  placeItems: 'center',
  flex: 'none',
  width: 64,
  height: 64,
  borderRadius: radii.lg,
  background: colors.neutral200,
})

/** Its last line stands beside the card's menu. */
export const words = style({ display: 'grid', alignSelf: 'end', minWidth: 0, paddingBlockEnd: spacings.s8 })
export const name = style([cutOffAfterTwo, { fontWeight: fontWeights.bold }])
export const note = style([cutOff, { ...typographyCss('bodySm'), color: colors.neutral600 }])
