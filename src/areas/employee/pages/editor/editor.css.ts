import { globalStyle, style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { card, picture } from '~/kit/styles/surfaces.css'
import { borderWidths, colors, fontSizes, mediaQueries, radii, shadows, spacings, zIndices } from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletPortrait
const withPanel = mediaQueries.tabletLandscape

/** The text has all the room that is left. On a desk, a panel can stand beside it; a phone has the tools below. */
export const editor = style({
  display: 'grid',
  gridTemplate: `
    "head" auto
    "text" minmax(0, 1fr)
    "notices" auto
    "tools" auto / minmax(0, 1fr)`,
  '@media': {
    [withPanel]: {
      gridTemplate: `
        "head head" 80px
        "text panel" minmax(0, 1fr)
        "notices panel" auto / minmax(0, 1fr) auto`,
    },
  },
})

export const head = style({
  gridArea: 'head',
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s4,
  minHeight: 64,
  paddingInline: spacings.s8,
  '@media': { [withPanel]: { gap: spacings.s12, paddingInline: spacings.s24 } },
})
export const state = style({ ...typographyCss('bodySm'), flex: 1, minWidth: 0, color: colors.neutral700 })

export const scroller = style({
  gridArea: 'text',
  minHeight: 0,
  overflowY: 'auto',
  scrollbarWidth: 'thin',
  scrollbarColor: `${colors.neutral300} transparent`,
  '@media': { [onDesk]: { paddingInline: spacings.s24 } },
})

/** People tap anywhere on it to write. */
export const paper = style([
  card,
  {
    boxSizing: 'border-box',
    minHeight: '100%',
    maxWidth: '56rem',
    marginInline: 'auto',
    borderRadius: `${radii.xl} ${radii.xl} 0 0`,
    '@media': {
      [onDesk]: { padding: `${spacings.s24} ${spacings.s40} ${spacings.s64}`, boxShadow: shadows.sm },
    },
  },
])
// Not the texts in it, such as cells.
globalStyle(`${paper} .ProseMirror:not(.ProseMirror *)`, { minHeight: '50dvh' })

/** As far from the edge as the words of the text, beside which objects have their handles. */
const besideHandles = { '@media': { [onDesk]: { marginInline: spacings.s40 } } }

/** Below the text, which stays where people write in it. */
export const notices = style({
  gridArea: 'notices',
  display: 'grid',
  gap: spacings.s8,
  padding: spacings.s8,
  '@media': { [onDesk]: { padding: `${spacings.s12} ${spacings.s24}` } },
})
export const noticeButtons = style({
  display: 'flex',
  flexWrap: 'wrap',
  gap: spacings.s8,
  marginBlockStart: spacings.s8,
})

/** In sight while a long text is scrolled. */
export const deskTools = style({
  position: 'sticky',
  insetBlockStart: 0,
  zIndex: zIndices.above,
  marginBlock: `calc(-1 * ${spacings.s12}) ${spacings.s12}`,
  paddingBlock: spacings.s12,
  background: colors.neutral0,
})

export const title = style({
  ...typographyCss('heading2'),
  ...besideHandles,
  display: 'block',
  marginBlock: spacings.s16,
})
export const titleField = style({
  font: 'inherit',
  letterSpacing: 'inherit',
  lineHeight: 'inherit',
  color: 'inherit',
  display: 'block',
  width: '100%',
  // Room for the marks above and below Thai letters.
  padding: '0.2em 0',
  marginBlock: '-0.2em',
  border: 0,
  background: 'none',
  resize: 'none',
  overflow: 'hidden',
  outline: 'none',
  textAlign: 'start',
  fieldSizing: 'content',
  selectors: { '&::placeholder': { color: colors.neutral600, opacity: 1 } },
  '@media': { [onDesk]: { fontSize: fontSizes.heading1 } },
})

export const cover = style([
  picture,
  { display: 'block', height: 200, borderRadius: radii.lg, '@media': { [onDesk]: { height: 320 } } },
])
export const coverPlace = style({ position: 'relative', flex: '1 0 100%' })
export const coverButtons = style({
  position: 'absolute',
  insetBlockStart: spacings.s12,
  insetInlineEnd: spacings.s12,
  display: 'flex',
  gap: spacings.s8,
})
export const coverProgress = style({ position: 'absolute', insetInline: spacings.s16, insetBlockEnd: spacings.s16 })
export const above = style({
  display: 'flex',
  flexWrap: 'wrap',
  gap: spacings.s8,
  marginBlockEnd: spacings.s16,
  '@media': { [onDesk]: { selectors: { [`&:not(:has(${coverPlace}))`]: { marginInline: spacings.s40 } } } },
})

export const lines = style({ ...besideHandles, display: 'grid', gap: spacings.s12, ...typographyCss('bodyLg') })

export const prompts = style({
  ...besideHandles,
  display: 'flex',
  flexWrap: 'wrap',
  gap: spacings.s8,
  marginBlockEnd: spacings.s16,
})

/** On a phone, what changes the text stands above the keyboard. */
export const tools = style({
  gridArea: 'tools',
  minWidth: 0,
  padding: `${spacings.s4} ${spacings.s8} calc(${spacings.s4} + env(safe-area-inset-bottom))`,
  background: colors.neutral0,
  boxShadow: `0 0 0 ${borderWidths.default} ${colors.neutral200}`,
  selectors: { '&:empty': { display: 'none' } },
})

export const panel = style({
  gridArea: 'panel',
  width: 'min(520px, 38vw)',
  minHeight: 0,
  overflow: 'hidden',
  marginInlineEnd: spacings.s24,
  marginBlockEnd: spacings.s24,
  borderRadius: radii.xl,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.sm}`,
})
