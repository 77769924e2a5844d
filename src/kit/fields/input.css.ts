import { style } from '@vanilla-extract/css'
import { buttonResetCss } from '~/kit/styles/mixins'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const wrapper = style({ position: 'relative', display: 'flex', minWidth: 0 })

const besideIcon = '44px'
export const input = style({ display: 'block' })
export const withIconAtStart = style({ paddingInlineStart: besideIcon })
export const withIconAtEnd = style({ paddingInlineEnd: besideIcon })

export const atStart = style({})
export const atEnd = style({})

export const icon = style({
  position: 'absolute',
  top: spacings.s14,
  lineHeight: 0,
  pointerEvents: 'none',
  selectors: {
    [`&${atStart}`]: { insetInlineStart: spacings.s14 },
    [`&${atEnd}`]: { insetInlineEnd: spacings.s14 },
  },
})

export const action = style({
  ...buttonResetCss(),
  position: 'absolute',
  top: spacings.s8,
  display: 'grid',
  placeItems: 'center',
  width: 32,
  height: 32,
  borderRadius: radii.full,
  selectors: {
    [`&${atStart}`]: { insetInlineStart: spacings.s8 },
    [`&${atEnd}`]: { insetInlineEnd: spacings.s8 },
    // 44 px to tap.
    '&::after': { content: '', position: 'absolute', inset: '-6px' },
    '&:hover': { background: colors.neutral200 },
    '&:focus-visible': {
      boxShadow: `0 0 0 ${borderWidths.fattest} ${colors.brand1}`,
      outline: `${borderWidths.fat} solid ${colors.neutral0}`,
      outlineOffset: 0,
    },
  },
})

export const area = style({
  // Each paragraph begins where its own script does.
  unicodeBidi: 'plaintext',
  height: '100%',
  minHeight: 96,
  margin: 0,
  resize: 'none',
})
export const areaWrapper = style({ position: 'relative', lineHeight: 0 })
