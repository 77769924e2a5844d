import { Monitor } from 'lucide-react'
import type { Network as Location } from '~/data/locations/network'
import { networkService } from '~/data/locations/network-service'
import { findPublishable, isPublishable } from '~/data/publishing/count-targets'
import type { PublishTarget } from '~/data/publishing/publish-to'
import { publishingHelper } from '~/data/publishing/publishing-helper'
import { publishingService } from '~/data/publishing/publishing-service'
import { Button } from '~/kit/buttons/button'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { columnsOf } from '~/parts/records/record-columns'
import { DeviceTagsInput } from '~/parts/targets/device-tags-input'
import type { PickedItem } from '~/parts/targets/dialogs'
import { modalService } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { forEachFew } from '~/platform/promises'
import { criteriaHelper } from '~/platform/requests/criteria'
import { routerService } from '~/platform/router/router'
import { itemCount } from '~/platform/texts/item-count'
import { escapeHtml } from '~/platform/texts/markup'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { saySingles } from './published-row'
import { type Everything, type Side, typeOfTag } from './side'

const { Device, Network } = RAZEnums.ResourceType

/** A channel's own place stands for all displays. */
export const displays: Side = {
  kind: 'device',
  targetTypes: 'device,devicegroup,network',
  types: () => [
    { label: t('COMMON.LABELS.ALL_TYPES', 'Show all types'), value: 'all' },
    { label: t('DEVICES.PICKER.ONLY_DEVICES', 'Show displays'), value: 'device' },
    { label: t('DEVICES.PICKER.ONLY_GROUPS', 'Show display groups'), value: 'devicegroup' },
    { label: t('DEVICES.PICKER.ONLY_LOCATIONS', 'Show locations'), value: 'network' },
  ],
  isPublishedToAll: ({ targetType, targetId }, { sourceObj }) =>
    targetType === Network && sourceObj.networkId !== undefined && targetId === sourceObj.networkId,
  findReached: publishingService.getDevices,
  save: publishingHelper.saveDevicePublishing,
  replacesAll: false,
  takeBackAll: (source, all) => publishingHelper.deletePublishing(source, [all]),
  async readAll({ sourceObj: { networkId, publishTo } }) {
    const [{ size: registered }, place] = await Promise.all([
      countRegistered(),
      // Only the box for all needs it, and people may reach only places below it.
      networkId ? networkService.getNetwork(networkId, false, true).catch(() => null) : null,
    ])
    if (place) return { registered, all: await describeAll(place) }
    const chosen = publishTo.find((target) => target.targetType === Network && target.targetId === networkId)
    return { registered, ...(chosen?.name && { all: describeChosen({ ...chosen, name: chosen.name }) }) }
  },
  columns() {
    const { thumbnail, name, deviceGroup } = columnsOf.devices()
    return [thumbnail, name, deviceGroup]
  },

  Field: DeviceTagsInput,
  async openPicker(selectedItems) {
    await modalService.openCustom({
      component: 'publishSearchModal',
      size: 'publish-search',
      resolve: { model: { type: 'device', selectedItems } },
    })
    await leaveOutSingles(selectedItems)
  },
  toTarget: (tag) => ({ targetId: tag.id, targetType: typeOfTag(tag) ?? Device, name: tag.name }),
  NothingThere,
  texts: () => ({
    title: t('PUBLISHING.LABELS.DISPLAYS', 'Displays'),
    hint: t('PUBLISHING.LABELS.DISPLAYS_HINT', 'A location stands for all displays in it.'),
    fieldPlaceholder: t('DEVICES.LABELS.ADD_ANY', 'Add a display, group or location'),
    unknown: t(
      'PUBLISHING.TARGETS.UNKNOWN_DISPLAY',
      'Choose a display, group or location from the list while you type.',
    ),
    searchPlaceholder: t('PUBLISHING.TARGETS.SEARCH_DISPLAYS', 'Search displays'),
    noun: 'display',
    nothing: (type) =>
      type === 'channelgroup'
        ? t('PUBLISHING.TARGETS.GROUP_NO_DISPLAYS', 'This channel group is not published to any displays.')
        : t('PUBLISHING.TARGETS.NO_DISPLAYS', 'This channel is not published to any displays.'),
    notCounted: t('PUBLISHING.ERRORS.DEVICE_COUNT', 'Error getting registered display count'),
    forAll: t('PUBLISHING.TARGETS.FOR_ALL_DISPLAYS', 'It is published to all displays of its location.'),
  }),
}

/** Found by their type, displays with a single channel are among the others. They would take nothing, and stand in no list. */
async function leaveOutSingles(picked: PickedItem[]): Promise<void> {
  const singles = new Set<PickedItem>()
  await forEachFew(
    picked.filter(({ resourceType }) => resourceType === Device),
    async (item) => {
      // Where nobody can tell, people keep their choice.
      if (!(await isPublishable(item).catch(() => true))) singles.add(item)
    },
  )
  if (singles.size === 0) return
  picked.splice(0, Infinity, ...picked.filter((item) => !singles.has(item)))
  notificationHelper.showWarning(
    saySingles(singles.size),
    undefined,
    escapeHtml(arrayToLabel([...singles].map(({ name }) => name))),
  )
}

/** Where people work, and below. */
const countRegistered = () =>
  networkService.getDeviceDirectories(
    criteriaHelper.withFilters({ maxResults: 0 }, { includesubnetworks: true, type: 'device' }),
  )

type All = NonNullable<Everything['all']>

async function describeAll(place: Location): Promise<All> {
  const { id, name, multiChannelDeviceCount, subNetworkMultiChannelDeviceCount } = place
  const count = multiChannelDeviceCount + subNetworkMultiChannelDeviceCount
  return {
    ...describeChosen({ targetId: id, targetType: Network, name }),
    inWords: t('PUBLISHING.TARGETS.ALL_DISPLAYS_COUNTED', 'all {{displays}} of {{name}}', {
      displays: itemCount(count, 'display'),
      name,
    }),
    ...(count === 0 && { reasonAgainst: await sayWhereSomeAre() }),
  }
}

/** Of a place that can't be read, so that people can take it back. */
const describeChosen = (target: PublishTarget & { name: string }): All => {
  const { name } = target
  const label = t('PUBLISHING.TARGETS.ALL_DISPLAYS', 'All displays of {{name}}', { name })
  return { target, label, inWords: label }
}

/** Where people work, or below. */
async function sayWhereSomeAre(): Promise<string> {
  const { items } = await findPublishable({ maxResults: 100 })
  const places = [...new Set(items.flatMap(({ device }) => device?.networkName ?? []))]
  if (places.length === 0) return t('PUBLISHING.TARGETS.NONE_HERE', 'There are none to publish to yet.')
  return t(
    'PUBLISHING.TARGETS.SOME_ELSEWHERE',
    'There are none to publish to yet. You can add displays of {{places}} below.',
    {
      places: arrayToLabel(places.slice(0, 3), 'or'),
    },
  )
}

/** Only who can do something about it is led there. */
function NothingThere() {
  const address = permissionHelper.isNetworkAdmin() ? routerService.getHref('devices.register') : null
  if (!address) {
    return (
      <EmptyState
        imageSrc="images/smcta/no-devices.svg"
        text={t('PUBLISHING.TARGETS.NO_DEVICES_AT_ALL', 'There are no displays to publish to yet.')}
      />
    )
  }
  return (
    <EmptyState
      imageSrc="images/smcta/no-devices.svg"
      text={t(
        'PUBLISHING.TARGETS.NONE_REGISTERED',
        'You have no displays registered. Register a display to publish your channel to.',
      )}
    >
      <Button icon={Monitor} href={address}>
        {t('PUBLISHING.TARGETS.REGISTER', 'Register a display')}
      </Button>
    </EmptyState>
  )
}
