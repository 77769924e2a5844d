import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { isEmpty } from '~/platform/guids'
import { t } from '~/platform/texts/texts'
import { toHome } from '../editors/places/home-place'

interface Props {
  place: ChosenNetwork
  onChange(place: ChosenNetwork): void
}

/** Where newcomers are at home. Nobody comes in without, so it can be another, but not none. */
export const FirstHomeField = ({ place, onChange }: Props) => (
  <NetworkPickerInput
    label={t('USERS.LABELS.HOME_LOCATION', 'Home location')}
    placeholder={t('USERS.MOVE.CHOOSE', 'Select home location')}
    network={place}
    options={{ networkAdminOnly: true }}
    allowEmptyValue={isEmpty(toHome(place).homeNetworkId)}
    onChange={({ network }) => network && onChange(network)}
  />
)
