import { observer } from 'mobx-react-lite'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import { calendarPluginService } from '../meeting/calendar-plugin-service'
import { paneViews } from './pane-views'

/** Where the meeting's place would be, if it were ours and had been looked up. */
export const UnknownPlace = observer(function UnknownPlace() {
  const { meeting, resolveResources } = calendarPluginService.getMeeting()
  if (meeting.place?.standing === 'failed') {
    return (
      <LoadFailure
        title={t('PLUGIN.CALENDAR.MESSAGES.PLACE_FAILED', 'We can’t look up the meeting’s room right now')}
        onTryAgain={resolveResources}
      />
    )
  }
  const texts = meeting.place
    ? {
        title: t('PLUGIN.CALENDAR.FOREIGN_PLACE.TITLE', 'Only your calendar knows this room'),
        text: t('PLUGIN.CALENDAR.FOREIGN_PLACE.TEXT', 'It stays in your meeting as it is.'),
      }
    : { title: t('PLUGIN.CALENDAR.LABELS.NO_PLACE', 'No place yet') }
  return (
    <EmptyState
      {...texts}
      buttonText={t('PLUGIN.CALENDAR.ACTIONS.FIND_PLACE', 'Find a place')}
      onButtonClick={paneViews.gotoListView}
    />
  )
})
