import { observer } from 'mobx-react-lite'
import { NumberField } from '~/kit/fields/number-field'
import { ConferenceField } from '~/parts/posts/writing/conference-field'
import { CoverField } from '~/parts/posts/writing/cover-field'
import { widePair } from '~/parts/posts/writing/event-fields.css'
import { RsvpSwitch, ShareboxDateTimePicker } from '~/parts/posts/writing/event-fields'
import { EventPlacesField } from '~/parts/posts/writing/event-places-field'
import { TimeZoneField } from '~/parts/reservations/date-range/time-zone-field'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { useShareboxContext } from './sharebox-context'
import { ShareboxEditor } from './sharebox-editor'
import { TitleField, type TypeFormProps } from './title-field'

/** An event: when and where it is, how people take part, and what it is about. */
export const EventComposerContainer = observer(function EventComposerContainer({ toolbar }: TypeFormProps) {
  const { draft } = useShareboxContext().sharebox
  const { event } = draft.post
  return (
    <>
      <CoverField cover={draft.cover} />
      <TitleField
        label={t('EMPLOYEEAPP.POSTS.LABELS.TITLE', 'Title')}
        placeholder={t('EMPLOYEEAPP.HOME.LABELS.QUICK_POST.EVENT_TITLE', 'What is it called?')}
      />
      <ShareboxDateTimePicker
        event={event}
        zoneField={<TimeZoneField value={event.timeZone} onChange={(timeZone) => change(event, { timeZone })} />}
      />
      <EventPlacesField event={event} />
      <div className={widePair}>
        <ConferenceField event={event} />
        <NumberField
          label={t('EMPLOYEEAPP.EVENTS.LABELS.CAPACITY', 'How many can come')}
          placeholder={t('EMPLOYEEAPP.EVENTS.LABELS.NO_LIMIT', 'Everybody')}
          min={1}
          value={event.capacity}
          onChange={(capacity) => change(event, { capacity })}
        />
      </div>
      <RsvpSwitch event={event} />
      <ShareboxEditor toolbar={toolbar} label={t('EMPLOYEEAPP.SHAREBOX.LABELS.MORE_ABOUT', 'More about it')} />
    </>
  )
})
