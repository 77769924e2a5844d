/*
 * Draws a row of tabs that are links to router states and, below it, the view of the state that is
 * open. No tab index is stored: it is worked out from the current state's name on each render.
 */
import { UIView, useCurrentStateAndParams } from '@uirouter/react'
import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { SampleLoading } from './sample-loading'

/** A page whose tabs have addresses of their own. */
export default function LayoutSamplesControler1() {
  const { state } = useCurrentStateAndParams()
  // Names must match the router's states exactly. On samplelayouts.layout1.preview the index is 1;
  // a name that isn't listed gives -1.
  const tabs = [
    { label: t('SAMPLES.LAYOUTS.EDIT', 'Edit'), name: 'samplelayouts.layout1.edit' },
    { label: t('SAMPLES.LAYOUTS.PREVIEW', 'Preview'), name: 'samplelayouts.layout1.preview' },
    { label: t('SAMPLES.LAYOUTS.PUBLISH', 'Publish'), name: 'samplelayouts.layout1.publish' },
  ] as const
  return (
    <SampleLoading>
      <Tabs index={tabs.findIndex(({ name }) => name === state?.name)}>
        <TabList aria-label={t('SAMPLES.LAYOUTS.ONE', 'Tabs with addresses')}>
          {tabs.map(({ label, name }) => (
            <Tab key={name} href={routerService.getHref(name) ?? ''}>
              {label}
            </Tab>
          ))}
        </TabList>
      </Tabs>
      <UIView />
    </SampleLoading>
  )
}
