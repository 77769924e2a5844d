/*
 * Shows the forms in which an icon can be given and how it can look. The same component takes an
 * icon component, path data, the address of an image or a class name, all through one property,
 * and varies by size, colour and tone. Two relatives follow: a field for choosing an icon, which
 * is the one part with state, and an icon on a round ground.
 */
import { ArrowRight, Bell, Building2, CloudOff, Search, TriangleAlert } from 'lucide-react'
import { useState } from 'react'
import { Icon } from '~/kit/icons/icon'
import { IconCircle } from '~/kit/icons/icon-circle'
import { IconField } from '~/kit/icons/icon-field'
import { wideRow } from '~/kit/styles/arranging.css'
import { colors } from '~/kit/styles/tokens'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'Style', title: 'Icons', Example: Icons }

function Icons() {
  // The field is controlled and keeps the class name as a string, the same form that the icons by
  // class name take. It starts with a value, so that the button for clearing has something to
  // clear.
  const [icon, setIcon] = useState('icon-desk')
  return (
    <StateGrid>
      <State name="16, 20 and 24 px">
        <div className={wideRow}>
          <Icon path={Search} size={16} />
          <Icon path={Search} />
          <Icon path={Search} size={24} />
        </div>
      </State>
      <State name="In a colour">
        <div className={wideRow}>
          <Icon path={Bell} size={24} strokeColor={colors.brand1} />
          <Icon path={TriangleAlert} size={24} strokeColor={colors.warning} />
        </div>
      </State>
      <State name="In two tones">
        <Icon path={Building2} size={24} strokeColor={colors.brand1} isTwoTone />
      </State>
      <State name="By path data and address">
        <div className={wideRow}>
          <Icon path="M4 12h16M12 4v16" size={24} />
          <Icon path="images/space-icons/charity.svg" size={24} strokeColor={colors.positive} />
        </div>
      </State>
      <State name="Turns round from right to left">
        <Icon path={ArrowRight} size={24} />
      </State>
      <State name="By class name, the last one unknown">
        <div className={wideRow}>
          {classNames.map((name) => (
            <Icon key={name} path={name} size={24} />
          ))}
        </div>
      </State>
      <State name="To choose one">
        <IconField aria-label="Icon" value={icon} onChange={setIcon} clearable />
      </State>
      <State name="On a round ground">
        <div className={wideRow}>
          <IconCircle icon={CloudOff} color={colors.negative} />
          <IconCircle icon={Bell} color={colors.brand1} />
        </div>
      </State>
    </StateGrid>
  )
}

/**
 * The names serve as React keys too, so each may occur once. The last is no known icon and belongs
 * at the end, as the heading of that example says so; it shows what an icon does with a name it
 * can't find.
 */
const classNames = ['icon-room', 'icon-desk', 'icon-menu-home-line', 'icon-menu-home-filled', 'icon-of-tomorrow']
