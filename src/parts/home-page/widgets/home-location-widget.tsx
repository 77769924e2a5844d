import { observer } from 'mobx-react-lite'
import { LocationCard } from '~/parts/locations/location-card'
import { translatedText } from '~/platform/texts/variations'
import { findBuildingOfPage } from '../building-of-page'
import { useFirstLoad } from '../use-first-load'
import type { HomeWidgetProps } from '../widget-contract'
import { WidgetSection } from '../widget-section'

/** The building that the page was made for, or the one where somebody works. */
export default observer(function BrowseHomeLocationWidget(properties: HomeWidgetProps<'HomeLocation'>) {
  const { widget, homepage } = properties
  const { isLoading, finish } = useFirstLoad(properties)
  return (
    <WidgetSection isOnCard title={translatedText(widget, 'name')} isLoading={isLoading}>
      <LocationCard locationId={findBuildingOfPage(homepage)?.id} onLoad={finish} />
    </WidgetSection>
  )
})
