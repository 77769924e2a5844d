import { useState } from 'react'
import type { User } from '~/data/users/user'
import { userAdminService } from '~/data/users/user-admin-service'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import type { DialogProps } from '~/platform/dialogs'
import { isEmpty } from '~/platform/guids'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import { toHome, toPlace, writeHome } from './home-place'
import { saveBatch } from './save-batch'

/** Where one or several people are at home. */
export default function UmManageHomeLocation({ resolve, close, dismiss }: DialogProps<'umManageHomeLocation'>) {
  const { item: users } = resolve.model
  const [before] = useState(() => findCommonPlace(users))
  const [chosen, setChosen] = useState<ChosenNetwork>()
  const [isSaving, setIsSaving] = useState(false)
  const place = chosen ?? before

  const save = async () => {
    if (!chosen) return
    setIsSaving(true)
    const home = writeHome(toHome(chosen))
    const refused = await saveBatch(
      users,
      userAdminService.batchUpdateUsers(users.map(({ id }) => ({ id, ...home }))),
      t('USERS.MOVE.FAILED', 'Failed to save home location. Please try again'),
    )
    setIsSaving(false)
    if (refused) close(refused)
  }
  return (
    <>
      <ModalHeader subtitle={users.length === 1 ? users[0]?.name : itemCount(users.length, 'user')}>
        {t('USERS.LABELS.HOME_LOCATION', 'Home location')}
      </ModalHeader>
      <ModalBody>
        <NetworkPickerInput
          aria-label={t('USERS.LABELS.HOME_LOCATION', 'Home location')}
          placeholder={t('USERS.MOVE.CHOOSE', 'Select home location')}
          network={place}
          options={{ includeZones: true }}
          // Otherwise people who live in several places would seem to live here.
          allowEmptyValue={!place}
          onChange={({ network }) => network && setChosen(toPlace(toHome(network)))}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!chosen} loading={isSaving} onClick={() => void save()}>
          {t('COMMON.ACTIONS.SAVE', 'Save')}
        </Button>
      </ModalFooter>
    </>
  )
}

/** Nothing when they live in different places. */
function findCommonPlace([first, ...others]: readonly User[]): ChosenNetwork | undefined {
  if (!first || isEmpty(first.homeNetworkId)) return undefined
  const isSame = (one: string | undefined, other: string | undefined) =>
    (isEmpty(one) && isEmpty(other)) || one === other
  const isCommon = others.every(
    ({ homeNetworkId, homeLocation }) =>
      isSame(homeNetworkId, first.homeNetworkId) &&
      isSame(homeLocation?.floorId, first.homeLocation?.floorId) &&
      isSame(homeLocation?.zoneId, first.homeLocation?.zoneId),
  )
  return isCommon ? toPlace(first) : undefined
}
