import { LocationFilter } from '~/kit/lists/bar/location-filter'
import FeedInsights from '~/parts/insights/feed-insights'
import { IsOnSheet } from '~/parts/insights/insight-card'
import { allLocationsId } from '~/parts/locations/arrange-networks'
import { useLocationFilter } from '~/parts/locations/use-location-filter'
import { PlacedScreen } from '~/parts/screens/placed-screen'

/** How the topics, communities and channels of a location reach people. */
export default function SpacesInsights() {
  const { networkId, locationFilter } = useLocationFilter({ clears: [], hasAll: true })
  return (
    <IsOnSheet value>
      <PlacedScreen
        Screen={FeedInsights}
        properties={{
          locationId: networkId === allLocationsId ? undefined : networkId,
          children: <LocationFilter {...locationFilter} />,
        }}
      />
    </IsOnSheet>
  )
}
