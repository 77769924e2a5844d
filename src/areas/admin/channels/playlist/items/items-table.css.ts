/*
 * Styles for the playlist's item list and the small texts around it, with colours, gaps and
 * corners taken from the shared tokens.
 */
import { style } from '@vanilla-extract/css'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, radii, spacings } from '~/kit/styles/tokens'

/**
 * The 0 in minmax lets the column become narrower than its content; with a plain 1fr a wide table
 * would stretch the grid beyond its parent.
 */
export const list = style({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: spacings.s12 })

export const fact = style({ ...typographyCss('bodySm'), color: colors.neutral700 })
export const hint = style({ ...typographyCss('bodySm'), margin: 0, color: colors.neutral700 })

export const folders = style({ margin: 0, padding: 0, listStyle: 'none' })
export const folder = style({ display: 'inline-flex', alignItems: 'center', minWidth: 0 })

export const notice = style([
  wrappingRow,
  {
    ...typographyCss('bodySm'),
    justifyContent: 'space-between',
    margin: 0,
    padding: `${spacings.s8} ${spacings.s16}`,
    borderRadius: radii.lg,
    background: colors.neutral200,
    color: colors.neutral700,
  },
])
