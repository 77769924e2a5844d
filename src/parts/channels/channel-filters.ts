import { channelGroupService } from '~/data/channels/channel-group-service'
import { translateChannelTypeLabel } from '~/data/channels/labels'
import type { ListChoice, ListFilter } from '~/kit/lists/bar/list-bar'
import { criteriaHelper, largestPage } from '~/platform/requests/criteria'
import { serviceUtils } from '~/platform/requests/service-utils'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'

/** All groups of a location by name, of the current one unless given. */
export const readChannelGroups = async (networkid?: string) => {
  const criteria = criteriaHelper.withFilters({ limit: largestPage, sortBy: 'name', field: 'name,id' }, { networkid })
  return (await serviceUtils.getAllItemsPaged(channelGroupService.getChannelGroups, criteria)).items
}

/** With a single type there is nothing to filter. */
export const filterByType = (types: readonly string[]): ListFilter<'type'> => ({
  name: 'type',
  label: t('CHANNELS.LABELS.TYPE', 'Channel Type'),
  items: types.length > 1 ? [any(), ...types.map((value) => ({ value, label: translateChannelTypeLabel(value) }))] : [],
})

export const filterByGroup = <Name extends string>(
  name: Name,
  groups: readonly { id: string; name: string }[],
): ListFilter<Name> => ({
  name,
  label: t('CHANNELS.LABELS.GROUP', 'Channel Group'),
  items: [
    any(),
    { value: 'none', label: t('CHANNELS.LABELS.NO_GROUP', 'Not in a channel group') },
    ...groups.map((group) => ({ value: group.id, label: escapeHtml(group.name), buttonText: group.name })),
  ],
})

/** Whom or what something is published to. Groups know only users and displays in general. */
export function filterByTargets(
  kind: 'channels' | 'groups',
  { isPublished = false }: { isPublished?: boolean } = {},
): ListFilter<'publishto'> {
  const [users, devices] =
    kind === 'channels'
      ? ['users:any,usergroups:any,userlocations:any', 'devices:any,devicegroups:any']
      : ['users:any', 'devices:any']
  return {
    name: 'publishto',
    label: t('CHANNELS.LABELS.PUBLISHED_TO', 'Published To'),
    items: [
      { value: 'all', label: t('CHANNELS.LABELS.NOT_SET', 'Not set') },
      { value: users, label: t('COMMON.RESOURCES.USERS', 'Users') },
      { value: devices, label: t('COMMON.RESOURCES.DEVICES', 'Displays') },
      { value: 'users:current', label: t('COMMON.LABELS.ME', 'Me') },
      ...(isPublished
        ? []
        : [
            { value: 'any', label: t('CHANNELS.LABELS.PUBLISHED', 'Published') },
            { value: 'none', label: t('CHANNELS.LABELS.NOT_PUBLISHED', 'Not Published') },
          ]),
    ],
  }
}

export const getSortOptions = (): ListChoice[] => [
  { value: '-updatedAt', label: t('CHANNELS.ORDERS.LATEST', 'Latest') },
  { value: 'name', label: t('CHANNELS.ORDERS.NAME', 'Name') },
]

const any = () => ({ value: 'any', label: t('COMMON.LABELS.ANY', 'Any') })
