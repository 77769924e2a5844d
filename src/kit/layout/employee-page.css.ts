import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, durations, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletLandscape

/** 1360 px and an edge on both sides, like the bar above. */
const widest = 1440

export const page = style({
  vars: { '--edge': spacings.s12 },
  position: 'relative',
  isolation: 'isolate',
  minHeight: 'var(--page-height, 100dvh)',
  paddingBlockEnd: `calc(${spacings.s40} + var(--panes-height, 0px))`,
  '@media': { [onDesk]: { vars: { '--edge': spacings.s40 } } },
})

/** Begins at the window's corner: `--page-top` and `--page-start` are what the frame has above and beside the page. */
export const band = style({
  position: 'absolute',
  zIndex: -1,
  insetBlockStart: 'calc(-1 * var(--page-top, 0px))',
  insetInline: 'calc(-1 * var(--page-start, 0px)) 0',
  height: 276,
  borderRadius: `0 0 ${radii.xl} ${radii.xl}`,
  background: 'var(--wash)',
  // The picture that it has its colour from may come later.
  transition: `background ${durations.slow}`,
  '@media': { [onDesk]: { height: 340 } },
})

export const top = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'baseline',
  gap: `${spacings.s4} ${spacings.s12}`,
  padding: `${spacings.s12} var(--edge) ${spacings.s20}`,
  '@media': {
    [onDesk]: {
      columnGap: spacings.s20,
      padding: `${spacings.s24} var(--edge) ${spacings.s8}`,
      maxWidth: widest,
      marginInline: 'auto',
    },
  },
})

/** On a phone it may stand below the name, and then begins in line with it. */
export const lead = style({
  color: colors.neutral700,
  paddingInlineStart: spacings.s8,
  '@media': { [onDesk]: { paddingInlineStart: 0 } },
})

export const content = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s16,
  paddingInline: 'var(--edge)',
  '@media': {
    [onDesk]: {
      gap: spacings.s24,
      maxWidth: widest,
      marginInline: 'auto',
      paddingBlockStart: spacings.s16,
    },
  },
})

export const bar = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s4,
  height: 64,
  paddingInline: spacings.s8,
  '@media': { [onDesk]: { display: 'none' } },
})

/** Both ends are equally wide, so that the name stands in the middle of the page. */
export const barEnd = style({ display: 'flex', flex: '1 0 0' })
export const barActions = style({ justifyContent: 'end' })

export const barMiddle = style({
  ...typographyCss('heading6'),
  display: 'flex',
  justifyContent: 'center',
  minWidth: 0,
  textAlign: 'center',
})
