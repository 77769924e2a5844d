import type { ReactNode } from 'react'
import type { BroadcastListItem } from '~/data/broadcasts/broadcast-list-item'
import { PageSection } from '~/kit/layout/page-parts'
import { LocationFilter } from '~/kit/lists/bar/location-filter'
import { link } from '~/kit/styles/text.css'
import { useLocationFilter } from '~/parts/locations/use-location-filter'
import { isScreenRegistered } from '~/parts/screens/load-screen'
import { ScreenBundleHost } from '~/parts/screens/screen-bundle-host'
import type { ListPage } from '~/platform/requests/list-page'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { getBroadcasts, getRuns } from './broadcast-criteria'
import { BroadcastTable, RunTable } from './broadcast-table'
import { BroadcastsDirectory } from './broadcasts-directory'
import { info, locationAlone } from './broadcasts-directory.css'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** How many broadcasts there were, and of which kinds. */
    anlAnalyticsBroadcasts: object
  }
}

/** So many of each kind. */
const few = 5

/** What is running at a location, what comes next, and what was last. */
export default function BroadcastsOverview() {
  const { networkId, locationFilter } = useLocationFilter({ clears: [] })
  const title = t('BROADCASTS.TYPES.OVERVIEW', 'Overview')
  const part = (type: string) => ({ type, locationId: networkId })
  const names = {
    running: t('BROADCASTS.OVERVIEW.RUNNING', 'Running now'),
    next: t('BROADCASTS.OVERVIEW.NEXT', 'Coming next'),
    runs: t('BROADCASTS.OVERVIEW.RUNS', 'Latest runs'),
  }
  return (
    <BroadcastsDirectory entry="overview" title={title} location={{ id: networkId, name: locationFilter.name }}>
      <div className={locationAlone}>
        <LocationFilter {...locationFilter} />
      </div>
      <PageSection title={names.running} action={<AllOf type="active" />}>
        <BroadcastTable
          key={networkId}
          name={names.running}
          read={(criteria) =>
            getBroadcasts({ ...criteria, limit: few, sortBy: '-priority' }, part('active')).map(keepFew)
          }
          emptyState={<Nothing>{t('BROADCASTS.OVERVIEW.NOTHING_RUNS', 'Nothing is running.')}</Nothing>}
        />
      </PageSection>
      <PageSection title={names.next} action={<AllOf type="scheduled" />}>
        <BroadcastTable
          key={networkId}
          name={names.next}
          // No server sorts by the next run.
          read={(criteria) => getBroadcasts({ ...criteria, limit: -1 }, part('scheduled')).map(findNext)}
          emptyState={<Nothing>{t('BROADCASTS.OVERVIEW.NOTHING_PLANNED', 'Nothing is planned.')}</Nothing>}
        />
      </PageSection>
      <PageSection title={names.runs} action={<AllOf type="history" />}>
        <RunTable
          key={networkId}
          name={names.runs}
          read={(criteria) =>
            getRuns({ ...criteria, limit: few, sortBy: '-activatedAt' }, part('history')).map(keepFew)
          }
          emptyState={<Nothing>{t('BROADCASTS.OVERVIEW.NO_RUNS', 'Nothing has run in the last 30 days.')}</Nothing>}
        />
      </PageSection>
      {isScreenRegistered('anlAnalyticsBroadcasts') && <ScreenBundleHost name="anlAnalyticsBroadcasts" props={{}} />}
    </BroadcastsDirectory>
  )
}

const keepFew = <Item,>({ items }: ListPage<Item>): ListPage<Item> => ({
  items: items.slice(0, few),
  size: Math.min(items.length, few),
})

const findNext = ({ items }: ListPage<BroadcastListItem>) => {
  const timeOf = ({ nextOccurrenceAt = '' }: BroadcastListItem) => Date.parse(nextOccurrenceAt)
  const planned = items.filter((one) => timeOf(one) > Date.now()).toSorted((one, two) => timeOf(one) - timeOf(two))
  return keepFew({ items: planned, size: planned.length })
}

const Nothing = ({ children }: { children: ReactNode }) => <p className={info}>{children}</p>

function AllOf({ type }: { type: string }) {
  const href = routerService.getHref('broadcasts.directory.list', { type })
  return (
    <a className={link} href={href ?? undefined}>
      {t('COMMON.ACTIONS.VIEW_ALL', 'View all')}
    </a>
  )
}
