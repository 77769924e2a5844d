import { Tag } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import { translateDeviceType } from '~/data/devices/labels'
import type { TagRule } from '~/data/playlists/playout-property'
import { publishingService } from '~/data/publishing/publishing-service'
import type { PublishingTarget } from '~/data/publishing/publishing-target'
import { Icon } from '~/kit/icons/icon'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableApi } from '~/kit/lists/table/table-options'
import { row, stack } from '~/kit/styles/arranging.css'
import { cutOff, soft, text } from '~/kit/styles/text.css'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import { RecordIcon } from '../../records/record-icon'

interface Props {
  /** Without one, all displays count. */
  channelId: string | undefined
  tagRules: readonly TagRule[]
}

type Display = PublishingTarget & { id: string }

/** The displays of the channel that rules let something play on. It follows the rules. */
export function ReachedDisplays({ channelId, tagRules }: Props) {
  const table = useRef<TableApi<Display>>(null)
  const [count, setCount] = useState<number>()
  const wanted = JSON.stringify(tagRules)
  const asked = useRef(wanted)
  useEffect(() => {
    if (asked.current === wanted) return
    asked.current = wanted
    void table.current?.reloadData(1)
  }, [wanted])

  const title = t('TAG_RULES.LABELS.REACHED', 'Plays on')
  return (
    <section className={stack}>
      <h3 className={text.heading5}>{count === undefined ? title : `${title} ${itemCount(count, 'display')}`}</h3>
      <ItemTable<Display>
        ref={table}
        aria-label={title}
        columns={columns()}
        showHeader
        paging={{ currentPage: 1, itemsPerPage: 30 }}
        emptyState={
          <EmptyState text={t('TAG_RULES.LABELS.NO_DISPLAY', 'No display of this channel meets these rules.')} />
        }
        onCountChange={setCount}
        retrieveItemsAsync={({ start = 0, limit }) =>
          publishingService
            .searchTargets(channelId, {
              start,
              limit,
              sortBy: 'name',
              includeSourceObject: true,
              targetTypes: ['device'],
              rules: tagRules,
            })
            .map(({ items, size }) => ({
              items: items.map((item) => ({ ...item, id: item.targetId })),
              totalItems: size || items.length,
            }))
        }
      />
    </section>
  )
}

const columns = (): TableColumn<Display>[] => [
  {
    name: 'thumbnail',
    template: ({ item: { name, device } }) => (
      <RecordIcon kind="device" icon={{ name, type: device?.deviceType ?? 'Device' }} />
    ),
  },
  {
    name: 'name',
    label: t('DEVICES.LABELS.DEVICES', 'Displays'),
    template: ({ item: { name, device } }) => (
      <span className={cutOff}>
        <bdi>{name}</bdi>
        <span className={`${text.bodySm} ${soft}`}> {device && translateDeviceType(device.deviceType)}</span>
      </span>
    ),
  },
  {
    name: 'tags',
    label: t('COMMON.LABELS.TAGS', 'Tags'),
    template: ({ item: { device } }) =>
      device?.tags?.length ? (
        <span className={row}>
          <Icon path={Tag} size={16} />
          <span className={cutOff}>{device.tags.join(', ')}</span>
        </span>
      ) : null,
  },
  {
    name: 'deviceGroupName',
    label: t('COMMON.LABELS.GROUP', 'Group'),
    class: 'hide-column-sm',
    template: ({ item: { device } }) => device?.deviceGroupName,
  },
  {
    name: 'networkName',
    label: t('COMMON.LABELS.LOCATION', 'Location'),
    class: 'hide-column-sm',
    template: ({ item: { device } }) => device?.networkName,
  },
]
