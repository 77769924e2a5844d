import { globalStyle, style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'

export const preview = style({
  display: 'flex',
  flexDirection: 'column',
  gap: spacings.s12,
  minHeight: 0,
  height: '100%',
})

export const tools = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr) auto',
  alignItems: 'center',
  gap: `${spacings.s8} ${spacings.s16}`,
  '@media': { [`not all and ${mediaQueries.tabletPortrait}`]: { gridTemplateColumns: 'minmax(0, 1fr)' } },
})

/** All the room that there is. */
export const area = style({ flex: 1, minHeight: 0, display: 'flex', justifyContent: 'center', alignItems: 'start' })

/** The device, in which the page is scrolled. */
export const device = style({
  position: 'relative',
  overflow: 'hidden auto',
  background: colors.neutral0,
  borderRadius: radii.md,
  boxShadow: `0 0 0 ${borderWidths.default} ${colors.neutral300}, ${shadows.lg}`,
  cursor: 'pointer',
})

export const frame = style({ display: 'block', border: 0, transformOrigin: '0 0', pointerEvents: 'none' })
export const scaled = style({ transformOrigin: '0 0', direction: 'ltr' })

/** As the home page begins: in the colour of its first picture. */
export const page = style({
  display: 'flow-root',
  minHeight: '100%',
  background: `linear-gradient(var(--wash) 340px, ${colors.neutral100} 0)`,
})
globalStyle(`body:has(> ${page})`, { margin: 0, overflow: 'hidden' })

export const bar = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s16,
  height: 72,
  paddingInline: spacings.s24,
  background: colors.neutral0,
})
export const logo = style({ height: 32, maxWidth: 240, objectFit: 'contain', transformOrigin: '0 50%' })
export const entry = style({ width: 88, height: 12, borderRadius: radii.full, background: colors.neutral200 })
export const firstEntry = style([entry, { background: colors.brand1 }])

export const content = style({
  maxWidth: 1360,
  margin: '0 auto',
  padding: `${spacings.s24} ${spacings.s16} ${spacings.s40}`,
})

export const placeholder = style({
  ...typographyCss('heading6'),
  display: 'grid',
  placeContent: 'center',
  justifyItems: 'center',
  gap: spacings.s8,
  padding: spacings.s16,
  color: colors.neutral600,
  textAlign: 'center',
  background: colors.neutral0,
  borderRadius: radii.xl,
  border: `${borderWidths.default} dashed ${colors.neutral400}`,
})
