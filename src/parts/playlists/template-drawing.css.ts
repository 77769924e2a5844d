import { style, styleVariants } from '@vanilla-extract/css'
import { colors, radii } from '~/kit/styles/tokens'

const frame = {
  position: 'relative',
  isolation: 'isolate',
  overflow: 'hidden',
  background: colors.neutral300,
  borderStyle: 'solid',
  borderColor: colors.neutral800,
} as const

export const display = style({ ...frame, width: '100%', borderWidth: 6, borderRadius: radii.md })
export const thumbnail = style({ ...frame, flex: 'none', borderWidth: 2, borderRadius: radii.sm })

export const zone = style({
  position: 'absolute',
  overflow: 'hidden',
  background: colors.neutral100,
  outline: `1px solid ${colors.neutral400}`,
  outlineOffset: -1,
})
export const kinds = styleVariants({
  content: { background: colors.brandPale },
  playlist: { background: colors.neutral0 },
  ticker: { background: colors.warningPale },
})
