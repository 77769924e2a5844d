import { Plus, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { FeedTab, WidgetData } from '~/data/theme/homepage'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import { wideStack, wrappingRow } from '~/kit/styles/arranging.css'
import { change, deepCopy } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { readTextIn, writeTextIn } from '~/platform/texts/written-texts'
import { CountField, PostFilterFields } from './widget-fields'

interface Props {
  data: WidgetData['RecentPosts']
  language: string
}

/** News in one or several tabs, each with posts of its own. */
export const NewsForm = observer(function NewsForm({ data, language }: Props) {
  const tabs = listTabs(data)
  const [opened, setOpened] = useState(0)
  const index = Math.min(opened, tabs.length - 1)
  const tab = tabs[index]
  const store = (filters: FeedTab[]) => change(data, { filters })
  const edit = (changes: Partial<FeedTab>) => store(tabs.with(index, { ...tab, ...changes }))
  const add = () => {
    store([...tabs, { ...unfiltered, name: '', variations: [] }])
    setOpened(tabs.length)
  }
  if (!tab) return null
  return (
    <div className={wideStack}>
      {tabs.length > 1 && (
        <Tabs index={index} onChange={setOpened}>
          <TabList aria-label={t('APPCONFIG.WIDGETS.TABS', 'Tabs')}>
            {tabs.map((one, place) => (
              <Tab key={place}>{readTextIn(one, 'name', language) || one.name || String(place + 1)}</Tab>
            ))}
          </TabList>
        </Tabs>
      )}
      {tabs.length > 1 && (
        <Input
          label={t('APPCONFIG.WIDGETS.TAB_NAME', 'Name of the tab')}
          placeholder={tab.name || t('APPCONFIG.WIDGETS.TAB_HINT', 'Enter feed name')}
          value={readTextIn(tab, 'name', language)}
          onChange={({ target }) => {
            const named = deepCopy(tab)
            writeTextIn(named, 'name', language, target.value)
            edit(named)
          }}
        />
      )}
      <PostFilterFields value={tab} onChange={edit} />
      <CountField value={tab.maxResults ?? data.maxResults} onChange={(maxResults) => edit({ maxResults })} />
      <div className={wrappingRow}>
        <Button category="secondary" size="small" icon={Plus} onClick={add}>
          {t('APPCONFIG.WIDGETS.ADD_TAB', 'Add a tab')}
        </Button>
        {tabs.length > 1 && (
          <Button category="blind" size="small" icon={Trash2} onClick={() => store(tabs.toSpliced(index, 1))}>
            {t('APPCONFIG.WIDGETS.REMOVE_TAB', 'Remove this tab')}
          </Button>
        )}
      </div>
    </div>
  )
})

const unfiltered = {
  postTypes: [],
  feedTypes: [],
  feedIds: [],
  membershipStatus: 'NotSet',
  subscriptionStatus: 'NotSet',
}

/** What a tab leaves open comes from the widget. It is written out, so that no tab changes with another. */
function listTabs({ filter, filters = [], pagingType, maxResults }: WidgetData['RecentPosts']): FeedTab[] {
  const usual = { ...unfiltered, pagingType, maxResults, ...filter }
  return (filters.length > 0 ? filters : [{ name: 'Feed', variations: [] }]).map((tab) => ({
    ...usual,
    ...tab,
    name: tab.name || 'Feed',
  }))
}
