import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { stack } from '~/kit/styles/arranging.css'
import { cutOff } from '~/kit/styles/text.css'
import { borderWidths, colors, durations, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const editor = stack

export const tiles = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fill, minmax(min(144px, 40%), 1fr))',
  gap: spacings.s16,
})

const picture = style({ width: '100%', aspectRatio: '4 / 3', borderRadius: radii.lg })

/** As large as a file's picture; alone it takes the whole width. */
export const adder = style([
  picture,
  {
    display: 'grid',
    placeContent: 'center',
    justifyItems: 'center',
    gap: spacings.s8,
    padding: spacings.s8,
    border: `${borderWidths.fat} dashed ${colors.neutral400}`,
    background: colors.neutral100,
    color: colors.neutral700,
    textAlign: 'center',
    transition: `border-color ${durations.faster}, background ${durations.faster}`,
    selectors: {
      '&[data-hovered]': { background: colors.neutral200 },
      '[data-drop-target] &': { borderColor: colors.brand1, background: colors.brandPale },
    },
  },
])
export const alone = style({ aspectRatio: 'auto', minHeight: 208 })
export const adderText = style({ ...typographyCss('bodySm', { fontWeight: fontWeights.bold }) })

export const tile = style({ display: 'grid', gap: spacings.s4, minWidth: 0, alignContent: 'start' })
export const thumbnail = style([picture, { objectFit: 'cover', background: colors.neutral200 }])
/** The icon of a type isn't cut at its edges. */
export const icon = style({ objectFit: 'contain', padding: spacings.s24 })
export const words = style({ display: 'flex', alignItems: 'center', minWidth: 0 })
export const name = style([cutOff, { ...typographyCss('bodySm'), flex: 1 }])
export const problem = style(typographyCss('caption'))
