import { Plus, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { FeedTab, WidgetData } from '~/data/theme/homepage'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { NumberField } from '~/kit/fields/number-field'
import { useSettledFirst } from '~/kit/fields/saved-together'
import { Select } from '~/kit/fields/select'
import { FieldPair } from '~/kit/layout/page-parts'
import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import { wideStack, wrappingRow } from '~/kit/styles/arranging.css'
import { change, deepCopy } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { readTextIn, writeTextIn } from '~/platform/texts/written-texts'
import { PostFilterFields } from './post-filter-fields'

interface Props {
  data: WidgetData['RecentPosts']
  language: string
}

/** The newest posts, in one or several tabs that each have posts of their own. */
export const NewsForm = observer(function NewsForm({ data, language }: Props) {
  const tabs = listTabs(data)
  const [opened, setOpened] = useState(0)
  const [added, setAdded] = useState<number>()
  const index = Math.min(opened, tabs.length - 1)
  const tab = tabs[index] ?? {}
  const edit = (changes: FeedTab) => storeTabs(data, tabs.with(index, { ...tab, ...changes }))
  const open = useSettledFirst(setOpened)
  const add = useSettledFirst(() => {
    storeTabs(data, [...tabs, { ...toTab(data), ...unfiltered, name: '' }])
    setOpened(tabs.length)
    setAdded(tabs.length)
  })
  return (
    <div className={wideStack}>
      {tabs.length > 1 && (
        <>
          <Tabs index={index} onChange={open}>
            <TabList aria-label={t('APPCONFIG.WIDGETS.TABS', 'Tabs')}>
              {tabs.map((one, place) => (
                <Tab key={place}>{readTextIn(one, 'name', language) || one.name || usualName}</Tab>
              ))}
            </TabList>
          </Tabs>
          <Input
            key={index}
            autoFocus={index === added}
            label={t('APPCONFIG.WIDGETS.TAB_NAME', 'Name of the tab')}
            placeholder={tab.name || t('APPCONFIG.WIDGETS.TAB_HINT', 'Enter feed name')}
            value={readTextIn(tab, 'name', language)}
            onChange={({ target }) => {
              const named = deepCopy(tab)
              writeTextIn(named, 'name', language, target.value)
              edit(named)
            }}
            onBlur={() => tab.name || edit({ name: usualName })}
          />
        </>
      )}
      <PostFilterFields
        value={tab}
        // Chosen feeds take the place of kinds of feeds.
        onChange={(changes) => edit(changes.feedIds ? { ...changes, feedTypes: [] } : changes)}
      />
      <FieldPair>
        <NumberField
          label={t('APPCONFIG.WIDGETS.COUNT', 'How many at most')}
          placeholder={t('APPCONFIG.WIDGETS.ANY_COUNT', 'All')}
          min={1}
          value={tab.maxResults || null}
          onChange={(maxResults) => edit({ maxResults: maxResults ?? 0 })}
        />
        <Select
          label={t('APPCONFIG.WIDGETS.PAGING', 'How more of them come')}
          options={listPagings()}
          value={
            listPagings().find(({ value }) => value.toLowerCase() === tab.pagingType?.toLowerCase())?.value ?? null
          }
          onChange={(pagingType) => edit({ pagingType })}
        />
      </FieldPair>
      <div className={wrappingRow}>
        <Button category="secondary" size="small" icon={Plus} onClick={add}>
          {t('APPCONFIG.WIDGETS.ADD_TAB', 'Add a tab')}
        </Button>
        {tabs.length > 1 && (
          <Button
            category="blind"
            size="small"
            icon={Trash2}
            onClick={() => {
              storeTabs(data, tabs.toSpliced(index, 1))
              setOpened(0)
              setAdded(undefined)
            }}
          >
            {t('APPCONFIG.WIDGETS.REMOVE_TAB', 'Remove this tab')}
          </Button>
        )}
      </div>
    </div>
  )
})

/** In English, as it is stored. */
const usualName = 'Feed'

const listPagings = () => [
  { value: 'Virtual', label: t('APPCONFIG.WIDGETS.PAGING_SCROLL', 'While people scroll') },
  { value: 'OnDemand', label: t('APPCONFIG.WIDGETS.PAGING_BUTTON', 'With a button') },
  { value: 'Paged', label: t('APPCONFIG.WIDGETS.PAGING_PAGES', 'In pages') },
]

const unfiltered = { postTypes: [], feedTypes: [], feedIds: [], subscriptionStatus: 'NotSet' }

/** The only tab of a widget that has none. */
const toTab = ({ filter, pagingType, maxResults }: WidgetData['RecentPosts']): FeedTab => ({
  ...unfiltered,
  ...filter,
  name: usualName,
  pagingType,
  maxResults,
  variations: [],
})

/** What a tab leaves open is settled by the widget. */
function listTabs(data: WidgetData['RecentPosts']): FeedTab[] {
  const { postTimeRange, ...usual } = toTab(data)
  return data.filters?.length ? data.filters.map((tab) => ({ ...usual, ...tab })) : [{ ...usual, postTimeRange }]
}

/** All are written out, so that none has the posts of another. The widget itself is as its first tab. */
function storeTabs(data: WidgetData['RecentPosts'], filters: FeedTab[]): void {
  const { pagingType, maxResults, postTimeRange, postTypes, feedTypes } = filters[0] ?? {}
  change(data, { filters, pagingType, maxResults, filter: { postTimeRange, postTypes, feedTypes } })
}
