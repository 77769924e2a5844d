import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { PublishingEditorSource } from '~/data/publishing/editor-source'
import { TextButton } from '~/kit/buttons/text-button'
import { KeptTabPanels, Tab, TabList, TabPanel, Tabs } from '~/kit/navigation/tabs'
import { t } from '~/platform/texts/texts'
import type { ChannelFormOptions } from './editor/channel-form'
import { EditorPanel } from './editor/editor-panel'
import { countersOf, type PublishingTab, getTabLabels, listTabs } from './editor/editor-tabs'
import * as styles from './editor/editor.css'
import { createTabCounts, type TabCounts } from './editor/tab-counts'

interface Props {
  /** As it was last read. Whoever follows `channelEvents` hands in a new record after each change. */
  source: PublishingEditorSource
  /** People can look, and change nothing. */
  isReadOnly?: boolean
  /** For the channels that reach a display. */
  options?: ChannelFormOptions
  /** "email" opens the people, at the settings for mails. */
  view?: string
}

/**
 * Where a channel or a group of them is published, how many displays and people it reaches, and how to change that. For
 * a display, a place, a person or a group of those it shows the other way round what reaches them.
 */
export const RazPublishingEditor = (properties: Props) => {
  const { id, type } = properties.source
  return <Editor key={`${type} ${id}`} {...properties} />
}

const Editor = observer(function Editor({ source, isReadOnly = false, options, view }: Props) {
  const [counts] = useState(() => createTabCounts(countersOf(source)))
  useEffect(() => counts.follow(), [counts])

  const labels = getTabLabels()
  const tabs = listTabs(source, counts.get('web').value === true)
  const [chosen, setChosen] = useState<PublishingTab | undefined>(view === 'email' ? 'user' : undefined)
  const index = Math.max(0, chosen ? tabs.indexOf(chosen) : 0)
  return (
    <div className={styles.editor}>
      <Tabs index={index} onChange={(next) => setChosen(tabs[next])}>
        <TabList aria-label={t('PUBLISHING.LABELS.PUBLISHING', 'Publishing')}>
          {tabs.map((tab) => (
            <Tab key={tab}>
              {labels[tab]} <Count counts={counts} tab={tab} />
            </Tab>
          ))}
        </TabList>
        {counts.hasFailed(tabs) && (
          <p role="status" className={styles.failure}>
            {t('PUBLISHING.ERRORS.COUNTS', 'Some numbers didn’t load.')}
            <TextButton onClick={counts.retry}>{t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}</TextButton>
          </p>
        )}
        <KeptTabPanels>
          {tabs.map((tab) => (
            <TabPanel key={tab} className={styles.panel}>
              <EditorPanel {...{ tab, source, isReadOnly, options }} isAtMails={view === 'email'} />
            </TabPanel>
          ))}
        </KeptTabPanels>
      </Tabs>
    </div>
  )
})

const Count = observer(function Count({ counts, tab }: { counts: TabCounts; tab: PublishingTab }) {
  const { value, hasFailed } = counts.get(tab)
  if (hasFailed) return <span className={styles.count}>–</span>
  if (value === undefined) return null
  if (typeof value === 'number') return <span className={styles.count}>{value}</span>
  return <span className={styles.count}>{value ? t('COMMON.LABELS.ON', 'On') : t('COMMON.LABELS.OFF', 'Off')}</span>
})
