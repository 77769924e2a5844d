import { useCurrentStateAndParams } from '@uirouter/react'
import { type ReactNode, useId } from 'react'
import type { BroadcastListItem } from '~/data/broadcasts/broadcast-list-item'
import { LocationFilter } from '~/kit/lists/bar/location-filter'
import { link, text } from '~/kit/styles/text.css'
import { useLocationFilter } from '~/parts/locations/use-location-filter'
import { ScreenBundleHost } from '~/parts/screens/screen-bundle-host'
import type { ListPage } from '~/platform/requests/list-page'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { getBroadcasts, getRuns } from './broadcast-criteria'
import { BroadcastTable, RunTable } from './broadcast-table'
import { BroadcastsDirectory } from './broadcasts-directory'
import * as styles from './broadcasts-directory.css'

/** So many of each kind. */
const few = 5

/** What is running at a location, what comes next, and what was last. */
export default function BroadcastsOverview() {
  const { networkId, location, locationFilter } = useLocationFilter({ clears: [] })
  const figuresId = useId()
  const part = (type: string) => ({ type, locationId: networkId })
  const names = {
    running: t('BROADCASTS.OVERVIEW.RUNNING', 'Running now'),
    next: t('BROADCASTS.OVERVIEW.NEXT', 'Coming next'),
    runs: t('BROADCASTS.OVERVIEW.RUNS', 'Latest runs'),
  }
  return (
    <BroadcastsDirectory entry="overview" location={location}>
      <div className={styles.locationAlone}>
        <LocationFilter {...locationFilter} />
      </div>
      <Part title={names.running} type="active">
        <BroadcastTable
          key={networkId}
          name={names.running}
          read={(criteria) =>
            getBroadcasts({ ...criteria, limit: few, sortBy: '-priority' }, part('active')).map(keepFew)
          }
          emptyState={<Nothing>{t('BROADCASTS.OVERVIEW.NOTHING_RUNS', 'Nothing is running.')}</Nothing>}
        />
      </Part>
      <Part title={names.next} type="scheduled">
        <BroadcastTable
          key={networkId}
          name={names.next}
          // No server sorts by the next run.
          read={(criteria) => getBroadcasts({ ...criteria, limit: -1 }, part('scheduled')).map(findNext)}
          emptyState={<Nothing>{t('BROADCASTS.OVERVIEW.NOTHING_PLANNED', 'Nothing is planned.')}</Nothing>}
        />
      </Part>
      <Part title={names.runs} type="history">
        <RunTable
          key={networkId}
          name={names.runs}
          read={(criteria) =>
            getRuns({ ...criteria, limit: few, sortBy: '-activatedAt' }, part('history')).map(keepFew)
          }
          emptyState={<Nothing>{t('BROADCASTS.OVERVIEW.NO_RUNS', 'Nothing has run in the last 30 days.')}</Nothing>}
        />
      </Part>
      <section className={styles.figures} aria-labelledby={figuresId}>
        <h2 id={figuresId} className={text.heading4}>
          {t('BROADCASTS.OVERVIEW.FIGURES', 'Figures of all locations')}
        </h2>
        <ScreenBundleHost name="anlAnalyticsBroadcasts" props={{}} />
      </section>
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

const Nothing = ({ children }: { children: ReactNode }) => <p className={styles.info}>{children}</p>

/** Of one kind a few, with the way to all of them. */
function Part({ title, type, children }: { title: string; type: string; children: ReactNode }) {
  const titleId = useId()
  const { location } = useCurrentStateAndParams().params
  return (
    <section className={styles.section} aria-labelledby={titleId}>
      <header className={styles.sectionTop}>
        <h2 id={titleId} className={text.heading4}>
          {title}
        </h2>
        <a className={link} href={routerService.getHref('broadcasts.directory.list', { type, location }) ?? undefined}>
          {t('COMMON.ACTIONS.VIEW_ALL', 'View all')}
        </a>
      </header>
      {children}
    </section>
  )
}
