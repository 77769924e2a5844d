import { networkService } from '~/data/locations/network-service'
import type { ReservationProvider } from '~/data/reservations/outside-calendars/reservation-provider'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { getResourceTypeFilters } from '~/data/reservations/places/resource-types'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { DialogProps } from '~/platform/dialogs'
import { isEmpty } from '~/platform/guids'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { criteriaHelper } from '~/platform/requests/criteria'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { isOnlyCalendar } from './provider-draft'

/** Asks whether a calendar may go. It can't as long as it has rooms here, or some in somebody else's care. */
export default function ReservationDeleteProviderModal({
  resolve: { model },
  close,
  dismiss,
}: DialogProps<'reservationDeleteProviderModal'>) {
  const missingLocationPermissions = findForeignLocations(model)
  const isMine = missingLocationPermissions.length === 0
  const count = useLoaded(async () => (isMine ? countResources(model) : undefined))
  const resourceCount = count.result
  return (
    <>
      <ModalHeader>{t('RESERVATIONS.CALENDARS.DELETE', 'Delete {{name}}?', { name: model.name })}</ModalHeader>
      <ModalBody>
        {!isMine ? (
          <ForeignLocations ids={missingLocationPermissions} />
        ) : count.hasFailed ? (
          <LoadFailure
            text={t('RESERVATIONS.CALENDARS.COUNT_FAILED', 'Failed to get the provider resource count')}
            onTryAgain={count.reload}
          />
        ) : resourceCount === undefined ? (
          <div role="status" aria-busy aria-label={t('RESERVATIONS.CALENDARS.COUNTING', 'Counting its rooms')}>
            <Skeleton height={48} />
          </div>
        ) : (
          <p>{explain(model, resourceCount)}</p>
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" autoFocus onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button category="destructive" disabled={resourceCount !== 0} onClick={() => close()}>
          {t('COMMON.ACTIONS.DELETE', 'Delete')}
        </Button>
      </ModalFooter>
    </>
  )
}

function explain(provider: ReservationProvider, count: number): string {
  if (count === 0) {
    return t(
      'RESERVATIONS.CALENDARS.DELETE_HINT',
      'Its reservations no longer come here. In the calendar itself, all stays.',
    )
  }
  return isOnlyCalendar(provider)
    ? t(
        'RESERVATIONS.CALENDARS.STILL_LINKED',
        '{{count | one: # place still has | other: # places still have}} their reservations from there. Choose another calendar for them first.',
        { count },
      )
    : t(
        'RESERVATIONS.CALENDARS.STILL_ROOMS',
        'It still has {{count | one: # room | other: # rooms}} here. Choose “Set up” and import none of its buildings first.',
        { count },
      )
}

/** Buildings that aren't imported have the empty id. */
const findForeignLocations = ({ mappings }: ReservationProvider): string[] => [
  ...new Set(
    mappings.flatMap(({ targetType, targetId = '' }) =>
      targetType === 'Location' && !isEmpty(targetId) && !permissionHelper.isNetworkAdmin(targetId) ? [targetId] : [],
    ),
  ),
]

const countResources = ({ id }: ReservationProvider) =>
  resourceClient
    .getResources(
      criteriaHelper.createCriteria({
        maxResults: 0,
        filters: { providerids: id, types: getResourceTypeFilters() },
      }),
    )
    .map(({ size }) => size)

/** More than these nobody reads. */
const mostNamed = 5

function ForeignLocations({ ids }: { ids: readonly string[] }) {
  const filters = [{ key: 'ids', value: ids.slice(0, mostNamed).join() }]
  const { result = [] } = useLoaded(() =>
    networkService.getNetworks({ filters, limit: mostNamed }).map(({ items }) => items.map(({ name }) => name)),
  )
  const names = ids.length > mostNamed && result.length > 0 ? [...result, '…'] : result
  return (
    <p>
      {names.length > 0
        ? t(
            'RESERVATIONS.CALENDARS.NOT_YOURS_NAMED',
            'Its rooms also lie in locations that you don’t administer: {{names}}. Ask an account owner.',
            { names: arrayToLabel(names) },
          )
        : t(
            'RESERVATIONS.CALENDARS.NOT_YOURS',
            'Its rooms also lie in locations that you don’t administer. Ask an account owner.',
          )}
    </p>
  )
}
