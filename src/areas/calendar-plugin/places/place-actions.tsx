import { CircleAlert, CircleCheck } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { AvailabilityResult } from '~/data/reservations/availability/place-availability'
import type { Resource } from '~/data/reservations/places/resource'
import { Button } from '~/kit/buttons/button'
import { Icon } from '~/kit/icons/icon'
import { row } from '~/kit/styles/arranging.css'
import { soft } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import { calendarPluginService } from '../meeting/calendar-plugin-service'
import type { Meeting } from '../meeting/meeting'
import { paneViews } from '../shell/pane-views'
import { calendarPluginHelper } from './calendar-plugin-helper'
import * as styles from './place-view.css'

interface Props {
  place: Resource
  /** Why nobody can put it into this meeting; empty where that needs no words. */
  hindrance?: string
  /** When the meeting is, once it has been checked. */
  availability?: AvailabilityResult
  /** What else people do with it. */
  children?: ReactNode
}

/** Puts a place into the meeting, or says that it's there, with the way out. */
export const PlaceActions = observer(function PlaceActions({ place, hindrance, availability, children }: Props) {
  const { meeting, clearSelectedResource } = calendarPluginService.getMeeting()
  const isOnShow = meeting.place?.resource?.id === place.id
  // Rooms of somebody else go by their address.
  const former = meeting.place?.resource?.name ?? meeting.place?.entry?.value
  const trouble = availability && writeTrouble(availability, place.name)
  return (
    <footer className={styles.actions}>
      {children}
      {calendarPluginHelper.isCurrentSelectedResource(place) ? (
        <>
          <p className={row}>
            <Icon path={trouble ? CircleAlert : CircleCheck} />
            {trouble ?? writePresence(meeting, place.name)}
          </p>
          {isOnShow && meeting.canRemovePlace && (
            <Button category="blind" fullWidth onClick={() => void clearSelectedResource()}>
              {t('PLUGIN.CALENDAR.ACTIONS.TAKE_OUT', 'Take {{name}} out', { name: place.name })}
            </Button>
          )}
        </>
      ) : hindrance === undefined ? (
        <Button
          size="jumbo"
          fullWidth
          disabled={availability?.isAvailable === false}
          onClick={() => paneViews.onResourceSelect(place)}
        >
          {former
            ? t('PLUGIN.CALENDAR.ACTIONS.REPLACE_PLACE', 'Take {{name}} instead of {{former}}', {
                name: place.name,
                former,
              })
            : t('PLUGIN.CALENDAR.ACTIONS.ADD_PLACE', 'Add {{name}}', { name: place.name })}
        </Button>
      ) : (
        hindrance && <p className={soft}>{hindrance}</p>
      )}
    </footer>
  )
})

function writeTrouble({ isAvailable, conflicts }: AvailabilityResult, name: string): string | undefined {
  if (conflicts.length > 0) {
    return t('PLUGIN.CALENDAR.MESSAGES.TAKEN_ON_SOME_DAYS', '{{name}} is in your meeting, but taken on some days.', {
      name,
    })
  }
  return isAvailable
    ? undefined
    : t('PLUGIN.CALENDAR.MESSAGES.TAKEN_THEN', '{{name}} is in your meeting, but isn’t free then.', { name })
}

function writePresence({ event, eventStillSyncing }: Meeting, name: string): string {
  if (!event) {
    return t(
      'PLUGIN.CALENDAR.MESSAGES.BOOKED_WHEN_SENT',
      '{{name}} is in your meeting. It is booked when you send it.',
      { name },
    )
  }
  const booked = event.resource?.name
  if (eventStillSyncing && booked && booked !== name) {
    return t('PLUGIN.CALENDAR.MESSAGES.STILL_SYNCING', 'The booking still says {{name}}. It will follow.', {
      name: booked,
    })
  }
  return eventStillSyncing
    ? t('PLUGIN.CALENDAR.MESSAGES.WILL_FOLLOW', '{{name}} is in your meeting. The booking will follow.', { name })
    : t('PLUGIN.CALENDAR.MESSAGES.BOOKED', '{{name}} is booked for your meeting.', { name })
}
