import { globalStyle, style } from '@vanilla-extract/css'
import { textEllipsis, typographyCss } from '~/kit/styles/mixins'
import { snugCard, tinted } from '~/kit/styles/surfaces.css'
import { borderWidths, colors, durations, fontSizes, fontWeights, shadows, spacings } from '~/kit/styles/tokens'

const card = style([
  snugCard,
  tinted,
  {
    position: 'relative',
    display: 'grid',
    transition: `box-shadow ${durations.fast}`,
    selectors: {
      '&:has(a:hover)': { boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}, ${shadows.md}` },
    },
  },
])

export const tile = style([card, { gridTemplateColumns: 'minmax(0, 1fr)', alignContent: 'start' }])
export const row = style([card, { gridTemplateColumns: '112px minmax(0, 1fr)' }])

// The menu stands level with the last line of the words. Beside a picture that lies where a long title ends, so there it stands
// level with the first one.
globalStyle(`[role=row]:has(> [role=gridcell] > ${tile})`, { vars: { '--menu-inset': spacings.s8 } })
globalStyle(`[role=row]:has(> [role=gridcell] > ${row})`, { vars: { '--menu-margin': '0 auto' } })

export const words = style({
  display: 'grid',
  justifyItems: 'start',
  gap: spacings.s8,
  minWidth: 0,
  padding: `${spacings.s14} ${spacings.s12} ${spacings.s12}`,
})
export const wordsBeside = style([
  words,
  {
    alignContent: 'center',
    gap: spacings.s4,
    paddingBlock: spacings.s4,
    paddingInline: `${spacings.s14} ${spacings.s8}`,
  },
])

/** As wide as the card, but for its menu. */
export const below = style({
  gridColumn: '1 / -1',
  padding: `${spacings.s4} ${spacings.s12} ${spacings.s12}`,
  paddingInlineEnd: `max(${spacings.s12}, var(--menu-room, 0px))`,
})
globalStyle(`[role=row]:has(> [role=gridcell] > :is(${tile}, ${row}) > ${below})`, {
  vars: { '--menu-margin': `auto ${spacings.s12}` },
})

/** Lies above the card's own link, and can be tapped somewhat beside its small letters. */
export const feedLink = style({
  position: 'relative',
  zIndex: 1,
  display: 'flex',
  minWidth: 0,
  maxWidth: '100%',
  '::after': { content: '', position: 'absolute', insetBlock: -12, insetInline: -8 },
  selectors: { [`${row} &`]: { maxWidth: 'calc(100% - var(--menu-room, 0px))' } },
})

/** The choices of a poll have a line each. */
export const caption = style({ color: colors.neutral700, whiteSpace: 'pre-line' })

export const author = style({
  ...typographyCss('bodySm', { fontWeight: fontWeights.bold }),
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
})

export const facts = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: `0 ${spacings.s12}`,
  width: '100%',
  paddingInlineEnd: 'var(--menu-room, 0px)',
  color: colors.neutral600,
  fontSize: fontSizes.bodySm,
  selectors: { [`${row} &`]: { paddingInlineEnd: spacings.s8 } },
})
export const time = style({
  ...textEllipsis(3),
  lineHeight: undefined,
  flex: 1,
  // Beside large counts it keeps its words whole.
  minWidth: 'min-content',
  overflowWrap: 'break-word',
})
export const count = style({ display: 'inline-flex', alignItems: 'center', gap: spacings.s4 })
