import { toJS } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useRef } from 'react'
import { deviceService } from '~/data/devices/device-service'
import { deviceCustomRuleHelper } from '~/data/targets/device-custom-rule-helper'
import { type RuleSearch, type SentRule, includeLocationsBelow, narrowToLocation } from '~/data/targets/rule-search'
import type { RulesCriteria } from '~/data/targets/target-rules'
import { userCustomRuleHelper } from '~/data/targets/user-custom-rule-helper'
import { userService } from '~/data/users/user-service'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { TableApi } from '~/kit/lists/table/table-options'
import { stack } from '~/kit/styles/arranging.css'
import { text } from '~/kit/styles/text.css'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { type ListPage, mapListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import type { CountedNoun } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import type { RecordRow } from '../records/record-columns'
import { type TableOptions, tableHelper } from '../records/table-options'
import { TargetTable } from './target-table'
import { deviceRow, userRow } from './target-rows'

interface Props {
  /** With those below the locations that they name. */
  model: RulesCriteria | null | undefined
}

interface PeopleProps {
  /** Only people there and below. */
  networkId?: string | null
  /** How many they are; undefined while nobody knows. */
  onCount?: (count: number | undefined) => void
}

/** The displays that rules reach now. */
export const ReachedDevices = ({ model }: Props) => (
  <Reached
    rules={deviceCustomRuleHelper.convertToDeviceRules(toJS(model ?? []))}
    findReached={(search) =>
      deviceService
        .getDevicesByRule(search)
        .map((page) => mapListPage(page, (device) => deviceRow(RAZEnums.ResourceType.Device, device)))
    }
    tableOptions={tableHelper.getDeviceTableOptions(['thumbnail', 'name', 'desc'])}
    searchPlaceholder={t('DEVICES.LABELS.SEARCH', 'Search displays')}
    typeLabel="display"
  />
)

/** The people whom rules reach now. */
export const ReachedUsers = ({ model, networkId, onCount }: Props & PeopleProps) => (
  <Reached
    onCount={onCount}
    rules={narrowToLocation(userCustomRuleHelper.convertToUserRules(toJS(model ?? [])), networkId)}
    findReached={(search) =>
      userService
        .getUsersByRule(search)
        .map((page) => mapListPage(page, (user) => userRow(RAZEnums.ResourceType.User, user, user)))
    }
    tableOptions={tableHelper.getUserTableOptions(['thumbnail', 'name', 'desc'])}
    searchPlaceholder={t('USERS.LABELS.SEARCH', 'Search users')}
    typeLabel="user"
  />
)

interface ReachedProps<Row extends RecordRow> {
  rules: readonly SentRule[]
  findReached: (search: RuleSearch) => Task<ListPage<Row>>
  tableOptions: TableOptions<Row>
  searchPlaceholder: string
  /** One of those whom the rules reach. */
  typeLabel: CountedNoun
  onCount?: PeopleProps['onCount']
}

/** Reads again as soon as other rules are on show. */
const Reached: typeof ReachedTable = observer<typeof ReachedTable>(ReachedTable)

function ReachedTable<Row extends RecordRow>({
  rules: named,
  findReached,
  tableOptions,
  searchPlaceholder,
  typeLabel,
  onCount,
}: ReachedProps<Row>) {
  const rules = includeLocationsBelow(named)
  const wanted = JSON.stringify(rules)
  const asked = useRef(wanted)
  const table = useRef<TableApi<Row>>(null)
  const tellCount = useEffectEvent((count?: number) => onCount?.(count))
  useEffect(() => {
    if (asked.current === wanted) return
    asked.current = wanted
    tellCount()
    void table.current?.reloadData(1)
  }, [wanted])

  return (
    <section className={stack}>
      <h3 className={text.heading5}>{t('TARGETS.LABELS.REACHED', 'Reached now')}</h3>
      <TargetTable
        ref={table}
        onCount={onCount}
        options={{
          searchPlaceholder,
          typeLabel,
          tableOptions: {
            ...tableOptions,
            'aria-label': t('TARGETS.LABELS.REACHED', 'Reached now'),
            emptyState: <EmptyState text={t('TARGETS.LABELS.NOBODY', 'These rules reach nothing at the moment.')} />,
            retrieveItemsAsync: ({ start = 0, limit = 0, keywords }) =>
              findReached({ rules, start, limit, ...(keywords && { keywords: keywords.toLowerCase() }) }),
          },
        }}
      />
    </section>
  )
}
