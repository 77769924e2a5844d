import { style } from '@vanilla-extract/css'
import { textEllipsis } from '~/kit/styles/mixins'
import { borderWidths, colors, durations, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const top = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s12,
  marginBlockEnd: spacings.s8,
})

const line = `${borderWidths.default} solid ${colors.neutral200}`

export const row = style({ selectors: { '& + &': { borderBlockStart: line } } })

export const content = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  width: '100%',
  minHeight: 64,
  paddingBlock: spacings.s8,
  textAlign: 'start',
})

export const words = style({ display: 'grid', flex: 1, minWidth: 0 })

export const title = style({
  ...textEllipsis(3),
  lineHeight: undefined,
  color: 'var(--title, inherit)',
  transition: `color ${durations.fast}`,
})

export const subtitle = style({
  ...textEllipsis(2),
  lineHeight: undefined,
  color: colors.neutral700,
  fontSize: fontSizes.bodySm,
})

export const pressable = style([
  content,
  {
    borderRadius: radii.sm,
    cursor: 'pointer',
    selectors: { '&[data-hovered]': { vars: { '--title': colors.brand1 } } },
  },
])

export const end = style({ flex: 'none', color: colors.neutral700, fontSize: fontSizes.bodySm })

export const arrow = style({ color: colors.neutral700 })

export const facts = style({ display: 'grid' })
export const factsInColumns = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fill, minmax(min(100%, 9rem), 1fr))',
  gap: `${spacings.s16} ${spacings.s24}`,
})

export const fact = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 2fr) minmax(0, 3fr)',
  gap: spacings.s12,
  alignItems: 'baseline',
  paddingBlock: spacings.s12,
  selectors: {
    [`${facts} > & + &`]: { borderBlockStart: line },
    [`${factsInColumns} > &`]: {
      gridTemplateColumns: 'minmax(0, 1fr)',
      alignContent: 'start',
      gap: 0,
      paddingBlock: 0,
    },
  },
})

export const wideFact = style({ gridColumn: '1 / -1' })

export const factName = style({ color: colors.neutral700, fontSize: fontSizes.bodySm })
export const factValue = style({ fontWeight: fontWeights.bold })
