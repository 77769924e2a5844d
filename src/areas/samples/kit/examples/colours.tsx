/*
 * Shows the two ways to pick a colour, from fixed swatches or freely, with the values kept as hex
 * strings in state. The swatches serve both the plain row and the field for any colour, while the
 * veil and the disabled field go without them.
 */
import { useState } from 'react'
import { ColorField } from '~/kit/fields/color-field'
import { ColorSwatches } from '~/kit/fields/color-swatches'
import type { KitExample } from '../kit-example'
import { State } from '../state'
import { fields } from './fields.css'

export const example: KitExample = { group: 'Pickers', title: 'Colours', Example: Colours }

const swatches = [
  { value: '#c24a2c', label: 'From the picture' },
  { value: '#2f7f86', label: 'Canal' },
  { value: '#3f8c6d', label: 'Garden' },
  { value: '#b9791a', label: 'Honey' },
  { value: '#0a5beb', label: 'Pellandry blue' },
  { value: '#6b5bb8', label: 'Heather' },
]

function Colours() {
  // May be null, for no swatch chosen; it starts as the first swatch.
  const [color, setColor] = useState<string | null>('#c24a2c')
  const [ground, setGround] = useState('#2f7f86')
  // Eight digits: the last two are the alpha, here 6b, which is 107 of 255 or about 42 % opaque.
  const [veil, setVeil] = useState('#01153f6b')
  return (
    <div className={fields}>
      <State wide name="One of a few">
        <ColorSwatches label="Colour" swatches={swatches} value={color} onChange={setColor} />
      </State>
      <State wide name="Any">
        <ColorField label="Ground" swatches={swatches} value={ground} onChange={setGround} />
      </State>
      <State wide name="To see through">
        <ColorField label="Veil over the picture" hasAlpha clearable value={veil} onChange={setVeil} />
      </State>
      <State wide name="Off">
        <ColorField label="Brand" disabled value="#0a5beb" onChange={setGround} />
      </State>
    </div>
  )
}
