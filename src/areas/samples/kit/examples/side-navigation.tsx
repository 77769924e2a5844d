/*
 * Shows the side navigation twice, once turning into tabs where room is short and once staying a
 * list. Both draw the same entries but keep their own active one.
 */
import { Armchair, MapPin, Palette, UserPlus, Users } from 'lucide-react'
import { useState } from 'react'
import { SideNavi, SideNaviTab } from '~/kit/navigation/side-navigation'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'Navigation', title: 'Side navigation', Example: SideNavigation }

/**
 * A name is key, label and the value held as active, so no two entries may share one.
 */
const parts = [
  { name: 'Desks and rooms', icon: Armchair },
  { name: 'Visitors', icon: UserPlus },
  { name: 'Look', icon: Palette },
  { name: 'People', icon: Users },
  { name: 'Places', icon: MapPin },
]

function SideNavigation() {
  return (
    <StateGrid>
      <State name="Tabs where there is no room beside the page" wide>
        <Parts aria-label="Settings" />
      </State>
      <State name="Large, always a list" wide>
        <Parts aria-label="More settings" size="large" shouldTransformInToTabs={false} />
      </State>
    </StateGrid>
  )
}

/**
 * The caller's properties are spread last and so win over the breakpoint. Children are left out of
 * the type because the entries are drawn here.
 */
function Parts(properties: Omit<Parameters<typeof SideNavi>[0], 'children'>) {
  // Has to match a name in parts, or no entry is marked at first.
  const [active, setActive] = useState('Visitors')
  return (
    <SideNavi breakpoint="tabletLandscape" {...properties}>
      {parts.map(({ name, icon }) => (
        <SideNaviTab key={name} icon={icon} isActive={name === active} onClick={() => setActive(name)}>
          {name}
        </SideNaviTab>
      ))}
    </SideNavi>
  )
}
