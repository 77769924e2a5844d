import { globalStyle, style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { card, deep, tinted } from '~/kit/styles/surfaces.css'
import {
  borderWidths,
  colors,
  durations,
  fontFamilies,
  fontSizes,
  fontWeights,
  mediaQueries,
  radii,
  shadows,
  spacings,
} from '~/kit/styles/tokens'

const tablet = mediaQueries.tabletPortrait
const upright = `${tablet} and (orientation: portrait)`
const lying = `${tablet} and (orientation: landscape)`
/** The tablet's own keys lie over half of its screen while somebody types. */
const low = 'screen and (max-height: 560px)'

/** Read from a metre away: here one rem is half as large again, and all letters grow with it. */
export const kiosk = style([
  tinted,
  {
    display: 'grid',
    gridTemplateRows: 'auto minmax(0, 1fr)',
    height: '100dvh',
    overflow: 'hidden',
    background: 'var(--ground, var(--wash))',
    touchAction: 'manipulation',
  },
])
globalStyle(`html:has(${kiosk})`, { '@media': { [tablet]: { fontSize: 24 } } })

export const header = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  minHeight: 64,
  paddingBlock: spacings.s8,
  paddingInline: `${spacings.s20} ${spacings.s12}`,
  '@media': {
    [tablet]: { minHeight: 104, padding: `${spacings.s16} ${spacings.s32}` },
    [low]: { minHeight: 64, paddingBlock: spacings.s8 },
  },
})
export const logo = style({ maxWidth: 240, height: 32, objectFit: 'contain', '@media': { [tablet]: { height: 48 } } })
export const organisation = style({ ...typographyCss('heading4'), fontSize: '1.25rem' })
export const clock = style({
  marginInlineStart: 'auto',
  fontWeight: fontWeights.bold,
  fontVariantNumeric: 'tabular-nums',
})

export const main = style({
  minHeight: 0,
  padding: `0 ${spacings.s12} ${spacings.s12}`,
  '@media': { [tablet]: { padding: `0 ${spacings.s32} ${spacings.s32}` }, [low]: { overflowY: 'auto' } },
})
/** Each step fills the screen. Only long forms scroll, and whole steps in a low window. */
export const step = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s12,
  height: '100%',
  minHeight: 0,
  '@media': { [tablet]: { gap: spacings.s20 }, [low]: { height: 'auto', minHeight: '100%' } },
})
export const scrollingStep = style([step, { alignContent: 'start', overflowY: 'auto', paddingBlockEnd: spacings.s8 }])

export const title = style({
  ...typographyCss('heading1'),
  fontSize: '2rem',
  ':focus': { outline: 'none' },
  '@media': { [upright]: { fontSize: '2.5rem' }, [lying]: { fontSize: '2.25rem' } },
})
export const lead = style({ color: colors.neutral700 })

export const huge = style({
  minHeight: 72,
  paddingInline: spacings.s32,
  fontSize: '1.25rem',
  '@media': { [tablet]: { minHeight: 96, paddingInline: spacings.s48 } },
})

/** The one deep block, with the building's picture or what has happened. */
export const hero = style([
  deep,
  {
    display: 'grid',
    gridTemplateRows: 'minmax(0, 1fr) auto',
    minHeight: 0,
    padding: spacings.s8,
    borderRadius: radii.xl,
    boxShadow: shadows.md,
    '@media': { [lying]: { gridTemplate: 'minmax(0, 1fr) / minmax(0, 1fr) 50%' } },
  },
])
/** A box as high as the words leave room for. Safari would squeeze a drawing that has to fit there without a box. */
export const picture = style({
  position: 'relative',
  display: 'grid',
  placeItems: 'center',
  contain: 'size',
  borderRadius: radii.lg,
  overflow: 'hidden',
  '@media': { [lying]: { selectors: { [`${hero} > &`]: { order: 2 } } } },
})
export const heroWords = style({
  display: 'grid',
  alignContent: 'center',
  justifyItems: 'start',
  gap: spacings.s12,
  padding: `${spacings.s20} ${spacings.s12} ${spacings.s16}`,
  '@media': {
    [tablet]: { gap: spacings.s16, padding: spacings.s32 },
    [lying]: { paddingBlock: spacings.s32, paddingInline: `${spacings.s40} ${spacings.s24}` },
  },
})
export const heroTitle = style([
  title,
  { '@media': { [tablet]: { fontSize: '2.75rem' }, [upright]: { fontSize: '2.5rem' } } },
])
export const heroButton = style([
  huge,
  { width: '100%', marginBlockStart: spacings.s8, '@media': { [lying]: { width: 'auto' } } },
])

export const welcome = style([step, { gridTemplateRows: 'minmax(0, 1fr) auto' }])
export const ways = style({
  display: 'grid',
  gap: spacings.s12,
  '@media': { [lying]: { gridAutoFlow: 'column', gridAutoColumns: 'minmax(0, 1fr)' } },
})
export const way = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  minHeight: 72,
  padding: `${spacings.s8} ${spacings.s16}`,
  borderRadius: radii.lg,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}, inset 0 -4px 0 ${colors.neutral300}`,
  fontWeight: fontWeights.bold,
  lineHeight: 1.25,
  textAlign: 'start',
  cursor: 'pointer',
  transition: `translate ${durations.faster}`,
  selectors: {
    '&[data-pressed]': {
      translate: '0 2px',
      boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}`,
    },
  },
  '@media': { [tablet]: { minHeight: 96, gap: spacings.s20, padding: `${spacings.s12} ${spacings.s24}` } },
})
globalStyle(`${way} > svg`, { color: 'var(--ink)', flex: 'none' })
export const hint = style([card, { padding: spacings.s16, fontWeight: fontWeights.bold }])

export const filling = style({ position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' })
export const video = style([filling, { transform: 'scaleX(-1)' }])

/** Typing an address. */
export const ask = style({
  display: 'grid',
  gap: spacings.s4,
  padding: `${spacings.s8} ${spacings.s8} 0`,
  '@media': {
    [upright]: { paddingBlock: `${spacings.s40} ${spacings.s12}` },
    [lying]: { gridAutoFlow: 'column', justifyContent: 'start', alignItems: 'baseline', gap: spacings.s24 },
  },
})
export const emailStep = style([step, { gridTemplateRows: 'auto auto minmax(0, 1fr)' }])
export const line = style({
  display: 'grid',
  gap: spacings.s12,
  '@media': { [tablet]: { gap: spacings.s20 }, [lying]: { gridTemplateColumns: 'minmax(0, 1fr) auto' } },
})
// As high as the field beside it.
globalStyle(`${line} > ${huge}`, { '@media': { [lying]: { minHeight: 88 } } })
/** Letters that can be read while somebody types them standing. */
export const largeInput = style({ display: 'block' })
globalStyle(`${largeInput} input`, {
  scrollMarginTop: spacings.s48,
  minHeight: 64,
  paddingInline: spacings.s16,
  borderRadius: radii.lg,
  fontSize: fontSizes.heading5,
  '@media': { [tablet]: { minHeight: 88, paddingInline: spacings.s24, fontSize: '1.375rem' } },
})

export const keys = style({ display: 'grid', gap: spacings.s10, alignContent: 'end' })
export const keyRow = style({
  display: 'flex',
  justifyContent: 'center',
  gap: spacings.s4,
  '@media': { [tablet]: { gap: spacings.s10 } },
})
export const key = style({
  flex: '1 1 0',
  display: 'grid',
  placeItems: 'center',
  minWidth: 0,
  maxWidth: 112,
  height: 52,
  border: 0,
  borderRadius: radii.md,
  background: colors.neutral0,
  boxShadow: `inset 0 -4px 0 ${colors.neutral300}, ${shadows.sm}`,
  color: colors.neutral900,
  fontFamily: fontFamilies.regular,
  fontSize: '1.125rem',
  fontWeight: fontWeights.bold,
  cursor: 'pointer',
  ':active': { translate: '0 2px', boxShadow: 'none' },
  '@media': { [upright]: { height: 88 }, [lying]: { height: 'clamp(52px, 9.5dvh, 72px)' } },
})
export const wideKey = style([
  key,
  { flexGrow: 1.5, maxWidth: 'none', background: `color-mix(in oklab, var(--wash) 60%, ${colors.neutral0})` },
])

export const lastRow = style({})
globalStyle(`${lastRow} > ${key}`, { maxWidth: 'none' })

/** What a step says in a card: that it waits, or why it doesn't go on. */
export const message = style([
  card,
  {
    display: 'grid',
    gridTemplateRows: 'minmax(0, 1fr) auto',
    minHeight: 0,
    padding: spacings.s8,
    '@media': { [lying]: { gridTemplate: 'minmax(0, 1fr) / 44% minmax(0, 1fr)' } },
  },
])
export const messageWords = style({
  display: 'grid',
  alignContent: 'center',
  justifyItems: 'start',
  gap: spacings.s16,
  padding: spacings.s20,
  '@media': { [tablet]: { gap: spacings.s20, padding: spacings.s40 } },
})
export const waiting = style({
  fontSize: '1.25rem',
  display: 'grid',
  placeContent: 'center',
  justifyItems: 'center',
  gap: spacings.s20,
  height: '100%',
})

export const lastStep = style([
  step,
  {
    gridTemplateRows: 'minmax(0, 1fr) auto',
    '@media': { [lying]: { gridTemplate: 'minmax(0, 1fr) / minmax(0, 1.1fr) minmax(0, 1fr)' } },
  },
])
export const news = style([
  deep,
  {
    display: 'grid',
    gridTemplateRows: 'minmax(0, 1fr) auto',
    minHeight: 0,
    padding: spacings.s8,
    borderRadius: radii.xl,
    boxShadow: shadows.md,
  },
])
export const newsWords = style({
  display: 'grid',
  gap: spacings.s12,
  padding: spacings.s20,
  '@media': { [tablet]: { padding: spacings.s32 } },
})
export const host = style([
  card,
  {
    display: 'flex',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: spacings.s16,
    padding: `${spacings.s20} ${spacings.s24}`,
    '@media': {
      [lying]: {
        flexDirection: 'column',
        alignItems: 'start',
        justifyContent: 'end',
        flexWrap: 'nowrap',
        padding: spacings.s32,
      },
    },
  },
])
export const hostWords = style({
  flex: '1 1 0',
  minWidth: 'min(100%, 240px)',
  '@media': { [lying]: { flex: 'none', minWidth: 0 } },
})
export const done = style([huge, { '@media': { [lying]: { width: '100%' } } }])

/** Choosing a host, and forms. */
export const formCard = style([
  card,
  { display: 'grid', gap: spacings.s24, '@media': { [tablet]: { padding: spacings.s32 } } },
])
export const people = style({ display: 'grid', gap: spacings.s8 })
export const chips = style({ display: 'flex', flexWrap: 'wrap', gap: spacings.s12 })
globalStyle(`${chips} > [class]`, { minHeight: 64, fontSize: fontSizes.bodyMd })
/** Its name and its button stay in sight, however many questions there are. */
export const form = style([
  formCard,
  {
    gridTemplateRows: 'auto minmax(0, 1fr) auto',
    alignSelf: 'start',
    minHeight: 0,
    maxHeight: '100%',
    '@media': { [low]: { maxHeight: 'none' } },
  },
])
export const fields = style({
  overflowY: 'auto',
  margin: `-${spacings.s4}`,
  padding: spacings.s4,
  '@media': { [low]: { overflowY: 'visible' } },
})
globalStyle(`${fields} > div`, { '@media': { [lying]: { gridTemplateColumns: 'repeat(2, minmax(0, 1fr))' } } })

/** A checkpoint has the parts of a dialog. Here they are as large as the rest. */
export const checkpoint = style([
  card,
  {
    vars: { '--edge': spacings.s24, '--above': spacings.s24 },
    display: 'flex',
    flexDirection: 'column',
    minHeight: 0,
    padding: 0,
    '@media': { [tablet]: { vars: { '--edge': spacings.s40, '--above': spacings.s40 } } },
  },
])
globalStyle(`${checkpoint} h2`, { fontSize: '2rem' })
globalStyle(`${checkpoint} p`, { fontSize: fontSizes.bodyLg })
globalStyle(`${checkpoint} footer button`, { flex: '1 1 0', minHeight: 88, fontSize: '1.25rem' })

globalStyle(`html:has(${kiosk}) :has(> * > [role=dialog])`, { vars: { '--width': '28rem' } })
globalStyle(`html:has(${kiosk}) [role=dialog]`, { fontSize: fontSizes.bodyLg })
globalStyle(`html:has(${kiosk}) [role=dialog] h2`, { fontSize: '2rem' })
globalStyle(`html:has(${kiosk}) [role=dialog] footer button`, { minHeight: 72, fontSize: fontSizes.bodyLg })

export const question = style({
  position: 'fixed',
  inset: 0,
  zIndex: 6000,
  display: 'grid',
  placeItems: 'center',
  padding: spacings.s24,
  background: `color-mix(in srgb, ${colors.neutral900} 56%, transparent)`,
})

/** Made for a hand that holds a phone; here somebody stands before them. */
globalStyle(`${formCard} input:is([type=text], [type=email], [type=tel])`, {
  minHeight: 64,
  fontSize: fontSizes.bodyLg,
})
export const questionCard = style([
  card,
  { display: 'grid', gap: spacings.s20, width: 'min(100%, 560px)', padding: spacings.s40, boxShadow: shadows.xl },
])
