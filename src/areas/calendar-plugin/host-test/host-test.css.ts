import { style } from '@vanilla-extract/css'
import { borderWidths, colors, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

const desk = mediaQueries.tabletLandscape

/** The pane is as narrow as calendars have it, and stays in sight on a desk. */
export const columns = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s16,
  '@media': { [desk]: { gridTemplateColumns: 'minmax(0, 1fr) 320px', gap: spacings.s32, alignItems: 'start' } },
})

export const pane = style({
  display: 'grid',
  gap: spacings.s16,
  '@media': { [desk]: { order: 1, position: 'sticky', insetBlockStart: spacings.s24 } },
})

export const frame = style({
  width: '100%',
  maxWidth: 320,
  height: 640,
  marginInline: 'auto',
  border: 0,
  borderRadius: radii.lg,
  outline: `${borderWidths.default} solid ${colors.neutral300}`,
  background: colors.neutral100,
})

export const heard = style({ maxHeight: 200, overflow: 'auto' })

export const report = style({ justifySelf: 'start' })
