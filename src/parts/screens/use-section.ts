import { useEffect, useEffectEvent, useSyncExternalStore } from 'react'
import { sectionMenuHelper } from '~/data/navigation/section-menu-helper'
import { findSection } from '~/data/navigation/sections'
import { usePageTitle } from '~/kit/layout/page-title'
import { useLoaded } from '~/kit/layout/use-loaded'
import { router, routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'

/** What the organisation's menu calls a section, as soon as that is known; the page is titled so too. Needs an `observer`. */
export function useSectionName(key: string): string {
  const { result } = useLoaded(() => sectionMenuHelper.getSectionName(key))
  const name = result || findSection(key).label
  usePageTitle(name, 'section')
  return name
}

/** Leads people home whose menu doesn't have the section. */
export const useSectionGuard = (key: string): void => useScreenGuard(() => sectionMenuHelper.hasAccessToSection(key))

/** Leads people home, or where you say, from a screen that isn't for them. When nobody can tell, they stay. */
export function useScreenGuard(mayStay: () => Promise<boolean>, elsewhere: StateReference = { state: 'browse' }): void {
  const check = useEffectEvent(async () => {
    const page = router.globals.current
    const isWelcome = await mayStay().catch(() => true)
    if (!isWelcome && router.globals.current === page) routerService.makeWayFor(elsewhere)
  })
  useEffect(() => void check(), [])
}

/** The state on show. */
export const useStateName = (): string | undefined =>
  useSyncExternalStore(followState, () => router.globals.current.name)

function followState(onChange: () => void): () => void {
  const stop = router.transitionService.onSuccess({}, onChange)
  return () => void stop()
}
