import { style } from '@vanilla-extract/css'
import { cssLength, typographyCss } from '~/kit/styles/mixins'
import { colors, fontWeights, spacings } from '~/kit/styles/tokens'

/** A panel at the side of a page that says what can be done there and holds its fields. */
export const sidePanelStyles = {
  panel: style({
    position: 'relative',
    display: 'flex',
    flexDirection: 'column',
    height: '100%',
    overflowY: 'auto',
    paddingBlockStart: cssLength(25),
    paddingInline: spacings.s24,
  }),
  description: style({ ...typographyCss('bodyMd'), color: colors.neutral700 }),
  label: style({ ...typographyCss('bodyMd', { fontWeight: fontWeights.semibold }), color: colors.neutral800 }),
  /** For a control that stands below another. */
  control: style({ marginBlockStart: spacings.s24 }),
  block: style({ marginBlockStart: spacings.s24 }),
  menu: style({ maxHeight: cssLength(256) }),
}
