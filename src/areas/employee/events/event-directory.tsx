/*
 * Draws the events people are invited to as tabs, each with a list of its own and with shared
 * filters above. The router's parameters are the one source of state: tab and filters are read
 * from them, and each change goes back through `routerService.changeParameters`, after which the
 * new parameters lead to the next drawing. The texts, server keywords and address names of the
 * tabs come from `listTabs`, whose length depends on whether people can answer invitations. A
 * post's row of answers is drawn below it, and the button for a new event hangs on a separate
 * question about permission.
 */
import { useCurrentStateAndParams } from '@uirouter/react'
import { CalendarPlus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type EventFilter, readEventFilter } from '~/data/posts/event-filter'
import type { FeedPost } from '~/data/posts/post'
import { readEvents } from '~/data/posts/post-lists'
import { quickPostHelper } from '~/data/posts/quick-post-helper'
import { browseService } from '~/data/publishing/browse-service'
import { Button } from '~/kit/buttons/button'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { Tab, TabList, TabPanel, TabPanels, Tabs } from '~/kit/navigation/tabs'
import { useShownPost } from '~/parts/posts/cache/post-queries'
import { EventRsvpRow } from '~/parts/posts/event/event-rsvp-row'
import { PostList } from '~/parts/posts/post-list'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import * as styles from './event-directory.css'
import { countEventFilters, FilterChips, FilterPanel, noEventFilter } from './event-filters'

/**
 * Taken out of the enum once, since both the question whether somebody may create an event and the
 * dialog that does it need the same post type.
 */
const { Event } = FeedEnums.PostType

/**
 * What people are invited to: what is coming, where they go, and what is over. What somebody narrows it to stands in the
 * address, so that a reload and the way back find the same events.
 */
export const EventDirectory = observer(function EventDirectory() {
  // `tab` is split off here, so what remains in `parameters` is the filter alone and can go to
  // `readEventFilter` as it is.
  const { tab, ...parameters }: { tab?: string } & EventFilter = useCurrentStateAndParams().params
  // The parameters come from an address that anybody can type, so the rest of the component uses
  // what `readEventFilter` makes of them. The result also becomes the key of `PostList` as JSON:
  // when a filter changes, React mounts a new list, and no pages of the former one stay behind.
  const events = readEventFilter(parameters)
  // Chooses between two empty states: with a filter set, the list offers to clear it, and without
  // one it shows the tab's own text.
  const isNarrowed = countEventFilters(events) > 0
  // Gets just the parameters that change, with null for one that is taken away. Clearing all
  // therefore has to name each of them, as `noEventFilter` does.
  const narrow = (changes: EventFilter) => void routerService.changeParameters({ ...changes }, 'replace')
  const tabs = listTabs()
  // `findIndex` gives -1 for a missing or unknown name, and `Math.max` turns that into 0, the
  // upcoming events. The same happens to "attending" where that tab isn't offered. "past" gives 2
  // among three tabs and 1 among two.
  const index = Math.max(
    tabs.findIndex(({ name }) => name === tab),
    0,
  )
  // The answer comes from a promise, and the button is drawn once it is true. The function is
  // declared outside the component, so each drawing hands over the same one.
  const { result: canCreate } = useLoaded(mayCreateEvents)
  return (
    <Tabs
      index={index}
      onChange={(next) => void routerService.changeParameters({ tab: tabs[next]?.name ?? null }, 'replace')}
    >
      <div className={styles.top}>
        <TabList aria-label={t('EMPLOYEEAPP.SECTIONS.EVENTS', 'Events')} className={styles.tabs}>
          {tabs.map(({ keyword, label }) => (
            <Tab key={keyword}>{label}</Tab>
          ))}
        </TabList>
        <div className={styles.actions}>
          <FilterPanel value={events} onChange={narrow} />
          {canCreate && (
            <Button icon={CalendarPlus} onClick={createEvent} className={styles.create}>
              {t('EMPLOYEEAPP.EVENTS.ACTIONS.CREATE', 'Create an event')}
            </Button>
          )}
        </div>
      </div>
      <FilterChips value={events} onChange={narrow} />
      <TabPanels>
        {tabs.map(({ keyword, label, emptyText }) => (
          <TabPanel key={keyword}>
            <VisuallyHidden as="h2">{label}</VisuallyHidden>
            <PostList
              key={JSON.stringify(events)}
              aria-label={label}
              readPosts={({ start, limit }) => readEvents(keyword, { start, limit }, events)}
              context={{ groupId: 'event', filter: keyword, events }}
              takesNew="inOrder"
              drawBelow={drawAnswer}
              emptyState={
                isNarrowed ? (
                  <EmptyState
                    imageSrc="images/smcta/no-search-results.svg"
                    title={t('EMPLOYEEAPP.EVENTS.EMPTY.NARROWED', 'No event fits these filters')}
                    buttonText={t('COMMON.ACTIONS.CLEAR_ALL', 'Clear all')}
                    onButtonClick={() => narrow(noEventFilter)}
                  />
                ) : (
                  <EmptyState imageSrc="images/smcta/no-reservations.svg" title={emptyText} />
                )
              }
            />
          </TabPanel>
        ))}
      </TabPanels>
    </Tabs>
  )
})

/** Who comes, and what the person says to it. */
const drawAnswer = (post: FeedPost) => <PlacedScreen Screen={Answer} properties={{ post }} />

/**
 * `useShownPost` is a hook and needs a component around it, while `drawAnswer` is a plain function
 * that the list calls for a post. The row gets the post as the hook returns it, not the one that
 * the list was given.
 */
const Answer = ({ post }: { post: FeedPost }) => <EventRsvpRow isQuiet post={useShownPost(post)} />

/**
 * `name` is for the address and `keyword` for the server. The keyword is also the React key and
 * the `filter` in the list's context, so it has to differ from tab to tab.
 */
interface EventTab {
  /** In the address; the first tab needs none. */
  name?: string
  /** What the server calls these events. */
  keyword: 'isupcoming' | 'isattending' | 'ispast'
  /**
   * Serves three times: on the tab, as a hidden heading in its panel, and as the name of the list
   * for screen readers.
   */
  label: string
  emptyText: string
}

/**
 * Runs at each drawing and not once for the module, so that the texts and the support for answers
 * are looked up when they are needed.
 */
function listTabs(): EventTab[] {
  // Has no `name`, so choosing it writes null for `tab`, and an address without a tab leads back
  // here by way of index 0.
  const upcoming: EventTab = {
    keyword: 'isupcoming',
    label: t('EMPLOYEEAPP.EVENTS.TABS.UPCOMING', 'Upcoming'),
    emptyText: t('EMPLOYEEAPP.EVENTS.EMPTY.UPCOMING', 'Nothing is planned'),
  }
  const attending: EventTab = {
    name: 'attending',
    keyword: 'isattending',
    label: t('EMPLOYEEAPP.EVENTS.TABS.ATTENDING', 'I’m going'),
    emptyText: t('EMPLOYEEAPP.EVENTS.EMPTY.ATTENDING', 'You haven’t said yes to anything yet'),
  }
  const past: EventTab = {
    name: 'past',
    keyword: 'ispast',
    label: t('EMPLOYEEAPP.EVENTS.TABS.PAST', 'Past'),
    emptyText: t('EMPLOYEEAPP.EVENTS.EMPTY.PAST', 'Nothing has happened yet'),
  }
  // Without answers to invitations nobody can be attending, so that tab drops out and "past" moves
  // from index 2 to 1. This is why the address keeps names and not positions.
  return browseService.isEventRsvpSupported() ? [upcoming, attending, past] : [upcoming, past]
}

/** Only where there is a place for events. */
const mayCreateEvents = (): Promise<boolean> => quickPostHelper.canUseSharebox({ postTypes: [Event] })

/** Whoever changes their mind has nothing to hear. */
const createEvent = (): void => void quickPostHelper.openQuickPostModal({ postType: Event }).catch(() => {})
