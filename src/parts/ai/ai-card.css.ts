import { style } from '@vanilla-extract/css'
import { docked } from '~/kit/rich-text/editor/text/tools.css'
import { stack } from '~/kit/styles/arranging.css'
import { typographyCss } from '~/kit/styles/mixins'
import { well } from '~/kit/styles/surfaces.css'
import { borderWidths, colors, mediaQueries, radii, spacings, zIndices } from '~/kit/styles/tokens'

/** White, in a line of the AI's own colours. */
export const card = style([
  stack,
  {
    gap: spacings.s12,
    padding: spacings.s16,
    border: `${borderWidths.fat} solid transparent`,
    borderRadius: radii.xl,
    outline: 'none',
    background: [
      `linear-gradient(${colors.neutral0}, ${colors.neutral0}) padding-box`,
      `linear-gradient(100deg, ${colors.aiPurpleGradient1}, ${colors.aiPurpleGradient2}) border-box`,
    ].join(', '),
  },
])

/** As wide as its words, also in a grid. */
export const openButton = style({ justifySelf: 'start' })

export const header = style({ display: 'flex', alignItems: 'center', gap: spacings.s8 })
export const title = style({ ...typographyCss('heading5'), flex: 1, minWidth: 0 })
export const closeButton = style({ marginBlock: -8, marginInlineEnd: -8 })

export const waiting = style({ display: 'flex', alignItems: 'center', gap: spacings.s12, color: colors.neutral700 })
export const answer = style([
  well,
  { maxHeight: '40dvh', overflowY: 'auto', overscrollBehavior: 'contain', whiteSpace: 'pre-wrap', lineHeight: 1.5 },
])
export const note = style({ ...typographyCss('bodySm'), color: colors.neutral700 })
export const problem = style({ color: colors.negative })

export const wish = style({ display: 'flex', alignItems: 'center', gap: spacings.s8 })

export const pager = style({ display: 'flex', alignItems: 'center', marginInlineStart: 'auto' })
export const footer = style({ display: 'flex', gap: spacings.s8 })
export const footerButton = style({ flex: '1 1 0', minWidth: 'max-content' })

const lowerEdge = `var(--lower-edge, var(--dock-height, 0px)) + ${spacings.s8}`
/** Below a text, or at the lower edge of the screen as long as there is more of that text. */
export const belowText = style({
  order: 1,
  position: 'sticky',
  insetBlockEnd: `calc(${lowerEdge})`,
  zIndex: zIndices.above,
  marginBlockStart: spacings.s16,
  '@media': {
    [`not all and ${mediaQueries.tabletPortrait}`]: {
      // There, the toolbar may stand at the same edge.
      selectors: { [`${docked} ~ &`]: { insetBlockEnd: `calc(${lowerEdge} + 56px)` } },
    },
  },
})
