import { style, styleVariants } from '@vanilla-extract/css'
import { card } from '~/kit/styles/surfaces.css'
import { borderWidths, colors, mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'

const oneColumn = 'minmax(0, 1fr)'
const onDesk = mediaQueries.tabletLandscape
const onWideDesk = mediaQueries.desktop

const column = style({ display: 'grid', gridTemplateColumns: oneColumn, gap: spacings.s24, minWidth: 0 })

export const place = styleVariants({
  viewer: [column],
  page: [
    column,
    {
      width: '100%',
      maxWidth: 880,
      marginInline: 'auto',
      '@media': {
        [onWideDesk]: {
          gridTemplateColumns: `${oneColumn} 424px`,
          alignItems: 'start',
          gap: spacings.s32,
          maxWidth: 1280,
        },
      },
    },
  ],
})

/** On a phone, the text of a page lies on the ground itself, which leaves it more room. */
export const post = styleVariants({
  viewer: [column],
  page: [
    column,
    {
      paddingInline: spacings.s4,
      '@media': {
        [onDesk]: {
          vars: { '--cover-edge': `calc(${spacings.s32} - ${spacings.s8})`, '--cover-corner': radii.lg },
          padding: spacings.s32,
          borderRadius: radii.xl,
          background: colors.neutral0,
          boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.md}`,
        },
      },
    },
  ],
})

/** Beside a long text, the comments scroll by themselves. */
export const talk = styleVariants({
  viewer: [{ minWidth: 0 }],
  page: [
    card,
    {
      '@media': {
        [onWideDesk]: {
          position: 'sticky',
          top: `calc(var(--covered-top, 0px) + ${spacings.s16})`,
          maxHeight: `calc(100dvh - var(--covered-top, 0px) - ${spacings.s32})`,
          overflowY: 'auto',
          overscrollBehavior: 'contain',
        },
      },
    },
  ],
})

export const gone = style({ padding: spacings.s16, borderRadius: radii.md, background: colors.negativePale })
