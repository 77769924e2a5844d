import { globalStyle, style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, fontSizes, mediaQueries, radii, spacings } from '~/kit/styles/tokens'
import { postCover } from '~/parts/posts/post-cover.css'

const onDesk = mediaQueries.tabletPortrait

export const article = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s20,
  overflowWrap: 'anywhere',
})

export const cover = style([
  postCover,
  { height: 220, objectFit: 'cover', background: colors.neutral200, '@media': { [onDesk]: { height: 360 } } },
])

/** As wide as the text below it. */
const inColumn = { width: 'min(100%, 42rem)', marginInline: 'auto' }
const column = style(inColumn)
/** Its files and tags. */
globalStyle(`${article} > ul`, inColumn)
export const title = style([
  column,
  { ...typographyCss('heading2'), '@media': { [onDesk]: { fontSize: fontSizes.heading1 } } },
])
export const header = style([column, { display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: spacings.s12 }])
export const who = style({ display: 'flex', flex: '1 1 240px', alignItems: 'center', gap: spacings.s12, minWidth: 0 })
export const words = style({ minWidth: 0 })
export const facts = style({ color: colors.neutral700, fontSize: fontSizes.bodySm })
export const tools = style({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: spacings.s8 })

export const summary = style([
  column,
  { padding: spacings.s16, borderRadius: radii.lg, background: colors.neutral200, color: colors.neutral900 },
])
export const lines = style([column, { display: 'grid', gap: spacings.s12 }])
export const section = style([column, { display: 'grid', gap: spacings.s8, marginBlockStart: spacings.s12 }])
export const list = style({ display: 'grid', gap: spacings.s8 })
export const chips = style({ display: 'flex', flexWrap: 'wrap', gap: spacings.s8 })
export const person = style({ display: 'flex', alignItems: 'center', gap: spacings.s12, minWidth: 0 })
