import { X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import type { Target, TargetTag } from '~/data/targets/target'
import { type RuleCriterion, type RulesCriteria, recordIn } from '~/data/targets/target-rules'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableApi } from '~/kit/lists/table/table-options'
import { wideStack } from '~/kit/styles/arranging.css'
import { mediaQueries } from '~/kit/styles/tokens'
import { TargetTable } from '~/parts/targets/target-table'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { clearCell } from './specific-targets.css'
import { getTargetsFromRule, writeSpecific } from './target-choices'
import { type TargetKind, type TargetRow, toTarget } from './target-kinds'

interface Props {
  kind: TargetKind
  rules: RulesCriteria
  locationId: string
  onChange(rules: RulesCriteria): void
}

const pageSize = 10

/** Those that people name one by one. Whoever is found is chosen at once. */
export const SpecificTargets = observer(function SpecificTargets({ kind, rules, locationId, onChange }: Props) {
  const table = useRef<TableApi<TargetRow>>(null)
  const chosen = getTargetsFromRule(rules)
  const texts = kind.getTexts()
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const [added, setAdded] = useState<TargetTag[]>([])

  const newest = useRef(chosen)
  useEffect(() => {
    newest.current = chosen
  })
  const add = (targets: readonly Target[]) => {
    // While people look through the list, a name that they have typed before may become known.
    const chosen = newest.current
    const added = targets.map(kind.toCriterion).filter((one) => !chosen.some((other) => isSame(one, other)))
    if (added.length > 0) onChange(writeSpecific([...chosen, ...added].toSorted(byName)))
  }
  const remove = (criterion: RuleCriterion) =>
    onChange(writeSpecific(chosen.filter((other) => !isSame(criterion, other))))
  /** A phone's search lies over the list, so it shows by itself who was added. */
  const takeTags = (tags: TargetTag[]) => {
    const removed = added.filter(({ id }) => !tags.some((tag) => tag.id === id))
    if (removed.length > 0) {
      onChange(writeSpecific(chosen.filter(({ value }) => !removed.some(({ id }) => id === value))))
    } else add(tags.map(toTarget))
    setAdded(isDesk ? [] : tags)
  }
  const findClick = () =>
    kind.browse(locationId).then(add, () => {
      // Nobody wants others.
    })

  const ids = chosen.map(({ value }) => value).join()
  const shown = useRef(ids)
  useEffect(() => {
    if (shown.current === ids) return
    shown.current = ids
    void table.current?.reloadData()
  }, [ids])

  return (
    <div className={wideStack}>
      {/* Whoever comes back to the field has seen below it whom they had added. */}
      <div onFocus={({ currentTarget, target }) => currentTarget.contains(target) && setAdded([])}>
        <kind.TagsInput
          locationId={locationId}
          field={{
            label: t('BROADCASTS.TARGETS.ADD', 'Add'),
            helper: (
              <Button category="link" size="small" onClick={() => void findClick()}>
                {t('BROADCASTS.TARGETS.BROWSE', 'Choose from a list')}
              </Button>
            ),
            model: added,
            onChange: takeTags,
          }}
        />
      </div>
      <TargetTable
        ref={table}
        hasSearch={chosen.length > pageSize}
        options={{
          searchPlaceholder: texts.search,
          filters: kind.getTypes().length > 0 ? [{ name: 'type', items: kind.getTypes() }] : [],
          tableOptions: {
            columns: [...kind.getColumns(), clearColumn(remove)],
            paging: { type: 'paged', itemsPerPage: pageSize },
            'aria-label': texts.specific,
            emptyState: <EmptyState text={t('BROADCASTS.TARGETS.NOTHING_YET', 'Nothing is chosen yet.')} />,
            retrieveItemsAsync: async (criteria) => {
              const { keywords, start = 0, limit = pageSize } = criteria
              const type = criteriaHelper.getFilterValue(criteria, 'type', 'all')
              const found = chosen
                .filter(({ targetType }) => type === 'all' || type === targetType)
                .map(kind.toRow)
                .filter(({ name }) => name.toLowerCase().includes(keywords?.toLowerCase() ?? ''))
              return { items: found.slice(start, start + limit), size: found.length }
            },
          },
        }}
      />
    </div>
  )
})

const clearColumn = (remove: (criterion: RuleCriterion) => void): TableColumn<TargetRow> => ({
  name: 'clear',
  width: 56,
  cellClass: clearCell,
  template: ({ item }) => (
    <IconButton
      icon={X}
      category="iconNeutral"
      size="small"
      iconA11yMessage={t('BROADCASTS.TARGETS.REMOVE', 'Remove {{name}}', { name: item.name })}
      onClick={() => remove(item.criterion)}
    />
  ),
})

const isSame = (one: RuleCriterion, other: RuleCriterion) =>
  one.value === other.value && one.targetType === other.targetType

const byName = (one: RuleCriterion, other: RuleCriterion) => nameOf(one).localeCompare(nameOf(other))
const nameOf = (criterion: RuleCriterion) => String(recordIn(criterion)?.name ?? '').toLowerCase()
