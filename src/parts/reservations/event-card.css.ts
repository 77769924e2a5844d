import { globalStyle, style } from '@vanilla-extract/css'
import { textEllipsis, typographyCss } from '~/kit/styles/mixins'
import { colors, durations, fontSizes, radii, spacings } from '~/kit/styles/tokens'

const card = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: `${spacings.s8} ${spacings.s12}`,
  minHeight: 64,
  paddingBlock: spacings.s8,
})

export const row = card
/** Two buttons beside a name would leave it no room on a phone. */
globalStyle(`${row}:has(> :last-child > :nth-child(2)) > :first-child`, { flex: '1 1 200px' })
/** Its button stands below it, or beside it where there is room for both. */
export const due = style([card, { gap: spacings.s16, paddingBlock: spacings.s16 }])
globalStyle(`${due} > :first-child`, { flex: '999 1 280px' })
globalStyle(`${due} > :last-child`, { flex: '1 1 240px' })
/** Other people and a small button would leave a name no room on a phone, either. */
globalStyle(`${row}:not(${due}) > :first-child:nth-last-child(3)`, { flex: '1 1 200px' })

export const content = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  flex: 1,
  minWidth: 0,
  textAlign: 'start',
})

export const pressable = style([
  content,
  {
    borderRadius: radii.sm,
    cursor: 'pointer',
    selectors: { '&[data-hovered]': { vars: { '--title': colors.brand1 } } },
  },
])

export const words = style({ display: 'grid', justifyItems: 'start', flex: 1, minWidth: 0 })

const shownTitle = {
  maxWidth: '100%',
  color: `var(--title, ${colors.neutral900})`,
  transition: `color ${durations.fast}`,
}
export const title = style({ ...textEllipsis(2), lineHeight: undefined, ...shownTitle })
export const largeTitle = style({
  ...typographyCss('heading4'),
  ...textEllipsis(3),
  ...shownTitle,
  overflowWrap: 'anywhere',
})

export const details = style({ color: colors.neutral600, fontSize: fontSizes.bodySm })
export const detail = style([details, { ...textEllipsis(2), lineHeight: undefined, width: '100%' }])
export const badge = style({ marginBlockStart: spacings.s4 })
export const arrow = style({ color: colors.neutral700 })

export const steps = style({
  display: 'flex',
  flexWrap: 'wrap',
  justifyContent: 'end',
  gap: spacings.s8,
  marginInlineStart: 'auto',
})
