import { observer } from 'mobx-react-lite'
import { isConferenceValid } from '~/data/posts/writing/event-places'
import type { WrittenEvent } from '~/data/posts/writing/written-post'
import { Input } from '~/kit/fields/input'
import { Select } from '~/kit/fields/select'
import { wideStack } from '~/kit/styles/arranging.css'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { useShareboxConferences } from './event-lookups'

const nowhere = 'nowhere'
const elsewhere = 'elsewhere'

/** Where people dial in: a new meeting with one of the organisation's hosts, or one that somebody has made elsewhere. */
export const ConferenceField = observer(function ConferenceField({ event }: { event: WrittenEvent }) {
  const { conference, locations } = event
  const { data: hosts = [] } = useShareboxConferences(locations)
  const host = conference?.providerType
  const choose = (value: string) =>
    change(event, {
      conference: value === nowhere ? null : value === elsewhere ? { url: '' } : { providerType: value },
    })
  return (
    <div className={wideStack}>
      <Select
        label={t('EMPLOYEEAPP.EVENTS.LABELS.CONFERENCE', 'Video call')}
        options={[
          { value: nowhere, label: t('COMMON.LABELS.NONE', 'None') },
          ...hosts,
          // Who hosts an older event may not do so any more.
          ...(host && !hosts.some(({ value }) => value === host) ? [{ value: host, label: host }] : []),
          { value: elsewhere, label: t('EMPLOYEEAPP.EVENTS.LABELS.OWN_LINK', 'A link of your own') },
        ]}
        value={conference ? (host ?? elsewhere) : nowhere}
        onChange={choose}
      />
      {conference && !host && (
        <Input
          type="url"
          label={t('COMMON.LABELS.LINK', 'Link')}
          value={conference.url ?? ''}
          error={
            !conference.url || isConferenceValid(conference)
              ? undefined
              : t('EMPLOYEEAPP.SHAREBOX.ERRORS.CONFERENCE', 'Fix conferencing link')
          }
          onChange={({ target }) => change(event, { conference: { url: target.value } })}
        />
      )}
    </div>
  )
})
