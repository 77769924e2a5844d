import { globalStyle, style, styleVariants } from '@vanilla-extract/css'
import { switchRow } from '~/kit/fields/choice-mark.css'
import { borderWidths, colors, mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletLandscape
const oneColumn = 'minmax(0, 1fr)'

export const section = style({
  vars: { '--edge': spacings.s16 },
  display: 'grid',
  gridTemplateColumns: oneColumn,
  gap: spacings.s20,
  marginInline: `calc(-1 * ${spacings.s4})`,
  padding: `${spacings.s20} ${spacings.s16}`,
  borderRadius: radii.xl,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.sm}`,
  selectors: { '& + &': { marginBlockStart: spacings.s12 } },
  '@media': {
    [onDesk]: {
      vars: { '--edge': '0px' },
      margin: 0,
      padding: 0,
      borderRadius: 0,
      background: 'none',
      boxShadow: 'none',
      selectors: {
        '& + &': {
          marginBlockStart: spacings.s32,
          paddingBlockStart: spacings.s24,
          borderBlockStart: `${borderWidths.default} solid ${colors.neutral300}`,
        },
      },
    },
  },
})

// Switches stand far from their words, so a line in the middle of the gap keeps them together.
globalStyle(`${section} > ${switchRow} + ${switchRow}::before`, {
  content: '',
  position: 'absolute',
  insetInline: 0,
  insetBlockStart: `calc(-1 * ${spacings.s10})`,
  borderBlockStart: `${borderWidths.default} solid ${colors.neutral200}`,
})

export const sectionTop = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s12,
})

const oneBelowTheOther = style({
  display: 'grid',
  gridTemplateColumns: oneColumn,
  gap: spacings.s16,
  alignItems: 'start',
})

/** Its words keep whole in large text. */
const sideWidth = 'var(--side-width, clamp(208px, 13rem, 248px))'

export const columns = styleVariants({
  start: [
    oneBelowTheOther,
    { '@media': { [onDesk]: { gridTemplateColumns: `${sideWidth} ${oneColumn}`, gap: spacings.s48 } } },
  ],
  end: [
    oneBelowTheOther,
    {
      '@media': {
        [onDesk]: { gridTemplateColumns: `${oneColumn} 320px`, gap: spacings.s32 },
        [mediaQueries.desktop]: { gridTemplateColumns: `${oneColumn} 424px`, gap: spacings.s48 },
      },
    },
  ],
})

export const main = style({ minWidth: 0 })
export const side = style({
  minWidth: 0,
  '@media': { [onDesk]: { position: 'sticky', top: `calc(var(--covered-top, 0px) + ${spacings.s16})` } },
})
export const firstOnPhone = style({ order: -1, '@media': { [onDesk]: { order: 0 } } })

export const pair = style({
  display: 'grid',
  gap: `${spacings.s20} ${spacings.s16}`,
  alignItems: 'start',
  gridTemplateColumns: 'repeat(auto-fit, minmax(min(100%, 240px), 1fr))',
})
