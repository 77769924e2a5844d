import { style } from '@vanilla-extract/css'
import { textEllipsis } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

export const tags = style({ flexWrap: 'wrap', padding: spacings.s8 })
export const input = style({ minWidth: 96, width: 'auto', height: 30, margin: 0, padding: `0 ${spacings.s4}` })
export const waiting = style({ display: 'inline-flex', alignItems: 'center', gap: spacings.s8 })
export const invalid = style({
  selectors: {
    '&&': {
      background: `color-mix(in oklab, ${colors.negative} 10%, ${colors.neutral0})`,
      color: `color-mix(in oklab, ${colors.negative} 86%, ${colors.brand3})`,
    },
  },
})

/** Takes the room that the tags leave, or a line of its own where its words don't fit there. People tap the whole field. */
export const opener = style({
  flex: 'auto',
  ...textEllipsis(),
  minWidth: 96,
  minHeight: 30,
  paddingInline: spacings.s4,
  color: colors.neutral600,
  outline: 'none',
  selectors: {
    '&::after': { content: '', position: 'absolute', inset: 0 },
    // What somebody has left there isn't a prompt.
    '&[data-typed]': { color: 'inherit' },
  },
})

/** In the sheet, where the suggestions will be. */
export const chosen = style({ display: 'flex', flexWrap: 'wrap', gap: spacings.s8, padding: spacings.s12 })
