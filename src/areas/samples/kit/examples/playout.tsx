/*
 * Shows the playlist schedule editor in two states, once without a channel and once with a filled
 * one. The second also hides the audio options. Both change handlers do nothing, so what is edited
 * is not kept here and the channel handed in stays the same.
 */
import type { EditedChannel } from '~/data/library/editing/content-editing'
import { ClmScheduleEditor } from '~/parts/playlists/schedule-editor'
import type { KitExample } from '../kit-example'
import { State } from '../state'
import { fields } from './fields.css'

export const example: KitExample = { group: 'Pickers', title: 'Playing in playlists', Example: Playout }

/**
 * Timing sits on two levels: the channel has its weekly hours, and its playlist item has a date
 * span and a frequency. The span runs from Monday 4 to Friday 8 January 2027, so the listed
 * weekdays fall in it once each.
 */
const lunch: EditedChannel = {
  id: 'lunch',
  name: 'Lunch',
  playoutProperties: {
    schedule: { duration: 20, daypartings: [{ days: ['monday', 'friday'], startTime: '11:30', endTime: '14:00' }] },
    displayProperties: { transition: 'fade', aspectRatio: 'uniform' },
  },
  playlistItem: {
    id: 'soup',
    playoutProperties: {
      schedule: { startDate: '2027-01-04T00:00:00', endDate: '2027-01-08T23:59:59' },
      displayProperties: { frequency: { condition: 'atmost', playout: 3, unit: 'hour' } },
    },
  },
}

function Playout() {
  return (
    <div className={fields}>
      <State wide name="Something new">
        <ClmScheduleEditor options={{ showChannelList: true }} onChange={() => {}} />
      </State>
      <State wide name="Something in a playlist">
        <ClmScheduleEditor
          channel={lunch}
          options={{ showChannelList: true, playoutPropertiesOptions: { hideAudio: true } }}
          onChange={() => {}}
        />
      </State>
    </div>
  )
}
