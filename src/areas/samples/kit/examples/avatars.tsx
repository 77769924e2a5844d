/*
 * Shows avatars in the states they can be in: with a picture, without one, with unusual names,
 * with a picture that fails, and stacked. The data is fixed; the only state is the last tap in the
 * spread stack, which is written into the title of that example.
 */
import { useState } from 'react'
import { Avatar } from '~/kit/media/avatar'
import { AvatarStack } from '~/kit/media/avatar-stack'
import { wrappingRow } from '~/kit/styles/arranging.css'
import type { KitExample } from '../kit-example'
import { pictureOf } from '../sample-pictures'
import { State, StateGrid } from '../state'
import { deepBlock } from './avatars.css'

/**
 * Can name `Avatars` before its definition, because function declarations are hoisted.
 */
export const example: KitExample = { group: 'People and media', title: 'People', Example: Avatars }

const sizes = [12, 16, 32, 40, 56, 80] as const
/**
 * They also serve as React keys, so no two may be alike. The empty one stands for a missing name,
 * and the one with tags is plain text, not markup.
 */
const names = ['Elif Sarı', 'نور الخطيب', '山田 太郎', 'Đặng Thị Ánh Tuyết', '<b>Bo</b> Åkesson', '']
/**
 * `as const` keeps the names as literal types where a plain array would widen them to string.
 * There are five people, while the stacks are given totals of 64 and 17, so more are counted than
 * listed.
 */
const people = (['Ingrid Solberg', 'Tomás Ferreira', 'Hannah Vogt', 'Kofi Mensah', 'Priya Raman'] as const).map(
  (name) => ({ id: name, text: name, url: pictureOf(name) }),
)

function Avatars() {
  const [tapped, setTapped] = useState('nobody yet')
  return (
    <StateGrid>
      <State name="With a picture">
        <div className={wrappingRow}>
          {sizes.map((size) => (
            <Avatar key={size} url={pictureOf('Priya Raman')} text="Priya Raman" size={size} />
          ))}
        </div>
      </State>
      <State name="Without one">
        <div className={wrappingRow}>
          {sizes.map((size) => (
            <Avatar key={size} text="Elif Sarı" size={size} />
          ))}
        </div>
      </State>
      <State name="Names in any script, and none">
        <div className={wrappingRow}>
          {names.map((name) => (
            <Avatar key={name} text={name} />
          ))}
        </div>
      </State>
      <State name="The picture doesn’t load">
        <Avatar url="data:image/png;base64,gone" text="Jonas Lindqvist" />
      </State>
      <State name="Several">
        <AvatarStack items={people} total={64} />
      </State>
      <State name={`Beside each other, to tap: ${tapped}`}>
        <AvatarStack
          isSpread
          items={people}
          total={17}
          onAvatarClick={setTapped}
          onMoreButtonClick={() => setTapped('the others')}
        />
      </State>
      <State name="On a deep ground">
        <div className={deepBlock}>
          <AvatarStack items={people.slice(0, 3)} size={28} />
        </div>
      </State>
    </StateGrid>
  )
}
