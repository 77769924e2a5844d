import { translateContentType } from '~/data/library/labels'
import type { FieldOption } from '~/kit/fields/field-option'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { BroadcastEditContent, BroadcastEditSession, EndChoice } from '../broadcast-session'

const { ContentEnd, Duration, EndTime, ManualDeactivation } = BroadcastEnums.EndType

/** How a broadcast can end, as far as its content allows it. */
export const listEndTypes = (content: BroadcastEditContent): FieldOption<EndChoice['endType']>[] => [
  { value: EndTime, label: t('BROADCASTS.SCHEDULE.END_TIME', 'End Time') },
  { value: Duration, label: t('BROADCASTS.SCHEDULE.DURATION', 'Duration') },
  ...(hasEnd(content) ? [{ value: ContentEnd, label: t('BROADCASTS.SCHEDULE.CONTENT_END', 'Content End') }] : []),
  { value: ManualDeactivation, label: t('BROADCASTS.SCHEDULE.MANUAL_END', 'Manual Deactivation') },
]

/** With a content that goes on for good, it ends at a time again. */
export function settleEndTypes({ edit, schedule: { immediate, schedule } }: BroadcastEditSession): void {
  if (hasEnd(edit)) return
  for (const end of [immediate, schedule]) if (end.endType === ContentEnd) change(end, { endType: EndTime })
}

/** Films and playlists have one. How long a film is that was just uploaded, nobody knows yet. */
function hasEnd({ contentType, contents, channel }: BroadcastEditContent): boolean {
  const { Channel, Media } = BroadcastEnums.ContentType
  if (contentType === Channel) return channel?.type === RAZEnums.ChannelType.Playlist
  return (
    contentType === Media &&
    contents.length > 0 &&
    contents.every(({ source, type }) => source !== 'upload' && translateContentType(type).stringValue === 'video')
  )
}
