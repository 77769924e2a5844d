import { style } from '@vanilla-extract/css'
import { widerStack } from '~/kit/styles/arranging.css'
import { borderWidths, colors, fontWeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletLandscape

export const columns = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  alignItems: 'start',
  gap: spacings.s24,
  '@media': { [onDesk]: { gridTemplateColumns: 'minmax(0, 480px) minmax(240px, 320px)', gap: spacings.s48 } },
})
export const settings = style([widerStack])
export const loadingField = style({ display: 'grid', gap: spacings.s8 })

/** What the library holds. */
export const summary = style({
  display: 'grid',
  gap: spacings.s16,
  padding: spacings.s16,
  border: `${borderWidths.default} solid ${colors.neutral200}`,
  borderRadius: radii.xl,
  background: colors.neutral0,
})
export const total = style({ display: 'flex', alignItems: 'center', gap: spacings.s12 })
export const totalSize = style({ color: colors.neutral600 })
export const kinds = style({ display: 'grid', gap: spacings.s12 })
export const kind = style({ display: 'flex', alignItems: 'center', gap: spacings.s12 })
export const kindName = style({ flex: 1, minWidth: 0, fontWeight: fontWeights.bold })
export const kindSize = style({ color: colors.neutral600, textAlign: 'end', fontVariantNumeric: 'tabular-nums' })

export const end = style({
  display: 'grid',
  gap: spacings.s14,
  '@media': { [onDesk]: { gridTemplateColumns: 'minmax(0, 1fr) auto', alignItems: 'end' } },
})
export const endText = style({ color: colors.neutral700 })

export const provider = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s16,
  width: '100%',
  textAlign: 'start',
  selectors: { '&:disabled': { color: colors.neutral600, cursor: 'not-allowed' } },
})
export const providerName = style({ display: 'block', fontWeight: fontWeights.bold })
export const statements = style({ display: 'grid', gap: spacings.s12 })
