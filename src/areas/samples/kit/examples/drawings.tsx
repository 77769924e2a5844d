/*
 * Draws the same SVG twice, once without a colour, which leaves it to the component’s default, and
 * once in the colour passed to it.
 */
import { SvgImage } from '~/kit/overlays/svg-image'
import { colors } from '~/kit/styles/tokens'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'People and media', title: 'Drawings in one colour', Example: Drawings }

/**
 * Shared by both drawings so they compare at one size; React reads the bare number as pixels.
 */
const small = { width: 96 }

function Drawings() {
  return (
    <StateGrid>
      <State name="In the brand’s colour">
        <SvgImage path="images/space-icons/charity.svg" style={small} />
      </State>
      <State name="In another">
        <SvgImage path="images/space-icons/charity.svg" color={colors.positive} style={small} />
      </State>
    </StateGrid>
  )
}
