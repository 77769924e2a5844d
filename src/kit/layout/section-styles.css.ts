import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, fontWeights, spacings } from '~/kit/styles/tokens'

/**
 * Pages of settings, one section below the other with a line between them. A section that wants more room below
 * itself says so: style={{ '--spacing': spacings.s24 }}
 */
export const sectionStyles = {
  section: style({
    paddingBlockEnd: spacings.s40,
    marginBlockEnd: 'var(--spacing, 0)',
    selectors: {
      '&:not(:last-child)': { borderBlockEnd: `${borderWidths.default} solid ${colors.neutral200}` },
    },
  }),
  header: style({
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'flex-start',
    gap: spacings.s8,
    marginBlockEnd: spacings.s12,
  }),
  title: style({ ...typographyCss('bodyMd', { fontWeight: fontWeights.bold }), margin: 0 }),
  subtitle: style({ ...typographyCss('bodySm'), color: colors.neutral600 }),
  button: style({ marginBlockStart: spacings.s24 }),
}
