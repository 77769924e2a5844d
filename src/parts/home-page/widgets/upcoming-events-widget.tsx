import { observer } from 'mobx-react-lite'
import { getUpcomingEvents } from '~/data/posts/upcoming-events'
import { t } from '~/platform/texts/texts'
import type { HomeWidgetProps } from '../widget-contract'
import { PostShelf } from './post-shelf'

/** What happens next, of all that people are invited to. */
export default observer(function BrowseHomeUpcomingEventsWidget(properties: HomeWidgetProps<'UpcomingEvents'>) {
  return (
    <PostShelf
      {...properties}
      load={readEvents}
      mobileLayout={properties.widget.config.data.mobileLayout}
      linkText={t('EMPLOYEEAPP.HOME.LINKS.ALL_EVENTS', 'All events')}
      linkSref={{ state: 'browse.eventdirectory' }}
    />
  )
})

const readEvents = () => getUpcomingEvents(4)
