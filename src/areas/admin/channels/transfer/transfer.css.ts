import { style } from '@vanilla-extract/css'
import { listResetCss, typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

export const body = style({ display: 'grid', gap: spacings.s20, alignContent: 'start' })

export const ownWidth = style({ justifySelf: 'start' })

export const entries = style({ ...listResetCss(), maxHeight: 'min(40vh, 320px)', overflowY: 'auto' })

export const entry = style({
  display: 'grid',
  paddingBlock: spacings.s8,
  selectors: { '& + &': { borderBlockStart: `1px solid ${colors.neutral200}` } },
})

export const name = style({ ...typographyCss('bodyMd'), overflowWrap: 'anywhere' })

export const facts = style({ ...typographyCss('bodySm'), color: colors.neutral600 })

export const problem = style({ ...typographyCss('bodySm'), color: colors.negative })

/** A tree of its own height within the dialog. */
export const folders = style({ maxHeight: 'min(40vh, 280px)', overflowY: 'auto' })

export const other = style({ ...typographyCss('bodySm'), color: colors.neutral600 })
