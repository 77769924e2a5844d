/*
 * Shows the editor for what may be done in a channel and which file formats it takes. The
 * restrictions live in state: the editor gets them whole and hands back a whole new value through
 * `onChange`.
 */
import { useState } from 'react'
import { RazRestrictions } from '~/parts/channels/raz-restrictions'
import type { Restrictions } from '~/parts/channels/restrictions'
import type { KitExample } from '../kit-example'
import { State } from '../state'
import { fields } from './fields.css'

export const example: KitExample = { group: 'Fields', title: 'Restrictions of a channel', Example: ChannelRestrictions }

function ChannelRestrictions() {
  // Covers the different cases: allowed with approval, allowed without it, and not allowed. The
  // selected formats are a part of `formats`: of three for pictures, JPG and PNG are on and SVG is
  // off.
  const [restrictions, setRestrictions] = useState<Restrictions>({
    changes: [
      { id: 'addContent', allowed: true, reqApproval: true },
      { id: 'addFolders', allowed: true, reqApproval: false },
      { id: 'removeContent', allowed: true, reqApproval: false },
      { id: 'disableContent', allowed: true, reqApproval: false },
      { id: 'changePlayout', allowed: false, reqApproval: false },
      { id: 'sortContent', allowed: true, reqApproval: true },
    ],
    contentTypes: [
      { name: 'Pictures', formats: ['JPG', 'PNG', 'SVG'], selectedFormats: ['JPG', 'PNG'] },
      { name: 'Films', formats: ['MP4', 'MOV'], selectedFormats: ['MP4'] },
    ],
  })
  return (
    <div className={fields}>
      <State wide name="What editors may do, and which files a channel takes">
        <RazRestrictions restrictions={restrictions} onChange={setRestrictions} />
      </State>
    </div>
  )
}
