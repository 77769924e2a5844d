import { useCurrentStateAndParams } from '@uirouter/react'
import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import { routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'
import { tabs as tabRow } from './editing.css'

interface Props {
  'aria-label': string
  tabs: readonly (StateReference & { label: string })[]
}

/** Tabs of a page that are states of their own. Where there is only one, people needn't choose. */
export function StateTabs({ tabs, 'aria-label': name }: Props) {
  const { name: current = '' } = useCurrentStateAndParams().state
  if (tabs.length < 2) return null
  return (
    <div className={tabRow}>
      <Tabs index={tabs.findIndex(({ state }) => current === state || current.startsWith(`${state}.`))}>
        <TabList aria-label={name}>
          {tabs.map(({ label, ...tab }) => (
            <Tab key={tab.state} href={routerService.getHrefOf(tab) ?? undefined}>
              {label}
            </Tab>
          ))}
        </TabList>
      </Tabs>
    </div>
  )
}
