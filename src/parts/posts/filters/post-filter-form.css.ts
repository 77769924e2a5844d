import { style } from '@vanilla-extract/css'
import { borderWidths, colors, spacings } from '~/kit/styles/tokens'
import { sidebar } from '~/parts/locations/tree-beside-list.css'

/** In a sheet it stands below its title. */
export const form = style({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', paddingInline: spacings.s8 })
export const connectors = style({ display: 'grid', gap: spacings.s12 })

/**
 * Beside a list, which may be endless: the page's side menu stays in sight, and the filters below it scroll by themselves.
 * Where a long menu leaves them too little room, both scroll.
 */
export const menuAndFilters = style([
  sidebar,
  { display: 'flex', flexDirection: 'column', paddingBlockStart: spacings.s4 },
])
export const besideList = style([
  form,
  {
    minHeight: 240,
    marginBlockStart: spacings.s16,
    marginInline: `calc(-1 * ${spacings.s4})`,
    paddingBlockStart: spacings.s8,
    paddingInline: spacings.s4,
    borderBlockStart: `${borderWidths.default} solid ${colors.neutral200}`,
    overflow: 'auto',
    scrollbarWidth: 'thin',
    scrollbarColor: `${colors.neutral300} transparent`,
  },
])

/** What a phone's sheet ends with. */
export const done = style({
  position: 'sticky',
  // The sheet has this much room below its content.
  bottom: `calc(-1 * ${spacings.s20})`,
  display: 'grid',
  marginBlockEnd: `calc(-1 * ${spacings.s20})`,
  padding: `${spacings.s12} ${spacings.s16} ${spacings.s20}`,
  background: colors.neutral0,
})

export const chips = style({ marginBlockEnd: spacings.s12 })
