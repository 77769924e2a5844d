/*
 * Shows four groups of small labels under a shared grid: counts, day badges in two sizes, tinted
 * origin labels and toned state badges. The values are all literals and nothing here holds state
 * or handles events, so what is drawn changes only when the markup does.
 */
import { Badge } from '~/kit/feedback/badge'
import { CountBadge, DateBadge, TintLabel } from '~/kit/media/badges'
import { wideRow, wrappingRow } from '~/kit/styles/arranging.css'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

/**
 * `Badges` can be named above its own declaration because function declarations are hoisted; an
 * arrow function in a `const` would throw here while the module loads.
 */
export const example: KitExample = { group: 'People and media', title: 'Counts, dates and origins', Example: Badges }

function Badges() {
  return (
    <StateGrid>
      <State name="Asks for a look; only counts">
        <div className={wrappingRow}>
          <CountBadge>3</CountBadge>
          <CountBadge>128</CountBadge>
          <CountBadge status="neutral">12</CountBadge>
          <CountBadge status="neutral" size="large">
            2
          </CountBadge>
        </div>
      </State>
      <State name="A day: 56 and 32 pixels">
        <div className={wideRow}>
          <DateBadge day={15} month="May" />
          <DateBadge day={15} month="May" size="32" />
        </div>
      </State>
      <State name="Where it comes from">
        <div className={wideRow}>
          <TintLabel tint="#3f8c6d">Green corner</TintLabel>
          <TintLabel tint="#e0982a">Canteen</TintLabel>
        </div>
      </State>
      <State name="State">
        <div className={wrappingRow}>
          <Badge tone="good">Playing</Badge>
          <Badge tone="warn">Update waiting</Badge>
          <Badge tone="bad">Offline</Badge>
        </div>
      </State>
    </StateGrid>
  )
}
