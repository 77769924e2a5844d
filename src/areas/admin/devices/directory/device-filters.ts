import { deviceService } from '~/data/devices/device-service'
import { deviceUIService } from '~/data/devices/device-ui-service'
import type { ListChoice, ListFilter } from '~/kit/lists/bar/list-bar'
import { t } from '~/platform/texts/texts'
import { type DeviceCounts, troubles } from './device-list-helper'

/** All states side by side, with their numbers. */
export const filterByStatus = (counts: DeviceCounts | undefined): ListFilter<'status'> => ({
  name: 'status',
  isSpread: true,
  items: [
    { value: 'all', label: t('COMMON.LABELS.ALL', 'All'), count: counts?.all ?? null },
    {
      value: troubles,
      label: t('DEVICES.FILTERS.TROUBLED', 'Needs a look'),
      count: counts?.troubled ?? null,
      isUrgent: Boolean(counts?.troubled),
    },
    { value: 'Online', label: t('DEVICES.STATUS.ONLINE', 'Online'), count: counts?.online ?? null },
    { value: 'Offline', label: t('DEVICES.STATUS.OFFLINE', 'Offline'), count: counts?.offline ?? null },
  ],
})

/** It is there before its types are, unless there turn out to be too few. */
export const filterByDeviceType = (types: readonly ListChoice[] | undefined): ListFilter<'devicetype'> => ({
  name: 'devicetype',
  label: t('DEVICES.FILTERS.TYPE', 'Display type'),
  items: types && types.length < 2 ? [] : [{ value: 'all', label: t('COMMON.LABELS.ANY', 'Any') }, ...(types ?? [])],
})

/** Those that the server knows, among those that we can name. */
export const readDeviceTypes = (): PromiseLike<ListChoice[]> =>
  deviceService.getDeviceTypes().map((known) => {
    const keys = new Set(known.map((type) => type.toLowerCase()))
    return deviceUIService.getDeviceTypes().filter(({ value }) => keys.has(value.toLowerCase()))
  })

export const getDeviceOrders = (): ListChoice[] => [
  { value: 'name', label: t('DEVICES.ORDERS.NAME', 'Name, A to Z') },
  { value: '-name', label: t('DEVICES.ORDERS.NAME_REVERSED', 'Name, Z to A') },
  { value: 'networkName', label: t('COMMON.LABELS.LOCATION', 'Location') },
  { value: '-statusTimestamp', label: t('DEVICES.ORDERS.LATEST', 'Changed last') },
]
