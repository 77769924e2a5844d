/*
 * Looks for one floor of the page's building and draws its plan as a button that opens the
 * building map at that floor. An effect starts the search and hands the outcome to `show`, which
 * keeps the floor in state and tells `finish` whether there is one. As long as no floor is in
 * state, a skeleton of the same height stands in its place.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { openBuildingMap } from '~/data/reservations/dialogs/building-map'
import { findFloorWithPlan } from '~/data/reservations/places/floor-with-plan'
import type { Resource } from '~/data/reservations/places/resource'
import { Pressable } from '~/kit/buttons/pressable'
import { Skeleton } from '~/kit/feedback/skeleton'
import { imagePreview } from '~/platform/requests/media-addresses'
import { latest } from '~/platform/requests/task'
import { askTwice } from '~/platform/session/ask-again'
import { t } from '~/platform/texts/texts'
import { translatedText } from '~/platform/texts/variations'
import { findBuildingOfPage } from '../building-of-page'
import { useFirstLoad } from '../use-first-load'
import type { HomeWidgetProps } from '../widget-contract'
import { WidgetSection } from '../widget-section'
import * as styles from './map-widget.css'

/** The plan of the floor where somebody works. It opens the map of the whole building. */
export default observer(function BrowseHomeMapWidget(properties: HomeWidgetProps<'Map'>) {
  const { widget, size, homepage } = properties
  const { isLoading, finish } = useFirstLoad(properties)
  const { homeNetworkId = '', homeNetworkName } = userPreferenceHelper.getCurrentUser() ?? {}
  const [floor, setFloor] = useState<Resource>()

  // An effect event sees the props of the latest render without being a dependency of the search.
  // A failed search arrives here as undefined, just like one that found nothing.
  const show = useEffectEvent((found: Resource | undefined) => {
    setFloor(found)
    finish(found !== undefined)
  })
  const building = findBuildingOfPage(homepage)
  const buildingId = building?.id
  const { isPlaceholder = false, display } = widget.config
  // A placeholder never searches, so it keeps its skeleton. `homeNetworkId` isn't passed on, yet a
  // change of it has to start a new search; the cleanup cancels the one before.
  useEffect(() => {
    if (isPlaceholder) return undefined
    const search = latest(() => askTwice(() => findFloorWithPlan(buildingId)))()
    search.then(show, () => show(undefined))
    return search.cancel
  }, [isPlaceholder, buildingId, homeNetworkId])

  // The key follows the column: 'small' reads `smallColumnHeight`. A 0 counts as not chosen and
  // becomes 300, while undefined stays so and leaves the height to the aspect ratio in the styles.
  const chosenHeight = display.placement[`${size}ColumnHeight`]
  const height = chosenHeight === 0 ? usualHeight : chosenHeight
  const location = building ?? { id: homeNetworkId, name: homeNetworkName }
  return (
    <WidgetSection isOnCard title={translatedText(widget, 'name')} isLoading={isLoading}>
      {floor ? (
        <Pressable
          className={styles.plan}
          style={{ height }}
          aria-label={t('EMPLOYEEAPP.HOME.ACTIONS.OPEN_MAP', 'Open the map: {{floor}}', { floor: floor.name })}
          onClick={() => openBuildingMap(location, floor.id)}
        >
          <img
            className={styles.picture}
            src={imagePreview(floor.sourceObject?.floorPlanContentId, 'image-mid')}
            alt=""
            draggable={false}
          />
        </Pressable>
      ) : (
        <Skeleton height={height} className={styles.plan} />
      )}
    </WidgetSection>
  )
})

/** In pixels. */
const usualHeight = 300
