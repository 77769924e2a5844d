import { useCurrentStateAndParams } from '@uirouter/react'
import { useEffect, useEffectEvent } from 'react'
import { Button } from '~/kit/buttons/button'
import { PageColumns } from '~/kit/layout/page-parts'
import { ScreenView } from '~/kit/layout/screen-view'
import { SideNavi, SideNaviTab } from '~/kit/navigation/side-navigation'
import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { tabs as tabRow } from '~/parts/editing/editing.css'
import { routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'
import { t } from '~/platform/texts/texts'

export interface TabOfEditor {
  label: string
  target: StateReference
  /** What people may not do, or what this record doesn't have, has no tab. */
  isOffered?: boolean
}

interface TabsProps {
  name: string
  tabs: readonly TabOfEditor[]
  /** Pages without a tab. The first of them opens at first, or else the first tab. */
  others?: readonly StateReference[]
}

/** The tabs of an editor, with the one on show below them. Whoever comes to none of theirs is led to the first. */
export function EditorTabs({ name, tabs, others = [] }: TabsProps) {
  const { offered, active } = useTabs(tabs, others)
  return (
    <>
      {offered.length > 0 && (
        <div className={tabRow}>
          <Tabs index={active}>
            <TabList aria-label={name}>
              {offered.map(({ label, target }) => (
                <Tab key={target.state} href={routerService.getHrefOf(target) ?? undefined}>
                  {label}
                </Tab>
              ))}
            </TabList>
          </Tabs>
        </div>
      )}
      {offered.length + others.length > 0 ? <ScreenView /> : <NothingToChange />}
    </>
  )
}

/** Links also reach people who can only look. */
export const NothingToChange = ({ profile }: { profile?: StateReference }) => (
  <EmptyState
    size="big"
    imageSrc="images/lgcta/no-permissions.svg"
    title={t('CHANNELS.EDITOR.REFUSED', 'There is nothing that you can change here')}
    text={t('CHANNELS.EDITOR.REFUSED_HINT', 'Whoever publishes it can give you the right to.')}
  >
    {profile && (
      <Button href={routerService.getHrefOf(profile) ?? undefined}>
        {t('CHANNELS.EDITOR.LOOK', 'See what it is about')}
      </Button>
    )}
  </EmptyState>
)

/** The same inside a tab that has several pages. */
export function EditorSideTabs({ name, tabs }: Omit<TabsProps, 'others'>) {
  const { offered, active } = useTabs(tabs, [])
  if (offered.length < 2) return <ScreenView />
  return (
    <PageColumns
      sideAt="start"
      side={
        <SideNavi breakpoint="tabletLandscape" aria-label={name}>
          {offered.map(({ label, target }, index) => (
            <SideNaviTab
              key={target.state}
              href={routerService.getHrefOf(target) ?? undefined}
              isActive={index === active}
            >
              {label}
            </SideNaviTab>
          ))}
        </SideNavi>
      }
    >
      <ScreenView />
    </PageColumns>
  )
}

function useTabs(tabs: readonly TabOfEditor[], others: readonly StateReference[]) {
  const offered = tabs.filter(({ isOffered = true }) => isOffered)
  const active = usePlaces([...offered.map(({ target }) => target), ...others], others[0])
  return { offered, active: active < offered.length ? active : -1 }
}

/** Which of the places inside a page is on show. Whoever comes to none of them is led to the first. */
export function usePlaces(places: readonly StateReference[], first = places[0]): number {
  const { state } = useCurrentStateAndParams()
  const leadOn = useEffectEvent((name: string | undefined) => {
    if (findPlace(places, name) < 0 && first) routerService.makeWayFor(first)
  })
  useEffect(() => leadOn(state.name), [state.name])
  return findPlace(places, state.name)
}

const findPlace = (places: readonly StateReference[], name = '') =>
  places.findIndex((place) => name === place.state || name.startsWith(`${place.state}.`))
