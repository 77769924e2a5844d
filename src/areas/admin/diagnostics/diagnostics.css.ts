import { style } from '@vanilla-extract/css'
import { row, widerStack } from '~/kit/styles/arranging.css'
import { text } from '~/kit/styles/text.css'
import { borderWidths, colors, fontSizes, spacings } from '~/kit/styles/tokens'

/** Long addresses break anywhere rather than lose their end, which tells them apart. */
export const path = style({ overflowWrap: 'anywhere' })

export const alert = style([row, { display: 'inline-flex', gap: spacings.s4, color: colors.warning }])

export const rate = style({ minHeight: '1.5rem', marginBlockEnd: spacings.s8, color: colors.neutral700 })

export const details = style([widerStack])
export const call = style([text.bodyMd, path])

export const messages = style({ display: 'grid', margin: 0, padding: 0, listStyle: 'none' })
export const message = style({
  display: 'grid',
  paddingBlock: spacings.s12,
  fontSize: fontSizes.bodySm,
  overflowWrap: 'anywhere',
  borderBlockEnd: `${borderWidths.default} solid ${colors.neutral200}`,
})
