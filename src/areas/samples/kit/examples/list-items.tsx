/*
 * Shows rows, icon tiles, groups of names and sections of settings, filled with sample data that
 * is written out in place. One string of state links two of the examples: pressing a user row or a
 * name in the group sets it, and the heading above the user rows displays it.
 */
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { sectionStyles } from '~/kit/layout/section-styles.css'
import { ClassIconTile } from '~/kit/lists/items/class-icon-tile'
import { InlineList } from '~/kit/lists/items/inline-list'
import { ListItem, UserListItem } from '~/kit/lists/items/list-item'
import { NameGroup } from '~/kit/lists/items/name-group'
import { Thumbnail } from '~/kit/media/thumbnail'
import { spacings } from '~/kit/styles/tokens'
import type { KitExample } from '../kit-example'
import { pictureOf } from '../sample-pictures'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'Lists', title: 'Rows and sections', Example: ListItems }

/**
 * Several samples differ from their neighbours in one point. The focus on the second small row is
 * a prop, not real keyboard focus, so it stays there whatever is pressed. The three tiles have a
 * name alone, a name with an icon class and colours, and a name with a picture address. In the
 * group of names, 'Lifts' has no onClick and so is the one that cannot be pressed. The titles of
 * the two sections are also their React keys and must differ.
 */
function ListItems() {
  // Holds the last thing pressed. The user rows get the setter itself, so the heading shows the
  // first argument that their onClick passes. The names in the group pass a phrase of their own
  // instead: pressing 'Foyers' turns the heading into 'Pressed: the foyers'.
  const [opened, setOpened] = useState('nobody yet')
  return (
    <StateGrid>
      <State name="Small, one of them under the keyboard">
        <ListItem size="small" title="Harbour House" subtitle="Bremen">
          <Thumbnail imageSrc={pictureOf('Harbour House')} size={32} />
        </ListItem>
        <ListItem size="small" title="Mill Yard" subtitle="Bremen" isFocused>
          <Thumbnail imageSrc={pictureOf('Mill Yard')} size={32} />
        </ListItem>
      </State>
      <State name={`Pressed: ${opened}`}>
        <UserListItem
          id="7d0bb097-0d13-446e-81d0-2c1ca12d2868"
          name="Kofi Mensah"
          subtitle="Goods"
          onClick={setOpened}
        />
        <UserListItem id="" name="<b>Bo</b> Åkesson" isInactive onClick={setOpened} />
      </State>
      <State name="Apps whose picture is an icon’s name">
        <InlineList>
          <li>
            <ClassIconTile name="Playlist" noMargin />
          </li>
          <li>
            <ClassIconTile
              name="Calendar"
              iconClass="icon-calendar"
              iconColor="#0c7e78"
              backgroundColor="#f3f8f8"
              noMargin
            />
          </li>
          <li>
            <ClassIconTile name="Old Town" url={pictureOf('Old Town')} noMargin />
          </li>
        </InlineList>
      </State>
      <State name="Names in little room; two can be pressed">
        <NameGroup
          title="Channel groups"
          items={[
            { name: 'Screens in the canteen and on the terrace', onClick: () => setOpened('the canteen') },
            { name: 'Foyers', onClick: () => setOpened('the foyers') },
            { name: 'Lifts' },
          ]}
        />
      </State>
      <State name="Settings in sections" wide>
        <div>
          {['Who can join', 'Who can post'].map((title) => (
            <section key={title} className={sectionStyles.section} style={{ '--spacing': spacings.s24 }}>
              <header className={sectionStyles.header}>
                <span className={sectionStyles.title}>{title}</span>
                <span className={sectionStyles.subtitle}>Everybody</span>
              </header>
              <Button category="blind" size="small" className={sectionStyles.button}>
                Change
              </Button>
            </section>
          ))}
        </div>
      </State>
    </StateGrid>
  )
}
