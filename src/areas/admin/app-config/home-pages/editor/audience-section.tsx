import { observer } from 'mobx-react-lite'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { HomepageStore } from '../store/homepage-store'
import { useFreePlaces } from '../taken-places'

/** Whose page it is. Places that have one already can't be chosen. */
export const HomepageEditorAudience = observer(function HomepageEditorAudience({ store }: { store: HomepageStore }) {
  const { locationId, locationName } = store.page
  const options = useFreePlaces(store.saved.locationId)
  return (
    <NetworkPickerInput
      label={t('APPCONFIG.HOMEPAGE.PLACE', 'Place')}
      hint={t('APPCONFIG.HOMEPAGE.PLACE_HINT', 'People there see it, and those below who have no page of their own.')}
      network={{ id: locationId, name: locationName }}
      options={options}
      onChange={({ network }) =>
        network?.id && change(store.page, { locationId: network.id, locationName: network.name })
      }
    />
  )
})
