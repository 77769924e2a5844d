import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { type CSSProperties, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react'
import { activeBroadcasts } from '~/data/broadcasts/active-broadcasts'
import type { Homepage } from '~/data/theme/homepage'
import { useWidth } from '~/kit/layout/use-width'
import { tintColor } from '~/kit/styles/color'
import { getTextScale } from '~/kit/layout/text-size'
import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import { t } from '~/platform/texts/texts'
import { translatedText } from '~/platform/texts/variations'
import type { HomeColumn } from './columns'
import * as styles from './home-layout.css'
import { type HomeLayoutApi, type LocalColumn, createHomeLayout } from './layout/layout-store'
import { PlacedColumn } from './layout/placed-column'
import { PlacedWidget } from './layout/placed-widget'

interface Props {
  /** As `buildColumns` makes them. They stay as they are: the layout and its widgets change copies. */
  columns: HomeColumn[]
  homepage: Homepage
  /** Each time that it changes, the widgets read everything again. */
  loadCount?: number
  /** Colours the tabs. */
  options?: { primaryColor?: string }
  /** Shows fewer columns beside each other than would fit. */
  maxCols?: number
  /** Called once, for whoever changes widgets while they are on show. */
  onApiReady?(api: HomeLayoutApi): void
}

/**
 * The widgets of a home page, in as many columns as fit. The others are reached through tabs. A column whose widgets
 * have nothing to show takes no place.
 */
export const BrowseHomeLayoutMultiColumn = observer<Props>(function BrowseHomeLayoutMultiColumn(properties) {
  const { columns, homepage, loadCount = 1, options, maxCols, onApiReady } = properties
  const [home] = useState(() => createHomeLayout(columns))
  const { ref, width } = useWidth()
  useLayoutEffect(() => home.rebuildColumns(columns), [home, columns])
  // Columns with large letters need more room.
  useLayoutEffect(() => home.resize(width / getTextScale(), maxCols), [home, width, maxCols])
  useEffect(
    () =>
      reaction(
        () => Boolean(activeBroadcasts.items?.length),
        (isAnyOn) => isAnyOn && home.bringBack(),
      ),
    [home],
  )

  const handOverApi = useEffectEvent(() => void onApiReady?.(home))
  useEffect(() => handOverApi(), [])

  const { localColumns, greeting, tabs, openTab, visibleColumns, isPhone } = home.layout
  const placeOf = (column?: LocalColumn) => visibleColumns.findIndex(({ _colId }) => _colId === column?._colId) + 1
  const isAlone = visibleColumns.length === 1
  return (
    <div ref={ref} className={styles.layout} data-phone={isPhone || undefined} data-alone={isAlone || undefined}>
      {greeting && (
        <PlacedWidget key={greeting.id} widget={greeting} size={isPhone ? 'mobile' : 'large'} homepage={homepage} />
      )}
      <Tabs index={openTab} onChange={(index) => home.openColumn(tabs[index])}>
        <div className={styles.columns} style={{ gridTemplateColumns: widthsOf(visibleColumns) }}>
          {tabs.length > 0 && (
            <div
              className={styles.tabs}
              style={{ gridColumn: placeOf(tabs[openTab]), ...tabStyle(options?.primaryColor) }}
            >
              <TabList aria-label={t('EMPLOYEEAPP.HOME.LABELS.COLUMNS', 'Parts of the home page')} fullWidth={isPhone}>
                {tabs.map((column) => (
                  <Tab key={column._colId}>{translatedText(column, 'name')}</Tab>
                ))}
              </TabList>
            </div>
          )}
          {localColumns.map((column) => {
            const place = placeOf(column)
            const isTabPanel = column._colId === tabs[openTab]?._colId
            return (
              <PlacedColumn
                key={`${loadCount} ${column._colId}`}
                column={column}
                size={home.sizeIn(column)}
                homepage={homepage}
                greeting={greeting}
                isVisible={place > 0}
                isTabPanel={isTabPanel}
                isAlone={isAlone}
                style={{ gridColumn: place || undefined, gridRow: isTabPanel ? 2 : '1 / span 2' }}
              />
            )
          })}
        </div>
      </Tabs>
    </div>
  )
})

/** The main column takes the room that the others leave: 21 rem are theirs, or 15.5 before the main one of three. */
function widthsOf(columns: LocalColumn[]): string {
  const isAnyMain = columns.some(({ isPrimary }) => isPrimary)
  return columns
    .map(({ isPrimary }, index) => {
      if (isPrimary || !isAnyMain) return 'minmax(0, 1fr)'
      return index === 0 && columns.length > 2 ? '15.5rem' : '21rem'
    })
    .join(' ')
}

/** The brand's colour on a pale shade of it. */
const tabStyle = (primaryColor: string | undefined): CSSProperties =>
  primaryColor ? { '--tabs-choice': primaryColor, '--tabs-ground': tintColor(0.9, primaryColor) } : {}
