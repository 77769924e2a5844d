/*
 * Shows a tooltip on an icon button, a long one below its trigger, and one for text that may be
 * cut off. The trigger is wrapped as the tooltip's child.
 */
import { MapPin } from 'lucide-react'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { TextTooltip, Tooltip } from '~/kit/overlays/tooltip'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'Overlays', title: 'Tooltips', Example: Tooltips }

/**
 * Must stay too long for the box of 240 pixels it is shown in, or the sample no longer differs
 * from the short text beside it, which is there to fit.
 */
const longName = 'Quarterly meeting of everybody who waters the plants on the third floor'

function Tooltips() {
  return (
    <StateGrid>
      <State name="Says what an icon does">
        <Tooltip text="On the plan">
          <IconButton icon={MapPin} category="blind" iconA11yMessage="On the plan" />
        </Tooltip>
      </State>
      <State name="Below, and long">
        <Tooltip text="Hannah Vogt, Samir Haddad, Aylin Demir and Ingrid Solberg" side="bottom" maxWidth={200}>
          <Button category="link">+4 others</Button>
        </Tooltip>
      </State>
      <State name="Only for text that is cut off" wide>
        <div style={{ maxWidth: 240 }}>
          <TextTooltip>{longName}</TextTooltip>
          <TextTooltip>Short enough</TextTooltip>
        </div>
      </State>
    </StateGrid>
  )
}
