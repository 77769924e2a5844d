import { style } from '@vanilla-extract/css'
import { listResetCss, typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

/** In sight while people choose more. */
export const chosen = style({
  ...listResetCss(),
  position: 'sticky',
  // Down to the dialog's footer, past the room that its body keeps there.
  insetBlockEnd: `calc(-1 * ${spacings.s16})`,
  // Cards that are ticked have an edge outside their own.
  marginInline: 'calc(-1 * var(--edge))',
  paddingInline: 'var(--edge)',
  maxHeight: 'min(24vh, 264px)',
  overflowY: 'auto',
  marginBlockStart: spacings.s16,
  borderBlockStart: `1px solid ${colors.neutral300}`,
  background: colors.neutral0,
})

export const item = style({ display: 'flex', alignItems: 'center', gap: spacings.s12, paddingBlock: spacings.s8 })

export const all = style({
  ...typographyCss('bodySm'),
  display: 'flex',
  justifyContent: 'space-between',
  alignItems: 'center',
  minHeight: 44,
  color: colors.neutral700,
})

export const words = style({ display: 'grid', gap: spacings.s8, flex: 1, minWidth: 0 })

export const name = style({ ...typographyCss('bodyMd'), overflow: 'hidden', textOverflow: 'ellipsis' })

export const fields = style({
  display: 'grid',
  gap: spacings.s20,
  alignContent: 'start',
  paddingBlockStart: spacings.s16,
})

export const intro = style({ marginBlockEnd: spacings.s16 })
