import { style } from '@vanilla-extract/css'
import { colors, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

const ground = `var(--ground, ${colors.brand2})`
const ink = `var(--text, ${colors.neutral0})`

/** Ends the page as its coloured band begins it. */
export const footer = style({
  vars: { '--focus': ink, '--link': ink },
  paddingBlock: spacings.s32,
  paddingInline: spacings.s20,
  borderRadius: `${radii.xl} ${radii.xl} 0 0`,
  background: ground,
  color: ink,
  '@media': { [mediaQueries.tabletLandscape]: { paddingBlock: spacings.s48, paddingInline: spacings.s40 } },
})

export const columns = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fit, minmax(min(100%, 220px), 1fr))',
  gap: `${spacings.s24} ${spacings.s40}`,
  maxWidth: 1360,
  marginInline: 'auto',
})
