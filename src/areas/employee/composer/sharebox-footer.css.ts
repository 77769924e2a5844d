import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

const desk = mediaQueries.tabletPortrait

/** On a phone, the button has a row of its own below the tools. */
export const footer = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: spacings.s8,
  width: '100%',
  minWidth: 0,
})

export const note = style({
  display: 'none',
  flex: 1,
  color: colors.neutral600,
  ...typographyCss('bodySm'),
  '@media': { [desk]: { display: 'block' } },
})
export const post = style({ flex: '1 1 100%', '@media': { [desk]: { flex: 'none', minWidth: '9rem' } } })

export const problems = style({
  flex: '1 1 100%',
  '@media': { [desk]: { flex: '1 1 0' } },
  padding: `${spacings.s12} ${spacings.s16}`,
  borderRadius: radii.md,
  background: colors.neutral200,
  color: colors.neutral900,
  ...typographyCss('bodySm'),
  selectors: { '&:empty': { display: 'none' } },
})
export const list = style({ paddingInlineStart: spacings.s20, listStyle: 'disc' })
